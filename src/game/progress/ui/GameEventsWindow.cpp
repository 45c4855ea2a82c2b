/*
 * Shows the current competition with its facts, standings and prize button. Show requests the
 * leaderboard and draws what is already at hand; OnDataReceived then leads to UpdateText, which
 * rewrites everything. A call each second while the window is open renews only the reward button,
 * whose text holds the remaining time. Nothing of the event is stored here: each method asks
 * Current() again and returns early when there is none.
 */
#include "game/progress/ui/GameEventsWindow.h"

#include "engine/base/Culture.h"
#include "engine/base/Text.h"
#include "engine/scene/Scene.h"
#include "game/core/Shortcuts.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/GameEventSystem.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Player.h"

#include <chrono>

namespace game::Windows {
namespace {

constexpr float kRowHeight = 120;
constexpr const char* kDateFormat = "dd.MM.yyyy HH:mm:ss";

/// One player's place in the standings.
class StandingsRow : public engine::Element {
public:
    StandingsRow() {
        LoadTemplate("layouts/progress/competition-row.xml");
        AddClass("competition-row");
    }

    // The player's name is escaped so that markup typed into it shows as plain text. Base and
    // location names are passed through LocalText as keys.
    void Show(const GameEventLeaderboardData& data, int place) {
        const auto set = [this](const char* label, const std::string& text) {
            Find<engine::Label>(label)->SetText(text);
        };
        set("player-place-label", std::to_string(place));
        set("player-name-label", engine::text::EscapeMarkup(data.playerName));
        set("player-level-label", LocalText("Level") + ": " + std::to_string(data.playerLevel) + "\n" +
                                      LocalText("Title") + ": " +
                                      Player::GetTitleName(static_cast<PlayerTitle>(data.playerTitle)));
        set("player-base-label", LocalText(data.baseName) + "\n" + LocalText(data.locationName));
        set("player-count-label", OrvexSDK::Culture().Format(data.count));
    }
};

/// The competition; null when none was announced.
const GameEvent* Current() {
    // Null stands for both a missing system and an empty CurrentEvent. The pointer leads into the
    // system's own optional, so don't keep it across calls: a replaced or cleared event would
    // leave it stale.
    const auto* system = GameEventSystem::Instance();
    return system && system->CurrentEvent ? &*system->CurrentEvent : nullptr;
}

std::string PlaceText(const GameEvent& event) {
    const int place = event.GameEventLeaderboard.PlayerPlace;
    // A place of 0 or less means the player isn't ranked and gives a dash; 3 gives "3".
    return place > 0 ? std::to_string(place) : "–";
}

std::string Gold(int amount) {
    return std::to_string(amount) + " " + LocalText("pgold");
}

} // namespace

void GameEventsWindow::FindElements() {
    OlderWindow::FindElements();
    // Drops the connections of an earlier call, or one event would run its handler twice.
    connections_.Clear();
    if (auto* system = GameEventSystem::Instance()) {
        connections_ += system->OnDataReceived.Connect([this] { UpdateText(); });
        connections_ += system->OnRewardReceived.Connect([this] { ShowRewardBtn(); });
    }
}

void GameEventsWindow::RegisterCallbacks() {
    OlderWindow::RegisterCallbacks();
    takeRewardBtn->OnClick(this, [this] { TakeReward(); });
    leaderboard->SetRowHeight(kRowHeight);
    // Both callbacks look the event up at the time of the call, so the list follows a replaced
    // event after a Refresh. Without an event the count is 0, which is why the second one may use
    // Current() unchecked. The place is the position in Datas plus one: index 0 shows place 1, so
    // Datas has to be in ranking order.
    leaderboard->SetRows<StandingsRow>(
        [] { return Current() ? static_cast<int>(Current()->GameEventLeaderboard.Datas.size()) : 0; },
        [](StandingsRow& row, int index) {
            row.Show(Current()->GameEventLeaderboard.Datas[static_cast<std::size_t>(index)], index + 1);
        });
}

void GameEventsWindow::Show() {
    const GameEvent* event = Current();
    // Without a competition the window doesn't open, and no timer is started.
    if (!event)
        return;
    OlderWindow::Show();
    // An event was found, so the system exists and needs no check of its own.
    GameEventSystem::Instance()->RequestEventLeaderboard();
    UpdateText();
    countdown_.Stop();
    countdown_ = Window()->Every(std::chrono::seconds(1), [this] { ShowRewardBtn(); });
}

void GameEventsWindow::Hide() {
    countdown_.Stop();
    OlderWindow::Hide();
}

void GameEventsWindow::UpdateText() {
    const GameEvent* event = Current();
    if (!event)
        return;
    titleLabel->SetText(LocalText("Event") + ": " + LocalText(event->Name));
    // The place is handed over even when the player isn't ranked, so GetRewardSize gets the same 0
    // that PlaceText turns into a dash.
    const int reward = event->GetRewardSize(event->GameEventLeaderboard.PlayerPlace);
    ruleLabel->SetText(event->GetRule() + "\n" + LocalText("Place") + ": " + PlaceText(*event) + "\n" +
                       LocalText("Reward") + ": " + std::to_string(reward));
    leaderboard->Refresh();
    leaderboardEmpty->SetDisplay(engine::DisplayIf(event->GameEventLeaderboard.Datas.empty()));
    ShowFacts(*event);
    ShowRewardBtn();
}

void GameEventsWindow::ShowFacts(const GameEvent& event) {
    UpdateLineElementText("task", "Task", event.GetTaskText());
    UpdateLineElementText("base", "Base", event.GetBaseText());
    UpdateLineElementText("fish", "Fish species", event.GetFishText());
    UpdateLineElementText("start", "Start Date", event.StartTime.Format(kDateFormat));
    UpdateLineElementText("end", "End Date", event.EndTime.Format(kDateFormat));
    UpdateLineElementText("prize-fund", "Prize Pool", Gold(event.PrizeFund));
    UpdateLineElementText("prize-places", "Prize Places", std::to_string(event.PrizePlaces));
    UpdateLineElementText("place", "Place", PlaceText(event));
    UpdateLineElementText("reward", "Reward",
                          Gold(event.GetRewardSize(event.GameEventLeaderboard.PlayerPlace)));
}

// The line is a suffix: "task" finds "g-e-line-element-task". The two label names are the same in
// every line, so they are searched inside that element and not in the whole window. A new line
// needs its element in the layout first.
void GameEventsWindow::UpdateLineElementText(const std::string& line, const std::string& titleKey,
                                             const std::string& value) {
    const auto* element = Window()->Find("g-e-line-element-" + line);
    element->Find<engine::Label>("g-e-l-e-title-label")->SetText(LocalText(titleKey));
    element->Find<engine::Label>("g-e-l-e-value-label")->SetText(value);
}

void GameEventsWindow::ShowRewardBtn() {
    const GameEvent* event = Current();
    if (!event)
        return;
    const auto* system = GameEventSystem::Instance();
    const auto now = system->GetScene().GetWallClock().Now();
    // Both bounds are exclusive, so at EndTime itself the remaining time already gives way to
    // "Received" or "Get".
    const bool isRunning = event->StartTime < now && now < event->EndTime;
    const bool isReceived = event->RewardReceived == 1;
    // Whether the button works is decided by IsPrizeDue alone, its text by the times and
    // RewardReceived. "Get" can therefore stand on a disabled button.
    takeRewardBtn->SetEnabled(system->IsPrizeDue());
    if (isRunning)
        takeRewardBtn->SetText(LocalText("Reward through") + " (" + system->FormattedTimeRemaining() + ")");
    else
        takeRewardBtn->SetText(LocalText(isReceived ? "Received" : "Get"));
}

void GameEventsWindow::TakeReward() {
    PlaySound("uiclick");
    // The button isn't touched here; it is renewed by OnRewardReceived or by the next second's
    // call.
    GameEventSystem::Instance()->RequestReward();
}

} // namespace game::Windows
