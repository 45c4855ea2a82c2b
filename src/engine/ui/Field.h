#pragma once

#include "engine/ui/Element.h"

#include <utility>

namespace engine {

/// Base of the controls that hold a value of the player's.
template <typename T>
class Field : public Element {
public:
    [[nodiscard]] const T& Value() const { return value_; }
    /// Raises `ValueChangedEvent<T>` when the value really changes.
    void SetValue(T value) {
        T previous = value_;
        SetValueWithoutNotify(std::move(value));
        if (previous == value_)
            return;
        ValueChangedEvent<T> event;
        event.previous = std::move(previous);
        event.value = value_;
        Send(event);
    }
    void SetValueWithoutNotify(T value) {
        value = Allowed(std::move(value));
        if (value == value_)
            return;
        value_ = std::move(value);
        ValueShown();
    }
    /// `handler` takes the event (with `previous` and `value`) or nothing.
    template <typename F>
    void OnChange(HandlerKey key, F handler) {
        On<ValueChangedEvent<T>>(key, std::move(handler));
    }

protected:
    /// The nearest value that the control can hold.
    [[nodiscard]] virtual T Allowed(T value) const { return value; }
    /// Brings the control's looks up to date.
    virtual void ValueShown() {}

    T value_{};
};

} // namespace engine
