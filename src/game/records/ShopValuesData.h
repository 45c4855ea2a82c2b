#pragma once

#include <memory>
#include <string>

namespace engine {
class Sprite;
}

namespace game {

/// One kind of tackle, as a row of an equipment table describes it.
struct ShopValuesData {
    std::string Name; // the key everywhere
    std::string NameView;
    int ChangedValue = 0; // kilograms of rods and lines, percent of reels, pieces of all else
    int Price = 0;        // silver; -1: sold for gold only
    float PriceGold = 0;
    std::string RodTypes; // "float", "spinning" or "bottom"
    bool IsCanCraft = false;
    bool IsCanMake = false;
    float FishWeightMultiplier = 0;
    float FishNibbleMultiplier = 0;
    std::string Description; // of hooks: the chance of disruption in percent
    std::shared_ptr<engine::Sprite> Sprite;
    float Chance = 0;
};

} // namespace game
