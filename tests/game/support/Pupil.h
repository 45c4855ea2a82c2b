#pragma once

#include "game/support/ScreenScene.h"

#include <functional>
#include <string>

namespace game {
class TutorialUI;
}

namespace game::test {

/// Does what the tutor says, with the pointer alone: reads, clicks where the light is, casts, strikes, reels.
class Pupil {
public:
    explicit Pupil(ScreenScene& game) : game_(game) {}

    /// Before each action, with the step's name.
    std::function<void(const std::string& step)> onStep;
    std::string name = "Ann";
    /// So often he cuts the line as soon as a fish is on.
    int linesToCut = 0;

    /// One thing, and the time for what follows.
    void Act();
    /// Until the tutorial is over; false when that takes more than so many actions.
    bool Learn(int actions = 2000);

    [[nodiscard]] static std::string Step();

private:
    /// On the older overlay.
    void Follow(const TutorialUI& older);
    bool Fight();
    bool Strike();

    ScreenScene& game_;
};

} // namespace game::test
