#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"
#include "game/progress/GameEvent.h"
#include "game/progress/GameEventCommand.h"

#include <optional>
#include <string>
#include <vector>

namespace game::Systems {

/// The fishing competition that the server announced last. The server ranks the players; the fishing screen
/// and its window of competitions show it.
class GameEventSystem : public engine::Singleton<GameEventSystem> {
public:
    using CommandType = GameEventCommand;

    std::optional<GameEvent> CurrentEvent;
    /// New standings.
    engine::Event<> OnDataReceived;
    /// The player's prize was paid: its button is no longer needed.
    engine::Event<> OnRewardReceived;

    void SetCurrentEvent(const engine::Json& data);
    void RequestEventLeaderboard();
    /// Asks for the player's prize; the server's answer pays it.
    void RequestReward();

    /// Splits a fund so that earlier places get more.
    [[nodiscard]] static std::vector<int> DistributePrizesPowerLaw(int totalPrizes, int places,
                                                                   double exponent);

    /// Until the competition's end, by the device's clock.
    [[nodiscard]] std::string FormattedTimeRemaining() const;
    /// "07:05:09"
    [[nodiscard]] static std::string Time(engine::TimeSpan span);
    /// Whether the button of the competition belongs on the screen: from its start to three days after its
    /// end.
    [[nodiscard]] bool ShowGameEventsButton() const;

    [[nodiscard]] bool IsOver() const;
    /// The competition is over, and the player's prize waits for him.
    [[nodiscard]] bool IsPrizeDue() const;

    void Started() override;

private:
    void TakeMessage(const engine::Json& message);
    void SetLeaderBoard(const engine::Json& message);
    void PayReward();

    /// The prize that the player has asked for: until the server answers, another competition may
    /// have been announced.
    struct Claim {
        engine::DateTime eventStart;
        int prize = 0; // 0: none is due
    };
    [[nodiscard]] Claim MakeClaim() const;

    Claim claim_;
};

} // namespace game::Systems
