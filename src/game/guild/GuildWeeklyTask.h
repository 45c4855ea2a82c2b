#pragma once

#include "engine/base/Json.h"

#include <string>

namespace game {

enum class GuildWeeklyTaskType {
    CatchFishCount = 0,
    CatchFishWeight = 1,
    UseBaitsCount = 2,
    CatchFishWeightLessThan = 3,
    CatchFishMinMaxWeight = 4,
    CatchFishWeightMoreThan = 5,
    CatchFishCountFloater = 6,
    CatchFishCountBottom = 7,
    CatchFishCountSpinning = 8
};

/// What a whole guild works on: one of the week's sixteen challenges. The server counts.
struct GuildWeeklyTask {
    static constexpr int kTasksInWeek = 16;

    GuildWeeklyTaskType Type{};
    float WeightLessThan = 0; // kilograms, as all weights
    float WeightMoreThan = 0;
    float Weight = 0;
    float MinWeight = 0;
    float MaxWeight = 0;
    int Count = 0;
    int Reward = 0;
    float CurrentValue = 0;

    void GetData(const engine::Json& task);

    /// The target: pieces or kilograms.
    [[nodiscard]] float GetValue() const;
    [[nodiscard]] std::string GetInfo() const; // numbers in white
    [[nodiscard]] std::string GetInfoWithoutColors() const;
    /// With the progress. `number`: which of the week's challenges it is.
    [[nodiscard]] std::string ToLocGuildTask(int number) const;
};

} // namespace game
