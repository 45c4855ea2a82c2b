/*
 * Plays the part of a portal by switching on feature flags and logging each request. Purchases are
 * marked as supported on construction; the other flags are set by GetAllChecks when the SDK
 * reports that it is initialized. OnDataHandler then tells listeners that the flags can be read.
 * The remaining methods change no state.
 */
#include "game/platform/standby/PlatformBase.h"

#include "game/platform/ISDK.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"

namespace game::Orvex {

PlatformBase::PlatformBase(ISDK& sdk) {
    // Set here and not in GetAllChecks, so it already holds before the SDK is initialized.
    IsPurchasesSupported = true;
    initialized_ = sdk.OnInitialized.Connect([this] { GetAllChecks(); });
}

void PlatformBase::GetAllChecks() {
    IsAppFeedbackSupported = true;
    IsGameLoadingStatusSupported = true;
    IsGameplayStatusSupported = true;
    IsLeaderboardSupported = true;
    IsAnalyticsSupported = true;
    IsWallpostSupported = true;
    IsAppShareSupported = true;
    IsAppJoinGroupSupported = true;
    // The one feature reported as absent, although ShowInviteFriends can still be called and logs.
    IsAppInviteFriendsSupported = false;
    // Must come after the flags, because listeners may read them as soon as they are called.
    OnDataHandler();
}

void PlatformBase::ShowWallPostBox(const std::string& message, const std::string& link) {
    Logger::Log("ShowWallPostBox - Message: " + message + " Link: " + link);
}
void PlatformBase::ShowAppShare(const std::string& link) {
    Logger::Log("ShowAppShare - Link: " + link);
}
void PlatformBase::ShowJoinGroup(int groupId) {
    Logger::Log("ShowJoinGroup - GroupId: " + std::to_string(groupId));
}
void PlatformBase::ShowInviteFriends() {
    Logger::Log("ShowInviteFriends");
}
void PlatformBase::ShowFeedbackWindow() {
    Logger::Log("ShowFeedbackWindow");
}
void PlatformBase::GameLoadingStart() {
    Logger::Log("GameLoadingStart");
}
void PlatformBase::GameLoadingFinished() {
    Logger::Log("GameLoadingFinished");
}
void PlatformBase::GameplayStart() {
    Logger::Log("GameplayStart");
}
void PlatformBase::GameplayStop() {
    Logger::Log("GameplayStop");
}
void PlatformBase::SecureAddAppEvent(const std::string& userId, int activityId, int value) {
    // Logged on VK only; on other platforms the call does nothing.
    if (OrvexSDK::Instance()->CurrentPlaftormId == PlatformId::VK)
        Logger::Log("SecureAddAppEvent - " + userId + " - " + std::to_string(activityId) + " - " +
                    std::to_string(value));
}
void PlatformBase::ShowAppAddToHomeScreen() {
    Logger::Log("appAddToHomeScreen");
}
void PlatformBase::ShowAppAddToFavorites() {
    Logger::Log("ShowAppAddToFavorites");
}
void PlatformBase::GameReadyApi() {
    Logger::Log("GameReadyApi");
}

} // namespace game::Orvex
