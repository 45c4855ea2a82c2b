#pragma once

#include "engine/base/Geometry.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"

#include <array>
#include <cstddef>
#include <vector>

namespace engine {
class SpriteRenderer;
}

namespace game {

class PlaceView;

/// Rings and flying drops wherever something stirs the water. Both rods share them.
class Splashes : public engine::Component {
public:
    explicit Splashes(PlaceView& place) : place_(place) {}

    /// From 0.1, a float that bobs, to 1, a big fish. Small ones only make rings.
    void Show(engine::Vec2 point, float size);

    void Created() override;
    void Frame() override;

private:
    struct Splash {
        engine::SpriteRenderer* picture = nullptr;
        double began = -10;
    };

    PlaceView& place_;
    std::vector<engine::SpritePtr> pictures_;
    std::array<Splash, 6> splashes_;
    std::size_t next_ = 0;
};

} // namespace game
