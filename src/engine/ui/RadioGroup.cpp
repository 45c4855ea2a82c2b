#include "engine/ui/RadioGroup.h"

#include "engine/base/Text.h"
#include "engine/ui/Button.h"

#include <algorithm>

namespace engine {

namespace {

/// One of the group's buttons: only it may say of itself that it is the chosen one.
class RadioChoice : public Button {
public:
    using Button::Button;
    using Element::SetChecked;
};

} // namespace

RadioGroup::RadioGroup() {
    value_ = -1;
}

void RadioGroup::SetChoices(const std::vector<std::string>& texts) {
    // The same buttons with other words, where only the language changed.
    while (ChildCount() > static_cast<int>(texts.size()))
        Child(ChildCount() - 1).RemoveFromParent();
    for (std::size_t i = 0; i < texts.size(); ++i) {
        const int position = static_cast<int>(i);
        if (position == ChildCount())
            Add<RadioChoice>("", "radio-choice").OnClick(this, [this, position] { SetValue(position); });
        static_cast<Label&>(Child(position)).SetText(texts[i]);
    }
    SetValueWithoutNotify(value_);
    ValueShown();
}

void RadioGroup::ReadAttributes(const Attributes& attributes) {
    Field::ReadAttributes(attributes);
    if (attributes.Has("choices"))
        SetChoices(text::Split(attributes.Text("choices"), '|'));
    if (attributes.Has("value"))
        SetValueWithoutNotify(attributes.Whole("value"));
}

int RadioGroup::Allowed(int value) const {
    return std::clamp(value, -1, ChildCount() - 1);
}

void RadioGroup::ValueShown() {
    for (int i = 0; i < ChildCount(); ++i)
        if (auto* choice = dynamic_cast<RadioChoice*>(&Child(i)))
            choice->SetChecked(i == value_);
}

} // namespace engine
