#pragma once

#include "engine/world/SpriteRenderer.h"

#include <array>

namespace engine {

/// A picture of water that lives: light plays on it, and rings run from where something fell in. Its
/// `color.a` fades all of it.
class WaterSurface : public SpriteRenderer {
public:
    struct Ripple {
        Vec2 position;       // in the world
        double time = -1000; // of the game, when it begins
        float size = 0;      // 1: the splash of something big
    };
    std::array<Ripple, 8> ripples;
    /// How many glints there are at once.
    int glints = 26;

    bool Draw(Canvas& canvas, const View& view) override;

private:
    void DrawRings(Canvas& canvas, const View& view, const Ripple& ripple) const;
    void DrawGlints(Canvas& canvas, const View& view) const;
    void DrawPatch(Canvas& canvas, const View& view, const Sprite& patch, Vec2 centre, Vec2 worldSize,
                   float alpha) const;
};

} // namespace engine
