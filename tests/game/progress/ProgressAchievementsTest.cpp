/*
 * Checks how achievements climb through their levels, pay silver and are taken over from an older
 * form of the save. The tests write directly into the saved records, then report progress to the
 * game or start a conversion, and read the same records again. Because the records belong to the
 * save, a scene has to exist before one is fetched. A reward is itself earned money and can move
 * another achievement, so some tests have to keep that one out of the way.
 */
#include "game/progress/AchievementsSystem.h"
#include "game/support/EconomyScene.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

/// With the fifteen achievements as a new player has them.
struct AchievementsScene : EconomyScene {
    // The purse starts empty, so the money read later is exactly the sum of the rewards.
    AchievementsScene() : EconomyScene({}, 0, 0) {
        // Just the achievements of a fresh save are taken. They must be in place before loading,
        // and the messages are cleared last so that the start leaves no trace in them.
        Saved().AchievementsV2 = StoredData::MakeNew({}, 0).AchievementsV2;
        AchievementsSystem::Instance()->LoadAchievements();
        server.sent.clear();
    }
    // The number of the type is the position in the list, so the list must keep the order of the
    // enum. The result is a reference: writing to it changes the save.
    static AchievementDataV2& Of(AchievementType type) {
        return Saved().AchievementsV2[static_cast<int>(type)];
    }
};

TEST(ProgressAchievements, LevelsPayAndRaiseTheTarget) {
    struct Case {
        AchievementType type;
        int level;
        int value;
        int report;
        int silver;
        int levelAfter;
        int valueAfter;
        int targetAfter;
        bool isCompleted;
    };
    using enum AchievementType;
    // The first row starts at 0 of 1 and reports 5. The value stops at 1, the reward of 10 is paid
    // once, and level 2 begins with a target of 10. In the third row 999 + 1 reaches the last
    // target, so the level stays at 7 and the achievement is completed.
    constexpr Case kCases[]{{FishCatched, 1, 0, 5, 10, 2, 1, 10, false}, // what is beyond the target is lost
                            {FishCatched, 2, 8, 1, 0, 2, 9, 10, false},  //
                            {FishCatched, 7, 999, 1, 640, 7, 1000, 1000, true}, //
                            {WorldRecords, 3, 2, 1, 300, 4, 3, 4, false}};
    for (const auto& test : kCases) {
        AchievementsScene game;
        // Otherwise the silver from a reward would also advance this achievement, and its own
        // reward would spoil the expected sum.
        AchievementsScene::Of(MoneyEarned).IsCompleted = true;
        auto& achievement = AchievementsScene::Of(test.type);
        achievement.Level = test.level;
        achievement.CurrentValue = test.value;
        // The target is stored beside the level and isn't derived from it here, so it has to be
        // set to match each row.
        achievement.TargetValue = test.type == WorldRecords ? 3
                                  : test.level == 1         ? 1
                                  : test.level == 2         ? 10
                                                            : 1000;

        Game::Instance()->OnAchievementProgress(test.type, test.report);
        SCOPED_TRACE(achievement.Name + " " + std::to_string(test.level));
        EXPECT_EQ(AchievementsScene::Player().Money(), test.silver);
        EXPECT_EQ(achievement.Level, test.levelAfter);
        EXPECT_EQ(achievement.CurrentValue, test.valueAfter);
        EXPECT_EQ(achievement.TargetValue, test.targetAfter);
        EXPECT_EQ(achievement.IsCompleted, test.isCompleted);

        // Further progress on a completed achievement pays nothing and changes nothing, but its
        // state is still sent.
        if (test.isCompleted) {
            game.server.sent.clear();
            Game::Instance()->OnAchievementProgress(test.type, 1);
            EXPECT_EQ(AchievementsScene::Player().Money(), test.silver);
            EXPECT_EQ(game.server.sent, std::vector<std::string>{"[23,10,3,1,7,1000,1000,true]"});
        }
    }
}

TEST(ProgressAchievements, RewardsCountAsEarnedMoneyButNotForThemselves) {
    const AchievementsScene game;
    auto& rich = AchievementsScene::Of(AchievementType::MoneyEarned);
    rich.CurrentValue = 45;
    // The first catch completes level 1 and pays 10. That takes the earned money from 45 past its
    // target, so it stops at 50 and pays another 10. The second reward doesn't advance it again,
    // though the total in the save counts both and reaches 20.
    Game::Instance()->OnAchievementProgress(AchievementType::FishCatched, 1); // 10 silver, and so 10 more
    EXPECT_EQ(AchievementsScene::Player().Money(), 20);
    EXPECT_EQ(rich.Level, 2);
    EXPECT_EQ(rich.CurrentValue, 50);
    EXPECT_EQ(AchievementsScene::Saved().MoneyEarned, 20);
}

TEST(ProgressAchievements, ShortListOfTargetsEndsAtItsLastLevel) {
    const AchievementsScene game;
    auto& achievement = AchievementsScene::Of(AchievementType::FishCatched);
    // The targets are a text with one entry for each level. With a single entry there is no second
    // level to go to, so the first target completes the achievement.
    achievement.TargetValues = "1";
    Game::Instance()->OnAchievementProgress(AchievementType::FishCatched, 1);
    EXPECT_TRUE(achievement.IsCompleted);
    EXPECT_EQ(achievement.Level, 1);
}

// In the old form each level is a record of its own, and the number at the end of the name tells
// which level it is.
AchievementData Old(AchievementType type, const std::string& name, int value, bool isCompleted) {
    return {"", name, type, 10, value, value, isCompleted};
}

TEST(ProgressAchievements, AnOldSaveRaisesLevelsAndNeverLowersThem) {
    const AchievementsScene game;
    auto& saved = AchievementsScene::Saved();
    // The old save knows only level 2 of this one, so the better state has to win.
    AchievementsScene::Of(AchievementType::Greenpeace).Level = 4;
    AchievementsScene::Of(AchievementType::Greenpeace).CurrentValue = 500;
    // Level 1 is done and levels 2 and 3 are both open at 7, so the player stands at level 2 with
    // 7 of 10. A completed level 7 completes the whole achievement. The last name has no number,
    // and its level stays at 1.
    saved.Achievements = {Old(AchievementType::FishCatched, "Ловец 1", 1, true),
                          Old(AchievementType::FishCatched, "Ловец 2", 7, false),
                          Old(AchievementType::FishCatched, "Ловец 3", 7, false),
                          Old(AchievementType::BaitUsed, "Кормилец 7", 1200, true),
                          Old(AchievementType::Greenpeace, "Гринпис 2", 20, false),
                          Old(AchievementType::Pike, "Щукарь", 20, false)};
    // The conversion depends on these flags, and they have to be set before loading.
    saved.Check = true;
    saved.AchievementConverted = false;
    AchievementsSystem::Instance()->LoadAchievements();

    const auto& catcher = AchievementsScene::Of(AchievementType::FishCatched);
    EXPECT_EQ(catcher.Name, "Catcher");
    EXPECT_EQ(catcher.Level, 2);
    EXPECT_EQ(catcher.CurrentValue, 7);
    EXPECT_EQ(catcher.TargetValue, 10);
    EXPECT_TRUE(AchievementsScene::Of(AchievementType::BaitUsed).IsCompleted);
    EXPECT_EQ(AchievementsScene::Of(AchievementType::Greenpeace).Level, 4);
    EXPECT_EQ(AchievementsScene::Of(AchievementType::Pike).Level, 1);

    // A second load must leave the old records alone. If it read them again, the value would
    // become 9.
    saved.Achievements[1].CurrentValue = 9;
    AchievementsSystem::Instance()->LoadAchievements();
    EXPECT_EQ(catcher.CurrentValue, 7) << "converted twice";
}

TEST(ProgressAchievements, UploadTakesTheLevelAfterTheLastCompletedOne) {
    const AchievementsScene game;
    auto& saved = AchievementsScene::Saved();
    // Completed levels 1 and 2 lead to level 3. A completed level 6 leads to level 7, which is
    // still open, while a completed level 7 has nothing after it and finishes the achievement.
    saved.Achievements = {Old(AchievementType::FishCatched, "Ловец 1", 1, true),
                          Old(AchievementType::FishCatched, "Ловец 2", 10, true),
                          Old(AchievementType::FishCatched, "Ловец 3", 12, false),
                          Old(AchievementType::BaitUsed, "Кормилец 6", 600, true),
                          Old(AchievementType::MoneyEarned, "Богач 7", 50000, true)};
    Cloud::Instance()->OnOldSaveWanted();
    EXPECT_EQ(AchievementsScene::Of(AchievementType::FishCatched).Level, 3);
    EXPECT_EQ(AchievementsScene::Of(AchievementType::BaitUsed).Level, 7);
    EXPECT_FALSE(AchievementsScene::Of(AchievementType::BaitUsed).IsCompleted);
    EXPECT_TRUE(AchievementsScene::Of(AchievementType::MoneyEarned).IsCompleted);
}

} // namespace
} // namespace game::test
