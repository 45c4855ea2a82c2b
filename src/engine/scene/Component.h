#pragma once

#include "engine/scene/Routine.h"

#include <functional>
#include <memory>

namespace engine {

class Scene;
class SceneObject;

/// What gives an object of the scene its behaviour. The scene calls the phases below; all are empty here.
class Component : public std::enable_shared_from_this<Component> {
public:
    Component();
    virtual ~Component();
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;

    /// Right after it was added; for the scene's first objects in the order of the start list, before any
    /// `Started`.
    virtual void Created() {}
    /// Each time the component and its object have become active, the first time right after `Created`.
    virtual void Enabled() {}
    virtual void Disabled() {}
    /// Once, before its first frame, when all components that came with it were created.
    virtual void Started() {}
    virtual void Frame() {}
    /// Every 0.02 s of game time.
    virtual void FixedStep() {}
    /// The program lost (true) or regained the player's attention.
    virtual void Paused(bool /*isPaused*/) {}
    virtual void Destroyed() {}

    /// The object it belongs to; throws when the component was never added to one.
    [[nodiscard]] SceneObject& Object() const;
    [[nodiscard]] Scene& GetScene() const;
    [[nodiscard]] bool IsDestroyed() const { return isDestroyed_; }

    [[nodiscard]] bool IsEnabled() const { return isEnabled_; }
    void SetEnabled(bool isEnabled);

    /// Runs to the first wait at once. Ends with the component, and when its object is switched off.
    RoutineHandle StartRoutine(Routine routine);
    void StopAllRoutines();
    /// Calls once, after so much game time.
    RoutineHandle CallLater(double seconds, std::function<void()> call);
    /// The same in real time, which goes on during a pause.
    RoutineHandle CallLaterUnscaled(double seconds, std::function<void()> call);

private:
    friend class SceneObject;
    friend class Scene;

    SceneObject* object_ = nullptr;
    std::unique_ptr<RoutineRunner> routines_;
    bool isEnabled_ = true;
    bool isActive_ = false; // `Enabled` was called last
    bool isStarted_ = false;
    bool isDestroyed_ = false;
};

} // namespace engine
