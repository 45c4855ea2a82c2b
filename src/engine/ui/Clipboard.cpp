/*
 * Keeps the last text set here as well, for when SDL's video part is not running or the system's
 * clipboard holds no text.
 */
#include "engine/ui/Clipboard.h"

#include <SDL.h>

namespace engine {
namespace {
std::string own;
} // namespace

void Clipboard::Set(const std::string& text) {
    own = text;
    if (SDL_WasInit(SDL_INIT_VIDEO))
        SDL_SetClipboardText(text.c_str());
}

std::string Clipboard::Get() {
    if (!SDL_WasInit(SDL_INIT_VIDEO) || !SDL_HasClipboardText())
        return own;
    // SDL hands over memory that must go back through SDL_free.
    char* text = SDL_GetClipboardText();
    std::string result = text ? text : "";
    SDL_free(text);
    return result;
}

} // namespace engine
