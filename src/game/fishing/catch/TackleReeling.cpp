/*
 * Turns the player's input into reeling and carries out what reeling does to fish, lure, rod and
 * load bars. Frame and the reel button only set or clear isPulling_; Pulling then does the work of
 * one fixed step, and chooses between a lure and a hooked fish. A fish loads the two bars by its
 * weight before it is moved, and the rod tip and bend follow last. Bars, snags and wear can each
 * end the catch midway, so the methods here check for that before they go on.
 */
#include "game/fishing/catch/Tackle.h"

#include "engine/scene/Scene.h"
#include "engine/ui/UserInterface.h"
#include "engine/world/Camera.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/economy/InventoryData.h"
#include "game/fishing/catch/CatchSounds.h"
#include "game/fishing/catch/Fish.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/catch/Floater.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/PlayerSkillsSystem.h"
#include "game/world/Location.h"

#include <algorithm>
#include <utility>

namespace game {

namespace {

constexpr auto kStep = static_cast<float>(engine::Scene::kFixedStep);
constexpr float kLureIsOut = -4.85f;

// How far a lure is reeled before a fish takes notice, in fixed steps at full speed.
constexpr int kShortestStretch = 960;
constexpr int kLongestStretch = 2880;
constexpr int kDebugStretch = 100; // nobody wants to test that by hand

// World units or degrees a second.
constexpr float kTipSinks = 4;
constexpr float kTipRises = 6;
constexpr float kBends = 20;
constexpr float kStraightens = 30;
constexpr float kLargestBend = 5.5f;

constexpr float kSpurtTension = 160;
constexpr float kTimeToLetGo = 0.45f; // seconds that a player has after the warning: he needs 0.35
constexpr float kLatestWarning = 0.7f * LoadBarData::kMaxValue;
constexpr const char* kJerks[] = {"fishjerk", "fishjerk2", "fishjerk3", "fishjerk4"};

/// A jerk that the reeling held back comes as soon as he lets go, so there must be room for one.
Tension TensionOf(const LoadBarData& bar, float load, float growth) {
    // What the bar would gain in 0.45 seconds of further reeling plus one jerk. With a load of 0.1
    // and a growth of 100 that is 0.1 * (45 + 160) = 20.5.
    const float reserve = load * (growth * kTimeToLetGo + kSpurtTension);
    const float warning = std::min(LoadBarData::kMaxValue - reserve, kLatestWarning);
    // A heavy fish can need more reserve than the whole bar holds, which makes the warning level
    // negative. The test for a value above 0 keeps an empty bar from warning.
    return {bar.Value(), bar.Value() > 0 && bar.Value() >= warning};
}

} // namespace

Tension Tackle::RodTension() const {
    return TensionOf(RodLoadBarData, rodLoadFactor_, pullingRodBarValue_);
}

Tension Tackle::LineTension() const {
    return TensionOf(LineLoadBarData, lineLoadFactor_, pullingLineBarValue_);
}

int Tackle::NewStretch() const {
    if (OrvexSDK::Instance() && OrvexSDK::Instance()->DebogMode)
        return kDebugStretch;
    return GetScene().GetRandom().Range(kShortestStretch, kLongestStretch);
}

void Tackle::Frame() {
    auto* ui = engine::UserInterface::Instance();
    const auto& screen = FishingSystem::Screen();
    if (!IsActive || !ui)
        return;
    const auto& input = ui->GetInput();
    // Letting go always counts, whoever has the keyboard.
    if (isKeyPulling_ && !input.IsHeld(engine::Key::G))
        ReleaseReel();
    const bool isPaused = GetScene().GetClock().Scale() == 0;
    if (isPaused || screen.IsFishingBlocked())
        return;
    // Stands before the typing check, so a click casts even while the player types, whereas the
    // keys below do not act.
    if (engine::Camera::Main() && input.IsPressed(engine::PointerButton::Left))
        Throwing(Utils::GetMousePosition());
    if (screen.IsTyping())
        return;
    if (input.IsPressed(engine::Key::Space))
        Hooking();
    // A spinning rod can reel without a fish, since reeling is what moves its lure; other rods
    // need a fish in a fight.
    const bool canReel = currentRodType_ == RodType::Spinning ? isAbandoned_ : fish_ && fish_->IsFight;
    if (input.IsPressed(engine::Key::G) && canReel) {
        BeginReeling();
        // Marks the reeling as begun by key, so that Frame does not end reeling begun by the
        // button just because G is up.
        isKeyPulling_ = true;
    }
    if (input.IsPressed(engine::Key::T))
        Throwing(lastCastPoint_, Cast::Again);
}

void Tackle::PressReel() {
    const bool isShown = GetReelControls().IsReelShown;
    if (!IsActive || (currentRodType_ != RodType::Spinning && !isShown))
        return;
    // Hooking may change whether the reel is shown, so the condition below asks for it again and
    // does not use isShown.
    if (fish_ && !fish_->IsFight)
        Hooking();
    // Struck too early, it is gone.
    if (!isPulling_ && GetReelControls().IsReelShown)
        BeginReeling();
}

void Tackle::ReleaseReel() {
    if (IsActive)
        EndReeling();
}

void Tackle::BeginReeling() {
    isPulling_ = true;
    CatchSounds::Play("reel");
}

void Tackle::EndReeling() {
    isKeyPulling_ = false;
    // The other rod may be reeling now.
    if (std::exchange(isPulling_, false))
        CatchSounds::Stop("reel");
}

void Tackle::Pulling() {
    if (!IsActive)
        return;
    if (currentRodType_ == RodType::Spinning)
        PullLure();
    else if (fish_ && fish_->IsFight)
        PullFish();
}

// Needs a fish, a rod and a line, which the callers check first. Returns false if filling a bar
// changed fish_; the caller must then stop, as the fight it was working on is over.
bool Tackle::LoadBars() {
    const auto fish = fish_;
    const auto load = [&fish](const Item& item) { return fish->Weight / static_cast<float>(item->Value); };
    // Load is weight over the item's Value: a fish of 3 on a rod of 6 gives 0.5. Both factors are
    // set before a bar moves, and Spurt uses them later.
    rodLoadFactor_ = load(Rod);
    lineLoadFactor_ = load(Line);
    LineLoadBarData.AddValue(lineLoadFactor_ * pullingLineBarValue_ * kStep);
    if (fish_ == fish)
        RodLoadBarData.AddValue(rodLoadFactor_ * pullingRodBarValue_ * kStep);
    return fish_ == fish;
}

float Tackle::FightSpeed() const {
    // With a rod load of 0.5 and a reel of 50 the speed is 2 - 0.5 + 0.5 = 2 units a second. The
    // floor of 0 keeps an overweight fish from being pushed away from the bank.
    return std::max(0.0f, 2 - rodLoadFactor_ + static_cast<float>(Reel->Value) / 100);
}

void Tackle::MoveToBank(float speed) {
    const engine::Vec2 place = floater_->Position();
    floater_->MoveTo({place.x, place.y - speed * kStep});
}

void Tackle::PullFish() {
    if (!Rod || !Reel || !Line || !LoadBars())
        return;
    MoveToBank(FightSpeed());
    PullingUp();
}

void Tackle::PullLure() {
    if (fish_) {
        if (!Rod || !Reel || !Line || !LoadBars())
            return;
        MoveToBank(FightSpeed());
    } else {
        // A CurrentSpeed of 100 adds 1 to the distance each step, which is why the stretch is
        // counted in steps at full speed. MoveToBank takes the same number as units a second.
        const float speed = static_cast<float>(CurrentSpeed) * 0.01f;
        distanceTraveled_ += speed;
        if (IsSnagged())
            return;
        MoveToBank(speed);
    }
    // The distance grows only while no fish is on. The next stretch is drawn even without bait, so
    // a bare hook does not ask for a fish at every step.
    if (distanceTraveled_ >= distanceToBait_) {
        distanceTraveled_ = 0;
        distanceToBait_ = static_cast<float>(NewStretch());
        if (Bait)
            FishingSystem::Instance()->GetFish(Bait->Name);
    }
    // fish_ is read again here, after the request for a fish. An empty lure that has come this
    // near ends the cast.
    if (!fish_ && floater_->Position().y <= kLureIsOut)
        SetDefault();
    else
        PullingUp();
}

// More than a question: on a snag it tells the player and calls Dump, so the caller must not move
// the lure afterwards.
bool Tackle::IsSnagged() {
    const auto* location = CurrentLocation();
    if (!location || !location->IsCellHaveHookPoint(location->GetCurrentCellCoordinate(floater_->Position())))
        return false;
    Orvex::Logger::Log("Зацеп!");
    FishingSystem::Screen().StartBragsLabel(LocalText("The bait is caught on a snag!"), 4.5f);
    Dump();
    return true;
}

void Tackle::PullingUp() {
    isPullingUp_ = true;
    if (IsActive)
        FishingSystem::Screen().SpinReelBtnImage();
    // The tip sinks to about 1 below its default height, at most one step further.
    if (target_.y >= defaultTarget_.y - 1)
        target_.y -= kTipSinks * kStep;
    // The rod bends towards the side where the float lies, up to about 5.5 degrees from rest,
    // which takes some 0.28 seconds.
    const bool isRight = floater_->Position().x > 0;
    if (isRight && boneAngle_ < kRestAngle + kLargestBend)
        boneAngle_ += kBends * kStep;
    else if (!isRight && boneAngle_ > kRestAngle - kLargestBend)
        boneAngle_ -= kBends * kStep;
}

void Tackle::PullingDown() {
    isPullingUp_ = false;
    if (target_.y < defaultTarget_.y)
        target_.y += kTipRises * kStep;
    const bool isRight = floater_->Position().x > 0;
    if (!isRight && boneAngle_ <= kRestAngle)
        boneAngle_ += kStraightens * kStep;
    else if (isRight && boneAngle_ > kRestAngle)
        boneAngle_ -= kStraightens * kStep;
}

// Does nothing while the player reels. Otherwise one jerk dips the tip, loads both bars at once
// and wears rod and reel.
void Tackle::Spurt() {
    if (isPulling_)
        return;
    const auto fish = fish_;
    target_.y -= 0.5f;
    LineLoadBarData.AddValue(lineLoadFactor_ * kSpurtTension);
    if (fish_ != fish)
        return;
    RodLoadBarData.AddValue(rodLoadFactor_ * kSpurtTension);
    if (fish_ != fish)
        return;
    const float saved = 0.01f * PlayerSkillsSystem::FinalValue(SkillType::Technician);
    // A rod load of 0.5 and a Technician value of 20 give 1.5 / 100 * 0.8 = 0.012.
    const float wear = (rodLoadFactor_ + 1) / 100 * (1 - saved);
    Wear(Rod, wear);
    Wear(Reel, wear);
    CatchSounds::Play(kJerks[GetScene().GetRandom().Range(0, 100) / 25]);
    CatchSounds::Play("fishSpurt");
    FishingSystem::Screen().UpdateTackleItems();
}

void Tackle::Wear(const Item& slot, float amount) {
    if (!slot)
        return;
    slot->AddDepreciation(amount);
    if (slot->Depreciation > 0)
        return;
    // Compares addresses, so callers must pass the member itself and not a copy. It is settled
    // before the slot is emptied.
    const bool isRod = &slot == &Rod;
    RemoveWorn(slot);
    SetDefault();
    CatchSounds::Play("breaking");
    if (isRod)
        FishingSystem::Raise(&CatchEvents::OnRodCrash, *this);
}

} // namespace game
