#include "art/fish/Fish.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace art {

namespace {

constexpr double pi = std::numbers::pi;
constexpr double noseX = 14;
constexpr double middleY = 55;
constexpr double bodyLength = 140;
constexpr double tailLength = 30;
constexpr int outlineSteps = 44;

// Same look, same picture: the marks' irregularity comes from a generator seeded with the colours.
class Dice {
public:
    explicit Dice(const FishColours& colours)
        : state_(colours.back.red * 65599u + colours.flank.green * 257u + colours.belly.blue + 7u) {}

    double next() {
        state_ = state_ * 1664525u + 1013904223u;
        return (state_ >> 8 & 0xffff) / 65536.0;
    }

private:
    unsigned state_;
};

// The body's outline, and the way from body coordinates to the canvas.
class BodyOutline {
public:
    explicit BodyOutline(const FishLook& look)
        : body_(look.body), start_(noseX + look.body.beakLength), length_(bodyLength - look.body.beakLength),
          halfDepth_(look.depth * bodyLength / 2) {}

    double halfDepth() const { return halfDepth_; }
    double length() const { return length_; }
    double above(double along) const { return thickness(along) * (2 - body_.bellyShare); }
    double below(double along) const { return thickness(along) * body_.bellyShare; }

    double centreY(double along) const { return middleY - body_.bend / 2 * std::cos(3 * pi * along); }

    // `across` is -1 on the back, 0 on the middle line and 1 on the belly.
    Point at(double along, double across) const {
        const double reach = across < 0 ? above(along) : below(along);
        return {start_ + along * length_, centreY(along) + across * reach};
    }

private:
    double thickness(double along) const {
        const double snoutEnd = body_.snout + 0.12;
        if (body_.snout <= 0 || along >= snoutEnd) {
            return roundedThickness(along) * halfDepth_;
        }
        const double way = along / snoutEnd;
        const double rise = way * way * (3 - 2 * way); // leaves the tip and meets the body without a kink
        return (body_.snoutTip + (roundedThickness(snoutEnd) - body_.snoutTip) * rise) * halfDepth_;
    }

    // The spindle shape that all bodies start from, as a share of the depth.
    double roundedThickness(double along) const {
        constexpr double noseThickness = 0.1;
        if (along < body_.humpAt) {
            const double way = along / body_.humpAt;
            return noseThickness + (1 - noseThickness) * std::pow(std::sin(pi / 2 * way), body_.bluntness);
        }
        const double way = (along - body_.humpAt) / (1 - body_.humpAt);
        const double taper = std::max(0.0, 0.5 * (1 + std::cos(pi * way)));
        return body_.tailRoot + (1 - body_.tailRoot) * std::pow(taper, 0.85);
    }

    const FishBody& body_;
    double start_;
    double length_;
    double halfDepth_;
};

// The upper half of a symmetric tail fin. x is in canvas units from the root, y in tail heights.
struct TailHalf {
    double rootControlX;
    Point edgeControl;
    Point tip;
    Point innerControl1;
    Point innerControl2;
    double notchX;
};

constexpr TailHalf roundTail = {4, {8, 0.8}, {16, 0.75}, {23, 0.67}, {26.5, 0.34}, 26.5};
constexpr TailHalf squareTail = {7, {14, 0.85}, {25, 0.9}, {24, 0.6}, {23.5, 0.3}, 23.5};
constexpr TailHalf forkedTail = {8, {16, 0.95}, {30, 1}, {27, 0.45}, {18, 0.2}, 17};
constexpr TailHalf lunateTail = {6, {9, 1.05}, {26, 1.25}, {19.5, 0.92}, {15.7, 0.46}, 15.5};

const TailHalf& tailHalf(Tail tail) {
    switch (tail) {
    case Tail::Round:
        return roundTail;
    case Tail::Square:
        return squareTail;
    case Tail::Lunate:
        return lunateTail;
    default:
        return forkedTail;
    }
}

// Height of a fin's edge over its base; `way` runs from 0 at the front end to 1 at the rear end.
double finProfile(FinShape shape, double way) {
    switch (shape) {
    case FinShape::Spiny:
        return std::pow(std::sin(pi * std::min(1.0, way * 0.75 + 0.2)), 0.8);
    case FinShape::Triangle:
        return way < 0.22 ? way / 0.22 : std::pow(1 - (way - 0.22) / 0.78, 1.3) * 0.95 + 0.05;
    case FinShape::Sail:
        return std::sin(pi * (way * 0.8 + 0.18));
    case FinShape::Ribbon:
        return std::pow(std::sin(pi * std::min(0.96, way + 0.04)), 0.3);
    case FinShape::Soft:
        break;
    }
    return way < 0.25 ? std::sin(way / 0.25 * pi / 2) : 1 - 0.62 * (way - 0.25) / 0.75;
}

class FishPainter {
public:
    explicit FishPainter(const FishLook& look)
        : look_(look), body_(look.body), colours_(look.colours), outline_(look), dice_(look.colours),
          drawing_(animalCanvas), headEnd_(std::min(0.34, 0.24 + body_.snout * 0.7)) {
        const Colour skin = mix(colours_.back, colours_.flank, 0.15);
        drawing_.setInk(mix(skin, 0x101622, 0.62));
    }

    // From the far side to the near side.
    std::string paint() {
        drawBeak();
        drawTail();
        drawUnpairedFins();
        if (body_.pelvicAt > 0) {
            drawPairedFin({body_.pelvicAt, 0.85}, std::min(1.0, 0.55 + look_.depth), 0.05);
        }
        drawSkin();
        for (const MarkLayer& layer : look_.marks) {
            drawMark(layer);
        }
        drawLight();
        drawHead();
        drawBodyLine();
        drawMouth();
        drawBarbels();
        drawEye();
        if (body_.pectoralSize > 0) {
            drawPairedFin({headEnd_ + 0.05, 0.3}, std::min(1.0, 0.6 + look_.depth) * body_.pectoralSize,
                          0.12);
        }
        return drawing_.str();
    }

private:
    static constexpr double lineWidth = 1.3;

    Colour inkColour() const { return drawing_.inkColour(); }

    void drawFinRays(const PathText& rays) {
        if (!rays.empty()) {
            drawing_.line(rays.str(), mix(colours_.fins, inkColour(), 0.6), 0.7, 0.45);
        }
    }

    void drawTail() {
        const double rootX = outline_.at(1, 0).x - 3;
        const double y = outline_.centreY(1);
        const double height = outline_.halfDepth() * 0.95 * body_.tailHeight + 6;
        const Fill fill = drawing_.gradient({rootX, 0}, {rootX + tailLength, 0},
                                            {{0, colours_.flank},
                                             {0.22, mix(colours_.fins, colours_.flank, 0.5)},
                                             {0.6, colours_.fins},
                                             {1, lighter(colours_.fins, 0.15)}});
        if (body_.tail == Tail::Pointed) {
            drawing_.shape(pointedTailPath(rootX, y), fill, lineWidth);
        } else if (body_.tail == Tail::Shark) {
            drawing_.shape(sharkTailPath(rootX, y, height), fill, lineWidth);
        } else {
            drawing_.shape(symmetricTailPath(rootX, y, height), fill, lineWidth);
            drawTailRays(rootX, y, height);
        }
    }

    std::string symmetricTailPath(double x, double y, double height) const {
        const TailHalf& half = tailHalf(body_.tail);
        const double above = std::max(2.0, outline_.above(1));
        const double below = std::max(2.0, outline_.below(1));
        const auto up = [&](Point p) { return Point{x + p.x, y - p.y * height}; };
        const auto down = [&](Point p) { return Point{x + p.x, y + p.y * height}; };
        return path("M", x - 4, y - above * 0.9,                                                           //
                    "C", x + half.rootControlX, y - above, up(half.edgeControl), up(half.tip),             //
                    "C", up(half.innerControl1), up(half.innerControl2), x + half.notchX, y,               //
                    "C", down(half.innerControl2), down(half.innerControl1), down(half.tip),               //
                    "C", down(half.edgeControl), x + half.rootControlX, y + below, x - 4, y + below * 0.9, //
                    "Z");
    }

    std::string pointedTailPath(double x, double y) const {
        const double above = std::max(0.6, outline_.above(1));
        const double below = std::max(0.6, outline_.below(1));
        return path("M", x - 4, y - above * 0.9,                                         //
                    "C", x + 8, y - above - 1, x + 20, y - 3, x + tailLength - 4, y + 1, //
                    "C", x + 20, y + 4, x + 8, y + below + 1, x - 4, y + below * 0.9, "Z");
    }

    std::string sharkTailPath(double x, double y, double height) const {
        const double above = std::max(2.0, outline_.above(1));
        const double below = std::max(2.0, outline_.below(1));
        return path("M", x - 4, y - above * 0.9,                                                           //
                    "C", x + 8, y - above, x + 18, y - height * 1.2, x + tailLength + 2, y - height * 1.5, //
                    "C", x + 20, y - height * 0.4, x + 12, y - 1, x + 13, y + height * 0.75,               //
                    "C", x + 6, y + height * 0.5, x + 2, y + below + 1, x - 4, y + below * 0.9, "Z");
    }

    void drawTailRays(double rootX, double y, double height) {
        const bool isForked = body_.tail == Tail::Forked || body_.tail == Tail::Lunate;
        PathText rays;
        for (int i = -3; i <= 3; ++i) {
            const double side = i / 3.0;
            const double reach = isForked ? 0.42 + 0.26 * std::abs(side) : 0.68;
            rays.add("M").add(rootX + 5).add(y + side * outline_.above(1) * 0.7);
            rays.add("L").add(rootX + tailLength * reach).add(y + side * height * 0.6);
        }
        drawFinRays(rays);
    }

    void drawUnpairedFins() {
        for (const Fin& fin : body_.back) {
            drawUnpairedFin(fin, -1);
        }
        for (const Fin& fin : body_.under) {
            drawUnpairedFin(fin, 1);
        }
        if (body_.adiposeFin) {
            const Point root = outline_.at(0.83, -0.85);
            drawing_.shape(path("M", root, "q 2 -7 9 -6 q -3 3 -3 7 z"), colours_.fins, lineWidth);
        }
    }

    // `side` is -1 on the back and 1 on the belly.
    void drawUnpairedFin(const Fin& fin, int side) {
        if (fin.height <= 0) {
            return;
        }
        const bool isSpiny = fin.shape == FinShape::Spiny;
        const int steps = isSpiny ? 9 : 18;
        const double height = fin.height * bodyLength * 0.62;
        const double lean = fin.shape == FinShape::Ribbon ? 2 : height * 0.38;
        const auto base = [&](double way) {
            return outline_.at(fin.from + (fin.to - fin.from) * way, side * 0.86);
        };
        const auto edge = [&](double way, double share) {
            const Point root = base(way);
            return Point{root.x + lean * share, root.y + side * finProfile(fin.shape, way) * height * share};
        };

        PathText shape;
        PathText rays;
        shape.through(base(0));
        for (int i = 0; i <= steps; ++i) {
            const double way = double(i) / steps;
            if (isSpiny && i > 0) {
                shape.through(edge(way - 0.5 / steps, 0.8)); // the skin sags between two spines
            }
            shape.through(edge(way, 1));
            if (i > 0 && i < steps && (isSpiny || i % 2 == 0)) {
                rays.add("M").add(base(way)).add("L").add(edge(way, isSpiny ? 0.97 : 0.82));
            }
        }
        for (int i = steps; i > 0; --i) { // back along the body, which may be bent
            shape.through(base(double(i) / steps));
        }
        shape.add("Z");

        const double rootY = base(0.4).y;
        const Colour bodyColour = side < 0 ? colours_.back : colours_.flank;
        const Fill fill = drawing_.gradient({0, rootY}, {0, rootY + side * height},
                                            {{0, mix(colours_.fins, bodyColour, 0.55)}, {1, colours_.fins}});
        drawing_.shape(shape.str(), fill, lineWidth);
        drawFinRays(rays);
    }

    struct BodyPosition {
        double along;
        double across;
    };

    void drawPairedFin(BodyPosition position, double size, double lightness) {
        const Point root = outline_.at(position.along, position.across);
        drawing_.shape(path("M", root, "c", 4 * size, 1 * size, 13 * size, 5 * size, 16 * size, 13 * size, //
                            "c", -6 * size, 0.5 * size, -15 * size, -3 * size, -17 * size, -9 * size, "z"),
                       lighter(colours_.fins, lightness), lineWidth);
        PathText rays;
        for (int i = 0; i < 3; ++i) {
            rays.add("M").add(root.x + size).add(root.y + 2 * size);
            rays.add("L").add(root.x + (12 - 3.2 * i) * size).add(root.y + (10 - 0.6 * i) * size);
        }
        drawFinRays(rays);
    }

    void drawSkin() {
        PathText shape;
        for (int i = 0; i <= outlineSteps; ++i) {
            shape.through(outline_.at(double(i) / outlineSteps, -1));
        }
        const Point tailRoot = outline_.at(1, 0);
        shape.add("Q").add(tailRoot.x + 7).add(tailRoot.y).add(outline_.at(1, 1));
        for (int i = outlineSteps - 1; i >= 0; --i) {
            shape.through(outline_.at(double(i) / outlineSteps, 1));
        }
        shape.add("Z");
        if (body_.bend > 0) { // an upright gradient would not follow the windings
            drawing_.patch(shape.str(), colours_.flank);
            drawLengthwiseBand(-1, -0.35, colours_.back);
            drawLengthwiseBand(0.45, 1, colours_.belly);
        } else {
            drawing_.patch(shape.str(), skinFill());
        }
    }

    void drawLengthwiseBand(double top, double bottom, Colour colour) {
        PathText band;
        for (int i = 0; i <= outlineSteps; ++i) {
            band.through(outline_.at(double(i) / outlineSteps, top));
        }
        for (int i = outlineSteps; i >= 0; --i) {
            band.through(outline_.at(double(i) / outlineSteps, bottom));
        }
        band.add("Z");
        drawing_.patch(band.str(), colour, 0.85);
    }

    Fill skinFill() {
        const double top = middleY - outline_.above(body_.humpAt);
        const double bottom = middleY + outline_.below(body_.humpAt);
        return drawing_.gradient({0, top}, {0, bottom},
                                 {{0, darker(colours_.back, 0.12)},
                                  {0.22, colours_.back},
                                  {0.48, colours_.flank},
                                  {0.72, mix(colours_.flank, colours_.belly, 0.6)},
                                  {1, colours_.belly}});
    }

    // A spindle-shaped stripe along the body.
    void drawStripe(double from, double to, double top, double bottom, Colour colour, double opacity) {
        constexpr int steps = 16;
        const double middle = (top + bottom) / 2;
        const double reach = (bottom - top) / 2;
        const auto edge = [&](int i, int side) {
            const double way = double(i) / steps;
            return outline_.at(from + (to - from) * way, middle + side * reach * std::sin(pi * way));
        };
        PathText stripe;
        for (int i = 0; i <= steps; ++i) {
            stripe.through(edge(i, -1));
        }
        for (int i = steps; i >= 0; --i) {
            stripe.through(edge(i, 1));
        }
        stripe.add("Z");
        drawing_.patch(stripe.str(), colour, opacity);
    }

    void drawMark(const MarkLayer& layer) {
        switch (layer.mark) {
        case Mark::None:
            break;
        case Mark::Bars:
            drawBars(7, 0.022, layer.colour);
            break;
        case Mark::Bands:
            drawBars(4, 0.05, layer.colour);
            break;
        case Mark::Stripe:
            drawStripe(headEnd_ - 0.02, 0.99, -0.14, 0.1, layer.colour, 0.75);
            break;
        case Mark::Pinstripes:
            drawPinstripes(layer.colour);
            break;
        case Mark::Flush:
            drawStripe(headEnd_ - 0.05, 0.98, -0.18, 0.32, layer.colour, 0.55);
            break;
        case Mark::Spots:
            drawSpots(5, 13, 0.8, 0.7, layer.colour);
            break;
        case Mark::BigSpots:
            drawSpots(4, 8, 1.7, 1.3, layer.colour);
            break;
        case Mark::Blotches:
            drawBlotches(layer.colour);
            break;
        case Mark::Patches:
            drawPatches(layer.colour);
            break;
        case Mark::Squiggles:
            drawSquiggles(layer.colour);
            break;
        case Mark::TailSpot:
            drawRoundSpot({0.92, -0.1}, layer.colour);
            break;
        case Mark::GillSpot:
            drawRoundSpot({headEnd_ + 0.02, -0.28}, layer.colour);
            break;
        case Mark::SideSpot:
            drawRoundSpot({0.6, -0.3}, layer.colour);
            break;
        case Mark::Scutes:
            drawScutes(layer.colour);
            break;
        case Mark::Prickles:
            drawPrickles(layer.colour);
            break;
        case Mark::GillPores:
            drawGillPores(layer.colour);
            break;
        case Mark::Head:
            drawing_.patch(headPath(), layer.colour, 0.95);
            break;
        }
    }

    void drawBars(int count, double halfWidth, Colour colour) {
        constexpr int steps = 8;
        const double first = headEnd_ + 0.07;
        for (int i = 0; i < count; ++i) {
            const double along = first + (0.93 - first) * i / (count - 1);
            const double width = halfWidth * (1 - 0.35 * i / count);
            const auto edge = [&](int step, int side) {
                const double across = -0.97 + 1.55 * step / steps;
                const double waviness = 0.012 * std::sin(across * 4);
                return outline_.at(std::min(1.0, along + side * width * (1 - step / 9.0) - waviness), across);
            };
            PathText bar;
            for (int step = 0; step <= steps; ++step) {
                bar.through(edge(step, -1));
            }
            for (int step = steps; step >= 0; --step) {
                bar.through(edge(step, 1));
            }
            bar.add("Z");
            drawing_.patch(bar.str(), colour, 0.72);
        }
    }

    void drawPinstripes(Colour colour) {
        PathText lines;
        for (double across = -0.7; across < 0.55; across += 0.2) {
            lines.add("M").add(outline_.at(headEnd_ + 0.05, across));
            for (double along = headEnd_ + 0.1; along < 0.98; along += 0.05) {
                lines.add("L").add(outline_.at(along, across));
            }
        }
        drawing_.line(lines.str(), colour, 1.2, 0.7);
    }

    void drawSpots(int rows, int columns, double smallest, double variation, Colour colour) {
        const double size = std::clamp(outline_.halfDepth() / 18, 0.65, 1.2);
        for (int row = 0; row < rows; ++row) {
            for (int column = 0; column < columns; ++column) {
                const double place = column + 0.5 * (row % 2) + 0.35 * dice_.next();
                const double along = headEnd_ + 0.03 + (0.92 - headEnd_) * place / columns;
                const double across = -0.8 + row * 1.2 / rows + 0.1 * dice_.next();
                const double radius = size * (smallest + variation * dice_.next());
                drawing_.ellipse(outline_.at(std::min(along, 0.97), across), radius, radius, colour, 0.8);
            }
        }
    }

    void drawBlotches(Colour colour) {
        constexpr int count = 16;
        for (int i = 0; i < count; ++i) {
            const double along = headEnd_ + 0.04 + (0.9 - headEnd_) * dice_.next();
            const Point centre = outline_.at(along, -0.75 + 1.05 * dice_.next());
            const double radius = 1.5 + outline_.halfDepth() * 0.14 * (0.6 + dice_.next());
            const double roomAbove = centre.y - outline_.at(along, -1).y - 0.5;
            drawing_.ellipse(centre, radius * 1.7, std::min(radius * 0.8, roomAbove), colour, 0.42);
        }
    }

    // Saddles that follow the back, as breeders like them.
    void drawPatches(Colour colour) {
        constexpr double places[][2] = {{0.05, 0.2}, {0.3, 0.56}, {0.68, 0.88}};
        for (const auto& [from, to] : places) {
            PathText patch;
            constexpr int steps = 10;
            for (int i = 0; i <= steps; ++i) {
                patch.through(outline_.at(from + (to - from) * i / steps, -0.98));
            }
            for (int i = steps; i >= 0; --i) {
                const double way = double(i) / steps;
                const double hang = std::pow(std::sin(pi * way), 0.45) * (0.7 + 0.35 * dice_.next());
                patch.through(outline_.at(from + (to - from) * way, -0.98 + hang));
            }
            patch.add("Z");
            drawing_.patch(patch.str(), colour, 0.92);
        }
    }

    void drawSquiggles(Colour colour) {
        PathText lines;
        for (int i = 0; i < 13; ++i) {
            const double along = headEnd_ + 0.03 + i * 0.052;
            const double across = -0.9 + 0.15 * dice_.next();
            lines.add("M").add(outline_.at(along, across));
            lines.add("Q").add(outline_.at(along + 0.03, across + 0.25));
            lines.add(outline_.at(along + 0.005, across + 0.4 + 0.3 * dice_.next()));
        }
        drawing_.line(lines.str(), colour, 1.8, 0.6);
    }

    void drawRoundSpot(BodyPosition position, Colour colour) {
        const double radius = 1.4 + outline_.halfDepth() * 0.08;
        drawing_.ellipse(outline_.at(position.along, position.across), radius, radius, colour);
    }

    void drawScutes(Colour colour) {
        for (const double across : {-0.92, -0.05}) {
            for (int i = 0; i < 13; ++i) {
                const Point centre = outline_.at(headEnd_ + 0.03 + i * 0.054, across);
                const double size = 2.1 - 0.08 * i;
                const double width = size * 1.3;
                drawing_.shape(path("M", centre.x - width, centre.y, "l", width, -size, "l", width, size, //
                                    "l", -width, size, "z"),
                               colour, 0.5);
            }
        }
    }

    void drawPrickles(Colour colour) {
        PathText prickles;
        for (int row = 0; row < 6; ++row) {
            for (int column = 0; column < 10; ++column) {
                const double along = headEnd_ + 0.02 + (column + 0.5 * (row % 2)) * 0.062;
                prickles.add("M").add(outline_.at(along, -0.85 + row * 0.32)).add("l 2.2 -1.6");
            }
        }
        drawing_.line(prickles.str(), colour, 1.3, 0.8);
    }

    void drawGillPores(Colour colour) {
        for (int i = 0; i < 7; ++i) {
            drawing_.ellipse(outline_.at(0.12 + i * 0.022, 0), 0.9, 0.9, colour);
        }
    }

    void drawScales() {
        const double step = look_.depth > 0.25 ? 0.045 : 0.04;
        const double rowHeight = std::min(0.4, 3.9 / outline_.halfDepth());
        PathText scales;
        int row = 0;
        for (double across = -0.82; across < 0.8; across += rowHeight, ++row) {
            for (double along = headEnd_ + 0.03 + (row % 2) * step / 2; along < 0.97; along += step) {
                const Point centre = outline_.at(along, across);
                scales.add("M").add(centre.x).add(centre.y - 2.1).add("q 2.3 2.1 0 4.2");
            }
        }
        drawing_.line(scales.str(), inkColour(), 0.8, 0.2);
    }

    void drawLight() {
        if (body_.scales) {
            drawScales();
        }
        drawStripe(0.1 + body_.snout, 0.93, -0.84, -0.46, white, 0.3);
        drawStripe(0.2, 0.92, 0.62, 0.96, mix(colours_.flank, inkColour(), 0.5), 0.16);
    }

    Point gillCoverEdge(double across) const {
        return outline_.at(headEnd_ + 0.045 * (1 - across * across), across);
    }

    std::string headPath() const {
        constexpr int steps = 12;
        PathText head;
        for (int i = 0; i <= steps; ++i) {
            head.through(outline_.at(headEnd_ * i / steps, -1));
        }
        for (int i = 1; i < 8; ++i) {
            head.through(gillCoverEdge(-1 + i / 4.0));
        }
        for (int i = steps; i >= 0; --i) {
            head.through(outline_.at(headEnd_ * i / steps, 1));
        }
        head.add("Z");
        return head.str();
    }

    void drawHead() {
        drawing_.patch(headPath(), mix(colours_.back, colours_.flank, 0.3), 0.2);

        if (body_.pectoralSize > 0) { // lampreys have neither gill cover nor pectoral fins
            PathText gillCover;
            for (int i = 1; i <= 9; ++i) {
                gillCover.through(gillCoverEdge(-0.72 + 1.6 * i / 9));
            }
            drawing_.line(gillCover.str(), inkColour(), 1.4, 0.7);
        }
    }

    void drawBodyLine() {
        PathText line;
        for (int i = outlineSteps; i >= 0; --i) {
            line.through(outline_.at(double(i) / outlineSteps, -1));
        }
        if (body_.beak != Beak::None) { // no line between head and beak
            line.add("M").add(outline_.at(0, 1));
        }
        for (int i = 0; i <= outlineSteps; ++i) {
            line.through(outline_.at(double(i) / outlineSteps, 1));
        }
        drawing_.line(line.str(), inkColour(), lineWidth);
    }

    void drawBeak() {
        const Point top = outline_.at(0.05, -0.9);
        const Point bottom = outline_.at(0.05, 0.9);
        const double tipX = noseX - 4;
        const double y = middleY;
        const Fill fill = drawing_.shadedDown(mix(colours_.back, colours_.flank, 0.6), y - 5, y + 6);
        switch (body_.beak) {
        case Beak::None:
            break;
        case Beak::Needle:
            drawing_.shape(path("M", top, "L", tipX, y - 0.8, "L", tipX, y + 1.2, "L", bottom, "Z"), fill,
                           lineWidth);
            drawing_.line(path("M", tipX, y + 0.2, "L", top.x, y + 1.5), inkColour(), 0.9);
            break;
        case Beak::Paddle:
            drawing_.shape(path("M", top, "C", top.x - 14, y - 4, tipX + 22, y - 7, tipX + 6, y - 6, //
                                "Q", tipX - 4, y - 1, tipX + 6, y + 4,                               //
                                "C", tipX + 22, y + 5, top.x - 14, y + 3, bottom, "Z"),
                           fill, lineWidth);
            break;
        }
    }

    struct MouthLine {
        double length;
        double start;
        double end;
    };

    MouthLine mouthLine() const {
        const double length = body_.snout > 0 ? 0.09 + body_.snout * 0.6 : 0.075;
        switch (body_.mouth) {
        case Mouth::Upturned:
            return {length, -0.5, 0.3};
        case Mouth::Under:
            return {length, 0.75, 0.95};
        case Mouth::Wide:
            return {length + 0.045, 0.05, 0.5};
        case Mouth::Straight:
            break;
        }
        return {length, 0.15, 0.45};
    }

    void drawMouth() {
        if (body_.beak == Beak::Needle) {
            return; // the beak has its own line
        }
        const MouthLine mouth = mouthLine();
        const Point start = outline_.at(0.004, mouth.start);
        const Point middle = outline_.at(mouth.length * 0.6, mouth.start + 0.1);
        const Point end = outline_.at(mouth.length, mouth.end);
        if (body_.teeth) {
            drawTeeth(start, end);
        }
        drawing_.line(path("M", start, "Q", middle, end), inkColour(), lineWidth);
    }

    void drawTeeth(Point start, Point end) {
        constexpr int count = 5;
        PathText teeth;
        for (int i = 0; i < count; ++i) {
            const double way = (i + 0.3) / count;
            teeth.add("M")
                .add(start.x + (end.x - start.x) * way)
                .add(start.y + (end.y - start.y) * way - 0.4);
            teeth.add("l 1.8 0 l -0.9 2.8 z");
        }
        drawing_.shape(teeth.str(), white, 0.4);
    }

    void drawBarbels() {
        // Long whiskers spread forwards and backwards, short ones hang.
        const double firstSweep = body_.barbelLength > 12 ? -0.9 : -0.1;
        for (int i = 0; i < body_.barbels; ++i) {
            const Point root = outline_.at(0.02 + 0.016 * i, 0.85);
            const double sweep = (firstSweep + 0.4 * i) * body_.barbelLength;
            const double drop = body_.barbelLength * (i % 2 ? 0.75 : 1);
            drawing_.line(path("M", root, "q", sweep * 0.7, drop * 0.3, sweep, drop), inkColour(), lineWidth);
        }
    }

    void drawEye() {
        const Point centre = outline_.at(0.115 + body_.snout * 0.75, -0.38);
        const double radius = (2.6 + outline_.halfDepth() * 0.055) * body_.eyeSize;
        drawing_.circle(centre, radius, colours_.iris, 1);
        drawing_.circle(centre, radius * 0.6, 0x10141c, 0);
        drawing_.circle({centre.x - radius * 0.25, centre.y - radius * 0.3}, radius * 0.26, white, 0);
    }

    const FishLook& look_;
    const FishBody& body_;
    const FishColours& colours_;
    BodyOutline outline_;
    Dice dice_;
    SvgDrawing drawing_;
    double headEnd_;
};

} // namespace

std::string drawFish(const FishLook& look) {
    return FishPainter(look).paint();
}

} // namespace art
