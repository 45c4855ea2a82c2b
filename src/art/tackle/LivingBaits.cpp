/*
 * Draws natural baits as small SVG pictures, one function to a bait, each returning a fresh
 * drawing on the shared tackle canvas. Many bodies go through DrawTube, which turns a spine of a
 * few points into a tapering outline with optional rings; hard parts, wings and fins are path
 * strings with fixed coordinates. Parts are laid down from back to front, because later SVG shapes
 * cover earlier ones, so the order of calls decides which joints stay hidden. The last two
 * functions take the body from the fish table instead of drawing one.
 */
#include "art/tackle/LivingBaits.h"

#include "art/draw/Random.h"
#include "art/fish/FishSpecies.h"
#include "art/tackle/Tackle.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace art {

namespace {

// Thickness at a share of the length from 0 to 1: a quarter sine wave rises from the end thickness
// to the full width at the thickest point, and another falls from there. With width 13, thickest
// 0.4 and ends 0.45 it gives 5.85 at share 0, about 10.9 at 0.2 and 13 at 0.4. The thickest share
// must stay below 1, or the far end would divide 0 by 0.
double WidthAt(const Tube& tube, double share) {
    const double way = share < tube.thickest ? share / tube.thickest : (1 - share) / (1 - tube.thickest);
    return tube.width *
           (tube.ends + (1 - tube.ends) * std::sin(std::clamp(way, 0.0, 1.0) * std::numbers::pi / 2));
}

} // namespace

// Walks the smoothed spine once, collecting both edges, the rings and the highlight, then paints
// them in that order. The curve needs at least two points, since share divides by count - 1.
void DrawTube(SvgDrawing& drawing, const Tube& tube) {
    const std::vector<Point> curve = SmoothCurve(tube.spine, 8);
    const auto count = curve.size();
    std::vector<Point> left;
    std::vector<Point> right;
    PathText shine;
    PathText rings;
    for (std::size_t i = 0; i < count; ++i) {
        const double share = double(i) / double(count - 1);
        // The direction comes from the neighbours on both sides; at the two ends the point itself
        // stands in for the missing one.
        const Point along = curve[std::min(i + 1, count - 1)] - curve[i == 0 ? 0 : i - 1];
        // Neighbours that coincide would give length 0; the floor keeps the division finite and
        // the offset at zero.
        const double length = std::max(1e-6, std::hypot(along.x, along.y));
        // The direction turned by a right angle and scaled to half the local thickness, so adding
        // and subtracting it gives the two edges.
        const Point across = Point{-along.y, along.x} * (WidthAt(tube, share) / 2 / length);
        left.push_back(curve[i] + across);
        right.push_back(curve[i] - across);
        // SVG's y grows downwards, so a negative across.y points up. Without the sign the
        // highlight would switch to the underside wherever the spine doubles back.
        const double side = across.y < 0 ? 1 : -1; // light falls from above
        if (share > 0.1 && share < 0.9) {
            shine.Through(curve[i] + across * (0.45 * side));
        }
        // The division drops the remainder, so the ring count is approximate: 57 points and 16
        // rings give a step of 3 and marks at 3, 6 and so on to 54, which is 18. Without rings the
        // step exceeds every index and nothing is marked.
        const int every = tube.rings > 0 ? std::max<int>(1, int(count) / tube.rings) : int(count) + 1;
        if (i > 0 && i + 1 < count && int(i) % every == 0) {
            // The control point lies 1.6 units further along the spine, which bows the ring and
            // makes the body look round.
            rings.Add("M").Add(left.back()).Add("Q").Add(curve[i] + along * (1.6 / length)).Add(right.back());
        }
    }
    // The second edge is added backwards, so the polygon goes down one side and returns up the
    // other instead of crossing itself.
    left.insert(left.end(), right.rbegin(), right.rend());
    // The shading limits are fixed heights, not the tube's own extent, so tubes of one colour
    // match wherever they lie at the same height.
    drawing.Shape(Path::Polygon(left).Data(), drawing.ShadedDown(tube.colour, 15, 88), 2.4);
    if (!rings.Empty()) {
        drawing.Line(rings.Str(), Darker(tube.colour, 0.35), 1.2, 0.7);
    }
    // The highlight grows with the body, but below a width of about 8.6 it stays at 1.2 so that it
    // remains visible.
    drawing.Line(shine.Str(), Lighter(tube.colour, 0.7), std::max(1.2, tube.width * 0.14), 0.7);
}

SvgDrawing DrawWorm() {
    SvgDrawing drawing(kTackleCanvas);
    const std::vector<Point> spine = {{14, 62}, {24, 34}, {42, 36}, {48, 60},
                                      {62, 76}, {78, 62}, {76, 40}, {88, 24}};
    // The braces fill Tube in field order: spine, width, thickest, ends, colour, rings.
    DrawTube(drawing, {spine, 13, 0.4, 0.45, 0xe88a86, 16});
    // The smooth saddle lies over the body and must follow it. Its ends are 0.85 of 15.5, about
    // 13.2, so it meets the 13 wide body almost flush. Its points trace the body's spine by hand
    // and have to move with it.
    DrawTube(drawing, {{{46, 50}, {48, 60}, {54, 69}}, 15.5, 0.5, 0.85, 0xd46a6c, 0});
    return drawing;
}

SvgDrawing DrawNightcrawler() {
    SvgDrawing drawing(kTackleCanvas);
    const std::vector<Point> spine = {{30, 84}, {12, 66}, {20, 40}, {48, 30}, {74, 42},
                                      {72, 66}, {50, 70}, {42, 56}, {56, 50}};
    DrawTube(drawing, {spine, 17, 0.35, 0.35, 0x8e4a4e, 22});
    // Same saddle as on the worm: 19 wide in the middle and about 16 at its ends, over a body of
    // 17.
    DrawTube(drawing, {{{16, 52}, {24, 37}, {40, 31}}, 19, 0.5, 0.85, 0xc47a5c, 0});
    return drawing;
}

namespace {

// Three larvae of one shape in slightly different shades, so that they stand apart in a heap.
SvgDrawing DrawLarvae(Colour colour, double width, int rings) {
    SvgDrawing drawing(kTackleCanvas);
    DrawTube(drawing, {{{18, 34}, {34, 22}, {54, 24}, {66, 36}}, width, 0.6, 0.4, colour, rings});
    DrawTube(drawing,
             {{{34, 66}, {50, 50}, {72, 50}, {84, 62}}, width, 0.6, 0.4, Lighter(colour, 0.12), rings});
    // This one is drawn tail first, so its thickest share is 0.4 where the others have 0.6;
    // measured from the head, all three swell at the same place.
    DrawTube(drawing,
             {{{14, 62}, {22, 78}, {42, 84}, {60, 78}}, width, 0.4, 0.4, Darker(colour, 0.06), rings});
    // The heads repeat the first spine point of two larvae and the last of the third. A radius of
    // 0.17 of the width fits inside the blunt end, whose half thickness is 0.2 of it.
    for (const Point head : {Point{18, 34}, Point{34, 66}, Point{60, 78}}) {
        drawing.Circle(head, width * 0.17, 0x4a2a24, 0);
    }
    return drawing;
}

} // namespace

SvgDrawing DrawMidgeLarva() {
    return DrawLarvae(0xd02c34, 9, 9);
}
SvgDrawing DrawMaggot() {
    return DrawLarvae(0xf4e6c0, 17, 7);
}

SvgDrawing DrawLeech() {
    SvgDrawing drawing(kTackleCanvas);
    DrawTube(drawing,
             {{{14, 70}, {22, 38}, {44, 30}, {58, 54}, {76, 62}, {88, 36}}, 24, 0.6, 0.2, 0x46523a, 12});
    // The stripe is a separate path that only roughly follows the spine above, so a change to one
    // needs the other adjusted.
    drawing.Line("M 24 46 Q 40 30 56 56 Q 72 74 84 46", 0xc8963c, 2, 0.9);
    return drawing;
}

SvgDrawing DrawNereis() {
    SvgDrawing drawing(kTackleCanvas);
    const std::vector<Point> spine = {{12, 40}, {30, 26}, {46, 44}, {58, 66}, {76, 66}, {88, 44}};
    PathText legs;
    // A coarser pass over the same spine sets a cross of two strokes at every point. The strokes
    // reach 9 units up and down while the body is at most 7 to each side, so the tube drawn next
    // hides the crossings and leaves the tips showing.
    for (const Point foot : SmoothCurve(spine, 5)) {
        legs.Add("M").Add(foot + Point{-5, -9}).Add("L").Add(foot + Point{5, 9});
        legs.Add("M").Add(foot + Point{5, -9}).Add("L").Add(foot + Point{-5, 9});
    }
    drawing.OutlinedLine(legs.Str(), 0xe88a5c, 1.6, 1);
    DrawTube(drawing, {spine, 14, 0.35, 0.45, 0x5c8a5a, 18});
    drawing.Line("M 12 40 l -6 -7 M 12 40 l -8 3", kInk, 2);
    return drawing;
}

// --- Insects ---

namespace {

// One string can hold several legs, each starting with its own M. Callers draw most legs before
// the body, which then covers the upper ends.
void DrawLegs(SvgDrawing& drawing, const std::string& legs, Colour colour, double width = 2.6) {
    drawing.OutlinedLine(legs, colour, width, 1.3);
}

} // namespace

SvgDrawing DrawCaddis() {
    SvgDrawing drawing(kTackleCanvas);
    DrawLegs(drawing, "M 26 44 l -8 12 M 32 42 l -2 15 M 38 40 l 5 14", 0x6a4a2c, 2);
    DrawTube(drawing, {{{12, 36}, {24, 36}, {40, 44}}, 15, 0.5, 0.7, 0xe0c88a, 4});
    drawing.Circle({14, 36}, 7.5, drawing.ShadedDown(0x5a3a24, 28, 44), 2.2);
    // The case comes after the body and covers its rear end, so the larva seems to look out of it.
    drawing.Shape("M 36 30 L 86 52 Q 94 62 84 74 L 30 58 Q 24 42 36 30 Z",
                  drawing.ShadedDown(0x8a6a44, 30, 76));
    // The seed is a constant, so the scatter does not depend on the caller. One more or one fewer
    // draw from dice shifts all the bits after it.
    Random dice(5);
    for (int i = 0; i < 15; ++i) { // the case is glued together from sand and bits of wood
        const double along = dice.Range(0.06, 0.92);
        // A place along the middle line of the case, moved up or down by at most 9; the limits on
        // along keep the bits off both ends.
        const Point at = Between({36, 44}, {86, 64}, along) + Point{0, dice.Range(-9, 9)};
        constexpr std::array<Colour, 4> kBits = {0xb89a6c, 0x6a4c30, 0x9aa08a, 0xd0b88a};
        drawing.Line(PathData("M", at, "l", dice.Range(4, 9), dice.Range(-2, 5)), kBits[std::size_t(i % 4)],
                     3.2);
    }
    return drawing;
}

// Painted from the legs up to the wing cases: the front shield covers the back of the head, and
// the wing cases begin at y 42, where the shield stops.
SvgDrawing DrawBeetle() {
    SvgDrawing drawing(kTackleCanvas);
    DrawLegs(drawing,
             "M 32 42 L 14 32 L 10 20 M 30 56 L 10 58 L 4 68 M 32 70 L 18 82 L 18 92 M 68 42 L 86 32 L 90 20 "
             "M 70 56 L 90 58 L 96 68 M 68 70 L 82 82 L 82 92",
             0x3a2a20);
    drawing.Line("M 44 18 Q 36 8 28 8 M 56 18 Q 64 8 72 8", kInk, 2.6);
    drawing.Shape("M 38 26 Q 38 14 50 14 Q 62 14 62 26 L 58 32 H 42 Z", drawing.ShadedDown(0x3a2a20, 12, 34));
    drawing.Shape("M 30 42 Q 32 28 50 28 Q 68 28 70 42 Z", drawing.ShadedDown(0x6a3a1c, 26, 44));
    drawing.Shape("M 29 42 H 71 Q 78 74 50 92 Q 22 74 29 42 Z", drawing.Shaded(0xa8582a, {34, 38}, {66, 92}));
    // The seam stops one unit short of the tip at y 92.
    drawing.Line("M 50 42 V 91", kInk, 2.2);
    drawing.Line("M 38 46 Q 34 62 42 78", Lighter(0xa8582a, 0.7), 3.4, 0.7);
    return drawing;
}

SvgDrawing DrawGrasshopper() {
    SvgDrawing drawing(kTackleCanvas);
    const Colour green = 0x7ab03c;
    DrawLegs(drawing, "M 26 56 L 20 72 L 12 78 M 36 58 L 34 74 L 27 80", 0x5a8a2c);
    drawing.Line("M 20 38 Q 20 20 34 12 M 18 38 Q 12 22 16 12", kInk, 2);
    drawing.Shape("M 24 42 Q 56 34 92 60 Q 88 68 62 66 Q 36 64 24 58 Z",
                  drawing.ShadedDown(Darker(green, 0.1), 38, 70));
    drawing.Shape("M 34 40 Q 62 32 94 52 Q 70 58 36 54 Z", drawing.ShadedDown(Lighter(green, 0.25), 34, 60),
                  2.2);
    drawing.Shape("M 12 48 Q 12 34 24 34 Q 36 35 36 50 Q 34 62 22 60 Q 12 58 12 48 Z",
                  drawing.ShadedDown(green, 32, 62));
    drawing.Circle({20, 43}, 3.6, 0x1c2414, 0);
    // The near hind leg goes over body, wing and head, unlike the small legs. Its shin starts at
    // 77, 22, inside the upper end of the thigh.
    drawing.Shape("M 46 58 Q 60 40 74 18 Q 80 18 79 26 Q 68 50 52 66 Z", drawing.ShadedDown(green, 16, 66));
    DrawLegs(drawing, "M 77 22 L 86 84 L 94 86", 0x5a8a2c, 2.8);
    return drawing;
}

namespace {

// The wings mirror each other about x 50 and sit at fixed places, so the caller has to draw a body
// over that line afterwards to hide the roots.
void DrawInsectWings(SvgDrawing& drawing, Colour tint) {
    for (const std::string_view wing : {"M 50 42 Q 26 22 6 26 Q 2 36 18 42 Q 36 47 50 46 Z",
                                        "M 50 42 Q 74 22 94 26 Q 98 36 82 42 Q 64 47 50 46 Z",
                                        "M 50 48 Q 28 46 12 56 Q 10 66 26 64 Q 42 60 50 52 Z",
                                        "M 50 48 Q 72 46 88 56 Q 90 66 74 64 Q 58 60 50 52 Z"}) {
        drawing.Shape(std::string(wing), drawing.ShadedDown(tint, 20, 90), 2);
    }
    drawing.Line("M 48 43 L 14 31 M 52 43 L 86 31 M 48 50 L 20 60 M 52 50 L 80 60", Darker(tint, 0.35), 1.1,
                 0.7);
}

} // namespace

SvgDrawing DrawDragonfly() {
    SvgDrawing drawing(kTackleCanvas);
    DrawInsectWings(drawing, 0xc4e8f4);
    DrawTube(drawing, {{{50, 34}, {50, 60}, {51, 94}}, 10, 0.25, 0.45, 0x2c8ab0, 10});
    drawing.Circle({50, 38}, 7.5, drawing.ShadedDown(0x247494, 30, 46), 2.2);
    drawing.Circle({50, 25}, 7, drawing.ShadedDown(0x2c8ab0, 18, 32), 2.2);
    // The eyes sit 5.5 to either side of x 50 and reach past the head's radius of 7, which makes
    // them bulge.
    drawing.Circle({44.5, 23}, 4.6, 0x8a2c3c, 1.6);
    drawing.Circle({55.5, 23}, 4.6, 0x8a2c3c, 1.6);
    return drawing;
}

SvgDrawing DrawMayfly() {
    SvgDrawing drawing(kTackleCanvas);
    drawing.Line("M 70 66 Q 84 72 94 88 M 70 66 Q 88 66 97 74 M 68 68 Q 78 80 82 96", 0x5a4628, 1.8);
    // The upright wing ends at y 46, where the body drawn later covers its foot; the tail threads
    // above start under the other end of the body.
    drawing.Shape("M 34 46 Q 26 14 48 4 Q 66 10 54 46 Z", drawing.ShadedDown(0xf0ecd0, 4, 60), 2.2);
    drawing.Line("M 40 44 Q 38 22 48 8 M 46 44 Q 50 24 52 12 M 36 34 H 56 M 36 22 H 57", 0xa89868, 1.2, 0.8);
    DrawLegs(drawing, "M 24 50 L 12 40 L 8 28 M 28 54 L 18 66 L 8 70 M 36 56 L 32 72 L 24 80", 0x8a6a34, 1.6);
    DrawTube(drawing, {{{20, 46}, {40, 50}, {72, 68}}, 14, 0.3, 0.4, 0xc8a04c, 9});
    drawing.Circle({20, 45}, 6.5, drawing.ShadedDown(0x8a5a24, 38, 52), 2.2);
    drawing.Circle({18, 43}, 2.4, 0x10141c, 0);
    return drawing;
}

SvgDrawing DrawMoleCricket() {
    SvgDrawing drawing(kTackleCanvas);
    DrawLegs(drawing, "M 48 60 L 44 78 L 36 84 M 62 64 L 66 82 L 60 90 M 70 58 L 84 72 L 94 74", 0x6a4424);
    drawing.Line("M 16 34 Q 6 24 6 12 M 18 32 Q 16 18 24 8 M 88 62 L 97 54 M 88 66 L 97 70", kInk, 2);
    DrawTube(drawing, {{{36, 46}, {62, 50}, {90, 64}}, 24, 0.4, 0.5, 0x9a6a38, 8});
    drawing.Shape("M 42 36 Q 60 32 74 50 Q 58 58 42 54 Z", drawing.ShadedDown(0xc89a5c, 32, 60), 2);
    drawing.Shape("M 22 34 Q 40 26 48 42 Q 46 58 30 56 Q 18 48 22 34 Z",
                  drawing.ShadedDown(0x7a4e2a, 26, 58));
    drawing.Circle({20, 42}, 8, drawing.ShadedDown(0x6a4424, 34, 50));
    drawing.Circle({17, 40}, 2.4, 0x10141c, 0);
    // The toothed digging leg comes last because it is in front of head and chest.
    drawing.Shape("M 28 54 L 14 56 L 8 70 L 14 66 L 16 74 L 21 67 L 25 73 L 34 60 Z",
                  drawing.ShadedDown(0x8a5a30, 54, 74), 2.2);
    return drawing;
}

// --- From the water ---

SvgDrawing DrawCrawfishNeck() {
    SvgDrawing drawing(kTackleCanvas);
    const Colour red = 0xe0582c;
    for (const std::string_view fin : {"M 66 72 L 96 62 Q 98 76 84 84 Z", "M 64 76 L 88 84 Q 84 98 66 94 Z",
                                       "M 60 78 L 66 96 Q 50 100 44 88 Z"}) {
        drawing.Shape(std::string(fin), drawing.ShadedDown(Darker(red, 0.12), 60, 100), 2.2);
    }
    // Centres bend downwards while the radii shrink from 19 to 10.2 in steps of 2.2. Neighbours
    // lie about 15 apart and overlap, so each later circle cuts an arc into the one before and
    // reads as a shell segment.
    constexpr std::array<Point, 5> kSegments = {Point{24, 26}, {38, 30}, {50, 40}, {58, 53}, {62, 67}};
    for (std::size_t i = 0; i < kSegments.size(); ++i) {
        const double radius = 19 - double(i) * 2.2;
        // Shading runs between the corners of the circle's own box, so each segment is lit
        // separately instead of sharing one gradient.
        drawing.Circle(
            kSegments[i], radius,
            drawing.Shaded(red, kSegments[i] - Point{radius, radius}, kSegments[i] + Point{radius, radius}));
    }
    drawing.Ellipse({23, 25}, 12, 12, 0xfde4d0);
    drawing.Line("M 42 16 Q 64 26 74 54", 0xffc8a4, 3, 0.7);
    return drawing;
}

SvgDrawing DrawShrimp() {
    SvgDrawing drawing(kTackleCanvas);
    const Colour pink = 0xf49a74;
    drawing.Line("M 26 36 Q 10 44 6 64 M 26 34 Q 6 30 4 16", 0xb8482c, 2);
    DrawLegs(drawing, "M 34 56 l -5 14 M 43 60 l -3 14 M 52 63 l 1 13 M 60 62 l 6 12", pink, 2);
    // The tail fan precedes the tube, whose last point at 74, 74 covers the joint.
    drawing.Shape("M 76 68 L 96 66 Q 92 78 78 76 Z M 72 74 L 84 90 Q 70 92 66 78 Z",
                  drawing.ShadedDown(Darker(pink, 0.15), 62, 94), 2.2);
    DrawTube(drawing, {{{24, 46}, {40, 26}, {66, 26}, {82, 46}, {74, 74}}, 28, 0.35, 0.35, pink, 7});
    drawing.Shape("M 16 40 Q 30 22 46 26 L 34 42 Z", drawing.ShadedDown(pink, 20, 46), 2);
    drawing.Circle({29, 39}, 3.4, 0x10141c, 0);
    return drawing;
}

SvgDrawing DrawSquid() {
    SvgDrawing drawing(kTackleCanvas);
    const Colour skin = 0xe8a8b4;
    drawing.OutlinedLine("M 44 60 Q 34 76 40 92 M 50 62 Q 48 80 52 96 M 56 60 Q 66 76 60 92 M 40 58 Q 24 68 "
                         "24 86 M 60 58 Q 76 68 76 86",
                         skin, 4, 1.8);
    drawing.Shape("M 50 4 L 78 26 Q 66 34 50 30 Q 34 34 22 26 Z",
                  drawing.ShadedDown(Darker(skin, 0.1), 4, 36));
    drawing.Shape("M 50 4 Q 68 28 62 54 Q 50 60 38 54 Q 32 28 50 4 Z",
                  drawing.Shaded(skin, {38, 10}, {64, 56}));
    // The head overlaps both the lower edge of the mantle and the roots of the arms, so it has to
    // follow them.
    drawing.Shape("M 39 52 Q 50 58 61 52 Q 64 64 50 66 Q 36 64 39 52 Z", drawing.ShadedDown(skin, 48, 70),
                  2.2);
    drawing.Circle({43, 59}, 3.4, 0x10141c, 0);
    drawing.Circle({57, 59}, 3.4, 0x10141c, 0);
    for (const Point spot : {Point{46, 24}, Point{54, 34}, Point{46, 42}, Point{55, 20}}) {
        drawing.Ellipse(spot, 2, 2, 0xb85a78, 0.7);
    }
    return drawing;
}

SvgDrawing DrawLiveBait() {
    SvgDrawing drawing(kTackleCanvas);
    // The result is dereferenced at once, so the name must be one the fish table knows. The hook
    // is drawn afterwards and lies in front of the fish.
    drawing.Put(FindFishByRussianName("Плотва")->Draw(), {2, 26, 96, 54}, -14);
    drawing.OutlinedLine("M 46 4 V 34 q -1 12 -11 8 l -2 -6", material::kSteel, 2.6, 1.4);
    return drawing;
}

// The name must be found in the fish table, because the lookup result is used without a check.
SvgDrawing DrawAnimal(std::string_view russianName) {
    SvgDrawing drawing(kTackleCanvas);
    // The box is centred on 50, 50 and starts left of zero, so the picture is given more than the
    // width from 0 to 100.
    drawing.Put(FindFishByRussianName(russianName)->Draw(), {-8, 18, 116, 64});
    return drawing;
}

} // namespace art
