/*
 * Keeps an offset between 0 and high_ and shows it as a handle on a slider. SetRange sets the
 * limits and the handle's length, ValueShown turns the value into a place, and DragTo does the
 * reverse for the pointer. A drag lasts from press to release, and its events are stopped here so
 * that a view around it does not drag too.
 */
#include "engine/ui/Scroller.h"

#include <algorithm>

namespace engine {

Scroller::Scroller(Axis axis) : axis_(axis) {
    AddClass(axis == Axis::Vertical ? "vertical" : "horizontal");
    slider_ = AddPart<Element>("scroller-slider");
    track_ = std::make_shared<Element>();
    track_->AddClass("scroller-track");
    handle_ = std::make_shared<Element>();
    handle_->AddClass("scroller-handle");
    slider_->Add(track_);
    slider_->Add(handle_);
    slider_->SetPickingRecursive(Picking::Ignore);
    const auto along = [this](Vec2 point) { return axis_ == Axis::Vertical ? point.y : point.x; };
    On<PointerDownEvent>({this, "drag"}, [this, along](PointerDownEvent& event) {
        const Rect handle = handle_->WorldBound();
        const float start = along({handle.x, handle.y}), length = along(handle.Size());
        const float at = along(event.position);
        // Beside the handle: it jumps there and is held in its middle.
        grip_ = at >= start && at < start + length ? at - start : length / 2;
        isDragged_ = true;
        DragTo(event.position);
        event.StopPropagation();
    });
    On<PointerMoveEvent>({this, "drag"}, [this](PointerMoveEvent& event) {
        if (!isDragged_)
            return;
        DragTo(event.position);
        event.StopPropagation();
    });
    On<PointerUpEvent>({this, "drag"}, [this] { isDragged_ = false; });
    // To scroll is no click on what is scrolled.
    On<ClickEvent>({this, "drag"}, [](ClickEvent& event) { event.StopPropagation(); });
}

void Scroller::SetRange(float high, float visible) {
    high_ = std::max(0.0f, high);
    // At least 1, so the sum that ValueShown divides by is never zero.
    visible_ = std::max(1.0f, visible);
    // Fits the old value into the new range. The handle is shown again after it, because its
    // length may change where the value does not.
    SetValue(value_);
    ValueShown();
}

float Scroller::Allowed(float value) const {
    return std::clamp(value, 0.0f, high_);
}

void Scroller::ValueShown() {
    constexpr float kShortest = 8; // percent
    const float length = std::max(kShortest, visible_ / (visible_ + high_) * 100);
    // Moved by drawing alone: scrolling a long list must not lay it out again. In percent of the handle.
    const float start = high_ > 0 ? value_ / high_ * (100 - length) / length * 100 : 0;
    const bool isUpright = axis_ == Axis::Vertical;
    handle_->Set(isUpright ? style::Height : style::Width, Percent(length));
    handle_->SetTranslate(isUpright ? 0 : Percent(start), isUpright ? Percent(start) : 0);
}

void Scroller::DragTo(Vec2 onPanel) {
    const bool isUpright = axis_ == Axis::Vertical;
    const Vec2 at = slider_->ToLocal(onPanel);
    const Rect slider = slider_->Layout(), handle = handle_->Layout();
    const float free = isUpright ? slider.height - handle.height : slider.width - handle.width;
    // A slider of 200 with a handle of 50 leaves 150 free. Held at 10 and pulled to 85, the value
    // is 75 / 150 of high_. With no room left there is nothing to divide by.
    if (free > 0)
        SetValue(((isUpright ? at.y : at.x) - grip_) / free * high_);
}

} // namespace engine
