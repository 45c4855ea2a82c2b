#pragma once

#include "engine/base/Event.h"
#include "game/records/Enums.h"

#include <string>
#include <vector>

namespace game {

struct SFData;

/// Turns the fish of the keep net into money: three sales in bulk and four orders for one species each. Has
/// no state of its own; `Game` owns the only one and the sale screens call it.
class FishSales {
public:
    enum class SellType { Rare = 0, Expensive = 1, Cheap = 2 };

    struct Sale {
        int Amount = 0; // silver; gold for rare fish
        int Count = 0;
        friend bool operator==(const Sale&, const Sale&) = default;
    };

    /// -1 for an unknown kind.
    [[nodiscard]] float GetPriceOfSell(SellType type) const;
    Sale SellRareFishes();
    Sale SellExpensiveFishes();
    Sale SellCheapFishes();

    /// Orders name their species by its row in the fish table, counted from 1. There are four, from 1 to 4.
    [[nodiscard]] static int OrderedFish(int position);
    [[nodiscard]] int GetTargetPrice(int row) const;
    /// Sells one fish; a count of 0 when there is none to sell.
    Sale FishSaleTarget(int row);
    /// Draws a new species for one of the orders.
    void CreateNewTargetFish(int position);
    [[nodiscard]] bool IsHaveFishTarget(int row) const;
    [[nodiscard]] bool IsHaveFishTarget(const std::string& fishName) const;

    [[nodiscard]] static int ApplyBonuses(float money, SkillType skill);
    static void ApplyVipBonus(int& money);
    /// What a large fish of this weight brings before any bonus.
    [[nodiscard]] static int GetFishPriceExpensive(float weight);

    engine::Event<> OnRareFishSelled;

private:
    [[nodiscard]] std::vector<const SFData*> FishesFor(SellType type) const;
    /// Takes the fish out of the net; the caller pays.
    Sale Sell(SellType type);
};

} // namespace game
