#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Element.h"

namespace game {

/// Coloured snippets that burst from behind a prize, fall and fade. `ItemReveal` throws them.
class Confetti {
public:
    /// `color`: of every third snippet. Returns at once; `sky` is cleared when all have fallen.
    static engine::TweenHandle Throw(engine::Element& sky, engine::Color color);
};

} // namespace game
