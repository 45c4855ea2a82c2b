#pragma once

namespace engine {
class Animator;
}

namespace game {

/// How a rod swings: the clips of a tackle's animator, and the moments at which the catch goes on.
struct TackleClips {
    static constexpr const char* kRod = "rod"; // the child that moves

    static constexpr const char* kDefault = "Default";
    static constexpr const char* kThrowing = "Throwing";
    static constexpr const char* kHookingRight = "HookingRight";
    static constexpr const char* kHookingLeft = "HookingLeft";

    static constexpr const char* kFloaterThrowing = "FloaterThrowing"; // the float lands
    static constexpr const char* kAnimatorOff = "AnimatorOff";

    // Seconds after the cast began: the float leaves the rod, and lands.
    static constexpr float kRelease = 0.38f;
    static constexpr float kLanding = 0.85f;

    static void AddTo(engine::Animator& animator);
};

} // namespace game
