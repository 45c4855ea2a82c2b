#pragma once

#include "engine/base/Event.h"
#include "game/Namespaces.h"
#include "game/core/Shortcuts.h"

#include <string>

namespace game::Orvex {

class AudioMono;
class ISaves;
class ISDK;

/// Sounds and music by name, for the whole game: `PlaySound(Audio::UI_CLICK)`. None of its
/// operations writes the save file.
class Audio {
public:
    static constexpr const char* UI_CLICK = "uiclick";
    static constexpr const char* UI_HOVER = "uihover";

    /// `audioMono` may be null: then nothing sounds, and the switches still work.
    Audio(ISaves& saves, const ISDK& sdk, AudioMono* audioMono);

    engine::Event<bool> SoundActiveChanged;
    engine::Event<bool> MusicActiveChanged;

    void PlaySound(const std::string& name);
    void StopSound(const std::string& name);
    void PlayMusic(const std::string& name);
    void StopMusic(const std::string& name);
    /// Applies the volumes of the save record.
    void LoadVolume();
    void SetSoundActive(bool value);
    void SetMusicActive(bool value);
    /// Applies the switches of the save record.
    void LoadSoundSettings();

private:
    ISaves& saves_;
    AudioMono* audioMono_;
    engine::Connections connections_;
};

} // namespace game::Orvex
