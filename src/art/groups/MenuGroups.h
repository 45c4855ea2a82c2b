#pragma once

#include "art/groups/Group.h"

#include <vector>

namespace art {

/// "MainMenuSprites" and "MainMenuIcons": what the menus, the shops and the settings show, by exact name.
std::vector<Group> MenuGroups();

/// "EquipmentSpritesOther": icons that are asked for among the tackle. No name here may be part of an item's
/// name, or that item would get the icon.
Group OtherEquipmentGroup();

} // namespace art
