#pragma once

#include "server/Catch.h"
#include "server/World.h"

namespace server {

/// The day's tasks, from which each member takes up to two.
engine::Json GuildTaskBoard(World& world);
/// Empties those of the player's task slots that were filled on an earlier day. False when it was done today.
bool RenewGuildTasks(World& world, std::int64_t playerId);
/// The same for all who are here, soon after midnight. To be called often.
void RenewGuildTasksOfAll(World& world);

/// What a guild works on together this week: one challenge after the other. Null without such a guild.
engine::Json CurrentChallenge(World& world, std::int64_t guildId);
int DaysToNewChallenges(World& world);
void CountForChallenge(World& world, const Catch& caught);
void CountBait(World& world, std::int64_t playerId);
void FinishChallenge(World& world, std::int64_t playerId);

/// Full weeks since a Monday long ago, in universal time.
std::int64_t WeekNumber(engine::DateTime utc);

} // namespace server
