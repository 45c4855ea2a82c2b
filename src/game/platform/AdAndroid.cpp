/*
 * Passes requests for adverts to the mediation SDK and turns its notices into calls on the
 * platform object. Notices are moved to the scene's queue, where `OnNotice` logs them, tells the
 * game analytics and lets `HandleOnMainThread` act. Showing a full-screen advert sets
 * `isOnScreen_`; `Closed` or `ShowFailed` clears it. Revenue takes another path: it is reported
 * directly from the SDK's callback, without the queue.
 */
#include "game/platform/AdAndroid.h"

#include "engine/base/Text.h"
#include "engine/scene/Scene.h"
#include "game/platform/GaIlrdClient.h"
#include "game/platform/GameAnalyticsSystem.h"
#include "game/platform/IMobileAnalytics.h"
#include "game/platform/IUser.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"

namespace game::Orvex::Android {

using engine::Scene;
using Notice = IAdMediation::Notice;

namespace {

// On any other platform the SDK is never initialized here and no advert is shown or hidden.
bool HasAds() {
    const auto id = OrvexSDK::Instance()->CurrentPlaftormId;
    return id == PlatformId::GOOGLE_PLAY || id == PlatformId::RUSTORE;
}

const char* NameOf(Notice notice) {
    switch (notice) {
    case Notice::Loaded:
        return "loaded";
    case Notice::FailedToLoad:
        return "failed to load";
    case Notice::Shown:
        return "shown";
    case Notice::ShowFailed:
        return "show failed";
    case Notice::Closed:
        return "closed";
    case Notice::Finished:
        return "finished";
    case Notice::Clicked:
        return "clicked";
    case Notice::Expired:
        return "expired";
    }
    return "";
}

/// What the game analytics hear of a notice; `Undefined`: nothing.
AdAction ActionFor(bool isReward, Notice notice) {
    // Interstitials report being shown and clicked, rewarded videos only the reward. So `Shown`
    // gives `Show` for an interstitial but nothing for a rewarded video, and `Finished` the other
    // way round gives `RewardReceived` or nothing.
    switch (notice) {
    case Notice::Loaded:
        return AdAction::Loaded;
    case Notice::ShowFailed:
        return AdAction::FailedShow;
    case Notice::Finished:
        return isReward ? AdAction::RewardReceived : AdAction::Undefined;
    case Notice::Shown:
        return isReward ? AdAction::Undefined : AdAction::Show;
    case Notice::Clicked:
        return isReward ? AdAction::Undefined : AdAction::Clicked;
    default:
        return AdAction::Undefined;
    }
}

AdRevenue::Type TypeOf(const std::string& adType) {
    // Case is ignored and a part of the name is enough: "RewardedVideo" gives `Rewarded`. The
    // first match wins.
    const std::string type = engine::text::ToLower(adType);
    const auto has = [&](const char* word) { return type.find(word) != std::string::npos; };
    return has("interstitial")    ? AdRevenue::Type::Interstitial
           : has("rewardedvideo") ? AdRevenue::Type::Rewarded
           : has("banner")        ? AdRevenue::Type::Banner
           : has("mrec")          ? AdRevenue::Type::Mrec
                                  : AdRevenue::Type::Other;
}

} // namespace

AdAndroid::AdAndroid(IAdMediation& ads, const std::string& appKey) : ads_(ads) {
    const auto& settings = *OrvexSDK::Instance();
    if (!HasAds())
        return;
    // Notices may come on any thread.
    auto& queue = Scene::Current()->Queue();
    // A queued notice may run after the service is gone. The weak pointer expires with `self_`, so
    // such a notice is dropped instead of reaching a dead object.
    ads_.onNotice = [&queue, self = std::weak_ptr(self_)](int adType, Notice notice) {
        queue.Append([self, adType, notice] {
            if (const auto service = self.lock())
                (*service)->OnNotice(adType, notice);
        });
    };
    ads_.onInitialized = [&queue] { queue.Append([] { Logger::Log("Initialization Finished"); }); };
    // A static function needs no service, hence no weak pointer. It runs on whatever thread the
    // SDK calls it from.
    ads_.onRevenue = &OnAdRevenueReceived;
    // Comes after the handlers are set, so that no early notice is missed.
    ads_.Initialize({appKey, IAdMediation::kInterstitial | IAdMediation::kRewardedVideo,
                     settings.AdChildDirected, settings.AdTestingMode, settings.AdDebugLogging});
}

AdAndroid::~AdAndroid() {
    // The SDK object is only borrowed, so it could go on calling handlers that belong to this
    // service.
    ads_.onNotice = {};
    ads_.onInitialized = {};
    ads_.onRevenue = {};
}

void AdAndroid::ShowInterstitialAd() {
    const auto now = Scene::Current()->GetWallClock().Now();
    // The first advert has no time to compare with and may come at once. The limit itself is still
    // too early: with a minimum of 60 seconds, 60 is refused and 61 passes.
    if (LastAdImpression && engine::ToSeconds(now - *LastAdImpression) <= MinimumDelayBetweenAdsInSeconds)
        return;
    if (!HasAds() || !ads_.IsLoaded(IAdMediation::kInterstitial))
        return;
    // Set only once an advert is ready, so a request that finds none loaded doesn't start the
    // delay anew.
    LastAdImpression = now;
    // Set before `Show`, so that a failure to load the next advert is already told apart from one
    // that concerns the player.
    isOnScreen_ = true;
    OrvexSDK::Instance()->OpenAds();
    ads_.MuteVideosIfCallsMuted(true);
    ads_.Show(IAdMediation::kShowInterstitial);
    Logger::Log("ShowInterstitialAd");
}

void AdAndroid::ShowRewardAd(int rewardId) {
    // The delay between interstitials doesn't apply here, and a rewarded advert doesn't restart
    // it.
    if (!HasAds() || !ads_.IsLoaded(IAdMediation::kRewardedVideo))
        return;
    // The reward's number is stored before the advert opens, as the notice that it was watched
    // carries none.
    RewardId = rewardId;
    IsRewardAdOpen = true;
    isOnScreen_ = true;
    OrvexSDK::Instance()->OpenAds();
    ads_.MuteVideosIfCallsMuted(true);
    ads_.Show(IAdMediation::kShowRewardedVideo);
    Logger::Log("ShowRewardAd");
}

void AdAndroid::ShowBanner() {
    if (HasAds() && ads_.IsLoaded(IAdMediation::kBanner))
        ads_.Show(IAdMediation::kShowBanner);
    Logger::Log("ShowBanner");
}

void AdAndroid::HideBanner() {
    if (HasAds())
        ads_.Hide(IAdMediation::kBanner);
    Logger::Log("HideBanner");
}

void AdAndroid::OnNotice(int adType, Notice notice) {
    // Every type other than rewarded video is logged and counted as an interstitial.
    const bool isReward = adType == IAdMediation::kRewardedVideo;
    Logger::Log(std::string(isReward ? "RewardedVideo " : "Interstitial ") + NameOf(notice));
    const AdAction action = ActionFor(isReward, notice);
    auto* analytics = GameAnalyticsSystem::Instance();
    if (analytics && action != AdAction::Undefined) {
        // Two names are enough, as the constructor sets the notice handler on these two platforms
        // only.
        const bool isGooglePlay = OrvexSDK::Instance()->CurrentPlaftormId == PlatformId::GOOGLE_PLAY;
        analytics->NewAdEvent(action, isReward ? AdType::RewardedVideo : AdType::Interstitial,
                              isGooglePlay ? "GOOGLE_PLAY" : "RUSTORE", isReward ? "Reward" : "Interstitial");
    }
    HandleOnMainThread(notice);
}

void AdAndroid::HandleOnMainThread(Notice notice) {
    auto& platform = *OrvexSDK::Instance();
    switch (notice) {
    case Notice::FailedToLoad:
        // The SDK loads the next advert behind the one on screen, which such a failure doesn't concern.
        if (!isOnScreen_)
            platform.AdsShowErrorReceiver();
        break;
    case Notice::ShowFailed:
        // The advert never came up, so load failures concern the player again.
        isOnScreen_ = false;
        platform.AdsShowErrorReceiver();
        break;
    case Notice::Closed:
        isOnScreen_ = false;
        platform.CloseAds();
        break;
    case Notice::Finished:
        // `isOnScreen_` stays set: the advert covers the game until `Closed` arrives.
        platform.RewardReceiver();
        break;
    default:
        break;
    }
}

void AdAndroid::OnAdRevenueReceived(const AdImpression& impression) {
    AdRevenue revenue;
    revenue.amount = impression.revenue;
    revenue.currency = impression.currency;
    revenue.adNetwork = impression.networkName;
    // The SDK gives one text for the placement and one for the unit; each fills both the id and
    // the name.
    revenue.adPlacementId = revenue.adPlacementName = impression.placement;
    revenue.adUnitId = revenue.adUnitName = impression.adUnitName;
    revenue.precision = impression.precision;
    revenue.adType = TypeOf(impression.adType);
    OrvexSDK::Instance()->Host().mobileAnalytics->ReportAdRevenue(revenue);
    // The second report takes the impression as it came, with the user's id, and is left out when
    // there is no client.
    if (auto* client = GaIlrdClient::GetOrCreate())
        client->SendIlrd(OrvexSDK::User()->Id, impression);
}

} // namespace game::Orvex::Android
