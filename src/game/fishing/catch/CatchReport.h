#pragma once

#include "game/fishing/CaughtFish.h"

namespace game {

class Player;
class Tackle;

/// What a landed fish brings: experience, a place in the keep net, and progress wherever catches count. The
/// fish calls the three steps while it leaves the line.
class CatchReport {
public:
    CatchReport(const CaughtFish& fish, Tackle& tackle);

    /// Experience for the player, wear for rod and reel.
    void Pay() const;
    /// To the server and into the keep net.
    void Tell() const;
    /// Quests, counters, leaderboards and the guild's tasks.
    void Count() const;

private:
    /// Before any bonus.
    [[nodiscard]] float BaseExperience() const;
    [[nodiscard]] float Experience() const;
    void CountWeight() const;
    void CountName() const;
    void CountSeason() const;
    void CountForGuild() const;

    const CaughtFish fish_;
    Tackle& tackle_;
    Player& player_;
};

} // namespace game
