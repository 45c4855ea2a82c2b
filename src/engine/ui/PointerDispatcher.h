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
    /// False where it is the second half of a double click that was meant for what lay here before.
    bool Press(PointerButton button);
    void Release(PointerButton button);
    void Leave();
    void Wheel(Vec2 turns);
    /// The tree changed under a pointer that stands still.
    void LookAgain();
    /// The pressed element will not be clicked: something else took the movement over.
    void CancelClick();
    /// The next press means what it hits, however soon it comes.
    void ForgetPress() { lastPress_ = {}; }
    /// The element is about to be taken out of the tree, with all below it.
    void Leaving(const Element& element);

    [[nodiscard]] Element* Hovered() const { return hovered_.get(); }
    [[nodiscard]] Vec2 Position() const { return position_; }
    [[nodiscard]] bool IsPressed() const { return pressed_ != nullptr; }

private:
    /// What the last press hit: what hears it, and all that holds that. Some of it may be gone since.
    struct Hit {
        struct Level {
            std::weak_ptr<const Element> element;
            std::string type, name;
        };
        std::vector<Level> levels;
        Vec2 place;
        double time = -1;
    };

    /// The element that reacts to a press here; null where none does.
    [[nodiscard]] static const Element* Hearer(const Element* hit);
    [[nodiscard]] Hit Remember() const;
    [[nodiscard]] bool IsStrayPress() const;
    /// Whether it is what was hit, or was drawn anew in its place.
    [[nodiscard]] static bool IsSame(const Hit& hit, const Element* element);
    void Hover(ElementPtr element);
    void SetActive(bool isActive);
    template <typename E>
    E Make(PointerButton button = PointerButton::Left, Vec2 delta = {}) const;

    Panel& panel_;
    Vec2 position_{-1, -1};
    ElementPtr hovered_;
    ElementPtr pressed_;
    Hit lastPress_;
    PointerButton pressedButton_ = PointerButton::Left;
    bool mayClick_ = false;
    bool isInside_ = false;
};

} // namespace engine
