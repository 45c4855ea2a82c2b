#pragma once

#include "engine/base/Json.h"

namespace game::test {

/// What the server says of a guild in which the player of `MakeFullLoad` is the creator.
engine::Json MakeGuild(int members = 9);
/// Its answer to the question for the player's own guild.
engine::Json OwnGuildAnswer(const engine::Json& guild);
/// Its answer to the question for all guilds. The player's one is among them.
engine::Json RankingAnswer(int guilds);
/// The tasks of the day, one of each kind and difficulty.
engine::Json MakeTaskBoard();

} // namespace game::test
