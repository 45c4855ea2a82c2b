/*
 * Adapts the platform interface to the mobile stores. The SDK's initialization event triggers the
 * feature checks, which set support flags by store id and then raise the data event. Reviews go
 * through the store review service, achievements through Play Games, and loading milestones
 * through analytics.
 */
#include "game/platform/PlatformAndroid.h"

#include "engine/base/Log.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/IPlayGames.h"
#include "game/platform/ISDK.h"
#include "game/platform/OrvexSDK.h"

namespace game::Orvex::Android {

using engine::Log;

PlatformAndroid::PlatformAndroid(ISDK& sdk, IPlayGames& playGames, IStoreReview& review)
    : playGames_(playGames), review_(review) {
    IsPurchasesSupported = true;
    initialized_ = sdk.OnInitialized.Connect([this] { GetAllChecks(); });
}

void PlatformAndroid::GetAllChecks() {
    const auto id = OrvexSDK::Instance()->CurrentPlaftormId;
    if (id == PlatformId::GOOGLE_PLAY || id == PlatformId::RUSTORE) {
        // Google Play gets leaderboard and analytics but no feedback flag; RuStore gets the
        // reverse. Other ids keep the flags they had.
        IsLeaderboardSupported = id == PlatformId::GOOGLE_PLAY;
        IsAnalyticsSupported = id == PlatformId::GOOGLE_PLAY;
        IsAppFeedbackSupported = id == PlatformId::RUSTORE;
    }
    OnDataHandler();
}

void PlatformAndroid::ShowFeedbackWindow() {
    const auto id = OrvexSDK::Instance()->CurrentPlaftormId;
    if (id != PlatformId::GOOGLE_PLAY && id != PlatformId::RUSTORE)
        return;
    // Launching is attempted only from the callback of a request that returned an empty error
    // text. That callback captures `this`, so the object must still exist when the store answers.
    review_.RequestReviewFlow([this](const std::string& requestError) {
        if (!requestError.empty())
            return Log::Error("Error requesting review: " + requestError);
        review_.LaunchReviewFlow([](const std::string& launchError) {
            if (launchError.empty())
                Log::Info("Review launched successfully");
            else
                Log::Error("Error launching review: " + launchError);
        });
    });
}

void PlatformAndroid::GameLoadingStart() {
    OrvexSDK::Analytics()->ReachGoal("GameStartLoading");
}

void PlatformAndroid::GameLoadingFinished() {
    OrvexSDK::Analytics()->ReachGoal("GameFinishLoading");
}

void PlatformAndroid::UnlockAchievement(const std::string& achievementId) {
    playGames_.UnlockAchievement(
        achievementId, [achievementId](bool) { Log::Info("GP: Unlock achievement: " + achievementId); });
}

} // namespace game::Orvex::Android
