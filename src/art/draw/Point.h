// Points and rectangles in picture units; x grows to the right and y downwards.
#pragma once

namespace art {

struct Point {
    double x = 0;
    double y = 0;
};

constexpr Point operator+(Point a, Point b) {
    return {a.x + b.x, a.y + b.y};
}
constexpr Point operator-(Point a, Point b) {
    return {a.x - b.x, a.y - b.y};
}
constexpr Point operator*(Point a, double factor) {
    return {a.x * factor, a.y * factor};
}
constexpr Point Between(Point a, Point b, double share) {
    return a + (b - a) * share;
}

struct Rect {
    double x = 0;
    double y = 0;
    double width = 0;
    double height = 0;
};

} // namespace art
