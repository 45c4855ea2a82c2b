#pragma once

#include "engine/base/Geometry.h"
#include "game/world/Constants.h"

#include <array>
#include <string>
#include <vector>

/// What the fishing world holds: species, baits and places. Written by hand and by the art tool, loaded once
/// by `WorldData`, which owns all of it; everyone else only reads.
namespace game {

enum class FishFoodType { Vegetation = 0, Meat = 1 };
enum class Depth { Surface = 0, Middle = 1, Bottom = 2, All = 3 };

/// In kilograms.
struct FishWeight {
    float Min = 0;
    float Max = 0;
};

/// Price, pack and effects of a bait stand in the equipment tables.
struct BaitData {
    std::string NameEng; // as in those tables, with "-1" where a bait comes in several grades
};

struct FishData {
    std::string Name; // Russian: the key of the species everywhere
    std::string LatinName;
    FishFoodType FoodType{};
    game::FishWeight FishWeight;
    float Stamina = 1;
    std::array<float, 4> NibbleActivity{}; // percent, by `TimeOfDay`
    std::array<bool, 4> DesiredDepth{};    // by `Depth`
    std::vector<const BaitData*> Baits;

    [[nodiscard]] std::string GetSpriteName() const { return Name + ".png"; }
    /// The four depth flags, for the log.
    [[nodiscard]] std::string GetDepths() const;
};

/// A species in one place.
struct LocationFishSettings {
    const game::FishData* FishData = nullptr;
    int FishQTY = 0;    // its weight when a species is drawn
    int FishSize = 100; // handed on to the server
};

/// The five corners of the water, in world units.
struct BorderData {
    engine::Vec2 LeftUp{-2, 4};
    engine::Vec2 LeftDown{-2, 2};
    engine::Vec2 RightUp{2, 4};
    engine::Vec2 RightDown{2, 2};
    engine::Vec2 Center{0, 4};
};

struct LocationData {
    int BaseId = 0;
    int LocationId = 0; // 1 to 3
    std::string Name;   // finds its `Location`
    game::BorderData BorderData;
    std::vector<int> DepthMap =
        std::vector<int>(field::kCells * field::kCells); // centimetres, column by column
    std::vector<engine::Vec2> Shoreline; // as drawn, from the left edge round the water to the right one
    std::vector<engine::Rect> Obstacles; // what stands in the water, from the lower left corner
    std::vector<const FishData*> Fishes;
    std::vector<LocationFishSettings> FishSettings;
    std::vector<engine::Vec2> HookPoints;       // cells where a lure snags
    engine::Vec2 FloaterMinMaxSize{0.6f, 1.3f}; // the float's scale far out and close by

    /// The three species of which there is most; those that come first win a tie.
    [[nodiscard]] std::vector<LocationFishSettings> GetTop3Fish() const;
    [[nodiscard]] int GetCurrentFishQTY() const;
    [[nodiscard]] std::string GetSpriteName() const;
};

} // namespace game
