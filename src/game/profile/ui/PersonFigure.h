#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

#include <array>
#include <string>

namespace engine {
class SpriteRenderer;
}

namespace game {

/// The player's figure: eleven pictures laid over each other, each with a look of its own. Stands with its
/// feet on its object. Invisible until the pictures have arrived.
class PersonFigure : public engine::Component {
public:
    static constexpr float kHeight = 4.6f; // world units

    /// `category` as the skin library names it: "Hat", "Jacket", … An unknown look leaves the part as it is.
    void SetLook(const std::string& category, int look);

    void Created() override;
    /// Breathes.
    void Frame() override;

private:
    struct Part {
        std::string category;
        int look = 0;
        engine::SpriteRenderer* renderer = nullptr;
    };

    void CreateParts();
    void ShowLooks();

    std::array<Part, 11> parts_;
    engine::Connections connections_;
};

} // namespace game
