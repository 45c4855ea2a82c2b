#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "game/Namespaces.h"

#include <string>

namespace game {

struct PurchaseItem;

/// Decides when an advert may interrupt the player, and starts the ones that the bank pays for. Gives the
/// paid packs while the older windows are in use.
class AdSystem : public engine::Component {
public:
    /// The older bank shows it and refuses more.
    static constexpr int kRewardAdsPerHour = 15;

    [[nodiscard]] static AdSystem* Instance();

    /// Between two places; does nothing too soon after the start, or when the player has had adverts removed.
    void ShowInterstitialAd();
    /// `rewardId` is the offer's id in the bank, 1 to 6.
    void ShowRewardAd(int rewardId);
    /// Whether the hour's adverts aren't used up.
    [[nodiscard]] bool CanShowRewardAd() const;

    // What the older windows sell differs a little from the bank's catalogue.
    /// 0: not a pack of gold.
    [[nodiscard]] static float OlderGold(int packId);
    [[nodiscard]] static PurchaseItem OlderKit(PurchaseItem kit);
    /// A pack has been paid, while the older windows are in use.
    void GetPurchases(const std::string& packId);

    void Created() override;
    void Started() override;

private:
    [[nodiscard]] bool IsTimeForAd() const;

    engine::DateTime firstAd_; // universal time of the start
    engine::Connections connections_;
};

} // namespace game
