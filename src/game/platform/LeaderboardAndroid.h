#pragma once

#include "game/platform/ILeaderboard.h"

namespace game::Orvex {
class IPlayGames;
class IUser;
} // namespace game::Orvex

namespace game::Orvex::Android {

/// The game's leaderboard in Google Play Games. On other platforms it does nothing.
class LeaderboardAndroid : public ILeaderboard {
public:
    LeaderboardAndroid(IUser& user, IPlayGames& playGames, std::string name, int quantityAround,
                       int quantityTop);

    void SetLeaderboardScore(int score) override;
    void GetLeaderboardPlayers() override;
    void GetLeaderboardPlayerData() override;

private:
    IUser& user_;
    IPlayGames& playGames_;
    engine::Connections connections_;
};

} // namespace game::Orvex::Android
