#pragma once

#include "game/Namespaces.h"

namespace engine {
class Scene;
}

namespace game {

inline namespace Orvex {
class IFirstScreen;
}

/// Adds all screens to a scene that has a user interface; the first screen is given to the platform layer.
IFirstScreen* AddScreens(engine::Scene& scene);

} // namespace game
