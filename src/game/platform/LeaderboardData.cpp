/*
 * Formats one leaderboard entry as a single line of text, without its picture and profile objects.
 */
#include "game/platform/LeaderboardData.h"

namespace game::Orvex::Other {

std::string LeaderboardData::Player::ToString() const {
    return "Player (" + PublicName + ") - Score - " + Score + " - Rank - " + Rank + " - Avatar - " +
           AvatarUrl + " - Id - " + UniqueId;
}

} // namespace game::Orvex::Other
