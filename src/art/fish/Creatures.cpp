/*
 * Draws four animals, each on a fresh canvas that is returned by value. Shapes are laid down from
 * back to front and whatever comes later covers what is already there, so the order of the drawing
 * calls is part of each picture. The crayfish is seen from above: its paired parts are described
 * once as distances from the middle line and flipped to either side by Mirror. The other three are
 * written in plain canvas coordinates. Nothing is kept between calls and nothing is random, so
 * equal looks give equal pictures.
 */
#include "art/fish/Creatures.h"

#include <cmath>
#include <numbers>

namespace art {

namespace {

constexpr double kLineWidth = 1.4;
constexpr double kMiddleY = 55;

// Paths drawn for the upper side of an animal seen from above; the lower side is the mirror image.
struct Mirror {
    // Canvas y grows downwards: a distance of 3 becomes y 52 with side -1 and y 58 with side 1,
    // while x passes through unchanged.
    double side; // -1 above the middle line, 1 below it
    Point operator()(double x, double distance) const { return {x, kMiddleY + side * distance}; }
};

// Draws one eye per call. Pupil and glint lie on the iris without an outline. The glint is shifted
// up and to the left in canvas coordinates, so a mirrored pair of eyes is still lit from the same
// side.
void DrawEyes(SvgDrawing& drawing, Point centre, double radius, Colour iris) {
    drawing.Circle(centre, radius, iris, 1);
    drawing.Circle(centre, radius * 0.55, 0x10141c, 0);
    drawing.Circle({centre.x - radius * 0.25, centre.y - radius * 0.3}, radius * 0.25, kWhite, 0);
}

void DrawCrayfishLegs(SvgDrawing& drawing, Mirror at, Colour colour) {
    for (int i = 0; i < 4; ++i) {
        const double x = 84 + i * 9;
        // The legs fan out: the lean runs -6, 0, 6, 12, so hips at x 84, 93, 102 and 111 get feet
        // at 70.8, 90, 109.2 and 128.4.
        const double lean = (i - 1) * 6;
        drawing.OutlinedLine(PathData("M", at(x, 10), "L", at(x + lean, 25), "L", at(x + lean * 1.7 - 3, 36)),
                             colour, 2.4, 1);
    }
}

// `width` tells the species apart: slender claws or broad ones.
void DrawCrayfishClaw(SvgDrawing& drawing, Mirror mirror, double width, const FishColours& colours) {
    constexpr double kClawAxis = 29;
    // Stretches only the distance from the claw's own axis, so a broader claw grows to both sides
    // and keeps its place and length. With width 0.5 a distance of 24 becomes 29 - 5 * 0.5 = 26.5;
    // width 1 changes nothing.
    const auto at = [&](double x, double distance) {
        return mirror(x, kClawAxis + (distance - kClawAxis) * width);
    };
    // The arm goes through `mirror` and not `at`, so its thickness and its root under the shell do
    // not depend on the claw's width.
    drawing.OutlinedLine(PathData("M", mirror(78, 9), "Q", mirror(70, 26), mirror(58, 27)), colours.flank, 6,
                         1.2);
    // The shading runs down the canvas on both sides. Mirroring it as well would light the lower
    // claw from below.
    const Fill fill = drawing.ShadedDown(colours.flank, at(0, 30).y - 13, at(0, 30).y + 13);
    drawing.Shape(PathData("M", at(60, 24), "C", at(52, 16), at(36, 14), at(16, 24), //
                           "C", at(26, 25), at(34, 26), at(38, 29),                  //
                           "C", at(32, 31), at(26, 34), at(20, 40),                  //
                           "C", at(36, 44), at(54, 42), at(61, 31), "Z"),
                  fill, kLineWidth);
    drawing.Line(PathData("M", at(22, 23.5), "Q", at(36, 18), at(50, 21)), Lighter(colours.flank, 0.45), 1.6,
                 0.8);
    drawing.Ellipse(at(41, 29.5), 2.4, 1.8, colours.belly);
}

void DrawCrayfishTail(SvgDrawing& drawing, const FishColours& colours) {
    // The side lobes of the tail fan come first, then the middle lobe over them, and the rings
    // last, which hide the front ends of all three.
    for (const double side : {-1.0, 1.0}) {
        const Mirror at{side};
        drawing.Shape(PathData("M", at(158, 5), "C", at(162, 22), at(182, 29), at(192, 20), "C", at(194, 11),
                               at(182, 4), at(162, 2), "Z"),
                      drawing.ShadedAcross(colours.fins, 160, 196), kLineWidth);
    }
    drawing.Shape(PathData("M", 162, kMiddleY - 7, "L", 186, kMiddleY - 7, "Q", 196, kMiddleY, 186,
                           kMiddleY + 7, "L", 162, kMiddleY + 7, "Z"),
                  drawing.ShadedAcross(colours.flank, 156, 200), kLineWidth);

    constexpr int kRings = 6;
    for (int i = kRings - 1; i >= 0; --i) { // each ring overlaps the one behind it
        const double x = 112 + i * 8;
        // From front to rear the rings start at x 112 to 152 and shrink from 14.5 to 9 on either
        // side of the middle line.
        const double reach = 14.5 - i * 1.1;
        drawing.Shape(PathData("M", x, kMiddleY - reach, "Q", x + 17, kMiddleY - reach, x + 15, kMiddleY, //
                               "Q", x + 17, kMiddleY + reach, x, kMiddleY + reach, "Z"),
                      drawing.Gradient({0, kMiddleY - reach}, {0, kMiddleY + reach},
                                       {{0, colours.back}, {0.4, colours.flank}, {1, colours.back}}),
                      kLineWidth);
    }
}

} // namespace

SvgDrawing DrawCrayfish(const FishLook& look) {
    const FishColours& colours = look.colours;
    SvgDrawing drawing(kAnimalCanvas);
    // Feelers, legs and arms begin 3 to 10 units from the middle line, inside the area of the
    // shell. They have to be drawn before it so that it hides their roots; the same goes for the
    // first tail ring.
    for (const double side : {-1.0, 1.0}) {
        const Mirror at{side};
        drawing.Line(PathData("M", at(66, 3), "C", at(44, 8), at(24, 2), at(6, 9)),
                     Darker(colours.flank, 0.3), 1.2);
        DrawCrayfishLegs(drawing, at, colours.fins);
        DrawCrayfishClaw(drawing, at, look.depth, colours);
    }
    DrawCrayfishTail(drawing, colours);

    drawing.Shape(
        "M 54 55 L 68 46 Q 90 35 116 41 Q 124 55 116 69 Q 90 75 68 64 Z",
        drawing.Gradient({0, 38}, {0, 72}, {{0, colours.back}, {0.35, colours.flank}, {1, colours.back}}),
        kLineWidth);
    drawing.Line("M 98 40 Q 90 55 98 70", kInk, 1.2, 0.6);
    drawing.Line("M 72 48 Q 90 41 110 45", Lighter(colours.flank, 0.5), 2, 0.7);
    DrawEyes(drawing, {68, 47}, 2.8, 0x2c2c34);
    DrawEyes(drawing, {68, 63}, 2.8, 0x2c2c34);
    return drawing;
}

SvgDrawing DrawFrog(const FishLook& look) {
    const FishColours& colours = look.colours;
    SvgDrawing drawing(kAnimalCanvas);
    // One fill serves the body, the legs and the bulge of the eye. Its end points are canvas
    // positions, so overlapping parts have the same tone at the same height and only their
    // outlines separate them.
    const Fill skin = drawing.Gradient(
        {0, 18}, {0, 92}, {{0, Lighter(colours.flank, 0.25)}, {0.5, colours.flank}, {1, colours.back}});

    // Hind foot, body, hind leg, front leg: from back to front.
    drawing.Shape("M 118 90 L 156 88 Q 166 92 156 96 L 112 98 Q 104 94 118 90 Z", skin, kLineWidth);
    drawing.Shape(
        "M 42 46 C 40 24 62 14 78 24 C 106 26 144 52 154 76 C 150 92 108 94 84 90 C 58 86 42 68 42 46 Z",
        skin, kLineWidth);
    drawing.Patch("M 44 54 C 52 62 66 62 76 60 C 82 74 94 84 108 90 C 80 92 50 78 44 54 Z", colours.belly,
                  0.9);
    drawing.Shape("M 104 78 C 106 56 140 52 154 70 C 162 84 144 92 124 90 C 112 90 104 86 104 78 Z", skin,
                  kLineWidth);
    drawing.Shape("M 74 66 C 86 64 90 74 84 84 L 80 92 L 88 95 Q 84 99 76 97 L 62 98 Q 58 94 66 91 L 70 82 Z",
                  skin, kLineWidth);

    // Centre x, centre y and radius. The last three lie on the hind leg, so the spots must follow
    // the legs.
    constexpr double kSpots[][3] = {{98, 42, 5},  {114, 50, 4}, {88, 34, 3},
                                    {128, 64, 5}, {140, 74, 4}, {120, 76, 3}};
    for (const auto& [x, y, radius] : kSpots) {
        drawing.Ellipse({x, y}, radius * 1.3, radius, colours.back, 0.7);
    }
    drawing.Line("M 43 48 Q 58 56 78 48", kInk, kLineWidth);
    // A bulge in skin colour that rises above the head's outline and carries the eye, which is
    // drawn into it next.
    drawing.Circle({64, 24}, 10, skin, kLineWidth);
    DrawEyes(drawing, {63, 23}, 6.5, 0xf0c83c);
    drawing.Ellipse({46, 39}, 1, 1.3, kInk);
    return drawing;
}

SvgDrawing DrawClam(const FishLook& look) {
    const FishColours& colours = look.colours;
    SvgDrawing drawing(kAnimalCanvas);
    drawing.Shape("M 42 62 C 40 94 84 102 112 100 C 150 98 168 80 160 58 Z",
                  drawing.ShadedDown(colours.belly, 60, 104), kLineWidth);

    // The growth lines are smaller copies of the upper shell, all touching at the hinge.
    constexpr int kGrowthLines = 6;
    constexpr Point kHinge = {84, 18};
    // From the largest copy to the smallest, since in the other order the full shell would cover
    // all lines. The sizes are 1, 0.85, 0.7, 0.55, 0.4 and 0.25.
    for (int i = 0; i < kGrowthLines; ++i) {
        const double size = 1 - i * 0.15;
        // Scaling towards the hinge leaves the hinge itself in place. For the second copy the
        // point (36, 64) moves to (43.2, 57.1).
        const auto at = [&](double x, double y) {
            return Point{kHinge.x + (x - kHinge.x) * size, kHinge.y + (y - kHinge.y) * size};
        };
        const Colour tone = Mix(colours.flank, i % 2 ? colours.back : colours.belly, 0.35);
        // The light and dark points are not scaled, so all copies are shaded as parts of one
        // surface. Only the outermost gets the full outline.
        drawing.Shape(PathData("M", at(84, 18), "C", at(54, 22), at(32, 44), at(36, 64), "C", at(44, 84),
                               at(90, 88), at(120, 84), "C", at(152, 80), at(170, 66), at(166, 52), "C",
                               at(158, 30), at(116, 14), at(84, 18), "Z"),
                      drawing.Shaded(tone, {70, 14}, {130, 100}), i == 0 ? kLineWidth : 0.7);
    }
    drawing.Line("M 62 36 Q 50 46 48 58", kWhite, 3.4, 0.45);
    return drawing;
}

SvgDrawing DrawSeaUrchin(const FishLook& look) {
    const FishColours& colours = look.colours;
    SvgDrawing drawing(kAnimalCanvas);
    constexpr Point kCentre = {100, 58};
    constexpr int kSpines = 44;
    for (int i = 0; i < kSpines; ++i) {
        const double angle = 2 * std::numbers::pi * i / kSpines;
        // The sine varies the length between 36 and 48 without a random generator. The body drawn
        // afterwards has radius 26 and covers the inner part, so 10 to 22 units stick out.
        const double length = 42 + 6 * std::sin(i * 2.4);
        const Point tip = {kCentre.x + std::cos(angle) * length, kCentre.y + std::sin(angle) * length};
        drawing.OutlinedLine(PathData("M", kCentre, "L", tip), i % 2 ? colours.flank : colours.belly, 1.4,
                             0.9);
    }
    drawing.Circle(kCentre, 26, drawing.Shaded(colours.flank, {90, 34}, {110, 88}), kLineWidth);
    for (int i = 0; i < 30; ++i) { // sunflower order: evenly spread without rows
        const double angle = i * 2.4;
        // The square root gives each spine about the same area. The last root lies 4.3 * sqrt(29),
        // about 23.2, from the centre and so still on the body.
        const double distance = 4.3 * std::sqrt(i);
        const Point root = {kCentre.x + std::cos(angle) * distance, kCentre.y + std::sin(angle) * distance};
        // Spines lean outwards more the nearer they are to the rim, as if seen from the front. The
        // extra 3 upwards gives the one in the very centre a length, because its distance is 0.
        const Point tip = {root.x + std::cos(angle) * distance * 0.45,
                           root.y + std::sin(angle) * distance * 0.45 - 3};
        drawing.OutlinedLine(PathData("M", root, "L", tip), colours.belly, 1.3, 0.7);
    }
    return drawing;
}

} // namespace art
