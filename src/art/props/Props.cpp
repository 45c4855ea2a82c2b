/*
 * Composes small pictures of money, chests, crates, letters and awards as vector drawings on a
 * square canvas 100 units wide. A public function starts an empty drawing, lays shapes on it from
 * back to front and returns it by value, so the order of the calls inside a function is the depth
 * of the picture. The helpers in the unnamed namespace add coins, stacks, pouches, gems and chest
 * parts to a drawing that the caller owns. Larger pictures are built from smaller ones: a part is
 * drawn on a canvas of its own and then put into a rectangle of the target. No mutable state is
 * shared between calls.
 */
#include "art/props/Props.h"

#include "art/draw/Lettering.h"
#include "art/fish/FishSpecies.h"

#include <array>
#include <cmath>
#include <numbers>

namespace art {

namespace {

constexpr double kPi = std::numbers::pi;

struct MetalColours {
    Colour face;
    Colour rim;
    Colour mark;
};

constexpr MetalColours kSilver = {0xd4dee6, 0x8a9aa8, 0x7a8a9a};
constexpr MetalColours kGold = {0xffcf3c, 0xc8861c, 0xb8741c};

// The result refers to one of the two constants above, so bindings taken from it stay valid.
// Whatever is not gold counts as silver.
const MetalColours& ColoursOf(Metal metal) {
    return metal == Metal::Gold ? kGold : kSilver;
}

// A small fish, as it is stamped on the coins.
std::string FishMark(Point centre, double size) {
    // The outline starts at the nose on the left, runs over the back to the tail and returns along
    // the belly, 2 * size wide in total. Size 8 at x 50 covers 42 to 58. The control points lie
    // 0.75 * size off the axis, but a quadratic curve reaches half of that, so the body is thinner
    // than the tail, which spreads 0.5 * size each way.
    const double s = size;
    return PathData("M", centre.x - s, centre.y, "Q", centre.x - s * 0.2, centre.y - s * 0.75,
                    centre.x + s * 0.5, centre.y, "L", centre.x + s, centre.y - s * 0.5, "L",
                    centre.x + s * 0.9, centre.y, "L", centre.x + s, centre.y + s * 0.5, "L",
                    centre.x + s * 0.5, centre.y, "Q", centre.x - s * 0.2, centre.y + s * 0.75, centre.x - s,
                    centre.y, "Z");
}

void DrawCoinFace(SvgDrawing& drawing, Metal metal, Point centre, double radius) {
    const auto& [face, rim, mark] = ColoursOf(metal);
    // The outline grows with the coin but never gets thinner than 1: radius 17 gives about 2.3,
    // radius 45 about 4.4.
    drawing.Circle(centre, radius,
                   drawing.Shaded(rim, centre - Point{radius, radius}, centre + Point{radius, radius}),
                   radius * 0.075 + 1);
    // The face covers 78 percent of the radius, which leaves the rim visible as a ring. Its
    // gradient is shifted by 0.3 of the radius to the lower right against that of the rim, so the
    // two do not shade in step.
    drawing.Circle(
        centre, radius * 0.78,
        drawing.Shaded(face, centre - Point{radius, radius} * 0.7, centre + Point{radius, radius} * 1.3), 0);
    drawing.Patch(FishMark(centre, radius * 0.52), mark);
    drawing.Line(PathData("M", centre.x - radius * 0.6, centre.y - radius * 0.3, "Q",
                          centre.x - radius * 0.35, centre.y - radius * 0.66, centre.x + radius * 0.1,
                          centre.y - radius * 0.68),
                 kWhite, radius * 0.1, 0.9);
}

// A coin that lies flat, seen from the side above.
void DrawLyingCoin(SvgDrawing& drawing, Metal metal, Point centre, double radius) {
    const auto& [face, rim, mark] = ColoursOf(metal);
    // The centre is that of the upper face, not of the whole coin. With radius 20 the face reaches
    // 8.4 above and below it, and the edge adds 6 underneath, so the coin covers from 8.4 above to
    // 14.4 below the centre.
    const double flat = radius * 0.42;
    const double edge = radius * 0.3;
    // The side comes first: its arc has sweep flag 0 and bulges downwards, while its straight
    // upper border is hidden by the face drawn next.
    drawing.Shape(PathData("M", centre.x - radius, centre.y, "V", centre.y + edge, "A", radius, flat, "0 0 0",
                           centre.x + radius, centre.y + edge, "V", centre.y, "Z"),
                  drawing.ShadedAcross(rim, centre.x - radius, centre.x + radius), 2);
    // The ellipse is made of two half arcs, because SVG leaves out an arc whose start and end are
    // the same point.
    drawing.Shape(PathData("M", centre.x - radius, centre.y, "A", radius, flat, "0 1 1", centre.x + radius,
                           centre.y, "A", radius, flat, "0 1 1", centre.x - radius, centre.y, "Z"),
                  drawing.ShadedAcross(face, centre.x - radius, centre.x + radius * 1.6), 2);
    drawing.Line(PathData("M", centre.x - radius * 0.62, centre.y - flat * 0.2, "Q", centre.x - radius * 0.3,
                          centre.y - flat * 0.7, centre.x + radius * 0.2, centre.y - flat * 0.68),
                 kWhite, radius * 0.09, 0.8);
}

void DrawStack(SvgDrawing& drawing, Metal metal, Point foot, int coins, double radius = 14) {
    // Coins are laid from the bottom up so that a coin covers the one below it. The foot is the
    // centre of the lowest coin's face. A step is 0.36 of the radius against an edge of 0.3, so a
    // sliver of the lower face stays visible. The sideways shift runs through -0.8, 0 and 0.8 to
    // make the pile look uneven. A count of zero draws nothing.
    for (int i = 0; i < coins; ++i) {
        DrawLyingCoin(drawing, metal, {foot.x + (i % 3 - 1) * 0.8, foot.y - i * radius * 0.36}, radius);
    }
}

void DrawPouch(SvgDrawing& drawing, Metal metal, Rect area) {
    // The pouch has its own canvas, so the fixed coordinates below hold wherever the area lies.
    SvgDrawing pouch(kPropCanvas);
    const Colour leather = metal == Metal::Gold ? 0x9a5a30 : 0x4a6a9a;
    pouch.Shape("M 36 34 Q 24 18 32 10 Q 42 18 50 10 Q 58 18 68 10 Q 76 18 64 34 Z",
                pouch.ShadedDown(leather, 6, 40));
    pouch.Shape("M 36 34 Q 4 56 10 80 Q 16 96 50 96 Q 84 96 90 80 Q 96 56 64 34 Z",
                pouch.Shaded(leather, {22, 36}, {86, 100}));
    // The cord follows the line where neck and body meet at y 34 and has to come after both to
    // cover the joint.
    pouch.OutlinedLine("M 35 34 Q 50 41 65 34", 0xf0c860, 4, 1.8);
    DrawCoinFace(pouch, metal, {50, 68}, 17);
    drawing.Put(pouch, area);
}

void DrawGem(SvgDrawing& drawing, Point centre, double size, Colour colour) {
    const double s = size;
    // The centre is the crossing of the gem's axes, not half its height: the stone reaches 0.75 *
    // size up and a full size down. Size 10 at {70, 24} covers x 60 to 80 and y 16.5 to 34.
    drawing.Shape(PathData("M", centre.x - s, centre.y - s * 0.2, "l", s * 0.45, -s * 0.55, "h", s * 1.1, "l",
                           s * 0.45, s * 0.55, "L", centre.x, centre.y + s, "Z"),
                  drawing.Shaded(colour, centre - Point{s, s}, centre + Point{s, s}), 2);
    drawing.Line(PathData("M", centre.x - s, centre.y - s * 0.2, "h", s * 2, "M", centre.x - s * 0.4,
                          centre.y - s * 0.2, "L", centre.x, centre.y + s, "L", centre.x + s * 0.4,
                          centre.y - s * 0.2),
                 Lighter(colour, 0.7), 1.1, 0.8);
}

// What lies in an open chest, up to its edge.
void DrawTreasure(SvgDrawing& drawing, Metal metal, int rows) {
    // Row 0 is the highest and the farthest back, and the last row lies at y 50. With 4 rows the
    // first is at 30.5.
    for (int row = 0; row < rows; ++row) {
        // The front row has 4 coins whatever the number of rows, and the rows behind it alternate
        // between 3 and 4, so that coins sit over the gaps.
        const int count = 3 + (rows - row) % 2;
        for (int i = 0; i < count; ++i) {
            // Dividing by 2.0 keeps a row of 4 centred, with offsets from -1.5 to 1.5 times 19.
            // The term with abs lowers coins away from the middle by a tenth of their distance,
            // which heaps the treasure up.
            const double x = 50 + (i - (count - 1) / 2.0) * 19 + row * 1.5;
            DrawLyingCoin(drawing, metal, {x, 50.0 - (rows - 1 - row) * 6.5 + std::abs(x - 50) * 0.1}, 12);
        }
    }
}

// The upper edge moves with top while the bottom stays at y 92, so a smaller value gives a taller
// front: 48 for the closed chest, 52 and 54 for the open ones. Call it after the content has been
// drawn, because the front is what hides the lower part of the coins.
void DrawChestFront(SvgDrawing& drawing, const ChestLook& look, double top) {
    drawing.Shape(PathData("M 10", top, "H 90 L 86 92 H 14 Z"), drawing.ShadedDown(look.body, top - 6, 100));
    for (const double y : {top + 13, top + 25}) {
        drawing.Line(PathData("M 12", y, "H 88"), Darker(look.body, 0.35), 1.5, 0.7);
    }
    drawing.Shape(PathData("M 10", top, "H 90 V", top + 7, "H 10 Z"),
                  drawing.ShadedDown(look.trim, top - 3, top + 12), 2.2);
    for (const double x : {15.0, 74.0}) {
        drawing.Shape(PathData("M", x, top, "h 11 V 92 h -10 Z"),
                      drawing.ShadedAcross(look.trim, x - 3, x + 17), 2.2);
    }
    drawing.Shape(PathData("M 41", top - 3, "h 18 v 13 q -9 11 -18 0 Z"),
                  drawing.Shaded(look.trim, {40, top - 8}, {62, top + 24}), 2.2);
    drawing.Circle({50, top + 5}, 2.8, kInk, 0);
    drawing.Line(PathData("M 50", top + 6, "v 5"), kInk, 2.4);
}

} // namespace

SvgDrawing DrawCoin(Metal metal) {
    SvgDrawing drawing(kPropCanvas);
    // A radius of 45 leaves 5 units on each side for the outline to spill into.
    DrawCoinFace(drawing, metal, {50, 50}, 45);
    return drawing;
}

SvgDrawing DrawMoney(Metal metal, int amount) {
    SvgDrawing drawing(kPropCanvas);
    // Amounts 0 to 5 have pictures of their own; anything else, negative values included, ends in
    // the overflowing chest.
    switch (amount) {
    case 0:
        DrawLyingCoin(drawing, metal, {34, 74}, 18);
        DrawLyingCoin(drawing, metal, {68, 78}, 18);
        DrawCoinFace(drawing, metal, {52, 42}, 25);
        break;
    case 1:
        DrawStack(drawing, metal, {34, 76}, 5, 20);
        DrawStack(drawing, metal, {70, 82}, 3, 20);
        DrawCoinFace(drawing, metal, {66, 48}, 19);
        break;
    case 2:
        DrawStack(drawing, metal, {50, 62}, 8, 18);
        DrawStack(drawing, metal, {26, 78}, 6, 18);
        DrawStack(drawing, metal, {74, 80}, 5, 18);
        break;
    case 3:
        DrawPouch(drawing, metal, {14, 4, 72, 84});
        DrawLyingCoin(drawing, metal, {22, 86}, 13);
        DrawLyingCoin(drawing, metal, {78, 87}, 13);
        break;
    case 4:
        DrawStack(drawing, metal, {80, 66}, 8, 14);
        DrawStack(drawing, metal, {18, 70}, 7, 14);
        // The pouch is drawn between two pairs of stacks, so the first pair stands behind it and
        // the second in front.
        DrawPouch(drawing, metal, {14, 10, 72, 84});
        DrawStack(drawing, metal, {80, 86}, 3, 14);
        DrawStack(drawing, metal, {20, 88}, 2, 14);
        break;
    case 5:
        // DrawChest takes no metal and works it out from the trim, so these two trim colours also
        // decide which coins lie inside.
        drawing.Put(
            DrawChest({0x9a5a2c, metal == Metal::Gold ? 0xe8b43c : 0xb8c4ce, ChestLook::Lid::OverCoins}),
            kPropCanvas);
        break;
    default: {
        SvgDrawing chest(kPropCanvas);
        // The lid stays at its default value, which has no effect here: the open lid is drawn by
        // hand and DrawChestFront reads nothing but body and trim.
        const ChestLook look = {0x8a2c4a, 0xf4c43c};
        chest.Shape("M 12 42 Q 8 8 26 4 H 74 Q 92 8 88 42 Z",
                    chest.ShadedDown(Darker(look.body, 0.4), 0, 44));
        DrawTreasure(chest, metal, 5);
        DrawGem(chest, {30, 26}, 9, 0xe8344c);
        DrawGem(chest, {70, 24}, 10, 0x3c9af0);
        DrawChestFront(chest, look, 52);
        drawing.Put(chest, {6, 0, 88, 88});
        DrawStack(drawing, metal, {14, 88}, 3, 12);
        DrawStack(drawing, metal, {88, 88}, 4, 12);
        DrawGem(drawing, {50, 90}, 8, 0x3cc47a);
        break;
    }
    }
    return drawing;
}

SvgDrawing DrawChest(const ChestLook& look) {
    SvgDrawing drawing(kPropCanvas);
    if (look.lid != ChestLook::Lid::Closed) {
        drawing.Shape("M 12 46 Q 6 12 24 6 H 76 Q 94 12 88 46 Z", drawing.ShadedDown(look.body, 0, 60));
        drawing.Shape("M 20 46 Q 16 20 28 15 H 72 Q 84 20 80 46 Z",
                      drawing.ShadedDown(Darker(look.body, 0.55), 10, 60), 2.2);
        if (look.lid == ChestLook::Lid::OverCoins) {
            // The blue part of the trim tells the metals apart. 0xb8c4ce has blue 0xce, above
            // 0x90, and gives silver; 0xe8b43c has 0x3c and gives gold. A new trim colour can
            // therefore change the coins as well.
            DrawTreasure(drawing, look.trim.blue > 0x90 ? Metal::Silver : Metal::Gold, 4);
        } else {
            // The beam widens upwards from the edge of the front at y 54 and fades from nearly
            // opaque to nothing at y 0, so its upper border does not show.
            drawing.Patch("M 14 54 L 0 2 L 34 0 H 66 L 100 2 L 86 54 Z",
                          drawing.Gradient({0, 54}, {0, 0},
                                           {{0, 0xfff4b0, 0.95}, {0.5, 0xffe07a, 0.5}, {1, 0xffe07a, 0}}));
        }
        DrawChestFront(drawing, look, 54);
        return drawing;
    }
    // For a closed chest the front comes first, since the lid overlaps its upper edge.
    DrawChestFront(drawing, look, 48);
    drawing.Shape("M 8 47 Q 6 18 26 14 H 74 Q 94 18 92 47 Z", drawing.ShadedDown(look.body, 8, 56));
    drawing.Line("M 16 26 H 84 M 11 37 H 89", Darker(look.body, 0.35), 1.5, 0.7);
    drawing.Shape("M 14 47 Q 12 20 28 14 H 38 Q 24 22 26 47 Z M 74 47 Q 76 22 62 14 H 72 Q 88 20 86 47 Z",
                  drawing.ShadedDown(look.trim, 8, 54), 2.2);
    drawing.Shape("M 8 41 H 92 V 48 H 8 Z", drawing.ShadedDown(look.trim, 38, 54), 2.2);
    // This clasp covers the keyhole that DrawChestFront has put at y 53, and a new one follows at
    // y 49; without the cover two keyholes would show.
    drawing.Shape("M 41 40 H 59 V 56 Q 50 66 41 56 Z", drawing.Shaded(look.trim, {40, 34}, {62, 70}), 2.2);
    drawing.Circle({50, 49}, 3, kInk, 0);
    drawing.Line("M 50 50 v 5", kInk, 2.6);
    return drawing;
}

SvgDrawing DrawCrate(Colour colour, const std::vector<SvgDrawing>& content) {
    SvgDrawing drawing(kPropCanvas);
    drawing.Shape("M 14 56 L 24 44 H 76 L 86 56 Z", Darker(colour, 0.6));
    // The check avoids dividing by zero for a single item, which then stands in the middle at 50.
    // An empty list skips the loop and leaves an empty box.
    const double step = content.size() > 1 ? 40.0 / double(content.size() - 1) : 0;
    for (std::size_t i = 0; i < content.size(); ++i) {
        // Items spread from x 30 to 70 and lean outwards: three of them stand at 30, 50 and 70
        // with leans of -18, 0 and 18. Their lower ends lie at y 56 or 62, below the front's edge
        // at 54, so the front drawn afterwards hides them.
        const double x = content.size() > 1 ? 30 + step * double(i) : 50;
        const double lean = (x - 50) * 0.9;
        drawing.Put(content[i], {x - 26, i % 2 == 0 ? 4.0 : 10.0, 52, 52}, lean);
    }
    drawing.Shape("M 8 54 H 92 L 87 95 H 13 Z", drawing.ShadedDown(colour, 46, 104));
    drawing.Line("M 10 67 H 90 M 12 81 H 88", Darker(colour, 0.35), 1.8, 0.8);
    drawing.Shape("M 8 54 H 92 V 61 H 8 Z", drawing.ShadedDown(Lighter(colour, 0.3), 50, 64), 2.2);
    drawing.Circle({50, 78}, 12, drawing.ShadedDown(0xfff4dc, 64, 100), 2.4);
    drawing.Patch(FishMark({50, 78}, 8), colour);
    return drawing;
}

SvgDrawing DrawVipCrown() {
    SvgDrawing drawing(kPropCanvas);
    drawing.Shape("M 12 60 L 6 22 L 30 40 L 50 8 L 70 40 L 94 22 L 88 60 Z",
                  drawing.ShadedDown(0xffc83c, 4, 66));
    drawing.Line("M 14 30 L 30 46 L 50 18", kWhite, 2.6, 0.7);
    for (const Point& top : {Point{6, 20}, Point{50, 8}, Point{94, 20}}) {
        drawing.Circle(top, 5.6, drawing.Shaded(0xa83cf0, top - Point{5, 5}, top + Point{5, 5}), 2.2);
    }
    drawing.Shape("M 10 56 Q 50 48 90 56 L 88 68 Q 50 60 12 68 Z", drawing.ShadedDown(0xe89a1c, 50, 70));
    drawing.Shape("M 4 66 Q 50 56 96 66 L 92 94 Q 50 84 8 94 Z", drawing.ShadedDown(0x8a2ce0, 56, 100));
    drawing.Patch(Lettering("VIP", {50, 75.5}, 17), kWhite);
    return drawing;
}

SvgDrawing DrawLetter(Letter letter) {
    SvgDrawing drawing(kPropCanvas);
    const Colour paper = 0xfff0d0;
    if (letter == Letter::Read) {
        drawing.Shape("M 8 42 L 50 10 L 92 42 Z", drawing.ShadedDown(Darker(paper, 0.2), 8, 60));
        // The sheet goes between the raised flap and the pocket, which then covers its lower
        // corners.
        drawing.Shape("M 20 22 H 80 V 66 H 20 Z", drawing.ShadedDown(kWhite, 20, 120), 2.2);
        drawing.Line("M 28 32 H 72 M 28 41 H 72 M 28 50 H 56", 0x7ab0d8, 3);
        drawing.Shape("M 8 42 L 50 70 L 92 42 V 86 Q 92 90 88 90 H 12 Q 8 90 8 86 Z",
                      drawing.ShadedDown(paper, 36, 112));
        drawing.Line("M 10 88 L 42 65 M 90 88 L 58 65", Darker(paper, 0.3), 2.2);
        return drawing;
    }
    drawing.Shape("M 10 22 H 90 Q 94 22 94 26 V 78 Q 94 82 90 82 H 10 Q 6 82 6 78 V 26 Q 6 22 10 22 Z",
                  drawing.ShadedDown(paper, 16, 106));
    drawing.Line("M 9 80 L 40 50 M 91 80 L 60 50", Darker(paper, 0.3), 2.2);
    drawing.Shape("M 8 23 H 92 L 54 58 Q 50 61 46 58 Z", drawing.ShadedDown(Lighter(paper, 0.3), 16, 90),
                  2.4);
    drawing.Circle({50, 55}, 11, drawing.Shaded(0xe0342c, {42, 46}, {60, 66}), 2.4);
    drawing.Patch(FishMark({50, 55}, 7), 0xffc8b8);
    return drawing;
}

SvgDrawing DrawVideoAd() {
    SvgDrawing drawing(kPropCanvas);
    drawing.Shape("M 12 12 H 88 Q 96 12 96 20 V 68 Q 96 76 88 76 H 12 Q 4 76 4 68 V 20 Q 4 12 12 12 Z",
                  drawing.ShadedDown(0x3a4658, 8, 84));
    drawing.Shape("M 12 20 H 88 V 68 H 12 Z", drawing.ShadedDown(0x3c9ae8, 10, 84), 2);
    drawing.Patch("M 12 20 H 50 L 24 68 H 12 Z", kWhite, 0.16);
    drawing.Circle({50, 44}, 17, drawing.ShadedDown(kWhite, 24, 90), 2.4);
    // The triangle reaches from 44 to 61 and so looks shifted to the right, but its centre of
    // gravity is at about 49.7, close to the middle of the disc.
    drawing.Patch("M 44 34 L 61 44 L 44 54 Z", 0xe8502c);
    DrawCoinFace(drawing, Metal::Silver, {80, 76}, 18);
    return drawing;
}

SvgDrawing DrawNoAds() {
    SvgDrawing drawing(kPropCanvas);
    drawing.Shape("M 14 18 H 86 Q 94 18 94 26 V 72 Q 94 80 86 80 H 14 Q 6 80 6 72 V 26 Q 6 18 14 18 Z",
                  drawing.ShadedDown(0x3a4658, 12, 90));
    drawing.Shape("M 14 26 H 86 V 72 H 14 Z", drawing.ShadedDown(0xf4f8fb, 10, 130), 2);
    drawing.Patch(Lettering("ADS", {50, 49}, 22), 0x5a6a7a);
    // Ring and bar are first laid 13 wide and then in red 8 wide, which leaves a dark border of
    // 2.5 on both sides. The red ring and bar share one path, so no dark seam crosses them where
    // they meet.
    drawing.Circle({50, 49}, 40, Fill::None(), 13);
    drawing.Line("M 22 21 L 78 77", kInk, 13);
    drawing.Line("M 22 21 L 78 77 M 90 49 a 40 40 0 1 1 -80 0 a 40 40 0 1 1 80 0", 0xe8382c, 8);
    return drawing;
}

SvgDrawing DrawRosette(Award award, Colour colour) {
    SvgDrawing drawing(kPropCanvas);
    drawing.Shape("M 30 58 L 20 96 L 35 88 L 46 98 L 52 64 Z M 70 58 L 80 96 L 65 88 L 54 98 L 48 64 Z",
                  drawing.ShadedDown(Darker(colour, 0.15), 56, 100));
    PathText edge;
    constexpr int kTeeth = 14;
    // The points alternate between radius 40 and 34, which makes 14 teeth. The pair of sine and
    // negative cosine starts straight up and goes clockwise, so the first tooth points to the top
    // at y 2.
    for (int i = 0; i < kTeeth * 2; ++i) {
        const double angle = i * kPi / kTeeth;
        edge.Through(Point{50, 42} + Point{std::sin(angle), -std::cos(angle)} * (i % 2 == 0 ? 40.0 : 34.0));
    }
    drawing.Shape(edge.Str() + " Z", drawing.Shaded(colour, {24, 10}, {80, 80}));
    drawing.Circle({50, 42}, 25, drawing.ShadedDown(0xffe9a8, 14, 90), 2.4);
    switch (award) {
    case Award::Star: {
        PathText star;
        for (int i = 0; i < 10; ++i) {
            const double angle = i * kPi / 5;
            star.Through(Point{50, 43} +
                         Point{std::sin(angle), -std::cos(angle)} * (i % 2 == 0 ? 18.0 : 8.0));
        }
        drawing.Shape(star.Str() + " Z", 0xf8a01c, 2);
        break;
    }
    case Award::Heart:
        drawing.Shape("M 50 58 Q 26 42 36 30 Q 44 24 50 34 Q 56 24 64 30 Q 74 42 50 58 Z", 0xe83c5c, 2);
        break;
    case Award::Lightning:
        drawing.Shape("M 55 22 L 36 46 H 48 L 44 62 L 64 38 H 52 Z", 0xf8a01c, 2);
        break;
    }
    return drawing;
}

SvgDrawing DrawMap() {
    SvgDrawing drawing(kPropCanvas);
    const std::array<std::string, 3> folds = {
        "M 6 22 L 34 12 V 80 L 6 90 Z", "M 34 12 L 66 22 V 90 L 34 80 Z", "M 66 22 L 94 12 V 80 L 66 90 Z"};
    const std::array<Colour, 3> tones = {0xfbe7b0, 0xf0d28c, 0xfbe7b0};
    // Neighbouring folds share their edge at x 34 or 66. The patches below stop short of these
    // edges, so the creases stay visible.
    for (std::size_t i = 0; i < folds.size(); ++i) {
        drawing.Shape(folds[i], tones[i], 2.6);
    }
    drawing.Patch("M 8 58 Q 22 46 33 54 V 78 L 8 87 Z", 0x7cc05a);
    drawing.Patch("M 35.5 52 Q 50 62 64.5 48 V 70 Q 50 84 35.5 76 Z", 0x5cb0e0);
    drawing.Patch("M 67.5 44 Q 80 34 92.5 42 V 76 L 67.5 86 Z", 0x7cc05a);
    drawing.Line("M 14 40 Q 28 28 40 40 Q 50 52 62 42", 0xc85a2c, 3.2);
    drawing.Shape("M 72 54 Q 54 32 56 22 Q 58 8 72 8 Q 86 8 88 22 Q 90 32 72 54 Z",
                  drawing.Shaded(0xe8402c, {60, 8}, {86, 52}), 2.6);
    drawing.Circle({72, 23}, 6.4, kWhite, 2);
    return drawing;
}

SvgDrawing DrawFishBook() {
    SvgDrawing drawing(kPropCanvas);
    drawing.Shape("M 18 8 H 84 Q 90 8 90 14 V 90 H 22 Q 12 90 12 80 V 14 Q 12 8 18 8 Z",
                  drawing.ShadedDown(0x2c8a6a, 2, 100));
    drawing.Shape("M 20 78 H 88 V 90 H 22 Q 14 90 14 84 Q 14 78 20 78 Z",
                  drawing.ShadedDown(0xfff4dc, 76, 100), 2.2);
    drawing.Line("M 18 84 H 87", 0xc8b48c, 1.6);
    drawing.Patch("M 14 14 Q 14 9 19 9 H 23 V 77 H 20 Q 16 77 14 80 Z", 0x1c5c46);
    drawing.Shape("M 30 20 H 82 V 66 H 30 Z", drawing.ShadedDown(0xfdf0cc, 10, 90), 2);
    // The rectangle lies inside the label, which covers 30 to 82 by 20 to 66, and leaves a margin
    // around the fish.
    drawing.Put(FindFishByRussianName("Карп")->Draw(), {31, 24, 50, 38});
    return drawing;
}

} // namespace art
