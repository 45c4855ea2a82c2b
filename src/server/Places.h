#pragma once

#include "server/World.h"

#include <string>

namespace server {

/// The chat of a fishing spot, of a base, or of a guild, by the name under which its lines are kept.
std::string LocationKey(const Session& session);
std::string BaseKey(const Session& session);
std::string GuildKey(std::int64_t guildId);

/// How others see a player in their lists.
engine::Json PlayerEntry(World& world, std::int64_t playerId);

void TellPlayersOnline(World& world);

/// Tells the others at a player's place who is there now. For one who came or went.
void TellWhoIsHere(World& world, const Session& place);

/// The lists for the player alone.
void TellLocationPlayers(World& world, const Session& session);
void TellBasePlayers(World& world, const Session& session);

} // namespace server
