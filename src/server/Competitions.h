#pragma once

#include "server/Catch.h"
#include "server/World.h"

namespace server {

/// Announces this week's competition.
void TellCompetition(World& world, const Session& session);
/// Tells everybody who is here when another week has begun. To be called often.
void AnnounceNewCompetition(World& world);
void CountForCompetition(World& world, const Catch& caught);

} // namespace server
