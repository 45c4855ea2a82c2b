/*
 * Plays the bank, kit, equipment, fish sale and inventory windows through clicks on their
 * elements. A scene starts with no silver and 20 gold, so the silver at any moment is what the
 * test has earned or set. Tests open a window from its button, find tabs and cells by position,
 * and compare the purse, the inventory and the visible text. Several let time pass, because
 * windows slide in and out and because offers depend on the clock.
 */
#include "game/core/AssetsSystem.h"
#include "game/economy/BankShopSystem.h"
#include "game/economy/BuyingEquipmentSystem.h"
#include "game/economy/PackGrants.h"
#include "game/economy/SimulatedStore.h"
#include "game/economy/ui/BankShopView.h"
#include "game/economy/ui/BeginnerKitShopView.h"
#include "game/economy/ui/EquipmentShopView.h"
#include "game/economy/ui/InventoryView.h"
#include "game/platform/StoredData.h"
#include "game/support/EconomyScene.h"
#include "game/support/ScreenScene.h"
#include "game/ui/framework/UIManager.h"

#include "engine/ui/ScrollView.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

// Scenes without these options have no store, and a purchase there ends in a message instead of a
// question with yes and no.
GameSceneOptions WithSimulatedStore() {
    GameSceneOptions options;
    options.makeStore = [] { return std::make_unique<SimulatedStore>(); };
    return options;
}

struct ShopScene : ScreenScene {
    explicit ShopScene(GameSceneOptions options = {})
        : ScreenScene(MakeFullLoad(), {1280, 720}, std::move(options)) {
        // Replaces the purse of the load, so that expected sums can be read straight from the
        // prices.
        EconomyScene::Player().SetMoney(0);
        EconomyScene::Player().SetGold(20);
    }
    [[nodiscard]] engine::Element& Tab(int position) const { return Shown("shop-tabs").Child(position); }
    // A click on the tab also scrolls its panel into view, which makes the cells there ready for a
    // click.
    void OpenBank(int tab) {
        Click("bank-button");
        Click(Tab(tab));
    }
    // Panels and cells are looked up afresh on each call, so a rebuilt window does no harm. A
    // position that does not exist throws from at() and fails the test at that place.
    [[nodiscard]] engine::Element& Cell(int panel, int position) const {
        return *Shown("shop-scroll-view")
                    .FindAll("shop-panel")
                    .at(static_cast<std::size_t>(panel))
                    ->FindAll("shop-cell")
                    .at(static_cast<std::size_t>(position));
    }
};

// Positions of the bank's tabs, which are also the positions of their panels. Position 2 has no
// name here and is written as a number.
constexpr int kFree = 0;
constexpr int kGold = 1;
constexpr int kSilver = 3;
constexpr int kOther = 4;

int Silver() {
    return EconomyScene::Player().Money();
}

TEST(ShopWindows, TheTabFollowsThePanelInTheMiddle) {
    ShopScene game;
    game.OpenBank(kGold);
    // The cast throws if the element is not a scroll view. The reference is used again after the
    // window was closed and reopened, so the window has to keep its elements.
    auto& scroll = dynamic_cast<engine::ScrollView&>(game.Shown("shop-scroll-view"));
    EXPECT_TRUE(game.Tab(kGold).HasClass("tab-button-active"));
    EXPECT_FALSE(game.Tab(kFree).HasClass("tab-button-active"));
    const float gold = scroll.Offset().x;
    EXPECT_GT(gold, 0);
    // Moves the content without a click, from the gold panel to the one after it. The active tab
    // must follow the scrolling and not just the clicks.
    scroll.SetOffset({gold + 1050, 0});
    EXPECT_TRUE(game.Tab(2).HasClass("tab-button-active"));
    scroll.SetOffset({0, 0});
    EXPECT_TRUE(game.Tab(kFree).HasClass("tab-button-active"));

    game.Click(game.Tab(kGold));
    // Leaving and coming back must restore both the tab and the exact offset.
    game.Click("home-btn");
    game.Click("bank-button");
    EXPECT_TRUE(game.Tab(kGold).HasClass("tab-button-active"));
    EXPECT_EQ(scroll.Offset().x, gold);
}

TEST(ShopWindows, AnExchangePaysOnceForADoubleClickAndWhileTheWindowSlides) {
    ShopScene game;
    game.OpenBank(kSilver);
    // The exchange gives 400 silver for 2 gold. The second click of the pair is ignored, but a
    // separate click later is a wish of its own and pays again.
    game.Click(game.Cell(kSilver, 0), 2);
    EXPECT_EQ(Silver(), 400);
    game.Click(game.Cell(kSilver, 0)); // wanted, after a while
    EXPECT_EQ(Silver(), 800);

    // Closed and opened again before it is out of sight.
    auto& manager = *UIManager::Instance();
    manager.Back();
    // After 0.2 s the window is still on its way out when it is opened again. The end of the first
    // slide must neither hide it nor leave its cells dead or bound twice.
    game.Wait(0.2);
    manager.Open<BankShopView>();
    game.Wait(0.4);
    game.Click(game.Cell(kSilver, 0), 2);
    EXPECT_EQ(Silver(), 1200);
    // Waits past both slides, in case the earlier closing takes effect late.
    game.Wait(1);
    EXPECT_TRUE(game.IsShown("BankShopScreen"));
    // Three exchanges at 200 silver for a gold: 1200 / 200 = 6, which leaves 14.
    EXPECT_EQ(EconomyScene::Player().Gold(), 20 - Silver() / 200.0F);
}

TEST(ShopWindows, WithoutAStoreAClickSaysSo) {
    ShopScene game;
    game.OpenBank(kGold);
    game.Click(game.Cell(kGold, 0));
    // The message stands in for the purchase: it closes with its button, and the gold stays at 20.
    EXPECT_EQ(game.Text("StoreMessage/store-text"), "Purchases are not available on this device.");
    game.Click("StoreMessage/store-ok");
    EXPECT_FALSE(game.IsShown("StoreMessage"));
    EXPECT_EQ(EconomyScene::Player().Gold(), 20);
}

TEST(ShopWindows, AKitIsAskedForBoughtOnceAndMakesRoomForOthers) {
    ShopScene game(WithSimulatedStore());
    const auto& inventory = EconomyScene::Player().Inventory();
    const auto rods = inventory.Rods.size();
    game.Click("beginner-kit-button");
    EXPECT_EQ(game.Shown("shop-tabs").ChildCount(), 1);
    std::vector<std::string> contents;
    // The labels are read in the order of the cell, so both the texts and their order are fixed by
    // this test.
    for (const auto* label : game.Cell(0, 2).FindAll<engine::Label>("packElementLabel"))
        contents.push_back(label->Text());
    EXPECT_EQ(contents, (std::vector<std::string>{"Rod 20 kg", "Reel 40%", "Line 20 kg", "Hooks 5%",
                                                  "10 random baits", "2500 silver", "Fish bite more often"}));
    game.Click(game.Cell(0, 2));
    // A refusal must leave the kit on offer, for the same cell is clicked again next.
    game.Click("store-no");
    EXPECT_EQ(inventory.Rods.size(), rods);
    game.Click(game.Cell(0, 2));
    // Answered twice, the question still gives one rod and the 2500 silver that the cell promised.
    game.Click("store-yes", 2);
    EXPECT_EQ(inventory.Rods.size(), rods + 1);
    EXPECT_EQ(Silver(), 2500);
    EXPECT_FALSE(game.IsShown("BeginnerKitShopScreen"));
    EXPECT_EQ(game.Text("beginner-kit-button/additional-btn-label"), "Tackle sets");

    // With the first kit bought the same button leads to other sets, now under two tabs.
    game.Click("beginner-kit-button");
    EXPECT_EQ(game.Shown("shop-tabs").ChildCount(), 2);
}

TEST(ShopWindows, HelpIsAskedForByPointingOrByTapping) {
    for (const auto device : {DeviceType::Desktop, DeviceType::Mobile}) {
        ShopScene game;
        // The device is set before the bank opens. Both go through the same clicks: on the help
        // sign to show the text, then on the title to hide it.
        OrvexSDK::Instance()->CurrentDevice = device;
        game.Click("bank-button");
        game.Click("shop-panel-help");
        EXPECT_EQ(game.Text("shop-help-view-label"), "Watch ads to earn silver");
        game.Click("shop-panel-title-label");
        EXPECT_FALSE(game.IsShown("shop-help-view-label"));
    }
}

TEST(ShopWindows, AdvertsAreOfferedFifteenTimesAnHour) {
    ShopScene game;
    game.Receive({15, "2024-05-01T10:30:00.000Z"});
    game.Click("bank-button");
    // Puts the player at the limit, so the next click is answered with the message and not with an
    // advert.
    EconomyScene::Saved().RewardAdWatchedCount = 15;
    game.Click(game.Cell(kFree, 0));
    EXPECT_EQ(game.Text("StoreMessage/store-text"), "You can watch 15 ads an hour.");

    // The last advert was at 10:20, so at 11:00 less than sixty minutes have passed. The fifteen
    // are counted by the hour of the clock and start anew.
    game.Receive({15, "2024-05-01T11:00:00.000Z"}); // the next one, with the bank still open
    const engine::Json row{{"last_reward_ad_watched_day", "2024-05-01T10:20:30.123Z"},
                           {"reward_ad_watched_count", 15}};
    game.server.Answer("[23,19", {{"type", 23}, {"cloudType", 19}, {"data", {row}}});
    game.Click("StoreMessage/store-ok");
    game.Click(game.Cell(kFree, 0));
    game.Click("StoreMessage/store-ok");
    // The click before this one still had a message to close; this one must bring none.
    game.Click(game.Cell(kFree, 0));
    EXPECT_FALSE(game.IsShown("StoreMessage"));
}

TEST(ShopWindows, WithoutAdvertsToRemoveTheBankHasNoTabForIt) {
    ShopScene game;
    game.OpenBank(kOther);
    EconomyScene::Saved().IsAdsDisabled = true;
    // The open tab is the one that disappears, so the bank has to move to its neighbour. The wait
    // gives the scrolling time to get there.
    UIManager::Instance()->View<BankShopView>()->UpdateShopPanels();
    game.Wait(0.5);
    // The tab is hidden, not taken out, so the positions of the others and the constants above
    // still hold.
    EXPECT_FALSE(game.Tab(kOther).IsDisplayed());
    EXPECT_TRUE(game.Tab(kSilver).HasClass("tab-button-active"));
    game.Click("home-btn");
    game.Click("bank-button");
    EXPECT_FALSE(game.Tab(kOther).IsDisplayed());
}

TEST(ShopWindows, FishThatAreWorthNothingStayInTheKeepNet) {
    ShopScene game;
    auto& fishes = EconomyScene::Player().FishCage().Fishes;
    SFData smallest;
    smallest.Weight = 0.2F;
    fishes = {smallest};
    game.Click("fish-sale-button");
    // This variant is clicked again after the window has been reopened, so the reference counts on
    // the same element being reused.
    auto& all = *game.Shown("FishSalesScreen").FindAll("fish-sale-variant-container").at(2);
    game.Click(all);
    // Nothing would be paid, so the fish is kept; the older sale window sells such a fish all the
    // same.
    EXPECT_EQ(fishes.size(), 1U);
    fishes.front().Weight = 1;
    // The weight was changed behind the window's back. Leaving and opening it again makes it work
    // out the worth anew: 1 kg brings 2 silver.
    UIManager::Instance()->Home();
    game.Wait(1);
    game.Click("fish-sale-button");
    game.Click(all);
    EXPECT_TRUE(fishes.empty());
    EXPECT_EQ(Silver(), 2);
}

TEST(ShopWindows, ALockedFishPromisesNoGold) {
    ShopScene game;
    SFData rare;
    rare.Weight = 1.234F;
    SFData locked = rare;
    locked.IsBlocked = true;
    // The two fish differ in the lock alone. Both are counted as pieces, but the gold is that of
    // the unlocked one; with the other it would be twice as much.
    EconomyScene::Player().FishCage().Fishes = {rare, locked};
    game.Click("fish-sale-button");
    EXPECT_EQ(game.Text("fsv-info-stat-label"), "In your net: 2 pcs\nWorth: 1 gold");
}

TEST(ShopWindows, FishAreWorthWhatIsPaidWhenTheVipStatusEnds) {
    ShopScene game;
    auto& player = EconomyScene::Player();
    PackGrants::StartVip(1);
    SFData trophy;
    trophy.Weight = 10;
    trophy.Estimated = 9;
    player.FishCage().Fishes = {trophy};
    game.Click("fish-sale-button");
    auto& offer = *game.Shown("FishSalesScreen").FindAll("fish-sale-variant-container").at(1);
    auto& text = *offer.Find<engine::Label>("fsv-info-stat-label");
    // With the status a quarter is added and the fraction dropped: 250 * 1.25 = 312.5 becomes 312.
    EXPECT_TRUE(text.Text().ends_with("312 silver")) << text.Text();
    // Goes past the end of the status while the window stays open. The further 61 s let it bring
    // its text up to date without being reopened.
    game.clock->Advance(std::chrono::hours(25));
    game.Wait(61);
    EXPECT_TRUE(text.Text().ends_with("250 silver")) << text.Text();
    game.Click(offer);
    // What is paid has to match the text as it stands now, not the 312 it showed at first.
    EXPECT_EQ(player.Money(), 250);
}

TEST(ShopWindows, AKeepNetIsSoldOnce) {
    ShopScene game;
    EconomyScene::Player().SetMoney(900);
    const auto& nets = EconomyScene::Player().Inventory().Accessories;
    game.Click("tackle-shop-button");
    auto& shop = *UIManager::Instance()->View<EquipmentShopView>();
    shop.CategorySetSelection(static_cast<int>(EquipmentTable::Accessories));
    // One net costs 450 of the 900 silver, so a second purchase from the double click could be
    // paid for and would show. Afterwards both ways to pay are gone.
    game.Click("shop-buy-btn-silver", 2);
    EXPECT_EQ(nets.size(), 1U);
    EXPECT_EQ(Silver(), 450);
    EXPECT_FALSE(game.IsShown("shop-buy-btn-silver"));
    EXPECT_FALSE(game.IsShown("shop-buy-btn-gold"));
    game.Click(*shop.ItemsInScrollView().at(1));
    game.Click("shop-buy-btn-gold");
    EXPECT_EQ(nets.size(), 2U);
    // With the smaller net removed, the larger one alone must be enough to keep the smaller from
    // being sold again.
    EconomyScene::Player().Inventory().RemoveItem(nets.front());
    game.Click(*shop.ItemsInScrollView().at(0));
    EXPECT_FALSE(game.IsShown("shop-buy-btn-gold")) << "the larger one is there already";

    UIManager::Instance()->Home();
    game.Wait(1);
    game.Click("inventory-button");
    // The category answers with the name of the net that is left.
    UIManager::Instance()->View<InventoryView>()->CategoriesListView().SetSelectedIndex(5);
    EXPECT_EQ(game.Text("InventoryScreen/empty-notice"), "Medium keep net");
}

TEST(ShopWindows, AHooksChanceIsWrittenInThePlayersLanguage) {
    GameSceneOptions options;
    // The language is set in the start settings, so the texts are German from the beginning and
    // the decimal sign is a comma.
    options.adjust = [](GameStartSettings& settings) { settings.host.systemLanguage = "german"; };
    ShopScene game(std::move(options));
    game.Click("tackle-shop-button");
    auto& shop = *UIManager::Instance()->View<EquipmentShopView>();
    shop.CategorySetSelection(static_cast<int>(EquipmentTable::Hooks));
    // The last hook in the list is the one whose chance has a fraction, 0,5%.
    shop.SelectItem(static_cast<int>(shop.ItemsInScrollView().size()) - 1);
    EXPECT_NE(game.Text("item-preview-description").find("0,5%"), std::string::npos)
        << game.Text("item-preview-description");
}

TEST(ShopWindows, AnExclusiveRodSaysItsKind) {
    ShopScene game;
    game.Click("tackle-shop-button");
    auto& shop = *UIManager::Instance()->View<EquipmentShopView>();
    shop.CategorySetSelection(static_cast<int>(EquipmentTable::ExclusiveRods));
    constexpr const char* kKinds[]{"Float rod", "Spinning rod", "Bottom rod"};
    for (std::size_t i = 0; i < std::size(kKinds); ++i) {
        shop.SelectItem(static_cast<int>(i));
        // Searching backwards from position 0 can match at the very start alone, so a result of 0
        // means that the description begins with the kind.
        EXPECT_EQ(game.Text("item-preview-description").rfind(kKinds[i], 0), 0U) << i;
    }
}

TEST(InventoryWindows, ARepairedItemStaysInSight) {
    ShopScene game;
    auto& rods = EconomyScene::Player().Inventory().Rods;
    for (int i = 0; i < 30; ++i)
        BuyingEquipmentSystem::Instance()->GiveItem(0, 0);
    // The load brings one rod and thirty are added, so index 30 is the last. It is worn before the
    // window opens, which makes it the one to repair.
    rods.at(30)->Depreciation = 50;
    game.Click("inventory-button");
    auto& scroll = dynamic_cast<engine::ScrollView&>(game.Shown("shop-items-scroll-view"));
    auto& view = *UIManager::Instance()->View<InventoryView>();
    scroll.ScrollToEnd();
    const float offset = scroll.Offset().y;
    // If the list fitted into the view, the offset would be 0 before and after and the test would
    // prove nothing.
    ASSERT_GT(offset, 0);
    game.Click(*view.ItemsInScrollView().at(30));
    game.Click("repair-btn");
    game.Click("repair-content/accept-button");
    EXPECT_EQ(rods.at(30)->Depreciation, 100);
    // The repair must not send the list back to the top or lose the selection; both are compared
    // exactly.
    EXPECT_EQ(view.SelectedItem(), 30);
    EXPECT_EQ(scroll.Offset().y, offset);
}

} // namespace
} // namespace game::test
