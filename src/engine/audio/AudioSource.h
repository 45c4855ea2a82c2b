#pragma once

#include "engine/scene/Component.h"

#include <memory>

namespace engine {

class AudioClip;
class AudioSystem;

/// Plays one clip at a time for the object it sits on; falls silent when the object is switched off. What it
/// says of itself follows the scene's clock, so it is the same with and without a sound card.
class AudioSource : public Component {
public:
    /// Another clip ends the one that plays.
    void SetClip(std::shared_ptr<AudioClip> clip);
    [[nodiscard]] const std::shared_ptr<AudioClip>& Clip() const { return clip_; }
    /// 0 is silent, 1 as loud as the clip.
    void SetVolume(float volume);
    [[nodiscard]] float Volume() const { return volume_; }
    /// Counts from the next `Play` on.
    void SetLooping(bool isLooping) { isLooping_ = isLooping; }
    [[nodiscard]] bool IsLooping() const { return isLooping_; }

    /// From the beginning, also when it plays or is paused. Nothing without a clip.
    void Play();
    void Stop();
    void Pause();
    /// Goes on where `Pause` left it; nothing when it was stopped or plays.
    void Resume();
    /// False while it is paused and when its clip has come to the end.
    [[nodiscard]] bool IsPlaying() const;

    void Disabled() override { Stop(); }

private:
    friend class AudioSystem;
    enum class State { Stopped, Playing, Paused };

    [[nodiscard]] AudioSystem* System() const;
    /// The pause of the whole system: keeps the state, but time stands still.
    void Hold();
    void Release();
    /// Seconds since `Play`, without pauses.
    [[nodiscard]] double Position() const;
    void StopTime();
    void StartTime();

    std::shared_ptr<AudioClip> clip_;
    float volume_ = 1;
    bool isLooping_ = false;
    bool isPlayingLoop_ = false;
    bool isHeld_ = false;
    State state_ = State::Stopped;
    unsigned voice_ = 0;
    double played_ = 0;    // seconds up to the last stop of time
    double startedAt_ = 0; // on the unscaled clock
    bool isTimeRunning_ = false;
};

} // namespace engine
