/*
 * Builds paints and turns them into fills of a drawing. The free functions only fill in a Paint
 * with the colours they are given; the grade is applied late, when Picture::Add asks FillFor for a
 * fill, so one paint can serve a day and a night picture.
 */
#include "art/scenery/Picture.h"

#include <algorithm>

namespace art::scenery {

Paint Plain(Colour colour, double opacity) {
    Paint paint;
    paint.stops = {{0, colour, opacity}};
    return paint;
}

Paint Vertical(double top, double bottom, std::vector<GradientStop> stops) {
    Paint paint;
    paint.kind = Paint::Kind::Linear;
    paint.stops = std::move(stops);
    paint.from = {0, top};
    paint.to = {0, bottom};
    return paint;
}

Paint Vertical(double top, double bottom, Colour topColour, Colour bottomColour, double opacity) {
    return Vertical(top, bottom, {{0, topColour, opacity}, {1, bottomColour, opacity}});
}

Paint Glow(Point centre, double radius, Colour colour, double opacity, double flatness) {
    Paint paint;
    paint.kind = Paint::Kind::Radial;
    // The middle stop bends the straight fall-off of the gradient into a soft one.
    paint.stops = {{0, colour, opacity}, {0.4, colour, opacity * 0.42}, {1, colour, 0}};
    paint.from = centre;
    paint.radius = radius;
    paint.flatness = flatness;
    return paint;
}

Paint Shining(Paint paint) {
    paint.isLight = true;
    return paint;
}

void Picture::Add(const std::vector<Path>& paths, const Paint& paint) {
    // An empty list passes this test too, so in neither case is a fill made that no shape uses.
    if (std::all_of(paths.begin(), paths.end(), [](const Path& path) { return path.Empty(); })) {
        return;
    }
    // A plain fill is a bare colour, so its opacity travels separately. Gradients carry theirs in
    // the stops, and passing it again would fade them twice.
    const double opacity = paint.kind == Paint::Kind::Plain ? paint.stops[0].opacity : 1;
    drawing_.Patches(paths, FillFor(paint), opacity);
}

Fill Picture::FillFor(const Paint& paint) {
    std::vector<GradientStop> stops = paint.stops;
    if (!paint.isLight && grade_ != nullptr) {
        for (GradientStop& stop : stops) {
            stop.colour = grade_(stop.colour);
        }
    }
    switch (paint.kind) {
    case Paint::Kind::Linear:
        return drawing_.Gradient(paint.from, paint.to, stops);
    case Paint::Kind::Radial:
        return drawing_.RadialGradient(paint.from, paint.radius, stops, paint.flatness);
    case Paint::Kind::Plain:
        break;
    }
    // A plain paint uses its first stop alone, so it needs at least one.
    return stops[0].colour;
}

} // namespace art::scenery
