#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Button.h"
#include "engine/ui/ListView.h"
#include "game/Namespaces.h"
#include "game/ui/framework/OlderWindow.h"

#include <string>

namespace game {

struct GameEvent;

inline namespace Windows {

/// The current fishing competition: its facts, the standings, and the button that takes the player's prize.
/// The button of the competition on the fishing screen opens it.
class GameEventsWindow : public OlderWindow {
public:
    static constexpr const char* kDocument = "layouts/progress/competition.xml";

    explicit GameEventsWindow(engine::LayoutDocument& document)
        : OlderWindow(document, "game-event-container", "game-event-close-btn") {}

    void FindElements() override;
    void RegisterCallbacks() override;
    void Show() override;
    void Hide() override;

    void UpdateText();
    /// Says until when the prize has to wait, that it can be taken, or that it was.
    void ShowRewardBtn();
    void TakeReward();

private:
    void ShowFacts(const GameEvent& event);
    void UpdateLineElementText(const std::string& line, const std::string& titleKey,
                               const std::string& value);

    engine::Connections connections_;
    engine::ScheduledCall countdown_;

    engine::Ref<engine::Label> titleLabel{this, "game-event-title-label"};
    engine::Ref<engine::Label> ruleLabel{this, "g-e-rule-info-label"};
    engine::Ref<engine::ListView> leaderboard{this, "g-e-leaderboard-listview"};
    engine::Ref<engine::Label> leaderboardEmpty{this, "g-e-leaderboard-empty"};
    engine::Ref<engine::Button> takeRewardBtn{this, "g-e-take-reward"};
};

} // namespace Windows
} // namespace game
