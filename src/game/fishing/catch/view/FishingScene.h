#pragma once

namespace engine {
class Scene;
}

namespace game {

/// Adds the fishing place to a scene that has its `Game`: pictures of the water, the two tackles with all
/// that can be seen of them, the echo sounder. Also needed without a screen, for the tackles.
void AddFishingScene(engine::Scene& scene);

} // namespace game
