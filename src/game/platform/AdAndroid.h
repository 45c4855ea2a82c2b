#pragma once

#include "game/platform/IAd.h"
#include "game/platform/IAdMediation.h"

namespace game::Orvex::Android {

/// Shows adverts of the mediation SDK and tells the game, the analytics and the revenue report what became of
/// them.
class AdAndroid : public IAd {
public:
    AdAndroid(IAdMediation& ads, const std::string& appKey);
    ~AdAndroid() override;

    void ShowInterstitialAd() override;
    void ShowRewardAd(int rewardId) override;
    void ShowBanner() override;
    void HideBanner() override;

private:
    void OnNotice(int adType, IAdMediation::Notice notice);
    void HandleOnMainThread(IAdMediation::Notice notice);
    static void OnAdRevenueReceived(const AdImpression& impression);

    IAdMediation& ads_;
    bool isOnScreen_ = false; // longer than `IsOpen`, which ends with the reward
    std::shared_ptr<AdAndroid*> self_ = std::make_shared<AdAndroid*>(this); // expires with the service
};

} // namespace game::Orvex::Android
