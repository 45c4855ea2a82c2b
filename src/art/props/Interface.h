// Signs and effects of the screens. What is white here is coloured by the screens with a tint.
#pragma once

#include "art/draw/SvgDrawing.h"

namespace art {

// --- Behind and above the goods of a shop ---

SvgDrawing DrawShopCell();
SvgDrawing DrawGlow();
SvgDrawing DrawRays();
SvgDrawing DrawRibbon();
SvgDrawing DrawSparkle();

// --- Signs ---

SvgDrawing DrawInfoSign();
SvgDrawing DrawPlus();
SvgDrawing DrawPlusButton();
SvgDrawing DrawCloseSign();
SvgDrawing DrawCheckMark();
SvgDrawing DrawBackArrow();
SvgDrawing DrawPlayMark();

/// A chevron that points to the right; turned by 45 degrees and more it marks the corners of a frame.
SvgDrawing DrawCornerMark();

/// Dots in a ring, to be turned while something loads.
SvgDrawing DrawSpinnerRing();

/// Points down.
SvgDrawing DrawPointingArrow();
SvgDrawing DrawPointingHand();

/// The mouse pointer; its tip is at the upper left.
SvgDrawing DrawCursor();

// --- On the travel map ---

SvgDrawing DrawMapPin();
SvgDrawing DrawBaseMarker();

} // namespace art
