/*
 * Collects five items of one rarity and hands them to the server as an exchange. `IsWanted` holds
 * the rules, and both the list of choices and `Add` go through it, so what is listed can also be
 * placed while a cell is empty. The owned quantities are asked for anew each time, never stored
 * here.
 */
#include "game/profile/wardrobe/ExchangeOffer.h"

#include "engine/base/Json.h"
#include "game/core/Shortcuts.h"
#include "game/platform/StoredData.h"
#include "game/profile/Collections.h"
#include "game/profile/wardrobe/CollectionItemManager.h"

#include <algorithm>

namespace game {

int ExchangeOffer::Count() const {
    return static_cast<int>(
        std::count_if(cells_.begin(), cells_.end(), [](const auto& cell) { return cell.has_value(); }));
}

int ExchangeOffer::FreeCount(const CosmeticItem& item) const {
    const auto placed = std::count_if(cells_.begin(), cells_.end(), [&item](const auto& cell) {
        return cell && cell->Index == item.Index;
    });
    // With 3 owned and 2 in the cells 1 is left. Below zero means that the player's list shrank
    // after the cells were filled.
    return CollectionItemManager::QuantityOf(item.Index) - static_cast<int>(placed);
}

bool ExchangeOffer::IsWanted(const CosmeticItem& item) const {
    if (item.CaseId == 0 || item.Rare == ItemRare::Legendary || FreeCount(item) <= 0)
        return false;
    // Empty cells agree with any rarity, so the first item placed decides what the others must be.
    return std::all_of(cells_.begin(), cells_.end(),
                       [&item](const auto& cell) { return !cell || cell->Rare == item.Rare; });
}

std::vector<CosmeticItem> ExchangeOffer::Choices() const {
    auto items = CollectionItemManager::GetCosmeticItems();
    std::erase_if(items, [this](const CosmeticItem& item) { return !IsWanted(item); });
    return items;
}

bool ExchangeOffer::Add(const CosmeticItem& item) {
    const auto empty =
        std::find_if(cells_.begin(), cells_.end(), [](const auto& cell) { return !cell.has_value(); });
    if (empty == cells_.end() || !IsWanted(item))
        return false;
    *empty = item;
    return true;
}

void ExchangeOffer::Remove(int cell) {
    cells_.at(static_cast<std::size_t>(cell)).reset();
}

std::vector<CosmeticItem> ExchangeOffer::Send() {
    // The player's list may have changed since the cells were filled.
    const bool isOwned = std::all_of(cells_.begin(), cells_.end(),
                                     [this](const auto& cell) { return cell && FreeCount(*cell) >= 0; });
    // Zero free is enough, since the cells' own items are already counted: 2 owned and 2 placed
    // passes, 1 owned and 2 placed gives -1 and sends nothing. An empty cell fails too, and the
    // cells stay as they are.
    if (!isOwned)
        return {};
    std::vector<CosmeticItem> offered;
    std::vector<std::int64_t> ids;
    for (const auto& cell : cells_) {
        offered.push_back(*cell);
        ids.push_back(cell->Index);
    }
    Collections::ExchangeItems(engine::json::ToInt64(Saved().UserUniqueId), ids);
    ClearExchangeItems();
    return offered;
}

} // namespace game
