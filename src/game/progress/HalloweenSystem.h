#pragma once

#include "engine/base/DateTime.h"
#include "engine/scene/Component.h"
#include "game/Namespaces.h"

#include <string>

namespace game::Systems {

/// The seasonal catch contest: knows by the server's clock whether it runs. Asked by the catch, which counts
/// its fish, and by its button and window.
class HalloweenSystem : public engine::Component {
public:
    [[nodiscard]] static HalloweenSystem* Instance();

    const engine::DateTime EventStartTime{2023, 12, 29};
    const engine::DateTime EventEndTime{2024, 1, 9, 3};

    [[nodiscard]] bool IsEventActive() const;
    [[nodiscard]] bool IsEventEnd() const;
    /// Over for so long, or its prize taken: nothing left to show.
    [[nodiscard]] bool IsEvenEndThreeDay() const;
    /// Whether the player is at the base of this name.
    [[nodiscard]] bool IsEventBase(const std::string& targetBase) const;
    /// Writes dates and state to the log.
    void Status() const;

    /// Asks for the best players and for the player's own place. The platform's leaderboard tells when they
    /// come.
    void RequestStandings() const;
    /// In gold, for the player's place as far as it is known.
    [[nodiscard]] int GetPrizeValue() const;
    [[nodiscard]] bool CanTakePrize() const;
    /// False when there is none, or none any more.
    bool TakePrize();
};

} // namespace game::Systems
