/*
 * Runs three games against one server and gives tests a way to act and look inside one of them.
 * The constructor starts the games one after another and then waits until their data is loaded.
 * Afterwards time passes in the games only through Do and Sees, so a test that waits in another
 * way doesn't move them on.
 */
#pragma once

#include "game/core/Shortcuts.h"
#include "game/platform/StoredData.h"
#include "game/support/GameScene.h"
#include "server/GameServer.h"

#include <gtest/gtest.h>

#include <array>
#include <thread>

namespace game::test {

/// Three people at their machines and one server. What one of them does or sees runs inside that one's game.
struct ThreePlayers : testing::Test {
    enum Person : std::size_t { Ann, Bob, Cara };

    explicit ThreePlayers(server::ServerOptions options = {}) {
        server = std::make_unique<server::GameServer>(std::move(options));
        for (std::size_t i = 0; i < games.size(); ++i) {
            GameSceneOptions scene;
            scene.serverUrl = server->Url();
            scene.adjust = [this](GameStartSettings& settings) { settings.platform.WebHost = server->Url(); };
            scene.folder = folders[i].Path();
            scene.seed = static_cast<unsigned>(i) + 1;
            games[i] = std::make_unique<GameScene>(std::move(scene));
        }
        for (const Person person : {Ann, Bob, Cara}) {
            // EXPECT, since ASSERT returns and can't be used in a constructor.
            EXPECT_TRUE(Sees(person, [] { return Cloud::Instance()->DataLoaded; }));
            Do(person, [&] { ids[person] = Saved().UserUniqueId; });
        }
    }
    ~ThreePlayers() override {
        // The games go first, while the server and their folders still exist.
        for (auto game = games.rbegin(); game != games.rend(); ++game)
            game->reset();
    }

    void Do(Person person, const std::function<void()>& action) {
        // The action is queued and runs in the step that follows, so it is done when Do returns
        // and may refer to the caller's locals.
        games[person]->scene->Queue().Append(action);
        games[person]->scene->Advance(0.002);
    }
    /// Waits until it is so, while all games go on.
    bool Sees(Person person, const std::function<bool()>& condition) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
        for (bool isSo = false; std::chrono::steady_clock::now() < end;) {
            for (const auto& game : games)
                game->scene->Advance(0.002);
            Do(person, [&] { isSo = condition(); });
            if (isSo)
                return true;
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
        }
        return false;
    }
    bool AllSee(const std::function<bool()>& condition) {
        // One after another, not at one moment: the condition must hold when each person is asked,
        // and the wait can take 10 seconds for each.
        return Sees(Ann, condition) && Sees(Bob, condition) && Sees(Cara, condition);
    }

    void CutAllConnections() {
        int connections = 0;
        // Keeps the subscriptions until the count is complete. Waiting with Ann is enough, as Sees
        // advances all games.
        engine::Connections counting;
        for (const Person person : {Ann, Bob, Cara})
            Do(person,
               [&] { counting += NetworkManager::Instance()->OnConnected.Connect([&] { ++connections; }); });
        server->DropConnections();
        EXPECT_TRUE(Sees(Ann, [&] { return connections == 3; }));
    }

    std::unique_ptr<server::GameServer> server;
    std::array<TemporaryFolder, 3> folders;
    std::array<std::unique_ptr<GameScene>, 3> games;
    std::array<std::string, 3> ids;
};

} // namespace game::test
