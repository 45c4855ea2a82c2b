/*
 * Keeps the tree of objects, with their activity and their place. Both are worked out by going up
 * through the parents on demand; no world value is stored. Changes of activity go down the tree
 * through `ApplyActivity`, which tells a component only when its `isActive_` differs from what it
 * should be. Destruction marks and notifies at once, while the scene frees the memory later.
 */
#include "engine/scene/SceneObject.h"

#include "engine/base/MainQueue.h"
#include "engine/scene/Scene.h"

#include <cmath>
#include <numbers>

namespace engine {
namespace {

Vec2 Rotate(Vec2 point, float degrees) {
    const float angle = degrees * std::numbers::pi_v<float> / 180;
    const float sine = std::sin(angle);
    const float cosine = std::cos(angle);
    return {point.x * cosine - point.y * sine, point.x * sine + point.y * cosine};
}

float Inverse(float factor) {
    // A scale of zero cannot be undone; returning 0 keeps infinities out of `ToLocal`.
    return factor == 0 ? 0 : 1 / factor;
}

} // namespace

SceneObject::SceneObject(Scene& scene, std::string objectName, SceneObject* parent)
    : name(std::move(objectName)), scene_(scene), parent_(parent) {}

SceneObject::~SceneObject() = default;

SceneObject& SceneObject::AddChild(std::string childName) {
    children_.push_back(std::make_unique<SceneObject>(scene_, std::move(childName), this));
    return *children_.back();
}

SceneObject* SceneObject::FindChild(const std::string& childName) const {
    for (const auto& child : children_) {
        if (child->isDestroyed_)
            continue;
        // Goes deep before wide: a match below the first child wins over the second child itself.
        if (child->name == childName)
            return child.get();
        if (auto* found = child->FindChild(childName))
            return found;
    }
    return nullptr;
}

void SceneObject::Attach(std::shared_ptr<Component> component) {
    // `Created` may already ask for `Object()`, so the link comes first. It may also destroy the
    // object, hence the check after it.
    component->object_ = this;
    components_.push_back(component);
    scene_.waitingForStart_.push_back(component);
    RunGuarded("creating a component", [&] { component->Created(); });
    if (!component->isDestroyed_)
        ApplyActivity();
}

bool SceneObject::IsActive() const {
    return isActiveSelf_ && !isDestroyed_ && (!parent_ || parent_->IsActive());
}

void SceneObject::SetActive(bool isActive) {
    if (isActiveSelf_ == isActive)
        return;
    isActiveSelf_ = isActive;
    ApplyActivity();
}

void SceneObject::ApplyActivity() {
    const bool isActive = IsActive();
    // `Enabled` and `Disabled` may add components, which would invalidate the iterators. The
    // children are walked by index for the same reason.
    const auto components = components_;
    for (const auto& component : components) {
        const bool shouldBeActive = isActive && component->isEnabled_ && !component->isDestroyed_;
        // Only an inactive object ends routines. Those of a component that is merely disabled are
        // kept, but not driven until it is enabled again.
        if (!isActive)
            component->StopAllRoutines();
        if (component->isActive_ == shouldBeActive)
            continue;
        component->isActive_ = shouldBeActive;
        RunGuarded("switching a component",
                   [&] { shouldBeActive ? component->Enabled() : component->Disabled(); });
    }
    for (std::size_t i = 0; i < children_.size(); ++i)
        children_[i]->ApplyActivity();
}

void SceneObject::Destroy() {
    if (isDestroyed_)
        return;
    // Set before anyone is told: it blocks a second entry and makes `IsActive` false for the whole
    // subtree, so active components get `Disabled` before the first `Destroyed`. With two
    // components here and one on a child, `Destroyed` reaches the child's, then the second, then
    // the first.
    isDestroyed_ = true;
    scene_.hasDestroyed_ = true;
    ApplyActivity();
    for (std::size_t i = 0; i < children_.size(); ++i)
        children_[i]->Destroy();
    const auto components = components_;
    for (auto component = components.rbegin(); component != components.rend(); ++component) {
        if ((*component)->isDestroyed_)
            continue;
        (*component)->isDestroyed_ = true;
        RunGuarded("destroying a component", [&] { (*component)->Destroyed(); });
    }
}

void SceneObject::SetWorldPosition(Vec2 position) {
    transform.position = parent_ ? parent_->ToLocal(position) : position;
}

float SceneObject::WorldRotation() const {
    return transform.rotation + (parent_ ? parent_->WorldRotation() : 0);
}

Vec2 SceneObject::WorldScale() const {
    return parent_ ? transform.scale * parent_->WorldScale() : transform.scale;
}

Vec2 SceneObject::ToWorld(Vec2 local) const {
    // Scale, turn, then move; `ToLocal` undoes this in reverse. With position (10, 0), a turn of
    // 90 degrees and scale 2, the local point (1, 0) becomes (2, 0), then (0, 2), then (10, 2).
    const Vec2 inParent = Rotate(local * transform.scale, transform.rotation) + transform.position;
    return parent_ ? parent_->ToWorld(inParent) : inParent;
}

Vec2 SceneObject::ToLocal(Vec2 world) const {
    const Vec2 inParent = parent_ ? parent_->ToLocal(world) : world;
    const Vec2 turned = Rotate(inParent - transform.position, -transform.rotation);
    return {turned.x * Inverse(transform.scale.x), turned.y * Inverse(transform.scale.y)};
}

} // namespace engine
