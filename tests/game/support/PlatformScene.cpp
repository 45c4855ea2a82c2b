/*
 * Runs the platform layer in a scene by itself and puts the test in the place of the web. Start
 * builds the scene and routes its requests into `requests`, where each one waits until Answer
 * hands back a response made up by the test. Advance moves the scene in fixed steps, while the log
 * lines are gathered for HasLogged. Restart builds anew over the same folder and clock, so stored
 * data carries over.
 */
#include "game/support/PlatformScene.h"

#include "engine/audio/AudioSystem.h"
#include "engine/storage/Preferences.h"
#include "game/core/AssetPackage.h"
#include "game/core/AudioMono.h"
#include "game/platform/LoginAuth.h"
#include "game/platform/VKIDAuth.h"

#include <algorithm>

namespace game::test {

// `folder` is declared before `options_`, so it is copied from the options before they are moved
// away.
PlatformScene::PlatformScene(Options options) : folder(options.folder), options_(std::move(options)) {
    if (folder.empty())
        folder = ownFolder_.Path();
    if (options_.loginType >= 0)
        engine::Preferences(folder / "preferences.json").SetInt("logintype", options_.loginType);
    logging_ =
        engine::Log::Listen([this](engine::LogLevel, const std::string& text) { log.push_back(text); });
    Start();
}

// Members declared later die first, so without this the scene would outlive the log listener and
// its own folder.
PlatformScene::~PlatformScene() {
    scene.reset();
}

void PlatformScene::Start() {
    engine::SceneServices services;
    services.wallClock = clock;
    services.random = std::make_shared<engine::Random>(1);
    services.files = std::make_shared<engine::Files>(options_.files);
    scene = std::make_unique<engine::Scene>(services);

    PlatformHost host = options_.host;
    host.dataFolder = folder;
    host.web = [this](engine::HttpRequest request, auto answer) {
        requests.push_back({std::move(request), std::move(answer)});
    };
    scene->Build([&](engine::Scene& target) {
        target.Add<engine::AudioSystem>("AudioSystem", engine::AudioSystem::Output::None);
        target.Add<AssetPackage>("AssetPackage");
        target.Add<AudioMono>("OrvexSDKAudio");
        if (options_.add)
            options_.add(target);
        target.Add<OrvexSDK>("OrvexSDK", options_.settings, std::move(host));
        if (options_.hasLogin) {
            target.Add<VKIDAuth>("VKIDAuth");
            target.Add<LoginAuth>("LoginAuth");
        }
    });
}

void PlatformScene::Restart() {
    scene.reset();
    requests.clear();
    log.clear();
    Start();
}

void PlatformScene::Advance(double seconds) {
    // The 1e-9 soaks up rounding from the repeated subtraction, which could otherwise add a step.
    for (double left = seconds; left > 1e-9; left -= engine::Scene::kFixedStep)
        scene->Advance(engine::Scene::kFixedStep);
}

void PlatformScene::Answer(int status, const std::string& body) {
    // Taken out of the list first, since the callback may send another request and so change
    // `requests`. Throws when none is open.
    const Request oldest = std::move(requests.at(0));
    requests.erase(requests.begin());
    engine::HttpResponse response;
    response.status = status;
    response.body = body;
    if (status < 200 || status > 299)
        response.error = "status " + std::to_string(status);
    oldest.answer(response);
}

bool PlatformScene::HasLogged(const std::string& part) const {
    return std::any_of(log.begin(), log.end(),
                       [&](const std::string& line) { return line.find(part) != std::string::npos; });
}

} // namespace game::test
