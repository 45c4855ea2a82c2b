#pragma once

#include "game/platform/IPlatform.h"
#include "game/platform/IStoreReview.h"

namespace game::Orvex {
class IPlayGames;
class ISDK;
} // namespace game::Orvex

namespace game::Orvex::Android {

/// What the mobile stores offer: reviews, achievements, a leaderboard. They have none of the portals' social
/// calls.
class PlatformAndroid : public IPlatform {
public:
    PlatformAndroid(ISDK& sdk, IPlayGames& playGames, IStoreReview& review);

    void GetAllChecks() override;
    /// Asks the store to ask for a review.
    void ShowFeedbackWindow() override;
    void GameLoadingStart() override;
    void GameLoadingFinished() override;
    /// By its id in Google Play Games.
    void UnlockAchievement(const std::string& achievementId);

    void ShowWallPostBox(const std::string&, const std::string&) override {}
    void ShowAppShare(const std::string&) override {}
    void ShowJoinGroup(int) override {}
    void ShowInviteFriends() override {}
    void GameplayStart() override {}
    void GameplayStop() override {}
    void SecureAddAppEvent(const std::string&, int, int) override {}
    void ShowAppAddToHomeScreen() override {}
    void ShowAppAddToFavorites() override {}
    void GameReadyApi() override {}

private:
    IPlayGames& playGames_;
    IStoreReview& review_;
    engine::Connection initialized_;
};

} // namespace game::Orvex::Android
