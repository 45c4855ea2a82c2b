#pragma once

#include "engine/base/Geometry.h"

#include <cmath>

namespace engine {

/// Moves, turns and scales points of the plane: x' = a·x + c·y + x0, y' = b·x + d·y + y0.
struct Matrix {
    float a = 1, b = 0, c = 0, d = 1;
    float x = 0, y = 0;

    static Matrix Move(Vec2 by) { return {1, 0, 0, 1, by.x, by.y}; }
    static Matrix Scale(Vec2 by) { return {by.x, 0, 0, by.y, 0, 0}; }
    /// Degrees, clockwise on the screen.
    static Matrix Rotate(float degrees) {
        const float angle = degrees * 3.14159265f / 180;
        const float cosine = std::cos(angle), sine = std::sin(angle);
        return {cosine, sine, -sine, cosine, 0, 0};
    }
    /// The same change about another point than the origin.
    [[nodiscard]] Matrix About(Vec2 pivot) const { return Move(pivot) * *this * Move(pivot * -1); }

    [[nodiscard]] Vec2 Apply(Vec2 p) const { return {a * p.x + c * p.y + x, b * p.x + d * p.y + y}; }
    /// The smallest upright rectangle round the changed one.
    [[nodiscard]] Rect Apply(Rect area) const;
    /// A transform that flattens everything gives the identity.
    [[nodiscard]] Matrix Inverse() const;
    /// Nothing remains of what is drawn: a window that begins to grow.
    [[nodiscard]] bool IsFlat() const { return a * d == b * c; }
    [[nodiscard]] bool IsUpright() const { return b == 0 && c == 0 && a > 0 && d > 0; }

    /// The right one is applied first.
    friend Matrix operator*(const Matrix& left, const Matrix& right) {
        return {left.a * right.a + left.c * right.b,          left.b * right.a + left.d * right.b,
                left.a * right.c + left.c * right.d,          left.b * right.c + left.d * right.d,
                left.a * right.x + left.c * right.y + left.x, left.b * right.x + left.d * right.y + left.y};
    }
    friend bool operator==(const Matrix&, const Matrix&) = default;
};

} // namespace engine
