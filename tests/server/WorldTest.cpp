/*
 * Plays against a real server and checks what it decides by itself: weights, world records, chat,
 * mutes, contests, mail and cases. Test players send the game's messages over the network, while
 * the tests flip the server's switches, move its clock or query its database directly. A message
 * that must come is waited for. One that must not come is looked for after a round trip to the
 * server, so that its absence doesn't just mean it is late.
 */
#include "server/GameServer.h"
#include "server/TestPlayer.h"

#include <chrono>

#include <gtest/gtest.h>

using engine::Json;

namespace {

// A fixed Monday: the contest of that week starts at its midnight, and dates in records can be
// compared exactly.
const engine::DateTime kMonday(2026, 6, 1, 12, 0, 0, 0, engine::DateTime::Kind::Utc);

server::ServerOptions AtMondayNoon() {
    server::ServerOptions options;
    options.time = kMonday;
    return options;
}

/// Casts, catches and reports. The weight is the server's.
void CatchFish(TestPlayer& player, const std::string& species, int index, int location = 1) {
    // The stored location is one higher than the one in records and catch messages: 3 is sent as 4
    // here and ends up as 3 in the record.
    player.Send({23, 2, "location_id", location + 1});
    // The catch has to quote the weight offered, so the answer is awaited first. Nothing is
    // awaited after the catch itself; callers must wait for its effect or sync.
    const Json fish = player.Ask({5, species, 0.1, 1.0, 1}, "[5,");
    player.Send({6, species, fish.at(2), "Worm", 0, index, 1, location});
}

TEST(ServerWorldTest, WeighsFishAsAsked) {
    server::GameServer server;
    TestPlayer player(server);
    // The weight differs from offer to offer, so a single one would prove little.
    for (int i = 0; i < 50; ++i) {
        const Json fish = player.Ask({5, "Плотва", 0.1, 0.3, 1}, "[5,");
        EXPECT_EQ(fish.at(1), "Плотва");
        EXPECT_GE(fish.at(2), 0.1);
        EXPECT_LE(fish.at(2), 0.3);
    }
    // The last number of the request shifts the weights: 100 uses the whole range, 25 favours
    // small fish. Each of the 300 offers adds a 300th of its weight, so the sums are averages.
    double ofAllSizes = 0;
    double mostlySmall = 0;
    for (int i = 0; i < 300; ++i) {
        ofAllSizes += player.Ask({5, "Плотва", 0, 1, 100}, "[5,").at(2).get<double>() / 300;
        mostlySmall += player.Ask({5, "Плотва", 0, 1, 25}, "[5,").at(2).get<double>() / 300;
    }
    // The middle of that range is 0.425. With the tolerance the two averages may lie in 0.33 to
    // 0.49 and 0.12 to 0.28, which don't overlap, so a server that ignores the last number fails.
    EXPECT_NEAR(ofAllSizes, 0.41, 0.08); // roaches here weigh from 0.05 to 0.8 kg
    EXPECT_NEAR(mostlySmall, 0.2, 0.08);

    // The float waits for an answer whatever was asked.
    for (const Json& strange :
         std::vector<Json>{{5, "Плотва", 5, 1}, {5, "Плотва", -1, -1}, {5, "Плотва", "x", nullptr}, {5}})
        EXPECT_GT(player.Ask(strange, "[5,").at(2), 0);

    // These weights come in a fixed sequence and ignore the limits asked for: 1.234 is above 0.3.
    server.Change([](server::ServerSwitches& switches) { switches.beautifulWeights = true; });
    EXPECT_EQ(player.Ask({5, "Плотва", 0.1, 0.3, 1}, "[5,").at(2), 0.123);
    EXPECT_EQ(player.Ask({5, "Плотва", 0.1, 0.3, 1}, "[5,").at(2), 1.234);
    // Beautiful weights are still switched on here; the fixed weight takes precedence over them.
    server.Change([](server::ServerSwitches& switches) { switches.fishWeight = 7.5; });
    EXPECT_EQ(player.Ask({5, "Плотва", 0.1, 0.3, 1}, "[5,").at(2), 7.5);
}

TEST(ServerWorldTest, DelaysAnswersAndFallsSilent) {
    server::GameServer server;
    TestPlayer player(server);
    server.Change(
        [](server::ServerSwitches& switches) { switches.answerDelay = std::chrono::milliseconds(300); });
    // The delay is already switched on, so one round trip must take at least 300 ms.
    const auto start = std::chrono::steady_clock::now();
    player.Sync();
    EXPECT_GE(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(300));
    // Assigns a whole new set of switches, which also ends the delay.
    server.Change([](server::ServerSwitches& switches) { switches = {.isSilent = true}; });
    player.Send({24, 1});
    // The server itself is asked what has arrived, since a player's sync would get no answer while
    // it is silent.
    EXPECT_TRUE(server.WaitFor("[24,1]"));
    // Has to come before the check below, which syncs and so needs a server that answers. What was
    // asked during the silence isn't answered afterwards.
    server.Change([](server::ServerSwitches& switches) { switches = {}; });
    EXPECT_FALSE(player.Has(R"({"type":24)"));
}

TEST(ServerWorldTest, OffersNothingHeavierThanLivesThere) {
    server::GameServer server;
    TestPlayer player(server);
    for (int i = 0; i < 50; ++i) {
        // The limits asked for are far above any roach, so the weight must come from what the
        // server knows of the species.
        const double weight = player.Ask({5, "Плотва", 900, 1000, 1000}, "[5,").at(2).get<double>();
        EXPECT_LT(weight, 5);
        // A species that doesn't live here, or doesn't exist, still gets an answer, but one of
        // less than 10 grams.
        EXPECT_LT(player.Ask({5, "Акула белая", 900, 1000, 1000}, "[5,").at(2).get<double>(), 0.01);
        EXPECT_LT(player.Ask({5, "No fish", 900, 1000, 1000}, "[5,").at(2).get<double>(), 0.01);
    }
}

TEST(ServerWorldTest, KeepsWorldRecordsOfFishThatReallyBit) {
    server::GameServer server(AtMondayNoon());
    TestPlayer ann(server, "Ann");
    TestPlayer bob(server, "Bob");
    // If this counted, 5.0 would be the record and the 0.9 below could not become one.
    ann.Send({6, "Плотва", 5.0, "Worm", 0, 171, 1, 1}); // never bit
    server.Change([](server::ServerSwitches& switches) { switches.fishWeight = 0.2; });
    CatchFish(ann, "Плотва", 171); // too small for a first record
    // Once this catch has been announced, a record for it would have been seen too. The third
    // number tells them apart: 0 is a catch, 1 a record.
    bob.WaitFor(R"([2,0,0,"Ann","Плотва|0.2"])");
    EXPECT_FALSE(bob.Has("[2,0,1,"));

    server.Change([](server::ServerSwitches& switches) { switches.fishWeight = 0.9; });
    CatchFish(ann, "Плотва", 171, 3);
    bob.WaitFor(R"([2,0,1,"Ann","Плотва|0.9"])");
    // Records are keyed by the fish's number, written as text.
    const Json record = bob.Ask({8}, R"([8,{"171")").at(1).at("171");
    // The catch message said base 1, so the base isn't taken from there.
    EXPECT_EQ(record.at("base_id"), 0);
    EXPECT_EQ(record.at("location_id"), 3);
    EXPECT_EQ(record.at("title_id"), 1);
    EXPECT_EQ(record.at("user_name"), "Ann");
    EXPECT_EQ(record.at("date"), "2026-06-01T12:00:00.000Z");

    // Just above the 0.9 that stands. The new record replaces the old row, so the table still
    // holds one.
    server.Change([](server::ServerSwitches& switches) { switches.fishWeight = 0.95; });
    CatchFish(bob, "Плотва", 171);
    ann.WaitFor(R"([2,0,1,"Bob",)");
    EXPECT_EQ(server.Query("SELECT count(*) AS n FROM world_records").at(0).at("n"), 1);
}

TEST(ServerWorldTest, AChangedGameSpoilsNothingForOthers) {
    server::GameServer server;
    TestPlayer ann(server, "Ann");
    server.Change([](server::ServerSwitches& switches) { switches.fishWeight = 6.9; });
    // The record is filed under 205, the number that belongs to the name, and the roach's entry
    // stays free.
    CatchFish(ann, "Сом", 171); // the roach's number
    ann.Forget();
    const Json records = ann.Ask({8}, "[8,").at(1);
    ASSERT_EQ(records.size(), 1);
    EXPECT_EQ(records.at("205").at("fish_name"), "Сом");

    // Fish that don't live here and a name that is an advertisement: none is announced to the
    // others, and the records stay as they were.
    for (const char* stranger : {"Акула белая", "Buy gold at my shop", "Тунец"}) {
        CatchFish(ann, stranger, 12);
        EXPECT_FALSE(ann.Has(std::string(R"([2,0,0,"Ann",")") + stranger)) << stranger;
    }
    EXPECT_EQ(ann.Ask({8}, "[8,").at(1), records);
}

// Each case bends one part of an otherwise honest catch. The record and the contest score must
// then hold what the server knows, and a bait it doesn't accept is kept as an empty text.
TEST(ServerWorldTest, AChangedGameWinsNothingByWhatItSays) {
    const struct {
        const char* what;
        Json asked;
        double told; // 0: the offered weight
        const char* bait;
        int base, location;
        const char* keptBait;
    } kCases[] = {
        {"an honest one", {5, "Плотва", 0.05, 0.8, 90}, 0, "Worm", 1, 2, "Worm"},
        {"a better lure", {5, "Плотва", 0.05, 0.8, 90}, 0, "Spinner-3", 1, 2, "Spinner-3"},
        {"a text as bait", {5, "Плотва", 0.05, 0.8, 90}, 0, "Buy gold at my shop", 1, 2, ""},
        {"a grade that isn't", {5, "Плотва", 0.05, 0.8, 90}, 0, "Worm-2", 1, 2, ""},
        {"another water", {5, "Плотва", 0.05, 0.8, 90}, 0, "Worm", 9, 3, "Worm"},
        {"a gram asked for", {5, "Плотва", 0.001, 0.001, 1}, 0, "Worm", 1, 2, "Worm"},
        {"a gram caught", {5, "Плотва", 0.05, 0.8, 90}, 0.001, "Worm", 1, 2, "Worm"},
    };
    for (const auto& one : kCases) {
        SCOPED_TRACE(one.what);
        server::ServerOptions options;
        options.time = kMonday.AddDays(14); // a week for the smallest fish
        // A new server for each case, as the checks below read the first row of each table.
        server::GameServer server(options);
        TestPlayer ann(server, "Ann");
        // Any fish is a record then.
        server.Query("INSERT INTO world_records(fish_index, fish_name, fish_weight, player_id, base_id, "
                     "location_id, bait_name, date) VALUES(171, 'Плотва', 0.0001, ?, 0, 1, '', '')",
                     {ann.Id()});
        // A place that doesn't exist. The score must still name the real one.
        ann.Send({3, "Buy gold", "at my shop"});
        ann.Send({23, 2, "location_id", 3});
        const Json fish = ann.Ask(one.asked, "[5,");
        // Moving on after the bite must not move the catch: the fish bit at 3, which is kept as 2,
        // while 4 would be kept as 3.
        ann.Send({23, 2, "location_id", 4}); // on to the next water
        ann.Send({6, "Плотва", one.told > 0 ? Json(one.told) : fish.at(2), one.bait, 0, 171, one.base,
                  one.location});
        // The rows can be read once the server has handled the catch.
        ann.Sync();

        const Json record = server.Query("SELECT * FROM world_records").at(0);
        EXPECT_EQ(record.at("bait_name"), one.keptBait);
        EXPECT_EQ(record.at("base_id"), 0);
        EXPECT_EQ(record.at("location_id"), 2);
        const Json score = server.Query("SELECT * FROM event_scores").at(0);
        // Holds the weight here. Even a roach asked for or reported at 0.001 counts with at least
        // the species' smallest weight.
        EXPECT_GE(score.at("count"), 0.05) << "no roach is lighter";
        EXPECT_EQ(score.at("base_name"), "Rookie place");
        EXPECT_EQ(score.at("location_name"), "Hilly shore");
    }
}

// The game does so for beginners. Each offer still counts once, and nothing gets heavier.
TEST(ServerWorldTest, AFishMayBeCaughtLighterThanItWasOffered) {
    server::GameServer server;
    TestPlayer ann(server, "Ann");
    // A single offer of 6.5 serves all five catches below.
    server.Change([](server::ServerSwitches& switches) { switches.fishWeight = 6.5; });
    ann.Ask({5, "Сом", 1, 7, 60}, "[5,");
    for (const double weight : {6.6, 0.0, -1.0, 2.25, 2.25})
        ann.Send({6, "Сом", weight, "Frog", 0, 205, 1, 3});
    ann.Sync();
    // The first announcement is the 2.25, so 6.6, 0 and -1 were dropped without using up the
    // offer. The second 2.25 finds no offer left and isn't announced.
    EXPECT_EQ(ann.WaitFor("[2,0,0,"), Json({2, 0, 0, "Ann", "Сом|2.25"}));
    EXPECT_FALSE(ann.Has("[2,0,0,"));
}

TEST(ServerWorldTest, WhoStartsOverTakesTheWorldRecordsAlong) {
    server::GameServer server;
    TestPlayer ann(server, "Ann");
    TestPlayer bob(server, "Bob");
    server.Change([](server::ServerSwitches& switches) { switches.fishWeight = 0.8; });
    CatchFish(ann, "Плотва", 171);
    CatchFish(bob, "Окунь речной", 137);
    // Bob's catch must be on record before Ann starts over. Hers needs no sync, as her next
    // request follows it on the same connection.
    bob.Sync();
    ann.AskCloud({23, 14}, 14);
    // Drops the messages about records that have come so far, so that the next list is the answer
    // to his own question.
    bob.Forget();
    const Json records = bob.Ask({8}, "[8,").at(1);
    ASSERT_EQ(records.size(), 1);
    EXPECT_EQ(records.begin()->at("user_name"), "Bob");
}

TEST(ServerWorldTest, AFishStaysOnTheHookWhileItsPlayerReconnects) {
    server::GameServer server;
    TestPlayer bob(server, "Bob");
    Json fish;
    {
        TestPlayer ann(server, "Ann");
        fish = ann.Ask({5, "Плотва", 0.1, 1.0, 1}, "[5,");
        // Drops what came while Ann was connected, so the message awaited below must have been
        // sent after this point.
        bob.Forget();
    }
    // Makes sure that the server has noticed Ann's leaving before she returns.
    bob.WaitFor("[4,1]");
    // The same name gives the same login id, so this is the same player on a new connection. She
    // asks for no new fish and reports the one offered before.
    TestPlayer ann(server, "Ann");
    ann.Send({6, "Плотва", fish.at(2), "Worm", 0, 171, 1, 1});
    bob.WaitFor(R"([2,0,0,"Ann",)");
}

TEST(ServerWorldTest, ShowsWhoFishesWhere) {
    server::GameServer server;
    TestPlayer ann(server, "Ann");
    TestPlayer bob(server, "Bob");
    ann.Ask({3, "Rookie place", "Old lake"}, "[3,0,");
    // Drops Ann's own arrival, so the next list she reads is the one Bob's arrival causes.
    ann.Forget();
    const Json players = bob.Ask({3, "Rookie place", "Old lake"}, "[3,0,").at(2);
    ASSERT_EQ(players.size(), 2);
    EXPECT_EQ(players.at(0).at("name"), "Ann");
    EXPECT_EQ(players.at(0).at("title"), 0);
    // Nobody learns what another logs in with.
    EXPECT_EQ(players.dump().find("id of"), std::string::npos);
    // Sent to Ann unasked, because somebody came to her water.
    EXPECT_EQ(ann.WaitFor("[3,0,").at(2).size(), 2);

    // Bob's move changes two lists: he is alone at the new water, and Ann is told that she is
    // alone at the old one.
    EXPECT_EQ(bob.Ask({3, "Rookie place", "Hilly shore"}, "[3,0,").at(2).size(), 1);
    EXPECT_EQ(ann.WaitFor("[3,0,").at(2).size(), 1);
    // Asks for the whole base, so players at both waters count.
    EXPECT_EQ(ann.Ask({19, "Rookie place"}, "[19,0,").at(2).size(), 2);
}

TEST(ServerWorldTest, CarriesChatToThoseItIsMeantFor) {
    server::GameServer server;
    TestPlayer ann(server, "Ann");
    TestPlayer bob(server, "Bob");
    TestPlayer eve(server, "Eve");
    // Each player syncs after moving, so all three are in place before the first line of chat.
    ann.Send({3, "Rookie place", "Old lake"});
    ann.Sync();
    bob.Send({3, "Rookie place", "Old lake"});
    bob.Sync();
    eve.Send({3, "Rookie place", "Hilly shore"});
    eve.Sync();

    // The line break becomes a space and the character that reverses the writing direction
    // disappears, while the tags pass through in the live message.
    ann.Send({2, 1, 2, "<b>bites\n\u202Ewell</b>"});
    EXPECT_EQ(bob.WaitFor("[2,1,").dump(), R"([2,1,2,"Ann","<b>bites well</b>"])");
    // The sender gets her own line back too.
    ann.WaitFor("[2,1,2,");
    // Channel 1 stays at the water where it was written; channel 3 below reaches Eve at the other
    // one.
    EXPECT_FALSE(eve.Has("[2,1,"));
    ann.Send({2, 3, 2, "hello all"});
    eve.WaitFor("[2,3,2,");
    // The level has to be stored before it is announced: 12 is passed on, while the 99 further
    // down doesn't match it and is dropped.
    ann.Send({23, 2, "level", 12});
    ann.Send({2, 0, 4, 12});
    eve.WaitFor(R"([2,0,4,"Ann","12"])");

    // Who comes later reads it, and no tag of a player's works.
    const Json lines = eve.Ask({3, "Rookie place", "Old lake"}, R"([14,["<color=yellow>Ann)").at(1);
    EXPECT_EQ(lines.at(0).get<std::string>().find("<b>"), std::string::npos);
    // Readers see their own lines in green and those of others in yellow, so the history is made
    // for each reader.
    ann.Ask({3, "Rookie place", "Old lake"}, R"([14,["<color=green>Ann)");

    // The server alone announces catches and records; the guild channel is for members.
    for (const Json& forged : std::vector<Json>{{2, 0, 0, "Сом|99"},
                                                {2, 0, 1, "Сом|99"},
                                                {2, 2, 2, "x"},
                                                {2, 9, 2, "x"},
                                                {2, 1, 2, " "},
                                                {2, 0, 4, "a free"},
                                                {2, 0, 4, 99},
                                                {2, 1, 3, "free gold|x"}})
        ann.Send(forged);
    // Syncs Ann's connection, so the forged messages have been handled before Bob looks for them.
    ann.Forget();
    // Bob hasn't read the genuine announcement of level 12, so the forged ones are told apart by
    // the first character of their text, "a" or "9".
    EXPECT_FALSE(bob.Has("[2,0,0,") || bob.Has("[2,0,1,") || bob.Has("[2,2,") || bob.Has("[2,9,") ||
                 bob.Has(R"([2,0,4,"Ann","a)") || bob.Has(R"([2,0,4,"Ann","9)") || bob.Has("[2,1,3,"));
}

TEST(ServerWorldTest, OnlyStaffMutes) {
    server::GameServer server(AtMondayNoon());
    TestPlayer ann(server, "Ann");
    TestPlayer bob(server, "Bob");
    // The last number is the length of the mute in days.
    const Json mute{18, "Ann", ann.Id(), "Bob", std::to_string(bob.Id()), 2};
    ann.Send(mute);
    ann.Sync();
    EXPECT_FALSE(bob.Has(R"({"type":18)"));
    // The role is read anew for each request: Ann doesn't have to reconnect for it to work.
    server.Query("UPDATE players SET staff_role = 'moderator' WHERE user_name = 'Ann'");
    ann.Send(mute);
    EXPECT_EQ(bob.WaitFor(R"({"type":18)").at("data").at("days"), 2);

    ann.Forget();
    bob.Send({2, 3, 2, "free speech"});
    // Without this, Ann might look before the server has handled Bob's line.
    bob.Sync();
    EXPECT_FALSE(ann.Has("[2,3,"));
    // One second past the two days, so the mute has just run out.
    server.AdvanceTime(engine::FromSeconds(2 * 86400 + 1));
    bob.Send({2, 3, 2, "back"});
    ann.WaitFor("[2,3,2,");
}

TEST(ServerWorldTest, PaysACompetitionsPrizeOnce) {
    server::GameServer server(AtMondayNoon());
    TestPlayer ann(server, "Ann");
    TestPlayer bob(server, "Bob");
    // Comes unasked after entering. Its data is a text that holds JSON, so it is parsed a second
    // time.
    const Json event = Json::parse(ann.WaitFor(R"({"type":22,"command":0)").at("data").get<std::string>());
    EXPECT_EQ(event.at("startTime"), "2026-06-01T00:00:00Z");
    // Ann catches two fish but gets one place in the ranking, so it has two entries.
    for (TestPlayer* player : {&ann, &bob, &ann})
        CatchFish(*player, "Плотва", 171);
    bob.Sync();
    const Json ranking = ann.Ask({22, 1}, R"({"type":22,"command":1)");
    EXPECT_EQ(ranking.at("leaderboard").size(), 2);
    EXPECT_GE(ranking.at("playerPos"), 0);
    EXPECT_EQ(ranking.at("rewardReceived"), 0);

    ann.Send({22, 2});
    EXPECT_FALSE(ann.Has(R"({"type":22,"command":2)")); // it isn't over yet
    // Friday noon: the contest is over and prizes can be claimed, but the next one hasn't begun.
    server.SetTime(kMonday.AddDays(4));
    ann.Ask({22, 2}, R"({"type":22,"command":2)");
    // A second claim gets no answer, and the ranking shows the prize as received.
    ann.Send({22, 2});
    EXPECT_FALSE(ann.Has(R"({"type":22,"command":2)"));
    EXPECT_EQ(ann.Ask({22, 1}, R"({"type":22,"command":1)").at("rewardReceived"), 1);

    // The next Monday starts a new contest. The first announcement was read above, so this one is
    // new, and Ann has no place yet, which is -1.
    server.SetTime(kMonday.AddDays(7));
    ann.WaitFor(R"({"type":22,"command":0)"); // unasked
    EXPECT_EQ(ann.Ask({22, 1}, R"({"type":22,"command":1)").at("playerPos"), -1);
}

TEST(ServerWorldTest, HandsOutAMailsRewardOnce) {
    server::GameServer server;
    TestPlayer ann(server, "Ann");
    TestPlayer bob(server, "Bob");
    // A new player already has a mail with a reward.
    const Json mail = ann.AskCloud({23, 24, "get_mails"}, 24).at("mails").at(0);
    const Json claim{23, 24, "claim_reward", mail.at("id")};
    // A claim that is refused is answered with the player's own list of mails instead of a reward.
    EXPECT_EQ(bob.AskCloud(claim, 24).at("action"), "get_mails") << "it isn't his";
    EXPECT_EQ(ann.AskCloud(claim, 24).dump(),
              R"({"action":"reward_claimed","mail_id":1,"reward":{"silver":100}})");
    EXPECT_EQ(ann.AskCloud(claim, 24).at("action"), "get_mails") << "she has it";
    EXPECT_EQ(ann.AskCloud({23, 24, "delete_mail", mail.at("id")}, 24).at("action"), "mail_deleted");
    EXPECT_TRUE(ann.AskCloud({23, 24, "get_mails"}, 24).at("mails").empty());
}

TEST(ServerWorldTest, OpensAndExchangesCases) {
    server::GameServer server;
    TestPlayer player(server);
    // Sends one request about cases and items and returns its answer. A refused one has no
    // "result", which the checks below rely on.
    const auto ask = [&](int what, const char* subject, Json body) {
        body["player_id"] = 999; // somebody else: never looked at
        player.Forget();         // the lists that follow a change
        return player.AskCloud({23, 26, what, subject, body}, 26);
    };
    EXPECT_EQ(ask(2, "all", Json::object()).at("collections").size(), 3);
    EXPECT_FALSE(ask(3, "open", {{"collection_id", 1}}).contains("result")); // there is none to open
    // No such collection exists, so no case is given.
    EXPECT_FALSE(ask(1, "case", {{"collection_id", 77}}).contains("result"));
    EXPECT_EQ(ask(1, "case", {{"collection_id", 1}, {"quantity", 2}}).at("result").at("quantity"), 2);
    // Uses up one of the two cases.
    const Json opened = ask(3, "open", {{"collection_id", 1}}).at("result");
    EXPECT_EQ(opened.at("casesLeft"), 1);
    EXPECT_EQ(opened.at("progress").at("last_item_id"), opened.at("item").at("id"));

    ask(1, "item", {{"item_id", 1}, {"quantity", 4}});
    // The opened case may have held this very item, so the quantity is set to exactly 4, one short
    // of the five an exchange takes.
    server.Query("UPDATE player_items SET quantity = 4 WHERE item_id = 1");
    const Json offer{{"fromItemIds", {1, 1, 1, 1, 1}}};
    EXPECT_FALSE(ask(3, "exchange", offer).contains("result")); // one is missing
    ask(1, "item", {{"item_id", 1}, {"quantity", 1}});
    const Json exchanged = ask(3, "exchange", offer).at("result");
    EXPECT_EQ(exchanged.at("grantedItem").at("rarity"), "uncommon");
    // The five are taken one by one, so the fifth entry shows that none is left.
    EXPECT_EQ(exchanged.at("removedItems").at(4).at("newQuantity"), 0);

    ask(1, "item", {{"item_id", 5}, {"quantity", 1}});
    ask(1, "item", {{"item_id", 8}, {"quantity", 1}});
    // Both jackets go on in turn, and the second replaces the first: the record at the end lists
    // item 8 alone.
    for (const int jacket : {5, 8})
        EXPECT_EQ(ask(3, "equip", {{"item_id", jacket}}).at("status"), "ok");
    // An item the player doesn't own can't be put on.
    EXPECT_EQ(ask(3, "equip", {{"item_id", 15}}).at("status"), "not_found");
    // This request goes to table 16, but its answer comes under 17.
    EXPECT_EQ(player.AskCloud({23, 16, 2, player.Id()}, 17).at("pInfo").at("player_equipped_items").dump(),
              R"([{"item_id":8}])");
}

} // namespace
