/*
 * Checks how items wear, what a repair costs, and how repair, removal and loading change the
 * inventory, the rod sets, the purse and the messages to the server together. The scene registers
 * two rod sets and then loads a stored profile, because loading ties items to sets that must
 * already exist. Tests then act on the player's inventory and compare the item, the gold and the
 * exact text that was sent.
 */
#include "game/fishing/catch/Tackle.h"
#include "game/support/EconomyScene.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

using engine::Json;

// The fixed Id of 77 lets a test recognise the item in a message such as "[23,5,4,77]".
// Depreciation runs down from 100, the value a repair restores, so the default is an unworn item.
Inventory::Item MakeItem(const std::string& name, float depreciation = 100, int value = 1) {
    auto item = std::make_shared<InventoryData>();
    item->Name = name;
    item->Id = 77;
    item->Value = value;
    item->Depreciation = depreciation;
    return item;
}

/// Two rod sets, as on the bank.
struct InventoryScene : EconomyScene {
    explicit InventoryScene(const Json& load = MakeFullLoad()) {
        std::vector<Tackle*> tackles;
        for (const int id : {1, 2})
            tackles.push_back(&scene->Add<Tackle>("Tackle", id));
        // The sets go in before Load, which matches each stored tackle_id against them; loaded
        // earlier, the items would find no set to belong to.
        Game::Instance()->SetTackles(tackles);
        Cloud::Instance()->DataLoaded = false;
        Load(load);
        SetMoney(1000, 10);
    }
    static Inventory& Items() { return Player().Inventory(); }
    static Tackle& Set(int id) { return *Game::Instance()->GetTackleById(id); }
};

TEST(EconomyInventory, OnlyRodsReelsAndLinesCostARepair) {
    const EconomyScene game;
    struct Case {
        const char* name;
        float durability;
        float gold;
    };
    // A rod is charged for what it lacks of 100: at 25 that is 1.6 * 75 / 100 = 1.2, at 0 the full
    // 1.6. The worm, the keep net and an unknown name cost nothing however worn they are.
    constexpr Case kCases[]{{"MarlinMaster-3", 100, 0},
                            {"MarlinMaster-3", 25, 1.2F},
                            {"MarlinMaster-3", 0, 1.6F},
                            {"Razorfin-1", 10, 0},
                            {"Worm", 10, 0},
                            {"Keepnet Small", 10, 0},
                            {"Nothing of the kind", 0, 0}};
    for (const auto& [name, durability, gold] : kCases)
        EXPECT_FLOAT_EQ(Inventory::GetRepairCost(*MakeItem(name, durability)), gold) << name << durability;
}

TEST(EconomyInventory, WearsAPointAfterTenCatchesForEachKilogram) {
    auto rod = MakeItem("MarlinMaster-1", 50, 3);
    // With a Value of 3 a point is lost after 10 * 3 = 30 catches. Twenty-nine calls leave 50, the
    // thirtieth makes it 49, and Fatigue is back at 30 for the next round.
    rod->Fatigue = 30;
    for (int i = 0; i < 29; ++i)
        rod->AddFatigue();
    EXPECT_EQ(rod->Depreciation, 50);
    rod->AddFatigue();
    EXPECT_EQ(rod->Depreciation, 49);
    EXPECT_EQ(rod->Fatigue, 30);
}

TEST(EconomyInventory, RepairTakesAllTheGoldItCostsAndNoLess) {
    InventoryScene game;
    const auto rod = InventoryScene::Items().Rods.at(0);
    rod->Depreciation = 40;
    std::string refusal;
    const auto connection =
        InventoryScene::Items().OnRepairRefused.Connect([&](const std::string& text) { refusal = text; });

    // One hundredth short is refused, and a refusal must leave no trace: the rod stays at 40 and
    // nothing goes to the server.
    game.SetMoney(0, 2.49F);
    EXPECT_FALSE(InventoryScene::Items().RepairItem(rod, 2.5F));
    EXPECT_EQ(refusal, "Not enough gold!");
    EXPECT_EQ(rod->Depreciation, 40);
    EXPECT_TRUE(game.server.sent.empty());

    game.SetMoney(0, 2.5F);
    EXPECT_TRUE(InventoryScene::Items().RepairItem(rod, 2.5F));
    EXPECT_EQ(InventoryScene::Player().Gold(), 0);
    EXPECT_EQ(rod->Depreciation, 100);
    // The purse is reported first, then the item: 3 marks a change, 1 is the rod's Id and 100.0
    // its new state. The whole list is compared, so an additional or reordered message fails too.
    EXPECT_EQ(game.server.sent,
              (std::vector<std::string>{R"([23,2,"gold",0.0])",
                                        R"([23,5,3,1,"MarlinMaster-1",1,3,100.0,1,true,-1,5])"}));
}

TEST(EconomyInventory, ARepairCostsWhatIsShown) {
    InventoryScene game;
    const auto rod = InventoryScene::Items().Rods.at(0);
    for (int i = 0; i < 100; ++i) {
        // Steps of 0.377 give costs with more decimals than the shown text has, from a wear of 40
        // up to about 77.3.
        rod->Depreciation = 40 + static_cast<float>(i) * 0.377F;
        const float cost = Inventory::GetRepairCost(*rod);
        // The purse holds exactly the sum the player reads. Were the unrounded cost taken instead,
        // a price rounded down would be refused and one rounded up would leave a remainder.
        game.SetMoney(0, std::stof(game::Player::FormatGold(cost)));
        EXPECT_TRUE(InventoryScene::Items().RepairItem(rod, cost)) << cost;
        EXPECT_EQ(InventoryScene::Player().Gold(), 0);
    }
}

TEST(EconomyInventory, NobodyPaysForWhatIsGone) {
    InventoryScene game;
    // A copy of the pointer keeps the rod alive after its removal, so RepairItem has to notice
    // that the inventory no longer holds it.
    const auto rod = InventoryScene::Items().Rods.at(0);
    rod->Depreciation = 40;
    InventoryScene::Items().RemoveItem(rod); // broken while the player was asked
    game.SetMoney(0, 9);
    EXPECT_FALSE(InventoryScene::Items().RepairItem(rod, 2.5F));
    EXPECT_EQ(InventoryScene::Player().Gold(), 9);
}

TEST(EconomyInventory, LoadFitsStoredItemsToTheirRodSets) {
    Json load = MakeFullLoad();
    auto& rows = load["data"]["pInfo"]["player_inventories"];
    // This row names set 2 but says it is not in use. The set decides, and the loaded rod must
    // report IsUsing.
    rows.push_back(
        Json::parse(R"({"id":6,"type":1,"name":"MarlinMaster-2","value":5,"tackle_id":2,"is_using":false})"));
    rows.push_back(Json::parse(R"({"id":7,"type":6,"name":"Keepnet Small","value":50,"tackle_id":2})"));
    // No set has the number 9, so the reel is kept in the inventory without a Tackle and set 2
    // stays without a reel.
    rows.push_back(Json::parse(R"({"id":8,"type":2,"name":"FinForce-2","value":5,"tackle_id":9})"));
    const InventoryScene game(load);

    const auto& rod = InventoryScene::Items().Rods.at(1);
    EXPECT_EQ(InventoryScene::Set(2).Rod, rod);
    EXPECT_TRUE(rod->IsUsing);
    EXPECT_EQ(InventoryScene::Items().Accessories.at(0)->Tackle, &InventoryScene::Set(2));
    EXPECT_EQ(InventoryScene::Items().Reels.at(1)->Tackle, nullptr);
    EXPECT_FALSE(InventoryScene::Set(2).Reel);
    EXPECT_EQ(InventoryScene::Set(1).Bait->Name, "Worm");
}

TEST(EconomyInventory, RemovingTakesAnItemOffItsRodSetOnly) {
    InventoryScene game;
    // The spare net is put straight into the list and hangs on no set, while the hook from the
    // load belongs to set 1. Both ways of removal must work, and the hook must not take the bait
    // with it.
    const auto spare = MakeItem("Keepnet Small");
    InventoryScene::Items().Accessories.push_back(spare);

    InventoryScene::Items().RemoveItem(InventoryScene::Items().Accessories[0]);
    InventoryScene::Items().RemoveItem(InventoryScene::Items().Hooks[0]);
    EXPECT_TRUE(InventoryScene::Items().Accessories.empty());
    EXPECT_TRUE(InventoryScene::Items().Hooks.empty());
    EXPECT_FALSE(InventoryScene::Set(1).Hook);
    EXPECT_TRUE(InventoryScene::Set(1).Bait);
    EXPECT_EQ(game.server.sent, (std::vector<std::string>{"[23,5,4,77]", "[23,5,4,4]"}));
}

} // namespace
} // namespace game::test
