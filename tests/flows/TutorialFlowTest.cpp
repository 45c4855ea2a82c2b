/*
 * Plays the tutorial against a real server, with pupils who are obedient, clumsy or hasty, in its
 * older versions, and with the game left in the middle. A Pupil works on the scene it is made
 * from: Act does one action, Learn goes on to the end, and Step names where the lesson stands.
 * Enter replaces the scene, so a new Pupil has to be made after it. What must outlast a restart is
 * checked in the players table or after another Enter.
 */
#include "game/support/Pupil.h"

#include "engine/base/Files.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "game/core/AssetsSystem.h"
#include "game/core/NotificationSystem.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/catch/Tackle.h"
#include "game/fishing/ui/LocationUI.h"
#include "game/fishing/ui/TackleChooseItemWindow.h"
#include "game/net/Cloud.h"
#include "game/platform/StoredData.h"
#include "game/profile/NewGame.h"
#include "game/tutorial/ui/TutorialSystem.h"
#include "game/tutorial/ui/TutorialUIV3.h"
#include "game/ui/framework/UIManager.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/ui/UISystem.h"
#include "server/GameServer.h"

#include <gtest/gtest.h>

#include <chrono>
#include <iterator>
#include <set>

namespace game::test {
namespace {

struct TutorialFlow : testing::Test {
    TutorialFlow() {
        server::ServerOptions options;
        // The server's new players then begin with the tutorial; with the default options, as in
        // the last test, they don't.
        options.newPlayer.isTutorialCompleted = false;
        server = std::make_unique<server::GameServer>(std::move(options));
        Enter();
    }
    /// Of the tutorial, by the device's own configuration.
    void UseVersion(const std::string& version) const {
        // Enter has to follow, as it does in the tests, so that a new game reads it.
        engine::WriteFileSafely(folder.Path() / "remote-config.txt", "tut_ver_test=" + version + "\n");
    }
    void Enter() {
        game.reset();
        GameSceneOptions options;
        options.serverUrl = server->Url();
        options.folder = folder.Path();
        game = std::make_unique<ScreenScene>(std::move(options), engine::Vec2{1280, 720});
        // Thrown and not asserted, because the constructor calls this and ASSERT can't be used
        // there.
        if (!game->WaitUntil([] { return Cloud::Instance()->DataLoaded; }))
            throw std::runtime_error("the player's tables don't come");
    }
    /// No time for anything to slide in, unlike `ScreenScene::Click`.
    void Tap(engine::Vec2 onPanel) const {
        const auto size = game->Panel().Size();
        if (onPanel.x < 0 || onPanel.y < 0 || onPanel.x >= size.x || onPanel.y >= size.y)
            return;
        auto& input = engine::UserInterface::Instance()->GetInput();
        input.BeginFrame();
        input.MovePointer(game->Panel().ToScreen(onPanel));
        input.PressPointer();
        input.ReleasePointer();
        // Press and release share one frame, and one step of the game handles them; then the next
        // frame is begun, so that they don't count again.
        game->Wait(engine::Scene::kFixedStep);
        input.BeginFrame();
    }
    std::string Stored(const char* column) {
        return engine::json::ToText(server->Query("SELECT * FROM players").at(0).at(column));
    }

    TemporaryFolder folder;
    std::unique_ptr<server::GameServer> server;
    std::unique_ptr<ScreenScene> game;
};

TEST_F(TutorialFlow, LeadsANewPlayerFromTheFirstStartToItsEnd) {
    Pupil pupil(*game);
    ASSERT_TRUE(pupil.Learn()) << Pupil::Step();
    game->Wait(1);
    EXPECT_TRUE(game->WaitUntil([&] { return Stored("tutorial_completed") != "0"; }));
    EXPECT_EQ(Stored("user_name"), "Ann");
    EXPECT_EQ(Stored("level"), "2");
    EXPECT_EQ(NotificationSystem::Instance()->GetNotification(NotificationType::DailyReward), 1)
        << "his first gift";
}

/// What the lesson had brought, its water and its pictures, would stay until the next start.
TEST_F(TutorialFlow, TheWindowsLookAsAfterARestart) {
    const auto look = [this] {
        std::multiset<std::string> seen; // lists reuse their rows in any order
        for (const std::string button :
             {"inventory-button", "encyclopedia-button", "fish-sale-button", "quests-button"}) {
            game->Click(button);
            game->Wait(1);
            for (const auto* element : game->Shown("windows").FindAll<engine::Element>()) {
                const auto picture = element->Resolved(engine::style::BackgroundImage);
                const auto* label = dynamic_cast<const engine::Label*>(element);
                // Entries carry the button's name, so that equal texts in different windows stay
                // apart. An element that has a picture is noted by the picture alone, even if it
                // is a label with text.
                if (element->IsShown() && (picture || label))
                    seen.insert(button + ": " + (picture ? picture->name : label->Text()));
            }
            UIManager::Instance()->Home();
            game->Wait(1);
        }
        return seen;
    };
    // One sprite stands for the rest: both looks are taken only once it is loaded, as pictures
    // still missing would count as a difference.
    const auto areAllPicturesThere = [] {
        return AssetsSystem::Instance()->GetSpriteByNameCompare("MarlinMaster-1") != nullptr;
    };
    ASSERT_TRUE(Pupil(*game).Learn()) << Pupil::Step();
    game->Click("location-btn-base");
    game->Wait(1);
    ASSERT_TRUE(game->WaitUntil(areAllPicturesThere));
    const auto before = look();
    Enter();
    ASSERT_TRUE(game->WaitUntil([this] { return game->IsShown("inventory-button"); }));
    game->Click("inventory-button"); // loads the pictures of tackle
    ASSERT_TRUE(game->WaitUntil(areAllPicturesThere));
    UIManager::Instance()->Home();
    game->Wait(1);
    const auto after = look();
    std::vector<std::string> changed;
    // Both ranges are sorted, as this needs, and numbers count too: an entry seen three times
    // before and twice after is listed once.
    std::set_symmetric_difference(before.begin(), before.end(), after.begin(), after.end(),
                                  std::back_inserter(changed));
    EXPECT_EQ(changed, std::vector<std::string>());
}

/// Clicks beside the light, strikes early and late, cuts lines, loses the connection, closes the game.
TEST_F(TutorialFlow, LeadsAClumsyPlayerToItsEndToo) {
    // These outlast the restart between the two parts, so a step already met before it isn't new
    // after it.
    std::set<std::string> seen;
    std::string before;
    int casts = 0;
    const auto learnUntil = [&](const std::string& end) {
        Pupil pupil(*game);
        pupil.linesToCut = 5;
        pupil.onStep = [&](const std::string& step) {
            const bool isNew = seen.insert(step).second;
            // Counts arrivals at this step, not repeats of it: wait, wait, hook, wait gives 2. It
            // needs the old value of before, so it stands ahead of the next line.
            casts += step == "s10_cast_wait_for_bite" && step != before;
            before = step;
            // Cuts the connection at the 7th, 14th, 21st new step and so on; a repeated step
            // leaves seen.size() as it is and must not cut again.
            if (isNew && seen.size() % 7 == 0)
                server->DropConnections();
            if (isNew && step == "s13_bite_hook_instruction")
                game->Click("pulling-button");
            else
                game->ClickAt({640, 30});
            if (isNew && step == "s13_5_A_Hookset_Button_Label")
                game->Wait(15);
        };
        // In real time: a new connection takes a second of it, in which minutes of the game pass.
        const auto latest = std::chrono::steady_clock::now() + std::chrono::seconds(60);
        // Ends at the given step, at the end of the tutorial or after the minute, whichever comes
        // first; a lesson that got stuck shows in the checks afterwards.
        while (std::chrono::steady_clock::now() < latest && Pupil::Step() != end &&
               !Saved().TutorialCompleted)
            pupil.Act();
        EXPECT_EQ(pupil.linesToCut, 0);
    };
    learnUntil("s24_sell_open_window");
    EXPECT_GE(casts, 1 + 5 + 1) << "missed, cut, caught";
    Enter();
    learnUntil("the end");
    EXPECT_TRUE(Saved().TutorialCompleted) << Pupil::Step();
    EXPECT_TRUE(game->WaitUntil([&] { return Stored("tutorial_completed") != "0"; }));
}

/// Clicks twice, and on whatever else is there.
TEST_F(TutorialFlow, LeadsAHastyPlayerToItsEndToo) {
    Pupil pupil(*game);
    std::set<std::string> seen;
    pupil.onStep = [&](const std::string& step) {
        if (!seen.insert(step).second)
            return;
        // The lit spot is tapped here and again by the pupil's own action, which makes the double
        // click.
        if (const auto& hole = TutorialUIV3::Instance()->Highlight().Hole())
            Tap(hole->Centre());
        for (const char* name : {"inventory-button", "mail-button", "rod-select-button1", "settings-rod1",
                                 "chat-button", "help-btn"})
            if (const auto* button = game->FindShown(name))
                Tap(button->WorldBound().Centre());
    };
    EXPECT_TRUE(pupil.Learn(700)) << Pupil::Step();
}

TEST_F(TutorialFlow, AnotherBaitLeadsBackToTheCast) {
    Pupil pupil(*game);
    while (Pupil::Step() != "s10_cast_wait_for_bite")
        pupil.Act();
    game->Click("bait-settings-elem");
    auto& choice = UISystem::Instance()->LocationUI()->Window<TackleChooseItemWindow>();
    game->Click(*choice.GetFirstElementInScrollView());
    EXPECT_EQ(Pupil::Step(), "s09_cast_first_aim") << "the float came back";
}

TEST_F(TutorialFlow, TheOnlyRodStaysInHandWhereverItStands) {
    Pupil pupil(*game);
    while (Pupil::Step() != "s09_cast_first_aim")
        pupil.Act();
    game->ClickAt({1700, 600});
    game->Click("rod-select-button1");
    EXPECT_EQ(Game::Instance()->GetActiveTackle()->Id, 1);
}

/// Whoever leaves begins anew, whatever he left open, and gets the tutorial's level once.
TEST_F(TutorialFlow, CanBeLeftAnywhere) {
    for (const char* last :
         {"s06_setup_reel_select", "s11_bite_intro", "s18_fight_hook_set", "s22_postcatch_close_cage",
          "s34_shop_select_moth", "s46_levelup_skills_explain", "s51_playername_ask", "s54_outro_freeplay"}) {
        Pupil pupil(*game);
        // The limit makes a lesson that is stuck fail at the ASSERT below instead of running
        // forever.
        for (int actions = 0; actions < 300 && Pupil::Step() != last; ++actions)
            pupil.Act();
        ASSERT_EQ(Pupil::Step(), last);
        // The next round starts from the first step, so it goes through the earlier ones again
        // before it reaches its own.
        Enter();
    }
    Pupil pupil(*game);
    ASSERT_TRUE(pupil.Learn()) << Pupil::Step();
    // Some of the rounds above were left after the level was given; 2 and not more shows that it
    // wasn't added again.
    EXPECT_EQ(LocalPlayer().Level(), 2);
}

struct OlderTutorialFlow : TutorialFlow, testing::WithParamInterface<const char*> {};

TEST_P(OlderTutorialFlow, RunsToItsEndByRemoteConfiguration) {
    UseVersion(GetParam());
    Enter();
    Pupil pupil(*game);
    EXPECT_TRUE(pupil.Learn(400)) << Pupil::Step();
    // Versions 1 and 2 run a tutorial of the same name. The parameter becomes a std::string
    // because == on two const char* would compare addresses.
    EXPECT_EQ(TutorialSystem::Instance()->Tutorials().CurrentTutorial->Name(),
              std::string(GetParam()) == "3" ? "ThirdTutorial" : "First Tutorial");
    EXPECT_FALSE(game->IsShown("menu-big-buttons")) << "over the water";
    game->Click("location-btn-base");
    EXPECT_TRUE(game->IsShown("menu-big-buttons"));
}

INSTANTIATE_TEST_SUITE_P(Versions, OlderTutorialFlow, testing::Values("1", "2", "3"));

TEST_F(TutorialFlow, OlderVersionsExplainABreakOnce) {
    // Marks the player as taught, so that the Enter below starts no lesson.
    server->Query("UPDATE players SET tutorial_completed = 1");
    UseVersion("2");
    Enter();
    // Raises the event itself instead of fishing until a line breaks, and tells whether the
    // explanation came up.
    const auto breakLine = [&] {
        FishingSystem::Instance()->Events.OnLineCrash(*Game::Instance()->GetTackleById(1));
        game->Wait(0.1);
        return game->IsShown("black-screen-full");
    };
    ASSERT_TRUE(breakLine());
    for (int clicks = 0; clicks < 6; ++clicks)
        game->Click("black-screen-full");
    EXPECT_TRUE(Saved().TutLineCrash);
    EXPECT_FALSE(breakLine());
}

TEST_F(TutorialFlow, ANewGameBeginsWithItAgain) {
    Pupil pupil(*game);
    ASSERT_TRUE(pupil.Learn()) << Pupil::Step();
    game->Click("location-btn-base");
    game->Wait(1);
    game->Click("menu-screen__settings-btn");
    game->Wait(1);
    // Rows are taken by position: row 1 holds the slider, row 6 the button that starts over. A new
    // row ahead of them in the settings screen would shift both.
    const auto rows = game->Shown("SettingsScreen").FindAll<engine::Element>("settings-element");
    rows.at(1)->Find<engine::IntegerSlider>()->SetValue(15);
    game->Click(*rows.at(6)->Find<engine::Button>());
    game->Wait(0.5);
    game->Click("accept-button");
    EXPECT_TRUE(game->WaitUntil([&] { return Pupil::Step().starts_with("s01"); })) << Pupil::Step();
    EXPECT_EQ(Saved().SoundEffects, 15) << "of the new player as well";
    Enter(); // left in the middle
    EXPECT_TRUE(game->WaitUntil([&] { return Pupil::Step().starts_with("s01"); })) << Pupil::Step();
    EXPECT_TRUE(Pupil(*game).Learn()) << Pupil::Step();
    EXPECT_EQ(Saved().SoundEffects, 15);
}

/// Where new players needn't learn, the answer to "Start over" may come late.
TEST_F(TutorialFlow, ALateNewGameHasAllButtonsAtTheWater) {
    server::ServerOptions options;
    // Replaces the constructor's server, whose new players have to learn. Enter must follow, as
    // the running game still has the old address.
    server = std::make_unique<server::GameServer>(std::move(options));
    Enter();
    ASSERT_TRUE(game->WaitUntil([&] { return game->IsShown("menu-big-buttons"); }));
    server->DropConnections();
    // The connection has just been cut, so the answer has to wait for a new one, while the player
    // is already sent to the water.
    NewGame::Instance()->Start();
    game->GoFishing(); // he doesn't wait for it
    ASSERT_TRUE(game->WaitUntil([] { return Cloud::Instance()->DataLoaded; }));
    game->Wait(1);
    EXPECT_TRUE(game->IsShown("location-btn-base"));
}

} // namespace
} // namespace game::test
