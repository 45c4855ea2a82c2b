#pragma once

#include "engine/base/Event.h"
#include "engine/base/Geometry.h"
#include "engine/scene/Component.h"
#include "game/Namespaces.h"
#include "game/fishing/CaughtFish.h"
#include "game/fishing/catch/IFishingScreen.h"
#include "game/fishing/catch/LoadBarData.h"
#include "game/fishing/catch/TackleLine.h"
#include "game/records/Enums.h"

#include <array>
#include <memory>
#include <optional>
#include <string>

namespace engine {
class Animator;
}

namespace game {

class Fish;
class Floater;
class Location;
struct InventoryData;

/// One of the two rod sets on the bank, with what is fitted to it, its float and the fish on its line. Does
/// what the player's hands do: cast, strike, reel, cut the line. Commands reach only the tackle that the
/// player holds; a fish on the other one goes on living.
class Tackle : public engine::Component {
public:
    using Item = std::shared_ptr<InventoryData>;

    explicit Tackle(int id);
    ~Tackle() override;

    const int Id; // 1 or 2, as in stored items
    bool IsActive = false;
    int CurrentDepth = 42;  // of the float, in centimetres
    int CurrentSpeed = 100; // of a lure, in percent
    float MaxRodWeight = 5; // kilograms, as of the last cast; so the line's
    float MaxLineWeight = 6;

    Item Rod;
    Item Reel;
    Item Line;
    Item Hook;
    Item Bait;

    [[nodiscard]] std::array<Item*, 5> Slots() { return {&Rod, &Reel, &Line, &Hook, &Bait}; }
    [[nodiscard]] bool IsTackleComplete() const { return Rod && Reel && Line && Hook && Bait; }
    void SetEmpty() { Rod = Reel = Line = Hook = Bait = nullptr; }
    /// `Float` without a rod.
    [[nodiscard]] RodType GetCurrentRodType() const;

    // --- where it stands in the catch ---
    [[nodiscard]] bool IsAbandoned() const { return isAbandoned_; } // the bait is out
    [[nodiscard]] bool IsPulling() const { return isPulling_; }     // the player reels
    [[nodiscard]] bool IsTackleThrowing() const { return isThrowing_; }
    [[nodiscard]] RodType CurrentRodType() const { return currentRodType_; } // as of the last cast
    /// Null when there is none.
    [[nodiscard]] const std::shared_ptr<Fish>& CurrentFish() const { return fish_; }
    [[nodiscard]] game::Floater& Floater() const { return *floater_; }
    [[nodiscard]] game::TackleLine& TackleLine() { return line_; }
    [[nodiscard]] const game::TackleLine& TackleLine() const { return line_; }
    /// Fish weight by rating, as of the last step of reeling.
    [[nodiscard]] float RodLoadFactor() const { return rodLoadFactor_; }
    [[nodiscard]] float LineLoadFactor() const { return lineLoadFactor_; }
    [[nodiscard]] Tension RodTension() const;
    [[nodiscard]] Tension LineTension() const;
    /// How far a heavy fish bends the rod, to the right; negative to the left.
    [[nodiscard]] float Tilt() const { return tilt_; }
    game::LoadBarData RodLoadBarData{*this};
    game::LoadBarData LineLoadBarData{*this};

    // --- the player's hands ---
    /// Takes this tackle in hand and lays the other one down.
    void Choose();
    enum class Cast { Fresh, Again };
    /// To a point of the water. A fresh one is refused while the pointer is over a button.
    void Throwing(engine::Vec2 point, Cast cast = Cast::Fresh);
    /// The strike.
    void Hooking();
    /// The reel's button. Pressed in time it also strikes.
    void PressReel();
    void ReleaseReel();
    /// Cuts the line: costs a hook, a bait and some line.
    void Dump();

    // --- for the catch ---
    /// The server chose a fish: it comes after some seconds, if the bait is still out then.
    void FishInvoke(const std::string& fishName, float weight, float delay, const std::string& baitName,
                    game::RodType rodType);
    /// Out of the water, without a fish.
    void SetDefault();
    /// Shows the state in which the player left it. After `IsActive` was set.
    void Select();
    void RemoteTackleLine() { line_.Visualize(false); }
    void SetZeroLoadBars();
    /// Writes its items to the server.
    void UpdateInfoInDB();
    void SetEchoSounderData() const;
    void SetTackleSettingsBtnPosition() const;
    void ShowControls() const;
    void ShowLoads() const;
    [[nodiscard]] ReelControls GetReelControls() const;

    // --- for the fish ---
    /// Null when the player is nowhere.
    [[nodiscard]] static Location* CurrentLocation();
    void PullingDown();
    void Spurt();
    void FloatLanded();
    /// Fight, escape and catch end here: as `SetDefault`, but the float and the line are the fish's to leave.
    void DropFish();
    /// One bait less.
    void EatBaitCompletely();
    void FishLeftTheBait();
    /// Rod or line gives way.
    void Break();

    // --- its picture ---
    static constexpr engine::Vec2 kRestPoint{0, 8}; // of the rod's tip, in the object's units
    static constexpr float kRestAngle = 90;         // of the bending joint, in degrees
    /// The tip, in the world.
    [[nodiscard]] engine::Vec2 TipPosition() const;
    [[nodiscard]] float BoneAngle() const { return boneAngle_; }
    /// Moves with the swings of cast and strike; the rod is drawn in its units.
    [[nodiscard]] engine::SceneObject& RodObject() const { return *rodObject_; }
    [[nodiscard]] engine::Vec2 CastPoint() const { return castPoint_; }

    /// An accepted cast.
    engine::Event<> OnThrowing;

    void Created() override;
    void Started() override;
    void Disabled() override;
    void Frame() override;
    void FixedStep() override;

private:
    struct Arrival {
        CaughtFish fish;
        float seconds = 0; // still to wait
    };

    // Cast
    [[nodiscard]] std::string WhatIsMissing() const;
    void BeginCast(engine::Vec2 point);
    void FloaterThrowing();
    void SetRodPosition(engine::Vec2 point);
    void AnimatorOff();
    void ChangeTilt();
    void Play(const char* clip);

    // Reeling
    void BeginReeling();
    void EndReeling();
    void Pulling();
    void PullLure();
    void PullFish();
    void MoveToBank(float speed);
    /// False when something broke.
    [[nodiscard]] bool LoadBars();
    [[nodiscard]] float FightSpeed() const;
    /// The lure hangs on the bottom: costs the line.
    [[nodiscard]] bool IsSnagged();
    void PullingUp();
    void Wear(const Item& slot, float amount);

    // Fish and items
    /// Hook and bait are gone with it.
    void LoseLine();
    void ArriveStep();
    void MakeFish(CaughtFish what);
    void UseOne(const Item& slot);
    static void RemoveWorn(const Item& slot);
    void CountUsedBait() const;
    [[nodiscard]] int NewStretch() const;

    bool isAbandoned_ = false;
    bool isPulling_ = false;
    bool isThrowing_ = false;
    bool isPullingUp_ = false;
    bool isKeyPulling_ = false; // by a key that has to be let go
    game::RodType currentRodType_{};
    game::Floater* floater_ = nullptr;
    engine::SceneObject* rodObject_ = nullptr;
    engine::Animator* animator_ = nullptr;
    engine::Connection moments_;
    game::TackleLine line_{*this};
    std::shared_ptr<Fish> fish_;
    std::optional<Arrival> arrival_;

    float rodLoadFactor_ = 0;
    float lineLoadFactor_ = 0;
    float pullingRodBarValue_ = 1200; // tension a second at a load of 1
    float pullingLineBarValue_ = 1200;
    float tilt_ = 0;
    engine::Vec2 target_ = kRestPoint; // the tip
    engine::Vec2 defaultTarget_ = kRestPoint;
    float boneAngle_ = kRestAngle;
    engine::Vec2 castPoint_;
    engine::Vec2 lastCastPoint_;
    float distanceTraveled_ = 0; // of a lure, in fixed steps at full speed; so the next
    float distanceToBait_ = 0;
};

} // namespace game
