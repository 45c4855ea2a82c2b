/*
 * Works out the box round a transformed rectangle and the transform that undoes another.
 */
#include "engine/render/Matrix.h"

#include <algorithm>

namespace engine {

Rect Matrix::Apply(Rect area) const {
    // A turn can make any corner the outermost, so all four are compared.
    const Vec2 corners[] = {Apply(Vec2{area.x, area.y}), Apply(Vec2{area.x + area.width, area.y}),
                            Apply(Vec2{area.x, area.y + area.height}),
                            Apply(Vec2{area.x + area.width, area.y + area.height})};
    Vec2 low = corners[0], high = corners[0];
    for (const Vec2 corner : corners) {
        low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
        high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

Matrix Matrix::Inverse() const {
    const float determinant = a * d - b * c;
    if (determinant == 0)
        return {};
    Matrix result{d / determinant, -b / determinant, -c / determinant, a / determinant, 0, 0};
    // The undoing shift is the old one sent through the inverted part: scale 2 with move 10 gives
    // -5.
    const Vec2 origin = result.Apply(Vec2{x, y});
    result.x = -origin.x;
    result.y = -origin.y;
    return result;
}

} // namespace engine
