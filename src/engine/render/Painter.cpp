/*
 * Draws filled shapes, lines and triangle meshes into an image in software, with soft edges.
 * MoveTo, LineTo, Arc and ClosePath collect contours in path_; Fill hands them to FillContours as
 * they are, while Stroke first builds polygons for segments, joins and caps and fills them all in
 * one go. Neither empties the path, so BeginPath has to come before a new shape. Mesh ignores the
 * path and samples its triangles directly. Positions come in units that scale_ turns into pixels,
 * and results are laid on the image with Over.
 */
#include "engine/render/Painter.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

// Each pixel row is cut into eight thin rows: coverage is exact along x and sampled in eight steps
// along y.
constexpr int kRowsPerPixel = 8;
constexpr float kDegree = 3.14159265f / 180;

float Cross(Vec2 a, Vec2 b) {
    return a.x * b.y - a.y * b.x;
}

// One side of a contour, in pixels, top end first; direction keeps whether it ran down (1) or up
// (-1) before its ends were put in order.
struct Edge {
    float x = 0;
    float slope = 0; // x for each y
    float top = 0, bottom = 0;
    int direction = 1;
};

/// Adds what a horizontal stretch covers of each pixel of its row.
void AddSpan(std::vector<float>& row, float from, float to) {
    from = std::clamp(from, 0.0f, static_cast<float>(row.size()));
    to = std::clamp(to, 0.0f, static_cast<float>(row.size()));
    if (to <= from)
        return;
    // From 1.25 to 3.5, pixel 1 gets 0.75, pixel 2 a full 1 and pixel 3 gets 0.5, each times an
    // eighth.
    const auto first = static_cast<std::size_t>(from), last = static_cast<std::size_t>(to);
    constexpr float kShare = 1.0f / kRowsPerPixel;
    if (first == last) {
        row[first] += (to - from) * kShare;
        return;
    }
    row[first] += (static_cast<float>(first + 1) - from) * kShare;
    for (std::size_t x = first + 1; x < last; ++x)
        row[x] += kShare;
    // A stretch clamped to the right edge has last equal to the row's size, one past the end.
    if (last < row.size())
        row[last] += (to - static_cast<float>(last)) * kShare;
}

} // namespace

Painter::Painter(Vec2 size, float scale)
    : size_(size), scale_(scale),
      image_(static_cast<int>(std::ceil(size.x * scale)), static_cast<int>(std::ceil(size.y * scale))) {}

void Painter::BeginPath() {
    path_.clear();
}

void Painter::MoveTo(Vec2 point) {
    path_.push_back({{point}, false});
}

void Painter::LineTo(Vec2 point) {
    if (path_.empty())
        MoveTo(point);
    else
        path_.back().points.push_back(point);
}

// Angles are in degrees. The points go through LineTo, so a straight line joins the arc to the
// last point of the path, or the arc starts the path when it is empty.
void Painter::Arc(Vec2 centre, float radius, float from, float to) {
    // Steps so small that no corner shows.
    const float pixels = std::max(1.0f, radius * scale_);
    // The gap between arc and chord grows with the radius times the step squared, so the steps
    // grow with the root of the radius and the gap stays near 1/18 pixel. A quarter turn at 16
    // pixels takes 1.571 × 4 × 1.5 = 9.4, so 10 steps.
    const int steps =
        std::max(2, static_cast<int>(std::ceil(std::abs(to - from) * kDegree * std::sqrt(pixels) * 1.5f)));
    for (int i = 0; i <= steps; ++i) {
        const float angle =
            (from + (to - from) * static_cast<float>(i) / static_cast<float>(steps)) * kDegree;
        LineTo({centre.x + radius * std::cos(angle), centre.y + radius * std::sin(angle)});
    }
}

void Painter::ClosePath() {
    // Fill needs no such mark, as FillContours joins the last point of a contour to its first
    // anyway.
    if (!path_.empty())
        path_.back().isClosed = true;
}

void Painter::Fill() {
    std::vector<Contour> contours;
    for (const auto& part : path_)
        contours.push_back(part.points);
    FillContours(contours, fillColor);
}

void Painter::FillContours(const std::vector<Contour>& contours, Color color) {
    std::vector<Edge> edges;
    // Without any edge these leave the row loop nothing to do.
    float low = 1e9f, high = -1e9f;
    for (const auto& contour : contours) {
        for (std::size_t i = 0; i < contour.size(); ++i) {
            Vec2 from = contour[i] * scale_, to = contour[(i + 1) % contour.size()] * scale_;
            // A level side crosses no thin row, and its slope would divide by zero.
            if (from.y == to.y)
                continue;
            const int direction = from.y < to.y ? 1 : -1;
            if (direction < 0)
                std::swap(from, to);
            edges.push_back({from.x, (to.x - from.x) / (to.y - from.y), from.y, to.y, direction});
            low = std::min(low, from.y);
            high = std::max(high, to.y);
        }
    }
    std::vector<float> row(static_cast<std::size_t>(image_.Width()));
    std::vector<std::pair<float, int>> crossings;
    const int top = std::max(0, static_cast<int>(std::floor(low))),
              bottom = std::min(image_.Height(), static_cast<int>(std::ceil(high)));
    for (int y = top; y < bottom; ++y) {
        std::fill(row.begin(), row.end(), 0.0f);
        for (int part = 0; part < kRowsPerPixel; ++part) {
            const float at = static_cast<float>(y) + (static_cast<float>(part) + 0.5f) / kRowsPerPixel;
            crossings.clear();
            // The top end counts and the bottom end doesn't, so where one side continues another
            // downwards their common corner is crossed once, not twice.
            for (const auto& edge : edges)
                if (at >= edge.top && at < edge.bottom)
                    crossings.emplace_back(edge.x + (at - edge.top) * edge.slope, edge.direction);
            std::sort(crossings.begin(), crossings.end());
            // A stretch is filled while the directions passed so far don't cancel out. Two
            // overlapping pieces turned alike count 1, 2, 1, 0 and stay whole; an inner contour
            // turned the other way makes a hole.
            int winding = 0;
            for (std::size_t i = 0; i + 1 < crossings.size(); ++i) {
                winding += crossings[i].second;
                if (winding != 0)
                    AddSpan(row, crossings[i].first, crossings[i + 1].first);
            }
        }
        for (int x = 0; x < image_.Width(); ++x)
            if (const float covered = row[static_cast<std::size_t>(x)]; covered > 0.002f)
                image_.At(x, y) =
                    Over(Pixel::From(color.WithAlpha(color.a * std::min(1.0f, covered))), image_.At(x, y));
    }
}

void Painter::Stroke() {
    const float half = lineWidth / 2;
    std::vector<Contour> pieces; // all turned the same way, so that overlaps stay filled
    const auto add = [&](Contour piece) {
        float area = 0;
        for (std::size_t i = 0; i < piece.size(); ++i)
            area += Cross(piece[i], piece[(i + 1) % piece.size()]);
        if (area < 0)
            std::reverse(piece.begin(), piece.end());
        pieces.push_back(std::move(piece));
    };
    const auto addDisc = [&](Vec2 centre) {
        Contour disc;
        const int steps = std::max(8, static_cast<int>(std::sqrt(half * scale_) * 10));
        for (int i = 0; i < steps; ++i) {
            const float angle = 360 * kDegree * static_cast<float>(i) / static_cast<float>(steps);
            disc.push_back({centre.x + half * std::cos(angle), centre.y + half * std::sin(angle)});
        }
        add(std::move(disc));
    };
    // The offset from the middle line to the edge of the stroke, at right angles to it; the two
    // points have to differ.
    const auto side = [&](Vec2 from, Vec2 to) {
        const Vec2 along = to - from;
        return Vec2{-along.y, along.x} * (half / along.Length());
    };
    const auto join = [&](Vec2 before, Vec2 corner, Vec2 after) {
        if (lineJoin == LineJoin::Round) {
            addDisc(corner);
            return;
        }
        const float turn = Cross(corner - before, after - corner);
        // The gap opens on the outer side of the turn, opposite to where the path bends.
        const float sign = turn > 0 ? -1.0f : 1.0f;
        const Vec2 first = side(before, corner) * sign, second = side(corner, after) * sign;
        Contour wedge{corner, corner + first, corner + second};
        const Vec2 middle = first + second;
        const float length = middle.Length();
        constexpr float kLongestMiter = 4; // in half widths
        // The tip lies 2 × half² / length from the corner: at a right angle with half = 1, length
        // is 1.414 and so is the tip's distance. The condition keeps that distance under four
        // halves, and sharper corners get the plain wedge.
        if (lineJoin == LineJoin::Miter && length > 2 * half / kLongestMiter)
            wedge.insert(wedge.begin() + 2, corner + middle * (2 * half * half / (length * length)));
        add(std::move(wedge));
    };
    for (const auto& part : path_) {
        Contour points;
        // The offsets divide by the distance between neighbours, so repeated points are dropped.
        for (const Vec2 point : part.points)
            if (points.empty() || (point - points.back()).Length() > 1e-4f)
                points.push_back(point);
        if (part.isClosed && points.size() > 2 && (points.front() - points.back()).Length() > 1e-4f)
            points.push_back(points.front());
        if (points.size() < 2) {
            if (!points.empty() && lineCap == LineCap::Round)
                addDisc(points.front());
            continue;
        }
        for (std::size_t i = 0; i + 1 < points.size(); ++i) {
            const Vec2 offset = side(points[i], points[i + 1]);
            add({points[i] + offset, points[i + 1] + offset, points[i + 1] - offset, points[i] - offset});
            if (i > 0)
                join(points[i - 1], points[i], points[i + 1]);
        }
        if (part.isClosed)
            join(points[points.size() - 2], points.front(), points[1]);
        else if (lineCap == LineCap::Round)
            addDisc(points.front()), addDisc(points.back());
    }
    // One fill for all pieces, so a translucent colour isn't laid twice where they overlap.
    FillContours(pieces, strokeColor);
}

void Painter::Mesh(std::span<const MeshVertex> vertices, std::span<const std::uint16_t> indices) {
    // Nine samples a pixel, each owned by exactly one of the triangles that meet there: no seams, soft rims.
    constexpr int kSamples = 3;
    const int width = image_.Width() * kSamples, height = image_.Height() * kSamples;
    std::vector<Color> samples(static_cast<std::size_t>(width) * static_cast<std::size_t>(height),
                               kTransparent);
    for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
        const MeshVertex* corners[3] = {&vertices[indices[i]], &vertices[indices[i + 1]],
                                        &vertices[indices[i + 2]]};
        Vec2 at[3];
        for (int k = 0; k < 3; ++k)
            at[k] = corners[k]->position * (scale_ * kSamples);
        const float area = Cross(at[1] - at[0], at[2] - at[0]);
        if (area == 0)
            continue;
        const int left = std::max(0, static_cast<int>(std::floor(std::min({at[0].x, at[1].x, at[2].x}))));
        const int right =
            std::min(width - 1, static_cast<int>(std::ceil(std::max({at[0].x, at[1].x, at[2].x}))));
        const int top = std::max(0, static_cast<int>(std::floor(std::min({at[0].y, at[1].y, at[2].y}))));
        const int bottom =
            std::min(height - 1, static_cast<int>(std::ceil(std::max({at[0].y, at[1].y, at[2].y}))));
        for (int y = top; y <= bottom; ++y)
            for (int x = left; x <= right; ++x) {
                const Vec2 point{static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f};
                // Shares of the three corners at this point, adding up to 1. Dividing by the
                // signed area makes them positive inside for triangles turned either way.
                const float a = Cross(at[2] - at[1], point - at[1]) / area,
                            b = Cross(at[0] - at[2], point - at[2]) / area;
                const float c = 1 - a - b;
                if (a < 0 || b < 0 || c < 0)
                    continue;
                const auto mix = [&](float Color::*channel) {
                    return corners[0]->tint.*channel * a + corners[1]->tint.*channel * b +
                           corners[2]->tint.*channel * c;
                };
                // Replaced, not blended: where triangles overlap, the later one wins.
                samples[static_cast<std::size_t>(y) * static_cast<std::size_t>(width) +
                        static_cast<std::size_t>(x)] = {mix(&Color::r), mix(&Color::g), mix(&Color::b),
                                                        mix(&Color::a)};
            }
    }
    for (int y = 0; y < image_.Height(); ++y)
        for (int x = 0; x < image_.Width(); ++x) {
            Color sum = kTransparent;
            for (int sy = 0; sy < kSamples; ++sy)
                for (int sx = 0; sx < kSamples; ++sx) {
                    const Color sample = samples[static_cast<std::size_t>(y * kSamples + sy) *
                                                     static_cast<std::size_t>(width) +
                                                 static_cast<std::size_t>(x * kSamples + sx)];
                    // Weighed by alpha so that empty samples don't darken the rim: five opaque
                    // samples of nine keep their colour and give alpha 5/9, which is 142 of 255.
                    sum.r += sample.r * sample.a, sum.g += sample.g * sample.a, sum.b += sample.b * sample.a,
                        sum.a += sample.a;
                }
            if (sum.a > 0)
                image_.At(x, y) = Over(
                    Pixel::From({sum.r / sum.a, sum.g / sum.a, sum.b / sum.a, sum.a / (kSamples * kSamples)}),
                    image_.At(x, y));
        }
}

} // namespace engine
