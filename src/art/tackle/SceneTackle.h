// The tackle as the angler sees it while fishing, and what it does to the water.
#pragma once

#include "art/tackle/Tackle.h"

namespace art {

/// A rod held upright: the butt at the lower edge, the tip above. The bent ones lean to the right, and their
/// tip sinks; mirrored, they lean to the left. 100 units of the canvas are one unit of the world.
constexpr Rect kRodCanvas = {0, 0, 300, 820};
constexpr int kRodBends = 6;

/// Where the tip is on the canvas.
Point RodTip(int bend);

SvgDrawing DrawHeldRod(TackleKind kind, int bend);

/// The reel below the rod, its middle at this point of the rod's canvas; the handle turns through eight
/// pictures.
constexpr Point kReelPlace = {150, 668};
constexpr int kReelTurns = 8;
SvgDrawing DrawHeldReel(int turn);

/// What floats where the line of a bottom or spinning rod enters the water.
SvgDrawing DrawLineEntry();

/// A ring that widens on the water, seen at a flat angle.
SvgDrawing DrawRing();

/// Several rings inside each other, softly fading: laid over the water where something moves.
SvgDrawing DrawRipples();

constexpr int kSplashFrames = 6;
SvgDrawing DrawSplash(int frame);

/// The pictures of the reel button.
SvgDrawing DrawCoilSign();
SvgDrawing DrawFishSign();

} // namespace art
