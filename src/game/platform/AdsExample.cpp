/*
 * Acts out an advert through the component's life: creation shows it, a timer destroys it, and
 * destruction reports the outcome.
 */
#include "game/platform/AdsExample.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/LayoutDocument.h"
#include "engine/ui/UserInterface.h"
#include "game/platform/OrvexSDK.h"

namespace game::Orvex {
namespace {

constexpr int kAdOrder = 1000;

} // namespace

void AdsExample::Created() {
    if (!engine::UserInterface::Instance())
        return; // nobody is looking
    auto& document = Object().Add<engine::LayoutDocument>("layouts/platform/ad-example.xml", kAdOrder);
    document.Root().Find("ad")->SetBackgroundColor(Tint);
}

void AdsExample::Started() {
    // Unscaled time lets the advert end even while the game's time stands still.
    CallLaterUnscaled(kDuration, [this] { Object().Destroy(); });
}

void AdsExample::Destroyed() {
    auto* platform = OrvexSDK::Instance();
    if (!platform) // the whole scene ends
        return;
    // The reward is reported before the closing; an interstitial reports the closing alone.
    if (AdsType == kReward)
        platform->RewardReceiver();
    if (AdsType == kReward || AdsType == kInterstitial)
        platform->CloseAds();
}

} // namespace game::Orvex
