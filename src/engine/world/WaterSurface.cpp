/*
 * Draws water as a sprite with drifting glints and spreading ripple rings on top. Nothing is
 * stored from frame to frame for either: the rings follow from a ripple's age, and the glints from
 * the clock and a fixed scatter of numbers. Both go through DrawPatch, which places a generated
 * picture in the world. These pictures are made once, at first use, and shared by all surfaces.
 */
#include "engine/world/WaterSurface.h"

#include "engine/render/Canvas.h"
#include "engine/render/Image.h"
#include "engine/scene/Scene.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <numbers>

namespace engine {
namespace {

// Rings, in world units and seconds, for a ripple of size 1. Seen from the bank a circle is a flat ellipse.
constexpr float kReach = 1.7f;
// Height of a ring as a share of its width.
constexpr float kFlatness = 0.36f;
constexpr float kLife = 2.2f;
constexpr int kRings = 3;
// Seconds between the starts of two rings; the third of a ripple starts 0.64 after it.
constexpr float kRingDelay = 0.32f;

// A bell curve: 1 at distance 0, about 0.37 at `width`, the same on both sides.
float Bump(float distance, float width) {
    return std::exp(-distance * distance / (width * width));
}

/// A light crest with a dark trough behind it.
SpritePtr MakeRing() {
    constexpr int kSize = 160;
    auto image = std::make_shared<Image>(kSize, kSize);
    for (int y = 0; y < kSize; ++y)
        for (int x = 0; x < kSize; ++x) {
            // Pixel centres mapped to -1 to 1, so radius 1 touches the picture's edges. The crest
            // lies at 0.9 and the trough at 0.78, leaving room to fade out.
            const Vec2 place{(x + 0.5f) / kSize * 2 - 1, (y + 0.5f) / kSize * 2 - 1};
            const float radius = place.Length();
            const float light = Bump(radius - 0.9f, 0.045f);
            const float dark = 0.55f * Bump(radius - 0.78f, 0.06f);
            const float both = light + dark;
            // Near the middle both bumps shrink to 0, and the share of light below would be 0 / 0.
            if (both > 0.004f)
                image->At(x, y) = Pixel::From(
                    Lerp(Color{0.05f, 0.2f, 0.32f}, kWhite, light / both).WithAlpha(std::min(1.0f, both)));
        }
    return Sprite::FromImage("ring", std::move(image));
}

/// A streak of light that ends softly.
SpritePtr MakeGlint() {
    constexpr int kWidth = 128, kHeight = 8;
    auto image = std::make_shared<Image>(kWidth, kHeight);
    for (int y = 0; y < kHeight; ++y)
        for (int x = 0; x < kWidth; ++x) {
            const float along = (x + 0.5f) / kWidth * 2 - 1;
            const float across = (y + 0.5f) / kHeight * 2 - 1;
            // 1 in the middle and 0 on the ellipse that touches the edges. The factor 1.6 keeps
            // the streak at full strength until this falls to 0.625.
            const float inside = 1 - along * along - across * across;
            image->At(x, y) = Pixel::From(kWhite.WithAlpha(std::clamp(inside * 1.6f, 0.0f, 1.0f)));
        }
    return Sprite::FromImage("glint", std::move(image));
}

/// A share that depends on nothing but the two numbers.
float Scatter(std::uint32_t which, std::uint32_t turn) {
    std::uint32_t mixed = which * 0x9E3779B9u ^ (turn + 0x7F4A7C15u) * 0x85EBCA6Bu;
    mixed = (mixed ^ mixed >> 15) * 0x2C1B3C6Du;
    mixed = (mixed ^ mixed >> 12) * 0x297A2D39u;
    return static_cast<float>((mixed ^ mixed >> 15) >> 8) / 16777216.0f;
}

} // namespace

bool WaterSurface::Draw(Canvas& canvas, const View& view) {
    // When the water itself isn't drawn, its glints and rings are left out too.
    if (!SpriteRenderer::Draw(canvas, view))
        return false;
    DrawGlints(canvas, view);
    for (const auto& ripple : ripples)
        DrawRings(canvas, view, ripple);
    return true;
}

void WaterSurface::DrawPatch(Canvas& canvas, const View& view, const Sprite& patch, Vec2 centre,
                             Vec2 worldSize, float alpha) const {
    const Vec2 middle = view.ToPixels(centre);
    const Vec2 pixels = worldSize * view.scale;
    DrawOptions options;
    options.tint = color.WithAlpha(color.a * alpha);
    canvas.DrawSprite(patch, {middle.x - pixels.x / 2, middle.y - pixels.y / 2, pixels.x, pixels.y}, options);
}

void WaterSurface::DrawRings(Canvas& canvas, const View& view, const Ripple& ripple) const {
    static const SpritePtr ring = MakeRing();
    // Smaller ripples fade sooner: 2.2 seconds at size 1, 1.76 at size 0.5.
    const float life = kLife * (0.6f + 0.4f * ripple.size);
    const auto age = static_cast<float>(GetScene().GetClock().Time() - ripple.time);
    if (ripple.size <= 0 || age < 0 || age > life + kRings * kRingDelay)
        return;
    for (int i = 0; i < kRings; ++i) {
        const float share = (age - static_cast<float>(i) * kRingDelay) / life;
        // This ring hasn't started yet or has already faded, while others of the ripple may still
        // show.
        if (share <= 0 || share >= 1)
            continue;
        // Spreads fast at first and slows towards the end. At size 1 and age 1.1 the first ring
        // has share 0.5, radius 1.275 and alpha 0.4.
        const float radius = kReach * (0.35f + 0.65f * ripple.size) * (1 - (1 - share) * (1 - share));
        // Fades in over the first quarter of its life and out towards the end; each later ring is
        // fainter, by 0.8, 0.6 and 0.4.
        const float alpha = (1 - share) * std::min(1.0f, share * 4) * (0.8f - 0.2f * static_cast<float>(i));
        DrawPatch(canvas, view, *ring, ripple.position, Vec2{radius, radius * kFlatness} * 2, alpha);
    }
}

void WaterSurface::DrawGlints(Canvas& canvas, const View& view) const {
    static const SpritePtr glint = MakeGlint();
    const Vec2 middle = Object().WorldPosition();
    const Vec2 area = WorldSize();
    const double time = GetScene().GetClock().Time();
    for (int i = 0; i < glints; ++i) {
        const auto which = static_cast<std::uint32_t>(i);
        // Each shines for some seconds and then comes up elsewhere.
        const double turns = time / (2.5 + 3 * Scatter(which, 1)) + Scatter(which, 2);
        // The whole part numbers the glint's appearance and selects its place; the fraction is how
        // far that has run. With a period of 4 seconds and an offset of 0.25, time 10 gives turn 2
        // and share 0.75.
        const auto turn = static_cast<std::uint32_t>(turns);
        const auto share = static_cast<float>(turns - turn);
        const float near = Scatter(which + 1000, turn); // 1: at the bank
        // Drifts sideways by 0.006 of the water's width during one appearance. A `near` of 1 lies
        // on the lower edge, 0 on the upper.
        const Vec2 place{middle.x + (Scatter(which, turn + 10) - 0.5f + 0.006f * share) * area.x,
                         middle.y + (0.5f - near) * area.y};
        // Nearer glints are longer and thicker, which gives depth: 0.69 to 1.61 units at the bank,
        // 0.15 to 0.35 at the far side.
        const float length = (0.25f + 0.9f * near) * (0.6f + 0.8f * Scatter(which, turn + 20));
        // The sine is 0 at both ends of an appearance, so the jump to the next place isn't seen.
        DrawPatch(canvas, view, *glint, place, {length, 0.02f + 0.035f * near},
                  0.5f * std::sin(std::numbers::pi_v<float> * share));
    }
}

} // namespace engine
