/*
 * Runs the platform services against doubles of the store and the advert service and against web
 * requests that the test answers itself. A double is handed over in the host options before the
 * scene starts, so it takes part in loading and signing in and outlives a Restart. Web requests
 * wait in platform.requests until Answer gives a status and a body, which also takes the request
 * off the list; requests[0] is therefore the one still open. Time is moved by hand as well, with
 * Advance on the scene or on the clock.
 */
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "game/platform/GaIlrdClient.h"
#include "game/platform/GameAnalyticsSystem.h"
#include "game/platform/IAd.h"
#include "game/platform/IAdMediation.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/ILeaderboard.h"
#include "game/platform/ISaves.h"
#include "game/platform/ISharpLeaderboard.h"
#include "game/platform/IUser.h"
#include "game/platform/IUserProfile.h"
#include "game/platform/PHPLinks.h"
#include "game/platform/RemoteConfig.h"
#include "game/platform/SaveFormat.h"
#include "game/platform/TutorialVersion.h"
#include "game/platform/offline/OfflinePlayGames.h"
#include "game/platform/standby/OnlineTranslation.h"
#include "game/support/PlatformScene.h"

#include <gtest/gtest.h>

namespace game::test {

using engine::Json;

namespace {

// Stands in for the advert service: it notes what it is asked to show and never reports anything
// by itself. A test plays the course of an advert by calling the inherited onNotice.
class MediationDouble : public IAdMediation {
public:
    void Initialize(const Settings& settings) override { adTypes = settings.adTypes; }
    // Kinds of advert are bits of a mask, so one number can say that several are loaded, and 0
    // that none is.
    [[nodiscard]] bool IsLoaded(int adType) const override { return (loaded & adType) != 0; }
    void MuteVideosIfCallsMuted(bool) override {}
    void Show(int showStyle) override { shown.push_back(showStyle); }
    void Hide(int) override {}
    void LogEvent(const std::string& name) override { events.push_back(name); }

    int adTypes = 0;
    int loaded = kInterstitial | kRewardedVideo;
    std::vector<int> shown;
    std::vector<std::string> events;
};

class ProfileDouble : public IUserProfile {
public:
    explicit ProfileDouble(std::string id) : id_(std::move(id)) {}
    [[nodiscard]] std::string Id() const override { return id_; }
    [[nodiscard]] std::string UserName() const override { return "Name of " + id_; }
    [[nodiscard]] std::shared_ptr<engine::Sprite> Image() const override { return nullptr; }

private:
    std::string id_;
};

/// Signed in, with one saved game that lies in memory.
class PlayGamesDouble : public OfflinePlayGames {
public:
    void Authenticate(std::function<void(Status)> answer) override { answer(Status::Success); }
    [[nodiscard]] bool IsAuthenticated() const override { return true; }
    [[nodiscard]] Profile LocalUser() const override { return std::make_shared<ProfileDouble>("gp1"); }
    // The answer comes before the call returns, as with the other methods here, so callers must
    // have their state ready before they ask. With any status but Success the saved game is null.
    bool OpenSavedGame(const std::string& name, std::function<void(Status, SavedGamePtr)> answer) override {
        answer(openStatus,
               openStatus == Status::Success ? std::make_shared<SavedGame>(SavedGame{name, "d"}) : nullptr);
        return true;
    }
    void ReadSavedGame(SavedGamePtr, std::function<void(Status, const std::string&)> answer) override {
        answer(Status::Success, bytes);
    }
    void CommitSavedGame(SavedGamePtr, const std::string& text, std::function<void(Status)> answer) override {
        bytes = text;
        answer(Status::Success);
    }
    void LoadScores(Start start, int,
                    std::function<void(const std::optional<LeaderboardScores>&)> answer) override {
        LeaderboardScores scores{
            {{"a", 30, "30", 1}, {"b", 20, "20", 2}, {"c", 10, "10", 3}}, std::nullopt, 3};
        // The player's own score comes only with a request that starts at the player; for other
        // starts it stays empty.
        if (start == Start::Player)
            scores.playerScore = LeaderboardScore{"gp1", 350, "350", 7};
        answer(scores);
    }
    // Ignores the identifiers asked for and leaves out "b", one of the three in the scores, so
    // there is a score without a profile.
    void LoadProfiles(const std::vector<std::string>&,
                      std::function<void(const std::vector<Profile>&)> answer) override {
        answer({std::make_shared<ProfileDouble>("a"), std::make_shared<ProfileDouble>("c")});
    }

    Status openStatus = Status::Success;
    // What was committed last. It survives a Restart because the test holds the double, and a test
    // may overwrite it to play a damaged or outdated save.
    std::string bytes;
};

PlatformScene::Options OnGooglePlay(const std::shared_ptr<PlayGamesDouble>& playGames) {
    PlatformScene::Options options;
    options.settings.CurrentPlaftormId = PlatformId::GOOGLE_PLAY;
    options.host.playGames = playGames;
    return options;
}

} // namespace

TEST(GooglePlay, KeepsTheSaveWithTheStore) {
    const auto playGames = std::make_shared<PlayGamesDouble>();
    PlatformScene platform(OnGooglePlay(playGames));
    EXPECT_EQ(OrvexSDK::User()->Id, "gp1");
    OrvexSDK::Saves()->StoredData.Money = 31;
    // Save has reached the store's copy by the time it returns, so the next line needs no waiting.
    OrvexSDK::Saves()->Save();
    EXPECT_FALSE(playGames->bytes.empty());
    platform.Restart();
    EXPECT_EQ(OrvexSDK::Saves()->StoredData.Money, 31);

    // The store fails: the progress on this device is still there.
    playGames->openStatus = IPlayGames::Status::InternalError;
    platform.Restart();
    EXPECT_EQ(OrvexSDK::Saves()->StoredData.Money, 31);
    playGames->openStatus = IPlayGames::Status::Success;
    // This time the store reports success but hands out text that can't be read, and that must
    // count as a failure too.
    playGames->bytes = "damaged";
    platform.Restart();
    EXPECT_EQ(OrvexSDK::Saves()->StoredData.Money, 31);
}

TEST(GooglePlay, TheYoungerOfTwoSavesCounts) {
    const auto playGames = std::make_shared<PlayGamesDouble>();
    PlatformScene platform(OnGooglePlay(playGames));
    OrvexSDK::Saves()->StoredData.Money = 1;
    OrvexSDK::Saves()->Save();
    const std::string old = playGames->bytes;
    // Puts a minute between the two saves. Without it they would bear the same time and neither
    // would be the younger.
    platform.clock->Advance(engine::FromSeconds(60));
    OrvexSDK::Saves()->StoredData.Money = 2;
    OrvexSDK::Saves()->Save();
    // The store now holds the save with 1 and the device the later one with 2, as if the last
    // upload had never arrived. The start has to compare the two, not simply prefer the store.
    playGames->bytes = old;
    platform.Restart();
    EXPECT_EQ(OrvexSDK::Saves()->StoredData.Money, 2);
}

TEST(GooglePlay, FillsTheLeaderboard) {
    PlatformScene platform(OnGooglePlay(std::make_shared<PlayGamesDouble>()));
    const auto& players = OrvexSDK::Leaderboard()->Current.Players;
    ASSERT_EQ(players.size(), 2u); // one has no profile
    // The ranks are those the store gave, not positions in the shortened list: without "b" the
    // second row still has rank 3.
    EXPECT_EQ(players[0].Rank, "1");
    EXPECT_EQ(players[1].Rank, "3");
    EXPECT_EQ(OrvexSDK::User()->Rank, "7");
    EXPECT_EQ(OrvexSDK::User()->Score, "350");
}

TEST(RuStore, KeepsSavesOfSignedInPlayersOnTheWebHost) {
    PlatformScene::Options options;
    options.host.playGames = std::make_shared<PlayGamesDouble>();
    options.settings.WebHost = "https://game.invalid";
    // With this login type the player comes from the store double, which is why the requests below
    // carry its identifier gp1.
    options.loginType = 1;
    PlatformScene platform(options);
    int loaded = 0;
    const auto connection = OrvexSDK::Saves()->DataLoadedHandler.Connect([&] { ++loaded; });
    // The load request goes out while the scene starts, before the handler above is connected. The
    // data only counts as loaded once the answer is there, so that handler still hears it.
    ASSERT_EQ(platform.requests.size(), 1u);
    EXPECT_EQ(platform.requests[0].request.url, "https://game.invalid/games/reelmoor/rustore/CloudLoad.php");
    EXPECT_EQ(platform.requests[0].request.body, R"({"uniqueId":"gp1"})");
    auto record = StoredData::MakeNew({}, 88);
    platform.Answer(200, SaveFormat::ToRecordText(record));
    EXPECT_EQ(OrvexSDK::Saves()->StoredData.Money, 88);
    EXPECT_EQ(loaded, 1);

    OrvexSDK::Saves()->Save();
    ASSERT_EQ(platform.requests.size(), 1u);
    const Json body = Json::parse(platform.requests[0].request.body);
    EXPECT_EQ(body["uniqueId"], "gp1");
    // The record travels as a string inside the JSON body, so it is parsed twice: first the body,
    // then the text in saveData.
    EXPECT_TRUE(SaveFormat::FromRecordText(body["saveData"].get<std::string>(), {}));
    platform.Answer(500, "");

    // Neither an empty host nor a broken one costs the progress on this device.
    for (const auto& [status, answer] :
         {std::pair(200, "No records found"), std::pair(500, ""), std::pair(200, "[]")}) {
        // Each start asks the host again, and none of these answers holds a record, so 88 can only
        // come from the device.
        platform.Restart();
        platform.Answer(status, answer);
        EXPECT_EQ(OrvexSDK::Saves()->StoredData.Money, 88) << answer;
    }
}

TEST(Adverts, GrantOnlyWhatWasWatched) {
    const auto ads = std::make_shared<MediationDouble>();
    PlatformScene::Options options;
    options.host.ads = ads;
    options.add = [](engine::Scene& scene) { scene.Add<GameAnalyticsSystem>("GameAnalyticsSystem"); };
    PlatformScene platform(options);
    // The double starts with 0 here, so this shows that the start has called Initialize with the
    // kinds of advert to use.
    EXPECT_EQ(ads->adTypes, 5);
    auto& ad = *OrvexSDK::Ad();
    int rewards = 0, closings = 0;
    const auto rewarded = ad.RewardAdHandler.Connect([&] { ++rewards; });
    const auto closed = ad.OnClose.Connect([&] { ++closings; });
    // Passes on a notice about the rewarded advert and lets one step of the scene go by, so that
    // its effect is there when the checks run.
    const auto tell = [&](IAdMediation::Notice notice) {
        ads->onNotice(IAdMediation::kRewardedVideo, notice);
        platform.Advance();
    };
    using enum IAdMediation::Notice;

    ad.ShowRewardAd(4);
    // The order decides: once the advert is closed without having finished, a Finished that comes
    // late grants nothing.
    tell(Closed); // skipped
    tell(Finished);
    EXPECT_EQ(rewards, 0);

    ad.ShowRewardAd(4);
    // A failure to load says nothing about the advert on screen. Taking it for the end would start
    // the clock again behind the picture and lose the reward.
    tell(FailedToLoad); // the next one, behind the one on screen
    EXPECT_TRUE(ad.IsRewardAdOpen);
    EXPECT_EQ(platform.scene->GetClock().Scale(), 0);
    // The reward is granted at Finished, but the game stands still until Closed. The closings add
    // up to 2 below because the skipped advert was counted as well.
    tell(Finished);
    EXPECT_EQ(rewards, 1);
    tell(FailedToLoad); // its last picture is still there
    EXPECT_EQ(platform.scene->GetClock().Scale(), 0);
    tell(Closed);
    EXPECT_EQ(closings, 2);
    EXPECT_EQ(platform.scene->GetClock().Scale(), 1);

    ads->loaded = 0;
    ad.ShowRewardAd(9);
    // With nothing loaded the request has no effect at all: RewardId keeps the 4 of the advert
    // before and does not become 9.
    EXPECT_EQ(ad.RewardId, 4);
    EXPECT_FALSE(ad.IsOpen);
}

TEST(Adverts, KeepTheirDistance) {
    const auto ads = std::make_shared<MediationDouble>();
    PlatformScene::Options options;
    options.host.ads = ads;
    PlatformScene platform(options);
    OrvexSDK::Ad()->MinimumDelayBetweenAdsInSeconds = 120;
    const auto show = [&] {
        OrvexSDK::Ad()->ShowInterstitialAd();
        return ads->shown.size();
    };
    EXPECT_EQ(show(), 1u);
    // At 119 s the request is refused, at 119 + 2 = 121 s it is granted. The refused one must not
    // restart the wait, or only 2 of the 120 seconds would have passed by then.
    platform.clock->Advance(engine::FromSeconds(119));
    EXPECT_EQ(show(), 1u);
    platform.clock->Advance(engine::FromSeconds(2));
    EXPECT_EQ(show(), 2u);
}

TEST(AdRevenue, IsReportedThreeTimesAtMost) {
    PlatformScene platform;
    auto& client = *GaIlrdClient::GetOrCreate();
    EXPECT_EQ(client.Store(), "rustore");
    EXPECT_EQ(client.Session().SessionNum, 1);
    client.Configure("https://revenue.example/post", "secret");
    AdImpression impression;
    impression.networkName = "AdNet";
    impression.adType = "RewardedVideo";
    impression.revenue = 0.25;
    client.SendIlrd("", impression);
    // Each round finds exactly one open request, fails it with status 500 and waits for the next
    // try. The third failure is the last: the list stays empty after the loop.
    for (int attempt = 0; attempt < 3; ++attempt) {
        ASSERT_EQ(platform.requests.size(), 1u) << attempt;
        const auto& request = platform.requests[0].request;
        EXPECT_EQ(request.headers.back(), "Authorization: Bearer secret");
        const Json record = Json::parse(request.body);
        // The position of the first key is checked on purpose; the record begins with the store.
        EXPECT_EQ(record.begin().key(), "store");
        EXPECT_EQ(record["user_id"], "unknown");
        // The network name is put into lower case at the top of the record, while ad_type inside
        // impression_data keeps its spelling. The test sets no currency, so USD is the default.
        EXPECT_EQ(record["ad_network_name"], "adnet");
        EXPECT_EQ(record["impression_data"]["currency"], "USD");
        EXPECT_EQ(record["impression_data"]["ad_type"], "RewardedVideo");
        platform.Answer(500, "");
        // After 0.2 s there is no new try yet, after 1.2 s there is one, so the pause lies between
        // the two.
        platform.Advance(0.2);
        EXPECT_TRUE(platform.requests.empty()); // waits between its tries
        platform.Advance(1);
    }
    EXPECT_TRUE(platform.requests.empty());
    EXPECT_FALSE(platform.HasLogged("secret"));
    platform.Restart();
    // The session number is kept on the device and goes up by one with each start, here from 1 to
    // 2.
    EXPECT_EQ(GaIlrdClient::GetOrCreate()->Session().SessionNum, 2);
}

TEST(Analytics, AreKeptOnThisDeviceWithoutAService) {
    PlatformScene platform;
    OrvexSDK::Analytics()->ReachGoal("FirstFish");
    // The two loading events were written while the scene started, so a goal reached later comes
    // after them, one line for each event.
    EXPECT_EQ(engine::ReadFile(platform.folder / "analytics.log"),
              "event GameStartLoading\nevent GameFinishLoading\nevent FirstFish\n");
}

TEST(RemoteConfig, ComesFromTheDeviceWithoutAService) {
    PlatformScene platform;
    // A value the game ships goes before the default passed in: the caller offers "0,1" and gets
    // "0.1".
    EXPECT_EQ(RemoteConfig::GetConfigValue("fishStrMul", "0,1"), "0.1"); // what the game ships
    EXPECT_EQ(RemoteConfig::GetConfigValue("uiVersionTest", "1.3.6"), "1.3.6");
    // The file is read at the start, so the Restart below is needed before its values count. It
    // takes lines with and without spaces around the equals sign and passes over the one that
    // begins with #.
    engine::WriteFileSafely(platform.folder / "remote-config.txt",
                            "# mine\nuiVersionTest = 1.3.5\ntut_ver_test=third\nempty=\n");
    platform.Restart();
    EXPECT_EQ(RemoteConfig::GetConfigValue("uiVersionTest", "1.3.6"), "1.3.5");
    // A key without a value counts as missing, and the caller's default is used.
    EXPECT_EQ(RemoteConfig::GetConfigValue("empty", "x"), "x");
    EXPECT_EQ(TutorialVersion::Current(), "3");
    // A name that isn't known becomes version 4. Blanks around a known one and capital letters
    // don't matter, so " Middle " is still 2.
    EXPECT_EQ(TutorialVersion::Normalize("unknown"), "4");
    EXPECT_EQ(TutorialVersion::Normalize(" Middle "), "2");
}

TEST(RemoteConfig, APortalsFlagsCountThere) {
    PlatformScene::Options options;
    options.settings.CurrentPlaftormId = PlatformId::YANDEX;
    PlatformScene platform(options);
    OrvexSDK::Instance()->FlagsReceiver(R"({"a":"1","b":"2"})");
    // Flags from a later message are added to those already there: a changes from 1 to 3, while b
    // keeps its 2.
    OrvexSDK::Instance()->FlagsReceiver(R"({"a":"3"})");
    EXPECT_EQ(RemoteConfig::GetConfigValue("a", ""), "3");
    EXPECT_EQ(RemoteConfig::GetConfigValue("b", ""), "2");
    // On this platform the value the game ships is not used, so the caller gets its own default
    // back, comma included.
    EXPECT_EQ(RemoteConfig::GetConfigValue("fishStrMul", "0,1"), "0,1");
    EXPECT_EQ(OrvexSDK::Instance()->GetMetrikaCounterId(), 2);
}

TEST(SeasonalLeaderboard, AsksAndFillsTheLists) {
    PlatformScene::Options options;
    options.settings.WebHost = "https://game.invalid";
    PlatformScene platform(options);
    auto& board = *OrvexSDK::SharpLeaderboard();
    OrvexSDK::User()->Name = R"(Ann "Я")";
    board.SharpSetLeaderboardScore(TableNames::ReelmoorHalloween, 0, PHPLinks::SetLeaderBoard());
    const Json posted = Json::parse(platform.requests[0].request.body);
    EXPECT_EQ(posted["playerName"], R"(Ann "Я")");
    // The score is sent as text, not as a number.
    EXPECT_EQ(posted["score"], "0");
    platform.Answer(200, "ok");

    int received = 0;
    const auto connection = OrvexSDK::Leaderboard()->EntriesHandler.Connect([&] { ++received; });
    // Sends one request for the list and answers it at once. What stays from one call to the next
    // is the list itself, which the checks below rely on.
    const auto ask = [&](int status, const char* answer) {
        board.SharpGetLeaderboardPlayers(TableNames::ReelmoorHalloween, 50,
                                         PHPLinks::GetLeaderBoardPlayers());
        platform.Answer(status, answer);
    };
    // A score may arrive as a number or as text and ends up as text either way. The second entry
    // has nothing but a score, and its rank 2 comes from its place in the list.
    ask(200, R"([{"score":5,"playerName":"A","playerAvatar":"","uniqueID":"1"},{"score":"9"}])");
    const auto& current = OrvexSDK::Leaderboard()->Current;
    ASSERT_EQ(current.Players.size(), 2u);
    EXPECT_EQ(current.Players[0].Score, "5");
    EXPECT_EQ(current.Players[1].Rank, "2");
    EXPECT_EQ(current.UserRank, -666);
    // An error or a page instead of JSON leaves the old list standing and raises no event. An
    // empty array is a real answer: it clears the list and is the second event counted.
    ask(500, "");
    ask(200, "<html>");
    EXPECT_EQ(current.Players.size(), 2u);
    ask(200, "[]");
    EXPECT_TRUE(current.Players.empty());
    EXPECT_EQ(received, 2);

    board.SharpGetLeaderboardPlayerData(TableNames::ReelmoorHalloween, PHPLinks::GetLeaderBoardPlayerData());
    platform.Answer(200, R"({"rank":3,"score":"12"})");
    EXPECT_EQ(OrvexSDK::User()->Rank, "3");
    EXPECT_EQ(OrvexSDK::User()->Score, "12");
}

TEST(OnlineTranslation, AsksForOneLanguageAfterTheOther) {
    PlatformScene platform;
    const OnlineTranslator first({"one.example", "key"});
    const OnlineTranslatorV2 second({"two.example", "key"});
    std::optional<std::string> result;
    bool isAnswered = false;
    const auto take = [&](const std::optional<std::string>& text) {
        result = text;
        isAnswered = true;
    };
    // The second language is asked for only after the first is answered, so there is one open
    // request although two languages are wanted.
    first.TranslateToSelectedLanguages(R"(a "b")", {"de", "fr"}, take);
    ASSERT_EQ(platform.requests.size(), 1u);
    EXPECT_EQ(platform.requests[0].request.url, "https://one.example/translate?to=de&from=ru&textType=plain");
    EXPECT_EQ(platform.requests[0].request.body, R"([{"text":"a \"b\""}])");
    platform.Answer(200, R"([{"translations":[{"text":"x","to":"de"}]}])");
    // An answer without a translation doesn't stop the rest. Its place in the result is kept with
    // null, and the callback still gets one text for both languages.
    platform.Answer(200, "[]");
    EXPECT_EQ(
        result,
        R"([{"detectedLanguage":null,"translations":[{"text":"x","to":"de"},{"text":null,"to":null}]}])");

    second.TranslateToSelectedLanguages("a", {"de", "fr"}, take);
    platform.Answer(200, R"({"data":{"translations":{"translatedText":["y"]}}})");
    EXPECT_TRUE(platform.HasLogged("Перевод: 50%"));
    // Here translatedText is a plain string and not an array as for "de", so "fr" becomes null.
    platform.Answer(200, R"({"data":{"translations":{"translatedText":"plain"}}})");
    EXPECT_EQ(result, R"({"de":"y","fr":null})");

    // The flag is needed because a failed translation also calls back, only without a text; result
    // alone could not tell that from no call at all.
    isAnswered = false;
    second.TranslateAsync("a", take);
    platform.Answer(500, "");
    EXPECT_TRUE(isAnswered);
    EXPECT_FALSE(result);
    EXPECT_TRUE(platform.requests.empty());
}

} // namespace game::test
