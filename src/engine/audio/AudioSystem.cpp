/*
 * Lists the sources from their start to their stop, gives each its mixer voice and spreads a pause
 * over all of them. A clip that runs out leaves its source on the list, so whoever reads the list
 * has to ask the source whether it still plays.
 */
#include "engine/audio/AudioSystem.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"

namespace engine {

void AudioSystem::Created() {
    if (output_ == Output::SoundCard)
        mixer_.Open();
}

void AudioSystem::PauseAll() {
    if (isPaused_)
        return;
    isPaused_ = true;
    for (auto* source : sources_)
        source->Hold();
}

void AudioSystem::ResumeAll() {
    if (!isPaused_)
        return;
    isPaused_ = false;
    for (auto* source : sources_)
        source->Release();
}

std::vector<std::string> AudioSystem::AudibleClips() const {
    std::vector<std::string> names;
    for (const auto* source : sources_)
        if (!isPaused_ && source->IsPlaying() && source->Volume() > 0)
            names.push_back(source->Clip()->name);
    return names;
}

void AudioSystem::Start(AudioSource& source) {
    sources_.push_back(&source);
    // A start during the pause gets volume 0; Release sets the source's own volume later.
    source.voice_ = mixer_.Start(*source.clip_, isPaused_ ? 0 : source.volume_, source.isLooping_);
    Started.Raise(source);
}

void AudioSystem::End(AudioSource& source) {
    std::erase(sources_, &source);
    mixer_.Stop(source.voice_);
    source.voice_ = 0;
}

} // namespace engine
