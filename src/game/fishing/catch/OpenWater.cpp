#include "game/fishing/catch/OpenWater.h"

#include "game/world/Location.h"

#include <algorithm>
#include <cmath>

namespace game {

namespace {

float Wetness(const Location::DepthGrid& depths, int column, int row) {
    const auto cell = [](int position) {
        return static_cast<std::size_t>(std::clamp(position, 0, field::kCells - 1));
    };
    return depths[cell(column)][cell(row)] > field::kShoreDepth ? 1.0f : 0.0f;
}

} // namespace

bool OpenWater::Contains(const Location& location, engine::Vec2 point) {
    const bool isOnChart = std::abs(point.x) < field::kHalfWidth && std::abs(point.y) < field::kHalfHeight;
    if (location.IsWater(point) || !location.DepthMap() || !isOnChart)
        return location.IsWater(point);
    // Between the middles of four cells the shore runs slanting.
    const float x = (point.x + field::kHalfWidth) / field::kCellWidth - 0.5f;
    const float y = (field::kHalfHeight - point.y) / field::kCellHeight - 0.5f;
    const int column = static_cast<int>(std::floor(x)), row = static_cast<int>(std::floor(y));
    const auto across = [&](int ofRow) {
        return engine::Lerp(Wetness(*location.DepthMap(), column, ofRow),
                            Wetness(*location.DepthMap(), column + 1, ofRow), x - std::floor(x));
    };
    return engine::Lerp(across(row), across(row + 1), y - std::floor(y)) > 0.5f;
}

} // namespace game
