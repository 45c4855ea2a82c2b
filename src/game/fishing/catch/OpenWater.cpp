#include "game/fishing/catch/OpenWater.h"

#include "game/world/Location.h"

#include <algorithm>
#include <cmath>

namespace game {

namespace {

/// Far things are small: there a float keeps less distance to the land.
constexpr float kMargin = 0.08f;
constexpr float kMarginByNearness = 0.03f; // more for each unit towards the bank

/// Whoever looks straight down from a point of the land to his own feet crosses the shore once, or three
/// times.
bool IsAshore(const std::vector<engine::Vec2>& shoreline, engine::Vec2 point) {
    bool isAshore = false;
    for (std::size_t i = 0; i + 1 < shoreline.size(); ++i) {
        const engine::Vec2 a = shoreline[i], b = shoreline[i + 1];
        if ((a.x <= point.x) != (b.x <= point.x))
            isAshore = isAshore != (engine::Lerp(a.y, b.y, (point.x - a.x) / (b.x - a.x)) < point.y);
    }
    return isAshore;
}

} // namespace

bool OpenWater::Contains(const Location& location, engine::Vec2 point) {
    const bool isOnChart = std::abs(point.x) < field::kHalfWidth && std::abs(point.y) < field::kHalfHeight;
    if (location.IsWater(point) || !location.DepthMap() || !isOnChart)
        return location.IsWater(point);
    const auto& data = *location.Data;
    const float margin = kMargin + kMarginByNearness * (field::kFarthestWater - point.y);
    const auto isLand = [&](engine::Vec2 aside) { return IsAshore(data.Shoreline, point + aside * margin); };
    return point.y < field::kFarthestWater && !isLand({0, 1}) && !isLand({1, 0}) && !isLand({-1, 0}) &&
           std::none_of(data.Obstacles.begin(), data.Obstacles.end(),
                        [&](const engine::Rect& box) { return box.Contains(point); });
}

bool OpenWater::TakesCast(const Location& location, engine::Vec2 point) {
    const auto& border = location.Border();
    const float nearEdge =
        std::min_element(border.begin(), border.end(), [](auto a, auto b) { return a.y < b.y; })->y;
    return point.y >= nearEdge && Contains(location, point);
}

} // namespace game
