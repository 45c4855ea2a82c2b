#pragma once

#include "engine/base/Event.h"
#include "engine/base/Geometry.h"
#include "engine/scene/Singleton.h"

#include <utility>

namespace engine {
class SceneObject;
class SpriteRenderer;
} // namespace engine

namespace game {

class PersonFigure;

/// What stands behind the main menu: the camp of the current base, by day and by night, and the angler in
/// front of it. Switched off while the player is at the water.
class MenuStage : public engine::Singleton<MenuStage> {
public:
    [[nodiscard]] PersonFigure& Person() const { return *person_; }

    // Windows that show the player bring the figure elsewhere, out of sight of the rest of the world, and
    // back.
    void DefaultLocationPerson();
    void ShowLocationPerson();
    void HideLocationPerson();
    void SetPersonShown(bool isShown);

    void Created() override;
    void Frame() override;

private:
    void Move(float x);
    void ShowBase();
    void ShowDaylight();

    engine::SceneObject* scenery_ = nullptr; // all that is seen; this object stays active
    engine::SpriteRenderer* night_ = nullptr;
    engine::SpriteRenderer* day_ = nullptr;
    PersonFigure* person_ = nullptr;
    std::pair<engine::Vec2, float> placedFor_; // canvas and scale that the figure stands right for
    engine::Connections connections_;
};

} // namespace game
