#pragma once

#include "engine/scene/Scene.h"

namespace engine {

/// Base of the managers that exist once in a scene: `class TravelSystem : public Singleton<TravelSystem>`.
/// A second one is neither noticed nor removed; the first that is found stays the instance while it lives.
template <typename T>
class Singleton : public Component {
public:
    /// Null when there is no scene or none of its active objects has one.
    [[nodiscard]] static T* Instance() {
        Scene* scene = Scene::Current();
        return scene ? scene->Find<T>() : nullptr;
    }
};

} // namespace engine
