#pragma once

#include "game/Namespaces.h"

#include <string>

namespace game::Orvex {

/// The seasonal event's leaderboard, kept by scripts on the game's web host. Answers arrive later, in
/// `ILeaderboard::Current` and in the user's rank and score.
class ISharpLeaderboard {
public:
    virtual ~ISharpLeaderboard() = default;

    virtual void SharpSetLeaderboardScore(const std::string& leaderBoardTable, int score,
                                          const std::string& phpUrl) = 0;
    virtual void SharpGetLeaderboardPlayers(const std::string& leaderBoardTable, int quantityTop,
                                            const std::string& phpUrl) = 0;
    virtual void SharpGetLeaderboardPlayerData(const std::string& leaderBoardTable,
                                               const std::string& phpUrl) = 0;
};

} // namespace game::Orvex
