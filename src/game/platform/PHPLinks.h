#pragma once

#include <string>

namespace game {

/// Names of leaderboard tables on the web host.
struct TableNames {
    static constexpr const char* ReelmoorHalloween = "ReelmoorHalloween";
};

/// Addresses of the scripts on the game's web host; empty when the build knows none.
class PHPLinks {
public:
    [[nodiscard]] static std::string SetLeaderBoard() {
        return At("/games/reelmoor/PHP/SetLeaderboardScore.php");
    }
    [[nodiscard]] static std::string GetLeaderBoardPlayers() {
        return At("/games/reelmoor/PHP/GetLeaderboardEntries.php");
    }
    [[nodiscard]] static std::string GetLeaderBoardPlayerData() {
        return At("/games/reelmoor/PHP/GetLeaderboardPlayerEntry.php");
    }
    [[nodiscard]] static std::string CloudSave() { return At("/games/reelmoor/rustore/CloudSave.php"); }
    [[nodiscard]] static std::string CloudLoad() { return At("/games/reelmoor/rustore/CloudLoad.php"); }

private:
    [[nodiscard]] static std::string At(const char* path);
};

} // namespace game
