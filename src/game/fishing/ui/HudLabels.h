#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Element.h"
#include "engine/ui/Label.h"
#include "engine/ui/Ref.h"

#include <string>

namespace game {

class Location;

/// The small displays of the fishing screen: place, time and players, the experience bar, how full the keep
/// net is, the notice line and the competition's countdown. They follow the world while the screen is shown.
class HudLabels : public engine::UiOwner {
public:
    /// `screen` runs the countdown.
    explicit HudLabels(engine::Component& screen) : screen_(screen) {}

    void FindElements(engine::Element& root);
    void Follow();
    void StopFollowing();

    void ShowPlace(const Location& location);
    /// Red, and pulsing, when the net is full.
    void UpdateFishCageUI();
    /// A new notice replaces the one that is shown. It ends in time even when the screen is gone by then.
    void StartBragsLabel(const std::string& text, float seconds);
    /// In the middle, below the place where one looks anyway.
    void ShowWarning(const std::string& text);
    void SetDebugInfo(const std::string& text) { debugLabel->SetText(text); }

private:
    void UpdateTime();
    void UpdateOnline();
    void UpdateExperience();
    engine::Routine CountDown();

    engine::Component& screen_;
    engine::Connections connections_;
    engine::RoutineHandle countdown_;
    engine::TweenHandle pulse_;
    engine::RoutineHandle notice_;
    engine::RoutineHandle warning_;

    engine::Ref<engine::Label> locationName{this, "location-name"};
    engine::Ref<engine::Label> locationTime{this, "location-time"};
    engine::Ref<engine::Label> locationOnline{this, "location-online"};
    engine::Ref<engine::Label> bragsLabel{this, "player-brags-label"};
    engine::Ref<engine::Label> warningLabel{this, "tackle-incomplete-label"};
    engine::Ref<engine::Element> eventButton{this, "game-event-btn"};
    engine::Ref<engine::Label> eventLabel{this, "game-event-btn/game-event-label"};
    engine::Ref<engine::Label> cageLabel{this, "location-btn-fish-cage/loc-btn-name"};
    engine::Ref<engine::Element> experienceBar{this, "exp-bar-value"};
    engine::Ref<engine::Label> debugLabel{this, "debug-label"};
};

} // namespace game
