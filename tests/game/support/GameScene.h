#pragma once

#include "engine/base/WallClock.h"
#include "engine/scene/Scene.h"
#include "game/GameStart.h"
#include "game/economy/IStore.h"
#include "game/net/Cloud.h"
#include "game/support/FullLoad.h"
#include "game/support/ScriptedClient.h"
#include "game/support/TemporaryFolder.h"

#include <chrono>
#include <functional>
#include <memory>
#include <string>

namespace game::test {

struct GameSceneOptions {
    /// Address of a real server. Without one the game talks to `GameScene::server`.
    std::string serverUrl;
    /// Where the player's files are kept; a folder of its own without one.
    std::filesystem::path folder;
    unsigned seed = 1;
    PlatformId platform = PlatformId::RUSTORE;
    /// Changes anything else before the start.
    std::function<void(GameStartSettings&)> adjust;
    /// Sells packs; without one nothing can be bought.
    std::function<std::unique_ptr<IStore>()> makeStore;
    /// Adds components of the test's own, before the platform layer.
    std::function<void(engine::Scene&)> add;
    /// The screens, when the test wants any: see `ScreenScene`.
    std::function<IFirstScreen*(engine::Scene&)> addScreens;
};

/// The whole game without screens, on clocks that stand still until they are moved, with chance that repeats
/// itself. After construction a guest has logged in; `Load` gives him his tables.
class GameScene {
public:
    explicit GameScene(GameSceneOptions options = {});
    ~GameScene();

    ScriptedServer server;
    std::shared_ptr<engine::ManualWallClock> clock;
    std::unique_ptr<engine::Scene> scene;

    /// Frames of 0.02 s, for so much game time.
    void Advance(double seconds = 0.02);
    /// Waits in real time for what other threads bring; false when it takes too long.
    bool WaitUntil(const std::function<bool()>& condition,
                   std::chrono::milliseconds timeout = std::chrono::seconds(10));
    /// The server sends this, and it is handled.
    void Receive(const engine::Json& message);
    void Load(const engine::Json& fullLoad = MakeFullLoad()) { Receive(fullLoad); }
    /// From now on the server's settings choose the windows of an older version.
    static void UseOlderWindows();

private:
    TemporaryFolder ownFolder_;
};

} // namespace game::test
