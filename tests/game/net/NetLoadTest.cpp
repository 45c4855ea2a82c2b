/*
 * Checks how a session begins: the greeting to the server, the full load that fills the player and
 * the save, and the messages the game sends in return. Each test builds its own scene, changes the
 * sample load where needed and compares the result with the live objects. A load counts only while
 * none has been taken, so a test that needs a second one has to reset that state first. Further
 * tests cover gaps and excess in the load, repairs of stored values, the hourly limit for reward
 * ads and the upload of a local save.
 */
#include "game/core/DateText.h"
#include "game/economy/AdRewards.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/guild/GuildTasks.h"
#include "game/net/SaveSystem.h"
#include "game/platform/ISaves.h"
#include "game/platform/IUser.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/SkillsSystem.h"
#include "game/support/GameScene.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

using engine::Json;

// Gives the live save and not a copy, so tests can prepare it before a load and read it
// afterwards. It needs a scene that is still alive.
StoredData& Saved() {
    return OrvexSDK::Saves()->StoredData;
}
Player& LocalPlayer() {
    return *Game::Instance()->Player();
}

TEST(NetLoad, GreetsTheServerInOrder) {
    GameScene game;
    // Stops the test here if a message is missing, as the lines below index into the list. No load
    // has been received yet: starting the scene is enough to send these.
    ASSERT_GE(game.server.sent.size(), 3U);
    const auto enter = *engine::json::Parse(game.server.sent[0]);
    EXPECT_EQ(enter[0], 23);
    EXPECT_EQ(enter[1], 1);
    EXPECT_EQ(enter[2], 8);
    EXPECT_EQ(enter[3], OrvexSDK::User()->Id);
    // Without a load the player still has a made-up name, of which only the beginning is fixed.
    EXPECT_TRUE(enter[4].get<std::string>().starts_with("NewPlayer"));
    EXPECT_EQ(enter[5], false);
    EXPECT_EQ(enter[7], "1.3.6");
    EXPECT_EQ(game.server.sent[1], "[24,1]");
    EXPECT_EQ(game.server.sent[2], "[15]");
}

TEST(NetLoad, WhoPlaysElsewhereByNowDoesNotEnterAgain) {
    GameScene game;
    game.Load();
    // This message tells that the same player has entered somewhere else.
    game.Receive(Json::array({31}));
    game.server.link->Disconnected();
    game.Advance();
    // The greetings are what the link sends when it connects again. With none left, a new
    // connection does not push the other session out in turn.
    EXPECT_TRUE(game.server.link->Greetings().empty());
}

TEST(NetLoad, FillsPlayerAndSave) {
    GameScene game;
    int playerReceived = 0;
    int loaded = 0;
    // The handles stay in variables until the end of the test, and the counters they change are
    // declared before them.
    const auto first = Cloud::Instance()->OnPlayerDataReceived.Connect([&] { ++playerReceived; });
    const auto last = SaveSystem::Instance()->OnLoaded.Connect([&] { ++loaded; });
    game.Load();

    EXPECT_EQ(playerReceived, 1);
    EXPECT_EQ(loaded, 1);
    EXPECT_TRUE(Cloud::Instance()->DataLoaded);
    EXPECT_TRUE(Game::Instance()->GameLoaded);

    auto& player = LocalPlayer();
    EXPECT_EQ(player.Name(), "Ann");
    // Both counts have to be equal, so each message that tells a name tells the loaded one, at
    // level 4. The made-up name from the start must not get out.
    EXPECT_EQ(game.server.Count("[10,"), game.server.Count(R"([10,"Ann",0,4])"))
        << "nobody hears another name";
    EXPECT_EQ(player.Money(), 250);
    EXPECT_EQ(player.Gold(), 3.5F);
    EXPECT_EQ(player.Level(), 4);
    EXPECT_EQ(player.Experience(), 20);
    EXPECT_EQ(player.CurrentBase->Id, 2);
    // Compares pointers: the current location has to be the very object that the base owns.
    EXPECT_EQ(player.CurrentLocation, player.CurrentBase->Locations[0].get());
    EXPECT_EQ(player.OpenedTitles, (std::vector{PlayerTitle::Newbie, PlayerTitle::One_hundred_grams}));
    ASSERT_EQ(player.FishCage().Fishes.size(), 1U);
    // Larger than 32 bits can hold, so the ids of fishes must stay 64-bit all the way.
    EXPECT_EQ(player.FishCage().Fishes[0].Id, 9000000001);
    EXPECT_TRUE(player.FishCage().Fishes[0].IsBlocked);

    const auto& saved = Saved();
    EXPECT_EQ(saved.UserUniqueId, "57");
    EXPECT_EQ(saved.UserName, "Ann");
    EXPECT_EQ(saved.SoundUI, 33);
    EXPECT_FALSE(saved.MusicActive);
    // The save keeps titles as numbers: 0 and 3 are the two titles that the player holds above.
    EXPECT_EQ(saved.OpenedTitles, (std::vector{0, 3}));
    ASSERT_EQ(saved.Baits.size(), 1U);
    EXPECT_EQ(saved.Baits[0].Name, "Worm");
    EXPECT_EQ(saved.Lines[0].Depreciation, 99.5F);
    EXPECT_EQ(saved.Skills[static_cast<int>(SkillType::Tasty_bait)].Level, 2);
    EXPECT_EQ(saved.DailyQuests.size(), 3U);
    EXPECT_EQ(saved.DailyQuests[1].DailyType, QuestDailyType::DayCatchQuantityTargetFish);
    EXPECT_EQ(saved.WeeklyQuests[1].WeeklyType, QuestWeeklyType::WeekFishedTotalWeight);
    EXPECT_EQ(saved.FishTarget1, 7);
    EXPECT_EQ(saved.FishTarget4, 8);
    EXPECT_EQ(saved.FishTarget2, 137); // the server said nothing
    EXPECT_EQ(saved.AchievementsV2.size(), 1U);
    EXPECT_EQ(saved.NumberOfFishCaught, 12);
    EXPECT_EQ(saved.TotalWeight, 3.25F);
    EXPECT_EQ(DateText::Read(saved.LastGiftGetted), engine::DateTime(2024, 5, 1, 10, 20, 30));
    EXPECT_EQ(saved.ActiveTasks[0].Count, 0);
    EXPECT_EQ(saved.ActiveTasks[1].Type, GuildTaskType::CatchFishCountWithTarget);
    EXPECT_EQ(saved.ActiveTasks[1].Difficulty, GuildTaskDifficulty::Normal);
    EXPECT_EQ(Cloud::Instance()->Table<AdRewards>().RewardStats.size(), 1U);
    EXPECT_EQ(FishingSystem::Instance()->FishPersonalStatDatas.at(7).Catched, 3);

    // The loaded money goes back to the server once, and the next two lines expect one request
    // each for the own guild and for the ranking.
    EXPECT_EQ(game.server.Count(R"([23,2,"silver",250])"), 1);
    EXPECT_EQ(game.server.Count("[23,20,1,2,-1]"), 1);
    EXPECT_EQ(game.server.Count("[23,20,0,2]"), 1);
}

TEST(NetLoad, CountsOnlyOnceUntilThePlayerStartsAnew) {
    GameScene game;
    game.Load();
    auto second = MakeFullLoad();
    Table(second, "player_data")[0]["silver"] = 999;
    game.Load(second);
    // The second load with 999 silver is ignored, because the first one has already been taken.
    EXPECT_EQ(LocalPlayer().Money(), 250);

    Cloud::Instance()->DataLoaded = false;
    game.server.sent.clear();
    // With the state reset, this message makes the game greet the server again. Only then does the
    // next load count.
    game.Receive(Json::parse(R"({"t":23,"cloudType":14})"));
    EXPECT_EQ(game.server.Count("[23,1,8,"), 1);
    game.Load(second);
    EXPECT_EQ(LocalPlayer().Money(), 999);
}

TEST(NetLoad, WithoutAPlayerWaitsForABetterOne) {
    GameScene game;
    auto load = MakeFullLoad();
    // Without a row for the player there is nobody to fill, so the load must not count as done.
    // Otherwise the complete one that follows would be ignored.
    Table(load, "player_data") = Json::array();
    game.Load(load);
    EXPECT_FALSE(Cloud::Instance()->DataLoaded);
    game.Load();
    EXPECT_TRUE(Cloud::Instance()->DataLoaded);
}

TEST(NetLoad, AbsentTablesLeaveWhatIsThereAndEmptyOnesEmptyIt) {
    GameScene game;
    auto load = MakeFullLoad();
    auto& tables = load["data"]["pInfo"];
    // Taken before the load, for the comparison with a table that is absent.
    const auto rods = Saved().Rods.size();
    tables.erase("player_inventories");
    tables.erase("player_titles");
    tables["player_fishes"] = Json::array();
    tables["player_achievements"] = Json::array();
    tables["player_settings"] = Json::array();
    tables["player_stat"] = Json::array();
    // Gives the empty tables something to act on: the fish has to vanish, while the number of
    // caught fish on the next line has to survive.
    LocalPlayer().FishCage().Fishes.push_back({});
    Saved().NumberOfFishCaught = 5;
    game.Load(load);
    EXPECT_EQ(Saved().Rods.size(), rods);
    EXPECT_EQ(Saved().OpenedTitles, std::vector{0});
    EXPECT_TRUE(LocalPlayer().FishCage().Fishes.empty());
    EXPECT_TRUE(Saved().AchievementsV2.empty());
    // Not the 33 from the sample load, since its settings row is gone.
    EXPECT_EQ(Saved().SoundUI, 50);
    // An empty statistics table has no row to read from, so the number stays.
    EXPECT_EQ(Saved().NumberOfFishCaught, 5);
}

TEST(NetLoad, SkipsRowsBeyondAllLimits) {
    GameScene game;
    auto load = MakeFullLoad();
    // Copied and not referenced, because the loop below appends to the same tables.
    const Json reward = Table(load, "player_ad_rewards")[0];
    const Json task = Table(load, "player_guild_daily_tasks")[1];
    // The sample has one reward row, so there are nine now and six are kept. Of the tasks only two
    // remain, one for each place.
    for (int i = 0; i < 8; ++i) {
        Table(load, "player_ad_rewards").push_back(reward);
        Table(load, "player_guild_daily_tasks").push_back(task);
    }
    Table(load, "player_quests") = Json::parse(R"([{"type":1},{"type":8},{"type":2}])");
    // The unknown type stands in front of the sound rows, so skipping it must not end the loop:
    // the bait behind it still arrives.
    Table(load, "player_inventories")
        .insert(Table(load, "player_inventories").begin(), Json::parse(R"({"type":9})"));
    Table(load, "player_data")[0]["base_id"] = 99;
    game.Load(load);
    EXPECT_TRUE(Cloud::Instance()->DataLoaded);
    EXPECT_EQ(Cloud::Instance()->Table<AdRewards>().RewardStats.size(), 6U);
    EXPECT_EQ(Saved().ActiveTasks.size(), 2U);
    EXPECT_EQ(Saved().DailyQuests.size(), 1U);
    EXPECT_TRUE(Saved().WeeklyQuests.empty());
    EXPECT_EQ(Saved().Baits.size(), 1U);
    // A base that does not exist leads to the first one, never to a null pointer.
    EXPECT_EQ(LocalPlayer().CurrentBase->Id, 0);
}

TEST(NetLoad, FillsWhatAnOldSaveLacks) {
    GameScene game;
    // Both lists are empty here, so the load has to create the entries instead of writing to
    // places that do not exist.
    Saved().Skills.clear();
    Saved().ActiveTasks.clear();
    auto load = MakeFullLoad();
    Table(load, "player_skills") = Json::parse(R"([{"type": 4, "level": 3}])");
    Table(load, "player_guild_daily_tasks") =
        Json::parse(R"([{"task_type": 3, "count": 7}, {"task_type": 1}])");
    game.Load(load);
    auto& skills = *SkillsSystem::Instance();
    // The place of a skill in the list has to be looked up by its type, here the type 4 from the
    // load.
    const int strongHook = skills.GetSkillIndexByType(SkillType::Strong_hook);
    EXPECT_EQ(skills.Skills().at(static_cast<std::size_t>(strongHook)).Level, 3);
    EXPECT_EQ(GuildTasks::ActiveTask(0).Count, 7);
}

TEST(NetLoad, RepairsAchievements) {
    GameScene game;
    auto load = MakeFullLoad();
    // The first row claims to be completed at 90 of 100, so it falls from level 7 to 6 and is open
    // again. The second really has its 100 and stays as it is. The third rises from 3 to 4.
    Table(load, "player_achievements") = Json::parse(R"([
        {"type": 1, "level": 7, "current_value": 90, "target_value": 100, "is_completed": true},
        {"type": 2, "level": 7, "current_value": 100, "target_value": 100, "is_completed": true},
        {"type": 6, "level": 2, "current_value": 3, "target_value": 4}])");
    game.Load(load);
    EXPECT_EQ(game.server.Count("[23,10,3,1,6,90,100,false]"), 1);
    EXPECT_EQ(game.server.Count("[23,10,3,6,2,4,4,false]"), 1); // follows the player's level
    // Two corrections and no third message: the sound row is not sent again.
    EXPECT_EQ(game.server.Count("[23,10,3,"), 2);
    EXPECT_EQ(Saved().AchievementsV2[0].Level, 6);
    EXPECT_TRUE(Saved().AchievementsV2[1].IsCompleted);
    EXPECT_EQ(Saved().AchievementsV2[2].CurrentValue, 4);
}

TEST(NetLoad, EndsATutorialThatWasLeft) {
    GameScene game;
    auto load = MakeFullLoad();
    Table(load, "player_data")[0]["tutorial_completed"] = false;
    game.Load(load);
    // A tutorial left halfway is not resumed after a load: it counts as done, and the server is
    // told so.
    EXPECT_TRUE(Saved().TutorialCompleted);
    EXPECT_EQ(game.server.Count(R"([23,2,"tutorial_completed",true])"), 1);
}

TEST(NetLoad, CountsRewardAdsByTheHour) {
    struct Case {
        const char* serverTime;
        // The expected count after the server's time has come in. Zero also means that the reset
        // is reported.
        int count;
    };
    // The last one was watched at 10:20 on the first of May, or while the server's clock was ahead.
    for (const auto& [time, count] :
         {Case{"2024-05-01T10:59:59.000Z", 6}, Case{"2024-05-01T11:00:00.000Z", 0},
          Case{"2024-05-02T09:00:00.000Z", 0}, Case{"2024-04-30T23:00:00.000Z", 0}}) {
        // A new scene for each case, since a reset count would spoil the next one.
        GameScene game;
        game.Load();
        EXPECT_EQ(Saved().RewardAdWatchedCount, 6);
        // The load alone does not reset anything. The decision falls when the server's time
        // arrives.
        game.Receive(Json::array({15, time}));
        EXPECT_EQ(Saved().RewardAdWatchedCount, count) << time;
        // A reset sends the count and its time once each. An unchanged count sends neither.
        EXPECT_EQ(game.server.Count(R"([23,12,"reward_ad_watched_count",0])"), count == 0 ? 1 : 0);
        EXPECT_EQ(game.server.Count(R"([23,12,"last_reward_ad_watched_day")"), count == 0 ? 1 : 0);
    }
}

TEST(NetLoad, UploadsAnOldSave) {
    GameScene game;
    Saved().Fishes = {{0, "Плотва", 0, 1, "Worm", 0.5F}};
    // Counted from 0 in the save but from 1 on the server, so base 2 goes out as 3. The title and
    // the positions checked below are shifted in the same way.
    Saved().CurrentBaseId = 2;
    Saved().Skills[0].Level = 1;
    game.server.sent.clear();
    // The server asks for the local save with this message, and the answer has to be a single one.
    game.Receive(Json::parse(R"({"t":23,"cloudType":15})"));
    ASSERT_EQ(game.server.sent.size(), 1U);
    const auto message = *engine::json::Parse(game.server.sent[0]);
    // Stops here if the number of parts is different, as they are told apart only by their
    // position.
    ASSERT_EQ(message.size(), 17U);
    EXPECT_EQ(message[1], 15);
    EXPECT_EQ(message[3]["base_id"], 3);
    // The blank at the end belongs to the key, and the test holds on to this exact spelling.
    EXPECT_EQ(message[3]["title_id "], 1);
    EXPECT_EQ(message[4].size(), 7U);
    EXPECT_EQ(message[5], Json::array({1}));
    EXPECT_EQ(message[6]["baits"][0]["name"], "Worm");
    // A kind of item that the player lacks is sent as an empty array and not left out.
    EXPECT_EQ(message[6]["accessories"], Json::array());
    EXPECT_EQ(message[7].size(), 1U);
    EXPECT_EQ(message[8].size(), 6U);
    EXPECT_EQ(message[9][0]["id"], Saved().Fishes[0].Id);
    // The Z marks the time as UTC.
    EXPECT_TRUE(message[9][0]["catch_time"].get<std::string>().ends_with("Z"));
    EXPECT_EQ(message[10][3]["target_position"], 4);
    EXPECT_EQ(message[11].size(), 15U);
    EXPECT_EQ(message[12][5]["reward_position"], 6);
    EXPECT_EQ(message[13].size(), 28U);
    EXPECT_EQ(message[14], 8);
}

} // namespace
} // namespace game::test
