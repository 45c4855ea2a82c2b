/*
 * Builds a title card out of styled elements and lets its owner fill it in. The constructor lays
 * out a row: the picture on the left, and on the right a 550px column with the texts above the
 * bar. AddPicture, AddTexts and AddBar store pointers to the parts that change later, which the
 * accessors and the two bar methods dereference without a check.
 */
#include "game/ui/components/TitleElement.h"

#include <algorithm>

namespace game::UI::Components {
namespace {

constexpr float kFullBar = 550;

// Adds a part of type T to the parent and styles it. The reference points into the element tree,
// so it can be kept in a member.
template <typename T = engine::Element>
T& AddStyled(engine::Element& parent, const char* style) {
    T& part = parent.Add<T>();
    part.SetInlineStyle(style);
    return part;
}

} // namespace

TitleElement::TitleElement() {
    SetInlineStyle("flex-direction: row; align-items: center; border: 1px rgba(26, 30, 36, 0.882);"
                   "background-color: rgb(16, 20, 26)");
    AddPicture();
    auto& right = AddStyled(*this, "width: 550px");
    AddTexts(AddStyled(right, "height: 50px; flex-direction: row; justify-content: space-between"));
    AddBar(AddStyled(right, "height: 50px; flex-grow: 1; margin-bottom: 5px; justify-content: center"));
}

void TitleElement::AddPicture() {
    auto& panel = AddStyled(*this, "width: 100px; height: 100px");
    auto& frame =
        AddStyled(panel, "width: 100px; height: 100px; align-items: center; justify-content: center");
    image_ = &AddStyled(frame, "width: 65px; height: 65px; background-size: contain");
}

void TitleElement::AddTexts(engine::Element& row) {
    name_ = &AddStyled<engine::Label>(
        row, "text-align: upper-left; line-height: 1; overflow: hidden; flex-shrink: 1;"
             "font-size: 22px; font-weight: bold");
    reward_ = &AddStyled<engine::Label>(
        row, "text-align: upper-right; font-size: 20px; font-weight: bold; bottom: 4px");
    // Both texts are placeholders until the owner sets real ones through TitleName() and
    // TitleReward().
    name_->SetText("TitleName");
    reward_->SetText("TitleName");
    name_->SetColor(ActiveColor);
    reward_->SetColor(ActiveColor);
}

void TitleElement::AddBar(engine::Element& row) {
    auto& bar = AddStyled(
        row, "width: 100%; flex-grow: 1; background-color: rgba(26, 30, 36, 0.882); border-width: 1px");
    bar.SetBorderColor(ActiveColor);
    fill_ = &AddStyled(
        bar, "width: 50%; max-width: 98%; flex-grow: 1; margin: 5px; background-color: rgb(86, 68, 14)");
    // Absolute position keeps the text from taking room from the fill. Added after the bar, it is
    // drawn over it.
    description_ = &AddStyled<engine::Label>(
        row, "position: absolute; align-self: center; text-align: center; line-height: 1;"
             "max-width: 98%; font-size: 20px; font-weight: bold; color: white;"
             "text-outline: 1px rgb(16, 20, 26)");
}

// Sets the fill to the reached share of 550: 30 of 120 gives 0.25 and a width of 137.5. A target
// of zero or less gives an empty bar instead of a division by zero, and 130 of 120 is clamped to a
// full one. The fill's max-width of 98% still applies, so the last few percent look alike.
void TitleElement::SetLoadBar(int currentValue, int targetValue) {
    const float share =
        targetValue > 0 ? static_cast<float>(currentValue) / static_cast<float>(targetValue) : 0;
    fill_->SetWidth(std::clamp(share, 0.0f, 1.0f) * kFullBar);
}

void TitleElement::FullLoadBar() {
    fill_->SetWidth(kFullBar);
}

} // namespace game::UI::Components
