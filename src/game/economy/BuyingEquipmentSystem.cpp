/*
 * Sells rows of the equipment tables for silver or gold and puts the goods into the player's
 * inventory. Both ways of buying check the row and the balance, then go through `GiveItem`, which
 * packs and mails can call directly. The table decides the inventory list, and that decides
 * whether an item stands alone or joins a pack. Each change is made to the local list and then
 * handed to `Inventories` as save data.
 */
#include "game/economy/BuyingEquipmentSystem.h"

#include "engine/base/Log.h"
#include "game/core/Audio.h"
#include "game/core/Shortcuts.h"
#include "game/economy/EconomyReports.h"
#include "game/economy/EquipmentKinds.h"
#include "game/economy/Inventories.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/records/ShopValuesData.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>

namespace game::Systems {
namespace {

// Stands in a row's silver price when silver can't buy it.
constexpr int kGoldOnly = -1;
constexpr int kLargestClientId = 2147483640; // excluded
constexpr int kCatchesPerPoint = 10;         // for each kilogram or percent of the rated value

} // namespace

const ShopValuesData* BuyingEquipmentSystem::FindRow(int categoryIndex, int itemIndex) {
    const auto* row = FindEquipment(categoryIndex, itemIndex);
    if (!row)
        engine::Log::Error("No equipment at table " + std::to_string(categoryIndex) + ", row " +
                           std::to_string(itemIndex) + ".");
    return row;
}

bool BuyingEquipmentSystem::BuyItemSilver(int currentTypeIndex, int currentValuesIndex) {
    const auto* row = FindRow(currentTypeIndex, currentValuesIndex);
    // The mark has to be caught before the balance is compared: -1 is below any normal balance, so
    // the item would be given and the player would gain 1 silver.
    if (!row || row->Price == kGoldOnly)
        return false;
    auto& player = LocalPlayer();
    if (row->Price > player.Money()) {
        Logger::Log("Недостаточно серебра");
        return false;
    }
    GiveItem(currentTypeIndex, currentValuesIndex);
    player.SetMoney(player.Money() - row->Price);
    PlaySound("buy");
    EconomyReports::Resource(ResourceFlow::Sink, "silver", static_cast<float>(row->Price), "Shop", row->Name);
    return true;
}

bool BuyingEquipmentSystem::BuyItemGold(int currentTypeIndex, int currentValuesIndex) {
    const auto* row = FindRow(currentTypeIndex, currentValuesIndex);
    if (!row)
        return false;
    auto& player = LocalPlayer();
    if (row->PriceGold > player.Gold()) {
        Logger::Log("Недостаточно золота");
        return false;
    }
    GiveItem(currentTypeIndex, currentValuesIndex);
    player.SetGold(player.Gold() - row->PriceGold);
    PlaySound("buy");
    EconomyReports::Resource(ResourceFlow::Sink, "gold", row->PriceGold, "Shop", row->Name);
    return true;
}

void BuyingEquipmentSystem::GiveItem(int categoryIndex, int itemIndex) {
    // `ChangedValue` becomes the value of the item; for hooks and baits it is the number of
    // pieces.
    if (const auto* row = FindRow(categoryIndex, itemIndex))
        AddToInventory(categoryIndex, row->Name, CreateInventoryData(row->Name, row->ChangedValue));
}

BuyingEquipmentSystem::Item BuyingEquipmentSystem::CreateInventoryData(const std::string& name, int value) {
    auto item = std::make_shared<InventoryData>();
    item->Name = name;
    item->Value = value;
    item->Count = 1;
    // Random and only provisional, from 1 up to but not including the limit.
    item->Id = GetScene().GetRandom().Range(1, kLargestClientId);
    // A rated value of 5 gives a fatigue of 50.
    item->Fatigue = value * kCatchesPerPoint;
    return item;
}

// The object itself goes into the list, not a copy, so the caller's pointer and the inventory
// share it.
void BuyingEquipmentSystem::AddToInventory(int categoryIndex, const std::string& itemName, const Item& data) {
    const auto kind = KindOfTable(categoryIndex);
    if (!kind) {
        engine::Log::Warning("Неизвестная категория: " + std::to_string(categoryIndex));
        return;
    }
    auto& items = LocalPlayer().Inventory().ListOf(*kind);
    if (*kind == InventoryType::Hooks || *kind == InventoryType::Baits)
        return AddOrUpdateStackableItem(items, itemName, data, *kind);
    items.push_back(data);
    Inventories::AddItem(*kind, data->ToSaveData());
    if (*kind == InventoryType::Accessories)
        LocalPlayer().FishCage().SetFishCageMaxFishes(); // a larger keep net
}

void BuyingEquipmentSystem::AddOrUpdateStackableItem(Inventory::Items& items, const std::string& itemName,
                                                     const Item& newData, InventoryType type) {
    // Replaces the count of 1 from `CreateInventoryData`: a pack with value 10 also gets count 10.
    newData->Count = newData->Value;
    const auto found =
        std::find_if(items.begin(), items.end(), [&](const auto& item) { return item->Name == itemName; });
    // A pack of 20 that is joined by 10 holds 30 and keeps its own id. The new object is dropped
    // and just the old one is sent on as an update. Names have to match exactly.
    if (found != items.end()) {
        (*found)->Value += newData->Value;
        Inventories::UpdateItem((*found)->ToSaveData());
        return;
    }
    items.push_back(newData);
    Inventories::AddItem(type, newData->ToSaveData());
}

} // namespace game::Systems
