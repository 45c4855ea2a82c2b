/*
 * Keeps the player's pin on the travel map and walks it to another base. A walk is a tween that
 * feeds points to Put, with a repeating sound beside it; Stop ends both and is shared by Hide, the
 * destructor, the start of a new walk and its end. CreateMap must come before the pin can be
 * placed.
 */
#include "game/travel/ui/TravelMapPin.h"

#include "engine/scene/Scene.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/travel/RegionMap.h"
#include "game/travel/ui/TravelMapMarkers.h"
#include "game/world/Base.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>

namespace game {
namespace {

constexpr float kSpeed = 500; // pixels of the map a second
constexpr float kShortest = 2;
constexpr float kLongest = 4;
constexpr std::chrono::milliseconds kStep{600};
constexpr engine::Vec2 kWalkingScale{0.75f, 0.75f};
constexpr engine::Vec2 kOffset{-2, -5}; // percent: its tip stands on the point

} // namespace

void TravelMapPin::Show() {
    const Base* base = LocalPlayer().CurrentBase;
    const auto* region = map_ && base ? map_->Find(base->MapColor) : nullptr;
    if (!region)
        return;
    element_.SetDisplay(engine::Display::Flex);
    element_.SetBackgroundImage(AssetsSystem::Instance()->GetMainMenuIconsByName("MapPin"));
    // During a walk the tween owns the position; placing the pin here would make it jump.
    if (!isMoving_)
        Put(region->centre);
}

void TravelMapPin::Hide() {
    Stop();
    element_.SetDisplay(engine::Display::None);
}

void TravelMapPin::Stop() {
    walk_.Kill();
    steps_.Stop();
    isMoving_ = false;
    element_.Clear(engine::style::Scale);
}

void TravelMapPin::Put(engine::Vec2 point) {
    position_ = point;
    PlaceOnMap(element_, *map_, point, kOffset);
}

bool TravelMapPin::MoveMapPinToBase(const Base& base) {
    const auto* region = map_ ? map_->Find(base.MapColor) : nullptr;
    if (!region)
        return false;
    // An earlier walk ends first, and the new one starts from where it left the pin. Stop also
    // resets the flag and the scale, so both are set after it.
    Stop();
    isMoving_ = true;
    element_.SetScale(kWalkingScale);
    PlaySound("travel");
    steps_ = element_.Every(kStep, [] { PlaySound("travel"); });
    // The walk takes 2 to 4 seconds: 300 pixels would need 0.6 and get 2, 1500 take 3, and 5000
    // are cut from 10 to 4.
    const float distance = (region->centre - position_).Length();
    walk_ = engine::Scene::Current()->Tweens().To<engine::Vec2>(
        {element_.weak_from_this(), &element_, "pin"}, [this] { return position_; },
        [this](engine::Vec2 point) { Put(point); }, region->centre,
        std::clamp(distance / kSpeed, kShortest, kLongest),
        {.ease = engine::Ease::InOutQuad, .onComplete = [this] {
             // Stopping comes before the event, so listeners find IsMoving false and may start
             // another walk.
             Stop();
             OnArrived();
         }});
    return true;
}

} // namespace game
