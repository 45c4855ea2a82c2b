/*
 * Picks, by platform and login, which copy of the save record is loaded and where a changed one is
 * written. A load from the store's saved game or the web host falls back to the local file when
 * the request cannot start, fails or brings no usable record, and a missing file falls back to a
 * new record. A save to the store or the web host is accompanied by a write of the local file,
 * which keeps that fallback current. Answers can come late, so the callbacks that need the service
 * hold `self_` weakly and leave it alone once it is gone.
 */
#include "game/platform/SavesAndroid.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "game/core/DateText.h"
#include "game/platform/ISDK.h"
#include "game/platform/IUser.h"
#include "game/platform/IUserProfile.h"
#include "game/platform/Logger.h"
#include "game/platform/LoginAuth.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/PHPLinks.h"
#include "game/platform/SaveFile.h"
#include "game/platform/SaveFormat.h"
#include "game/platform/WebRequests.h"

namespace game::Orvex::Android {

using engine::Json;
using engine::Log;
using Status = IPlayGames::Status;

namespace {

// Loading, saving and resetting must open the same name, or they would work on different saved
// games.
constexpr const char* kSavedGame = "save";

// Without a login service this gives `None`, which leads `WebSaveId` to an empty id and the
// callers to the local file.
LoginType CurrentLogin() {
    const auto* login = LoginAuth::Instance();
    return login ? login->CurrentLogin : LoginType::None;
}

SaveFile& LocalSave() {
    return OrvexSDK::Instance()->LocalSave();
}

} // namespace

SavesAndroid::SavesAndroid(ISDK& sdk, IUser& user, IPlayGames& playGames)
    : user_(user), playGames_(playGames) {
    // The record must be complete before any load, since the answer may come much later and
    // `SaveData` writes whatever stands here.
    StoredData = OrvexSDK::MakeNewRecord();
    initialized_ = sdk.OnInitialized.Connect([this] { Load(); });
    Log::Info(LocalSave().Exists() ? "Application.persistentDataPath saveFile exist"
                                   : "Application.persistentDataPath saveFile not exist");
    // The connection above waits for a signal to come; an SDK that is already initialized is
    // served here.
    if (sdk.IsInitialized)
        Load();
}

void SavesAndroid::Load() {
    Logger::Log("Load");
    if (OrvexSDK::Instance()->СloudSaving)
        return LoadDataFromCloud();
    LoadData();
    Log::Info("Android Save Load.");
}

// With cloud saving on, neither `Save` nor `Load` touches the local file: both end in an error
// message.
void SavesAndroid::Save() {
    OrvexSDK::Instance()->СloudSaving ? SaveDataToCloud() : SaveData();
}

void SavesAndroid::SaveDataToCloud() {
    Log::Error("There is no cloud for saves on this platform: nothing was saved. Switch cloud saving off.");
}

void SavesAndroid::LoadDataFromCloud() {
    Log::Error("There is no cloud for saves on this platform: nothing was loaded. Switch cloud saving off.");
}

std::string SavesAndroid::GetFakeJsonSaveData() const {
    return SaveFormat::Wrap(SaveFormat::ToRecordText(StoredData));
}

std::string SavesAndroid::WebSaveId() const {
    switch (CurrentLogin()) {
    case LoginType::VKID:
        return user_.Id;
    case LoginType::Google:
        // A Google login alone is not enough: the id comes from Play Games, which must be signed
        // in at this moment. Otherwise the id is empty and the local file serves.
        return playGames_.IsAuthenticated() ? playGames_.LocalUser()->Id() : std::string();
    default:
        return {};
    }
}

// --- loading ---

void SavesAndroid::LoadData() {
    // Three outcomes: a signed-in Google Play player gets the saved game, a RuStore player with an
    // id gets the web save, and either of them without a sign-in drops through to the local file.
    Log::Info("LoadData");
    const auto platform = OrvexSDK::Instance()->CurrentPlaftormId;
    if (platform == PlatformId::GOOGLE_PLAY && playGames_.IsAuthenticated())
        return LoadSavedGame();
    if (platform == PlatformId::RUSTORE) {
        Log::Info(NameOf(CurrentLogin()));
        if (const std::string id = WebSaveId(); !id.empty())
            return LoadFromWeb(id);
    } else if (platform != PlatformId::GOOGLE_PLAY) {
        return; // a portal's page sends the save by itself
    }
    Log::Info("Not authenticated! Load save file from local");
    LoadFromFile();
}

void SavesAndroid::LoadFromFile() {
    Log::Info("Загрузка данных.");
    if (const auto text = LocalSave().Read()) {
        Logger::Log(*text);
        return OrvexSDK::Instance()->SavesHandler(*text);
    }
    Log::Info("Сохраненных данных нет.");
    // The new record takes the same way as a loaded one, wrapped and through `SavesHandler`, so a
    // first start needs no path of its own.
    StoredData = OrvexSDK::MakeNewRecord();
    OrvexSDK::Instance()->SavesHandler(GetFakeJsonSaveData());
}

void SavesAndroid::LoadSavedGame() {
    const auto answer = [self = std::weak_ptr(self_)](Status status, const IPlayGames::SavedGamePtr& game) {
        if (const auto saves = self.lock())
            (*saves)->ReadSavedGame(status, game);
    };
    // False is taken to mean that the request did not start, so the file is loaded here and not in
    // `answer`.
    if (!playGames_.OpenSavedGame(kSavedGame, answer)) {
        Log::Info("Error! Load save file from local");
        LoadFromFile();
    }
}

void SavesAndroid::ReadSavedGame(Status status, const IPlayGames::SavedGamePtr& game) {
    Log::Info(std::string("GPSLoadData ") + IPlayGames::NameOf(status));
    // Without it the progress in the local file is still good.
    if (status != Status::Success || !game) {
        Log::Warning(std::string("Error opening game: ") + IPlayGames::NameOf(status));
        return LoadFromFile();
    }
    // This is the second of two steps, opening and then reading. The service may vanish between
    // them, hence a fresh weak reference.
    playGames_.ReadSavedGame(game, [self = std::weak_ptr(self_)](Status readStatus,
                                                                 const std::string& bytes) {
        const auto saves = self.lock();
        if (!saves)
            return;
        Log::Info("SaveGameLoaded, success=" + std::string(IPlayGames::NameOf(readStatus)) +
                  " DataLength - " + std::to_string(bytes.size()));
        // A damaged frame and an empty text end alike in the local file. Zero bytes with
        // `Success`, for example, lack the frame's header and give nothing.
        const auto text = readStatus == Status::Success ? SaveFormat::DeserializeString(bytes) : std::nullopt;
        if (text && !text->empty())
            return OrvexSDK::Instance()->SavesHandler(*text);
        if (readStatus != Status::Success)
            Log::Warning(std::string("Error reading game: ") + IPlayGames::NameOf(readStatus));
        else
            Log::Info("jsonData is empty");
        (*saves)->LoadFromFile();
    });
}

void SavesAndroid::LoadFromWeb(const std::string& uniqueId) {
    const auto answer = [self = std::weak_ptr(self_)](const engine::HttpResponse& response) {
        const auto saves = self.lock();
        if (!saves)
            return;
        // The body is parsed only to see whether it is a record, and the parsed result is dropped.
        // The host keeps the bare record text, so it is wrapped here into the form that
        // `SavesHandler` gets on the other paths.
        if (!response.IsSuccess())
            Log::Error(response.error);
        else if (SaveFormat::FromRecordText(response.body, {}))
            return OrvexSDK::Instance()->SavesHandler(SaveFormat::Wrap(response.body));
        else
            Log::Info("The web host has no save of this player"); // "No records found"
        Log::Info("Load save file from local");
        (*saves)->LoadFromFile();
    };
    if (!WebRequests::Post(PHPLinks::CloudLoad(), engine::json::Print(Json{{"uniqueId", uniqueId}}), answer))
        LoadFromFile();
}

// --- saving ---

void SavesAndroid::SaveData() {
    Log::Info("SaveData");
    // The time is set before the record is turned into text, so that the web copy and the file
    // both carry it.
    StoredData.LastSaveFile = DateText::Write(engine::Scene::Current()->GetWallClock().UtcNow());
    const auto platform = OrvexSDK::Instance()->CurrentPlaftormId;
    if (platform == PlatformId::GOOGLE_PLAY && playGames_.IsAuthenticated()) {
        // The save is reported at once, without waiting for the store. `SaveGame` therefore writes
        // the file with `Event::None`, or the report would come twice.
        SaveGame();
        return ReportSaved();
    }
    // On other platforms only the time and the report remain; nothing is written here.
    if (platform != PlatformId::GOOGLE_PLAY && platform != PlatformId::RUSTORE)
        return ReportSaved();
    // The web copy comes in addition to the file, not in its place. Google Play gets here only
    // without a sign-in and so writes just the file.
    if (const std::string id = platform == PlatformId::RUSTORE ? WebSaveId() : ""; !id.empty())
        SaveToWeb(id);
    else
        Log::Info("Not authenticated! Local save");
    // Here the report waits until the file has been written.
    WriteFile(Event::Saved);
}

void SavesAndroid::SaveGame() {
    const auto answer = [self = std::weak_ptr(self_)](Status status, const IPlayGames::SavedGamePtr& game) {
        const auto saves = self.lock();
        if (!saves)
            return;
        // The record is turned into text when the game is open, so changes made since `SaveData`
        // are included. The local file is written after this whether or not the opening worked.
        if (status == Status::Success && game)
            (*saves)->playGames_.CommitSavedGame(
                game, SaveFormat::SerializeString((*saves)->GetFakeJsonSaveData()),
                [game](Status commitStatus) {
                    if (commitStatus == Status::Success)
                        Log::Info("Game " + game->description + " written");
                    else
                        Log::Warning(std::string("Error saving game: ") + IPlayGames::NameOf(commitStatus));
                });
        else
            Log::Warning(std::string("Error opening game: ") + IPlayGames::NameOf(status));
        (*saves)->WriteFile(Event::None);
    };
    if (!playGames_.OpenSavedGame(kSavedGame, answer))
        WriteFile(Event::None);
}

void SavesAndroid::SaveToWeb(const std::string& uniqueId) {
    // The record goes out without the wrapper, as a string within the body; `LoadFromWeb` expects
    // that same bare text back.
    const Json body{{"uniqueId", uniqueId}, {"saveData", SaveFormat::ToRecordText(StoredData)}};
    // The handler only logs, so it needs no reference to the service. Whether the request starts
    // does not matter to `SaveData`, which writes the file in either case.
    WebRequests::Post(PHPLinks::CloudSave(), engine::json::Print(body),
                      [](const engine::HttpResponse& response) {
                          if (response.IsSuccess())
                              return Log::Info("The save was stored on the web host");
                          Log::Error(response.error);
                          Log::Error("HTTP Status Code: " + std::to_string(response.status));
                          Logger::Log("Response: " + response.body);
                      });
}

void SavesAndroid::WriteFile(Event event) {
    auto& queue = engine::Scene::Current()->Queue();
    // The text is made here, on the calling thread, so the writing thread never reads the record.
    // Its callback does no more than append to the queue, which moves the logging and the report
    // off that thread.
    LocalSave().Write(GetFakeJsonSaveData(), [&queue, event, self = std::weak_ptr(self_)](bool isWritten) {
        queue.Append([event, self, isWritten] {
            const auto saves = self.lock();
            // A failed write is logged even when the service is gone, but it is never reported as
            // saved.
            if (!isWritten)
                Log::Error("The save file could not be written");
            else if (saves && event == Event::Saved)
                (*saves)->ReportSaved();
        });
    });
}

void SavesAndroid::ReportSaved() {
    Logger::Log("Сохранение данных.");
    DataSavedHandler();
}

// Clears the file and the record in memory right away, while the store's saved game is dealt with
// in its own answer.
void SavesAndroid::ResetData() {
    const auto platform = OrvexSDK::Instance()->CurrentPlaftormId;
    if (platform == PlatformId::GOOGLE_PLAY && playGames_.IsAuthenticated())
        playGames_.OpenSavedGame(kSavedGame, [self = std::weak_ptr(self_)](Status status, const auto& game) {
            const auto saves = self.lock();
            if (!saves)
                return;
            // A game that cannot be opened cannot be deleted either, so a new record is saved in
            // its place.
            if (status == Status::Success && game) {
                (*saves)->playGames_.DeleteSavedGame(game);
            } else {
                (*saves)->StoredData = OrvexSDK::MakeNewRecord();
                (*saves)->SaveData();
            }
            Logger::Log("Сброс данных.");
        });
    if (platform == PlatformId::RUSTORE)
        LoginAuth::DeleteAllData();
    Log::Info(LocalSave().Delete() ? "Save file deleted." : "Save files not exist");
    StoredData = OrvexSDK::MakeNewRecord();
}

} // namespace game::Orvex::Android
