/*
 * Starts the whole game for a test and moves it on by hand. The constructor turns the options into
 * settings and parts, hands them to StartGame and runs a first frame. After that Advance steps
 * game time without waiting, while WaitUntil spends real time for work on other threads. Receive
 * joins a scripted message with the frame that follows it.
 */
#include "game/support/GameScene.h"

#include "game/world/FloaterSystem.h"

#include <thread>

namespace game::test {
namespace {

engine::SceneServices MakeServices(const std::shared_ptr<engine::ManualWallClock>& clock, unsigned seed) {
    engine::SceneServices services;
    services.wallClock = clock;
    services.random = std::make_shared<engine::Random>(seed);
    services.files =
        std::make_shared<engine::Files>(std::vector<std::filesystem::path>{GAME_DATA, GAME_ASSETS});
    return services;
}

} // namespace

// The scene's services take the clock, so clock must stay declared before scene in the class:
// members are initialised in that order.
GameScene::GameScene(GameSceneOptions options)
    : clock(std::make_shared<engine::ManualWallClock>()),
      scene(std::make_unique<engine::Scene>(MakeServices(clock, options.seed))) {
    GameStartSettings settings;
    settings.platform.CurrentPlaftormId = options.platform;
    settings.host.dataFolder = options.folder.empty() ? ownFolder_.Path() : options.folder;
    settings.link.address = options.serverUrl;
    settings.link.clientVersion = "1.3.6";
    if (options.adjust)
        options.adjust(settings);

    GameStartParts parts;
    if (options.makeStore)
        parts.store = options.makeStore();
    // The test's own components come before its screens. Without addScreens the first screen is
    // null.
    parts.addScreens = [&options](engine::Scene& target) -> IFirstScreen* {
        if (options.add)
            options.add(target);
        return options.addScreens ? options.addScreens(target) : nullptr;
    };
    if (options.serverUrl.empty())
        parts.makeClient = [this](NetworkManager& link) {
            return std::make_unique<ScriptedClient>(link, server);
        };
    StartGame(*scene, std::move(settings), std::move(parts));
    Advance();
}

GameScene::~GameScene() = default;

void GameScene::Advance(double seconds) {
    // Rounds to whole frames but runs at least one: 0.1 s gives five, and 0 still gives one.
    const int frames = std::max(1, static_cast<int>(seconds / engine::Scene::kFixedStep + 0.5));
    for (int i = 0; i < frames; ++i)
        scene->Advance(engine::Scene::kFixedStep);
}

bool GameScene::WaitUntil(const std::function<bool()>& condition, std::chrono::milliseconds timeout) {
    const auto end = std::chrono::steady_clock::now() + timeout;
    // The condition is asked first, so one that already holds costs no frame.
    while (!condition()) {
        if (std::chrono::steady_clock::now() > end)
            return false;
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
        // Gives the scene the same 2 ms that the thread slept, so game time roughly keeps up with
        // real time.
        scene->Advance(0.002);
    }
    return true;
}

void GameScene::Receive(const engine::Json& message) {
    server.Say(message);
    Advance();
}

void GameScene::UseOlderWindows() {
    FloaterSettings settings;
    // One step below the client version 1.3.6 that the constructor sets.
    settings.UIVersion = "1.3.5";
    FloaterSystem::Instance()->SetSettings(settings);
}

} // namespace game::test
