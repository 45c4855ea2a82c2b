/*
 * Saves and loads the player's record through the local save file. The cloud methods add a log
 * line and then use the same file, so the cloud flag does not change where data goes. Loading
 * starts when user data arrives and passes the text to SavesHandler; saving serializes StoredData
 * and raises DataSavedHandler after a successful write.
 */
#include "game/platform/standby/SavesBase.h"

#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "game/core/DateText.h"
#include "game/platform/IUser.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/SaveFile.h"
#include "game/platform/SaveFormat.h"

namespace game::Orvex {

SavesBase::SavesBase(ISDK&, IUser& user) {
    // Gives Save a valid record to write even before anything was loaded.
    StoredData = OrvexSDK::MakeNewRecord();
    userData_ = user.OnDataHandler.Connect([this] { Load(); });
}

std::string SavesBase::GetFakeJsonSaveData() const {
    return SaveFormat::Wrap(SaveFormat::ToRecordText(StoredData));
}

void SavesBase::Save() {
    OrvexSDK::Instance()->СloudSaving ? SaveDataToCloud() : SaveData();
}

void SavesBase::SaveDataToCloud() {
    Logger::Log("Сохранение в облако");
    SaveData();
}

void SavesBase::SaveData() {
    auto* scene = engine::Scene::Current();
    // The time must be set before the record is serialized below, or the file would carry the
    // previous one.
    StoredData.LastSaveFile = DateText::Write(scene->GetWallClock().UtcNow());
    auto& queue = scene->Queue();
    // The outcome is handled later from the scene's queue, when this service may be gone; the weak
    // pointer detects that. The queue is captured by reference and must outlive the write.
    const auto done = [&queue, self = std::weak_ptr(self_)](bool isWritten) {
        queue.Append([self, isWritten] {
            const auto saves = self.lock();
            if (!isWritten)
                return engine::Log::Error("The save file could not be written");
            Logger::Log("Сохранение данных.");
            if (saves)
                (*saves)->DataSavedHandler();
        });
    };
    OrvexSDK::Instance()->LocalSave().Write(GetFakeJsonSaveData(), done);
}

void SavesBase::Load() {
    OrvexSDK::Instance()->СloudSaving ? LoadDataFromCloud() : LoadData();
}

void SavesBase::LoadDataFromCloud() {
    Logger::Log("Загрузка из облака");
    LoadData();
}

void SavesBase::LoadData() {
    Logger::Log("Загрузка данных.");
    if (const auto text = OrvexSDK::Instance()->LocalSave().Read())
        return OrvexSDK::Instance()->SavesHandler(*text);
    // With nothing to read, a new record is wrapped as a save text, so SavesHandler gets its input
    // the same way in both cases.
    StoredData = OrvexSDK::MakeNewRecord();
    OrvexSDK::Instance()->SavesHandler(GetFakeJsonSaveData());
}

void SavesBase::ResetData() {
    StoredData = OrvexSDK::MakeNewRecord();
    SaveData();
}

} // namespace game::Orvex
