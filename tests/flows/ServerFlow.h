#pragma once

#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/support/GameScene.h"
#include "game/support/ScreenScene.h"
#include "game/world/Players.h"
#include "server/GameServer.h"

#include <gtest/gtest.h>

namespace game::test {

/// The game against a real server, left and started again at will.
struct ServerFlow : testing::Test {
    void StartServer(server::ServerOptions options) {
        server = std::make_unique<server::GameServer>(std::move(options));
    }
    /// Straight to the server, unless told otherwise.
    void StartGame(const std::string& url = {}) {
        game.reset();
        GameSceneOptions options;
        options.serverUrl = url.empty() ? server->Url() : url;
        options.folder = folder.Path();
        game = std::make_unique<GameScene>(std::move(options));
        ASSERT_TRUE(game->WaitUntil([] { return Cloud::Instance()->DataLoaded; }));
    }
    static std::int64_t PlayerId() {
        return engine::json::ToInt64(OrvexSDK::Saves()->StoredData.UserUniqueId);
    }
    /// All that was sent has reached the server, and its answers the game: both keep the order.
    void WaitForServer() {
        bool isAnswered = false;
        const auto connection =
            Cloud::Instance()->OnProfileReceived.Connect([&](const auto&) { isAnswered = true; });
        Players::GetPlayerViewData(PlayerId());
        ASSERT_TRUE(game->WaitUntil([&] { return isAnswered; }));
    }

    TemporaryFolder folder;
    std::unique_ptr<server::GameServer> server;
    std::unique_ptr<GameScene> game;
};

/// By clicks only.
struct ScreenFlow : ServerFlow {
    /// The main menu, again when the game was already running.
    void Enter() {
        screens.reset();
        GameSceneOptions options;
        options.serverUrl = server->Url();
        options.folder = folder.Path();
        options.adjust = [this](GameStartSettings& settings) { settings.platform.WebHost = server->Url(); };
        screens = std::make_unique<ScreenScene>(engine::Json(), engine::Vec2{1280, 720}, std::move(options));
    }
    /// A column of the only player's record.
    [[nodiscard]] std::string Stored(const char* column) const {
        return engine::json::ToText(server->Query("SELECT * FROM players").at(0).at(column));
    }

    std::unique_ptr<ScreenScene> screens;
};

} // namespace game::test
