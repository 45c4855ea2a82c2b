/*
 * Small float vectors and rectangles, handled as plain values with arithmetic per component and
 * exact comparison.
 */
#pragma once

#include <cmath>

namespace engine {

struct Vec2 {
    float x = 0;
    float y = 0;

    friend Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
    friend Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
    friend Vec2 operator*(Vec2 a, float factor) { return {a.x * factor, a.y * factor}; }
    // Scales each axis by its own factor; this is no dot product.
    friend Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
    Vec2& operator+=(Vec2 other) { return *this = *this + other; }
    friend bool operator==(Vec2, Vec2) = default;

    [[nodiscard]] float Length() const { return std::sqrt(x * x + y * y); }
};

inline Vec2 Lerp(Vec2 from, Vec2 to, float share) {
    return from + (to - from) * share;
}
// The share is not limited to 0 to 1: from 10 to 20, a share of 1.5 gives 25.
inline float Lerp(float from, float to, float share) {
    return from + (to - from) * share;
}

struct Rect {
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    /// Left and top edges belong to the rectangle, right and bottom ones do not.
    [[nodiscard]] bool Contains(Vec2 point) const {
        // With half-open edges, a point on the border of two adjoining rectangles belongs to just
        // one, and an empty rectangle contains nothing.
        return point.x >= x && point.y >= y && point.x < x + width && point.y < y + height;
    }
    [[nodiscard]] Vec2 Centre() const { return {x + width / 2, y + height / 2}; }
    [[nodiscard]] Vec2 Size() const { return {width, height}; }
    friend bool operator==(const Rect&, const Rect&) = default;
};

} // namespace engine
