#pragma once

#include "engine/base/Json.h"
#include "game/records/Records.h"

#include <vector>

namespace game {

inline namespace Orvex {
struct StoredData;
}

/// Cuts the whole local save record into the shapes of the server's tables, for players who played before the
/// server kept their progress. Used by `Cloud` when the server asks for it.
class OldSaveConverter {
public:
    /// The message, ready to be sent. Gives each fish in the record a new id.
    [[nodiscard]] engine::Json GetConvertedSavePacket() const;

    [[nodiscard]] static engine::Json GetPlayerData(const StoredData& saved);
    [[nodiscard]] static engine::Json GetPlayerSettings(const StoredData& saved);
    [[nodiscard]] static engine::Json GetPlayerTitles(const StoredData& saved);
    [[nodiscard]] static engine::Json GetInventoryToConvert(const StoredData& saved);
    [[nodiscard]] static engine::Json GetPlayerSkills(const StoredData& saved);
    [[nodiscard]] static engine::Json GetPlayerQuests(const StoredData& saved);
    [[nodiscard]] static engine::Json GetPlayerFishes(StoredData& saved);
    [[nodiscard]] static engine::Json GetPlayerFishTargets(const StoredData& saved);
    [[nodiscard]] static engine::Json GetPlayerAchievements(const StoredData& saved);
    [[nodiscard]] static engine::Json GetPlayerAdRewards(const StoredData& saved);
    [[nodiscard]] static engine::Json GetPlayerStats(const StoredData& saved);

private:
    static engine::Json AddItemsToInventoryArray(const std::vector<InventorySaveData>& items,
                                                 InventoryType type);
};

} // namespace game
