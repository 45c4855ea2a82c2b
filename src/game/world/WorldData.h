#pragma once

#include "engine/base/Json.h"
#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"
#include "game/world/LocationData.h"

#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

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

    /// Null when there is none; so for all below.
    [[nodiscard]] const LocationData* GetLocationData(int baseId, int locationId) const;
    [[nodiscard]] const LocationData* GetLocationData(const std::string& name) const;
    /// As it is where no base has weights of its own.
    [[nodiscard]] const FishData* GetSpecies(const std::string& russianName) const;

    /// For tests and tools that bring records of their own.
    LocationData& AddLocation(LocationData location);
    FishData& AddSpecies(FishData species);
    BaitData& AddBait(BaitData bait);

private:
    void ReadSpecies(const engine::Json& fish);
    void ReadLocalWeights(const engine::Json& base);
    void ReadLocation(const engine::Json& spot, const engine::Json& shapes);
    const BaitData& BaitNamed(const std::string& name);

    std::vector<std::unique_ptr<LocationData>> locations_;
    std::vector<std::unique_ptr<FishData>> species_;
    /// Species that grow lighter or heavier at some base, by its id and their name.
    std::map<std::pair<int, std::string>, std::unique_ptr<FishData>> localSpecies_;
    std::vector<std::unique_ptr<BaitData>> baits_;
};

} // namespace game
