#pragma once

#include "engine/render/Sprite.h"
#include "engine/world/Renderer.h"

#include <array>

namespace game {

/// A fish as one sees it from the bank: a dark shape in the water that winds as it swims, and the wake it
/// draws. Its mouth is where it is told to be; the body follows.
class FishShadow : public engine::Renderer {
public:
    engine::SpritePtr picture; // from above, nose to the left
    float length = 1;          // in world units, seen from the side
    float clearness = 0;       // 0 to 1: deep and far, or right below the surface
    float haste = 0;           // 0 to 1: how hard it swims

    /// Begins anew, heading that way: radians on the water, 0 to the right, counter-clockwise.
    void Appear(engine::Vec2 mouth, float heading);
    /// So many seconds later. It turns, but not at once.
    void Swim(engine::Vec2 mouth, float heading, float seconds);

    bool Draw(engine::Canvas& canvas, const engine::View& view) override;

private:
    static constexpr int kJoints = 13;
    static constexpr int kTrail = 18;

    struct Track {
        engine::Vec2 place; // on the water
        float heading = 0;
    };

    void DrawBody(engine::Canvas& canvas, const engine::View& view) const;
    void DrawWake(engine::Canvas& canvas, const engine::View& view) const;

    engine::Vec2 mouth_;
    std::array<float, kJoints> headings_{}; // from the mouth to the tail
    float stroke_ = 0;                      // of the tail, in radians
    std::array<Track, kTrail> trail_;       // the latest first
    float sinceTrack_ = 0;                  // seconds
};

} // namespace game
