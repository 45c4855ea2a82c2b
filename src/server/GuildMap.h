#pragma once

#include "server/Catch.h"
#include "server/World.h"

namespace server {

/// For so long a tournament asks for the same fish.
inline constexpr int kTournamentRoundHours = 4;

/// Who owns which fishing spot, for the game's travel map.
engine::Json GuildMapMessage(World& world);

/// Tells everybody who is here the new fish and owners when a round has begun. To be called often.
void AnnounceNewRound(World& world);
void CountForTournament(World& world, const Catch& caught);
/// Makes the guild this week's owner of a spot. Both count from 1.
void WinLastWeek(World& world, std::int64_t guildId, int base, int location);

} // namespace server
