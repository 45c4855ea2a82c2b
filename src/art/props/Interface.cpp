/*
 * Draws the pieces of the user interface: cells, light effects, a ribbon, buttons, signs, arrows
 * and map markers. Each function is independent, creates its own drawing, paints it from back to
 * front and returns it. Depth comes from stacking: a dark or wide shape goes down first, and a
 * lighter or narrower one covers all but its edge.
 */
#include "art/props/Interface.h"

#include "art/props/Props.h"

#include <cmath>
#include <numbers>

namespace art {

namespace {

constexpr double kPi = std::numbers::pi;

// Runs clockwise from the end of the upper left corner, with one quadratic curve for each corner.
// The radius must not exceed half the shorter side, or the straight parts turn back on themselves:
// a width of 324 with radius 26 leaves 272.
std::string RoundedBox(Rect box, double radius) {
    const double r = radius;
    return PathData("M", box.x + r, box.y, "h", box.width - 2 * r, "q", r, 0, r, r, "v", box.height - 2 * r,
                    "q", 0, r, -r, r, "h", 2 * r - box.width, "q", -r, 0, -r, -r, "v", 2 * r - box.height,
                    "q", 0, -r, r, -r, "Z");
}

constexpr const char* kPlusShape = "M 38 12 H 62 V 38 H 88 V 62 H 62 V 88 H 38 V 62 H 12 V 38 H 38 Z";

} // namespace

SvgDrawing DrawShopCell() {
    SvgDrawing drawing({0, 0, 330, 330});
    // The white box above it is 10 shorter, so this grey one shows as a strip along the bottom.
    drawing.Patch(RoundedBox({3, 3, 324, 324}, 26), 0xb4b4b4);
    drawing.Patch(RoundedBox({3, 3, 324, 314}, 26), kWhite);
    // Plain between its corners: it is stretched to cells of all sizes.
    drawing.Patch(RoundedBox({13, 13, 304, 294}, 18), 0xeeeeee);
    return drawing;
}

SvgDrawing DrawGlow() {
    SvgDrawing drawing({0, 0, 256, 256});
    // The light fades to nothing at radius 127, just inside the picture's half width of 128, so no
    // hard edge appears at the border.
    drawing.Ellipse(
        {128, 128}, 127, 127,
        drawing.RadialGradient(
            {128, 128}, 127, {{0, kWhite, 0.95}, {0.35, kWhite, 0.55}, {0.7, kWhite, 0.14}, {1, kWhite, 0}}));
    return drawing;
}

SvgDrawing DrawRays() {
    SvgDrawing drawing({0, 0, 256, 256});
    constexpr int kRays = 12;
    // One gradient around the common centre serves all the rays, so they fade evenly towards their
    // ends.
    const Fill fading =
        drawing.RadialGradient({128, 128}, 127, {{0, kWhite, 0.85}, {0.5, kWhite, 0.4}, {1, kWhite, 0}});
    for (int i = 0; i < kRays; ++i) {
        const double angle = 2 * kPi * i / kRays;
        // Wide and narrow rays alternate, about 17 and 9 degrees across, at steps of 30 degrees.
        // The number of rays has to stay even, or two wide ones would be neighbours.
        const double half = i % 2 == 0 ? 0.15 : 0.08;
        const auto at = [&](double turn) {
            return Point{128 + 127 * std::sin(angle + turn), 128 - 127 * std::cos(angle + turn)};
        };
        drawing.Patch(PathData("M 128 128 L", at(-half), "L", at(half), "Z"), fading);
    }
    return drawing;
}

SvgDrawing DrawRibbon() {
    SvgDrawing drawing({0, 0, 300, 70});
    // The tails go down first and reach to x 52 and from x 248, so the front band, from 30 to 270,
    // hides their inner ends.
    drawing.Patch("M 2 16 H 52 V 68 H 2 L 18 42 Z M 298 16 H 248 V 68 H 298 L 282 42 Z", 0xb0b0b0);
    // Dark triangles between the band's lower edge and the tails look like the folded cloth
    // behind.
    drawing.Patch("M 30 56 L 52 56 V 68 Z M 270 56 L 248 56 V 68 Z", 0x7c7c7c);
    drawing.Patch("M 30 4 H 270 V 56 H 30 Z",
                  drawing.Gradient({0, 4}, {0, 56}, {{0, kWhite}, {0.55, 0xf4f4f4}, {1, 0xdcdcdc}}));
    drawing.Line("M 34 9 H 266", kWhite, 2.4);
    return drawing;
}

SvgDrawing DrawSparkle() {
    SvgDrawing drawing(kPropCanvas);
    drawing.Ellipse(
        {50, 50}, 49, 49,
        drawing.RadialGradient({50, 50}, 49, {{0, 0xfff6c8, 0.9}, {0.4, 0xffd65a, 0.35}, {1, 0xffc83c, 0}}));
    // The control points lie close to the centre, which pulls the sides inwards and leaves four
    // thin tips.
    drawing.Patch("M 50 4 Q 53 47 96 50 Q 53 53 50 96 Q 47 53 4 50 Q 47 47 50 4 Z", 0xfffbe8);
    return drawing;
}

SvgDrawing DrawInfoSign() {
    SvgDrawing drawing(kPropCanvas);
    drawing.Circle({50, 50}, 44, drawing.ShadedDown(0x3c96e8, 0, 100), 5);
    drawing.Circle({50, 28}, 7.5, kWhite, 0);
    drawing.Line("M 43 46 H 51 V 74 M 41 74 H 61", kWhite, 10);
    return drawing;
}

SvgDrawing DrawPlus() {
    SvgDrawing drawing(kPropCanvas);
    drawing.Shape(kPlusShape, drawing.ShadedDown(0x58c83c, 8, 96), 6);
    drawing.Line("M 42 17 H 57", kWhite, 3, 0.7);
    return drawing;
}

SvgDrawing DrawPlusButton() {
    SvgDrawing drawing(kPropCanvas);
    drawing.Shape(RoundedBox({6, 6, 88, 90}, 24), 0x2c7a24, 5);
    // The face ends at 86 and the base at 96, so the dark green below it looks like the thickness
    // of the button.
    drawing.Patch(RoundedBox({8, 8, 84, 78}, 22), drawing.ShadedDown(0x5cc83c, -10, 110));
    // The dark plus is 4 wider and 1 lower than the white one, which leaves an edge of 1 above, 2
    // at the sides and 3 below.
    drawing.Line("M 50 26 V 68 M 29 47 H 71", 0x2c7a24, 15);
    drawing.Line("M 50 25 V 67 M 29 46 H 71", kWhite, 11);
    return drawing;
}

SvgDrawing DrawCloseSign() {
    SvgDrawing drawing(kPropCanvas);
    // Both lines follow the same path, so the ink shows 5 wide around the white.
    drawing.Line("M 24 24 L 76 76 M 76 24 L 24 76", kInk, 26);
    drawing.Line("M 24 24 L 76 76 M 76 24 L 24 76", kWhite, 16);
    return drawing;
}

SvgDrawing DrawCheckMark() {
    SvgDrawing drawing(kPropCanvas);
    drawing.Line("M 18 54 L 42 76 L 84 24", kInk, 27);
    drawing.Line("M 18 54 L 42 76 L 84 24", 0x6cdc4a, 17);
    drawing.Line("M 20 51 L 42 71 L 82 21", 0xd8fcc4, 3.4, 0.8);
    return drawing;
}

SvgDrawing DrawBackArrow() {
    SvgDrawing drawing(kPropCanvas);
    const std::string arrow = "M 46 12 L 8 50 L 46 88 V 64 H 92 V 36 H 46 Z";
    // The shading runs on to 170 while the arrow ends at 88, so only about its first half falls on
    // the shape and the arrow stays light.
    drawing.Shape(arrow, drawing.ShadedDown(kWhite, 0, 170), 6);
    return drawing;
}

SvgDrawing DrawPlayMark() {
    SvgDrawing drawing(kPropCanvas);
    drawing.Patch("M 18 8 Q 18 2 24 6 L 88 46 Q 93 50 88 54 L 24 94 Q 18 98 18 92 Z", kWhite);
    return drawing;
}

SvgDrawing DrawCornerMark() {
    SvgDrawing drawing(kPropCanvas);
    drawing.Line("M 42 8 L 84 50 L 42 92", kWhite, 16);
    return drawing;
}

SvgDrawing DrawSpinnerRing() {
    SvgDrawing drawing(kPropCanvas);
    constexpr int kDots = 9;
    for (int i = 0; i < kDots; ++i) {
        const double angle = 2 * kPi * i / kDots;
        // Rises from 1/9 to 1 clockwise, so the dots grow from a radius of about 4.7 to 10 and
        // from an opacity of about 0.29 to 1. The largest dot ends up beside the smallest, and
        // that break makes the turning visible.
        const double share = double(i + 1) / kDots;
        const Point at = {50 + 37 * std::sin(angle), 50 - 37 * std::cos(angle)};
        drawing.Ellipse(at, 4 + 6 * share, 4 + 6 * share, kWhite, 0.2 + 0.8 * share);
    }
    return drawing;
}

SvgDrawing DrawPointingArrow() {
    SvgDrawing drawing(kPropCanvas);
    drawing.Shape("M 34 6 H 66 V 46 H 90 L 50 95 L 10 46 H 34 Z",
                  drawing.Gradient({0, 6}, {0, 95}, {{0, 0xffe27a}, {0.55, 0xffb42c}, {1, 0xf07a1c}}), 6);
    drawing.Line("M 40 13 V 50 H 25", 0xfff8dc, 4, 0.85);
    return drawing;
}

SvgDrawing DrawPointingHand() {
    SvgDrawing drawing(kPropCanvas);
    const Fill skin = drawing.Shaded(0xffdcb8, {20, 10}, {90, 100});
    drawing.Shape("M 32 10 Q 41 6 44 16 L 49 42 Q 54 36 60 42 Q 66 36 72 43 Q 79 38 84 46 Q 92 64 86 80 L 84 "
                  "84 L 46 92 Q 36 78 20 66 Q 14 58 22 54 Q 28 52 37 61 L 28 20 Q 27 12 32 10 Z",
                  skin, 4.5);
    drawing.Line("M 51 43 l 2 10 M 61 43 l 2 9 M 72 44 l 2 8", 0xb87a54, 2.6);
    // The cuff comes last because it covers the lower edge of the hand.
    drawing.Shape("M 44 89 L 84 80 L 87 94 L 49 99 Z", drawing.ShadedDown(0x3c8ae0, 78, 100), 4);
    return drawing;
}

SvgDrawing DrawCursor() {
    SvgDrawing drawing({0, 0, 64, 64});
    drawing.Shape("M 4 4 L 48 34 L 30 37 L 40 56 L 30 61 L 20 42 L 8 54 Z",
                  drawing.ShadedDown(0xfff6dc, 0, 110), 4);
    return drawing;
}

SvgDrawing DrawMapPin() {
    SvgDrawing drawing(kPropCanvas);
    // The shadow lies under the pin's tip at (50, 94) and must be drawn before it.
    drawing.Ellipse({50, 93}, 17, 5, kInk, 0.4);
    drawing.Shape("M 50 94 Q 18 54 18 36 Q 18 5 50 5 Q 82 5 82 36 Q 82 54 50 94 Z",
                  drawing.Shaded(0xf0402c, {24, 6}, {80, 80}), 4);
    drawing.Circle({50, 36}, 19, drawing.ShadedDown(kWhite, 10, 100), 3);
    drawing.Patch("M 34 36 Q 46 23 58 35 L 66 28 L 65 36 L 66 44 L 58 37 Q 46 49 34 36 Z", 0x3c6a9a);
    return drawing;
}

SvgDrawing DrawBaseMarker() {
    SvgDrawing drawing(kPropCanvas);
    drawing.Circle({50, 50}, 45, drawing.ShadedDown(0xfff0c8, 0, 130), 4);
    drawing.Circle({50, 50}, 37, drawing.ShadedDown(0x4cb4e0, 10, 120), 2);
    drawing.Shape("M 30 50 H 70 V 74 H 30 Z", drawing.ShadedDown(0xfdf4e0, 40, 100), 3);
    // The roof reaches 2 below the top of the walls and is drawn after them, which hides the
    // joint.
    drawing.Shape("M 22 52 L 50 24 L 78 52 Z", drawing.ShadedDown(0xe0503c, 20, 60), 3);
    drawing.Shape("M 44 58 H 56 V 74 H 44 Z", 0x8a5a34, 2.4);
    return drawing;
}

} // namespace art
