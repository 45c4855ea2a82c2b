#pragma once

#include "engine/base/Color.h"
#include "engine/world/Renderer.h"

#include <span>
#include <vector>

namespace engine {

/// A line through points of the world, with round ends and corners: it doesn't move with its object.
class PolylineRenderer : public Renderer {
public:
    /// In world units.
    float width = 0.02f;
    Color color = kWhite;

    void SetPoints(std::span<const Vec2> points) { points_.assign(points.begin(), points.end()); }
    [[nodiscard]] std::span<Vec2> Points() { return points_; }

    bool Draw(Canvas& canvas, const View& view) override;

private:
    std::vector<Vec2> points_;
    std::vector<Vec2> pixels_; // kept from frame to frame for its memory
};

} // namespace engine
