/*
 * Tests how texts are looked up by language and how the game picks, keeps and changes its
 * language. The table is filled from lines of a key and its translations separated by @ signs. The
 * language tests start a simulated platform with a chosen device language and read the outcome
 * from OrvexSDK's language and saves, in some cases after a restart.
 */
#include "game/platform/ISaves.h"
#include "game/platform/Language.h"
#include "game/platform/TextTable.h"
#include "game/support/PlatformScene.h"

#include <gtest/gtest.h>

namespace game::test {

TEST(TextTable, ReadsLines) {
    TextTable table;
    // After the key comes the English text, then the Russian one. The line without an @ sign has
    // no key to file it under.
    table.Add("Play@Play@Играть\nCoins@@Монеты\n\"\"Big\"\"@\"Big one\"@\"x\nno key here\nPlay@Go\nEnd@a@b@");
    const auto text = [&](const char* key, LanguageId language) {
        const auto* found = table.Find(key, language);
        // Find returns null for a text that isn't there. That differs from a text that is there
        // but empty, such as the English one for Coins.
        return found ? *found : "(none)";
    };
    EXPECT_EQ(text("Play", LanguageId::EN), "Go"); // the later line counts
    // The second Play line has no Russian column, so it replaces the English text and leaves the
    // Russian one.
    EXPECT_EQ(text("Play", LanguageId::RU), "Играть");
    EXPECT_EQ(text("Play", LanguageId::DE), "(none)");
    EXPECT_EQ(text("Coins", LanguageId::EN), "");
    // Quotes around a key or text are removed, doubled ones too. A single quote without a partner
    // stays, as the next check shows.
    EXPECT_EQ(text("Big", LanguageId::EN), "Big one");
    EXPECT_EQ(text("Big", LanguageId::RU), "\"x");
    EXPECT_EQ(text("End", LanguageId::RU), "b@"); // a sign at the end is shown: lines must not end in one
}

TEST(Language, BeginsInTheDevicesLanguage) {
    // The device may give a name or a locale code, with or without region and encoding. Languages
    // the game doesn't have, such as Estonian, lead to English.
    const std::pair<const char*, LanguageId> kCases[]{
        {"Russian", LanguageId::RU},    {"English", LanguageId::EN}, {"Turkish", LanguageId::TR},
        {"Spanish", LanguageId::ES},    {"German", LanguageId::DE},  {"French", LanguageId::FR},
        {"Japanese", LanguageId::JA},   {"Italian", LanguageId::IT}, {"Portuguese", LanguageId::PT},
        {"Estonian", LanguageId::EN},   {"Finnish", LanguageId::EN}, {"de", LanguageId::DE},
        {"pt_BR.UTF-8", LanguageId::PT}};
    for (const auto& [device, expected] : kCases) {
        PlatformScene::Options options;
        options.host.systemLanguage = device;
        PlatformScene platform(options);
        EXPECT_EQ(OrvexSDK::Language()->Current, expected) << device;
        EXPECT_EQ(OrvexSDK::Saves()->StoredData.Language, expected) << device;
        EXPECT_TRUE(OrvexSDK::Saves()->StoredData.LanguageGetted);
    }
}

TEST(Language, TheChosenOneSurvivesARestart) {
    PlatformScene::Options options;
    options.host.systemLanguage = "Russian";
    PlatformScene platform(options);
    // The device stays Russian, so after the restart French can only come from the save.
    OrvexSDK::Language()->SetLanguage(LanguageId::FR);
    OrvexSDK::Saves()->Save();
    platform.Restart();
    EXPECT_EQ(OrvexSDK::Language()->Current, LanguageId::FR);
    EXPECT_EQ(OrvexSDK::Saves()->StoredData.Language, LanguageId::FR);
}

TEST(Language, TheChosenOneSurvivesWhereTheStoreSignsInAtOnce) {
    PlatformScene::Options options;
    options.host.systemLanguage = "Russian";
    // The same steps on a platform that signs in at once; the early sign-in must not bring back
    // the device's Russian.
    options.settings.CurrentPlaftormId = PlatformId::GOOGLE_PLAY;
    PlatformScene platform(options);
    OrvexSDK::Language()->SetLanguage(LanguageId::FR);
    OrvexSDK::Saves()->Save();
    platform.Restart();
    EXPECT_EQ(OrvexSDK::Language()->Current, LanguageId::FR);
}

TEST(Language, StepsThroughTheOthers) {
    PlatformScene platform;
    auto& language = *OrvexSDK::Language();
    language.Current = LanguageId::IT;
    // From IT the step leads round to EN. The list in the next call names languages to pass over:
    // without RU and TR, EN is followed by ES.
    OrvexSDK::Instance()->LanguageNext({});
    EXPECT_EQ(language.Current, LanguageId::EN);
    OrvexSDK::Instance()->LanguageNext({LanguageId::RU, LanguageId::TR});
    EXPECT_EQ(language.Current, LanguageId::ES);
    int changes = 0;
    const auto connection = language.DataHandler.Connect([&] { ++changes; });
    // An unknown code selects English without raising the signal, although the language did change
    // from ES.
    OrvexSDK::Instance()->LanguageReceiver("x");
    EXPECT_EQ(language.Current, LanguageId::EN);
    EXPECT_EQ(changes, 0);
}

} // namespace game::test
