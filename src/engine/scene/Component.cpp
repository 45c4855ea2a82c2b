/*
 * Links a component to its object and lets it run work over time. Routines go to a runner that is
 * made on first use with the scene's clock, and the delayed calls are just routines of one wait
 * and one call. `Object`, and all that relies on it, needs the component to be attached first.
 */
#include "engine/scene/Component.h"

#include "engine/scene/Scene.h"

#include <stdexcept>

namespace engine {
namespace {

// Free functions: their arguments live in the routine, a lambda's captures would not.
Routine Later(double seconds, std::function<void()> call) {
    co_await Seconds(seconds);
    call();
}

Routine LaterUnscaled(double seconds, std::function<void()> call) {
    co_await RealSeconds(seconds);
    call();
}

} // namespace

Component::Component() = default;
Component::~Component() = default;

SceneObject& Component::Object() const {
    if (!object_)
        throw std::logic_error("the component belongs to no object");
    return *object_;
}

Scene& Component::GetScene() const {
    return Object().GetScene();
}

void Component::SetEnabled(bool isEnabled) {
    isEnabled_ = isEnabled;
    // Before it is attached only the flag is kept; `SceneObject::Attach` applies it later.
    if (object_)
        object_->ApplyActivity();
}

RoutineHandle Component::StartRoutine(Routine routine) {
    // A disabled component may still start one. On an inactive object the routine is dropped
    // without having run at all.
    if (isDestroyed_ || !Object().IsActive())
        return {};
    if (!routines_)
        routines_ = std::make_unique<RoutineRunner>(GetScene().GetClock());
    return routines_->Start(std::move(routine));
}

void Component::StopAllRoutines() {
    if (routines_)
        routines_->StopAll();
}

RoutineHandle Component::CallLater(double seconds, std::function<void()> call) {
    return StartRoutine(Later(seconds, std::move(call)));
}

RoutineHandle Component::CallLaterUnscaled(double seconds, std::function<void()> call) {
    return StartRoutine(LaterUnscaled(seconds, std::move(call)));
}

} // namespace engine
