/*
 * Turns a value within a range into the width of a fill. The setters store what they are given and
 * leave the drawing to Update.
 */
#include "engine/ui/ProgressBar.h"

#include "engine/ui/Label.h"

#include <algorithm>

namespace engine {

ProgressBar::ProgressBar() {
    fill_ = AddPart<Element>("progress-fill");
    title_ = AddPart<Label>("progress-title");
    fill_->SetPicking(Picking::Ignore);
    title_->SetPicking(Picking::Ignore);
    Update();
}

void ProgressBar::SetRange(float low, float high) {
    low_ = low;
    high_ = high;
    Update();
}

void ProgressBar::SetValue(float value) {
    value_ = value;
    Update();
}

void ProgressBar::SetTitle(const std::string& text) {
    title_->SetText(text);
}

void ProgressBar::ReadAttributes(const Attributes& attributes) {
    Element::ReadAttributes(attributes);
    if (attributes.Has("title"))
        SetTitle(attributes.Text("title"));
    // A missing attribute falls back to the current number, so it leaves that one as it was.
    SetRange(attributes.Number("low-value", low_), attributes.Number("high-value", high_));
    SetValue(attributes.Number("value", value_));
}

void ProgressBar::Update() {
    // In a range from 20 to 60, a value of 30 gives a share of 0.25, a fill of 25%. An empty or
    // reversed range gives 0 instead of a division by zero, and the fill is hidden.
    const float share = high_ > low_ ? std::clamp((value_ - low_) / (high_ - low_), 0.0f, 1.0f) : 0;
    fill_->SetWidth(Percent(share * 100));
    fill_->SetDisplay(DisplayIf(share > 0));
}

} // namespace engine
