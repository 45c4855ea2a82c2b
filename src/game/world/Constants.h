#pragma once

#include "engine/base/Geometry.h"

namespace game {

/// Numbers of the catch that more than one class uses.
struct Constants {
    static constexpr int FISH_EXPERIENCE_DEFAULT = 7;
    static constexpr float FISH_TIME_TO_BAIT_DEPENDING_ON_TIME_OF_DAY = 5; // seconds
    static constexpr int SELECT_SKILLS_COUNT = 3;
    static constexpr float SHORE = -4.8f; // a fish at this height or below is landed
};

/// The water in world units, and its grid of depths.
namespace field {
inline constexpr float kHalfWidth = 11.5f;
inline constexpr float kHalfHeight = 6.5f;
inline constexpr int kCells = 20; // columns as well as rows
inline constexpr float kCellWidth = 1.15f;
inline constexpr float kCellHeight = 0.65f;
inline constexpr float kFarthestWater = 2.6f; // seen below the horizon
} // namespace field

} // namespace game
