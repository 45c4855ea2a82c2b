#pragma once

#include <memory>

namespace engine {
class Sprite;
}

namespace game {

/// The four pictures of a place; each may be missing.
struct LocationSprites {
    std::shared_ptr<engine::Sprite> Day;
    std::shared_ptr<engine::Sprite> Night;
    std::shared_ptr<engine::Sprite> WaterDay;
    std::shared_ptr<engine::Sprite> WaterNight;
};

} // namespace game
