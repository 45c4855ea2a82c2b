#pragma once

#include "engine/base/Event.h"
#include "game/records/Records.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

struct CaughtFish;
struct FishData;

/// The player's keep net. Every change is sent to the server's table of fish, which fills it after the login.
class FishCage {
public:
    static constexpr int kSmallestCapacity = 25;

    std::vector<SFData> Fishes;
    int MaxFishes = kSmallestCapacity;

    /// The fish as it is kept; null when the net is full. Without a species record it is never a trophy.
    const SFData* AddFish(const CaughtFish& fish, const FishData* species);
    void RemoveFish(std::int64_t id);
    void RemoveFishes(const std::vector<std::int64_t>& ids);
    /// Back into the water, for some experience.
    void Release(std::int64_t id);
    void SetBlocked(std::int64_t id, bool isBlocked);
    /// The server confirmed a new fish under its own number.
    void ReplaceId(std::int64_t oldId, std::int64_t newId);

    /// Null when there is none.
    [[nodiscard]] SFData* GetFishById(std::int64_t id);
    /// "12/25"
    [[nodiscard]] std::string GetFishCount() const;
    [[nodiscard]] int GetFishCountAll() const { return static_cast<int>(Fishes.size()); }
    [[nodiscard]] int GetFishCountWithBeautifulWeight() const;
    [[nodiscard]] int GetFishCountWithEstimated() const;

    /// Works out the capacity from keep nets owned, VIP status and skill.
    void SetFishCageMaxFishes();

    /// The number of fish or the capacity.
    engine::Event<> OnFishCountChanged;

private:
    std::vector<std::int64_t> unconfirmed_;        // sent, but the server's number is not known yet
    std::vector<std::int64_t> removedUnconfirmed_; // gone before it was
};

/// A fish that came within a tenth of the species' largest weight is a trophy.
[[nodiscard]] float TrophyWeight(const FishData& species);

/// Questions about a kept fish.
[[nodiscard]] bool IsEstimated(const SFData& fish);
[[nodiscard]] bool IsBeautifulWeight(const SFData& fish);
[[nodiscard]] bool IsWorldRecord(const SFData& fish);
[[nodiscard]] bool IsPersonalRecord(const SFData& fish);
[[nodiscard]] std::string GetTranslatedName(const SFData& fish);

} // namespace game
