#pragma once

#include "server/Request.h"

namespace server {

/// Puts the progress that the game had kept by itself in the place of a new player's rows. Rows that make no
/// sense are left out.
void TakeOver(const Request& request, std::int64_t playerId);

} // namespace server
