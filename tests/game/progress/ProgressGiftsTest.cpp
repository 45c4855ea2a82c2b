/*
 * Checks the daily gift, the seasonal event and the badge in the menu, which all go by the
 * server's time and not by that of the device. A test sets this time directly or prepares the
 * answer to the request "[15]". Taking a gift pays the player and stores the time and the next
 * day, which blocks a second one until a full day has passed. Before the server's time is known,
 * there is neither a gift nor an event.
 */
#include "game/core/NotificationSystem.h"
#include "game/platform/IUser.h"
#include "game/progress/DailyGiftSystem.h"
#include "game/progress/HalloweenSystem.h"
#include "game/support/EconomyScene.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

using engine::DateTime;
using engine::Json;

DailyGiftSystem& Gifts() {
    return *DailyGiftSystem::Instance();
}

// SetServerTime takes a text in the form the server uses, with milliseconds and a Z.
std::string ToText(DateTime time) {
    return time.Format("yyyy-MM-dd'T'HH:mm:ss.fff'Z'");
}

TEST(ProgressGifts, FourteenDaysThenAgainTheFirst) {
    EconomyScene game({}, 0, 0);
    EconomyScene::Saved().DayGiftNumber = 0; // as some players have it: the first day
    const auto& baits = EconomyScene::Player().Inventory().Baits;
    // Both lists hold totals after each day. Silver grows by 50, 100, 150, 200, 250 and 300 on the
    // first six days, and gold comes on the seventh and fourteenth. From the eighth to the
    // thirteenth neither grows: these days bring the six new baits counted below. The last entry
    // is the first day again, with 50 silver.
    constexpr int kSilver[]{50,   150,  300,  500,  750,  1050, 1050, 1050,
                            1050, 1050, 1050, 1050, 1050, 1050, 1100};
    constexpr float kGold[]{0, 0, 0, 0, 0, 0, 2, 2, 2, 2, 2, 2, 2, 6, 6};
    DateTime now(2024, 6, 1, 8);
    for (int day = 0; day < 15; ++day, now = now.AddDays(1)) {
        SCOPED_TRACE(day);
        game.SetServerTime(ToText(now));
        EXPECT_TRUE(Gifts().AcceptGift());
        EXPECT_FALSE(Gifts().AcceptGift()) << "a second click";
        EXPECT_EQ(EconomyScene::Player().Money(), kSilver[day]);
        EXPECT_EQ(EconomyScene::Player().Gold(), kGold[day]);
    }
    ASSERT_EQ(baits.size(), 7U); // one was there
    EXPECT_EQ(baits[1]->Name, "Beetle");
    EXPECT_EQ(baits[1]->Value, 45);
    // The fourteenth gift sets the number back to 1, which is sent once, and the fifteenth raises
    // it to 2.
    EXPECT_EQ(EconomyScene::Saved().DayGiftNumber, 2);
    EXPECT_EQ(game.server.Count(R"([23,12,"day_gift_number",1])"), 1);
}

TEST(ProgressGifts, DueAfterADayOfServerTime) {
    EconomyScene game; // the last one was taken on 2024-05-01 at 10:20:30
    EXPECT_FALSE(Gifts().CanAcceptGift()) << "the time isn't known yet";
    // One second is missing from the full day. At exactly 24 hours the gift is due.
    game.SetServerTime("2024-05-02T10:20:29.000Z");
    EXPECT_FALSE(Gifts().AcceptGift());
    EXPECT_EQ(engine::ToSeconds(Gifts().TimeLeft()), 1);
    game.SetServerTime("2024-05-02T10:20:30.000Z");
    EXPECT_TRUE(Gifts().AcceptGift());
    // The last gift now lies in the future. It must not block the player for a year, so one gift
    // is given, and its earlier time counts from then on.
    game.SetServerTime("2023-05-02T10:20:30.000Z"); // the server's clock was ahead until now
    EXPECT_TRUE(Gifts().AcceptGift());
    EXPECT_FALSE(Gifts().AcceptGift());
}

TEST(ProgressGifts, ReachesOnlyDaysOfTheCycle) {
    // A day outside the cycle is moved to the nearest one: -3 gives the first day with 50 silver,
    // and 20 gives the last with gold.
    EXPECT_EQ(DailyGiftSystem().GetDailyGiftData(-3).Value, 50);
    EXPECT_EQ(DailyGiftSystem().GetDailyGiftData(20).Type, DailyGiftType::Gold);
    const EconomyScene game;
    EconomyScene::Saved().DayGiftNumber = 20;
    EXPECT_EQ(Gifts().CurrentDay(), 14) << "the calendar has no such tile";
}

TEST(ProgressSeasonalEvent, RunsBetweenItsDates) {
    struct Case {
        const char* time;
        bool isActive;
        bool isEnd;
        bool isLongOver;
    };
    // The limits themselves are outside: the event starts and ends one second after the full hour.
    // At the exact end it is neither active nor over. The third flag comes three days later by the
    // same rule.
    constexpr Case kCases[]{
        {"2023-12-29T00:00:00.000Z", false, false, false}, {"2023-12-29T00:00:01.000Z", true, false, false},
        {"2024-01-09T03:00:00.000Z", false, false, false}, {"2024-01-09T03:00:01.000Z", false, true, false},
        {"2024-01-12T03:00:00.000Z", false, true, false},  {"2024-01-12T03:00:01.000Z", false, true, true}};
    EconomyScene game;
    const auto& event = *HalloweenSystem::Instance();
    EXPECT_FALSE(event.IsEventActive() || event.IsEventEnd());
    for (const auto& [time, isActive, isEnd, isLongOver] : kCases) {
        game.SetServerTime(time);
        EXPECT_EQ(event.IsEventActive(), isActive) << time;
        EXPECT_EQ(event.IsEventEnd(), isEnd) << time;
        EXPECT_EQ(event.IsEvenEndThreeDay(), isLongOver) << time;
    }
}

TEST(ProgressSeasonalEvent, PaysThePrizeOfAPlaceOnceAfterItsEnd) {
    EconomyScene game({}, 0, 0);
    auto& event = *HalloweenSystem::Instance();
    // A reference to the player's rank, so each assignment changes what the event reads next. The
    // rank is a text, and an empty one, a zero or a place beyond 50 wins nothing.
    auto& place = OrvexSDK::User()->Rank;
    for (const auto& [rank, prize] :
         {std::pair{"", 0}, {"0", 0}, {"1", 250}, {"5", 50}, {"6", 25}, {"50", 5}, {"51", 0}}) {
        place = rank;
        EXPECT_EQ(event.GetPrizeValue(), prize) << rank;
    }
    place = "3";
    // An hour before the end there is no prize, even with a good place. An hour after it, the
    // third place pays 100, and the second attempt pays nothing.
    game.SetServerTime("2024-01-09T02:00:00.000Z");
    EXPECT_FALSE(event.TakePrize());
    game.SetServerTime("2024-01-09T04:00:00.000Z");
    EXPECT_TRUE(event.TakePrize());
    EXPECT_FALSE(event.TakePrize());
    EXPECT_EQ(EconomyScene::Player().Gold(), 100);
}

TEST(ProgressGifts, TheMenusBadgeStandsForAGiftThatCanBeTaken) {
    EconomyScene game;
    const auto badge = [] {
        return NotificationSystem::Instance()->GetNotification(NotificationType::DailyReward);
    };
    // The answer is prepared for a request that the game makes by itself while time passes. It
    // tells the exact second at which the gift is due.
    game.server.Answer("[15]", Json::array({15, "2024-05-02T10:20:30.000Z"}));
    game.SetServerTime("2024-05-02T10:19:45.000Z");
    EXPECT_EQ(badge(), 0);
    // The time was 45 seconds short, so after 46 the gift is due and the badge appears without any
    // action of the player.
    game.Advance(46); // the player sits in the menu
    EXPECT_EQ(badge(), 1);
    Gifts().AcceptGift();
    EXPECT_EQ(badge(), 0);

    game.server.Answer("[15]", Json::array({15, "2024-05-03T10:20:30.000Z"}));
    // Only the clock jumps here. The next 60 seconds of game time must be enough to learn the
    // server's new time and show the badge.
    game.clock->Advance(std::chrono::hours(24)); // the machine sleeps, and with it the game's own clock
    game.Advance(60);
    EXPECT_EQ(badge(), 1);
}

TEST(ProgressGifts, NobodyAsksForTheTimeWhileTheConnectionIsLost) {
    EconomyScene game;
    game.SetServerTime("2024-05-02T10:20:25.000Z");
    // Gives the number of requests within 120 seconds, as the difference between two counts.
    const auto asked = [&] {
        const int before = game.server.Count("[15]");
        game.Advance(120);
        return game.server.Count("[15]") - before;
    };
    // The gift is due in five seconds and no answer is prepared, so the game keeps asking, but
    // with pauses and not in each frame.
    EXPECT_LE(asked(), 5) << "a server that doesn't answer";
    game.server.link->Reconnecting(1);
    EXPECT_EQ(asked(), 0);
}

} // namespace
} // namespace game::test
