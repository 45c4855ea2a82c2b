/*
 * A fixed catalogue of cosmetic items in three collections, with lookups by id and a description
 * as JSON. The tables are constant and live as long as the program, so the pointers and spans
 * handed out stay valid and are owned by nobody. A new item needs an id that no collection uses
 * yet, and its second number must be the id of the collection that lists it.
 */
#include "server/CosmeticCatalogue.h"

#include <algorithm>
#include <iterator>
#include <string_view>

namespace server {
namespace {

// The position is the rank that RarityRank returns, so the order matters.
constexpr std::string_view kRarities[] = {"common", "uncommon", "rare", "epic", "legendary"};

/// Ids are lasting: packs of the shop name some of them.
constexpr CosmeticItem kArctic[] = {
    {1, 1, "hat", "common", 40, "nightwatch", 2},     {2, 1, "boots", "uncommon", 30, "technician", 3},
    {3, 1, "pants", "rare", 17, "toughRod", 4},       {4, 1, "head", "epic", 9, "strongHook", 5},
    {5, 1, "jacket", "legendary", 4, "toughLine", 8},
};
// Each collection has one item of each rarity and one for each of the five slots, and its chances
// add up to 100: 40 + 30 + 17 + 9 + 4.
constexpr CosmeticItem kTropical[] = {
    {6, 2, "pants", "common", 40, "daywatch", 2},    {7, 2, "boots", "uncommon", 30, "traveler", 5},
    {8, 2, "jacket", "legendary", 4, "merchant", 8}, {9, 2, "hat", "rare", 17, "tastyBait", 4},
    {10, 2, "head", "epic", 9, "floatman", 3},
};
constexpr CosmeticItem kHalloween[] = {
    {11, 3, "hat", "common", 40, "storekeeper", 2},      {12, 3, "pants", "uncommon", 30, "nightwatch", 4},
    {13, 3, "jacket", "rare", 17, "forcefulPulling", 4}, {14, 3, "head", "epic", 9, "tastyBait", 5},
    {15, 3, "boots", "legendary", 4, "professional", 6},
};
const CosmeticCollection kCollections[] = {
    {1, "Arctic Explorer Set", "CasePolar", kArctic},
    {2, "Tropical Angler Set", "CaseTropical", kTropical},
    {3, "Halloween Set", "CasePirate", kHalloween},
};

} // namespace

std::span<const CosmeticCollection> CosmeticCollections() {
    return kCollections;
}

const CosmeticCollection* FindCollection(std::int64_t id) {
    const auto* found =
        std::find_if(std::begin(kCollections), std::end(kCollections),
                     [id](const CosmeticCollection& collection) { return collection.id == id; });
    return found == std::end(kCollections) ? nullptr : found;
}

// Searches all collections, since the id alone doesn't tell which one an item belongs to; the
// first match wins.
const CosmeticItem* FindCosmeticItem(std::int64_t id) {
    for (const CosmeticCollection& collection : kCollections)
        for (const CosmeticItem& item : collection.items)
            if (item.id == id)
                return &item;
    return nullptr;
}

// Compares the text, not the pointers, as the list holds string views: "epic" gives 3. A rarity
// that isn't in the list would give 5, one past the highest rank.
int RarityRank(const CosmeticItem& item) {
    return static_cast<int>(std::find(std::begin(kRarities), std::end(kRarities), item.rarity) - kRarities);
}

// The exchange group is the rarity itself, so items of equal rarity share a group across
// collections.
engine::Json Describe(const CosmeticItem& item) {
    return {{"slot", item.slot},
            {"rarity", item.rarity},
            {"base_drop_chance", item.dropChance},
            {"exchange_group", item.rarity},
            {"bonus_json", {{"bonusType", item.bonusType}, {"value", item.bonus}}}};
}

} // namespace server
