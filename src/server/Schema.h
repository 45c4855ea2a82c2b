#pragma once

namespace server {

/// Creates what a database lacks. The columns of the player's tables are the members of the rows that the
/// game reads, in the game's order.
extern const char* const kSchema;

} // namespace server
