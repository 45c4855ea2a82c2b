#pragma once

#include "art/groups/Group.h"

#include <vector>

namespace art {

/// Every labelled group of the game, in the order of the manifest.
std::vector<Group> AllGroups();

} // namespace art
