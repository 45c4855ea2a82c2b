#include "art/draw/SvgDrawing.h"

#include <cstdio>

namespace art {

namespace {

// One decimal is finer than a pixel at every size the game shows, and keeps the files small.
std::string number(double value, int decimals = 1) {
    char buffer[32];
    std::snprintf(buffer, sizeof buffer, "%.*f", decimals, value);
    return buffer;
}

std::string attribute(std::string_view name, std::string_view value) {
    std::string result = " ";
    result.append(name).append("=\"").append(value).append("\"");
    return result;
}

std::string attribute(std::string_view name, double value) {
    return attribute(name, number(value));
}

std::string opacityAttribute(std::string_view name, double opacity) {
    return opacity < 1 ? attribute(name, number(opacity, 2)) : std::string();
}

std::string strokeAttributes(Colour colour, double width) {
    if (width <= 0) {
        return {};
    }
    return attribute("stroke", cssColour(colour)) + attribute("stroke-width", width) +
           " stroke-linejoin=\"round\" stroke-linecap=\"round\"";
}

} // namespace

std::string cssColour(Colour colour) {
    char buffer[8];
    std::snprintf(buffer, sizeof buffer, "#%02x%02x%02x", unsigned(colour.red), unsigned(colour.green),
                  unsigned(colour.blue));
    return buffer;
}

PathText& PathText::add(std::string_view commands) {
    text_ += ' '; // the text may begin with a number
    text_ += commands;
    return *this;
}

PathText& PathText::add(double value) {
    text_ += ' ';
    text_ += number(value);
    return *this;
}

PathText& PathText::add(Point point) {
    return add(point.x).add(point.y);
}

PathText& PathText::through(Point point) {
    return add(empty() ? "M" : "L").add(point);
}

Fill SvgDrawing::gradient(Point from, Point to, std::span<const GradientStop> stops) {
    return Fill(addGradient("linearGradient",
                            attribute("x1", from.x) + attribute("y1", from.y) + attribute("x2", to.x) +
                                attribute("y2", to.y),
                            stops));
}

Fill SvgDrawing::radialGradient(Point centre, double radius, std::span<const GradientStop> stops,
                                double flatness) {
    std::string geometry =
        attribute("cx", centre.x) + attribute("cy", centre.y / flatness) + attribute("r", radius);
    if (flatness != 1) {
        geometry += attribute("gradientTransform", "scale(1 " + number(flatness, 3) + ")");
    }
    return Fill(addGradient("radialGradient", geometry, stops));
}

std::string SvgDrawing::addGradient(std::string_view element, std::string_view geometry,
                                    std::span<const GradientStop> stops) {
    const std::string id = name_ + std::to_string(gradientCount_++);
    definitions_.append("<").append(element).append(attribute("id", id));
    definitions_.append(attribute("gradientUnits", "userSpaceOnUse")).append(geometry).append(">");
    for (const GradientStop& stop : stops) {
        definitions_ += "<stop" + attribute("offset", number(stop.offset, 2)) +
                        attribute("stop-color", cssColour(stop.colour)) +
                        opacityAttribute("stop-opacity", stop.opacity) + "/>";
    }
    definitions_.append("</").append(element).append(">\n");
    return "url(#" + id + ")";
}

Fill SvgDrawing::shaded(Colour base, Point lit, Point dark) {
    return gradient(lit, dark, {{0, lighter(base, 0.45)}, {0.45, base}, {1, darker(base, 0.4)}});
}

void SvgDrawing::shape(const std::string& path, const Fill& fill, double outlineWidth) {
    elements_ += "<path" + attribute("d", path) + attribute("fill", fill.css()) +
                 strokeAttributes(ink_, outlineWidth) + "/>";
}

void SvgDrawing::circle(Point centre, double radius, const Fill& fill, double outlineWidth) {
    elements_ += "<circle" + attribute("cx", centre.x) + attribute("cy", centre.y) + attribute("r", radius) +
                 attribute("fill", fill.css()) + strokeAttributes(ink_, outlineWidth) + "/>";
}

void SvgDrawing::patch(const std::string& path, const Fill& fill, double opacity) {
    elements_ += "<path" + attribute("d", path) + attribute("fill", fill.css()) +
                 opacityAttribute("fill-opacity", opacity) + "/>";
}

void SvgDrawing::ellipse(Point centre, double radiusX, double radiusY, const Fill& fill, double opacity) {
    elements_ += "<ellipse" + attribute("cx", centre.x) + attribute("cy", centre.y) +
                 attribute("rx", radiusX) + attribute("ry", radiusY) + attribute("fill", fill.css()) +
                 opacityAttribute("fill-opacity", opacity) + "/>";
}

void SvgDrawing::patches(const std::vector<Path>& paths, const Fill& fill, double opacity) {
    elements_ += "<g" + attribute("fill", fill.css()) + opacityAttribute("fill-opacity", opacity) + ">";
    for (const Path& path : paths) {
        if (!path.empty()) {
            elements_ += "<path d=\"" + path.data() + "\"/>";
        }
    }
    elements_ += "</g>\n";
}

void SvgDrawing::line(const std::string& path, Colour colour, double width, double opacity) {
    elements_ += "<path" + attribute("d", path) + " fill=\"none\"" + strokeAttributes(colour, width) +
                 opacityAttribute("stroke-opacity", opacity) + "/>";
}

void SvgDrawing::outlinedLine(const std::string& path, Colour colour, double width, double edgeWidth) {
    line(path, ink_, width + 2 * edgeWidth);
    line(path, colour, width);
}

void SvgDrawing::put(const SvgDrawing& other, Point origin, double scale) {
    definitions_ += other.definitions_;
    if (origin.x == 0 && origin.y == 0 && scale == 1) {
        elements_ += other.elements_;
        return;
    }
    elements_ += "<g transform=\"translate(" + number(origin.x) + " " + number(origin.y) + ") scale(" +
                 number(scale, 4) + ")\">" + other.elements_ + "</g>\n";
}

std::string SvgDrawing::str() const {
    const std::string viewBox = number(viewBox_.x) + " " + number(viewBox_.y) + " " + number(viewBox_.width) +
                                " " + number(viewBox_.height);
    return "<svg xmlns=\"http://www.w3.org/2000/svg\"" + attribute("width", viewBox_.width) +
           attribute("height", viewBox_.height) + attribute("viewBox", viewBox) + "><defs>" + definitions_ +
           "</defs>\n" + elements_ + "</svg>\n";
}

} // namespace art
