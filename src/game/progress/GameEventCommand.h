#pragma once

namespace game {

/// What a message about the competition asks or tells, for the game and the server.
enum class GameEventCommand { CurrentEvent = 0, LeaderBoardData = 1, GetReward = 2 };

} // namespace game
