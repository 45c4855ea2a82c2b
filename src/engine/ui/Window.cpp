/*
 * Opens the game's window through SDL and turns its events into calls on `Input`. `Pump` hands
 * every waiting event to `Handle`, looks for a press that SDL did not report, and then brings the
 * cursor's shape and SDL's text input in line with the panel. Losing the focus releases what is
 * held and pauses the current scene; getting it back resumes the scene. The canvas, the cursors
 * and the SDL window end in the destructor, in that order.
 */
#include "engine/ui/Window.h"

#include "engine/render/Image.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Input.h"
#include "engine/ui/Panel.h"

#include <SDL.h>

#include <stdexcept>
#include <string_view>

namespace engine {
namespace {

void PauseScene(bool isPaused) {
    if (auto* scene = Scene::Current())
        scene->SetPaused(isPaused);
}

/// By its letter, as a French player looks for A where an English one has Q; by its place where it writes
/// none of these letters, as with a Russian layout.
Key KeyOf(const SDL_Keysym& pressed) {
    // SDL numbers the letters in a row from `SDLK_a`, and `Key` has to do so from `A`: `SDLK_c`
    // gives `A` plus 2. The digits and function keys below need the same order.
    if (pressed.sym >= SDLK_a && pressed.sym <= SDLK_z)
        return static_cast<Key>(static_cast<int>(Key::A) + pressed.sym - SDLK_a);
    const SDL_Scancode code = pressed.scancode;
    if (code >= SDL_SCANCODE_A && code <= SDL_SCANCODE_Z)
        return static_cast<Key>(static_cast<int>(Key::A) + code - SDL_SCANCODE_A);
    // Digits go by place, so the top row gives them on a French layout too, where it writes other
    // signs without Shift. SDL puts 0 after 9, so it stands in the table.
    if (code >= SDL_SCANCODE_1 && code <= SDL_SCANCODE_9)
        return static_cast<Key>(static_cast<int>(Key::Digit1) + code - SDL_SCANCODE_1);
    if (code >= SDL_SCANCODE_F1 && code <= SDL_SCANCODE_F12)
        return static_cast<Key>(static_cast<int>(Key::F1) + code - SDL_SCANCODE_F1);
    constexpr std::pair<SDL_Scancode, Key> kOthers[] = {{SDL_SCANCODE_0, Key::Digit0},
                                                        {SDL_SCANCODE_BACKSPACE, Key::Backspace},
                                                        {SDL_SCANCODE_TAB, Key::Tab},
                                                        {SDL_SCANCODE_RETURN, Key::Return},
                                                        {SDL_SCANCODE_ESCAPE, Key::Escape},
                                                        {SDL_SCANCODE_AC_BACK, Key::Escape},
                                                        {SDL_SCANCODE_SPACE, Key::Space},
                                                        {SDL_SCANCODE_DELETE, Key::Delete},
                                                        {SDL_SCANCODE_KP_ENTER, Key::KeypadEnter},
                                                        {SDL_SCANCODE_UP, Key::Up},
                                                        {SDL_SCANCODE_DOWN, Key::Down},
                                                        {SDL_SCANCODE_LEFT, Key::Left},
                                                        {SDL_SCANCODE_RIGHT, Key::Right},
                                                        {SDL_SCANCODE_INSERT, Key::Insert},
                                                        {SDL_SCANCODE_HOME, Key::Home},
                                                        {SDL_SCANCODE_END, Key::End},
                                                        {SDL_SCANCODE_PAGEUP, Key::PageUp},
                                                        {SDL_SCANCODE_PAGEDOWN, Key::PageDown},
                                                        {SDL_SCANCODE_LSHIFT, Key::Shift},
                                                        {SDL_SCANCODE_RSHIFT, Key::Shift},
                                                        {SDL_SCANCODE_LCTRL, Key::Control},
                                                        {SDL_SCANCODE_RCTRL, Key::Control},
                                                        {SDL_SCANCODE_LALT, Key::Alt},
                                                        {SDL_SCANCODE_RALT, Key::Alt}};
    for (const auto& [known, key] : kOthers)
        if (known == code)
            return key;
    return Key::None;
}

/// Without a screen SDL draws into memory, unasked.
bool HasDisplay() {
    // Asks SDL for its current driver, so video has to be started first. If a hint or the
    // environment names a driver, even one that draws into memory is accepted, so the game can run
    // without a screen on request.
    return SDL_GetHint(SDL_HINT_VIDEODRIVER) || std::string_view(SDL_GetCurrentVideoDriver()) != "offscreen";
}

PointerButton ButtonOf(Uint8 button) {
    return button == SDL_BUTTON_RIGHT    ? PointerButton::Right
           : button == SDL_BUTTON_MIDDLE ? PointerButton::Middle
                                         : PointerButton::Left;
}

} // namespace

Window::Window(const std::string& title, int width, int height) {
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        throw std::runtime_error(std::string("no display: ") + SDL_GetError());
    if (!HasDisplay()) {
        // A constructor that throws gets no destructor call, so the start of video is undone by
        // hand.
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw std::runtime_error("no display: nobody would see the game");
    }
    // SDL reads this when a texture is made, so it is set before the canvas exists.
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    window_ = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                               SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    canvas_ = window_ ? Canvas::ForWindow(window_) : nullptr;
    if (!canvas_)
        throw std::runtime_error(std::string("can't open a window: ") + SDL_GetError());
    SDL_SetWindowMinimumSize(window_, 640, 360);
    // SDL can have text input on from the start; `Pump` turns it on when the panel begins to take
    // text.
    SDL_StopTextInput();
}

Window::~Window() {
    // The canvas draws into the window and the cursors belong to the video subsystem, so they go
    // first and the subsystem last.
    canvas_.reset();
    for (SDL_Cursor* cursor : cursors_)
        SDL_FreeCursor(cursor);
    SDL_DestroyWindow(window_);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

Vec2 Window::Size() const {
    return canvas_->Size();
}

void Window::SetFullScreen(bool isFullScreen) {
    SDL_SetWindowFullscreen(window_, isFullScreen ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
}

// The surface borrows the image's pixels rather than copying them; `icon` is held by value and
// outlives it. The row length given here needs rows without gaps between them.
void Window::SetIcon(Image icon) {
    constexpr int kBytes = sizeof(Pixel);
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(
        icon.Row(0), icon.Width(), icon.Height(), 8 * kBytes, icon.Width() * kBytes, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(window_, surface); // copies it
    SDL_FreeSurface(surface);
}

int Window::RefreshRate() const {
    SDL_DisplayMode mode;
    return SDL_GetWindowDisplayMode(window_, &mode) == 0 ? mode.refresh_rate : 0;
}

bool Window::Pump(Input& input, Panel& panel) {
    panel.SetWindowSize(Size());
    SDL_Event event;
    while (SDL_PollEvent(&event))
        Handle(event, input, panel);
    if (isHeldAway_)
        FindMissedPress(input);
    ShowCursor(panel);
    if (panel.IsTyping() != isTyping_) {
        isTyping_ = !isTyping_;
        isTyping_ ? SDL_StartTextInput() : SDL_StopTextInput();
    }
    if (isTyping_) {
        // Where an input method shows its suggestions.
        const Rect field = panel.Focused()->WorldBound();
        const Vec2 corner = panel.ToScreen({field.x, field.y}), size = panel.ToScreen(field.Size());
        const SDL_Rect area{static_cast<int>(corner.x), static_cast<int>(corner.y), static_cast<int>(size.x),
                            static_cast<int>(size.y)};
        SDL_SetTextInputRect(&area);
    }
    return !isClosed_;
}

void Window::Handle(const SDL_Event& event, Input& input, Panel& panel) {
    // Pointer positions come in window units, which a dense display has fewer of than pixels.
    int width = 1, height = 1;
    SDL_GetWindowSize(window_, &width, &height);
    // A window 1280 wide with 2560 pixels has a density of 2, so a pointer at 100, 50 reaches
    // `Input` as 200, 100.
    const Vec2 density{Size().x / static_cast<float>(width), Size().y / static_cast<float>(height)};
    const auto move = [&](int x, int y) {
        input.MovePointer(Vec2{static_cast<float>(x), static_cast<float>(y)} * density);
    };
    switch (event.type) {
    case SDL_QUIT:
        isClosed_ = true;
        break;
    case SDL_RENDER_TARGETS_RESET:
    case SDL_RENDER_DEVICE_RESET:
        // A reset can lose what the graphics device held, so kept textures are dropped and the
        // panel is asked to draw again.
        canvas_->ForgetTextures();
        panel.RequestDraw();
        break;
    case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) {
            // Has to be read before `ReleaseAll` lets go of the button. `Pump` calls
            // `FindMissedPress` only while this is set.
            isHeldAway_ = input.IsHeld(PointerButton::Left);
            isReleaseMissed_ = false;
            input.ReleaseAll();
            PauseScene(true);
        } else if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) {
            PauseScene(false);
        } else if (event.window.event == SDL_WINDOWEVENT_LEAVE) {
            input.LeaveWindow();
        } else if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) {
            panel.SetWindowSize(Size());
        } else if (event.window.event == SDL_WINDOWEVENT_EXPOSED) {
            panel.RequestDraw();
        }
        break;
    case SDL_MOUSEMOTION:
        // SDL reports touches as mouse events too and marks them with this id.
        input.SetTouch(event.motion.which == SDL_TOUCH_MOUSEID);
        move(event.motion.x, event.motion.y);
        break;
    case SDL_MOUSEBUTTONDOWN:
        input.SetTouch(event.button.which == SDL_TOUCH_MOUSEID);
        // A finger comes down without moving there first, so the position is set before the press.
        move(event.button.x, event.button.y);
        input.PressPointer(ButtonOf(event.button.button));
        break;
    case SDL_MOUSEBUTTONUP:
        move(event.button.x, event.button.y);
        if (event.button.button == SDL_BUTTON_LEFT)
            isHeldAway_ = false;
        input.ReleasePointer(ButtonOf(event.button.button));
        if (input.IsTouch())
            input.LeaveWindow(); // a finger that is gone hovers over nothing
        break;
    case SDL_MOUSEWHEEL:
        // Touchpads turn by fractions, which the whole-number fields would drop.
        input.TurnWheel({event.wheel.preciseX, event.wheel.preciseY});
        break;
    case SDL_KEYDOWN:
        if (const Key key = KeyOf(event.key.keysym); key != Key::None)
            input.PressKey(key);
        break;
    case SDL_KEYUP:
        if (const Key key = KeyOf(event.key.keysym); key != Key::None)
            input.ReleaseKey(key);
        break;
    case SDL_TEXTINPUT:
        // With Ctrl a key is an order, and yet some layouts send its letter. AltGr counts as Ctrl and Alt.
        if (!input.IsHeld(Key::Control) || input.IsHeld(Key::Alt))
            input.TypeText(event.text.text);
        break;
    case SDL_TEXTEDITING:
        input.ComposeText(event.edit.text);
        break;
    default:
        break;
    }
}

// SDL can miss that the button was let go while another window had the focus. It then takes the
// button as still held and sends no event for the next press, so the click that comes back would
// be lost. What SDL knows is compared with the system's state: known as held but not held is a
// missed release, which is remembered; held again after that, with mouse and keyboard both on this
// window, is the new press.
void Window::FindMissedPress(Input& input) {
    const bool isKnownAsHeld = SDL_GetMouseState(nullptr, nullptr) & SDL_BUTTON_LMASK;
    const bool isHeld = SDL_GetGlobalMouseState(nullptr, nullptr) & SDL_BUTTON_LMASK;
    isReleaseMissed_ = isReleaseMissed_ || (isKnownAsHeld && !isHeld);
    if (!isReleaseMissed_ || !isHeld || SDL_GetMouseFocus() != window_ || SDL_GetKeyboardFocus() != window_)
        return;
    isHeldAway_ = false;
    input.PressPointer();
}

void Window::ShowCursor(const Panel& panel) {
    const auto shape = static_cast<std::size_t>(panel.Cursor());
    if (cursor_ == static_cast<int>(shape))
        return;
    cursor_ = static_cast<int>(shape);
    // The order has to follow the values of `panel.Cursor()`, which index both this table and
    // `cursors_`.
    constexpr SDL_SystemCursor kShapes[] = {SDL_SYSTEM_CURSOR_ARROW, SDL_SYSTEM_CURSOR_HAND,
                                            SDL_SYSTEM_CURSOR_IBEAM};
    // A shape is made when first needed and kept. If that fails, the old cursor stays, and the
    // next try comes only after the shape has changed.
    if (!cursors_[shape])
        cursors_[shape] = SDL_CreateSystemCursor(kShapes[shape]);
    if (cursors_[shape])
        SDL_SetCursor(cursors_[shape]);
}

} // namespace engine
