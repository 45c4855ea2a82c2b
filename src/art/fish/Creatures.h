// Animals that are no fish. They use only the colours of a look; for crayfish its depth is the claws' width.
#pragma once

#include "art/fish/Fish.h"

#include <string>

namespace art {

std::string drawCrayfish(const FishLook& look);
std::string drawFrog(const FishLook& look);
std::string drawClam(const FishLook& look);
std::string drawSeaUrchin(const FishLook& look);

} // namespace art
