#pragma once

#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/base/MainQueue.h"
#include "engine/base/Random.h"
#include "engine/base/WallClock.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Tween.h"

#include <map>
#include <memory>
#include <string>
#include <typeindex>

namespace engine {

/// What the outside world gives a scene. Tests hand in clocks and dice of their own.
struct SceneServices {
    std::shared_ptr<WallClock> wallClock = std::make_shared<WallClock>();
    std::shared_ptr<Random> random = std::make_shared<Random>();
    std::shared_ptr<Files> files = std::make_shared<Files>();
};

/// Everything that lives while the game runs. The newest scene is the current one; when it ends, all in it
/// ends. Main thread only, but for `Queue().Append`.
class Scene {
public:
    static constexpr double kFixedStep = 0.02;

    explicit Scene(SceneServices services = {});
    ~Scene();
    Scene(const Scene&) = delete;
    Scene& operator=(const Scene&) = delete;

    /// The scene that code without an owner means; null before the first one.
    [[nodiscard]] static Scene* Current();

    /// While `build` runs, components are created but not yet started: all of them are there when the first
    /// starts.
    void Build(const std::function<void(Scene&)>& build);

    SceneObject& AddObject(std::string name);
    /// A component on an object of its own.
    template <typename T, typename... Args>
    T& Add(std::string name, Args&&... args) {
        return AddObject(std::move(name)).template Add<T>(std::forward<Args>(args)...);
    }
    [[nodiscard]] SceneObject* FindObject(const std::string& name) const { return root_->FindChild(name); }
    /// The first component of a class on an active object, in the order of the tree. Remembered while it
    /// lives.
    template <typename T>
    [[nodiscard]] T* Find() const {
        auto& known = found_[typeid(T)];
        if (const auto component = known.lock(); component && !component->IsDestroyed())
            return dynamic_cast<T*>(component.get());
        T* result = nullptr;
        Visit(*root_, [&](Component& component) {
            result = dynamic_cast<T*>(&component);
            return result != nullptr;
        });
        known = result ? result->weak_from_this() : std::weak_ptr<Component>();
        return result;
    }

    /// One turn of the main loop: queued work, starts, fixed steps, frames, routines, tweens, then the dead
    /// are freed.
    void Advance(double realSeconds);
    /// Tells all components that the program lost or regained the player's attention.
    void SetPaused(bool isPaused);

    [[nodiscard]] Clock& GetClock() { return clock_; }
    [[nodiscard]] MainQueue& Queue() { return queue_; }
    [[nodiscard]] Tweener& Tweens() { return tweens_; }
    [[nodiscard]] engine::WallClock& GetWallClock() { return *services_.wallClock; }
    [[nodiscard]] engine::Random& GetRandom() { return *services_.random; }
    [[nodiscard]] engine::Files& GetFiles() { return *services_.files; }
    [[nodiscard]] SceneObject& Root() { return *root_; }

private:
    friend class SceneObject;

    static bool Visit(const SceneObject& object, const std::function<bool(Component&)>& visit);
    void StartNew();
    void RemoveDestroyed(SceneObject& object);
    template <typename Call>
    void ForEachActive(const char* phase, const Call& call);

    SceneServices services_;
    Clock clock_;
    MainQueue queue_;
    Tweener tweens_;
    mutable std::map<std::type_index, std::weak_ptr<Component>> found_;
    std::vector<std::shared_ptr<Component>> waitingForStart_;
    std::unique_ptr<SceneObject> root_;
    double fixedTime_ = 0;
    bool isBuilding_ = false;
    bool hasDestroyed_ = false;
    Scene* previous_;
};

} // namespace engine
