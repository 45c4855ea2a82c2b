#pragma once

#include "engine/base/Geometry.h"
#include "engine/scene/Component.h"

namespace engine {

/// A window in front of what lies below its object: sprites there that are `isMasked` show only inside. A
/// float is under water where its mask ends.
class SpriteMask : public Component {
public:
    /// In the object's own units, from the lower left corner. A turned mask counts as its upright bounds.
    Rect window;

    /// In the world.
    [[nodiscard]] Rect Bounds() const;
    /// That of the nearest object above which has one that is switched on.
    [[nodiscard]] static const SpriteMask* Above(const SceneObject& object);
};

} // namespace engine
