/*
 * Draws the large pictures of the fishing scene: the held rod with its reel, the marks on the
 * water and the two signs of the reel button. The rod hangs on one curve: RodTip fixes its end,
 * BlankPoint bends towards it, and the blank, wraps and guide rings all take their places from
 * there. The reel and the splash turn a picture number into an angle or a share of the movement,
 * so each call draws one still picture and keeps nothing for the next. Parts are painted from back
 * to front, so the order of the calls decides what covers what.
 */
#include "art/tackle/SceneTackle.h"

#include "art/draw/Random.h"
#include "art/fish/FishSpecies.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace art {

namespace {

constexpr double kPi = std::numbers::pi;
constexpr double kMiddle = 150;
// The blank starts at this height, and the handle begins 8 units above it and hides the cut end.
constexpr double kGripTop = 560;

struct HeldRod {
    TackleKind kind;
    Colour blank;
    Colour wrap;
    Colour tip;
    Colour grip;
    double width; // at the grip
    // Counts the gaps between rings, so a rod carries one ring more than this. It must not be 0,
    // since the spacing divides by it.
    int guides;
};

// DrawHeldRod uses the row it finds directly, so a kind needs a row here before it can be drawn in
// the hand.
constexpr HeldRod kRods[] = {
    {TackleKind::FloatRod, 0x3f8a4a, 0xf0d05a, 0x3f8a4a, material::kCork, 13, 5},
    {TackleKind::SpinningRod, 0x2c4f9a, 0xe8eef4, 0x2c4f9a, 0x4a4038, 15, 7},
    {TackleKind::BottomRod, 0x7a2c2c, 0xf4c440, 0xf4f0e4, material::kFoam, 19, 6},
};

// From the grip (0) to the tip (1): straight at first, bent towards the end.
Point BlankPoint(int bend, double along) {
    const Point tip = RodTip(bend);
    // The middle control point of a quadratic curve. It stands straight above the butt, so the
    // blank leaves the grip upright at any bend. Because it sits at 0.62 of the height and not at
    // half, equal steps of along are not equal lengths: unbent, along 0.5 gives y 254, while the
    // halfway height is 287.
    const Point elbow = {kMiddle, kGripTop - (kGripTop - tip.y) * 0.62};
    const double rest = 1 - along;
    return Point{kMiddle, kGripTop} * (rest * rest) + elbow * (2 * rest * along) + tip * (along * along);
}

// The width is that of the whole blank at the butt, even when only a stretch is asked for. The
// stretch gets the widths the full blank has at its two ends, so wraps and tip colours laid over
// it fit.
Path Blank(int bend, double from, double to, double width) {
    std::vector<Point> points;
    constexpr int kSteps = 24;
    for (int i = 0; i <= kSteps; ++i) {
        points.push_back(BlankPoint(bend, from + (to - from) * i / kSteps));
    }
    // The tip keeps 16% of the butt's width: 19 at the grip becomes about 3.
    const auto widthAt = [width](double along) { return width * (1 - 0.84 * along); };
    return Path::Ribbon(points, widthAt(from), widthAt(to));
}

// The pieces overlap by 2 to 4 units so that no gap shows between them. The seat from 612 to 724
// has its middle at 668, the height of kReelPlace, so the two must move together. The last piece
// runs to 826, past the canvas edge at 820, which cuts off its lower outline.
void DrawHandle(SvgDrawing& drawing, const HeldRod& rod) {
    const double half = rod.width * 0.5 + 7;
    const auto grip = [&](double top, double bottom, double wider, Colour colour) {
        const double w = half + wider;
        drawing.Shape(PathData("M", kMiddle - w, top + 8, "Q", kMiddle - w, top, kMiddle - w + 8, top, "H",
                               kMiddle + w - 8, "Q", kMiddle + w, top, kMiddle + w, top + 8, "L",
                               kMiddle + w + 3, bottom, "H", kMiddle - w - 3, "Z"),
                      drawing.ShadedAcross(colour, kMiddle - w, kMiddle + w + 6), 4);
    };
    grip(kGripTop - 8, 616, 0, rod.grip);
    grip(612, 724, -4, 0x3a4048);
    grip(612, 628, 1, rod.wrap);
    grip(708, 724, 2, rod.wrap);
    grip(722, 826, 3, rod.grip);
}

} // namespace

Point RodTip(int bend) {
    // Bend 0 gives (150, 14) and the last bend, 5, gives (268, 114). BlankPoint ends at this same
    // point, so a line tied here meets the drawn tip.
    const double share = double(bend) / (kRodBends - 1);
    return {kMiddle + 118 * share, 14 + 100 * share};
}

SvgDrawing DrawHeldRod(TackleKind kind, int bend) {
    const HeldRod& rod = *std::find_if(std::begin(kRods), std::end(kRods),
                                       [kind](const HeldRod& candidate) { return candidate.kind == kind; });
    SvgDrawing drawing(kRodCanvas);
    drawing.Shape(Blank(bend, 0, 1, rod.width).Data(), rod.blank, 4);
    drawing.Patch(Blank(bend, 0.8, 1, rod.width).Data(), rod.tip);
    // A light streak about a third as wide as the blank, moved left so that it looks like a gleam
    // on a round surface.
    drawing.Patch(Blank(bend, 0, 0.92, rod.width * 0.34)
                      .Mapped([&](Point point) {
                          return point - Point{rod.width * 0.14, 0};
                      })
                      .Data(),
                  Lighter(rod.blank, 0.5), 0.8);
    for (int i = 0; i <= rod.guides; ++i) {
        // Closer to each other towards the tip.
        const double way = 1 - std::pow(1 - double(i) / rod.guides, 1.35);
        const double along = 0.16 + 0.84 * way;
        // The last guide sits at along 1, so without the upper limit its wrap would run past the
        // tip. The extra 1.5 of width lets the wrap stand out from the blank.
        drawing.Patch(
            Blank(bend, std::max(0.0, along - 0.022), std::min(1.0, along + 0.012), rod.width + 1.5).Data(),
            rod.wrap);
        // Half the blank's thickness at this place plus 7 at the lowest ring, shrinking to plus 3
        // at the tip, so the ring reaches past both edges.
        const double radius = rod.width * 0.5 * (1 - 0.84 * along) + 7 - 4 * way;
        const Point ring = BlankPoint(bend, along);
        // Two half arcs, because an SVG arc that ends where it starts draws nothing.
        const std::string shape = PathData("M", ring.x - radius, ring.y, "a", radius, radius * 0.42, "0 1 0",
                                           radius * 2, "0 a", radius, radius * 0.42, "0 1 0", -radius * 2, 0);
        drawing.OutlinedLine(shape, material::kBrightSteel, 3 - 1.4 * way, 1.8 - 0.6 * way);
    }
    DrawHandle(drawing, rod);
    return drawing;
}

SvgDrawing DrawHeldReel(int turn) {
    SvgDrawing drawing({0, 0, 200, 160});
    const double angle = 2 * kPi * turn / kReelTurns;
    // Seen from behind, the crank moves up and down at the left side.
    const Point axle = {52, 92};
    // Turn 0 has the knob level with the axle and nearest to the viewer, turn 2 has it at the top
    // (y 48), and turn 4 level again but on the far side.
    const Point knob = {26, 92 - 44 * std::sin(angle)};
    const double nearness = std::cos(angle);
    const auto crank = [&] {
        drawing.OutlinedLine(PathData("M", axle, "L 34", axle.y, "L 34", knob.y), material::kSteel, 8, 3);
        const double radius = 12 + 2.5 * nearness;
        drawing.Circle(knob, radius,
                       drawing.Shaded(0xd8402c, knob - Point{radius, radius}, knob + Point{radius, radius}),
                       4);
    };
    // Exactly one of the two nearness tests holds: a crank on the far side is painted before the
    // body and is partly hidden by it, one on the near side is painted after it.
    if (nearness < 0) {
        crank();
    }
    drawing.Shape("M 66 14 H 134 L 130 66 H 70 Z", drawing.ShadedAcross(0xf0e6c8, 62, 142), 4);
    for (double y = 22; y < 64; y += 7) {
        drawing.Line(PathData("M 69", y, "Q 100", y + 5, 131, y), 0xb8a878, 1.8);
    }
    drawing.Shape("M 60 8 Q 100 0 140 8 V 18 Q 100 11 60 18 Z",
                  drawing.ShadedAcross(material::kBrightSteel, 56, 150), 4);
    drawing.Shape("M 60 62 Q 100 56 140 62 L 144 104 Q 136 148 100 150 Q 64 148 56 104 Z",
                  drawing.Shaded(0x2c6ab8, {66, 60}, {140, 150}), 4);
    drawing.Line("M 70 78 Q 72 108 84 126", kWhite, 5, 0.5);
    drawing.Circle({100, 106}, 14, drawing.ShadedDown(material::kBrightSteel, 88, 124), 4);
    drawing.OutlinedLine("M 140 30 Q 164 40 146 72", material::kBrightSteel, 5, 2.6);
    if (nearness >= 0) {
        crank();
    }
    return drawing;
}

SvgDrawing DrawLineEntry() {
    SvgDrawing drawing(kTackleCanvas);
    drawing.Ellipse({50, 66}, 34, 11, kWhite, 0.22);
    drawing.Line("M 24 66 a 26 8 0 1 1 52 0 a 26 8 0 1 1 -52 0", kWhite, 2.6, 0.85);
    drawing.Circle({50, 60}, 9, drawing.Shaded(0xf4a02c, {43, 52}, {58, 70}), 2.6);
    drawing.Ellipse({47, 57}, 2.6, 2, kWhite, 0.9);
    return drawing;
}

SvgDrawing DrawRing() {
    SvgDrawing drawing({0, 0, 200, 70});
    // The same ring is stroked twice, wide and faint below and thin and bright above, which gives
    // it a soft edge.
    drawing.Line("M 8 35 a 92 29 0 1 1 184 0 a 92 29 0 1 1 -184 0", kWhite, 7, 0.35);
    drawing.Line("M 8 35 a 92 29 0 1 1 184 0 a 92 29 0 1 1 -184 0", kWhite, 3, 0.9);
    return drawing;
}

SvgDrawing DrawRipples() {
    SvgDrawing drawing({0, 0, 400, 140});
    for (int i = 0; i < 5; ++i) {
        // Goes from the outermost ring, 190 to each side, to the innermost, 38. The opacity grows
        // with i, so the rings fade outwards.
        const double width = 190 - i * 38;
        const double height = width * 0.32;
        const std::string ring = PathData("M", 200 - width, 70, "a", width, height, "0 1 1", width * 2, "0 a",
                                          width, height, "0 1 1", -width * 2, 0);
        drawing.Line(ring, 0x0c3a5c, 9, 0.07 + 0.035 * i);
        drawing.Line(ring, kWhite, 3.4, 0.12 + 0.12 * i);
    }
    return drawing;
}

SvgDrawing DrawSplash(int frame) {
    SvgDrawing drawing({0, 0, 200, 160});
    const double share = double(frame) / (kSplashFrames - 1);
    const double fading = 1 - share * share * 0.8;
    const double width = 30 + 60 * share;
    drawing.Line(PathData("M", 100 - width, 134, "a", width, width * 0.24, "0 1 1", width * 2, "0 a", width,
                          width * 0.24, "0 1 1", -width * 2, 0),
                 kWhite, 4, fading);
    // The fixed seed gives every frame the same numbers, so each drop keeps its speed and size
    // from picture to picture. This holds only while each drop takes the same draws in the same
    // order.
    Random dice(12);
    constexpr int kDrops = 13;
    for (int i = 0; i < kDrops; ++i) {
        const double across = -1 + 2.0 * i / (kDrops - 1);
        const double speed = dice.Range(0.7, 1.1);
        // An arc over time that peaks near share 0.54, about 112 units up for a middle drop of
        // speed 1. The 1.08 leaves the drops some 31 units above the water in the last frame. The
        // outermost drops rise half as high.
        const double height = (1 - across * across * 0.5) * speed * 4 * 96 * share * (1.08 - share);
        const Point at = {100 + across * (18 + 66 * share), 132 - height};
        const double size = dice.Range(3.5, 7) * (1 - 0.45 * share);
        drawing.Patch(PathData("M", at.x, at.y - size * 2, "Q", at.x + size * 1.4, at.y, at.x, at.y + size,
                               "Q", at.x - size * 1.4, at.y, at.x, at.y - size * 2, "Z"),
                      0xeaf8ff, fading * 0.95);
    }
    // True for the first four frames. The sine lifts the column to about 60, then 70, and lets it
    // sink to 23 before it disappears.
    if (share < 0.7) { // the column that rises where something fell in
        const double top = 132 - 74 * std::sin(kPi * std::min(1.0, share * 1.5));
        drawing.Patch(PathData("M 78 134 Q 94 126 96", top, "Q 100", top - 9, 104, top,
                               "Q 106 126 122 134 Q 100 141 78 134 Z"),
                      0xd4f0fc, 0.85 * fading);
    }
    return drawing;
}

SvgDrawing DrawCoilSign() {
    SvgDrawing drawing(kTackleCanvas);
    drawing.OutlinedLine("M 50 50 L 86 24", material::kSteel, 8, 2.6);
    drawing.Circle({50, 50}, 36, drawing.Shaded(0x3c86e0, {24, 16}, {84, 90}), 4);
    drawing.Circle({50, 50}, 25, drawing.Shaded(0xf4ead0, {30, 26}, {74, 80}), 3);
    for (int i = 0; i < 6; ++i) {
        const double angle = i * kPi / 3;
        drawing.Circle(Point{50, 50} + Point{std::sin(angle), std::cos(angle)} * 16.0, 4.4, 0x2c4a78, 0);
    }
    // Painted again over the discs so that the arm lies in front; the hub and the knob then cover
    // its two ends.
    drawing.OutlinedLine("M 50 50 L 86 24", material::kSteel, 7, 2.6);
    drawing.Circle({50, 50}, 7, drawing.ShadedDown(material::kBrightSteel, 42, 58), 2.8);
    drawing.Circle({87, 23}, 10, drawing.Shaded(0xe8402c, {80, 14}, {96, 34}), 3);
    return drawing;
}

SvgDrawing DrawFishSign() {
    SvgDrawing drawing(kTackleCanvas);
    // The name is a key into the fish list and must match an entry there exactly, as the result is
    // used at once.
    drawing.Put(FindFishByRussianName("Окунь речной")->Draw(), {-10, 14, 120, 72}, -24);
    return drawing;
}

} // namespace art
