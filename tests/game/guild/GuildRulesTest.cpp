/*
 * Checks what a guild gives its members and what it asks of them: bonuses, ownership of places,
 * gold, leaving, daily tasks, chat notices and the weekly challenge. The fixture delivers a guild
 * record the way the server would, and the tests then act on the local player and his guild.
 * Further server answers are fed in through game.Receive, and outgoing messages are counted by
 * their opening text. Several tests run in steps, where one step starts from the balance or the
 * task slots that the last one left.
 */
#include "game/core/Shortcuts.h"
#include "game/guild/GuildSystem.h"
#include "game/platform/StoredData.h"
#include "game/support/GameScene.h"
#include "game/support/GuildRecords.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <gtest/gtest.h>

using namespace game;
using namespace game::test;

namespace {

struct GuildRules : testing::Test {
    GameScene game;

    GuildRules() {
        game.Load();
        game.Receive(OwnGuildAnswer(MakeGuild()));
        // Loading and joining may not count towards the messages that a test looks for.
        game.server.sent.clear();
    }
    static Guild& OwnGuild() { return LocalPlayer().Guild(); }
    // The server's answer to a donation that it turned down, with the amount to give back.
    void BringRefusal(int gold) { game.Receive(engine::Json::array({16, 14, gold})); }
};

TEST_F(GuildRules, StandingDecidesTheBonuses) {
    const auto bonus = [](int percentile, SkillType skill) {
        OwnGuild().Percentile = percentile;
        return LocalPlayer().GuildBonus(skill);
    };
    // The values sit on both sides of the steps at 70, 85 and 95: Traveler gives 1 at 94 and 3 at
    // 95. Floatman gets nothing even at the top.
    EXPECT_EQ(bonus(69, SkillType::Tasty_bait), 1);
    EXPECT_EQ(bonus(70, SkillType::Merchant), 2);
    EXPECT_EQ(bonus(84, SkillType::Tasty_bait), 2);
    EXPECT_EQ(bonus(85, SkillType::Professional), 1);
    EXPECT_EQ(bonus(94, SkillType::Traveler), 1);
    EXPECT_EQ(bonus(95, SkillType::Traveler), 3);
    EXPECT_EQ(bonus(95, SkillType::Floatman), 0);
    LocalPlayer().Guild() = {}; // on the way: an empty record gives nothing
    EXPECT_EQ(LocalPlayer().GuildBonus(SkillType::Tasty_bait), 0);
}

TEST_F(GuildRules, AFounderWhoSpentHisGoldMeanwhileOwesNothing) {
    LocalPlayer().SetGold(5);
    GuildSystem::Instance()->WelcomeFounder(9);
    // All 5 gold are taken and the purse stops at 0 instead of going into debt.
    EXPECT_EQ(LocalPlayer().Gold(), 0);
}

TEST_F(GuildRules, AWholeBaseIsOwnedByOneGuildOnly) {
    LocalPlayer().CurrentBase = Game::Instance()->GetBaseById(0);
    // One of the two places that guild 9, the player's own, still holds in {9, 9, 8}. That is why
    // the place counts as owned there while the base doesn't.
    LocalPlayer().CurrentLocation = LocalPlayer().CurrentBase->Locations.at(1).get();
    const auto own = [this](std::initializer_list<int> guilds) {
        engine::Json owners = engine::Json::array();
        // The server numbers bases and places from 1, so the base with id 0 is sent as 1, and the
        // size before the insertion gives 1, 2, 3.
        for (const int guild : guilds)
            owners.push_back({{"baseId", 1}, {"locationId", owners.size() + 1}, {"ownerGuildId", guild}});
        game.Receive({{"t", 23}, {"cloudType", 22}, {"data", {{"GMapCloudType", 0}, {"OwnersMap", owners}}}});
    };
    const auto& bonuses = *LocalPlayer().GuildBonuses;
    own({9, 9, 9});
    EXPECT_TRUE(bonuses.IsGuildBaseOwner());
    own({9, 9, 8});
    EXPECT_FALSE(bonuses.IsGuildBaseOwner());
    EXPECT_TRUE(bonuses.IsGuildLocationOwner());
    // The third place has no owner here, and that too is enough to lose the base.
    own({9, 9});
    EXPECT_FALSE(bonuses.IsGuildBaseOwner());
}

TEST_F(GuildRules, GoldIsGivenOnceOrComesBack) {
    LocalPlayer().SetGold(30);
    int refusals = 0;
    const auto connection = GuildSystem::Instance()->OnNotEnoughGold.Connect([&] { ++refusals; });
    // More than the player has raises the event, while a negative amount is dropped silently.
    // Neither reaches the server.
    OwnGuild().Donate(31);
    OwnGuild().Donate(-5);
    EXPECT_EQ(refusals, 1);
    EXPECT_EQ(game.server.Count("[23,20,3,"), 0);
    // Gold moves before the server answers: the balance goes from 135 to 165 at once, and a
    // refusal has to undo both sides.
    OwnGuild().Donate(30);
    EXPECT_EQ(LocalPlayer().Gold(), 0);
    EXPECT_EQ(OwnGuild().Balance, 165);
    BringRefusal(30);
    EXPECT_EQ(LocalPlayer().Gold(), 30);
    EXPECT_EQ(OwnGuild().Balance, 135);

    OwnGuild().Upgrade(); // 20 places: 100
    EXPECT_EQ(OwnGuild().MaxPlayers, 25);
    EXPECT_EQ(OwnGuild().Balance, 35);
    // The remaining 35 don't pay for another step, so nothing changes. An empty guild purse raises
    // the same event as an empty one of the player.
    OwnGuild().Upgrade();
    EXPECT_EQ(OwnGuild().MaxPlayers, 25);
    EXPECT_EQ(refusals, 2);
}

TEST_F(GuildRules, TheLastMemberTakesTheGuildAlong) {
    // Others remain in this guild, so only the departure is sent and the guild isn't deleted.
    OwnGuild().Leave();
    EXPECT_EQ(game.server.Count("[23,20,6,1,9,57,"), 1);
    EXPECT_EQ(game.server.Count("[23,20,1,4,9]"), 0);
    // The same guild with a single member. Now leaving deletes it.
    game.Receive(OwnGuildAnswer(MakeGuild(1)));
    OwnGuild().Leave();
    EXPECT_EQ(game.server.Count("[23,20,1,4,9]"), 1);
    EXPECT_FALSE(LocalPlayer().IsInGuild());
}

TEST_F(GuildRules, ACatchAdvancesTheFirstTaskItFits) {
    auto& tasks = GuildSystem::Instance()->DailyTasks;
    auto& slots = Saved().ActiveTasks;
    // Takes the path that a real catch takes, through the player's bonuses. The callers pass "-1"
    // and -1 where the fish or the weight plays no part.
    const auto caught = [](GuildTaskType type, float value, const char* fish, float weight) {
        LocalPlayer().GuildBonuses->AddTaskValue(type, value, fish, weight);
    };
    // Two equal tasks show that a catch is counted once, in the first slot that is still open. The
    // third catch reaches slot 1 only because slot 0 is complete after two.
    slots[0] = slots[1] = {.Type = GuildTaskType::CatchFishCount, .Count = 2};
    caught(GuildTaskType::CatchFishCount, 1, "-1", -1);
    EXPECT_EQ(slots[0].CurrentValue, 1);
    EXPECT_EQ(slots[1].CurrentValue, 0);
    caught(GuildTaskType::CatchFishCount, 1, "-1", -1);
    EXPECT_TRUE(slots[0].IsComplete);
    caught(GuildTaskType::CatchFishCount, 1, "-1", -1);
    EXPECT_EQ(slots[1].CurrentValue, 1);

    slots[0] = {.Type = GuildTaskType::CatchFishLessThanWeight, .Weight = 0.5F, .Count = 9};
    slots[1] = {.Type = GuildTaskType::CatchFishWeightWithTarget, .TargetName = "Щука", .Weight = 9};
    // The limit is strict: 0.49 kg counts and 0.5 kg doesn't. The other task adds up weight, so
    // the weight is passed as the value, and a fish of the wrong species adds nothing.
    for (const float weight : {0.49F, 0.5F}) {
        caught(GuildTaskType::CatchFishLessThanWeight, 1, "-1", weight);
        caught(GuildTaskType::CatchFishWeightWithTarget, weight, "Плотва", -1);
    }
    caught(GuildTaskType::CatchFishWeightWithTarget, 2, "Щука", -1);
    EXPECT_EQ(slots[0].CurrentValue, 1);
    EXPECT_EQ(slots[1].CurrentValue, 2);

    tasks.SetTasks(MakeTaskBoard());
    const std::size_t free = tasks.FreeTasks().size();
    // Empties the slot first, so that the task from the board has a place to go.
    slots[0] = {};
    tasks.TakeTask(tasks.Tasks().front(), 0);
    EXPECT_EQ(tasks.FreeTasks().size(), free - 1);
    EXPECT_EQ(game.server.Count("[23,18,3,2,1,"), 1);
}

TEST_F(GuildRules, NoticesAreReadInTheirOwnWords) {
    // Strips the colours so that only the words are compared. The inner loop searches again after
    // each cut, since a tag can occur more than once.
    const auto read = [](const std::string& text) {
        std::string line = GuildSystem::ChatMessageHandler(text, false);
        for (const char* tag : {"<color=\"yellow\">", "<color=white>", "</color>"})
            for (auto at = line.find(tag); at != std::string::npos; at = line.find(tag))
                line.erase(at, std::string(tag).size());
        return line;
    };
    // The server writes notices in Russian behind the mark %GM%, and they are rebuilt in the
    // player's language. A name may contain the words of another notice, as in "Anna получает 5",
    // and must survive whole. Shares are capped, so 150 of 100 reads 100.00%. An unknown notice is
    // shown with its mark, and a mark in the middle of a line is a player's own typing and is left
    // alone.
    const std::pair<const char*, const char*> notices[] = {
        {"%GM%Anna получает 12 уровень!", "Guild: Anna has reached level 12 as an angler!"},
        {"%GM%Anna получает 5 пожертвовал 50 золота", "Guild: Anna получает 5 donated 50 gold"},
        {"%GM%Новый уровень гильдии! Максимальное кол-во игроков увеличено на 5",
         "Guild: A new guild level! More slots for members: 5"},
        {"%GM%Испытание гильдии \"x (type:1|weight:80|min:0|max:0|count:0|less:0|reward:100)\" выполнено "
         "(+100 "
         "очков)",
         "Guild: Guild challenge \"Catch fish: 80 kg\" completed (+100 guild points)"},
        {"%GM%Ann выполнил задание (Type:1|TargetName:Плотва|FishName:|Weight:0|Count:8|Reward:100) (+100 "
         "очков)",
         "Guild: Ann completed the task \"Catch fish Roach 8 pcs\" (+100 guild points)"},
        {"%GM%Поприветствуйте нового члена гильдии: Bob", "Guild: Welcome our new member: Bob"},
        {"%GM%К сожалению сегодня нашу гильдии покинул: Bob", "Guild: Our guild was left by: Bob"},
        {R"(%GM%Задание выполнено {"type_id":0,"count":100,"current_value":30} | [{"user_name":"Ann",)"
         R"("weekly_task_progression":30},{"user_name":"Bob","weekly_task_progression":150}])",
         "Guild: Weekly challenge Catch fish: (30/100 pcs) completed.\nThose who did most: 1. \"Ann\" "
         "(30.00%), 2. "
         "\"Bob\" (100.00%)"},
        {"%GM%Ann установил новый мировой рекорд!Щука|12.5",
         "Guild: Ann установил новый мировой рекорд! Щука, вес: 12.5 кг"},
        {"%GM%something new", "Guild: %GM%something new"},
        {"I type %GM%Ann получает 12 уровень!", "I type %GM%Ann получает 12 уровень!"},
    };
    for (const auto& [notice, text] : notices)
        EXPECT_EQ(read(notice), text);
    // A tag inside a member's name must not get into the chat line, where it would change the size
    // of the text.
    EXPECT_EQ(read("%GM%Поприветствуйте нового члена гильдии: <size=200>B").find("<size"), std::string::npos);
}

TEST_F(GuildRules, TheChallengeTellsHowFarItIs) {
    GuildWeeklyTask task;
    task.Count = 30;
    // More than is needed, yet the text shows 30/30, since progress is capped at the goal.
    task.CurrentValue = 40;
    EXPECT_EQ(task.ToLocGuildTask(5), "Catch fish: <color=white>(30/30 pcs)</color>");
    EXPECT_EQ(task.ToLocGuildTask(16), "Completed");
    task.Type = GuildWeeklyTaskType::CatchFishMinMaxWeight;
    task.MinWeight = 0.5F;
    task.MaxWeight = 1.25F;
    // Weights are written with three decimals, so 0.5 becomes 0.500.
    EXPECT_EQ(task.GetInfo(), "Catch fish: <color=white>30 pcs</color> weighing 0.500-1.250 kg");
    // A number without a type of its own must still give a text and a value of 0, as the type may
    // be one this build doesn't know.
    task.Type = static_cast<GuildWeeklyTaskType>(9);
    EXPECT_EQ(task.GetInfo(), "Bug: To be fixed in the next patch");
    EXPECT_EQ(task.GetValue(), 0);
}

} // namespace
