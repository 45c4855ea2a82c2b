/*
 * Plays short clips on SDL_mixer's channels and long ones as its single music stream, with voice
 * numbers in front of both. All voices come from one counter, so a call looks for its number in
 * the waiting stream, the current stream and the channels in turn. A new stream makes the current
 * one fade and waits in nextStream_ until Advance finds the music silent.
 */
#include "engine/audio/Mixer.h"

#include "engine/audio/AudioClip.h"
#include "engine/base/Log.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <algorithm>
#include <cmath>

namespace engine {
namespace {

constexpr int kRate = 44100;
constexpr int kBufferedSamples = 1024;
constexpr int kChannels = 48;
// Milliseconds. A sound that is cut off at once clicks; music that changes wants more.
constexpr int kSoundFade = 12;
constexpr int kStreamFade = 600;

int ToMixVolume(float volume) {
    // MIX_MAX_VOLUME is 128, so 0.5 becomes 64.
    return static_cast<int>(std::lround(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME));
}

} // namespace

Mixer::~Mixer() {
    if (!isOpen_)
        return;
    Mix_HaltChannel(-1);
    Mix_HaltMusic();
    // Both streams free their music here, while the device is still open.
    stream_ = {};
    nextStream_ = {};
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

bool Mixer::Open() {
    if (isOpen_)
        return true;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) {
        Log::Warning(std::string("No sound: ") + SDL_GetError());
        return false;
    }
    if (Mix_OpenAudioDevice(kRate, AUDIO_S16SYS, 2, kBufferedSamples, nullptr, 0) != 0) {
        Log::Warning(std::string("No sound: ") + Mix_GetError());
        // Given back at once, since the destructor does nothing while isOpen_ is false.
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return false;
    }
    // As long as the number of channels SDL_mixer really allocated, so that each channel it names
    // has a place in the list.
    channels_.resize(static_cast<std::size_t>(Mix_AllocateChannels(kChannels)));
    isOpen_ = true;
    return true;
}

int Mixer::FindChannel(Voice voice) const {
    const auto found = std::find(channels_.begin(), channels_.end(), voice);
    return found == channels_.end() ? -1 : static_cast<int>(found - channels_.begin());
}

Mixer::Voice Mixer::Start(AudioClip& clip, float volume, bool isLooping) {
    if (!isOpen_)
        return 0;
    if (clip.IsStreamed())
        return StartStream(clip, volume, isLooping);
    if (!clip.samples_) {
        auto* samples = Mix_LoadWAV(clip.File().c_str());
        if (!samples) {
            Log::Warning("Can't play " + clip.name + ": " + Mix_GetError());
            return 0;
        }
        clip.samples_ = {samples, Mix_FreeChunk};
    }
    // Here -1 asks for a free channel of any group; a negative answer means that all are busy, and
    // the sound is left out.
    const int channel = Mix_GroupAvailable(-1);
    if (channel < 0)
        return 0;
    // A channel keeps the volume of its last sound, so the new one is set before it starts.
    Mix_Volume(channel, ToMixVolume(volume));
    if (Mix_PlayChannel(channel, clip.samples_.get(), isLooping ? -1 : 0) < 0)
        return 0;
    // Overwrites the voice that had this channel before. FindChannel no longer finds that one, so
    // late calls for it can't touch the new sound.
    channels_[static_cast<std::size_t>(channel)] = ++lastVoice_;
    return lastVoice_;
}

Mixer::Voice Mixer::StartStream(const AudioClip& clip, float volume, bool isLooping) {
    auto* loaded = Mix_LoadMUS(clip.File().c_str());
    if (!loaded) {
        Log::Warning("Can't play " + clip.name + ": " + Mix_GetError());
        return 0;
    }
    // Only after the file has loaded: a broken one leaves the current music playing.
    EndStream();
    // A stream that was still waiting is dropped here without having been heard.
    nextStream_ = {++lastVoice_, {loaded, Mix_FreeMusic}, volume, isLooping};
    Advance();
    return lastVoice_;
}

void Mixer::Advance() {
    if (!nextStream_.music || nextStream_.isPaused || Mix_PlayingMusic())
        return;
    // Frees the music before, which the check above has found to be over.
    stream_ = std::move(nextStream_);
    nextStream_ = {};
    Mix_VolumeMusic(ToMixVolume(stream_.volume));
    Mix_FadeInMusic(stream_.music.get(), stream_.isLooping ? -1 : 0, kStreamFade);
}

void Mixer::EndStream() {
    // A paused one would never finish its fade.
    if (stream_.isPaused || stream_.volume <= 0)
        Mix_HaltMusic();
    else
        Mix_FadeOutMusic(kStreamFade);
    // The music stays in stream_ because it may still be fading; without its number no later call
    // reaches it.
    stream_.voice = 0;
}

void Mixer::Stop(Voice voice) {
    // Empty streams and unused channels carry 0 as well, so a 0 let through would match one of
    // them.
    if (!voice)
        return;
    if (voice == nextStream_.voice) {
        nextStream_ = {};
    } else if (voice == stream_.voice) {
        EndStream();
    } else if (const int channel = FindChannel(voice); channel >= 0) {
        channels_[static_cast<std::size_t>(channel)] = 0;
        if (Mix_Paused(channel))
            Mix_HaltChannel(channel);
        else
            Mix_FadeOutChannel(channel, kSoundFade);
    }
}

void Mixer::Pause(Voice voice) {
    if (!voice)
        return;
    if (voice == nextStream_.voice) {
        // It hasn't begun yet, so there is nothing to pause in SDL_mixer; Advance passes over it
        // until Resume clears the flag.
        nextStream_.isPaused = true;
    } else if (voice == stream_.voice) {
        stream_.isPaused = true;
        Mix_PauseMusic();
    } else if (const int channel = FindChannel(voice); channel >= 0) {
        Mix_Pause(channel);
    }
}

void Mixer::Resume(Voice voice) {
    if (!voice)
        return;
    if (voice == nextStream_.voice) {
        nextStream_.isPaused = false;
    } else if (voice == stream_.voice) {
        stream_.isPaused = false;
        Mix_ResumeMusic();
    } else if (const int channel = FindChannel(voice); channel >= 0) {
        Mix_Resume(channel);
    }
}

void Mixer::SetVolume(Voice voice, float volume) {
    if (!voice)
        return;
    if (voice == nextStream_.voice) {
        nextStream_.volume = volume;
    } else if (voice == stream_.voice) {
        stream_.volume = volume;
        Mix_VolumeMusic(ToMixVolume(volume));
    } else if (const int channel = FindChannel(voice); channel >= 0) {
        Mix_Volume(channel, ToMixVolume(volume));
    }
}

} // namespace engine
