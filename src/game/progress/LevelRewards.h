#pragma once

#include "engine/base/Event.h"
#include "game/records/Records.h"

#include <vector>

namespace game {

/// What a player gets for a new level: some silver, and a step in one of a few skills.
class LevelRewards {
public:
    /// Some of the skills that may be raised, in any order.
    [[nodiscard]] static std::vector<SkillData> GetRandomSkillsArray();
    /// Silver for the level that the player has now.
    [[nodiscard]] static int Silver();
    /// Pays the silver and raises the skill.
    static void Take(SkillType skill);
};

} // namespace game
