#pragma once

#include "art/groups/Group.h"

#include <vector>

namespace art {

/// "TravelSprites", "SpriteLibraryAssets" (the figure's looks), the tutorial's groups, "DailyGift", the
/// tackle of the fishing scene and the general pictures of the screens.
std::vector<Group> WorldGroups();

} // namespace art
