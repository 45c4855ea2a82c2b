#pragma once

#include "game/net/CRUDType.h"
#include "game/net/ICloudHandler.h"
#include "game/records/ServerRecords.h"

namespace game::GameLogic::Clouds::Tables {

/// What the player has caught, species by species.
class FishPersonalStat : public ICloudHandler {
public:
    /// Replaces all records.
    void DataHandler(const engine::Json& rows) override;

    /// For the first catch of a species.
    static void AddFishPersonalStat(const FishPersonalStatData& stat);
    static void UpdateFishPersonalStat(const FishPersonalStatData& stat);

private:
    static void Send(CRUDType operation, const FishPersonalStatData& stat);
};

} // namespace game::GameLogic::Clouds::Tables
