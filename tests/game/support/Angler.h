#pragma once

#include "game/fishing/catch/Tackle.h"
#include "game/support/GameScene.h"

#include <functional>
#include <string>

namespace game::test {

/// What an angler takes along, by names of the shop's tables.
struct Outfit {
    std::string rod = "MarlinMaster-1";
    std::string reel = "FinForce-1";
    std::string line = "DeepBlue-1";
    std::string hook = "Razorfin-1";
    std::string bait = "Worm";
};

/// Fishes in a `GameScene` that has `AddFishingScene`, with the hands of a careful player. Without a real
/// server he also answers the game's questions for fish.
class Angler {
public:
    explicit Angler(GameScene& game) : game_(game) {}

    /// Travels there and takes the first tackle in hand.
    void GoTo(int base, int location);
    void Fit(const Outfit& outfit, int howMany = 1000);
    [[nodiscard]] Tackle& Rod(int id = 1) const;

    /// From the smallest, the largest weight and the size that the game asked for.
    std::function<double(double min, double max, double size)> weigh = [](double min, double max, double) {
        return (min + max) / 2;
    };
    /// So many seconds of fishing, in fixed steps; stops early when the condition holds.
    bool Fish(double seconds, const std::function<bool()>& until = {});
    bool CastAndWait(engine::Vec2 point, const std::function<bool()>& until);
    /// Reels and rests until the fish is off the line, one way or the other. False when it takes too long.
    bool Fight(double seconds = 300);

    /// The same by somebody who looks at nothing but the warning, and whose fingers need 0.35
    /// seconds.
    bool FightByWarning(double seconds = 180);

    /// Game time spent so far.
    double seconds = 0;

private:
    void AnswerQuestions();

    GameScene& game_;
    std::size_t answered_ = 0;
};

} // namespace game::test
