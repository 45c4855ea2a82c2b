/*
 * Checks buying for silver and gold: which purchases are refused, what they leave in the purse and
 * inventory, and what the server is told. A new item starts with a temporary id, and changes to it
 * are held back until the server's answer pairs that id with a lasting one. The tests call the
 * shop directly by table and row, without its windows, and read the results from the player and
 * the recorded messages.
 */
#include "game/core/AssetsSystem.h"
#include "game/economy/BuyingEquipmentSystem.h"
#include "game/economy/EquipmentKinds.h"
#include "game/records/ShopValuesData.h"
#include "game/support/EconomyScene.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

// The shop takes its tables as plain numbers, hence the casts.
constexpr int kBaits = static_cast<int>(EquipmentTable::Baits);
constexpr int kExclusiveRods = static_cast<int>(EquipmentTable::ExclusiveRods);

BuyingEquipmentSystem& Shop() {
    return *BuyingEquipmentSystem::Instance();
}

TEST(EconomyShop, SellsOnlyForAPriceThatCanBePaid) {
    enum Money { Silver, Gold };
    struct Case {
        Money money;
        int table;
        int row;
        int silver;
        float gold;
        bool isBought;
        int silverLeft;
        float goldLeft;
    };
    // Row 3 of the float rods costs 950 silver or 4.5 gold; the exclusive rods are sold for gold only.
    constexpr Case kCases[]{{Silver, 0, 3, 950, 0, true, 0, 0},
                            {Silver, 0, 3, 949, 99, false, 949, 99},
                            {Gold, 0, 3, 0, 4.5F, true, 0, 0},
                            {Gold, 0, 3, 9999, 4.49F, false, 9999, 4.49F},
                            {Silver, kExclusiveRods, 3, 9999, 0, false, 9999, 0},
                            {Gold, kExclusiveRods, 3, 0, 20, true, 0, 0},
                            {Silver, 0, 1000, 9999, 0, false, 9999, 0},
                            {Gold, 13, 0, 0, 99, false, 0, 99}};
    // One scene serves all cases, so the rods pile up and are compared with the number before each
    // purchase.
    EconomyScene game;
    for (const auto& test : kCases) {
        SCOPED_TRACE("table " + std::to_string(test.table) + " silver " + std::to_string(test.silver));
        game.SetMoney(test.silver, test.gold);
        const auto rods = EconomyScene::Player().Inventory().Rods.size();
        EXPECT_EQ(test.money == Silver ? Shop().BuyItemSilver(test.table, test.row)
                                       : Shop().BuyItemGold(test.table, test.row),
                  test.isBought);
        EXPECT_EQ(EconomyScene::Player().Money(), test.silverLeft);
        EXPECT_EQ(EconomyScene::Player().Gold(), test.goldLeft);
        EXPECT_EQ(EconomyScene::Player().Inventory().Rods.size(), rods + (test.isBought ? 1 : 0));
        // The count is per case: one message adding an item after a purchase, none after a
        // refusal.
        EXPECT_EQ(game.server.Count("[23,5,1,"), test.isBought ? 1 : 0);
    }
}

/// A tenth of a coin has no exact value: ten of them must still make one.
TEST(EconomyShop, TheLastOfTheGoldCanBeSpent) {
    EconomyScene game;
    game.SetMoney(0, 1);
    // Ten packs at 0.1 must use up 1 gold. Plain float subtraction of 0.1 drifts, which could
    // refuse the tenth pack or leave a crumb behind; the purse must end at exactly 0 and refuse
    // the eleventh.
    for (int i = 0; i < 10; ++i)
        EXPECT_TRUE(Shop().BuyItemGold(kBaits, 0)) << i;
    EXPECT_EQ(EconomyScene::Player().Gold(), 0);
    EXPECT_FALSE(Shop().BuyItemGold(kBaits, 0));
}

TEST(EconomyShop, BaitsOfOneNameJoinTheirPack) {
    EconomyScene game; // with 25 worms
    // Row 0 is the bait the player already has, so its 25 pieces are added to the 25 in the pack:
    // Value becomes 50 while Count stays 25. Row 1 is a new name and gets an entry of its own.
    ASSERT_TRUE(Shop().BuyItemSilver(kBaits, 0));
    ASSERT_TRUE(Shop().BuyItemSilver(kBaits, 1));
    const auto& baits = EconomyScene::Player().Inventory().Baits;
    ASSERT_EQ(baits.size(), 2U);
    EXPECT_EQ(baits[0]->Value, 50);
    EXPECT_EQ(baits[0]->Count, 25);
    EXPECT_EQ(baits[1]->Value, 25);
    EXPECT_EQ(baits[1]->Count, 25);
    // The enlarged pack is sent as a change of item 5, and the new bait as an added item, one
    // message each.
    EXPECT_EQ(game.server.Count("[23,5,3,5,"), 1);
    EXPECT_EQ(game.server.Count("[23,5,1,"), 1);
}

/// Whatever happens to a new item before the server has named it, the server hears of it under the right
/// name.
TEST(EconomyShop, ChangesOfANewItemWaitForItsId) {
    EconomyScene game;
    auto& inventory = EconomyScene::Player().Inventory();
    Shop().GiveItem(0, 0);
    // The load already holds a rod at index 0, so the two gifts are found at 1 and 2.
    Shop().GiveItem(0, 1);
    const auto kept = inventory.Rods[1];
    const auto thrown = inventory.Rods[2];
    // The messages that announced the gifts are dropped, so that the counts below see later
    // changes alone.
    game.server.sent.clear();

    kept->Depreciation = 50;
    // A cost of 0 needs no gold, which leaves the change of the item as the thing under test.
    inventory.RepairItem(kept, 0);
    inventory.RemoveItem(thrown);
    EXPECT_EQ(game.server.Count("[23,5,"), 0);

    // Plays the server's answer, which names the temporary id and the one that replaces it.
    const auto confirm = [&game](int oldId, int newId) {
        game.Receive({{"type", 23},
                      {"cloudType", 5},
                      {"data", {{"CRUDType", 3}, {"OldId", oldId}, {"NewId", newId}, {"Type", 1}}}});
    };
    confirm(kept->Id, 501);
    // The thrown rod has left the inventory, yet its answer must still be matched, or the server
    // would keep an item the player no longer has.
    confirm(thrown->Id, 502);
    EXPECT_EQ(kept->Id, 501);
    EXPECT_EQ(game.server.Count(R"([23,5,3,501,"MarlinMaster-1",1,3,100.0,)"), 1);
    EXPECT_EQ(game.server.Count("[23,5,4,502]"), 1);
    // With the id known, a removal goes out at once under 501.
    inventory.RemoveItem(kept);
    EXPECT_EQ(game.server.Count("[23,5,4,501]"), 1);
}

TEST(EconomyShop, DescribesWhatItSells) {
    const EconomyScene game;
    struct Case {
        int table;
        const char* measure;
        const char* unit;
        const char* rodSets;
    };
    // The unit brings its own leading space where one is wanted, so it can follow a number
    // directly: "20 kg", but "5%". Empty texts mean that the table has no unit or no rod sets to
    // name.
    constexpr Case kCases[]{{0, "Max. weight", " kg", ""},
                            {3, "Power", "%", ""},
                            {5, "Qty", " pcs", "Fits: Float tackle"},
                            {8, "Qty", " pcs", "Fits: Float tackle, Bottom tackle"},
                            {9, "Qty", " pcs", "Fits: Spinning tackle"},
                            {12, "Power", "%", ""},
                            {13, "Max. weight", "", ""}};
    for (const auto& [table, measure, unit, rodSets] : kCases) {
        EXPECT_EQ(ShopValuesData::GetPreFix(table), measure) << table;
        EXPECT_EQ(ShopValuesData::GetPostFix(table), unit) << table;
        EXPECT_EQ(ShopValuesData::GetCanSetDescription(table), rodSets) << table;
    }
}

} // namespace
} // namespace game::test
