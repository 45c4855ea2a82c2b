#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

/// The cosmetic collections: what can be won, what the player has.
namespace game {

struct CollectionItem {
    std::int64_t itemId = 0;
    std::int64_t collectionId = 0;
    int quantity = 0;
    std::string slot;
    std::string rarity;
    float baseDropChance = 0;
    std::optional<std::string> exchangeGroup;
    std::optional<std::string> bonusJson;
    bool isFrozen = false;
    bool isEquipped = false;

    [[nodiscard]] std::string ToString() const;
};

struct CollectionCase {
    std::int64_t collectionId = 0;
    std::string name;
    int quantity = 0; // how many the player holds; 0 in the catalogue
    std::string spriteName;
    std::vector<std::shared_ptr<CollectionItem>> items; // only in the catalogue
};

struct CollectionProgress {
    std::int64_t collectionId = 0;
    int openCount = 0;
    float cumulativeBonus = 0;
    std::optional<std::int64_t> lastItemId;
};

} // namespace game
