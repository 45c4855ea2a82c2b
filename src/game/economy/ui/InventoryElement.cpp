/*
 * Builds one item row of two labels and two captioned buttons, laid side by side, and leaves the
 * item's texts and the click handlers to the owner, who reaches the parts through the public
 * references.
 */
#include "game/economy/ui/InventoryElement.h"

#include "game/core/Shortcuts.h"

namespace game::UI::Components {
namespace {

constexpr char kText[] = "width: 34%; font-size: 22px; color: rgb(250, 203, 34); text-align: center";

engine::Button& AddButton(engine::Element& row, const char* caption) {
    auto& button = row.Add<engine::Button>(LocalText(caption), "inventory-btns");
    button.SetInlineStyle("width: 200px; height: 50px; font-size: 22px; color: rgb(250, 203, 34)");
    return button;
}

} // namespace

// The children are added in the order in which the members are declared, since C++ runs the
// initialisers that way whatever order is written here.
InventoryElement::InventoryElement()
    : ItemName(Add<engine::Label>()), ItemDurability(Add<engine::Label>()),
      RepairBtn(AddButton(*this, "Repair")), DeleteBtn(AddButton(*this, "Delete")) {
    SetInlineStyle("flex-direction: row; align-items: center; height: 60px; border: 1px rgb(36, 40, 46);"
                   "background-color: rgba(16, 20, 26, 0.588)");
    ItemName.SetInlineStyle(kText);
    ItemName.Set(engine::style::MarginLeft, 5);
    ItemDurability.SetInlineStyle(kText);
}

} // namespace game::UI::Components
