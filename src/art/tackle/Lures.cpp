/*
 * Draws artificial lures as SVG pictures from a kind name and a style. DrawLure looks the kind up
 * in a constant table and calls the painter found there, which starts a new drawing, fills it and
 * returns it; nothing is kept between calls. Every painter takes colours from the style, while
 * size and variant matter only to some. Inside a painter the order runs from back to front: hooks
 * and wires mostly come first, so that the body painted over them hides where they are fixed.
 */
#include "art/tackle/Lures.h"

#include <algorithm>
#include <iterator>

namespace art {

namespace {

// Two of the three points are visible. From the shank's lower end the path curves left, jumps back
// by 9, -4 and curves right. The hook reaches about 20 units below its eye, so an eye at y 78, as
// on the pilker, ends near 98.
void DrawTrebleHook(SvgDrawing& drawing, Point eye) {
    drawing.OutlinedLine(PathData("M", eye, "v 15 q -1 8 -9 4 m 9 -4 q 1 8 9 4"), material::kBrightSteel, 1.5,
                         1.1);
}

void DrawLureEye(SvgDrawing& drawing, Point centre, double radius) {
    drawing.Circle(centre, radius, 0xffe27a, 1.8);
    drawing.Circle(centre, radius * 0.45, 0x10141c, 0);
}

// Expects the body to be painted already and centred on y 47, as DrawWobbler does it. Even
// variants get bars, odd ones dots.
void DrawWobblerPattern(SvgDrawing& drawing, const TackleStyle& style, double height) {
    const Colour dark = Darker(style.main, 0.45);
    for (int i = 0; i < 5; ++i) {
        const double x = 40 + i * 8;
        if (style.variant % 2 == 0) {
            // Bars scale with the body: at height 19 one runs from y 37.5 to 48.9, so it stays on
            // the upper part.
            drawing.Line(PathData("M", x, 47 - height * 0.5, "q 4", height * 0.3, 0, height * 0.6), dark,
                         2.6);
        } else {
            // Dots alternate between y 45 and 50 whatever the height.
            drawing.Ellipse({x, 45.0 + (i % 2) * 5}, 2, 2, dark);
        }
    }
}

// The variant carries two choices: 0 is slim with bars, 1 slim with dots, 2 deep with bars and 3
// deep with dots.
SvgDrawing DrawWobbler(const TackleStyle& style) {
    const bool isDeepBodied = style.variant >= 2;
    // This is the distance of the curve's control points from y 47, not the height of the finished
    // body.
    const double height = (isDeepBodied ? 23 : 15) + 4 * style.size;
    SvgDrawing drawing(kTackleCanvas);
    // The hook eye moves down with the belly and stays just inside it, so the body painted later
    // covers it.
    DrawTrebleHook(drawing, {42, 47 + height * 0.62});
    DrawTrebleHook(drawing, {83, 48});
    // The diving lip grows forward with the size: its tip is 9 units ahead of its root at size 0
    // and 12 at size 1.
    drawing.Shape(PathData("M 15 50 l", -9 - 3 * style.size, "13 l 15 -6 z"), 0xdfeaf2, 2);
    // A cubic curve goes only three quarters of the way to two level control points, so the back
    // peaks at 47 - height * 0.75. The gradient starts there, which lets the main colour begin
    // right at the back.
    drawing.Shape(PathData("M 12 48 C 26", 47 - height, 62, 47 - height, "86 46 C 66", 47 + height * 0.85, 30,
                           47 + height, "12 48 Z"),
                  drawing.Gradient({0, 47 - height * 0.75}, {0, 47 + height * 0.75},
                                   {{0, style.main}, {0.45, style.second}, {1, style.accent}}));
    DrawWobblerPattern(drawing, style, height);
    drawing.Line(PathData("M 30", 47 - height * 0.52, "Q 48", 44 - height * 0.72, 64, 47 - height * 0.5),
                 kWhite, 2, 0.6);
    DrawLureEye(drawing, {25, 45}, 5);
    return drawing;
}

// Odd variants are brass and even ones steel; variants below 2 have a painted half and the rest
// have stripes. Variant 3 is therefore striped brass.
SvgDrawing DrawSpoon(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    // Sets the curve's control points; the blade reaches only about 0.88 of this to each side,
    // near 17.6 for size 1, where width is 20.
    const double width = 13 + 7 * style.size;
    DrawTrebleHook(drawing, {50, 72});
    // The ring reaches y 14.5 and the blade starts at 14, so drawing the ring first tucks its
    // lower edge under the metal.
    drawing.Circle({50, 10}, 4.5, Fill::None(), 3);
    const Colour metal = style.variant % 2 ? material::kBrass : material::kBrightSteel;
    drawing.Shape(PathData("M 50 14 C", 50 + width * 0.8, 22, 50 + width * 1.5, 58, "50 74 C",
                           50 - width * 1.5, 58, 50 - width * 0.8, 22, "50 14 Z"),
                  drawing.Shaded(metal, {38, 16}, {62, 76}));
    if (style.variant < 2) { // one painted half
        // The same curve as the blade's right edge with slightly smaller factors, which leaves a
        // rim of bare metal around the paint.
        drawing.Patch(
            PathData("M 50 15.5 C", 50 + width * 0.7, 24, 50 + width * 1.35, 56, "50 72.5 Q 60 44 50 15.5 Z"),
            style.main);
    } else {
        // The stripes reach 0.55 of width to each side, short of the edge, because nothing clips
        // them to the blade.
        for (const double y : {32.0, 44.0, 56.0}) {
            drawing.Line(PathData("M", 50 - width * 0.55, y + 4, "L", 50 + width * 0.55, y - 4), style.main,
                         4.5);
        }
    }
    drawing.Line(PathData("M", 50 - width * 0.4, 30, "Q", 50 - width * 0.75, 44, 50 - width * 0.5, 58),
                 kWhite, 2.4, 0.7);
    drawing.Circle({50, 20}, 2, kInk, 0);
    return drawing;
}

// The wire goes first, then the blade, and the beads last, so that they appear threaded on the
// wire.
SvgDrawing DrawSpinner(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    drawing.OutlinedLine("M 56 8 V 70", material::kSteel, 1.8, 1.2);
    DrawTrebleHook(drawing, {56, 70});
    const double width = 8 + 5 * style.size;
    const Colour metal = style.variant % 2 ? material::kBrass : material::kBrightSteel;
    drawing.Shape(PathData("M 54 16 C", 54 - width * 2.6, 24, 46 - width * 2.2, 54, "32 58 C", 46, 56, 58, 36,
                           "54 16 Z"),
                  drawing.Shaded(metal, {30, 20}, {52, 58}));
    for (const double y : {30.0, 39.0, 48.0}) {
        // The dots move left by half of what they move down, following the slant of the blade: 45,
        // 40.5 and 36. They do not scale with the size.
        drawing.Ellipse({50 - (y - 20) * 0.5, y}, 2.6, 2.2, style.main);
    }
    for (int i = 0; i < 3; ++i) {
        const double y = 46 + i * 9;
        // Radii of 5.6, 5.1 and 4.6 at a spacing of 9 make the beads touch and overlap. The
        // gradient below uses the same radius, so each is shaded over its own height.
        const double radius = 5.6 - i * 0.5;
        drawing.Circle({56, y}, radius,
                       drawing.ShadedDown(i % 2 ? style.second : style.main, y - radius, y + radius), 2);
    }
    drawing.Circle({56, 8}, 3.6, Fill::None(), 2.4);
    return drawing;
}

SvgDrawing DrawTwister(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    // Only the lower outside of the tail drops with the size; the curl and the body keep their
    // shape.
    const double tail = 4 * style.size;
    // The eye and point of the hook are drawn before the body, which hides where both wires enter
    // it.
    drawing.OutlinedLine("M 24 46 L 20 32 M 30 44 C 48 30 62 28 60 18 L 55 23", material::kBrightSteel, 2,
                         1.3);
    drawing.Shape(
        PathData("M 16 46 C 24 38 46 40 58 50 C 70 60 84 58 82 46 C 80 36 70 40 72 46 C 62 40 70 26 82 30 C "
                 "96 36 94 62 78",
                 68 + tail, "C 60", 74 + tail, "34 66 20 58 Z"),
        drawing.Gradient({0, 36}, {0, 74},
                         {{0, Lighter(style.main, 0.25)}, {0.5, style.main}, {1, style.second}}));
    for (int i = 0; i < 5; ++i) {
        drawing.Line(PathData("M", 36 + i * 6, 47 + i * 0.8, "q 3 5 1 10"), Darker(style.main, 0.35), 1.5,
                     0.7);
    }
    // The weighted head covers the blunt front of the body and the foot of the hook's eye.
    drawing.Circle({20, 51}, 9, drawing.Shaded(style.accent, {14, 42}, {26, 60}));
    DrawLureEye(drawing, {18, 49}, 3.4);
    return drawing;
}

// A wobbler with a long lip: it dives deep.
SvgDrawing DrawCrank(const TackleStyle& style) {
    // The shape is fixed, so size and variant change nothing here and the style counts only
    // through its colours.
    SvgDrawing drawing(kTackleCanvas);
    DrawTrebleHook(drawing, {46, 66});
    DrawTrebleHook(drawing, {82, 46});
    drawing.Shape("M 28 54 L 6 82 Q 2 72 6 64 L 20 46 Z", 0xdfeaf2, 2);
    drawing.Shape(
        "M 16 44 Q 26 16 56 20 Q 82 24 88 44 Q 70 68 44 68 Q 22 64 16 44 Z",
        drawing.Gradient({0, 20}, {0, 68}, {{0, style.main}, {0.5, style.second}, {1, style.accent}}));
    for (int i = 0; i < 4; ++i) {
        // Each bar starts 2 lower and is 2 shorter than the last, so all four follow the back and
        // end level at y 43.
        drawing.Line(PathData("M", 42 + i * 10, 25 + i * 2, "l 3", 18 - i * 2), Darker(style.main, 0.4), 3.6);
    }
    drawing.Line("M 32 27 Q 46 20 62 25", kWhite, 2.4, 0.7);
    DrawLureEye(drawing, {28, 40}, 5.6);
    return drawing;
}

// Its hollow face splashes on the surface.
SvgDrawing DrawPopper(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    DrawTrebleHook(drawing, {42, 62});
    drawing.OutlinedLine("M 84 50 L 92 54", material::kSteel, 1.8, 1.2);
    drawing.Shape("M 86 50 L 99 38 L 95 50 L 99 64 Z", drawing.ShadedDown(style.accent, 36, 66), 2);
    drawing.Shape("M 16 28 Q 54 26 88 48 Q 54 66 22 70 Q 10 48 16 28 Z",
                  drawing.Gradient({0, 28}, {0, 70},
                                   {{0, style.main}, {0.55, style.second}, {1, Lighter(style.second, 0.5)}}));
    // The open mouth is painted over the front of the body and shares its two corners at 16, 28
    // and 22, 70; moving one shape without the other would open a gap.
    drawing.Shape("M 16 28 Q 30 46 22 70 Q 6 66 6 48 Q 8 32 16 28 Z", drawing.ShadedDown(0xd8342c, 26, 72));
    for (int i = 0; i < 4; ++i) {
        // The decimal points matter: braces do not let a varying int narrow to double, so the sums
        // have to be double already.
        drawing.Ellipse({46.0 + i * 9, 38.0 + i * 2}, 3, 2.4, Darker(style.main, 0.4));
    }
    DrawLureEye(drawing, {34, 42}, 5.4);
    return drawing;
}

SvgDrawing DrawVibrotail(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    drawing.OutlinedLine("M 46 40 Q 50 16 38 16 l 3 8", material::kBrightSteel, 2.2, 1.3);
    // The paddle tail comes before the body, whose rear point at 78, 50 covers the narrow joint.
    drawing.Shape("M 72 50 Q 78 46 82 36 Q 94 34 95 46 Q 95 62 86 66 Q 78 64 74 54 Z",
                  drawing.ShadedDown(style.main, 34, 68));
    drawing.Shape("M 10 50 Q 24 32 48 36 Q 66 40 78 50 Q 64 66 40 68 Q 20 66 10 50 Z",
                  drawing.Gradient({0, 34}, {0, 68}, {{0, style.main}, {0.5, style.second}, {1, kWhite}}));
    for (int i = 0; i < 5; ++i) {
        // The start drops by 1 as the length shrinks by 1, so every stripe ends at y 56.
        drawing.Line(PathData("M", 38 + i * 7, 42 + i, "q 4 7 1", 14 - i), Darker(style.main, 0.3), 1.8, 0.7);
    }
    drawing.Line("M 24 41 Q 38 36 54 41", kWhite, 2, 0.7);
    DrawLureEye(drawing, {23, 48}, 4.8);
    return drawing;
}

// Feathers and hair bound to a hook.
SvgDrawing DrawStreamer(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    drawing.OutlinedLine("M 14 44 H 52 Q 72 46 70 62 Q 66 76 50 70 l 3 -9", material::kSteel, 2.6, 1.4);
    // The feathers are tied in near x 22 and spread backwards; their ragged rear edges come from
    // the path doubling back.
    drawing.Shape("M 22 40 Q 56 8 96 22 Q 70 24 84 32 Q 60 32 70 40 Q 46 38 26 46 Z",
                  drawing.ShadedDown(style.main, 10, 48), 2.2);
    drawing.Shape("M 22 42 Q 54 32 94 46 Q 74 46 82 54 Q 56 50 60 56 Q 38 54 24 48 Z",
                  drawing.ShadedDown(style.accent, 30, 60), 2.2);
    drawing.Line("M 30 38 Q 56 20 80 23 M 32 44 Q 56 40 76 46", kWhite, 1.6, 0.7);
    drawing.Shape("M 24 46 L 36 66 L 33 52 L 46 66 L 38 50 Z", drawing.ShadedDown(style.second, 44, 68), 2);
    // The head goes over the front ends of all the feathers and hides where they meet the hook.
    drawing.Circle({20, 43}, 7, drawing.ShadedDown(style.main, 34, 52), 2.2);
    DrawLureEye(drawing, {19, 42}, 3.4);
    return drawing;
}

// A thin metal plate with holes along its back: the line's hole decides how it trembles.
SvgDrawing DrawCicada(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    DrawTrebleHook(drawing, {46, 68});
    DrawTrebleHook(drawing, {86, 48});
    drawing.Shape("M 12 48 L 40 22 L 90 44 L 84 52 L 52 56 Q 28 58 12 48 Z",
                  drawing.Gradient({0, 20}, {0, 58}, {{0, style.main}, {1, style.second}}));
    // The holes run parallel to the back edge, which falls from 40, 22 to 90, 44, and stay 8 to 9
    // units below it.
    for (const Point hole : {Point{40, 31}, Point{51, 35}, Point{62, 40}}) {
        drawing.Circle(hole, 2.6, 0x2a3440, 1.2);
    }
    // The lead belly overlaps the plate's lower edge, so it must follow the plate and its front
    // tip at 12, 48 must match.
    drawing.Shape("M 12 48 Q 18 70 44 70 Q 56 68 54 55 Q 30 58 12 48 Z",
                  drawing.ShadedDown(material::kLead, 46, 74));
    drawing.Line("M 22 56 Q 32 62 44 60", kWhite, 2.4, 0.6);
    DrawLureEye(drawing, {26, 46}, 4.8);
    return drawing;
}

SvgDrawing DrawMouse(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    // The style's main colour is blended with a fixed brown instead of being used raw, which keeps
    // the fur muted for bright styles.
    const Colour fur = Mix(style.main, 0x7a6a5c, 0.62);
    drawing.OutlinedLine("M 82 56 Q 98 54 92 38 Q 88 28 96 20", 0xe8a0a0, 3, 1.5);
    DrawTrebleHook(drawing, {56, 66});
    // The body hides the root of the tail and the eye of the hook, both drawn just before it; the
    // ears and face then go on top.
    drawing.Shape("M 8 56 Q 22 36 40 34 Q 70 26 84 48 Q 90 64 78 70 H 26 Q 14 66 8 56 Z",
                  drawing.ShadedDown(fur, 26, 76));
    drawing.Circle({42, 33}, 9.5, drawing.ShadedDown(fur, 22, 44));
    drawing.Ellipse({42, 34}, 5, 5.4, 0xf0a8a8);
    drawing.Circle({29, 34}, 7, drawing.ShadedDown(fur, 26, 42), 2.2);
    drawing.Circle({8, 56}, 3.4, 0xe87a7a, 1.6);
    drawing.Line("M 16 58 L 4 66 M 18 61 L 9 72", kInk, 1.4);
    drawing.Circle({24, 48}, 3.6, 0x10141c, 0);
    drawing.Ellipse({23, 47}, 1.2, 1.2, kWhite);
    drawing.Line("M 54 36 Q 70 36 77 48", Lighter(fur, 0.5), 3, 0.7);
    return drawing;
}

// A heavy bar of metal for great depths.
SvgDrawing DrawPilker(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    DrawTrebleHook(drawing, {62, 78});
    drawing.Circle({38, 9}, 4.4, Fill::None(), 3);
    // This gradient runs from left to right, unlike those of the other lures, so the bar looks
    // rounded across its width.
    drawing.Shape("M 38 12 Q 58 22 64 48 Q 68 68 62 80 Q 46 76 38 54 Q 30 32 38 12 Z",
                  drawing.Gradient({34, 0}, {66, 0}, {{0, kWhite}, {0.4, style.second}, {1, style.main}}));
    // The painted side starts slightly inside the bar's outline, so the metal still shows as a
    // thin edge.
    drawing.Patch("M 38.5 14 Q 57 24 62.5 48 Q 66 68 61 78 Q 60 44 38.5 14 Z", style.main);
    drawing.Line("M 41 32 Q 42 52 54 68", kWhite, 2.4, 0.8);
    for (int i = 0; i < 3; ++i) {
        drawing.Ellipse({50.0 + i * 4, 36.0 + i * 12}, 2.4, 2.4, style.accent);
    }
    DrawLureEye(drawing, {43, 24}, 4);
    return drawing;
}

SvgDrawing DrawOctopus(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    drawing.OutlinedLine("M 50 58 V 84 q -1 10 -12 6 l -1 -8", material::kBrightSteel, 2.4, 1.4);
    for (const std::string_view arm :
         {"M 34 46 Q 18 60 20 82", "M 66 46 Q 82 60 80 82", "M 40 50 Q 30 66 32 92", "M 60 50 Q 70 66 68 92",
          "M 50 50 Q 46 70 52 94"}) {
        // Each arm uses its path twice, a thick outlined stroke and then a thin light one as its
        // shine. Finishing one arm before the next lets the middle arm, last in the list, cover
        // its neighbours properly.
        drawing.OutlinedLine(std::string(arm), style.main, 6.4, 1.8);
        drawing.Line(std::string(arm), Lighter(style.main, 0.5), 1.6, 0.8);
    }
    // The head comes after the arms and covers their upper ends between y 46 and 50.
    drawing.Shape("M 28 44 Q 28 8 50 6 Q 72 8 72 44 Q 62 56 50 54 Q 38 56 28 44 Z",
                  drawing.Gradient({0, 6}, {0, 56},
                                   {{0, style.second}, {0.5, style.main}, {1, Darker(style.main, 0.2)}}));
    drawing.Line("M 36 28 Q 38 16 46 13", kWhite, 3.4, 0.8);
    DrawLureEye(drawing, {40, 38}, 6);
    DrawLureEye(drawing, {60, 38}, 6);
    return drawing;
}

// Ties a kind to a plain function pointer, so every painter in the table must have this exact
// signature.
struct LurePainter {
    std::string_view kind;
    SvgDrawing (*draw)(const TackleStyle&);
};

// A new lure needs a painter above and a row here. The kinds are distinct, so the order of the
// rows does not affect the result.
constexpr LurePainter kPainters[] = {
    {"Spinner", DrawSpinner},   {"Spoon", DrawSpoon},   {"Twister", DrawTwister},
    {"Crank", DrawCrank},       {"Popper", DrawPopper}, {"Vibrotail", DrawVibrotail},
    {"Streamer", DrawStreamer}, {"Cicada", DrawCicada}, {"Wobbler", DrawWobbler},
    {"Mouse", DrawMouse},       {"Pilker", DrawPilker}, {"Octopus", DrawOctopus},
};

// Compares whole names, case included. The pointer leads into the constant table, so it stays
// valid and is not the caller's to free; null means there is no such kind.
const LurePainter* FindPainter(std::string_view kind) {
    const auto* found = std::find_if(std::begin(kPainters), std::end(kPainters),
                                     [&](const LurePainter& painter) { return painter.kind == kind; });
    return found == std::end(kPainters) ? nullptr : found;
}

} // namespace

// An unknown or empty kind is not an error but is drawn as a wobbler: "Spoon" finds its painter,
// while "spoon" ends in the fallback. A misspelt row therefore shows up only as the wrong picture.
SvgDrawing DrawLure(std::string_view kind, const TackleStyle& style) {
    const LurePainter* painter = FindPainter(kind);
    return painter == nullptr ? DrawWobbler(style) : painter->draw(style);
}

} // namespace art
