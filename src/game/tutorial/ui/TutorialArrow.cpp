/*
 * Places an arrow beside a target and moves it to and fro. ShowArrow stores what to point at, and
 * Follow, called once a frame, asks the target for its current rectangle and derives position,
 * rotation and bounce from it. A target that yields nothing hides the arrow until it yields a
 * rectangle again.
 */
#include "game/tutorial/ui/TutorialArrow.h"

#include "engine/scene/Tween.h"

#include <cmath>

namespace game {
namespace {

using engine::Rect;
using engine::Vec2;

constexpr float kArrowSpacing = 16;
constexpr float kArrowAnimationDistance = 18;
constexpr double kArrowAnimationDuration = 0.8; // half a bounce
constexpr float kArrowSize = 80;

struct Stand {
    Vec2 corner;
    float degrees;
    Vec2 towards; // the target
};

// The corner is the arrow's upper left one. For a target at 100, 200 of 60 by 40 and a size of 80,
// Top gives x = 130 - 40 = 90 and y = 200 - 80 - 16 = 104. Unrotated, the arrow points down.
Stand StandBeside(const Rect& target, TutorialArrowPlacement placement, float size) {
    const Vec2 middle = target.Centre() - Vec2{size / 2, size / 2};
    switch (placement) {
    case TutorialArrowPlacement::Top:
        return {{middle.x, target.y - size - kArrowSpacing}, 0, {0, 1}};
    case TutorialArrowPlacement::Bottom:
        return {{middle.x, target.y + target.height + kArrowSpacing}, 180, {0, -1}};
    case TutorialArrowPlacement::Left:
        return {{target.x - size - kArrowSpacing, middle.y}, -90, {1, 0}};
    case TutorialArrowPlacement::Right:
        return {{target.x + target.width + kArrowSpacing, middle.y}, 90, {-1, 0}};
    case TutorialArrowPlacement::None:
        break;
    }
    return {middle, 0, {}};
}

/// From 0 to 1 and back, for ever.
float Bounce(double time) {
    // A full cycle takes 1.6 seconds. At 1.2 the phase is 1.5, which is mirrored to 0.5, so the
    // arrow is halfway on its return.
    const double phase = std::fmod(time / kArrowAnimationDuration, 2);
    return engine::Apply(engine::Ease::InOutSine, static_cast<float>(phase < 1 ? phase : 2 - phase));
}

} // namespace

TutorialArrow::TutorialArrow(engine::Element& root) {
    Bind(root);
    HideArrow();
}

void TutorialArrow::ShowArrow(TutorialTarget target, TutorialArrowPlacement placement, Vec2 offset,
                              bool isAnimated) {
    // Without a placement the target is dropped as well, which is how HideArrow works.
    target_ = placement == TutorialArrowPlacement::None ? nullptr : std::move(target);
    placement_ = placement;
    offset_ = offset;
    isAnimated_ = isAnimated;
    Follow(0);
}

void TutorialArrow::Follow(double time) {
    const auto target = target_ ? target_() : std::nullopt;
    arrow->SetDisplay(engine::DisplayIf(target.has_value()));
    // Cleared before the early return, so that Place() never reports where the arrow stood
    // earlier.
    place_.reset();
    if (!target)
        return;
    const Stand stand = StandBeside(*target, placement_, kArrowSize);
    const Vec2 corner = stand.corner + offset_;
    place_ = Rect{corner.x, corner.y, kArrowSize, kArrowSize};
    arrow->SetLeft(corner.x);
    arrow->SetTop(corner.y);
    arrow->SetRotation(stand.degrees);
    const Vec2 step = stand.towards * (isAnimated_ ? kArrowAnimationDistance * Bounce(time) : 0);
    arrow->SetTranslate(step.x, step.y);
}

} // namespace game
