/*
 * Stacks four pictures of a place, the day over the night for the water and again for the land,
 * and blends them by the alpha of the day. Entering a location sets the pictures, a change of
 * daylight sets their alpha, and a change of fishing switches the whole object on or off. Pictures
 * are asked for ahead of need: while the player still chooses a place, and when the hidden half of
 * the day is near.
 */
#include "game/fishing/catch/view/PlaceView.h"

#include "engine/scene/Scene.h"
#include "engine/world/Camera.h"
#include "engine/world/WaterSurface.h"
#include "engine/world/WorldRenderer.h"
#include "game/world/Base.h"
#include "game/world/DayNightSystem.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Location.h"
#include "game/world/Player.h"

namespace game {

namespace {

constexpr engine::Vec2 kPictureSize{23, 12.94f};
constexpr int kWaterOrder = -100; // behind all else
constexpr int kLandOrder = -80;
constexpr int kNightGlints = 9;
/// Less of a picture than this isn't missed: time to read it, at dusk and at dawn.
constexpr float kUnseen = 0.02f;

// Without a clock it counts as full day, and the night is never drawn.
float DayShare() {
    const auto* clock = DayNightSystem::Instance();
    return clock ? clock->DayShare() : 1;
}

// At a share from above 0.02 to below 0.98 both this and IsNightShown hold, and both sets are
// drawn; at 0.01 only the night is.
bool IsDayShown() {
    return DayShare() > kUnseen;
}

bool IsNightShown() {
    return DayShare() < 1 - kUnseen;
}

} // namespace

void PlaceView::Created() {
    // The kind of picture is taken from the type of the member passed in, so one lambda makes both
    // the water surfaces and the plain sprites.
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
    connections_ += game.OnPlacesShown.Connect([this](bool areShown) { ReadPlaces(areShown); });
    connections_ += game.OnFishingChanged.Connect([this] { FollowPlayer(); });
    if (auto* clock = DayNightSystem::Instance())
        connections_ += clock->OnDayShareChanged.Connect([this] { ShowDaylight(); });
    // Sets the state at the start, before any event has come.
    FollowPlayer();
}

void PlaceView::FollowPlayer() {
    Object().SetActive(Game::Instance()->IsFishing());
}

void PlaceView::FitToScreen() {
    const auto* camera = engine::Camera::Main();
    const float scale = Location::GetPictureScale(camera ? camera->AspectRatio() : 1);
    Object().transform.scale = {scale, scale};
}

/// Instead of what was to be read before.
void PlaceView::ReadAhead(const std::vector<const LocationSprites*>& places, bool byDay, bool byNight) {
    const auto* camera = engine::Camera::Main();
    if (!camera || engine::WorldRenderer::Of(GetScene()).DrawnCount() == 0)
        return; // nobody looks
    // All four pictures were given the same size, so one is measured for them all.
    const engine::Vec2 pixels = day_->PixelSize(camera->GetView());
    std::vector<engine::PictureReader::Wish> wishes;
    for (const auto* place : places) {
        if (byDay)
            wishes.insert(wishes.end(), {{place->WaterDay, pixels}, {place->Day, pixels}});
        if (byNight)
            wishes.insert(wishes.end(), {{place->WaterNight, pixels}, {place->Night, pixels}});
    }
    reader_.Read(wishes);
}

/// While the player chooses, all that he may choose is read.
void PlaceView::ReadPlaces(bool arePlacesShown) {
    if (Game::Instance()->IsFishing())
        return; // he has chosen
    FitToScreen();
    // Stays empty when the places are hidden again, and is passed on all the same.
    std::vector<const LocationSprites*> places;
    if (arePlacesShown)
        for (const auto& place : LocalPlayer().CurrentBase->Locations)
            places.push_back(&place->Sprites);
    ReadAhead(places, IsDayShown(), IsNightShown());
}

void PlaceView::ShowPlace() {
    FitToScreen();
    const LocationSprites& sprites = LocalPlayer().CurrentLocation->Sprites;
    ReadAhead({&sprites}, IsDayShown(), IsNightShown()); // the other places are no longer needed
    nightWater_->sprite = sprites.WaterNight;
    dayWater_->sprite = sprites.WaterDay;
    night_->sprite = sprites.Night;
    day_->sprite = sprites.Day;
    // Rings begun on the last place must not go on in this one.
    for (auto* water : {nightWater_, dayWater_})
        water->ripples = {};
    ShowDaylight();
}

void PlaceView::ShowDaylight() {
    const float share = DayShare();
    dayWater_->color.a = day_->color.a = IsDayShown() ? share : 0;
    // The night stays opaque under a half-clear day: if both were faded, what lies behind would
    // show through.
    nightWater_->color.a = night_->color.a = IsNightShown() ? 1.0f : 0.0f; // covered by day
    // At a share of 0.01 the day isn't drawn but is near, so its pictures are read; at 0.99 those
    // of the night are. At exactly 0 or 1 neither is asked for here.
    const bool isDawn = share > 0 && !IsDayShown(), isDusk = share < 1 && !IsNightShown();
    if (Game::Instance()->IsFishing() && (isDawn || isDusk))
        ReadAhead({&LocalPlayer().CurrentLocation->Sprites}, isDawn, isDusk);
}

void PlaceView::AddRipple(engine::Vec2 point, float size) {
    // Both waters get the ring in the same slot, so it goes on unbroken while one fades into the
    // other. When the slots run out, the oldest ring is overwritten.
    for (auto* water : {nightWater_, dayWater_})
        water->ripples[nextRipple_] = {point, GetScene().GetClock().Time(), size};
    nextRipple_ = (nextRipple_ + 1) % dayWater_->ripples.size();
}

} // namespace game
