#pragma once

#include "engine/base/Log.h"
#include "engine/base/WallClock.h"
#include "engine/net/HttpRequest.h"
#include "engine/scene/Scene.h"
#include "game/platform/OrvexSDK.h"
#include "game/support/TemporaryFolder.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace game::test {

struct PlatformSceneOptions {
    PlatformSettings settings;
    PlatformHost host;
    std::filesystem::path folder; // one of its own when empty
    std::vector<std::filesystem::path> files{GAME_DATA, GAME_ASSETS};
    bool hasLogin = true;
    /// The stored choice of a sign-in; -1: none.
    int loginType = 3;
    /// Before the platform layer.
    std::function<void(engine::Scene&)> add;
};

/// The platform layer alone: no server link and no world. The web and the clocks are the test's.
class PlatformScene {
public:
    using Options = PlatformSceneOptions;

    struct Request {
        engine::HttpRequest request;
        std::function<void(const engine::HttpResponse&)> answer;
    };

    explicit PlatformScene(Options options = {});
    ~PlatformScene();

    std::filesystem::path folder;
    std::vector<Request> requests; // none is answered by itself
    std::vector<std::string> log;  // of all levels
    std::shared_ptr<engine::ManualWallClock> clock = std::make_shared<engine::ManualWallClock>();
    std::unique_ptr<engine::Scene> scene;

    void Advance(double seconds = 0.02);
    /// Answers the oldest open request.
    void Answer(int status, const std::string& body);
    [[nodiscard]] bool HasLogged(const std::string& part) const;
    /// Ends the scene and begins again in the same folder.
    void Restart();

private:
    void Start();

    Options options_;
    TemporaryFolder ownFolder_;
    engine::Connection logging_;
};

} // namespace game::test
