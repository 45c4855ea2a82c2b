/*
 * Draws smooth lines by working out how much of each pixel they cover. `DrawPolyline` brings the
 * points to pixels, and `Cover` marks segment after segment in `coverage_`, a buffer just as large
 * as the visible part of the line. A pixel keeps its highest coverage, so joins and crossings do
 * not get darker in a translucent colour. Runs of equal coverage then become rectangles, sent to
 * SDL in one call per level.
 */
#include "engine/render/Canvas.h"

#include "engine/render/CanvasHelpers.h"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <cmath>

namespace engine {
namespace {

constexpr int kLevels = 16; // of coverage: enough for a smooth rim, few enough to draw each at once

/// Marks what a thick segment covers. Each row is touched only near the segment.
void Cover(std::vector<std::uint8_t>& coverage, int width, int height, Vec2 from, Vec2 to, float radius) {
    const Vec2 along = to - from;
    const float length2 = along.x * along.x + along.y * along.y;
    // Coverage falls from full to none across one pixel, centred on the rim: with radius 2 a
    // distance of 1.5 gives 1, 2 gives a half (level 8), 2.5 gives 0.
    const float reach = radius + 0.5f;
    const int top = std::max(0, static_cast<int>(std::floor(std::min(from.y, to.y) - reach)));
    const int bottom = std::min(height - 1, static_cast<int>(std::ceil(std::max(from.y, to.y) + reach)));
    for (int y = top; y <= bottom; ++y) {
        const float row = static_cast<float>(y) + 0.5f;
        float first = 0, last = 1; // the part of the segment that is near enough to this row
        if (along.y != 0) {
            // For a segment from (0, 0) to (100, 50), reach 2.5 and row 10.5 this gives 0.16 and
            // 0.26, so only columns 13 to 29 are looked at instead of all hundred. On a rising
            // line the two come out swapped, hence min and max.
            const float a = (row - reach - from.y) / along.y, b = (row + reach - from.y) / along.y;
            first = std::clamp(std::min(a, b), 0.0f, 1.0f);
            last = std::clamp(std::max(a, b), 0.0f, 1.0f);
        }
        const float x1 = from.x + along.x * first, x2 = from.x + along.x * last;
        const int left = std::max(0, static_cast<int>(std::floor(std::min(x1, x2) - reach)));
        const int right = std::min(width - 1, static_cast<int>(std::ceil(std::max(x1, x2) + reach)));
        for (int x = left; x <= right; ++x) {
            const Vec2 point{static_cast<float>(x) + 0.5f, row};
            const Vec2 offset = point - from;
            // The nearest point of the segment. The clamp holds it between the ends, which makes
            // them round; a segment without length counts as its start and becomes a dot.
            const float share =
                length2 > 0 ? std::clamp((offset.x * along.x + offset.y * along.y) / length2, 0.0f, 1.0f) : 0;
            const float distance = (point - (from + along * share)).Length();
            const float covered = std::clamp(reach - distance, 0.0f, 1.0f);
            auto& cell = coverage[static_cast<std::size_t>(y * width + x)];
            cell = std::max(cell, static_cast<std::uint8_t>(covered * kLevels + 0.5f));
        }
    }
}

} // namespace

void Canvas::DrawPolyline(std::span<const Vec2> points, float width, Color color) {
    const float alpha = color.a * alphas_.back();
    if (points.empty() || alpha <= 0 || width <= 0)
        return;
    if (isRehearsal_) {
        for (const Vec2 point : points)
            Note(point);
        return Note(width, color);
    }
    const Matrix& matrix = transforms_.back();
    // The root of the determinant is the mean scale, so the width is the same in all directions:
    // width 3 at scale 2 by 8 gives 3 * 4 / 2 = 6.
    float radius = width * std::sqrt(std::abs(matrix.a * matrix.d - matrix.b * matrix.c)) / 2;
    // A line thinner than a pixel is drawn a pixel wide and paler.
    const float strength = std::min(1.0f, radius * 2);
    // After `strength`, which needs the true radius: width 0.4 gives strength 0.4 and is then
    // drawn with radius 0.5.
    radius = std::max(radius, 0.5f);

    std::vector<Vec2> path;
    for (const Vec2 point : points)
        path.push_back(matrix.Apply(point));
    const Vec2 size = Size();
    Vec2 low = size, high{0, 0};
    for (const Vec2 point : path) {
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    }
    // One pixel more than the radius leaves room for the soft rim.
    const float reach = radius + 1;
    // Cut to the target, so that a line reaching far outside cannot make the buffer larger than
    // the picture.
    const int left = static_cast<int>(std::floor(std::max(0.0f, low.x - reach))),
              top = static_cast<int>(std::floor(std::max(0.0f, low.y - reach)));
    const int columns = static_cast<int>(std::ceil(std::min(size.x, high.x + reach))) - left;
    const int rows = static_cast<int>(std::ceil(std::min(size.y, high.y + reach))) - top;
    if (columns <= 0 || rows <= 0)
        return;
    // All zero again, as `Cover` only ever raises a value; the memory of earlier lines is used
    // again.
    coverage_.assign(static_cast<std::size_t>(columns) * static_cast<std::size_t>(rows), 0);
    const Vec2 origin{static_cast<float>(left), static_cast<float>(top)};
    for (std::size_t i = 0; i + 1 < path.size(); ++i)
        Cover(coverage_, columns, rows, path[i] - origin, path[i + 1] - origin, radius);
    // A single point has no segment for the loop above; both ends in one place give a round dot.
    if (path.size() == 1)
        Cover(coverage_, columns, rows, path[0] - origin, path[0] - origin, radius);

    // Indexed by level, 0 to 16; 0 stays empty, as uncovered pixels are not drawn.
    std::array<std::vector<SDL_FRect>, kLevels + 1> runs;
    for (int y = 0; y < rows; ++y) {
        const std::uint8_t* row =
            coverage_.data() + static_cast<std::size_t>(y) * static_cast<std::size_t>(columns);
        for (int x = 0; x < columns;) {
            const std::uint8_t level = row[x];
            const int begin = x;
            while (x < columns && row[x] == level)
                ++x;
            if (level > 0)
                runs[level].push_back({static_cast<float>(left + begin), static_cast<float>(top + y),
                                       static_cast<float>(x - begin), 1});
        }
    }
    const auto byte = [](float share) {
        return static_cast<Uint8>(std::clamp(share, 0.0f, 1.0f) * 255 + 0.5f);
    };
    SDL_SetRenderDrawBlendMode(renderer_, SDL_BLENDMODE_BLEND);
    // A pixel belongs to one level only, so no rectangles overlap: nothing is blended twice and
    // the order does not matter.
    for (int level = 1; level <= kLevels; ++level) {
        const auto& rects = runs[static_cast<std::size_t>(level)];
        if (rects.empty())
            continue;
        // Level 8 of 16 with strength 0.4 and full alpha gives 0.2, a byte of 51.
        SDL_SetRenderDrawColor(renderer_, byte(color.r), byte(color.g), byte(color.b),
                               byte(alpha * strength * static_cast<float>(level) / kLevels));
        SDL_RenderFillRectsF(renderer_, rects.data(), static_cast<int>(rects.size()));
    }
}

} // namespace engine
