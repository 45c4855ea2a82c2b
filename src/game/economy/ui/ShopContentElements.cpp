#include "game/economy/ui/ShopContentElements.h"

#include "game/ui/components/TextCell.h"

namespace game::UI::Components {
namespace {

constexpr char kRow[] = "flex-direction: row; align-items: center; height: 64px; border-width: 1px";
const std::string kText = "text-align: center; font-size: 24px; font-weight: bold; color: rgb(131, 92, 57);";

} // namespace

ShopContentTypeElement::ShopContentTypeElement()
    : TypeImage(Add<Element>()), TypeName(AddTextCell(*this, kText + "width: 300px", "TypeName")) {
    TypeImage.SetInlineStyle("margin-left: 5px; width: 55px; height: 55px; background-size: contain;"
                             "background-tint: rgb(131, 92, 57)");
    TypeImage.SetPicking(engine::Picking::Ignore);
    SetInlineStyle(kRow);
    AddClass("shop-type-listview");
}

ShopContentValueElement::ShopContentValueElement()
    : ValueName(AddTextCell(*this, kText + "width: 40%", "TypeName")),
      ValueChanged(AddTextCell(*this, kText + "width: 30%", "ValueChanged")),
      ValuePrice(AddTextCell(*this, kText + "width: 30%", "ValuePrice")) {
    SetInlineStyle(kRow);
    AddClass("shop-type-listview");
}

void ShopContentValueElement::ReadAttributes(const engine::Attributes& attributes) {
    Element::ReadAttributes(attributes);
    ValueName.SetText(attributes.Text("my_Name", "default_value"));
    ValueChanged.SetText(attributes.Text("my_ChangedValue", "default_value"));
    ValuePrice.SetText(attributes.Text("my_Price", "default_value"));
}

} // namespace game::UI::Components
