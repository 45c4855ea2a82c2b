#pragma once

#include "engine/render/Image.h"

#include <memory>
#include <vector>

namespace game {

/// A picture of golden sparkles that come and go, for all that glitters: `AssetsSystem::ParticleGoldEffect`.
class GoldDust {
public:
    /// Makes the picture unless there is one.
    GoldDust();
    /// As it looks so many seconds after the start.
    void Draw(double time);

private:
    std::shared_ptr<engine::Image> picture_;
    std::vector<engine::Image> sparkles_; // from small to large
};

} // namespace game
