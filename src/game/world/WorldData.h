#pragma once

#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"
#include "game/world/LocationData.h"

#include <map>
#include <memory>

namespace engine {
class Files;
}

namespace game {

/// Owns the records of all species, baits and places for as long as the scene lives. Loads them from the
/// tables when it is created; bases attach them to their places, screens look them up here or through
/// `AssetsSystem`.
class WorldData : public engine::Singleton<WorldData> {
public:
    void Created() override;

    /// Replaces everything by what the files hold. What doesn't fit together is logged and left out.
    void Load(const engine::Files& files);

    [[nodiscard]] const std::vector<std::unique_ptr<LocationData>>& Locations() const { return locations_; }
    [[nodiscard]] const std::vector<std::unique_ptr<FishData>>& Species() const { return species_; }
    [[nodiscard]] const std::vector<std::unique_ptr<BaitData>>& Baits() const { return baits_; }

    /// Null when there is none; so for all below.
    [[nodiscard]] const LocationData* GetLocationData(int baseId, int locationId) const;
    [[nodiscard]] const LocationData* GetLocationData(const std::string& name) const;
    [[nodiscard]] const FishData* GetSpecies(const std::string& russianName) const;
    [[nodiscard]] const BaitData* GetBait(const std::string& englishName) const;

    /// For tests and tools that bring records of their own.
    LocationData& AddLocation(LocationData location);
    FishData& AddSpecies(FishData species);
    BaitData& AddBait(BaitData bait);

private:
    std::vector<std::unique_ptr<LocationData>> locations_;
    std::vector<std::unique_ptr<FishData>> species_;
    std::vector<std::unique_ptr<BaitData>> baits_;
};

} // namespace game
