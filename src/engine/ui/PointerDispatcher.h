#pragma once

#include "engine/base/Geometry.h"
#include "engine/ui/Keys.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {

class Element;
class Panel;
using ElementPtr = std::shared_ptr<Element>;

/// Makes events for elements out of what the pointer does: entering and leaving, pressing, dragging,
/// clicking. The element that was pressed hears of the pointer until it is released. Owned by the panel.
class PointerDispatcher {
public:
    explicit PointerDispatcher(Panel& panel) : panel_(panel) {}

    void Move(Vec2 onPanel);
    void Press(PointerButton button);
    void Release(PointerButton button);
    void Leave();
    void Wheel(Vec2 turns);
    /// The tree changed under a pointer that stands still.
    void LookAgain();
    /// The pressed element will not be clicked: something else took the movement over.
    void CancelClick();
    /// The element is about to be taken out of the tree, with all below it.
    void Leaving(const Element& element);

    [[nodiscard]] Element* Hovered() const { return hovered_.get(); }
    [[nodiscard]] Vec2 Position() const { return position_; }
    [[nodiscard]] bool IsPressed() const { return pressed_ != nullptr; }

private:
    void Hover(ElementPtr element);
    void SetActive(bool isActive);
    template <typename E>
    E Make(PointerButton button = PointerButton::Left, Vec2 delta = {}) const;

    Panel& panel_;
    Vec2 position_{-1, -1};
    ElementPtr hovered_;
    ElementPtr pressed_;
    PointerButton pressedButton_ = PointerButton::Left;
    bool mayClick_ = false;
    bool isInside_ = false;
};

} // namespace engine
