/*
 * Composes two pictures from fish drawings, lettering and hand-written paths: the wide logo and
 * the square program icon. Both paint from back to front, so the order of the calls decides what
 * covers what. Words and hooks get their edges from a narrower line laid over a wider one along
 * the same path.
 */
#include "art/props/Brand.h"

#include "art/draw/Lettering.h"
#include "art/fish/FishSpecies.h"

namespace art {

namespace {

constexpr Colour kNavy = 0x0f2c5c;

// Thick navy edge, white edge, then the face: readable on every background.
void DrawWord(SvgDrawing& drawing, std::string_view word, Point middle, double height, Colour top,
              Colour bottom) {
    const std::string letters = Lettering(word, middle, height, height * 0.07);
    const std::string below = Lettering(word, middle + Point{0, height * 0.07}, height, height * 0.07);
    // Half of each line lies outside the letter: at height 128 the navy reaches 19.2 and the white
    // 8.3, which leaves about 11 of navy. The copy moved down thickens the lower edge.
    drawing.Line(below, kNavy, height * 0.3);
    drawing.Line(letters, kNavy, height * 0.3);
    drawing.Line(letters, kWhite, height * 0.13);
    // The stops at 0.48 and 0.52 lie close together, so the colour changes almost in a step across
    // the middle of the letters.
    drawing.Patch(
        letters, drawing.Gradient(
                     {0, middle.y - height / 2}, {0, middle.y + height / 2},
                     {{0, top}, {0.48, Mix(top, bottom, 0.35)}, {0.52, Mix(top, bottom, 0.7)}, {1, bottom}}));
}

void DrawHangingHook(SvgDrawing& drawing, Point top, double length, double size) {
    // Shank down, bend to the left, then a short barb turned back inwards. From (106, 176) with
    // length 66 and size 50, the shank ends at (106, 242) and the bend at (31, 257).
    const std::string hook = PathData("M", top, "v", length, "q 0", size, -size * 0.8, size, "q", -size * 0.7,
                                      0, -size * 0.7, -size * 0.7, "l", size * 0.24, size * 0.16);
    drawing.Line(hook, kNavy, size * 0.42);
    drawing.Line(hook, 0xe4ecf4, size * 0.2);
}

} // namespace

SvgDrawing DrawLogo() {
    SvgDrawing drawing({0, 0, 960, 480});
    // Water behind the lower word; it also fills the letters' holes.
    const std::string water = "M 96 356 Q 84 300 150 292 Q 230 256 330 288 Q 440 322 540 286 Q 650 250 760 "
                              "286 Q 872 292 866 356 Q 860 440 760 440 H 200 Q 104 440 96 356 Z";
    drawing.Line(water, kNavy, 46);
    drawing.Patch(water, kNavy);
    // The result is dereferenced at once, so the name has to be one that the lookup finds.
    drawing.Put(FindFishByRussianName("Щука обыкновенная")->Draw(), {560, 6, 372, 205}, -16);
    DrawWord(drawing, "REEL", {330, 128}, 128, 0xfff2a0, 0xff9a1c);
    DrawWord(drawing, "MOOR", {480, 318}, 160, 0xd8fbff, 0x2ca0e8);
    drawing.Line("M 118 428 Q 210 394 300 424 T 480 424 T 660 424 T 842 424", kNavy, 26);
    drawing.Line("M 118 428 Q 210 394 300 424 T 480 424 T 660 424 T 842 424", kWhite, 9);
    DrawHangingHook(drawing, {106, 176}, 66, 50);
    return drawing;
}

SvgDrawing DrawAppIcon() {
    SvgDrawing drawing({0, 0, 512, 512});
    drawing.Patch(
        "M 112 0 H 400 Q 512 0 512 112 V 400 Q 512 512 400 512 H 112 Q 0 512 0 400 V 112 Q 0 0 112 0 Z",
        drawing.Gradient({0, 0}, {0, 512}, {{0, 0x8ae0ff}, {0.55, 0x2c9ae8}, {1, 0x124a9c}}));
    drawing.Ellipse({392, 112}, 56, 56, 0xfff2b0);
    // Repeats the lower corner curves of the background, so the water does not stick out of the
    // rounded square.
    drawing.Patch("M 0 330 Q 90 284 180 330 Q 270 376 350 330 Q 430 286 512 330 V 400 Q 512 512 400 512 H "
                  "112 Q 0 512 0 400 Z",
                  drawing.Gradient({0, 300}, {0, 512}, {{0, 0x1c7ac8}, {1, 0x0c3a84}}));
    drawing.Line("M 14 350 Q 96 306 180 350 Q 270 396 352 350 Q 430 308 498 348", kWhite, 10, 0.8);
    drawing.Put(FindFishByRussianName("Окунь речной")->Draw(), {10, 100, 500, 300}, -28);
    DrawHangingHook(drawing, {172, 0}, 96, 74);
    return drawing;
}

} // namespace art
