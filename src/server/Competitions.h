#pragma once

#include "server/Catch.h"
#include "server/World.h"

namespace server {

/// Announces this week's competition.
void TellCompetition(World& world, Session& session);
void CountForCompetition(World& world, const Session& session, const Catch& caught);

} // namespace server
