// What the main menu's windows cost: their first opening, the second one, and a frame in which nothing
// happens. Build with optimisation before you trust the figures.

#include "game/support/ScreenScene.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/menu/MainMenuView.h"

#include "engine/render/Canvas.h"

#include <chrono>
#include <cstdio>

namespace {

template <typename F>
double Milliseconds(const F& work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

} // namespace

int main() {
    game::test::ScreenScene scene;
    auto& manager = *game::UIManager::Instance();
    const auto canvas = engine::Canvas::ForImage(1280, 720);
    const auto frame = [&] {
        scene.Advance();
        engine::UserInterface::Instance()->Update();
        scene.Panel().Draw(*canvas);
    };
    std::printf("%-28s %8s %8s %8s  ms\n", "", "first", "second", "idle");
    for (const auto& view : manager.Views()) {
        if (view.get() == manager.MainMenuView())
            continue;
        double opening[2];
        for (double& time : opening) {
            time = Milliseconds([&] {
                manager.SetModalView(view.get());
                frame();
            });
            scene.Wait(1);
            if (&time == &opening[0]) {
                manager.Home();
                scene.Wait(1);
            }
        }
        frame();
        const double idle = Milliseconds(frame);
        std::printf("%-28s %8.1f %8.1f %8.1f\n", view->Root().name.c_str(), opening[0], opening[1], idle);
        manager.Home();
        scene.Wait(1);
    }
}
