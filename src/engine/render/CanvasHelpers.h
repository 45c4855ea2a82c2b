/*
 * Small conversions from the engine's colours, rectangles, matrices and blends to what SDL takes,
 * shared by the canvas's sources. The body of `Canvas::Note` is here too, since a template must be
 * visible wherever it is called.
 */
#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"
#include "engine/render/Canvas.h"
#include "engine/render/Image.h"
#include "engine/render/Matrix.h"

#include <SDL.h>

#include <cmath>
#include <cstring>
#include <type_traits>

namespace engine {

inline SDL_Color ToSdl(Color color) {
    const Pixel pixel = Pixel::From(color);
    return {pixel.r, pixel.g, pixel.b, pixel.a};
}

/// Edges on whole pixels: neighbours still meet.
inline Rect Rounded(Rect area) {
    // The far edge is rounded, not the width: 0.4 with width 10.2 ends at 11, just where a
    // neighbour starting at 10.6 begins.
    const float left = std::round(area.x), top = std::round(area.y);
    return {left, top, std::round(area.x + area.width) - left, std::round(area.y + area.height) - top};
}

// Lengths of the two transformed axes: a turn leaves them alone, and a mirroring is lost, as they
// are never negative.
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
    // The source's colour counts in full; multiplied by alpha once more, soft edges would turn
    // dark.
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                      SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                      SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

/// Plain values only, without gaps between their members.
template <typename... Values>
void Canvas::Note(const Values&... values) {
    const auto mix = [this](const auto& value) {
        static_assert(std::is_trivially_copyable_v<std::remove_cvref_t<decltype(value)>>);
        unsigned char bytes[sizeof value];
        std::memcpy(bytes, &value, sizeof value);
        for (const unsigned char byte : bytes)
            noted_ = (noted_ ^ byte) * 0x100000001b3; // FNV-1a
    };
    // State counts as well: the same call under another transform, alpha or clip looks different
    // and must change the number.
    mix(transforms_.back());
    mix(alphas_.back());
    if (!clips_.empty())
        mix(clips_.back());
    (mix(values), ...);
}

} // namespace engine
