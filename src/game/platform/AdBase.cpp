#include "game/platform/AdBase.h"

#include "engine/scene/Scene.h"
#include "game/platform/AdsExample.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"

namespace game::Orvex {
namespace {

constexpr auto kInterstitialTint = engine::Color::FromBytes(25, 152, 192, 150);
constexpr auto kRewardTint = engine::Color::FromBytes(181, 23, 158, 150);

} // namespace

void AdBase::ShowInterstitialAd() {
    const auto now = engine::Scene::Current()->GetWallClock().Now();
    // A refused request leaves `LastAdImpression` alone, so repeated tries don't prolong the wait.
    if (IsOpen ||
        (LastAdImpression && engine::ToSeconds(now - *LastAdImpression) <= MinimumDelayBetweenAdsInSeconds))
        return;
    LastAdImpression = now;
    OrvexSDK::Instance()->OpenAds();
    Show(AdsExample::kInterstitial, kInterstitialTint);
}

void AdBase::ShowRewardAd(int rewardId) {
    // Only an open advert stands in the way; the delay between interstitials isn't checked or
    // restarted.
    if (IsOpen)
        return;
    // Stored before the advert opens, since `AdsExample` reports the reward without its number.
    RewardId = rewardId;
    IsRewardAdOpen = true;
    OrvexSDK::Instance()->OpenAds();
    Show(AdsExample::kReward, kRewardTint);
}

void AdBase::ShowBanner() {
    Logger::Log("Показать баннер");
}

void AdBase::HideBanner() {
    Logger::Log("Скрыть баннер");
}

void AdBase::Show(const std::string& adsType, engine::Color tint) {
    Logger::Log("Show - " + adsType + " ad.");
    engine::Scene::Current()->Add<AdsExample>(adsType, adsType, tint);
}

} // namespace game::Orvex
