/*
 * Shows one tackle by turning its state into pictures of rod, reel, float, line and splashes, anew
 * each frame. Created builds the child objects and listens for throws, falls and splashes; the
 * animations are then worked out from the time since those events. The order in Frame matters: the
 * rod's tip is moved first because the reel, the flight and the line are placed by it, and the
 * float comes before the line that may end at it. The tackle is only read here, while the swinging
 * tip belongs to the view.
 */
#include "game/world/catch/view/TackleView.h"

#include "engine/scene/Scene.h"
#include "engine/world/PolylineRenderer.h"
#include "engine/world/SpriteMask.h"
#include "engine/world/SpriteRenderer.h"
#include "game/world/FloaterSystem.h"
#include "game/world/catch/Fish.h"
#include "game/world/catch/Floater.h"
#include "game/world/catch/Tackle.h"
#include "game/world/catch/TackleClips.h"
#include "game/world/catch/view/PlaceView.h"
#include "game/world/catch/view/RodRenderer.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {

namespace {

using engine::Vec2;

// Far to near.
constexpr int kSplashOrder = 8;
constexpr int kFloatOrder = 10;
constexpr int kLineOrder = 20;
constexpr int kRodOrder = 30;

// ShowRod picks the picture by the number of the RodType, so the order here must follow that enum,
// and rods_ may not be longer than this list.
constexpr const char* kRodPictures[] = {"FloatRod0", "BottomRod0", "SpinningRod0"};
constexpr int kReelPictures = 8;
constexpr int kSplashPictures = 6;

constexpr float kReelAt = 0.19f; // of the rod's length, from the butt
constexpr float kReelScale = 0.5f;
constexpr float kReelTurnsASecond = 3;

constexpr float kFloatScale = 0.75f;
constexpr float kFlightHeight = 1.6f;
constexpr float kSplashSeconds = 0.6f;

} // namespace

// Pulls the place towards the goal like a damped spring. The damping of 17 is well below the 32 or
// so that would stop all swinging at this stiffness, so the tip overshoots and settles.
void TackleView::Spring::Follow(Vec2 goal, float seconds) {
    constexpr float kStiffness = 260, kDamping = 17, kLongestStep = 0.01f;
    for (float left = seconds; left > 0; left -= kLongestStep) {
        // A long frame is cut into short steps, or the spring could gain speed with each step and
        // fly apart: 0.025 seconds become 0.01, 0.01 and 0.005. Speed changes before place, which
        // also helps to keep it stable.
        const float step = std::min(left, kLongestStep);
        speed += ((goal - place) * kStiffness - speed * kDamping) * step;
        place += speed * step;
    }
}

double TackleView::Now() const {
    return GetScene().GetClock().Time();
}

void TackleView::LoadPictures() {
    const auto& files = GetScene().GetFiles();
    const std::string folder = "sprites/FishingScene/";
    const auto load = [&](const std::string& name) {
        return engine::Sprite::FromFile(files, folder + name + ".svg");
    };
    // Rods go through RodRenderer because it draws just the middle strip of the picture, not the
    // whole sprite.
    for (std::size_t i = 0; i < rods_.size(); ++i)
        rods_[i] = RodRenderer::LoadPicture(files, folder + kRodPictures[i] + ".svg");
    for (int i = 0; i < kReelPictures; ++i)
        reels_.push_back(load("Reel" + std::to_string(i)));
    for (int i = 0; i < kSplashPictures; ++i)
        splashPictures_.push_back(load("Splash" + std::to_string(i)));
    // Pictures count from 0 and this id is taken to count from 1: tackle 1 shows Float0.
    floatPicture_ = load("Float" + std::to_string(tackle_.Id - 1));
    linePicture_ = load("LineEntry");
}

engine::SpriteRenderer& TackleView::AddPicture(engine::SceneObject& parent, const char* name, int order) {
    auto& picture = parent.AddChild(name).Add<engine::SpriteRenderer>();
    picture.SetOrder(order);
    return picture;
}

void TackleView::Created() {
    LoadPictures();
    auto& rodObject = tackle_.RodObject();
    reel_ = &AddPicture(rodObject, "reel", kRodOrder);
    rod_ = &rodObject.Add<RodRenderer>();
    rod_->SetOrder(kRodOrder);
    // The spring starts at rest where the tip belongs, so that the rod doesn't swing into place on
    // the first frame.
    tip_.place = Tackle::kRestPoint;

    floatObject_ = &Object().AddChild("float");
    floatObject_->Add<engine::SpriteMask>().window = {-2, 0, 4, 4};
    float_ = &AddPicture(*floatObject_, "picture", kFloatOrder);
    line_ = &Object().AddChild("line").Add<engine::PolylineRenderer>();
    line_->SetOrder(kLineOrder);
    line_->width = 0.022f;
    line_->color = {0.97f, 0.98f, 1, 0.85f};
    for (Splash& splash : splashes_)
        splash.picture = &AddPicture(Object(), "splash", kSplashOrder);

    // The throw and the fall merely leave a time behind, from which ShowFloat and FallAngle work
    // out the movement.
    connections_ += tackle_.OnThrowing.Connect([this] { thrownAt_ = Now(); });
    connections_ += tackle_.Floater().OnSplash.Connect([this](Vec2 point, float size) { Ripple(point, size); });
    connections_ += tackle_.Floater().OnFall.Connect([this](int kind) {
        fellAt_ = Now();
        fall_ = kind;
    });
}

void TackleView::Frame() {
    const float seconds = GetScene().GetClock().Delta();
    ShowRod(seconds);
    ShowReel();
    ShowFloat();
    ShowLine();
    ShowSplashes();
}

Vec2 TackleView::TipInWorld() const {
    return tackle_.RodObject().ToWorld(tip_.place);
}

void TackleView::ShowRod(float seconds) {
    Vec2 goal = tackle_.RodObject().ToLocal(tackle_.TackleLine().Start());
    if (const auto& fish = tackle_.CurrentFish(); fish && fish->IsFight) {
        // The fish shakes its head.
        const auto time = static_cast<float>(Now());
        // Different rates for the two directions keep the shake from running along a single line.
        // A tilt of 1 widens it from 0.05 to 0.08 units.
        goal += Vec2{std::sin(time * 23), std::sin(time * 31)} * (0.05f + 0.03f * std::abs(tackle_.Tilt()));
    }
    tip_.Follow(goal, seconds);
    rod_->tip = tip_.place;
    // The picture is upright when the bone is at its rest angle, so just the difference counts as
    // lean.
    rod_->lean = tackle_.BoneAngle() - Tackle::kRestAngle;
    rod_->sprite = rods_[static_cast<std::size_t>(tackle_.GetCurrentRodType())];
}

void TackleView::ShowReel() {
    if (tackle_.IsReelTurning())
        reelTurn_ += GetScene().GetClock().Delta() * kReelTurnsASecond;
    // Keeps the fraction of a turn, at least 0 and below 1, so that the index into the eight
    // pictures stays from 0 to 7: half a turn shows picture 4. A reel that stops keeps its last
    // picture.
    reelTurn_ -= std::floor(reelTurn_);
    reel_->sprite = tackle_.Reel ? reels_[static_cast<std::size_t>(reelTurn_ * kReelPictures)] : nullptr;
    auto& place = reel_->Object().transform;
    // Follows the bend that ShowRod has just set; called earlier, the reel would lag a frame
    // behind.
    place.position = rod_->PointAt(kReelAt);
    place.scale = {kReelScale, kReelScale};
}

// A swing that dies away after the float falls over. Kind 0 starts at 80 degrees and is at about
// -17 half a swing later, after 0.48 seconds. After 2 seconds less than a fifth of a degree is
// left, so cutting it to 0 doesn't show. The kind must be below kFalls, as it indexes the list.
float TackleView::FallAngle() const {
    constexpr float kAngles[Floater::kFalls] = {80, -80, 55, -55, 100};
    const auto time = static_cast<float>(Now() - fellAt_);
    return time > 2 ? 0 : kAngles[fall_] * std::exp(-3.2f * time) * std::cos(6.5f * time);
}

void TackleView::ShowFloat() {
    const auto& floater = tackle_.Floater();
    const bool isFloat = tackle_.CurrentRodType() == RodType::Float;
    // The share of the flight that is over: 0 when the tackle leaves the rod, 1 when it lands, and
    // negative during the swing before the release.
    const auto flight = static_cast<float>((Now() - thrownAt_ - TackleClips::kRelease) /
                                           (TackleClips::kLanding - TackleClips::kRelease));
    const bool isFlying = tackle_.IsTackleThrowing() && flight > 0;
    floatObject_->SetActive(isFlying || floater.Object().IsActive());
    if (!floatObject_->IsActive())
        return;
    // In the air each kind of rod shows the float picture; on the water the other rods show where
    // the line enters.
    float_->sprite = isFloat || isFlying ? floatPicture_ : linePicture_;
    auto& picture = float_->Object().transform;
    picture.scale = {kFloatScale, kFloatScale};
    // The throw may still be going on after the landing time, so the share is held at 1 and the
    // float waits at the cast point.
    if (isFlying)
        return ShowFlight(std::min(flight, 1.0f));

    // Of the two pictures just the float is cut by the mask; the line's entry is shown whole.
    float_->isMasked = isFloat;
    floatObject_->transform = floater.Object().transform;
    // Water is never quite still.
    const auto time = static_cast<float>(Now()) + 3 * static_cast<float>(tackle_.Id);
    // Two waves of unrelated pace don't visibly repeat, and together they move the picture by at
    // most 0.02 units. The id shifts the time, so several tackles don't rock in step.
    const float wave = 0.012f * std::sin(time * 2.1f) + 0.008f * std::sin(time * 3.7f);
    const auto& posture = floater.GetPosture();
    if (isFloat) {
        picture.position = {0, posture.height + wave};
        picture.rotation = posture.rotation + FallAngle() + 2.5f * std::sin(time * 1.3f);
    } else {
        picture.position = {0, wave};
        picture.rotation = 0;
    }
}

void TackleView::ShowFlight(float share) {
    const Vec2 target = tackle_.CastPoint();
    Vec2 place = engine::Lerp(TipInWorld(), target, share);
    // The arc adds nothing at either end and the full 1.6 units halfway, where 4 * 0.5 * 0.5 is 1.
    place.y += kFlightHeight * 4 * share * (1 - share);
    floatObject_->transform.position = place;
    floatObject_->transform.scale = {1, 1};
    float_->isMasked = false;
    auto& picture = float_->Object().transform;
    picture.position = {};
    // One and a half turns over the whole flight.
    picture.rotation = -540 * share;
}

void TackleView::ShowLine() {
    const bool isFlying = tackle_.IsTackleThrowing() && floatObject_->IsActive();
    auto& line = tackle_.TackleLine();
    line_->SetEnabled((isFlying || line.IsVisible()) && tackle_.Object().IsActive());
    if (!line_->IsEnabled())
        return;
    auto points = line.Points();
    // The number of gaps between points, so that the shares run from 0 to exactly 1. The line
    // needs at least two points for this.
    const auto count = static_cast<float>(points.size() - 1);
    if (isFlying) {
        const Vec2 from = TipInWorld(), to = floatObject_->transform.position;
        for (std::size_t i = 0; i < points.size(); ++i) {
            const float share = static_cast<float>(i) / count;
            points[i] = engine::Lerp(from, to, share);
            // Lifts the line into an arch, 0.5 units high in the middle and 0 at the tip and the
            // float.
            points[i].y += 0.5f * std::sin(std::numbers::pi_v<float> * share);
        }
        return line_->SetPoints(points);
    }
    // It begins where the rod's tip is drawn, which swings.
    const Vec2 shift = TipInWorld() - points.front();
    // The first point takes the whole shift and the last none, so the far end stays put. With five
    // points the second one moves by three quarters of it.
    for (std::size_t i = 0; i < points.size(); ++i) {
        const float rest = 1 - static_cast<float>(i) / count;
        points[i] += shift * rest;
    }
    line_->SetPoints(points);
}

void TackleView::Ripple(Vec2 point, float size) {
    if (FloaterSystem::Settings().SplashVersion == "shader")
        return place_.AddRipple(point, size);
    // The splashes are used in turn, so when all are running a new one takes over the one that
    // began first.
    Splash& splash = splashes_[nextSplash_];
    nextSplash_ = (nextSplash_ + 1) % splashes_.size();
    splash.began = Now();
    auto& place = splash.picture->Object().transform;
    place.position = point;
    // A size of 0 still gives a scale of 0.4, and a size of 1 gives 1.2.
    const float scale = 0.4f + 0.8f * size;
    place.scale = {scale, scale};
}

void TackleView::ShowSplashes() {
    for (Splash& splash : splashes_) {
        const auto share = static_cast<float>((Now() - splash.began) / kSplashSeconds);
        // Halfway through, at 0.3 seconds, picture 3 of 0 to 5 is shown. From a share of 1 on the
        // index would pass the end, so the picture is removed instead.
        splash.picture->sprite =
            share < 1 ? splashPictures_[static_cast<std::size_t>(share * kSplashPictures)] : nullptr;
    }
}

} // namespace game
