#pragma once

#include "engine/ui/Label.h"
#include "game/Namespaces.h"

#include <memory>

namespace game {

struct InventoryData;

inline namespace UI {
inline namespace Components {

/// A row of two texts in the lists of the fishing screen: an item and its value, or an action and its key.
class TackleChooseItemElement : public engine::Element {
public:
    TackleChooseItemElement();

    int Id = 0;
    bool IsUsing = false;
    std::shared_ptr<game::InventoryData> InventoryData;
    engine::Label& ValueName;
    engine::Label& ValueChanged;

    /// Shows what `IsUsing` says.
    void UpdateIsUsing();
    void SetBorderColor(engine::Color color) { Element::SetBorderColor(color); }

protected:
    void ReadAttributes(const engine::Attributes& attributes) override; // my_Name, my_ChangedValue
};

} // namespace Components
} // namespace UI
} // namespace game
