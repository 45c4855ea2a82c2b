#include "game/world/ui/MenuStage.h"

#include "engine/render/Sprite.h"
#include "engine/scene/Scene.h"
#include "engine/world/Camera.h"
#include "engine/world/SpriteRenderer.h"
#include "game/profile/ui/PersonFigure.h"
#include "game/world/Base.h"
#include "game/world/DayNightSystem.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game {
namespace {

constexpr engine::Vec2 kPictureSize{23, 12.94f};
/// On the near bank, in the gap between the lower buttons.
constexpr engine::Vec2 kPersonPlace{2.7f, -5.45f};
constexpr float kElsewhere = 50;
constexpr float kPersonScale = 1.25f;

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
    personObject.transform.position = kPersonPlace;
    personObject.transform.scale = {kPersonScale, kPersonScale};
    person_ = &personObject.Add<PersonFigure>();

    auto& world = *Game::Instance();
    connections_ += world.OnBaseLoaded.Connect([this] { ShowBase(); });
    connections_ += world.OnTutorialBaseLoaded.Connect([this] { ShowBase(); });
    connections_ +=
        world.OnFishingChanged.Connect([this] { scenery_->SetActive(!Game::Instance()->IsFishing()); });
    if (auto* clock = DayNightSystem::Instance())
        connections_ += clock->OnDayShareChanged.Connect([this] { ShowDaylight(); });
}

void MenuStage::ShowBase() {
    const std::string path = "sprites/MenuBackgrounds/Base" + std::to_string(LocalPlayer().CurrentBase->Id);
    const auto& files = GetScene().GetFiles();
    night_->sprite = engine::Sprite::FromFile(files, path + "Night.webp");
    day_->sprite = engine::Sprite::FromFile(files, path + "Day.webp");
    ShowDaylight();
}

void MenuStage::ShowDaylight() {
    const auto* clock = DayNightSystem::Instance();
    day_->color.a = clock ? clock->DayShare() : 1;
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
    Object().transform.position.x = x;
    if (auto* camera = engine::Camera::Main())
        camera->Object().transform.position.x = x;
}

} // namespace game
