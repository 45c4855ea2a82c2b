/*
 * Turns the server's collection items into clothes with typed slots and rarities, and gives the
 * names and colours that belong to them. The word tables are read both ways: an enum value picks a
 * word by its position, and a word is searched for to get the position back. Unknown words fall
 * back to a hat, to common rarity or to neutral colours, so callers need no error path; ids that
 * don't fit are refused.
 */
#include "game/profile/wardrobe/CosmeticItem.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "game/profile/CollectionRecords.h"

#include <array>
#include <limits>

namespace game {
namespace {

// In the order of the enum's numbers, because `NameOf` uses the value as an index; `at` throws for
// a value outside the table.
constexpr std::array kCategories{"Hat", "Head", "Jacket", "Pants", "Boots"};
constexpr std::array kRarities{"common", "uncommon", "rare", "epic", "legendary"};
constexpr std::array<ItemRareColors::Pair, 5> kColors{{{"#4b3a26", "#88765d"},
                                                       {"#024b23", "#317424"},
                                                       {"#11348b", "#0f68f4"},
                                                       {"#6d1682", "#9f39d2"},
                                                       {"#8f3210", "#ee8b00"}}};
constexpr ItemRareColors::Pair kUnknownColors{"gray", "white"};

bool Fits(std::int64_t id) {
    return id >= std::numeric_limits<std::int32_t>::min() && id <= std::numeric_limits<std::int32_t>::max();
}

/// -1 when there is no such word.
int PositionOf(std::string_view rarity) {
    for (std::size_t i = 0; i < kRarities.size(); ++i)
        if (rarity == kRarities[i])
            return static_cast<int>(i);
    return -1;
}

} // namespace

bool CosmeticItem::Set(const CollectionItem& item) {
    // Both ids are checked before the first write, so a refused record leaves the item as it was
    // and can't be stored with a cut-off id.
    if (!Fits(item.itemId) || !Fits(item.collectionId)) {
        engine::Log::Warning("No such clothes: " + item.ToString());
        return false;
    }
    Index = static_cast<std::int32_t>(item.itemId);
    CaseId = static_cast<std::int32_t>(item.collectionId);
    Type = MapSlotToCategory(item.slot);
    Rare = ParseItemRare(item.rarity);
    Name.clear();
    IsCanSell = false;
    return true;
}

std::string CosmeticItem::ToString() const {
    std::string rare = NameOf(Rare);
    // Works because every rarity word starts with a small ASCII letter: "rare" becomes "Rare".
    rare[0] = static_cast<char>(rare[0] - 'a' + 'A');
    return std::string("Type: ") + NameOf(Type) + " | Rare: " + rare + " | Index: " + std::to_string(Index);
}

const char* NameOf(ItemCategory category) {
    return kCategories.at(static_cast<std::size_t>(category));
}

const char* NameOf(ItemRare rare) {
    return kRarities.at(static_cast<std::size_t>(rare));
}

ItemCategory MapSlotToCategory(std::string_view slot) {
    const std::string name = engine::text::ToLower(std::string(slot));
    if (name == "jacket")
        return ItemCategory::Jacket;
    if (name == "head" || name == "face")
        return ItemCategory::Head;
    if (name == "pants" || name == "trousers")
        return ItemCategory::Pants;
    return name == "boots" ? ItemCategory::Boots : ItemCategory::Hat;
}

ItemRare ParseItemRare(std::string_view rarity) {
    // Case doesn't matter here, unlike in the colour lookup by word: "Epic" gives position 3 and
    // so `ItemRare::Epic`.
    const int position = PositionOf(engine::text::ToLower(std::string(rarity)));
    return position < 0 ? ItemRare::Common : static_cast<ItemRare>(position);
}

ItemRareColors::Pair ItemRareColors::GetColors(ItemRare rare) {
    const auto position = static_cast<std::size_t>(rare);
    return position < kColors.size() ? kColors[position] : kUnknownColors;
}

ItemRareColors::Pair ItemRareColors::GetColors(std::string_view rarity) {
    const int position = PositionOf(rarity);
    return position < 0 ? kUnknownColors : kColors[static_cast<std::size_t>(position)];
}

} // namespace game
