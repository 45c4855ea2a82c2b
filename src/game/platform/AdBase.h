#pragma once

#include "engine/base/Color.h"
#include "game/platform/IAd.h"

namespace game::Orvex {

/// Where no advertising network serves the platform: a clearly marked stand-in fills the screen for a second
/// and counts as an advert.
class AdBase : public IAd {
public:
    void ShowInterstitialAd() override;
    void ShowRewardAd(int rewardId) override;
    void ShowBanner() override;
    void HideBanner() override;

private:
    void Show(const std::string& adsType, engine::Color tint);
};

} // namespace game::Orvex
