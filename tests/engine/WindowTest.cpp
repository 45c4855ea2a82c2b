/*
 * Feeds made-up SDL events through Window::Pump and checks what reaches the text field, the key
 * state and the scene. The helpers put events on SDL's queue; a test pushes a batch, pumps the
 * window and then looks at the result. Input and panel come from the UiTest fixture and keep their
 * state between pumps, so later checks build on keys pressed earlier in the same test. The last
 * test does without the fixture and changes the process environment to see when a window can be
 * made at all.
 */
#include "engine/UiFixture.h"

#include "engine/scene/Scene.h"
#include "engine/ui/Ui.h"
#include "engine/ui/Window.h"

#include <gtest/gtest.h>

#include <SDL.h>

#include <cstdlib>
#include <map>
#include <stdexcept>

#ifdef __SANITIZE_ADDRESS__
#include <sanitizer/lsan_interface.h>
#endif

using namespace engine;

namespace {

// The modifier field stays zero, so a test that needs Ctrl has to press it with a key event of its
// own. SDL copies the event, so the local may end here.
void PushKey(SDL_Scancode code, Uint32 type, SDL_Keycode letter = 0) {
    SDL_Event event{};
    event.type = type;
    event.key.keysym.sym = letter;
    event.key.keysym.scancode = code;
    SDL_PushEvent(&event);
}

void PushText(const char* text) {
    SDL_Event event{};
    event.type = SDL_TEXTINPUT;
    SDL_strlcpy(event.text.text, text, sizeof event.text.text);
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

// The optional is empty until Paused is called, which tells a resumed scene from one that was told
// nothing.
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

    // At scale 0.5 the field of 400 × 100 covers 200 × 50 pixels, so (100, 25) is its middle.
    PushButton(SDL_MOUSEBUTTONDOWN, 100, 25);
    PushButton(SDL_MOUSEBUTTONUP, 100, 25);
    EXPECT_TRUE(window.Pump(input, panel));
    EXPECT_TRUE(field.HasFocus());
    EXPECT_TRUE(SDL_IsTextInputActive());

    PushText("Лещ");
    // A Cyrillic letter takes two bytes in UTF-8, so the backspace has to remove a whole
    // character, not a byte.
    PushKey(SDL_SCANCODE_BACKSPACE, SDL_KEYDOWN);
    PushKey(SDL_SCANCODE_F5, SDL_KEYDOWN);
    // The frame has to begin before the pump, because BeginFrame ends the presses of the frame
    // before; holds outlast it.
    input.BeginFrame();
    window.Pump(input, panel);
    EXPECT_EQ(field.Value(), "Ле");
    EXPECT_FALSE(input.IsPressed(Key::Backspace)) << "the field has taken it";
    EXPECT_TRUE(input.IsHeld(Key::Backspace));
    EXPECT_TRUE(input.IsPressed(Key::F5));
    input.BeginFrame();
    EXPECT_FALSE(input.IsPressed(Key::F5));
    EXPECT_TRUE(input.IsHeld(Key::F5));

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

TEST_F(UiTest, ShortcutsWorkWithEveryKeyboard) {
    Window window("test", 960, 540);
    auto& field = Place<TextField>(panel.AddLayer("test"), "field", 0, 0, 400, 100);
    field.Focus();
    // The first row matches by place and sign, the second by place alone, the third by sign alone;
    // any of these must select all.
    struct {
        SDL_Scancode place;
        SDL_Keycode sign;
        const char* text;
    } const selectAll[]{
        {SDL_SCANCODE_A, SDLK_a, "a"}, {SDL_SCANCODE_A, 0x444, "ф"}, {SDL_SCANCODE_Q, SDLK_a, "a"}};
    for (const auto& key : selectAll) {
        field.SetValue("Tench");
        PushKey(SDL_SCANCODE_LCTRL, SDL_KEYDOWN);
        PushKey(key.place, SDL_KEYDOWN, key.sign);
        PushText(key.text);
        PushKey(key.place, SDL_KEYUP, key.sign);
        PushKey(SDL_SCANCODE_LCTRL, SDL_KEYUP);
        window.Pump(input, panel);
        // The text that came while Ctrl was down must not be typed over the selection.
        EXPECT_EQ(field.Value(), "Tench");
        PushText("x");
        window.Pump(input, panel);
        EXPECT_EQ(field.Value(), "x") << "all was selected";
    }
    // AltGr writes, also where the system reports it as Ctrl and Alt.
    PushKey(SDL_SCANCODE_LCTRL, SDL_KEYDOWN);
    PushKey(SDL_SCANCODE_RALT, SDL_KEYDOWN);
    PushText("@");
    window.Pump(input, panel);
    EXPECT_EQ(field.Value(), "x@");
}

TEST(WindowTest, AScreenThatNobodySeesIsNone) {
#ifdef __SANITIZE_ADDRESS__
    const __lsan::ScopedDisabler drivers; // those that SDL tries leak
#endif
    // A null value records that the variable was not set; the last loop then unsets it again
    // rather than hand null to setenv.
    const std::map<const char*, const char*> kept{{"SDL_VIDEODRIVER", std::getenv("SDL_VIDEODRIVER")},
                                                  {"DISPLAY", std::getenv("DISPLAY")},
                                                  {"WAYLAND_DISPLAY", std::getenv("WAYLAND_DISPLAY")}};
    for (const auto& [name, value] : kept)
        unsetenv(name);
    EXPECT_THROW(Window("test", 960, 540), std::runtime_error);
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    EXPECT_NO_THROW(Window("test", 960, 540));
    for (const auto& [name, value] : kept)
        value ? setenv(name, value, 1) : unsetenv(name);
}
