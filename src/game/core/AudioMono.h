#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {
class AudioClip;
class AudioSource;
class SceneObject;
} // namespace engine

namespace game::Orvex {

/// Which of the player's three volumes scales a sound.
enum class SoundType { Nature = 0, Effects = 1, UI = 2 };

struct Sound {
    std::string Name;
    game::Orvex::SoundType SoundType = game::Orvex::SoundType::Effects;
    float DefaultVolume = 1;
    float Volume = 1; // the default scaled by the player's
    std::shared_ptr<engine::AudioClip> Clip;
    engine::AudioSource* AudioSource = nullptr;
};

/// Owns a source for each sound and each piece of music and plays them by name. Sits on the object
/// "OrvexSDKAudio"; everyone else goes through `Audio`.
class AudioMono : public engine::Singleton<AudioMono> {
public:
    /// The game's own sounds and music.
    AudioMono();
    /// Of the music the first is the day's, the second the night's.
    AudioMono(std::vector<Sound> sounds, std::vector<Sound> music);

    /// Sounds or music have arrived: who was to be heard already can be heard now.
    engine::Event<> OnLoaded;

    void PlaySound(const std::string& name);
    void StopSound(const std::string& name);
    /// Music that plays already plays on.
    void PlayMusic(const std::string& name);
    void StopMusic(const std::string& name);
    /// Applies a switch, or a pause of the game.
    void SetSoundState(bool on);
    void SetMusicState(bool on);
    void SetSoundStatesAfterAd();
    void SwitchSoundActive();
    void SwitchMusicActive();
    [[nodiscard]] const Sound* GetSound(const std::string& name) const;
    void LoadVolume();

    void Created() override;
    void Started() override;

private:
    void CreateSources(std::vector<Sound>& entries, const char* objectName, bool isMusic);
    static void SetState(std::vector<Sound>& entries, bool on, bool isSwitchedOn);
    void TakeMusic(const std::shared_ptr<engine::AudioClip>& clip);
    void TakeSound(const std::shared_ptr<engine::AudioClip>& clip);
    void OnGroupLoaded();

    std::vector<Sound> soundData_;
    std::vector<Sound> musicData_;
    engine::Connections connections_;
};

} // namespace game::Orvex
