#pragma once

#include "game/platform/ISaves.h"

namespace game::Orvex {

class ISDK;
class IUser;

/// Keeps the save record in the local file only. A portal without a cloud of its own uses the file for that,
/// too.
class SavesBase : public ISaves {
public:
    SavesBase(ISDK& sdk, IUser& user);

    void Save() override;
    void Load() override;
    void SaveData() override;
    void LoadData() override;
    void ResetData() override;
    void SaveDataToCloud() override;
    void LoadDataFromCloud() override;

    [[nodiscard]] std::string GetFakeJsonSaveData() const;

private:
    engine::Connection userData_;
    std::shared_ptr<SavesBase*> self_ = std::make_shared<SavesBase*>(this); // expires with the service
};

} // namespace game::Orvex
