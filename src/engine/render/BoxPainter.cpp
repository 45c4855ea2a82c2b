#include "engine/render/BoxPainter.h"

#include "engine/base/Parallel.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace engine {
namespace {

/// A rectangle whose corners are parts of ellipses.
struct RoundRect {
    float left, top, right, bottom;
    std::array<Vec2, 4> radii; // top left, top right, bottom right, bottom left

    /// Negative inside, in pixels.
    [[nodiscard]] float Distance(float x, float y) const {
        const bool isRight = x > (left + right) / 2, isLow = y > (top + bottom) / 2;
        const Vec2 radius = radii[isLow ? (isRight ? 2 : 3) : (isRight ? 1 : 0)];
        const float fromSideX = isRight ? right - x : x - left, fromSideY = isLow ? bottom - y : y - top;
        if (radius.x > 0.01f && radius.y > 0.01f && fromSideX < radius.x && fromSideY < radius.y) {
            const float dx = radius.x - fromSideX, dy = radius.y - fromSideY;
            const float q = std::hypot(dx / radius.x, dy / radius.y);
            const float slope = std::hypot(dx / (radius.x * radius.x), dy / (radius.y * radius.y));
            return slope > 0 ? q * (q - 1) / slope : -std::min(radius.x, radius.y);
        }
        return -std::min(fromSideX, fromSideY);
    }
    [[nodiscard]] float Coverage(float x, float y) const {
        return std::clamp(0.5f - Distance(x, y), 0.0f, 1.0f);
    }
};

RoundRect Outer(const Box& box, Vec2 size, float grow = 0) {
    const float longest = std::min(size.x, size.y) / 2;
    const auto corner = [&](float radius) {
        const float kept = std::min(radius, longest);
        const float grown = kept > 0 ? std::max(0.0f, kept + grow) : 0;
        return Vec2{grown, grown};
    };
    return {-grow,
            -grow,
            size.x + grow,
            size.y + grow,
            {corner(box.radius.topLeft), corner(box.radius.topRight), corner(box.radius.bottomRight),
             corner(box.radius.bottomLeft)}};
}

RoundRect Inner(const Box& box, Vec2 size) {
    RoundRect shape = Outer(box, size);
    const auto& width = box.borderWidth;
    const auto shrink = [](Vec2 radius, float x, float y) {
        return Vec2{std::max(0.0f, radius.x - x), std::max(0.0f, radius.y - y)};
    };
    return {width.left,
            width.top,
            size.x - width.right,
            size.y - width.bottom,
            {shrink(shape.radii[0], width.left, width.top), shrink(shape.radii[1], width.right, width.top),
             shrink(shape.radii[2], width.right, width.bottom),
             shrink(shape.radii[3], width.left, width.bottom)}};
}

/// How much of a blurred edge is dark at a distance from it.
float Soft(float distance, float blur) {
    if (blur < 0.5f)
        return std::clamp(0.5f - distance, 0.0f, 1.0f);
    const float share = std::clamp(0.5f - distance / (blur * 2), 0.0f, 1.0f);
    return share * share * (3 - 2 * share);
}

Color Mix(Color above, Color below) {
    const float alpha = above.a + below.a * (1 - above.a);
    if (alpha <= 0)
        return {above.r, above.g, above.b, 0};
    const auto mix = [&](float a, float b) { return (a * above.a + b * below.a * (1 - above.a)) / alpha; };
    return {mix(above.r, below.r), mix(above.g, below.g), mix(above.b, below.b), alpha};
}

/// Paints row by row; a box as large as the window on all cores.
template <typename PaintRow>
void ForEachRow(const Image& image, const PaintRow& paint) {
    constexpr int kRowsAtOnce = 16, kLarge = 200'000;
    const bool isLarge = image.Width() * image.Height() > kLarge;
    const int rows = isLarge ? kRowsAtOnce : std::max(1, image.Height());
    const auto parts = static_cast<std::size_t>((image.Height() + rows - 1) / rows);
    ForAllAtOnce(parts, [&](std::size_t part) {
        const int first = static_cast<int>(part) * rows;
        for (int y = first; y < std::min(image.Height(), first + rows); ++y)
            paint(y);
    });
}

bool HasBorder(const Box& box) {
    const auto& width = box.borderWidth;
    return (width.left > 0 && box.borderColor.left.a > 0) || (width.top > 0 && box.borderColor.top.a > 0) ||
           (width.right > 0 && box.borderColor.right.a > 0) ||
           (width.bottom > 0 && box.borderColor.bottom.a > 0);
}

} // namespace

Color Gradient::At(float share) const {
    if (stops.empty())
        return kTransparent;
    if (share <= stops.front().at)
        return stops.front().color;
    for (std::size_t i = 1; i < stops.size(); ++i) {
        if (share > stops[i].at)
            continue;
        const float length = stops[i].at - stops[i - 1].at;
        return Lerp(stops[i - 1].color, stops[i].color, length > 0 ? (share - stops[i - 1].at) / length : 1);
    }
    return stops.back().color;
}

BoxPainter::BoxPainter(const Box& box, int width, int height, bool isWhole)
    : box_(box), fullWidth_(width), fullHeight_(height), isWhole_(isWhole) {
    const auto& radius = box.radius;
    const auto& border = box.borderWidth;
    Edges<float> margin{std::max({radius.topLeft, radius.bottomLeft, border.left}),
                        std::max({radius.topLeft, radius.topRight, border.top}),
                        std::max({radius.topRight, radius.bottomRight, border.right}),
                        std::max({radius.bottomLeft, radius.bottomRight, border.bottom})};
    for (const auto& shadow : box.shadows) {
        if (!shadow.isInside)
            continue;
        const float reach = shadow.blur + std::max(0.0f, shadow.spread);
        margin.left += reach + std::max(0.0f, shadow.offset.x);
        margin.right += reach + std::max(0.0f, -shadow.offset.x);
        margin.top += reach + std::max(0.0f, shadow.offset.y);
        margin.bottom += reach + std::max(0.0f, -shadow.offset.y);
    }
    const bool runsDown = box.gradient.angle == 180 || box.gradient.angle == 0;
    const bool runsAcross = box.gradient.angle == 90 || box.gradient.angle == 270;
    const bool hasGradient = !box.gradient.stops.empty();
    constexpr int kMiddle = 4; // pixels, of which the two inner ones are stretched
    const auto up = [](float value) { return static_cast<int>(std::ceil(value)) + 1; };
    body_.margin = {up(margin.left), up(margin.top), up(margin.right), up(margin.bottom)};
    const int smallWidth = body_.margin.left + body_.margin.right + kMiddle;
    const int smallHeight = body_.margin.top + body_.margin.bottom + kMiddle;
    const bool keepsWidth = isWhole || smallWidth >= width || (hasGradient && !runsDown);
    const bool keepsHeight = isWhole || smallHeight >= height || (hasGradient && !runsAcross);
    body_.width = keepsWidth ? width : smallWidth;
    body_.height = keepsHeight ? height : smallHeight;
    if (keepsWidth)
        body_.margin.left = body_.margin.right = 0;
    if (keepsHeight)
        body_.margin.top = body_.margin.bottom = 0;
    size_ = {static_cast<float>(body_.width), static_cast<float>(body_.height)};
}

Image BoxPainter::Shape() const {
    Image image(body_.width, body_.height, {255, 255, 255, 0});
    const RoundRect shape = Outer(box_, size_);
    // Below an opaque border the fill ends earlier, or it would shine through at the rim.
    const auto& color = box_.borderColor;
    const bool isFramed = HasBorder(box_) && color.left.a == 1 && color.top.a == 1 && color.right.a == 1 &&
                          color.bottom.a == 1 &&
                          std::min({box_.borderWidth.left, box_.borderWidth.top, box_.borderWidth.right,
                                    box_.borderWidth.bottom}) >= 1;
    const float inset = isFramed ? 0.75f : 0;
    ForEachRow(image, [&](int y) {
        for (int x = 0; x < image.Width(); ++x) {
            const float distance =
                shape.Distance(static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f) + inset;
            image.At(x, y).a =
                static_cast<std::uint8_t>(std::clamp(0.5f - distance, 0.0f, 1.0f) * 255 + 0.5f);
        }
    });
    return image;
}

bool BoxPainter::HasOverlay() const {
    return HasBorder(box_) || !box_.gradient.stops.empty() ||
           std::any_of(box_.shadows.begin(), box_.shadows.end(),
                       [](const BoxShadow& shadow) { return shadow.isInside; });
}

/// The side whose border a point of the frame belongs to: where corners meet, the cut runs from corner to
/// corner.
Color BoxPainter::BorderAt(float x, float y) const {
    const auto& width = box_.borderWidth;
    const auto depth = [](float distance, float side) { return side > 0 ? distance / side : 1e9f; };
    const float shares[] = {depth(x, width.left), depth(y, width.top), depth(size_.x - x, width.right),
                            depth(size_.y - y, width.bottom)};
    const Color colors[] = {box_.borderColor.left, box_.borderColor.top, box_.borderColor.right,
                            box_.borderColor.bottom};
    return colors[std::min_element(std::begin(shares), std::end(shares)) - std::begin(shares)];
}

Image BoxPainter::Overlay() const {
    Image image(body_.width, body_.height);
    const RoundRect outer = Outer(box_, size_), inner = Inner(box_, size_);
    const bool hasBorder = HasBorder(box_);
    const float angle = box_.gradient.angle * 3.14159265f / 180;
    const Vec2 direction{std::sin(angle), -std::cos(angle)};
    const float length = std::abs(direction.x) * size_.x + std::abs(direction.y) * size_.y;
    ForEachRow(image, [&](int row) {
        for (int column = 0; column < image.Width(); ++column) {
            const float x = static_cast<float>(column) + 0.5f, y = static_cast<float>(row) + 0.5f;
            Color color = kTransparent;
            if (!box_.gradient.stops.empty()) {
                const Vec2 fromCentre{x - size_.x / 2, y - size_.y / 2};
                color = box_.gradient.At((fromCentre.x * direction.x + fromCentre.y * direction.y) / length +
                                         0.5f);
            }
            for (auto shadow = box_.shadows.rbegin(); shadow != box_.shadows.rend(); ++shadow)
                if (shadow->isInside) {
                    const float distance =
                        inner.Distance(x - shadow->offset.x, y - shadow->offset.y) + shadow->spread;
                    color =
                        Mix(shadow->color.WithAlpha(shadow->color.a * Soft(-distance, shadow->blur)), color);
                }
            if (hasBorder) {
                const Color border = BorderAt(x, y);
                color = Mix(border.WithAlpha(border.a * (1 - inner.Coverage(x, y))), color);
            }
            color.a *= outer.Coverage(x, y);
            image.At(column, row) = Pixel::From(color);
        }
    });
    return image;
}

int BoxPainter::Reach(const BoxShadow& shadow) {
    return static_cast<int>(std::ceil(shadow.blur + std::max(0.0f, shadow.spread))) + 1;
}

Image BoxPainter::Shadow(const BoxShadow& shadow, int reach, Slices& slices) const {
    const auto& radius = box_.radius;
    const int corner =
        static_cast<int>(
            std::ceil(std::max({radius.topLeft, radius.topRight, radius.bottomLeft, radius.bottomRight}) +
                      shadow.blur + std::abs(shadow.spread))) +
        1;
    const bool keepsWidth = isWhole_ || corner * 2 + 4 >= fullWidth_,
               keepsHeight = isWhole_ || corner * 2 + 4 >= fullHeight_;
    const Vec2 size{static_cast<float>(keepsWidth ? fullWidth_ : corner * 2 + 4),
                    static_cast<float>(keepsHeight ? fullHeight_ : corner * 2 + 4)};
    slices.width = static_cast<int>(size.x) + reach * 2;
    slices.height = static_cast<int>(size.y) + reach * 2;
    slices.margin = {keepsWidth ? 0 : corner + reach, keepsHeight ? 0 : corner + reach,
                     keepsWidth ? 0 : corner + reach, keepsHeight ? 0 : corner + reach};
    const RoundRect shape = Outer(box_, size, shadow.spread);
    Image image(slices.width, slices.height);
    ForEachRow(image, [&](int y) {
        for (int x = 0; x < image.Width(); ++x) {
            const float distance =
                shape.Distance(static_cast<float>(x - reach) + 0.5f, static_cast<float>(y - reach) + 0.5f);
            image.At(x, y) =
                Pixel::From(shadow.color.WithAlpha(shadow.color.a * Soft(distance, shadow.blur)));
        }
    });
    return image;
}

} // namespace engine
