#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace game {

/// Switches its own object off: for the end of an animation.
class SelfHider : public engine::Component {
public:
    void DeactivateSelf() { Object().SetActive(false); }
};

} // namespace game
