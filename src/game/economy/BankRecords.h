#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

struct ShopValuesData;

enum class PurchaseType {
    AdView = 0,
    Gold = 1,
    Silver = 2,
    Vip = 3,
    RemoveAd = 4,
    BeginnerKit = 5,
    CollectionCase = 6,
    StarterKit = 7
};

enum class PackItemCategory {
    Rod = 0,
    Reel = 1,
    Line = 2,
    Hook = 3,
    Bait = 4,
    Accessories = 5,
    Bonus = 6,
    Money = 7
};

/// One line of a kit.
struct PackItemData {
    PackItemCategory ItemCategory{};
    int CategoryIndex = 0;
    int ItemIndex = -1;    // -1: no certain row
    int Count = 1;         // of random baits; silver of money; percent of a bonus
    std::string BonusText; // key of its text

    /// Null when the line names no row, or there are no tables yet.
    [[nodiscard]] const ShopValuesData* GetShopValuesData() const;
    /// Key of its text.
    [[nodiscard]] std::string GetCategoryName() const;
};

struct CollectionItemReward {
    std::int64_t ItemId = 0;
    int Quantity = 0;
};

struct RandomCollectionReward {
    std::int64_t CollectionId = 0;
    int Quantity = 0; // draws
};

/// Something that the bank offers.
struct PurchaseItem {
    std::string Name; // key of its text
    int Id = 0;
    float Count = 0; // silver, gold or days, by its kind
    float Price =
        0; // adverts of `AdView`; gold of `Silver` and `CollectionCase`; all else has the store's price
    PurchaseType Type{};
    std::vector<PackItemData> PackItemDatas;
    std::vector<CollectionItemReward> CollectionItems;
    std::vector<RandomCollectionReward> RandomCollectionItems;
    int CurrentValue = 0; // adverts watched towards the next payment

    // In the player's language.
    [[nodiscard]] std::string GetName() const;
    [[nodiscard]] std::string GetPrice() const;
    [[nodiscard]] std::string GetLocalizedPrice() const { return GetPrice(); }
};

} // namespace game
