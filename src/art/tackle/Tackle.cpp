#include "art/tackle/Tackle.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <iterator>
#include <numbers>
#include <span>

namespace art {

namespace {

constexpr double kPi = std::numbers::pi;

struct TacklePalette {
    Colour main;
    Colour second;
    Colour accent;
};

constexpr TacklePalette kPlainPalettes[] = {
    {0x4e8a3a, 0xe8d24a, 0xf2f2ea}, {0x2f5fa8, 0xc9d3dc, 0xf2a03a}, {0xb3261e, 0xf0e6c8, 0x2b3440},
    {0xc8742c, 0x3a3f48, 0xf2e2b0}, {0x6a8a8e, 0xe2e8ea, 0xd8462c}, {0x8a5a2c, 0xe0b878, 0x3c6a44},
    {0x2e8a86, 0xe8f0d8, 0xf0703c}, {0x7a8a2c, 0xf0dc8c, 0x8a3c24}, {0xa8487a, 0xf4dce8, 0x3c4a78},
    {0x5a6ab8, 0xf2f2f2, 0xf0c83c}, {0xd89a24, 0x5a4024, 0xf8f0d8}, {0x5c646c, 0xd8dde2, 0x4ab04a},
};

constexpr TacklePalette kDearPalettes[] = {
    {0x24282e, 0xd9a93c, 0xd8342c}, {0x1c2c54, 0xe0c060, 0x62c4f0}, {0x5a1420, 0xe8c46c, 0xf4f0e4},
    {0x16403a, 0xd8b84c, 0x8ce07a}, {0x3a2460, 0xd8c4f0, 0xf0a83c}, {0xe4e8ec, 0xc89a30, 0x2c6ac8},
    {0x2c2c34, 0x62d0e8, 0xf0f4f8}, {0x40200f, 0xe89a3c, 0xf8e4a0},
};

// FNV-1a with a final mix: unlike std::hash it gives the same pictures on every platform.
std::uint32_t NameHash(std::string_view text) {
    std::uint32_t hash = 2166136261u;
    for (const char character : text) {
        hash = (hash ^ static_cast<unsigned char>(character)) * 16777619u;
    }
    hash = (hash ^ hash >> 16) * 0x85ebca6bu;
    hash = (hash ^ hash >> 13) * 0xc2b2ae35u;
    return hash ^ hash >> 16;
}

void DrawTrebleHook(SvgDrawing& drawing, Point eye) {
    drawing.OutlinedLine(PathData("M", eye, "v 15 q -1 8 -9 4 m 9 -4 q 1 8 9 4"), material::kBrightSteel, 1.5,
                         1.1);
}

// --- Rods ---

struct RodShape {
    double width;
    double bend;
    int guides;
    double gripEnd; // as a share of the rod's length
    bool hasColouredTip;
};

// Butt at the lower left, tip at the upper right; 0 is the butt and 1 the tip.
Point RodPoint(const RodShape& shape, double along) {
    return {9 + 82 * along, 92 - 84 * along - 8 * shape.bend * std::sin(kPi * along)};
}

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
    line.Through(RodPoint(shape, shape.gripEnd - 0.03));
    for (int i = 0; i <= shape.guides; ++i) {
        const double way = double(i) / shape.guides;
        const Point foot = RodPoint(shape, kFirstGuide + (1 - kFirstGuide) * way);
        const double radius = 4.2 - 2.6 * way;
        const Point ring = {foot.x + radius, foot.y + radius * 1.1};
        drawing.Circle(ring, radius, Fill::None(), 1.8);
        line.Through(ring);
    }
    drawing.Line(line.Str(), 0xebf0f5, 0.8);
}

void DrawGrip(SvgDrawing& drawing, const RodShape& shape, const TackleStyle& style) {
    constexpr Colour kGripColours[] = {material::kCork, material::kFoam, material::kCork, 0x5c3a24};
    const Colour grip = kGripColours[style.variant];
    const bool isSplit = style.variant >= 2;

    drawing.OutlinedLine(RodSection(shape, 0, shape.gripEnd), isSplit ? style.main : grip,
                         isSplit ? 4.5 : 7.2, 1.8);
    if (isSplit) {
        drawing.OutlinedLine(RodSection(shape, 0, 0.08), grip, 7.6, 1.8);
        drawing.OutlinedLine(RodSection(shape, shape.gripEnd * 0.55, shape.gripEnd), grip, 7.6, 1.8);
    }
    const double seat = shape.gripEnd * 0.72;
    drawing.OutlinedLine(RodSection(shape, seat, seat + 0.05), style.second, 6.4, 1.6);
    const Point start = RodPoint(shape, shape.gripEnd * 0.6);
    const Point end = RodPoint(shape, shape.gripEnd);
    drawing.Line(PathData("M", start.x - 1, start.y - 2.2, "L", end.x - 2, end.y - 1.6), Lighter(grip, 0.5),
                 1.3, 0.8);
}

std::string DrawRod(const RodShape& shape, const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    drawing.OutlinedLine(RodSection(shape, 0.1, 1), style.main, shape.width, 1.6);
    drawing.Line(RodSection(shape, 0.3, 1), Lighter(style.main, 0.5), 1);
    for (const double ring : {0.4, 0.44, 0.66, 0.84}) {
        drawing.Line(RodSection(shape, ring, ring + 0.02), style.second, shape.width);
    }
    if (shape.hasColouredTip) {
        drawing.Line(RodSection(shape, 0.88, 1), style.accent, shape.width);
    }
    DrawGuides(drawing, shape);
    DrawGrip(drawing, shape, style);
    return drawing.Str();
}

std::string DrawFloatRod(const TackleStyle& style) {
    return DrawRod({2.6 + style.size, 0.5, 4, 0.24, false}, style);
}

std::string DrawBottomRod(const TackleStyle& style) {
    return DrawRod({4 + style.size * 1.4, 0.2, 5 + int(style.size * 3), 0.36, true}, style);
}

std::string DrawSpinningRod(const TackleStyle& style) {
    return DrawRod({3.2 + style.size, 1, 6 + int(style.size * 4), 0.3, false}, style);
}

// --- Reels ---

void DrawReelHandle(SvgDrawing& drawing, Point axle, Point knob, const TackleStyle& style) {
    drawing.OutlinedLine(PathData("M", axle, "L", knob), material::kSteel, 4.4, 1.8);
    drawing.Circle(axle, 6.6, drawing.ShadedDown(style.second, axle.y - 7, axle.y + 7));
    if (style.variant % 2 == 0) {
        drawing.Shape(
            PathData("M", knob.x - 9, knob.y - 5, "h 18 q 4 0 4 5 t -4 5 h -18 q -4 0 -4 -5 t 4 -5 z"),
            drawing.ShadedDown(Darker(style.main, 0.3), knob.y - 5, knob.y + 5));
    } else {
        drawing.Circle(knob, 7, drawing.ShadedDown(style.accent, knob.y - 7, knob.y + 7));
    }
}

std::string DrawSpinningReel(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    const double spoolWidth = 12 + 6 * style.size;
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
    for (double x = 73; x < spoolEnd - 1; x += 3) {
        drawing.Line(PathData("M", x, "34 v 34"), Darker(line, 0.3), 0.7);
    }
    drawing.Shape(PathData("M", spoolEnd, "28 h 6 v 46 h -6 z"), drawing.ShadedDown(style.second, 28, 74));
    drawing.OutlinedLine(PathData("M 66 26 Q", spoolEnd - 4, 8, spoolEnd + 8, 30), material::kBrightSteel,
                         2.2, 1.4);
    DrawReelHandle(drawing, {38, 52}, {24, 85}, style);
    return drawing.Str();
}

std::string DrawBaitcastingReel(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    drawing.Shape("M 22 76 h 56 l 6 8 h -68 z", drawing.ShadedDown(material::kSteel, 76, 84));
    drawing.Shape("M 30 28 h 40 v 46 h -40 z", drawing.ShadedDown(style.accent, 28, 74), 2);
    for (double y = 33; y < 72; y += 4) {
        drawing.Line(PathData("M 32", y, "h 36"), Darker(style.accent, 0.3), 0.8);
    }
    drawing.Shape("M 28 24 h 44 v 7 h -44 z", drawing.ShadedDown(style.second, 24, 31), 2);
    drawing.Shape("M 28 68 h 44 v 8 h -44 z", drawing.ShadedDown(style.main, 68, 76), 2);
    for (const double x : {14.0, 66.0}) {
        drawing.Shape(PathData("M", x, "34 q 0 -14 10 -14 t 10 14 v 32 q 0 14 -10 14 t -10 -14 z"),
                      drawing.ShadedDown(style.main, 20, 80));
        drawing.Line(PathData("M", x + 5, "34 q 0 -8 5 -9"), Lighter(style.main, 0.7), 2, 0.8);
    }
    drawing.OutlinedLine("M 88 34 L 88 66", material::kSteel, 4.4, 1.6);
    drawing.Circle({82, 50}, 7, drawing.ShadedDown(style.second, 43, 57));
    for (const double y : {30.0, 70.0}) {
        drawing.Circle({88, y}, 6 + style.size, drawing.ShadedDown(style.accent, y - 7, y + 7));
    }
    return drawing.Str();
}

// --- Lines and hooks ---

std::string DrawLineSpool(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    const double halfWidth = 17 + 6 * style.size;
    const double left = 50 - halfWidth;
    const double width = 2 * halfWidth;
    const Colour line = style.second;
    const auto flange = [&](double y, double thickness) {
        return PathData("M", left - 7, y, "q", halfWidth + 7, -8, width + 14, 0, "v", thickness, "q",
                        -halfWidth - 7, 8, -width - 14, 0, "z");
    };

    drawing.Shape(PathData("M", left, "26 h", width, "v 48 h", -width, "z"),
                  drawing.ShadedAcross(line, left, left + width));
    for (int i = 0; i < 11; ++i) {
        const Colour tone = Mix(line, i % 2 ? kBlack : kWhite, 0.25);
        drawing.Line(PathData("M", left + 1, 31 + i * 4, "q", halfWidth - 1, 5, width - 2, 0), tone, 1);
    }
    drawing.Shape(flange(18, 8), drawing.ShadedAcross(style.main, left - 7, left + width + 7));
    drawing.Shape(flange(74, 9), drawing.ShadedAcross(style.main, left - 7, left + width + 7));
    if (style.variant % 2 == 1) { // a paper label
        drawing.Shape(
            PathData("M", left, "42 q", halfWidth, 6, width, 0, "v 16 q", -halfWidth, 6, -width, 0, "z"),
            drawing.ShadedAcross(style.accent, left, left + width), 1.6);
        drawing.Line(PathData("M", left + 5, "51 q", halfWidth - 5, 5, width - 10, 0), style.main, 3.4);
    }
    return drawing.Str();
}

std::string DrawHook(const TackleStyle& style) {
    constexpr Colour kMetals[] = {material::kSteel, 0x3c434c, material::kBrass, 0xc8402c};
    const Colour metal = kMetals[style.variant];
    SvgDrawing drawing(kTackleCanvas);
    const double gape = 30 + 14 * style.size;
    const double shank = 66 - gape / 2;
    const double left = 62 - gape;
    const std::string bend = PathData("M 62 20 V", shank, "C 62", shank + gape * 0.85, left,
                                      shank + gape * 0.85, left, shank, "L", left + 1, shank - 14);
    const double width = 4.2 + 2 * style.size;
    drawing.OutlinedLine(bend, metal, width, 2);
    drawing.Shape(PathData("M", left - 2, shank - 6, "L", left, shank - 27, "L", left + 12, shank - 7, "L",
                           left + 3, shank - 11, "Z"),
                  metal, 2);
    drawing.Line(PathData("M 60.8 22 V", shank), Lighter(metal, 0.6), 1.4);
    drawing.Circle({62, 14}, 6, Fill::None(), width + 3.6);
    drawing.Line("M 56 14 a 6 6 0 1 1 12 0 a 6 6 0 1 1 -12 0", metal, width - 0.6);
    return drawing.Str();
}

// --- Floats, feeders and sinkers ---

std::string DrawFloat(const TackleStyle& style) {
    struct FloatShape {
        double halfWidth;
        double widestAt; // share of the body's height
        double top;
        double bottom;
    };
    constexpr FloatShape kShapes[] = {
        {13, 0.4, 24, 76}, {7, 0.55, 18, 80}, {17, 0.45, 32, 70}, {11, 0.72, 20, 78}};
    const FloatShape& shape = kShapes[style.variant];
    const double width = shape.halfWidth * (0.85 + 0.4 * style.size);
    const double widestY = shape.top + (shape.bottom - shape.top) * shape.widestAt;

    SvgDrawing drawing(kTackleCanvas);
    drawing.OutlinedLine("M 50 5 V 95", 0xe1c896, 2.2, 1.2);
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
    drawing.Line(PathData("M", 50 - width * 0.8, widestY, "Q 50", widestY + 6, 50 + width * 0.8, widestY),
                 style.accent, 3);
    drawing.Line(PathData("M", 50 - width * 0.42, widestY - 12, "L", 50 - width * 0.48, widestY - 5), kWhite,
                 2.4, 0.9);
    return drawing.Str();
}

std::string DrawFeeder(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    const double halfWidth = 13 + 6 * style.size;
    const double left = 50 - halfWidth;
    const double width = 2 * halfWidth;
    drawing.OutlinedLine("M 50 30 C 44 18 44 8 50 8 C 56 8 56 18 50 30", material::kBrightSteel, 1.8, 1.3);
    drawing.Shape(
        PathData("M", left, "32 q", halfWidth, -9, width, 0, "v 44 q", -halfWidth, 9, -width, 0, "z"),
        drawing.ShadedAcross(0xa87c44, left, left + width)); // the groundbait inside
    for (const double x : {30.0, 42.0, 50.0, 58.0, 68.0}) {
        const double wire = 50 + (x - 50) / 20 * halfWidth;
        drawing.OutlinedLine(PathData("M", wire, "30 V 78"), style.main, 1.8, 0.9);
    }
    for (const double y : {32.0, 47.0, 62.0, 76.0}) {
        drawing.OutlinedLine(PathData("M", left, y, "q", halfWidth, 8, width, 0), style.main,
                             style.variant % 2 ? 3.6 : 2, 0.9);
    }
    drawing.Shape(PathData("M", left - 2, "74 q", halfWidth + 2, 9, width + 4, 0, "l -3 14 q", -halfWidth + 1,
                           7, -width + 2, 0, "z"),
                  drawing.ShadedAcross(material::kLead, left, left + width));
    drawing.Line(PathData("M", left + 5, "84 q 5 3 10 4"), Lighter(material::kLead, 0.6), 1.8, 0.8);
    return drawing.Str();
}

std::string DrawSinker(const TackleStyle& style) {
    constexpr std::string_view kShapes[] = {
        "M 50 26 C 58 40 74 54 72 70 C 70 86 30 86 28 70 C 26 54 42 40 50 26 Z",
        "M 50 30 C 66 30 76 42 76 56 C 76 70 64 82 50 82 C 36 82 24 70 24 56 C 24 42 34 30 50 30 Z",
        "M 50 24 C 58 32 62 46 62 58 C 62 72 56 86 50 90 C 44 86 38 72 38 58 C 38 46 42 32 50 24 Z",
        "M 44 28 L 56 28 L 76 76 Q 50 88 24 76 Z",
    };
    const Colour lead = Mix(material::kLead, style.main, 0.25);
    SvgDrawing drawing(kTackleCanvas);
    drawing.OutlinedLine("M 50 32 C 42 22 42 12 50 12 C 58 12 58 22 50 32", material::kBrightSteel, 2.2, 1.4);
    drawing.Shape(std::string(kShapes[style.variant]), drawing.Shaded(lead, {36, 30}, {68, 86}));
    drawing.Line("M 43 46 Q 37 56 38 66", Lighter(lead, 0.75), 3.4, 0.7);
    return drawing.Str();
}

// --- Lures ---

void DrawLureEye(SvgDrawing& drawing, Point centre, double radius) {
    drawing.Circle(centre, radius, 0xffe27a, 1.8);
    drawing.Circle(centre, radius * 0.45, 0x10141c, 0);
}

void DrawWobblerPattern(SvgDrawing& drawing, const TackleStyle& style, double height) {
    const Colour dark = Darker(style.main, 0.45);
    for (int i = 0; i < 5; ++i) {
        const double x = 40 + i * 8;
        if (style.variant % 2 == 0) {
            drawing.Line(PathData("M", x, 47 - height * 0.5, "q 4", height * 0.3, 0, height * 0.6), dark,
                         2.6);
        } else {
            drawing.Ellipse({x, 45.0 + (i % 2) * 5}, 2, 2, dark);
        }
    }
}

std::string DrawWobbler(const TackleStyle& style) {
    const bool isDeepBodied = style.variant >= 2;
    const double height = (isDeepBodied ? 23 : 15) + 4 * style.size;
    SvgDrawing drawing(kTackleCanvas);
    DrawTrebleHook(drawing, {42, 47 + height * 0.62});
    DrawTrebleHook(drawing, {83, 48});
    drawing.Shape(PathData("M 15 50 l", -9 - 3 * style.size, "13 l 15 -6 z"), 0xdfeaf2, 2);
    drawing.Shape(PathData("M 12 48 C 26", 47 - height, 62, 47 - height, "86 46 C 66", 47 + height * 0.85, 30,
                           47 + height, "12 48 Z"),
                  drawing.Gradient({0, 47 - height * 0.75}, {0, 47 + height * 0.75},
                                   {{0, style.main}, {0.45, style.second}, {1, style.accent}}));
    DrawWobblerPattern(drawing, style, height);
    drawing.Line(PathData("M 30", 47 - height * 0.52, "Q 48", 44 - height * 0.72, 64, 47 - height * 0.5),
                 kWhite, 2, 0.6);
    DrawLureEye(drawing, {25, 45}, 5);
    return drawing.Str();
}

std::string DrawSpoon(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    const double width = 13 + 7 * style.size;
    DrawTrebleHook(drawing, {50, 72});
    drawing.Circle({50, 10}, 4.5, Fill::None(), 3);
    const Colour metal = style.variant % 2 ? material::kBrass : material::kBrightSteel;
    drawing.Shape(PathData("M 50 14 C", 50 + width * 0.8, 22, 50 + width * 1.5, 58, "50 74 C",
                           50 - width * 1.5, 58, 50 - width * 0.8, 22, "50 14 Z"),
                  drawing.Shaded(metal, {38, 16}, {62, 76}));
    if (style.variant < 2) { // one painted half
        drawing.Patch(
            PathData("M 50 15.5 C", 50 + width * 0.7, 24, 50 + width * 1.35, 56, "50 72.5 Q 60 44 50 15.5 Z"),
            style.main);
    } else {
        for (const double y : {32.0, 44.0, 56.0}) {
            drawing.Line(PathData("M", 50 - width * 0.55, y + 4, "L", 50 + width * 0.55, y - 4), style.main,
                         4.5);
        }
    }
    drawing.Line(PathData("M", 50 - width * 0.4, 30, "Q", 50 - width * 0.75, 44, 50 - width * 0.5, 58),
                 kWhite, 2.4, 0.7);
    drawing.Circle({50, 20}, 2, kInk, 0);
    return drawing.Str();
}

std::string DrawSpinner(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    drawing.OutlinedLine("M 56 8 V 70", material::kSteel, 1.8, 1.2);
    DrawTrebleHook(drawing, {56, 70});
    const double width = 8 + 5 * style.size;
    const Colour metal = style.variant % 2 ? material::kBrass : material::kBrightSteel;
    drawing.Shape(PathData("M 54 16 C", 54 - width * 2.6, 24, 46 - width * 2.2, 54, "32 58 C", 46, 56, 58, 36,
                           "54 16 Z"),
                  drawing.Shaded(metal, {30, 20}, {52, 58}));
    for (const double y : {30.0, 39.0, 48.0}) {
        drawing.Ellipse({50 - (y - 20) * 0.5, y}, 2.6, 2.2, style.main);
    }
    for (int i = 0; i < 3; ++i) {
        const double y = 46 + i * 9;
        const double radius = 5.6 - i * 0.5;
        drawing.Circle({56, y}, radius,
                       drawing.ShadedDown(i % 2 ? style.second : style.main, y - radius, y + radius), 2);
    }
    drawing.Circle({56, 8}, 3.6, Fill::None(), 2.4);
    return drawing.Str();
}

std::string DrawSoftLure(const TackleStyle& style) {
    SvgDrawing drawing(kTackleCanvas);
    const double tail = 4 * style.size;
    drawing.OutlinedLine("M 24 46 L 20 32 M 30 44 C 48 30 62 28 60 18 L 55 23", material::kBrightSteel, 2,
                         1.3);
    if (style.variant % 2 == 0) { // curly tail
        drawing.Shape(
            PathData(
                "M 16 46 C 24 38 46 40 58 50 C 70 60 84 58 82 46 C 80 36 70 40 72 46 C 62 40 70 26 82 30 C "
                "96 36 94 62 78",
                68 + tail, "C 60", 74 + tail, "34 66 20 58 Z"),
            drawing.Gradient({0, 36}, {0, 74},
                             {{0, Lighter(style.main, 0.25)}, {0.5, style.main}, {1, style.second}}));
    } else { // little fish with a paddle tail
        drawing.Shape(
            PathData("M 16 46 C 26 36 54 38 74 50 L 80 40 Q 92 42 90 56 Q 88", 70 + tail,
                     "78 68 L 73 56 C 54 68 30 68 16 56 Z"),
            drawing.Gradient({0, 38}, {0, 68},
                             {{0, style.main}, {0.55, style.second}, {1, Lighter(style.second, 0.5)}}));
    }
    for (int i = 0; i < 5; ++i) {
        drawing.Line(PathData("M", 36 + i * 6, 47 + i * 0.8, "q 3 5 1 10"), Darker(style.main, 0.35), 1.5,
                     0.7);
    }
    drawing.Circle({20, 51}, 9, drawing.Shaded(style.accent, {14, 42}, {26, 60}));
    DrawLureEye(drawing, {18, 49}, 3.4);
    return drawing.Str();
}

// --- Keep net ---

// The net hangs from its mouth at the top left to the bottom ring at the lower right.
std::string DrawKeepNet(const TackleStyle& style) {
    const int hoops = 3 + int(style.size * 2.9);
    const double radius = 20 + 3 * style.variant;
    const Point mouth = {38, 24};
    const Point bottom = {64, 78};
    const auto ring = [&](double share) { return Between(mouth, bottom, share); };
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
        const double across = i / 4.5 * radius;
        const double sag = 12 * std::sqrt(1 - (i / 4.5) * (i / 4.5)) - across * 0.2;
        mesh.Add("M")
            .Add(mouth.x + across)
            .Add(mouth.y + sag)
            .Add("L")
            .Add(bottom.x + across)
            .Add(bottom.y + sag);
    }
    constexpr int kRows = 11;
    for (int i = 1; i < kRows; ++i) {
        const Point centre = ring(double(i) / kRows);
        mesh.Add("M").Add(centre.x - radius).Add(centre.y + 4);
        mesh.Add("C").Add(centre.x - radius).Add(centre.y + 20).Add(centre.x + radius).Add(centre.y + 12);
        mesh.Add(centre.x + radius).Add(centre.y - 4);
    }
    drawing.Line(mesh.Str(), Lighter(style.main, 0.55), 0.9, 0.75);

    for (int i = 1; i <= hoops; ++i) {
        const Point centre = ring(double(i) / hoops);
        drawing.OutlinedLine(PathData("M", centre.x - radius, centre.y + 4, "C", centre.x - radius,
                                      centre.y + 20, centre.x + radius, centre.y + 12, centre.x + radius,
                                      centre.y - 4),
                             style.second, 2.2, 1.1);
    }
    drawing.Shape(ringPath(mouth), Mix(style.main, kInk, 0.65), 6.4);
    drawing.Line(ringPath(mouth), style.accent, 3.2);
    return drawing.Str();
}

struct TacklePainter {
    std::string_view name;
    std::string (*draw)(const TackleStyle&);
};

// In the order of the enumeration.
constexpr TacklePainter kPainters[] = {
    {"FloatRod", DrawFloatRod},
    {"BottomRod", DrawBottomRod},
    {"SpinningRod", DrawSpinningRod},
    {"SpinningReel", DrawSpinningReel},
    {"BaitcastingReel", DrawBaitcastingReel},
    {"LineSpool", DrawLineSpool},
    {"Hook", DrawHook},
    {"Float", DrawFloat},
    {"Feeder", DrawFeeder},
    {"Sinker", DrawSinker},
    {"Wobbler", DrawWobbler},
    {"Spoon", DrawSpoon},
    {"Spinner", DrawSpinner},
    {"SoftLure", DrawSoftLure},
    {"KeepNet", DrawKeepNet},
};
static_assert(std::size(kPainters) == kTackleKindCount);

const TacklePainter& PainterOf(TackleKind kind) {
    return kPainters[static_cast<std::size_t>(kind)];
}

} // namespace

TackleStyle StyleFor(std::string_view itemName, int tier) {
    const std::uint32_t hash = NameHash(itemName);
    const bool isDear = tier >= 4;
    const std::span<const TacklePalette> palettes =
        isDear ? std::span<const TacklePalette>(kDearPalettes) : kPlainPalettes;
    const TacklePalette& palette = palettes[hash % palettes.size()];
    const TacklePalette& otherPalette = palettes[(hash >> 5) % palettes.size()];
    // Neighbouring items of one colour still differ a little in tone.
    const double tone = (hash >> 8 & 0xff) / 255.0 * 0.24;
    const Colour main = hash >> 16 & 1 ? Lighter(palette.main, tone) : Darker(palette.main, tone);

    TackleStyle style;
    style.main = main;
    style.second = palette.second;
    style.accent = otherPalette.accent;
    style.variant = static_cast<int>(hash >> 18 & 3);
    const double sizeFromTier = std::clamp(tier, 0, kHighestTackleTier) / double(kHighestTackleTier);
    style.size = 0.7 * sizeFromTier + 0.3 * (hash >> 20 & 0xff) / 255.0;
    return style;
}

std::string_view TackleKindName(TackleKind kind) {
    return PainterOf(kind).name;
}

std::string DrawTackle(TackleKind kind, const TackleStyle& style) {
    return PainterOf(kind).draw(style);
}

} // namespace art
