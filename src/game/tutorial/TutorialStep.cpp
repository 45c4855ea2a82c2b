/*
 * Runs a step's action and ties the game's pause to the step.
 */
#include "game/tutorial/TutorialStep.h"

#include "game/tutorial/TutorialPauseManager.h"

#include <utility>

namespace game {

void TutorialStep::Start() {
    if (action_)
        action_();
    auto* pause = TutorialPauseManager::Instance();
    // Asked after the action: a pause made there isn't this step's own, and Stop won't end it.
    pausedByThisStep_ = pauseOnStart_ && pause && !pause->IsPaused();
    if (pausedByThisStep_)
        pause->Pause();
}

void TutorialStep::Stop() {
    if (!resumeOnStop_ || !std::exchange(pausedByThisStep_, false))
        return;
    if (auto* pause = TutorialPauseManager::Instance())
        pause->Resume();
}

} // namespace game
