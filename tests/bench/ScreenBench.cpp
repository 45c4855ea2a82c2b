// What the main menu's windows cost: their first opening, the second one, and a frame in which nothing
// happens; then what a frame at the water costs, without and with its fullest window, and with a short and a
// long chat. Build with optimisation
// before you trust the figures.

#include "engine/ui/ScrollView.h"
#include "game/fishing/ui/FishCageWindow.h"
#include "game/fishing/ui/LocationUI.h"
#include "game/social/ChatSystem.h"
#include "game/support/GuildRecords.h"
#include "game/support/ScreenScene.h"
#include "game/ui/framework/UIManager.h"
#include "game/world/ui/MainMenuView.h"
#include "game/world/ui/UISystem.h"

#include "engine/render/Canvas.h"
#include "engine/ui/ListView.h"
#include "engine/world/WorldRenderer.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <functional>
#include <vector>

namespace {

// Runs the work once and gives the elapsed wall time in fractional milliseconds, so waiting inside
// the work counts as much as computing.
template <typename F>
double Milliseconds(const F& work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

/// Median and 99th percentile over ten seconds of play.
void PrintFrames(const char* name, const std::function<void()>& frame) {
    // With 600 sorted times, index 300 is the upper of the two middle values, and index 594 leaves
    // just five slower frames above it. Both indices are fixed, so they have to change together
    // with the loop's bound.
    std::vector<double> times;
    for (int i = 0; i < 600; ++i)
        times.push_back(Milliseconds(frame));
    std::sort(times.begin(), times.end());
    std::printf("%-28s %8.1f %8.1f\n", name, times[300], times[594]);
}

} // namespace

// The sections run on one scene and build on each other: the main menu's windows first, then the
// guild list, then the water, and the chat last. Each section tidies up what it opened before the
// next one measures.
int main() {
    game::test::ScreenScene scene;
    auto& manager = *game::UIManager::Instance();
    const auto canvas = engine::Canvas::ForImage(1280, 720);
    // Advances the game, lets the interface react, then draws the panel alone. The world is left
    // out, so these figures are about the windows.
    const auto frame = [&] {
        scene.Advance();
        engine::UserInterface::Instance()->Update();
        scene.Panel().Draw(*canvas);
    };
    // Also draws the world, and does so before the panel, because both share one canvas and the
    // interface has to end up on top.
    const auto fullFrame = [&] {
        scene.Advance();
        engine::UserInterface::Instance()->Update();
        engine::WorldRenderer::Of(*scene.scene).Draw(*canvas);
        scene.Panel().Draw(*canvas);
    };
    std::printf("%-28s %8s %8s %8s  ms\n", "", "first", "second", "idle");
    for (const auto& view : manager.Views()) {
        if (view.get() == manager.View<game::MainMenuView>())
            continue;
        // Index 0 is the first opening, index 1 the second. The loop below takes the slots by
        // reference, so the address of the slot tells which pass is running.
        double opening[2];
        for (double& time : opening) {
            // Switching the view and the one frame after it are timed together, since work put off
            // until the next update or draw belongs to the opening too. The second of waiting that
            // follows is not timed.
            time = Milliseconds([&] {
                manager.SetModalView(view.get());
                frame();
            });
            scene.Wait(1);
            // Goes home only after the first pass, so that the second opening is a real one. After
            // the second pass the window stays open, because the idle frame below is measured on
            // it.
            if (&time == &opening[0]) {
                manager.Home();
                scene.Wait(1);
            }
        }
        // An untimed frame first, so that drawing left over from the wait is not charged to the
        // idle figure.
        frame();
        const double idle = Milliseconds(frame);
        std::printf("%-28s %8.1f %8.1f %8.1f\n", view->Root().name.c_str(), opening[0], opening[1], idle);
        manager.Home();
        scene.Wait(1);
    }
    std::printf("\n%-28s %8s %8s  ms\n", "a frame of scrolling", "median", "99 %");
    scene.Click("guild-button");
    scene.Click(*scene.Panel().Root().FindAll("guild-tab").at(2));
    // Taken once for both sizes of the ranking. The cast is to a reference, so an element of
    // another type ends the bench with an exception instead of a null pointer.
    auto& guilds = dynamic_cast<engine::ListView&>(scene.Shown("guild-leaderboard-list")).Scroll();
    for (const int count : {20, 1000}) {
        scene.Receive(game::test::RankingAnswer(count));
        PrintFrames((std::to_string(count) + " guilds").c_str(), [&] {
            // Moves on by 11 a frame from wherever the list stands: 0, 11, up to 495 and 506, then
            // back to 0, as long as the list takes the offsets as given.
            guilds.SetOffset({0, guilds.Offset().y < 500 ? guilds.Offset().y + 11 : 0});
            frame();
        });
    }
    manager.Home();
    scene.Wait(1);
    std::printf("\n%-28s %8s %8s  ms\n", "a frame at the water", "median", "99 %");
    scene.GoFishing();
    scene.Click("rod-select-button1");
    PrintFrames("fishing", fullFrame);
    scene.Click("location-btn-fish-cage");
    PrintFrames("with the keep net", fullFrame);
    // The keep net has to go before the chat is measured, or its cost would be in those frames as
    // well.
    game::UISystem::Instance()->LocationUI()->Window<game::FishCageWindow>().Hide();

    auto& chat = *game::ChatSystem::Instance();
    scene.Click("chat-button");
    scene.Click("chat-btn-location");
    auto& lines = dynamic_cast<engine::ScrollView&>(scene.Shown("chat-list-textfield"));
    for (const int count : {50, 1000}) {
        const std::string name = "chat of " + std::to_string(count) + " lines, ";
        // Fills the list directly, so that the lines reach the chat window through the one timed
        // call of OnChatUpdate below and not one by one.
        chat.MessagesLocation.clear();
        for (int i = 0; i < count; ++i)
            chat.MessagesLocation.push_back("<color=yellow>Nora</color>: line " + std::to_string(i) +
                                            " of a long evening at the lake, with pikes and perches");
        std::printf("%-28s %8.1f\n", (name + "opened").c_str(), Milliseconds([&] {
                        chat.OnChatUpdate(game::ChatType::Location);
                        fullFrame();
                    }));
        float offset = 0;
        PrintFrames((name + "scrolled").c_str(), [&] {
            // Goes 7, 14, up to 798 and 805, then back to 0. Unlike the guild list it keeps its
            // own count and doesn't read the offset back.
            offset = offset > 800 ? 0 : offset + 7;
            lines.SetOffset({0, offset});
            fullFrame();
        });
        // Measures one line arriving on top of the 50 or 1000 already there. Comparing both sizes
        // shows whether the cost grows with the length of the chat.
        std::printf("%-28s %8.1f\n", (name + "one more").c_str(), Milliseconds([&] {
                        chat.AddMessage(game::ChatType::Location, "<color=yellow>Nora</color>: one more");
                        fullFrame();
                    }));
    }
}
