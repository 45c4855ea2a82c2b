/*
 * Turns operation names sent by a page or plugin into C++ calls. A table maps each name to a
 * function taking the platform layer and a text argument; the `Of` overloads wrap plain methods in
 * that shape, and lambdas cover operations that need the text converted or fixed values supplied.
 * `Call` looks the name up and runs the entry.
 */
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "game/platform/IAd.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/IPlatform.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"

#include <map>

namespace game::Orvex {
namespace {

// A portal's test calls show the game's own page and group.
constexpr const char* kApplicationLink = "https://example.org/reelmoor";
constexpr int kGroupId = 1;

// Hands the text to `ToInt` as a JSON value without parsing it as a document first, unlike
// `ReadLanguages`.
int Number(const std::string& text) {
    return engine::json::ToInt(engine::Json(text));
}

using PlatformCall = std::function<void(OrvexSDK&, const std::string&)>;

// Stores the accessor, not the service, so the service is fetched anew at each call and the table
// may be built before it exists. By the time an entry runs, the accessor must return a service.
// The text argument is dropped.
template <typename T>
PlatformCall Of(T* (*service)(), void (T::*operation)()) {
    return [=](OrvexSDK&, const std::string&) { (service()->*operation)(); };
}

PlatformCall Of(void (OrvexSDK::*operation)()) {
    return [=](OrvexSDK& platform, const std::string&) { (platform.*operation)(); };
}

// Picked by the parameter list of the method pointer: handlers taking a text get the argument
// unchanged, while the overload above drops it.
PlatformCall Of(void (OrvexSDK::*operation)(const std::string&)) {
    return [=](OrvexSDK& platform, const std::string& argument) { (platform.*operation)(argument); };
}

// Expects a JSON list of numeric ids: "[1,2]" gives two entries. Text that can't be parsed gives
// an empty list.
std::vector<LanguageId> ReadLanguages(const std::string& argument) {
    std::vector<LanguageId> languages;
    if (const auto list = engine::json::Parse(argument))
        for (const auto& item : *list)
            languages.push_back(static_cast<LanguageId>(engine::json::ToInt(item)));
    return languages;
}

// Names must match exactly, including the leading underscore on service operations; a new
// operation can't be reached through `Call` until it has an entry here. For "Pause", an argument
// that converts to 0 continues the game and any other number pauses it.
std::map<std::string, PlatformCall> MakePlatformCalls() {
    const auto saves = &OrvexSDK::Saves;
    const auto ad = &OrvexSDK::Ad;
    const auto platform = &OrvexSDK::Platform;
    return {
        {"SDKInitializeHandler", Of(&OrvexSDK::SDKInitializeHandler)},
        {"UserHandler", Of(&OrvexSDK::UserHandler)},
        {"DeviceHandler", Of(&OrvexSDK::DeviceHandler)},
        {"SavesHandler", Of(&OrvexSDK::SavesHandler)},
        {"PlatformReceiver", Of(&OrvexSDK::PlatformReceiver)},
        {"LeaderboardPlayersReceiver", Of(&OrvexSDK::LeaderboardPlayersReceiver)},
        {"LeaderboardPlayerDataReceiver", Of(&OrvexSDK::LeaderboardPlayerDataReceiver)},
        {"FlagsReceiver", Of(&OrvexSDK::FlagsReceiver)},
        {"LanguageReceiver", Of(&OrvexSDK::LanguageReceiver)},
        {"VisibilityStateChanged", Of(&OrvexSDK::VisibilityStateChanged)},
        {"OpenAds", Of(&OrvexSDK::OpenAds)},
        {"CloseAds", Of(&OrvexSDK::CloseAds)},
        {"RewardReceiver", Of(&OrvexSDK::RewardReceiver)},
        {"AdsShowErrorReceiver", Of(&OrvexSDK::AdsShowErrorReceiver)},
        {"Pause", [](OrvexSDK& sdk, const std::string& argument) { sdk.Pause(Number(argument) != 0); }},
        {"LanguageNext",
         [](OrvexSDK& sdk, const std::string& argument) { sdk.LanguageNext(ReadLanguages(argument)); }},
        {"_SaveData", Of(saves, &ISaves::Save)},
        {"_LoadData", Of(saves, &ISaves::Load)},
        {"_ResetData", Of(saves, &ISaves::ResetData)},
        {"_ShowInterstitialAd", Of(ad, &IAd::ShowInterstitialAd)},
        {"_ShowRewardAd",
         [](OrvexSDK&, const std::string& argument) { OrvexSDK::Ad()->ShowRewardAd(Number(argument)); }},
        {"_ShowBanner", Of(ad, &IAd::ShowBanner)},
        {"_HideBanner", Of(ad, &IAd::HideBanner)},
        {"_PlatformShowWallPostBox",
         [](OrvexSDK&, const std::string&) {
             OrvexSDK::Platform()->ShowWallPostBox("Test Message", kApplicationLink);
         }},
        {"_PlatformShowAppShare",
         [](OrvexSDK&, const std::string&) { OrvexSDK::Platform()->ShowAppShare(kApplicationLink); }},
        {"_PlatformShowJoinGroup",
         [](OrvexSDK&, const std::string&) { OrvexSDK::Platform()->ShowJoinGroup(kGroupId); }},
        {"_PlatformShowInviteFriends", Of(platform, &IPlatform::ShowInviteFriends)},
        {"_PlatformShowFeedbackWindow", Of(platform, &IPlatform::ShowFeedbackWindow)},
        {"_PlatformGameLoadingStart", Of(platform, &IPlatform::GameLoadingStart)},
        {"_PlatformGameLoadingFinished", Of(platform, &IPlatform::GameLoadingFinished)},
        {"_PlatformGameplayStart", Of(platform, &IPlatform::GameplayStart)},
        {"_PlatformGameplayStop", Of(platform, &IPlatform::GameplayStop)},
        {"_ReachGoal", [](OrvexSDK&, const std::string& goal) { OrvexSDK::Analytics()->ReachGoal(goal); }},
    };
}

} // namespace

bool OrvexSDK::Call(const std::string& operation, const std::string& argument) {
    // Entries receive the instance as a parameter instead of capturing it, so one table built on
    // first use serves whichever object makes the call.
    static const auto kCalls = MakePlatformCalls();
    const auto found = kCalls.find(operation);
    if (found == kCalls.end()) {
        engine::Log::Warning("The platform calls an unknown operation: " + operation);
        return false;
    }
    // True means the name was found; the operation's own outcome is not reported.
    found->second(*this, argument);
    return true;
}

} // namespace game::Orvex
