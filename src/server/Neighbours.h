#pragma once

#include "server/World.h"

namespace server {

/// People and guilds for a world in which nobody has played yet, so that who comes first isn't alone.
void MoveIn(World& world);

} // namespace server
