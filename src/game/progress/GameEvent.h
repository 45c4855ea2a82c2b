#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Json.h"

#include <string>
#include <vector>

namespace game {

enum class GameEventTask {
    CatchFishCount = 0,
    CatchFishCountWithTarget = 1,
    CatchFishMinWeightWithTarget = 2,
    CatchFishMaxWeightWithTarget = 3
};

/// A row of a competition's standings.
struct GameEventLeaderboardData {
    std::string playerName;
    std::string uniqueID;
    float count = 0;
    int playerTitle = 0;
    int playerLevel = 0;
    std::string baseName;
    std::string locationName;
    bool rewardReceived = false;

    template <typename Visitor>
    void Visit(Visitor&& visit) {
        visit("playerName", playerName);
        visit("uniqueID", uniqueID);
        visit("count", count);
        visit("playerTitle", playerTitle);
        visit("playerLevel", playerLevel);
        visit("baseName", baseName);
        visit("locationName", locationName);
        visit("rewardReceived", rewardReceived);
    }
};

struct GameEventLeaderboard {
    std::vector<GameEventLeaderboardData> Datas; // in the server's order
    int PlayerPlace = -1;                        // from 1; -1: not ranked
};

/// One competition, as the server announced it.
struct GameEvent {
    std::string Name;           // key of its text
    engine::DateTime StartTime; // local
    engine::DateTime EndTime;
    GameEventTask Task{};
    std::string BaseName; // empty: any
    int PrizeFund = 0;    // gold
    int PrizePlaces = 0;
    std::string TargetFishName;        // Russian; empty: any
    int RewardReceived = 0;            // 1: this player's prize has been taken
    std::vector<int> DistributePrizes; // gold of each place
    game::GameEventLeaderboard GameEventLeaderboard;

    void SetLeaderBoard(const engine::Json& data);
    /// In gold; 0 for a place without prize.
    [[nodiscard]] int GetRewardSize(int place) const;

    // In the player's language.
    [[nodiscard]] std::string GetTaskText() const;
    [[nodiscard]] std::string GetBaseText() const;
    [[nodiscard]] std::string GetFishText() const;
    [[nodiscard]] std::string GetTargetLocalizationFishName() const;
    [[nodiscard]] std::string GetRule() const;
    /// For the log.
    [[nodiscard]] std::string ToString() const;
};

} // namespace game
