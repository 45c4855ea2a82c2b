/*
 * Shows the fish on a tackle's hook: a shadow in the water from the moment the bait is swallowed,
 * and a picture in the air while it leaps. Frame reads the tackle's current fish, feeds the shadow
 * its place, heading and haste, and then places the leap. A leap starts near the bank or when the
 * fish is caught; after that leap_ and the clock alone determine it, so it can play on when the
 * tackle has no fish any more.
 */
#include "game/fishing/catch/view/FishView.h"

#include "engine/scene/Scene.h"
#include "engine/world/SpriteRenderer.h"
#include "game/core/AssetsSystem.h"
#include "game/fishing/catch/Fish.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/catch/Floater.h"
#include "game/fishing/catch/Tackle.h"
#include "game/fishing/catch/view/FishShadow.h"
#include "game/fishing/catch/view/PlaceView.h"
#include "game/fishing/catch/view/Splashes.h"
#include "game/world/Constants.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {

namespace {

using engine::Vec2;

constexpr float kPi = std::numbers::pi_v<float>;
constexpr int kLeapOrder = 12; // before the floats, behind lines and rods
constexpr float kAppears = 0.8f;
constexpr float kRingSeconds = 0.38f;

// Far out one guesses it, at the bank one counts its fins.
constexpr float kFarAway = 1.5f;
constexpr float kFaint = 0.35f;
constexpr float kClear = 0.95f;

constexpr float kLeapSeconds = 0.65f;
constexpr float kLeapsFrom = -3.95f; // so high above the bank it is pulled out
constexpr float kAnimalShape = 0.55f;

/// In world units at the bank. Not to scale, or one would never see a roach.
float LengthOf(const Fish& fish) {
    // A weight of 1 gives 1.2 and a weight of 8 gives 2.15; from about 36.5 on the length stays at
    // 3.4.
    return std::min(0.25f + 0.95f * std::cbrt(fish.Weight), 3.4f);
}

} // namespace

double FishView::Now() const {
    return GetScene().GetClock().Time();
}

void FishView::Created() {
    shadow_ = &Object().AddChild("shadow").Add<FishShadow>();
    shadow_->SetOrder(PlaceView::kInWater);
    shadow_->picture = engine::Sprite::FromFile(GetScene().GetFiles(), "sprites/FishingScene/FishShadow.svg");
    leaping_ = &Object().AddChild("leap").Add<engine::SpriteRenderer>();
    leaping_->SetOrder(kLeapOrder);
    connections_ += FishingSystem::Instance()->Events.OnCatched.Connect([this](Tackle& tackle) {
        // The event covers other tackles as well, so only a catch on this one may start the leap.
        if (&tackle == &tackle_ && tackle.CurrentFish())
            BeginLeap(*tackle.CurrentFish(), true);
    });
}

void FishView::Frame() {
    const auto& fish = tackle_.CurrentFish();
    mouth_.reset();
    // seen_ is cleared when there is nothing to show, so the next fish starts afresh even if it
    // lies at the same address.
    if (fish && (fish->IsBaitSwallowed || fish->IsFight))
        ShowShape(*fish);
    else
        seen_ = nullptr;
    // Comes after ShowShape, so the shadow is hidden in the very frame in which a leap begins.
    shadow_->SetEnabled(seen_ && LeapShare() >= 1);
    ShowLeap();
}

Vec2 FishView::Place(const Fish& fish) const {
    const auto& floater = tackle_.Floater().Object().transform;
    if (!fish.IsFight)
        return floater.position;
    // It pulls to both sides.
    const auto time = static_cast<float>(Now() - seenAt_);
    const float sway = 0.3f * std::sin(time * 1.9f) + 0.14f * std::sin(time * 4.3f);
    // The sway grows to its full width, at most 0.44 times the float's scale, within a second of
    // the fish being first seen.
    return {floater.position.x + sway * floater.scale.x * std::min(1.0f, time), floater.position.y};
}

float FishView::Heading(const Fish& fish) const {
    const auto time = static_cast<float>(Now() - seenAt_);
    const Vec2 place = tackle_.Floater().Position();
    if (tackle_.IsPulling() && fish.IsFight) {
        const Vec2 rod = tackle_.Object().WorldPosition() - place;
        return std::atan2(rod.y, rod.x) + 0.7f * std::sin(time * 1.9f + 1);
    }
    // Away from the bank, towards one side.
    const float side = place.x >= 0 ? 1.0f : -1.0f;
    // The angle off straight out stays between 0.4 and 1.3 radians, so the fish keeps heading away
    // from the bank and does not change sides.
    return kPi / 2 - side * (0.85f + 0.45f * std::sin(time * 1.3f));
}

void FishView::ShowShape(const Fish& fish) {
    if (seen_ != &fish) {
        seen_ = &fish;
        // Must be set before Heading is called, which counts its time from here.
        seenAt_ = Now();
        hasLeapt_ = false;
        shadow_->Appear(tackle_.Floater().Position(), Heading(fish));
    }
    const auto time = static_cast<float>(Now() - seenAt_);
    const Vec2 place = Place(fish);
    // 0 from a height of 1.5 outwards, 1 at the shore. Half way the clearness is 0.65, once the
    // fish has faded in.
    const float nearness = std::clamp((kFarAway - place.y) / (kFarAway - Constants::SHORE), 0.0f, 1.0f);
    const float goal = !fish.IsFight ? 0.2f : tackle_.IsPulling() ? 1.0f : 0.6f;
    const float seconds = GetScene().GetClock().Delta();
    shadow_->haste += (goal - shadow_->haste) * std::min(1.0f, 4 * seconds);
    shadow_->length = LengthOf(fish) * tackle_.Floater().Object().transform.scale.x;
    shadow_->clearness = std::min(1.0f, time / kAppears) * (kFaint + (kClear - kFaint) * nearness);
    shadow_->Swim(place, Heading(fish), seconds);
    if (!fish.IsFight)
        return;
    // While the fish is in the air, the mouth is the nose of the leaping picture and not the place
    // in the water.
    mouth_ = LeapShare() < 1 ? LeapPoint(LeapShare()) + Nose() : place;
    if (tackle_.IsPulling() && Now() > nextRing_) {
        nextRing_ = Now() + kRingSeconds;
        splashes_.Show(place, 0.12f + 0.15f * nearness);
    }
    // hasLeapt_ allows this leap once for each fish; the one for a catch does not ask.
    if (!hasLeapt_ && place.y < kLeapsFrom)
        BeginLeap(fish, false);
}

void FishView::BeginLeap(const Fish& fish, bool isAshore) {
    // A fish caught in mid-leap goes on from where it is in the air. This has to be read before
    // leap_ is overwritten.
    const Vec2 place = LeapShare() < 1 ? LeapPoint(LeapShare()) : Place(fish);
    const float length = LengthOf(fish) * tackle_.Floater().Object().transform.scale.x;
    splashes_.Show(place, std::min(1.0f, 0.45f + 0.25f * length));
    hasLeapt_ = true;
    if (const auto* assets = AssetsSystem::Instance())
        leaping_->sprite = assets->GetFishSpriteByName(fish.FishName);
    leap_ = {Now(), place, tackle_.Object().WorldPosition().x > place.x ? 1.0f : -1.0f, length, isAshore};
}

float FishView::LeapShare() const {
    return std::min(1.0f, static_cast<float>(Now() - leap_.began) / kLeapSeconds);
}

Vec2 FishView::LeapPoint(float share) const {
    // A length of 1.2 leaps 1.04 high and 1 to the side, highest at half time. In the water it
    // ends at the height it began; ashore it ends 2.5 lower.
    const float height = 0.5f + 0.45f * leap_.length;
    const float falls = leap_.isAshore ? 2.5f * share * share : 0;
    return {leap_.from.x + leap_.side * (0.4f + 0.5f * leap_.length) * share,
            leap_.from.y + height * 4 * share * (1 - share) - falls};
}

float FishView::LeapAngle() const {
    constexpr float kMoment = 0.03f;
    // Takes the direction from a point slightly later, which may lie past share 1, so LeapPoint
    // must not clamp its share.
    const Vec2 way = LeapPoint(LeapShare() + kMoment) - LeapPoint(LeapShare());
    // The absolute value makes up positive on either side; the users of the angle apply leap_.side
    // themselves.
    return 0.8f * std::atan2(way.y, std::abs(way.x));
}

Vec2 FishView::Nose() const {
    return Vec2{leap_.side * std::cos(LeapAngle()), std::sin(LeapAngle())} * (leap_.length * 0.5f);
}

void FishView::ShowLeap() {
    const float share = LeapShare();
    const bool isOver = share >= 1 || !leaping_->sprite;
    // The picture is still enabled only in the first frame after the end, so the splash comes
    // once. Disabling it before this test would lose the splash.
    if (isOver && leaping_->IsEnabled() && leaping_->sprite && !leap_.isAshore)
        splashes_.Show(LeapPoint(1), 0.8f);
    leaping_->SetEnabled(!isOver);
    if (isOver)
        return;
    auto& place = leaping_->Object().transform;
    place.position = LeapPoint(share);
    // Pictures of fish look to the left.
    leaping_->flipX = leap_.side > 0;
    // The sign changes with the side because the picture is mirrored; otherwise the nose would dip
    // on one side while the fish rises.
    place.rotation = leap_.side * LeapAngle() * 180 / kPi;
    leaping_->size = Vec2{1, kAnimalShape} * (leap_.length * 1.15f);
}

} // namespace game
