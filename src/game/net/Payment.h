#pragma once

#include "engine/base/Json.h"

namespace game {

/// Tells which of the messages that a reader takes pay or cost the player something. These count also when
/// they answer an earlier run of the game; all its other answers are dropped.
using PaymentFilter = bool (*)(const engine::Json& message);

inline bool NeverPays(const engine::Json& /*message*/) {
    return false;
}

} // namespace game
