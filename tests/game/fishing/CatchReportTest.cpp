/*
 * Checks what a landed fish brings: the experience paid to the player, the counters sent to the
 * server, the achievements raised and the tasks passed to the guild. The fixture loads a game
 * scene, puts the angler at a water and gives the player a guild double that lends its ownership
 * flags and records its tasks. Both tests walk through a table of cases, build a report from a
 * name and a weight, and call Pay or Count on it. The cases share one player, one set of saved
 * data and one server, so the loops reset what they compare.
 */
#include "game/fishing/catch/CatchReport.h"
#include "game/fishing/IGuildBonuses.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/PlayerSkillsSystem.h"
#include "game/progress/SkillsSystem.h"
#include "game/support/Angler.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

#include <gtest/gtest.h>

using namespace game;
using namespace game::test;

namespace {

struct Guild : IGuildBonuses {
    bool ownsBase = false;
    bool ownsPlace = false;
    std::vector<std::string> tasks;

    [[nodiscard]] int GetRewardValue(SkillType) const override { return 0; }
    [[nodiscard]] bool IsGuildBaseOwner() const override { return ownsBase; }
    [[nodiscard]] bool IsGuildLocationOwner() const override { return ownsPlace; }
    void SendGuildUsedBait() override {}
    void AddTaskValue(GuildTaskType, float value, const std::string& target, float weight) override {
        // Both numbers are cut to three characters to keep the expected texts short: 1.5 prints as
        // 1.500000 and becomes "1.5", while -1 prints as -1.000000 and becomes "-1." with its
        // point.
        tasks.push_back(std::to_string(value).substr(0, 3) + " " + target + " " +
                        std::to_string(weight).substr(0, 3));
    }
};

struct Report : testing::Test {
    // Members are built in the order of their declaration, and the angler takes the scene, so the
    // scene has to stay first.
    GameScene game;
    Angler angler{game};
    Player& player = *Game::Instance()->Player();
    StoredData& saved = OrvexSDK::Saves()->StoredData;
    Guild guild;

    Report() {
        game.Load();
        angler.GoTo(0, 1);
        player.GuildBonuses = &guild;
    }
    CatchReport Of(const char* name, float weight) {
        return {{name, weight, "Worm", RodType::Float}, angler.Rod()};
    }
};

TEST_F(Report, ExperienceGrowsWithOwnershipAndSubscription) {
    auto& skill = SkillsSystem::Instance()->Skills()[static_cast<std::size_t>(SkillType::Floatman)];
    skill.Level = 1;
    skill.Value = 3;
    PlayerSkillsSystem::Instance()->RecalculateStats();
    struct {
        int guildId;
        bool ownsBase, ownsPlace, isVip;
        int experience;
    } const cases[] = {
        {-1, true, true, false, 12}, // 2.5 + 7 + 3
        {-1, true, true, true, 25},  // the half counts before it is cut off
        {5, false, false, false, 12}, {5, false, true, false, 14},
        {5, true, true, false, 16},   {5, true, true, true, 32},
    };
    player.SetLevel(50);
    // Fish, level and skill are the same throughout, so guild and VIP flag alone make the
    // difference. With guild id -1 the ownership flags don't count: both are set and the pay stays
    // at 12, while guild 5 raises it to 16.
    for (const auto& one : cases) {
        saved.GuildId = one.guildId;
        guild.ownsBase = one.ownsBase;
        guild.ownsPlace = one.ownsPlace;
        saved.IsVIP = one.isVip;
        player.SetExperience(0);
        Of("Лещ", 25).Pay();
        EXPECT_EQ(player.Experience(), one.experience);
    }
}

TEST_F(Report, CountsByWeightAndName) {
    std::vector<AchievementType> achieved;
    const auto connection = Game::Instance()->OnAchievementProgress.Connect(
        [&](AchievementType type, int) { achieved.push_back(type); });
    using Achieved = std::vector<AchievementType>;
    struct {
        const char* name;
        float weight;
        std::vector<std::string> counters;
        Achieved achieved;
    } const cases[] = {
        {"Лещ", 0.1f, {"one_hundred_grams"}, {}},
        {"Лещ", 0.099f, {"storm_of_gudgeons"}, {AchievementType::FishLessThan100G}},
        {"Лещ", 1, {"sniper"}, {}},
        {"Лещ", 24.999f, {}, {}},
        {"Щука обыкновенная", 25, {"shchukar"}, {AchievementType::FishMoreThan25Kg, AchievementType::Pike}},
        {"Сом", 2, {"catfish_expert"}, {AchievementType::Catfish}},
        {"РАК-щука", 2, {"crawfish_catcher"}, {AchievementType::Cancer}},
    };
    saved.GuildId = -1;
    for (const auto& one : cases) {
        game.server.sent.clear();
        achieved.clear();
        Of(one.name, one.weight).Count();
        EXPECT_EQ(game.server.Count("[23,12,\"number_of_fish_caught\""), 1);
        for (const std::string& counter : one.counters)
            EXPECT_EQ(game.server.Count("[23,12,\"" + counter), 1) << one.name << one.weight;
        // The total proves that no unlisted counter went out, which the checks by name above would
        // miss.
        EXPECT_EQ(game.server.Count("[23,12,"), 1 + static_cast<int>(one.counters.size())) << one.name;
        EXPECT_EQ(achieved, one.achieved) << one.name << one.weight;
    }
    EXPECT_TRUE(guild.tasks.empty());
    saved.GuildId = 5;
    Of("Лещ", 1.5f).Count();
    // One fish of 1.5 gives five entries: one fish and its weight, both under -1 and under its
    // name, and last one fish with 1.5 passed along as the weight.
    EXPECT_EQ(guild.tasks, (std::vector<std::string>{"1.0 -1 -1.", "1.0 Лещ -1.", "1.5 -1 -1.", "1.5 Лещ -1.",
                                                     "1.0 -1 1.5"}));
}

} // namespace
