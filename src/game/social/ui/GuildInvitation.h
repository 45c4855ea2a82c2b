#pragma once

namespace game {

struct PlayerLoc;

/// Invites another player to the guild, if he may be, and says so.
void InviteToGuild(const PlayerLoc& player);

} // namespace game
