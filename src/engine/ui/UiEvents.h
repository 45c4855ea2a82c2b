#pragma once

#include "engine/base/Geometry.h"
#include "engine/ui/Keys.h"
#include "engine/ui/Style.h"

#include <string>

namespace engine {

class Element;

/// Something that happened to an element. It goes from the root down to the target (capture), then back up
/// (bubble), unless a handler stops it.
struct UiEvent {
    Element* target = nullptr;        // where it happened
    Element* currentTarget = nullptr; // whose handler runs now

    void StopPropagation() { isStopped = true; }
    bool isStopped = false;
};

/// `position` counts on the panel, whatever the window's size.
struct PointerEvent : UiEvent {
    Vec2 position;
    Vec2 delta; // since the last event
    PointerButton button = PointerButton::Left;
    /// Inside the element whose handler runs.
    [[nodiscard]] Vec2 LocalPosition() const;
};
struct ClickEvent : PointerEvent {};
struct PointerDownEvent : PointerEvent {};
struct PointerUpEvent : PointerEvent {};
struct PointerMoveEvent : PointerEvent {};
struct PointerOverEvent : PointerEvent {}; // the topmost element changed to this one; bubbles
struct PointerOutEvent : PointerEvent {};  // or away from it; bubbles
struct WheelEvent : PointerEvent {
    Vec2 turns; // positive y: away from the user, towards the top
};
/// Came into or left the element's whole subtree; does not bubble.
struct PointerEnterEvent : PointerEvent {
    static constexpr bool kBubbles = false;
};
struct PointerLeaveEvent : PointerEvent {
    static constexpr bool kBubbles = false;
};

struct KeyEvent : UiEvent {
    Key key = Key::None;
    bool hasShift = false;
    bool hasControl = false;
};
struct KeyDownEvent : KeyEvent {};
struct KeyUpEvent : KeyEvent {};
struct TextInputEvent : UiEvent {
    std::string text;
};
/// Of an input method, not yet final.
struct TextComposeEvent : UiEvent {
    std::string text;
};
/// Bubble, so that a window notices it for all its fields.
struct FocusEvent : UiEvent {};
struct BlurEvent : UiEvent {};

/// A control's value changed by the player or by `SetValue`. A handler may write the value back.
template <typename T>
struct ValueChangedEvent : UiEvent {
    T previous{};
    T value{};
};
/// Return in a text field.
struct SubmitEvent : UiEvent {};
/// Of a list view; −1: none.
struct SelectionChangedEvent : UiEvent {
    static constexpr bool kBubbles = false;
    int index = -1;
};

/// A scroll view's offset changed.
struct ScrolledEvent : UiEvent {
    static constexpr bool kBubbles = false;
};
struct TransitionEndEvent : UiEvent {
    StyleProperty property{};
};
struct GeometryChangedEvent : UiEvent {
    static constexpr bool kBubbles = false;
    Rect previous;
    Rect current;
};
struct AttachedEvent : UiEvent {
    static constexpr bool kBubbles = false;
};
struct DetachedEvent : UiEvent {
    static constexpr bool kBubbles = false;
};
/// The element's styles were worked out anew.
struct StyleResolvedEvent : UiEvent {
    static constexpr bool kBubbles = false;
};

template <typename E>
constexpr bool Bubbles() {
    if constexpr (requires { E::kBubbles; })
        return E::kBubbles;
    else
        return true;
}

} // namespace engine
