#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "game/Namespaces.h"

#include <optional>

namespace game::Orvex {

/// Adverts. The game is paused while one is on screen. Without a loaded advert the calls do nothing.
class IAd {
public:
    virtual ~IAd() = default;

    int MinimumDelayBetweenAdsInSeconds = 0;
    std::optional<engine::DateTime> LastAdImpression; // local time
    int RewardId = 0;
    engine::Event<> AdErrorHandler;
    engine::Event<> RewardAdHandler;
    engine::Event<> OnOpen;
    engine::Event<> OnClose;
    bool IsOpen = false;
    bool IsRewardAdOpen = false;

    virtual void ShowInterstitialAd() = 0;
    virtual void ShowRewardAd(int rewardId) = 0;
    virtual void ShowBanner() = 0;
    virtual void HideBanner() = 0;
};

} // namespace game::Orvex
