/*
 * Loads a fixed list of sound effects and two music tracks from the game's assets, and checks how
 * the effects are held and how long the music lasts.
 */
#include "engine/audio/AudioClip.h"
#include "engine/base/Files.h"

#include <gtest/gtest.h>

namespace {

TEST(SoundFiles, EverySoundThatTheGamePlaysIsThere) {
    const engine::Files files({GAME_ASSETS});
    // The list is kept by hand: a new sound is checked once its name is added here.
    for (const std::string name :
         {"uiclick",    "uihover",  "openpanel",    "buy",        "sell",      "message",   "remove",
          "reel",       "alert",    "notification", "fishescape", "ball",      "waterdrop", "unlock",
          "travel",     "rodswing", "record",       "rattlehit",  "fishSpurt", "drill",     "caseOpening",
          "caseOpened", "breaking", "achievement",  "fishjerk",   "fishjerk2", "fishjerk3", "fishjerk4"}) {
        const auto clip = engine::AudioClip::FromFile(files, "audio/AudioSounds/" + name + ".wav");
        // ASSERT stops the test at the first missing file, because the next line dereferences the
        // clip.
        ASSERT_TRUE(clip) << name;
        EXPECT_FALSE(clip->IsStreamed()) << name;
    }
    for (const std::string name : {"bgday", "bgnight1"}) {
        const auto track = engine::AudioClip::FromFile(files, "audio/AudioMusic/" + name + ".ogg");
        ASSERT_TRUE(track) << name;
        EXPECT_GT(track->Duration(), 120) << name << " should not tire";
    }
}

} // namespace
