/*
 * Two small elements for the tackle shop that build their own children and keep references to them
 * for others to fill. The children are added in the member initialisers, so their order on screen
 * follows the order in which the header declares the members.
 */
#include "game/economy/ui/ShopContentElements.h"

namespace game::UI::Components {
namespace {

engine::Label& AddText(engine::Element& row, const char* classes) {
    auto& label = row.Add<engine::Label>("", classes);
    // Lets the pointer through to the row, which is what reacts to it.
    label.SetPicking(engine::Picking::Ignore);
    return label;
}

} // namespace

ShopContentTypeElement::ShopContentTypeElement()
    : TypeImage(Add<Element>()), TypeName(AddText(*this, "shop-item-category-label")) {
    TypeImage.AddClass("shop-item-category-img");
    TypeImage.SetPicking(engine::Picking::Ignore);
    AddClass("older-type cursor-b");
}

ShopContentValueElement::ShopContentValueElement()
    : ValueName(AddText(*this, "older-value older-value-name")), ValueChanged(AddText(*this, "older-value")),
      ValuePrice(AddText(*this, "older-value")) {
    AddClass("older-value-row cursor-b");
}

// An attribute missing from the layout leaves "default_value" in its label.
void ShopContentValueElement::ReadAttributes(const engine::Attributes& attributes) {
    Element::ReadAttributes(attributes);
    ValueName.SetText(attributes.Text("my_Name", "default_value"));
    ValueChanged.SetText(attributes.Text("my_ChangedValue", "default_value"));
    ValuePrice.SetText(attributes.Text("my_Price", "default_value"));
}

} // namespace game::UI::Components
