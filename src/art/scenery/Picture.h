#pragma once

#include "art/draw/SvgDrawing.h"

#include <vector>

namespace art::scenery {

struct Paint {
    enum class Kind { Plain, Linear, Radial };
    Kind kind = Kind::Plain;
    std::vector<GradientStop> stops;
    Point from; // start of a linear, centre of a radial gradient
    Point to;
    double radius = 0;
    double flatness = 1;  // height divided by width of a radial gradient
    bool isLight = false; // a light source keeps its colour at night
};

Paint Plain(Colour colour, double opacity = 1);
Paint Vertical(double top, double bottom, std::vector<GradientStop> stops);
Paint Vertical(double top, double bottom, Colour topColour, Colour bottomColour, double opacity = 1);
Paint Glow(Point centre, double radius, Colour colour, double opacity, double flatness = 1);
Paint Shining(Paint paint);

/// Shadows outdoors are not black: they are filled with the blue of the sky.
constexpr Colour Deeper(Colour colour, double amount) {
    return Mix(colour, 0x080e22, amount);
}

/// One layer of a scene. The same paints give a day picture, or a night picture when colours are graded.
class Picture {
public:
    using Grade = Colour (*)(Colour);

    /// `grade` changes every colour that is not a light source; it may be null.
    Picture(int width, int height, Grade grade)
        : drawing_({0, 0, double(width), double(height)}), grade_(grade) {}
    void Add(const Path& path, const Paint& paint) { Add(std::vector<Path>{path}, paint); }
    void Add(const std::vector<Path>& paths, const Paint& paint);
    const SvgDrawing& Drawing() const { return drawing_; }

private:
    Fill FillFor(const Paint& paint);

    SvgDrawing drawing_;
    Grade grade_;
};

} // namespace art::scenery
