/*
 * Tests how sources play, pause, loop and stop, and which clips the audio system counts as
 * audible. The fixture writes small silent WAV files to a folder of its own, adds the system to a
 * scene and creates sources on demand. Time passes through Scene::Advance, so long sounds end
 * without real waiting. The fixture's tests run once with a sound card as output and once with
 * none, and both must behave alike except for the loading of samples.
 */
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/AudioSystem.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <unistd.h>

#include <gtest/gtest.h>

using namespace engine;

namespace {

using Names = std::vector<std::string>;

// Writes the low byte first, as WAV files want it: 8000 is 0x1f40, so with size 2 it becomes 40
// 1f.
void WriteNumber(std::ostream& stream, std::uint32_t value, int size) {
    for (int i = 0; i < size; ++i)
        stream.put(static_cast<char>(value >> (8 * i) & 0xff));
}

// Writes a silent WAV file with one channel of 16 bits, so a sample takes two bytes.
void WriteWav(const std::filesystem::path& file, double seconds) {
    constexpr std::uint32_t kRate = 8000;
    // Half a second makes 4000 samples and 8000 bytes. Rounding down before doubling keeps the
    // samples whole.
    const auto bytes = static_cast<std::uint32_t>(seconds * kRate) * 2;
    std::ofstream stream(file, std::ios::binary);
    stream << "RIFF";
    // This size counts what follows it: 36 bytes of headers and then the samples.
    WriteNumber(stream, 36 + bytes, 4);
    stream << "WAVEfmt ";
    // The format block: its length of 16, plain PCM, one channel, the rate, bytes per second,
    // bytes per sample frame and bits per sample.
    WriteNumber(stream, 16, 4);
    WriteNumber(stream, 1, 2);
    WriteNumber(stream, 1, 2);
    WriteNumber(stream, kRate, 4);
    WriteNumber(stream, kRate * 2, 4);
    WriteNumber(stream, 2, 2);
    WriteNumber(stream, 16, 2);
    stream << "data";
    WriteNumber(stream, bytes, 4);
    stream << std::string(bytes, '\0');
}

class AudioTest : public testing::TestWithParam<AudioSystem::Output> {
protected:
    AudioTest() {
        std::filesystem::create_directories(folder_);
        WriteWav(folder_ / "short.wav", 0.5);
        WriteWav(folder_ / "long.wav", 20);
        // Has the marks of a WAV file but no usable blocks, so it must be refused by its content
        // and not by its name.
        std::ofstream(folder_ / "broken.wav") << "RIFF....WAVEdata";
        files_.AddRoot(folder_);
        system_ = &scene_.Add<AudioSystem>("audio", GetParam());
    }
    // Runs before the members are destroyed, so the scene and its clips still exist when their
    // files go.
    ~AudioTest() override { std::filesystem::remove_all(folder_); }

    AudioSource& AddSource(const std::string& clip) {
        auto& source = scene_.Add<AudioSource>(clip);
        source.SetClip(AudioClip::FromFile(files_, clip + ".wav"));
        return source;
    }
    void Wait(double seconds) {
        for (; seconds > 1e-9; seconds -= 0.05)
            scene_.Advance(0.05);
    }

    // The process id keeps test processes that run at the same time out of each other's folders.
    std::filesystem::path folder_ =
        std::filesystem::temp_directory_path() / ("audio-test-" + std::to_string(getpid()));
    Files files_;
    Scene scene_;
    AudioSystem* system_ = nullptr;
};

TEST_P(AudioTest, ClipsKnowTheirLengthAndBadFilesAreNone) {
    const auto clip = AudioClip::FromFile(files_, "short.wav");
    ASSERT_TRUE(clip);
    EXPECT_EQ(clip->name, "short");
    EXPECT_DOUBLE_EQ(clip->Duration(), 0.5);
    EXPECT_FALSE(AudioClip::FromFile(files_, "broken.wav"));
    EXPECT_FALSE(AudioClip::FromFile(files_, "missing.wav"));
}

TEST_P(AudioTest, PlaysToTheEndOrLoopsUntilStopped) {
    auto& once = AddSource("short");
    auto& loop = AddSource("long");
    loop.SetLooping(true);
    once.Play();
    loop.Play();
    EXPECT_EQ(system_->AudibleClips(), (Names{"short", "long"}));
    Wait(0.6);
    EXPECT_FALSE(once.IsPlaying());
    // Longer than the 20 seconds of the clip, so the loop has begun again at least once.
    Wait(25);
    EXPECT_EQ(system_->AudibleClips(), Names{"long"});
    loop.Stop();
    EXPECT_EQ(system_->AudibleClips(), Names{});
}

TEST_P(AudioTest, APausedSourceKeepsItsPlaceAndPlayBeginsAnew) {
    auto& source = AddSource("short");
    source.Play();
    Wait(0.3);
    source.Pause();
    EXPECT_FALSE(source.IsPlaying());
    Wait(2);
    source.Resume();
    // 0.3 and 0.1 seconds make 0.4 of 0.5; the two seconds of the pause must not count.
    Wait(0.1);
    EXPECT_TRUE(source.IsPlaying());
    source.Play();
    // Play went back to the start, so 0.4 is still within the clip. Had it gone on from 0.4, the
    // sound would be over by now. The next 0.2 take it past the end.
    Wait(0.4);
    EXPECT_TRUE(source.IsPlaying());
    Wait(0.2);
    EXPECT_FALSE(source.IsPlaying());
    source.Resume();
    EXPECT_FALSE(source.IsPlaying()) << "only a paused source goes on";
}

TEST_P(AudioTest, ThePauseOfAllRemembersWhatPlayed) {
    auto& playing = AddSource("long");
    auto& paused = AddSource("short");
    auto& click = AddSource("short");
    playing.Play();
    paused.Play();
    paused.Pause();
    // Three cases meet here: one source is playing, one was paused by itself before, and one is
    // started during the pause.
    system_->PauseAll();
    click.Play();
    EXPECT_EQ(system_->AudibleClips(), Names{});
    // Longer than both clips, so a source whose time ran on would be finished.
    Wait(30);
    system_->ResumeAll();
    EXPECT_EQ(system_->AudibleClips(), Names{"long"}) << "its time stood still; the click ran out unheard";
    // ResumeAll leaves a source alone that was paused by its own call; that one needs its own
    // Resume.
    EXPECT_FALSE(paused.IsPlaying());
    paused.Resume();
    EXPECT_TRUE(paused.IsPlaying());
}

TEST_P(AudioTest, SilentSourcesRunButAreNotHeard) {
    auto& source = AddSource("long");
    source.SetVolume(0);
    source.Play();
    // Playing and audible are two things: at volume 0 the source keeps running but is left out of
    // the audible clips, and it returns once the volume is raised.
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_EQ(system_->AudibleClips(), Names{});
    source.SetVolume(0.5f);
    EXPECT_EQ(system_->AudibleClips(), Names{"long"});
}

TEST_P(AudioTest, AnotherClipOrASwitchedOffObjectEndsTheSound) {
    auto& source = AddSource("long");
    source.Play();
    // The old sound ends with the change of clip and the new one doesn't start by itself.
    source.SetClip(AudioClip::FromFile(files_, "short.wav"));
    EXPECT_FALSE(source.IsPlaying());
    source.Play();
    source.Object().SetActive(false);
    EXPECT_FALSE(source.IsPlaying());
    // Play on an object that is switched off must not be heard.
    source.Play();
    EXPECT_EQ(system_->AudibleClips(), Names{});
    source.Object().SetActive(true);
    source.Play();
    // The sound is gone at once, without a frame in between.
    source.Object().Destroy();
    EXPECT_EQ(system_->AudibleClips(), Names{});
}

TEST_P(AudioTest, UnloadedSamplesComeBackWhenPlayed) {
    auto& source = AddSource("short");
    source.Play();
    // Samples are loaded for playing with a card; with no output the clip stays unloaded, yet the
    // source can still play.
    const bool hasCard = GetParam() == AudioSystem::Output::SoundCard;
    EXPECT_EQ(source.Clip()->IsDataLoaded(), hasCard);
    source.Clip()->UnloadData();
    EXPECT_FALSE(source.Clip()->IsDataLoaded());
    source.Play();
    EXPECT_EQ(source.Clip()->IsDataLoaded(), hasCard);
}

INSTANTIATE_TEST_SUITE_P(WithAndWithoutCard, AudioTest,
                         testing::Values(AudioSystem::Output::SoundCard, AudioSystem::Output::None));

TEST(Audio, AMachineWithoutSoundStopsNothing) {
    // Copied into a string, as setenv may make the pointer from getenv invalid.
    const std::string driver = std::getenv("SDL_AUDIODRIVER") ? std::getenv("SDL_AUDIODRIVER") : "";
    setenv("SDL_AUDIODRIVER", "none-such", 1);
    {
        // The inner block ends the scene while the unknown driver is still set, so start, play,
        // frame and shutdown all run without sound. There is nothing to compare: it passes if
        // nothing throws or crashes.
        Scene scene;
        scene.Add<AudioSystem>("audio");
        scene.Add<AudioSource>("source").Play();
        scene.Advance(0.02);
    }
    setenv("SDL_AUDIODRIVER", driver.c_str(), 1);
}

} // namespace
