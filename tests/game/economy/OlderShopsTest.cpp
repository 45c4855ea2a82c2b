/*
 * Plays the older bank, equipment, kit and fish sale windows through clicks. A scene enters the
 * older base with a known purse, opens a window, and compares the purse, the inventory and the
 * labels after each click. Double clicks and repeated entries of the base are used on purpose,
 * since either could make one purchase count twice.
 */
#include "game/economy/SimulatedStore.h"
#include "game/economy/ui/BankWindow.h"
#include "game/economy/ui/BuyingEquipmentWindow.h"
#include "game/economy/ui/FishSaleWindow.h"
#include "game/economy/ui/RookieKitsWindow.h"
#include "game/platform/StoredData.h"
#include "game/support/EconomyScene.h"
#include "game/support/ScreenScene.h"
#include "game/world/ui/BaseUI.h"
#include "game/world/ui/UISystem.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

// The scene calls makeStore for its store, so each scene that is given these options gets a
// simulated one of its own.
GameSceneOptions WithSimulatedStore() {
    GameSceneOptions options;
    options.makeStore = [] { return std::make_unique<SimulatedStore>(); };
    return options;
}

/// At the older base, with 1000 silver and 20 gold.
struct OlderBase : ScreenScene {
    explicit OlderBase(GameSceneOptions options = {})
        : ScreenScene(MakeFullLoad(), {1280, 720}, std::move(options)) {
        // The older windows are chosen and their base made active before a test opens one through
        // it. The purse is set last, over whatever the load put there.
        UseOlderWindows();
        UISystem::Instance()->BaseUI()->Object().SetActive(true);
        EconomyScene::Player().SetMoney(1000);
        EconomyScene::Player().SetGold(20);
    }
    // The short wait lets the window come up before the test clicks in it.
    template <typename Window>
    void Open() {
        UISystem::Instance()->BaseUI()->Window<Window>().Show();
        Wait(0.1);
    }
    /// The screen is left and entered again: its windows bind their handlers anew.
    void LeaveAndReturn() {
        auto& base = UISystem::Instance()->BaseUI()->Object();
        base.SetActive(false);
        base.SetActive(true);
    }
};

int Silver() {
    return EconomyScene::Player().Money();
}

TEST(OlderShops, ADoubleClickPaysOnceHoweverOftenTheBaseWasEntered) {
    OlderBase game;
    game.LeaveAndReturn();
    game.Open<BankWindow>();
    game.Click("bkc-btn-silver");
    // One exchange turns 4 gold into 820 silver: 1000 + 820 = 1820 and 20 - 4 = 16. Paid twice it
    // would be 2640 and 12. The purse label groups thousands with a dot.
    game.Click("bkc-silver-panel/bkc-item-1", 2);
    EXPECT_EQ(Silver(), 1820);
    EXPECT_EQ(EconomyScene::Player().Gold(), 16);
    EXPECT_EQ(game.Text("bank-container/purse-silver"), "1.820");
    game.Click("bank-close-btn");

    const auto rods = EconomyScene::Player().Inventory().Rods.size();
    // Entered once more, the base has had its handlers bound several times; the rod for 60 silver
    // must still be bought once, 1820 - 60 = 1760.
    game.LeaveAndReturn();
    game.Open<BuyingEquipmentWindow>();
    game.Click("bec-silver-buy-btn", 2);
    EXPECT_EQ(EconomyScene::Player().Inventory().Rods.size(), rods + 1);
    EXPECT_EQ(Silver(), 1760);
}

TEST(OlderShops, AKeepNetIsSoldOnce) {
    OlderBase game;
    game.Open<BuyingEquipmentWindow>();
    auto& shop = UISystem::Instance()->BaseUI()->Window<BuyingEquipmentWindow>();
    shop.SelectContentType(10);
    // The net costs 2 of the 20 gold. Its button then goes away, while the next net in the same
    // table can still be bought.
    game.Click("bec-gold-buy-btn");
    EXPECT_EQ(EconomyScene::Player().Gold(), 18);
    EXPECT_FALSE(game.IsShown("bec-gold-buy-btn"));
    shop.SelectContentValue(1);
    EXPECT_TRUE(game.IsShown("bec-gold-buy-btn"));
}

TEST(OlderShops, AKitIsGivenAndTheOfferCloses) {
    OlderBase game(WithSimulatedStore());
    game.Open<RookieKitsWindow>();
    // Both the offer and the question get a double click. One kit brings 1000 silver, so 3000
    // would mean it was given twice.
    game.Click("rookie-kit2/rk-buy-btn", 2);
    game.Click("store-yes", 2);
    EXPECT_EQ(Silver(), 2000);
    EXPECT_TRUE(EconomyScene::Saved().BeginnerKit);
    EXPECT_FALSE(game.IsShown("rookie-kit-container"));
}

TEST(OlderShops, TheSaleOfFishReportsWhatItDid) {
    OlderBase game;
    // This refers into the cage's own list, so it must not be used after the sale has emptied it.
    auto& fish = EconomyScene::Player().FishCage().Fishes.at(0);
    fish.IsBlocked = false;
    fish.Weight = 5;
    game.Open<FishSaleWindow>();
    const int before = Silver();
    // The second click of the pair finds nothing left to sell and must not replace the report of
    // the first. A separate click later does say that the net is empty.
    game.Click("fish-sale-btn-cheap", 2);
    const int earned = Silver() - before;
    EXPECT_GT(earned, 0);
    EXPECT_NE(game.Text("fish-sales-stat-label").find("You earned " + std::to_string(earned) + " silver."),
              std::string::npos)
        << game.Text("fish-sales-stat-label");
    game.Click("fish-sale-btn-cheap");
    EXPECT_EQ(game.Text("fish-sales-stat-label"), "The keep net is empty.");
    EXPECT_EQ(Silver(), before + earned);

    SFData smallest;
    smallest.Weight = 0.2F; // worth nothing
    EconomyScene::Player().FishCage().Fishes.push_back(smallest);
    // A fish that brings no silver still counts as sold, so the report says one fish rather than
    // an empty net.
    game.Click("fish-sale-btn-cheap");
    EXPECT_NE(game.Text("fish-sales-stat-label").find("You sold 1"), std::string::npos)
        << game.Text("fish-sales-stat-label");
}

} // namespace
} // namespace game::test
