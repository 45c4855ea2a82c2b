/*
 * Puts a tackle's float on the water and animates its picture. A cast ends in Throwing, which
 * lands the float, reads the depth beneath it and stirs the water. A bite starts with Nibble and
 * then moves on by NibbleStep, one fixed step a call, until that returns false. The settings
 * choose between a plain bob and a generated curve. FixedStep runs beside this and raises a float
 * that lay flat. Init has to come first, because landing and the depth test use the tackle.
 */
#include "game/fishing/catch/Floater.h"

#include "engine/scene/Scene.h"
#include "game/fishing/catch/CatchSounds.h"
#include "game/fishing/catch/Tackle.h"
#include "game/world/FloaterSystem.h"
#include "game/world/Location.h"

#include <algorithm>
#include <cmath>

namespace game {

namespace {

constexpr auto kStep = static_cast<float>(engine::Scene::kFixedStep);
constexpr float kStandUpSeconds = 1;
constexpr float kFlat = 90;

bool IsOlderNibble() {
    return FloaterSystem::Settings().NibbleVersion == "1";
}

/// From a tenth far out to 1 at the bank.
float LandingSplash(const Location* location, float floaterSize) {
    if (!location || !location->Data)
        return 1;
    const engine::Vec2 range = location->Data->FloaterMinMaxSize;
    // With a range of 0.4 to 1.4, a float of size 0.9 gives 0.5 * 0.9 + 0.1 = 0.55. A range
    // without width would divide by zero and counts as 1.
    return range.y > range.x ? (floaterSize - range.x) / (range.y - range.x) * 0.9f + 0.1f : 1;
}

} // namespace

void Floater::Init(Tackle& tackle) {
    tackle_ = &tackle;
    SetActive(false);
}

void Floater::SetActive(bool isActive) {
    Object().SetActive(isActive);
}

engine::Vec2 Floater::Position() const {
    return Object().transform.position;
}

engine::Vec2 Floater::PicturePosition() const {
    return Object().ToWorld({0, posture_.height});
}

void Floater::MoveTo(engine::Vec2 position) {
    auto& place = Object().transform;
    place.position = position;
    // Things look larger the closer they come.
    const auto* location = Tackle::CurrentLocation();
    const float size = location ? location->GetFloaterSize(position) : 1;
    place.scale = {size, size};
}

void Floater::Throwing(engine::Vec2 point) {
    tackle_->FloatLanded();
    SetPosition(point);
    CatchSounds::Play("waterdrop");
    // Reads the scale that MoveTo has just set, so it has to follow SetPosition.
    BiteAnim(LandingSplash(Tackle::CurrentLocation(), Object().transform.scale.x));
    if (FloaterSystem::Settings().LineView == "new" && !IsTooShallow())
        FallAnimation();
    // Set only now, because SetPosition clears the flag by way of SetDefaultFloatPosition.
    IsAbandoned = true;
    tackle_->SetEchoSounderData();
}

void Floater::SetPosition(engine::Vec2 point) {
    SetActive(true);
    MoveTo(point);
    // Comes before the depth test: resetting the posture later would stand a flat float up again.
    SetDefaultFloatPosition();
    const auto* location = Tackle::CurrentLocation();
    currentPointDepth_ = location ? location->GetDepthAt(point) : 0;
    if (IsTooShallow())
        posture_ = {kFlatHeight, kFlat};
    tackle_->TackleLine().Visualize(true);
}

bool Floater::IsTooShallow() const {
    // Equal counts as too shallow: set to 42 cm, the float lies flat in 42 cm of water and stands
    // in 43.
    return currentPointDepth_ <= tackle_->CurrentDepth;
}

void Floater::SetDefaultFloatPosition() {
    CurrentY = 0;
    posture_ = {};
    standUpTime_ = 0;
    IsAbandoned = false;
}

void Floater::SinkTo(float currentY) {
    CurrentY = currentY;
    posture_.height = currentY;
}

void Floater::FallAnimation() {
    if (tackle_->CurrentRodType() == RodType::Float)
        OnFall(GetScene().GetRandom().Range(0, kFalls));
}

void Floater::BiteAnim(float size) {
    const engine::Vec2 place = Position();
    OnSplash({place.x, place.y + 0.1f}, size);
}

void Floater::Nibble(float duration) {
    CatchSounds::Play("ball");
    nibbleDuration_ = duration;
    nibbleTime_ = curveTime_ = 0;
    if (posture_.rotation != 0) {
        posture_.height = 0;
        // While this second runs, NibbleStep counts time but leaves the generated curve alone, so
        // rising and bobbing don't mix.
        standUpTime_ = kStandUpSeconds;
    }
    if (IsOlderNibble())
        return;
    if (auto* system = FloaterSystem::Instance())
        animationCurve_ = system->GenerateNewAnimationCurve(duration);
    BiteAnim();
    // The first two samples tell which way the curve sets out; FollowCurve needs this to recognise
    // the first turn.
    curveDirection_ = animationCurve_.Evaluate(kStep) >= animationCurve_.Evaluate(0) ? CurveDirection::Up
                                                                                     : CurveDirection::Down;
}

bool Floater::NibbleStep() {
    if (nibbleTime_ >= nibbleDuration_ - kStep) {
        // Bob flips the sign at each end. A positive step makes the next nibble start downwards
        // again.
        VerticalStep = std::abs(VerticalStep);
        return false;
    }
    nibbleTime_ += kStep;
    if (IsOlderNibble())
        Bob();
    else if (standUpTime_ <= 0)
        FollowCurve();
    return true;
}

void Floater::FixedStep() {
    if (standUpTime_ <= 0)
        return;
    standUpTime_ = std::max(0.0f, standUpTime_ - kStep);
    const float left = standUpTime_ / kStandUpSeconds;
    // The cube makes it rise fast and settle slowly: with half the time left, 90 * 0.125 = 11.25
    // degrees remain.
    posture_.rotation = kFlat * left * left * left;
}

void Floater::Bob() {
    posture_.height = CurrentY;
    // With the default limits and step, the height falls from 0 to -0.26 in 13 steps. The next
    // call sets it to -0.23 and reverses the step; past 0 it turns at -0.02 in the same way.
    if (CurrentY > MinY && CurrentY <= MaxY) {
        CurrentY -= VerticalStep;
        return;
    }
    CurrentY = (CurrentY <= MinY ? MinY : MaxY) + VerticalStep;
    VerticalStep = -VerticalStep;
}

void Floater::FollowCurve() {
    SinkTo(animationCurve_.Evaluate(curveTime_));
    curveTime_ += kStep;
    const float next = animationCurve_.Evaluate(curveTime_);
    // Looks one step ahead, so the splash comes at a peak or trough. Equal samples are no turn.
    const bool isTurning = curveDirection_ == CurveDirection::Up ? next < CurrentY : next > CurrentY;
    if (!isTurning)
        return;
    curveDirection_ = curveDirection_ == CurveDirection::Up ? CurveDirection::Down : CurveDirection::Up;
    BiteAnim();
}

} // namespace game
