#pragma once

#include <memory>
#include <vector>

struct _Mix_Music;

namespace engine {

class AudioClip;

/// The sound card as the audio system uses it. Without a device it takes all calls and stays silent.
/// Of the long sounds, those played from their files, only the newest is heard.
class Mixer {
public:
    /// Something that sounds. A voice whose sound has ended is harmless to use. 0 is none.
    using Voice = unsigned;

    Mixer() = default;
    ~Mixer();
    Mixer(const Mixer&) = delete;
    Mixer& operator=(const Mixer&) = delete;

    /// False when the machine offers no sound.
    bool Open();

    Voice Start(AudioClip& clip, float volume, bool isLooping);
    void Stop(Voice voice);
    void Pause(Voice voice);
    void Resume(Voice voice);
    void SetVolume(Voice voice, float volume);
    /// Once a frame: a long sound begins when the one before has faded.
    void Advance();

private:
    struct Stream {
        Voice voice = 0;
        std::shared_ptr<_Mix_Music> music;
        float volume = 0;
        bool isLooping = false;
        bool isPaused = false;
    };

    Voice StartStream(const AudioClip& clip, float volume, bool isLooping);
    void EndStream();
    /// -1 when the voice has none any more.
    [[nodiscard]] int FindChannel(Voice voice) const;

    bool isOpen_ = false;
    Voice lastVoice_ = 0;
    std::vector<Voice> channels_; // the voice that each channel was given to last
    Stream stream_;
    Stream nextStream_; // waits for the end of the fade
};

} // namespace engine
