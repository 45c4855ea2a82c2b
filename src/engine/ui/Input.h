#pragma once

#include "engine/base/Geometry.h"
#include "engine/ui/Keys.h"

#include <set>
#include <string>

namespace engine {

class Panel;

/// What the player does with pointer and keys, and what of it is held now. The window's events and scripts
/// come in here by the same calls; the user interface hears of each at once.
class Input {
public:
    explicit Input(Panel& panel) : panel_(panel) {}

    /// Before the events of a frame: forgets what was pressed and released in the last one.
    void BeginFrame();

    void MovePointer(Vec2 pixels);
    void PressPointer(PointerButton button = PointerButton::Left);
    void ReleasePointer(PointerButton button = PointerButton::Left);
    void LeaveWindow();
    void TurnWheel(Vec2 turns);
    void PressKey(Key key);
    void ReleaseKey(Key key);
    void TypeText(const std::string& text);
    void ComposeText(const std::string& text);
    /// The window lost the player's attention: nothing is held any more.
    void ReleaseAll();

    /// `IsPressed` and `IsReleased`: in this frame, unless an element has taken the key for itself.
    [[nodiscard]] bool IsHeld(Key key) const { return heldKeys_.contains(key); }
    [[nodiscard]] bool IsPressed(Key key) const { return pressedKeys_.contains(key); }
    [[nodiscard]] bool IsReleased(Key key) const { return releasedKeys_.contains(key); }
    [[nodiscard]] bool IsHeld(PointerButton button) const { return heldButtons_.contains(button); }
    [[nodiscard]] bool IsPressed(PointerButton button) const { return pressedButtons_.contains(button); }
    [[nodiscard]] bool IsReleased(PointerButton button) const { return releasedButtons_.contains(button); }
    /// In window pixels, y down; `Panel::FromScreen` makes panel coordinates of it.
    [[nodiscard]] Vec2 Pointer() const { return pointer_; }
    /// Where the left button went down last.
    [[nodiscard]] Vec2 PressStart() const { return pressStart_; }
    [[nodiscard]] bool IsTouch() const { return isTouch_; }
    void SetTouch(bool isTouch) { isTouch_ = isTouch; }

private:
    Panel& panel_;
    std::set<Key> heldKeys_, pressedKeys_, releasedKeys_;
    std::set<PointerButton> heldButtons_, pressedButtons_, releasedButtons_;
    Vec2 pointer_{-1, -1};
    Vec2 pressStart_;
    bool isTouch_ = false;
};

} // namespace engine
