/*
 * Drives the game through its own interface: finds elements by name, turns them into pointer input
 * and lets time run until the screens have reacted. The constructors slip the panel and the
 * screens into the scene that GameScene builds. Lookups rest on FindShown, clicks end in ClickAt,
 * and Wait alternates scene steps with interface updates. GoFishing is made of such clicks and
 * needs the main menu to be open.
 */
#include "game/support/ScreenScene.h"

#include "engine/render/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/world/WorldRenderer.h"
#include "game/AddScreens.h"
#include "game/ui/framework/UIManager.h"
#include "game/world/Game.h"
#include "game/world/ui/MainMenuView.h"
#include "game/world/ui/MenuPanels.h"

#include <stdexcept>

namespace game::test {
namespace {

GameSceneOptions WithScreens(engine::Vec2 windowSize, GameSceneOptions options = {}) {
    // Captures the size by value, since this runs after the function has returned. It replaces an
    // `addScreens` that the caller has set.
    options.addScreens = [windowSize](engine::Scene& scene) {
        scene.Add<engine::UserInterface>("UserInterface").GetPanel().SetWindowSize(windowSize);
        engine::WorldRenderer::Of(scene).SetScreenSize(windowSize);
        return AddScreens(scene);
    };
    return options;
}

} // namespace

ScreenScene::ScreenScene(GameSceneOptions options, engine::Vec2 windowSize)
    : GameScene(WithScreens(windowSize, std::move(options))), windowSize_(windowSize) {}

// The options are copied, not moved, because `serverUrl` is still read below.
ScreenScene::ScreenScene(engine::Json load, engine::Vec2 windowSize, GameSceneOptions options)
    : GameScene(WithScreens(windowSize, options)), windowSize_(windowSize) {
    if (options.serverUrl.empty())
        Load(load);
    const auto isMenuOpen = [] {
        return UIManager::Instance()->View<MainMenuView>()->ImportantButtonsView().Root().IsShown();
    };
    if (!WaitUntil(isMenuOpen, std::chrono::seconds(60)))
        throw std::runtime_error("the main menu doesn't open");
    Wait(1);
}

void ScreenScene::Wait(double seconds) {
    for (double passed = 0; passed < seconds; passed += engine::Scene::kFixedStep) {
        Advance();
        engine::UserInterface::Instance()->Update();
    }
}

engine::Element* ScreenScene::FindShown(const std::string& path) const {
    engine::Element* below = &Panel().Root();
    // Takes one name per round. In "outer/inner" the first slash is at 5, so "outer" is looked up
    // and `from` becomes 6; the second round ends at 11, and 12 stops the loop. Only the first
    // shown match is followed: when it has no shown "inner", the result is null even if another
    // "outer" has one.
    for (std::size_t from = 0; from <= path.size();) {
        const auto slash = std::min(path.find('/', from), path.size());
        engine::Element* found = nullptr;
        for (auto* element : below->FindAll(path.substr(from, slash - from)))
            if (!found && element->IsShown())
                found = element;
        if (!found)
            return nullptr;
        below = found;
        from = slash + 1;
    }
    return below;
}

engine::Element& ScreenScene::Shown(const std::string& path) const {
    engine::Element* found = FindShown(path);
    if (!found)
        throw std::runtime_error("not on the screen: " + path);
    return *found;
}

std::string ScreenScene::Text(const std::string& path) const {
    return dynamic_cast<engine::Label&>(Shown(path)).Text();
}

void ScreenScene::Click(engine::Element& element, int times) {
    // Elements may have been added or moved since the last frame, and the centre below depends on
    // a current layout.
    Panel().ForceLayout();
    ClickAt(element.WorldBound().Centre(), element.name, times);
}

void ScreenScene::ClickAt(engine::Vec2 onPanel, const std::string& name, int times) {
    auto& input = engine::UserInterface::Instance()->GetInput();
    const engine::Vec2 place = Panel().ToScreen(onPanel);
    // The far edges count as outside: at a width of 1280, x must stay below 1280.
    if (place.x < 0 || place.y < 0 || place.x >= windowSize_.x || place.y >= windowSize_.y)
        throw std::runtime_error("outside the window: " + name);
    // All the clicks fall into the same step, because time runs only after the loop.
    for (int i = 0; i < times; ++i) {
        input.BeginFrame();
        input.MovePointer(place);
        input.PressPointer();
        input.ReleasePointer();
    }
    // Exactly one step, in which the interface meets the input before BeginFrame starts a new
    // frame.
    Wait(engine::Scene::kFixedStep);
    input.BeginFrame(); // one click, not one a frame
    Wait(0.8);
}

void ScreenScene::PressEscape() {
    auto& input = engine::UserInterface::Instance()->GetInput();
    input.BeginFrame();
    input.PressKey(engine::Key::Escape);
    input.ReleaseKey(engine::Key::Escape);
    Wait(0.02);
    input.BeginFrame();
    Wait(0.5);
}

void ScreenScene::GoFishing(std::size_t place) {
    Click("fishing-button");
    // A place past the last one throws from `at`.
    Click(*Shown("LocationSelectionScreen").FindAll("location-container").at(place));
    if (!WaitUntil([] { return Game::Instance()->IsFishing(); }))
        throw std::runtime_error("the water isn't reached");
    Wait(1);
}

void ScreenScene::SavePicture(const std::string& path) {
    auto canvas = engine::Canvas::ForImage(static_cast<int>(windowSize_.x), static_cast<int>(windowSize_.y));
    canvas->Clear();
    engine::WorldRenderer::Of(*scene).Draw(*canvas);
    Panel().Draw(*canvas);
    if (!canvas->SavePng(path))
        throw std::runtime_error("can't write " + path);
}

} // namespace game::test
