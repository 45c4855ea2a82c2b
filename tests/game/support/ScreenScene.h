#pragma once

#include "engine/ui/UserInterface.h"
#include "game/support/GameScene.h"

#include <string>

namespace game::test {

/// The whole game with its screens and no window: clicks come from the test, pictures go to files.
class ScreenScene : public GameScene {
public:
    /// `load`: the player's tables, unless the options name a real server. Returns when the main menu is
    /// open.
    explicit ScreenScene(engine::Json load = MakeFullLoad(), engine::Vec2 windowSize = {1280, 720},
                         GameSceneOptions options = {});

    /// From the very start, whatever comes first.
    ScreenScene(GameSceneOptions options, engine::Vec2 windowSize);

    [[nodiscard]] engine::Panel& Panel() const { return *engine::Panel::Current(); }
    /// The first one of this name that is shown; "outer/inner" is looked up below the outer one. Null without
    /// one.
    [[nodiscard]] engine::Element* FindShown(const std::string& path) const;
    [[nodiscard]] bool IsShown(const std::string& path) const { return FindShown(path) != nullptr; }
    /// Throws when there is none.
    [[nodiscard]] engine::Element& Shown(const std::string& path) const;
    [[nodiscard]] std::string Text(const std::string& path) const;
    /// With the pointer, as a player would; then time for what slides and pops.
    void Click(const std::string& path, int times = 1) { Click(Shown(path), times); }
    void Click(engine::Element& element, int times = 1);
    /// On the reference canvas; the name is for the complaint when that is outside.
    void ClickAt(engine::Vec2 onPanel, const std::string& name = {}, int times = 1);
    /// Then time for what closes.
    void PressEscape();
    void Wait(double seconds);
    /// From the main menu to one of the base's places, counted from 0.
    void GoFishing(std::size_t place = 0);
    /// As a PNG.
    void SavePicture(const std::string& path);

private:
    engine::Vec2 windowSize_;
};

} // namespace game::test
