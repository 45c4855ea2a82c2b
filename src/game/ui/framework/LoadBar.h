#pragma once

#include "engine/ui/Element.h"

#include <algorithm>

namespace game {

/// A bar over an element whose width shows the value.
class LoadBar {
public:
    /// A full bar has the value `maximum`. `paint`, if given, colours the element by the share that is
    /// filled.
    LoadBar(engine::Element& element, float maximum, std::function<engine::Color(float)> paint = {})
        : element_(&element), maximum_(maximum), paint_(std::move(paint)) {}

    [[nodiscard]] float Value() const { return value_; }
    void SetValue(float value) {
        value_ = value;
        if (paint_)
            element_->SetBackgroundColor(paint_(value / maximum_));
        element_->SetWidth(engine::Percent(value / maximum_ * 100));
    }
    void AddValue(float more) { SetValue(std::min(value_ + more, maximum_)); }
    void SubtractValue(float less) { SetValue(std::max(value_ - less, 0.0f)); }

private:
    engine::Element* element_;
    float maximum_;
    std::function<engine::Color(float)> paint_;
    float value_ = 0;
};

/// A bar whose full width is given in units of the canvas.
class LoadBarDefault {
public:
    LoadBarDefault(engine::Element& element, float fullWidth) : element_(&element), fullWidth_(fullWidth) {}

    [[nodiscard]] float Value() const { return value_; }
    void SetValue(float value, float maximum) {
        value_ = value;
        element_->SetWidth(fullWidth_ / maximum * value);
    }

private:
    engine::Element* element_;
    float fullWidth_;
    float value_ = 0;
};

} // namespace game
