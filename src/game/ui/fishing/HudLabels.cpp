/*
 * Keeps the labels over the water up to date: place, time, players online, experience, fish cage,
 * event countdown and short notices. FindElements must come first, then Follow connects the update
 * methods to the game's events and fills the labels once. StopFollowing ends the connections, the
 * countdown and the pulse, while notices and warnings run on timers of their own.
 */
#include "game/ui/fishing/HudLabels.h"

#include "engine/scene/Scene.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/GameEventSystem.h"
#include "game/ui/framework/LoadBar.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/DayNightSystem.h"
#include "game/world/Game.h"
#include "game/world/Location.h"
#include "game/world/Player.h"

#include <cmath>

namespace game {
namespace {

constexpr float kExperienceWidth = 903;
constexpr double kWarningSeconds = 3;
constexpr double kPulseSpeed = 0.8;
constexpr double kPulseSize = 0.2;

/// Up to `length` and back, for ever.
double PingPong(double value, double length) {
    // With a length of 0.2, the values 0, 0.1, 0.2, 0.3 and 0.4 give 0, 0.1, 0.2, 0.1 and 0.
    return length - std::abs(std::fmod(value, 2 * length) - length);
}

} // namespace

void HudLabels::FindElements(engine::Element& root) {
    Bind(root);
    bragsLabel->SetVisibility(engine::Visibility::Hidden);
    warningLabel->SetVisibility(engine::Visibility::Hidden);
    const auto* platform = OrvexSDK::Instance();
    // Without a platform object the debug label stays off.
    debugLabel->SetDisplay(engine::DisplayIf(platform && platform->DebogMode));
}

// Begins by dropping the old connections, so calling it twice doesn't make each event update a
// label twice. Without a player, the cage and experience events are left out, but the rest still
// works.
void HudLabels::Follow() {
    StopFollowing();
    auto& world = *Game::Instance();
    if (Player* player = world.Player()) {
        connections_ += player->FishCage().OnFishCountChanged.Connect([this] { UpdateFishCageUI(); });
        connections_ += player->OnExperienceChanged.Connect([this] { UpdateExperience(); });
    }
    connections_ += world.NumberOfPlayersOnlineChanged.Connect([this] { UpdateOnline(); });
    if (auto* clock = DayNightSystem::Instance())
        connections_ += clock->OnTick.Connect([this] { UpdateTime(); });
    countdown_ = screen_.StartRoutine(CountDown());
    // The events only report later changes, so the present state has to be fetched once by hand.
    // This also restarts the pulse if the cage is already full.
    UpdateTime();
    UpdateOnline();
    UpdateExperience();
    UpdateFishCageUI();
}

void HudLabels::StopFollowing() {
    connections_.Clear();
    countdown_.Stop();
    pulse_.Stop();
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
    locationOnline->SetText(UtilsUI::Localized("Online") + ": " +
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
    const bool isFull = cage.GetFishCountAll() >= cage.MaxFishes;
    cageLabel->SetClass("full", isFull);
    if (!isFull) {
        // The pulse is stopped before the scale is reset; otherwise the next frame could enlarge
        // the label again.
        cageLabel->SetColor(engine::kWhite);
        pulse_.Stop();
        cageLabel->SetScale({1, 1});
        return;
    }
    cageLabel->SetColor({1, 0, 0});
    // The count may change while the cage stays full, and a second pulse must not start beside the
    // first.
    if (!pulse_.IsRunning())
        pulse_ = screen_.StartRoutine(PulseCounter());
}

// Takes the scale from the scene's clock: it grows from 1 to 1.2 in a quarter of a second and
// shrinks back in the next. It has no end of its own and runs until pulse_ is stopped.
engine::Routine HudLabels::PulseCounter() {
    while (true) {
        const double seconds = screen_.GetScene().GetClock().Time();
        const float scale = static_cast<float>(1 + PingPong(seconds * kPulseSpeed, kPulseSize));
        cageLabel->SetScale({scale, scale});
        co_await engine::NextFrame();
    }
}

engine::Routine HudLabels::CountDown() {
    while (true) {
        if (const auto* events = GameEventSystem::Instance())
            eventLabel->SetText(events->FormattedTimeRemaining());
        co_await engine::Seconds(1);
    }
}

void HudLabels::StartBragsLabel(const std::string& text, float seconds) {
    // Stops the timer of an earlier notice, which would otherwise hide the new text too soon.
    // ShowWarning does the same with its own timer, so the two labels don't disturb each other.
    notice_.Stop();
    bragsLabel->SetText(text);
    bragsLabel->SetVisibility(engine::Visibility::Visible);
    notice_ = UtilsUI::CallMethodAfterDelay([this] { bragsLabel->SetVisibility(engine::Visibility::Hidden); },
                                            seconds);
}

void HudLabels::ShowWarning(const std::string& text) {
    warning_.Stop();
    warningLabel->SetText(text);
    warningLabel->SetVisibility(engine::Visibility::Visible);
    UtilsUI::AnimatePulse(warningLabel.Get());
    warning_ = UtilsUI::CallMethodAfterDelay(
        [this] { warningLabel->SetVisibility(engine::Visibility::Hidden); }, kWarningSeconds);
}

} // namespace game
