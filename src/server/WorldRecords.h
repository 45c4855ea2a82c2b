#pragma once

#include "server/World.h"

namespace server {

/// The heaviest fish of each species, for the game's list.
engine::Json WorldRecordsMessage(World& world);
/// Who gives up all progress takes the records along.
void ForgetRecordsOfNobody(World& world);

} // namespace server
