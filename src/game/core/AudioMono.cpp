/*
 * Plays sounds and music from two lists of entries, each entry with its own audio source. The
 * sources are made on creation, the clips arrive later in two groups, and an entry can be started
 * only once its clip is there. Pauses, ads and the player's switches all end in `SetState`, which
 * resumes or pauses a whole list and sets its volumes. `Volume` holds what the player chose, while
 * the source may be at zero for the moment.
 */
#include "game/core/AudioMono.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "game/core/AddressablesSplitBundle.h"
#include "game/core/Audio.h"
#include "game/core/Shortcuts.h"
#include "game/platform/IAd.h"
#include "game/platform/ISaves.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"

#include <algorithm>

namespace game::Orvex {

using ClipRef = std::shared_ptr<engine::AudioClip>;

namespace {

constexpr const char* kDayMusic = "bgday";
constexpr const char* kNightMusic = "bgnight";
// The night clip's own name differs from its entry's, so arriving clips are matched by this name
// while callers ask for "bgnight".
constexpr const char* kNightClip = "bgnight1";

/// Those that go on until somebody stops them.
bool IsLasting(const std::string& name) {
    return name == "reel" || name == "caseOpening";
}

Sound MakeSound(const char* name, SoundType type, float volume) {
    Sound sound;
    sound.Name = name;
    sound.SoundType = type;
    // Both start equal, so the default is used until `LoadVolume` scales it.
    sound.DefaultVolume = sound.Volume = volume;
    return sound;
}

std::vector<Sound> GameSounds() {
    using enum SoundType;
    return {
        MakeSound("uiclick", UI, 0.7f),
        MakeSound("uihover", UI, 0.3f),
        MakeSound("openpanel", UI, 0.6f),
        MakeSound("buy", UI, 1),
        MakeSound("sell", UI, 1),
        MakeSound("message", UI, 0.8f),
        MakeSound("remove", UI, 0.8f),
        MakeSound("alert", UI, 1),
        MakeSound("notification", UI, 0.9f),
        MakeSound("unlock", UI, 1),
        MakeSound("travel", UI, 0.9f),
        MakeSound("record", UI, 1),
        MakeSound("achievement", UI, 1),
        MakeSound("caseOpening", UI, 0.9f),
        MakeSound("caseOpened", UI, 1),
        MakeSound("reel", Effects, 0.7f),
        MakeSound("rodswing", Effects, 1),
        MakeSound("rattlehit", Effects, 0.9f),
        MakeSound("drill", Effects, 0.8f),
        MakeSound("breaking", Effects, 1),
        MakeSound("ball", Effects, 0.8f),
        MakeSound("fishescape", Effects, 1),
        MakeSound("fishSpurt", Effects, 0.9f),
        MakeSound("fishjerk", Effects, 0.9f),
        MakeSound("fishjerk2", Effects, 0.9f),
        MakeSound("fishjerk3", Effects, 0.9f),
        MakeSound("fishjerk4", Effects, 0.9f),
        MakeSound("waterdrop", Nature, 1),
    };
}

int VolumeOf(const StoredData& data, SoundType type) {
    return type == SoundType::Nature    ? data.SoundNatures
           : type == SoundType::Effects ? data.SoundEffects
                                        : data.SoundUI;
}

// Gives the first entry of that name or null. The pointer leads into the vector and holds only
// while the vector isn't resized.
Sound* FindSound(std::vector<Sound>& entries, const std::string& name) {
    const auto found =
        std::find_if(entries.begin(), entries.end(), [&](const Sound& sound) { return sound.Name == name; });
    return found == entries.end() ? nullptr : &*found;
}

} // namespace

// Day must come before night, as `TakeMusic` fills the entries by position. Both are of type
// Nature, so the player's nature volume scales the music as well as "waterdrop".
AudioMono::AudioMono()
    : AudioMono(GameSounds(),
                {MakeSound(kDayMusic, SoundType::Nature, 1), MakeSound(kNightMusic, SoundType::Nature, 1)}) {}

AudioMono::AudioMono(std::vector<Sound> sounds, std::vector<Sound> music)
    : soundData_(std::move(sounds)), musicData_(std::move(music)) {}

void AudioMono::Created() {
    // A second instance removes its object before it makes any sources.
    if (Instance() != this)
        return Object().Destroy();
    CreateSources(soundData_, "Sounds", false);
    CreateSources(musicData_, "Music", true);
}

// Has to run before clips arrive or anything plays, since until then the entries' `AudioSource` is
// null.
void AudioMono::CreateSources(std::vector<Sound>& entries, const char* objectName, bool isMusic) {
    auto& object = Object().AddChild(objectName);
    for (auto& sound : entries) {
        sound.AudioSource = &object.Add<engine::AudioSource>();
        sound.AudioSource->SetVolume(sound.Volume);
        sound.AudioSource->SetLooping(isMusic || IsLasting(sound.Name));
    }
}

void AudioMono::Started() {
    auto* platform = OrvexSDK::Instance();
    auto* audio = OrvexSDK::Audio();
    if (!platform || !audio)
        return;
    // The event carries true when the game goes on and false when it stops, which is just what the
    // two state setters take.
    connections_ += platform->OnPause.Connect([this](bool isRunning) {
        SetSoundState(isRunning);
        SetMusicState(isRunning);
    });
    connections_ += OrvexSDK::Ad()->OnClose.Connect([this] { SetSoundStatesAfterAd(); });
    // Sets the sources to the saved switches before any clip is there; `OnGroupLoaded` repeats it
    // for each group.
    audio->LoadSoundSettings();

    const auto loaded = [this](const auto&) { OnGroupLoaded(); };
    AddressablesSplitBundle::DefaultLoad<engine::AudioClip>("AudioMusic", loaded,
                                                            [this](const ClipRef& clip) { TakeMusic(clip); });
    AddressablesSplitBundle::DefaultLoad<engine::AudioClip>("AudioSounds", loaded,
                                                            [this](const ClipRef& clip) { TakeSound(clip); });
}

void AudioMono::TakeMusic(const ClipRef& clip) {
    // Day is entry 0, night entry 1. Clips of other names are dropped below, and a list given to
    // the constructor may be too short for the index.
    const std::size_t index = clip->name == kNightClip ? 1 : 0;
    if (clip->name != kNightClip && clip->name != kDayMusic)
        return;
    if (index >= musicData_.size())
        return Logger::Log("Music data for '" + clip->name + "' is not properly set up.");
    musicData_[index].Clip = clip;
    musicData_[index].AudioSource->SetClip(clip);
}

void AudioMono::TakeSound(const ClipRef& clip) {
    // A clip without an entry is passed over silently.
    if (auto* sound = FindSound(soundData_, clip->name)) {
        sound->Clip = clip;
        sound->AudioSource->SetClip(clip);
    }
}

void AudioMono::OnGroupLoaded() {
    // The switches are applied before the event, so a listener that starts something in response
    // finds the sources already in the right state.
    OrvexSDK::Audio()->LoadSoundSettings();
    OnLoaded();
}

void AudioMono::PlaySound(const std::string& name) {
    const auto* sound = FindSound(soundData_, name);
    // A known sound whose clip hasn't arrived yet is logged and skipped just like an unknown name.
    if (!sound || !sound->Clip)
        return Logger::Log("PlaySound() - Sound not found.");
    sound->AudioSource->Play();
}

void AudioMono::StopSound(const std::string& name) {
    const auto* sound = FindSound(soundData_, name);
    if (!sound)
        return Logger::Log("PlaySound() - Sound not found.");
    sound->AudioSource->Stop();
}

void AudioMono::PlayMusic(const std::string& name) {
    const auto* music = FindSound(musicData_, name);
    if (!music || !music->Clip)
        return Logger::Log("PlayMusic() - Music not found.");
    // Screens can ask for the same music again without starting it over.
    if (!music->AudioSource->IsPlaying())
        music->AudioSource->Play();
}

void AudioMono::StopMusic(const std::string& name) {
    const auto* music = FindSound(musicData_, name);
    if (!music)
        return Logger::Log("PlayMusic() - Music not found.");
    music->AudioSource->Stop();
}

void AudioMono::SetSoundState(bool on) {
    SetState(soundData_, on, Saved().SoundActive);
}

void AudioMono::SetMusicState(bool on) {
    SetState(musicData_, on, Saved().MusicActive);
}

void AudioMono::SetState(std::vector<Sound>& entries, bool on, bool isSwitchedOn) {
    // The end of a pause must not wake what the player switched off: with music off, a call with
    // true leaves the sources as they were. Turning off goes through whatever the switch says.
    if (on && !isSwitchedOn)
        return;
    // While an ad is open even a call with true keeps the list quiet.
    const bool isHeard = on && !OrvexSDK::Ad()->IsOpen;
    for (auto& sound : entries) {
        isHeard ? sound.AudioSource->Resume() : sound.AudioSource->Pause();
        // What is started while it is quiet plays unheard.
        sound.AudioSource->SetVolume(isHeard ? sound.Volume : 0);
    }
}

// Leaves the sources alone and resumes the whole game, so that sound comes back the same way as
// after a pause.
void AudioMono::SetSoundStatesAfterAd() {
    OrvexSDK::Instance()->Resume();
}

void AudioMono::SwitchSoundActive() {
    auto& data = OrvexSDK::Saves()->StoredData;
    // Only the record is flipped here; `LoadSoundSettings` then applies both switches and raises
    // both events.
    data.SoundActive = !data.SoundActive;
    OrvexSDK::Audio()->LoadSoundSettings();
}

void AudioMono::SwitchMusicActive() {
    auto& data = OrvexSDK::Saves()->StoredData;
    data.MusicActive = !data.MusicActive;
    OrvexSDK::Audio()->LoadSoundSettings();
}

const Sound* AudioMono::GetSound(const std::string& name) const {
    // The cast lets the shared search serve a const method; nothing is changed, and the caller
    // gets a const pointer.
    return FindSound(const_cast<std::vector<Sound>&>(soundData_), name);
}

void AudioMono::LoadVolume() {
    const auto& data = OrvexSDK::Saves()->StoredData;
    // Starts from the default each time, so repeated calls don't add up: "uiclick" at 0.7 with a
    // UI volume of 50 gives 0.35.
    for (auto* entries : {&soundData_, &musicData_})
        for (auto& sound : *entries)
            sound.Volume = sound.DefaultVolume * static_cast<float>(VolumeOf(data, sound.SoundType)) / 100;
    // The volumes reach the sources as after a pause.
    OrvexSDK::Instance()->Pause(true);
    OrvexSDK::Instance()->Resume();
}

} // namespace game::Orvex
