#pragma once

namespace game {

/// The far shore of the place where the player fishes: no fish swims beyond it.
struct WaterEdge {
    /// Its height at this distance from the middle, in world units.
    [[nodiscard]] static float FarShoreAt(float x);
};

} // namespace game
