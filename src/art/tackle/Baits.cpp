/*
 * Paints the picture of a bait, chosen by its name. DrawBait looks the name up in a table of
 * painters and calls the one it finds, or paints a tin when there is none. Each painter starts a
 * new drawing on the common canvas, lays shapes on it from back to front and returns it. Lumps,
 * cubes, grains and balls have shared helpers that take place, size or colours, while the other
 * foods are written out as SVG paths, where y grows downwards. The order of the calls matters,
 * because later shapes cover earlier ones.
 */
#include "art/tackle/Baits.h"

#include "art/draw/Random.h"
#include "art/tackle/LivingBaits.h"
#include "art/tackle/Tackle.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace art {

namespace {

// --- From the kitchen ---

SvgDrawing DrawBread() {
    SvgDrawing drawing(kTackleCanvas);
    drawing.Shape("M 18 36 Q 12 16 34 16 L 70 14 Q 92 16 84 38 L 86 80 Q 50 90 20 82 Z",
                  drawing.ShadedDown(0xb06a2c, 14, 88));
    // The crumb follows the crust a few units further in, so a brown rim stays visible around it.
    drawing.Patch("M 24 36 Q 18 22 36 22 L 68 20 Q 86 22 78 38 L 80 75 Q 50 82 26 77 Z",
                  drawing.ShadedDown(0xf6dca4, 10, 120));
    Random dice(3);
    for (int i = 0; i < 13; ++i) {
        drawing.Ellipse({dice.Range(32, 72), dice.Range(32, 72)}, dice.Range(1.5, 3.6), dice.Range(1, 2.4),
                        0xd8ac68, 0.8);
    }
    return drawing;
}

// The size is half the width: the outline spans exactly `size` to the left and right of the
// centre, but only about 0.78 of it up and down. The path is four curves that start and end at the
// left. The shading reaches beyond the outline, so its outermost tones don't show.
void DrawLump(SvgDrawing& drawing, Point centre, double size, Colour colour) {
    const double s = size;
    drawing.Shape(PathData("M", centre.x - s, centre.y + s * 0.25, "Q", centre.x - s, centre.y - s * 0.6,
                           centre.x - s * 0.2, centre.y - s * 0.75, "Q", centre.x + s * 0.75,
                           centre.y - s * 0.95, centre.x + s, centre.y + s * 0.1, "Q", centre.x + s * 0.95,
                           centre.y + s * 0.8, centre.x, centre.y + s * 0.78, "Q", centre.x - s * 0.95,
                           centre.y + s * 0.8, centre.x - s, centre.y + s * 0.25, "Z"),
                  drawing.ShadedDown(colour, centre.y - s, centre.y + s * 1.3));
    drawing.Line(PathData("M", centre.x - s * 0.6, centre.y - s * 0.1, "Q", centre.x - s * 0.45,
                          centre.y - s * 0.5, centre.x, centre.y - s * 0.52),
                 kWhite, s * 0.11, 0.7);
}

SvgDrawing DrawDough() {
    SvgDrawing drawing(kTackleCanvas);
    DrawLump(drawing, {44, 54}, 36, 0xf0d8a8);
    drawing.Line("M 30 62 Q 44 70 60 60 M 40 44 Q 50 50 62 46", 0xc8a468, 2, 0.8);
    // The small piece spans x 63 to 93 and comes last, so it lies over the lower right edge of the
    // big one.
    DrawLump(drawing, {78, 74}, 15, 0xf4e0b4);
    return drawing;
}

void DrawCube(SvgDrawing& drawing, Point corner, double size, Colour colour) {
    const Point right = {size * 0.9, size * 0.35};
    const Point left = {-size * 0.75, size * 0.4};
    const Point down = {0, size * 0.85};
    // Draws a parallelogram from the current corner along two edges. The corner is captured by
    // reference, so moving it between the calls moves the next face.
    const auto face = [&](Point a, Point b, Colour tone) {
        drawing.Shape(PathData("M", corner, "L", corner + a, "L", corner + a + b, "L", corner + b, "Z"), tone,
                      2.2);
    };
    face(right, left, Lighter(colour, 0.4));
    corner = corner + left;
    face(right, down, colour);
    // Now at the front corner, where both sides meet. The last face runs from here back along the
    // reversed left edge.
    corner = corner + right;
    face(right * 0 + left * -1, down, Darker(colour, 0.25));
}

SvgDrawing DrawPotato() {
    SvgDrawing drawing(kTackleCanvas);
    // The cubes go from the rear to the front; the third one hides the lower parts of the other
    // two.
    DrawCube(drawing, {36, 14}, 30, 0xf0cc5c);
    DrawCube(drawing, {68, 26}, 28, 0xe8c04c);
    DrawCube(drawing, {46, 50}, 30, 0xf4d468);
    return drawing;
}

SvgDrawing DrawOilcake() {
    SvgDrawing drawing(kTackleCanvas);
    DrawCube(drawing, {40, 12}, 38, 0x9a7040);
    DrawCube(drawing, {64, 42}, 36, 0x8a6236);
    Random dice(9);
    for (int i = 0; i < 16; ++i) {
        // Even specks fall on the first cube, odd ones on the second. Both cubes are already
        // drawn, so the ranges must keep to what is visible: the first stops at y 44, where the
        // second cube begins to cover it. Move a cube and its range has to move too.
        const bool isFirst = i % 2 == 0;
        const Point at = isFirst ? Point{dice.Range(20, 60), dice.Range(30, 44)}
                                 : Point{dice.Range(44, 82), dice.Range(64, 84)};
        drawing.Ellipse(at, 2.6, 1.5, i % 3 ? 0x4a3420 : 0xd8b070, 0.9);
    }
    return drawing;
}

SvgDrawing DrawMamalyga() {
    SvgDrawing drawing(kTackleCanvas);
    // The big block reaches down to about y 80, and the two small ones are laid over its lower
    // corners.
    DrawCube(drawing, {48, 10}, 44, 0xf0b02c);
    DrawCube(drawing, {76, 52}, 24, 0xf4bc3c);
    DrawCube(drawing, {26, 60}, 22, 0xf4bc3c);
    return drawing;
}

SvgDrawing DrawCorn() {
    SvgDrawing drawing(kTackleCanvas);
    struct Kernel {
        Point at;
        double turn;
    };
    for (const auto& [at, turn] :
         {Kernel{{34, 30}, -0.3}, Kernel{{70, 36}, 0.5}, Kernel{{30, 70}, 0.25}, Kernel{{66, 74}, -0.35}}) {
        // Turns a point of an upright kernel around its middle and shifts it into place, so one
        // outline serves four kernels. The tip (0, 19) of the kernel at (70, 36), turned by 0.5,
        // lands near (60.9, 52.7).
        const auto place = [&, at = at, turn = turn](double x, double y) {
            return at +
                   Point{x * std::cos(turn) - y * std::sin(turn), x * std::sin(turn) + y * std::cos(turn)};
        };
        drawing.Shape(PathData("M", place(0, 19), "C", place(-9, 16), place(-21, -4), place(-16, -12), "Q",
                               place(-10, -20), place(0, -17), "Q", place(10, -20), place(16, -12), "C",
                               place(21, -4), place(9, 16), place(0, 19), "Z"),
                      drawing.ShadedDown(0xf8c02c, at.y - 20, at.y + 24));
        // The pale root end stays inside the outline: it stops at 17, the kernel at 19.
        drawing.Patch(PathData("M", place(0, 17), "Q", place(-8, 12), place(-7, 6), "H", place(0, 0).x, "L",
                               place(7, 6), "Q", place(8, 12), place(0, 17), "Z"),
                      0xfff0c0);
        drawing.Line(PathData("M", place(-10, -7), "Q", place(-5, -13), place(3, -12)), kWhite, 3, 0.8);
    }
    return drawing;
}

struct GrainHeap {
    Colour colour;
    // Length and width are measured from the middle, so a grain of 8 and 5 is 16 long and about
    // 10.5 wide. Equal values give nearly round pellets.
    double length;
    double width;
    bool hasCrease;
};

SvgDrawing DrawGrains(const GrainHeap& heap) {
    SvgDrawing drawing(kTackleCanvas);
    Random dice(21);
    constexpr int kRows = 6;
    for (int row = 0; row < kRows; ++row) {
        // Rows grow from 3 to 8 grains, 33 in all, and the lower ones overlap those above.
        const int count = 3 + row;
        for (int i = 0; i < count; ++i) {
            const double spread = 11.4;
            // The row is centred on x 50. Dividing by 2.0 keeps the half step that even counts
            // need: 8 grains run from 10.1 to 89.9 before the random shift, while whole numbers
            // would push them 5.7 to the side.
            const Point at = {50 + (i - (count - 1) / 2.0) * spread + dice.Range(-2, 2),
                              26 + row * 11 + dice.Range(-2, 2)};
            const double angle = dice.Range(-0.9, 0.9);
            const Point along = Point{std::cos(angle), std::sin(angle)} * heap.length;
            // At right angles to `along`. The curve's control points lie at 1.4 times this, which
            // bulges the side to about 1.05 times.
            const Point across = Point{-std::sin(angle), std::cos(angle)} * heap.width;
            drawing.Shape(PathData("M", at - along, "C", at - along + across * 1.4, at + along + across * 1.4,
                                   at + along, "C", at + along - across * 1.4, at - along - across * 1.4,
                                   at - along, "Z"),
                          drawing.ShadedDown(heap.colour, at.y - heap.width - 3, at.y + heap.width + 5), 1.8);
            if (heap.hasCrease) {
                drawing.Line(PathData("M", at - along * 0.6, "L", at + along * 0.6),
                             Darker(heap.colour, 0.35), 1.5, 0.8);
            }
        }
    }
    return drawing;
}

SvgDrawing DrawPearlBarley() {
    return DrawGrains({0xf0e2c4, 8, 5, true});
}
SvgDrawing DrawPellets() {
    return DrawGrains({0x9a6c3a, 7, 7, false});
}

SvgDrawing DrawSemolina() {
    SvgDrawing drawing(kTackleCanvas);
    // Drawn first, so that its lower end disappears in the heap. The bowl comes last and hides the
    // heap's lower edge in the same way.
    drawing.OutlinedLine("M 66 44 L 92 12", 0xb87a40, 5, 2);
    drawing.Shape("M 16 48 Q 20 24 50 26 Q 80 24 84 48 Z", drawing.ShadedDown(0xfffaf0, 14, 70));
    drawing.Line("M 30 38 Q 42 30 54 34 M 40 44 Q 54 38 66 42", 0xd8ccb0, 2.2, 0.8);
    drawing.Shape("M 8 46 H 92 Q 92 84 50 88 Q 8 84 8 46 Z", drawing.ShadedDown(0x3f86c0, 44, 96));
    drawing.Line("M 14 56 Q 50 66 86 56", 0xeaf4fa, 3.4, 0.9);
    return drawing;
}

SvgDrawing DrawPeas() {
    SvgDrawing drawing(kTackleCanvas);
    drawing.Shape("M 10 24 Q 18 70 74 88 Q 90 92 94 84 Q 66 76 46 50 Q 26 22 10 24 Z",
                  drawing.ShadedDown(0x5c9a34, 20, 96));
    // The peas go in between the two halves of the pod: they lie on the rear one, and the front
    // one then hides their upper edges. Both halves share the end points (10, 24) and (94, 84), so
    // change them together.
    for (const Point pea : {Point{28, 39}, Point{41, 54}, Point{56, 68}, Point{72, 78}}) {
        drawing.Circle(pea, 10, drawing.Shaded(0x9ad04c, pea + Point{-7, -8}, pea + Point{6, 10}), 2.2);
        drawing.Ellipse(pea + Point{-3, -4}, 2.6, 2, kWhite, 0.8);
    }
    drawing.Shape("M 10 24 Q 32 10 58 40 Q 76 64 94 84 Q 70 62 50 52 Q 24 42 10 24 Z",
                  drawing.ShadedDown(0x7ab84a, 14, 86), 2.2);
    drawing.OutlinedLine("M 10 24 L 4 12", 0x5c9a34, 3, 1.6);
    return drawing;
}

SvgDrawing DrawGreens() {
    SvgDrawing drawing(kTackleCanvas);
    struct Leaf {
        Point tip;
        Colour colour;
    };
    // The order is from the outer, darker leaves to the bright one in the middle, which ends up on
    // top.
    for (const auto& [tip, colour] :
         {Leaf{{14, 36}, 0x4a8a34}, Leaf{{86, 34}, 0x4a8a34}, Leaf{{32, 12}, 0x62a83c},
          Leaf{{68, 12}, 0x62a83c}, Leaf{{50, 22}, 0x86c44a}}) {
        const Point root = {50, 92};
        const Point along = tip - root;
        // A quarter turn of the leaf's axis, scaled to its length, so longer leaves are also
        // wider. The leaf with its tip at (50, 22) is 70 long and about 35 wide.
        const Point across = Point{-along.y, along.x} * 0.24;
        drawing.Shape(PathData("M", root, "C", root + along * 0.35 + across * 1.5,
                               root + along * 0.8 + across * 1.3, tip, "C", root + along * 0.8 - across * 1.3,
                               root + along * 0.35 - across * 1.5, root, "Z"),
                      drawing.ShadedDown(colour, 10, 104), 2.2);
        drawing.Line(PathData("M", root, "L", root + along * 0.85), Lighter(colour, 0.5), 2, 0.8);
    }
    return drawing;
}

SvgDrawing DrawCheese() {
    SvgDrawing drawing(kTackleCanvas);
    drawing.Shape("M 8 50 L 62 18 Q 88 24 92 48 Z", drawing.ShadedDown(0xffe08a, 14, 60));
    // The front face uses the same edge from (8, 50) to (92, 48) as the top, so no gap opens
    // between them.
    drawing.Shape("M 8 50 L 92 48 L 92 78 L 8 84 Z", drawing.ShadedDown(0xf8c03c, 46, 96));
    for (const auto& [at, radius] : {std::pair<Point, double>{{28, 66}, 7},
                                     {{52, 72}, 5},
                                     {{68, 60}, 8},
                                     {{84, 72}, 4},
                                     {{58, 34}, 5}}) {
        drawing.Ellipse(at, radius, radius * 0.85, 0xc8861c);
        // A smaller, lighter ellipse shifted down and to the right leaves a dark rim at the upper
        // left, which makes the hole look deep.
        drawing.Ellipse(at + Point{0.8, 1.2}, radius * 0.78, radius * 0.62, 0xe0a02c);
    }
    return drawing;
}

SvgDrawing DrawLiver() {
    SvgDrawing drawing(kTackleCanvas);
    drawing.Shape("M 8 56 Q 8 26 40 24 Q 72 16 90 36 Q 98 54 76 62 Q 66 66 56 78 Q 30 90 14 76 Q 8 68 8 56 Z",
                  drawing.ShadedDown(0x9a2c34, 18, 96));
    // The dark fold begins just above the point (56, 78), where the outline turns in.
    drawing.Line("M 56 76 Q 50 56 60 40", 0x5a1420, 2.6, 0.8);
    drawing.Line("M 20 46 Q 28 34 44 33 M 66 32 Q 76 30 82 36", 0xf0a8a4, 4, 0.8);
    return drawing;
}

// A heap of balls, the widest row in front.
SvgDrawing DrawBalls(std::array<Colour, 3> colours, double radius, int rows) {
    SvgDrawing drawing(kTackleCanvas);
    Random dice(4);
    // Rows are closer than a diameter, and so are neighbours at 1.9 radii, so the balls overlap
    // without gaps. Five of radius 9.6 fill x 4 to 96; a bigger radius or another row would leave
    // that range.
    const double step = radius * 1.5;
    for (int row = 0; row < rows; ++row) {
        const int count = row + 2;
        for (int i = 0; i < count; ++i) {
            const Point at = {50 + (i - (count - 1) / 2.0) * radius * 1.9,
                              50 + (row - (rows - 1) / 2.0) * step + dice.Range(-1.5, 1.5)};
            // Going two colours on for each ball keeps neighbours in a row different: row 0 takes
            // colours 0 and 2, row 1 takes 1, 0 and 2.
            const Colour colour = colours[std::size_t(row + i * 2) % colours.size()];
            drawing.Circle(
                at, radius,
                drawing.Shaded(colour, at - Point{radius, radius}, at + Point{radius * 0.8, radius}), 2.2);
            drawing.Ellipse(at - Point{radius * 0.35, radius * 0.4}, radius * 0.26, radius * 0.2, kWhite,
                            0.9);
        }
    }
    return drawing;
}

SvgDrawing DrawBoilie() {
    return DrawBalls({0xe8503c, 0xf0b43c, 0xb85aa8}, 15.5, 2);
}
SvgDrawing DrawSalmonRoe() {
    return DrawBalls({0xf47a2c, 0xf89040, 0xec6820}, 9.6, 4);
}

SvgDrawing DrawFishStrip() {
    SvgDrawing drawing(kTackleCanvas);
    drawing.Shape("M 12 26 Q 40 14 62 34 Q 78 50 90 78 Q 64 78 46 62 Q 22 52 12 26 Z",
                  drawing.ShadedDown(0xf4a494, 16, 90));
    drawing.Line("M 26 30 Q 34 40 32 50 M 42 30 Q 50 44 46 60 M 56 38 Q 64 52 60 70 M 68 50 Q 74 62 73 75",
                 0xfde0d4, 2.6, 0.9);
    // The skin's upper edge repeats the lower edge of the flesh point for point, and covers the
    // ends of the pale fibres. Change one path and the other must follow.
    drawing.Shape("M 12 26 Q 22 52 46 62 Q 64 78 90 78 Q 66 86 42 72 Q 14 58 12 26 Z",
                  drawing.ShadedDown(0xb8c8d4, 30, 90), 2.2);
    return drawing;
}

SvgDrawing DrawBaitTin() {
    SvgDrawing drawing(kTackleCanvas);
    drawing.Shape("M 16 36 V 78 Q 50 92 84 78 V 36 Z", drawing.ShadedAcross(0x5a9a5a, 10, 96));
    drawing.Shape("M 16 36 Q 50 22 84 36 Q 50 50 16 36 Z", drawing.ShadedDown(0x7a5434, 26, 48));
    // The worm comes last and starts inside the dark opening, so it seems to crawl out of it.
    DrawTube(drawing, {{{34, 36}, {44, 20}, {54, 34}, {64, 18}}, 8, 0.5, 0.4, 0xe88a86, 8});
    return drawing;
}

// A plain function pointer is enough, as the painters take nothing; the lambdas in the table
// convert to it because they capture nothing.
struct BaitPainter {
    std::string_view name;
    SvgDrawing (*draw)();
};

// Names must match exactly, including capitals and spaces. If a name stood here twice, the first
// entry would win.
constexpr BaitPainter kPainters[] = {
    {"Worm", DrawWorm},
    {"Midge larva", DrawMidgeLarva},
    {"Maggot", DrawMaggot},
    {"Greens", DrawGreens},
    {"Bread", DrawBread},
    {"Dough", DrawDough},
    {"Corn", DrawCorn},
    {"Pearl barley", DrawPearlBarley},
    {"Semolina", DrawSemolina},
    {"Caddis", DrawCaddis},
    {"Peas", DrawPeas},
    {"Potato", DrawPotato},
    {"Oilcake", DrawOilcake},
    {"Beetle", DrawBeetle},
    {"Grasshopper", DrawGrasshopper},
    {"Dragonfly", DrawDragonfly},
    {"Leech", DrawLeech},
    {"Nightcrawler", DrawNightcrawler},
    {"Mayfly", DrawMayfly},
    {"Cheese", DrawCheese},
    {"Liver", DrawLiver},
    {"Zyvets", DrawLiveBait},
    {"Clam", [] { return DrawAnimal("Моллюск"); }},
    {"Frog", [] { return DrawAnimal("Лягушка"); }},
    {"Crawfish neck", DrawCrawfishNeck},
    {"Shrimp", DrawShrimp},
    {"Nereis", DrawNereis},
    {"Squid", DrawSquid},
    {"Fish strip", DrawFishStrip},
    {"Pellets", DrawPellets},
    {"Mamalyga", DrawMamalyga},
    {"Boilie", DrawBoilie},
    {"Salmon roe", DrawSalmonRoe},
    {"Mole cricket", DrawMoleCricket},
};

// Searches from the front and gives null for an unknown name. The pointer leads into the constant
// table, so it stays valid and nobody has to free it.
const BaitPainter* FindPainter(std::string_view name) {
    const auto* found = std::find_if(std::begin(kPainters), std::end(kPainters),
                                     [&](const BaitPainter& painter) { return painter.name == name; });
    return found == std::end(kPainters) ? nullptr : found;
}

} // namespace

SvgDrawing DrawBait(std::string_view name) {
    const BaitPainter* painter = FindPainter(name);
    // An unknown name is no error here: a misspelt bait shows up as the tin.
    return painter == nullptr ? DrawBaitTin() : painter->draw();
}

} // namespace art
