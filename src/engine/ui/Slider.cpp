/*
 * Lets a handle on a track choose a number, whole or fractional, between two limits. Pointer
 * events go through MoveTo, which turns a place on the track into a value; ValueShown turns the
 * value back into the fill's width and the handle's place. Changes by pointer notify, while new
 * ranges and attributes are taken over silently.
 */
#include "engine/ui/Slider.h"

#include <algorithm>
#include <cmath>

namespace engine {

template <typename T>
BasicSlider<T>::BasicSlider() : high_(std::is_same_v<T, int> ? 100 : 1) {
    track_ = this->template AddPart<Element>("slider-track");
    fill_ = std::make_shared<Element>();
    fill_->AddClass("slider-fill");
    handle_ = std::make_shared<Element>();
    handle_->AddClass("slider-handle");
    track_->Add(fill_);
    track_->Add(handle_);
    track_->SetPickingRecursive(Picking::Ignore);
    this->template On<PointerDownEvent>({this, "drag"}, [this](PointerDownEvent& event) {
        // Another button ends a drag in progress. The press itself is not stopped here, only the
        // movements that follow.
        isDragged_ = event.button == PointerButton::Left;
        if (isDragged_)
            MoveTo(event.position);
    });
    this->template On<PointerMoveEvent>({this, "drag"}, [this](PointerMoveEvent& event) {
        if (!isDragged_)
            return;
        MoveTo(event.position);
        event.StopPropagation(); // a scroll view around it stays where it is
    });
    this->template On<PointerUpEvent>({this, "drag"}, [this] { isDragged_ = false; });
}

template <typename T>
void BasicSlider<T>::SetRange(T low, T high) {
    low_ = low;
    // A high end below the low one is raised to it, so 10 to 5 becomes 10 to 10: std::clamp in
    // Allowed needs its limits in order.
    high_ = std::max(low, high);
    this->SetValueWithoutNotify(this->value_);
    ValueShown();
}

template <typename T>
void BasicSlider<T>::ReadAttributes(const Attributes& attributes) {
    Field<T>::ReadAttributes(attributes);
    const auto read = [&](const char* name, T fallback) {
        if constexpr (std::is_same_v<T, int>)
            return attributes.Whole(name, fallback);
        else
            return attributes.Number(name, fallback);
    };
    // The range comes before the value: with a high-value of 500, a value of 300 would otherwise
    // be cut to the old limit of 100.
    SetRange(read("low-value", low_), read("high-value", high_));
    this->SetValueWithoutNotify(read("value", this->value_));
}

template <typename T>
T BasicSlider<T>::Allowed(T value) const {
    return std::clamp(value, low_, high_);
}

template <typename T>
void BasicSlider<T>::ValueShown() {
    const float range = static_cast<float>(high_ - low_);
    // From 0 to 200, a value of 50 stands at 25%; an empty range puts the handle at the low end.
    const float share = range > 0 ? static_cast<float>(this->value_ - low_) / range * 100 : 0;
    fill_->SetWidth(Percent(share));
    handle_->SetLeft(Percent(share));
}

template <typename T>
void BasicSlider<T>::MoveTo(Vec2 onPanel) {
    const float width = track_->LayoutWidth();
    if (width <= 0)
        return;
    // Past either end of the track the pointer counts as being at that end. For whole numbers from
    // 1 to 5 on a track of 200, 130 gives 0.65, then 3.6, rounded to 4.
    const float share = std::clamp(track_->ToLocal(onPanel).x / width, 0.0f, 1.0f);
    const float value = static_cast<float>(low_) + share * static_cast<float>(high_ - low_);
    if constexpr (std::is_same_v<T, int>)
        this->SetValue(static_cast<int>(std::lround(value)));
    else
        this->SetValue(value);
}

// The member bodies are in this file, so another number type needs its own line here to link.
template class BasicSlider<float>;
template class BasicSlider<int>;

} // namespace engine
