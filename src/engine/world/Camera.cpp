/*
 * Registers cameras with the scene's WorldRenderer while they are enabled, and works out the
 * rectangle each one fills and its scale, from which the conversions between world and pixels
 * follow.
 */
#include "engine/world/Camera.h"

#include "engine/render/RenderTarget.h"
#include "engine/world/WorldRenderer.h"

#include <algorithm>

namespace engine {

Camera* Camera::Main() {
    auto* scene = Scene::Current();
    auto* renderer = scene ? scene->Find<WorldRenderer>() : nullptr;
    return renderer ? renderer->MainCamera() : nullptr;
}

void Camera::Enabled() {
    WorldRenderer::Of(GetScene()).Add(*this);
}

void Camera::Disabled() {
    if (auto* renderer = GetScene().Find<WorldRenderer>())
        renderer->Remove(*this);
}

Rect Camera::Pixels() const {
    if (target)
        return {0, 0, static_cast<float>(target->Width()), static_cast<float>(target->Height())};
    const Vec2 screen = WorldRenderer::Of(GetScene()).ScreenSize();
    return {area.x * screen.x, area.y * screen.y, area.width * screen.x, area.height * screen.y};
}

View Camera::GetView() const {
    const Rect pixels = Pixels();
    // Both limits give a scale and the larger wins. On 1920 by 1080 with halfHeight 5 it is 108; a
    // widestHalfWidth of 8 raises it to 120, and only 4.5 units remain above the middle.
    float scale = pixels.height / 2 / halfHeight;
    if (widestHalfWidth > 0)
        scale = std::max(scale, pixels.width / 2 / widestHalfWidth);
    return {Object().WorldPosition(), pixels, scale};
}

float Camera::AspectRatio() const {
    const Rect pixels = Pixels();
    return pixels.height > 0 ? pixels.width / pixels.height : 1;
}

} // namespace engine
