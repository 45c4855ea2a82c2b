#pragma once

#include "art/draw/Bitmap.h"
#include "art/draw/SvgDrawing.h"

namespace art::scenery {

constexpr int kMapWidth = 1440;
constexpr int kMapHeight = 1000;

/// The world as the traveller sees it: one region for each base.
SvgDrawing DrawTravelMap();

/// The same regions for the program, at half the size: the red byte tells the region, and nothing is opaque
/// but the regions.
Bitmap DrawRegionKeys();

} // namespace art::scenery
