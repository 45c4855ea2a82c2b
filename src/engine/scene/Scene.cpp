/*
 * Owns the object tree and takes its components through the turns of the main loop. New components
 * wait in a list until `StartNew` starts them; from then on `ForEachActive` brings them the
 * phases. Destroyed objects stay in the tree, skipped by `Visit`, until the end of `Advance` frees
 * them. A global pointer names the current scene, and `Working` sets it for the length of one
 * `Advance`.
 */
#include "engine/scene/Scene.h"

#include <algorithm>
#include <utility>

namespace engine {
namespace {

Scene* current = nullptr;

/// While a scene works, it is the current one: several games can run side by side.
class Working {
public:
    explicit Working(Scene* scene) : before_(std::exchange(current, scene)) {}
    ~Working() { current = before_; }
    Working(const Working&) = delete;
    Working& operator=(const Working&) = delete;

private:
    Scene* before_;
};

} // namespace

Scene::Scene(SceneServices services)
    : services_(std::move(services)), tweens_(clock_),
      root_(std::make_unique<SceneObject>(*this, "root", nullptr)), previous_(current) {
    current = this;
}

Scene::~Scene() {
    current = this;
    tweens_.KillAll();
    // Later objects may use earlier ones to their end.
    for (auto child = root_->children_.size(); child > 0; --child)
        root_->children_[child - 1]->Destroy();
    // The list shares ownership; left filled, it would keep components alive after their objects
    // are gone.
    waitingForStart_.clear();
    while (!root_->children_.empty())
        root_->children_.pop_back();
    current = previous_;
}

Scene* Scene::Current() {
    return current;
}

void Scene::Build(const std::function<void(Scene&)>& build) {
    isBuilding_ = true;
    RunGuarded("building the scene", [&] { build(*this); });
    isBuilding_ = false;
    StartNew();
}

SceneObject& Scene::AddObject(std::string name) {
    return root_->AddChild(std::move(name));
}

void Scene::Advance(double realSeconds) {
    const Working working(this);
    clock_.Advance(realSeconds);
    queue_.Run();
    StartNew();
    // What is left over stays for the next turn: 0.015 s kept plus a delta of 0.03 s makes 0.045,
    // so two steps run and 0.005 s is kept.
    for (fixedTime_ += clock_.Delta(); fixedTime_ + 1e-9 >= kFixedStep; fixedTime_ -= kFixedStep)
        ForEachActive("a fixed step", [](Component& component) { component.FixedStep(); });
    ForEachActive("a frame", [](Component& component) { component.Frame(); });
    ForEachActive("routines", [](Component& component) {
        if (component.routines_)
            component.routines_->Run();
    });
    tweens_.Run();
    if (hasDestroyed_) {
        // Cleared first, so that a `Destroy` called from a destructor during the removal is
        // noticed in the next turn.
        hasDestroyed_ = false;
        RemoveDestroyed(*root_);
    }
}

void Scene::SetPaused(bool isPaused) {
    ForEachActive("a pause", [isPaused](Component& component) { component.Paused(isPaused); });
}

void Scene::StartNew() {
    if (isBuilding_)
        return;
    // Taken out of the member, as `Started` may add components. Those wait for the next call,
    // behind the inactive ones put back below.
    auto waiting = std::move(waitingForStart_);
    waitingForStart_.clear();
    std::vector<std::shared_ptr<Component>> notYet;
    for (const auto& component : waiting) {
        if (component->isDestroyed_)
            continue;
        if (!component->isActive_) {
            notYet.push_back(component);
            continue;
        }
        component->isStarted_ = true;
        RunGuarded("starting a component", [&] { component->Started(); });
    }
    waitingForStart_.insert(waitingForStart_.begin(), notYet.begin(), notYet.end());
}

// Depth first, an object's components before its children; true from `visit` ends the walk. A
// switched-off object hides its whole subtree, but a disabled component is still visited.
bool Scene::Visit(const SceneObject& object, const std::function<bool(Component&)>& visit) {
    if (!object.isActiveSelf_ || object.isDestroyed_)
        return false;
    for (const auto& component : object.components_)
        if (!component->isDestroyed_ && visit(*component))
            return true;
    return std::any_of(object.children_.begin(), object.children_.end(),
                       [&](const auto& child) { return Visit(*child, visit); });
}

template <typename Call>
void Scene::ForEachActive(const char* phase, const Call& call) {
    // Collected first, because a call may add or destroy objects. `isActive_` is checked again
    // below for components that an earlier call has switched off.
    std::vector<std::shared_ptr<Component>> active;
    Visit(*root_, [&](Component& component) {
        if (component.isActive_ && component.isStarted_)
            active.push_back(component.shared_from_this());
        return false;
    });
    for (const auto& component : active)
        if (component->isActive_)
            RunGuarded(phase, [&] { call(*component); });
}

void Scene::RemoveDestroyed(SceneObject& object) {
    std::erase_if(object.children_, [](const auto& child) { return child->isDestroyed_; });
    for (const auto& child : object.children_)
        RemoveDestroyed(*child);
}

} // namespace engine
