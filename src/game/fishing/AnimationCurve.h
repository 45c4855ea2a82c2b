#pragma once

#include "engine/world/Curve.h"

namespace game {

/// How the bite's strength runs over its time.
using AnimationCurve = engine::Curve;

} // namespace game
