#pragma once

#include "engine/base/Event.h"
#include "game/Namespaces.h"

#include <string>

namespace game::Orvex {

/// What the store or portal can do besides running the game, and the calls for it.
class IPlatform {
public:
    virtual ~IPlatform() = default;

    bool IsWallpostSupported = false;
    bool IsAppShareSupported = false;
    bool IsAppJoinGroupSupported = false;
    bool IsAppInviteFriendsSupported = false;
    bool IsAppFeedbackSupported = false;
    bool IsGameLoadingStatusSupported = false;
    bool IsGameplayStatusSupported = false;
    bool IsLeaderboardSupported = false;
    bool IsAnalyticsSupported = false;
    /// A store adapter answers, be it only to say that nothing can be bought here.
    bool IsPurchasesSupported = false;
    engine::Event<> OnDataHandler;

    virtual void GetAllChecks() = 0;
    virtual void ShowWallPostBox(const std::string& message, const std::string& link) = 0;
    virtual void ShowAppShare(const std::string& link) = 0;
    virtual void ShowJoinGroup(int groupId) = 0;
    virtual void ShowInviteFriends() = 0;
    virtual void ShowFeedbackWindow() = 0;
    virtual void GameLoadingStart() = 0;
    virtual void GameLoadingFinished() = 0;
    virtual void GameplayStart() = 0;
    virtual void GameplayStop() = 0;
    virtual void SecureAddAppEvent(const std::string& userId, int activityId, int value) = 0;
    virtual void ShowAppAddToHomeScreen() = 0;
    virtual void ShowAppAddToFavorites() = 0;
    virtual void GameReadyApi() = 0;
};

} // namespace game::Orvex
