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
std::string cssColour(Colour colour);

/// Builds path data from commands, numbers and points: path("M", x, y, "L", corner, "Z").
class PathText {
public:
    PathText& add(std::string_view commands);
    PathText& add(double number);
    PathText& add(Point point);

    // An open line through all points; continues the current one if there is any.
    PathText& through(Point point);

    bool empty() const { return text_.empty(); }
    const std::string& str() const { return text_; }

private:
    std::string text_;
};

template <typename... Parts>
std::string path(const Parts&... parts) {
    PathText result;
    (result.add(parts), ...);
    return result.str();
}

/// What a shape is filled with: a colour, a gradient of the same drawing, or nothing.
class Fill {
public:
    Fill(Colour colour) : css_(cssColour(colour)) {}
    Fill(std::uint32_t rgb) : Fill(Colour(rgb)) {}
    static Fill none() { return Fill(std::string("none")); }

    const std::string& css() const { return css_; }

private:
    friend class SvgDrawing;
    explicit Fill(std::string css) : css_(std::move(css)) {}

    std::string css_;
};

/// Writes SVG text, limited to what SDL_image's reader (nanosvg) draws correctly: paths, transforms, linear
/// and radial gradients. All pictures of the game are written by it.
class SvgDrawing {
public:
    /// `name` keeps the gradients of two drawings apart when one is put into the other.
    explicit SvgDrawing(Rect viewBox, std::string name = "g") : viewBox_(viewBox), name_(std::move(name)) {}

    void setViewBox(Rect viewBox) { viewBox_ = viewBox; }
    void setInk(Colour colour) { ink_ = colour; }
    Colour inkColour() const { return ink_; }

    Fill gradient(Point from, Point to, std::span<const GradientStop> stops);
    Fill gradient(Point from, Point to, std::initializer_list<GradientStop> stops) {
        return gradient(from, to, std::span(stops.begin(), stops.size()));
    }
    /// Flatness is the height of the gradient's ellipse divided by its width.
    Fill radialGradient(Point centre, double radius, std::span<const GradientStop> stops,
                        double flatness = 1);
    Fill radialGradient(Point centre, double radius, std::initializer_list<GradientStop> stops,
                        double flatness = 1) {
        return radialGradient(centre, radius, std::span(stops.begin(), stops.size()), flatness);
    }

    // The usual shading of a solid thing: lit at `lit`, dark at `dark`.
    Fill shaded(Colour base, Point lit, Point dark);
    Fill shadedDown(Colour base, double top, double bottom) { return shaded(base, {0, top}, {0, bottom}); }
    Fill shadedAcross(Colour base, double left, double right) { return shaded(base, {left, 0}, {right, 0}); }

    // Filled and outlined with ink. An outline width of 0 leaves the outline away.
    void shape(const std::string& path, const Fill& fill, double outlineWidth = 2.6);
    void circle(Point centre, double radius, const Fill& fill, double outlineWidth = 2.6);

    // Filled only.
    void patch(const std::string& path, const Fill& fill, double opacity = 1);
    void ellipse(Point centre, double radiusX, double radiusY, const Fill& fill, double opacity = 1);

    /// Readers visit every pixel between the leftmost and the rightmost edge of a path: scattered things are
    /// drawn much faster one by one than as one path.
    void patches(const std::vector<Path>& paths, const Fill& fill, double opacity = 1);

    void line(const std::string& path, Colour colour, double width, double opacity = 1);

    // A coloured line with an ink edge on both sides, as for wires, limbs and rods.
    void outlinedLine(const std::string& path, Colour colour, double width, double edgeWidth = 1.6);

    // Ready-made SVG elements, for example the body of an icon.
    void raw(std::string_view elements) { elements_ += elements; }

    /// Everything of the other drawing, moved and scaled, above what is drawn so far.
    void put(const SvgDrawing& other, Point origin = {}, double scale = 1);

    std::string str() const;

private:
    std::string addGradient(std::string_view element, std::string_view geometry,
                            std::span<const GradientStop> stops);

    Rect viewBox_;
    std::string name_;
    Colour ink_ = ink;
    std::string definitions_;
    std::string elements_;
    int gradientCount_ = 0;
};

} // namespace art
