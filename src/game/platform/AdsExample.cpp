#include "game/platform/AdsExample.h"

#include "engine/scene/SceneObject.h"
#include "game/platform/OrvexSDK.h"

namespace game::Orvex {

void AdsExample::Started() {
    CallLaterUnscaled(kDuration, [this] { Object().Destroy(); });
}

void AdsExample::Destroyed() {
    auto* platform = OrvexSDK::Instance();
    if (!platform) // the whole scene ends
        return;
    if (AdsType == kReward)
        platform->RewardReceiver();
    if (AdsType == kReward || AdsType == kInterstitial)
        platform->CloseAds();
}

} // namespace game::Orvex
