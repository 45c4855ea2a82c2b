/*
 * Makes the effects and two pieces of music, sets their loudness and writes them into two folders
 * below the one given. The music is made on two threads while the main thread goes through the
 * effects. A failed write does not stop the others; it clears a shared flag that decides the exit
 * code.
 */
#include "art/sound/Effects.h"
#include "art/sound/Music.h"
#include "art/sound/SoundFile.h"

#include <atomic>
#include <cstdio>
#include <filesystem>
#include <functional>
#include <thread>

namespace {

constexpr double kMusicLoudness = -21;

bool WriteEffect(const sound::Effect& effect, const std::string& folder) {
    auto samples = effect.make();
    sound::SetLoudness({&samples}, effect.loudness);
    // Trimming comes after the loudness because its threshold is a fixed level. A loop keeps its
    // full length, or its end would no longer meet its beginning.
    if (!effect.isLoop)
        sound::TrimEnd(samples);
    return sound::WriteWav(folder + "/" + effect.name + ".wav", samples);
}

bool WriteMusic(sound::Stereo music, const std::string& file) {
    sound::SetLoudness({&music.left, &music.right}, kMusicLoudness);
    return sound::WriteVorbis(file, music);
}

} // namespace

/// Writes all sounds of the game below a folder: make_sounds <folder>
int main(int count, char** arguments) {
    if (count != 2) {
        std::fprintf(stderr, "Usage: make_sounds <folder>\n");
        return 2;
    }
    const std::string folder = arguments[1];
    const std::string effects = folder + "/AudioSounds";
    const std::string music = folder + "/AudioMusic";
    std::filesystem::create_directories(effects);
    std::filesystem::create_directories(music);

    std::atomic<bool> isWritten = true;
    const auto run = [&isWritten](const std::function<bool()>& write) {
        // The function is copied into the thread, since the parameter is gone once this returns.
        return std::jthread([&isWritten, write] {
            if (!write())
                isWritten = false;
        });
    };
    {
        // Both threads are joined at the closing brace, so the flag is final when it is read
        // below.
        const auto day = run([&] { return WriteMusic(sound::DayMusic(), music + "/bgday.ogg"); });
        const auto night = run([&] { return WriteMusic(sound::NightMusic(), music + "/bgnight1.ogg"); });
        for (const auto& effect : sound::AllEffects())
            if (!WriteEffect(effect, effects))
                isWritten = false;
    }
    if (!isWritten)
        std::fprintf(stderr, "make_sounds: could not write all files below %s\n", folder.c_str());
    return isWritten ? 0 : 1;
}
