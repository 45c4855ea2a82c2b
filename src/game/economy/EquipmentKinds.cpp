/*
 * Finds rows of the equipment tables, by name or by position, and tells which inventory list a
 * table's items belong to. Every lookup goes through `FindTable`, so tables that aren't loaded and
 * numbers out of range give an empty result rather than a failure. The rows found are pointers
 * into the tables of `AssetsSystem`, not copies, and hold only as long as those tables stay
 * unchanged.
 */
#include "game/economy/EquipmentKinds.h"

#include "game/core/AssetsSystem.h"

#include <algorithm>

namespace game {
namespace {

// Where a name stands in several tables, the first one here decides.
constexpr EquipmentTable kSearchOrder[] = {
    EquipmentTable::FloatRods,     EquipmentTable::SpinningRods, EquipmentTable::BottomRods,
    EquipmentTable::ExclusiveRods, EquipmentTable::Reels,        EquipmentTable::ExclusiveReels,
    EquipmentTable::Lines,         EquipmentTable::Hooks,        EquipmentTable::Leashes,
    EquipmentTable::Feeders,       EquipmentTable::Baits,        EquipmentTable::SpinningBaits,
    EquipmentTable::Accessories};

const std::vector<ShopValuesData>* FindTable(int table) {
    const auto* assets = AssetsSystem::Instance();
    if (!assets || table < 0 || table >= static_cast<int>(assets->EquipmentTablesV2.size()))
        return nullptr;
    return &assets->EquipmentTablesV2[table];
}

} // namespace

std::optional<EquipmentPlace> FindEquipment(const std::string& name) {
    for (const auto number : kSearchOrder) {
        const auto* rows = FindTable(static_cast<int>(number));
        // A table that isn't there is passed over and the search goes on with the next one.
        if (!rows)
            continue;
        const auto found =
            std::find_if(rows->begin(), rows->end(), [&](const auto& row) { return row.Name == name; });
        if (found != rows->end())
            return EquipmentPlace{static_cast<int>(number), &*found};
    }
    return std::nullopt;
}

const ShopValuesData* FindEquipment(int table, int row) {
    const auto* rows = FindTable(table);
    // A table of 5 rows accepts 0 to 4. The -1 that a kit line carries by default gives null.
    return rows && row >= 0 && row < static_cast<int>(rows->size()) ? &(*rows)[row] : nullptr;
}

// Several tables share a list. Leashes and feeders count as hooks, so in `BuyingEquipmentSystem`
// they are stacked like hooks. A number that matches no case falls through to the empty result.
std::optional<InventoryType> KindOfTable(int table) {
    switch (static_cast<EquipmentTable>(table)) {
    case EquipmentTable::FloatRods:
    case EquipmentTable::SpinningRods:
    case EquipmentTable::BottomRods:
    case EquipmentTable::ExclusiveRods:
        return InventoryType::Rods;
    case EquipmentTable::Reels:
    case EquipmentTable::ExclusiveReels:
        return InventoryType::Reels;
    case EquipmentTable::Lines:
        return InventoryType::Lines;
    case EquipmentTable::Hooks:
    case EquipmentTable::Leashes:
    case EquipmentTable::Feeders:
        return InventoryType::Hooks;
    case EquipmentTable::Baits:
    case EquipmentTable::SpinningBaits:
        return InventoryType::Baits;
    case EquipmentTable::Accessories:
        return InventoryType::Accessories;
    }
    return std::nullopt;
}

// The name leads to its table and the table to the list, so for a name in several tables the
// search order decides.
std::optional<InventoryType> KindOfItem(const std::string& name) {
    const auto place = FindEquipment(name);
    return place ? KindOfTable(place->table) : std::nullopt;
}

} // namespace game
