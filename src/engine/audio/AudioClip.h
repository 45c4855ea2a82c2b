#pragma once

#include <memory>
#include <string>

struct Mix_Chunk;

namespace engine {

class Files;

/// A sound as the game knows it: a WAV or Ogg Vorbis file and its length. Shared by all who play it. Its
/// samples are read when it is first heard; long sounds are played from the file and never held in memory.
class AudioClip {
public:
    /// `path` as `Files` knows it, such as "audio/AudioSounds/buy.wav"; the name is the file's, without its
    /// ending. Null when there is no such file or it holds no sound.
    static std::shared_ptr<AudioClip> FromFile(const Files& files, const std::string& path);

    std::string name;

    /// In seconds.
    [[nodiscard]] double Duration() const { return duration_; }
    [[nodiscard]] bool IsStreamed() const { return duration_ > kLongestInMemory; }
    /// The file on this machine.
    [[nodiscard]] const std::string& File() const { return file_; }

    /// Frees the samples until it is played again. What still sounds of it ends.
    void UnloadData() { samples_.reset(); }
    [[nodiscard]] bool IsDataLoaded() const { return samples_ != nullptr; }

private:
    friend class Mixer;
    static constexpr double kLongestInMemory = 15;

    std::string file_;
    double duration_ = 0;
    std::shared_ptr<Mix_Chunk> samples_;
};

} // namespace engine
