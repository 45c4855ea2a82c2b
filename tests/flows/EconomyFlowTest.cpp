#include "game/core/RecordJson.h"
#include "game/economy/BuyingEquipmentSystem.h"
#include "game/net/tables/Inventories.h"
#include "game/progress/DailyGiftSystem.h"
#include "game/progress/QuestSystem.h"
#include "game/support/EconomyScene.h"
#include "game/world/CaughtFish.h"
#include "server/GameServer.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

constexpr int kHooks = 5;
constexpr int kWanted = 45; // fish, for the first daily quest

/// The game against the local server, left and started again at will.
struct EconomyFlow : testing::Test {
    EconomyFlow() {
        server::ServerOptions options;
        options.newPlayer.gold = 20;
        server = std::make_unique<server::GameServer>(std::move(options));
        StartGame();
    }
    void StartGame() {
        game.reset();
        GameSceneOptions options;
        options.serverUrl = server->Url();
        options.folder = folder.Path();
        game = std::make_unique<GameScene>(std::move(options));
        ASSERT_TRUE(game->WaitUntil([] { return Cloud::Instance()->DataLoaded; }));
        AskTheTime();
    }
    /// The server answers in order: what was sent before has then been stored.
    void AskTheTime() {
        bool isAnswered = false;
        const auto connection =
            NetworkManager::Instance()->OnServerTimeReceived.Connect([&] { isAnswered = true; });
        NetworkManager::Instance()->GetServerTime();
        ASSERT_TRUE(game->WaitUntil([&] { return isAnswered; }));
    }
    /// All that the player owns and has achieved, as text.
    static std::string Describe() {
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

    TemporaryFolder folder;
    std::unique_ptr<server::GameServer> server;
    std::unique_ptr<GameScene> game;
};

TEST_F(EconomyFlow, WhatWasBoughtRepairedEarnedAndGivenIsThereAfterARestart) {
    auto& inventory = EconomyScene::Player().Inventory();
    ASSERT_TRUE(BuyingEquipmentSystem::Instance()->BuyItemSilver(kHooks, 1));

    const auto rod = inventory.Rods.at(0);
    EXPECT_EQ(rod->Fatigue, rod->Value * 10) << "the first catch must not wear a new rod";
    rod->AddDepreciation(60);
    ASSERT_TRUE(inventory.RepairItem(rod, Inventory::GetRepairCost(*rod)));
    inventory.Reels.at(0)->AddDepreciation(12.5F);
    Inventories::UpdateItem(inventory.Reels.at(0)->ToSaveData());

    auto& quests = *QuestSystem::Instance();
    for (int i = 0; i < kWanted; ++i)
        quests.CheckQuests({"Щука", 1.25F, "Worm", RodType::Float});
    ASSERT_TRUE(quests.TakeReward(QuestSystem::Side::Daily, 0));
    ASSERT_TRUE(DailyGiftSystem::Instance()->AcceptGift());
    AskTheTime();
    const std::string before = Describe();

    StartGame();
    EXPECT_EQ(Describe(), before);
    EXPECT_EQ(EconomyScene::Player().Inventory().Hooks.size(), 2U);
    EXPECT_EQ(EconomyScene::Player().Inventory().Rods.at(0)->Depreciation, 100);
    EXPECT_FALSE(DailyGiftSystem::Instance()->AcceptGift());
    server->AdvanceTime(std::chrono::hours(24));
    AskTheTime();
    EXPECT_TRUE(DailyGiftSystem::Instance()->AcceptGift());
}

} // namespace
} // namespace game::test
