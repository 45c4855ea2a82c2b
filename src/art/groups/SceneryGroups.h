#pragma once

#include "art/groups/Group.h"

#include <vector>

namespace art {

/// "Base0" to "Base10": four layers for each fishing place.
std::vector<Group> PlaceGroups();

/// The title picture and what lies behind the menus of each base, whole, by day and by night.
Group MenuBackgroundGroup();

/// Small pictures of the fishing places.
Group BasePreviewGroup();

} // namespace art
