/*
 * Sends progression events for tutorial steps. Start notes the time under the step's key; Complete
 * and Fail take it out again and send the seconds between.
 */
#include "game/tutorial/TutorialProgression.h"

#include "engine/scene/Scene.h"
#include "game/platform/GameAnalyticsSystem.h"
#include "game/platform/TutorialVersion.h"

#include <algorithm>
#include <cmath>

namespace game {
namespace {

double Now() {
    // Unscaled, because TutorialPauseManager may set the clock's scale to 0 during a step, and
    // scaled time would then stand still.
    return engine::Scene::Current()->GetClock().UnscaledTime();
}

void Report(ProgressionStatus status, const std::string& stepKey, const std::string& reason,
            std::optional<int> seconds) {
    const std::string tutorial = TutorialVersion::Current() == "4" ? "Tv4" : "Tv3";
    if (auto* analytics = GameAnalyticsSystem::Instance())
        analytics->NewProgressionEvent(status, tutorial, stepKey, reason, seconds);
}

} // namespace

void TutorialProgression::Start(const std::string& stepKey) {
    Report(ProgressionStatus::Start, stepKey, {}, std::nullopt);
    // Starting the same step again overwrites the time, so the seconds count from the latest
    // start.
    starts_[stepKey] = Now();
}

int TutorialProgression::TakeSeconds(const std::string& stepKey) {
    const auto start = starts_.find(stepKey);
    // Also the case when a step is ended twice: the second report carries 0 seconds.
    if (start == starts_.end())
        return 0;
    const double seconds = std::max(0.0, Now() - start->second);
    starts_.erase(start);
    // In the default rounding mode 2.5 gives 2 and 3.5 gives 4.
    return static_cast<int>(std::nearbyint(seconds));
}

void TutorialProgression::Complete(const std::string& stepKey) {
    const int seconds = TakeSeconds(stepKey);
    Report(ProgressionStatus::Complete, stepKey, {}, seconds);
}

void TutorialProgression::Fail(const std::string& stepKey, const std::string& reason) {
    const int seconds = TakeSeconds(stepKey);
    Report(ProgressionStatus::Fail, stepKey, reason, seconds);
}

} // namespace game
