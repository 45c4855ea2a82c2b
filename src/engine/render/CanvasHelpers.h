#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"
#include "engine/render/Canvas.h"
#include "engine/render/Image.h"
#include "engine/render/Matrix.h"

#include <SDL.h>

#include <cmath>

namespace engine {

inline SDL_Color ToSdl(Color color) {
    const Pixel pixel = Pixel::From(color);
    return {pixel.r, pixel.g, pixel.b, pixel.a};
}

/// Edges on whole pixels: neighbours still meet.
inline Rect Rounded(Rect area) {
    const float left = std::round(area.x), top = std::round(area.y);
    return {left, top, std::round(area.x + area.width) - left, std::round(area.y + area.height) - top};
}

inline Vec2 ScaleOf(const Matrix& matrix) {
    return {std::hypot(matrix.a, matrix.b), std::hypot(matrix.c, matrix.d)};
}

inline SDL_BlendMode Mode(Blend blend) {
    switch (blend) {
    case Blend::Add:
        return SDL_BLENDMODE_ADD;
    case Blend::Multiply:
        return SDL_BLENDMODE_MUL;
    case Blend::Normal:
        break;
    }
    return SDL_BLENDMODE_BLEND;
}

/// For textures that were drawn into, whose colours are multiplied by alpha already.
inline SDL_BlendMode PremultipliedMode() {
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                      SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                      SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

} // namespace engine
