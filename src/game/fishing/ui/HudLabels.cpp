/*
 * Keeps the labels over the fishing screen current. After FindElements has bound them, Follow
 * subscribes to the world's events, starts a routine that looks at competitions each second, and
 * fills the labels once; from then on the events drive the Update methods until StopFollowing.
 * Brags and warnings work apart from this: they show a text and hide it by a delayed call.
 */
#include "game/fishing/ui/HudLabels.h"

#include "game/core/Shortcuts.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/progress/GameEventSystem.h"
#include "game/ui/framework/LoadBar.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/DayNightSystem.h"
#include "game/world/Game.h"
#include "game/world/Location.h"
#include "game/world/Player.h"

namespace game {
namespace {

constexpr float kExperienceWidth = 903;
constexpr double kWarningSeconds = 3;
constexpr double kPulseSeconds = 0.25;
constexpr float kPulseSize = 1.2f;

} // namespace

void HudLabels::FindElements(engine::Element& root) {
    Bind(root);
    bragsLabel->SetVisibility(engine::Visibility::Hidden);
    warningLabel->SetVisibility(engine::Visibility::Hidden);
    const auto* platform = OrvexSDK::Instance();
    // Decided once, at binding; a later change of the mode doesn't reach the label.
    debugLabel->SetDisplay(engine::DisplayIf(platform && platform->DebogMode));
}

void HudLabels::Follow() {
    // Drops earlier connections first, so calling this twice doesn't run each update twice.
    StopFollowing();
    auto& world = *Game::Instance();
    // A player who appears later is not followed until this is called again.
    if (Player* player = world.Player()) {
        connections_ += player->FishCage().OnFishCountChanged.Connect([this] { UpdateFishCageUI(); });
        connections_ += player->OnExperienceChanged.Connect([this] { UpdateExperience(); });
    }
    connections_ += world.NumberOfPlayersOnlineChanged.Connect([this] { UpdateOnline(); });
    if (auto* clock = DayNightSystem::Instance())
        connections_ += clock->OnTick.Connect([this] { UpdateTime(); });
    countdown_ = screen_.StartRoutine(CountDown());
    // Events tell only of later changes, so the present values are written here.
    UpdateTime();
    UpdateOnline();
    UpdateExperience();
    UpdateFishCageUI();
}

void HudLabels::StopFollowing() {
    connections_.Clear();
    countdown_.Stop();
    pulse_.Kill();
}

void HudLabels::ShowPlace(const Location& location) {
    if (const auto* player = Game::Instance()->Player())
        locationName->SetText(location.GetLabel(*player->CurrentBase));
}

void HudLabels::UpdateTime() {
    if (const auto* clock = DayNightSystem::Instance())
        locationTime->SetText(clock->TimeToString());
}

void HudLabels::UpdateOnline() {
    locationOnline->SetText(LocalText("Online") + ": " +
                            std::to_string(Game::Instance()->NumberOfPlayersOnline));
}

void HudLabels::UpdateExperience() {
    if (const auto* player = Game::Instance()->Player())
        LoadBarDefault(*experienceBar, kExperienceWidth)
            .SetValue(static_cast<float>(player->Experience()),
                      static_cast<float>(player->ExperienceForNextLevel()));
}

void HudLabels::UpdateFishCageUI() {
    Player* player = Game::Instance()->Player();
    if (!player)
        return;
    const FishCage& cage = player->FishCage();
    cageLabel->SetText(cage.GetFishCount());
    // The limit itself counts as full: with room for 20, the 20th fish turns the label red.
    const bool isFull = cage.GetFishCountAll() >= cage.MaxFishes;
    cageLabel->SetClass("full", isFull);
    if (!isFull) {
        cageLabel->SetColor(engine::kWhite);
        // The pulse must end before the size is reset, or it would go on changing the scale.
        pulse_.Kill();
        cageLabel->SetScale({1, 1});
        return;
    }
    cageLabel->SetColor({1, 0, 0});
    // This runs on each change of the count; a pulse already under way is left alone instead of
    // starting over.
    if (!pulse_.IsActive())
        pulse_ =
            UtilsUI::StartInfinityScaleElement(*cageLabel, kPulseSize, kPulseSeconds, engine::Ease::Linear);
}

engine::Routine HudLabels::CountDown() {
    auto* events = GameEventSystem::Instance();
    if (!events)
        co_return;
    // Both flags start false, so the first pass that shows the button asks for the leaderboard.
    // After that it is asked for only when the button reappears or the competition's end state
    // changes while shown, not each second.
    for (bool wasShown = false, wasOver = false;;) {
        // Competitions begin, end and are announced while the player fishes.
        const bool isShown = Saved().TutorialCompleted && events->ShowGameEventsButton();
        const bool isOver = events->IsOver();
        if (isShown && (!wasShown || isOver != wasOver))
            events->RequestEventLeaderboard(); // tells whether the player has won something
        wasShown = isShown;
        wasOver = isOver;
        eventButton->SetDisplay(engine::DisplayIf(isShown));
        eventLabel->SetText(events->FormattedTimeRemaining());
        eventButton->SetClass("prize", events->IsPrizeDue());
        co_await engine::Seconds(1);
    }
}

void HudLabels::StartBragsLabel(const std::string& text, float seconds) {
    // Without this the previous delay would hide the new text early: a 5-second notice replaced
    // after 4 seconds would take its successor away one second later.
    notice_.Stop();
    bragsLabel->SetText(text);
    bragsLabel->SetVisibility(engine::Visibility::Visible);
    notice_ = UtilsUI::CallMethodAfterDelay([this] { bragsLabel->SetVisibility(engine::Visibility::Hidden); },
                                            seconds);
}

void HudLabels::ShowWarning(const std::string& text) {
    // Restarts the time as for brags: warnings at 0 and 2 seconds leave the second one visible
    // until 5.
    warning_.Stop();
    warningLabel->SetText(text);
    warningLabel->SetVisibility(engine::Visibility::Visible);
    UtilsUI::AnimatePulse(warningLabel.Get());
    warning_ = UtilsUI::CallMethodAfterDelay(
        [this] { warningLabel->SetVisibility(engine::Visibility::Hidden); }, kWarningSeconds);
}

} // namespace game
