#pragma once

#include "game/fishing/CaughtFish.h"

#include "engine/base/Geometry.h"

#include <memory>

namespace game {

class Floater;
class Tackle;

/// A fish at the end of a line, from its first nibble until it is landed, escapes or leaves the bait. Its
/// tackle owns it and lets it live on with each fixed step. Almost all it does may cost the tackle the fish:
/// afterwards it asks whether it is still on the line.
class Fish : public CaughtFish, public std::enable_shared_from_this<Fish> {
public:
    struct Traits {
        float MinNibbleTime = 0; // seconds; of the older nibble
        float MaxNibbleTime = 0;
        float DurationOfBaitMovement = 0; // how long it swims with the bait before it leaves
        float Stamina = 1;                // 1 to 5
        float Strength = 1;               // 1 to 10
    };

    Fish(Tackle& tackle, CaughtFish what, const Traits& traits);

    bool IsNibble = false;        // too early to strike
    bool IsBaitSwallowed = false; // now
    bool IsFight = false;         // hooked

    /// It comes to the bait. Once it is on the tackle.
    void Start();
    void Step();

    [[nodiscard]] bool IsOnLine() const;
    [[nodiscard]] float StrengthCurrent() const { return strengthCurrent_; }

private:
    enum class State { Nibbling, TookBait, Fighting };

    void NibbleStep();
    void TakeBait();
    void TookBaitStep();
    void BeginFight();
    void FightStep();
    void ChooseWay();
    void Tire();
    void RestStep();
    [[nodiscard]] static bool CanEscape();
    /// The longer the fight, the likelier the hook lets go.
    [[nodiscard]] bool BreaksFree();
    void ShowFight() const;
    void Movement(engine::Vec2 direction);

    // How it ends.
    void Catch();
    void Escape();
    void NotCatch();
    void LeaveTackle();

    Tackle& tackle_;
    Floater& floater_;
    const Traits traits_;
    State state_ = State::Nibbling;
    double age_ = 0; // seconds on the line; so the two moments
    double nextSpurt_ = 0;
    double lastCheckFailure_ = 0;
    double leavesAt_ = 0;
    float strengthCurrent_;
    float speedBase_ = 0; // world units a second
    float speedCurrent_ = 0;
    float movementCost_ = 0;
    engine::Vec2 direction_;
    float strengthMultiplier_ = 0; // share of its strength that it keeps while nobody reels
    float hookChance_ = 0;         // percent
    float changeOfFailure_ = 0;    // percent, growing
};

} // namespace game
