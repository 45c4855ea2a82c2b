#include "game/support/Pupil.h"

#include "game/core/Shortcuts.h"
#include "game/net/Cloud.h"
#include "game/platform/StoredData.h"
#include "server/GameServer.h"


#include <gtest/gtest.h>

namespace game::test {
namespace {

struct TutorialFlow : testing::Test {
    TutorialFlow() {
        server::ServerOptions options;
        options.newPlayer.isTutorialCompleted = false;
        server = std::make_unique<server::GameServer>(std::move(options));
        Enter();
    }
    void Enter() {
        game.reset();
        GameSceneOptions options;
        options.serverUrl = server->Url();
        options.folder = folder.Path();
        game = std::make_unique<ScreenScene>(std::move(options), engine::Vec2{1280, 720});
        if (!game->WaitUntil([] { return Cloud::Instance()->DataLoaded; }))
            throw std::runtime_error("the player's tables don't come");
    }
    std::string Stored(const char* column) {
        return engine::json::ToText(server->Query("SELECT * FROM players").at(0).at(column));
    }

    TemporaryFolder folder;
    std::unique_ptr<server::GameServer> server;
    std::unique_ptr<ScreenScene> game;
};

TEST_F(TutorialFlow, LeadsANewPlayerFromTheFirstStartToItsEnd) {
    Pupil pupil(*game);
    ASSERT_TRUE(pupil.Learn()) << Pupil::Step();
    game->Wait(1);
    EXPECT_TRUE(game->WaitUntil([&] { return Stored("tutorial_completed") != "0"; }));
    EXPECT_EQ(Stored("user_name"), "Ann");
    EXPECT_EQ(Stored("level"), "2");
}

} // namespace
} // namespace game::test
