// What the bank gives for each pack. Its catalogue, adverts and exchange are in BankShopSystem.cpp.

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "game/core/Audio.h"
#include "game/core/Shortcuts.h"
#include "game/economy/BankShopSystem.h"
#include "game/economy/BuyingEquipmentSystem.h"
#include "game/economy/EconomyReports.h"
#include "game/economy/PackGrants.h"
#include "game/net/Cloud.h"
#include "game/net/SaveSystem.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/profile/Collections.h"
#include "game/world/FloaterSystem.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/Players.h"

#include <charconv>

namespace game::Systems {
namespace {

constexpr int kRandomBaitRows = 22; // of the table of baits
constexpr const char* kStarterKitId = "201";

// Both ends belong to the range.
bool IsBetween(int value, int first, int last) {
    return value >= first && value <= last;
}

/// The id under which the collections know the player.
std::int64_t CollectorId() {
    return engine::json::ToInt64(Saved().UserUniqueId);
}

/// Items with a higher chance come more often.
const CollectionItem& DrawItem(const std::vector<Collections::ItemPointer>& items) {
    // The list must not be empty. With chances 10, 30 and 60 the sum is 100; a draw of 35 passes
    // the first item, leaves 25, and stops at the second because 30 covers it.
    float sum = 0;
    for (const auto& item : items)
        sum += item->baseDropChance;
    float drawn = engine::Scene::Current()->GetRandom().Range(0.0F, sum);
    for (const auto& item : items) {
        if (item->baseDropChance >= drawn)
            return *item;
        drawn -= item->baseDropChance;
    }
    // Reached only when rounding leaves a remainder that the last item doesn't cover.
    return *items.back();
}

} // namespace

int BankShopSystem::GetPurchaseId(const std::string& packId) {
    int id = 0;
    const char* end = packId.data() + packId.size();
    const auto result = std::from_chars(packId.data(), end, id);
    // The whole text has to be a number that fits: "51" gives 51, while "51a" or a number too
    // large for an int gives 0. Callers can treat 0 as no pack, since no id in the catalogue is 0.
    return result.ec == std::errc() && result.ptr == end ? id : 0;
}

void BankShopSystem::GetPurchases(const std::string& packId) {
    // AdSystem::GetPurchases gives the packs in that case; without this return a pack could be
    // given twice.
    if (FloaterSystem::Settings().HasOlderWindows())
        return;
    engine::Log::Info("Pack obtained: " + packId);
    const int id = GetPurchaseId(packId);
    bool isGiven = false;
    // The ranges are partly wider than the catalogue. An id such as 150 gets as far as
    // GetBeginnerKit, is refused there if FindPack doesn't know it, and ends in the warning below.
    if (IsBetween(id, 1, 8))
        isGiven = GetGold(packId);
    else if (IsBetween(id, 51, 55))
        isGiven = GetVip(packId);
    else if (IsBetween(id, 201, 209))
        isGiven = GetStartKit(packId);
    else if (id == RemoveAd.Id)
        isGiven = GetDisableAds(packId);
    else if (IsBetween(id, 100, 169))
        isGiven = GetBeginnerKit(packId);

    if (isGiven)
        PlaySound("buy");
    else
        engine::Log::Warning("There is no pack " + packId + ".");
}

bool BankShopSystem::GetGold(const std::string& packId) {
    const auto pack = FindPack(GetPurchaseId(packId));
    if (!pack)
        return false;
    auto& player = LocalPlayer();
    // The amount is the catalogue's, so pack 2 adds 11 gold; the older bank has its own table in
    // AdSystem.cpp.
    player.SetGold(player.Gold() + pack->Count);
    OrvexSDK::Analytics()->ReachGoal("BankPurchase" + packId);
    PackGrants::AddToDonater(pack->Price);
    EconomyReports::Resource(ResourceFlow::Source, "gold", pack->Count, "IAP", "goldPack" + packId);
    return true;
}

bool BankShopSystem::GetVip(const std::string& packId) {
    const auto pack = FindPack(GetPurchaseId(packId));
    if (!pack)
        return false;
    // The count of a VIP pack is its number of days, 3 for pack 51.
    PackGrants::StartVip(static_cast<int>(pack->Count));
    OrvexSDK::Analytics()->ReachGoal("Bank" + pack->Name + "Purchased");
    PackGrants::AddToDonater(pack->Price);
    return true;
}

bool BankShopSystem::GetStartKit(const std::string& packId) {
    // Of the ids 201 to 209 that are sent here, only this one is given.
    if (packId != kStarterKitId)
        return false;
    PackGrants::GiveStarterKit();
    OrvexSDK::Analytics()->ReachGoal("StarterKitBuyed");
    PackGrants::AddToDonaterWhereSold(StartKitN1.Price);
    return true;
}

bool BankShopSystem::GetDisableAds(const std::string& /*packId*/) {
    PackGrants::DisableAds();
    OrvexSDK::Analytics()->ReachGoal("BankDisableAdsBought");
    PackGrants::AddToDonater(RemoveAd.Price);
    OnOffersChanged();
    return true;
}

bool BankShopSystem::GetBeginnerKit(const std::string& packId) {
    const auto kit = FindPack(GetPurchaseId(packId));
    if (!kit)
        return false;
    // Reports the goal and saves as well, so only the supporter's sum is left to do here.
    GiveKit(*kit);
    PackGrants::AddToDonater(kit->Price);
    return true;
}

void BankShopSystem::GiveKit(const PurchaseItem& kit) {
    // AdSystem calls this too, with the kit that OlderKit may have extended, so whatever every kit
    // needs belongs here and not in GetBeginnerKit.
    GiveTackle(kit);
    GiveCollectionItems(kit);
    SaveSystem::Save();
    // Kit 101 is reported as NewbieKit1 and kit 116 as NewbieKit16.
    OrvexSDK::Analytics()->ReachGoal("NewbieKit" + std::to_string(kit.Id - 100));
    Saved().BeginnerKit = true;
    Players::SetValue("beginer_kit", true);
    OnBeginnerKitPurchased();
}

void BankShopSystem::GiveTackle(const PurchaseItem& kit) {
    // Used unchecked, so the equipment system must be in the scene before a kit is given.
    auto& shop = *BuyingEquipmentSystem::Instance();
    auto& player = LocalPlayer();
    for (const auto& line : kit.PackItemDatas) {
        switch (line.ItemCategory) {
        case PackItemCategory::Bonus:
            break;
        case PackItemCategory::Bait:
            // Each bait is drawn separately, so the same one may come more than once. A bait line
            // that names a particular row gives nothing.
            for (int i = 0; i < line.Count && line.ItemIndex == -1; ++i)
                shop.GiveItem(line.CategoryIndex, GetScene().GetRandom().Range(0, kRandomBaitRows));
            break;
        case PackItemCategory::Money:
            player.SetMoney(player.Money() + line.Count);
            EconomyReports::Resource(ResourceFlow::Source, "silver", static_cast<float>(line.Count),
                                     "NewbieKit", kit.Name);
            break;
        // Rods, reels, lines and hooks: one piece for each line, whatever its count says.
        default:
            if (line.ItemIndex != -1)
                shop.GiveItem(line.CategoryIndex, line.ItemIndex);
        }
    }
}

void BankShopSystem::GiveCollectionItems(const PurchaseItem& kit) {
    // These name their items, so they can be granted without the collections being loaded.
    for (const auto& reward : kit.CollectionItems)
        Collections::GrantItem(CollectorId(), reward.ItemId, reward.Quantity);
    for (const auto& reward : kit.RandomCollectionItems) {
        // An empty list means that the collections aren't there yet. The draw needs their items
        // and chances, so the reward is kept in owedDraws_ and the collections are requested
        // below.
        if (Cloud::Instance()->Table<game::Collections>().AllCollections.empty())
            owedDraws_.push_back(reward);
        else
            DrawCollectionItems(reward);
    }
    // They are loaded only when something needs them.
    if (!owedDraws_.empty())
        Collections::GetAllCollections();
    Collections::GetInventory(CollectorId());
}

void BankShopSystem::DrawCollectionItems(const RandomCollectionReward& reward) {
    const auto* items =
        Cloud::Instance()->Table<game::Collections>().GetItemsFromCollection(reward.CollectionId);
    // DrawItem takes the last item as its fallback and so needs at least one. An unknown
    // collection costs the player this reward and leaves only the warning.
    if (!items || items->empty()) {
        engine::Log::Warning("[BankShopSystem] Collection with ID " + std::to_string(reward.CollectionId) +
                             " not found or is empty.");
        return;
    }
    // A quantity of 3 makes three independent draws, each granting one item, and repeats are
    // possible.
    for (int i = 0; i < reward.Quantity; ++i)
        Collections::GrantItem(CollectorId(), DrawItem(*items).itemId, 1);
}

} // namespace game::Systems
