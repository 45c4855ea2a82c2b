#include "game/fishing/catch/view/PlaceView.h"

#include "engine/scene/Scene.h"
#include "engine/world/Camera.h"
#include "engine/world/WaterSurface.h"
#include "game/world/DayNightSystem.h"
#include "game/world/Game.h"
#include "game/world/Location.h"
#include "game/world/Player.h"

namespace game {

namespace {

constexpr engine::Vec2 kPictureSize{23, 12.94f};
constexpr int kWaterOrder = -100; // behind all else
constexpr int kLandOrder = -80;
constexpr int kNightGlints = 9;

} // namespace

void PlaceView::Created() {
    const auto add = [&]<typename Picture>(Picture*& picture, const char* name, int order) {
        picture = &Object().AddChild(name).template Add<Picture>();
        picture->size = kPictureSize;
        picture->SetOrder(order);
    };
    add(nightWater_, "night water", kWaterOrder);
    add(dayWater_, "day water", kWaterOrder + 1);
    add(night_, "night", kLandOrder);
    add(day_, "day", kLandOrder + 1);
    nightWater_->glints = kNightGlints;

    auto& game = *Game::Instance();
    connections_ += game.OnLocationEntered.Connect([this](Location&) { ShowPlace(); });
    connections_ += game.OnFishingChanged.Connect([this] { FollowPlayer(); });
    if (auto* clock = DayNightSystem::Instance())
        connections_ += clock->OnDayShareChanged.Connect([this] { ShowDaylight(); });
    FollowPlayer();
}

void PlaceView::FollowPlayer() {
    Object().SetActive(Game::Instance()->IsFishing());
}

void PlaceView::ShowPlace() {
    const auto* player = Game::Instance()->Player();
    const auto* camera = engine::Camera::Main();
    const float scale = Location::GetPictureScale(camera ? camera->AspectRatio() : 1);
    Object().transform.scale = {scale, scale};
    const LocationSprites& sprites = player->CurrentLocation->Sprites;
    nightWater_->sprite = sprites.WaterNight;
    dayWater_->sprite = sprites.WaterDay;
    night_->sprite = sprites.Night;
    day_->sprite = sprites.Day;
    for (auto* water : {nightWater_, dayWater_})
        water->ripples = {};
    ShowDaylight();
}

void PlaceView::ShowDaylight() {
    const auto* clock = DayNightSystem::Instance();
    const float share = clock ? clock->DayShare() : 1;
    dayWater_->color.a = day_->color.a = share;
    nightWater_->color.a = night_->color.a = share < 1 ? 1.0f : 0.0f; // covered by day
}

void PlaceView::AddRipple(engine::Vec2 point, float size) {
    for (auto* water : {nightWater_, dayWater_})
        water->ripples[nextRipple_] = {point, GetScene().GetClock().Time(), size};
    nextRipple_ = (nextRipple_ + 1) % dayWater_->ripples.size();
}

} // namespace game
