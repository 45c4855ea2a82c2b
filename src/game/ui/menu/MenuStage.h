#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

namespace engine {
class SpriteRenderer;
}

namespace game {

class PersonFigure;

/// What stands behind the main menu: the camp of the current base, by day and by night, and the angler in
/// front of it. Switched off while the player is at the water.
class MenuStage : public engine::Component {
public:
    [[nodiscard]] PersonFigure& Person() const { return *person_; }

    void Created() override;

private:
    void ShowBase();
    void ShowDaylight();

    engine::SpriteRenderer* night_ = nullptr;
    engine::SpriteRenderer* day_ = nullptr;
    PersonFigure* person_ = nullptr;
    engine::Connections connections_;
};

} // namespace game
