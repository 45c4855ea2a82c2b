#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Element.h"

namespace game {

class Base;
class RegionMap;

/// The player's pin on the travel map. It walks from base to base with a sound for its steps.
class TravelMapPin {
public:
    explicit TravelMapPin(engine::Element& element) : element_(element) {}
    ~TravelMapPin() { Stop(); }
    TravelMapPin(const TravelMapPin&) = delete;
    TravelMapPin& operator=(const TravelMapPin&) = delete;

    void CreateMap(const RegionMap& map) { map_ = &map; }
    /// At the player's base, unless it is on its way there.
    void Show();
    /// Ends the walk where it is.
    void Hide();
    /// False when the map shows no such base.
    bool MoveMapPinToBase(const Base& base);
    [[nodiscard]] bool IsMoving() const { return isMoving_; }

    engine::Event<> OnArrived;

private:
    void Put(engine::Vec2 point);
    void Stop();

    engine::Element& element_;
    const RegionMap* map_ = nullptr;
    engine::Vec2 position_;
    engine::TweenHandle walk_;
    engine::ScheduledCall steps_;
    bool isMoving_ = false;
};

} // namespace game
