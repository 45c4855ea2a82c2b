#pragma once

#include "engine/base/Geometry.h"

#include <functional>
#include <optional>

namespace engine {
class Element;
}

namespace game {

/// What light and arrow of a tutorial point at: its place on the panel at this moment; nothing while it can't
/// be seen.
using TutorialTarget = std::function<std::optional<engine::Rect>()>;

namespace tutorial {

[[nodiscard]] TutorialTarget Of(engine::Element* element);
/// Something that slides in before the step can show it: until then a hasty click hits nothing.
[[nodiscard]] inline TutorialTarget Coming() {
    return [] { return std::nullopt; };
}
/// A part of the screen, in shares of it.
[[nodiscard]] TutorialTarget PartOfScreen(engine::Rect share);
/// The water that takes a cast, from bank to bank.
[[nodiscard]] inline TutorialTarget Lake() {
    return PartOfScreen({0, 0.42f, 1, 0.27f});
}
/// The float of the rod in hand.
[[nodiscard]] TutorialTarget Float();

} // namespace tutorial
} // namespace game
