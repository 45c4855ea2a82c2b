/*
 * Paints a fish from its look. BodyOutline turns body coordinates (along the body from nose to
 * tail root, across it from back to belly) into canvas points, and nearly everything in
 * FishPainter is placed through it, so fins, marks and face follow changes of depth, snout or
 * bend. Paint runs the steps from the far side to the near side, and each step covers parts of
 * those before it. Dice supplies repeatable irregularity to some of the marks. A painter is used
 * for one picture, because Paint moves the finished drawing out.
 */
#include "art/fish/Fish.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace art {

namespace {

constexpr double kPi = std::numbers::pi;
// Without a beak the body reaches from x 14 to x 154. The tail's length is added to that, while a
// beak takes its room out of the body's length.
constexpr double kNoseX = 14;
constexpr double kMiddleY = 55;
constexpr double kBodyLength = 140;
constexpr double kTailLength = 30;
// Samples per half of the outline. Skin and body line use the same steps and therefore the same
// points, so the line sits exactly on the skin's edge.
constexpr int kOutlineSteps = 44;

// Same look, same picture: the marks' irregularity comes from a generator seeded with the colours.
class Dice {
public:
    // Only three colour channels enter the seed, so looks that agree in these get the same
    // irregularity. The unsigned arithmetic may wrap around, which is well defined.
    explicit Dice(const FishColours& colours)
        : state_(colours.back.red * 65599u + colours.flank.green * 257u + colours.belly.blue + 7u) {}

    // A linear congruential generator. The result is at least 0 and below 1 and is taken from bits
    // 8 to 23, as the lowest bits of such a generator repeat after few steps. Each call advances
    // the state, so an added or removed call changes all the irregular marks drawn after it.
    double Next() {
        state_ = state_ * 1664525u + 1013904223u;
        return (state_ >> 8 & 0xffff) / 65536.0;
    }

private:
    unsigned state_;
};

// The body's outline, and the way from body coordinates to the canvas.
class BodyOutline {
public:
    // The beak's length moves the start back and shortens the body by the same amount, so the tail
    // root stays at x 154. The depth refers to the full length and does not shrink with a beak.
    // The look's body is kept by reference and has to outlive the outline.
    explicit BodyOutline(const FishLook& look)
        : body_(look.body), start_(kNoseX + look.body.beakLength),
          length_(kBodyLength - look.body.beakLength), halfDepth_(look.depth * kBodyLength / 2) {}

    double HalfDepth() const { return halfDepth_; }
    double Length() const { return length_; }
    // Above and Below share out twice the thickness, so the belly's share shifts the body up or
    // down without making it deeper. With a share of 1.2 and a thickness of 10 there are 8 above
    // the middle line and 12 below.
    double Above(double along) const { return Thickness(along) * (2 - body_.bellyShare); }
    double Below(double along) const { return Thickness(along) * body_.bellyShare; }

    // One and a half waves over the length: the middle line is raised by half the bend at the
    // nose, lowered at a third, raised at two thirds and lowered at the tail root. A bend of 0
    // gives a straight line at kMiddleY.
    double CentreY(double along) const { return kMiddleY - body_.bend / 2 * std::cos(3 * kPi * along); }

    // `across` is -1 on the back, 0 on the middle line and 1 on the belly.
    Point At(double along, double across) const {
        const double reach = across < 0 ? Above(along) : Below(along);
        // The reach is measured straight up or down, not at right angles to a bent middle line.
        // Values in between scale with the local thickness, so a constant `across` gives a line
        // that narrows with the body.
        return {start_ + along * length_, CentreY(along) + across * reach};
    }

private:
    // Half the body's depth at a place, in canvas units. A snout replaces the front of the spindle
    // shape up to `snoutEnd`, where both have the same value.
    double Thickness(double along) const {
        const double snoutEnd = body_.snout + 0.12;
        if (body_.snout <= 0 || along >= snoutEnd) {
            return RoundedThickness(along) * halfDepth_;
        }
        // With a snout of 0.2 the snout ends at 0.32; at 0.16 `way` and `rise` are both 0.5, so
        // the thickness is midway between the snout's tip and the body at 0.32.
        const double way = along / snoutEnd;
        const double rise = way * way * (3 - 2 * way); // leaves the tip and meets the body without a kink
        return (body_.snoutTip + (RoundedThickness(snoutEnd) - body_.snoutTip) * rise) * halfDepth_;
    }

    // The spindle shape that all bodies start from, as a share of the depth.
    double RoundedThickness(double along) const {
        constexpr double kNoseThickness = 0.1;
        // Because of this comparison a hump at 0 never reaches the division by `humpAt`. The hump
        // has to lie before 1, or the rear part would divide by zero at the tail root.
        if (along < body_.humpAt) {
            const double way = along / body_.humpAt;
            // Grows from 0.1 at the nose to 1 at the hump. The sine is at most 1, so a smaller
            // exponent makes a fuller head: a third of the way to the hump, `bluntness` 1 gives
            // 0.55 and 0.5 gives about 0.74.
            return kNoseThickness + (1 - kNoseThickness) * std::pow(std::sin(kPi / 2 * way), body_.bluntness);
        }
        const double way = (along - body_.humpAt) / (1 - body_.humpAt);
        // Falls from 1 at the hump to 0 at the tail root. The lower limit keeps a rounding error
        // from passing a negative base to pow, which would return NaN.
        const double taper = std::max(0.0, 0.5 * (1 + std::cos(kPi * way)));
        // The body never gets thinner than `tailRoot` here, which leaves something for the tail to
        // be attached to.
        return body_.tailRoot + (1 - body_.tailRoot) * std::pow(taper, 0.85);
    }

    const FishBody& body_;
    double start_;
    double length_;
    double halfDepth_;
};

// The upper half of a symmetric tail fin. x is in canvas units from the root, y in tail heights.
struct TailHalf {
    // The points follow the edge from the root over the tip to the notch. Positive y points away
    // from the middle line, and the tail's path mirrors it for the lower half.
    double rootControlX;
    Point edgeControl;
    Point tip;
    Point innerControl1;
    Point innerControl2;
    // Where the rear edge crosses the middle line. Behind the tip's x (26.5 against 16) it gives a
    // rounded tail, before it (17 against 30) a fork.
    double notchX;
};

constexpr TailHalf kRoundTail = {4, {8, 0.8}, {16, 0.75}, {23, 0.67}, {26.5, 0.34}, 26.5};
constexpr TailHalf kSquareTail = {7, {14, 0.85}, {25, 0.9}, {24, 0.6}, {23.5, 0.3}, 23.5};
constexpr TailHalf kForkedTail = {8, {16, 0.95}, {30, 1}, {27, 0.45}, {18, 0.2}, 17};
constexpr TailHalf kLunateTail = {6, {9, 1.05}, {26, 1.25}, {19.5, 0.92}, {15.7, 0.46}, 15.5};

// Called for symmetric tails only. The pointed and the shark tail have paths of their own and
// would otherwise get the forked shape from the default branch.
const TailHalf& TailHalfOf(Tail tail) {
    switch (tail) {
    case Tail::Round:
        return kRoundTail;
    case Tail::Square:
        return kSquareTail;
    case Tail::Lunate:
        return kLunateTail;
    default:
        return kForkedTail;
    }
}

// Height of a fin's edge over its base; `way` runs from 0 at the front end to 1 at the rear end.
double FinProfile(FinShape shape, double way) {
    switch (shape) {
    case FinShape::Spiny:
        // Starts at about 0.65, is highest at `way` 0.4 and ends at about 0.23.
        return std::pow(std::sin(kPi * std::min(1.0, way * 0.75 + 0.2)), 0.8);
    case FinShape::Triangle:
        // Rises straight to 1 at 0.22, then falls in a hollow curve to 0.05, so the rear end does
        // not shrink to nothing.
        return way < 0.22 ? way / 0.22 : std::pow(1 - (way - 0.22) / 0.78, 1.3) * 0.95 + 0.05;
    case FinShape::Sail:
        return std::sin(kPi * (way * 0.8 + 0.18));
    case FinShape::Ribbon:
        // The small exponent makes a long, even edge. The limit of 0.96 stops before the sine's
        // zero, so the rear end is about 0.54 high, just like the front end.
        return std::pow(std::sin(kPi * std::min(0.96, way + 0.04)), 0.3);
    case FinShape::Soft:
        break;
    }
    // The soft fin is at full height after a quarter of its length and slopes down to 0.38 at the
    // rear.
    return way < 0.25 ? std::sin(way / 0.25 * kPi / 2) : 1 - 0.62 * (way - 0.25) / 0.75;
}

class FishPainter {
public:
    // The head ends at 0.24 without a snout and further back with one: a snout of 0.1 gives 0.31,
    // and 0.34 is the limit. The ink is set here because the drawing steps read it back for their
    // lines.
    explicit FishPainter(const FishLook& look)
        : look_(look), body_(look.body), colours_(look.colours), outline_(look), dice_(look.colours),
          drawing_(kAnimalCanvas), headEnd_(std::min(0.34, 0.24 + body_.snout * 0.7)) {
        const Colour skin = Mix(colours_.back, colours_.flank, 0.15);
        drawing_.SetInk(Mix(skin, 0x101622, 0.62));
    }

    // From the far side to the near side.
    SvgDrawing Paint() {
        DrawBeak();
        DrawTail();
        DrawUnpairedFins();
        // A position of 0 stands for no pelvic fin.
        if (body_.pelvicAt > 0) {
            DrawPairedFin({body_.pelvicAt, 0.85}, std::min(1.0, 0.55 + look_.depth), 0.05);
        }
        DrawSkin();
        for (const MarkLayer& layer : look_.marks) {
            DrawMark(layer);
        }
        DrawLight();
        DrawHead();
        DrawBodyLine();
        DrawMouth();
        DrawBarbels();
        DrawEye();
        if (body_.pectoralSize > 0) {
            DrawPairedFin({headEnd_ + 0.05, 0.3}, std::min(1.0, 0.6 + look_.depth) * body_.pectoralSize,
                          0.12);
        }
        return std::move(drawing_);
    }

private:
    static constexpr double kLineWidth = 1.3;

    Colour InkColour() const { return drawing_.InkColour(); }

    void DrawFinRays(const PathText& rays) {
        if (!rays.Empty()) {
            drawing_.Line(rays.Str(), Mix(colours_.fins, InkColour(), 0.6), 0.7, 0.45);
        }
    }

    void DrawTail() {
        // The root lies 3 units inside the body, so that the skin overlaps it.
        const double rootX = outline_.At(1, 0).x - 3;
        const double y = outline_.CentreY(1);
        // The constant 6 keeps a tail visible on very slender fish. With a half depth of 21 and a
        // tail height of 1 this gives 25.95.
        const double height = outline_.HalfDepth() * 0.95 * body_.tailHeight + 6;
        // Begins in the flank's colour, so the tail seems to grow out of the body.
        const Fill fill = drawing_.Gradient({rootX, 0}, {rootX + kTailLength, 0},
                                            {{0, colours_.flank},
                                             {0.22, Mix(colours_.fins, colours_.flank, 0.5)},
                                             {0.6, colours_.fins},
                                             {1, Lighter(colours_.fins, 0.15)}});
        if (body_.tail == Tail::Pointed) {
            drawing_.Shape(PointedTailPath(rootX, y), fill, kLineWidth);
        } else if (body_.tail == Tail::Shark) {
            drawing_.Shape(SharkTailPath(rootX, y, height), fill, kLineWidth);
        } else {
            drawing_.Shape(SymmetricTailPath(rootX, y, height), fill, kLineWidth);
            DrawTailRays(rootX, y, height);
        }
    }

    // Runs along the upper edge to the tip, in to the notch on the middle line, and back below
    // with the same points in reverse order. For the forked tail at height 26 the upper tip lies
    // 30 behind the root and 26 above it.
    std::string SymmetricTailPath(double x, double y, double height) const {
        const TailHalf& half = TailHalfOf(body_.tail);
        // The minimum keeps the root from closing to a point when the body ends very thin.
        const double above = std::max(2.0, outline_.Above(1));
        const double below = std::max(2.0, outline_.Below(1));
        const auto up = [&](Point p) { return Point{x + p.x, y - p.y * height}; };
        const auto down = [&](Point p) { return Point{x + p.x, y + p.y * height}; };
        // The path starts 4 units before the root and at nine tenths of the body's thickness, so
        // both corners stay under the skin.
        return PathData("M", x - 4, y - above * 0.9,                                               //
                        "C", x + half.rootControlX, y - above, up(half.edgeControl), up(half.tip), //
                        "C", up(half.innerControl1), up(half.innerControl2), x + half.notchX, y,   //
                        "C", down(half.innerControl2), down(half.innerControl1), down(half.tip),   //
                        "C", down(half.edgeControl), x + half.rootControlX, y + below, x - 4,
                        y + below * 0.9, //
                        "Z");
    }

    // Takes no height, as this tail just continues the body's taper to a tip 26 units behind the
    // root.
    std::string PointedTailPath(double x, double y) const {
        const double above = std::max(0.6, outline_.Above(1));
        const double below = std::max(0.6, outline_.Below(1));
        return PathData("M", x - 4, y - above * 0.9,                                          //
                        "C", x + 8, y - above - 1, x + 20, y - 3, x + kTailLength - 4, y + 1, //
                        "C", x + 20, y + 4, x + 8, y + below + 1, x - 4, y + below * 0.9, "Z");
    }

    // The upper lobe rises 1.5 heights and the lower one drops 0.75, so the upper one is twice as
    // large and also reaches further back.
    std::string SharkTailPath(double x, double y, double height) const {
        const double above = std::max(2.0, outline_.Above(1));
        const double below = std::max(2.0, outline_.Below(1));
        return PathData("M", x - 4, y - above * 0.9, //
                        "C", x + 8, y - above, x + 18, y - height * 1.2, x + kTailLength + 2,
                        y - height * 1.5,                                                        //
                        "C", x + 20, y - height * 0.4, x + 12, y - 1, x + 13, y + height * 0.75, //
                        "C", x + 6, y + height * 0.5, x + 2, y + below + 1, x - 4, y + below * 0.9, "Z");
    }

    void DrawTailRays(double rootX, double y, double height) {
        const bool isForked = body_.tail == Tail::Forked || body_.tail == Tail::Lunate;
        PathText rays;
        for (int i = -3; i <= 3; ++i) {
            const double side = i / 3.0;
            // In a notched tail the middle rays must be shorter. The central one ends 12.6 behind
            // the root, before the notches at 17 and 15.5, and the outer ones at 20.4.
            const double reach = isForked ? 0.42 + 0.26 * std::abs(side) : 0.68;
            rays.Add("M").Add(rootX + 5).Add(y + side * outline_.Above(1) * 0.7);
            rays.Add("L").Add(rootX + kTailLength * reach).Add(y + side * height * 0.6);
        }
        DrawFinRays(rays);
    }

    void DrawUnpairedFins() {
        for (const Fin& fin : body_.back) {
            DrawUnpairedFin(fin, -1);
        }
        for (const Fin& fin : body_.under) {
            DrawUnpairedFin(fin, 1);
        }
        if (body_.adiposeFin) {
            const Point root = outline_.At(0.83, -0.85);
            // The lower-case commands are relative to the root, so this small fin has the same
            // size on any fish.
            drawing_.Shape(PathData("M", root, "q 2 -7 9 -6 q -3 3 -3 7 z"), colours_.fins, kLineWidth);
        }
    }

    // `side` is -1 on the back and 1 on the belly.
    void DrawUnpairedFin(const Fin& fin, int side) {
        if (fin.height <= 0) {
            return;
        }
        const bool isSpiny = fin.shape == FinShape::Spiny;
        const int steps = isSpiny ? 9 : 18;
        // A height of 0.2 comes to about 17.4 canvas units.
        const double height = fin.height * kBodyLength * 0.62;
        const double lean = fin.shape == FinShape::Ribbon ? 2 : height * 0.38;
        const auto base = [&](double way) {
            // At 0.86 the base lies inside the body. The skin drawn afterwards hides it, so body
            // and fin meet without a gap.
            return outline_.At(fin.from + (fin.to - fin.from) * way, side * 0.86);
        };
        // `share` shortens height and lean together, so a point with a smaller share lies on the
        // straight line from the base to the edge.
        const auto edge = [&](double way, double share) {
            const Point root = base(way);
            return Point{root.x + lean * share, root.y + side * FinProfile(fin.shape, way) * height * share};
        };

        PathText shape;
        PathText rays;
        shape.Through(base(0));
        for (int i = 0; i <= steps; ++i) {
            const double way = double(i) / steps;
            if (isSpiny && i > 0) {
                shape.Through(edge(way - 0.5 / steps, 0.8)); // the skin sags between two spines
            }
            shape.Through(edge(way, 1));
            // Both ends are left out because the fin's outline already runs there. Spiny fins get
            // a ray at each remaining step, others at every second one.
            if (i > 0 && i < steps && (isSpiny || i % 2 == 0)) {
                rays.Add("M").Add(base(way)).Add("L").Add(edge(way, isSpiny ? 0.97 : 0.82));
            }
        }
        // Stops at 1, as the path started at `base(0)` and Z closes it there.
        for (int i = steps; i > 0; --i) { // back along the body, which may be bent
            shape.Through(base(double(i) / steps));
        }
        shape.Add("Z");

        const double rootY = base(0.4).y;
        const Colour bodyColour = side < 0 ? colours_.back : colours_.flank;
        // The end point is moved by `side`, so the fin's own colour is at the free edge both above
        // and below the body.
        const Fill fill = drawing_.Gradient({0, rootY}, {0, rootY + side * height},
                                            {{0, Mix(colours_.fins, bodyColour, 0.55)}, {1, colours_.fins}});
        drawing_.Shape(shape.Str(), fill, kLineWidth);
        DrawFinRays(rays);
    }

    struct BodyPosition {
        double along;
        double across;
    };

    // All lengths are relative to the root and grow with `size`. At size 1 the far corner lies 16
    // behind the root and 13 below it, and the three rays end well inside.
    void DrawPairedFin(BodyPosition position, double size, double lightness) {
        const Point root = outline_.At(position.along, position.across);
        drawing_.Shape(
            PathData("M", root, "c", 4 * size, 1 * size, 13 * size, 5 * size, 16 * size, 13 * size, //
                     "c", -6 * size, 0.5 * size, -15 * size, -3 * size, -17 * size, -9 * size, "z"),
            Lighter(colours_.fins, lightness), kLineWidth);
        PathText rays;
        for (int i = 0; i < 3; ++i) {
            rays.Add("M").Add(root.x + size).Add(root.y + 2 * size);
            rays.Add("L").Add(root.x + (12 - 3.2 * i) * size).Add(root.y + (10 - 0.6 * i) * size);
        }
        DrawFinRays(rays);
    }

    void DrawSkin() {
        PathText shape;
        for (int i = 0; i <= kOutlineSteps; ++i) {
            shape.Through(outline_.At(double(i) / kOutlineSteps, -1));
        }
        const Point tailRoot = outline_.At(1, 0);
        // Closes the rear with a curve that bulges past the tail root and so covers the front of
        // the tail. It already ends at the last belly point, which is why the way back begins one
        // step earlier.
        shape.Add("Q").Add(tailRoot.x + 7).Add(tailRoot.y).Add(outline_.At(1, 1));
        for (int i = kOutlineSteps - 1; i >= 0; --i) {
            shape.Through(outline_.At(double(i) / kOutlineSteps, 1));
        }
        shape.Add("Z");
        if (body_.bend > 0) { // an upright gradient would not follow the windings
            drawing_.Patch(shape.Str(), colours_.flank);
            DrawLengthwiseBand(-1, -0.35, colours_.back);
            DrawLengthwiseBand(0.45, 1, colours_.belly);
        } else {
            drawing_.Patch(shape.Str(), SkinFill());
        }
    }

    // `top` and `bottom` are positions across the body, so the band follows the windings. It is
    // slightly transparent and lets the flank's colour through.
    void DrawLengthwiseBand(double top, double bottom, Colour colour) {
        PathText band;
        for (int i = 0; i <= kOutlineSteps; ++i) {
            band.Through(outline_.At(double(i) / kOutlineSteps, top));
        }
        for (int i = kOutlineSteps; i >= 0; --i) {
            band.Through(outline_.At(double(i) / kOutlineSteps, bottom));
        }
        band.Add("Z");
        drawing_.Patch(band.Str(), colour, 0.85);
    }

    Fill SkinFill() {
        // Uses the thickest place, so the gradient spans the full depth. It assumes a straight
        // middle line at kMiddleY, which holds because bent bodies are coloured with bands
        // instead.
        const double top = kMiddleY - outline_.Above(body_.humpAt);
        const double bottom = kMiddleY + outline_.Below(body_.humpAt);
        return drawing_.Gradient({0, top}, {0, bottom},
                                 {{0, Darker(colours_.back, 0.12)},
                                  {0.22, colours_.back},
                                  {0.48, colours_.flank},
                                  {0.72, Mix(colours_.flank, colours_.belly, 0.6)},
                                  {1, colours_.belly}});
    }

    // A spindle-shaped stripe along the body.
    void DrawStripe(double from, double to, double top, double bottom, Colour colour, double opacity) {
        constexpr int kSteps = 16;
        const double middle = (top + bottom) / 2;
        const double reach = (bottom - top) / 2;
        const auto edge = [&](int i, int side) {
            const double way = double(i) / kSteps;
            // The sine closes the stripe to a point at either end and opens it fully in the
            // middle. From -0.14 to 0.1 the stripe is centred on -0.02 and reaches 0.12 to each
            // side.
            return outline_.At(from + (to - from) * way, middle + side * reach * std::sin(kPi * way));
        };
        PathText stripe;
        for (int i = 0; i <= kSteps; ++i) {
            stripe.Through(edge(i, -1));
        }
        for (int i = kSteps; i >= 0; --i) {
            stripe.Through(edge(i, 1));
        }
        stripe.Add("Z");
        drawing_.Patch(stripe.Str(), colour, opacity);
    }

    // The numbers are mostly body coordinates, many of them counted from the head's end so that
    // marks keep clear of a long snout. Spots, blotches, patches and squiggles use the dice; the
    // other marks depend on the look alone.
    void DrawMark(const MarkLayer& layer) {
        switch (layer.mark) {
        case Mark::None:
            break;
        case Mark::Bars:
            DrawBars(7, 0.022, layer.colour);
            break;
        case Mark::Bands:
            DrawBars(4, 0.05, layer.colour);
            break;
        case Mark::Stripe:
            DrawStripe(headEnd_ - 0.02, 0.99, -0.14, 0.1, layer.colour, 0.75);
            break;
        case Mark::Pinstripes:
            DrawPinstripes(layer.colour);
            break;
        case Mark::Flush:
            DrawStripe(headEnd_ - 0.05, 0.98, -0.18, 0.32, layer.colour, 0.55);
            break;
        case Mark::Spots:
            DrawSpots(5, 13, 0.8, 0.7, layer.colour);
            break;
        case Mark::BigSpots:
            DrawSpots(4, 8, 1.7, 1.3, layer.colour);
            break;
        case Mark::Blotches:
            DrawBlotches(layer.colour);
            break;
        case Mark::Patches:
            DrawPatches(layer.colour);
            break;
        case Mark::Squiggles:
            DrawSquiggles(layer.colour);
            break;
        case Mark::TailSpot:
            DrawRoundSpot({0.92, -0.1}, layer.colour);
            break;
        case Mark::GillSpot:
            DrawRoundSpot({headEnd_ + 0.02, -0.28}, layer.colour);
            break;
        case Mark::SideSpot:
            DrawRoundSpot({0.6, -0.3}, layer.colour);
            break;
        case Mark::Scutes:
            DrawScutes(layer.colour);
            break;
        case Mark::Prickles:
            DrawPrickles(layer.colour);
            break;
        case Mark::GillPores:
            DrawGillPores(layer.colour);
            break;
        case Mark::Head:
            drawing_.Patch(HeadPath(), layer.colour, 0.95);
            break;
        }
    }

    // Needs at least two bars, because the spacing divides by `count - 1`. Four bars on a fish
    // whose head ends at 0.24 lie at 0.31, 0.517, 0.723 and 0.93, and they get narrower towards
    // the tail.
    void DrawBars(int count, double halfWidth, Colour colour) {
        constexpr int kSteps = 8;
        const double first = headEnd_ + 0.07;
        for (int i = 0; i < count; ++i) {
            const double along = first + (0.93 - first) * i / (count - 1);
            const double width = halfWidth * (1 - 0.35 * i / count);
            const auto edge = [&](int step, int side) {
                // Bars run from just inside the back to 0.58, so the belly stays plain. They
                // narrow on the way to a ninth of their width.
                const double across = -0.97 + 1.55 * step / kSteps;
                const double waviness = 0.012 * std::sin(across * 4);
                return outline_.At(std::min(1.0, along + side * width * (1 - step / 9.0) - waviness), across);
            };
            PathText bar;
            for (int step = 0; step <= kSteps; ++step) {
                bar.Through(edge(step, -1));
            }
            for (int step = kSteps; step >= 0; --step) {
                bar.Through(edge(step, 1));
            }
            bar.Add("Z");
            drawing_.Patch(bar.Str(), colour, 0.72);
        }
    }

    void DrawPinstripes(Colour colour) {
        PathText lines;
        // Seven lines from -0.7 to 0.5. The limit of 0.55 lies between two steps, so rounding in
        // the repeated addition cannot change their number.
        for (double across = -0.7; across < 0.55; across += 0.2) {
            lines.Add("M").Add(outline_.At(headEnd_ + 0.05, across));
            for (double along = headEnd_ + 0.1; along < 0.98; along += 0.05) {
                lines.Add("L").Add(outline_.At(along, across));
            }
        }
        drawing_.Line(lines.Str(), colour, 1.2, 0.7);
    }

    void DrawSpots(int rows, int columns, double smallest, double variation, Colour colour) {
        // Keeps spots in proportion to the body but within limits, so that a very slender or very
        // deep fish still has recognisable ones.
        const double size = std::clamp(outline_.HalfDepth() / 18, 0.65, 1.2);
        for (int row = 0; row < rows; ++row) {
            for (int column = 0; column < columns; ++column) {
                // Every other row is shifted by half a column, and the dice move each spot by up
                // to about a third of one. This looks irregular but avoids bare areas.
                const double place = column + 0.5 * (row % 2) + 0.35 * dice_.Next();
                const double along = headEnd_ + 0.03 + (0.92 - headEnd_) * place / columns;
                // With five rows this stays between -0.8 and 0.26, which leaves the belly free.
                const double across = -0.8 + row * 1.2 / rows + 0.1 * dice_.Next();
                const double radius = size * (smallest + variation * dice_.Next());
                drawing_.Ellipse(outline_.At(std::min(along, 0.97), across), radius, radius, colour, 0.8);
            }
        }
    }

    void DrawBlotches(Colour colour) {
        constexpr int kCount = 16;
        for (int i = 0; i < kCount; ++i) {
            const double along = headEnd_ + 0.04 + (0.9 - headEnd_) * dice_.Next();
            const Point centre = outline_.At(along, -0.75 + 1.05 * dice_.Next());
            const double radius = 1.5 + outline_.HalfDepth() * 0.14 * (0.6 + dice_.Next());
            // Limits the blotch's height to the space up to the back, less half a unit, since
            // nothing clips a mark that would stick out of the body.
            const double roomAbove = centre.y - outline_.At(along, -1).y - 0.5;
            drawing_.Ellipse(centre, radius * 1.7, std::min(radius * 0.8, roomAbove), colour, 0.42);
        }
    }

    // Saddles that follow the back, as breeders like them.
    void DrawPatches(Colour colour) {
        constexpr double kPlaces[][2] = {{0.05, 0.2}, {0.3, 0.56}, {0.68, 0.88}};
        for (const auto& [from, to] : kPlaces) {
            PathText patch;
            constexpr int kSteps = 10;
            for (int i = 0; i <= kSteps; ++i) {
                patch.Through(outline_.At(from + (to - from) * i / kSteps, -0.98));
            }
            for (int i = kSteps; i >= 0; --i) {
                const double way = double(i) / kSteps;
                // The sine pulls the lower edge up to the back at both ends, and the low power
                // makes the sides steep. A new throw for each point frays the edge, which hangs
                // down by 1.05 at most.
                const double hang = std::pow(std::sin(kPi * way), 0.45) * (0.7 + 0.35 * dice_.Next());
                patch.Through(outline_.At(from + (to - from) * way, -0.98 + hang));
            }
            patch.Add("Z");
            drawing_.Patch(patch.Str(), colour, 0.92);
        }
    }

    void DrawSquiggles(Colour colour) {
        PathText lines;
        for (int i = 0; i < 13; ++i) {
            // The thirteen marks begin at even distances along the body; only their upper and
            // lower ends vary in height.
            const double along = headEnd_ + 0.03 + i * 0.052;
            const double across = -0.9 + 0.15 * dice_.Next();
            lines.Add("M").Add(outline_.At(along, across));
            lines.Add("Q").Add(outline_.At(along + 0.03, across + 0.25));
            lines.Add(outline_.At(along + 0.005, across + 0.4 + 0.3 * dice_.Next()));
        }
        drawing_.Line(lines.Str(), colour, 1.8, 0.6);
    }

    void DrawRoundSpot(BodyPosition position, Colour colour) {
        const double radius = 1.4 + outline_.HalfDepth() * 0.08;
        drawing_.Ellipse(outline_.At(position.along, position.across), radius, radius, colour);
    }

    void DrawScutes(Colour colour) {
        // Two rows of diamonds, one near the back and one near the middle line. Each starts at its
        // left corner, and they shrink from 2.1 to 1.14 towards the tail.
        for (const double across : {-0.92, -0.05}) {
            for (int i = 0; i < 13; ++i) {
                const Point centre = outline_.At(headEnd_ + 0.03 + i * 0.054, across);
                const double size = 2.1 - 0.08 * i;
                const double width = size * 1.3;
                drawing_.Shape(PathData("M", centre.x - width, centre.y, "l", width, -size, "l", width,
                                        size, //
                                        "l", -width, size, "z"),
                               colour, 0.5);
            }
        }
    }

    void DrawPrickles(Colour colour) {
        PathText prickles;
        for (int row = 0; row < 6; ++row) {
            for (int column = 0; column < 10; ++column) {
                const double along = headEnd_ + 0.02 + (column + 0.5 * (row % 2)) * 0.062;
                // Short strokes up and towards the tail in canvas units, collected in one path.
                // Odd rows are shifted by half a column.
                prickles.Add("M").Add(outline_.At(along, -0.85 + row * 0.32)).Add("l 2.2 -1.6");
            }
        }
        drawing_.Line(prickles.Str(), colour, 1.3, 0.8);
    }

    void DrawGillPores(Colour colour) {
        for (int i = 0; i < 7; ++i) {
            drawing_.Ellipse(outline_.At(0.12 + i * 0.022, 0), 0.9, 0.9, colour);
        }
    }

    void DrawScales() {
        const double step = look_.depth > 0.25 ? 0.045 : 0.04;
        // Converts 3.9 canvas units into a step across the body: about 0.19 at a half depth of 21.
        // The limit keeps several rows on very slender fish.
        const double rowHeight = std::min(0.4, 3.9 / outline_.HalfDepth());
        PathText scales;
        int row = 0;
        for (double across = -0.82; across < 0.8; across += rowHeight, ++row) {
            for (double along = headEnd_ + 0.03 + (row % 2) * step / 2; along < 0.97; along += step) {
                const Point centre = outline_.At(along, across);
                // An arc 4.2 high that bulges towards the tail, centred on the scale. It is a
                // little higher than the spacing of the rows, so neighbouring rows nearly join.
                scales.Add("M").Add(centre.x).Add(centre.y - 2.1).Add("q 2.3 2.1 0 4.2");
            }
        }
        drawing_.Line(scales.Str(), InkColour(), 0.8, 0.2);
    }

    void DrawLight() {
        // Scales come before the two stripes, so highlight and shadow lie over them too.
        if (body_.scales) {
            DrawScales();
        }
        DrawStripe(0.1 + body_.snout, 0.93, -0.84, -0.46, kWhite, 0.3);
        DrawStripe(0.2, 0.92, 0.62, 0.96, Mix(colours_.flank, InkColour(), 0.5), 0.16);
    }

    Point GillCoverEdge(double across) const {
        // Bulges back by 0.045 at the middle line and meets the head's end exactly at back and
        // belly, where `across` is -1 or 1.
        return outline_.At(headEnd_ + 0.045 * (1 - across * across), across);
    }

    // Also used for the head mark, so coloured heads and the shading of the head share one edge.
    std::string HeadPath() const {
        constexpr int kSteps = 12;
        PathText head;
        for (int i = 0; i <= kSteps; ++i) {
            head.Through(outline_.At(headEnd_ * i / kSteps, -1));
        }
        // Covers -0.75 to 0.75 only, because the neighbouring loops already supply the points at
        // -1 and 1.
        for (int i = 1; i < 8; ++i) {
            head.Through(GillCoverEdge(-1 + i / 4.0));
        }
        for (int i = kSteps; i >= 0; --i) {
            head.Through(outline_.At(headEnd_ * i / kSteps, 1));
        }
        head.Add("Z");
        return head.Str();
    }

    void DrawHead() {
        drawing_.Patch(HeadPath(), Mix(colours_.back, colours_.flank, 0.3), 0.2);

        if (body_.pectoralSize > 0) { // lampreys have neither gill cover nor pectoral fins
            PathText gillCover;
            for (int i = 1; i <= 9; ++i) {
                // The line starts at about -0.54 and ends at 0.88, so it touches neither the back
                // nor the belly.
                gillCover.Through(GillCoverEdge(-0.72 + 1.6 * i / 9));
            }
            drawing_.Line(gillCover.Str(), InkColour(), 1.4, 0.7);
        }
    }

    void DrawBodyLine() {
        // Goes from the tail over the back to the nose and returns along the belly. The path is
        // left open at the tail root, so no line separates body and tail.
        PathText line;
        for (int i = kOutlineSteps; i >= 0; --i) {
            line.Through(outline_.At(double(i) / kOutlineSteps, -1));
        }
        if (body_.beak != Beak::None) { // no line between head and beak
            line.Add("M").Add(outline_.At(0, 1));
        }
        for (int i = 0; i <= kOutlineSteps; ++i) {
            line.Through(outline_.At(double(i) / kOutlineSteps, 1));
        }
        drawing_.Line(line.Str(), InkColour(), kLineWidth);
    }

    void DrawBeak() {
        // The beak's base lies a little behind the nose, under the skin, and its tip is at x 10
        // whatever the beak's length, as the body's start has moved back instead.
        const Point top = outline_.At(0.05, -0.9);
        const Point bottom = outline_.At(0.05, 0.9);
        const double tipX = kNoseX - 4;
        const double y = kMiddleY;
        const Fill fill = drawing_.ShadedDown(Mix(colours_.back, colours_.flank, 0.6), y - 5, y + 6);
        switch (body_.beak) {
        case Beak::None:
            break;
        case Beak::Needle:
            drawing_.Shape(PathData("M", top, "L", tipX, y - 0.8, "L", tipX, y + 1.2, "L", bottom, "Z"), fill,
                           kLineWidth);
            drawing_.Line(PathData("M", tipX, y + 0.2, "L", top.x, y + 1.5), InkColour(), 0.9);
            break;
        case Beak::Paddle:
            drawing_.Shape(PathData("M", top, "C", top.x - 14, y - 4, tipX + 22, y - 7, tipX + 6, y - 6, //
                                    "Q", tipX - 4, y - 1, tipX + 6, y + 4,                               //
                                    "C", tipX + 22, y + 5, top.x - 14, y + 3, bottom, "Z"),
                           fill, kLineWidth);
            break;
        }
    }

    // The length is a share of the body, while start and end are positions across it: the front
    // and the rear corner of the mouth.
    struct MouthLine {
        double length;
        double start;
        double end;
    };

    MouthLine MouthShape() const {
        // A snout lengthens the mouth as well: with 0.2 it reaches back to 0.21, without one to
        // 0.075.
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

    void DrawMouth() {
        if (body_.beak == Beak::Needle) {
            return; // the beak has its own line
        }
        const MouthLine mouth = MouthShape();
        const Point start = outline_.At(0.004, mouth.start);
        const Point middle = outline_.At(mouth.length * 0.6, mouth.start + 0.1);
        const Point end = outline_.At(mouth.length, mouth.end);
        // Teeth go first, so the mouth's line covers their upper edges.
        if (body_.teeth) {
            DrawTeeth(start, end);
        }
        drawing_.Line(PathData("M", start, "Q", middle, end), InkColour(), kLineWidth);
    }

    void DrawTeeth(Point start, Point end) {
        constexpr int kCount = 5;
        PathText teeth;
        for (int i = 0; i < kCount; ++i) {
            // Spaces the teeth evenly on the straight line between the mouth's corners, from 0.06
            // to 0.86 of the way, so that none hangs beyond the rear corner.
            const double way = (i + 0.3) / kCount;
            teeth.Add("M")
                .Add(start.x + (end.x - start.x) * way)
                .Add(start.y + (end.y - start.y) * way - 0.4);
            teeth.Add("l 1.8 0 l -0.9 2.8 z");
        }
        drawing_.Shape(teeth.Str(), kWhite, 0.4);
    }

    void DrawBarbels() {
        // Long whiskers spread forwards and backwards, short ones hang.
        const double firstSweep = body_.barbelLength > 12 ? -0.9 : -0.1;
        for (int i = 0; i < body_.barbels; ++i) {
            const Point root = outline_.At(0.02 + 0.016 * i, 0.85);
            // Negative values point forwards. With a length of 20 the ends lie at -18, -10, -2 and
            // 6 from their roots; with a length of 6 they start at -0.6 and 1.8.
            const double sweep = (firstSweep + 0.4 * i) * body_.barbelLength;
            const double drop = body_.barbelLength * (i % 2 ? 0.75 : 1);
            drawing_.Line(PathData("M", root, "q", sweep * 0.7, drop * 0.3, sweep, drop), InkColour(),
                          kLineWidth);
        }
    }

    void DrawEye() {
        // Moves back with the snout but less far than its full length, as a snout of 0.1 puts the
        // eye at 0.19.
        const Point centre = outline_.At(0.115 + body_.snout * 0.75, -0.38);
        const double radius = (2.6 + outline_.HalfDepth() * 0.055) * body_.eyeSize;
        drawing_.Circle(centre, radius, colours_.iris, 1);
        drawing_.Circle(centre, radius * 0.6, 0x10141c, 0);
        drawing_.Circle({centre.x - radius * 0.25, centre.y - radius * 0.3}, radius * 0.26, kWhite, 0);
    }

    // Members are initialised in the order of their declaration, and `headEnd_` reads `body_`, so
    // the references have to stay in front. They point into the caller's look, which must outlive
    // the painter.
    const FishLook& look_;
    const FishBody& body_;
    const FishColours& colours_;
    BodyOutline outline_;
    Dice dice_;
    SvgDrawing drawing_;
    double headEnd_;
};

} // namespace

SvgDrawing DrawFish(const FishLook& look) {
    // The painter lives for this expression only. The returned drawing owns its text and keeps no
    // reference to the look.
    return FishPainter(look).Paint();
}

} // namespace art
