#pragma once

#include "engine/scene/Component.h"
#include "engine/world/View.h"

namespace engine {

class Canvas;

/// Something of the world that can be seen. The world's renderer calls `Draw` for each camera that may see
/// it.
class Renderer : public Component {
public:
    /// Higher ones are drawn over lower ones; equal ones in the order in which they were made.
    void SetOrder(int order);
    [[nodiscard]] int Order() const { return order_; }

    /// Draws nothing when it lies outside the view. False when it did so.
    virtual bool Draw(Canvas& canvas, const View& view) = 0;

    void Enabled() override;
    void Disabled() override;

private:
    friend class WorldRenderer;
    int order_ = 0;
    unsigned serial_ = 0; // given at the first showing
};

} // namespace engine
