/*
 * Turns the contents of a kit into pairs of text and picture. DescribeKit walks the kit's three
 * lists in a fixed order, and the type of each entry selects the Describe overload that handles
 * it. Pictures come from AssetsSystem and collection names from a table in Cloud. When either
 * cannot supply something, the entry stays in the result with a null picture, a placeholder or no
 * text, so positions still match the kit's lists.
 */
#include "game/economy/ui/KitContents.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/economy/BankRecords.h"
#include "game/net/Cloud.h"
#include "game/profile/Collections.h"
#include "game/records/ShopValuesData.h"

namespace game {
namespace {

SpriteRef TacklePicture(const char* name) {
    const auto* assets = AssetsSystem::Instance();
    return assets ? assets->GetSpriteByNameCompare(name) : nullptr;
}

SpriteRef MenuPicture(const char* name) {
    const auto* assets = AssetsSystem::Instance();
    return assets ? assets->GetMainMenuSpriteByName(name) : nullptr;
}

// Rods, reels and lines show the value from their shop row, while baits and money show their own
// Count. A bait with Count 20 starts with "20", and a reel whose ChangedValue is 15 ends in "15%".
KitContent Describe(const PackItemData& line) {
    const std::string name = LocalText(line.GetCategoryName());
    const std::string count = std::to_string(line.Count);
    const auto* row = line.GetShopValuesData();
    // The row may be null; the value is then empty, and the name and unit are still written.
    const std::string value = row ? std::to_string(row->ChangedValue) : "";
    switch (line.ItemCategory) {
    case PackItemCategory::Rod:
        return {name + " " + value + " " + LocalText("kg"), TacklePicture("fishing-rod")};
    case PackItemCategory::Reel:
        return {name + " " + value + "%", TacklePicture("fishing-reel")};
    case PackItemCategory::Line:
        return {name + " " + value + " " + LocalText("kg"), TacklePicture("fishing-reel (1)")};
    case PackItemCategory::Hook:
        return {name + " " + (row ? row->EscapeChance() : "%"), TacklePicture("fishing-hook")};
    case PackItemCategory::Bait:
        return {count + " " + name, TacklePicture("earthw")};
    case PackItemCategory::Money:
        return {count + " " + name, TacklePicture("coin (1)")};
    case PackItemCategory::Bonus: {
        // The search runs on the untranslated key, so the result does not depend on the player's
        // language. With Count 10, a key containing "chance" gets " 10%" after its translation.
        const bool hasPercent = line.BonusText.find("chance") != std::string::npos;
        return {LocalText(line.BonusText) + (hasPercent ? " " + count + "%" : ""),
                MenuPicture("PictoIconSymbolPlus")};
    }
    case PackItemCategory::Accessories:
        break;
    }
    // Accessories end here too, and their empty content still takes a position in the result.
    return {};
}

const Collections* FindCollections() {
    auto* cloud = Cloud::Instance();
    return cloud ? &cloud->Table<Collections>() : nullptr;
}

std::string CollectionName(std::int64_t id) {
    const auto* collections = FindCollections();
    const auto* collection = collections ? collections->FindCollectionById(id) : nullptr;
    return collection ? LocalText(collection->name) : "...";
}

// Slot and rarity are translated separately and share the first line; the collection's name stands
// in brackets on the second.
KitContent Describe(const CollectionItemReward& reward) {
    const auto* collections = FindCollections();
    if (!collections)
        return {};
    const auto [item, collectionId] = collections->FindItemById(reward.ItemId);
    if (!item)
        return {};
    return {LocalText(item->slot) + " (" + LocalText(item->rarity) + ")\n(" + CollectionName(collectionId) +
                ")",
            MenuPicture("jacket")};
}

// Needs no item lookup, so it gives text even without the Cloud table; the collection's name is
// then "...".
KitContent Describe(const RandomCollectionReward& reward) {
    return {LocalText("random_item1") + " " + std::to_string(reward.Quantity) + " " + LocalText("pcs") +
                "\n(" + CollectionName(reward.CollectionId) + ")",
            MenuPicture("jacket")};
}

} // namespace

// RookieKitsWindow splits this list by position, and the shop's kit cells fill their slots by
// index. Reordering the loops or skipping an entry would put texts in the wrong place.
std::vector<KitContent> DescribeKit(const PurchaseItem& kit) {
    std::vector<KitContent> contents;
    for (const auto& line : kit.PackItemDatas)
        contents.push_back(Describe(line));
    for (const auto& reward : kit.CollectionItems)
        contents.push_back(Describe(reward));
    for (const auto& reward : kit.RandomCollectionItems)
        contents.push_back(Describe(reward));
    return contents;
}

} // namespace game
