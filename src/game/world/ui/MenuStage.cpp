/*
 * Builds the scene behind the menu and keeps it in step with the game. Created makes two pictures
 * and the figure under one scenery object and subscribes to the world and the clock. Base events
 * load the pictures, clock events blend them, and Frame places the figure whenever the canvas or
 * its scale changes. The location methods slide the whole stage and the camera sideways together
 * and switch the figure on or off.
 */
#include "game/world/ui/MenuStage.h"

#include "engine/render/Sprite.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Panel.h"
#include "engine/world/Camera.h"
#include "engine/world/SpriteRenderer.h"
#include "game/profile/ui/wardrobe/PersonFigure.h"
#include "game/world/Base.h"
#include "game/world/DayNightSystem.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>

namespace game {
namespace {

constexpr engine::Vec2 kPictureSize{23, 12.94f};
constexpr float kElsewhere = 50;
constexpr float kPersonScale = 1.25f;
constexpr float kPersonWidth = 2.1f; // then
// The gap between the menu's lower buttons, in units of the reference canvas.
constexpr float kGapFromLeft = 1092;
constexpr float kGapFromRight = 642;
constexpr float kFeetFromBottom = 85;

} // namespace

void MenuStage::Created() {
    scenery_ = &Object().AddChild("scenery");
    const auto addPicture = [this](const char* name) {
        auto& renderer = scenery_->AddChild(name).Add<engine::SpriteRenderer>();
        renderer.size = kPictureSize;
        return &renderer;
    };
    night_ = addPicture("night");
    day_ = addPicture("day");
    auto& personObject = scenery_->AddChild("person");
    person_ = &personObject.Add<PersonFigure>();

    auto& world = *Game::Instance();
    connections_ += world.OnBaseLoaded.Connect([this] { ShowBase(); });
    connections_ += world.OnTutorialBaseLoaded.Connect([this] { ShowBase(); });
    connections_ +=
        world.OnFishingChanged.Connect([this] { scenery_->SetActive(!Game::Instance()->IsFishing()); });
    if (auto* clock = DayNightSystem::Instance())
        connections_ += clock->OnDayShareChanged.Connect([this] { ShowDaylight(); });
}

// The base's id picks the files: id 3 gives Base3Night.webp and Base3Day.webp. CurrentBase must be
// set by then, which is why this runs from the base loaded events. New pictures need the blend
// applied at once, as the clock reports only later changes.
void MenuStage::ShowBase() {
    const std::string path = "sprites/MenuBackgrounds/Base" + std::to_string(LocalPlayer().CurrentBase->Id);
    const auto& files = GetScene().GetFiles();
    night_->sprite = engine::Sprite::FromFile(files, path + "Night.webp");
    day_->sprite = engine::Sprite::FromFile(files, path + "Day.webp");
    ShowDaylight();
}

void MenuStage::ShowDaylight() {
    const auto* clock = DayNightSystem::Instance();
    // A day share of 0.3 draws day at alpha 0.3 over a full night; at 1 the night is hidden
    // altogether. With no clock it is plain day.
    day_->color.a = clock ? clock->DayShare() : 1;
    night_->color.a = day_->color.a < 1 ? 1.0f : 0.0f; // covered by day
}

/// On the near bank, between the lower buttons, whatever the window's shape.
void MenuStage::Frame() {
    const auto* camera = engine::Camera::Main();
    const auto* panel = engine::Panel::Current();
    if (!camera || !panel || !scenery_->IsActive())
        return;
    const float unit = camera->GetView().scale / panel->Scale(); // of the canvas, for one of the world
    const engine::Vec2 canvas = panel->Size();
    // The figure is laid out again only when the canvas or the scale differs from the last layout.
    if (placedFor_ == std::pair(canvas, unit))
        return;
    placedFor_ = {canvas, unit};
    // A canvas 1920 wide leaves 1920 - 642 - 1092 = 186 units. At 100 units to one of the world
    // the figure takes 210, so it shrinks to 186 / 210 = 0.89 of its usual 1.25, about 1.11. A
    // wider gap never enlarges it.
    const float gap = canvas.x - kGapFromRight - kGapFromLeft;
    const float size = std::min(1.0f, gap / (kPersonWidth * unit)) * kPersonScale;
    auto& transform = person_->Object().transform;
    // Canvas distances run from the left and bottom edges, the stage's from its centre, hence the
    // halves taken off. On 1920 by 1080 at 100 units this gives x = (1092 + 93 - 960) / 100 = 2.25
    // and y = (85 - 540) / 100 = -4.55.
    transform.position = {(kGapFromLeft + gap / 2 - canvas.x / 2) / unit,
                          (kFeetFromBottom - canvas.y / 2) / unit};
    transform.scale = {size, size};
}

void MenuStage::SetPersonShown(bool isShown) {
    person_->Object().SetActive(isShown);
}

void MenuStage::DefaultLocationPerson() {
    Move(0);
    SetPersonShown(true);
}

void MenuStage::ShowLocationPerson() {
    Move(kElsewhere);
    SetPersonShown(true);
}

void MenuStage::HideLocationPerson() {
    Move(0);
    SetPersonShown(false);
}

/// The camera goes along.
void MenuStage::Move(float x) {
    // Stage and camera shift by the same amount, so the figure keeps its place in the view and the
    // layout made by Frame still holds.
    Object().transform.position.x = x;
    if (auto* camera = engine::Camera::Main())
        camera->Object().transform.position.x = x;
}

} // namespace game
