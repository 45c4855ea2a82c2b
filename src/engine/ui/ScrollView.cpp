/*
 * Moves content behind a viewport by wheel, drag, glide and two scrollers. The offset is stored
 * nowhere but in the values of the scrollers, which also keep it in range. Each way of scrolling
 * ends in SetOffset; the scrollers then report the change, and PlaceContent shifts the content and
 * sends a ScrolledEvent. When the viewport or the content changes size, UpdateRange works out anew
 * how far there is to scroll.
 */
#include "engine/ui/ScrollView.h"

#include "engine/ui/Panel.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

constexpr float kWheelStep = 90;
constexpr float kDragStart = 12; // how far a finger moves before it scrolls instead of clicking
constexpr float kFriction = 4;   // the speed falls to 1/e in a quarter of a second
constexpr float kSlowest = 20;   // units a second
constexpr double kGlideStep = 1 / 60.0;

} // namespace

ScrollView::ScrollView(Axis axis) : axis_(axis) {
    viewport_ = AddPart<Element>("scroll-viewport");
    viewport_->SetShowsPart(axis == Axis::Vertical);
    const auto content = std::make_shared<Element>();
    content->AddClass("scroll-content");
    viewport_->Add(content);
    vertical_ = AddPart<Scroller>("scroller", Axis::Vertical);
    horizontal_ = AddPart<Scroller>("scroller", Axis::Horizontal);
    // Set after the parts are added: until then Content() answers with the view itself, from here
    // on with the content.
    content_ = content;
    AddClass(axis == Axis::Vertical ? "vertical" : "horizontal");

    for (const auto& scroller : {vertical_, horizontal_})
        scroller->OnChange({this, "offset"}, [this] { PlaceContent(); });
    // Both are watched, since the range is the difference of their sizes.
    for (Element* part : {viewport_.get(), content_.get()})
        part->On<GeometryChangedEvent>({this, "range"}, [this] { UpdateRange(); });
    On<WheelEvent>({this, "wheel"}, [this](WheelEvent& event) {
        const Vec2 before = Offset();
        // With nothing to scroll downwards, the upright wheel moves the content sideways: turns of
        // {0, -1} give a step of {-1, 0}, so the horizontal offset grows by 90.
        const bool isSideways = vertical_->HighValue() <= 0;
        const Vec2 step{(isSideways ? event.turns.y : 0) - event.turns.x, isSideways ? 0 : event.turns.y};
        SetOffset(before - step * kWheelStep);
        if (Offset() != before)
            event.StopPropagation(); // at the end, the view around it may go on
    });
    // A press stops a running glide at once, but does not scroll yet: it may still become a click.
    On<PointerDownEvent>({this, "drag"}, [this](PointerDownEvent& event) {
        glide_.Stop();
        speed_ = {};
        dragStart_ = event.position;
        drag_ = DragState::Waiting;
    });
    On<PointerMoveEvent>({this, "drag"}, [this](PointerMoveEvent& event) { Drag(event); });
    On<PointerUpEvent>({this, "drag"}, [this] {
        // The state is reset whatever it was. A press that never got past Waiting does not glide,
        // and without a panel there is no clock for Glide to ask.
        if (std::exchange(drag_, DragState::None) == DragState::Scrolling && GetPanel())
            Glide();
    });
}

void ScrollView::Drag(PointerMoveEvent& event) {
    if (drag_ == DragState::None)
        return;
    if (drag_ == DragState::Waiting) {
        const Vec2 way = event.position - dragStart_;
        // A direction counts only if there is something to scroll in it, so a sideways move over a
        // purely vertical list stays a click.
        const bool isFar = (vertical_->HighValue() > 0 && std::abs(way.y) > kDragStart) ||
                           (horizontal_->HighValue() > 0 && std::abs(way.x) > kDragStart);
        if (!isFar)
            return;
        drag_ = DragState::Scrolling;
        dragTime_ = GetPanel()->Time();
        GetPanel()->CancelClick();
    }
    // The content follows the finger, so the offset runs against the movement.
    SetOffset(Offset() - event.delta);
    // A running mean: the last movements before the finger leaves count most.
    const double now = GetPanel()->Time();
    // At least 4 ms, so that two movements at the same time do not divide by zero.
    const auto passed = static_cast<float>(std::max(now - std::exchange(dragTime_, now), 0.004));
    // The weight grows with the time passed and reaches 1 at 50 ms. From rest, a delta of -5 in 10
    // ms means 500 units a second with weight 0.2, so speed_ becomes 100.
    speed_ = Lerp(speed_, event.delta * (-1 / passed), std::min(1.0f, passed * 20));
    event.StopPropagation();
}

void ScrollView::Glide() {
    if (GetPanel()->Time() - dragTime_ > 0.1)
        return; // it rested before it was let go
    glide_ = Every(Milliseconds(static_cast<int>(kGlideStep * 1000)), [this] {
        const Vec2 before = Offset();
        // At 600 units a second a step moves by 10, and the speed then falls to about 561. An
        // offset that no longer changes means the end is reached, which stops the glide before it
        // is slow.
        SetOffset(before + speed_ * static_cast<float>(kGlideStep));
        speed_ = speed_ * std::exp(-kFriction * static_cast<float>(kGlideStep));
        if (speed_.Length() < kSlowest || Offset() == before)
            glide_.Stop();
    });
}

void ScrollView::SetOffset(Vec2 offset) {
    horizontal_->SetValue(offset.x);
    vertical_->SetValue(offset.y);
}

void ScrollView::ScrollTo(const Element& child) {
    if (!content_->Contains(&child))
        return;
    const Rect view = viewport_->WorldBound(), target = child.WorldBound();
    // How far one direction has to move: 0 if the child is in full view. In a view from 0 to 100,
    // a child from 150 to 180 moves by 80, so its end meets the view's end. One from 150 to 300
    // does not fit and moves by 150, not 200, so that its start is seen.
    const auto step = [](float start, float end, float first, float last) {
        return first < start ? first - start : last > end ? std::min(last - end, first - start) : 0;
    };
    SetOffset(Offset() + Vec2{step(view.x, view.x + view.width, target.x, target.x + target.width),
                              step(view.y, view.y + view.height, target.y, target.y + target.height)});
}

void ScrollView::ScrollToEnd() {
    SetOffset({horizontal_->HighValue(), vertical_->HighValue()});
}

void ScrollView::SetScrollers(ScrollerVisibility horizontal, ScrollerVisibility vertical) {
    horizontalVisibility_ = horizontal;
    verticalVisibility_ = vertical;
    UpdateRange();
}

void ScrollView::UpdateRange() {
    const Vec2 view = viewport_->Layout().Size();
    if (view == Vec2{})
        return; // hidden: it comes back where it was left
    const Rect content = content_->Layout();
    const auto set = [](Scroller& scroller, float whole, float seen, ScrollerVisibility visibility) {
        const float hidden = whole - seen;
        // An overhang of up to one unit counts as nothing to scroll: 500.6 in a view of 500 gives
        // a range of 0, 800 gives 300. The range is set whatever the visibility, so wheel and
        // finger still work where the scroller is hidden.
        scroller.SetRange(hidden > 1 ? hidden : 0, seen);
        const bool isShown = visibility == ScrollerVisibility::Always ||
                             (visibility == ScrollerVisibility::Auto && hidden > 1);
        scroller.SetDisplay(DisplayIf(isShown));
        return isShown;
    };
    // The style sheet makes room for the scrollers by these classes. What is narrower is no shorter: the
    // answer stays the same with the room made.
    SetClass("scrolls-across", set(*horizontal_, content.width, view.x, horizontalVisibility_));
    SetClass("scrolls-down", set(*vertical_, content.height, view.y, verticalVisibility_));
}

void ScrollView::PlaceContent() {
    const Vec2 offset = Offset();
    // Only the drawn place is rounded. The scrollers keep the fractions, so slow steps of a glide
    // still add up.
    content_->SetTranslate(-std::round(offset.x), -std::round(offset.y));
    ScrolledEvent event;
    Send(event);
}

void ScrollView::ReadAttributes(const Attributes& attributes) {
    Element::ReadAttributes(attributes);
    if (attributes.Text("axis") == "horizontal") {
        axis_ = Axis::Horizontal;
        viewport_->SetShowsPart(false);
        RemoveClass("vertical");
        AddClass("horizontal");
    }
    const auto visibility = [&](const char* name, ScrollerVisibility now) {
        // The words stand in the order of ScrollerVisibility; keep the two alike.
        return attributes.Choice(name, {"auto", "always", "hidden"}, now);
    };
    SetScrollers(visibility("horizontal-scroller", horizontalVisibility_),
                 visibility("vertical-scroller", verticalVisibility_));
}

} // namespace engine
