// Draws a fish from a record of its shape, colours and marks. Positions along the fish are shares of the
// body's length: 0 is the nose, 1 the root of the tail.
#pragma once

#include "art/draw/Colour.h"
#include "art/draw/SvgDrawing.h"

namespace art {

// Every animal is drawn on a canvas of this size, nose to the left.
constexpr Rect kAnimalCanvas = {0, 0, 200, 110};

enum class FinShape {
    Soft,     // high in front, rounded
    Spiny,    // jagged edge with strong rays
    Triangle, // a short pointed fin
    Sail,     // highest in the middle
    Ribbon,   // long, low and even
};

struct Fin {
    double from = 0;
    double to = 0;
    double height = 0; // 0: the fish has no such fin
    FinShape shape = FinShape::Soft;
};

enum class Tail { Round, Square, Forked, Lunate, Pointed, Shark };
enum class Mouth { Straight, Upturned, Under, Wide };

// What reaches out in front of the head.
enum class Beak { None, Needle, Paddle };

struct FishBody {
    double humpAt = 0.4;    // where the body is deepest
    double bluntness = 0.8; // small: steep forehead; large: pointed head
    double bellyShare = 1;  // above 1 the belly hangs lower than the back rises
    double tailRoot = 0.28; // thickness where the tail begins, as a share of the depth
    Tail tail = Tail::Forked;
    double tailHeight = 1;
    Fin back[3] = {{0.42, 0.6, 0.16}};
    Fin under[2] = {{0.7, 0.82, 0.12}};
    double pelvicAt = 0.5;   // 0: no pelvic fins
    double pectoralSize = 1; // 0: no pectoral fins
    bool adiposeFin = false; // the small fat fin of salmon and their kin
    Mouth mouth = Mouth::Straight;
    double snout = 0;      // length of the slender part of the head
    double snoutTip = 0.1; // thickness at its end: pointed or blunt, as a share of the depth
    Beak beak = Beak::None;
    double beakLength = 0; // in canvas units
    int barbels = 0;
    double barbelLength = 8; // in canvas units
    bool teeth = false;
    bool scales = true;
    double eyeSize = 1;
    double bend = 0; // how far a snake-like body winds up and down, in canvas units
};

struct FishColours {
    Colour back;
    Colour flank;
    Colour belly;
    Colour fins;
    Colour iris = 0xe9c04a;
};

enum class Mark {
    None,
    Bars,       // narrow upright bars
    Bands,      // a few broad upright bands
    Stripe,     // one dark stripe along the side
    Pinstripes, // several thin lines along the side
    Flush,      // a soft coloured glow along the side
    Spots,
    BigSpots,
    Blotches,  // soft, irregular shadows
    Patches,   // strong patches, as on ornamental carp
    Squiggles, // a mackerel's back
    TailSpot,
    GillSpot,
    SideSpot,
    Scutes, // rows of bony plates
    Prickles,
    GillPores,
    Head, // the head has a colour of its own
};

struct MarkLayer {
    Mark mark = Mark::None;
    Colour colour;
};

struct FishLook {
    FishBody body;
    double depth = 0.3; // greatest height as a share of the body's length
    FishColours colours;
    MarkLayer marks[3] = {};
};

SvgDrawing DrawFish(const FishLook& look);

} // namespace art
