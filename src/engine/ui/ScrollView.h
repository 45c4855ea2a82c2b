#pragma once

#include "engine/ui/Scroller.h"

#include <memory>

namespace engine {

enum class ScrollerVisibility { Auto, Always, Hidden };

/// Shows a part of its children; wheel, finger and scrollers move them. `Add`, `Clear` and `Children` mean
/// the content. Give it a height, or `flex: 1`.
class ScrollView : public Element {
public:
    explicit ScrollView(Axis axis = Axis::Vertical);

    [[nodiscard]] Vec2 Offset() const { return {horizontal_->Value(), vertical_->Value()}; }
    /// Kept within what there is to scroll. After adding children call `Panel::ForceLayout` first, or wait a
    /// frame.
    void SetOffset(Vec2 offset);
    void ScrollTo(const Element& child);
    void ScrollToEnd();

    /// Both may scroll: `Axis` only says how children stand at first.
    void SetScrollers(ScrollerVisibility horizontal, ScrollerVisibility vertical);
    [[nodiscard]] Scroller& Horizontal() { return *horizontal_; }
    [[nodiscard]] Scroller& Vertical() { return *vertical_; }
    [[nodiscard]] Element& Viewport() { return *viewport_; }
    [[nodiscard]] Element& ContentElement() { return *content_; }
    [[nodiscard]] std::string_view TypeName() const override { return "ScrollView"; }

protected:
    [[nodiscard]] Element& Content() override { return content_ ? *content_ : *this; }
    void
    ReadAttributes(const Attributes& attributes) override; // axis, horizontal-scroller, vertical-scroller

private:
    void UpdateRange();
    void PlaceContent();
    void Drag(PointerMoveEvent& event);
    void Glide();

    Axis axis_;
    ScrollerVisibility horizontalVisibility_ = ScrollerVisibility::Auto;
    ScrollerVisibility verticalVisibility_ = ScrollerVisibility::Auto;
    std::shared_ptr<Element> viewport_;
    std::shared_ptr<Element> content_;
    std::shared_ptr<Scroller> horizontal_;
    std::shared_ptr<Scroller> vertical_;
    enum class DragState { None, Waiting, Scrolling };
    DragState drag_ = DragState::None;
    Vec2 dragStart_;
    double dragTime_ = 0; // of the last movement
    Vec2 speed_;          // units a second, after a finger let go
    ScheduledCall glide_;
};

} // namespace engine
