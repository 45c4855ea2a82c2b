/*
 * Collects a picture as SVG text in two strings: gradients go to definitions_, shapes to
 * elements_, and Str wraps both in one document. Elements are appended in the order of the calls,
 * so later ones cover earlier ones. The gradient methods return a Fill that names its definition
 * by id, so it belongs to the drawing that made it. Put and PutTurned copy another drawing as it
 * is at that moment, under new ids; what is added to it afterwards does not appear in the host.
 */
#include "art/draw/SvgDrawing.h"

#include <algorithm>
#include <cstdio>

namespace art {

namespace {

// One decimal is finer than a pixel at every size the game shows, and keeps the files small.
std::string Number(double value, int decimals = 1) {
    char buffer[32];
    std::snprintf(buffer, sizeof buffer, "%.*f", decimals, value);
    return buffer;
}

// The leading space lets attributes be strung together. The value is not escaped, so it must not
// contain a double quote.
std::string Attribute(std::string_view name, std::string_view value) {
    std::string result = " ";
    result.append(name).append("=\"").append(value).append("\"");
    return result;
}

std::string Attribute(std::string_view name, double value) {
    return Attribute(name, Number(value));
}

// Full opacity is SVG's default and needs no attribute. Two decimals, because with one 0.05 would
// become 0.1.
std::string OpacityAttribute(std::string_view name, double opacity) {
    return opacity < 1 ? Attribute(name, Number(opacity, 2)) : std::string();
}

std::string StrokeAttributes(Colour colour, double width) {
    // Without a stroke attribute SVG draws no outline, so width 0 means a plain filled shape.
    if (width <= 0) {
        return {};
    }
    return Attribute("stroke", CssColour(colour)) + Attribute("stroke-width", width) +
           " stroke-linejoin=\"round\" stroke-linecap=\"round\"";
}

// Puts the prefix behind each occurrence of the marker.
std::string WithPrefix(const std::string& text, std::string_view marker, std::string_view prefix) {
    // With the prefix p0, url(#g0) becomes url(#p0g0). The search resumes behind the marker, so no
    // occurrence is changed twice.
    std::string result;
    std::size_t from = 0;
    for (std::size_t at = text.find(marker); at != std::string::npos; at = text.find(marker, from)) {
        result.append(text, from, at + marker.size() - from).append(prefix);
        from = at + marker.size();
    }
    return result.append(text, from);
}

} // namespace

std::string CssColour(Colour colour) {
    // Room for the '#', six digits and the closing zero.
    char buffer[8];
    std::snprintf(buffer, sizeof buffer, "#%02x%02x%02x", unsigned(colour.red), unsigned(colour.green),
                  unsigned(colour.blue));
    return buffer;
}

PathText& PathText::Add(std::string_view commands) {
    text_ += ' '; // the text may begin with a number
    text_ += commands;
    return *this;
}

PathText& PathText::Add(double value) {
    text_ += ' ';
    text_ += Number(value);
    return *this;
}

PathText& PathText::Add(Point point) {
    return Add(point.x).Add(point.y);
}

PathText& PathText::Through(Point point) {
    // A path has to start with a move; every further point is joined to the one before by a line.
    return Add(Empty() ? "M" : "L").Add(point);
}

Fill SvgDrawing::Gradient(Point from, Point to, std::span<const GradientStop> stops) {
    return Fill(AddGradient("linearGradient",
                            Attribute("x1", from.x) + Attribute("y1", from.y) + Attribute("x2", to.x) +
                                Attribute("y2", to.y),
                            stops));
}

Fill SvgDrawing::RadialGradient(Point centre, double radius, std::span<const GradientStop> stops,
                                double flatness) {
    // A flat gradient is a round one squeezed vertically. The squeeze also moves the centre, so cy
    // is divided by the flatness first: centre 60 with flatness 0.5 is written as 120 and lands on
    // 60 again. Radius 20 then reaches 20 sideways and 10 up and down. Flatness must not be 0.
    std::string geometry =
        Attribute("cx", centre.x) + Attribute("cy", centre.y / flatness) + Attribute("r", radius);
    if (flatness != 1) {
        geometry += Attribute("gradientTransform", "scale(1 " + Number(flatness, 3) + ")");
    }
    return Fill(AddGradient("radialGradient", geometry, stops));
}

std::string SvgDrawing::AddGradient(std::string_view element, std::string_view geometry,
                                    std::span<const GradientStop> stops) {
    std::string id = "g";
    id += std::to_string(gradientCount_++);
    definitions_.append("<").append(element).append(Attribute("id", id));
    // Coordinates are those of the picture, not of the filled shape's box, so one gradient can run
    // on across several shapes.
    definitions_.append(Attribute("gradientUnits", "userSpaceOnUse")).append(geometry).append(">");
    for (const GradientStop& stop : stops) {
        definitions_ += "<stop" + Attribute("offset", Number(stop.offset, 2)) +
                        Attribute("stop-color", CssColour(stop.colour)) +
                        OpacityAttribute("stop-opacity", stop.opacity) + "/>";
    }
    definitions_.append("</").append(element).append(">\n");
    return "url(#" + id + ")";
}

Fill SvgDrawing::Shaded(Colour base, Point lit, Point dark) {
    // A channel of 100 runs from 169 at the lit point through 100 to 60 at the dark one.
    return Gradient(lit, dark, {{0, Lighter(base, 0.45)}, {0.45, base}, {1, Darker(base, 0.4)}});
}

void SvgDrawing::Shape(const std::string& path, const Fill& fill, double outlineWidth) {
    // The stroke lies centred on the path, so half of the outline's width falls outside the shape.
    elements_ += "<path" + Attribute("d", path) + Attribute("fill", fill.Css()) +
                 StrokeAttributes(ink_, outlineWidth) + "/>";
}

void SvgDrawing::Circle(Point centre, double radius, const Fill& fill, double outlineWidth) {
    elements_ += "<circle" + Attribute("cx", centre.x) + Attribute("cy", centre.y) + Attribute("r", radius) +
                 Attribute("fill", fill.Css()) + StrokeAttributes(ink_, outlineWidth) + "/>";
}

void SvgDrawing::Patch(const std::string& path, const Fill& fill, double opacity) {
    elements_ += "<path" + Attribute("d", path) + Attribute("fill", fill.Css()) +
                 OpacityAttribute("fill-opacity", opacity) + "/>";
}

void SvgDrawing::Ellipse(Point centre, double radiusX, double radiusY, const Fill& fill, double opacity) {
    elements_ += "<ellipse" + Attribute("cx", centre.x) + Attribute("cy", centre.y) +
                 Attribute("rx", radiusX) + Attribute("ry", radiusY) + Attribute("fill", fill.Css()) +
                 OpacityAttribute("fill-opacity", opacity) + "/>";
}

void SvgDrawing::Patches(const std::vector<Path>& paths, const Fill& fill, double opacity) {
    // The paths inherit fill and opacity from the group, but the opacity applies to each path by
    // itself: where two translucent paths overlap, the colour is stronger.
    elements_ += "<g" + Attribute("fill", fill.Css()) + OpacityAttribute("fill-opacity", opacity) + ">";
    for (const Path& path : paths) {
        if (!path.Empty()) {
            elements_ += "<path d=\"" + path.Data() + "\"/>";
        }
    }
    elements_ += "</g>\n";
}

void SvgDrawing::Line(const std::string& path, Colour colour, double width, double opacity) {
    // SVG fills paths with black unless told otherwise, which would close an open line into a
    // shape.
    elements_ += "<path" + Attribute("d", path) + " fill=\"none\"" + StrokeAttributes(colour, width) +
                 OpacityAttribute("stroke-opacity", opacity) + "/>";
}

void SvgDrawing::OutlinedLine(const std::string& path, Colour colour, double width, double edgeWidth) {
    // The wider ink line has to come first, so that the coloured one covers its middle: width 4
    // with edge 1 gives 6 units of ink, of which 1 shows on each side.
    Line(path, ink_, width + 2 * edgeWidth);
    Line(path, colour, width);
}

void SvgDrawing::Put(const SvgDrawing& other, Rect area, double angle) {
    const Rect& box = other.viewBox_;
    // The smaller ratio fits the whole view box without distortion: a box of 100 by 50 in an area
    // of 50 by 50 gets 0.5 and fills 50 by 25, centred. The box must have a width and height other
    // than 0. Nothing is clipped, and a turned picture may reach beyond the area.
    const double scale = std::min(area.width / box.width, area.height / box.height);
    const Point middle = {area.x + area.width / 2, area.y + area.height / 2};
    // SVG applies the list from right to left: the box's centre moves to the origin, is scaled and
    // turned there, and then goes to the middle of the area. In another order the picture would
    // turn around the wrong point.
    const std::string transform = "translate(" + Number(middle.x, 2) + " " + Number(middle.y, 2) +
                                  ") rotate(" + Number(angle) + ") scale(" + Number(scale, 4) +
                                  ") translate(" + Number(-box.x - box.width / 2, 2) + " " +
                                  Number(-box.y - box.height / 2, 2) + ")";
    PutTransformed(other, transform);
}

void SvgDrawing::PutTurned(const SvgDrawing& other, Point pivot, double angle) {
    // No scaling or shifting: both drawings must use the same coordinates, in which the pivot is
    // given too.
    PutTransformed(other, "rotate(" + Number(angle) + " " + Number(pivot.x) + " " + Number(pivot.y) + ")");
}

void SvgDrawing::PutTransformed(const SvgDrawing& other, std::string_view transform) {
    // The guest's gradients get names of their own.
    const std::string prefix = "p" + std::to_string(guestCount_++);
    definitions_ += WithPrefix(other.definitions_, " id=\"", prefix);
    const std::string elements = WithPrefix(other.elements_, "url(#", prefix);
    if (transform.empty()) {
        elements_ += elements;
    } else {
        elements_ += "<g" + Attribute("transform", transform) + ">" + elements + "</g>\n";
    }
}

std::string SvgDrawing::Str() const {
    const std::string viewBox = Number(viewBox_.x) + " " + Number(viewBox_.y) + " " + Number(viewBox_.width) +
                                " " + Number(viewBox_.height);
    return "<svg xmlns=\"http://www.w3.org/2000/svg\"" + Attribute("width", viewBox_.width) +
           Attribute("height", viewBox_.height) + Attribute("viewBox", viewBox) + "><defs>" + definitions_ +
           "</defs>\n" + elements_ + "</svg>\n";
}

} // namespace art
