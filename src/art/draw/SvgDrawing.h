#pragma once

#include "art/draw/Colour.h"
#include "art/draw/Path.h"
#include "art/draw/Point.h"

#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace art {

struct GradientStop {
    double offset = 0;
    Colour colour;
    double opacity = 1;
};

// "#rrggbb"
std::string CssColour(Colour colour);

/// Builds path data from commands, numbers and points: pathData("M", x, y, "L", corner, "Z").
class PathText {
public:
    PathText& Add(std::string_view commands);
    PathText& Add(double number);
    PathText& Add(Point point);

    // An open line through all points; continues the current one if there is any.
    PathText& Through(Point point);

    bool Empty() const { return text_.empty(); }
    const std::string& Str() const { return text_; }

private:
    std::string text_;
};

template <typename... Parts>
std::string PathData(const Parts&... parts) {
    PathText result;
    (result.Add(parts), ...);
    return result.Str();
}

/// What a shape is filled with: a colour, a gradient of the same drawing, or nothing.
class Fill {
public:
    Fill(Colour colour) : css_(CssColour(colour)) {}
    Fill(std::uint32_t rgb) : Fill(Colour(rgb)) {}
    static Fill None() { return Fill(std::string("none")); }

    const std::string& Css() const { return css_; }

private:
    friend class SvgDrawing;
    explicit Fill(std::string css) : css_(std::move(css)) {}

    std::string css_;
};

/// Writes SVG text, limited to what SDL_image's reader (nanosvg) draws correctly: paths, transforms, linear
/// and radial gradients. All pictures of the game are written by it.
class SvgDrawing {
public:
    explicit SvgDrawing(Rect viewBox) : viewBox_(viewBox) {}

    void SetViewBox(Rect viewBox) { viewBox_ = viewBox; }
    Rect ViewBox() const { return viewBox_; }
    void SetInk(Colour colour) { ink_ = colour; }
    Colour InkColour() const { return ink_; }

    Fill Gradient(Point from, Point to, std::span<const GradientStop> stops);
    Fill Gradient(Point from, Point to, std::initializer_list<GradientStop> stops) {
        return Gradient(from, to, std::span(stops.begin(), stops.size()));
    }
    /// Flatness is the height of the gradient's ellipse divided by its width.
    Fill RadialGradient(Point centre, double radius, std::span<const GradientStop> stops,
                        double flatness = 1);
    Fill RadialGradient(Point centre, double radius, std::initializer_list<GradientStop> stops,
                        double flatness = 1) {
        return RadialGradient(centre, radius, std::span(stops.begin(), stops.size()), flatness);
    }

    // The usual shading of a solid thing: lit at `lit`, dark at `dark`.
    Fill Shaded(Colour base, Point lit, Point dark);
    Fill ShadedDown(Colour base, double top, double bottom) { return Shaded(base, {0, top}, {0, bottom}); }
    Fill ShadedAcross(Colour base, double left, double right) { return Shaded(base, {left, 0}, {right, 0}); }

    // Filled and outlined with ink. An outline width of 0 leaves the outline away.
    void Shape(const std::string& path, const Fill& fill, double outlineWidth = 2.6);
    void Circle(Point centre, double radius, const Fill& fill, double outlineWidth = 2.6);

    // Filled only.
    void Patch(const std::string& path, const Fill& fill, double opacity = 1);
    void Ellipse(Point centre, double radiusX, double radiusY, const Fill& fill, double opacity = 1);

    /// Readers visit every pixel between the leftmost and the rightmost edge of a path: scattered things are
    /// drawn much faster one by one than as one path.
    void Patches(const std::vector<Path>& paths, const Fill& fill, double opacity = 1);

    void Line(const std::string& path, Colour colour, double width, double opacity = 1);

    // A coloured line with an ink edge on both sides, as for wires, limbs and rods.
    void OutlinedLine(const std::string& path, Colour colour, double width, double edgeWidth = 1.6);

    // Ready-made SVG elements, for example the body of an icon.
    void Raw(std::string_view elements) { elements_ += elements; }

    /// Lays everything of the other drawing over what is drawn so far.
    void Put(const SvgDrawing& other) { PutTransformed(other, {}); }
    /// The same, fitted into an area without changing its proportions, and turned (in degrees).
    void Put(const SvgDrawing& other, Rect area, double angle = 0);
    /// The same in its own coordinates, turned around a point.
    void PutTurned(const SvgDrawing& other, Point pivot, double angle);

    std::string Str() const;

private:
    void PutTransformed(const SvgDrawing& other, std::string_view transform);
    std::string AddGradient(std::string_view element, std::string_view geometry,
                            std::span<const GradientStop> stops);

    Rect viewBox_;
    Colour ink_ = kInk;
    std::string definitions_;
    std::string elements_;
    int gradientCount_ = 0;
    int guestCount_ = 0;
};

} // namespace art
