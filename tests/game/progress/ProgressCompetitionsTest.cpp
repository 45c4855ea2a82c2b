/*
 * Runs a competition through the messages of type 22: command 0 announces it, 1 brings the
 * standings and 2 confirms the reward. The current event keeps what is known between them. A claim
 * first asks for fresh standings and then for the reward, and the gold is paid when the
 * confirmation arrives, for the place known at that moment. The other tests cover the division of
 * the fund, the time left, the button and the text of the rules.
 */
#include "game/progress/GameEventSystem.h"
#include "game/support/EconomyScene.h"
#include "game/support/FullLoad.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

using engine::Json;

// The system is looked up on each call, so no reference outlives the scene of one test.
GameEventSystem& Events() {
    return *GameEventSystem::Instance();
}

/// The device's clock stands at noon of 1 June.
struct CompetitionScene : EconomyScene {
    // The player starts without gold, so the gold read later is the prize itself.
    CompetitionScene() : EconomyScene({}, 0, 0) {}
    // By default the competition ended an hour before the device's noon, so a prize is due as soon
    // as the place is known.
    void Announce(const char* start = "2026-06-01T10:00:00", const char* end = "2026-06-01T11:00:00") {
        Receive(MakeCompetitionNews(start, end));
    }
    // Positions count from 0, so position 1 is the second place. Whether the player has been paid
    // is told beside the list, apart from the mark in each of its rows.
    void TellStandings(int position, int rewardReceived = 0) {
        Receive({{"type", 22},
                 {"command", 1},
                 {"leaderboard", Json::parse(R"([{"playerName":"Ann","count":3.5,"rewardReceived":0}])")},
                 {"playerPos", position},
                 {"rewardReceived", rewardReceived}});
    }
    // The message names no sum. What is paid depends on the standings received before it.
    void ConfirmReward() { Receive({{"type", 22}, {"command", 2}}); }
};

TEST(ProgressCompetitions, SplitThePrizeFund) {
    struct Case {
        int fund;
        int places;
        std::vector<int> prizes;
    };
    // The fund of 10 is smaller than the number of places. Each place gets at least 1 and the
    // first gets 3, so 22 are paid in all. With a fund of 0 this minimum doesn't apply, and
    // without places the list is empty.
    std::vector<int> many(20, 1);
    many[0] = 3;
    const Case kCases[]{{1000, 10, {374, 175, 112, 82, 64, 51, 43, 37, 33, 29}},
                        {100, 3, {57, 27, 16}},
                        {10, 20, many}, // nobody on a prize place goes empty
                        {0, 5, {0, 0, 0, 0, 0}},
                        {100, 0, {}},
                        {100, -1, {}}};
    for (const auto& [fund, places, prizes] : kCases)
        EXPECT_EQ(GameEventSystem::DistributePrizesPowerLaw(fund, places, 1.1F), prizes)
            << fund << " " << places;
}

TEST(ProgressCompetitions, PrizeIsPaidOnceForThePlaceAtTheClaim) {
    CompetitionScene game;
    game.ConfirmReward(); // nothing is known: nothing to pay
    game.Announce();
    // The event is known now but the place isn't, so the confirmation must neither pay nor mark
    // the reward as received.
    game.ConfirmReward();
    EXPECT_EQ(Events().CurrentEvent->RewardReceived, 0);
    game.TellStandings(1);
    EXPECT_EQ(Events().CurrentEvent->GameEventLeaderboard.PlayerPlace, 2);
    EXPECT_EQ(Events().CurrentEvent->GameEventLeaderboard.Datas.at(0).count, 3.5F);

    Events().RequestReward();
    game.Announce(); // the same again, without standings
    game.ConfirmReward();
    // The fund of 100 is split into 57, 27 and 16, and the second place gets 27. The repeated
    // announcement has lost neither the place nor the claim.
    EXPECT_EQ(CompetitionScene::Player().Gold(), 27);
    EXPECT_EQ(Events().CurrentEvent->RewardReceived, 1);
    // Neither another confirmation nor a new claim pays again. Once the reward is received, a
    // claim doesn't even reach the server.
    game.ConfirmReward();
    game.TellStandings(1, 1);
    game.server.sent.clear();
    Events().RequestReward();
    game.ConfirmReward();
    EXPECT_TRUE(game.server.sent.empty());
    EXPECT_EQ(CompetitionScene::Player().Gold(), 27);
}

TEST(ProgressCompetitions, ThePrizeIsThatOfTheFinalRanking) {
    CompetitionScene game;
    game.Announce();
    game.TellStandings(0);
    game.server.sent.clear();
    Events().RequestReward();
    // The order matters: the standings are asked for first, so the reward is paid for the final
    // place.
    EXPECT_EQ(game.server.sent, (std::vector<std::string>{"[22,1]", "[22,2]"}));
    // The place falls from first to second between claim and payment, so 27 is paid and not 57.
    game.TellStandings(1); // somebody was faster
    game.ConfirmReward();
    EXPECT_EQ(CompetitionScene::Player().Gold(), 27);
}

/// As it is after each lost connection.
TEST(ProgressCompetitions, StandingsComeBackWhenItIsAnnouncedAgain) {
    CompetitionScene game;
    game.Announce();
    game.TellStandings(0);
    EXPECT_TRUE(Events().IsPrizeDue());
    game.server.sent.clear();
    // The same event is announced again, and that has to cause one new request for its standings.
    game.Announce();
    EXPECT_EQ(game.server.Count("[22,1]"), 1);
}

TEST(ProgressCompetitions, AnUnreadableAnnouncementChangesNothing) {
    CompetitionScene game;
    game.Announce();
    // A start that isn't a date and then a text that isn't complete JSON: both are ignored, and
    // the event keeps its first start time.
    game.Announce("soon");
    game.Receive({{"type", 22}, {"command", 0}, {"data", "{"}});
    EXPECT_EQ(Events().CurrentEvent->StartTime, engine::DateTime(2026, 6, 1, 10));
}

TEST(ProgressCompetitions, TellTheTimeLeftAndShowTheButtonUntilThreeDaysLater) {
    struct Case {
        const char* start;
        const char* end;
        const char* left;
        bool isShown;
    };
    // The clock stands at 12:00:00. A start one second later hides the button. An end at this very
    // second still shows 00:00:00, and one second earlier it is "Completed". The button stays for
    // exactly three days after the end and goes a second later. From one day on, just whole days
    // are named.
    constexpr Case kCases[]{{"2026-06-01T12:00:01", "2026-06-03T11:59:59", "1 day", false},
                            {"2026-06-01T12:00:00", "2026-06-01T19:05:09", "07:05:09", true},
                            {"2026-05-01T12:00:00", "2026-06-01T12:00:00", "00:00:00", true},
                            {"2026-05-01T12:00:00", "2026-06-01T11:59:59", "Completed", true},
                            {"2026-05-01T12:00:00", "2026-05-29T12:00:00", "Completed", true},
                            {"2026-05-01T12:00:00", "2026-05-29T11:59:59", "Completed", false}};
    CompetitionScene game;
    // Without an announcement there is no event to ask, and the answers are a hidden button and an
    // empty text.
    EXPECT_FALSE(Events().ShowGameEventsButton());
    EXPECT_EQ(Events().FormattedTimeRemaining(), "");
    for (const auto& [start, end, left, isShown] : kCases) {
        // Each announcement replaces the one before, so a single scene serves for all rows.
        game.Announce(start, end);
        EXPECT_EQ(Events().FormattedTimeRemaining(), left) << end;
        EXPECT_EQ(Events().ShowGameEventsButton(), isShown) << end;
    }
}

TEST(ProgressCompetitions, RulesNameTaskBaseAndPrizes) {
    CompetitionScene game;
    game.Announce();
    EXPECT_EQ(Events().CurrentEvent->GetRule(), "Event: Catch the most fish\nStart: 01.06.2026 "
                                                "10:00:00\nEnd: 01.06.2026 11:00:00\nTask: Catch the most "
                                                "fish\nCamp: Any\nPrize pool: 100 gold\nPrize places: 3");
}

} // namespace
} // namespace game::test
