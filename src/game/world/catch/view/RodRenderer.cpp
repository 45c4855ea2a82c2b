/*
 * Bends a flat picture by stretching it over a strip of triangles that follows the rod's middle
 * line. That line is straight along the grip and then a quadratic curve to the tip, whose elbow
 * FindBend places so that the curve is about as long as the rod's upper part. PointAt uses the
 * same line as Draw, so things attached to the rod stay on it while it bends.
 */
#include "game/world/catch/view/RodRenderer.h"

#include "engine/base/Files.h"
#include "engine/render/Canvas.h"
#include "engine/render/Image.h"
#include "engine/scene/SceneObject.h"

#include <cmath>
#include <cstdint>
#include <numbers>
#include <vector>

namespace game {

namespace {

using engine::Vec2;

// The picture: a hundred pixels a unit, the rod in the middle of it.
constexpr float kPictureHeight = 8.2f;
constexpr float kLength = 8.06f;
constexpr float kGrip = 2.6f; // stiff up to here
constexpr float kBlank = kLength - kGrip;
constexpr float kHalfWidth = 0.3f; // of the part that is drawn
constexpr int kPixelsPerUnit = 100;
constexpr int kPictureWidth = 3 * kPixelsPerUnit;

constexpr int kRows = 28;
constexpr int kSamples = 12;

Vec2 Bezier(Vec2 from, Vec2 elbow, Vec2 to, float share) {
    const float rest = 1 - share;
    return from * (rest * rest) + elbow * (2 * rest * share) + to * (share * share);
}

// Adds up twelve straight pieces, which comes out slightly shorter than the true curve.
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

} // namespace

engine::SpritePtr RodRenderer::LoadPicture(const engine::Files& files, const std::string& path) {
    const auto bytes = files.Read(path);
    const auto whole = bytes ? engine::Image::Decode(*bytes, kPictureWidth,
                                                     static_cast<int>(kPictureHeight * kPixelsPerUnit))
                             : std::nullopt;
    if (!whole)
        return nullptr;
    // Twice 0.3 units at 100 pixels is 60, so columns 120 to 179 of the 300 are kept. The strip in
    // Draw is just as wide, which keeps the picture's proportions.
    constexpr int kWidth = static_cast<int>(2 * kHalfWidth * kPixelsPerUnit);
    auto middle = std::make_shared<engine::Image>(kWidth, whole->Height());
    for (int y = 0; y < whole->Height(); ++y)
        for (int x = 0; x < kWidth; ++x)
            middle->At(x, y) = whole->At((kPictureWidth - kWidth) / 2 + x, y);
    return engine::Sprite::FromImage(path, std::move(middle));
}

RodRenderer::Bend RodRenderer::FindBend() const {
    // The angle is measured from straight up: 0 gives (0, 1) and 90 gives (1, 0).
    const float angle = lean * std::numbers::pi_v<float> / 180;
    const Vec2 up{std::sin(angle), std::cos(angle)};
    const Vec2 grip = up * kGrip;
    // The farther the elbow, the longer the way to the tip: until it is as long as the rod.
    float low = 0, high = kBlank;
    // Ten halvings narrow 5.46 units to about 0.005. If the tip is farther from the grip than
    // kBlank, each try is too long, low stays 0 and the upper part becomes a straight line to the
    // tip.
    for (int i = 0; i < 10; ++i) {
        const float middle = (low + high) / 2;
        (LengthOf(grip, grip + up * middle, tip) < kBlank ? low : high) = middle;
    }
    return {grip, grip + up * low};
}

// The grip ends at 2.6 / 8.06, about 0.32 of the length. A share of 0.19 is 1.53 units and lies on
// the stiff part, while larger shares than 0.32 move with the bend.
Vec2 RodRenderer::PointAt(float along) const {
    const Bend bend = FindBend();
    const float length = along * kLength;
    return length < kGrip ? bend.grip * (length / kGrip)
                          : Bezier(bend.grip, bend.elbow, tip, (length - kGrip) / kBlank);
}

bool RodRenderer::Draw(engine::Canvas& canvas, const engine::View& view) {
    if (!sprite || alpha <= 0)
        return false;
    const Bend bend = FindBend();
    std::vector<engine::MeshVertex> vertices;
    std::vector<std::uint16_t> indices;
    const auto middleAt = [&](float length) {
        return length < kGrip ? bend.grip * (length / kGrip)
                              : Bezier(bend.grip, bend.elbow, tip, (length - kGrip) / kBlank);
    };
    for (int row = 0; row <= kRows; ++row) {
        // The picture is a little taller than the rod, so the last row lies past the tip: at 8.2
        // the curve's share is about 1.03 and the curve simply runs on.
        const float length = kPictureHeight * static_cast<float>(row) / kRows;
        const Vec2 middle = middleAt(length);
        // A point slightly ahead gives the direction of the rod here. Turned by a right angle and
        // scaled to kHalfWidth it gives the way to the edge: for a rod pointing up, (0, 1) becomes
        // (1, 0).
        const Vec2 ahead = middleAt(length + 0.05f) - middle;
        const Vec2 side = Vec2{ahead.y, -ahead.x} * (kHalfWidth / ahead.Length());
        for (const float direction : {-1.0f, 1.0f})
            vertices.push_back({view.ToPixels(Object().ToWorld(middle + side * direction)),
                                engine::kWhite.WithAlpha(alpha),
                                {0.5f + 0.5f * direction, 1 - length / kPictureHeight}});
        if (row == 0)
            continue;
        const auto last = static_cast<std::uint16_t>(vertices.size() - 1);
        // Joins the two vertices of the row before with the two of this one. In row 1 last is 3,
        // which gives the triangles 0, 1, 2 and 1, 2, 3.
        for (const int corner : {3, 2, 1, 2, 1, 0})
            indices.push_back(static_cast<std::uint16_t>(last - corner));
    }
    canvas.DrawMesh(vertices, indices, sprite.get());
    return true;
}

} // namespace game
