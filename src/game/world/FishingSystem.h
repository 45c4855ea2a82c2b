#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"
#include "game/records/ServerRecords.h"
#include "game/world/FishTable.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace engine {
class Sprite;
}

namespace game {

struct FishData;

inline namespace Systems {

/// Knows all species, the world's records and what the player has caught of each. Species are named in
/// Russian everywhere but on the screen.
class FishingSystem : public engine::Singleton<FishingSystem> {
public:
    void Created() override;

    [[nodiscard]] const FishTable& Fishes() const { return table_; }
    /// Empty outside the table.
    [[nodiscard]] const std::string& GetFishNameByIndex(int fishIndex) const;
    /// -1 for an unknown name.
    [[nodiscard]] int GetFishIndexByName(const std::string& name) const;
    /// In the player's language; the name itself when it is unknown.
    [[nodiscard]] std::string GetTranslatedNameByRusName(const std::string& name) const;
    /// Of the place where the player is; null when it lacks the species.
    [[nodiscard]] const FishData* GetFishDataByFishName(const std::string& name) const;
    [[nodiscard]] const FishData* GetFishDataByFishIndex(int fishIndex) const;
    [[nodiscard]] std::shared_ptr<engine::Sprite> GetFishSpriteByName(const std::string& name) const;

    /// The server chose the weight of the fish that was asked for: it comes to the active tackle.
    void HandleFishReply(const std::string& name, float weight);

    /// Whether the digits rise by one: 0.123, 1.234.
    [[nodiscard]] static bool IsBeautifulWeight(float weight);

    /// By species, ordered by name. Replaced as a whole; `OnWorldRecordsUpdated` has to follow.
    std::vector<WorldRecordData> FishesWorldRecord;
    engine::Event<> OnWorldRecordsUpdated;
    /// Null when there is none.
    [[nodiscard]] const WorldRecordData* GetWorldRecord(const std::string& name) const;
    [[nodiscard]] int GetCurrentNumberOfRecords(std::int64_t playerId) const;

    /// What the player has caught, by fish index.
    std::map<int, FishPersonalStatData> FishPersonalStatDatas;
    [[nodiscard]] const FishPersonalStatData* GetFishPersonalStat(const std::string& name) const;
    /// As loaded from the server; an index that is there already stays as it is.
    void AddFishPersonalStat(const FishPersonalStatData& stat);
    /// Counts one catch and sends the record to the server.
    void UpdateFishPersonalStat(int fishIndex, float weight);

private:
    FishTable table_;
};

} // namespace Systems
} // namespace game
