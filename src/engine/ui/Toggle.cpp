/*
 * Builds a box with a caption and turns its value over at a click; `ValueShown` passes the value
 * on to the style sheets' checked state.
 */
#include "engine/ui/Toggle.h"

#include "engine/ui/Label.h"

namespace engine {

Toggle::Toggle(const std::string& text) {
    box_ = AddPart<Element>("toggle-box");
    box_->Add<Element>().AddClass("toggle-mark");
    label_ = AddPart<Label>("toggle-label", text);
    // Box, mark and caption let the pointer through, so that the toggle itself is hovered and
    // clicked.
    box_->SetPickingRecursive(Picking::Ignore);
    label_->SetPicking(Picking::Ignore);
    label_->SetDisplay(DisplayIf(!text.empty()));
    OnClick({this, "toggle"}, [this] { SetValue(!value_); });
}

void Toggle::SetText(const std::string& text) {
    label_->SetText(text);
    label_->SetDisplay(DisplayIf(!text.empty()));
}

void Toggle::ReadAttributes(const Attributes& attributes) {
    Field::ReadAttributes(attributes);
    if (attributes.Has("text"))
        SetText(attributes.Text("text"));
    if (attributes.Has("value"))
        SetValueWithoutNotify(attributes.Flag("value"));
}

void Toggle::ValueShown() {
    SetChecked(value_);
}

} // namespace engine
