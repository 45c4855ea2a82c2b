#include "game/fishing/catch/TackleClips.h"

#include "engine/world/Animator.h"

#include <vector>

namespace game {

namespace {

using engine::AnimationClip;
using Property = AnimationClip::Property;

/// A rod that leans towards the player or away from him looks shorter.
AnimationClip Swing(const char* name, float seconds, const std::vector<engine::Curve::Key>& turn,
                    const std::vector<engine::Curve::Key>& length) {
    return AnimationClip(name, seconds)
        .Move(TackleClips::kRod, Property::Rotation, turn)
        .Move(TackleClips::kRod, Property::ScaleY, length);
}

/// `side`: 1 lifts the rod to the right.
AnimationClip Strike(const char* name, float side) {
    return Swing(name, 0.5f, {{0, 0}, {0.12f, -16 * side}, {0.26f, -12 * side}, {0.5f, 0}},
                 {{0, 1}, {0.12f, 1.1f}, {0.3f, 1.05f}, {0.5f, 1}})
        .At(0.5f, TackleClips::kAnimatorOff);
}

} // namespace

void TackleClips::AddTo(engine::Animator& animator) {
    animator.AddClip(Swing(kDefault, 0.2f, {{0, 0}}, {{0, 1}}));
    animator.AddClip(Swing(kThrowing, 1.1f,
                           {{0, 0}, {0.24f, -24}, {0.4f, 5}, {0.6f, 2}, {0.8f, -1}, {1.1f, 0}},
                           {{0, 1}, {0.24f, 0.72f}, {0.4f, 0.84f}, {0.55f, 0.9f}, {0.8f, 1.01f}, {1.1f, 1}})
                         .At(kLanding, kFloaterThrowing)
                         .At(1.1f, kAnimatorOff));
    // The strike lifts the rod away from where the fish pulls.
    animator.AddClip(Strike(kHookingRight, -1));
    animator.AddClip(Strike(kHookingLeft, 1));
}

} // namespace game
