#pragma once

#include "game/platform/IPlayGames.h"
#include "game/platform/ISaves.h"

#include <string>

namespace game::Orvex {
class IUser;
class ISDK;
} // namespace game::Orvex

namespace game::Orvex::Android {

/// Keeps the save record in a file on this device and, for players who have signed in, in the store's saved
/// game or on the game's web host as well. Whatever is loaded goes through `OrvexSDK::SavesHandler`.
class SavesAndroid : public ISaves {
public:
    SavesAndroid(ISDK& sdk, IUser& user, IPlayGames& playGames);

    void Save() override;
    void Load() override;
    void SaveData() override;
    void LoadData() override;
    void ResetData() override;
    void SaveDataToCloud() override;
    void LoadDataFromCloud() override;

    /// The present record in the form of the save file.
    [[nodiscard]] std::string GetFakeJsonSaveData() const;

private:
    enum class Event { None, Saved };

    void LoadFromFile();
    void LoadSavedGame();
    void ReadSavedGame(IPlayGames::Status status, const IPlayGames::SavedGamePtr& game);
    void LoadFromWeb(const std::string& uniqueId);
    void SaveGame();
    void SaveToWeb(const std::string& uniqueId);
    void WriteFile(Event event);
    void ReportSaved();
    /// The id under which the web host keeps this player's save; empty when it keeps none.
    [[nodiscard]] std::string WebSaveId() const;

    IUser& user_;
    IPlayGames& playGames_;
    engine::Connection initialized_;
    std::shared_ptr<SavesAndroid*> self_ = std::make_shared<SavesAndroid*>(this); // expires with the service
};

} // namespace game::Orvex::Android
