/*
 * Changes a player's goods, quests, gifts and skills, starts the game again on the same server,
 * and checks that everything has been stored and nothing is paid twice. Enter serves both as first
 * start and as restart. Before a restart the tests wait for the server, so that what they have
 * sent is dealt with by then. Objects of the game are fetched anew after Enter, because those from
 * before belong to the old run.
 */
#include "flows/ServerFlow.h"

#include "game/core/RecordJson.h"
#include "game/economy/BuyingEquipmentSystem.h"
#include "game/economy/Inventories.h"
#include "game/fishing/CaughtFish.h"
#include "game/progress/DailyGiftSystem.h"
#include "game/progress/LevelRewards.h"
#include "game/progress/QuestSystem.h"
#include "game/support/EconomyScene.h"

namespace game::test {
namespace {

constexpr int kHooks = 5;
constexpr int kWanted = 45; // fish, for the first daily quest

struct EconomyFlow : ServerFlow {
    EconomyFlow() {
        server::ServerOptions options;
        options.newPlayer.gold = 20;
        StartServer(std::move(options));
        Enter();
    }
    /// Until the server has also told its time.
    void Enter() {
        StartGame();
        WaitForServer();
    }
    /// All that the player owns and has achieved, as text.
    static std::string Describe() {
        // Two states are compared as one text, so a failing test prints both in full. Items are
        // listed in their order, which therefore has to survive as well.
        const auto& saved = EconomyScene::Saved();
        const auto& player = EconomyScene::Player();
        std::string text = player.GetMoneyString() + " silver, " + player.GetGoldString() + " gold\n";
        for (const auto* items :
             {&player.Inventory().Rods, &player.Inventory().Reels, &player.Inventory().Lines,
              &player.Inventory().Hooks, &player.Inventory().Baits})
            for (const auto& item : *items)
                text += engine::json::Print(ToJson(item->ToSaveData())) + "\n";
        text += engine::json::Print(ToJson(saved.DailyQuests)) + "\n" +
                engine::json::Print(ToJson(saved.WeeklyQuests)) + "\n" +
                engine::json::Print(ToJson(saved.AchievementsV2)) + "\ngift " +
                std::to_string(saved.DayGiftNumber) + " after " + saved.LastGiftGetted + ", earned " +
                std::to_string(saved.MoneyEarned) + ", quests " + std::to_string(saved.QuestCompleted);
        return text;
    }
};

TEST_F(EconomyFlow, WhatWasBoughtRepairedEarnedAndGivenIsThereAfterARestart) {
    auto& inventory = EconomyScene::Player().Inventory();
    ASSERT_TRUE(BuyingEquipmentSystem::Instance()->BuyItemSilver(kHooks, 1));

    const auto rod = inventory.Rods.at(0);
    EXPECT_EQ(rod->Fatigue, rod->Value * 10) << "the first catch must not wear a new rod";
    rod->AddDepreciation(60);
    // Nothing else here saves the rod, so the repair itself has to store its state.
    ASSERT_TRUE(inventory.RepairItem(rod, Inventory::GetRepairCost(*rod)));
    inventory.Reels.at(0)->AddDepreciation(12.5F);
    // The reel stays worn and is saved by hand. The half in 12.5 shows that fractions are kept.
    Inventories::UpdateItem(inventory.Reels.at(0)->ToSaveData());

    auto& quests = *QuestSystem::Instance();
    for (int i = 0; i < kWanted; ++i)
        quests.CheckQuests({"Щука", 1.25F, "Worm", RodType::Float});
    ASSERT_TRUE(quests.TakeReward(QuestSystem::Side::Daily, 0));
    ASSERT_TRUE(DailyGiftSystem::Instance()->AcceptGift());
    WaitForServer();
    // Taken after the gift and the reward, so the restart has to bring back these, too.
    const std::string before = Describe();

    Enter();
    EXPECT_EQ(Describe(), before);
    EXPECT_EQ(EconomyScene::Player().Inventory().Hooks.size(), 2U);
    EXPECT_EQ(EconomyScene::Player().Inventory().Rods.at(0)->Depreciation, 100);
    EXPECT_FALSE(DailyGiftSystem::Instance()->AcceptGift());
    // The game does not learn of the new day by itself here: it has to ask for the server's time
    // and get the answer before the next gift can be accepted.
    server->AdvanceTime(std::chrono::hours(24));
    NetworkManager::Instance()->GetServerTime();
    WaitForServer();
    EXPECT_TRUE(DailyGiftSystem::Instance()->AcceptGift());
}

TEST_F(EconomyFlow, ChoicesForNewLevelsWaitAndArePaidOnce) {
    EconomyScene::Player().SetExperience(300); // enough for two levels
    ASSERT_EQ(EconomyScene::Player().Level(), 3);
    const int money = EconomyScene::Player().Money();
    // A restart precedes each choice, so the waiting ones have to come from storage, the lower
    // level first.
    for (const int level : {2, 3}) {
        WaitForServer();
        Enter();
        auto& rewards = *LevelRewards::Instance();
        ASSERT_TRUE(rewards.HasChoice());
        EXPECT_EQ(rewards.Level(), level);
        rewards.Take(SkillType::Merchant);
    }
    WaitForServer();
    Enter();
    EXPECT_FALSE(LevelRewards::Instance()->HasChoice());
    // No choice is left, so this call must change nothing: the money has grown by 20 + 30 = 50 in
    // all, and the skill stays at 2.
    LevelRewards::Instance()->Take(SkillType::Merchant);
    EXPECT_EQ(EconomyScene::Player().Money(), money + 20 + 30);
    EXPECT_EQ(EconomyScene::Saved().Skills[static_cast<int>(SkillType::Merchant)].Level, 2);
}

} // namespace
} // namespace game::test
