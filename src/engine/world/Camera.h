#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Component.h"
#include "engine/world/View.h"

#include <memory>

namespace engine {

class RenderTarget;

/// Films the part of the world round its object, without perspective. Pixels of the screen count from the
/// upper left corner; for points of the user interface ask `Panel::FromScreen` and `Panel::ToScreen`.
class Camera : public Component {
public:
    /// World units from the middle to the upper edge.
    float halfHeight = 5;
    /// A wide screen is cut above and below where it would see more than this to each side. 0: never.
    float widestHalfWidth = 0;
    /// Which part of the screen the picture fills, in shares of it.
    Rect area{0, 0, 1, 1};
    /// Cameras of a higher order draw over those before.
    int order = 0;
    /// Instead of the screen: show it with `Sprite::FromTarget`.
    std::shared_ptr<RenderTarget> target;
    /// Laid under the picture.
    Color background = kTransparent;

    /// The first active camera that films for the screen; null when there is none.
    [[nodiscard]] static Camera* Main();

    [[nodiscard]] View GetView() const;
    [[nodiscard]] Vec2 ScreenToWorld(Vec2 pixel) const { return GetView().ToWorld(pixel); }
    [[nodiscard]] Vec2 WorldToScreen(Vec2 world) const { return GetView().ToPixels(world); }
    /// Width by height of its picture.
    [[nodiscard]] float AspectRatio() const;

    void Enabled() override;
    void Disabled() override;

private:
    [[nodiscard]] Rect Pixels() const;
};

} // namespace engine
