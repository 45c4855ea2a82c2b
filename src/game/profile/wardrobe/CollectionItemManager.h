#pragma once

#include "game/profile/wardrobe/CosmeticItem.h"

#include <cstdint>
#include <vector>

namespace game {

/// The player's clothes, as the server's list of collection items has them.
struct CollectionItemManager {
    /// Always five; a slot without an item has one of collection 0.
    [[nodiscard]] static Outfit GetEquipmentItems();
    /// What somebody else wears, by the ids of his items.
    [[nodiscard]] static Outfit OutfitOf(const std::vector<std::int64_t>& itemIds);
    /// All that the player owns, once each.
    [[nodiscard]] static std::vector<CosmeticItem> GetCosmeticItems();
    [[nodiscard]] static std::vector<CosmeticItem> GetItemsByCategory(ItemCategory category);
    [[nodiscard]] static CosmeticItem GetEquippedItem(ItemCategory category);
    [[nodiscard]] static bool IsItemEquipped(const CosmeticItem& item);
    /// How many of them the player has.
    [[nodiscard]] static int QuantityOf(int itemId);

    /// Here only, until the server's next list.
    static void Mark(std::int64_t itemId, bool isWorn);

    // At once, here and on the server.
    static void EquipItem(const CosmeticItem& item);
    static void UnequipItem(ItemCategory category);
};

} // namespace game
