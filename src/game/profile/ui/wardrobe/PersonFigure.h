#pragma once

#include "engine/base/Event.h"
#include "engine/base/Geometry.h"
#include "engine/scene/Component.h"

#include <string>
#include <vector>

namespace engine {
class SpriteRenderer;
}

namespace game {

/// The player's figure in the world: eleven pictures laid over each other, dressed as `PersonSystem` says.
/// Stands with its feet on its object. Invisible until the pictures have arrived.
class PersonFigure : public engine::Component {
public:
    static constexpr float kHeight = 4.6f; // world units

    void Created() override;
    /// Breathes and blinks.
    void Frame() override;

private:
    struct Part {
        std::string category;
        engine::Vec2 middle;
        engine::Vec2 size;
        engine::SpriteRenderer* renderer = nullptr;
    };

    void CreateParts();
    void Blink();
    void Dress();

    std::vector<Part> parts_;
    engine::Connections connections_;
};

} // namespace game
