/*
 * Turns three JSON tables into linked records of species, baits and places. The order in Load
 * matters: local weights are copies of species already read, and places look up both, preferring
 * the local copy. Records point at each other with plain pointers, which stay valid because each
 * one lives in its own heap allocation and doesn't move when a vector grows. An entry that names
 * an unknown species is logged and skipped, and the rest of its table is still read.
 */
#include "game/world/WorldData.h"

#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

#include <algorithm>

namespace game {

namespace {

using engine::Json;
using engine::Vec2;
namespace json = engine::json;

constexpr const char* kSpecies = "tables/species.json";
constexpr const char* kSpots = "tables/spots.json"; // who lives where
constexpr const char* kShapes = "places.json";      // border, depths and snags, from the art tool
constexpr std::size_t kDepths = field::kCells * field::kCells;

// A file that can't be read and one that doesn't parse end alike: an error in the log and a
// default Json, so Load goes on with the other tables.
Json ReadJson(const engine::Files& files, const char* path) {
    const auto text = files.Read(path);
    auto parsed = text ? json::Parse(*text) : std::nullopt;
    if (!parsed)
        engine::Log::Error(std::string("The world lacks its table ") + path);
    return parsed.value_or(Json());
}

Vec2 ToVec2(const Json& pair) {
    return {json::ToFloat(json::At(pair, 0)), json::ToFloat(json::At(pair, 1))};
}

FishWeight ToWeight(const Json& range) {
    return {json::ToFloat(json::At(range, "Min")), json::ToFloat(json::At(range, "Max"))};
}

void ReadShape(const Json& shape, LocationData& location) {
    location.BorderData = {ToVec2(json::At(shape, "leftUp")), ToVec2(json::At(shape, "leftDown")),
                           ToVec2(json::At(shape, "rightUp")), ToVec2(json::At(shape, "rightDown")),
                           ToVec2(json::At(shape, "center"))};
    for (const Json& cell : json::At(shape, "snags"))
        location.HookPoints.push_back(ToVec2(cell));
    for (const Json& point : json::At(shape, "shoreline"))
        location.Shoreline.push_back(ToVec2(point));
    for (const Json& box : json::At(shape, "obstacles")) {
        // The table gives two opposite corners, the record keeps a corner and a size: (1, 2) and
        // (4, 6) become {1, 2, 3, 4}.
        const Vec2 low = ToVec2(json::At(box, 0)), high = ToVec2(json::At(box, 1));
        location.Obstacles.push_back({low.x, low.y, high.x - low.x, high.y - low.y});
    }
    const Json& depths = json::At(shape, "depths");
    if (depths.size() != kDepths)
        engine::Log::Error("Wrong number of depths: " + location.Name);
    // The loop runs over kDepths whatever the table's size, so surplus values are ignored.
    for (std::size_t i = 0; i < kDepths; ++i)
        location.DepthMap[i] = json::ToInt(json::At(depths, i));
}

} // namespace

void WorldData::Created() {
    Load(GetScene().GetFiles());
}

void WorldData::Load(const engine::Files& files) {
    // The old records die here, so pointers got from the lookups must not be kept across a Load.
    locations_.clear();
    species_.clear();
    localSpecies_.clear();
    baits_.clear();
    const Json species = ReadJson(files, kSpecies);
    const Json spots = ReadJson(files, kSpots);
    const Json shapes = ReadJson(files, kShapes);
    for (const Json& fish : species)
        ReadSpecies(fish);
    for (const Json& base : json::At(spots, "LocalWeights"))
        ReadLocalWeights(base);
    for (const Json& spot : json::At(spots, "Spots"))
        ReadLocation(spot, shapes);
}

void WorldData::ReadSpecies(const Json& fish) {
    FishData species;
    species.Name = json::ToText(json::At(fish, "Name"));
    species.LatinName = json::ToText(json::At(fish, "LatinName"));
    species.FoodType = static_cast<FishFoodType>(json::ToInt(json::At(fish, "FoodType")));
    species.FishWeight = ToWeight(json::At(fish, "FishWeight"));
    species.Stamina = json::ToFloat(json::At(fish, "Stamina"), 1);
    // One index serves both lists, so DesiredDepth must have no fewer entries than NibbleActivity.
    for (std::size_t i = 0; i < species.NibbleActivity.size(); ++i) {
        species.NibbleActivity[i] = json::ToFloat(json::At(json::At(fish, "NibbleActivity"), i));
        species.DesiredDepth[i] = json::ToBool(json::At(json::At(fish, "DesiredDepth"), i));
    }
    // The species keeps the address of a bait owned by baits_, so all species that name the same
    // bait can share one record.
    for (const Json& bait : json::At(fish, "Baits"))
        species.Baits.push_back(&BaitNamed(json::ToText(bait)));
    AddSpecies(std::move(species));
}

// Makes a copy of the common species for each fish listed at a base and changes nothing but its
// weight. The common record stays as it is for the other bases.
void WorldData::ReadLocalWeights(const Json& base) {
    const int baseId = json::ToInt(json::At(base, "BaseId"));
    for (const auto& [name, weight] : json::At(base, "Fishes").items()) {
        const FishData* species = GetSpecies(name);
        if (!species) {
            engine::Log::Warning("Unknown species with a local weight: " + name);
            continue;
        }
        auto local = std::make_unique<FishData>(*species);
        local->FishWeight = ToWeight(weight);
        // A second entry for the same base and name replaces the first and destroys it. That is
        // harmless only while no place points at these copies yet, hence before the spots are
        // read.
        localSpecies_[{baseId, name}] = std::move(local);
    }
}

void WorldData::ReadLocation(const Json& spot, const Json& shapes) {
    LocationData location;
    location.BaseId = json::ToInt(json::At(spot, "BaseId"));
    location.LocationId = json::ToInt(json::At(spot, "LocationId"));
    location.Name = json::ToText(json::At(spot, "Name"));
    location.FloaterMinMaxSize = ToVec2(json::At(spot, "FloaterMinMaxSize"));
    for (const Json& setting : json::At(spot, "FishSettings")) {
        const std::string name = json::ToText(json::At(setting, "Name"));
        const auto local = localSpecies_.find({location.BaseId, name});
        // The base's own copy wins over the common species. If base 2 has a weight for a fish and
        // base 3 has none, places at base 2 point at the copy and places at base 3 at the common
        // record.
        const FishData* species = local == localSpecies_.end() ? GetSpecies(name) : local->second.get();
        if (!species) {
            engine::Log::Warning("Unknown species at " + location.Name + ": " + name);
            continue;
        }
        location.Fishes.push_back(species);
        // Fishes and FishSettings grow together, so the same index means the same fish in both. A
        // setting without a FishSize counts as 100.
        location.FishSettings.push_back({species, json::ToInt(json::At(setting, "FishQTY")),
                                         json::ToInt(json::At(setting, "FishSize"), 100)});
    }
    // Shapes come from another table and are matched by both ids, since a spot's number alone may
    // occur at several bases.
    const auto shape = std::find_if(shapes.begin(), shapes.end(), [&](const Json& candidate) {
        return json::ToInt(json::At(candidate, "base")) == location.BaseId &&
               json::ToInt(json::At(candidate, "spot")) == location.LocationId;
    });
    if (shape == shapes.end()) {
        engine::Log::Error("A place without a shape: " + location.Name);
        // Without a shape the place is dropped altogether, even though its fish have been read.
        return;
    }
    ReadShape(*shape, location);
    AddLocation(std::move(location));
}

// Finds a bait by its NameEng or adds a record made from the name alone, so the tables need no
// separate list of baits.
const BaitData& WorldData::BaitNamed(const std::string& name) {
    const auto found =
        std::find_if(baits_.begin(), baits_.end(), [&](const auto& bait) { return bait->NameEng == name; });
    return found != baits_.end() ? **found : AddBait({name});
}

// Goes through the places in the order they were added, so with duplicate ids the first one wins.
const LocationData* WorldData::GetLocationData(int baseId, int locationId) const {
    for (const auto& location : locations_)
        if (location->BaseId == baseId && location->LocationId == locationId)
            return location.get();
    return nullptr;
}

const LocationData* WorldData::GetLocationData(const std::string& name) const {
    for (const auto& location : locations_)
        if (location->Name == name)
            return location.get();
    return nullptr;
}

// Searches the common species and never the local copies; ReadLocalWeights and ReadLocation rely
// on that.
const FishData* WorldData::GetSpecies(const std::string& russianName) const {
    for (const auto& species : species_)
        if (species->Name == russianName)
            return species.get();
    return nullptr;
}

LocationData& WorldData::AddLocation(LocationData location) {
    // The reference points into the record's own allocation, so it survives later additions and
    // ends with the next Load.
    return *locations_.emplace_back(std::make_unique<LocationData>(std::move(location)));
}
FishData& WorldData::AddSpecies(FishData species) {
    return *species_.emplace_back(std::make_unique<FishData>(std::move(species)));
}
BaitData& WorldData::AddBait(BaitData bait) {
    return *baits_.emplace_back(std::make_unique<BaitData>(std::move(bait)));
}

} // namespace game
