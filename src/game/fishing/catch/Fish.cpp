/*
 * Plays one bite from the first nibble to its end. Start opens the nibble, and Step then advances
 * the fish's own clock and runs the handler of the current state: nibbling, bait taken, fighting.
 * The fish leaves by being caught, by escaping or by letting go of the bait, and the tackle may
 * also drop it during a call. That is why the code asks IsOnLine after such calls and holds a
 * reference to itself while it leaves. A setting chooses between two sets of rules for speed,
 * tiring and escape.
 */
#include "game/fishing/catch/Fish.h"

#include "engine/base/Culture.h"
#include "engine/scene/Scene.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Utils.h"
#include "game/economy/InventoryData.h"
#include "game/fishing/catch/CatchReport.h"
#include "game/fishing/catch/CatchSounds.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/catch/Floater.h"
#include "game/fishing/catch/OpenWater.h"
#include "game/fishing/catch/Tackle.h"
#include "game/platform/ISaves.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/PlayerSkillsSystem.h"
#include "game/records/ShopValuesData.h"
#include "game/world/Constants.h"
#include "game/world/FloaterSystem.h"

#include <algorithm>
#include <cmath>

namespace game {

namespace {

constexpr auto kStep = static_cast<float>(engine::Scene::kFixedStep);
constexpr float kCatchDistance = Constants::SHORE;
constexpr float kLowestPlace = -4.9f;
constexpr float kSunk = -0.4f;             // the float when the fish has it under
constexpr float kBottomNibble = 0.01f;     // seconds
constexpr float kTensionRelief = 1200;     // a second at a load of 1
constexpr int kCatchesWithoutEscape = 100; // beginners lose no fish by chance

// Of the fish's strength, with each fixed step.
constexpr float kBaseValueOfStrengthReduction = 0.0011f;
constexpr float kEffectOfStamina = 0.0001f;
constexpr float kEffectOfReel = 0.001f;
constexpr float kStrengthMultiplier = 0.1f;

constexpr float kFailureMultiplier = 0.001f; // of the hook's chance, with each fixed step

// The setting is read anew with each call and is not stored in the fish.
bool IsOlderFight() {
    return FloaterSystem::Settings().NibbleVersion == "1";
}

engine::Random& Chance() {
    return engine::Scene::Current()->GetRandom();
}

/// Here a comma separates thousands: "0,1" is 1.
float StrengthMultiplier() {
    const std::string& text = FloaterSystem::Settings().FishStrengthMultiplier;
    std::string digits = text;
    std::erase(digits, ',');
    if (const auto value = engine::Culture::ParseFloat(digits))
        return *value;
    Orvex::Logger::Log("Invalid value for FloaterSystem.FishStrengthMultiplier: '" + text +
                       "'. Using default value: 0.1f");
    return kStrengthMultiplier;
}

std::string Text(float value) {
    return engine::Culture::Invariant().Format(value);
}

} // namespace

Fish::Fish(Tackle& tackle, CaughtFish what, const Traits& traits)
    : CaughtFish(std::move(what)), tackle_(tackle), floater_(tackle.Floater()), traits_(traits),
      strengthCurrent_(traits.Strength), strengthMultiplier_(StrengthMultiplier()) {
    // The older rules start every fish at speed 1 and slow it down later; the newer ones derive
    // the first speed from its weight.
    speedBase_ = speedCurrent_ = IsOlderFight() ? 1 : FishingSystem::GetSpeedFishWhenTookTheBait(Weight);
}

// Compares identity, so it is also false when the tackle already holds another fish.
bool Fish::IsOnLine() const {
    return tackle_.CurrentFish().get() == this;
}

void Fish::Start() {
    nextSpurt_ = Chance().Range(1.0f, 5.0f);
    IsNibble = true;
    tackle_.ShowControls();
    FishingSystem::Raise(&CatchEvents::OnNibble, tackle_);
    // A listener may have ended the catch. Lures have no nibble, so for them the next step goes
    // straight to taking the bait.
    if (!IsOnLine() || RodType == RodType::Spinning)
        return;
    float duration = kBottomNibble;
    if (IsOlderFight()) {
        duration = Chance().Range(traits_.MinNibbleTime, traits_.MaxNibbleTime);
    } else {
        // Under the newer rules a bottom rod keeps the very short default; only a float nibbles
        // for a time that depends on the weight.
        if (RodType == RodType::Float)
            duration = FloaterSystem::GetNibbleDurationTime(Weight);
        FishingSystem::Screen().SetDebugInfo(
            FishName + ": " + Text(Weight) + "\nStamina: " + Text(traits_.Stamina) +
            "\nStrength: " + Text(traits_.Strength) + "\nNibble Duration: " + Text(duration));
    }
    floater_.Nibble(duration);
}

void Fish::Step() {
    // The deadlines for leaving, the next spurt and the next escape check are all points on this
    // clock, so it moves before any of them is compared.
    age_ += engine::Scene::kFixedStep;
    switch (state_) {
    case State::Nibbling:
        return NibbleStep();
    case State::TookBait:
        return TookBaitStep();
    case State::Fighting:
        return FightStep();
    }
}

void Fish::NibbleStep() {
    if (RodType != RodType::Spinning && floater_.NibbleStep())
        return;
    IsNibble = false;
    TakeBait();
}

void Fish::TakeBait() {
    state_ = State::TookBait;
    IsBaitSwallowed = true;
    leavesAt_ = age_ + traits_.DurationOfBaitMovement;
    // The fish heads away from the middle: from the right half to the right, otherwise to the
    // left. A positive y leads away from the bank.
    const float side = floater_.Position().x > 0 ? 1.0f : -1.0f;
    if (IsOlderFight()) {
        direction_ = {side, Chance().Range(0.0f, 1.0f)};
    } else {
        const float speed = FishingSystem::GetSpeedFishWhenTookTheBait(Weight);
        direction_ = {side * Chance().Range(0.0f, speed), Chance().Range(0.0f, speed)};
    }
    floater_.BiteAnim();
    tackle_.ShowControls();
    FishingSystem::Raise(&CatchEvents::OnBaitSwallowed, tackle_);
}

void Fish::TookBaitStep() {
    // Hooked in the last moment, it stays.
    if (!IsFight && age_ > leavesAt_)
        return NotCatch();
    if (RodType == RodType::Spinning) {
        tackle_.Hooking(); // lures hook by themselves
        // Hooking may have cost the fish its place on the line, and then nothing below may touch
        // the tackle.
        if (!IsOnLine())
            return;
    }
    if (RodType == RodType::Float) {
        tackle_.TackleLine().BaitSwallowed();
        // Until the float is under, the fish only pulls it down. Even a hooked fish does not move
        // or start its fight before that.
        if (floater_.CurrentY > kSunk)
            return floater_.SinkTo(floater_.CurrentY - floater_.VerticalStep);
    }
    Movement(direction_);
    if (IsFight)
        BeginFight();
}

void Fish::BeginFight() {
    state_ = State::Fighting;
    // Starts the interval for BreaksFree, so the first roll comes more than a second into the
    // fight.
    lastCheckFailure_ = age_;
    direction_.x = floater_.Position().x >= 0 ? Chance().Range(0.0f, 1.0f) : Chance().Range(-1.0f, 0.0f);
    const float reel = tackle_.Reel ? static_cast<float>(tackle_.Reel->Value) : 0;
    if (IsOlderFight()) {
        // The lower limit of 1 prevents a division by zero. Stamina 10 and a reel of 50 give
        // 0.0001 + 0.0005 = 0.0006 a step, and a pulling skill of 10 lowers that to 0.00054.
        movementCost_ = 0.001f / std::max(traits_.Stamina, 1.0f) + reel * 0.00001f;
        movementCost_ *= 1 - 0.01f * PlayerSkillsSystem::FinalValue(SkillType::Forceful_pulling);
    } else {
        speedBase_ = FishingSystem::SpeedFromStrength(traits_.Strength);
    }
    floater_.SinkTo(floater_.CurrentY);
    const auto* assets = AssetsSystem::Instance();
    const auto* hook = assets && tackle_.Hook ? assets->GetHookByName(tackle_.Hook->Name) : nullptr;
    // The chance is stored as text in the hook's description in the shop table. Without a hook, or
    // with text that is no number, it is 0 and adds no risk. A skill value of 20 leaves 80 percent
    // of it.
    hookChance_ = hook ? engine::Culture::ParseFloat(hook->Description).value_or(0) : 0;
    hookChance_ *= 1 - 0.01f * PlayerSkillsSystem::FinalValue(SkillType::Strong_hook);
    tackle_.ShowControls();
    FishingSystem::Raise(&CatchEvents::OnFight, tackle_);
}

// The bank is checked first, so a fish that has arrived is caught before it can move or escape in
// this step.
void Fish::FightStep() {
    if (floater_.Position().y <= kCatchDistance)
        return Catch();
    ChooseWay();
    ShowFight();
    Movement(direction_);
    if (tackle_.IsPulling())
        Tire();
    else
        RestStep();
    // Resting may already have lost the fish through a spurt, and it must not escape a second
    // time.
    if (IsOnLine() && BreaksFree())
        Escape();
}

/// It swims away from the bank, the slower the more tired it is.
void Fish::ChooseWay() {
    if (IsOlderFight()) {
        direction_.y = speedBase_;
        // The older fish slows down by a fixed amount a step until it reaches about 0.1, and then
        // keeps that speed.
        if (speedBase_ > 0.1f)
            speedBase_ -= movementCost_;
        return;
    }
    // Above the threshold the fish tires even when nobody pulls, and its speed follows the
    // strength left: with 25 of 50 it swims at half its base speed. At the threshold, 5 of 50 for
    // a multiplier of 0.1, the last speed stays. A strength of 0 does not enter the branch, so
    // there is no division by zero.
    if (strengthCurrent_ > traits_.Strength * strengthMultiplier_) {
        Tire();
        movementCost_ = speedBase_ * strengthCurrent_ / traits_.Strength;
    }
    // The fish moves with the speed of the step before; the new value takes effect in the next
    // one.
    direction_.y = speedCurrent_;
    speedCurrent_ = movementCost_;
}

// Stamina 5 gives a loss of 0.0011 - 0.0005 = 0.0006. Pulling with a skill of 10 makes it 0.00066,
// and a reel of 100 raises that by a tenth to 0.000726. Under the newer rules pulling comes on top
// of the loss in ChooseWay, so a strong fish tires twice in such a step.
void Fish::Tire() {
    float loss = kBaseValueOfStrengthReduction - kEffectOfStamina * traits_.Stamina;
    if (tackle_.IsPulling())
        loss *= 1 + 0.01f * PlayerSkillsSystem::FinalValue(SkillType::Forceful_pulling);
    const float reel = tackle_.Reel ? static_cast<float>(tackle_.Reel->Value) : 0;
    strengthCurrent_ = std::max(0.0f, strengthCurrent_ - loss * (1 + reel * kEffectOfReel));
}

void Fish::RestStep() {
    // Rod and line recover while the player does not pull. The amount is scaled by the step's
    // length, so it is a rate per second.
    tackle_.RodLoadBarData.SubtractValue(tackle_.RodLoadFactor() * kTensionRelief * kStep);
    tackle_.LineLoadBarData.SubtractValue(tackle_.LineLoadFactor() * kTensionRelief * kStep);
    tackle_.PullingDown();
    if (age_ <= nextSpurt_)
        return;
    nextSpurt_ = age_ + Chance().Range(0.5f, 1.75f);
    tackle_.Spurt();
    // The spurt can end the fight, so the rest is only for a fish that is still there.
    if (!IsOnLine())
        return;
    floater_.BiteAnim(Chance().Range(0.2f, 1.0f));
    // The older rules roll only at a spurt, with half the hook's chance: a value of 10 means about
    // 5 percent each time.
    if (IsOlderFight() && CanEscape() && Chance().Range(0.0f, 100.0f) <= hookChance_ * 0.5f)
        Escape();
}

// The limit is exclusive: with exactly 100 fish caught, the player is still protected.
bool Fish::CanEscape() {
    const auto& saved = OrvexSDK::Saves()->StoredData;
    return saved.TutorialCompleted && saved.NumberOfFishCaught > kCatchesWithoutEscape;
}

bool Fish::BreaksFree() {
    if (IsOlderFight() || !CanEscape())
        return false;
    // The risk grows with each step and is not reset after a roll, so a long fight becomes more
    // dangerous. With a hook value of 10 it gains 0.01 a step and stands at 5 percent after 500
    // steps.
    changeOfFailure_ += hookChance_ * kFailureMultiplier;
    if (age_ <= lastCheckFailure_ + 1)
        return false;
    lastCheckFailure_ = age_;
    return Chance().Range(0.0f, 100.0f) < changeOfFailure_;
}

void Fish::ShowFight() const {
    // The text is costly to build and this runs with each step of a fight, so it is skipped when
    // nobody logs.
    if (!Orvex::Logger::IsEnabled())
        return;
    FishingSystem::Screen().SetDebugInfo(
        FishName + ": " + Text(Weight) + " kg\nSpeedBase: " + Text(speedBase_) + "\nSpeedCurrent: " +
        Text(speedCurrent_) + "\nCurve: " + Text(FishingSystem::SpeedFromStrength(traits_.Strength)) +
        "\nStrengthBase: " + Text(traits_.Strength) + "\nStrengthCurrent: " + Text(strengthCurrent_) +
        "\nMovementCost: " + Text(movementCost_) + "\nDirection: (" + Text(direction_.x) + ", " +
        Text(direction_.y) + ")");
}

/// It stays in the water, unless it was pulled onto the bank already.
void Fish::Movement(engine::Vec2 direction) {
    const engine::Vec2 before = floater_.Position();
    const auto* location = tackle_.CurrentLocation();
    // A place is allowed when it is open water or no location is known. A fish that is already
    // outside the water may move freely, or it would be stuck there.
    const auto canReach = [&](engine::Vec2 place) {
        return !location || OpenWater::Contains(*location, place) || !OpenWater::Contains(*location, before);
    };
    // A float thrown beyond the usual borders stays there; nothing jumps.
    const float border = std::max(Utils::GetBorderX(), std::abs(before.x));
    engine::Vec2 place = before;
    // The two directions are tested one after the other, so a fish that meets the bank slides
    // along it instead of stopping. The test for y uses the x that was just accepted.
    const float x = std::clamp(before.x + direction.x * kStep, -border, border);
    if (canReach({x, place.y}))
        place.x = x;
    const float y = std::max(before.y + direction.y * kStep, kLowestPlace);
    if (canReach({place.x, y}))
        place.y = y;
    floater_.MoveTo(place);
}

void Fish::LeaveTackle() {
    // The tackle may hold the last reference, and dropping it would destroy the fish before the
    // bait is dealt with.
    const auto self = shared_from_this();
    IsFight = false;
    tackle_.DropFish();
    tackle_.EatBaitCompletely();
}

void Fish::Escape() {
    Orvex::Logger::Log("Срыв рыбы");
    CatchSounds::Play("fishescape");
    FishingSystem::ReachGoal("FishEscaped");
    LeaveTackle();
    tackle_.UpdateInfoInDB();
}

void Fish::NotCatch() {
    // Keeps the fish alive until the listeners have been told, even if the tackle lets go of it.
    const auto self = shared_from_this();
    IsBaitSwallowed = false;
    FishingSystem::ReachGoal("FishNotCatched");
    tackle_.FishLeftTheBait();
    FishingSystem::Raise(&CatchEvents::OnNotCatched, tackle_);
}

void Fish::Catch() {
    const auto self = shared_from_this();
    // The order matters. The report copies the fish first; payment happens while it is still on
    // the tackle, and listeners hear of the catch before it enters the keep net. The counting
    // comes last, when the line is free, and works from the copy.
    const CatchReport report(*this, tackle_);
    report.Pay();
    FishingSystem::ReachGoal("FishCatched");
    FishingSystem::Raise(&CatchEvents::OnCatched, tackle_);
    report.Tell();
    LeaveTackle();
    report.Count();
    tackle_.UpdateInfoInDB();
}

} // namespace game
