#pragma once

#include "engine/render/Canvas.h"

#include <array>
#include <memory>
#include <string>

struct SDL_Cursor;
struct SDL_Window;
union SDL_Event;

namespace engine {

class Image;
class Input;
class Panel;

/// The program's window with its canvas; hands the system's events to `Input`. The scene pauses while another
/// window has the player's attention.
class Window {
public:
    /// Throws when there is no display.
    Window(const std::string& title, int width, int height);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    /// Once a frame, before everything else. False when the player closed the window.
    bool Pump(Input& input, Panel& panel);
    [[nodiscard]] Canvas& GetCanvas() { return *canvas_; }
    /// In pixels.
    [[nodiscard]] Vec2 Size() const;
    void SetFullScreen(bool isFullScreen);
    /// Shown in the task bar.
    void SetIcon(Image icon);
    [[nodiscard]] int RefreshRate() const; // 0: unknown

private:
    void Handle(const SDL_Event& event, Input& input, Panel& panel);
    /// A minimised window hears of no release. SDL then takes the button for held and passes over the next
    /// press.
    void FindMissedPress(Input& input);
    void ShowCursor(const Panel& panel);

    SDL_Window* window_ = nullptr;
    std::unique_ptr<Canvas> canvas_;
    std::array<SDL_Cursor*, 3> cursors_{}; // by `PointerShape`
    int cursor_ = -1;
    bool isClosed_ = false;
    bool isTyping_ = false;
    bool isHeldAway_ = false; // the left button, when the player went elsewhere
    bool isReleaseMissed_ = false;
};

} // namespace engine
