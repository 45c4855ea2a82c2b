/*
 * Draws badges and the parts of guild flags on a square of 100 units. Small helpers return SVG
 * path text for stars, strips, dots, waves and rays, and the public functions fill that text with
 * colours or put a finished symbol on top. Flag patterns and flag emblems are chosen by number, so
 * the order of the switch cases and of the name table decides which picture a number stands for.
 * Later calls paint over earlier ones, which is how fields, rims and stars overlap.
 */
#include "art/props/Emblems.h"

#include "art/icons/Icons.h"
#include "art/props/Props.h"

#include <cmath>
#include <iterator>
#include <numbers>

namespace art {

namespace {

constexpr double kPi = std::numbers::pi;

std::string Star(Point centre, double radius) {
    PathText star;
    // Ten corners 36 degrees apart, alternately at the full radius and at 0.45 of it. Angle 0
    // gives (0, -1), so the first tip points straight up.
    for (int i = 0; i < 10; ++i) {
        const double angle = i * kPi / 5;
        star.Through(centre +
                     Point{std::sin(angle), -std::cos(angle)} * (i % 2 == 0 ? radius : radius * 0.45));
    }
    return star.Str() + " Z";
}

// Leaves along both sides, open at the top.
void DrawLaurels(SvgDrawing& drawing, Colour colour) {
    for (const double side : {-1.0, 1.0}) {
        for (int i = 0; i < 7; ++i) {
            // Measured from straight down: the leaves climb from 0.25 to 2.41 radians, on the
            // right side from about (59, 85) to (75, 20), which leaves the gap at the top. The
            // side factor mirrors them.
            const double angle = 0.25 + i * 0.36;
            const Point root = Point{50, 48} + Point{side * std::sin(angle), std::cos(angle)} * 38;
            // Mostly along the ring towards the top, with a share of 0.5 outwards, so the leaves
            // spread away from the wreath.
            const Point along = Point{side * std::cos(angle) * 0.9 + side * std::sin(angle) * 0.5,
                                      -std::sin(angle) * 0.9 + std::cos(angle) * 0.5} *
                                15;
            // At right angles to the leaf. A quadratic curve reaches only half way to its control
            // point, so the leaf is about 0.42 of its length wide.
            const Point across = Point{-along.y, along.x} * 0.42;
            drawing.Shape(PathData("M", root, "Q", root + along * 0.5 + across, root + along, "Q",
                                   root + along * 0.5 - across, root, "Z"),
                          drawing.ShadedDown(colour, root.y - 14, root.y + 14), 1.8);
        }
    }
}

std::string Strip(double x, double y, double width, double height) {
    return PathData("M", x, y, "h", width, "v", height, "h", -width, "Z");
}

std::string Dot(Point centre, double radius) {
    // Two half circles, because a single SVG arc that ends where it starts draws nothing.
    return PathData("M", centre.x - radius, centre.y, "a", radius, radius, "0 1 1", radius * 2, "0 a", radius,
                    radius, "0 1 1", -radius * 2, "0 Z");
}

// A band that swings between two heights over the whole width.
std::string Wave(double y, double height, double swing) {
    PathText upper;
    PathText lower;
    std::vector<Point> points;
    // The sine has a period of 50, so the width holds two full swings. With y 56 and swing 7 the
    // edge moves between about 49 and 63.
    for (int x = 0; x <= 100; x += 4) {
        points.push_back({double(x), y + swing * std::sin(x * kPi / 25)});
    }
    // The lower edge runs backwards so that the outline does not cross itself. It is read from a
    // copy, since appending to points while iterating over it would invalidate the iterators. A
    // height of 0 fills everything down to 100.
    const std::vector<Point> back(points.rbegin(), points.rend());
    for (const Point point : back) {
        points.push_back({point.x, height > 0 ? point.y + height : 100});
    }
    return Path::Polygon(points).Data();
}

// Calls draw with the upper left corner of each cell and joins the results into one path. It takes
// a plain function pointer, so a lambda passed here cannot capture anything.
std::string Repeated(int columns, int rows, std::string (*draw)(double x, double y)) {
    std::string all;
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            all += draw(column * 100.0 / columns, row * 100.0 / rows);
        }
    }
    return all;
}

std::string Rays() {
    std::string rays;
    for (int i = 0; i < 8; ++i) {
        // Each ray is 22.5 degrees wide and centred on a multiple of 45 degrees, so rays and gaps
        // have equal angles.
        const double from = i * kPi / 4 - kPi / 16;
        const double to = from + kPi / 8;
        // To the edge of the square and no further.
        const auto edge = [](double angle) {
            const double x = std::sin(angle);
            const double y = -std::cos(angle);
            // Scales the direction until its larger part is exactly 50, which lands on the border:
            // angle 0 gives (50, 0). The larger part of a unit vector is at least 0.7, so the
            // divisor is never zero.
            const double reach = 50 / std::max(std::abs(x), std::abs(y));
            return Point{50 + x * reach, 50 + y * reach};
        };
        rays += PathData("M 50 50 L", edge(from), "L", edge(to), "Z");
    }
    return rays;
}

// Numbers 0 to 26 have a path and any other gives an empty one, so the last of the 28 patterns,
// 27, is the plain flag. Renumbering a case changes the picture behind that number.
std::string FlagPattern(int number) {
    switch (number) {
    case 0:
        return Strip(0, 50, 100, 50);
    case 1:
        return Strip(50, 0, 50, 100);
    case 2:
        return "M 0 0 L 100 100 H 0 Z";
    case 3:
        return "M 100 0 L 0 100 H 100 Z";
    case 4:
        return Strip(0, 34, 100, 32);
    case 5:
        return Strip(34, 0, 32, 100);
    case 6:
        return "M 40 0 H 60 V 40 H 100 V 60 H 60 V 100 H 40 V 60 H 0 V 40 H 40 Z";
    case 7:
        return "M 0 0 H 14 L 50 36 L 86 0 H 100 V 14 L 64 50 L 100 86 V 100 H 86 L 50 64 L 14 100 H 0 V 86 L "
               "36 50 L 0 14 Z";
    case 8:
        return "M 0 0 L 54 50 L 0 100 Z";
    case 9:
        return "M 0 100 L 50 40 L 100 100 Z";
    case 10:
        return Strip(0, 0, 50, 50) + Strip(50, 50, 50, 50);
    case 11:
        // Two squares in each of four rows, with the rows at y 25 and 75 moved right by 25: a
        // chessboard of 4 by 4 fields.
        return Repeated(
            2, 4, [](double x, double y) { return Strip(x + (int(y / 25) % 2 == 0 ? 0 : 25), y, 25, 25); });
    case 12:
        return Wave(56, 0, 7);
    case 13:
        return Wave(18, 11, 6) + Wave(46, 11, 6) + Wave(74, 11, 6);
    case 14:
        return Strip(0, 0, 100, 20) + Strip(0, 40, 100, 20) + Strip(0, 80, 100, 20);
    case 15:
        return Strip(0, 0, 20, 100) + Strip(40, 0, 20, 100) + Strip(80, 0, 20, 100);
    case 16:
        return "M 0 0 H 20 L 100 80 V 100 H 80 L 0 20 Z M 50 0 H 80 L 100 20 V 50 Z M 0 50 V 80 L 20 100 H "
               "50 Z";
    case 17:
        // The side strips are only 76 high, since 12 + 76 + 12 fills the square and the strips
        // meet without overlapping.
        return Strip(0, 0, 100, 12) + Strip(0, 88, 100, 12) + Strip(0, 12, 12, 76) + Strip(88, 12, 12, 76);
    case 18:
        return Dot({50, 50}, 36);
    case 19:
        return "M 50 6 L 94 50 L 50 94 L 6 50 Z";
    case 20:
        return Rays();
    case 21:
        return "M 0 64 L 12.5 44 L 25 64 L 37.5 44 L 50 64 L 62.5 44 L 75 64 L 87.5 44 L 100 64 V 100 H 0 Z";
    case 22:
        return Repeated(4, 4, [](double x, double y) { return Dot({x + 12.5, y + 12.5}, 6.5); });
    case 23:
        return "M 0 34 L 50 84 L 100 34 V 58 L 50 100 L 0 58 Z";
    case 24:
        return "M 0 0 H 100 L 50 50 Z M 0 100 H 100 L 50 50 Z";
    case 25:
        return Strip(0, 0, 100, 30);
    case 26:
        return Repeated(4, 4, [](double x, double y) {
            return PathData("M", x + 12.5, y + 2, "l 9 10.5 -9 10.5 -9 -10.5 Z");
        });
    default:
        return ""; // no pattern
    }
}

// The index is the emblem's number, so a name put in the middle shifts all those after it. Each
// name must exist in the icon set, or drawing it throws.
constexpr const char* kFlagEmblems[] = {
    "fishing-hook",  "anchor",       "double-fish",    "trident",    "octopus",    "dolphin",
    "shark-jaws",    "sperm-whale",  "sea-turtle",     "seahorse",   "crab",       "jellyfish",
    "tropical-fish", "angler-fish",  "fishbone",       "whale-tail", "squid",      "heron",
    "seagull",       "duck",         "swan",           "penguin",    "polar-bear", "bear-head",
    "wolf-head",     "fox-head",     "eagle-head",     "lion",       "stag-head",  "owl",
    "dragon-head",   "ship-wheel",   "sailboat",       "lighthouse", "big-wave",   "mountains",
    "pine-tree",     "maple-leaf",   "clover",         "flame",      "sun",        "polar-star",
    "queen-crown",   "pirate-skull", "crossed-swords", "campfire",   "compass",    "lucky-fisherman",
};
static_assert(std::size(kFlagEmblems) == kFlagEmblemCount);

} // namespace

SvgDrawing DrawMedallion(Colour colour, const SvgDrawing& symbol) {
    SvgDrawing drawing(kPropCanvas);
    drawing.Circle({50, 50}, 46, drawing.ShadedDown(Lighter(colour, 0.45), 0, 110), 4);
    // Dark above and light below, the reverse of the rim, which makes the field look sunken.
    drawing.Circle({50, 50}, 38, drawing.Gradient({0, 12}, {0, 88}, {{0, Darker(colour, 0.45)}, {1, colour}}),
                   0);
    drawing.Line("M 14 36 Q 24 14 48 10", kWhite, 3, 0.8);
    drawing.Put(symbol, {17, 17, 66, 66});
    return drawing;
}

SvgDrawing DrawShield(Colour colour, const SvgDrawing& symbol) {
    SvgDrawing drawing(kPropCanvas);
    drawing.Shape("M 50 3 Q 70 14 94 12 Q 96 66 50 97 Q 4 66 6 12 Q 30 14 50 3 Z",
                  drawing.ShadedDown(0xf4bc3c, 0, 100), 4);
    drawing.Patch("M 50 12 Q 68 21 86 20 Q 86 62 50 87 Q 14 62 14 20 Q 32 21 50 12 Z",
                  drawing.Gradient({0, 12}, {0, 88}, {{0, Lighter(colour, 0.2)}, {1, Darker(colour, 0.35)}}));
    drawing.Line("M 10 18 Q 32 18 50 8", 0xfff4c8, 2.6, 0.9);
    drawing.Put(symbol, {15, 14, 70, 64});
    return drawing;
}

SvgDrawing DrawRankEmblem(int rank) {
    struct Metal {
        Colour face;
        Colour leaf;
        Colour field;
    };
    constexpr Metal kRanks[] = {{0xd8884c, 0xb8703c, 0x6a3c24},
                                {0xd4dee6, 0xa8b8c4, 0x4a6074},
                                {0xffcc3c, 0xf0b02c, 0x9a4a1c},
                                {0xc8f4fc, 0x7cd0ec, 0x3c3c9a}};
    // There is no range check, so rank must be 0 to 3.
    const Metal& metal = kRanks[rank];
    SvgDrawing drawing(kPropCanvas);
    DrawLaurels(drawing, metal.leaf);
    // Only the highest rank has a crown. It is drawn before the shield, which covers the middle of
    // its foot.
    if (rank == 3) {
        drawing.Shape("M 32 18 L 28 2 L 40 10 L 50 0 L 60 10 L 72 2 L 68 18 Z",
                      drawing.ShadedDown(0xffcc3c, 0, 22), 2.4);
    }
    drawing.Shape("M 50 12 Q 62 19 78 18 Q 80 58 50 80 Q 20 58 22 18 Q 38 19 50 12 Z",
                  drawing.ShadedDown(metal.face, 8, 84), 3.4);
    drawing.Patch("M 50 19 Q 61 25 72 24.5 Q 72 54 50 71.5 Q 28 54 28 24.5 Q 39 25 50 19 Z",
                  drawing.ShadedDown(metal.field, 0, 90));
    drawing.Put(DrawIcon("double-fish", {Lighter(metal.face, 0.5), metal.face}), {31, 24, 38, 38});
    // Rank + 1 stars, 15 apart and centred on 50. Rank 3 puts them at 27.5, 42.5, 57.5 and 72.5,
    // the outer two at height 84.25 and the inner two at 86.75, so the row curves up at its ends.
    const double first = 50 - rank * 7.5;
    for (int i = 0; i <= rank; ++i) {
        drawing.Shape(Star({first + i * 15.0, 88 - std::abs(i - rank / 2.0) * 2.5}, 9),
                      drawing.ShadedDown(metal.face, 78, 98), 2);
    }
    return drawing;
}

SvgDrawing DrawFlagPattern(int number) {
    SvgDrawing drawing(kPropCanvas);
    // An empty pattern adds no patch, and the picture stays blank.
    if (const std::string pattern = FlagPattern(number); !pattern.empty()) {
        drawing.Patch(pattern, kWhite);
    }
    return drawing;
}

// The number indexes the table unchecked and must be 0 to 47. The result keeps the canvas of the
// icons, not kPropCanvas.
SvgDrawing DrawFlagEmblem(int number) {
    return DrawTintable(kFlagEmblems[number]);
}

} // namespace art
