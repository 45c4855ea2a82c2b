/*
 * Holds the bank's offers as constant tables and builds purchase records from them on request.
 * Each call returns new objects, so a caller may change what it gets without touching the tables
 * or another caller's copy. Simple offers are copied row by row through Make, while kits go
 * through MakeKit, which turns the columns of a row into a list of contents. Some extras are then
 * added to kits by their position in the list, so the order of the kit tables matters.
 */
#include "game/economy/BankCatalogue.h"

#include "game/core/AssetsSystem.h"

namespace game::bankCatalogue {
namespace {

constexpr int kExchangeId = -1; // exchanges have none

struct AdRow {
    int silver;
    int adverts;
};
// Feeds both the offers and their counters, which keeps the two in step. A seventh row would also
// need a higher kOffers in AdRewards.cpp, which reads no more than six from the server.
constexpr AdRow kAds[]{{150, 3}, {275, 5}, {420, 7}, {585, 9}, {770, 11}, {975, 13}};

struct PackRow {
    int id;
    const char* name;
    // The meaning depends on the type: an amount of gold or silver, days of VIP, or 1 for a kit.
    float count;
    float price; // counts for the title of a supporter; what is paid, the store decides
};
// BankShopSystem::GetPurchases sorts packs by ranges of ids, 1 to 8 for gold and 51 to 55 for VIP.
// A new row outside its range wouldn't be given.
constexpr PackRow kGolds[]{{1, "5 Gold", 5, 49},       {2, "11 Gold", 11, 99},
                           {3, "22 Gold", 22, 189},    {4, "55 Gold", 55, 449},
                           {5, "115 Gold", 115, 899},  {6, "240 Gold", 240, 1790},
                           {7, "500 Gold", 500, 3490}, {8, "1040 Gold", 1040, 6990}};
constexpr PackRow kVips[]{{51, "VIP3Day", 3, 99},
                          {52, "VIP7Day", 7, 199},
                          {53, "VIP30Day", 30, 599},
                          {54, "VIP90Day", 90, 1490},
                          {55, "VIP365Day", 365, 4490}};
constexpr PackRow kRemoveAd{301, "Permanently disable ads", 1, 299};
constexpr PackRow kStarterKit{201, "Starter kit", 1, 199};

/// Rows of the equipment tables.
struct KitRow {
    PackRow pack;
    EquipmentTable rodTable;
    int rod;
    int reel;
    int line;
    int hook;
    int randomBaits;
    int silver;
};
constexpr KitRow kKits[]{
    {{111, "first_cast", 1, 149}, EquipmentTable::FloatRods, 2, 2, 6, 2, 5, 0},
    {{112, "fishermans_path", 1, 299}, EquipmentTable::FloatRods, 5, 5, 9, 4, 7, 1000},
    {{113, "lord_of_the_depths", 1, 499}, EquipmentTable::FloatRods, 9, 7, 13, 5, 10, 2000},
    {{114, "carp_king", 1, 799}, EquipmentTable::FloatRods, 10, 8, 14, 6, 15, 3000},
    {{115, "shadow_of_the_depths", 1, 1290}, EquipmentTable::FloatRods, 16, 10, 16, 7, 20, 4000},
    {{116, "legend_of_the_river", 1, 4990}, EquipmentTable::ExclusiveRods, 0, 12, 31, 8, 50, 15000}};
constexpr KitRow kBeginnerKits[]{
    {{101, "Newbie", 1, 99}, EquipmentTable::FloatRods, 1, 1, 18, 1, 5, 0},
    {{102, "Experienced", 1, 199}, EquipmentTable::FloatRods, 3, 2, 8, 2, 7, 0},
    {{103, "Expert", 1, 399}, EquipmentTable::FloatRods, 6, 6, 10, 3, 10, 2500},
    {{104, "Master", 1, 599}, EquipmentTable::FloatRods, 8, 7, 12, 5, 12, 4000},
    {{105, "Legend", 1, 899}, EquipmentTable::FloatRods, 12, 9, 14, 7, 15, 6000}};

// The ids repeat those of the first gold packs, so the type is needed to tell them apart.
constexpr PackRow kCollections[]{{1, "Arctic Explorer Set", 1, 20},
                                 {2, "Tropical Angler Set", 1, 20},
                                 {3, "Halloween Set", 1, 20}}; // gold

PurchaseItem Make(const PackRow& row, PurchaseType type) {
    PurchaseItem item;
    item.Name = row.name;
    item.Id = row.id;
    item.Count = row.count;
    item.Price = row.price;
    item.Type = type;
    return item;
}

// Taking the array by reference keeps its length, so a new row in a table is picked up without a
// count to maintain.
template <std::size_t Size>
std::vector<PurchaseItem> Make(const PackRow (&rows)[Size], PurchaseType type) {
    std::vector<PurchaseItem> items;
    for (const auto& row : rows)
        items.push_back(Make(row, type));
    return items;
}

PurchaseItem MakeKit(const KitRow& row) {
    const auto tackle = [](PackItemCategory category, EquipmentTable table, int index) {
        return PackItemData{category, static_cast<int>(table), index};
    };
    PurchaseItem kit = Make(row.pack, PurchaseType::BeginnerKit);
    // The number of the table travels as the category index, which GiveTackle passes on to the
    // shop. For baits the -1 asks for random ones, as many as the count says.
    kit.PackItemDatas = {
        tackle(PackItemCategory::Rod, row.rodTable, row.rod),
        tackle(PackItemCategory::Reel, EquipmentTable::Reels, row.reel),
        tackle(PackItemCategory::Line, EquipmentTable::Lines, row.line),
        tackle(PackItemCategory::Hook, EquipmentTable::Hooks, row.hook),
        {PackItemCategory::Bait, static_cast<int>(EquipmentTable::Baits), -1, row.randomBaits}};
    // Kits without silver get no money line: kit 101 ends with five lines, kit 103 with six.
    if (row.silver > 0)
        kit.PackItemDatas.push_back({PackItemCategory::Money, 0, -1, row.silver});
    return kit;
}

void AddBonus(PurchaseItem& kit, const char* text, int percent = 1) {
    // GiveTackle skips lines of this category, so a bonus adds nothing to the player's tackle or
    // money.
    kit.PackItemDatas.push_back({PackItemCategory::Bonus, 0, -1, percent, text});
}

} // namespace

std::vector<PurchaseItem> MakeViewAds() {
    std::vector<PurchaseItem> offers;
    // Ids follow from the number of offers made so far, 1 to 6. The count carries the silver and
    // the price carries the adverts, so the first offer has count 150 and price 3.
    for (const auto& row : kAds)
        offers.push_back(Make({static_cast<int>(offers.size()) + 1, "Viewing ads",
                               static_cast<float>(row.silver), static_cast<float>(row.adverts)},
                              PurchaseType::AdView));
    return offers;
}

std::vector<RewardAdStat> MakeRewardStats() {
    std::vector<RewardAdStat> stats;
    for (const auto& row : kAds)
        stats.push_back({0, row.adverts, row.silver});
    return stats;
}

std::vector<PurchaseItem> MakeGolds() {
    return Make(kGolds, PurchaseType::Gold);
}

PurchaseItem MakeExchange(float silver, float gold) {
    // What the player gets is the count, and the gold paid for it is the price.
    return Make({kExchangeId, "Gold exchange", silver, gold}, PurchaseType::Silver);
}

std::vector<PurchaseItem> MakeVips() {
    return Make(kVips, PurchaseType::Vip);
}

PurchaseItem MakeRemoveAd() {
    return Make(kRemoveAd, PurchaseType::RemoveAd);
}

PurchaseItem MakeStarterKit() {
    return Make(kStarterKit, PurchaseType::StarterKit);
}

std::vector<PurchaseItem> MakeKits() {
    std::vector<PurchaseItem> kits;
    for (const auto& row : kKits)
        kits.push_back(MakeKit(row));
    // Positions count from 0, so these three are kits 114, 115 and 116. Moving rows in kKits would
    // move the extras to other kits.
    kits[3].RandomCollectionItems = {{1, 1}};
    kits[4].RandomCollectionItems = {{1, 3}};
    kits[5].CollectionItems = {{15, 1}, {8, 1}};
    return kits;
}

std::vector<PurchaseItem> MakeBeginnerKits() {
    std::vector<PurchaseItem> kits;
    for (const auto& row : kBeginnerKits)
        kits.push_back(MakeKit(row));
    // Kits 103, 104 and 105; the last gets a second bonus of 5 percent below.
    for (const auto position : {2, 3, 4})
        AddBonus(kits[position], "Increased bite of fish");
    AddBonus(kits[4], "Increases the chance of catching trophy fish by", 5);
    return kits;
}

std::vector<PurchaseItem> MakeCollections() {
    return Make(kCollections, PurchaseType::CollectionCase);
}

} // namespace game::bankCatalogue
