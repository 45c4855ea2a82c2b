#pragma once

#include "game/Namespaces.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

/// What the player's figure wears, in the words that all its windows share.
namespace game {

struct CollectionItem;

enum class ItemCategory : std::int32_t { Hat = 0, Head = 1, Jacket = 2, Pants = 3, Boots = 4 };
inline constexpr int kItemCategoryCount = 5;

enum class ItemRare : std::int32_t { Common = 0, Uncommon = 1, Rare = 2, Epic = 3, Legendary = 4 };

struct CosmeticItem {
    std::int32_t CaseId = 0; // the collection, and with it the look; 0 for an empty slot
    std::string Name;
    std::int32_t Index = 0; // the server's id
    ItemRare Rare = ItemRare::Common;
    ItemCategory Type = ItemCategory::Hat;
    bool IsCanSell = true;

    /// Takes over what the server says. False, and no change, when its ids don't fit.
    bool Set(const CollectionItem& item);
    [[nodiscard]] std::string ToString() const;
};

/// Five items in the order of `ItemCategory`; empty slots are items of collection 0.
using Outfit = std::vector<CosmeticItem>;

/// "Hat", "Head", …
[[nodiscard]] const char* NameOf(ItemCategory category);
/// "common", "uncommon", …: the server's word and the text's key.
[[nodiscard]] const char* NameOf(ItemRare rare);
/// By the server's name of a slot; an unknown one is a hat.
[[nodiscard]] ItemCategory MapSlotToCategory(std::string_view slot);
[[nodiscard]] ItemRare ParseItemRare(std::string_view rarity);

struct ItemRareColors {
    /// The dark and the light colour, as hex texts.
    using Pair = std::pair<const char*, const char*>;
    [[nodiscard]] static Pair GetColors(ItemRare rare);
    /// By the server's word, in lower case only.
    [[nodiscard]] static Pair GetColors(std::string_view rarity);
};

} // namespace game
