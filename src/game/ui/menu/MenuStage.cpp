/*
 * Builds the backdrop of the main menu from two stacked pictures and a figure, then keeps it in
 * step with the world through events. A loaded base picks the pictures, the day share blends them,
 * and fishing switches the whole object off.
 */
#include "game/ui/menu/MenuStage.h"

#include "engine/render/Sprite.h"
#include "engine/scene/Scene.h"
#include "engine/world/SpriteRenderer.h"
#include "game/ui/menu/PersonFigure.h"
#include "game/world/Base.h"
#include "game/world/DayNightSystem.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

namespace game {
namespace {

constexpr engine::Vec2 kPictureSize{23, 12.94f};
/// On the near bank, in the gap between the lower buttons.
constexpr engine::Vec2 kPersonPlace{2.7f, -5.45f};
constexpr float kPersonScale = 1.25f;

} // namespace

void MenuStage::Created() {
    const auto addPicture = [this](const char* name) {
        auto& renderer = Object().AddChild(name).Add<engine::SpriteRenderer>();
        renderer.size = kPictureSize;
        return &renderer;
    };
    // Night comes first and day second, since the blend needs day to lie over night.
    night_ = addPicture("night");
    day_ = addPicture("day");
    auto& personObject = Object().AddChild("person");
    personObject.transform.position = kPersonPlace;
    personObject.transform.scale = {kPersonScale, kPersonScale};
    person_ = &personObject.Add<PersonFigure>();

    auto& world = *Game::Instance();
    connections_ += world.OnBaseLoaded.Connect([this] { ShowBase(); });
    // This must still be heard while the object is off, because it also switches it on again.
    connections_ +=
        world.OnFishingChanged.Connect([this] { Object().SetActive(!Game::Instance()->IsFishing()); });
    if (auto* clock = DayNightSystem::Instance())
        connections_ += clock->OnDayShareChanged.Connect([this] { ShowDaylight(); });
}

void MenuStage::ShowBase() {
    // Base 3 gives "sprites/MenuBackgrounds/Base3Night.webp" and the same with Day.
    const std::string path =
        "sprites/MenuBackgrounds/Base" + std::to_string(Game::Instance()->Player()->CurrentBase->Id);
    const auto& files = GetScene().GetFiles();
    night_->sprite = engine::Sprite::FromFile(files, path + "Night.webp");
    day_->sprite = engine::Sprite::FromFile(files, path + "Day.webp");
    ShowDaylight();
}

void MenuStage::ShowDaylight() {
    const auto* clock = DayNightSystem::Instance();
    // At a share of 0.25 the day picture covers the night by a quarter; without a clock it is full
    // day.
    day_->color.a = clock ? clock->DayShare() : 1;
}

} // namespace game
