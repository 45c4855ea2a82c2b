/*
 * Builds filled shapes from points and writes them as compact SVG path data. The drawing methods
 * append points and segment letters to the latest outline, so MoveTo must come before LineTo,
 * QuadTo or CubicTo. An outline thus holds its start point plus the points that its segments use.
 * Data turns all outlines the same way, and WriteOutline rounds them to tenths and writes offsets.
 */
#include "art/draw/Path.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <cmath>

namespace art {

namespace {

// Whole values get no decimal: 25 becomes "2.5", 40 becomes "4" and -3 becomes "-0.3". The sign is
// written by itself, because -3 / 10 is 0 and would lose it.
void WriteTenths(long tenths, std::string& out) {
    char buffer[24];
    char* end = buffer;
    if (tenths < 0) {
        *end++ = '-';
    }
    const long size = std::labs(tenths);
    end = std::to_chars(end, buffer + sizeof buffer, size / 10).ptr;
    if (size % 10 != 0) {
        *end++ = '.';
        *end++ = static_cast<char>('0' + size % 10);
    }
    out.append(buffer, end);
}

// A point rounded to tenths of a pixel: finer detail only makes the files larger.
struct GridPoint {
    explicit GridPoint(Point point) : x(std::lround(point.x * 10)), y(std::lround(point.y * 10)) {}
    long x;
    long y;
};

// Both points are rounded before the subtraction, so rounding errors do not add up along a long
// outline.
void WriteOffset(GridPoint from, GridPoint to, std::string& out) {
    WriteTenths(to.x - from.x, out);
    if (to.y >= from.y) {
        out += ' '; // a minus sign separates the numbers as well
    }
    WriteTenths(to.y - from.y, out);
}

int PointsOf(char segment) {
    return segment == 'L' ? 1 : segment == 'Q' ? 2 : 3;
}

// Twice the enclosed area, with control points counted as corners; the caller needs only the sign.
// As y grows downwards, a positive result means clockwise on the screen.
double SignedArea(const std::vector<Point>& points) {
    double area = 0;
    for (std::size_t i = 0; i < points.size(); ++i) {
        const Point a = points[i];
        const Point b = points[(i + 1) % points.size()];
        area += a.x * b.y - b.x * a.y;
    }
    return area;
}

} // namespace

Path& Path::MoveTo(Point point) {
    outlines_.push_back({{point}, {}});
    return *this;
}

Path& Path::LineTo(Point point) {
    outlines_.back().points.push_back(point);
    outlines_.back().segments += 'L';
    return *this;
}

Path& Path::QuadTo(Point control, Point end) {
    outlines_.back().points.insert(outlines_.back().points.end(), {control, end});
    outlines_.back().segments += 'Q';
    return *this;
}

Path& Path::CubicTo(Point firstControl, Point secondControl, Point end) {
    outlines_.back().points.insert(outlines_.back().points.end(), {firstControl, secondControl, end});
    outlines_.back().segments += 'C';
    return *this;
}

Path& Path::Add(const Path& other) {
    outlines_.insert(outlines_.end(), other.outlines_.begin(), other.outlines_.end());
    return *this;
}

Path Path::Polygon(const std::vector<Point>& points) {
    Path path;
    // The last side needs no segment, since Z closes it: four corners take three lines. The list
    // must not be empty.
    path.outlines_.push_back({points, std::string(points.size() - 1, 'L')});
    return path;
}

Path Path::Rectangle(double left, double top, double right, double bottom) {
    return Polygon({{left, top}, {right, top}, {right, bottom}, {left, bottom}});
}

Path Path::Ellipse(Point centre, double radiusX, double radiusY) {
    constexpr double kCircle = 0.5523; // control distance at which a cubic curve looks like a quarter circle
    const auto at = [&](double x, double y) { return centre + Point{x * radiusX, y * radiusY}; };
    Path path;
    path.MoveTo(at(1, 0));
    path.CubicTo(at(1, kCircle), at(kCircle, 1), at(0, 1));
    path.CubicTo(at(-kCircle, 1), at(-1, kCircle), at(-1, 0));
    path.CubicTo(at(-1, -kCircle), at(-kCircle, -1), at(0, -1));
    path.CubicTo(at(kCircle, -1), at(1, -kCircle), at(1, 0));
    return path;
}

Path Path::Ribbon(const std::vector<Point>& points, double startWidth, double endWidth) {
    std::vector<Point> left;
    std::vector<Point> right;
    for (std::size_t i = 0; i < points.size(); ++i) {
        const Point along = points[std::min(i + 1, points.size() - 1)] - points[i == 0 ? 0 : i - 1];
        // Where the neighbours coincide, this avoids a division by zero, and the strip has no
        // width at that point.
        const double length = std::max(std::hypot(along.x, along.y), 1e-6);
        // Needs at least two points. For widths 4 to 2 over three points, the middle one gets
        // share 0.5 and half width 1.5.
        const double share = static_cast<double>(i) / static_cast<double>(points.size() - 1);
        const double halfWidth = (startWidth + (endWidth - startWidth) * share) / 2;
        const Point across = Point{-along.y, along.x} * (halfWidth / length);
        left.push_back(points[i] + across);
        right.push_back(points[i] - across);
    }
    // Back along the other side, so that the outline goes round the strip instead of crossing
    // itself.
    left.insert(left.end(), right.rbegin(), right.rend());
    return Polygon(left);
}

std::vector<Path> Path::Pieces() const {
    std::vector<Path> pieces;
    for (const Outline& outline : outlines_) {
        pieces.emplace_back().outlines_.push_back(outline);
    }
    return pieces;
}

std::string Path::Data() const {
    std::string out;
    for (const Outline& outline : outlines_) {
        if (SignedArea(outline.points) < 0) {
            // Reversing points and segments together keeps each control point with its own curve.
            WriteOutline({{outline.points.rbegin(), outline.points.rend()},
                          {outline.segments.rbegin(), outline.segments.rend()}},
                         out);
        } else {
            WriteOutline(outline, out);
        }
    }
    return out;
}

void Path::WriteOutline(const Outline& outline, std::string& out) {
    GridPoint current(outline.points.front());
    out += 'M';
    WriteTenths(current.x, out);
    out += ' ';
    WriteTenths(current.y, out);
    std::size_t next = 1;
    for (const char segment : outline.segments) {
        out += static_cast<char>(std::tolower(segment)); // small letters: offsets from the current point
        // SVG measures all points of a curve from where the segment began, so `current` moves only
        // after the last of them.
        GridPoint end = current;
        for (int i = 0; i < PointsOf(segment); ++i) {
            if (i > 0) {
                out += ' ';
            }
            end = GridPoint(outline.points[next++]);
            WriteOffset(current, end, out);
        }
        current = end;
    }
    out += 'Z';
}

std::vector<Point> SmoothCurve(const std::vector<Point>& points, int linesPerPoint) {
    // Beyond either end the end point is repeated, so the first and last stretches have four
    // points to work with too.
    const auto at = [&](std::ptrdiff_t i) {
        return points[static_cast<std::size_t>(
            std::clamp<std::ptrdiff_t>(i, 0, static_cast<std::ptrdiff_t>(points.size()) - 1))];
    };
    std::vector<Point> curve;
    for (std::ptrdiff_t i = 0; i + 1 < static_cast<std::ptrdiff_t>(points.size()); ++i) {
        const Point p0 = at(i - 1), p1 = at(i), p2 = at(i + 1), p3 = at(i + 2);
        for (int step = 0; step < linesPerPoint; ++step) {
            const double t = static_cast<double>(step) / linesPerPoint;
            // A Catmull-Rom curve from p1 to p2: t = 0 gives p1 exactly, and t stays below 1
            // because p2 begins the next stretch.
            curve.push_back((p1 * 2 + (p2 - p0) * t + (p0 * 2 - p1 * 5 + p2 * 4 - p3) * (t * t) +
                             (p1 * 3 - p0 - p2 * 3 + p3) * (t * t * t)) *
                            0.5);
        }
    }
    // The loop stops short of the last point. Three points with four lines each give 2 * 4 + 1 = 9
    // points.
    curve.push_back(points.back());
    return curve;
}

} // namespace art
