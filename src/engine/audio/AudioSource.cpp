/*
 * Keeps a source's state and its own reckoning of time, and passes starts, stops, pauses and
 * volumes on to the mixer of the scene's audio system. Two pauses can overlap: the source's own,
 * kept in the state, and the system's, kept in a flag; a sound they stopped moves on only when
 * both are lifted.
 */
#include "engine/audio/AudioSource.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSystem.h"

#include <algorithm>

namespace engine {

AudioSystem* AudioSource::System() const {
    return GetScene().Find<AudioSystem>();
}

void AudioSource::SetClip(std::shared_ptr<AudioClip> clip) {
    if (clip == clip_)
        return;
    if (state_ != State::Stopped)
        Stop();
    clip_ = std::move(clip);
}

void AudioSource::SetVolume(float volume) {
    volume_ = std::clamp(volume, 0.0f, 1.0f);
    if (auto* system = voice_ ? System() : nullptr)
        system->mixer_.SetVolume(voice_, system->isPaused_ ? 0 : volume_);
}

void AudioSource::Play() {
    if (!clip_ || !IsEnabled() || !Object().IsActive())
        return;
    // Takes the source off the system's list before it is added again, and sets the position back
    // to 0.
    Stop();
    state_ = State::Playing;
    isPlayingLoop_ = isLooping_;
    StartTime();
    if (auto* system = System())
        system->Start(*this);
}

void AudioSource::Stop() {
    if (state_ == State::Stopped)
        return;
    state_ = State::Stopped;
    isHeld_ = false;
    isTimeRunning_ = false;
    played_ = 0;
    if (auto* system = System())
        system->End(*this);
}

void AudioSource::Pause() {
    if (!IsPlaying())
        return;
    state_ = State::Paused;
    StopTime();
    if (auto* system = System())
        system->mixer_.Pause(voice_);
}

void AudioSource::Resume() {
    if (state_ != State::Paused)
        return;
    state_ = State::Playing;
    // The system's pause still holds it. With the state back at Playing, Release will start time
    // and voice.
    if (isHeld_)
        return;
    StartTime();
    if (auto* system = System())
        system->mixer_.Resume(voice_);
}

bool AudioSource::IsPlaying() const {
    // A 2 second clip without a loop stops counting as playing at position 2, though the state
    // stays Playing until Stop.
    return state_ == State::Playing && (isPlayingLoop_ || Position() < clip_->Duration());
}

void AudioSource::Hold() {
    if (!IsPlaying() && state_ != State::Paused)
        return;
    isHeld_ = true;
    StopTime();
    System()->mixer_.Pause(voice_);
}

void AudioSource::Release() {
    auto& mixer = System()->mixer_;
    mixer.SetVolume(voice_, volume_);
    if (!isHeld_)
        return;
    isHeld_ = false;
    if (state_ != State::Playing)
        return;
    StartTime();
    mixer.Resume(voice_);
}

double AudioSource::Position() const {
    return played_ + (isTimeRunning_ ? GetScene().GetClock().UnscaledTime() - startedAt_ : 0);
}

void AudioSource::StopTime() {
    // Read before the flag changes, or the stretch since startedAt_ would be lost.
    played_ = Position();
    isTimeRunning_ = false;
}

void AudioSource::StartTime() {
    startedAt_ = GetScene().GetClock().UnscaledTime();
    isTimeRunning_ = true;
}

} // namespace engine
