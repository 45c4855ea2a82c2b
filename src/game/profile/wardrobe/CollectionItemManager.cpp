/*
 * Turns the player's item records into outfits and lists, and changes what he wears. An outfit has
 * one entry for each category, in the order of `ItemCategory`, so callers may use the category as
 * an index. Equipping and taking off change the flags in the local records and send the same to
 * the server, then raise `OnEquipmentUpdated`, so views can follow without waiting for an answer.
 */
#include "game/profile/wardrobe/CollectionItemManager.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "game/core/Shortcuts.h"
#include "game/net/Cloud.h"
#include "game/platform/StoredData.h"
#include "game/profile/Collections.h"

#include <algorithm>

namespace game {
namespace {

using engine::Log;

// Null while there is no `Cloud`. The reading methods then answer with empty slots, an empty list
// or 0.
Collections* Table() {
    return Cloud::Instance() ? &Cloud::Instance()->Table<Collections>() : nullptr;
}

std::int64_t PlayerId() {
    return engine::json::ToInt64(Saved().UserUniqueId);
}

CosmeticItem EmptySlot(ItemCategory category) {
    CosmeticItem item;
    item.Name = NameOf(category);
    item.Type = category;
    item.IsCanSell = false;
    return item;
}

/// What was given away may still carry its flag.
bool IsWorn(const CollectionItem& item, ItemCategory category) {
    return item.isEquipped && item.quantity > 0 && MapSlotToCategory(item.slot) == category;
}

void TakeOff(Collections& table, ItemCategory category) {
    // Doesn't stop at the first match, so several flagged things in one category all come off. The
    // quantity isn't asked either: a flag left on something given away is cleared too.
    for (const auto& owned : table.PlayerItems)
        if (owned->isEquipped && MapSlotToCategory(owned->slot) == category) {
            owned->isEquipped = false;
            Collections::UnequipItem(PlayerId(), owned->itemId);
        }
}

} // namespace

Outfit CollectionItemManager::GetEquipmentItems() {
    Outfit outfit;
    const auto* table = Table();
    for (int i = 0; i < kItemCategoryCount; ++i) {
        const auto category = static_cast<ItemCategory>(i);
        // The empty slot goes in first, so the outfit is complete even without a table or a worn
        // item.
        CosmeticItem& slot = outfit.emplace_back(EmptySlot(category));
        if (!table)
            continue;
        const auto& items = table->PlayerItems;
        const auto worn = std::find_if(items.begin(), items.end(),
                                       [category](const auto& item) { return IsWorn(*item, category); });
        // The first worn record of the category counts; name and sale flag change only if `Set`
        // accepts it.
        if (worn != items.end() && slot.Set(**worn)) {
            slot.Name = (*worn)->slot;
            slot.IsCanSell = true;
        }
    }
    return outfit;
}

Outfit CollectionItemManager::OutfitOf(const std::vector<std::int64_t>& itemIds) {
    Outfit outfit;
    for (int i = 0; i < kItemCategoryCount; ++i)
        outfit.push_back(EmptySlot(static_cast<ItemCategory>(i)));
    for (const auto id : itemIds) {
        CosmeticItem item;
        const auto known = Table() ? Table()->FindItemById(id).first : nullptr;
        // Ids that aren't in the table, and records that `Set` refuses, leave their slot empty.
        if (!known || !item.Set(*known))
            continue;
        // An index of 0 marks a free slot, so the first id of a category wins: of two for the same
        // slot, the second finds it taken.
        if (auto& slot = outfit[static_cast<std::size_t>(item.Type)]; slot.Index == 0)
            slot = item;
    }
    return outfit;
}

std::vector<CosmeticItem> CollectionItemManager::GetCosmeticItems() {
    std::vector<CosmeticItem> items;
    if (const auto* table = Table())
        for (const auto& owned : table->PlayerItems) {
            CosmeticItem item;
            if (!item.Set(*owned))
                continue;
            item.Name = owned->slot;
            // Frozen things stay in the list but can't be sold. Those with a quantity of 0 are
            // listed too; callers that don't want them filter by `QuantityOf`.
            item.IsCanSell = !owned->isFrozen;
            items.push_back(std::move(item));
        }
    return items;
}

std::vector<CosmeticItem> CollectionItemManager::GetItemsByCategory(ItemCategory category) {
    auto items = GetCosmeticItems();
    std::erase_if(items, [category](const CosmeticItem& item) { return item.Type != category; });
    return items;
}

CosmeticItem CollectionItemManager::GetEquippedItem(ItemCategory category) {
    return GetEquipmentItems().at(static_cast<std::size_t>(category));
}

bool CollectionItemManager::IsItemEquipped(const CosmeticItem& item) {
    return GetEquippedItem(item.Type).Index == item.Index;
}

int CollectionItemManager::QuantityOf(int itemId) {
    if (const auto* table = Table())
        for (const auto& owned : table->PlayerItems)
            if (owned->itemId == itemId)
                return owned->quantity;
    // An unknown item counts as none, so callers needn't tell the two apart.
    return 0;
}

// Changes the local flag alone: no request goes out, no event is raised, and other things in the
// category keep their flags. Expects `Cloud` to exist.
void CollectionItemManager::Mark(std::int64_t itemId, bool isWorn) {
    for (const auto& owned : Table()->PlayerItems)
        if (owned->itemId == itemId)
            owned->isEquipped = isWorn;
}

void CollectionItemManager::EquipItem(const CosmeticItem& item) {
    auto* table = Table();
    if (!table || table->PlayerItems.empty())
        return Log::Warning("Нет предметов для экипировки.");
    // Must come before the new flag is set: if the item is already worn, taking off afterwards
    // would clear it again. When the item isn't found, the category is left with nothing on.
    TakeOff(*table, item.Type);
    const auto& items = table->PlayerItems;
    const auto found = std::find_if(items.begin(), items.end(),
                                    [&item](const auto& owned) { return owned->itemId == item.Index; });
    if (found == items.end()) {
        Log::Warning("Не найден предмет для экипировки: " + std::to_string(item.Index));
    } else {
        (*found)->isEquipped = true;
        Collections::EquipItem(PlayerId(), item.Index);
    }
    // Raised even when the item wasn't found, as the old one may have come off.
    table->OnEquipmentUpdated();
}

void CollectionItemManager::UnequipItem(ItemCategory category) {
    auto* table = Table();
    if (!table || table->PlayerItems.empty())
        return Log::Warning("Нет предметов для снятия экипировки.");
    TakeOff(*table, category);
    // Raised also when nothing was worn in the category, so listeners must bear a call without a
    // change.
    table->OnEquipmentUpdated();
}

} // namespace game
