/*
 * Keeps the live tackle as shared items, so that a list and a rod set's slot show the same object.
 * Load copies the save record into the lists when the server's table has arrived, and a later id
 * change is written into the item itself. Repairs and removals alter the items first, then tell
 * the server through Inventories, and last raise OnItemsChanged, so that listeners find the
 * finished state. RepairItem takes the price from its caller and doesn't work it out again.
 */
#include "game/economy/Inventory.h"

#include "game/core/Shortcuts.h"
#include "game/economy/EconomyReports.h"
#include "game/economy/EquipmentKinds.h"
#include "game/economy/Inventories.h"
#include "game/fishing/catch/Tackle.h"
#include "game/net/Cloud.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/records/ShopValuesData.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>

namespace game::GameLogic {
namespace {

constexpr float kRepairShare = 0.8f; // of the price of a new item

constexpr InventoryType kInventoryTypes[] = {InventoryType::Rods,  InventoryType::Reels,
                                             InventoryType::Lines, InventoryType::Hooks,
                                             InventoryType::Baits, InventoryType::Accessories};

bool IsRepairable(InventoryType type) {
    return type == InventoryType::Rods || type == InventoryType::Reels || type == InventoryType::Lines;
}

/// Null for accessories: a rod set has no place for them.
Tackle::Item* SlotOf(Tackle& tackle, InventoryType type) {
    const auto slots = tackle.Slots();
    // Kinds count from 1 and slots from 0: rods are in slot 0, baits in slot 4.
    const auto position = static_cast<std::size_t>(type) - 1;
    return position < slots.size() ? slots[position] : nullptr;
}

const std::vector<InventorySaveData>& StoredListOf(const StoredData& saved, InventoryType type) {
    switch (type) {
    case InventoryType::Rods:
        return saved.Rods;
    case InventoryType::Reels:
        return saved.Reels;
    case InventoryType::Lines:
        return saved.Lines;
    case InventoryType::Hooks:
        return saved.Hooks;
    case InventoryType::Baits:
        return saved.Baits;
    case InventoryType::Accessories:
        break;
    }
    return saved.Accessories;
}

} // namespace

Inventory::Inventory() {
    auto* cloud = Cloud::Instance();
    if (!cloud)
        return;
    // Both handlers capture this, so the inventory must stay at one address while they are
    // connected. Without a cloud nothing is connected, and the lists are filled only if Load is
    // called directly.
    connections_ += cloud->Table<Inventories>().OnItemsReceived.Connect([this] { Load(); });
    connections_ += cloud->Table<Inventories>().OnItemIdChanged.Connect(
        [this](InventoryType type, int oldId, int newId) { ReplaceId(type, oldId, newId); });
}

Inventory::~Inventory() = default;

Inventory::Items& Inventory::ListOf(InventoryType type) {
    switch (type) {
    case InventoryType::Rods:
        return Rods;
    case InventoryType::Reels:
        return Reels;
    case InventoryType::Lines:
        return Lines;
    case InventoryType::Hooks:
        return Hooks;
    case InventoryType::Baits:
        return Baits;
    case InventoryType::Accessories:
        break;
    }
    return Accessories;
}

// The first item with this id counts. The position holds only until the list changes, so use it at
// once.
std::pair<InventoryType, int> Inventory::GetItemIndex(InventoryType inventoryType, int id) {
    const auto& items = ListOf(inventoryType);
    const auto found =
        std::find_if(items.begin(), items.end(), [id](const auto& item) { return item->Id == id; });
    return {inventoryType, found == items.end() ? -1 : static_cast<int>(found - items.begin())};
}

void Inventory::ReplaceId(InventoryType type, int oldId, int newId) {
    // The item is changed in place, so a rod set that holds it sees the new id too. An id that
    // isn't in the list changes nothing.
    if (const int index = GetItemIndex(type, oldId).second; index >= 0)
        ListOf(type)[index]->Id = newId;
}

void Inventory::Load() {
    auto* game = Game::Instance();
    for (const auto type : kInventoryTypes) {
        auto& items = ListOf(type);
        items.clear();
        for (const auto& stored : StoredListOf(OrvexSDK::Saves()->StoredData, type)) {
            auto item = std::make_shared<InventoryData>();
            item->Name = stored.Name;
            item->Id = stored.Id;
            item->Value = stored.Value;
            item->Count = stored.Count;
            item->IsUsing = stored.IsUsing;
            item->Depreciation = stored.Depreciation;
            item->Fatigue = stored.Fatigue;
            // The record names the rod set only by its id. Without a game there are no rod sets to
            // look in, and the item stays unfitted.
            item->Tackle = game ? game->GetTackleById(stored.TackleId) : nullptr;
            items.push_back(item);
            if (auto* slot = item->Tackle ? SlotOf(*item->Tackle, type) : nullptr) {
                *slot = item;
                item->IsUsing = true;
            }
        }
    }
}

float Inventory::GetRepairCost(float itemPrice, float itemDurability) {
    // At a price of 50 and a durability of 75, the missing 25 percent cost 25 * 0.01 * 50 * 0.8 =
    // 10 gold before rounding; an undamaged item costs nothing.
    return Player::RoundGold((100 - itemDurability) * 0.01f * itemPrice * kRepairShare);
}

float Inventory::GetRepairCost(const InventoryData& item) {
    const auto place = FindEquipment(item.Name);
    if (!place || !IsRepairable(*KindOfTable(place->table)))
        return 0;
    return GetRepairCost(place->row->PriceGold, item.Depreciation);
}

bool Inventory::RepairItem(const Item& item, float repairCost) {
    // Compares the pointers, so another item of the same name doesn't count.
    const auto holds = [&](const auto type) {
        const auto& items = ListOf(type);
        return std::find(items.begin(), items.end(), item) != items.end();
    };
    // It may have broken while the player was asked.
    if (std::none_of(std::begin(kInventoryTypes), std::end(kInventoryTypes), holds))
        return false;
    auto& player = LocalPlayer();
    if (repairCost > player.Gold()) {
        OnRepairRefused(LocalText("Not enough gold!"));
        return false;
    }
    player.SetGold(player.Gold() - repairCost);
    EconomyReports::Resource(ResourceFlow::Sink, "gold", repairCost, "Repair", "repair");
    if (const auto kind = KindOfItem(item->Name); kind && IsRepairable(*kind))
        item->Depreciation = 100;
    // Has to follow the change of durability, since the record is made from the item as it is now.
    Inventories::UpdateItem(item->ToSaveData());
    OnItemsChanged();
    return true;
}

// Taken by value: this copy keeps the item alive after the lists and slots have let go of it, even
// if the caller passed an element of one of the lists.
void Inventory::RemoveItem(Item item) {
    if (!item)
        return;
    for (const auto type : kInventoryTypes)
        std::erase(ListOf(type), item);
    // One pack of hooks or baits may be on both.
    for (Tackle* tackle : Game::Instance()->Tackles())
        for (auto* slot : tackle->Slots())
            if (*slot == item)
                *slot = nullptr;
    Inventories::RemoveItem(item->ToSaveData());
    OnItemsChanged();
}

std::string Inventory::ToString() const {
    std::string text;
    for (const auto* items : {&Rods, &Reels, &Lines, &Hooks, &Baits, &Accessories}) {
        // Hooks and baits are used up, so what is left of them is shown; Count would give the size
        // of the pack.
        const bool isStack = items == &Hooks || items == &Baits;
        for (const auto& item : *items)
            text += "[" + item->Name + ":" + std::to_string(isStack ? item->Value : item->Count) + "],";
        text += "\n";
    }
    return text;
}

} // namespace game::GameLogic
