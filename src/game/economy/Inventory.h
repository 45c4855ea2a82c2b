#pragma once

#include "engine/base/Event.h"
#include "game/Namespaces.h"
#include "game/economy/InventoryData.h"

#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace game::GameLogic {

/// All of the player's tackle, by kind and in the order in which it came. The player owns it. The server's
/// table of items fills it and gives new items their ids; repairs and removals are told to that table at
/// once.
class Inventory {
public:
    using Item = std::shared_ptr<InventoryData>;
    using Items = std::vector<Item>;

    Inventory();
    ~Inventory();
    Inventory(const Inventory&) = delete;
    Inventory& operator=(const Inventory&) = delete;

    Items Rods;
    Items Reels;
    Items Lines;
    Items Hooks;
    Items Baits;
    Items Accessories;

    [[nodiscard]] Items& ListOf(InventoryType type);
    /// The position in its list; -1 when there is none.
    [[nodiscard]] std::pair<InventoryType, int> GetItemIndex(InventoryType inventoryType, int id);

    /// Builds the lists anew from the save record and fits the items to the rod sets.
    void Load();

    /// In gold. Only rods, reels and lines can be repaired; all else costs nothing.
    [[nodiscard]] static float GetRepairCost(float itemPrice, float itemDurability);
    [[nodiscard]] static float GetRepairCost(const InventoryData& item);
    /// False, and `OnRepairRefused`, when the player lacks the gold.
    bool RepairItem(const Item& item, float repairCost);
    /// Takes it off the rod set, too.
    void RemoveItem(Item item);

    /// For the log.
    [[nodiscard]] std::string ToString() const;

    /// The reason, in the player's language: to be shown where the repair was asked for.
    engine::Event<const std::string&> OnRepairRefused;
    /// An item was repaired or removed: what shows the rod sets has to be made anew.
    engine::Event<> OnItemsChanged;

private:
    void ReplaceId(InventoryType type, int oldId, int newId);

    engine::Connections connections_;
};

} // namespace game::GameLogic
