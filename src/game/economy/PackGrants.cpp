/*
 * Books what a pack gives. Flags, dates and totals go to the save record and to Stats under a
 * matching key, so the two have to be changed together; gold and silver go to the player and, for
 * the starter kit, into the economy report. The grants take effect at once and don't ask whether
 * the player has had the pack before.
 */
#include "game/economy/PackGrants.h"

#include "engine/scene/Scene.h"
#include "game/core/DateText.h"
#include "game/core/Shortcuts.h"
#include "game/economy/BankShopSystem.h"
#include "game/economy/EconomyReports.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/Stats.h"

namespace game {
namespace {

constexpr int kStarterVipDays = 3;
constexpr int kStarterGold = 10;
constexpr int kStarterSilver = 2000;

} // namespace

void PackGrants::StartVip(int days) {
    auto& saved = OrvexSDK::Saves()->StoredData;
    saved.IsVIP = true;
    Stats::SetValue("is_vip", true);
    saved.TimePurchasedVIPStatus = DateText::Write(engine::Scene::Current()->GetWallClock().Now());
    Stats::SetValue("time_purchased_vip_status", saved.TimePurchasedVIPStatus);
    saved.VIPStatusDurationTime = days;
    Stats::SetValue("vip_status_duration_time", days);
    // Comes last, when the record already shows the new VIP status.
    LocalPlayer().FishCage().SetFishCageMaxFishes(); // he may stand at the water with a full one
}

void PackGrants::GiveStarterKit() {
    StartVip(kStarterVipDays);
    auto& player = LocalPlayer();
    player.SetGold(player.Gold() + kStarterGold);
    player.SetMoney(player.Money() + kStarterSilver);
    // StoreSystem reads this flag to refuse a second kit. It is set before the bank hears of the
    // kit, so what the bank updates can rely on it.
    Saved().SPackBuyed = true;
    Stats::SetValue("starter_pack_buyed", true);
    EconomyReports::Resource(ResourceFlow::Source, "silver", kStarterSilver, "IAP", "StarterKit");
    EconomyReports::Resource(ResourceFlow::Source, "gold", kStarterGold, "IAP", "StarterKit");
    if (auto* bank = BankShopSystem::Instance())
        bank->OnStarterKitObtained();
}

void PackGrants::DisableAds() {
    Saved().IsAdsDisabled = true;
    Stats::SetValue("is_ads_disabled", true);
}

void PackGrants::AddToDonater(float price) {
    auto& donater = Saved().Donater;
    // The fraction is cut off: a price of 4.99 adds 4. Stats then gets the new total, not the
    // amount added.
    donater += static_cast<int>(price);
    Stats::SetValue("donater", donater);
}

void PackGrants::AddToDonaterWhereSold(float price) {
    switch (OrvexSDK::Instance()->CurrentPlaftormId) {
    case PlatformId::VK:
    case PlatformId::YANDEX:
    case PlatformId::GOOGLE_PLAY:
    case PlatformId::RUSTORE:
        return AddToDonater(price);
    default:
        return;
    }
}

} // namespace game
