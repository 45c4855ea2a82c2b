#pragma once

#include "engine/base/Color.h"
#include "engine/render/Sprite.h"
#include "engine/world/Renderer.h"

namespace engine {

/// Shows a sprite, with its middle on the object.
class SpriteRenderer : public Renderer {
public:
    static constexpr float kPixelsPerUnit = 100;

    SpritePtr sprite;
    /// Multiplied with the picture.
    Color color = kWhite;
    /// In world units before the object's scale; left at 0: that of the picture, a hundred pixels a unit.
    Vec2 size;
    bool flipX = false;
    bool flipY = false;
    /// Only the part inside the `SpriteMask` above shows.
    bool isMasked = false;

    bool Draw(Canvas& canvas, const View& view) override;
    /// On the screen, through this view.
    [[nodiscard]] Vec2 PixelSize(const View& view) const;

protected:
    /// With the object's scale, without its turn.
    [[nodiscard]] Vec2 WorldSize() const;
};

} // namespace engine
