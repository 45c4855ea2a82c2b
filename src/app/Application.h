#pragma once

#include "Arguments.h"

#include "engine/scene/Scene.h"

#include <memory>

namespace engine {
class Canvas;
class Script;
class UserInterface;
class Window;
} // namespace engine

class ScriptedAngler;

/// The running program: builds the scene, turns the main loop, draws, plays scripts. The same with and
/// without a window.
class Application {
public:
    explicit Application(Arguments arguments);
    ~Application();

    /// Until the player leaves or the script has ended. The program's exit code.
    int Run();
    /// Stands still while nothing moves.
    [[nodiscard]] int FramesDrawn() const { return framesDrawn_; }

private:
    void OpenWindow();
    void BuildScene();
    void AddScriptCommands();
    /// Moves the game by so many real seconds, in steps of a frame's length when it runs faster than real
    /// time.
    void Advance(double realSeconds);
    /// In seconds: the display's own frame, as far as it makes sense.
    [[nodiscard]] double ShortestFrame() const;
    /// Whether there is something new to see, in the world or in the user interface.
    [[nodiscard]] bool HasChanged();
    void Draw();
    void DrawAll(engine::Canvas& canvas);
    bool SaveScreenshot(const std::string& path);

    Arguments arguments_;
    std::unique_ptr<engine::Scene> scene_;
    engine::UserInterface* userInterface_ = nullptr;
    std::unique_ptr<engine::Window> window_;
    std::unique_ptr<engine::Canvas> image_; // instead of a window
    std::unique_ptr<engine::Script> script_;
    std::unique_ptr<ScriptedAngler> angler_;
    int framesDrawn_ = 0;
    bool isLeaving_ = false;
};
