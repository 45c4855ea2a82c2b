/*
 * Keeps the state of one rod set: takes it in hand, resets it, uses up and wears its items, and
 * tells the screen. FixedStep sets the order of play: a waiting fish may arrive, then the reel
 * pulls, then the fish takes its own step. Cutting and breaking share LoseLine, which resets
 * everything through SetDefault before it charges for the loss. Reel controls, load bars and echo
 * sounder are refreshed only while IsActive is set, so the tackle laid down can go on without
 * disturbing them.
 */
#include "game/fishing/catch/Tackle.h"

#include "engine/scene/Scene.h"
#include "engine/world/Animator.h"
#include "engine/world/Camera.h"
#include "game/core/Shortcuts.h"
#include "game/economy/Inventories.h"
#include "game/economy/Inventory.h"
#include "game/fishing/IGuildBonuses.h"
#include "game/fishing/catch/CatchSounds.h"
#include "game/fishing/catch/EchoSounder.h"
#include "game/fishing/catch/Fish.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/catch/Floater.h"
#include "game/fishing/catch/TackleClips.h"
#include "game/platform/ISaves.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game {

namespace {

constexpr float kLineWornByCut = 10;
constexpr float kLineWornByBreak = 50;

/// Who learns may try as often as it takes: nothing is used up and nothing wears.
bool IsLearning() {
    return !Saved().TutorialCompleted;
}

} // namespace

Tackle::Tackle(int id) : Id(id) {}
Tackle::~Tackle() = default;

void Tackle::Created() {
    floater_ = &GetScene().Add<game::Floater>("Float" + std::to_string(Id));
    rodObject_ = &Object().AddChild(TackleClips::kRod);
    animator_ = &Object().Add<engine::Animator>();
    TackleClips::AddTo(*animator_);
    // The clips drive the cast by named moments: one lets the float fly, the other stops the
    // animator and lets the rod bend under a fish.
    moments_ = animator_->Reached.Connect([this](const std::string& moment) {
        if (moment == TackleClips::kFloaterThrowing)
            FloaterThrowing();
        else if (moment == TackleClips::kAnimatorOff)
            AnimatorOff();
    });
    floater_->Init(*this);
}

void Tackle::Started() {
    distanceToBait_ = static_cast<float>(NewStretch());
}

void Tackle::Disabled() {
    // The player went away: nothing may wait here for the next visit. After a strike too early only the float
    // is still out.
    if (!Object().IsDestroyed() && (isAbandoned_ || floater_->Object().IsActive()))
        SetDefault();
    // Dropped even when no reset was needed, since SetDefault leaves a waiting fish alone.
    arrival_.reset();
}

RodType Tackle::GetCurrentRodType() const {
    return Rod ? Rod->GetRodType() : RodType::Float;
}

Location* Tackle::CurrentLocation() {
    const auto* player = Game::Instance() ? Game::Instance()->Player() : nullptr;
    return player ? player->CurrentLocation : nullptr;
}

void Tackle::FixedStep() {
    ArriveStep();
    if (isPulling_ && !isThrowing_) {
        Pulling();
        // Asked again, because reeling may have ended inside Pulling.
        if (isPulling_)
            isPullingUp_ ? line_.PullingUp() : line_.PullingDown();
    }
    // The copy keeps the fish alive until its step returns, even if that step makes the tackle let
    // go of it.
    if (const auto fish = fish_)
        fish->Step();
}

void Tackle::Choose() {
    for (Tackle* tackle : Game::Instance()->Tackles()) {
        // The reel is let go before the flag is cleared, since commands reach only the tackle in
        // hand.
        if (tackle != this && tackle->IsActive)
            tackle->ReleaseReel();
        tackle->IsActive = tackle == this;
    }
    Object().SetActive(true);
    Select();
}

void Tackle::Select() {
    SetEchoSounderData();
    ShowLoads();
    ShowControls();
    auto& screen = FishingSystem::Screen();
    screen.ShowTackleSettingsBtn(Id);
    screen.UpdateTackleItems();
}

// State is cleared first and shown last, because ShowControls and SetEchoSounderData read the fish
// and isAbandoned_. A fish still waiting in arrival_ stays there; ArriveStep discards it when its
// time is up, unless a matching cast is out by then.
void Tackle::SetDefault() {
    isAbandoned_ = isThrowing_ = false;
    Play(TackleClips::kDefault);
    floater_->SetDefaultFloatPosition();
    floater_->SetActive(false);
    line_.Visualize(false);
    fish_.reset();
    target_ = defaultTarget_ = kRestPoint;
    boneAngle_ = kRestAngle;
    EndReeling();
    SetZeroLoadBars();
    ShowControls();
    SetEchoSounderData();
}

void Tackle::DropFish() {
    SetDefault();
    line_.SetZero();
    distanceTraveled_ = 0;
}

// Unlike DropFish, this keeps the cast going: isAbandoned_ stays as it is and the float remains
// where it lies. Only a bait that can be eaten is used up.
void Tackle::FishLeftTheBait() {
    fish_.reset();
    distanceTraveled_ = 0;
    floater_->SetDefaultFloatPosition();
    EatBaitCompletely();
    ShowControls();
    UpdateInfoInDB();
    if (!Saved().TutorialCompleted)
        line_.Visualize(false);
}

void Tackle::SetZeroLoadBars() {
    RodLoadBarData.SetValue(0);
    LineLoadBarData.SetValue(0);
}

// The slot must be filled; callers check that. A stack of 2 goes down to 1 and stays, a stack of 1
// reaches 0 and is removed from the inventory.
void Tackle::UseOne(const Item& slot) {
    if (IsLearning())
        return;
    if (--slot->Value <= 0)
        RemoveWorn(slot);
}

void Tackle::RemoveWorn(const Item& slot) {
    const Item item = slot; // the slot is emptied meanwhile
    LocalPlayer().Inventory().RemoveItem(item);
}

void Tackle::CountUsedBait() const {
    if (IsLearning())
        return;
    auto& game = *Game::Instance();
    if (game.Player()->GuildBonuses && Saved().GuildId != -1)
        game.Player()->GuildBonuses->SendGuildUsedBait();
    game.OnAchievementProgress(AchievementType::BaitUsed, 1);
}

void Tackle::EatBaitCompletely() {
    // Lures are not eaten.
    if (!Bait || !FishingSystem::IsEaten(Bait->Name))
        return;
    CountUsedBait();
    UseOne(Bait);
    FishingSystem::Screen().UpdateTackleItems();
}

void Tackle::Dump() {
    if (IsActive)
        LoseLine();
}

// Also used by Break, which has to work on a tackle that is not in hand; that is why the IsActive
// test is in Dump. Hook, bait and line are each checked, so empty slots cost nothing. The items
// are written to the server only after all of them have changed.
void Tackle::LoseLine() {
    SetDefault();
    if (Hook)
        UseOne(Hook);
    if (Bait) {
        CountUsedBait();
        UseOne(Bait);
    }
    if (Line && !IsLearning()) {
        Line->AddDepreciation(kLineWornByCut);
        if (Line->Depreciation <= 0)
            RemoveWorn(Line);
    }
    CatchSounds::Play("fishescape");
    FishingSystem::Screen().UpdateTackleItems();
    UpdateInfoInDB();
    FishingSystem::Raise(&CatchEvents::OnDumped, *this);
}

void Tackle::Break() {
    LoseLine(); // in hand or laid down
    // The weaker one of both goes, whichever bar is full.
    const bool isRod = MaxRodWeight < MaxLineWeight;
    // Ratings of 5 for the rod and 6 for the line break the rod; equal ratings break the line.
    // Both date from the last cast.
    Orvex::Logger::Log(isRod ? "Rod Crash" : "Line Crash");
    FishingSystem::ReachGoal(isRod ? "CrashRod" : "CrashLine");
    // LoseLine has already worn the line by 10, so a breaking line is worn by 60 in all. If that
    // first wear used it up, the slot is empty and this block is skipped.
    if (const Item item = isRod ? Rod : Line; item && !IsLearning()) {
        if (isRod)
            item->Destroy();
        else
            item->AddDepreciation(kLineWornByBreak);
        if (item->Depreciation <= 0) {
            RemoveWorn(item);
            FishingSystem::Raise(isRod ? &CatchEvents::OnRodCrash : &CatchEvents::OnLineCrash, *this);
        } else {
            // LoseLine wrote the items before this further wear, so the item has to be written
            // once more.
            Inventories::UpdateItem(item->ToSaveData());
        }
    }
    FishingSystem::Screen().UpdateTackleItems();
    SetZeroLoadBars();
    CatchSounds::Play("breaking");
}

void Tackle::UpdateInfoInDB() {
    for (const Item* slot : Slots())
        if (*slot)
            Inventories::UpdateItem((*slot)->ToSaveData());
}

void Tackle::SetEchoSounderData() const {
    auto* sounder = IsActive && Game::Instance() ? Game::Instance()->EchoSounder : nullptr;
    if (const auto* location = CurrentLocation(); sounder && location && location->Data)
        sounder->SetValues(*location->Data, floater_->Position(), static_cast<float>(CurrentDepth),
                           isAbandoned_);
}

// A fish that hasn't been struck shows the fish picture without the cut button, and the strike is
// due once the bait is swallowed. A fight shows the coil and allows cutting. Without a fish, only
// a lure in the water has a reel button.
ReelControls Tackle::GetReelControls() const {
    if (fish_)
        return {true, fish_->IsFight ? ReelControls::Picture::Coil : ReelControls::Picture::Fish,
                fish_->IsFight, fish_->IsBaitSwallowed};
    if (isAbandoned_ && currentRodType_ == RodType::Spinning)
        return {true, ReelControls::Picture::Coil, false};
    return {};
}

void Tackle::ShowControls() const {
    if (IsActive)
        FishingSystem::Screen().ShowReelControls(GetReelControls());
}

void Tackle::ShowLoads() const {
    if (IsActive)
        FishingSystem::Screen().ShowLoads(RodTension(), LineTension());
}

engine::Vec2 Tackle::TipPosition() const {
    return rodObject_->ToWorld(target_);
}

void Tackle::SetTackleSettingsBtnPosition() const {
    // The button is pushed towards the middle of the scene: a rod at x = -2 gets it 80 units to
    // the right, one at 0 or beyond 140 to the left.
    constexpr float kRightOfRod = 80, kLeftOfRod = -140;
    const auto* camera = engine::Camera::Main();
    if (!camera)
        return;
    const engine::Vec2 place = Object().WorldPosition();
    FishingSystem::Screen().PlaceTackleSettingsBtn(Id, camera->WorldToScreen(place),
                                                   place.x < 0 ? kRightOfRod : kLeftOfRod);
}

} // namespace game
