/*
 * Turns the pointer's moves, presses and wheel turns into events for the elements beneath it. Move
 * and LookAgain ask the panel what lies at the last position, and Hover tells the elements that
 * are left and entered. Press binds the pointer to an element in pressed_, which gets the moves
 * until Release lets it go and perhaps sends a click. Handlers may change the tree at any of these
 * steps, so targets are held by shared pointers while events go out, and Leaving must be told of
 * elements that go.
 */
#include "engine/ui/PointerDispatcher.h"

#include "engine/ui/Element.h"
#include "engine/ui/Panel.h"
#include "engine/ui/StyleSheet.h"

#include <cmath>
#include <utility>

namespace engine {
namespace {

// Counted from the release of a click, since Release sets the time anew.
constexpr double kDoubleClick = 0.4; // seconds
// In panel units: at a scale of 0.5 this is 12 window pixels.
constexpr float kSamePlace = 24;     // fingers are less exact than a mouse

} // namespace

template <typename E>
E PointerDispatcher::Make(PointerButton button, Vec2 delta) const {
    E event;
    event.position = position_;
    event.button = button;
    event.delta = delta;
    return event;
}

// Out and over go to the innermost elements, leave and enter to each level that the two don't
// share. From an icon in one button to a second button in the same row, the icon and the first
// button are left, the second button is entered, and the row hears nothing.
void PointerDispatcher::Hover(ElementPtr element) {
    if (element == hovered_)
        return;
    // Changed before the first event, so that handlers already meet the new state.
    const ElementPtr old = std::exchange(hovered_, element);
    if (old && old->GetPanel()) {
        auto out = Make<PointerOutEvent>();
        old->Send(out);
    }
    // From the old element up to the first that holds both, then down to the new one.
    for (Element* left = old.get(); left && !left->Contains(element.get());) {
        const ElementPtr kept = left->weak_from_this().lock();
        left->SetState(&Element::isHovered_, ElementState::Hover, false);
        auto event = Make<PointerLeaveEvent>();
        left->Send(event);
        left = left->Parent();
    }
    // Collected before any enter event is sent, as a handler may rearrange the parents. They are
    // told from the outermost inwards.
    std::vector<ElementPtr> entered;
    for (Element* above = element.get(); above && !above->Contains(old.get()); above = above->Parent())
        entered.push_back(above->shared_from_this());
    for (auto next = entered.rbegin(); next != entered.rend(); ++next) {
        (*next)->SetState(&Element::isHovered_, ElementState::Hover, true);
        auto event = Make<PointerEnterEvent>();
        (*next)->Send(event);
    }
    if (element && element->GetPanel()) {
        auto over = Make<PointerOverEvent>();
        element->Send(over);
    }
}

// For when the tree may have changed under a pointer that stands still. Does nothing while a
// button is held.
void PointerDispatcher::LookAgain() {
    if (!isInside_ || pressed_)
        return;
    Element* found = panel_.Pick(position_);
    Hover(found ? found->shared_from_this() : nullptr);
}

void PointerDispatcher::Move(Vec2 onPanel) {
    // After the pointer was outside, the old position says nothing about a movement, so the first
    // step is zero.
    const Vec2 delta = isInside_ ? onPanel - position_ : Vec2{};
    position_ = onPanel;
    isInside_ = true;
    Element* found = panel_.Pick(position_);
    Hover(found ? found->shared_from_this() : nullptr);
    const ElementPtr receiver = pressed_ ? pressed_ : hovered_;
    if (receiver) {
        auto event = Make<PointerMoveEvent>(pressedButton_, delta);
        receiver->Send(event);
    }
}

// Marks the pressed element and its parents, so it must run while pressed_ is still set.
void PointerDispatcher::SetActive(bool isActive) {
    for (Element* element = pressed_.get(); element; element = element->Parent())
        element->SetState(&Element::isActive_, ElementState::Active, isActive);
}

// The nearest element, from the hit one upwards, that listens for presses or clicks. Two spots on
// one button thus count as the same target.
const Element* PointerDispatcher::Hearer(const Element* hit) {
    while (hit && !hit->HasHandler(typeid(PointerDownEvent)) && !hit->HasHandler(typeid(ClickEvent)))
        hit = hit->Parent();
    return hit;
}

// Type and name are kept beside the weak references, so that IsSame can recognise an element that
// was built anew.
PointerDispatcher::Hit PointerDispatcher::Remember() const {
    Hit hit{.levels = {}, .place = position_, .time = panel_.Time()};
    for (const Element* element = Hearer(hovered_.get()); element; element = element->Parent())
        hit.levels.push_back({element->weak_from_this(), std::string(element->TypeName()), element->name});
    return hit;
}

// Compares the remembered chain with the present one, from the inside out. A level that is gone
// may be replaced by one of the same type and name; the first element that is still the same
// settles it. A row rebuilt in the same list therefore counts as the same, while another element
// beside a row that still exists does not.
bool PointerDispatcher::IsSame(const Hit& hit, const Element* element) {
    for (const auto& level : hit.levels) {
        const auto before = level.element.lock();
        if (before.get() == element)
            return true;
        const bool isGone = !before || !before->GetPanel();
        if (!isGone || !element || element->TypeName() != level.type || element->name != level.name)
            return false;
        element = element->Parent();
    }
    return !element;
}

// Looks at what now lies where the first press was. If that press closed a dialog and was released
// at 10.0 s, a press nearby at 10.3 s is stray when something else has appeared there, and one at
// 10.5 s counts.
bool PointerDispatcher::IsStrayPress() const {
    const Vec2 way = position_ - lastPress_.place;
    return lastPress_.time >= 0 && panel_.Time() - lastPress_.time < kDoubleClick &&
           std::hypot(way.x, way.y) < kSamePlace &&
           !IsSame(lastPress_, Hearer(panel_.Pick(lastPress_.place)));
}

bool PointerDispatcher::Press(PointerButton button) {
    if (pressed_)
        return true; // a second button while one is held
    LookAgain();
    if (IsStrayPress())
        return false;
    // Taken before focus and events can change the tree. A stray press doesn't get here, so it
    // doesn't prolong the waiting time.
    lastPress_ = Remember();
    Element* focused = hovered_.get();
    while (focused && !(focused->IsFocusable() && focused->IsEnabled()))
        focused = focused->Parent();
    panel_.SetFocus(focused);
    if (!hovered_)
        return true;
    pressed_ = hovered_;
    pressedButton_ = button;
    mayClick_ = true;
    SetActive(true);
    auto event = Make<PointerDownEvent>(button);
    // A handler may remove the element, and Leaving then clears pressed_ while the event is still
    // under way.
    const ElementPtr target = pressed_;
    target->Send(event);
    return true;
}

void PointerDispatcher::Release(PointerButton button) {
    if (!pressed_ || button != pressedButton_)
        return;
    SetActive(false);
    if (mayClick_)
        lastPress_.time = panel_.Time();
    else
        ForgetPress(); // something was moved
    // Emptied before the events, so handlers find no button held and LookAgain works again at the
    // end.
    const ElementPtr target = std::exchange(pressed_, nullptr);
    auto up = Make<PointerUpEvent>(button);
    target->Send(up);
    if (mayClick_ && button == PointerButton::Left && target->GetPanel()) {
        // Pressed on a button's icon, released on its text: the button is clicked.
        Element* clicked = target.get();
        Element* under = panel_.Pick(position_);
        while (clicked && !clicked->Contains(under))
            clicked = clicked->Parent();
        if (clicked && under) {
            const ElementPtr kept = clicked->weak_from_this().lock();
            auto click = Make<ClickEvent>(button);
            clicked->Send(click);
        }
    }
    LookAgain();
}

// pressed_ stays, so the element still gets its moves and the release.
void PointerDispatcher::CancelClick() {
    mayClick_ = false;
    SetActive(false);
}

// A held button stays held: Release still reaches the pressed element from outside.
void PointerDispatcher::Leave() {
    isInside_ = false;
    Hover(nullptr);
}

void PointerDispatcher::Wheel(Vec2 turns) {
    // Scrolling may have moved other elements under the resting pointer since the last turn.
    LookAgain();
    if (!hovered_)
        return;
    auto event = Make<WheelEvent>();
    event.turns = turns;
    const ElementPtr target = hovered_;
    target->Send(event);
}

// Needs the element while it still has its parent. Hovering passes to that parent without events,
// and the next Hover starts from there.
void PointerDispatcher::Leaving(const Element& element) {
    if (element.Contains(pressed_.get())) {
        SetActive(false);
        pressed_ = nullptr;
    }
    if (element.Contains(hovered_.get()))
        hovered_ = element.Parent() ? element.Parent()->shared_from_this() : nullptr;
}

} // namespace engine
