#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"

namespace game {

/// Freezes the game while the player reads a step, and lets it run on as it was.
class TutorialPauseManager : public engine::Singleton<TutorialPauseManager> {
public:
    void Pause();
    void Resume();
    void TogglePause() { isPaused_ ? Resume() : Pause(); }
    [[nodiscard]] bool IsPaused() const { return isPaused_; }

    engine::Event<> Paused;
    engine::Event<> Resumed;

    void Created() override;
    /// Whoever ends a pause of his own, a lost connection or an advert, doesn't end this one.
    void Frame() override;

private:
    bool isPaused_ = false;
    double timeScaleBeforePause_ = 1;
    bool wasAudioPaused_ = false;
};

} // namespace game
