#pragma once

#include "engine/base/Geometry.h"

#include <string>
#include <vector>

namespace engine {
class Files;
}

namespace game {

/// Where the parts of the player's figure lie in its drawing, from the far side to the near side.
struct FigurePlan {
    struct Part {
        std::string category; // as the skin library names it: "Hat", "LeftArmUp", …
        engine::Rect place;   // from the drawing's upper left corner
    };

    engine::Vec2 size{1, 1};
    std::vector<Part> parts; // none when the plan is missing: that is logged

    engine::Rect eyelids; // over the face while it blinks

    static FigurePlan Read(const engine::Files& files);
};

} // namespace game
