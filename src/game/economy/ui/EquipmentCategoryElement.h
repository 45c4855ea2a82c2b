#pragma once

#include "engine/ui/Label.h"
#include "game/Namespaces.h"

namespace game::UI::Components {

/// A category in the list of the inventory and of the tackle shop. The window fills it and selects.
class EquipmentCategoryElement : public engine::Element {
public:
    EquipmentCategoryElement();

    engine::Element& Bg;
    engine::Element& Img;
    engine::Label& Label;
};

} // namespace game::UI::Components
