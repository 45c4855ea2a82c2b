/*
 * Works out how the line hangs between rod tip and float, as points computed anew from the
 * tackle's present state. Two values shape it: sagAmount_, how deep the middle hangs, and
 * lineOffset_, how far the end is raised. The step methods change them by fixed amounts with no
 * time factor, so a different call rate changes how fast the line tightens.
 */
#include "game/fishing/catch/TackleLine.h"

#include "game/fishing/catch/Fish.h"
#include "game/fishing/catch/Floater.h"
#include "game/fishing/catch/Tackle.h"
#include "game/world/FloaterSystem.h"

#include <cmath>
#include <numbers>

namespace game {

namespace {

constexpr float kSlack = 2;
constexpr float kTight = 0.1f;
constexpr float kHighestEnd = 0.35f;
constexpr float kAboveFloat = 0.15f;
// At rest the line leaves the tip below its end.
constexpr float kRestDrop = 0.33f;
constexpr float kLureRestDrop = 0.25f;

} // namespace

void TackleLine::SetZero() {
    sagAmount_ = kSlack;
    lineOffset_ = 0;
    isVisualized_ = false;
}

bool TackleLine::IsVisible() const {
    return isVisualized_ && FloaterSystem::Settings().LineView == "new";
}

engine::Vec2 TackleLine::Start() const {
    const engine::Vec2 tip = tackle_.TipPosition();
    if (tackle_.CurrentFish() && tackle_.CurrentFish()->IsFight)
        return tip;
    return {tip.x, tip.y - (tackle_.CurrentRodType() == RodType::Spinning ? kLureRestDrop : kRestDrop)};
}

engine::Vec2 TackleLine::End() const {
    const engine::Vec2 floater = tackle_.Floater().PicturePosition();
    const float offset = tackle_.CurrentRodType() == RodType::Float ? lineOffset_ : 0;
    return {floater.x, floater.y + offset + kAboveFloat};
}

std::array<engine::Vec2, TackleLine::kPoints> TackleLine::Points() const {
    const engine::Vec2 start = Start(), end = End();
    std::array<engine::Vec2, kPoints> points;
    for (int i = 0; i < kPoints; ++i) {
        const float share = static_cast<float>(i) / (kPoints - 1);
        engine::Vec2 point = engine::Lerp(start, end, share);
        // Both ends are left out of the sag, so the line meets them without the rounding error of
        // sin(pi).
        if (i > 0 && i < kPoints - 1)
            point.y -= std::sin(std::numbers::pi_v<float> * share) * sagAmount_;
        points[static_cast<std::size_t>(i)] = point;
    }
    return points;
}

void TackleLine::LiftEnd(float amount) {
    // The limit is tested before adding, so the end may pass 0.35 by less than one step.
    if (lineOffset_ < kHighestEnd)
        lineOffset_ += amount;
}

void TackleLine::BaitSwallowed() {
    LiftEnd(0.0035f);
}

void TackleLine::PullingUp() {
    if (sagAmount_ > kTight)
        sagAmount_ -= 0.09f;
    LiftEnd(0.0005f);
}

// Sag hovers about 0.3: above that it shrinks, between 0.1 and 0.3 it grows. A line at 0.1 or
// tighter stays as it is.
void TackleLine::PullingDown() {
    if (sagAmount_ > 0.3f)
        sagAmount_ -= 0.03f;
    else if (sagAmount_ > kTight)
        sagAmount_ += 0.03f;
    LiftEnd(0.0005f);
}

} // namespace game
