/*
 * Draws a rod whose tip is set from outside: a stiff handle cut from a picture and a blank bent as
 * a quadratic curve. Blank finds the curve in the object's units, Draw turns its points into
 * pixels_, and the methods that draw the blank, its guides and its splinters work from those. The
 * points run from grip to tip, so an index divided by the last one gives the share that width,
 * colour, guides and the break go by.
 */
#include "game/fishing/catch/view/RodRenderer.h"

#include "engine/render/Canvas.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {

namespace {

using engine::Vec2;

// The picture: a hundred pixels a unit, the rod in the middle of it.
constexpr Vec2 kPicture{3, 8.2f};
// More than kGrip, so the picture, which is drawn last, covers the root of the blank.
constexpr float kHandle = 2.68f; // up to here it is the picture
constexpr float kGrip = 2.6f;    // stiff up to here
constexpr float kBlank = 5.46f;
/// Way along the blank by the straight one. Pulled closer, the rod leans away instead.
constexpr float kStrongestBend = 1.11f;

constexpr float kTaper = 0.72f; // by so much the tip is thinner
constexpr float kInk = 0.045f;
constexpr engine::Color kInkColor{0.09f, 0.12f, 0.17f};
constexpr engine::Color kSteel{0.84f, 0.88f, 0.92f};
constexpr int kSamples = 12;

// The curve leaves "from" in the direction of the elbow and reaches "to" coming from it; the elbow
// only pulls at it.
Vec2 Bezier(Vec2 from, Vec2 elbow, Vec2 to, float share) {
    const float rest = 1 - share;
    return from * (rest * rest) + elbow * (2 * rest * share) + to * (share * share);
}

// Adds up straight pieces between samples, so the result is a touch shorter than the curve.
float LengthOf(Vec2 from, Vec2 elbow, Vec2 to) {
    float length = 0;
    Vec2 last = from;
    for (int i = 1; i <= kSamples; ++i) {
        const Vec2 next = Bezier(from, elbow, to, static_cast<float>(i) / kSamples);
        length += (next - last).Length();
        last = next;
    }
    return length;
}

// A rod 0.13 wide at the grip is about 0.036 wide at the tip.
float WidthAt(const RodRenderer::Look& look, float share) {
    return look.width * (1 - kTaper * share);
}

} // namespace

// Lean counts from upright to the right, hence the sine for x: 0 degrees gives {0, distance}, 90
// gives {distance, 0}.
Vec2 RodRenderer::HandleAt(float distance) const {
    const float angle = lean * std::numbers::pi_v<float> / 180;
    return Vec2{std::sin(angle), std::cos(angle)} * distance;
}

std::array<Vec2, RodRenderer::kPoints> RodRenderer::Blank() const {
    const Vec2 grip = HandleAt(kGrip);
    // The elbow is sought along the handle's own line, so the blank leaves the grip without a
    // kink.
    const Vec2 up = HandleAt(1);
    // A tip 4 units from the grip gets a blank of 4.44 instead of the full 5.46. For a tip 6 away
    // even a straight line is longer than the blank: low stays 0 and the blank is drawn straight
    // to the tip.
    const float length = std::min(kBlank, (tip - grip).Length() * kStrongestBend);
    // The farther the elbow, the longer the way to the tip: until it is as long as the blank.
    float low = 0, high = kBlank;
    // Ten halvings narrow the range from 5.46 to about 0.005.
    for (int i = 0; i < 10; ++i) {
        const float middle = (low + high) / 2;
        (LengthOf(grip, grip + up * middle, tip) < length ? low : high) = middle;
    }
    std::array<Vec2, kPoints> points;
    for (int i = 0; i < kPoints; ++i)
        points[static_cast<std::size_t>(i)] =
            Bezier(grip, grip + up * low, tip, static_cast<float>(i) / (kPoints - 1));
    return points;
}

bool RodRenderer::Draw(engine::Canvas& canvas, const engine::View& view) {
    if (!look)
        return false;
    const auto points = Blank();
    // Must come before the drawing below, which reads pixels_ and not the points.
    std::transform(points.begin(), points.end(), pixels_.begin(),
                   [&](Vec2 point) { return view.ToPixels(Object().ToWorld(point)); });
    DrawBlank(canvas, view);
    if (left < 1)
        DrawSplinters(canvas, view);
    DrawHandle(canvas, view);
    return true;
}

void RodRenderer::DrawBlank(engine::Canvas& canvas, const engine::View& view) const {
    // A line has one width: the blank is made of short ones that overlap.
    constexpr int kPiece = 2;
    // "wider" adds a rim of fixed width, "thinner" scales the tapering width, and "shift" is a
    // share of the width at that spot, so a shifted stroke keeps its place on the blank as it
    // narrows.
    const auto draw = [&](float wider, float thinner, Vec2 shift, auto colorAt) {
        std::array<Vec2, kPiece + 1> piece;
        // Neighbouring pieces share a point, 0 to 2, 2 to 4 and so on up to 22 to 24, which leaves
        // no gaps. With 0.46 of the blank left, the last piece starts at point 10.
        for (int i = 0; i + kPiece < kPoints; i += kPiece) {
            const float share = static_cast<float>(i) / (kPoints - 1);
            if (share >= left)
                break;
            const float width = WidthAt(*look, share);
            for (int j = 0; j <= kPiece; ++j)
                piece[static_cast<std::size_t>(j)] =
                    pixels_[static_cast<std::size_t>(i + j)] + shift * (width * view.scale);
            canvas.DrawPolyline(piece, (width * thinner + wider) * view.scale, colorAt(share));
        }
    };
    // The order makes the outline: a wide stroke of ink, the colour over it, then a thin gloss to
    // the left of the middle.
    draw(kInk, 1, {}, [](float) { return kInkColor; });
    draw(0, 1, {}, [this](float share) { return share < 0.78f ? look->blank : look->tip; });
    draw(0, 0.28f, {-0.16f, 0}, [](float) { return engine::kWhite.WithAlpha(0.35f); });
    // Both ends are included, so a look with 5 guides gets six rings, at shares 0.16, 0.38 and so
    // on to 0.90 and 1. The number of guides is a divisor and must not be 0.
    for (int i = 0; i <= look->guides; ++i) {
        // Closer to each other towards the tip.
        const float way = 1 - std::pow(1 - static_cast<float>(i) / static_cast<float>(look->guides), 1.35f);
        const float share = 0.16f + 0.84f * way;
        if (share >= left)
            break;
        // The share is at least 0.16, which gives point 3 or later, so there is a point before it
        // for the wrap to run back to.
        const auto point = static_cast<std::size_t>(share * (kPoints - 1));
        const std::array wrap{pixels_[point], engine::Lerp(pixels_[point], pixels_[point - 1], 0.7f)};
        canvas.DrawPolyline(wrap, WidthAt(*look, share) * view.scale, look->wrap);
        DrawGuide(canvas, view, pixels_[point], WidthAt(*look, share) / 2 + 0.07f - 0.04f * way);
    }
}

void RodRenderer::DrawSplinters(engine::Canvas& canvas, const engine::View& view) const {
    constexpr engine::Color kWood{0.96f, 0.9f, 0.74f};
    // With 0.46 left this is point 11. The share left must be at least 1/24, since the point
    // before the break is read as well.
    const auto end = static_cast<std::size_t>(left * (kPoints - 1));
    const float width = WidthAt(*look, left) * view.scale;
    const Vec2 along = pixels_[end] - pixels_[end - 1];
    // The lower bound avoids a division by zero when both points fall together.
    const Vec2 ahead = along * (1 / std::max(along.Length(), 1e-3f));
    const Vec2 aside{-ahead.y, ahead.x};
    // Pairs of the place across the break and the length, both in widths of the blank there.
    for (const auto& [place, length] :
         {std::pair(-0.35f, 2.6f), std::pair(0.05f, 1.3f), std::pair(0.35f, 3.4f)}) {
        // The place also tilts the splinter on the next line, so the outer two spread apart.
        const Vec2 root = pixels_[end] + aside * (place * width);
        const std::array splinter{root, root + (ahead * length + aside * place) * width};
        canvas.DrawPolyline(splinter, width * 0.3f + kInk * view.scale, kInkColor);
        canvas.DrawPolyline(splinter, width * 0.3f, kWood);
    }
}

void RodRenderer::DrawGuide(engine::Canvas& canvas, const engine::View& view, Vec2 place,
                            float radius) const {
    constexpr int kCorners = 14;
    constexpr float kFlatness = 0.45f;
    std::array<Vec2, kCorners + 1> ring;
    // The last corner falls on the first again and closes the ring.
    for (int i = 0; i <= kCorners; ++i) {
        const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / kCorners;
        ring[static_cast<std::size_t>(i)] =
            place + Vec2{std::cos(angle), std::sin(angle) * kFlatness} * (radius * view.scale);
    }
    canvas.DrawPolyline(ring, 0.055f * view.scale, kInkColor);
    canvas.DrawPolyline(ring, 0.025f * view.scale, kSteel);
}

void RodRenderer::DrawHandle(engine::Canvas& canvas, const engine::View& view) const {
    if (!look->picture)
        return;
    // Takes on the object's height scale, as the blank does through ToWorld, or the two would come
    // apart at the grip.
    const float shortened = Object().WorldScale().y;
    const Vec2 middle = view.ToPixels(Object().ToWorld(HandleAt(kHandle / 2)));
    const Vec2 size = Vec2{kPicture.x, kHandle * shortened} * view.scale;
    engine::DrawOptions options;
    options.rotation = lean - Object().WorldRotation();
    // The butt is at the bottom of the picture, so the lowest 2.68 of its 8.2 units are cut out,
    // about a third.
    options.part = {0, 1 - kHandle / kPicture.y, 1, kHandle / kPicture.y};
    canvas.DrawSprite(*look->picture, {middle.x - size.x / 2, middle.y - size.y / 2, size.x, size.y},
                      options);
}

} // namespace game
