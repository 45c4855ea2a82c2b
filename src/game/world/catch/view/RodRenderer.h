#pragma once

#include "engine/render/Sprite.h"
#include "engine/world/Renderer.h"

#include <string>

namespace engine {
class Files;
}

namespace game {

/// Draws the picture of a straight rod so that it bends to where its tip is. Lies on the object in whose units
/// the tip is given; the rod keeps its length.
class RodRenderer : public engine::Renderer {
public:
    /// The middle of the rod's picture; null when there is none. Made once for each kind of rod.
    static engine::SpritePtr LoadPicture(const engine::Files& files, const std::string& path);
    engine::SpritePtr sprite;
    engine::Vec2 tip{0, 8};
    float lean = 0; // of the grip, in degrees to the right
    float alpha = 1;

    /// A point of the rod's middle, 0 at the butt and 1 at the tip.
    [[nodiscard]] engine::Vec2 PointAt(float along) const;

    bool Draw(engine::Canvas& canvas, const engine::View& view) override;

private:
    struct Bend {
        engine::Vec2 grip; // where the bending begins
        engine::Vec2 elbow;
    };
    [[nodiscard]] Bend FindBend() const;
};

} // namespace game
