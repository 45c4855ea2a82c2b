#pragma once

#include "art/groups/Group.h"

#include <vector>

namespace art {

/// "SkillSprites" (in the order of the skills' numbers), "TitleSprites", "GuildRankEmblems", "FlagsBG" and
/// "FlagsEmblem" (named by their numbers).
std::vector<Group> EmblemGroups();

} // namespace art
