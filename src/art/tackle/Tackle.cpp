/*
 * Draws the small picture of a piece of tackle from its kind and style. DrawTackle finds the
 * painter in a table and runs it; each painter starts a fresh drawing on the shared canvas and
 * lays its parts from back to front, so later parts hide the raw ends of earlier ones. The three
 * rods differ only in the numbers they hand to DrawRod, while the others build their own shapes.
 * The style's variant picks a shape, material or detail, its size stretches the proportions, and
 * its colours tint the parts. Several painters use the variant as an index into four entries, so
 * it must stay within 0 to 3.
 */
#include "art/tackle/Tackle.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <numbers>

namespace art {

namespace {

constexpr double kPi = std::numbers::pi;

// --- Rods ---

struct RodShape {
    double width;
    // Scales the arch of the blank: 1 lifts its middle by 8 units, 0 would leave it straight.
    double bend;
    // The gaps between rings, not the rings: 4 draws five. It is a divisor and must be above 0.
    int guides;
    double gripEnd; // as a share of the rod's length
    bool hasColouredTip;
};

// Butt at the lower left, tip at the upper right; 0 is the butt and 1 the tip.
Point RodPoint(const RodShape& shape, double along) {
    // A straight line from (9, 92) to (91, 8), lifted by a sine that is zero at both ends. Butt
    // and tip therefore stay put whatever the bend; with bend 1 the middle moves from (50, 50) to
    // (50, 42).
    return {9 + 82 * along, 92 - 84 * along - 8 * shape.bend * std::sin(kPi * along)};
}

// Every part of a rod is a stretch of this one curve, so wraps, tip and grip lie on the blank
// without any offsets of their own.
std::string RodSection(const RodShape& shape, double from, double to) {
    constexpr int kSteps = 16;
    PathText section;
    for (int i = 0; i <= kSteps; ++i) {
        section.Through(RodPoint(shape, from + (to - from) * i / kSteps));
    }
    return section.Str();
}

void DrawGuides(SvgDrawing& drawing, const RodShape& shape) {
    constexpr double kFirstGuide = 0.42;
    PathText line;
    // The line starts just inside the grip, which DrawRod paints afterwards, so its loose end is
    // hidden.
    line.Through(RodPoint(shape, shape.gripEnd - 0.03));
    for (int i = 0; i <= shape.guides; ++i) {
        const double way = double(i) / shape.guides;
        const Point foot = RodPoint(shape, kFirstGuide + (1 - kFirstGuide) * way);
        const double radius = 5 - 2.8 * way;
        // The ring hangs to the lower right of its foot on the blank. Its radius shrinks from 5 to
        // 2.2 towards the tip, and the offset shrinks with it, so each ring stays close to the
        // rod.
        const Point ring = {foot.x + radius, foot.y + radius * 1.1};
        drawing.Circle(ring, radius, Fill::None(), 1.8);
        // The line passes through the middle of each ring, and is painted after the loop so that
        // it lies over them all.
        line.Through(ring);
    }
    drawing.Line(line.Str(), 0xebf0f5, 0.8);
}

void DrawGrip(SvgDrawing& drawing, const RodShape& shape, const TackleStyle& style) {
    constexpr Colour kGripColours[] = {material::kCork, material::kFoam, material::kCork, 0x5c3a24};
    const Colour grip = kGripColours[style.variant];
    // Variants 0 and 1 have a grip in one piece. For 2 and 3 the first stroke is only the thin
    // bare rod, and two separate pieces are put on it: with a grip end of 0.24 they cover 0 to
    // 0.08 and 0.132 to 0.24.
    const bool isSplit = style.variant >= 2;

    drawing.OutlinedLine(RodSection(shape, 0, shape.gripEnd), isSplit ? style.main : grip,
                         isSplit ? 6.5 : 10.5, 1.8);
    if (isSplit) {
        drawing.OutlinedLine(RodSection(shape, 0, 0.08), grip, 11, 1.8);
        drawing.OutlinedLine(RodSection(shape, shape.gripEnd * 0.55, shape.gripEnd), grip, 11, 1.8);
    }
    // The seat begins at 72% of the grip and is 0.05 long, which ends before the grip does for all
    // three rods: 0.173 to 0.223 for a grip end of 0.24.
    const double seat = shape.gripEnd * 0.72;
    drawing.OutlinedLine(RodSection(shape, seat, seat + 0.05), style.second, 9.6, 1.6);
    // The gleam starts at 0.6 of the grip, past the 0.55 where the front piece of a split grip
    // begins, so it never crosses the bare gap.
    const Point start = RodPoint(shape, shape.gripEnd * 0.6);
    const Point end = RodPoint(shape, shape.gripEnd);
    drawing.Line(PathData("M", start.x - 1, start.y - 2.2, "L", end.x - 2, end.y - 1.6), Lighter(grip, 0.5),
                 1.3, 0.8);
}

SvgDrawing DrawRod(const RodShape& shape, const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    // Starts at 0.1 and not at the butt, since the grip reaches at least to 0.24 and covers the
    // beginning.
    drawing.OutlinedLine(RodSection(shape, 0.1, 1), style.main, shape.width, 1.6);
    drawing.Line(RodSection(shape, 0.3, 1), Lighter(style.main, 0.5), 1.5);
    // The first two wraps leave a gap from 0.42 to 0.44, and the lowest guide has its foot at
    // 0.42.
    for (const double ring : {0.4, 0.44, 0.66, 0.84}) {
        drawing.Line(RodSection(shape, ring, ring + 0.02), style.second, shape.width);
    }
    if (shape.hasColouredTip) {
        // Painted over the gleam, so the tip shows one plain colour. It starts at 0.88, clear of
        // the last wrap, which ends at 0.86.
        drawing.Line(RodSection(shape, 0.88, 1), style.accent, shape.width);
    }
    DrawGuides(drawing, shape);
    DrawGrip(drawing, shape, style);
    return drawing;
}

SvgDrawing DrawFloatRod(const TackleStyle& style) {
    return DrawRod({4.2 + style.size * 1.2, 0.5, 4, 0.24, false}, style);
}

SvgDrawing DrawBottomRod(const TackleStyle& style) {
    // The cast drops the fraction, so guides are added in whole steps: size 0.5 gives 5 + 1 = 6,
    // which makes seven rings.
    return DrawRod({6 + style.size * 1.6, 0.2, 5 + int(style.size * 3), 0.36, true}, style);
}

SvgDrawing DrawSpinningRod(const TackleStyle& style) {
    return DrawRod({5 + style.size * 1.2, 1, 6 + int(style.size * 4), 0.3, false}, style);
}

// --- Reels ---

void DrawReelHandle(SvgDrawing& drawing, Point axle, Point knob, const TackleStyle& style) {
    // The arm goes first, so that the axle cap and the knob cover its ends.
    drawing.OutlinedLine(PathData("M", axle, "L", knob), material::kSteel, 4.4, 1.8);
    drawing.Circle(axle, 6.6, drawing.ShadedDown(style.second, axle.y - 7, axle.y + 7));
    // Even variants get a flat paddle 26 wide and 10 high, centred on the knob point; odd ones get
    // a round knob.
    if (style.variant % 2 == 0) {
        drawing.Shape(
            PathData("M", knob.x - 9, knob.y - 5, "h 18 q 4 0 4 5 t -4 5 h -18 q -4 0 -4 -5 t 4 -5 z"),
            drawing.ShadedDown(Darker(style.main, 0.3), knob.y - 5, knob.y + 5));
    } else {
        drawing.Circle(knob, 7, drawing.ShadedDown(style.accent, knob.y - 7, knob.y + 7));
    }
}

SvgDrawing DrawSpinningReel(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    const double spoolWidth = 12 + 6 * style.size;
    // The rear of the reel stays fixed and only the spool grows to the right. The front rim and
    // the wire above it are placed from this edge, so they move along: size 0 puts it at 82, size
    // 1 at 88.
    const double spoolEnd = 70 + spoolWidth;
    const Colour line = style.accent;

    drawing.Shape("M 44 8 h 14 l 3 6 -8 4 2 16 h -9 l -1 -16 -7 -4 z",
                  drawing.ShadedAcross(material::kSteel, 40, 60));
    drawing.Shape("M 22 40 q 2 -14 22 -12 l 18 4 q 14 4 12 20 t -22 20 -26 -10 z",
                  drawing.ShadedDown(style.main, 28, 72));
    drawing.Line("M 30 38 q 6 -6 18 -5", Lighter(style.main, 0.7), 2.4, 0.8);
    drawing.Shape("M 62 28 h 8 v 46 h -8 z", drawing.ShadedDown(style.second, 28, 74));
    drawing.Shape(PathData("M 70 33 h", spoolWidth, "v 36 h", -spoolWidth, "z"),
                  drawing.ShadedDown(line, 33, 69), 2);
    // Stops short of the front rim, so no winding is drawn against its edge. At size 0 the strokes
    // fall at 73, 76 and 79.
    for (double x = 73; x < spoolEnd - 1; x += 3) {
        drawing.Line(PathData("M", x, "34 v 34"), Darker(line, 0.3), 0.7);
    }
    drawing.Shape(PathData("M", spoolEnd, "28 h 6 v 46 h -6 z"), drawing.ShadedDown(style.second, 28, 74));
    drawing.OutlinedLine(PathData("M 66 26 Q", spoolEnd - 4, 8, spoolEnd + 8, 30), material::kBrightSteel,
                         2.2, 1.4);
    // Comes last because the handle is on the near side of the body.
    DrawReelHandle(drawing, {38, 52}, {24, 85}, style);
    return drawing;
}

SvgDrawing DrawBaitcastingReel(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    drawing.Shape("M 22 76 h 56 l 6 8 h -68 z", drawing.ShadedDown(material::kSteel, 76, 84));
    // The wound line is painted before the frame: the two bars cover its upper and lower edges,
    // and the side plates then cover the ends of the bars.
    drawing.Shape("M 30 28 h 40 v 46 h -40 z", drawing.ShadedDown(style.accent, 28, 74), 2);
    for (double y = 33; y < 72; y += 4) {
        drawing.Line(PathData("M 32", y, "h 36"), Darker(style.accent, 0.3), 0.8);
    }
    drawing.Shape("M 28 24 h 44 v 7 h -44 z", drawing.ShadedDown(style.second, 24, 31), 2);
    drawing.Shape("M 28 68 h 44 v 8 h -44 z", drawing.ShadedDown(style.main, 68, 76), 2);
    // Each plate is 20 wide, so they span 14 to 34 and 66 to 86 and overlap the bars, which run
    // from 28 to 72.
    for (const double x : {14.0, 66.0}) {
        drawing.Shape(PathData("M", x, "34 q 0 -14 10 -14 t 10 14 v 32 q 0 14 -10 14 t -10 -14 z"),
                      drawing.ShadedDown(style.main, 20, 80));
        drawing.Line(PathData("M", x + 5, "34 q 0 -8 5 -9"), Lighter(style.main, 0.7), 2, 0.8);
    }
    drawing.OutlinedLine("M 88 34 L 88 66", material::kSteel, 4.4, 1.6);
    drawing.Circle({82, 50}, 7, drawing.ShadedDown(style.second, 43, 57));
    // The crank is seen edge on, with a knob at each end. The radius is at least 6, enough to
    // cover the ends of the arm at 34 and 66.
    for (const double y : {30.0, 70.0}) {
        drawing.Circle({88, y}, 6 + style.size, drawing.ShadedDown(style.accent, y - 7, y + 7));
    }
    return drawing;
}

// --- Lines and hooks ---

SvgDrawing DrawLineSpool(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    // The spool grows to both sides of x 50, and all its parts are measured from this half width.
    // At size 0 the winding runs from 33 to 67 and the flanges from 26 to 74.
    const double halfWidth = 17 + 6 * style.size;
    const double left = 50 - halfWidth;
    const double width = 2 * halfWidth;
    const Colour line = style.second;
    // A disc seen nearly from the side: the upper edge bows up and the lower edge down, each by 4
    // units, half the control point's offset.
    const auto flange = [&](double y, double thickness) {
        return PathData("M", left - 7, y, "q", halfWidth + 7, -8, width + 14, 0, "v", thickness, "q",
                        -halfWidth - 7, 8, -width - 14, 0, "z");
    };

    drawing.Shape(PathData("M", left, "26 h", width, "v 48 h", -width, "z"),
                  drawing.ShadedAcross(line, left, left + width));
    for (int i = 0; i < 11; ++i) {
        // Light and dark strokes take turns, so the winding looks like separate turns of line in
        // any colour.
        const Colour tone = Mix(line, i % 2 ? kBlack : kWhite, 0.25);
        drawing.Line(PathData("M", left + 1, 31 + i * 4, "q", halfWidth - 1, 5, width - 2, 0), tone, 1);
    }
    // The flanges come after the winding and hide its straight upper and lower edges.
    drawing.Shape(flange(18, 8), drawing.ShadedAcross(style.main, left - 7, left + width + 7));
    drawing.Shape(flange(74, 9), drawing.ShadedAcross(style.main, left - 7, left + width + 7));
    if (style.variant % 2 == 1) { // a paper label
        drawing.Shape(
            PathData("M", left, "42 q", halfWidth, 6, width, 0, "v 16 q", -halfWidth, 6, -width, 0, "z"),
            drawing.ShadedAcross(style.accent, left, left + width), 1.6);
        drawing.Line(PathData("M", left + 5, "51 q", halfWidth - 5, 5, width - 10, 0), style.main, 3.4);
    }
    return drawing;
}

SvgDrawing DrawHook(const TackleStyle& style) {
    // The metal follows the variant alone; a hook takes none of the style's three colours.
    constexpr Colour kMetals[] = {material::kSteel, 0x3c434c, material::kBrass, 0xc8402c};
    const Colour metal = kMetals[style.variant];
    SvgDrawing drawing(kTackleCanvas);
    const double gape = 30 + 14 * style.size;
    // A wider gape shortens the shank by half as much, so the hook grows sideways while its lowest
    // point hardly moves: about y 70 at size 0 and 72 at size 1.
    const double shank = 66 - gape / 2;
    const double left = 62 - gape;
    // Runs down the shank at x 62, round the bend and up to the point on the left, in a single
    // stroke so that the outline has no joints.
    const std::string bend = PathData("M 62 20 V", shank, "C 62", shank + gape * 0.85, left,
                                      shank + gape * 0.85, left, shank, "L", left + 1, shank - 14);
    const double width = 4.2 + 2 * style.size;
    drawing.OutlinedLine(bend, metal, width, 2);
    // The pointed tip with its barb, laid over the blunt end of the stroke.
    drawing.Shape(PathData("M", left - 2, shank - 6, "L", left, shank - 27, "L", left + 12, shank - 7, "L",
                           left + 3, shank - 11, "Z"),
                  metal, 2);
    drawing.Line(PathData("M 60.8 22 V", shank), Lighter(metal, 0.6), 1.4);
    // The eye is two rings on the same circle. The lower one is 4.2 wider than the metal one,
    // which leaves an outline of 2.1 on both its sides.
    drawing.Circle({62, 14}, 6, Fill::None(), width + 3.6);
    drawing.Line("M 56 14 a 6 6 0 1 1 12 0 a 6 6 0 1 1 -12 0", metal, width - 0.6);
    return drawing;
}

// --- Floats, feeders and sinkers ---

SvgDrawing DrawFloat(const TackleStyle& style) {
    struct FloatShape {
        // Before scaling by size. The curve reaches only about 0.9 of the scaled width, as its
        // control points pull it out but do not lie on it.
        double halfWidth;
        double widestAt; // share of the body's height
        double top;
        double bottom;
    };
    constexpr FloatShape kShapes[] = {
        {13, 0.4, 24, 76}, {7, 0.55, 18, 80}, {17, 0.45, 32, 70}, {11, 0.72, 20, 78}};
    const FloatShape& shape = kShapes[style.variant];
    const double width = shape.halfWidth * (0.85 + 0.4 * style.size);
    // For variant 0 this is 24 + 52 * 0.4 = 44.8. The curve, the stripe and the gleam all hang on
    // this height.
    const double widestY = shape.top + (shape.bottom - shape.top) * shape.widestAt;

    SvgDrawing drawing(kTackleCanvas);
    drawing.OutlinedLine("M 50 5 V 95", 0xe1c896, 2.2, 1.2);
    // Reaches down to y 32, the lowest top among the four bodies, so the coloured antenna meets
    // the body in each variant.
    drawing.Line("M 50 5 V 32", style.main, 2.4);
    drawing.Line("M 50 11 V 15", kWhite, 2.4);
    drawing.Shape(PathData("M 50", shape.top, "C", 50 - width * 1.3, widestY - 14, 50 - width * 1.1,
                           widestY + 8, 50, shape.bottom, //
                           "C", 50 + width * 1.1, widestY + 8, 50 + width * 1.3, widestY - 14, 50, shape.top,
                           "Z"),
                  drawing.Gradient({0, shape.top}, {0, shape.bottom},
                                   {{0, Lighter(style.main, 0.2)},
                                    {0.45, style.main},
                                    {0.55, style.second},
                                    {1, Darker(style.second, 0.15)}}));
    // Ends at 0.8 of the width, inside the body's edge, and bows downwards to suggest a round
    // body.
    drawing.Line(PathData("M", 50 - width * 0.8, widestY, "Q 50", widestY + 6, 50 + width * 0.8, widestY),
                 style.accent, 3);
    drawing.Line(PathData("M", 50 - width * 0.42, widestY - 12, "L", 50 - width * 0.48, widestY - 5), kWhite,
                 2.4, 0.9);
    return drawing;
}

SvgDrawing DrawFeeder(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    const double halfWidth = 13 + 6 * style.size;
    const double left = 50 - halfWidth;
    const double width = 2 * halfWidth;
    drawing.OutlinedLine("M 50 30 C 44 18 44 8 50 8 C 56 8 56 18 50 30", material::kBrightSteel, 1.8, 1.3);
    // The filling goes in before the cage, so the wires and hoops are seen in front of it.
    drawing.Shape(
        PathData("M", left, "32 q", halfWidth, -9, width, 0, "v 44 q", -halfWidth, 9, -width, 0, "z"),
        drawing.ShadedAcross(0xa87c44, left, left + width)); // the groundbait inside
    for (const double x : {30.0, 42.0, 50.0, 58.0, 68.0}) {
        // The list is laid out for a half width of 20 and scaled to the real one: at size 0, 30
        // becomes 37, which is the left edge.
        const double wire = 50 + (x - 50) / 20 * halfWidth;
        drawing.OutlinedLine(PathData("M", wire, "30 V 78"), style.main, 1.8, 0.9);
    }
    for (const double y : {32.0, 47.0, 62.0, 76.0}) {
        drawing.OutlinedLine(PathData("M", left, y, "q", halfWidth, 8, width, 0), style.main,
                             style.variant % 2 ? 3.6 : 2, 0.9);
    }
    // The weight begins at y 74 and covers the lower ends of the wires, which run to 78. It
    // narrows by 3 on each side towards the bottom.
    drawing.Shape(PathData("M", left - 2, "74 q", halfWidth + 2, 9, width + 4, 0, "l -3 14 q", -halfWidth + 1,
                           7, -width + 2, 0, "z"),
                  drawing.ShadedAcross(material::kLead, left, left + width));
    drawing.Line(PathData("M", left + 5, "84 q 5 3 10 4"), Lighter(material::kLead, 0.6), 1.8, 0.8);
    return drawing;
}

SvgDrawing DrawSinker(const TackleStyle& style) {
    constexpr std::string_view kShapes[] = {
        "M 50 26 C 58 40 74 54 72 70 C 70 86 30 86 28 70 C 26 54 42 40 50 26 Z",
        "M 50 30 C 66 30 76 42 76 56 C 76 70 64 82 50 82 C 36 82 24 70 24 56 C 24 42 34 30 50 30 Z",
        "M 50 24 C 58 32 62 46 62 58 C 62 72 56 86 50 90 C 44 86 38 72 38 58 C 38 46 42 32 50 24 Z",
        "M 44 28 L 56 28 L 76 76 Q 50 88 24 76 Z",
    };
    // The lead is tinted with the main colour, so that sinkers of different styles can be told
    // apart while still looking like lead.
    const Colour lead = Mix(material::kLead, style.main, 0.25);
    SvgDrawing drawing(kTackleCanvas);
    // The wire loop ends at y 32, below the top of all four bodies, so the body painted next hides
    // the ends.
    drawing.OutlinedLine("M 50 32 C 42 22 42 12 50 12 C 58 12 58 22 50 32", material::kBrightSteel, 2.2, 1.4);
    drawing.Shape(std::string(kShapes[style.variant]), drawing.Shaded(lead, {36, 30}, {68, 86}));
    drawing.Line("M 43 46 Q 37 56 38 66", Lighter(lead, 0.75), 3.4, 0.7);
    return drawing;
}

// --- Keep net ---

// The net hangs from its mouth at the top left to the bottom ring at the lower right.
SvgDrawing DrawKeepNet(const TackleStyle& style) {
    // Gives 3 hoops at size 0, 4 at 0.5 and 5 at 1. A factor of 3 would jump to 6 at exactly size
    // 1.
    const int hoops = 3 + int(style.size * 2.9);
    const double radius = 20 + 3 * style.variant;
    const Point mouth = {38, 24};
    const Point bottom = {64, 78};
    const auto ring = [&](double share) { return Between(mouth, bottom, share); };
    // A closed, tilted ring whose left end lies 8 units lower than its right. The first curve is
    // the far half and the second the near half; the mesh rows and the hoops repeat only the near
    // one.
    const auto ringPath = [&](Point centre) {
        return PathData("M", centre.x - radius, centre.y + 4, "C", centre.x - radius, centre.y - 12,
                        centre.x + radius, centre.y - 20, centre.x + radius, centre.y - 4, "C",
                        centre.x + radius, centre.y + 12, centre.x - radius, centre.y + 20, centre.x - radius,
                        centre.y + 4, "Z");
    };

    SvgDrawing drawing(kTackleCanvas);
    drawing.Shape(PathData("M", mouth.x - radius, mouth.y + 4, "L", bottom.x - radius, bottom.y + 4, "C",
                           bottom.x - radius, bottom.y + 20, bottom.x + radius, bottom.y + 12,
                           bottom.x + radius, bottom.y - 4, "L", mouth.x + radius, mouth.y - 4, "Z"),
                  drawing.ShadedAcross(Mix(style.main, 0x2c4a3c, 0.35), 14, 92));

    PathText mesh;
    for (int i = -4; i <= 4; ++i) {
        // Dividing by 4.5 while i stops at 4 keeps the root above zero and the outer threads off
        // the edges of the net.
        const double across = i / 4.5 * radius;
        // Puts the thread's ends on the near half of the ring: 12 below the centre in the middle,
        // less towards the sides, with the tilt taken off.
        const double sag = 12 * std::sqrt(1 - (i / 4.5) * (i / 4.5)) - across * 0.2;
        mesh.Add("M")
            .Add(mouth.x + across)
            .Add(mouth.y + sag)
            .Add("L")
            .Add(bottom.x + across)
            .Add(bottom.y + sag);
    }
    constexpr int kRows = 11;
    // Leaves out both ends, shares 0 and 1, where the mouth and the last hoop are drawn.
    for (int i = 1; i < kRows; ++i) {
        const Point centre = ring(double(i) / kRows);
        mesh.Add("M").Add(centre.x - radius).Add(centre.y + 4);
        mesh.Add("C").Add(centre.x - radius).Add(centre.y + 20).Add(centre.x + radius).Add(centre.y + 12);
        mesh.Add(centre.x + radius).Add(centre.y - 4);
    }
    drawing.Line(mesh.Str(), Lighter(style.main, 0.55), 0.9, 0.75);

    // Runs up to and including hoops, so the last one always lies at the bottom of the net; three
    // hoops sit at 1/3, 2/3 and 1.
    for (int i = 1; i <= hoops; ++i) {
        const Point centre = ring(double(i) / hoops);
        drawing.OutlinedLine(PathData("M", centre.x - radius, centre.y + 4, "C", centre.x - radius,
                                      centre.y + 20, centre.x + radius, centre.y + 12, centre.x + radius,
                                      centre.y - 4),
                             style.second, 2.2, 1.1);
    }
    // The dark filling covers the mesh behind the opening, so one seems to look into the net. The
    // narrower bright line on top leaves a dark border of 1.6 on either side. Both must come last,
    // or threads would cross the mouth.
    drawing.Shape(ringPath(mouth), Mix(style.main, kInk, 0.65), 6.4);
    drawing.Line(ringPath(mouth), style.accent, 3.2);
    return drawing;
}

// Braided wire with a loop and a snap, rolled up.
SvgDrawing DrawLeader(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    const double wire = 2 + style.size * 1.4;
    for (const double radius : {27.0, 22.0, 17.0}) {
        // Three flattened coils around (50, 46), the largest first. The innermost is lighter,
        // which sets it apart from the two outer ones.
        drawing.OutlinedLine(PathData("M", 50 - radius, 46, "a", radius, radius * 0.92, "0 1 1", radius * 2,
                                      "0 a", radius, radius * 0.92, "0 1 1", -radius * 2, 0),
                             radius > 20 ? style.main : Lighter(style.main, 0.3), wire, 1.2);
    }
    drawing.OutlinedLine("M 28 30 L 12 14", style.main, wire, 1.2);
    // The ring is painted over the end of the wire at (12, 14), which lies within it.
    drawing.Circle({10, 11}, 5, Fill::None(), 3.4);
    drawing.OutlinedLine("M 70 62 L 80 76", style.main, wire, 1.2);
    drawing.Shape("M 77 72 l 7 -5 5 7 -7 5 z", drawing.ShadedDown(style.second, 66, 82), 2);
    drawing.OutlinedLine("M 85 76 q 12 8 6 16 q -8 4 -9 -14", material::kBrightSteel, 2.2, 1.3);
    for (int i = 0; i < 3; ++i) {
        // Each mark crosses the wire at a right angle. Their middles, (18, 20), (22, 24) and (26,
        // 28), lie on the wire from (28, 30) to (12, 14), so moving that wire means moving the
        // marks.
        drawing.Line(PathData("M", 16 + i * 4, 22 + i * 4, "l 4 -4"), style.accent, 2.6);
    }
    return drawing;
}

struct TacklePainter {
    TackleKind kind;
    SvgDrawing (*draw)(const TackleStyle&);
};

// The order does not matter, but a new kind needs a row here before DrawTackle may be called with
// it, as the found row is used without a fallback.
constexpr TacklePainter kPainters[] = {
    {TackleKind::FloatRod, DrawFloatRod},
    {TackleKind::BottomRod, DrawBottomRod},
    {TackleKind::SpinningRod, DrawSpinningRod},
    {TackleKind::SpinningReel, DrawSpinningReel},
    {TackleKind::BaitcastingReel, DrawBaitcastingReel},
    {TackleKind::LineSpool, DrawLineSpool},
    {TackleKind::Hook, DrawHook},
    {TackleKind::Leader, DrawLeader},
    {TackleKind::Float, DrawFloat},
    {TackleKind::Feeder, DrawFeeder},
    {TackleKind::Sinker, DrawSinker},
    {TackleKind::KeepNet, DrawKeepNet},
};

} // namespace

SvgDrawing DrawTackle(TackleKind kind, const TackleStyle& style) {
    return std::find_if(std::begin(kPainters), std::end(kPainters),
                        [&](const TacklePainter& painter) { return painter.kind == kind; })
        ->draw(style);
}

} // namespace art
