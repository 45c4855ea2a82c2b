#pragma once

#include "art/groups/Group.h"

#include <vector>

namespace art {

/// "FishDefaultSprites" holds the species of the first base, which every player meets first, and "Fishes" the
/// rest.
std::vector<Group> FishGroups();

} // namespace art
