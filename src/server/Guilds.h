#pragma once

#include "server/World.h"

#include <string>

namespace server {

/// 0 when the player has none.
std::int64_t GuildOf(World& world, std::int64_t playerId);

/// A whole guild as the game reads it, with its members and its challenge. Without such a guild "info" is
/// empty.
engine::Json GuildObject(World& world, std::int64_t guildId);

/// One guild of the ranking, in the ranking's order.
struct RankedGuild {
    engine::Json row; // id, name, flag, points, max_players
    int percentile = 0;
    double activity = 0; // share of the members who played this week, in percent
};
std::vector<RankedGuild> GuildRanking(World& world);

void AddGuildPoints(World& world, std::int64_t guildId, std::int64_t playerId, std::int64_t points);

/// Who still learns to fish is asked when the tutorial is over.
void InviteToGuild(World& world, std::int64_t guildId, std::int64_t playerId, std::int64_t inviterId);
void TellWaitingInvitation(World& world, std::int64_t playerId);

/// A dated line in the guild's news.
void AddGuildNews(World& world, std::int64_t guildId, const std::string& text);

/// Gives the player the guild's present state, or tells that there is none.
void TellOwnGuild(World& world, std::int64_t playerId);

/// The same for all its members who are here, after something has changed.
void TellMembers(World& world, std::int64_t guildId);

/// Who stands next leads a guild that has lost its creator; the last member takes the guild along. Those who
/// stay read it in their chat and their news.
void LeaveGuild(World& world, std::int64_t playerId);

} // namespace server
