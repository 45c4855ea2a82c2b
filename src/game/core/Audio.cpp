/*
 * Forwards sound and music calls by name to an `AudioMono` that may be null, and keeps the two
 * on/off switches in the save record. A switch is stored, then applied, then announced. Loading
 * the settings sends the saved values through that same path, so listeners hear of them too.
 */
#include "game/core/Audio.h"

#include "game/core/AudioMono.h"
#include "game/platform/ISDK.h"
#include "game/platform/ISaves.h"

namespace game::Orvex {

Audio::Audio(ISaves& saves, const ISDK& sdk, AudioMono* audioMono) : saves_(saves), audioMono_(audioMono) {
    connections_ += saves.DataLoadedHandler.Connect([this] { LoadSoundSettings(); });
    // If the SDK is ready already, the settings apply now instead of waiting for the event.
    if (sdk.IsInitialized)
        LoadSoundSettings();
}

void Audio::PlaySound(const std::string& name) {
    if (audioMono_)
        audioMono_->PlaySound(name);
}

void Audio::StopSound(const std::string& name) {
    if (audioMono_)
        audioMono_->StopSound(name);
}

void Audio::PlayMusic(const std::string& name) {
    if (audioMono_)
        audioMono_->PlayMusic(name);
}

void Audio::StopMusic(const std::string& name) {
    if (audioMono_)
        audioMono_->StopMusic(name);
}

void Audio::LoadVolume() {
    if (audioMono_)
        audioMono_->LoadVolume();
}

void Audio::SetSoundActive(bool value) {
    // Stored first, because `AudioMono` ignores a request to turn on while the saved switch is
    // off.
    saves_.StoredData.SoundActive = value;
    if (audioMono_)
        audioMono_->SetSoundState(value);
    SoundActiveChanged(value);
}

void Audio::SetMusicActive(bool value) {
    saves_.StoredData.MusicActive = value;
    if (audioMono_)
        audioMono_->SetMusicState(value);
    MusicActiveChanged(value);
}

void Audio::LoadSoundSettings() {
    SetSoundActive(saves_.StoredData.SoundActive);
    SetMusicActive(saves_.StoredData.MusicActive);
}

} // namespace game::Orvex
