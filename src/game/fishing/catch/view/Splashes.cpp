/*
 * Plays short splash animations in a small fixed set of slots and, if the settings ask for it,
 * passes rings on to the water of the place. Show only notes where, how large and since when;
 * Frame picks the picture by the age of the slot, so nothing has to end a splash.
 */
#include "game/fishing/catch/view/Splashes.h"

#include "engine/scene/Scene.h"
#include "engine/world/SpriteRenderer.h"
#include "game/fishing/catch/view/PlaceView.h"
#include "game/world/FloaterSystem.h"

#include <string>

namespace game {

namespace {

constexpr int kOrder = 8; // behind the floats
constexpr int kPictures = 6;
constexpr float kSeconds = 0.6f;
constexpr float kFoot = 0.5f;     // of its picture below the middle, where the water is
constexpr float kDropsFly = 0.4f; // smaller things only make rings

} // namespace

void Splashes::Created() {
    for (int i = 0; i < kPictures; ++i)
        pictures_.push_back(engine::Sprite::FromFile(GetScene().GetFiles(), "sprites/FishingScene/Splash" +
                                                                                std::to_string(i) + ".svg"));
    for (Splash& splash : splashes_) {
        splash.picture = &Object().AddChild("splash").Add<engine::SpriteRenderer>();
        splash.picture->SetOrder(kOrder);
    }
}

void Splashes::Show(engine::Vec2 point, float size) {
    if (FloaterSystem::Settings().SplashVersion == "shader") {
        place_.AddRipple(point, size);
        if (size < kDropsFly)
            return;
    }
    Splash& splash = splashes_[next_];
    // Slots are taken in turn, even one still playing: a seventh splash within 0.6 seconds cuts
    // off the first.
    next_ = (next_ + 1) % splashes_.size();
    splash.began = GetScene().GetClock().Time();
    auto& place = splash.picture->Object().transform;
    const float scale = 0.3f + 0.6f * size;
    // The picture is raised as it grows, so its water line stays on the point: size 1 gives scale
    // 0.9 and lifts it by 0.45.
    place.position = {point.x, point.y + kFoot * scale};
    place.scale = {scale, scale};
}

void Splashes::Frame() {
    for (Splash& splash : splashes_) {
        const auto share = static_cast<float>((GetScene().GetClock().Time() - splash.began) / kSeconds);
        // After 0.3 seconds the share is 0.5 and picture 3 shows. Below 1 the index can't pass 5.
        splash.picture->sprite = share < 1 ? pictures_[static_cast<std::size_t>(share * kPictures)] : nullptr;
    }
}

} // namespace game
