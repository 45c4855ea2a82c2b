#pragma once

#include "game/records/ShopValuesData.h"

#include <initializer_list>
#include <string>
#include <vector>

namespace engine {
class Files;
}

namespace game {

/// Positions in `EquipmentTablesV2`.
enum class EquipmentTable {
    FloatRods = 0,
    SpinningRods = 1,
    BottomRods = 2,
    Reels = 3,
    Lines = 4,
    Hooks = 5,
    Leashes = 6,
    Feeders = 7,
    Baits = 8,
    SpinningBaits = 9,
    Accessories = 10,
    ExclusiveRods = 11,
    ExclusiveReels = 12
};

/// All tackle there is, in the thirteen lists of the shop's categories. Read once and never changed.
/// Null is the answer for a name that is in none of the lists asked. Names are compared exactly.
class EquipmentTables {
public:
    std::vector<std::vector<ShopValuesData>> EquipmentTablesV2;
    /// From "tables/equipment", in the order of the files' names. A row that can't be read is logged and left
    /// out.
    void GetEquipmentTablesV2(const engine::Files& files);
    /// One file, by its position among them.
    [[nodiscard]] static std::vector<ShopValuesData> ReadTable(const std::string& csv, int file);

    [[nodiscard]] const ShopValuesData* GetRodByName(const std::string& name) const;
    [[nodiscard]] const ShopValuesData* GetReelByName(const std::string& name) const;
    [[nodiscard]] const ShopValuesData* GetLineByName(const std::string& name) const;
    /// Hooks, leashes and feeders.
    [[nodiscard]] const ShopValuesData* GetHookByName(const std::string& name) const;
    /// Baits, lures and accessories.
    [[nodiscard]] const ShopValuesData* GetBaitByName(const std::string& name) const;
    [[nodiscard]] const ShopValuesData* GetItemByName(const std::string& name) const;
    /// 0 rod, 1 reel, 2 line, 3 hook, 4 bait or accessory, -1 none of them.
    [[nodiscard]] int GetItemTypeByName(const std::string& name) const;
    [[nodiscard]] const ShopValuesData* GetHookStatByName(const std::string& itemName) const {
        return GetHookByName(itemName);
    }

private:
    [[nodiscard]] const ShopValuesData* Find(const std::string& name,
                                             std::initializer_list<EquipmentTable> tables) const;
};

} // namespace game
