#pragma once

#include "art/draw/Point.h"

#include <string>
#include <vector>

namespace art {

/// A filled shape of one or more closed outlines, for pictures that compute and move their shapes.
class Path {
public:
    Path& moveTo(Point point);
    Path& lineTo(Point point);
    Path& quadTo(Point control, Point end);
    Path& cubicTo(Point firstControl, Point secondControl, Point end);
    Path& add(const Path& other);
    bool empty() const { return outlines_.empty(); }

    static Path polygon(const std::vector<Point>& points);
    static Path rectangle(double left, double top, double right, double bottom);
    static Path ellipse(Point centre, double radiusX, double radiusY);
    /// A strip along the points whose width changes evenly from the first to the last point.
    static Path ribbon(const std::vector<Point>& points, double startWidth, double endWidth);

    /// The same shape with every point moved by `map`.
    template <class Map>
    Path mapped(Map map) const {
        Path result = *this;
        for (Outline& outline : result.outlines_) {
            for (Point& point : outline.points) {
                point = map(point);
            }
        }
        return result;
    }

    std::vector<Path> pieces() const; // each outline by itself

    /// SVG path data. Outlines that overlap all turn the same way, or the overlap would become a hole.
    std::string data() const;

private:
    struct Outline {
        std::vector<Point> points;
        std::string segments; // one of L, Q, C for each segment: it uses one, two or three points
    };
    static void writeOutline(const Outline& outline, std::string& out);
    std::vector<Outline> outlines_;
};

/// A smooth curve through all the points, as many short lines.
std::vector<Point> smoothCurve(const std::vector<Point>& points, int linesPerPoint);

} // namespace art
