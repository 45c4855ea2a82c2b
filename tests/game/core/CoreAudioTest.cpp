/*
 * Checks the game's sounds through the services of OrvexSDK and reads the outcome from the audio
 * sources that AudioMono holds. The fixture starts a PlatformScene with debug mode on and keeps a
 * reference to the stored settings, so a test can change a setting and have the Audio service
 * apply it. Being switched off shows as a volume of zero, not as a stopped source.
 */
#include "engine/audio/AudioSource.h"
#include "game/core/Audio.h"
#include "game/core/AudioMono.h"
#include "game/platform/IAd.h"
#include "game/platform/ISaves.h"
#include "game/support/PlatformScene.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

// Needs a running scene and a known name, as neither pointer is checked for null.
const Sound& Named(const std::string& name) {
    return *AudioMono::Instance()->GetSound(name);
}

} // namespace

// With the sounds that the build makes.
class AudioOfTheGame : public testing::Test {
protected:
    void SetUp() override {
        platform.Advance();
        if (!Named("buy").Clip)
            GTEST_SKIP() << "the sounds have not been built";
    }
    static PlatformScene::Options Debug() {
        PlatformScene::Options options;
        options.settings.DebogMode = true;
        return options;
    }
    PlatformScene platform{Debug()};
    // Declared after platform, whose construction has to come first for the saves to exist.
    StoredData& data = OrvexSDK::Saves()->StoredData;
};

TEST_F(AudioOfTheGame, PlaysWhatItKnows) {
    OrvexSDK::Audio()->PlaySound("buy");
    EXPECT_TRUE(Named("buy").AudioSource->IsPlaying());
    OrvexSDK::Audio()->StopSound("buy");
    EXPECT_FALSE(Named("buy").AudioSource->IsPlaying());
    EXPECT_FALSE(platform.HasLogged("Sound not found"));
    OrvexSDK::Audio()->PlaySound("no such sound");
    EXPECT_TRUE(platform.HasLogged("PlaySound() - Sound not found."));
}

TEST_F(AudioOfTheGame, TheSwitchSilencesWithoutForgetting) {
    OrvexSDK::Audio()->SetSoundActive(false);
    OrvexSDK::Audio()->PlaySound("buy");
    EXPECT_EQ(Named("buy").AudioSource->Volume(), 0);
    OrvexSDK::Instance()->Pause(true);
    OrvexSDK::Instance()->Pause(false); // a pause doesn't switch it on
    EXPECT_EQ(Named("buy").AudioSource->Volume(), 0);
    OrvexSDK::Audio()->SetSoundActive(true);
    EXPECT_GT(Named("buy").AudioSource->Volume(), 0);
    EXPECT_TRUE(data.SoundActive);
}

TEST_F(AudioOfTheGame, VolumesFollowThePlayersThreeSliders) {
    data.SoundUI = 50;
    data.SoundEffects = 0;
    OrvexSDK::Audio()->LoadVolume();
    // The sliders run to 100: SoundUI at 50 gives buy half its default volume, and rodswing
    // follows SoundEffects down to 0.
    EXPECT_FLOAT_EQ(Named("buy").AudioSource->Volume(), Named("buy").DefaultVolume / 2);
    EXPECT_EQ(Named("rodswing").AudioSource->Volume(), 0);
    EXPECT_EQ(platform.scene->GetClock().Scale(), 1);
}

TEST_F(AudioOfTheGame, IsQuietUnderAnAdvert) {
    OrvexSDK::Ad()->ShowInterstitialAd();
    // Loading the settings in mid-advert must not bring the sound back; 1.2 seconds later the
    // advert is over.
    OrvexSDK::Audio()->LoadSoundSettings();
    EXPECT_EQ(Named("buy").AudioSource->Volume(), 0);
    platform.Advance(1.2);
    EXPECT_GT(Named("buy").AudioSource->Volume(), 0);
}

TEST(Audio, TheSwitchesWorkWithoutAnySound) {
    PlatformScene::Options options;
    options.files = {};
    PlatformScene platform(options);
    // Starts as true, so only the event can turn it false.
    bool isOn = true;
    const auto connection = OrvexSDK::Audio()->SoundActiveChanged.Connect([&](bool value) { isOn = value; });
    OrvexSDK::Audio()->SetSoundActive(false);
    OrvexSDK::Audio()->PlaySound("buy");
    EXPECT_FALSE(isOn);
    EXPECT_FALSE(OrvexSDK::Saves()->StoredData.SoundActive);
}

} // namespace game::test
