/*
 * Draws a sprite centred on its object, from its size in the world to a rectangle in pixels. The
 * sign of the world size carries mirroring, while the pixel size is its absolute value.
 */
#include "engine/world/SpriteRenderer.h"

#include "engine/render/Canvas.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/SpriteMask.h"

#include <cmath>

namespace engine {

Vec2 SpriteRenderer::WorldSize() const {
    // Both sides must be set; with only one, the picture's own size is used. A picture of 200 by
    // 100 pixels is then 2 by 1 units before scaling.
    const bool hasSize = size.x != 0 && size.y != 0;
    return (hasSize || !sprite ? size : sprite->Size() * (1 / kPixelsPerUnit)) * Object().WorldScale();
}

Vec2 SpriteRenderer::PixelSize(const View& view) const {
    const Vec2 world = WorldSize();
    return {std::abs(world.x) * view.scale, std::abs(world.y) * view.scale};
}

bool SpriteRenderer::Draw(Canvas& canvas, const View& view) {
    if (!sprite || color.a <= 0)
        return false;
    const Vec2 centre = Object().WorldPosition();
    const Vec2 world = WorldSize();
    const Vec2 pixels = PixelSize(view);
    // Half the diagonal reaches the corners however the sprite is turned.
    if (pixels.x == 0 || pixels.y == 0 || !view.IsNear(centre, world.Length() / 2))
        return false;
    const Vec2 middle = view.ToPixels(centre);
    DrawOptions options;
    options.tint = color;
    // World y points up and pixel y down, which reverses the sense of a turn.
    options.rotation = -Object().WorldRotation();
    // A negative scale mirrors as well, so together with flipX the two cancel out.
    options.flipX = flipX != (world.x < 0);
    options.flipY = flipY != (world.y < 0);

    const auto* mask = isMasked ? SpriteMask::Above(Object()) : nullptr;
    if (mask) {
        const Rect window = mask->Bounds();
        // The window's upper edge in the world, as the clip starts at its upper left corner in
        // pixels.
        const Vec2 corner = view.ToPixels({window.x, window.y + window.height});
        canvas.PushClip({corner.x, corner.y, window.width * view.scale, window.height * view.scale});
    }
    canvas.DrawSprite(*sprite, {middle.x - pixels.x / 2, middle.y - pixels.y / 2, pixels.x, pixels.y},
                      options);
    if (mask)
        canvas.PopClip();
    return true;
}

} // namespace engine
