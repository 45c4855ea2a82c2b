/*
 * Builds the bank's catalogue, sends each wanted purchase down its path and pays for watched
 * adverts. A click leads by kind to an advert, the gold exchange, a preview or the store. The
 * exchange gives its silver at once, while adverts and store packs come back later through the
 * events joined in `Started`. Advert progress is held both in `RewardStats` and in the
 * `CurrentValue` of `ViewAds`, matched by position, so the two have to change together.
 */
#include "game/economy/BankShopSystem.h"

#include "engine/base/Culture.h"
#include "engine/base/Log.h"
#include "game/core/Audio.h"
#include "game/core/Shortcuts.h"
#include "game/economy/AdRewards.h"
#include "game/economy/AdSystem.h"
#include "game/economy/BankCatalogue.h"
#include "game/economy/EconomyReports.h"
#include "game/economy/StoreSystem.h"
#include "game/net/Cloud.h"
#include "game/net/SaveSystem.h"
#include "game/platform/IAd.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/profile/Collections.h"
#include "game/world/FloaterSystem.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/Stats.h"

#include <algorithm>
#include <utility>

namespace game::Systems {
namespace {

constexpr int kMostPaidAds = 1499999; // in an hour; only a broken counter gets there

} // namespace

// From one exchange to the next the second number doubles and the first a little more than
// doubles, so their ratio rises from 400 / 2 = 200 to 14400 / 64 = 225.
BankShopSystem::BankShopSystem()
    : ViewAds(bankCatalogue::MakeViewAds()), Golds(bankCatalogue::MakeGolds()),
      Silver400(bankCatalogue::MakeExchange(400, 2)), Silver820(bankCatalogue::MakeExchange(820, 4)),
      Silver1680(bankCatalogue::MakeExchange(1680, 8)), Silver3440(bankCatalogue::MakeExchange(3440, 16)),
      Silver7040(bankCatalogue::MakeExchange(7040, 32)), Silver14400(bankCatalogue::MakeExchange(14400, 64)),
      Vips(bankCatalogue::MakeVips()), RemoveAd(bankCatalogue::MakeRemoveAd()),
      StartKitN1(bankCatalogue::MakeStarterKit()), Kits(bankCatalogue::MakeKits()),
      RewardStats(bankCatalogue::MakeRewardStats()) {}

std::vector<PurchaseItem> BankShopSystem::BeginnerKits() {
    return bankCatalogue::MakeBeginnerKits();
}

std::vector<PurchaseItem> BankShopSystem::Collections() {
    return bankCatalogue::MakeCollections();
}

// Returns a copy, because the lists searched here are themselves temporary copies that end with
// the call. Adverts, exchanges and collections are left out, as `TryBuyItem` doesn't send them to
// the store. If two packs had the same id, the first in this order would win.
std::optional<PurchaseItem> BankShopSystem::FindPack(int id) const {
    for (const auto& packs : {Golds, Vips, {RemoveAd, StartKitN1}, BeginnerKits(), Kits})
        for (const auto& pack : packs)
            if (pack.Id == id)
                return pack;
    return std::nullopt;
}

void BankShopSystem::Started() {
    connections_ += OrvexSDK::Ad()->RewardAdHandler.Connect([this] { GetRewards(); });
    if (auto* store = StoreSystem::Instance())
        connections_ +=
            store->OnPackObtained.Connect([this](const std::string& packId) { GetPurchases(packId); });
    auto* cloud = Cloud::Instance();
    // The connections below need the cloud; those to adverts and the store above work without it.
    if (!cloud)
        return;
    connections_ += cloud->Table<AdRewards>().OnRewardStatsReceived.Connect(
        [this, cloud] { SetRewardStats(cloud->Table<AdRewards>().RewardStats); });
    connections_ += cloud->Table<game::Collections>().OnAllCollectionsUpdated.Connect([this] {
        // The list is emptied before the first draw, so a second update can't draw the same
        // rewards again, and a draw that adds to `owedDraws_` doesn't disturb this loop.
        for (const auto& reward : std::exchange(owedDraws_, {}))
            DrawCollectionItems(reward);
    });
}

void BankShopSystem::TryBuyItem(const PurchaseItem& item) {
    switch (item.Type) {
    case PurchaseType::AdView:
        return ShowAdvert(item.Id);
    case PurchaseType::Silver:
        return ConvertGoldToSilver(item.Price, static_cast<int>(item.Count));
    case PurchaseType::CollectionCase:
        // Nothing is paid here: whoever listens gets the case to show.
        return OnCollectionPreviewWanted(item);
    default:
        if (auto* store = StoreSystem::Instance())
            store->Buy(item);
    }
}

void BankShopSystem::ShowAdvert(int rewardId) {
    auto& adverts = *AdSystem::Instance();
    if (adverts.CanShowRewardAd())
        return adverts.ShowRewardAd(rewardId);
    StoreSystem::Instance()->OnUnavailable(
        LocalText("You can view up to 15 commercials per hour (counter reset every hour)"));
}

// Gold equal to the price is enough. Both balances change before the save, so the record holds the
// whole exchange, and it is reported twice: as silver gained and as gold spent.
void BankShopSystem::ConvertGoldToSilver(float gold, int silver) {
    auto& player = LocalPlayer();
    if (player.Gold() < gold)
        return;
    player.SetGold(player.Gold() - gold);
    player.SetMoney(player.Money() + silver);
    SaveSystem::Save();
    PlaySound("buy");
    const std::string paid = OrvexSDK::Culture().Format(gold);
    EconomyReports::Resource(ResourceFlow::Source, "silver", static_cast<float>(silver), "Exchanger",
                             "silverExchanger" + paid);
    EconomyReports::Resource(ResourceFlow::Sink, "gold", gold, "Exchanger", "goldExchanger" + paid);
}

void BankShopSystem::GetRewards() {
    auto& saved = OrvexSDK::Saves()->StoredData;
    const int rewardId = OrvexSDK::Ad()->RewardId;
    // Reward ids count from 1 while the lists count from 0, hence the `- 1` further down. A
    // rejected advert leaves before any counter, report or save.
    if (rewardId < 1 || rewardId > static_cast<int>(ViewAds.size()) ||
        saved.RewardAdWatchedCount > kMostPaidAds)
        return;
    auto& stat = RewardStats[rewardId - 1];
    // The advert is counted first. With a target of 3 and 2 already watched, this one makes 3: the
    // progress returns to 0 and the reward is paid.
    if (++stat.CurrentValue >= stat.TargetValue) {
        stat.CurrentValue = 0;
        PayMilestone(stat, rewardId);
    }
    // Copied after a possible reset, so the offer shows 0 right after a payment, and the server
    // call below gets the same value.
    ViewAds[rewardId - 1].CurrentValue = stat.CurrentValue;
    Stats::SetValue("reward_ad_viewed", ++saved.RewardAdViewed);
    AdRewards::UpdateAdReward(rewardId, stat.CurrentValue);
    EconomyReports::RewardedVideo(AdAction::RewardReceived, rewardId);
    Stats::SetValue("reward_ad_watched_count", ++saved.RewardAdWatchedCount);
    OnOffersChanged();
    SaveSystem::Save();
}

void BankShopSystem::PayMilestone(const RewardAdStat& stat, int rewardId) {
    auto& player = LocalPlayer();
    player.SetMoney(player.Money() + stat.Reward);
    auto& earned = Saved().RewardAdMoneyEarned;
    earned += stat.Reward;
    Stats::SetValue("reward_ad_money_earned", earned);
    OrvexSDK::Analytics()->ReachGoal("BankAd" + std::to_string(rewardId));
    EconomyReports::Resource(ResourceFlow::Source, "silver", static_cast<float>(stat.Reward), "RewardedVideo",
                             "RewardedVideo" + std::to_string(rewardId));
    if (!FloaterSystem::Settings().HasOlderWindows())
        PlaySound("buy");
}

void BankShopSystem::LoadRewards() {
    SetRewardStats(Saved().RewardStats);
}

/// Offers that the list lacks begin anew.
void BankShopSystem::SetRewardStats(const std::vector<RewardAdStat>& stats) {
    // Starts from a fresh table and lays the given entries over it by position: with 2 entries for
    // 3 offers the third stays fresh, and surplus entries are dropped. Whole entries are copied,
    // so target and reward come from the list too, not just the progress.
    RewardStats = bankCatalogue::MakeRewardStats();
    std::copy_n(stats.begin(), std::min(stats.size(), RewardStats.size()), RewardStats.begin());
    // Relies on `RewardStats` being at least as long as `ViewAds`.
    for (std::size_t i = 0; i < ViewAds.size(); ++i)
        ViewAds[i].CurrentValue = RewardStats[i].CurrentValue;
    OnOffersChanged();
}

} // namespace game::Systems
