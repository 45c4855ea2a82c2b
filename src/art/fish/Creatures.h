// Animals that are no fish. They use only the colours of a look; for crayfish its depth is the claws' width.
#pragma once

#include "art/fish/Fish.h"

#include <string>

namespace art {

std::string DrawCrayfish(const FishLook& look);
std::string DrawFrog(const FishLook& look);
std::string DrawClam(const FishLook& look);
std::string DrawSeaUrchin(const FishLook& look);

} // namespace art
