/*
 * Runs the real user interface inside a ScreenScene and checks what a player would meet: views
 * open and lead home, back buttons unwind the stack of windows, menu buttons stay apart, and texts
 * fit in nine languages. The tests open windows through the UIManager singleton or by clicking
 * named elements, then let scene time pass so that transitions end before anything is measured.
 * Whatever a test wants changed in the save goes into the JSON before the scene is built from it.
 */
#include "game/support/CutTexts.h"
#include "game/support/ScreenScene.h"

#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "game/core/Shortcuts.h"
#include "game/economy/ui/ItemsWindowView.h"
#include "game/platform/StoredData.h"
#include "game/ui/framework/UIManager.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/Player.h"
#include "game/world/WorldData.h"
#include "game/world/ui/MainMenuView.h"
#include "game/world/ui/OptionsBarView.h"

#include <gtest/gtest.h>

#include <set>

using namespace game;
using namespace game::test;

namespace {

// Rectangles that only share an edge don't count, because the comparisons are strict: a button
// from 0 to 100 and one that begins at 100 give 100 < 100, which is false. Both axes must
// intersect for an overlap.
bool Overlap(const engine::Element& one, const engine::Element& other) {
    const engine::Rect a = one.WorldBound(), b = other.WorldBound();
    return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
}

} // namespace

/// Opens each view on its shipped document as the menu would, and leads back home.
TEST(Screens, EveryViewOpensWithoutAComplaint) {
    std::vector<std::string> complaints;
    // Listening starts before the scene is built, so warnings from loading count too. The scene is
    // also destroyed first, while the list that the listener writes to still exists.
    const auto logging = engine::Log::Listen([&](engine::LogLevel level, const std::string& text) {
        if (level >= engine::LogLevel::Warning)
            complaints.push_back(text);
    });
    ScreenScene game;
    auto& manager = *UIManager::Instance();
    const auto& views = manager.Views();
    // Without a lower bound, an empty list of views would let the loop pass with nothing opened.
    ASSERT_GE(views.size(), 25U);
    for (const auto& view : views) {
        // The main menu is the home that each round returns to, so it isn't opened as a modal
        // view.
        if (view.get() == manager.View<MainMenuView>())
            continue;
        SCOPED_TRACE(view->Root().name);
        manager.SetModalView(view.get());
        game.Wait(1);
        EXPECT_TRUE(view->Root().IsShown());
        EXPECT_GE(view->Root().WorldBound().x, -0.5f); // slid in
        if (const auto* title = view->Root().Find<engine::Label>("window-name")) {
            EXPECT_FALSE(title->Text().empty());
        }
        manager.Home();
        game.Wait(1);
        EXPECT_TRUE(manager.IsCurrentView(manager.View<MainMenuView>()));
    }
    // Comparing with an empty list, rather than testing the size, makes a failure print the texts
    // themselves.
    EXPECT_EQ(complaints, std::vector<std::string>());
}

TEST(Screens, NoButtonOfTheMenuLiesOverAnother) {
    // The sizes have the shapes 16:9, 4:3 and 20:9, so both a narrow and a very wide layout are
    // covered.
    for (const engine::Vec2 window : {engine::Vec2{1280, 720}, {1024, 768}, {1600, 720}}) {
        ScreenScene game(MakeFullLoad(), window);
        std::vector<const engine::Element*> buttons;
        // An element that carries two of these looks is listed twice. That does no harm, since the
        // comparison below skips pairs with the same address.
        for (const auto* element : game.Panel().Root().FindAll<engine::Element>())
            for (const char* look : {"profile-bar", "currency", "round-button", "small-button",
                                     "important-button", "big-button"})
                if (element->IsShown() && element->HasClass(look))
                    buttons.push_back(element);
        // Guards against a renamed class, which would leave few or no buttons to compare.
        ASSERT_GE(buttons.size(), 23U);
        for (const auto* one : buttons)
            for (const auto* other : buttons)
                EXPECT_FALSE(one != other && Overlap(*one, *other))
                    << one->name << " and " << other->name << " at " << window.x << " x " << window.y;
    }
}

TEST(Screens, EveryButtonOfTheMenuLeadsThereAndBack) {
    // One scene serves the whole list, so each window has to give the menu back properly or the
    // next click finds its button out of reach.
    ScreenScene game;
    for (const char* button :
         {"profile-bar", "menu-screen__settings-btn", "news-button", "community-button", "mail-button",
          "quests-button", "encyclopedia-button", "records-button", "rewards-button", "guild-button",
          "achievements-button", "inventory-button", "tackle-shop-button", "fish-sale-button", "bank-button",
          "outfit-button", "collection-button", "travel-button",
          "options-bar__gold-currency-group/options-bar__currency-button"}) {
        SCOPED_TRACE(button);
        game.Click(button);
        // An assertion ends the test here, since going on with a window that never opened would
        // only produce follow-up failures.
        ASSERT_TRUE(game.IsShown("back-btn"));
        game.Click("back-btn");
        ASSERT_FALSE(game.IsShown("back-btn"));
    }
}

TEST(Screens, AWindowOpenedAgainWhileItLeavesStaysOpen) {
    ScreenScene game;
    auto& manager = *UIManager::Instance();
    UIView* window = manager.FindView("InventoryScreen");
    manager.SetModalView(window);
    game.Wait(1);
    manager.Back();
    // Much shorter than the wait of 1 used for a full transition, so the window is still on its
    // way out when it is asked for again. The end of that first departure must not hide it.
    game.Wait(0.2);
    manager.SetModalView(window);
    game.Wait(1);
    EXPECT_TRUE(window->Root().IsShown());
    // The menu and one window make two. A reopening that added the window a second time would give
    // three.
    EXPECT_EQ(manager.GetStackCount(), 2);
}

TEST(Screens, ACoveredWindowThatIsWantedAgainComesUp) {
    ScreenScene game;
    auto& manager = *UIManager::Instance();
    // The third request names a window that is already open beneath GuildScreen.
    for (const char* window : {"ProfileScreen", "GuildScreen", "ProfileScreen"}) {
        manager.SetModalView(manager.FindView(window));
        game.Wait(1);
        EXPECT_TRUE(game.IsShown(window));
    }
    // Going back must lead to GuildScreen and then straight to the menu. Had ProfileScreen been
    // entered twice instead of moved to the top, it would turn up again below GuildScreen.
    game.Click("ProfileScreen/back-btn");
    EXPECT_TRUE(game.IsShown("GuildScreen"));
    game.Click("GuildScreen/back-btn");
    EXPECT_TRUE(game.IsShown("menu-big-buttons"));
}

TEST(Screens, AtTheWaterAWindowLeavesNoMenuBehind) {
    ScreenScene game;
    Game::Instance()->GoToLocation(1);
    auto& manager = *UIManager::Instance();
    manager.View<MainMenuView>()->HideElementsWithLayers();
    // The journey doesn't end within the call that starts it, so the window is opened only once
    // the game reports fishing.
    ASSERT_TRUE(game.WaitUntil([] { return Game::Instance()->IsFishing(); }));
    manager.SetModalView(manager.FindView("InventoryScreen"));
    game.Wait(1);
    EXPECT_TRUE(game.IsShown("InventoryScreen"));
    EXPECT_FALSE(game.IsShown("menu-big-buttons"));
    // Closing a window at home uncovers the menu, but here it must uncover the water. The menu
    // returns only with ReturnToBase below.
    game.Click("InventoryScreen/back-btn");
    EXPECT_FALSE(game.IsShown("menu-screen"));

    Game::Instance()->ReturnToBase();
    game.Wait(1);
    EXPECT_TRUE(game.IsShown("menu-big-buttons"));
}

// The parameter is the language number as it stands in the player's settings.
class EveryLanguage : public testing::TestWithParam<int> {};

TEST_P(EveryLanguage, FitsIntoEveryWindow) {
    engine::Json load = MakeFullLoad();
    // Set in the save, so the game starts in this language instead of switching to it later.
    load["data"]["pInfo"]["player_settings"][0]["language"] = GetParam();
    ScreenScene game(load);
    // FindCutTexts returns an empty string when nothing is cut. This first check covers the menu
    // and the options bar, which the loop leaves out.
    EXPECT_EQ(FindCutTexts(game.Panel()), "");
    auto& manager = *UIManager::Instance();
    for (const auto& view : manager.Views()) {
        if (view.get() == manager.View<MainMenuView>() || view.get() == manager.View<OptionsBarView>())
            continue;
        SCOPED_TRACE(view->Root().name);
        manager.SetModalView(view.get());
        game.Wait(1);
        EXPECT_EQ(FindCutTexts(game.Panel()), "");
        // The cast gives null for views without item categories. The window was checked just above
        // as it opened, so the loop goes on from row 1.
        if (const auto* items = dynamic_cast<const ItemsWindowView*>(view.get()))
            for (int category = 1; category < items->CategoryCount(); ++category) {
                items->CategoriesListView().SetSelectedIndex(category);
                EXPECT_EQ(FindCutTexts(game.Panel()), "");
            }
        manager.Home();
        game.Wait(1);
    }
}
TEST_P(EveryLanguage, HasNoTwoMenuButtonsOfOneName) {
    engine::Json load = MakeFullLoad();
    load["data"]["pInfo"]["player_settings"][0]["language"] = GetParam();
    ScreenScene game(load);
    // The text on the kit button depends on whether the player owns the kit, so both wordings must
    // differ from the other names.
    for (const bool hasStarterKit : {false, true}) {
        Saved().BeginnerKit = hasStarterKit;
        // Writes the labels anew, so that they follow the flag just changed.
        UIManager::Instance()->Translate();
        std::set<std::string> names;
        // insert reports false in its second member when the text is already in the set, which is
        // how a repeated name shows.
        for (const char* look : {"small-button-label", "important-button-label", "big-button-label"})
            for (const auto* label : game.Panel().Root().FindAll<engine::Label>())
                if (label->IsShown() && label->HasClass(look))
                    EXPECT_TRUE(names.insert(label->Text()).second) << label->Text();
        EXPECT_GE(names.size(), 18U);
    }
}
/// The encyclopedia's cards are the narrowest place for a species' name.
TEST_P(EveryLanguage, FitsOnTheCardsOfAllFish) {
    engine::Json load = MakeFullLoad();
    load["data"]["pInfo"]["player_settings"][0]["language"] = GetParam();
    ScreenScene game(load);
    auto& manager = *UIManager::Instance();
    for (const auto& base : Game::Instance()->Bases()) {
        // The places get their data before the window opens, because the encyclopedia shows the
        // fish of the current base, which is switched here without a journey.
        for (const auto& place : base->Locations)
            place->Data = WorldData::Instance()->GetLocationData(place->Name);
        Game::Instance()->Player()->CurrentBase = base.get();
        manager.SetModalView(manager.FindView("EncyclopediaScreen"));
        game.Wait(0.1);
        EXPECT_EQ(FindCutTexts(game.Panel()), "") << base->Name;
        manager.Home();
        // The next base uses the same window, so it gets time to leave first.
        game.Wait(0.6);
    }
}
TEST_P(EveryLanguage, FitsAtTheWater) {
    engine::Json load = MakeFullLoad();
    load["data"]["pInfo"]["player_settings"][0]["language"] = GetParam();
    ScreenScene game(load);
    game.GoFishing();
    game.Click("rod-select-button1");
    EXPECT_EQ(FindCutTexts(game.Panel()), "");
    // A net with every species.
    auto& fishes = Game::Instance()->Player()->FishCage().Fishes;
    // The fish go straight into the net without being caught. A species found at several places is
    // added once for each, and a place without data is skipped. The weight has many digits to make
    // its text long.
    for (const auto& base : Game::Instance()->Bases())
        for (const auto& place : base->Locations)
            if (const auto* data = WorldData::Instance()->GetLocationData(place->Name))
                for (const auto* fish : data->Fishes)
                    fishes.push_back({.Name = fish->Name, .Weight = 12.345f, .Estimated = 10});
    // Each pair holds what opens a panel and what closes it again. A panel is closed before the
    // next opener is clicked, so it can't cover that opener.
    for (const auto& [button, close] : {std::pair{"location-btn-fish-cage", "fcc-close-btn"},
                                        {"help-btn", "help-close-btn"},
                                        {"settings-rod1", "depth-close-btn"},
                                        {"rod-settings-elem", "tackle-settings-panel"}}) {
        SCOPED_TRACE(button);
        game.Click(button);
        EXPECT_EQ(FindCutTexts(game.Panel()), "");
        game.Click(close);
    }
}
// Range leaves out its end, so the languages run from 0 to 8. Another language needs a higher end
// here.
INSTANTIATE_TEST_SUITE_P(Screens, EveryLanguage, testing::Range(0, 9));
