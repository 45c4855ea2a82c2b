#pragma once

#include "engine/audio/Mixer.h"
#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"

#include <string>
#include <vector>

namespace engine {

class AudioSource;

/// Brings the scene's audio sources to the sound card. Without it, or on a machine without sound, the sources
/// behave the same and nothing is heard.
class AudioSystem : public Singleton<AudioSystem> {
public:
    enum class Output { SoundCard, None };
    explicit AudioSystem(Output output = Output::SoundCard) : output_(output) {}

    /// Silences everything. What plays goes on after `ResumeAll`, what was paused stays paused; what is
    /// started meanwhile runs unheard, so that no click of a pause is heard after it.
    void PauseAll();
    void ResumeAll();
    [[nodiscard]] bool IsPaused() const { return isPaused_; }

    /// A source began to play, heard or not.
    Event<const AudioSource&> Started;
    /// The names of the clips that can be heard now, the one started first in front.
    [[nodiscard]] std::vector<std::string> AudibleClips() const;

    void Created() override;
    void Frame() override { mixer_.Advance(); }

private:
    friend class AudioSource;
    void Start(AudioSource& source);
    void End(AudioSource& source);

    Output output_;
    Mixer mixer_;
    bool isPaused_ = false;
    std::vector<AudioSource*> sources_; // that play or are paused; some may have come to their end
};

} // namespace engine
