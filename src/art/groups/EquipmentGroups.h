#pragma once

#include "art/groups/Group.h"

#include <vector>

namespace art {

/// "EquipmentSprites" and "EquipmentSpritesBaits": one picture for every row of the equipment tables. The
/// game takes the first picture whose name is part of the item's name, so longer names stand first.
std::vector<Group> EquipmentGroups();

/// A picture of the item with this name, from any equipment table.
SvgDrawing DrawItem(const std::string& name);

} // namespace art
