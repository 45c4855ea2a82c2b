#pragma once

#include "engine/scene/Tween.h"
#include "engine/ui/Element.h"

namespace engine {

/// Steps that change an element's inline style, for `Tweener::Play` or as parts of a sequence:
///
///     scene.Tweens().Play(ElementTweens::Move(*window, {0, 0}, 0.5));
///
/// Each starts from the value in force; a new tween of the same kind replaces the one that runs. Style
/// sheets' transitions don't slow them down.
struct ElementTweens {
    static TweenStep Move(Element& element, Vec2 to, double seconds, Ease ease = Ease::OutQuad);
    static TweenStep Scale(Element& element, Vec2 to, double seconds, Ease ease = Ease::OutQuad);
    static TweenStep Rotate(Element& element, float toDegrees, double seconds, Ease ease = Ease::OutQuad);
    static TweenStep Fade(Element& element, float toOpacity, double seconds, Ease ease = Ease::Linear);
    static TweenStep Background(Element& element, Color to, double seconds, Ease ease = Ease::Linear);
    static TweenStep Size(Element& element, Vec2 to, double seconds, Length::Unit unit = Length::Unit::Px,
                          Ease ease = Ease::OutQuad);

private:
    template <typename T>
    static void SetNow(Element& element, style::Key<T> key, T value);
};

} // namespace engine
