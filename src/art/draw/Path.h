#pragma once

#include "art/draw/Point.h"

#include <string>
#include <vector>

namespace art {

/// A filled shape of one or more closed outlines, for pictures that compute and move their shapes.
class Path {
public:
    Path& MoveTo(Point point);
    Path& LineTo(Point point);
    Path& QuadTo(Point control, Point end);
    Path& CubicTo(Point firstControl, Point secondControl, Point end);
    Path& Add(const Path& other);
    bool Empty() const { return outlines_.empty(); }

    static Path Polygon(const std::vector<Point>& points);
    static Path Rectangle(double left, double top, double right, double bottom);
    static Path Ellipse(Point centre, double radiusX, double radiusY);
    /// A strip along the points whose width changes evenly from the first to the last point.
    static Path Ribbon(const std::vector<Point>& points, double startWidth, double endWidth);

    /// The same shape with every point moved by `map`.
    template <class Map>
    Path Mapped(Map map) const {
        Path result = *this;
        for (Outline& outline : result.outlines_) {
            for (Point& point : outline.points) {
                point = map(point);
            }
        }
        return result;
    }

    std::vector<Path> Pieces() const; // each outline by itself

    /// SVG path data. Outlines that overlap all turn the same way, or the overlap would become a hole.
    std::string Data() const;

private:
    struct Outline {
        std::vector<Point> points;
        std::string segments; // one of L, Q, C for each segment: it uses one, two or three points
    };
    static void WriteOutline(const Outline& outline, std::string& out);
    std::vector<Outline> outlines_;
};

/// A smooth curve through all the points, as many short lines.
std::vector<Point> SmoothCurve(const std::vector<Point>& points, int linesPerPoint);

} // namespace art
