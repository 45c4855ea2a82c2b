#pragma once

#include "engine/base/Color.h"
#include "engine/render/Sprite.h"
#include "engine/world/Renderer.h"

#include <array>

namespace game {

/// Draws a rod that bends to where its tip is: the handle from its picture, the blank as a tapering line with
/// guides. Lies on the object in whose units the tip is given.
class RodRenderer : public engine::Renderer {
public:
    struct Look {
        engine::SpritePtr picture; // of the straight rod, for its handle
        engine::Color blank;
        engine::Color tip;
        engine::Color wrap;
        float width = 0.13f; // at the grip
        int guides = 5;
    };
    /// Null: no rod.
    const Look* look = nullptr;
    engine::Vec2 tip{0, 8};
    float lean = 0; // of the handle, in degrees to the right
    float left = 1; // share of the blank that is still there: a broken rod ends in splinters

    /// A point of the handle's middle, so far from the butt.
    [[nodiscard]] engine::Vec2 HandleAt(float distance) const;

    static constexpr int kPoints = 25;
    /// From the grip to the tip, in the units of the object.
    [[nodiscard]] std::array<engine::Vec2, kPoints> Blank() const;

    bool Draw(engine::Canvas& canvas, const engine::View& view) override;

private:
    void DrawBlank(engine::Canvas& canvas, const engine::View& view) const;
    void DrawSplinters(engine::Canvas& canvas, const engine::View& view) const;
    void DrawGuide(engine::Canvas& canvas, const engine::View& view, engine::Vec2 place, float radius) const;
    void DrawHandle(engine::Canvas& canvas, const engine::View& view) const;

    std::array<engine::Vec2, kPoints> pixels_; // of the blank, from the grip to the tip
};

} // namespace game
