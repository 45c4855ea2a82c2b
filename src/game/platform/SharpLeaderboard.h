#pragma once

#include "game/platform/ISharpLeaderboard.h"

namespace game::Orvex::Other {

/// Asks the scripts of the seasonal leaderboard and hands their answers to the platform layer. A request that
/// fails leaves all as it was.
class SharpLeaderboard : public ISharpLeaderboard {
public:
    void SharpSetLeaderboardScore(const std::string& leaderBoardTable, int score,
                                  const std::string& phpUrl) override;
    void SharpGetLeaderboardPlayers(const std::string& leaderBoardTable, int quantityTop,
                                    const std::string& phpUrl) override;
    void SharpGetLeaderboardPlayerData(const std::string& leaderBoardTable,
                                       const std::string& phpUrl) override;

private:
    static void OnLeaderboardPlayersReceived(const std::string& reply);
    static void OnLeaderboardPlayerDataReceived(const std::string& reply);
};

} // namespace game::Orvex::Other
