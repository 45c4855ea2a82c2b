#pragma once

#include "engine/base/Event.h"
#include "game/Namespaces.h"
#include "game/platform/StoredData.h"

namespace game::Orvex {

/// Owns the player's local record, loads it at start and writes it when asked.
class ISaves {
public:
    virtual ~ISaves() = default;

    /// Always there. Loading and resetting replace its content, not the object.
    Orvex::StoredData StoredData;
    engine::Event<> DataSavedHandler;
    engine::Event<> DataLoadedHandler;

    virtual void Save() = 0;
    virtual void Load() = 0;
    virtual void SaveData() = 0;
    virtual void LoadData() = 0;
    virtual void ResetData() = 0;
    virtual void SaveDataToCloud() = 0;
    virtual void LoadDataFromCloud() = 0;
};

} // namespace game::Orvex
