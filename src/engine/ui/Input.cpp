#include "engine/ui/Input.h"

#include "engine/ui/Panel.h"

namespace engine {

void Input::BeginFrame() {
    pressedKeys_.clear();
    releasedKeys_.clear();
    pressedButtons_.clear();
    releasedButtons_.clear();
}

void Input::MovePointer(Vec2 pixels) {
    pointer_ = pixels;
    panel_.PointerMoved(pixels);
}

void Input::PressPointer(PointerButton button) {
    if (!heldButtons_.insert(button).second)
        return;
    if (button == PointerButton::Left)
        pressStart_ = pointer_;
    // The scene behind the user interface mustn't take a stray press either.
    if (panel_.PointerPressed(button))
        pressedButtons_.insert(button);
}

void Input::ReleasePointer(PointerButton button) {
    if (heldButtons_.erase(button) == 0)
        return;
    releasedButtons_.insert(button);
    panel_.PointerReleased(button);
}

void Input::LeaveWindow() {
    panel_.PointerLeft();
}

void Input::TurnWheel(Vec2 turns) {
    panel_.WheelTurned(turns);
}

void Input::PressKey(Key key) {
    // A held key that repeats is no new press for the game, but one more for a text field. What an element
    // has taken is none either: Escape closes the list on top, not the window below it as well.
    const bool isNew = heldKeys_.insert(key).second;
    const bool isTaken = panel_.KeyPressed(key, IsHeld(Key::Shift), IsHeld(Key::Control));
    if (isNew && !isTaken)
        pressedKeys_.insert(key);
}

void Input::ReleaseKey(Key key) {
    if (heldKeys_.erase(key) == 0)
        return;
    releasedKeys_.insert(key);
    panel_.KeyReleased(key);
}

void Input::TypeText(const std::string& text) {
    panel_.TextEntered(text);
}

void Input::ComposeText(const std::string& text) {
    panel_.TextComposed(text);
}

void Input::ReleaseAll() {
    const auto keys = heldKeys_;
    for (const Key key : keys)
        ReleaseKey(key);
    const auto buttons = heldButtons_;
    for (const PointerButton button : buttons)
        ReleasePointer(button);
}

} // namespace engine
