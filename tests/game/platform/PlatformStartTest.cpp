/*
 * Follows the platform layer from its start through signing in, pausing and messages from outside.
 * A PlatformScene builds the layer, the static accessors of OrvexSDK lead to its services, and a
 * Restart shows which parts of an identity were kept. Pausing has several sources, namely direct
 * calls, the scene, the page's visibility and adverts, and the tests check that one of them ending
 * does not start the game while another still holds it.
 */
#include "game/core/Audio.h"
#include "game/platform/IAd.h"
#include "game/platform/IDevice.h"
#include "game/platform/IPlatform.h"
#include "game/platform/ISDK.h"
#include "game/platform/IUser.h"
#include "game/platform/IVKIDPlugin.h"
#include "game/platform/Logger.h"
#include "game/platform/LoginAuth.h"
#include "game/platform/VKIDAuth.h"
#include "game/support/PlatformScene.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

/// Answers when the test says so.
class VKIDDouble : public IVKIDPlugin {
public:
    // Only counts the calls. The outcome of a sign-in comes later, when the test calls the
    // inherited onMessage or onError.
    void Init() override { ++inits; }
    void Authorize() override { ++authorizations; }
    int inits = 0;
    int authorizations = 0;
};

PlatformScene::Options NewPlayer() {
    PlatformScene::Options options;
    options.loginType = -1;
    return options;
}

// The answer of a sign-in that worked. Its values differ from one another, so the test can look
// for each of them in the log by itself.
constexpr const char* kVKIDAnswer =
    R"({"token":"secret-token","idToken":"secret-id","userID":"4711","userData":
    {"email":"anna@example.org","phone":"123456","firstName":"Anna","lastName":"Pike","photo100":"p1"}})";

} // namespace

TEST(PlatformStart, AGuestIsReadyWithTheScene) {
    PlatformScene platform;
    const auto& user = *OrvexSDK::User();
    EXPECT_TRUE(OrvexSDK::SDK()->IsInitialized);
    EXPECT_TRUE(user.IsUserDataReceived);
    EXPECT_EQ(user.Id.size(), 36u);
    // The name shows the first six characters of the identifier, never all 36, since others may
    // see a name but must not learn the identifier.
    EXPECT_EQ(user.Name, "Player" + user.Id.substr(0, 6));
    EXPECT_FALSE(user.IsAuthorized);
    EXPECT_TRUE(OrvexSDK::Platform()->IsAppFeedbackSupported);
    EXPECT_TRUE(OrvexSDK::Platform()->IsPurchasesSupported);
    EXPECT_EQ(OrvexSDK::Device()->Current, DeviceType::Desktop);
    // The identifier is all that proves who the guest is.
    EXPECT_FALSE(platform.HasLogged(user.Id));
}

TEST(PlatformStart, ANewPlayerChoosesHowToSignIn) {
    PlatformScene platform(NewPlayer());
    auto& login = *LoginAuth::Instance();
    // Waiting alone decides nothing: after 10 seconds the player is still asked and no guest has
    // been made.
    platform.Advance(10);
    EXPECT_TRUE(login.IsAuthenticating);
    EXPECT_FALSE(OrvexSDK::User()->IsUserDataReceived);

    login.ChooseGuest();
    EXPECT_FALSE(login.IsAuthenticating);
    const std::string id = OrvexSDK::User()->Id;
    platform.Restart();
    EXPECT_EQ(OrvexSDK::User()->Id, id);
    EXPECT_EQ(LoginAuth::Instance()->CurrentLogin, LoginType::Guest);
}

TEST(PlatformStart, AFailedGoogleSignInKeepsItsIdentity) {
    // The host has no store service here, so signing in fails and an identity is made up on the
    // device. It has to be stored, or each start would bring a different player.
    auto options = NewPlayer();
    options.settings.CurrentPlaftormId = PlatformId::GOOGLE_PLAY;
    PlatformScene platform(options);
    const std::string id = OrvexSDK::User()->Id;
    const std::string name = OrvexSDK::User()->Name;
    EXPECT_TRUE(name.starts_with("PlayerGP"));
    EXPECT_EQ(OrvexSDK::User()->Photo_100, "google");
    platform.Restart();
    EXPECT_EQ(OrvexSDK::User()->Id, id);
    EXPECT_EQ(OrvexSDK::User()->Name, name);
}

TEST(PlatformStart, WithoutVKIDTheButtonsComeBack) {
    PlatformScene platform(NewPlayer());
    std::string error;
    const auto connection =
        LoginAuth::Instance()->OnFailed.Connect([&](const std::string& text) { error = text; });
    // The failure is reported before the call returns. IsAuthenticating stays true, so the player
    // can choose again.
    LoginAuth::Instance()->ChooseVKID();
    EXPECT_FALSE(error.empty());
    EXPECT_TRUE(LoginAuth::Instance()->IsAuthenticating);

    // Given up: nobody enters with an empty identifier at the next start.
    platform.Restart();
    EXPECT_TRUE(LoginAuth::Instance()->IsAuthenticating);
    EXPECT_FALSE(OrvexSDK::User()->IsUserDataReceived);
}

TEST(PlatformStart, VKIDIsRememberedAndItsSecretsAreNotLogged) {
    auto options = NewPlayer();
    const auto plugin = std::make_shared<VKIDDouble>();
    options.host.vkId = plugin;
    PlatformScene platform(options);
    EXPECT_EQ(plugin->inits, 1);
    LoginAuth::Instance()->ChooseVKID();
    EXPECT_EQ(plugin->authorizations, 1);
    // An error ends this attempt only. The login goes on, and a second ChooseVKID on the same
    // plugin can still succeed.
    plugin->onError("no network");
    EXPECT_TRUE(LoginAuth::Instance()->IsAuthenticating);

    LoginAuth::Instance()->ChooseVKID();
    plugin->onMessage(kVKIDAnswer);
    EXPECT_EQ(OrvexSDK::User()->Id, "4711");
    EXPECT_EQ(OrvexSDK::User()->Name, "Anna Pike");
    EXPECT_EQ(OrvexSDK::User()->Photo_100, "p1");
    // ToString is looked through as well as the log, because its text could be printed from
    // anywhere.
    const std::string printed = VKIDAuth::Instance()->AccessTokenData.ToString();
    for (const char* secret : {"secret-token", "secret-id", "anna@example.org", "123456", "4711"}) {
        EXPECT_FALSE(platform.HasLogged(secret)) << secret;
        EXPECT_EQ(printed.find(secret), std::string::npos) << secret;
    }

    platform.Restart();
    // The plugin has sent nothing since the Restart, so identifier and name come from what was
    // stored.
    EXPECT_EQ(OrvexSDK::User()->Id, "4711");
    EXPECT_EQ(OrvexSDK::User()->Name, "Anna Pike");
    EXPECT_EQ(OrvexSDK::User()->Photo_100, "");
}

TEST(PlatformStart, ASecondLayerRemovesItselfAndChangesNothing) {
    PlatformScene platform;
    auto* first = OrvexSDK::Instance();
    const auto* saves = OrvexSDK::Saves();
    // The second layer goes away by itself during the next step. The first one and its saves must
    // still be the same objects, or whoever holds them would be left with stale ones.
    platform.scene->Add<OrvexSDK>("again", PlatformSettings(), PlatformHost());
    platform.Advance();
    EXPECT_EQ(OrvexSDK::Instance(), first);
    EXPECT_EQ(OrvexSDK::Saves(), saves);
    EXPECT_EQ(platform.scene->FindObject("again"), nullptr);
}

// There is no PlatformScene in this test: the accessors give null without a layer, and logging has
// to work even then.
TEST(PlatformStart, NothingIsThereBeforeTheLayer) {
    EXPECT_EQ(OrvexSDK::Instance(), nullptr);
    EXPECT_EQ(OrvexSDK::Saves(), nullptr);
    Logger::Log("nobody hears it");
}

TEST(PlatformPause, TheLastCallWins) {
    PlatformScene platform;
    std::vector<bool> heard;
    // The handler is told whether the game runs, the reverse of what Pause takes: Pause(true)
    // arrives as false. A repeated call is reported again, which gives false, false, true for the
    // three calls.
    const auto connection = OrvexSDK::Instance()->OnPause.Connect([&](bool runs) { heard.push_back(runs); });
    auto& sdk = *OrvexSDK::Instance();
    sdk.Pause(true);
    sdk.Pause(true);
    EXPECT_EQ(platform.scene->GetClock().Scale(), 0);
    sdk.Pause(false);
    EXPECT_EQ(platform.scene->GetClock().Scale(), 1);
    EXPECT_EQ(heard, (std::vector{false, false, true}));

    // The words are compared with their case, so "Hidden" is not "hidden" and nothing is reported.
    sdk.VisibilityStateChanged("Hidden"); // no such word
    EXPECT_EQ(heard.size(), 3u);
    // Arguments of Call are text, and "1" pauses like true. An operation that doesn't exist is
    // answered with false.
    sdk.Call("Pause", "1");
    EXPECT_EQ(platform.scene->GetClock().Scale(), 0);
    EXPECT_FALSE(sdk.Call("Resume"));
}

TEST(PlatformPause, ComingBackToAnAdvertDoesNotStartTheGame) {
    PlatformScene platform;
    OrvexSDK::Ad()->ShowRewardAd(3);
    // Leaving and coming back, once through the scene and once through the page's visibility,
    // would normally start the clock again. While the advert is open it has to stay at 0; only the
    // advert's end sets it to 1.
    platform.scene->SetPaused(true);
    platform.scene->SetPaused(false);
    EXPECT_EQ(platform.scene->GetClock().Scale(), 0);
    OrvexSDK::Instance()->VisibilityStateChanged("hidden");
    OrvexSDK::Instance()->VisibilityStateChanged("visible");
    EXPECT_EQ(platform.scene->GetClock().Scale(), 0);
    platform.Advance(1.2);
    EXPECT_EQ(platform.scene->GetClock().Scale(), 1);
}

TEST(PlatformPause, AnAdvertThatEndsUnseenLeavesTheGamePaused) {
    PlatformScene platform;
    std::optional<bool> isRunning;
    const auto connection = OrvexSDK::Instance()->OnPause.Connect([&](bool runs) { isRunning = runs; });
    OrvexSDK::Ad()->ShowInterstitialAd();
    platform.scene->SetPaused(true);
    // The advert runs out while the app is paused. Neither its end nor loading the volume may
    // start the game; that is left to the SetPaused(false) below.
    platform.Advance(1.2);
    OrvexSDK::Audio()->LoadVolume(); // the server's settings arrive
    EXPECT_FALSE(OrvexSDK::Ad()->IsOpen);
    EXPECT_EQ(platform.scene->GetClock().Scale(), 0);
    EXPECT_EQ(isRunning, false);
    platform.scene->SetPaused(false);
    EXPECT_EQ(platform.scene->GetClock().Scale(), 1);
    EXPECT_EQ(isRunning, true);
}

TEST(PlatformBridge, TakesWhatPagesReport) {
    PlatformScene platform;
    auto& sdk = *OrvexSDK::Instance();
    sdk.Call("UserHandler", R"({"id":"42"})");
    EXPECT_EQ(OrvexSDK::User()->Id, "42");
    EXPECT_EQ(OrvexSDK::User()->Name, "");
    sdk.Call("DeviceHandler", R"({"a":"Desktop","b":"Mobile"})");
    EXPECT_EQ(OrvexSDK::Device()->Current, DeviceType::Mobile);
    // A message replaces the whole set: what it doesn't mention becomes false, as with
    // IsAppFeedbackSupported, which is true for a scene started with the default options.
    sdk.Call("PlatformReceiver", R"({"isWallpostSupported":true})");
    EXPECT_TRUE(OrvexSDK::Platform()->IsWallpostSupported);
    EXPECT_FALSE(OrvexSDK::Platform()->IsAppFeedbackSupported);
    // Texts that are no JSON or have the wrong shape go to each operation in turn, all on one
    // scene. The result true only says that the operation exists; the point is that none of them
    // throws.
    for (const char* broken : {"", "[", "null", "7", "[[]]", R"({"entries":[1,null,{}]})"})
        for (const char* operation : {"UserHandler", "DeviceHandler", "SavesHandler", "PlatformReceiver",
                                      "LeaderboardPlayersReceiver", "LeaderboardPlayerDataReceiver",
                                      "FlagsReceiver", "LanguageReceiver", "LanguageNext", "_ShowRewardAd"})
            EXPECT_TRUE(sdk.Call(operation, broken));
}

} // namespace game::test
