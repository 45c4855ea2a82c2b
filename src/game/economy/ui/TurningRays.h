#pragma once

#include "engine/render/Sprite.h"

#include <vector>

namespace game {

/// Rays of light that turn, drawn once for all who show them: turning a picture for each would cost far more.
class TurningRays {
public:
    TurningRays();
    [[nodiscard]] const engine::SpritePtr& Picture() const { return picture_; }
    /// In radians.
    void Draw(float angle);

private:
    /// Of a pixel, seen from the middle.
    struct Place {
        float angle;
        float distance; // pixels
        float light;    // less towards the rim
    };

    engine::SpritePtr picture_;
    std::vector<Place> places_;
};

} // namespace game
