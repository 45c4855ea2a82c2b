#pragma once

#include "game/records/Enums.h"
#include "game/records/Records.h"

#include <string>

namespace game {

class Tackle;

/// One item of the player's tackle. Items are shared: a fitted one is in the inventory's list and in the rod
/// set's slot.
struct InventoryData {
    std::string Name; // of its row in the equipment tables
    int Id = 0;       // the client's until the server has confirmed the item
    int Value = 0;    // kilograms of rods and lines, percent of reels, how many hooks or baits are left
    int Count = 0;    // the size of the pack; never changes
    game::Tackle* Tackle = nullptr;
    bool IsUsing = false;
    float Depreciation = 100; // durability in percent; gone at 0
    int Fatigue = 0;          // catches until the durability drops

    void AddDepreciation(float amount) { Depreciation -= amount; }
    /// One catch.
    void AddFatigue();
    void Destroy() { Depreciation = 0; }
    /// Of a rod.
    [[nodiscard]] RodType GetRodType() const;
    /// What it is good for, in a line and in the player's language.
    [[nodiscard]] std::string GetDescription() const;
    /// For the log.
    [[nodiscard]] std::string ToString() const;

    [[nodiscard]] InventorySaveData ToSaveData() const;
};

} // namespace game
