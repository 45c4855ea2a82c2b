/*
 * Plays two short animations for broken tackle, both driven by the time since they were started.
 * Whip and Fall copy the points they are given and stamp the clock. Frame then works out each
 * picture from those unchanged copies, so nothing adds up from frame to frame. Created has to run
 * before Fall or Frame, as it makes the renderers they use. A new call replaces the animation that
 * is still running.
 */
#include "game/fishing/catch/view/Wreckage.h"

#include "engine/scene/Scene.h"
#include "engine/world/PolylineRenderer.h"
#include "game/fishing/catch/view/Splashes.h"

#include <algorithm>
#include <cmath>

namespace game {

namespace {

using engine::Vec2;

constexpr int kLineOrder = 20;
constexpr int kRodOrder = 29; // behind the stump
constexpr float kWhipSeconds = 0.5f;
constexpr float kFallSeconds = 0.75f;
constexpr float kGravity = 14;
constexpr float kInk = 0.05f;

} // namespace

void Wreckage::Created() {
    const auto add = [this](int order) {
        auto& line = Object().AddChild("piece").Add<engine::PolylineRenderer>();
        line.SetOrder(order);
        line.SetEnabled(false);
        return &line;
    };
    line_ = add(kLineOrder);
    line_->width = 0.022f;
    rodInk_ = add(kRodOrder);
    rodInk_->color = {0.09f, 0.12f, 0.17f};
    rod_ = add(kRodOrder);
}

float Wreckage::Since(double moment) const {
    return static_cast<float>(GetScene().GetClock().Time() - moment);
}

void Wreckage::Whip(std::span<const Vec2> line) {
    linePoints_.assign(line.begin(), line.end());
    tornAt_ = GetScene().GetClock().Time();
}

void Wreckage::Fall(std::span<const Vec2> rod, float width, engine::Color color) {
    rodPoints_.assign(rod.begin(), rod.end());
    rod_->width = width;
    // The ink reaches 0.025 past the rod on either side.
    rodInk_->width = width + kInk;
    rod_->color = color;
    brokenAt_ = GetScene().GetClock().Time();
}

void Wreckage::Frame() {
    ShowLine();
    ShowRod();
}

/// Its loose end comes flying, in waves that run along it.
void Wreckage::ShowLine() {
    // With the start value of -10 and a clock at 0, share is 10 / 0.5 = 20, so nothing shows
    // before the first Whip.
    const float share = Since(tornAt_) / kWhipSeconds;
    // Two points are the least: the loop divides by the number of points less one.
    line_->SetEnabled(share < 1 && linePoints_.size() > 1);
    if (!line_->IsEnabled())
        return;
    const float left = 1 - share * share;
    auto points = linePoints_;
    // Point 0, at the rod's tip, stays where it is.
    for (std::size_t i = 1; i < points.size(); ++i) {
        const float along = static_cast<float>(i) / static_cast<float>(points.size() - 1);
        const float wave = std::sin(along * 9 - share * 16) * along * 0.9f * std::sqrt(share);
        // At share 0.5, left is 0.75: each point has come a quarter of the way to the tip, and the
        // loose end is raised by 0.7.
        points[i] = engine::Lerp(linePoints_[0], linePoints_[i], left) + Vec2{wave, 1.4f * share * along};
    }
    line_->color = {0.97f, 0.98f, 1, 0.9f * (1 - share * share)};
    line_->SetPoints(points);
}

void Wreckage::ShowRod() {
    const float time = Since(brokenAt_);
    // Read before the flag is overwritten below: the change from shown to hidden gives one splash,
    // at the middle of the points drawn last.
    const bool wasFalling = rod_->IsEnabled();
    const bool isFalling = time < kFallSeconds && !rodPoints_.empty();
    for (auto* line : {rodInk_, rod_})
        line->SetEnabled(isFalling);
    if (wasFalling && !isFalling)
        splashes_.Show(rod_->Points()[rod_->Points().size() / 2], 0.9f);
    if (!isFalling)
        return;
    // It jumps up, turns and falls towards the water.
    const Vec2 middle = rodPoints_[rodPoints_.size() / 2];
    const float side = middle.x >= rodPoints_.front().x ? 1.0f : -1.0f;
    const float angle = -side * 2.4f * time;
    // It is about 0.44 up after 0.25 s and 1.31 below its start after 0.75 s, when the fall ends.
    const Vec2 way{side * 1.2f * time, 3.5f * time - kGravity / 2 * time * time};
    // Nothing bends it any more.
    constexpr float kStraightens = 0.12f;
    const float straight = std::min(1.0f, time / kStraightens);
    const auto last = static_cast<float>(rodPoints_.size() - 1);
    auto points = rodPoints_;
    for (std::size_t i = 0; i < points.size(); ++i) {
        Vec2& point = points[i];
        const Vec2 chord = engine::Lerp(rodPoints_.front(), rodPoints_.back(), static_cast<float>(i) / last);
        const Vec2 arm = engine::Lerp(point, chord, straight) - middle;
        point = middle + way +
                Vec2{arm.x * std::cos(angle) - arm.y * std::sin(angle),
                     arm.x * std::sin(angle) + arm.y * std::cos(angle)};
    }
    for (auto* line : {rodInk_, rod_})
        line->SetPoints(points);
}

} // namespace game
