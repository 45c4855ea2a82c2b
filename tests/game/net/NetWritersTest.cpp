/*
 * Calls the functions that write to the server and compares the text each one sends, character by
 * character. Three functions return tables that pair a call with its expected message, and one
 * parameterized test runs each table in a loaded game with a fixed clock. The messages are arrays
 * starting with 23 and a number for the table written to, often followed by one for the operation:
 * 1 adds, 2 reads, 3 updates and 4 removes in most tables. The order of values and the form of
 * numbers and dates are part of what is tested. A last test covers calls that must send nothing.
 */
#include "game/economy/AdRewards.h"
#include "game/economy/FishTargets.h"
#include "game/economy/Inventories.h"
#include "game/fishing/FishPersonalStat.h"
#include "game/fishing/Fishes.h"
#include "game/guild/GuildDailyTasks.h"
#include "game/guild/GuildMap.h"
#include "game/guild/Guilds.h"
#include "game/profile/Collections.h"
#include "game/profile/Settings.h"
#include "game/progress/Achievements.h"
#include "game/progress/Quests.h"
#include "game/progress/Skills.h"
#include "game/social/Mails.h"
#include "game/support/GameScene.h"
#include "game/world/Players.h"
#include "game/world/Stats.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

using engine::DateTime;

// A call and the one message it must send. The call is stored and not made at once, so that the
// test can empty the list of sent messages just before it.
struct Write {
    std::function<void()> call;
    std::string message;
};

// Sets only the fields a weekly quest needs. The four texts left unset still appear in the
// message, as empty strings at its end, so the number of values doesn't change.
QuestData MakeWeeklyQuest() {
    QuestData quest;
    quest.WeeklyType = QuestWeeklyType::WeekFishedTotalWeight;
    quest.StartTime = "a";
    quest.FinishTime = "b";
    quest.CurrentValue = 1.5F;
    quest.TargetValue = 300;
    quest.Reward = 240;
    return quest;
}

// The fields are given by position, so their order here must follow that of GuildTask. Sent in
// full, 0.1F has to appear as 0.1, and the whole number 2 as 2.0.
GuildTask MakeTask() {
    return {GuildTaskType::CatchFishLessThanWeight,
            GuildTaskDifficulty::Hard,
            "Roach",
            "Плотва",
            0.1F,
            5,
            20,
            2,
            true};
}

// The id is larger than 32 bits can hold, so a writer that narrows it fails. Of these ten values
// AddFish sends nine.
const SFData kFish{9000000001,      "Плотва", 2, 3, "Worm", 0.123F, 0.5F, "2024-05-01 10:20:30",
                   RodType::Bottom, true};
// The two counts are sent in the opposite order, 25 before 24; different numbers make a mix-up
// visible.
const InventorySaveData kItem{"Worm", 24, 25, 2, true, 99.5F, 5, 3};
// The last value, 3, is sent second, right after the fish's number: 7, 3, 0.5, 1.25.
const FishPersonalStatData kStat{7, 0.5F, 1.25, 3};

// Begins with the forms a single value can take. A float keeps a decimal point even when whole
// (12.0) and otherwise uses few digits (0.123), an enum goes as its number, and quotes within a
// text are escaped. A date ends according to its kind: Z for UTC, the clock's offset for local
// time, nothing when unspecified. Its fraction loses trailing zeros, so 120 ms becomes .12.
std::vector<Write> PlayerWrites() {
    return {
        {[] { Players::SetValue("gold", 12.0F); }, R"([23,2,"gold",12.0])"},
        {[] { Players::SetValue("gold", 0.123F); }, R"([23,2,"gold",0.123])"},
        {[] { Players::SetValue("tutorial_completed", true); }, R"([23,2,"tutorial_completed",true])"},
        {[] { Players::SetValue("title_id", PlayerTitle::VIP); }, R"([23,2,"title_id",16])"},
        {[] { Players::SetValue("user_name", std::string("\"Ann\"")); }, R"([23,2,"user_name","\"Ann\""])"},
        {[] { Players::SetValue("date", DateTime(2024, 5, 1, 10, 20, 30, 120, DateTime::Kind::Utc)); },
         R"([23,2,"date","2024-05-01T10:20:30.12Z"])"},
        {[] { Players::SetValue("date", DateTime(2024, 5, 1, 10, 20, 30, 0, DateTime::Kind::Local)); },
         R"([23,2,"date","2024-05-01T10:20:30-03:30"])"},
        {[] { Players::SetValue("date", DateTime(2024, 5, 1)); }, R"([23,2,"date","2024-05-01T00:00:00"])"},
        {[] { Players::GetPlayerViewData(57); }, "[23,16,2,57]"},
        {[] { Players::DeletePlayer(); }, "[23,14]"},
        {[] { Stats::SetValue("total_weight", 3.5F); }, R"([23,12,"total_weight",3.5])"},
        {[] {
             // Two rules differ from Players::SetValue: "money" is left out while the rest is
             // still sent, and the date has a space instead of the T.
             Stats::SetValues(
                 {{"sniper", 3}, {"money", 5}, {"last_gift_getted", DateTime(2024, 5, 1, 10, 20, 30)}});
         },
         R"([23,25,2,"sniper",3,"last_gift_getted","2024-05-01 10:20:30"])"},
        {[] { Stats::GetStat(); }, "[23,19]"},
        {[] { Settings::SetValues(); }, "[23,3,false,0,true,true,30,60,50]"},
        {[] {
             // The same skill is added and then updated, so the messages differ in the operation,
             // 1 or 3, and in the level, which follows the skill's number 4. The last value is a
             // float, sent as 2.0.
             Skills::AddSkill({SkillType::Strong_hook, 1, 2});
         },
         "[23,6,1,4,1,2.0]"},
        {[] {
             Skills::UpdateSkill({SkillType::Strong_hook, 2, 2});
         },
         "[23,6,3,4,2,2.0]"},
        {[] { Quests::UpdateQuest(MakeWeeklyQuest()); }, R"([23,7,3,6,"a","b",1.5,300.0,240,"","","",""])"},
        {[] {
             // Only the type's number, 15, the numeric progress and the final flag are sent. The
             // texts and the empty list stay behind.
             Achievements::UpdateAchievement(
                 {"", "", AchievementType::Catfish, {}, 6, 0, 90, 100, "", false});
         },
         "[23,10,3,15,6,90,100,false]"},
        {[] { AdRewards::UpdateAdReward(1, 0); }, "[23,11,3,1,0]"},
    };
}

// Covers fish, their statistics, targets and items. UpdateItem and AddItem send the same item, but
// where AddItem puts the inventory type, 5 for baits, UpdateItem puts -1.
std::vector<Write> CatchWrites() {
    return {
        {[] { Fishes::AddFish(kFish); },
         R"([23,8,1,9000000001,"Плотва",2,3,"Worm",0.123,0.5,"2024-05-01 10:20:30",1])"},
        {[] { Fishes::RemoveFish(kFish); }, "[23,8,4,9000000001]"},
        {[] {
             // The second fish has nothing but an id, which is enough for a removal. The ids go in
             // an array of their own, even when there are none, whereas RemoveFish sends its
             // single id bare.
             Fishes::RemoveFishes({kFish, {7}});
         },
         "[23,8,4,[9000000001,7]]"},
        {[] { Fishes::RemoveFishes({}); }, "[23,8,4,[]]"},
        {[] { Fishes::SetFishBlockedStatus(kFish, false); }, "[23,8,3,9000000001,false]"},
        {[] { FishPersonalStat::AddFishPersonalStat(kStat); }, "[23,21,1,7,3,0.5,1.25]"},
        {[] { FishPersonalStat::UpdateFishPersonalStat(kStat); }, "[23,21,3,7,3,0.5,1.25]"},
        {[] { FishTargets::UpdateFishTarget(4, 66); }, "[23,9,3,4,66]"},
        {[] { Inventories::UpdateItem(kItem); }, R"([23,5,3,5,"Worm",25,24,99.5,2,true,-1,3])"},
        {[] { Inventories::RemoveItem(kItem); }, "[23,5,4,5]"},
        {[] { Inventories::AddItem(InventoryType::Baits, kItem); },
         R"([23,5,1,5,"Worm",25,24,99.5,2,true,5,3])"},
    };
}

// Covers guilds, tasks, the guild map, mails and collections. Mail ids are text in the game but
// numbers in the message: "12" is sent as 12. The collection calls send an object with named
// members instead of a row of values, and there the names and their order must match too.
std::vector<Write> SocialWrites() {
    return {
        {[] { Guilds::GetGuildLeaderBoard(); }, "[23,20,0,2]"},
        {[] { Guilds::GetGuild(9); }, "[23,20,1,2,9]"},
        {[] { Guilds::CreateGuild("A", "B"); }, R"([23,20,1,1,"A","B"])"},
        {[] { Guilds::DeleteGuild(9); }, "[23,20,1,4,9]"},
        {[] { Guilds::GetAnotherGuildInfo(9); }, "[23,20,2,2,9]"},
        {[] { Guilds::Donate(5); }, "[23,20,3,5]"},
        {[] { Guilds::JoinGuild(9); }, "[23,20,6,0,9]"},
        {[] { Guilds::LeaveGuild(9, 57, "Ann"); }, R"([23,20,6,1,9,57,"Ann"])"},
        {[] { Guilds::UpdateRole(9, 57, 2); }, "[23,20,6,2,9,57,2]"},
        {[] { Guilds::UpgradeGuild(9, 60); }, "[23,20,7,9,60]"},
        {[] { GuildDailyTasks::UpdateValueTask(MakeTask(), 1); }, "[23,18,3,1,2.0,true]"},
        {[] { GuildDailyTasks::UpdateTask(MakeTask(), 1); },
         R"([23,18,3,6,3,"Roach","Плотва",0.1,5,20,2.0,true,1])"},
        {[] { Cloud::Instance()->Table<GuildMap>().GetLocationInfo(1, 2); }, "[23,22,1,1,2]"},
        {[] { Mails::GetPlayerMails(); }, R"([23,24,"get_mails"])"},
        {[] { Mails::OpenMail("12"); }, R"([23,24,"open_mail",12])"},
        {[] { Mails::ClaimReward("12"); }, R"([23,24,"claim_reward",12])"},
        {[] { Mails::DeleteMail("12"); }, R"([23,24,"delete_mail",12])"},
        {[] { Collections::GrantCase(57, 2, 1); },
         R"([23,26,1,"case",{"player_id":57,"collection_id":2,"quantity":1}])"},
        {[] { Collections::GrantItem(57, 3, 1); },
         R"([23,26,1,"item",{"player_id":57,"item_id":3,"quantity":1}])"},
        {[] { Collections::GetInventory(57); }, R"([23,26,2,"inventory",{"player_id":57}])"},
        {[] { Collections::GetCases(57); }, R"([23,26,2,"cases",{"player_id":57}])"},
        {[] { Collections::GetProgress(57, 2); },
         R"([23,26,2,"progress",{"player_id":57,"collection_id":2}])"},
        {[] { Collections::GetAllCollections(); }, R"([23,26,2,"all",{}])"},
        {[] { Collections::OpenCase(57, 2); }, R"([23,26,3,"open",{"player_id":57,"collection_id":2}])"},
        {[] { Collections::FreezeItem(57, 3, true); },
         R"([23,26,3,"item",{"player_id":57,"item_id":3,"freeze":true}])"},
        {[] { Collections::ResetProgress(57, 2); },
         R"([23,26,3,"progress",{"player_id":57,"collection_id":2}])"},
        {[] {
             // The list of ids stays an array under fromItemIds, though the other members are
             // single values.
             Collections::ExchangeItems(57, {3, 4});
         },
         R"([23,26,3,"exchange",{"player_id":57,"fromItemIds":[3,4]}])"},
        {[] { Collections::EquipItem(57, 3); }, R"([23,26,3,"equip",{"player_id":57,"item_id":3}])"},
        {[] { Collections::UnequipItem(57, 3); }, R"([23,26,3,"unequip",{"player_id":57,"item_id":3}])"},
        {[] {
             // Each pair becomes an object of its own, so items can be put on and taken off in one
             // message.
             Collections::BatchEquipItems(57, {{3, true}, {4, false}});
         },
         R"([23,26,3,"batch_equip",{"player_id":57,"items":[{"item_id":3,"equipped":true},{"item_id":4,"equipped":false}]}])"},
        {[] { Collections::RemoveItem(57, 3, 1); },
         R"([23,26,4,"item",{"player_id":57,"item_id":3,"quantity":1}])"},
    };
}

// The parameter is a function that returns a table, not the table itself, so the writes are built
// within the test, when the scene already exists.
class NetWriters : public testing::TestWithParam<std::vector<Write> (*)()> {};

TEST_P(NetWriters, SendWhatTheServerUnderstands) {
    GameSceneOptions options;
    // The clock is replaced after the scene is built. Its offset of -3.5 hours isn't a whole
    // number of hours, so the expected local date, ending in -03:30, also tests the minutes.
    GameScene game(options);
    *game.clock = engine::ManualWallClock(DateTime(2024, 5, 1, 12, 0, 0, 0, DateTime::Kind::Utc),
                                          -engine::FromSeconds(3.5 * 3600));
    // The table is a temporary that the loop keeps alive until it ends, so the references to its
    // calls and messages stay valid.
    for (const auto& [call, message] : GetParam()()) {
        // Removes what loading or the previous call has sent. The comparison is with the whole
        // list, so a call that sends a second message fails as well.
        game.server.sent.clear();
        call();
        // Stops at the first mismatch, so later entries of the same table are not tried until it
        // is resolved.
        ASSERT_EQ(game.server.sent, std::vector{message});
    }
}

INSTANTIATE_TEST_SUITE_P(All, NetWriters, testing::Values(&PlayerWrites, &CatchWrites, &SocialWrites));

TEST(NetWritersRefuse, WhatTheServerWouldNotUnderstand) {
    GameScene game;
    game.server.sent.clear();
    // No values at all, and then a list from which nothing is left once "money" is taken out: in
    // both cases even an empty message would be wrong.
    Stats::SetValues({});
    Stats::SetValues({{"money", 5}});
    // The id has to be sent as a number, so a text that isn't one is refused, and the caller
    // learns it from the result.
    EXPECT_FALSE(Mails::OpenMail("twelve"));
    EXPECT_TRUE(game.server.sent.empty());
}

} // namespace
} // namespace game::test
