/*
 * Shows one of several texts and lets the player pick another from a list. Open lays a sheet over
 * the panel with a button for each choice; picking one closes the sheet and sets the value. The
 * value is held as text, and its index is searched for among the choices when needed, so of two
 * equal choices the first counts.
 */
#include "engine/ui/DropDown.h"

#include "engine/base/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"

#include <algorithm>

namespace engine {

DropDown::DropDown() {
    label_ = AddPart<Label>("dropdown-text");
    label_->SetRich(false);
    AddPart<Element>("dropdown-arrow")->SetPicking(Picking::Ignore);
    label_->SetPicking(Picking::Ignore);
    OnClick({this, "open"}, [this] { IsOpen() ? Close() : Open(); });
    // The list hangs in the panel's overlay, not below this element, so it would not go away with
    // it.
    On<DetachedEvent>({this, "open"}, [this] { Close(); });
}

DropDown::~DropDown() {
    Close();
}

void DropDown::SetChoices(std::vector<std::string> choices) {
    // Taken while the old choices are still there: with "Blue" chosen from {"Red", "Blue"}, a
    // change to {"Rot", "Blau"} selects "Blau".
    const int index = Index();
    choices_ = std::move(choices);
    // The same choice in another language keeps its place.
    if (index >= 0 && Index() < 0 && index < static_cast<int>(choices_.size()))
        SetIndexWithoutNotify(index);
    Close();
}

int DropDown::Index() const {
    const auto found = std::find(choices_.begin(), choices_.end(), value_);
    return found == choices_.end() ? -1 : static_cast<int>(found - choices_.begin());
}

void DropDown::SetIndex(int index) {
    if (index >= 0 && index < static_cast<int>(choices_.size()))
        SetValue(choices_[static_cast<std::size_t>(index)]);
}

void DropDown::SetIndexWithoutNotify(int index) {
    if (index >= 0 && index < static_cast<int>(choices_.size()))
        SetValueWithoutNotify(choices_[static_cast<std::size_t>(index)]);
}

void DropDown::Open() {
    if (IsOpen() || !GetPanel() || choices_.empty())
        return;
    // The sheet behind the list takes the next click, wherever it goes.
    list_ = std::make_shared<Element>();
    list_->name = "dropdown";
    list_->FillParent();
    list_->OnClick(this, [this] { Close(); });
    list_->SetFocusable(true);
    list_->On<KeyDownEvent>(this, [this](KeyDownEvent& event) {
        if (event.key != Key::Escape)
            return;
        event.StopPropagation();
        Close();
    });
    auto& list = list_->Add<ScrollView>();
    list.AddClass("dropdown-list");
    list.Set(style::Position, PositionKind::Absolute);
    for (const auto& choice : choices_) {
        auto& button = list.Add<Button>(choice, "dropdown-choice");
        button.SetRich(false);
        button.SetClass("selected", choice == value_);
        button.OnClick(this, [this, choice] {
            Close();
            SetValue(choice);
        });
    }
    Panel& panel = *GetPanel();
    panel.Overlay().Add(list_);
    list_->Focus();
    const Rect place = WorldBound();
    list.SetLeft(place.x);
    list.Set(style::MinWidth, place.width);
    // The list's height, needed to place it, is known only after a layout.
    panel.ForceLayout();
    constexpr float kGap = 6;
    const float height = list.LayoutHeight(), below = place.y + place.height + kGap;
    // With a panel 600 high, a field from 500 to 540 and a list of 200, 546 + 200 does not fit but
    // the 500 above does, so the top is 294. A list of 580 fits on neither side: it counts as
    // below and is pushed up to 20.
    const bool hasRoom = below + height <= panel.Size().y || place.y < height;
    list.SetTop(hasRoom ? std::min(below, std::max(0.0f, panel.Size().y - height)) : place.y - height - kGap);
    SetChecked(true);
}

void DropDown::Close() {
    // list_ is emptied first, so a Close called during the removal finds nothing to do.
    if (const ElementPtr list = std::exchange(list_, nullptr)) {
        list->RemoveFromParent();
        SetChecked(false);
    }
}

void DropDown::ReadAttributes(const Attributes& attributes) {
    Field::ReadAttributes(attributes);
    // The choices come before the index, which is checked against them.
    if (attributes.Has("choices"))
        SetChoices(text::Split(attributes.Text("choices"), '|'));
    if (attributes.Has("index"))
        SetIndexWithoutNotify(attributes.Whole("index"));
}

void DropDown::ValueShown() {
    label_->SetText(value_);
}

} // namespace engine
