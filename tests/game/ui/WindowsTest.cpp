/*
 * Plays through the game's windows by clicking and checks two sides of each action: what the
 * screen shows, and what became of the player's goods, money or messages to the server. A test
 * usually edits tables of a full save, builds a ScreenScene from it, opens a window from the menu
 * and clicks on from there. The views and the player are reached through singletons, so the scene
 * has to exist before they are used. Several tests change the player behind an open or closed
 * window to see whether the window keeps up.
 */
#include "game/support/ScreenScene.h"

#include "engine/ui/ListView.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/economy/BuyingEquipmentSystem.h"
#include "game/economy/Inventory.h"
#include "game/economy/InventoryData.h"
#include "game/economy/ui/BlackPopupView.h"
#include "game/economy/ui/EquipmentShopView.h"
#include "game/economy/ui/InventoryView.h"
#include "game/fishing/ui/EncyclopediaFishElement.h"
#include "game/fishing/ui/EncyclopediaView.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/profile/ui/ProfileWindow.h"
#include "game/progress/AchievementsSystem.h"
#include "game/progress/ui/DailyRewardElement.h"
#include "game/ui/components/TackleChooseItemElement.h"
#include "game/ui/components/TitleElement.h"
#include "game/ui/framework/UIManager.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/Player.h"
#include "game/world/ui/MainMenuView.h"

#include <array>
#include <gtest/gtest.h>

using namespace game;
using namespace game::test;
using engine::Json;

namespace {

// Looks the player up at each call, so a check made after another load doesn't rest on an old
// reference. A scene must exist, since neither pointer is tested.
Player& LocalPlayer() {
    return *Game::Instance()->Player();
}

// This helper and the two after it click buttons of the main menu, so they work only while the
// menu is within reach. Some tests use them to prove just that.
void OpenInventory(ScreenScene& game) {
    game.Click("inventory-button");
}
void OpenShop(ScreenScene& game) {
    game.Click("tackle-shop-button");
}
void OpenFishSale(ScreenScene& game) {
    game.Click("fish-sale-button");
}

// Rows count from 0. The inventory and the shop both have a list of this name, and Shown picks the
// visible one. The list is scrolled first so that the row is in view when it is clicked.
void ChooseCategory(ScreenScene& game, int row) {
    auto& list = dynamic_cast<engine::ListView&>(game.Shown("shop-item-categories-listview"));
    list.ScrollTo(row);
    game.Click(*list.RowAt(row));
}

} // namespace

TEST(InventoryWindow, ShowsItemsAndSparePlacesOrNothingAtAll) {
    ScreenScene game;
    OpenInventory(game);
    const auto& window = *UIManager::Instance()->View<InventoryView>();
    // The save holds a single rod, so the first cell is filled and chosen while the others are
    // spare places.
    ASSERT_EQ(window.ItemsInScrollView().size(), 4U);
    EXPECT_TRUE(window.ItemsInScrollView()[0]->HasClass("inventory-item-cell-active"));
    EXPECT_TRUE(window.ItemsInScrollView()[1]->HasClass("inventory-item-cell-without-item"));
    EXPECT_EQ(game.Text("item-preview-name"), "MarlinMaster-1");
    EXPECT_FALSE(game.IsShown("repair-btn")); // as good as new

    // This category has neither items nor spare places, so the choice made in the previous one
    // must be dropped and its buttons must go with it.
    ChooseCategory(game, 5);
    EXPECT_TRUE(window.ItemsInScrollView().empty());
    EXPECT_EQ(window.SelectedInventoryData(), nullptr);
    EXPECT_FALSE(game.IsShown("delete-btn"));
}

TEST(InventoryWindow, ChoosesAnItemWhenTheLastOneIsGone) {
    Json load = MakeFullLoad();
    Table(load, "player_inventories").push_back(MakeItemRow(11, 1, "MarlinMaster-2", 5));
    ScreenScene game(load);
    OpenInventory(game);
    const auto& window = *UIManager::Instance()->View<InventoryView>();
    // Chooses the second rod, so the window remembers a position that no longer exists once that
    // rod is gone.
    game.Click(*window.ItemsInScrollView()[1]);
    game.Click("InventoryScreen/back-btn");
    // Taken out of the list directly while the window is closed. On the next visit the choice has
    // to fall back to the first cell instead of pointing past the end.
    LocalPlayer().Inventory().Rods.pop_back(); // broken at the water
    OpenInventory(game);
    EXPECT_TRUE(window.ItemsInScrollView()[0]->HasClass("inventory-item-cell-active"));
    EXPECT_FALSE(window.ItemsInScrollView()[1]->HasClass("inventory-item-cell-active"));
}

TEST(InventoryWindow, TheChosenItemStaysSoWhenOneBeforeItBreaks) {
    Json load = MakeFullLoad();
    // Together with the rod of the save this makes three, so one stands before the chosen rod and
    // one after it.
    for (int id = 11; id < 13; ++id)
        Table(load, "player_inventories").push_back(MakeItemRow(id, 1, "MarlinMaster-2", 5));
    ScreenScene game(load);
    OpenInventory(game);
    const auto& window = *UIManager::Instance()->View<InventoryView>();
    game.Click(*window.ItemsInScrollView()[1]);
    const auto chosen = window.SelectedInventoryData();
    auto& bag = LocalPlayer().Inventory();
    // The chosen rod moves from position 1 to 0. A window that kept only the number would now show
    // the rod with id 12 as chosen, so the comparison is made on the item itself.
    bag.RemoveItem(bag.Rods[0]);
    EXPECT_EQ(window.SelectedInventoryData(), chosen);
    EXPECT_TRUE(window.ItemsInScrollView()[0]->HasClass("inventory-item-cell-active"));
}

TEST(InventoryWindow, ShowsWhatTheBankSoldMeanwhile) {
    ScreenScene game;
    OpenInventory(game);
    const auto& window = *UIManager::Instance()->View<InventoryView>();
    const std::size_t cells = window.ItemsInScrollView().size();
    game.Click("options-bar__currency-button");
    // The item arrives while the bank covers the inventory, which therefore has to bring its cells
    // up to date without being opened from the menu again.
    BuyingEquipmentSystem::Instance()->GiveItem(0, 0);
    game.Click("BankShopScreen/back-btn", 2); // the second click isn't meant for the inventory
    ASSERT_TRUE(game.IsShown("InventoryScreen"));
    // The new item gets a cell of its own and the number of spare places stays: 4 cells become 5.
    EXPECT_EQ(window.ItemsInScrollView().size(), cells + 1);
}

TEST(InventoryWindow, RepairsTheChosenItemOnceForGold) {
    Json load = MakeFullLoad();
    // The last argument is the rod's condition, which leaves it worn enough to need a repair.
    Table(load, "player_inventories").push_back(MakeItemRow(11, 1, "MarlinMaster-2", 5, 40));
    ScreenScene game(load);
    OpenInventory(game);
    const auto& window = *UIManager::Instance()->View<InventoryView>();
    game.Click(*window.ItemsInScrollView()[1]);
    // Gold and cost are both read before the repair, because the cost depends on the condition
    // that the repair changes.
    const float gold = LocalPlayer().Gold();
    const float cost = Inventory::GetRepairCost(*window.SelectedInventoryData());
    // With a cost of zero the check on the gold would pass even if nothing were paid.
    ASSERT_GT(cost, 0);

    game.Click("repair-btn");
    auto& accept = game.Shown("repair-content/accept-button");
    // Clicks the element itself rather than going through the scene, so no time passes between the
    // two clicks. The second must not be charged: the gold falls by cost, not by twice the cost.
    accept.Click();
    accept.Click(); // the box is still closing
    game.Wait(1);
    EXPECT_FLOAT_EQ(LocalPlayer().Gold(), gold - cost);
    EXPECT_EQ(window.SelectedItem(), 1);
    // Depreciation counts what is left of an item, so 100 means as good as new.
    EXPECT_EQ(window.SelectedInventoryData()->Depreciation, 100);
    EXPECT_FALSE(game.IsShown("BlackPopupScreen"));
}

TEST(InventoryWindow, WhoLacksTheGoldIsOfferedNoRepair) {
    Json load = MakeFullLoad();
    Table(load, "player_data")[0]["gold"] = 0;
    // A worn rod is needed as well as an empty purse, since the repair button is hidden for an
    // item in full condition.
    Table(load, "player_inventories")[0]["depreciation"] = 5;
    ScreenScene game(load);
    OpenInventory(game);
    game.Click("repair-btn");
    // The lack of gold shows only in the colour tag within the title, so the raw text is searched
    // for it.
    EXPECT_NE(game.Text("repair-content/content-title-label").find("<color=red>"), std::string::npos);
    EXPECT_FALSE(game.IsShown("repair-content/accept-button"));
    game.Click("repair-content/cancel-button");
    EXPECT_FALSE(game.IsShown("BlackPopupScreen"));
}

TEST(InventoryWindow, ThrowsTheChosenItemAway) {
    ScreenScene game;
    OpenInventory(game);
    game.Click("delete-btn");
    game.Click("delete-content/accept-button");
    // It was the only rod, so nothing is left to choose and the preview has to disappear too.
    EXPECT_TRUE(LocalPlayer().Inventory().Rods.empty());
    EXPECT_FALSE(game.IsShown("item-preview"));
}

TEST(TackleShop, SellsForSilverToTheLastCoinAndThenLeadsToTheBank) {
    Json load = MakeFullLoad();
    // Exactly the price of one pack, so the purchase must be allowed when it leaves nothing: 8 - 8
    // = 0.
    Table(load, "player_data")[0]["silver"] = 8;
    ScreenScene game(load);
    OpenShop(game);
    ChooseCategory(game, 8);
    // Value is the number of worms in the stack. A purchase raises it by 25 and adds no second
    // stack in front.
    const int worms = LocalPlayer().Inventory().Baits.front()->Value;
    game.Click("shop-buy-btn-silver");
    EXPECT_EQ(LocalPlayer().Money(), 0);
    EXPECT_EQ(LocalPlayer().Inventory().Baits.front()->Value, worms + 25);
    EXPECT_EQ(game.Shown("purchase-notification-container").Find<engine::Label>()->Text(),
              "Bought: Worm 25 pcs");

    // With no silver left, the same button must leave the worms alone and open the bank instead.
    game.Click("shop-buy-btn-silver");
    EXPECT_EQ(LocalPlayer().Inventory().Baits.front()->Value, worms + 25);
    EXPECT_TRUE(UIManager::Instance()->IsCurrentView(UIManager::Instance()->FindView("BankShopScreen")));
}

TEST(TackleShop, WhatIsSoldForGoldOnlyHasNoSilverPrice) {
    ScreenScene game;
    OpenShop(game);
    ChooseCategory(game, 11);
    EXPECT_FALSE(game.IsShown("shop-buy-btn-silver"));
    EXPECT_EQ(game.Text("shop-buy-btn-gold/shop-buy-btn-label"), "520");
}

TEST(TackleShop, KeepsCategoryAndItemUntilTheNextVisit) {
    ScreenScene game;
    OpenShop(game);
    const auto& window = *UIManager::Instance()->View<EquipmentShopView>();
    ChooseCategory(game, 3);
    // Neither the category nor the item is the first one, so a window that starts afresh on each
    // visit would be noticed.
    game.Click(*window.ItemsInScrollView()[2]);
    game.Click("EquipmentShopScreen/back-btn");
    OpenShop(game);
    EXPECT_EQ(window.CategoriesListView().SelectedIndex(), 3);
    EXPECT_EQ(window.SelectedItem(), 2);
}

TEST(FishSale, SellsInBulkWhatIsNotLocked) {
    Json load = MakeFullLoad();
    // The true at the end locks the third fish. Selling in bulk therefore takes two of the three
    // and leaves one.
    Table(load, "player_fishes") = Json::array(
        {MakeFishRow(1, "Лещ", 1.5), MakeFishRow(2, "Плотва", 0.5), MakeFishRow(3, "Щука", 6, true)});
    ScreenScene game(load);
    OpenFishSale(game);
    const int money = LocalPlayer().Money();
    // The containers are kept across the sale, so the checks below also rely on the window
    // updating them in place.
    const auto variants = game.Shown("FishSalesScreen").FindAll("fish-sale-variant-container");
    ASSERT_EQ(variants.size(), 3U);
    EXPECT_TRUE(variants[2]->Find("fsv-button")->IsEnabled());
    game.Click(*variants[2]);
    EXPECT_FALSE(variants[2]->Find("fsv-button")->IsEnabled()) << "only a locked fish is left";
    EXPECT_EQ(LocalPlayer().Money(), money + 4);
    EXPECT_EQ(LocalPlayer().FishCage().GetFishCountAll(), 1);
    EXPECT_NE(variants[2]->Find<engine::Label>("fsv-info-stat-label")->Text().find("1 pcs"),
              std::string::npos);

    // The button is disabled now, so another click must not sell the locked fish or pay again.
    game.Click(*variants[2]);
    EXPECT_EQ(LocalPlayer().Money(), money + 4);
}

TEST(FishSale, AnOrderTakesOneFishAndIsReplaced) {
    constexpr int kRoach = 171;
    Json load = MakeFullLoad();
    // Two fish fit the order, which shows that only one of them is taken.
    Table(load, "player_fishes") =
        Json::array({MakeFishRow(1, "Плотва", 0.5), MakeFishRow(2, "Плотва", 0.4)});
    // Positions in the save count from 1, so target_position 2 is found at orders[1] below.
    Table(load, "player_fish_targets") =
        Json::array({{{"target_position", 2}, {"target_fish_index", kRoach}}});
    ScreenScene game(load);
    OpenFishSale(game);
    const int money = LocalPlayer().Money();
    // Read before the click, because the order is replaced as soon as it is filled.
    const int price = Game::Instance()->FishSales().GetTargetPrice(kRoach);
    const auto orders = game.Shown("FishSalesScreen").FindAll("fs-target-fish-container");
    ASSERT_EQ(orders.size(), 4U);
    EXPECT_TRUE(orders[1]->Find("fs-target-accept")->IsShown());
    game.Click(*orders[1]);
    EXPECT_EQ(LocalPlayer().Money(), money + price);
    EXPECT_EQ(LocalPlayer().FishCage().GetFishCountAll(), 1);
    // Exactly one message, so neither a forgotten nor a repeated request gets through.
    EXPECT_EQ(game.server.Count("[23,9,3,2,"), 1);
}

TEST(Encyclopedia, ListsTheFishOfTheBaseWithTheirShares) {
    ScreenScene game;
    game.Click("encyclopedia-button");
    const auto cards = game.Shown("e-fishes-scrollview").FindAll<EncyclopediaFishElement>();
    ASSERT_EQ(cards.size(), LocalPlayer().CurrentBase->FishesInBase().size());
    float sum = 0;
    for (const auto& share : EncyclopediaView::GetFishPercentageOnBase())
        sum += share.Percent;
    // The shares are floats and their sum carries rounding errors, hence the small tolerance.
    EXPECT_NEAR(sum, 100, 0.01);

    // The window opens with a fish already chosen. Its name is kept to show that the click changes
    // the details as well as the mark on the cards.
    const std::string first = game.Text("fish-name-title");
    game.Click(*cards[1]);
    EXPECT_NE(game.Text("fish-name-title"), first);
    EXPECT_TRUE(cards[1]->HasClass("e-fish-element-selected"));
    EXPECT_FALSE(cards[0]->HasClass("e-fish-element-selected"));
}

TEST(ChoiceOfAPlace, LeadsToTheWaterAndTellsTheServer) {
    ScreenScene game;
    game.Click("fishing-button");
    const auto cards = game.Shown("LocationSelectionScreen").FindAll("location-container");
    ASSERT_EQ(cards.size(), 3U);
    game.Click(*cards[1]);
    // Taken before the journey ends, while the player is still at the base whose places are on
    // offer.
    const int base = LocalPlayer().CurrentBase->Id;
    EXPECT_TRUE(game.WaitUntil([] { return Game::Instance()->IsFishing(); }));
    EXPECT_EQ(LocalPlayer().CurrentLocation->Id, 2);
    // The server gets a number that runs across the bases, not the place's own Id of 2. For a base
    // with Id 1 the sum is 3 * 1 + 3 = 6, and for the next base it is 9, a step of three for three
    // places.
    EXPECT_EQ(game.server.Count("[23,2,\"location_id\"," + std::to_string(3 * base + 3) + "]"), 1);
    EXPECT_FALSE(game.IsShown("LocationSelectionScreen"));
    EXPECT_FALSE(game.IsShown("menu-big-buttons"));
}

/// Who clicks faster than the pictures load sees them as soon as they are there.
TEST(FishPictures, AppearInWindowsThatAreOpenAlready) {
    // Each row holds the button to click, the window it opens and the picture to watch there.
    const std::array<const char*, 3> cases[] = {
        {"fishing-button", "LocationSelectionScreen", "fish-img"},
        {"encyclopedia-button", "EncyclopediaScreen", "fish-picture"},
        {"fish-sale-button", "FishSalesScreen", "fs-target-fish-img"},
    };
    for (const auto& names : cases) {
        SCOPED_TRACE(names[1]);
        ScreenScene game;
        // Pictures already loaded would be there from the start and prove nothing.
        AssetsSystem::Instance()->ForgetFishSprites();
        game.Click(names[0]);
        // Finds the picture anew at each call, so it also works if the window replaces its
        // elements while waiting.
        const auto isThere = [&] {
            return game.Shown(names[1]).Find(names[2])->Resolved(engine::style::BackgroundImage) != nullptr;
        };
        // Makes sure that the window really opened without the picture. Loading begins only
        // afterwards, so the picture has to reach a window that is already open.
        EXPECT_FALSE(isThere());
        AssetsSystem::Instance()->LoadFirstDefaultFishes();
        EXPECT_TRUE(game.WaitUntil(isThere));
    }
}

TEST(ChoiceOfAPlace, ClosedAgainItBringsTheMenuBack) {
    ScreenScene game;
    game.Click("fishing-button");
    // This window is closed by its own button and not by the usual back button, and the menu must
    // come back all the same.
    game.Click("LocationSelectionScreen/popup-close-button");
    EXPECT_FALSE(game.IsShown("LocationSelectionScreen"));
    OpenShop(game); // within reach again
    EXPECT_TRUE(game.IsShown("EquipmentShopScreen"));
}

TEST(RowElements, ShowTheirState) {
    ScreenScene game;
    auto& root = game.Panel().AddLayer("rows", 200);
    auto& title = root.Add<TitleElement>();
    // The filled part of the bar is reached by its position in the tree, so a change to the order
    // of the title's children breaks this line.
    auto& fill = *title.TitleDescription().Parent()->Child(0).Children().front();
    // The full bar is 550 wide: 3 of 10 gives 165, and 12 of 10 stops at 550 instead of growing to
    // 660. A target of 0 has to give an empty bar rather than a division by zero.
    for (const auto& [current, target, width] : {std::tuple{3, 10, 165.0f}, {12, 10, 550.0f}, {5, 0, 0.0f}}) {
        title.SetLoadBar(current, target);
        EXPECT_EQ(fill.Inline(engine::style::Width), engine::Length(width)) << current << "/" << target;
    }

    auto& gift = root.Add<DailyRewardElement>();
    gift.SetData(3, "50", nullptr, true, true);
    EXPECT_TRUE(gift.Find("checkmark")->IsDisplayed());
    EXPECT_EQ(gift.Find("reward-bg")->Resolved(engine::style::Scale), (engine::Vec2{1, 1}));

    auto& item = root.Add<TackleChooseItemElement>();
    item.IsUsing = true;
    // Setting the flag alone leaves the colour as it was. It changes only with UpdateIsUsing,
    // which must therefore follow each change of the flag.
    EXPECT_EQ(item.ValueName.Resolved(engine::style::Color), engine::kWhite);
    item.UpdateIsUsing();
    EXPECT_EQ(item.ValueName.Resolved(engine::style::Color), engine::Color::FromBytes(255, 255, 50));
}

TEST(StartingOver, DeletesTheRecordAndBeginsWithTheNewOne) {
    ScreenScene game;
    UIManager::Instance()->View<BlackPopupView>()->ShowStartNewGameView();
    game.Wait(0.5);
    game.Click("new-game-content/accept-button");
    EXPECT_FALSE(game.IsShown("BlackPopupScreen"));
    EXPECT_EQ(game.server.Count("[23,14"), 1);

    Json fresh = MakeFullLoad();
    // An amount that tells the new record from the old one, so the check below shows which of them
    // is in use.
    Table(fresh, "player_data")[0]["silver"] = 77;
    // Plays the part of the answer after the deletion: the scene loads the new record and the menu
    // appears some time later.
    game.Load(fresh);
    EXPECT_TRUE(game.WaitUntil([&] { return game.IsShown("menu-big-buttons"); }));
    EXPECT_EQ(LocalPlayer().Money(), 77);
    EXPECT_TRUE(UIManager::Instance()->IsCurrentView(UIManager::Instance()->View<MainMenuView>()));
    game.Wait(1);
    OpenShop(game); // its button is within reach
    EXPECT_TRUE(game.IsShown("EquipmentShopScreen"));
}

TEST(StartingOver, LeavesNoNewsOfTheOldGameOverTheWater) {
    ScreenScene game;
    // This and the next call cause two pieces of news, an achievement and a new level, just before
    // the old game is given up.
    AchievementsSystem::Instance()->OnAchievementReached(AchievementDataV2{});
    // Exactly the experience needed, which is already enough for the next level.
    LocalPlayer().SetExperience(LocalPlayer().ExperienceForNextLevel());
    UIManager::Instance()->View<BlackPopupView>()->ShowStartNewGameView();
    game.Wait(0.5);
    game.Click("new-game-content/accept-button");
    game.Load();
    ASSERT_TRUE(game.WaitUntil([&] { return game.IsShown("menu-big-buttons"); }));
    game.Wait(1);
    // News held back from the old game would have its chance to appear here, after the new game
    // has loaded and gone to the water.
    game.GoFishing();
    EXPECT_FALSE(game.IsShown("achievement-popup-container"));
    EXPECT_FALSE(game.IsShown("new-level-popup-container"));
}

TEST(MainMenu, IsThereAgainAfterALookAtAnotherPlayer) {
    ScreenScene game;
    // Opens the profile without a click in the menu, so the way home can't count on the menu
    // having been left in the usual manner.
    ProfileWindow::ShowPlayer(58); // from the chat
    game.Wait(1);
    game.Click("ProfileScreen/home-btn");
    OpenShop(game);
    EXPECT_TRUE(game.IsShown("EquipmentShopScreen"));
}

TEST(MainMenu, ThePurseShowsWhatWasGivenBackAtOnce) {
    ScreenScene game;
    const int silver = LocalPlayer().Money();
    const std::string shown = game.Text("options-bar__silver-currency-group/options-bar__currency-count");
    // No time passes between the two calls, so the purse is told of a rise and a fall at once.
    // With 100 silver it hears 150 and then 100, and must not be left showing 150.
    LocalPlayer().SetMoney(silver + 50);
    LocalPlayer().SetMoney(silver);
    // Long enough for a running count to come to its end before the text is compared.
    game.Wait(2);
    EXPECT_EQ(game.Text("options-bar__silver-currency-group/options-bar__currency-count"), shown);
}

TEST(MainMenu, OffersSetsInEveryLanguageToWhoHasAKit) {
    ScreenScene game;
    Saved().BeginnerKit = true;
    // Shows the menu again after the flag is set, so that the button's text is chosen for an owner
    // of the kit.
    UIManager::Instance()->View<MainMenuView>()->Show();
    // Reads the label at each call, so the same check serves before and after the change of
    // language.
    const auto offer = [&] { return game.Text("beginner-kit-button/additional-btn-label"); };
    ASSERT_EQ(offer(), LocalText("sets"));
    OrvexSDK::Language()->SetLanguage(LanguageId::DE);
    game.Wait(0.1);
    // LocalText is asked again here and answers in the new language, so a label still in the old
    // one would differ.
    EXPECT_EQ(offer(), LocalText("sets"));
}
