#pragma once

#include "engine/base/Event.h"
#include "game/platform/LeaderboardData.h"

#include <string>

namespace game::Orvex {

/// The store platform's own leaderboard. `Current` also holds what the seasonal one received.
class ILeaderboard {
public:
    virtual ~ILeaderboard() = default;

    LeaderboardData Current;
    std::string Name;
    int QuantityAround = 1;
    int QuantityTop = 10;
    engine::Event<> PlayerEntryHandler;
    engine::Event<> EntriesHandler;

    virtual void SetLeaderboardScore(int score) = 0;
    virtual void GetLeaderboardPlayers() = 0;
    virtual void GetLeaderboardPlayerData() = 0;
};

} // namespace game::Orvex
