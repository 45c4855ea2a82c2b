/*
 * Checks the guilds of a server that runs inside the test: founding, membership, gifts, weekly and
 * daily tasks, and the contest for the waters. Before each test Ann founds a guild whose id is
 * kept in `guild` for the messages that follow. Players send JSON arrays, and the outcome is read
 * from OwnGuild, from messages that the server sends unasked, or from the database. Days and weeks
 * pass through AdvanceTime instead of waiting.
 */
#include "server/FishLimits.h"
#include "server/GameServer.h"
#include "server/TestPlayer.h"

#include <gtest/gtest.h>

#include <map>
#include <set>
#include <utility>

using engine::Json;

namespace {

// Unfinished JSON on purpose: it is compared with the beginning of a message, whatever data
// follows.
constexpr const char* kTasks = R"({"type":23,"cloudType":18,)";

/// Ann has a guild, Bob would like one.
class ServerGuildTest : public testing::Test {
protected:
    // Static, because it runs in the initializer of `server`, before the fixture is complete.
    static server::ServerOptions Options() {
        server::ServerOptions options;
        // Noon leaves twelve hours of the day, so 13 hours later it is 01:00 on 2 June. The week
        // ends at 00:00 on 8 June, which the contest's test expects as endTime.
        options.time = engine::DateTime(2026, 6, 1, 12, 0, 0, 0, engine::DateTime::Kind::Utc); // a Monday
        options.newPlayer.gold = 50;
        options.allowsCheats = true;
        return options;
    }
    void SetUp() override {
        const Json answer = ann.AskCloud({23, 20, 1, 1, "Щуки", "We fish"}, 20);
        // A fatal failure here keeps the test body from running without a guild.
        ASSERT_EQ(answer.at("Status"), true);
        guild = answer.at("GuildId");
    }
    // With -1 instead of an id the server answers with the guild that the player is in. Tests also
    // use the round trip to be sure that what the same player sent before has been handled.
    Json OwnGuild(TestPlayer& player) { return player.AskCloud({23, 20, 1, 2, -1}, 20).at("Data"); }
    void JoinBob() {
        bob.AskCloud({23, 20, 6, 0, guild}, 20);
        ann.WaitFor("[2,2,5,");
    }

    // Stands before the players, who are built with it and must be destroyed before it.
    server::GameServer server{Options()};
    TestPlayer ann{server, "Ann"};
    TestPlayer bob{server, "Bob"};
    Json guild;
};

TEST_F(ServerGuildTest, NamesAreTakenOnce) {
    // The same name as Ann's in capitals: case is ignored for Cyrillic letters too.
    EXPECT_EQ(bob.AskCloud({23, 20, 1, 1, "ЩУКИ", ""}, 20).at("Status"), false);
    // The second name has four characters, but Hangul fillers and zero-width spaces show nothing,
    // so counting characters alone would let it pass.
    for (const char* shortName : {"ab", "\u3164\u200B\u3164\u200B"})
        EXPECT_EQ(bob.AskCloud({23, 20, 1, 1, shortName, ""}, 20).at("Status"), false);
    // This name is free, but Ann already has a guild.
    EXPECT_EQ(ann.AskCloud({23, 20, 1, 1, "Second", ""}, 20).at("Status"), false);
    // Ann could pay for her guild out of 50 gold; 19.5 must be too little.
    bob.Send({23, 2, "gold", 19.5});
    EXPECT_EQ(bob.AskCloud({23, 20, 1, 1, "Poor", ""}, 20).at("Status"), false);
}

TEST_F(ServerGuildTest, MembersComeGiveAndGo) {
    JoinBob();
    Json data = OwnGuild(bob);
    EXPECT_EQ(data.at("players").size(), 2);
    // Role 0 is the creator's. Bob has 10, and still has it further down after trying to change it
    // himself.
    EXPECT_EQ(data.at("players").at(0).at("role"), 0);
    EXPECT_EQ(data.at("players").at(0).at("player_id"), std::to_string(ann.Id()));

    bob.Ask({23, 20, 3, 30}, "[16,13,30]");
    EXPECT_EQ(OwnGuild(ann).at("info").at(0).at("balance"), 30);
    ann.Send({23, 20, 7, guild, 1}); // costs 60, whatever the message says
    // The balance is 30, short of the price, so the number of places stays as it was.
    EXPECT_EQ(OwnGuild(ann).at("info").at(0).at("max_players"), 10);

    // Only the creator rules.
    bob.Send({23, 20, 6, 2, guild, bob.Id(), 1});
    bob.Send({23, 20, 6, 1, guild, ann.Id(), "Ann"});
    bob.Send({23, 20, 1, 3, "Bobs", "", 1, "", "{}", 99, 1});
    // This request follows Bob's three forbidden messages on the same connection, so its answer
    // shows the state after them: two members, his old role and the old name.
    data = OwnGuild(bob);
    EXPECT_EQ(data.at("players").size(), 2);
    EXPECT_EQ(data.at("players").at(1).at("role"), 10);
    EXPECT_EQ(data.at("info").at(0).at("name"), "Щуки");
    ann.Send({23, 20, 6, 1, guild, bob.Id(), "Bob"});
    bob.WaitFor("[16,17]");
    // Bob is no longer a member, so his gift has no guild to go to and the answer is 14 instead of
    // the 13 above.
    bob.Ask({23, 20, 3, 7}, "[16,14,7]"); // comes back

    // Ann removes herself as the last member, and the guild goes with her.
    ann.Send({23, 20, 6, 1, guild, ann.Id(), "Ann"});
    EXPECT_TRUE(OwnGuild(ann).at("info").empty());
    // Asking for a vanished guild by its id still gets an answer, 5 instead of the 4 that carries
    // a guild's data.
    ann.Ask({16, 4, guild, ""}, "[16,5,");
    EXPECT_TRUE(server.Query("SELECT * FROM guilds").empty());
}

TEST_F(ServerGuildTest, OutlivesACreatorWhoStartsAnew) {
    JoinBob();
    // Clears what came with the joining, so that the message found below is the one caused by
    // Ann's new start.
    bob.Forget();
    ann.AskCloud({23, 14}, 14);
    const Json players = bob.WaitFor("[16,4,").at(2).at("players"); // told without asking
    ASSERT_EQ(players.size(), 1);
    // The creator's role has passed to the member who was left.
    EXPECT_EQ(players.at(0).at("role"), 0);
}

TEST_F(ServerGuildTest, CreatorSetsTheFlagAndWhoMayJoin) {
    // The flag travels as JSON inside a string; the server takes it apart into members such as
    // `emblem` and `first_color`.
    const std::string flag =
        R"({"Emblem":3,"Bg1":1,"Bg2":2,"FirstColor":"#112233FF","SecondColor":"#FFFFFFFF"})";
    ann.Send({23, 20, 1, 3, "Сомы", "Hello", 0, "New", flag, 100, 5});
    const Json info = OwnGuild(ann).at("info").at(0);
    EXPECT_EQ(info.at("name"), "Сомы");
    EXPECT_EQ(info.at("emblem"), 3);
    EXPECT_EQ(info.at("first_color"), "#112233FF");
    // The message ends with 100 and 5, but neither is taken over as the percentile.
    EXPECT_EQ(info.at("percentile"), 0);

    // The same request is sent before and after the invitation. The refusal shows as an empty
    // `info`, and only the invitation makes the difference.
    EXPECT_TRUE(bob.AskCloud({23, 20, 6, 0, guild}, 20).at("Data").at("info").empty());
    ann.Send({16, 18, std::to_string(bob.Id())});
    EXPECT_EQ(bob.WaitFor("[16,18,").at(4), "Ann");
    EXPECT_FALSE(bob.AskCloud({23, 20, 6, 0, guild}, 20).at("Data").at("info").empty());
}

TEST_F(ServerGuildTest, ChallengesFollowOneAnother) {
    JoinBob();
    bob.Ask({5, "Плотва", 0.1, 1, 1}, "[5,");
    server.Change([](server::ServerSwitches& switches) { switches.fishWeight = 0.5; });
    bob.Ask({5, "Плотва", 0.1, 1, 1}, "[5,");
    // Reports the weight of 0.5 that the switch has just fixed for the bite.
    bob.Send({6, "Плотва", 0.5, "Worm", 0, 171, 1, 1});
    // The third element is itself a string of JSON, hence the second parse.
    const Json task = Json::parse(ann.WaitFor("[16,19,").at(2).get<std::string>());
    EXPECT_EQ(task.at("id"), 1);
    EXPECT_EQ(task.at("current_value"), 1);
    EXPECT_EQ(OwnGuild(ann).at("players").at(1).at("weekly_task_progression"), 1);

    // From challenge 1, sixteen steps would lead to 17. The id stops at 16, and the value of that
    // last challenge grows beyond its `weight` instead.
    for (int number = 1; number <= 16; ++number)
        ann.Send({16, 25});
    const Json last = OwnGuild(ann).at("weeklyTask").at(0);
    EXPECT_EQ(last.at("id"), 16);
    EXPECT_GT(last.at("current_value"), last.at("weight"));
    // A new week begins with the first challenge again.
    server.AdvanceTime(engine::FromSeconds(7 * 86400));
    EXPECT_EQ(OwnGuild(ann).at("weeklyTask").at(0).at("id"), 1);
}

TEST_F(ServerGuildTest, DailyTasksEarnPointsOnce) {
    // Slot 0 gets a task of two stars with a count of 5. The message claims 9999 points, but the
    // server pays 200 by its own reckoning; one star brings 100 in the next test.
    ann.Send({23, 18, 3, 2, 2, "", "", 0.0, 5, 9999, 0.0, false, 0});
    ann.Send({23, 18, 3, 0, 4.0, true}); // not reached
    ann.Send({23, 18, 3, 0, 5.0, true});
    // Reported after the task was already fulfilled; paying again would make 400 points.
    ann.Send({23, 18, 3, 0, 6.0, true});
    EXPECT_EQ(OwnGuild(ann).at("info").at(0).at("points"), 200);
    ann.WaitFor(R"([2,2,5,"","%GM%Ann выполнил задание (Type:0|)");

    server.AdvanceTime(engine::FromSeconds(86400));
    const TestPlayer tomorrow(server, "Ann");
    // The slot held type 2 yesterday and is back at 1.
    EXPECT_EQ(tomorrow.Record.at("pInfo").at("player_guild_daily_tasks").at(0).at("task_type"), 1);
    EXPECT_EQ(tomorrow.Record.at("server_daily_tasks").size(), 9);
}

/// What was done while the connection was lost still counts; then the new day begins.
TEST_F(ServerGuildTest, WhoPlaysThroughMidnightGetsNewTasks) {
    ann.Send({23, 18, 3, 2, 1, "", "", 0.0, 5, 100, 0.0, false, 0});
    ann.Send({23, 18, 3, 3, 1, "Щука", "", 0.0, 1, 100, 0.0, false, 0}); // the slot isn't free
    // The refused choice of type 3 is answered with the tasks as they are, so the game can correct
    // itself.
    EXPECT_EQ(ann.WaitFor(kTasks).at("data").at("player_guild_daily_tasks").at(0).at("task_type"), 2);
    server.DropConnections();
    bob.Sync();
    server.AdvanceTime(engine::FromSeconds(86400));
    // The new connection has to say again who is playing. The 5 reported next belongs to
    // yesterday's task, which still brings its 100 points although 24 hours have passed.
    ann.Send({23, 1, 8, "id of Ann", "Ann", false, "", "1.3.6"});
    ann.Send({23, 18, 3, 0, 5.0, true});
    EXPECT_EQ(OwnGuild(ann).at("info").at(0).at("points"), 100);
    // Another minute lets the server notice the new day, and slot 0 falls back to type 1.
    server.AdvanceTime(engine::FromSeconds(60));
    const Json news = ann.WaitFor(kTasks).at("data");
    EXPECT_EQ(news.at("player_guild_daily_tasks").at(0).at("task_type"), 1);
    EXPECT_EQ(news.at("server_daily_tasks").size(), 9);
}

TEST_F(ServerGuildTest, WhoLearnsIsInvitedAfterwards) {
    bob.Send({23, 2, "tutorial_completed", false});
    bob.Sync();
    ann.Send({16, 18, std::to_string(bob.Id())});
    // Makes sure that the invitation has been handled; otherwise Bob might lack it merely because
    // it was still on its way.
    ann.Sync();
    EXPECT_FALSE(bob.Has("[16,18,"));
    bob.Send({23, 2, "tutorial_completed", true});
    EXPECT_EQ(bob.WaitFor("[16,18,").at(4), "Ann");
    // WaitFor has taken the invitation out of Bob's messages, so Has would only find a second one.
    bob.Send({23, 2, "tutorial_completed", true});
    EXPECT_FALSE(bob.Has("[16,18,")) << "once";
}

/// Each slot has its own day.
TEST_F(ServerGuildTest, ATaskTakenAfterMidnightIsTodays) {
    ann.Send({23, 18, 3, 2, 1, "", "", 0.0, 5, 100, 0.0, false, 0});
    ann.Sync();
    server.AdvanceTime(engine::FromSeconds(13 * 3600));
    // It is now 01:00 on the next day: the task in slot 0 is yesterday's, the one in slot 1
    // today's.
    ann.Send({23, 18, 3, 2, 2, "", "", 0.0, 5, 200, 0.0, false, 1});
    ann.Send({23, 18, 3, 1, 5.0, true});
    ann.Sync();
    // Loaded twice, because clearing the old slot 0 must not touch slot 1, neither at once nor at
    // the next load.
    for (int start = 0; start < 2; ++start) {
        const TestPlayer again(server, "Ann");
        const Json tasks = again.Record.at("pInfo").at("player_guild_daily_tasks");
        EXPECT_EQ(tasks.at(0).at("task_type"), 1);
        EXPECT_EQ(tasks.at(1).at("task_type"), 2);
        EXPECT_EQ(tasks.at(1).at("current_value"), 5);
        EXPECT_EQ(tasks.at(1).at("is_completed"), true);
    }
    server.AdvanceTime(engine::FromSeconds(-400 * 86400.0)); // the clock was ahead until now
    const TestPlayer later(server, "Ann");
    // The stored days now lie in the future. If only earlier days were cleared, these tasks would
    // stay completed for 400 days.
    for (const Json& task : later.Record.at("pInfo").at("player_guild_daily_tasks"))
        EXPECT_EQ(task.at("is_completed"), false);
}

TEST_F(ServerGuildTest, MembersKnowWhoIsHere) {
    // Looks through up to five messages, because some about an earlier state may come before the
    // one with the wanted number of members.
    const auto isTold = [&](std::size_t members) {
        for (int i = 0; i < 5; ++i)
            if (ann.WaitFor("[16,23,").at(2).size() == members)
                return true;
        return false;
    };
    EXPECT_TRUE(isTold(1)); // since the founding
    {
        // The end of this block closes Cara's connection but not her membership, so she counts
        // again below without joining anew.
        TestPlayer cara{server, "Cara"};
        cara.AskCloud({23, 20, 6, 0, guild}, 20);
        EXPECT_TRUE(isTold(2));
    }
    EXPECT_TRUE(isTold(1));
    const TestPlayer again{server, "Cara"};
    EXPECT_TRUE(isTold(2));
    // Cara is still connected; being removed from the guild is enough to leave the list.
    ann.Send({23, 20, 6, 1, guild, again.Id(), "Cara"});
    EXPECT_TRUE(isTold(1));
}

TEST_F(ServerGuildTest, TheBestGuildOfAWeekOwnsTheSpot) {
    // A 0 after this text begins the news about all waters, a 1 the state of one water's contest.
    const std::string news = R"({"type":23,"cloudType":22,"data":{"GMapCloudType":)";
    const auto askForTournament = [&] { // counted from 0
        return ann.Ask({23, 22, 1, 0, 1}, news + "1").at("data");
    };
    const auto waitForWater = [&] { return ann.WaitFor(news + "0").at("data").at("OwnersMap").at(1); };
    waitForWater(); // the greeting's
    ann.Send({23, 22, 1, 99, 0});
    // This holds only because the greeting's news was taken out just before.
    EXPECT_FALSE(ann.Has(news)) << "there is no such water";
    const Json before = askForTournament();
    EXPECT_EQ(before.at("LocationData").at("baseId"), 1);
    EXPECT_EQ(before.at("LocationData").at("locationId"), 2);
    EXPECT_EQ(before.at("LocationData").at("endTime"), "2026-06-08T00:00:00.000Z");
    const std::string target = before.at("LocationData").at("fishTarget");

    // The player's location_id 3 is the water that the contest calls locationId 2.
    ann.Send({23, 2, "location_id", 3});
    const Json fish = ann.Ask({5, target, 0.1, 1, 1}, "[5,");
    // The catch gives back the weight that the server named in its answer to the cast.
    ann.Send({6, target, fish.at(2), "Worm", 0, 171, 1, 2});
    EXPECT_EQ(askForTournament().at("DayStats").at(0).at("count"), 1);
    // Four hours end the round: the catch leaves DayStats and becomes 10 points in WeeklyStats.
    // The water has no owner until the week is over.
    server.AdvanceTime(engine::FromSeconds(4 * 3600));
    const Json water = waitForWater(); // unasked
    const Json later = askForTournament();
    EXPECT_EQ(water.at("fishTarget"), later.at("LocationData").at("fishTarget"));
    EXPECT_TRUE(later.at("DayStats").empty());
    EXPECT_EQ(later.at("WeeklyStats").at(0).at("points"), 10);
    EXPECT_EQ(later.at("LocationData").at("ownerGuildId"), 0);
    server.AdvanceTime(engine::FromSeconds(7 * 86400));
    EXPECT_EQ(waitForWater().at("ownerGuildId"), guild);
    EXPECT_EQ(askForTournament().at("LocationData").at("ownerGuildId"), guild);
}

TEST_F(ServerGuildTest, ARoundThatBeginsOnAFullDiskIsAnnouncedLater) {
    const std::string waters = R"({"type":23,"cloudType":22)";
    ann.Forget();
    // SQLite now refuses every write on this connection, which has the same effect as a full disk.
    server.Query("PRAGMA query_only = 1");
    server.AdvanceTime(engine::FromSeconds(4 * 3600));
    EXPECT_FALSE(ann.Has(waters));
    server.Query("PRAGMA query_only = 0");
    // The clock isn't moved again: the server has to retry the round by itself once it can write.
    ann.WaitFor(waters);
}

TEST_F(ServerGuildTest, EveryWaterWantsAFishThatLivesThere) {
    std::map<std::pair<int, int>, std::set<std::string>> fishes;
    const Json tables = Json::parse(server::kSpotsTable);
    for (const Json& spot : tables.at("Spots"))
        for (const Json& fish : spot.at("FishSettings"))
            fishes[{spot.at("BaseId").get<int>(), spot.at("LocationId").get<int>()}].insert(fish.at("Name"));
    const Json waters = bob.WaitFor(R"({"type":23,"cloudType":22)").at("data").at("OwnersMap");
    EXPECT_EQ(waters.size(), fishes.size());
    for (const Json& water : waters) {
        // The message counts bases from 1 and the table from 0, so baseId 1 is looked up as 0;
        // locations are numbered alike in both. An unknown place makes `at` throw, which fails the
        // test too.
        const auto place = std::pair(water.at("baseId").get<int>() - 1, water.at("locationId").get<int>());
        EXPECT_TRUE(fishes.at(place).contains(water.at("fishTarget").get<std::string>())) << water;
    }
}

TEST(ServerNeighbours, WelcomeWhoComesFirst) {
    server::ServerOptions options;
    options.hasNeighbours = true;
    server::GameServer server(std::move(options));
    TestPlayer ann(server, "Ann");
    const Json ranking = ann.AskCloud({23, 20, 0, 2}, 20).at("Data");
    ASSERT_GE(ranking.size(), 5);
    // Joins the last guild of the ranking; the newcomer then stands last among its players.
    const Json guild = ann.AskCloud({23, 20, 6, 0, ranking.back().at("id")}, 20).at("Data");
    EXPECT_GE(guild.at("players").size(), 3);
    EXPECT_EQ(guild.at("players").back().at("user_name"), "Ann");
    // A guild of neighbours is already at its second challenge, while one founded by a player
    // starts with the first.
    EXPECT_EQ(guild.at("weeklyTask").at(0).at("id"), 2);
}

} // namespace
