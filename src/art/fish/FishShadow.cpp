/*
 * Builds the shadow in layers, back to front: blurred outline strokes, fins, body, then a lighter
 * back, each laid over what was drawn before.
 */
#include "art/fish/FishShadow.h"

namespace art {

SvgDrawing DrawFishShadow() {
    SvgDrawing drawing(kFishShadowCanvas);
    constexpr Colour kDeep = 0x06202e;
    constexpr Colour kBack = 0x12384a;
    // Mirrored about y = 80, half the canvas height of 160: the tail tips at 34 and 126 both lie
    // 46 away.
    const std::string body = "M 22 80 C 40 50 92 34 150 38 C 220 43 270 62 318 74 C 334 66 352 46 382 34 "
                             "C 368 62 366 98 382 126 C 352 114 334 94 318 86 C 270 98 220 117 150 122 "
                             "C 92 126 40 110 22 80 Z";
    const std::string fins = "M 112 42 C 124 24 146 12 172 12 C 168 26 160 36 150 44 Z "
                             "M 112 118 C 124 136 146 148 172 148 C 168 134 160 124 150 116 Z "
                             "M 218 50 C 230 42 244 38 258 40 C 254 48 248 54 240 58 Z "
                             "M 218 110 C 230 118 244 122 258 120 C 254 112 248 106 240 102 Z";
    // Water blurs it: wide faint edges below narrow strong ones.
    for (const double width : {26.0, 18.0, 11.0, 5.0})
        drawing.Line(body, kDeep, width, 0.14);
    // Fins go in before the body so that it covers their roots: one ends at y = 44, inside the
    // body's edge at 38.
    drawing.Patch(fins, kDeep, 0.5);
    drawing.Patch(body, kDeep, 0.85);
    drawing.Patch("M 44 80 C 70 66 120 60 170 64 C 230 69 276 76 312 80 C 276 84 230 91 170 96 "
                  "C 120 100 70 94 44 80 Z",
                  kBack, 0.8);
    return drawing;
}

} // namespace art
