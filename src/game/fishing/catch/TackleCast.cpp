/*
 * Leads from the player's cast to the strike. Throwing checks the request and notes the ratings,
 * BeginCast resets the tackle and starts the clip, and a moment of that clip lands the float
 * through FloaterThrowing. A fish announced by FishInvoke waits in arrival_ until ArriveStep has
 * counted down its delay and the float has landed. MakeFish then gives it its traits and starts
 * it. Hooking either begins the fight or, during a nibble, loses the fish.
 */
#include "game/fishing/catch/Tackle.h"

#include "engine/base/Culture.h"
#include "engine/scene/Scene.h"
#include "engine/world/Animator.h"
#include "game/core/Shortcuts.h"
#include "game/economy/Inventory.h"
#include "game/fishing/BeginnerProtection.h"
#include "game/fishing/catch/CatchSounds.h"
#include "game/fishing/catch/Fish.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/catch/Floater.h"
#include "game/fishing/catch/OpenWater.h"
#include "game/fishing/catch/TackleClips.h"
#include "game/platform/ISaves.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/PlayerSkillsSystem.h"
#include "game/world/FloaterSystem.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Location.h"
#include "game/world/Player.h"

#include <algorithm>
#include <cmath>

namespace game {

namespace {

constexpr float kBankY = -3.4f;     // below it nobody casts
constexpr float kBesideCast = 1.5f; // the rod stands so far from the line to its float
constexpr float kTension = 1200;    // a second at a load of 1
constexpr float kTensionBySkill = 12;

// Ties a slot to its inventory list and to the two hints: one for a player who owns such items,
// one for a player who has none.
struct Missing {
    Tackle::Item Tackle::*slot;
    InventoryType type;
    const char* hasOthers;
    const char* hasNone;
};
constexpr Missing kMissing[] = {
    {&Tackle::Rod, InventoryType::Rods, "Install a new rod", "Buy a rod in the shop"},
    {&Tackle::Reel, InventoryType::Reels, "Install a new reel", "Buy a reel in the shop"},
    {&Tackle::Line, InventoryType::Lines, "Install a new line", "Buy a line in the shop"},
    {&Tackle::Hook, InventoryType::Hooks, "Install new hooks", "Buy hooks in the shop"},
    {&Tackle::Bait, InventoryType::Baits, "Install a new bait", "Buy bait in the shop"},
};

} // namespace

// Names only the first empty slot, in the order of the table. An empty result means that the
// tackle is complete.
std::string Tackle::WhatIsMissing() const {
    for (const Missing& part : kMissing) {
        if (this->*part.slot)
            continue;
        const auto& owned = LocalPlayer().Inventory().ListOf(part.type);
        return LocalText("The tackle is incomplete") + " " +
               LocalText(owned.empty() ? part.hasNone : part.hasOthers);
    }
    return {};
}

void Tackle::Throwing(engine::Vec2 point, Cast cast) {
    auto& screen = FishingSystem::Screen();
    // Only a fresh cast asks about the pointer. A fish on the line, a tackle not in hand or a
    // point below the bank refuses both kinds without a message.
    if (fish_ || !IsActive || (cast == Cast::Fresh && screen.IsClickedOnUI()) || point.y < kBankY)
        return;
    if (const std::string missing = WhatIsMissing(); !missing.empty())
        return screen.ShowTackleIsIncomplete(missing);
    // Rod and line are known to be fitted here. Break and ChangeTilt use these stored ratings, not
    // those of the items in the slots.
    MaxRodWeight = static_cast<float>(Rod->Value);
    MaxLineWeight = static_cast<float>(Line->Value);
    lastCastPoint_ = point;
    screen.SetSpinReelDefault();
    currentRodType_ = GetCurrentRodType();
    if (const auto* location = CurrentLocation(); location && OpenWater::TakesCast(*location, point))
        BeginCast(point);
}

void Tackle::BeginCast(engine::Vec2 point) {
    line_.SetZero();
    floater_->SetActive(false);
    castPoint_ = point;
    // isThrowing_ holds back reeling and the arrival of a fish until FloatLanded clears it;
    // isAbandoned_ lasts until the tackle is reset.
    isThrowing_ = isAbandoned_ = true;
    EndReeling();
    target_ = defaultTarget_ = kRestPoint;
    boneAngle_ = kRestAngle;
    Play(TackleClips::kThrowing);
    SetRodPosition(point);
    rodLoadFactor_ = lineLoadFactor_ = 0;
    SetZeroLoadBars();
    FishingSystem::Screen().UpdateTacklePosition();
    CatchSounds::Play("rodswing");
    // A lure finds its fish while it is reeled in.
    if (currentRodType_ != RodType::Spinning)
        FishingSystem::Instance()->GetFish(Bait->Name);
    ShowControls();
    OnThrowing();
}

void Tackle::SetRodPosition(engine::Vec2 point) {
    // The rod stands nearer the middle than its float: a cast to x = 2 puts it at 0.5, one to -2
    // at -0.5. A cast to 0 puts it at 1.5.
    Object().transform.position.x = point.x + (point.x <= 0 ? kBesideCast : -kBesideCast);
    SetTackleSettingsBtnPosition();
}

void Tackle::Play(const char* clip) {
    animator_->Play(clip);
}

void Tackle::FloaterThrowing() {
    // If the tackle was reset while the clip ran, the flag is already cleared and no float lands.
    if (isThrowing_)
        floater_->Throwing(castPoint_);
}

void Tackle::FloatLanded() {
    isThrowing_ = false;
}

void Tackle::AnimatorOff() {
    animator_->Stop();
    ChangeTilt();
}

void Tackle::ChangeTilt() {
    if (!fish_)
        return;
    // A fish of 2.5 on a rod rated 5 gives 1.5, which puts the tip at (1.5, 6.35) or, with the
    // float left of 0, at (-1.5, 6.35). The limits keep a small fish visible and stop the bend at
    // the rod's full rating.
    tilt_ = std::clamp(fish_->Weight / MaxRodWeight * 3, 0.75f, 3.0f);
    if (floater_->Position().x < 0)
        tilt_ = -tilt_;
    const auto& culture = engine::Culture::Invariant();
    Orvex::Logger::Log(fish_->FishName + " Вес рыбы: " + culture.Format(fish_->Weight) +
                       " Titl: " + culture.Format(tilt_));
    target_ = defaultTarget_ = {tilt_, kRestPoint.y - std::abs(1.1f * tilt_)};
}

void Tackle::FishInvoke(const std::string& fishName, float weight, float delay, const std::string& baitName,
                        game::RodType rodType) {
    // A later fish replaces one that is still waiting.
    arrival_ = {{fishName, weight, baitName, rodType}, delay};
}

void Tackle::ArriveStep() {
    if (!arrival_)
        return;
    arrival_->seconds -= static_cast<float>(engine::Scene::kFixedStep);
    // A short wait may be over before the float has landed.
    if (arrival_->seconds > 0 || isThrowing_)
        return;
    CaughtFish fish = std::move(arrival_->fish);
    // Emptied before the test below, so a fish that no longer fits the cast is dropped and not
    // tried again.
    arrival_.reset();
    // What was after a worm doesn't care for the lure thrown since.
    if (isAbandoned_ && !fish_ && fish.RodType == currentRodType_)
        MakeFish(std::move(fish));
}

void Tackle::MakeFish(CaughtFish what) {
    // Has to come before the traits, because stamina and strength are worked out from the adjusted
    // weight.
    if (const auto* protection = BeginnerProtection::Instance())
        what.Weight = protection->GetProtectedFishWeight(what.Weight, *this);
    if (what.RodType == RodType::Spinning)
        CatchSounds::Play("ball");
    const std::string& version = FloaterSystem::Settings().NibbleVersion;
    // With any other version the fish is dropped here and the bait stays out.
    if (version != "1" && version != "2")
        return;
    const bool isFloat = what.RodType == RodType::Float;
    const bool isOlder = version == "1";
    // Only a float rod gets a real nibble, of 2 to 7 seconds; for others it is over almost at
    // once. Under version 1 a fish of 12 has a stamina of ceil(2.4) = 3 and no strength. The
    // weight is read here, before `what` is moved into the fish.
    const Fish::Traits traits{.MinNibbleTime = isFloat ? 2.0f : 0,
                              .MaxNibbleTime = isFloat ? 7.0f : 0.01f,
                              .DurationOfBaitMovement = GetScene().GetRandom().Range(4.0f, 8.0f),
                              .Stamina = isOlder ? std::ceil(what.Weight / 5)
                                                 : FishingSystem::GetStaminaFishByWeight(what.Weight),
                              .Strength = isOlder ? 0 : FishingSystem::GetStrengthFishByWeight(what.Weight)};
    fish_ = std::make_shared<Fish>(*this, std::move(what), traits);
    // A second owner keeps the fish alive through Start, even if the tackle lets go of it
    // meanwhile.
    const auto fish = fish_;
    fish->Start();
}

void Tackle::Hooking() {
    const auto fish = fish_;
    if (!IsActive || !fish)
        return;
    Orvex::Logger::Log("Hooking");
    if (fish->IsNibble) {
        Orvex::Logger::Log("Слишном рано!");
        // Drops the fish and hides the float, so the float has to be shown again afterwards. It
        // then lies there without a cast, as isAbandoned_ is cleared.
        SetDefault();
        floater_->SetActive(true);
        line_.Visualize(Saved().TutorialCompleted);
        FishingSystem::Raise(&CatchEvents::OnNibbleTooEarly, *this);
        return;
    }
    // A strike during the fight ends here too, since the first one cleared the flag.
    if (!fish->IsBaitSwallowed)
        return;
    Play(floater_->Position().x >= 0 ? TackleClips::kHookingRight : TackleClips::kHookingLeft);
    Orvex::Logger::Log("Подсечка!");
    fish->IsBaitSwallowed = false;
    fish->IsFight = true;
    const auto tension = [](SkillType skill) {
        // A skill value of 10 gives 1200 - 120 = 1080 a second, so at a load of 1 an empty bar
        // takes about 0.74 seconds to reach 800.
        return kTension - kTensionBySkill * PlayerSkillsSystem::FinalValue(skill);
    };
    pullingRodBarValue_ = tension(SkillType::Tough_rod);
    pullingLineBarValue_ = tension(SkillType::Tough_line);
    // Comes after the flags have changed, because the controls are chosen from them.
    ShowControls();
}

} // namespace game
