#pragma once

#include "art/groups/Group.h"

#include <SDL.h>

#include <memory>
#include <string>

namespace art {

struct FreeSurface {
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, FreeSurface>;

/// Draws SVG text as large as fits into the given size; a height of 0 means as high as it gets.
Surface Rasterise(const std::string& svg, int width, int height = 0);

/// Any sprite as large as fits into the given size.
Surface Render(const Sprite& sprite, int width, int height = 0);

/// The contents of picture files.
std::string EncodeWebp(const SDL_Surface& picture);
std::string EncodePng(const Bitmap& bitmap);

} // namespace art
