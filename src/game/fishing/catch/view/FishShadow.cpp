/*
 * Draws a fish as a bending, textured strip with a fading wake behind it. Swim moves the mouth,
 * turns the head and lets the other joints follow, while it records past places for the wake; Draw
 * only reads that state. Positions are kept on the water, where y is not foreshortened, and are
 * flattened as they are drawn. Appear must come before the first Swim of a new fish, or body and
 * wake would stretch over from the old place.
 */
#include "game/fishing/catch/view/FishShadow.h"

#include "engine/render/Canvas.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {

namespace {

using engine::Vec2;

constexpr float kPi = std::numbers::pi_v<float>;
/// One looks at the water at a flat angle: its far side comes closer by so much.
constexpr float kFlatness = 0.55f;
constexpr float kPictureShape = 0.4f; // height by length
constexpr float kTurns = 7;           // how fast the head turns, by its angle
constexpr float kBodyFollows = 16;    // and each joint the one before
constexpr float kWinding = 0.5f;      // of the tail, in radians
constexpr float kTrackSeconds = 0.05f;
constexpr float kWakeSpreads = 0.034f; // from one track to the next, for a fish of length 1

Vec2 OnScreen(Vec2 onWater) {
    return {onWater.x, onWater.y * kFlatness};
}

Vec2 Towards(float heading) {
    return {std::cos(heading), std::sin(heading)};
}

/// The shorter way round.
float Turn(float from, float to) {
    // From 3 to -3 radians this gives about 0.28, not -6, so the head never spins the long way.
    return std::remainder(to - from, 2 * kPi);
}

} // namespace

void FishShadow::Appear(Vec2 mouth, float heading) {
    mouth_ = {mouth.x, mouth.y / kFlatness};
    headings_.fill(heading);
    trail_.fill({mouth_, heading});
}

void FishShadow::Swim(Vec2 mouth, float heading, float seconds) {
    mouth_ = {mouth.x, mouth.y / kFlatness};
    // The share is capped at 1, so a long frame reaches the goal but does not overshoot it. The
    // heading is not wrapped back into one turn: the joints below follow by plain difference and
    // would whip round at the jump.
    headings_[0] += Turn(headings_[0], heading) * std::min(1.0f, kTurns * seconds);
    for (std::size_t i = 1; i < headings_.size(); ++i)
        headings_[i] += (headings_[i - 1] - headings_[i]) * std::min(1.0f, kBodyFollows * seconds);
    // Haste raises the beat from 5 to 19 radians a second. Cutting off whole turns leaves the sine
    // unchanged and keeps the number small.
    stroke_ = std::fmod(stroke_ + (5 + 14 * haste) * seconds, 2 * kPi);
    sinceTrack_ += seconds;
    if (sinceTrack_ < kTrackSeconds)
        return;
    sinceTrack_ = 0;
    std::shift_right(trail_.begin(), trail_.end(), 1);
    trail_[0] = {mouth_, headings_[0]};
}

bool FishShadow::Draw(engine::Canvas& canvas, const engine::View& view) {
    if (!picture || clearness <= 0)
        return false;
    DrawBody(canvas, view);
    DrawWake(canvas, view);
    return true;
}

void FishShadow::DrawBody(engine::Canvas& canvas, const engine::View& view) const {
    std::array<engine::MeshVertex, 2 * kJoints> corners;
    std::array<std::uint16_t, 6 * (kJoints - 1)> triangles{};
    const engine::Color tint = engine::kWhite.WithAlpha(clearness);
    const float half = length * kPictureShape / 2;
    Vec2 joint = mouth_;
    for (std::size_t i = 0; i < kJoints; ++i) {
        const float share = static_cast<float>(i) / (kJoints - 1);
        // The swing grows from nothing at the mouth to its full width at the tail, and the lag of
        // 4 * share makes it run backwards along the body.
        const float winding = kWinding * (0.35f + 0.65f * haste) * share * std::sin(stroke_ - 4 * share);
        const Vec2 ahead = Towards(headings_[i] + winding);
        const Vec2 aside = Vec2{-ahead.y, ahead.x} * half;
        corners[2 * i] = {view.ToPixels(OnScreen(joint + aside)), tint, {share, 0}};
        corners[2 * i + 1] = {view.ToPixels(OnScreen(joint - aside)), tint, {share, 1}};
        // Steps back from the mouth by a twelfth of the length, so the 13 joints span it once.
        joint += ahead * (-length / (kJoints - 1));
    }
    for (std::size_t i = 0; i + 1 < kJoints; ++i)
        for (std::size_t corner = 0; corner < 6; ++corner) {
            // Corners 0 and 1 belong to this joint, 2 and 3 to the next; the two triangles share
            // the edge from 1 to 2.
            constexpr std::size_t kOrder[] = {0, 1, 2, 2, 1, 3};
            triangles[6 * i + corner] = static_cast<std::uint16_t>(2 * i + kOrder[corner]);
        }
    canvas.DrawMesh(corners, triangles, picture.get());
}

/// Two arms that open behind the head, the fainter the older.
void FishShadow::DrawWake(engine::Canvas& canvas, const engine::View& view) const {
    constexpr std::size_t kPiece = 3;
    for (const float side : {-1.0f, 1.0f}) {
        std::array<Vec2, kTrail> arm;
        for (std::size_t i = 0; i < kTrail; ++i) {
            const Vec2 ahead = Towards(trail_[i].heading);
            const float open = side * kWakeSpreads * length * (1 + static_cast<float>(i));
            arm[i] = view.ToPixels(OnScreen(trail_[i].place + Vec2{-ahead.y, ahead.x} * open));
        }
        for (std::size_t i = 0; i + kPiece < kTrail; i += kPiece) {
            const float fading = 1 - static_cast<float>(i) / kTrail;
            // Pieces have four points and start three apart, so neighbours share one and leave no
            // gap. Alpha falls from piece to piece, and at haste 0 there is no wake.
            canvas.DrawPolyline(std::span(arm).subspan(i, kPiece + 1), 0.035f * view.scale,
                                engine::kWhite.WithAlpha(0.5f * haste * clearness * fading));
        }
    }
}

} // namespace game
