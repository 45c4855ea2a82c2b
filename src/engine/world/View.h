#pragma once

#include "engine/base/Geometry.h"

namespace engine {

/// What a camera sees, and where on the picture: the way from world units (y up) to pixels (y down) and back.
struct View {
    Vec2 centre;     // in the world
    Rect pixels;     // of the screen or target
    float scale = 1; // pixels for one world unit

    [[nodiscard]] Vec2 ToPixels(Vec2 world) const {
        const Vec2 middle = pixels.Centre();
        return {middle.x + (world.x - centre.x) * scale, middle.y - (world.y - centre.y) * scale};
    }
    [[nodiscard]] Vec2 ToWorld(Vec2 pixel) const {
        const Vec2 middle = pixels.Centre();
        return {centre.x + (pixel.x - middle.x) / scale, centre.y - (pixel.y - middle.y) / scale};
    }
    /// Whether anything within `radius` of a point can be seen.
    [[nodiscard]] bool IsNear(Vec2 world, float radius) const {
        const Vec2 pixel = ToPixels(world);
        const float reach = radius * scale;
        return pixel.x + reach >= pixels.x && pixel.x - reach <= pixels.x + pixels.width &&
               pixel.y + reach >= pixels.y && pixel.y - reach <= pixels.y + pixels.height;
    }
};

} // namespace engine
