#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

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

    // What shops write about it, in the player's language. The row doesn't know its table: its number comes
    // along.
    /// What `ChangedValue` says: "Power".
    [[nodiscard]] static std::string GetPreFix(int currentTypeIndex);
    /// The unit of `ChangedValue`, with the blank before it.
    [[nodiscard]] static std::string GetPostFix(int currentTypeIndex);
    [[nodiscard]] std::string GetDescription(int currentTypeIndex) const;
    /// The rod sets it suits; empty when that needs no saying.
    [[nodiscard]] static std::string GetCanSetDescription(int currentTypeIndex);
    /// "float@bottom" gives the shown names of both.
    [[nodiscard]] static std::vector<std::string> GetRodTypesNames(std::string_view rodTypes);
    [[nodiscard]] static std::string TranslateRodType(std::string_view rodTypeName);
    /// How a bait can be made.
    [[nodiscard]] std::string CraftDescription() const;
    /// Of hooks: "0.5%".
    [[nodiscard]] std::string EscapeChance() const;
    /// "Spoon-2" with its first word translated.
    [[nodiscard]] std::string GetSpinningBaitName() const;
    [[nodiscard]] std::string ToString() const { return "Name: " + Name; }
};

} // namespace game
