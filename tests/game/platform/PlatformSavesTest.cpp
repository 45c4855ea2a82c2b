/*
 * Checks how a player's stored data becomes text, is framed as bytes and comes back after a
 * restart. The first tests call SaveFormat directly, without a scene; the later ones change
 * StoredData in a running PlatformScene, save, restart and read it again. Writing the file takes
 * time beyond the call to Save, so SaveNow waits for DataSavedHandler, while other tests go on at
 * once with the save still pending.
 */
#include "engine/base/Culture.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "game/core/DateText.h"
#include "game/platform/ISaves.h"
#include "game/platform/IUser.h"
#include "game/platform/SaveFormat.h"
#include "game/support/PlatformScene.h"

#include <gtest/gtest.h>

#include <thread>

namespace game::test {

using engine::DateTime;
using engine::Json;

namespace {

StoredData& Data() {
    return OrvexSDK::Saves()->StoredData;
}

/// Saves and waits until the file is written.
void SaveNow(PlatformScene& platform) {
    int saved = 0;
    const auto connection = OrvexSDK::Saves()->DataSavedHandler.Connect([&] { ++saved; });
    OrvexSDK::Saves()->Save();
    // The sleep gives the write real time, and Advance lets the scene take note of its end. After
    // 1000 rounds of 2 ms, about two seconds, the loop gives up, so a save that never reports
    // fails the check below instead of hanging the run.
    for (int i = 0; i < 1000 && saved == 0; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
        platform.Advance();
    }
    EXPECT_EQ(saved, 1);
}

} // namespace

TEST(SaveRecord, BeginsAsOtherVersionsExpect) {
    const auto data = StoredData::MakeNew(DateTime(2026, 6, 1, 12), 250);
    const std::string text = SaveFormat::ToRecordText(data);
    EXPECT_TRUE(text.starts_with(
        R"({"Check":false,"LanguageGetted":false,"Language":0,"SoundActive":true,"MusicActive":true,)"
        R"("SoundNatures":30,"SoundEffects":60,"SoundUI":50,"UserName":"")"))
        << text.substr(0, 200);
    const Json record = Json::parse(text);
    EXPECT_EQ(record.size(), 83u);
    EXPECT_EQ(record["Achievements"], Json::array());
    EXPECT_EQ(record["ActiveTasks"].size(), 2u);
    ASSERT_EQ(record["AchievementsV2"].size(), 15u);
    for (int type = 0; type < 15; ++type)
        EXPECT_EQ(record["AchievementsV2"][static_cast<std::size_t>(type)]["Type"], type);
    // The daily quest runs for one day and the weekly one for seven, counted from the moment given
    // to MakeNew: 1 June 12:00 leads to 2 June and 8 June at the same hour.
    EXPECT_EQ(record["DailyQuests"][0]["StartTime"], "2026-06-01 12:00:00");
    EXPECT_EQ(record["DailyQuests"][0]["FinishTime"], "2026-06-02 12:00:00");
    EXPECT_EQ(record["WeeklyQuests"][2]["FinishTime"], "2026-06-08 12:00:00");
}

TEST(SaveRecord, KeepsWhatATextLacks) {
    // The second argument fills in what the text leaves out: Level comes from the text as 7, Money
    // stays at the 300 given to MakeNew, and the unknown key is passed over.
    const auto read = SaveFormat::FromRecordText(R"({"Check":true,"Level":7,"Unknown":1})",
                                                 StoredData::MakeNew(DateTime(2026, 6, 1), 300));
    ASSERT_TRUE(read);
    EXPECT_EQ(read->Level, 7);
    EXPECT_EQ(read->Money, 300);
    EXPECT_EQ(read->Rods.size(), 1u);
    for (const char* noRecord : {"No records found", "{}", "[1]", "", "{\"Check\":"})
        EXPECT_FALSE(SaveFormat::FromRecordText(noRecord, {})) << noRecord;
}

TEST(SaveFormat, FramesTheTextAsEarlierVersionsDo) {
    using namespace std::string_literals;
    // The s suffix keeps the zero bytes inside the literal; taken as a plain C string it would end
    // at the first one and head would be empty.
    const std::string head = "\0\1\0\0\0\xFF\xFF\xFF\xFF\1\0\0\0\0\0\0\0\6\1\0\0\0"s;
    EXPECT_EQ(SaveFormat::SerializeString("abc"), head + "\3abc\x0B");

    const std::string longText(300, 'x');
    const std::string bytes = SaveFormat::SerializeString(longText);
    // Each byte of the length holds seven bits, lowest first, and its high bit says that more
    // follow: 300 is 2 * 128 + 44, so 44 + 128 = 0xAC comes first and then 2.
    EXPECT_EQ(bytes.substr(head.size(), 2), "\xAC\x02");
    EXPECT_EQ(SaveFormat::DeserializeString(bytes), longText);
    EXPECT_EQ(SaveFormat::DeserializeString(bytes + "rest of a longer save"), longText);
    // A file cut anywhere is none.
    for (std::size_t length = 0; length < bytes.size(); ++length)
        EXPECT_FALSE(SaveFormat::DeserializeString(bytes.substr(0, length))) << length;
}

TEST(Saves, AreThereAfterARestart) {
    PlatformScene platform;
    const std::string id = OrvexSDK::User()->Id;
    Data().UserName = R"(Anna "the \ hook" Я)";
    Data().Money = 777;
    Data().DailyGifts.assign(50, DailyGift{1, DailyGiftType::Gold, "Worm", 2, true, true});
    SaveNow(platform);
    Data().DailyGifts.clear(); // a shorter text after a longer one
    SaveNow(platform);

    platform.Restart();
    EXPECT_EQ(Data().UserName, R"(Anna "the \ hook" Я)");
    EXPECT_EQ(Data().Money, 777);
    EXPECT_TRUE(Data().DailyGifts.empty());
    EXPECT_EQ(OrvexSDK::User()->Id, id);
}

TEST(Saves, TheLastOfSeveralRequestsCountsAndSurvivesTheEnd) {
    PlatformScene platform;
    for (int money = 1; money <= 20; ++money) {
        Data().Money = money;
        OrvexSDK::Saves()->Save();
    }
    platform.Restart(); // at once: nothing waited for the disk
    EXPECT_EQ(Data().Money, 20);
}

TEST(Saves, ADamagedFileIsKeptAside) {
    PlatformScene platform;
    Data().Money = 5;
    SaveNow(platform);
    // The scene has to go before the file is cut, or a running one could write the whole file
    // again.
    platform.scene.reset();
    const auto file = platform.folder / "saveFile.sf";
    engine::WriteFileSafely(file, engine::ReadFile(file)->substr(0, 500));

    platform.Restart();
    // 250 is what a new game starts with here, so the 5 from the cut file was not taken over. The
    // player still counts as received and the start is not blocked.
    EXPECT_EQ(Data().Money, 250);
    EXPECT_TRUE(OrvexSDK::User()->IsUserDataReceived);
    EXPECT_TRUE(std::filesystem::exists(platform.folder / "saveFile.sf.damaged"));
}

TEST(Saves, AResetForgetsThePlayer) {
    PlatformScene platform;
    const std::string id = OrvexSDK::User()->Id;
    Data().Money = 5;
    OrvexSDK::Saves()->Save();
    int loaded = 0;
    const auto connection = OrvexSDK::Saves()->DataLoadedHandler.Connect([&] { ++loaded; });
    // The save requested above may still be on its way, yet no file may be left afterwards. The
    // data goes back to that of a new game without DataLoadedHandler being raised.
    OrvexSDK::Saves()->ResetData();
    EXPECT_EQ(Data().Money, 250);
    EXPECT_EQ(loaded, 0);
    EXPECT_FALSE(std::filesystem::exists(platform.folder / "saveFile.sf"));
    OrvexSDK::Saves()->ResetData();
    EXPECT_TRUE(platform.HasLogged("Save files not exist"));

    platform.Restart(); // waits for a choice again
    EXPECT_FALSE(OrvexSDK::User()->IsUserDataReceived);
}

TEST(Saves, OtherPlatformsBringTheirOwn) {
    PlatformScene::Options options;
    options.settings.CurrentPlaftormId = PlatformId::VK;
    PlatformScene platform(options);
    int saved = 0;
    const auto connection = OrvexSDK::Saves()->DataSavedHandler.Connect([&] { ++saved; });
    // On this platform the save is reported before Save returns, so no waiting is needed.
    OrvexSDK::Saves()->Save();
    EXPECT_EQ(saved, 1);
    EXPECT_FALSE(std::filesystem::exists(platform.folder / "saveFile.sf"));

    auto record = StoredData::MakeNew(DateTime(2026, 1, 1), 99);
    OrvexSDK::Instance()->Call("SavesHandler", SaveFormat::Wrap(SaveFormat::ToRecordText(record)));
    EXPECT_EQ(Data().Money, 99);
}

TEST(Saves, DatesSurviveAChangeOfTheDevicesLanguage) {
    PlatformScene::Options options;
    options.host.systemLanguage = "English";
    PlatformScene english(options);
    // Both numbers of 4 March could be a month. Text in the order of the device's language could
    // come back as 3 April once that language has changed.
    const DateTime date(2026, 3, 4, 5, 6, 7);
    const std::string text = DateText::Write(date);
    const std::string oldText = OrvexSDK::Culture().FormatGeneral(date);
    options.host.systemLanguage = "Russian";
    PlatformScene russian(options);
    EXPECT_EQ(DateText::Read(text), date);
    // Written by an earlier version on a device whose day can't be a month.
    EXPECT_EQ(DateText::Read("3/24/2026 5:06:07 AM"), DateTime(2026, 3, 24, 5, 6, 7));
    EXPECT_EQ(DateText::Read("never"), DateTime());
    EXPECT_FALSE(oldText.empty());
}

} // namespace game::test
