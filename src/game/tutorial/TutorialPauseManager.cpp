/*
 * Stops the scene's clock and the sound, and puts both back from what Pause had saved.
 */
#include "game/tutorial/TutorialPauseManager.h"

#include "engine/audio/AudioSystem.h"
#include "engine/base/Log.h"
#include "game/platform/OrvexSDK.h"

namespace game {

void TutorialPauseManager::Created() {
    if (Instance() == this)
        return;
    engine::Log::Warning("TutorialPauseManager: duplicate instance detected, destroying this component.");
    Object().Destroy();
}

void TutorialPauseManager::Pause() {
    // A second Pause would save the scale 0 and the silenced sound as the state to return to.
    if (isPaused_)
        return;
    isPaused_ = true;
    auto& clock = GetScene().GetClock();
    timeScaleBeforePause_ = clock.Scale();
    clock.SetScale(0);
    if (auto* audio = engine::AudioSystem::Instance()) {
        wasAudioPaused_ = audio->IsPaused();
        audio->PauseAll();
    }
    Paused();
}

void TutorialPauseManager::Resume() {
    if (!isPaused_)
        return;
    isPaused_ = false;
    // Sound that was already paused before stays paused.
    if (auto* audio = engine::AudioSystem::Instance(); audio && !wasAudioPaused_)
        audio->ResumeAll();
    if (timeScaleBeforePause_ > 0)
        GetScene().GetClock().SetScale(timeScaleBeforePause_);
    else if (auto* platform = OrvexSDK::Instance())
        platform->Resume(); // somebody else had stopped the time; he may have let it go meanwhile
    Resumed();
}

void TutorialPauseManager::Frame() {
    if (isPaused_)
        GetScene().GetClock().SetScale(0);
}

} // namespace game
