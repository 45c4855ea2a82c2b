/*
 * Plays the game by clicks against a real server and checks that quest rewards, gifts, prizes and
 * letters are paid once, both in the running game and in the database. The first two tests claim,
 * wait until the server has the change, then call Enter a second time, which builds a new scene
 * over the same server and folder, and find nothing left to claim. The last one uses random clicks
 * instead of a script and lets a database trigger count the claims, so that the money can be
 * compared with what the server recorded.
 */
#include "flows/ServerFlow.h"

#include "engine/ui/ListView.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/CaughtFish.h"
#include "game/platform/ILeaderboard.h"
#include "game/platform/ISharpLeaderboard.h"
#include "game/platform/IUser.h"
#include "game/platform/PHPLinks.h"
#include "game/progress/HalloweenSystem.h"
#include "game/progress/QuestSystem.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <random>

namespace game::test {
namespace {

struct RewardFlow : ScreenFlow {
    [[nodiscard]] int StoredSilver() const { return std::stoi(Stored("silver")); }
};

TEST_F(RewardFlow, AQuestsRewardAndAGiftAreThereAfterARestartOnce) {
    StartServer({});
    Enter();
    for (int i = 0; i < 45; ++i)
        QuestSystem::Instance()->CheckQuests({"Щука", 0.5F, "Maggot", RodType::Float});
    screens->Click("quests-button");
    screens->Click("QuestScreen/take-button");
    EXPECT_FALSE(screens->IsShown("QuestScreen/take-button"));
    screens->Click("QuestScreen/home-btn");
    ASSERT_TRUE(screens->IsShown("rewards-button/additional-btn-alert-bg"));
    screens->Click("rewards-button");
    screens->Click("accept-btn");
    EXPECT_FALSE(screens->IsShown("rewards-button/additional-btn-alert-bg"));
    const int silver = LocalPlayer().Money();
    EXPECT_EQ(silver, 250 + 45 + 50 + 20); // and two achievements
    // The database may be read only once this message has reached the server; before that, the row
    // could still lack the silver just taken.
    ASSERT_TRUE(server->WaitFor(R"([23,12,"last_gift_getted")"));
    EXPECT_EQ(StoredSilver(), silver);

    Enter();
    EXPECT_EQ(LocalPlayer().Money(), silver);
    EXPECT_FALSE(screens->IsShown("rewards-button/additional-btn-alert-bg"));
    screens->Click("rewards-button");
    EXPECT_FALSE(screens->IsShown("accept-btn"));
    screens->Click("DailyRewardScreen/back-btn");
    screens->Click("quests-button");
    EXPECT_FALSE(screens->IsShown("QuestScreen/take-button"));
    EXPECT_EQ(StoredSilver(), silver);
}

TEST_F(RewardFlow, ThePrizeOfTheSeasonalContestIsPaidOnce) {
    server::ServerOptions options;
    options.time = engine::DateTime(2024, 1, 9, 12);
    StartServer(std::move(options));
    Enter();
    OrvexSDK::SharpLeaderboard()->SharpSetLeaderboardScore(TableNames::ReelmoorHalloween, 37,
                                                           PHPLinks::SetLeaderBoard());
    // Asks again at each call, because the score set above may not have reached the table yet.
    // Once Rank is filled the inner wait has nothing left to wait for, and the prize value alone
    // decides.
    const auto isRanked = [&] {
        HalloweenSystem::Instance()->RequestStandings();
        screens->WaitUntil([] { return !OrvexSDK::User()->Rank.empty(); }, std::chrono::seconds(1));
        return HalloweenSystem::Instance()->GetPrizeValue() == 250;
    };
    ASSERT_TRUE(screens->WaitUntil(isRanked));
    EXPECT_TRUE(HalloweenSystem::Instance()->TakePrize());
    EXPECT_EQ(LocalPlayer().Gold(), 250);
    EXPECT_TRUE(screens->WaitUntil(
        [this] { return server->Query("SELECT gold FROM players").at(0).at("gold") == 250; }));
    screens->Wait(0.5);

    Enter();
    ASSERT_TRUE(screens->WaitUntil(isRanked));
    EXPECT_FALSE(HalloweenSystem::Instance()->TakePrize());
}

/// Clicks in any order, faster than the server answers; connections break, and the game starts again.
TEST_F(RewardFlow, WhateverIsClickedALettersRewardIsPaidOnce) {
    StartServer({});
    Enter();
    server->Query("CREATE TEMP TABLE claims(mail)");
    // A TEMP trigger fires only for changes made through its own SQLite connection, so the count
    // depends on Query sharing that of the server's updates. It records a rise of reward_claimed:
    // 0 to 1 adds a row, a repeated 1 to 1 adds none.
    server->Query(
        "CREATE TEMP TRIGGER claimed AFTER UPDATE OF reward_claimed ON player_mails "
        "WHEN NEW.reward_claimed > OLD.reward_claimed BEGIN INSERT INTO claims VALUES(NEW.id); END");
    for (int i = 0; i < 12; ++i)
        server->Query("INSERT INTO player_mails(player_id, sent_at, reward_json) SELECT id, ?, "
                      "'{\"silver\":100}' FROM players",
                      {"2026-06-01T10:00:00.000Z"});
    const int silver = LocalPlayer().Money();
    std::mt19937 chance(1);
    const auto click = [&](const std::string& name) {
        // Hidden or disabled elements are skipped without drawing a number, so the fixed seed
        // doesn't fix the whole run: what is shown at that moment decides who gets the next
        // number.
        if (auto* element = screens->FindShown(name); element && element->IsEnabled())
            screens->Click(*element, 1 + static_cast<int>(chance() % 3));
    };
    for (int step = 0; step < 150; ++step) {
        if (!screens->IsShown("MailScreen"))
            click("mail-button");
        if (auto* list = dynamic_cast<engine::ListView*>(screens->FindShown("mail-listview")))
            if (auto* row = list->RowAt(static_cast<int>(chance() % 5)))
                screens->Click(*row);
        click("get-reward-btn");
        if (chance() % 4 == 0)
            click("delete-mail-btn");
        if (chance() % 3 == 0)
            click("MailScreen/back-btn");
        if (chance() % 15 == 0)
            server->DropConnections();
        if (chance() % 30 == 0)
            Enter();
        screens->WaitUntil([] { return !NetworkManager::Instance()->CurrentNotice().isShown; });
    }
    // Both sides change while answers arrive, so they are compared anew until they meet: with 7
    // rows in claims the player must have silver + 700.
    const auto isPaid = [&] {
        return LocalPlayer().Money() ==
               silver + 100 * static_cast<int>(server->Query("SELECT * FROM claims").size());
    };
    EXPECT_TRUE(screens->WaitUntil(isPaid)) << LocalPlayer().Money();
    // The sum above would also fit a letter claimed and paid twice; equal counts rule that out.
    EXPECT_EQ(server->Query("SELECT DISTINCT mail FROM claims").size(),
              server->Query("SELECT * FROM claims").size());
}

} // namespace
} // namespace game::test
