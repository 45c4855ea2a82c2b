/*
 * Builds the platform layer and takes in what the platform reports to it. On creation it fills
 * gaps in the host with local versions, constructs the services in order of dependency and
 * initializes the SDK. After that, receivers turn JSON or plain text into fields of a service and
 * then raise its event, so listeners find the new data in place. The static accessors look the
 * object up in the current scene and give null when it or its services are missing. Pausing stops
 * the scene's clock, both for the background and for adverts.
 */
#include "game/platform/OrvexSDK.h"

#include "engine/base/Culture.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/net/HttpClient.h"
#include "engine/scene/Scene.h"
#include "engine/storage/Preferences.h"
#include "game/core/Audio.h"
#include "game/core/AudioMono.h"
#include "game/core/DateText.h"
#include "game/platform/AdAndroid.h"
#include "game/platform/AdBase.h"
#include "game/platform/AnalyticsAndroid.h"
#include "game/platform/AppMetricaActivator.h"
#include "game/platform/DeviceAndroid.h"
#include "game/platform/DeviceBase.h"
#include "game/platform/IFirstScreen.h"
#include "game/platform/IUserProfile.h"
#include "game/platform/LanguageAndroid.h"
#include "game/platform/LanguageNames.h"
#include "game/platform/LeaderboardAndroid.h"
#include "game/platform/Logger.h"
#include "game/platform/PlatformAndroid.h"
#include "game/platform/RemoteConfig.h"
#include "game/platform/SDKAndroid.h"
#include "game/platform/SaveFile.h"
#include "game/platform/SaveFormat.h"
#include "game/platform/SavesAndroid.h"
#include "game/platform/SharpLeaderboard.h"
#include "game/platform/UserAndroid.h"
#include "game/platform/offline/LocalGameAnalytics.h"
#include "game/platform/offline/LocalMobileAnalytics.h"
#include "game/platform/offline/OfflinePlayGames.h"
#include "game/platform/offline/OfflineStoreReview.h"

#include <charconv>

namespace game::Orvex {

using engine::Json;
using engine::Log;
namespace json = engine::json;

namespace {

constexpr int kStartMoney = 250;

std::string Text(const Json& object, const char* member) {
    return json::ToText(json::At(object, member));
}

// Malformed text and JSON that isn't an object both become an empty object, so the receivers see
// missing members instead of a failure.
Json ParseObject(const std::string& data) {
    auto parsed = json::Parse(data);
    return parsed && parsed->is_object() ? std::move(*parsed) : Json::object();
}

} // namespace

// Members are destroyed in reverse order, so `connections` goes first and a service goes before
// those it was given references to. Keep the declarations in step with that.
struct OrvexSDK::Services {
    std::unique_ptr<ISDK> sdk;
    std::unique_ptr<IUser> user;
    std::unique_ptr<IDevice> device;
    std::unique_ptr<ISaves> saves;
    std::unique_ptr<IAd> ad;
    std::unique_ptr<IPlatform> platform;
    std::unique_ptr<ILeaderboard> leaderboard;
    std::unique_ptr<IAnalytics> analytics;
    std::unique_ptr<game::Orvex::Language> language;
    std::unique_ptr<ISharpLeaderboard> sharpLeaderboard;
    std::unique_ptr<game::Orvex::RemoteConfig> remoteConfig;
    std::unique_ptr<game::Orvex::Audio> audio;
    engine::Connections connections;
};

OrvexSDK::OrvexSDK(PlatformSettings settings, PlatformHost host, IFirstScreen* firstScreen)
    : PlatformSettings(std::move(settings)), host_(std::move(host)), firstScreenUI_(firstScreen) {}

OrvexSDK::~OrvexSDK() = default;

OrvexSDK* OrvexSDK::Instance() {
    const auto* scene = engine::Scene::Current();
    // Looked up anew at each call, so no pointer is kept beyond the life of a scene.
    return scene ? scene->Find<OrvexSDK>() : nullptr;
}

template <typename T>
T* OrvexSDK::Get(std::unique_ptr<T> Services::*service) {
    // The argument is a pointer to a member of `Services`, which lets the accessors share these
    // null checks. The result is also null while `CreateServices` hasn't reached that member yet.
    const auto* platform = Instance();
    return platform && platform->services_ ? (platform->services_.get()->*service).get() : nullptr;
}

ISDK* OrvexSDK::SDK() {
    return Get(&Services::sdk);
}
IUser* OrvexSDK::User() {
    return Get(&Services::user);
}
IDevice* OrvexSDK::Device() {
    return Get(&Services::device);
}
ISaves* OrvexSDK::Saves() {
    return Get(&Services::saves);
}
IAd* OrvexSDK::Ad() {
    return Get(&Services::ad);
}
game::Orvex::Audio* OrvexSDK::Audio() {
    return Get(&Services::audio);
}
IPlatform* OrvexSDK::Platform() {
    return Get(&Services::platform);
}
ILeaderboard* OrvexSDK::Leaderboard() {
    return Get(&Services::leaderboard);
}
ISharpLeaderboard* OrvexSDK::SharpLeaderboard() {
    return Get(&Services::sharpLeaderboard);
}
IAnalytics* OrvexSDK::Analytics() {
    return Get(&Services::analytics);
}
game::Orvex::Language* OrvexSDK::Language() {
    return Get(&Services::language);
}
game::Orvex::RemoteConfig* OrvexSDK::RemoteConfig() {
    return Get(&Services::remoteConfig);
}

// Follows the device's language, not the one chosen in the game. A device language that the game
// lacks gives the English culture.
const engine::Culture& OrvexSDK::Culture() {
    const auto* platform = Instance();
    const auto language = platform ? FindLanguage(platform->host_.systemLanguage) : std::nullopt;
    return engine::Culture::For(LanguageCode(language.value_or(LanguageId::EN)));
}

StoredData OrvexSDK::MakeNewRecord() {
    const std::string text = RemoteConfig::GetConfigValue("startMoney", std::to_string(kStartMoney));
    int money = 0;
    const char* end = text.data() + text.size();
    // The configured value must be a whole number to its last character: "300" gives 300, while
    // "300x" and an empty text give `kStartMoney`, 250.
    if (std::from_chars(text.data(), end, money).ptr != end || text.empty())
        money = kStartMoney;
    return StoredData::MakeNew(engine::Scene::Current()->GetWallClock().Now(), money);
}

// --- start ---

void OrvexSDK::Created() {
    // A second platform object in the scene removes itself before it has built anything, because
    // `Instance` finds the other one.
    if (Instance() != this)
        return Object().Destroy();
    AlwaysScreenOn();
    FillHost();
    localSave_ = std::make_unique<SaveFile>(host_.dataFolder / "saveFile.sf");
    // The services take references to parts of the host, so `FillHost` has to come first and those
    // parts must stay in place afterwards.
    CreateServices();
    // Subscribed once the services exist and before `Initialize`, so that it can hear the events
    // that follow.
    if (firstScreenUI_)
        firstScreenUI_->Subscribe();
    auto* sounds = GetScene().FindObject("OrvexSDKAudio");
    // Built after `CreateServices`, since `Saves()` and `SDK()` are null until then. The sound
    // object is optional and is passed as null when the scene lacks it.
    services_->audio =
        std::make_unique<game::Orvex::Audio>(*Saves(), *SDK(), sounds ? sounds->Get<AudioMono>() : nullptr);
    SDK()->Initialize(CurrentPlaftormId);
}

void OrvexSDK::FillHost() {
    // Parts that came with the host are kept; only empty ones are filled.
    const auto& folder = host_.dataFolder;
    if (!host_.preferences)
        host_.preferences = std::make_shared<engine::Preferences>(folder / "preferences.json");
    if (!host_.web) {
        // The lambda shares ownership of the client, which keeps it alive as long as `host_.web`
        // or a copy of it exists.
        const auto client = std::make_shared<engine::HttpClient>(GetScene().Queue());
        host_.web = [client](engine::HttpRequest request, auto answer) {
            client->Send(std::move(request), std::move(answer));
        };
    }
    if (!host_.playGames)
        host_.playGames = std::make_shared<OfflinePlayGames>();
    if (!host_.review)
        host_.review = std::make_shared<OfflineStoreReview>();
    if (!host_.mobileAnalytics)
        host_.mobileAnalytics = std::make_shared<LocalMobileAnalytics>(folder / "analytics.log");
    // A supplied service may be active already, so only an inactive one is activated.
    if (!host_.mobileAnalytics->IsActivated())
        AppMetricaActivator::Activate(*host_.mobileAnalytics, folder);
    // A remote config table that can't be read counts as empty text and doesn't stop the start.
    if (!host_.gameAnalytics)
        host_.gameAnalytics = std::make_shared<LocalGameAnalytics>(
            folder / "game-analytics.log",
            GetScene().GetFiles().Read("tables/remote-config.json").value_or(""),
            folder / "remote-config.txt");
}

// The order counts: services listen to those before them, and are called in this order.
void OrvexSDK::CreateServices() {
    services_ = std::make_unique<Services>();
    auto& all = *services_;
    all.sdk = std::make_unique<SDKAndroid>(*host_.playGames);
    all.user = std::make_unique<UserAndroid>(*all.sdk, *host_.playGames);
    if (CurrentDevice == DeviceType::Mobile)
        all.device = std::make_unique<DeviceAndroid>(*all.sdk);
    else
        all.device = std::make_unique<DeviceBase>(*all.sdk);
    all.saves = std::make_unique<SavesAndroid>(*all.sdk, *all.user, *host_.playGames);
    // `AdBase` fills the place when the host has no adverts, so callers of `Ad()` needn't tell the
    // two cases apart.
    if (host_.ads)
        all.ad = std::make_unique<AdAndroid>(*host_.ads, AdAppKey);
    else
        all.ad = std::make_unique<AdBase>();
    all.platform = std::make_unique<PlatformAndroid>(*all.sdk, *host_.playGames, *host_.review);
    all.leaderboard = std::make_unique<LeaderboardAndroid>(
        *all.user, *host_.playGames, DefaultLeaderboardName, QuantityAround, QuantityTop);
    // Adverts go in as a pointer because `FillHost` leaves `host_.ads` empty when none were
    // supplied.
    all.analytics =
        std::make_unique<AnalyticsAndroid>(*all.platform, *host_.mobileAnalytics, host_.ads.get());
    all.language = std::make_unique<LanguageAndroid>(*all.user, *all.saves);
    all.sharpLeaderboard = std::make_unique<game::Orvex::SharpLeaderboard>();
    all.remoteConfig = std::make_unique<game::Orvex::RemoteConfig>(*host_.gameAnalytics);
    all.remoteConfig->Start();
    // `all` names the heap object in `services_`, so the captured reference stays valid after this
    // function returns. The connections live in that object and end with it. Start is connected
    // before finish, so it is reported first.
    all.connections += all.platform->OnDataHandler.Connect([&all] { all.platform->GameLoadingStart(); });
    all.connections += all.platform->OnDataHandler.Connect([&all] { all.platform->GameLoadingFinished(); });
}

void OrvexSDK::Started() {
    Platform()->GameplayStart();
}

void OrvexSDK::AlwaysScreenOn() {
    if (host_.keepScreenOn)
        host_.keepScreenOn(true);
}

int OrvexSDK::GetMetrikaCounterId() const {
    // The first entry for the current platform wins; -1 means that none is listed.
    for (const auto& metrika : YandexMetriks)
        if (metrika.PlatformId == CurrentPlaftormId)
            return metrika.CounterId;
    return -1;
}

// --- pause ---

void OrvexSDK::Pause(bool value) {
    GetScene().GetClock().SetScale(value ? 0 : 1);
    // The event carries the opposite of `value`: true tells the listeners that the game runs.
    OnPause(!value);
}

void OrvexSDK::Resume() {
    // Coming back from the background doesn't start the game beneath an open advert: with `IsOpen`
    // set this pauses again.
    Pause(isInBackground_ || Ad()->IsOpen);
}

void OrvexSDK::Paused(bool isPaused) {
    // Set first, because `Resume` reads it.
    isInBackground_ = isPaused;
    isPaused ? Pause(true) : Resume();
}

void OrvexSDK::VisibilityStateChanged(const std::string& value) {
    if (value == "hidden" || value == "visible")
        Paused(value == "hidden");
    else
        Log::Warning("VisibilityStateChanged - Unknown value");
}

// --- what the services and the platform report ---

void OrvexSDK::SDKInitializeHandler() {
    Log::Info("SDKInitializeHandler");
    SDK()->CheckIsInitialized();
    Logger::Log(std::string("SDK Initialized - ") + (SDK()->IsInitialized ? "True" : "False"));
    SDK()->OnInitialized();
}

void OrvexSDK::UserHandler(const std::string& data) {
    const Json record = ParseObject(data);
    auto& user = *User();
    user.Id = Text(record, "id");
    user.Name = Text(record, "name");
    user.Photo_100 = Text(record, "photo_100");
    user.Photo_200 = Text(record, "photo_200");
    user.IsAuthorized = json::ToBool(json::At(record, "isAuthorized"));
    user.Language = Text(record, "language");
    user.IsUserDataReceived = true;
    Logger::Log("User: " + user.Name);
    // Raised last: the leaderboard and language services listen to it and act at once, so the
    // fields must be in place.
    user.OnDataHandler();
}

void OrvexSDK::DeviceHandler(const std::string& data) {
    // The word may stand anywhere in the text, and "Mobile" wins if both occur. With neither, the
    // earlier value stays, though the event is raised all the same.
    if (data.find("Mobile") != std::string::npos)
        Device()->Current = DeviceType::Mobile;
    else if (data.find("Desktop") != std::string::npos)
        Device()->Current = DeviceType::Desktop;
    Device()->OnDataHandler();
}

void OrvexSDK::SavesHandler(const std::string& data) {
    auto& saves = *Saves();
    // On GAME_PIX the data given is not read: the stored data stays as it is and only the event is
    // raised.
    if (CurrentPlaftormId != PlatformId::GAME_PIX) {
        const auto text = SaveFormat::Unwrap(data);
        auto record = text ? SaveFormat::FromRecordText(*text, MakeNewRecord()) : std::nullopt;
        if (record) {
            const auto savedAt = Culture().ParseDate(record->LastSaveFile);
            // Without a readable online date the two saves can't be compared, and the online one
            // is kept.
            auto younger = savedAt ? CheckIsLocalSaveOlderThanCloudSave(*savedAt) : std::nullopt;
            if (younger)
                Log::Info("Load local save, online save older.");
            saves.StoredData = younger ? std::move(*younger) : std::move(*record);
        } else {
            saves.StoredData = MakeNewRecord();
            Logger::Log("Неправильная обработка");
        }
    }
    // Raised also when a new record was made: `Language`, for one, waits for the first call to
    // settle its language.
    saves.DataLoadedHandler();
}

std::optional<StoredData> OrvexSDK::CheckIsLocalSaveOlderThanCloudSave(engine::DateTime onlineDataSavedTime) {
    const auto wrapper = localSave_->Read();
    const auto text = wrapper ? SaveFormat::Unwrap(*wrapper) : std::nullopt;
    auto record = text ? SaveFormat::FromRecordText(*text, MakeNewRecord()) : std::nullopt;
    // A local save from 10:05 beats an online one from 10:00; with equal times the online one
    // stays. A local file that is missing or can't be read loses as well.
    if (!record || DateText::Read(record->LastSaveFile) <= onlineDataSavedTime)
        return std::nullopt;
    return record;
}

void OrvexSDK::PlatformReceiver(const std::string& data) {
    const Json record = ParseObject(data);
    const auto flag = [&](const char* member) { return json::ToBool(json::At(record, member)); };
    auto& platform = *Platform();
    platform.IsWallpostSupported = flag("isWallpostSupported");
    platform.IsAppShareSupported = flag("isAppShareSupported");
    platform.IsAppJoinGroupSupported = flag("isAppJoinGroupSupported");
    platform.IsAppInviteFriendsSupported = flag("isAppInviteFriendsSupported");
    platform.IsAppFeedbackSupported = flag("isAppFeedbackSupported");
    platform.IsGameLoadingStatusSupported = flag("isGameLoadingStatusSupported");
    platform.IsGameplayStatusSupported = flag("isGameplayStatusSupported");
    platform.IsLeaderboardSupported = flag("isLeaderboardSupported");
    platform.IsAnalyticsSupported = flag("isAnalyticsSupported");
    platform.OnDataHandler();
}

void OrvexSDK::FlagsReceiver(const std::string& data) {
    RemoteConfig()->ReceiveFlags(data);
}

// --- leaderboards ---

void OrvexSDK::LeaderboardPlayersReceiver(const std::string& data) {
    const Json record = ParseObject(data);
    LeaderboardData board;
    board.UserRank = json::ToInt(json::At(record, "userRank"));
    for (const Json& entry : json::At(record, "entries")) {
        LeaderboardData::Player player;
        player.Score = Text(entry, "score");
        player.Rank = Text(entry, "rank");
        player.AvatarUrl = Text(entry, "avatarUrl");
        player.PublicName = Text(entry, "publicName");
        player.UniqueId = Text(entry, "uniqueID");
        board.Players.push_back(std::move(player));
    }
    // The finished board replaces the old one in one step before the event, so listeners get it
    // complete.
    Leaderboard()->Current = std::move(board);
    Leaderboard()->EntriesHandler();
}

void OrvexSDK::LeaderboardEntriesGettingAndroid(const LeaderboardScores& data) {
    // While nobody is signed in to Play Games, the last board stays as it is.
    if (!host_.playGames->IsAuthenticated())
        return;
    // Emptied before the request, as the answer appends to the list.
    Leaderboard()->Current = {};
    std::vector<std::string> ids;
    for (const auto& score : data.scores)
        ids.push_back(score.userId);
    // The answer may come later, when the platform is already gone. It therefore owns a copy of
    // the scores and looks the leaderboard up again instead of holding `this`.
    const auto answer = [scores = data.scores](const std::vector<IPlayGames::Profile>& profiles) {
        auto* board = Leaderboard();
        if (!board)
            return;
        for (std::size_t i = 0; i < scores.size(); ++i) {
            // Matched by id, so the profiles needn't come in the order of the scores. A score
            // without a profile is left out but still counts for the ranks: if the second of three
            // has none, the entries get ranks 1 and 3.
            const auto profile = std::find_if(profiles.begin(), profiles.end(),
                                              [&](const auto& one) { return one->Id() == scores[i].userId; });
            if (profile != profiles.end())
                board->Current.Players.push_back({std::to_string(static_cast<int>(scores[i].value)),
                                                  std::to_string(i + 1), "google", (*profile)->UserName(),
                                                  (*profile)->Id(), (*profile)->Image(), *profile});
        }
        board->EntriesHandler();
    };
    host_.playGames->LoadProfiles(ids, answer);
}

void OrvexSDK::LeaderboardPlayerDataReceiver(const std::string& data) {
    const Json record = ParseObject(data);
    User()->Rank = Text(record, "rank");
    User()->Score = Text(record, "score");
    Leaderboard()->PlayerEntryHandler();
}

// --- adverts: the game stands still while one is on screen ---

void OrvexSDK::OpenAds() {
    Pause(true);
    Ad()->IsOpen = true;
    Ad()->OnOpen();
}

void OrvexSDK::CloseAds() {
    // `IsOpen` is still set here, so `Resume` would pause again. With the advert ending, only the
    // background may hold the game.
    Pause(isInBackground_);
    Ad()->IsOpen = false;
    Ad()->IsRewardAdOpen = false;
    Ad()->OnClose();
}

void OrvexSDK::RewardReceiver() {
    // The handler runs only for a rewarded advert that is open. The flag is cleared afterwards, so
    // a repeated report gives no second reward.
    if (Ad()->IsRewardAdOpen)
        Ad()->RewardAdHandler();
    Ad()->IsOpen = false;
    Ad()->IsRewardAdOpen = false;
}

void OrvexSDK::AdsShowErrorReceiver() {
    Pause(isInBackground_);
    // The error is announced while `IsRewardAdOpen` still tells which kind failed. `OnClose`
    // follows, so those who wait for the end of an advert hear of failures too.
    Ad()->AdErrorHandler();
    Ad()->IsOpen = false;
    Ad()->IsRewardAdOpen = false;
    Ad()->OnClose();
}

// --- language ---

void OrvexSDK::LanguageReceiver(const std::string& language) {
    auto& texts = *Language();
    // "de_at" gives German by its first two letters; a language that the game lacks, such as "zh",
    // gives English.
    texts.Current = FindLanguage(language).value_or(LanguageId::EN);
    // Less than two letters name nothing: the texts stay as they are.
    if (engine::text::Trim(language).size() >= 2)
        texts.DataHandler();
}

void OrvexSDK::LanguageNext(const std::vector<LanguageId>& ignoreLanguages) {
    auto& texts = *Language();
    // Goes round the ids in a circle: after 8 comes 0. One full round is the limit, so when all
    // languages are ignored the loop ends on the one it began with.
    for (int step = 0; step < kLanguageCount; ++step) {
        texts.Current = static_cast<LanguageId>((static_cast<int>(texts.Current) + 1) % kLanguageCount);
        if (std::find(ignoreLanguages.begin(), ignoreLanguages.end(), texts.Current) == ignoreLanguages.end())
            break;
    }
    texts.DataHandler();
}

} // namespace game::Orvex
