/*
 * Drives the quest singleton inside an EconomyScene and checks progress, payment, refreshing, the
 * range of new targets and the texts. Catches go in through CheckQuests, which changes the quests'
 * values in place and tells the scene's server; TakeReward and the refresh calls then work on
 * single slots. Quests are reached by index, three daily and three weekly, so the tests depend on
 * their order. Time comes from the scene's clock, which moves when a test advances it.
 */
#include "game/fishing/CaughtFish.h"
#include "game/platform/Language.h"
#include "game/progress/QuestSystem.h"
#include "game/support/EconomyScene.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

using Side = QuestSystem::Side;

QuestSystem& Quests() {
    return *QuestSystem::Instance();
}

TEST(ProgressQuests, ALandedFishCountsWhereItFits) {
    struct Case {
        const char* fish;
        const char* bait;
        float weight;
        std::vector<float> added; // daily: any fish, roach, worm; weekly: any fish, kilograms, heavy fish
    };
    // The rows sit on the edges of the rules. Bait names are compared with their case, so "worm"
    // adds nothing to the worm quest. A fish of exactly 1 kg is not heavy, one of 1.01 kg is.
    // Kilograms are rounded after adding: 10 + 0.5 goes back to 10, while 10 + 25.6 becomes 36,
    // which is 26 more.
    const std::vector<Case> kCases{{"Плотва", "Worm", 0.4F, {1, 1, 1, 1, 0, 0}},
                                   {"Щука", "worm", 1, {1, 0, 0, 1, 1, 0}},
                                   {"Щука", "Worm", 1.01F, {1, 0, 1, 1, 1, 1}},
                                   {"Сом", "Bread", 0.5F, {1, 0, 0, 1, 0, 0}},
                                   {"Сом", "Bread", 25.6F, {1, 0, 0, 1, 26, 1}}};
    EconomyScene game;
    for (const auto& test : kCases) {
        std::vector<QuestData*> quests;
        // Daily goes before weekly to match the columns of added.
        for (const auto side : {Side::Daily, Side::Weekly})
            for (auto& quest : Quests().QuestsOf(side)) {
                quest.CurrentValue = 10; // even: half a kilogram more is lost
                quests.push_back(&quest);
            }
        ASSERT_EQ(quests.size(), test.added.size());
        game.server.sent.clear();
        Quests().CheckQuests({test.fish, test.weight, test.bait, RodType::Float});
        for (std::size_t i = 0; i < quests.size(); ++i)
            EXPECT_EQ(quests[i]->CurrentValue, 10 + test.added[i])
                << test.fish << test.weight << " quest " << i;
        EXPECT_EQ(game.server.Count("[23,7,3,5,"), 1);
        // This message goes out when the heavy fish quest moves, so it follows the last column.
        EXPECT_EQ(game.server.Count("[23,7,3,7,"), test.added[5] == 0 ? 0 : 1);
    }
}

TEST(ProgressQuests, RewardIsPaidOnceAndANewQuestOfTheKindComes) {
    EconomyScene game({}, 0, 0);
    auto& quests = Quests().WeeklyQuests();
    EXPECT_FALSE(Quests().TakeReward(Side::Weekly, 1));
    // The catch brings 299.6 + 0.5 to 300.1, which reaches the target of 300; at 0.8 silver a
    // kilogram the reward is 240.
    quests[1].CurrentValue = 299.6F;
    Quests().CheckQuests({"Щука", 0.5F, "Bread", RodType::Float});
    EXPECT_TRUE(Quests().TakeReward(Side::Weekly, 1));
    // The slot already holds the new, unfinished quest, so a second claim finds nothing to pay.
    EXPECT_FALSE(Quests().TakeReward(Side::Weekly, 1));
    // Three quests have the indexes 0 to 2, so 3 has to be refused instead of read past the end.
    EXPECT_FALSE(Quests().TakeReward(Side::Weekly, 3));

    EXPECT_EQ(EconomyScene::Player().Money(), 240);
    EXPECT_EQ(EconomyScene::Saved().QuestCompleted, 1);
    EXPECT_EQ(EconomyScene::Saved().MoneyEarned, 240);
    ASSERT_EQ(quests.size(), 3U);
    EXPECT_EQ(quests[1].WeeklyType, QuestWeeklyType::WeekFishedTotalWeight);
    EXPECT_EQ(quests[1].CurrentValue, 0);
    EXPECT_FALSE(quests[1].IsCompleted);
    EXPECT_EQ(game.server.Count(R"([23,7,3,6,"2026-06-01 12:00:00","2026-06-08 12:00:00",0.0,)"), 1);
}

TEST(ProgressQuests, OneRefreshADayForAllSix) {
    const EconomyScene game;
    EXPECT_TRUE(Quests().Refresh(Side::Daily, 0));
    EXPECT_FALSE(Quests().Refresh(Side::Weekly, 2));
    // Both sides share one allowance, and the wait is a full 24 hours: one second less is refused,
    // the exact day is enough.
    game.clock->Advance(std::chrono::days(1) - std::chrono::seconds(1));
    EXPECT_FALSE(Quests().Refresh(Side::Weekly, 2));
    game.clock->Advance(std::chrono::seconds(1));
    EXPECT_TRUE(Quests().Refresh(Side::Weekly, 2));
    // The last refresh now lies in the future. It must not lock the player out until then, yet the
    // refresh that is granted has to count from the new time.
    game.clock->Advance(-std::chrono::days(400)); // it was ahead until now
    EXPECT_TRUE(Quests().Refresh(Side::Daily, 0));
    EXPECT_FALSE(Quests().Refresh(Side::Daily, 0));
}

TEST(ProgressQuests, NewTargetsStayInTheirRange) {
    struct Case {
        Side side;
        std::size_t quest;
        int lowest;
        int highest;
        float reward; // for each unit of the target
    };
    constexpr Case kCases[]{{Side::Daily, 0, 40, 49, 1},       {Side::Daily, 1, 10, 19, 1},
                            {Side::Daily, 2, 25, 34, 1},       {Side::Weekly, 0, 500, 500, 0.4F},
                            {Side::Weekly, 1, 100, 499, 0.8F}, {Side::Weekly, 2, 40, 59, 4}};
    const EconomyScene game;
    for (const auto& test : kCases) {
        // Taken by value, because the refresh below writes to the slot it is read from.
        const auto type = Quests().QuestsOf(test.side)[test.quest].DailyType;
        for (int i = 0; i < 200; ++i) {
            Quests().RefreshQuest(test.side, test.quest);
            const auto& quest = Quests().QuestsOf(test.side)[test.quest];
            ASSERT_EQ(quest.DailyType, type);
            ASSERT_GE(quest.TargetValue, test.lowest);
            ASSERT_LE(quest.TargetValue, test.highest);
            // The 0.01 saves a product that float puts just under a whole number from losing a
            // unit when the cast cuts it: 300 * 0.8 + 0.01 becomes 240.
            ASSERT_EQ(quest.Reward, static_cast<int>(quest.TargetValue * test.reward + 0.01F));
            ASSERT_EQ(quest.TargetFishNameEng.empty(),
                      quest.DailyType != QuestDailyType::DayCatchQuantityTargetFish);
            ASSERT_EQ(quest.TargetBaitNameRu.empty(),
                      quest.DailyType != QuestDailyType::DaySpendTargetBaitQuantity);
        }
    }
}

TEST(ProgressQuests, TextsFollowTheLanguage) {
    const EconomyScene game;
    auto& roach = Quests().DailyQuests()[1];
    // Two more than the target of 15, to show that the progress text stops at 15/15.
    roach.CurrentValue = 17;
    EXPECT_EQ(roach.ToString(), "Catch\nRoach\n15 pcs");
    EXPECT_EQ(roach.LocToString(), "Catch: Roach (15/15 pcs)");
    EXPECT_EQ(Quests().WeeklyQuests()[1].LocToString(), "Catch fish: (1.5/300 kg)");
    EXPECT_EQ(Quests().WeeklyQuests()[2].LocToString(), "Catch fish: heavier than 1 kg (0/50 pcs)");
    EXPECT_EQ(QuestData().ToString(), "Error/");
    // The quest stays the same object while the language changes, so the words have to be chosen
    // when the text is asked for.
    OrvexSDK::Language()->SetLanguage(LanguageId::RU);
    EXPECT_EQ(roach.ToString(), "Поймать рыбу\nПлотва\n15 шт");
    OrvexSDK::Language()->SetLanguage(LanguageId::DE);
    EXPECT_NE(roach.ToString().find("Rotauge"), std::string::npos) << roach.ToString();
    EXPECT_NE(Quests().DailyQuests()[2].ToString().find("Wurm"), std::string::npos);
}

} // namespace
} // namespace game::test
