#pragma once

#include "engine/base/Geometry.h"
#include "engine/scene/Component.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {

/// Place, turn and size relative to the parent. World units, y upwards, angles in degrees counter-clockwise.
struct Pose {
    Vec2 position;
    float rotation = 0;
    Vec2 scale{1, 1};
};

/// A named node of the scene with a place, children and components.
class SceneObject {
public:
    SceneObject(Scene& scene, std::string name, SceneObject* parent);
    ~SceneObject();
    SceneObject(const SceneObject&) = delete;
    SceneObject& operator=(const SceneObject&) = delete;

    std::string name;
    Pose transform;

    [[nodiscard]] Scene& GetScene() const { return scene_; }
    [[nodiscard]] SceneObject* Parent() const { return parent_; }
    [[nodiscard]] std::size_t ChildCount() const { return children_.size(); }
    [[nodiscard]] SceneObject& Child(std::size_t position) const { return *children_.at(position); }
    SceneObject& AddChild(std::string childName);
    /// The first child of that name, at any depth.
    [[nodiscard]] SceneObject* FindChild(const std::string& childName) const;

    template <typename T, typename... Args>
    T& Add(Args&&... args) {
        auto component = std::make_shared<T>(std::forward<Args>(args)...);
        T& added = *component;
        Attach(std::move(component));
        return added;
    }
    template <typename T>
    [[nodiscard]] T* Get() const {
        for (const auto& component : components_)
            if (auto* found = dynamic_cast<T*>(component.get()); found && !component->IsDestroyed())
                return found;
        return nullptr;
    }

    /// Also those that were destroyed in this frame.
    [[nodiscard]] const std::vector<std::shared_ptr<Component>>& Components() const { return components_; }

    /// Its own switch; it is active only when all above it are switched on, too.
    void SetActive(bool isActive);
    [[nodiscard]] bool IsActiveSelf() const { return isActiveSelf_; }
    [[nodiscard]] bool IsActive() const;

    /// Takes its components and children with it. They are told at once and freed when the frame is over.
    void Destroy();
    [[nodiscard]] bool IsDestroyed() const { return isDestroyed_; }

    [[nodiscard]] Vec2 WorldPosition() const { return ToWorld({0, 0}); }
    void SetWorldPosition(Vec2 position);
    [[nodiscard]] float WorldRotation() const;
    [[nodiscard]] Vec2 WorldScale() const;
    [[nodiscard]] Vec2 ToWorld(Vec2 local) const;
    [[nodiscard]] Vec2 ToLocal(Vec2 world) const;

private:
    friend class Scene;
    friend class Component;

    void Attach(std::shared_ptr<Component> component);
    /// Brings `Enabled` and `Disabled` up to date here and below.
    void ApplyActivity();

    Scene& scene_;
    SceneObject* parent_;
    std::vector<std::unique_ptr<SceneObject>> children_;
    std::vector<std::shared_ptr<Component>> components_;
    bool isActiveSelf_ = true;
    bool isDestroyed_ = false;
};

} // namespace engine
