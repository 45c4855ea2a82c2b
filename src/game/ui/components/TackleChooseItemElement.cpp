/*
 * Builds a row of two equal text cells whose colour follows IsUsing and whose texts can come from
 * a layout.
 */
#include "game/ui/components/TackleChooseItemElement.h"

#include "game/ui/components/TextCell.h"

namespace game::UI::Components {
namespace {

constexpr char kText[] = "width: 50%; text-align: center; font-size: 24px; font-weight: bold";
constexpr auto kInUse = engine::Color::FromBytes(255, 255, 50);

} // namespace

TackleChooseItemElement::TackleChooseItemElement()
    : ValueName(AddTextCell(*this, kText, "TypeName")),
      ValueChanged(AddTextCell(*this, kText, "ValueChanged")) {
    SetInlineStyle("flex-direction: row; align-items: center; height: 64px; border: 1px rgb(131, 92, 57)");
    // Gives both labels their first colour; later changes of IsUsing show only after another call.
    UpdateIsUsing();
}

void TackleChooseItemElement::UpdateIsUsing() {
    ValueName.SetColor(IsUsing ? kInUse : engine::kWhite);
    ValueChanged.SetColor(IsUsing ? kInUse : engine::kWhite);
}

void TackleChooseItemElement::ReadAttributes(const engine::Attributes& attributes) {
    Element::ReadAttributes(attributes);
    // After a change of language only the translated ones are read again.
    const auto read = [&](engine::Label& label, const char* name) {
        // A missing attribute keeps the present text, so a row without my_Name still reads
        // TypeName from the constructor. The literal default serves only a label that has been
        // emptied.
        label.SetText(attributes.Text(name, label.Text().empty() ? "default_value" : label.Text()));
    };
    read(ValueName, "my_Name");
    read(ValueChanged, "my_ChangedValue");
}

} // namespace game::UI::Components
