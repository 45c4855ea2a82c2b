#pragma once

#include "engine/ui/Button.h"
#include "game/Namespaces.h"

namespace game::UI::Components {

/// An item as a row with its durability and the ways to repair or delete it. Whoever lists it fills it and
/// binds the buttons.
class InventoryElement : public engine::Element {
public:
    InventoryElement();

    int ItemIndex = 0;
    engine::Label& ItemName;
    engine::Label& ItemDurability;
    engine::Button& RepairBtn;
    engine::Button& DeleteBtn;
};

} // namespace game::UI::Components
