/*
 * Lights a target by laying four dark parts round it, with a frame at its edge and, if wanted, a
 * blocker over it. Follow asks the target for its place and lays the parts out again only when the
 * hole or the screen has changed. A target that isn't there yet is awaited for a limited time,
 * during which the blocker covers the whole screen.
 */
#include "game/tutorial/ui/TutorialHighlightController.h"

#include "engine/ui/Panel.h"

#include <algorithm>

namespace game {
namespace {

using engine::Rect;

constexpr double kLongestWayIn = 1.5; // seconds
constexpr float kFrameWidth = 7;      // as in the styles

// A part without width or height is hidden, so callers pass an empty Rect to switch one off.
void Put(engine::Element& part, Rect place) {
    const bool hasSize = place.width > 0 && place.height > 0;
    part.SetDisplay(engine::DisplayIf(hasSize));
    if (!hasSize)
        return;
    part.SetLeft(place.x);
    part.SetTop(place.y);
    part.SetSize(place.width, place.height);
}

bool IsOutside(const Rect& place, engine::Vec2 screen) {
    return place.x + place.width <= 0 || place.y + place.height <= 0 || place.x >= screen.x ||
           place.y >= screen.y;
}

/// Grown by the padding and cut at the screen's edges.
Rect Cut(Rect place, float padding, engine::Vec2 screen) {
    // Both edges are clamped and the size follows from them. On a screen 100 wide, x = -5, width
    // 50 and padding 3 give a left edge of 0 and a right one of 48, so the width is 48.
    const float x = std::clamp(place.x - padding, 0.0f, screen.x);
    const float y = std::clamp(place.y - padding, 0.0f, screen.y);
    return {x, y, std::clamp(place.x + place.width + padding, 0.0f, screen.x) - x,
            std::clamp(place.y + place.height + padding, 0.0f, screen.y) - y};
}

} // namespace

TutorialHighlightController::TutorialHighlightController(engine::Element& root) {
    Bind(root);
    blackScreen->OnClick(this, [this] { OnBackdropClicked(); });
    HideHighlight();
    SetBackdropVisible(false);
}

void TutorialHighlightController::SetBackdropVisible(bool isVisible) {
    isBackdropWanted_ = isVisible;
    Follow();
}

void TutorialHighlightController::ShowHighlight(TutorialTarget target, Look look) {
    target_ = std::move(target);
    look_ = look;
    // Forgetting the old hole forces a new layout, even if the new target lies in the same place
    // with another look.
    hole_.reset();
    awaitedUntil_ = engine::Panel::Current()->Time() + kLongestWayIn;
    Follow();
}

// Frame-only highlights are never awaited: they leave the rest of the screen usable, so it must
// not be blocked for them.
bool TutorialHighlightController::IsAwaited() const {
    return target_ && !look_.isFrameOnly && engine::Panel::Current()->Time() < awaitedUntil_;
}

void TutorialHighlightController::HideHighlight() {
    target_ = nullptr;
    Follow();
}

void TutorialHighlightController::Follow() {
    const auto* panel = engine::Panel::Current();
    const auto place = target_ && panel ? target_() : std::nullopt;
    // The light makes its own darkness. Where its target is away, the whole screen must not be dark.
    backdrop->SetDisplay(engine::DisplayIf(isBackdropWanted_ && (!target_ || look_.isFrameOnly)));
    if (!place || IsOutside(*place, panel->Size())) {
        HideParts();
        // HideParts has just hidden the blocker, so it is put back here, over everything, as long
        // as the wait lasts.
        if (IsAwaited())
            Put(*blocker, {0, 0, panel->Size().x, panel->Size().y});
        return;
    }
    // Once seen, a target is no longer awaited: if it goes away later, the screen isn't blocked
    // again.
    awaitedUntil_ = 0;
    const Rect hole = Cut(*place, look_.padding, panel->Size());
    // The screen's size counts as well, since the dark parts reach to its edges even when the hole
    // stays the same.
    if (hole_ == hole && placedOn_ == panel->Size())
        return;
    placedOn_ = panel->Size();
    Place(hole);
}

void TutorialHighlightController::HideParts() {
    hole_.reset();
    for (auto* part : {top.Get(), bottom.Get(), left.Get(), right.Get(), frame.Get(), blocker.Get()})
        part->SetDisplay(engine::Display::None);
}

void TutorialHighlightController::Place(Rect hole) {
    hole_ = hole;
    const auto screen = engine::Panel::Current()->Size();
    const float below = hole.y + hole.height;
    const float beside = hole.x + hole.width;
    const bool isDark = !look_.isFrameOnly;
    // Top and bottom span the full width, left and right just the hole's height, so no parts
    // overlap. On a screen of 100 by 60, a hole at 20, 10 of 30 by 15 leaves 10 above, 35 below,
    // 20 to the left and 50 to the right.
    Put(*top, isDark ? Rect{0, 0, screen.x, hole.y} : Rect{});
    Put(*bottom, isDark ? Rect{0, below, screen.x, screen.y - below} : Rect{});
    Put(*left, isDark ? Rect{0, hole.y, hole.x, hole.height} : Rect{});
    Put(*right, isDark ? Rect{beside, hole.y, screen.x - beside, hole.height} : Rect{});
    Put(*frame, Cut(hole, kFrameWidth, screen)); // round it, so that no lit corner looks out
    Put(*blocker, look_.isBlocked ? hole : Rect{});
}

} // namespace game
