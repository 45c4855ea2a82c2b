// How long a player waits from the start of the program until the server's tables are there, and the longest
// frames at the moments when a whole new picture appears: menu and water.

#include "engine/render/Canvas.h"
#include "engine/world/WorldRenderer.h"
#include "game/support/ScreenScene.h"
#include "server/GameServer.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <thread>
#include <vector>

namespace {

using Clock = std::chrono::steady_clock;
// Used by both loops in main. With ten values the median that Print picks is the sixth smallest.
constexpr int kRuns = 10;

double MillisecondsSince(Clock::time_point start) {
    return std::chrono::duration<double, std::milli>(Clock::now() - start).count();
}

// Takes a copy, so sorting leaves the caller's list in order of the runs. The list must not be
// empty, since both the middle and the last value are read.
void Print(const char* name, std::vector<double> milliseconds) {
    std::sort(milliseconds.begin(), milliseconds.end());
    std::printf("%-34s median %4.0f ms, slowest %4.0f ms\n", name, milliseconds[milliseconds.size() / 2],
                milliseconds.back());
}

/// Plays at the usual rate, drawing as the program does.
class Spectator {
public:
    // The scene is made before the canvas, in the order the members are declared, and both get the
    // same size, so the panel fills the picture.
    Spectator(const std::string& server, engine::Vec2 size)
        : game_(Options(server), size),
          canvas_(engine::Canvas::ForImage(static_cast<int>(size.x), static_cast<int>(size.y))) {}

    // Asks before each frame, so a condition that already holds costs none. There is no time
    // limit: it goes on for as long as the condition stays false.
    void PlayUntil(const std::function<bool()>& condition) {
        while (!condition())
            PlayFrame();
    }
    // Counts game time in steps of kFrame instead of reading the clock: 1.5 seconds are about 90
    // frames, however long each of them takes.
    void Play(double seconds) {
        for (double passed = 0; passed < seconds; passed += kFrame)
            PlayFrame();
    }
    // Moves the pointer to the element's centre, converted from panel to screen coordinates,
    // before pressing. Press and release come in the same frame, which is then played here and so
    // counts towards LongestFrame.
    void Click(engine::Element& element) {
        auto& input = engine::UserInterface::Instance()->GetInput();
        input.BeginFrame();
        input.MovePointer(game_.Panel().ToScreen(element.WorldBound().Centre()));
        input.PressPointer();
        input.ReleasePointer();
        PlayFrame();
        input.BeginFrame();
    }
    /// Since this was asked last, in milliseconds.
    double LongestFrame() { return std::exchange(longest_, 0); }
    game::test::ScreenScene& Game() { return game_; }

private:
    // Static because it runs in the constructor's initialiser list, before any member exists.
    static game::test::GameSceneOptions Options(const std::string& server) {
        game::test::GameSceneOptions options;
        options.serverUrl = server;
        return options;
    }
    void PlayFrame() {
        const auto start = Clock::now();
        game_.scene->Advance(kFrame);
        engine::UserInterface::Instance()->Update();
        auto& world = engine::WorldRenderer::Of(*game_.scene);
        // A change in either the world or the panel redraws both, world first, since the panel
        // lies over it. Frames without a change cost only the update.
        if (world.HasChanged(*canvas_) || game_.Panel().NeedsDraw()) {
            world.Draw(*canvas_);
            game_.Panel().Draw(*canvas_);
            canvas_->Present();
        }
        // Taken before the sleep, so that the pause up to the next frame is not part of the
        // figure.
        longest_ = std::max(longest_, MillisecondsSince(start));
        // Waits until one frame after this one's start. A frame that took longer doesn't sleep at
        // all, and the lost time is not caught up.
        std::this_thread::sleep_until(start + std::chrono::duration<double>(kFrame));
    }

    static constexpr double kFrame = 1.0 / 60;
    game::test::ScreenScene game_;
    std::unique_ptr<engine::Canvas> canvas_;
    double longest_ = 0;
};

} // namespace

int main() {
    server::GameServer server;
    std::vector<double> loaded, menu, water;
    // The server is shared, but each run builds its own game. The clock starts before the
    // construction, so that counts as well; taking the game down again comes after the time is
    // noted.
    for (int i = 0; i < kRuns; ++i) {
        const auto start = Clock::now();
        game::test::GameSceneOptions options;
        options.serverUrl = server.Url();
        game::test::GameScene game(std::move(options));
        if (!game.WaitUntil([] { return game::Cloud::Instance()->DataLoaded; }))
            return 1;
        loaded.push_back(MillisecondsSince(start));
    }
    for (int i = 0; i < kRuns; ++i) {
        Spectator player(server.Url(), {1280, 720});
        auto& game = player.Game();
        player.PlayUntil([&] { return game.IsShown("first-screen"); });
        // Each failed check throws the longest frame away. The frame in which the button finally
        // shows comes after the last failed check, so it is kept and belongs to the menu's figure.
        player.PlayUntil([&] {
            const bool isOpen = game.IsShown("fishing-button");
            if (!isOpen)
                player.LongestFrame(); // the loading window covers it
            return isOpen;
        });
        player.Play(1.5);
        menu.push_back(player.LongestFrame());
        player.Click(game.Shown("fishing-button"));
        player.Play(1);
        // Forgets the frames of the selection screen. The click on the first location plays a
        // frame itself, so the figure for the water includes it.
        player.LongestFrame();
        player.Click(*game.Shown("LocationSelectionScreen").FindAll("location-container").front());
        player.Play(1.5);
        water.push_back(player.LongestFrame());
    }
    Print("start to loaded game:", loaded);
    Print("longest frame as the menu appears:", menu);
    Print("longest frame at the water:", water);
    return 0;
}
