/*
 * Shows adverts and, while the older windows are in use, hands out paid packs. Returning to the
 * base leads to ShowInterstitialAd, which asks the saved flag, the time since the start and the
 * player's level before it stops the gameplay; the advert's OnClose starts it again. A pack
 * obtained from the store leads to GetPurchases, which acts only with the older windows, the very
 * case in which BankShopSystem::GetPurchases returns at once. The amounts given here come partly
 * from the small tables below and partly from the bank's catalogue.
 */
#include "game/economy/AdSystem.h"

#include "engine/scene/Scene.h"
#include "game/core/Audio.h"
#include "game/core/Shortcuts.h"
#include "game/economy/BankShopSystem.h"
#include "game/economy/EconomyReports.h"
#include "game/economy/PackGrants.h"
#include "game/economy/StoreSystem.h"
#include "game/net/SaveSystem.h"
#include "game/platform/IAd.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/IPlatform.h"
#include "game/platform/ISaves.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/world/FloaterSystem.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/Stats.h"

namespace game {
namespace {

/// How adverts are spaced. The mobile stores ask for more patience.
struct AdTiming {
    // IsTimeForAd checks this and the lowest level; the seconds between adverts are handed to the
    // advert service in Started.
    int secondsAfterStart;
    int secondsBetween;
    int lowestLevel;
};
constexpr AdTiming kPortals{30, 5, 0};
constexpr AdTiming kMobileStores{180, 120, 2};

const AdTiming& Timing() {
    const auto platform = OrvexSDK::Instance()->CurrentPlaftormId;
    return platform == PlatformId::GOOGLE_PLAY || platform == PlatformId::RUSTORE ? kMobileStores : kPortals;
}

/// What the older bank gives differs a little from the catalogue.
struct OlderPack {
    int id;
    float gold;
};
// Pack 2, for example, gives 10.5 gold here and 11 in the catalogue.
constexpr OlderPack kOlderGolds[]{{1, 5},   {2, 10.5F}, {3, 21.5F}, {4, 55},
                                  {5, 115}, {6, 240},   {7, 500},   {8, 1040}};
// Later ids of the same types are refused: 54 and 55 among the VIP packs, 111 to 116 among the
// kits.
constexpr int kLastOlderVip = 53;
constexpr int kLastOlderKit = 105;

constexpr int kKitWithMore = 102;
constexpr int kMoreSilver = 1000;

/// The two largest packs go by a second name. 0 for all that isn't sold there.
int ReadOlderId(const std::string& packId) {
    if (packId == "07")
        return 7;
    if (packId == "08")
        return 8;
    // Without this test "01" would be read as 1, since GetPurchaseId accepts leading zeros. So "2"
    // gives 2, "07" gives 7 and "01" gives 0.
    return packId.starts_with('0') ? 0 : BankShopSystem::GetPurchaseId(packId);
}

bool GiveOlderGold(int id, const std::string& packId) {
    const float gold = AdSystem::OlderGold(id);
    // Not a pack of gold, so GetPurchases goes on to GiveOlderPack.
    if (gold == 0)
        return false;
    auto& player = LocalPlayer();
    player.SetGold(player.Gold() + gold);
    OrvexSDK::Analytics()->ReachGoal("BankPurchase" + std::to_string(id));
    EconomyReports::Resource(ResourceFlow::Source, "gold", gold, "IAP", "goldPack" + packId);
    return true;
}

bool GiveOlderPack(const PurchaseItem& pack) {
    if (pack.Type == PurchaseType::Vip && pack.Id <= kLastOlderVip) {
        PackGrants::StartVip(static_cast<int>(pack.Count));
        OrvexSDK::Analytics()->ReachGoal("Bank" + pack.Name + "Purchased");
    } else if (pack.Type == PurchaseType::StarterKit) {
        PackGrants::GiveStarterKit();
        OrvexSDK::Analytics()->ReachGoal("StarterKitBuyed");
    } else if (pack.Type == PurchaseType::RemoveAd) {
        PackGrants::DisableAds();
        OrvexSDK::Analytics()->ReachGoal("BankDisableAdsBought");
    } else if (pack.Type == PurchaseType::BeginnerKit && pack.Id <= kLastOlderKit) {
        // GiveKit saves and reports the kit itself, so no goal is reached here.
        BankShopSystem::Instance()->GiveKit(AdSystem::OlderKit(pack));
    } else {
        return false;
    }
    return true;
}

} // namespace

float AdSystem::OlderGold(int packId) {
    for (const auto& pack : kOlderGolds)
        if (pack.id == packId)
            return pack.gold;
    return 0;
}

PurchaseItem AdSystem::OlderKit(PurchaseItem kit) {
    // The kit is a copy, so the catalogue's entry stays as it is. Kit 102 has no silver there and
    // gets 1000 through this added line.
    if (kit.Id == kKitWithMore)
        kit.PackItemDatas.push_back({PackItemCategory::Money, 0, -1, kMoreSilver});
    return kit;
}

AdSystem* AdSystem::Instance() {
    auto* scene = engine::Scene::Current();
    return scene ? scene->Find<AdSystem>() : nullptr;
}

void AdSystem::Created() {
    // Set on creation, so that the waiting time in IsTimeForAd has its beginning before any
    // handler is connected.
    firstAd_ = GetScene().GetWallClock().UtcNow();
}

void AdSystem::Started() {
    // The advert service and Game must exist by now, as both are used unchecked. Only the store
    // may be absent, and then no packs arrive here.
    auto& adverts = *OrvexSDK::Ad();
    adverts.MinimumDelayBetweenAdsInSeconds = Timing().secondsBetween;
    // The counterpart of GameplayStop in the two methods that show adverts; without it the game
    // would stay stopped after one.
    connections_ += adverts.OnClose.Connect([] { OrvexSDK::Platform()->GameplayStart(); });
    connections_ += Game::Instance()->OnReturnedToBase.Connect([this] { ShowInterstitialAd(); });
    if (auto* store = StoreSystem::Instance())
        connections_ +=
            store->OnPackObtained.Connect([this](const std::string& packId) { GetPurchases(packId); });
}

bool AdSystem::IsTimeForAd() const {
    const auto* player = Game::Instance()->Player();
    // Without a player there is no advert. On the mobile stores a player of level 1 gets none
    // however long the game has run.
    return firstAd_ + engine::FromSeconds(Timing().secondsAfterStart) < GetScene().GetWallClock().UtcNow() &&
           player && player->Level() >= Timing().lowestLevel;
}

void AdSystem::ShowInterstitialAd() {
    // Only these adverts heed the saved flag; ShowRewardAd doesn't ask for it, as the player
    // chooses those.
    if (Saved().IsAdsDisabled || !IsTimeForAd())
        return;
    OrvexSDK::Platform()->GameplayStop();
    OrvexSDK::Ad()->ShowInterstitialAd();
}

void AdSystem::ShowRewardAd(int rewardId) {
    OrvexSDK::Platform()->GameplayStop();
    OrvexSDK::Ad()->ShowRewardAd(rewardId);
    OrvexSDK::Analytics()->ReachGoal(std::to_string(rewardId));
    EconomyReports::RewardedVideo(AdAction::Show, rewardId);
}

bool AdSystem::CanShowRewardAd() const {
    if (Saved().RewardAdWatchedCount < kRewardAdsPerHour)
        return true;
    Stats::GetStat(); // a new hour may have begun while the bank was open: the next click will know
    return false;
}

void AdSystem::GetPurchases(const std::string& packId) {
    if (!FloaterSystem::Settings().HasOlderWindows())
        return;
    Logger::Log("GetPurchases-" + packId);
    const int id = ReadOlderId(packId);
    const auto* bank = BankShopSystem::Instance();
    const auto pack = bank ? bank->FindPack(id) : std::nullopt;
    // Gold is tried first because its amount comes from the table above and not from the
    // catalogue's pack. Even so the pack must be found there, since its price is needed below. The
    // id "07" becomes 7, adds 500 gold and plays the sound.
    if (pack && (GiveOlderGold(id, packId) || GiveOlderPack(*pack))) {
        PlaySound("buy");
        PackGrants::AddToDonaterWhereSold(pack->Price);
    }
    SaveSystem::Save();
    OrvexSDK::Platform()->ShowFeedbackWindow();
}

} // namespace game
