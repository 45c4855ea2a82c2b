/*
 * Drives the fishing screen the way a player does, with clicks, keys and a held pointer, and
 * checks what windows, labels and the rod in hand show afterwards. The fixture loads a game with a
 * second rod in the bag and goes to the water. Its helpers feed single frames of input and play
 * the server's part by answering the request for a fish. Hook and Fight build on them to bring a
 * test to a hooked or a landed fish, from which it goes on with the windows.
 */
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/world/Camera.h"
#include "engine/world/WorldRenderer.h"
#include "game/economy/Inventory.h"
#include "game/economy/InventoryData.h"
#include "game/economy/PackGrants.h"
#include "game/economy/ui/InventoryView.h"
#include "game/fishing/catch/Fish.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/catch/Tackle.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/AchievementsSystem.h"
#include "game/progress/SkillsSystem.h"
#include "game/support/ScreenScene.h"
#include "game/ui/components/SkillElement.h"
#include "game/ui/framework/UIManager.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <numeric>

namespace game::test {
namespace {

using engine::Json;

// Adds a spinning rod to the bag of the full load. It becomes the second row in the list of rods,
// which is why the tests pick Child(1) to change to another kind of rod.
Json LoadWithSpinningRod() {
    Json load = MakeFullLoad();
    Table(load, "player_inventories").push_back(MakeItemRow(70, 1, "SwiftPerch-1", 3));
    return load;
}

/// The player stands at a water of his base.
struct Hud : testing::Test {
    // The screen size is fixed before the first click, since ClickWater turns points of the world
    // into points of the screen. Another size would move the clicks.
    Hud() {
        engine::WorldRenderer::Of(*game.scene).SetScreenSize({1280, 720});
        game.GoFishing();
    }

    static Player& LocalPlayer() { return *Game::Instance()->Player(); }
    // Asks the game at every call, because the rod in hand changes with buttons and keys. A test
    // that needs one certain rod keeps a reference to it.
    static Tackle& InHand() { return *Game::Instance()->GetActiveTackle(); }
    static engine::Input& Input() { return engine::UserInterface::Instance()->GetInput(); }

    // Press and release happen within one frame of input, which the wait then hands to the game.
    // The second BeginFrame ends that frame, so a later step doesn't take the same click again.
    void ClickWater(engine::Vec2 point) {
        Input().BeginFrame();
        Input().MovePointer(engine::Camera::Main()->WorldToScreen(point));
        Input().PressPointer();
        Input().ReleasePointer();
        game.Wait(0.02);
        Input().BeginFrame();
    }
    void Press(engine::Key key) {
        Input().BeginFrame();
        Input().PressKey(key);
        game.scene->Advance(0.02);
        Input().BeginFrame();
        Input().ReleaseKey(key);
    }
    // Gives the window a second to close. The next Escape would otherwise come while the first is
    // still being carried out.
    void PressEscape() {
        Press(engine::Key::Escape);
        game.Wait(1);
    }
    /// The server gives the fish that the game asked for.
    void AnswerRequest(double weight) {
        for (const auto& message : game.server.sent)
            if (message.starts_with("[5,"))
                return game.server.Say(Json::array({5, Json::parse(message)[1], weight}));
        FAIL() << "no fish was asked for";
    }
    void HoldReel(bool isHeld) {
        // Does nothing when the button is already in the wanted state, so Fight can call it in
        // every step without making a new press each time.
        if (Input().IsHeld(engine::PointerButton::Left) == isHeld)
            return;
        Input().BeginFrame();
        Input().MovePointer(game.Panel().ToScreen(game.Shown("pulling-button").WorldBound().Centre()));
        isHeld ? Input().PressPointer() : Input().ReleasePointer();
    }
    /// With a fish on the hook of the first rod.
    void Hook() {
        game.Click("rod-select-button1");
        ClickWater({0, -1});
        AnswerRequest(0.5);
        // Gives up after 3000 steps of 0.02, which is a minute of play. The assertion at the end
        // then reports that no fish took the bait.
        for (int step = 0;
             step < 3000 && !(InHand().CurrentFish() && InHand().CurrentFish()->IsBaitSwallowed); ++step)
            game.Wait(0.02);
        InHand().Hooking();
        ASSERT_TRUE(InHand().CurrentFish() && InHand().CurrentFish()->IsFight);
    }
    /// Strikes when the float goes under, reels while the bars are low. False when it takes too long.
    bool Fight() {
        bool isCaught = false;
        for (int step = 0; step < 20'000 && !isCaught; ++step) {
            const auto fish = InHand().CurrentFish();
            const float load = std::max(InHand().RodLoadBarData.Value(), InHand().LineLoadBarData.Value());
            // The press that answers the swallowed bait is the strike. From then on the higher of
            // both loads decides: below 300 the reel is held, and at 300 it is let go until the
            // load has fallen. Without a fish it stays released.
            HoldReel(fish && (fish->IsFight ? load < 300 : fish->IsBaitSwallowed));
            game.Wait(0.02);
            isCaught = game.IsShown("fish-cage-container");
        }
        // Lets go in both outcomes, or the pointer would still be held down when the test goes on
        // clicking.
        HoldReel(false);
        return isCaught;
    }

    ScreenScene game{LoadWithSpinningRod()};
};

TEST_F(Hud, CatchesAFishByClicksAlone) {
    EXPECT_FALSE(game.IsShown("bottom-panel")) << "no rod in hand yet";
    game.Click("rod-select-button1");
    EXPECT_TRUE(game.IsShown("bottom-panel"));
    const int baits = InHand().Bait->Value;

    ClickWater({0, -1});
    ASSERT_TRUE(InHand().IsAbandoned());
    AnswerRequest(0.5);
    ASSERT_TRUE(Fight());
    game.Wait(1);

    // One fish came with the loaded game and one was just caught, so the new one is shown as the
    // second of two.
    EXPECT_EQ(LocalPlayer().FishCage().GetFishCountAll(), 2);
    EXPECT_EQ(game.Text("fcfv-fish-index-label"), "2/2");
    EXPECT_EQ(game.Text("bait-settings-stat-label"), std::to_string(baits - 1) + " pcs");
    game.Click("fcc-close-btn");
    // The button on the water has to follow the net too, so it is compared with the net's own
    // text.
    EXPECT_EQ(game.Text("location-btn-fish-cage/loc-btn-name"), LocalPlayer().FishCage().GetFishCount());
}

TEST_F(Hud, TheReelCallsForTheStrikeOnlyWhenItIsDue) {
    game.Click("rod-select-button1");
    ClickWater({0, -1});
    AnswerRequest(0.5);
    // The button carries the class strike while it calls for one. The test follows it through
    // three states: nibbling, bait swallowed, and struck.
    const auto isCalling = [this] { return game.Shown("pulling-button").HasClass("strike"); };
    for (int step = 0; step < 2000 && !InHand().CurrentFish(); ++step)
        game.Wait(0.02);
    ASSERT_TRUE(InHand().CurrentFish());
    EXPECT_FALSE(isCalling()) << "it only nibbles";
    while (InHand().CurrentFish()->IsNibble)
        game.Wait(0.02);
    EXPECT_TRUE(isCalling());
    HoldReel(true);
    game.Wait(0.04);
    EXPECT_FALSE(isCalling());
    HoldReel(false);
}

TEST_F(Hud, ARodThrownAwayLeavesNoFishInTheAir) {
    // The rod is deleted while it holds a hooked fish. Fish, line and the buttons that belong to a
    // cast have to go with it, though the place in hand itself remains.
    Hook();
    ASSERT_TRUE(game.IsShown("settings-rod1"));
    game.Click("settings-rod1");
    game.Click("location-btn-backpack");
    game.Click("delete-btn");
    game.Click("delete-content/accept-button");
    game.Click("InventoryScreen/home-btn");
    EXPECT_FALSE(InHand().Rod);
    EXPECT_FALSE(InHand().CurrentFish());
    EXPECT_FALSE(InHand().TackleLine().IsVisible());
    EXPECT_FALSE(game.IsShown("dumping-button"));
    EXPECT_FALSE(game.IsShown("settings-rod1") || game.IsShown("depth-settings-panel")) << "nothing to set";
}

TEST_F(Hud, TheKeyThatClosesTheNetDoesNotStrike) {
    game.Click("rod-select-button1");
    ClickWater({0, -1});
    AnswerRequest(0.5);
    for (int step = 0; step < 2000 && !InHand().CurrentFish(); ++step)
        game.Wait(0.02);
    game.Click("location-btn-fish-cage");
    // The first press of the key closes the net and must be used up by that. The second one finds
    // no window and strikes, which shows that the key would have cost the fish.
    Press(engine::Key::Space);
    EXPECT_FALSE(game.IsShown("fish-cage-container"));
    EXPECT_TRUE(InHand().CurrentFish());
    Press(engine::Key::Space);
    EXPECT_FALSE(InHand().CurrentFish()) << "too early";
}

TEST_F(Hud, TapsOnTheReelAreNoneOnTheCatch) {
    Hook();
    ASSERT_TRUE(Fight());
    // The player may still be tapping the reel when the catch appears in its place. Shortly after
    // the window opens its buttons take no clicks, and a second later the same button works.
    game.Wait(0.3);
    const int kept = LocalPlayer().FishCage().GetFishCountAll();
    for (const char* button : {"fcfv-boast-btn", "fcfv-release-btn"})
        game.Shown(button).Click();
    EXPECT_EQ(game.server.Count("[2,1,3,"), 0);
    EXPECT_EQ(LocalPlayer().FishCage().GetFishCountAll(), kept);
    game.Wait(1);
    game.Click("fcfv-boast-btn");
    EXPECT_EQ(game.server.Count("[2,1,3,"), 1);
}

TEST_F(Hud, AFullNetShowsNoOlderFishAsTheCatch) {
    auto& net = LocalPlayer().FishCage();
    // Fills the net with copies of its first fish, so the catch finds no room. The window must
    // then show the list, because the last fish in the net isn't the one just landed.
    net.Fishes.resize(static_cast<std::size_t>(net.MaxFishes), net.Fishes.front());
    Hook();
    ASSERT_TRUE(Fight());
    game.Wait(1);
    EXPECT_TRUE(game.IsShown("f-c-scroll-view"));
    EXPECT_FALSE(game.IsShown("fcfv-release-btn"));
}

TEST_F(Hud, OfTwoRodsAtOnePlaceTheOneInHandIsSet) {
    // The second rod is fitted first, so that both have a settings button that can be placed.
    game.Click("rod-select-button2");
    game.Click("rod-settings-elem");
    game.Click(dynamic_cast<engine::ScrollView&>(game.Shown("tcw-scrollview")).Child(1));
    for (const auto key : {engine::Key::Digit1, engine::Key::Digit2, engine::Key::Digit1}) {
        Press(key);
        // Puts both buttons on the same spot, as when both floats lie together. Picking at that
        // spot must find the button of the rod in hand, also after changing there and back.
        for (const int id : {1, 2})
            FishingSystem::Screen().PlaceTackleSettingsBtn(id, {600, 0}, 0);
        game.Wait(0.1);
        const std::string inHand = "settings-rod" + std::to_string(InHand().Id);
        const auto* top = game.Panel().Pick(game.Shown(inHand).WorldBound().Centre());
        ASSERT_TRUE(top);
        EXPECT_EQ(top->name, inHand);
    }
}

TEST_F(Hud, EscapeTakesBackAQuestionBeforeItsWindow) {
    game.Click("location-btn-backpack");
    game.Wait(1);
    game.Click("delete-btn");
    ASSERT_TRUE(game.IsShown("BlackPopupScreen"));
    PressEscape();
    EXPECT_FALSE(game.IsShown("BlackPopupScreen"));
    EXPECT_TRUE(game.IsShown("delete-btn"));
    PressEscape();
    EXPECT_FALSE(game.IsShown("delete-btn"));
    // A question that was merely hidden would turn up again on the next screen, so the test leaves
    // the water and looks once more.
    game.Click("location-btn-base");
    game.Wait(1);
    EXPECT_FALSE(game.IsShown("BlackPopupScreen")) << "it waited for him at the camp";
}

TEST_F(Hud, EscapeTakesBackAnOlderQuestionBeforeItsWindow) {
    // The older windows have their own buttons and their own question, so they need their own
    // check of the order in which Escape closes things.
    game.UseOlderWindows();
    game.Click("location-btn-backpack");
    game.Click("i-remove-btn");
    ASSERT_TRUE(game.IsShown("inv-rmv-yes"));
    Press(engine::Key::Escape);
    EXPECT_FALSE(game.IsShown("inv-rmv-yes"));
    EXPECT_TRUE(game.IsShown("i-remove-btn"));
    Press(engine::Key::Escape);
    EXPECT_FALSE(game.IsShown("i-remove-btn"));
}

TEST_F(Hud, EscapeClosesAnAchievementBeforeTheKeepNetBelowIt) {
    game.Click("location-btn-fish-cage");
    ASSERT_TRUE(game.IsShown("fcc-close-btn"));
    // Opens above the keep net, so it is the newest window and has to take the first Escape.
    AchievementsSystem::Instance()->OnAchievementReached(AchievementDataV2{});
    ASSERT_TRUE(game.IsShown("achievement-close-btn"));
    PressEscape();
    EXPECT_FALSE(game.IsShown("achievement-close-btn"));
    EXPECT_TRUE(game.IsShown("fcc-close-btn"));
    PressEscape();
    EXPECT_FALSE(game.IsShown("fcc-close-btn"));
}

TEST_F(Hud, APausedGameTakesNoOrders) {
    game.Click("rod-select-button1");
    OrvexSDK::Instance()->Pause(true);
    // The key that casts is pressed during the pause and again after it. The second press proves
    // that the first failed because of the pause and not for lack of tackle.
    Press(engine::Key::T);
    EXPECT_FALSE(InHand().IsAbandoned());
    OrvexSDK::Instance()->Pause(false);
    Press(engine::Key::T);
    EXPECT_TRUE(InHand().IsAbandoned());
}

TEST_F(Hud, NobodyCastsBelowAWindow) {
    game.Click("rod-select-button1");
    game.Click("location-btn-backpack");
    Press(engine::Key::T);
    EXPECT_FALSE(InHand().IsAbandoned());
    // Once the window is closed the same key casts, so nothing but the window was in the way.
    game.Click("InventoryScreen/home-btn");
    Press(engine::Key::T);
    EXPECT_TRUE(InHand().IsAbandoned());
}

TEST_F(Hud, ClickThatClosesAListIsNoCast) {
    game.Click("rod-select-button1");
    game.Click("bait-settings-elem");
    ASSERT_TRUE(game.IsShown("tackle-settings-panel"));
    // The click falls on open water beside the list. It closes the list and is used up by that, or
    // the player would cast by accident.
    ClickWater({0, 0});
    EXPECT_FALSE(game.IsShown("tackle-settings-panel"));
    EXPECT_FALSE(InHand().IsAbandoned());
}

TEST_F(Hud, AnotherKindOfRodGivesBackHookAndBait) {
    game.Click("rod-select-button1");
    const auto old = InHand().Rod;
    game.Click("rod-settings-elem");
    game.Click(dynamic_cast<engine::ScrollView&>(game.Shown("tcw-scrollview")).Child(1));
    EXPECT_EQ(InHand().Rod->Name, "SwiftPerch-1");
    // The old rod has to be marked as free again, otherwise it would still count as fitted. Hook
    // and bait don't suit the new rod and come off, while the reel stays.
    EXPECT_FALSE(old->IsUsing);
    EXPECT_FALSE(InHand().Hook);
    EXPECT_FALSE(InHand().Bait);
    EXPECT_TRUE(InHand().Reel);

    // What is missing is said, and nothing is cast.
    ClickWater({0, -1});
    EXPECT_FALSE(InHand().IsAbandoned());
    EXPECT_TRUE(game.IsShown("tackle-incomplete-label"));
}

// One pack of worms is fitted to both rods, then the second rod drops it. The pack must still
// count as used and point back to the first rod, even though the second was the last to take it.
TEST_F(Hud, APackOnBothRodsStaysOnTheOther) {
    game.Click("rod-select-button1");
    Tackle& first = InHand();
    const auto worms = first.Bait;
    game.Click("rod-select-button2");
    Tackle& second = InHand();
    const auto choose = [this](const char* slot, int row) {
        game.Click(slot);
        game.Click(dynamic_cast<engine::ScrollView&>(game.Shown("tcw-scrollview")).Child(row));
    };
    choose("bait-settings-elem", 0);
    ASSERT_EQ(second.Bait, worms);
    choose("rod-settings-elem", 1); // a spinning rod takes no worms
    EXPECT_FALSE(second.Bait);
    EXPECT_EQ(first.Bait, worms);
    EXPECT_TRUE(worms->IsUsing);
    EXPECT_EQ(worms->Tackle, &first);
}

TEST_F(Hud, ADepthIsNoSpeedForTheNextRod) {
    game.Click("rod-select-button1");
    // Depth and speed are set with the same slider. After the change to a spinning rod the 300
    // must not be taken over as a speed, so the rod starts at 100.
    InHand().CurrentDepth = 300;
    game.Click("settings-rod1");
    EXPECT_EQ(game.Text("depth-slider-value"), "300 cm");
    game.Click("rod-settings-elem");
    game.Click(dynamic_cast<engine::ScrollView&>(game.Shown("tcw-scrollview")).Child(1));
    EXPECT_FALSE(game.IsShown("depth-settings-panel"));
    EXPECT_EQ(InHand().CurrentSpeed, 100);
    game.Click("settings-rod1");
    EXPECT_EQ(game.Text("depth-slider-value"), "100");
}

TEST_F(Hud, AnOpenListFollowsTheRodInHand) {
    game.Click("rod-select-button2");
    game.Click("rod-settings-elem");
    // The same list is filled anew for each slot and rod, so one reference serves for the whole
    // test.
    const auto& rows = dynamic_cast<engine::ScrollView&>(game.Shown("tcw-scrollview"));
    game.Click(rows.Child(1)); // a spinning rod
    game.Click("rod-select-button1");
    game.Click("bait-settings-elem");
    ASSERT_EQ(rows.ChildCount(), 1);
    Press(engine::Key::Digit2);
    EXPECT_EQ(rows.ChildCount(), 0) << "worms for a lure's rod";
}

TEST_F(Hud, ADepthIsKeptWhenTheOtherRodIsSetNext) {
    game.Click("rod-select-button2");
    game.Click("rod-settings-elem");
    game.Click(dynamic_cast<engine::ScrollView&>(game.Shown("tcw-scrollview")).Child(1));
    game.Click("rod-select-button1");
    const Tackle& first = InHand();
    game.Click("settings-rod1");
    dynamic_cast<engine::IntegerSlider&>(game.Shown("depth-slider")).SetValue(300);
    // Changing the rod closes the panel and first keeps what the slider says, for the rod it was
    // opened for. The second rod stays at its speed of 100.
    Press(engine::Key::Digit2);
    EXPECT_FALSE(game.IsShown("depth-settings-panel")) << "it would set the rod that was laid down";
    EXPECT_EQ(first.CurrentDepth, 300);
    EXPECT_EQ(InHand().CurrentSpeed, 100);
}

TEST_F(Hud, ACastIsAsDeepAsTheOpenWindowSays) {
    game.Click("rod-select-button1");
    game.Click("settings-rod1");
    dynamic_cast<engine::IntegerSlider&>(game.Shown("depth-slider")).SetValue(300);
    // Casts while the window is still open, so the slider's value has to reach the tackle before
    // the bait goes out.
    Press(engine::Key::T);
    ASSERT_TRUE(InHand().IsAbandoned());
    EXPECT_EQ(InHand().CurrentDepth, 300);
}

TEST_F(Hud, AListStaysWhereThePlayerLooks) {
    auto& bag = LocalPlayer().Inventory();
    // Thirty more packs make the list long enough to scroll by 200. With a short list that offset
    // couldn't be reached and the check would say nothing.
    for (int i = 0; i < 30; ++i)
        bag.Baits.push_back(std::make_shared<InventoryData>(*bag.Baits.front()));
    game.Click("rod-select-button1");
    game.Click("bait-settings-elem");
    auto& rows = dynamic_cast<engine::ScrollView&>(game.Shown("tcw-scrollview"));
    rows.SetOffset({0, 200});
    // Removing an item fills the list again, which must not throw the player back to its top.
    bag.RemoveItem(bag.Baits.front());
    game.Wait(0.1);
    EXPECT_EQ(rows.Offset().y, 200);
}

TEST_F(Hud, TheRodInHandStaysMarkedOnItsSide) {
    const auto edge = [this](const char* button) {
        return game.Shown(button).Resolved(engine::style::BorderTopColor);
    };
    const auto plain = edge("rod-select-button1");
    game.Click("rod-select-button2");
    game.Click("rod-select-button1");
    const auto marked = edge("rod-select-button1");
    ASSERT_NE(marked, plain);
    // Casting far to the side moves the rod in hand past the other one, so its mark changes to the
    // second button. The mark belongs to the side where the rod is and not to the button that was
    // clicked.
    ClickWater({9, -1}); // past the other rod
    ASSERT_EQ(edge("rod-select-button2"), marked);
    // Passing the pointer over the buttons must neither add nor remove a mark, so it ends away
    // from both before the colours are read.
    for (const char* under : {"rod-select-button2", "rod-select-button1", "help-btn"})
        Input().MovePointer(game.Panel().ToScreen(game.Shown(under).WorldBound().Centre()));
    EXPECT_EQ(edge("rod-select-button2"), marked);
    EXPECT_EQ(edge("rod-select-button1"), plain);

    // The next visit begins without a rod in hand.
    game.Click("settings-rod1");
    game.Click("location-btn-base");
    game.GoFishing();
    for (const char* left : {"depth-settings-panel", "settings-rod1", "settings-rod2", "bottom-panel"})
        EXPECT_FALSE(game.IsShown(left)) << left;
    EXPECT_EQ(edge("rod-select-button2"), plain);
}

TEST_F(Hud, NewLevelRaisesTheChosenSkillOnce) {
    // Adds up the levels of all skills. A rise of exactly one shows that a single skill grew and
    // that the click wasn't handled twice.
    const auto sum = [] {
        const auto& skills = SkillsSystem::Instance()->Skills();
        return std::accumulate(skills.begin(), skills.end(), 0,
                               [](int total, const SkillData& skill) { return total + skill.Level; });
    };
    const int before = sum();
    LocalPlayer().SetExperience(LocalPlayer().ExperienceForNextLevel());
    game.Wait(0.5);
    const auto& skills = dynamic_cast<engine::ScrollView&>(game.Shown("skills-choose-scrollview"));
    ASSERT_EQ(skills.ChildCount(), 3);
    game.Click(skills.Child(1));
    EXPECT_EQ(sum(), before + 1);
    EXPECT_FALSE(game.IsShown("new-level-popup-container"));
}

TEST(LevelPopup, AChoiceOfTheLastVisitGetsItsPicturesLater) {
    Json load = MakeFullLoad();
    // The open choice has to be in the load before the scene is built, so this test makes its own
    // scene instead of using the fixture.
    Table(load, "player_data")[0]["level_choices"] = 1;
    ScreenScene game(load);
    game.GoFishing();
    const auto& skills = dynamic_cast<engine::ScrollView&>(game.Shown("skills-choose-scrollview"));
    ASSERT_GT(skills.ChildCount(), 0);
    // Pictures may come after the window is already shown. True once every offered skill has one,
    // and the wait repeats the question until then.
    const auto arePainted = [&] {
        for (int i = 0; i < skills.ChildCount(); ++i)
            if (!dynamic_cast<UI::Components::SkillElement&>(skills.Child(i))
                     .SkillImage.Resolved(engine::style::BackgroundImage))
                return false;
        return true;
    };
    EXPECT_TRUE(game.WaitUntil(arePainted));
}

TEST_F(Hud, ReleasesAFishWhoseIdTheServerReplaced) {
    game.Click("location-btn-fish-cage");
    game.Click(dynamic_cast<engine::ScrollView&>(game.Shown("f-c-scroll-view")).Child(0).Child(0));
    auto& cage = LocalPlayer().FishCage();
    // The fish gets another id while its window is open. The release has to send 77, as a window
    // that remembered the old id would name a fish the server no longer knows.
    cage.ReplaceId(cage.Fishes[0].Id, 77);
    game.Click("fcfv-release-btn");
    EXPECT_EQ(cage.GetFishCountAll(), 0);
    EXPECT_EQ(game.server.Count("[23,8,4,77"), 1);
}

TEST_F(Hud, WhatIsGoneCanNeitherBeSeenNorFitted) {
    game.Click("rod-select-button1");
    game.Click("bait-settings-elem");
    const auto& baits = dynamic_cast<engine::ScrollView&>(game.Shown("tcw-scrollview"));
    ASSERT_EQ(baits.ChildCount(), 1);
    LocalPlayer().Inventory().RemoveItem(InHand().Bait); // eaten while the player chooses
    EXPECT_EQ(baits.ChildCount(), 0);
    EXPECT_TRUE(game.Shown("bait-settings-elem").HasClass("empty"));
    // Closes the open list, so the next clicks reach the buttons on the water.
    ClickWater({0, 0});

    // Repair and deletion happen in the backpack, yet the slots on the water have to follow both:
    // first back to 100, then empty.
    InHand().Rod->Depreciation = 40;
    game.Click("location-btn-backpack");
    game.Click(*UIManager::Instance()->View<InventoryView>()->ItemsInScrollView()[0]);
    game.Click("repair-btn");
    game.Click("repair-content/accept-button");
    game.Wait(1);
    EXPECT_EQ(game.Text("rod-settings-depreciation"), "100");
    game.Click("delete-btn");
    game.Click("delete-content/accept-button");
    EXPECT_TRUE(game.Shown("rod-settings-elem").HasClass("empty"));
}

TEST_F(Hud, BothBackpacksNoticeWhatIsUsedUp) {
    game.Click("location-btn-backpack");
    auto& bag = LocalPlayer().Inventory();
    const auto& window = *UIManager::Instance()->View<InventoryView>();
    const auto broken = bag.Rods.front();
    ASSERT_EQ(window.SelectedInventoryData(), broken);
    bag.RemoveItem(broken);
    // The window moves its selection to the next rod by itself, without being opened again.
    EXPECT_EQ(window.SelectedInventoryData(), bag.Rods.front());
    game.Click("InventoryScreen/home-btn");

    game.UseOlderWindows();
    game.Click("location-btn-backpack");
    ASSERT_TRUE(game.IsShown("inventory-container/i-remove-btn"));
    bag.RemoveItem(bag.Rods.front());
    EXPECT_FALSE(game.IsShown("inventory-container/i-remove-btn"));
}

TEST_F(Hud, TheNetGrowsWithWhatTheBankSellsAtTheWater) {
    const auto shown = [this] { return game.Text("location-btn-fish-cage/loc-btn-name"); };
    ASSERT_EQ(shown(), "1/25");
    game.Click("location-btn-fish-cage");
    // The net grows from 25 to 37 places while its window is open, so the button and the bar
    // inside must both follow at once.
    PackGrants::StartVip(30);
    EXPECT_EQ(shown(), "1/37");
    EXPECT_EQ(game.Shown("f-c-left-capacity-progress-bar").Find<engine::Label>()->Text(), "1 / 37");
}

TEST_F(Hud, WorksTheSameOnASecondVisit) {
    game.Click("location-btn-base");
    EXPECT_FALSE(game.IsShown("fishing-screen"));
    game.GoFishing();
    game.Click("help-btn"); // a handler bound twice would close it at once
    EXPECT_TRUE(game.IsShown("help-container"));
    game.Click("help-close-btn");
    Game::Instance()->NumberOfPlayersOnline = 57;
    // The number alone changes nothing on the screen. The event has to be raised after it is set,
    // and the label must still be listening on the second visit.
    Game::Instance()->NumberOfPlayersOnlineChanged();
    EXPECT_EQ(game.Text("location-online"), "Online: 57");
}

} // namespace
} // namespace game::test
