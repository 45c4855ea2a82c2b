/*
 * Gives a mask's window as an upright rectangle in the world, and finds the mask that applies to
 * an object.
 */
#include "engine/world/SpriteMask.h"

#include "engine/scene/SceneObject.h"

#include <algorithm>

namespace engine {

// Takes the extremes of all four corners, since after a turn or a negative scale any of them may
// be the lowest or leftmost. A 2 by 1 window given a quarter turn becomes 1 by 2.
Rect SpriteMask::Bounds() const {
    const Vec2 start = Object().ToWorld({window.x, window.y});
    Vec2 low = start, high = start;
    for (const Vec2 corner :
         {Vec2{window.x + window.width, window.y}, Vec2{window.x, window.y + window.height},
          Vec2{window.x + window.width, window.y + window.height}}) {
        const Vec2 point = Object().ToWorld(corner);
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

// Starts at the parent, so a mask on the object itself doesn't count; one that is switched off is
// passed over and the search goes on upwards.
const SpriteMask* SpriteMask::Above(const SceneObject& object) {
    for (const auto* above = object.Parent(); above; above = above->Parent())
        if (const auto* mask = above->Get<SpriteMask>(); mask && mask->IsEnabled())
            return mask;
    return nullptr;
}

} // namespace engine
