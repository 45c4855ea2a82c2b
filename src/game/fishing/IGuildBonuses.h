#pragma once

#include "game/records/Enums.h"

#include <string>

namespace game {

/// What membership in a guild brings the player. The guild system implements it and hands it to the player.
class IGuildBonuses {
public:
    virtual ~IGuildBonuses() = default;

    /// The bonus in percent that membership gives to a skill.
    [[nodiscard]] virtual int GetRewardValue(SkillType skill) const = 0;
    /// Whether all waters of the player's current base belong to the guild.
    [[nodiscard]] virtual bool IsGuildBaseOwner() const = 0;
    [[nodiscard]] virtual bool IsGuildLocationOwner() const = 0;
    /// The player used up a bait: counts for the weekly task.
    virtual void SendGuildUsedBait() = 0;
    /// Progress for the player's daily tasks of this kind. `target`: a species' Russian name, or "-1" for
    /// any.
    virtual void AddTaskValue(GuildTaskType /*type*/, float /*value*/, const std::string& /*target*/,
                              float /*weight*/) {}
};

} // namespace game
