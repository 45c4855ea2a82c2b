/*
 * Drives AudioMono in a bare scene whose time is moved by hand with Advance. Real sound files from
 * GAME_ASSETS are set on the sources, and looping or restarting is judged by whether a source
 * still plays.
 */
#include "game/core/AudioMono.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"

#include <gtest/gtest.h>

using namespace game;

namespace {

TEST(AudioMono, TheReelTurnsUntilItIsStopped) {
    engine::Scene scene;
    auto& audio = scene.Add<AudioMono>("OrvexSDKAudio");
    const engine::Files files({GAME_ASSETS});
    for (const char* name : {"reel", "waterdrop"}) {
        auto* source = audio.GetSound(name)->AudioSource;
        source->SetClip(
            engine::AudioClip::FromFile(files, "audio/AudioSounds/" + std::string(name) + ".wav"));
        source->Play();
    }
    // Ten seconds in steps of 0.1 outlast the waterdrop, while the reel, never told to loop here,
    // must have got that from AudioMono.
    for (int i = 0; i < 100; ++i)
        scene.Advance(0.1);
    EXPECT_TRUE(audio.GetSound("reel")->AudioSource->IsPlaying());
    EXPECT_FALSE(audio.GetSound("waterdrop")->AudioSource->IsPlaying());
    audio.StopSound("reel");
    EXPECT_FALSE(audio.GetSound("reel")->AudioSource->IsPlaying());
}

TEST(AudioMono, MusicAskedForAgainPlaysOn) {
    engine::Scene scene;
    Sound music;
    music.Name = "bgday";
    music.Clip = engine::AudioClip::FromFile(engine::Files({GAME_ASSETS}), "audio/AudioSounds/waterdrop.wav");
    auto& audio = scene.Add<AudioMono>("OrvexSDKAudio", std::vector<Sound>(), std::vector{music});
    auto& source = *audio.Object().FindChild("Music")->Get<engine::AudioSource>();
    source.SetClip(music.Clip);
    source.SetLooping(false); // its end tells where it began
    audio.PlayMusic("bgday");
    scene.Advance(music.Clip->Duration() * 0.6);
    audio.PlayMusic("bgday");
    EXPECT_TRUE(source.IsPlaying());
    // 1.2 durations have passed in all: music that played on has ended, whereas a restart at the
    // second PlayMusic would stand at 0.6 and still play.
    scene.Advance(music.Clip->Duration() * 0.6);
    EXPECT_FALSE(source.IsPlaying());
}

} // namespace
