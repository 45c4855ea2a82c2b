/*
 * Builds the scene, its user interface and the game, then turns the main loop until the window
 * closes, the script quits or the script fails. With a window the pictures go to the window's
 * canvas; without one an image of the asked size takes its place and is drawn only for
 * screenshots. A turn of the loop gathers input, runs the script, advances the scene and then
 * draws if something has changed, so a command's pointer input is in place before the game moves.
 * Run depends on the user interface that the constructor has set up.
 */
#include "Application.h"

#include "FastWallClock.h"
#include "ScriptedAngler.h"

#include "engine/audio/AudioSystem.h"
#include "engine/base/Log.h"
#include "engine/net/NetworkEndpoint.h"
#include "engine/render/Canvas.h"
#include "engine/render/Image.h"
#include "engine/script/Script.h"
#include "engine/ui/UserInterface.h"
#include "engine/ui/Window.h"
#include "engine/world/WorldRenderer.h"
#include "game/AddScreens.h"
#include "game/GameStart.h"
#include "game/core/ProcessDeepLinkManager.h"
#include "game/core/ScreenSaver.h"
#include "game/economy/SimulatedStore.h"
#include "game/platform/WebPages.h"

#include <SDL.h>
#include <chrono>
#include <cmath>
#include <thread>

namespace {

constexpr int kUsualRate = 60;
constexpr int kHighestRate = 120;
constexpr double kHeadlessFrame = 1.0 / kUsualRate;
/// A little less than a frame: where the display holds the drawing back by itself, it sets the pace.
constexpr double kShareToWait = 0.95;
constexpr int kIconSize = 128;
constexpr engine::Key kScreenshotKey = engine::Key::F12;

std::filesystem::path SavesFolder(const Arguments& arguments) {
    if (!arguments.saves.empty())
        return arguments.saves;
    // SDL hands over a string that has to be released with SDL_free, or null when it finds no
    // folder. The path copies the text before the release, and null falls back to the working
    // directory.
    char* usual = SDL_GetPrefPath("", "reelmoor");
    std::filesystem::path folder = usual ? usual : ".";
    SDL_free(usual);
    return folder;
}

/// Two letters, as the system says it: "de_DE" gives "de".
std::string DeviceLanguage() {
    // The list is a single allocation closed by an entry whose language is null, so the second
    // test catches an empty list and one SDL_free releases everything.
    SDL_Locale* locales = SDL_GetPreferredLocales();
    std::string language = locales && locales->language ? locales->language : "en";
    SDL_free(locales);
    return language;
}

engine::SceneServices MakeServices(const Arguments& arguments) {
    engine::SceneServices services;
    // At speed 1 the services keep the clock they came with. Otherwise the wall clock has to run
    // at the game's rate, or dates would lag behind a game that is sped up.
    if (arguments.speed != 1)
        services.wallClock = std::make_shared<FastWallClock>(arguments.speed);
    char* base = SDL_GetBasePath();
    const std::filesystem::path folder = base ? base : ".";
    SDL_free(base);
    services.files->AddRoot(folder / "assets");
    services.files->AddRoot(folder / "data");
    return services;
}

/// The game's scripts live beside its server.
std::string WebHostBeside(const std::string& serverAddress) {
    const auto server = engine::NetworkEndpoint::Parse(serverAddress);
    // An address that can't be parsed gives an empty web host. Otherwise host and port stay the
    // same and only the scheme is chosen, https for a secure endpoint.
    if (!server)
        return {};
    return (server->secure ? "https://" : "http://") + server->host + ":" + std::to_string(server->port);
}

} // namespace

Application::Application(Arguments arguments) : arguments_(std::move(arguments)) {
    // The hints come first because SDL reads them when it starts its video and audio. The scene
    // comes before the window, since OpenWindow reads the icon through the scene's files, and
    // BuildScene comes last because it asks the window or the image for its size.
    if (arguments_.isHeadless) {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
        SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
    }
    if (arguments_.isDebug)
        engine::Log::SetLowestLevel(engine::LogLevel::Debug);
    scene_ = std::make_unique<engine::Scene>(MakeServices(arguments_));
    // Just one of window_ and image_ is made, and the other methods take window_ as the test for
    // which of them to use.
    if (arguments_.isHeadless)
        image_ = engine::Canvas::ForImage(arguments_.width, arguments_.height);
    else
        OpenWindow();
    BuildScene();
}

// Left alone, members go in reverse order of declaration, which would destroy the window and the
// image before the scene. The script goes first because its commands capture the angler, and the
// angler goes before the scene because it refers to the user interface.
Application::~Application() {
    script_.reset();
    angler_.reset();
    scene_.reset(); // before the canvas, whose textures it may hold
}

void Application::OpenWindow() {
    window_ = std::make_unique<engine::Window>("Reelmoor", arguments_.width, arguments_.height);
    const auto file = scene_->GetFiles().Read("sprites/Interface/app-icon.svg");
    // The icon is optional: a file that can't be read or decoded leaves the window without it and
    // start-up goes on.
    if (auto icon = file ? engine::Image::Decode(*file, kIconSize, kIconSize) : std::nullopt)
        window_->SetIcon(std::move(*icon));
}

void Application::BuildScene() {
    using engine::AudioSystem;
    // Comes from the scene, so it must not be used once the destructor has reset scene_.
    userInterface_ = &scene_->Add<engine::UserInterface>("UserInterface");
    scene_->Add<AudioSystem>("AudioSystem", arguments_.isHeadless ? AudioSystem::Output::None
                                                                  : AudioSystem::Output::SoundCard);
    // Panel and world learn their size before StartGame, so that screens added there don't meet an
    // unset one.
    const auto size = window_ ? window_->Size() : image_->Size();
    userInterface_->GetPanel().SetWindowSize(size);
    engine::WorldRenderer::Of(*scene_).SetScreenSize(size);

    game::GameStartSettings settings;
    settings.platform.DebogMode = arguments_.isDebug;
    settings.platform.WebHost = WebHostBeside(arguments_.server);
    settings.link.address = arguments_.server;
    settings.link.clientVersion = GAME_VERSION;
    settings.host.dataFolder = SavesFolder(arguments_);
    settings.host.systemLanguage = arguments_.language.empty() ? DeviceLanguage() : arguments_.language;
    settings.host.keepScreenOn = [](bool isOn) { isOn ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver(); };
    game::GameStartParts parts;
    parts.addScreens = game::AddScreens;
    if (arguments_.isStoreSimulated)
        parts.store = std::make_unique<game::SimulatedStore>();
    StartGame(*scene_, std::move(settings), std::move(parts));
    scene_->Add<game::WebPages>("WebPages", [](const std::string& address) { SDL_OpenURL(address.c_str()); });
    scene_->Add<game::ProcessDeepLinkManager>("ProcessDeepLinkManager", arguments_.link);
    scene_->Add<game::ScreenSaver>("ScreenSaver", kScreenshotKey, SavesFolder(arguments_),
                                   [this](const auto& path) { return SaveScreenshot(path.string()); });

    if (window_)
        window_->SetFullScreen(arguments_.isFullScreen);
}

void Application::AddScriptCommands() {
    using Result = engine::Script::Result;
    script_ = std::make_unique<engine::Script>(*userInterface_);
    angler_ = std::make_unique<ScriptedAngler>(*script_, *userInterface_);
    // Without a file name the test stops at words.empty(), and the command fails with the same
    // message as for a file that can't be written.
    script_->Add("screenshot", [this](const auto& words) {
        return !words.empty() && SaveScreenshot(words[0]) ? Result::Done
                                                          : script_->Fail("it can't be written");
    });
    script_->Add("quit", [this](const auto&) {
        // Run looks at this flag only at the top of its loop, so the current turn still advances
        // the game and may draw before the program ends with 0.
        isLeaving_ = true;
        return Result::Again;
    });
}

// Returns 2 when the script file can't be read, 1 when the script fails, and 0 after quit or a
// closed window. Lines are loaded in the order file, --do, closing screenshot and quit, so the
// picture shows what the earlier lines led to.
int Application::Run() {
    AddScriptCommands();
    if (!arguments_.script.empty()) {
        const auto lines = engine::ReadFile(arguments_.script);
        if (!lines) {
            engine::Log::Error("there is no script " + arguments_.script);
            return 2;
        }
        script_->Load(*lines);
    }
    for (const auto& line : arguments_.lines)
        script_->Load(line);
    if (!arguments_.screenshot.empty())
        script_->Load("screenshot " + arguments_.screenshot + "\nquit");
    else if (arguments_.isHeadless)
        script_->Load("quit"); // nobody could end it otherwise

    using Clock = std::chrono::steady_clock;
    auto last = Clock::now();
    while (!isLeaving_) {
        // Opens the input frame before the window's events and the script's pointer presses are
        // added to it, so both count for this turn.
        userInterface_->GetInput().BeginFrame();
        if (window_ && !window_->Pump(userInterface_->GetInput(), userInterface_->GetPanel()))
            break;
        const auto now = Clock::now();
        const double passed = std::chrono::duration<double>(now - last).count();
        last = now;
        // Scaled by the same speed as the game, so script time and game time stay in step.
        script_->Run(passed * arguments_.speed);
        if (script_->HasFailed()) {
            SaveScreenshot("script-failure.png");
            return 1;
        }
        Advance(passed);
        if (window_ && HasChanged())
            Draw();
        // Counted from the start of the turn, so the time spent working is part of the frame. A
        // turn that took longer doesn't wait.
        std::this_thread::sleep_until(now + std::chrono::duration<double>(ShortestFrame()));
    }
    return 0;
}

double Application::ShortestFrame() const {
    const int rate = window_ ? window_->RefreshRate() : 0;
    // A 60 Hz display gives 0.95 / 60, about 15.8 ms. A 144 Hz one is held to 120, about 7.9 ms,
    // and a rate of 0 is treated as 60.
    return window_ ? kShareToWait / (rate > 0 ? std::min(rate, kHighestRate) : kUsualRate) : kHeadlessFrame;
}

bool Application::HasChanged() {
    auto& world = engine::WorldRenderer::Of(*scene_);
    // Needs a window. The size is set before the question because the window may have been resized
    // since the last turn.
    world.SetScreenSize(window_->Size());
    const bool isWorldNew = world.HasChanged(window_->GetCanvas());
    return isWorldNew || userInterface_->GetPanel().NeedsDraw();
}

void Application::Advance(double realSeconds) {
    // Real time beyond kLongestFrame is dropped, so a stall doesn't become one huge leap. At speed
    // 10 a real frame of 1/60 s makes 1/6 s of game time, split into 10 steps of 1/60 s. At speed
    // 1 a short frame of 8 ms rounds to 0 steps, which max raises to 1.
    const double seconds = std::min(realSeconds, engine::Clock::kLongestFrame) * arguments_.speed;
    const int steps =
        std::max(1, static_cast<int>(std::lround(seconds / std::max(realSeconds, kHeadlessFrame))));
    for (int step = 0; step < steps; ++step) {
        scene_->Advance(seconds / steps);
        userInterface_->Update();
    }
}

void Application::Draw() {
    // Screenshots call DrawAll directly and so don't count here.
    ++framesDrawn_;
    DrawAll(window_->GetCanvas());
    window_->GetCanvas().Present();
}

void Application::DrawAll(engine::Canvas& canvas) {
    auto& world = engine::WorldRenderer::Of(*scene_);
    world.SetScreenSize(canvas.Size());
    canvas.Clear();
    // The panel is drawn after the world so that it lies on top.
    world.Draw(canvas);
    userInterface_->GetPanel().Draw(canvas);
}

bool Application::SaveScreenshot(const std::string& path) {
    engine::Canvas& canvas = window_ ? window_->GetCanvas() : *image_;
    // A script may ask for a picture before the first frame, or right after a click.
    userInterface_->GetPanel().ForceLayout();
    DrawAll(canvas);
    return canvas.SavePng(path);
}
