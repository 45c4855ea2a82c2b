#pragma once

#include "game/platform/IPlatform.h"

namespace game::Orvex {

class ISDK;

/// Claims most of a portal's features and notes in the debug log what a portal would be asked for.
class PlatformBase : public IPlatform {
public:
    explicit PlatformBase(ISDK& sdk);

    void GetAllChecks() override;
    void ShowWallPostBox(const std::string& message, const std::string& link) override;
    void ShowAppShare(const std::string& link) override;
    void ShowJoinGroup(int groupId) override;
    void ShowInviteFriends() override;
    void ShowFeedbackWindow() override;
    void GameLoadingStart() override;
    void GameLoadingFinished() override;
    void GameplayStart() override;
    void GameplayStop() override;
    void SecureAddAppEvent(const std::string& userId, int activityId, int value) override;
    void ShowAppAddToHomeScreen() override;
    void ShowAppAddToFavorites() override;
    void GameReadyApi() override;

private:
    engine::Connection initialized_;
};

} // namespace game::Orvex
