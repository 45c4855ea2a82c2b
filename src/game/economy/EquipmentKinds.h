#pragma once

#include "game/records/Enums.h"

#include <optional>
#include <string>

namespace game {

struct ShopValuesData;

/// The row of the equipment tables from which an item was made, found by its name.
struct EquipmentPlace {
    int table = 0;
    const ShopValuesData* row = nullptr;
};

/// Nothing for an unknown name, or before the tables are there.
[[nodiscard]] std::optional<EquipmentPlace> FindEquipment(const std::string& name);
/// Null when there is no such row.
[[nodiscard]] const ShopValuesData* FindEquipment(int table, int row);

/// The list of the inventory where items of a table belong. Nothing for a table that doesn't exist.
[[nodiscard]] std::optional<InventoryType> KindOfTable(int table);
[[nodiscard]] std::optional<InventoryType> KindOfItem(const std::string& name);

} // namespace game
