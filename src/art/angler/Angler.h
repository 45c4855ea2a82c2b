// The player's figure, in parts that fit each other: every part of every look can be worn with every other.
//
// All parts are drawn in the same coordinates. Placing all pictures on the same rectangle gives the standing
// figure; turning a part around its anchor moves it. Left and right are those of the viewer.
#pragma once

#include "art/draw/SvgDrawing.h"

#include <span>
#include <string_view>

namespace art {

constexpr Rect kAnglerCanvas = {0, 0, 130, 180};

enum class AnglerPart {
    Hat,
    Head,
    LeftUpperArm,
    LeftLowerArm,
    LeftHand,
    RightUpperArm,
    RightLowerArm,
    RightHand,
    Jacket, // the torso
    Trousers,
    Boots,
};

struct AnglerPartInfo {
    AnglerPart part;
    std::string_view name;
    Point anchor; // the joint that the part turns around
    Rect bounds;  // what an icon of the part alone shows
};

// In drawing order, from the far side to the near side.
std::span<const AnglerPartInfo> AnglerParts();

// Look 0 is what a player without clothing items wears. The others are numbered like the collections of
// clothes that players can win; those from `kAnglerLook` on are worn by other people.
constexpr int kAnglerLook = 4;
constexpr int kCaptainLook = 5;
constexpr int kTravellerLook = 6;
constexpr int kRangerLook = 7;
constexpr int kAnglerLookCount = 8;
std::string_view AnglerLookName(int look);

// Closed eyes, for all faces; in the figure's coordinates.
constexpr Rect kEyelidBounds = {50, 37, 30, 12};
SvgDrawing DrawEyelids();

// The same part alone, filling the picture: for item cells.
SvgDrawing DrawAnglerPartIcon(AnglerPart part, int look);

// The jacket with its sleeves, without hands.
SvgDrawing DrawWholeJacket(int look);

// The look chosen for each of the five clothing slots.
struct AnglerOutfit {
    int hat = 0;
    int head = 0;
    int jacket = 0;
    int trousers = 0;
    int boots = 0;
};

// Everything of one look.
constexpr AnglerOutfit WholeOutfit(int look) {
    return {look, look, look, look, look};
}

SvgDrawing DrawAngler(const AnglerOutfit& outfit);

// The figure greets with its right hand.
SvgDrawing DrawWavingAngler(const AnglerOutfit& outfit);

// Head and shoulders in a round frame.
SvgDrawing DrawPortrait(const AnglerOutfit& outfit, Colour background);

} // namespace art
