#pragma once

#include "engine/base/Geometry.h"

namespace game {

class Location;

/// The water of a place as the player sees it: its border has only five corners, the drawn shoreline knows
/// the bays between them. Casts and fish ask here.
struct OpenWater {
    [[nodiscard]] static bool Contains(const Location& location, engine::Vec2 point);
    /// Before the bank it is too shallow to cast, though fish come through.
    [[nodiscard]] static bool TakesCast(const Location& location, engine::Vec2 point);
};

} // namespace game
