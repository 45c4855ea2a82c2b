#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "game/Namespaces.h"
#include "game/platform/PlatformHost.h"
#include "game/platform/PlatformSettings.h"
#include "game/records/Enums.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace engine {
class Culture;
class DateTime;
} // namespace engine

namespace game::Orvex {

class Audio;
class IFirstScreen;
class RemoteConfig;
class SaveFile;
struct StoredData;
struct LeaderboardScores;
class IAd;
class IAnalytics;
class IDevice;
class ILeaderboard;
class IPlatform;
class ISDK;
class ISaves;
class ISharpLeaderboard;
class IUser;
class Language;

/// The platform layer: makes one service for each thing a store or portal does differently, and hands what
/// they report to the game. One lives in the scene for the whole run; it is created after the server link.
///
/// The services are null before it was created.
class OrvexSDK : public engine::Component, public PlatformSettings {
public:
    OrvexSDK(PlatformSettings settings, PlatformHost host, IFirstScreen* firstScreen = nullptr);
    ~OrvexSDK() override;

    [[nodiscard]] static OrvexSDK* Instance();
    [[nodiscard]] static ISDK* SDK();
    [[nodiscard]] static IUser* User();
    [[nodiscard]] static IDevice* Device();
    [[nodiscard]] static ISaves* Saves();
    [[nodiscard]] static IAd* Ad();
    [[nodiscard]] static game::Orvex::Audio* Audio();
    [[nodiscard]] static IPlatform* Platform();
    [[nodiscard]] static ILeaderboard* Leaderboard();
    [[nodiscard]] static ISharpLeaderboard* SharpLeaderboard();
    [[nodiscard]] static IAnalytics* Analytics();
    [[nodiscard]] static game::Orvex::Language* Language();
    [[nodiscard]] static game::Orvex::RemoteConfig* RemoteConfig();
    /// How the device writes numbers and dates. English without a platform layer.
    [[nodiscard]] static const engine::Culture& Culture();

    /// The record a new player begins with, now.
    [[nodiscard]] static StoredData MakeNewRecord();

    /// True: the game runs again. False: it has been paused.
    engine::Event<bool> OnPause;

    /// Stops (true) or continues the game's time. The last call wins.
    void Pause(bool value);
    /// Lets the game run on, unless the player is elsewhere or an advert is on screen.
    void Resume();
    [[nodiscard]] int GetMetrikaCounterId() const;
    void AlwaysScreenOn();
    [[nodiscard]] const PlatformHost& Host() const { return host_; }
    [[nodiscard]] SaveFile& LocalSave() { return *localSave_; }

    // What the services, a portal's page or a plugin report.
    void SDKInitializeHandler();
    void UserHandler(const std::string& data);
    void DeviceHandler(const std::string& data);
    void SavesHandler(const std::string& data);
    void PlatformReceiver(const std::string& data);
    void LeaderboardPlayersReceiver(const std::string& data);
    void LeaderboardEntriesGettingAndroid(const LeaderboardScores& data);
    void LeaderboardPlayerDataReceiver(const std::string& data);
    void FlagsReceiver(const std::string& data);
    void LanguageReceiver(const std::string& language);
    void LanguageNext(const std::vector<LanguageId>& ignoreLanguages);
    void VisibilityStateChanged(const std::string& value);
    void OpenAds();
    void CloseAds();
    void RewardReceiver();
    void AdsShowErrorReceiver();

    /// The record of the save file when it is younger than a loaded one.
    [[nodiscard]] std::optional<StoredData>
    CheckIsLocalSaveOlderThanCloudSave(engine::DateTime onlineDataSavedTime);

    /// Calls one of the operations above, or of the services, by the name a page or plugin knows it by, such
    /// as
    /// "_ShowRewardAd". False when there is none of that name.
    bool Call(const std::string& operation, const std::string& argument = {});

    void Created() override;
    void Started() override;
    void Paused(bool isPaused) override;

private:
    struct Services;
    template <typename T>
    static T* Get(std::unique_ptr<T> Services::*service);

    void FillHost();
    void CreateServices();

    PlatformHost host_;
    std::unique_ptr<SaveFile> localSave_;
    IFirstScreen* firstScreenUI_;
    std::unique_ptr<Services> services_;
    bool isInBackground_ = false;
};

} // namespace game::Orvex
