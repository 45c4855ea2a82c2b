/*
 * Declares a leaderboard that needs the user service only to learn when to refresh, and holds
 * those subscriptions for as long as it lives.
 */
#pragma once

#include "game/platform/ILeaderboard.h"

namespace game::Orvex {

class ISDK;
class IUser;

/// A sample leaderboard.
class LeaderboardBase : public ILeaderboard {
public:
    LeaderboardBase(ISDK& sdk, IUser& user, std::string name, int quantityAround, int quantityTop);

    void SetLeaderboardScore(int score) override;
    void GetLeaderboardPlayers() override;
    void GetLeaderboardPlayerData() override;

private:
    engine::Connections connections_;
};

} // namespace game::Orvex
