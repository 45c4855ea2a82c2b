/*
 * Enters a renderer in the scene's WorldRenderer while it is enabled, and asks for a new sorting
 * only when its order really changes.
 */
#include "engine/world/Renderer.h"

#include "engine/world/WorldRenderer.h"

namespace engine {

void Renderer::SetOrder(int order) {
    if (order == order_)
        return;
    order_ = order;
    if (auto* renderer = GetScene().Find<WorldRenderer>())
        renderer->SortLater();
}

void Renderer::Enabled() {
    WorldRenderer::Of(GetScene()).Add(*this);
}

void Renderer::Disabled() {
    if (auto* renderer = GetScene().Find<WorldRenderer>())
        renderer->Remove(*this);
}

} // namespace engine
