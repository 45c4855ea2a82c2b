#pragma once

#include "art/draw/SvgDrawing.h"

namespace art {

/// What one sees of a fish in the water: its dark back from above, nose to the left, with soft edges. The
/// game bends the picture along its middle, so it has the same room above and below.
constexpr Rect kFishShadowCanvas = {0, 0, 400, 160};

SvgDrawing DrawFishShadow();

} // namespace art
