// Animals that are no fish. They use only the colours of a look; for crayfish its depth is the claws' width.
#pragma once

#include "art/fish/Fish.h"

namespace art {

SvgDrawing DrawCrayfish(const FishLook& look);
SvgDrawing DrawFrog(const FishLook& look);
SvgDrawing DrawClam(const FishLook& look);
SvgDrawing DrawSeaUrchin(const FishLook& look);

} // namespace art
