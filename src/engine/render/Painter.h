#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"
#include "engine/render/Canvas.h"
#include "engine/render/Image.h"

#include <cstdint>
#include <span>
#include <vector>

namespace engine {

enum class LineCap { Butt, Round };
enum class LineJoin { Miter, Bevel, Round };

/// Draws smooth shapes into a picture: paths that are filled or stroked, and meshes. An element's own drawing
/// gets one whose coordinates are the element's.
class Painter {
public:
    /// `scale`: pixels for one unit.
    Painter(Vec2 size, float scale = 1);

    [[nodiscard]] Vec2 Size() const { return size_; }

    Color fillColor = kWhite;
    Color strokeColor = kBlack;
    float lineWidth = 1;
    LineCap lineCap = LineCap::Butt;
    LineJoin lineJoin = LineJoin::Miter;

    void BeginPath();
    void MoveTo(Vec2 point);
    void LineTo(Vec2 point);
    /// Degrees: 0 to the right, 90 down. A line leads to its start. Against the clock when `to` is below
    /// `from`.
    void Arc(Vec2 centre, float radius, float from, float to);
    void ClosePath();
    void Fill(); // non-zero rule
    void Stroke();
    /// Triangles in plain colours that fit together without seams.
    void Mesh(std::span<const MeshVertex> vertices, std::span<const std::uint16_t> indices);

    [[nodiscard]] const Image& Result() const { return image_; }

private:
    using Contour = std::vector<Vec2>;

    void FillContours(const std::vector<Contour>& contours, Color color);

    struct SubPath {
        Contour points;
        bool isClosed = false;
    };

    Vec2 size_;
    float scale_;
    Image image_;
    std::vector<SubPath> path_;
};

} // namespace engine
