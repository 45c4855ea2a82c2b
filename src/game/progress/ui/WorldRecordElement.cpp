/*
 * Builds a row of four text cells that share its full width: 25 + 25 + 10 + 40 = 100%. The
 * constructor fills them with sample texts, which ReadAttributes then replaces with those from the
 * layout document.
 */
#include "game/progress/ui/WorldRecordElement.h"

#include "game/ui/components/TextCell.h"

namespace game::UI::Components {
namespace {

// The caller's style, with width and alignment, comes last, on top of what the cells have in
// common. The returned reference is what the row keeps as a member.
engine::Label& AddCell(engine::Element& row, const char* style, const char* text) {
    auto& cell = AddTextCell(row, "font-size: 20px; font-weight: bold; color: rgb(131, 92, 57)", text);
    cell.SetInlineStyle("white-space: nowrap; text-overflow: ellipsis; overflow: hidden");
    cell.SetInlineStyle(style);
    return cell;
}

} // namespace

// Reference members must be bound here. They are initialised in the order the header declares
// them, so that order also sets the order of the columns.
WorldRecordElement::WorldRecordElement()
    : ValueFishName(AddCell(*this, "width: 25%; text-align: left", "TypeName")),
      ValuePlayerName(AddCell(*this, "width: 25%; text-align: center", "ValueChanged")),
      ValueFishWeight(AddCell(*this, "width: 10%; text-align: center", "ValuePrice")),
      ValueLocationName(AddCell(*this, "width: 40%; text-align: center", "ValuePrice")) {
    SetInlineStyle("flex-direction: row; align-items: center; height: 64px; border-width: 1px");
    AddClass("shop-type-listview");
}

void WorldRecordElement::ReadAttributes(const engine::Attributes& attributes) {
    Element::ReadAttributes(attributes);
    ValueFishName.SetText(attributes.Text("my_FishName", "default_value"));
    ValuePlayerName.SetText(attributes.Text("my_PlayerName", "default_value"));
    ValueFishWeight.SetText(attributes.Text("my_FishWeight", "default_value"));
    ValueLocationName.SetText(attributes.Text("my_LocationName", "default_value"));
}

} // namespace game::UI::Components
