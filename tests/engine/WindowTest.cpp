#include "engine/UiFixture.h"

#include "engine/scene/Scene.h"
#include "engine/ui/Ui.h"
#include "engine/ui/Window.h"

#include <gtest/gtest.h>

#include <SDL.h>

using namespace engine;

namespace {

void PushKey(SDL_Scancode code, Uint32 type) {
    SDL_Event event{};
    event.type = type;
    event.key.keysym.scancode = code;
    SDL_PushEvent(&event);
}

void PushButton(Uint32 type, int x, int y) {
    SDL_Event event{};
    event.type = type;
    event.button.button = SDL_BUTTON_LEFT;
    event.button.x = x;
    event.button.y = y;
    SDL_PushEvent(&event);
}

void PushWindowEvent(SDL_WindowEventID id) {
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = id;
    SDL_PushEvent(&event);
}

struct PauseListener : Component {
    void Paused(bool value) override { isPaused = value; }
    std::optional<bool> isPaused;
};

} // namespace

TEST_F(UiTest, TheWindowHandsEventsToInputAndPanel) {
    Window window("test", 960, 540);
    window.Pump(input, panel);
    EXPECT_EQ(panel.Scale(), 0.5f);
    auto& field = Place<TextField>(panel.AddLayer("test"), "field", 0, 0, 400, 100);
    panel.Update(0);

    PushButton(SDL_MOUSEBUTTONDOWN, 100, 25);
    PushButton(SDL_MOUSEBUTTONUP, 100, 25);
    EXPECT_TRUE(window.Pump(input, panel));
    EXPECT_TRUE(field.HasFocus());
    EXPECT_TRUE(SDL_IsTextInputActive());

    SDL_Event typed{};
    typed.type = SDL_TEXTINPUT;
    SDL_strlcpy(typed.text.text, "Лещ", sizeof typed.text.text);
    SDL_PushEvent(&typed);
    PushKey(SDL_SCANCODE_BACKSPACE, SDL_KEYDOWN);
    input.BeginFrame();
    window.Pump(input, panel);
    EXPECT_EQ(field.Value(), "Ле");
    EXPECT_TRUE(input.IsPressed(Key::Backspace));
    input.BeginFrame();
    EXPECT_FALSE(input.IsPressed(Key::Backspace));
    EXPECT_TRUE(input.IsHeld(Key::Backspace));

    Scene scene;
    const auto& game = scene.Add<PauseListener>("game");
    scene.Advance(0);
    PushWindowEvent(SDL_WINDOWEVENT_FOCUS_LOST);
    window.Pump(input, panel);
    EXPECT_EQ(game.isPaused, true);
    PushWindowEvent(SDL_WINDOWEVENT_FOCUS_GAINED);
    window.Pump(input, panel);
    EXPECT_EQ(game.isPaused, false);
    EXPECT_FALSE(input.IsHeld(Key::Backspace)) << "nobody will tell that it was released";

    panel.Draw(window.GetCanvas());
    window.GetCanvas().Present();
    SDL_Event quit{};
    quit.type = SDL_QUIT;
    SDL_PushEvent(&quit);
    EXPECT_FALSE(window.Pump(input, panel));
}
