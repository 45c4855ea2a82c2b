/*
 * Values the fish in the player's keep net and sells them, either all of one sort or a single fish
 * for an order. A sale picks the fish, works out the price, removes them and only then credits the
 * player. `Sell` does the first three steps, and the public sales add the money, the report and
 * the event. Blocked fish are left out everywhere. Orders are kept as row numbers in the save
 * record and have prices of their own, without guild, skill or VIP bonuses.
 */
#include "game/economy/FishSales.h"

#include "engine/scene/Scene.h"
#include "game/core/Shortcuts.h"
#include "game/economy/FishTargets.h"
#include "game/fishing/IGuildBonuses.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/platform/AnalyticsKinds.h"
#include "game/platform/GameAnalyticsSystem.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/PlayerSkillsSystem.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <cmath>

namespace game {

namespace {

constexpr float kSilverPerKilogram = 2;
constexpr float kExpensiveFactor = 10;
constexpr float kExpensiveBase = 50;
constexpr float kOwnedBaseFactor = 1.1f;
constexpr float kVipFactor = 1.25f;

/// An order pays so much for each unit of a species' value, up to a value.
struct OrderPrice {
    float below;
    float factor;
};
// Has to stay sorted by `below`, since the first entry above the value is taken. The limits are
// exclusive: a value of 10 already belongs to the third entry.
constexpr OrderPrice kOrderPrices[] = {{1, 50}, {10, 15}, {50, 3}};
constexpr float kLargestOrderFactor = 2;

/// Fish from a base that belongs to the player's guild bring more while the player is there.
class OwnershipBonus {
public:
    OwnershipBonus() {
        const Player& player = LocalPlayer();
        if (player.CurrentBase && player.GuildBonuses && player.IsInGuild() &&
            player.GuildBonuses->IsGuildBaseOwner())
            base_ = player.CurrentBase->Id;
    }
    [[nodiscard]] float For(const SFData& fish) const { return fish.Base == base_ ? kOwnedBaseFactor : 1; }

private:
    // Stays -1 without an owned base and then matches no fish, as long as base ids aren't
    // negative.
    int base_ = -1;
};

void Report(const char* currency, int amount, const char* item) {
    if (auto* analytics = GameAnalyticsSystem::Instance(); analytics && amount > 0)
        analytics->NewResourceEvent(ResourceFlow::Source, currency, static_cast<float>(amount), "FishSale",
                                    item);
}

// For silver only. A sale of 0 sends no resource event, but still reaches the achievements.
void Earn(int silver, const char* item) {
    LocalPlayer().SetMoney(LocalPlayer().Money() + silver);
    Report("silver", silver, item);
    Game::Instance()->OnAchievementProgress(AchievementType::MoneyEarned, silver);
}

// The first free fish of the name is taken, whatever its weight. The pointer leads into the keep
// net and must not be used after a fish has been removed.
const SFData* FindForOrder(const std::string& name) {
    for (const SFData& fish : LocalPlayer().FishCage().Fishes)
        if (!fish.IsBlocked && fish.Name == name)
            return &fish;
    return nullptr;
}

// Row 0 stands for no fish and gives an empty name.
std::string NameAt(int row) {
    return row > 0 ? FishingSystem::Instance()->GetFishNameByIndex(row) : std::string();
}

} // namespace

// The sorts overlap: `Cheap` takes every fish that isn't blocked, also rare and expensive ones. An
// expensive fish must weigh more than its estimate, not just as much. The pointers hold until the
// keep net changes.
std::vector<const SFData*> FishSales::FishesFor(SellType type) const {
    std::vector<const SFData*> fishes;
    for (const SFData& fish : LocalPlayer().FishCage().Fishes) {
        const bool isWanted =
            type == SellType::Cheap || (type == SellType::Rare && IsBeautifulWeight(fish)) ||
            (type == SellType::Expensive && IsEstimated(fish) && fish.Weight > fish.Estimated);
        if (isWanted && !fish.IsBlocked)
            fishes.push_back(&fish);
    }
    return fishes;
}

float FishSales::GetPriceOfSell(SellType type) const {
    const OwnershipBonus bonus;
    switch (type) {
    case SellType::Rare:
        // One gold for each fish; neither weight nor bonuses matter.
        return static_cast<float>(FishesFor(type).size());
    case SellType::Cheap: {
        float sum = 0;
        for (const SFData* fish : FishesFor(type))
            sum += kSilverPerKilogram * fish->Weight * bonus.For(*fish);
        return static_cast<float>(ApplyBonuses(sum, SkillType::Merchant));
    }
    case SellType::Expensive: {
        int sum = 0;
        // Each fish is cut to whole silver before it is added. One of 3 kg brings 2 * 3 * 10 + 50
        // = 110, or 121 from an owned base. With a 10 percent bonus that becomes 133, and with VIP
        // 166.
        for (const SFData* fish : FishesFor(type))
            sum +=
                static_cast<int>(static_cast<float>(GetFishPriceExpensive(fish->Weight)) * bonus.For(*fish));
        int price = ApplyBonuses(static_cast<float>(sum), SkillType::Merchant);
        ApplyVipBonus(price);
        return static_cast<float>(price);
    }
    }
    // Reached only by a value that is none of the three sorts.
    return -1;
}

int FishSales::GetFishPriceExpensive(float weight) {
    return static_cast<int>(kSilverPerKilogram * weight * kExpensiveFactor + kExpensiveBase);
}

int FishSales::ApplyBonuses(float money, SkillType skill) {
    const float percent = LocalPlayer().GuildBonus(skill) + PlayerSkillsSystem::FinalValue(skill);
    // Rounds to the nearest whole number, by default with halves going to the even one: without a
    // bonus 2.5 becomes 2. The VIP bonus cuts the fraction off instead.
    return static_cast<int>(std::nearbyint((percent * 0.01f + 1) * money));
}

void FishSales::ApplyVipBonus(int& money) {
    if (Saved().IsVIP)
        money = static_cast<int>(static_cast<float>(money) * kVipFactor);
}

FishSales::Sale FishSales::Sell(SellType type) {
    std::vector<std::int64_t> ids;
    // Ids are collected because the pointers don't outlast the removal.
    for (const SFData* fish : FishesFor(type))
        ids.push_back(fish->Id);
    if (ids.empty())
        return {};
    // The price has to be taken before the removal, as `GetPriceOfSell` looks through the keep net
    // again.
    const Sale sale{static_cast<int>(GetPriceOfSell(type)), static_cast<int>(ids.size())};
    LocalPlayer().FishCage().RemoveFishes(ids);
    return sale;
}

FishSales::Sale FishSales::SellRareFishes() {
    const Sale sale = Sell(SellType::Rare);
    // The count tells whether anything was sold, not the amount: a single cheap fish of 0.1 kg
    // makes 0.2 and is rounded to 0.
    if (sale.Count == 0)
        return sale;
    LocalPlayer().SetGold(LocalPlayer().Gold() + static_cast<float>(sale.Amount));
    Report("gold", sale.Amount, "rareFish");
    OnRareFishSelled();
    return sale;
}

FishSales::Sale FishSales::SellExpensiveFishes() {
    const Sale sale = Sell(SellType::Expensive);
    if (sale.Count > 0)
        Earn(sale.Amount, "largeFish");
    return sale;
}

FishSales::Sale FishSales::SellCheapFishes() {
    const Sale sale = Sell(SellType::Cheap);
    if (sale.Count > 0)
        Earn(sale.Amount, "smallFish");
    return sale;
}

// A value of 5 falls under the limit of 10 and pays 5 * 15 = 75. A value of 100 is past all limits
// and pays 100 * 2 = 200. Tiny values still bring 1 silver.
int FishSales::GetTargetPrice(int row) const {
    const float value = FishingSystem::Instance()->Fishes().OrderValue(row);
    float factor = kLargestOrderFactor;
    for (const OrderPrice& price : kOrderPrices) {
        if (value < price.below) {
            factor = price.factor;
            break;
        }
    }
    return std::max(1, static_cast<int>(value * factor));
}

// Sells one fish, even if more of the species are there. The order isn't replaced here;
// `CreateNewTargetFish` does that.
FishSales::Sale FishSales::FishSaleTarget(int row) {
    const SFData* fish = FindForOrder(NameAt(row));
    if (!fish)
        return {};
    const int amount = GetTargetPrice(row);
    LocalPlayer().FishCage().RemoveFish(fish->Id);
    Earn(amount, "targetFish");
    return {amount, 1};
}

int FishSales::OrderedFish(int position) {
    const auto& saved = Saved();
    const int rows[] = {saved.FishTarget1, saved.FishTarget2, saved.FishTarget3, saved.FishTarget4};
    // Positions count from 1 and aren't checked, so the caller must pass 1 to 4.
    return rows[position - 1];
}

void FishSales::CreateNewTargetFish(int position) {
    // Starts at 1 because row 0 means no fish, see `NameAt`.
    const int row =
        engine::Scene::Current()->GetRandom().Range(1, FishingSystem::Instance()->Fishes().Rows());
    auto& saved = OrvexSDK::Saves()->StoredData;
    // Pointers to the four fields let the position choose which one is written.
    int* const targets[] = {&saved.FishTarget1, &saved.FishTarget2, &saved.FishTarget3, &saved.FishTarget4};
    if (position >= 1 && position <= static_cast<int>(std::size(targets)))
        *targets[position - 1] = row;
    FishTargets::UpdateFishTarget(position, row);
}

bool FishSales::IsHaveFishTarget(int row) const {
    return IsHaveFishTarget(NameAt(row));
}
// A blocked fish doesn't count, so a yes means that `FishSaleTarget` would find a fish too.
bool FishSales::IsHaveFishTarget(const std::string& fishName) const {
    return FindForOrder(fishName) != nullptr;
}

} // namespace game
