#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"
#include "game/economy/BankRecords.h"
#include "game/records/Records.h"

#include <optional>
#include <string>
#include <vector>

namespace game::Systems {

/// The bank: its catalogue, and what the player gets for each entry. Shop screens read the catalogue and call
/// `TryBuyItem`; the goods come when the store or the advert is done.
class BankShopSystem : public engine::Singleton<BankShopSystem> {
public:
    BankShopSystem();

    std::vector<PurchaseItem> ViewAds;
    std::vector<PurchaseItem> Golds;
    PurchaseItem Silver400;
    PurchaseItem Silver820;
    PurchaseItem Silver1680;
    PurchaseItem Silver3440;
    PurchaseItem Silver7040;
    PurchaseItem Silver14400;
    std::vector<PurchaseItem> Vips;
    PurchaseItem RemoveAd;
    PurchaseItem StartKitN1;
    std::vector<PurchaseItem> Kits;
    /// How far the player is with each entry of `ViewAds`.
    std::vector<RewardAdStat> RewardStats;
    /// Each sold only once.
    [[nodiscard]] static std::vector<PurchaseItem> BeginnerKits();
    [[nodiscard]] static std::vector<PurchaseItem> Collections();
    /// Of all that the store sells.
    [[nodiscard]] std::optional<PurchaseItem> FindPack(int id) const;

    /// What a click on an entry does.
    void TryBuyItem(const PurchaseItem& item);
    /// Does nothing when the player has less gold.
    void ConvertGoldToSilver(float gold, int silver);

    /// The advert that was started last has been watched to its end. Pays for the older windows, too.
    void GetRewards();
    /// Takes the progress of the adverts from the save record.
    void LoadRewards();

    /// A pack has been paid: gives its goods. Not while the older windows are in use: see `AdSystem`.
    void GetPurchases(const std::string& packId);
    /// All that a kit holds, for the newer and the older windows.
    void GiveKit(const PurchaseItem& kit);
    /// 0 when it is no number.
    [[nodiscard]] static int GetPurchaseId(const std::string& packId);

    /// Adverts counted, entries gone: shown panels have to be filled anew.
    engine::Event<> OnOffersChanged;
    /// The starter kit's button and window are no longer needed.
    engine::Event<> OnStarterKitObtained;
    /// The kit shop has other kits now; if it is on top it should close.
    engine::Event<> OnBeginnerKitPurchased;
    /// The player wants to look into a collection case.
    engine::Event<const PurchaseItem&> OnCollectionPreviewWanted;

    void Started() override;

private:
    // Each is false when there is no such pack.
    bool GetGold(const std::string& packId);
    bool GetVip(const std::string& packId);
    bool GetStartKit(const std::string& packId);
    bool GetDisableAds(const std::string& packId);
    bool GetBeginnerKit(const std::string& packId);

    /// Unless the hour's adverts are used up: then the player is told.
    static void ShowAdvert(int rewardId);
    void PayMilestone(const RewardAdStat& stat, int rewardId);
    void SetRewardStats(const std::vector<RewardAdStat>& stats);
    void GiveTackle(const PurchaseItem& kit);
    void GiveCollectionItems(const PurchaseItem& kit);
    static void DrawCollectionItems(const RandomCollectionReward& reward);

    /// Paid, but drawn only when the collections are known.
    std::vector<RandomCollectionReward> owedDraws_;
    engine::Connections connections_;
};

} // namespace game::Systems
