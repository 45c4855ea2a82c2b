/*
 * Clicks through the windows for quests, daily gifts and world records and compares what they show
 * with the player's money and the messages sent. RewardScene prepares something to collect and
 * remembers the money, so that Earned gives what the clicks brought in. The reward windows are
 * tried in the current screens and in those of the older base, since both pay from the same quests
 * and gifts. Server answers are fed in with Receive, and animations and timers run on with Wait.
 */
#include "engine/ui/TextField.h"
#include "game/core/Shortcuts.h"
#include "game/platform/StoredData.h"
#include "game/progress/QuestSystem.h"
#include "game/progress/ui/DailyGiftWindow.h"
#include "game/progress/ui/QuestWindow.h"
#include "game/support/ScreenScene.h"
#include "game/ui/framework/UIManager.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/ui/BaseUI.h"
#include "game/world/ui/UISystem.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

using engine::Json;

/// Somebody with a finished quest for 45 silver and a gift of 50 to take.
struct RewardScene : ScreenScene {
    // The value alone does not finish a quest; CheckQuestIsCompleted has to look at it. The money
    // is read last, so nothing that happens during the preparation counts as earned.
    RewardScene() {
        auto& quests = *QuestSystem::Instance();
        quests.DailyQuests()[0].CurrentValue = quests.DailyQuests()[0].TargetValue;
        quests.CheckQuestIsCompleted();
        TellTime("2024-06-01T10:00:00.000Z");
        money_ = LocalPlayer().Money();
    }
    void TellTime(const char* time) { Receive(Json::array({15, time})); }
    [[nodiscard]] int Earned() const { return LocalPlayer().Money() - money_; }

    /// An impatient player: double clicks, clicks on what slides, closes and opens again at once.
    void ClickWildly(const char* root, const char* button) {
        auto& manager = *UIManager::Instance();
        auto* window = manager.FindView(root);
        auto& target = *window->Root().Find(button);
        // The pauses put the clicks at different moments of the window's opening and closing, from
        // just begun to well under way.
        for (const double pause : {0.05, 0.2, 0.4, 0.6}) {
            manager.SetModalView(window);
            Wait(pause);
            target.Click();
            target.Click();
            // A click may have closed the window already, and Back would then act on whatever is
            // below it.
            if (manager.IsCurrentView(window))
                manager.Back();
            target.Click();
            Wait(pause);
        }
        // However the clicks fell, one view must be left on the stack, and the window must still
        // open properly afterwards.
        EXPECT_EQ(manager.GetStackCount(), 1);
        manager.SetModalView(window);
        Wait(1);
        EXPECT_TRUE(window->Root().IsShown());
    }
    // The older windows have to be chosen before the base is fetched, and the base must be active
    // for its window to show. The short wait lets the window settle before a test looks for its
    // elements.
    template <typename T>
    T& OpenAtOlderBase() {
        UseOlderWindows();
        auto& base = *UISystem::Instance()->BaseUI();
        base.Object().SetActive(true);
        base.Window<T>().Show();
        Wait(0.1);
        return base.Window<T>();
    }

private:
    int money_ = 0;
};

TEST(RewardWindows, PayOnceHoweverOneClicks) {
    {
        // The block ends this scene before the next one begins, as both work with the same
        // singletons.
        RewardScene game;
        game.ClickWildly("QuestScreen", "take-button");
        EXPECT_EQ(game.Earned(), 45);
    }
    RewardScene game;
    game.ClickWildly("DailyRewardScreen", "accept-btn");
    EXPECT_EQ(game.Earned(), 50);
    EXPECT_EQ(Saved().DayGiftNumber, 2);
}

TEST(RewardWindows, OfTheOlderBasePayOnceToo) {
    RewardScene game;
    auto& gift = game.OpenAtOlderBase<DailyGiftWindow>();
    auto& accept = game.Shown("db-accept-btn");
    // The second click meets a window that the first one has already closed.
    accept.Click();
    accept.Click();
    EXPECT_FALSE(gift.Window()->IsShown());
    EXPECT_EQ(game.Earned(), 50);

    game.OpenAtOlderBase<QuestWindow>();
    auto& quest = game.Shown("qcc-daillyquest-element1");
    EXPECT_EQ(quest.Find<engine::Label>("qcc-q-e-b-label")->Text(), "Collect");
    quest.Find("qcc-q-e-b-background")->Click();
    quest.Find("qcc-q-e-b-background")->Click();
    // The gift of 50 and the quest of 45, with the second click adding nothing.
    EXPECT_EQ(game.Earned(), 95);
    EXPECT_NE(quest.Find<engine::Label>("qcc-q-e-b-label")->Text(), "Collect");
}

TEST(QuestsWindow, OneRefreshADayForAllQuests) {
    RewardScene game;
    game.Click("quests-button");
    game.Click("QuestScreen/bottom/refresh-button");
    EXPECT_FALSE(game.IsShown("QuestScreen/refresh-button"));
    // One message for the whole click, though the button stands for all quests.
    EXPECT_EQ(game.server.Count("[23,7,3,"), 1);
    game.Click("QuestScreen/back-btn");
    game.clock->Advance(std::chrono::hours(24));
    game.Click("quests-button");
    EXPECT_TRUE(game.IsShown("QuestScreen/refresh-button"));
}

TEST(DailyGiftWindowTest, CountsDownAndAsksForTheTimeOnlyWhileItIsOpen) {
    RewardScene game;
    // A minute before the server's time of 10:00, which leaves 23:59:00 of the 24 hours.
    Saved().LastGiftGetted = "2024-06-01T09:59:00";
    game.Click("rewards-button");
    EXPECT_FALSE(game.IsShown("accept-btn"));
    EXPECT_EQ(game.Text("timer-label"), "Next gift in 23:59:00");
    game.Wait(3);
    const int asked = game.server.Count("[15]");
    EXPECT_GE(asked, 3);
    // Exactly 24 hours after the gift was taken, so the countdown reaches zero; the wait of 1.1
    // seconds covers the next tick.
    game.TellTime("2024-06-02T09:59:00.000Z");
    game.Wait(1.1);
    EXPECT_TRUE(game.IsShown("accept-btn"));

    // Puts the window back into its countdown. The silence after closing then comes from the
    // closing and not from a gift that is ready.
    Saved().LastGiftGetted = "2024-06-02T09:58:00";
    game.Click("DailyRewardScreen/back-btn");
    const int askedAtTheEnd = game.server.Count("[15]");
    game.Wait(3);
    EXPECT_EQ(game.server.Count("[15]"), askedAtTheEnd);
}

TEST(WorldRecordsWindow, FindsByFishPlayerGuildPlaceAndBait) {
    ScreenScene game;
    game.Click("records-button"); // before any have come
    EXPECT_EQ(game.Text("search-count-label"), "Shown: 0/0");

    // Builds a record with the same base, place and title each time, so a search for one of these
    // has to find all records.
    const auto record = [](const char* fish, double weight, const char* player, const char* guild,
                           const char* bait) {
        return Json{{"fish_name", fish},   {"fish_weight", weight}, {"user_name", player},
                    {"guild_name", guild}, {"bait_name", bait},     {"base_id", 0},
                    {"location_id", 0},    {"title_id", 1}};
    };
    game.Receive(Json::array({8,
                              {{"0", record("Щука", 7, "<b>Ann", "Pikes", "Spinner-2")},
                               {"1", record("Плотва", 0.5, "Bea", "", "Worm")},
                               {"2", record("Лещ", 0, "", "", "")}}}));
    auto& search = dynamic_cast<engine::TextField&>(game.Shown("search-textfield"));
    // Case does not matter, and "PIKE" finds the Russian Щука by its translated name. "<b>" finds
    // nothing although it was sent as part of a name, and "rookie" finds all three by what they
    // share. The record with empty names is still counted.
    for (const auto& [text, found] :
         {std::pair{"", 3}, {"PIKE", 1}, {"bea", 1}, {"pikes", 1}, {"worm", 1}, {"<b>", 0}, {"rookie", 3}}) {
        search.SetValue(text);
        EXPECT_EQ(game.Text("search-count-label"), "Shown: " + std::to_string(found) + "/3") << text;
    }
    search.SetValue("ann");
    game.Wait(0.1);
    EXPECT_EQ(game.Text("wr-listview/fish-world-record"), "Worldwide: 7.000 kg");
    EXPECT_NE(game.Text("wr-listview/player-name"), "<b>Ann") << "a player's name changes the list's looks";
}

/// The server counts a base's waters from 1.
TEST(WorldRecordsWindow, NamesTheWaterOfTheCatch) {
    ScreenScene game;
    // 0 is the camp itself, so the first water has number 1 and not 0; 3 shows that the numbers go
    // on from there.
    for (const auto& [number, water] : {std::pair{0, "Camp"}, {1, "Old lake"}, {3, "Catfish place"}}) {
        const Json record{{"fish_name", "Щука"}, {"fish_weight", 7}, {"user_name", "Ann"},
                          {"base_id", 0},        {"title_id", 1},    {"location_id", number}};
        game.Receive(Json::array({8, {{"0", record}}}));
        game.Click("records-button");
        EXPECT_EQ(game.Text("wr-listview/location-name"), water) << number;
        game.Click("WorldRecordsScreen/back-btn");
    }
}

} // namespace
} // namespace game::test
