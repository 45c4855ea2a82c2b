/*
 * Buys in the bank and the shop by clicks, with a simulated store behind them, and checks that
 * rods, silver and gold are the same after a restart. Enter builds a new scene over the same
 * server and folder, so the second one has to show what was stored.
 */
#include "flows/ServerFlow.h"

#include "game/economy/SimulatedStore.h"
#include "game/support/EconomyScene.h"
#include "game/support/ScreenScene.h"

namespace game::test {
namespace {

/// By clicks only.
struct ShopFlow : ServerFlow {
    void Enter() {
        screens.reset();
        GameSceneOptions options;
        options.serverUrl = server->Url();
        options.folder = folder.Path();
        options.makeStore = [] { return std::make_unique<SimulatedStore>(); };
        screens = std::make_unique<ScreenScene>(engine::Json(), engine::Vec2{1280, 720}, std::move(options));
    }
    // Both indices count from zero among what is found in the shown shop; at() throws when there
    // is no such panel or cell, which fails the test.
    void ClickCell(std::size_t panel, std::size_t cell) {
        const auto panels = screens->Shown("shop-scroll-view").FindAll("shop-panel");
        screens->Click(*panels.at(panel)->FindAll("shop-cell").at(cell), 2);
    }
    [[nodiscard]] std::string Bar(const std::string& money) const {
        return screens->Text("options-bar__" + money + "-currency-group/options-bar__currency-count");
    }

    std::unique_ptr<ScreenScene> screens;
};

TEST_F(ShopFlow, WhatWasExchangedAndBoughtIsThereAfterARestartOnce) {
    server::ServerOptions options;
    options.newPlayer.gold = 20;
    StartServer(std::move(options));
    Enter();
    screens->Click("bank-button");
    screens->Click(screens->Shown("shop-tabs").Child(3));
    ClickCell(3, 1);
    screens->Click("BankShopScreen/home-btn");
    screens->Click("beginner-kit-button");
    ClickCell(0, 2);
    screens->Click("store-yes", 2);
    const auto owned = [] { return EconomyScene::Player().Inventory().Rods.size(); };
    EXPECT_EQ(owned(), 3U);
    EXPECT_EQ(Bar("silver"), "3.570"); // 250 + 820 + 2500
    EXPECT_EQ(Bar("gold"), "16");
    // Enter destroys the running game, so the purchase must have reached the server first.
    ASSERT_TRUE(server->WaitFor(R"([23,2,"beginer_kit",)"));

    Enter();
    EXPECT_EQ(owned(), 3U);
    EXPECT_EQ(Bar("silver"), "3.570");
    EXPECT_EQ(Bar("gold"), "16");
    EXPECT_EQ(screens->Text("beginner-kit-button/additional-btn-label"), "Tackle sets");
    EXPECT_EQ(server->Query("SELECT silver, gold FROM players").at(0).at("silver"), 3570);
}

} // namespace
} // namespace game::test
