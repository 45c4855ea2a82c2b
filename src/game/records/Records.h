#pragma once

#include "game/Namespaces.h"
#include "game/records/Enums.h"

#include <cstdint>
#include <string>

/// Plain records that are kept in the player's save and shared by several systems. `Visit` names the members
/// in the order of their stored form: see `game/core/RecordJson.h`.
namespace game {

struct QuestData {
    QuestDailyType DailyType{};
    QuestWeeklyType WeeklyType{};
    float CurrentValue = 0;
    float TargetValue = 0;
    std::string StartTime;
    std::string FinishTime;
    std::string TargetFishName;
    std::string TargetFishNameEng;
    std::string TargetBaitName;
    std::string TargetBaitNameRu;
    int Reward = 0;
    bool IsCompleted = false;

    /// The task in the player's language, for the windows of the quests.
    [[nodiscard]] std::string ToString() const;
    /// The same in one line with the progress.
    [[nodiscard]] std::string LocToString() const;

    template <typename Visitor>
    void Visit(Visitor&& visit) {
        visit("DailyType", DailyType);
        visit("WeeklyType", WeeklyType);
        visit("CurrentValue", CurrentValue);
        visit("TargetValue", TargetValue);
        visit("StartTime", StartTime);
        visit("FinishTime", FinishTime);
        visit("TargetFishName", TargetFishName);
        visit("TargetFishNameEng", TargetFishNameEng);
        visit("TargetBaitName", TargetBaitName);
        visit("TargetBaitNameRu", TargetBaitNameRu);
        visit("Reward", Reward);
        visit("IsCompleted", IsCompleted);
    }
};

/// One step of the rewarded adverts.
struct RewardAdStat {
    int CurrentValue = 0;
    int TargetValue = 0;
    int Reward = 0;

    template <typename Visitor>
    void Visit(Visitor&& visit) {
        visit("CurrentValue", CurrentValue);
        visit("TargetValue", TargetValue);
        visit("Reward", Reward);
    }
};

/// An achievement with seven levels.
struct AchievementDataV2 {
    std::string Description;
    std::string Name;
    AchievementType Type{};
    AchievementScaleTargetValue ScaleTargetValue{};
    int Level = 0;
    int Reward = 0;
    int CurrentValue = 0;
    int TargetValue = 0;
    std::string TargetValues; // seven targets joined by "|"
    bool IsCompleted = false;

    /// Silver for the present level.
    [[nodiscard]] int GetReward() const;

    template <typename Visitor>
    void Visit(Visitor&& visit) {
        visit("Description", Description);
        visit("Name", Name);
        visit("Type", Type);
        visit("ScaleTargetValue", ScaleTargetValue);
        visit("Level", Level);
        visit("Reward", Reward);
        visit("CurrentValue", CurrentValue);
        visit("TargetValue", TargetValue);
        visit("TargetValues", TargetValues);
        visit("IsCompleted", IsCompleted);
    }
};

/// The earlier form of an achievement, without levels.
struct AchievementData {
    std::string Description;
    std::string Name;
    AchievementType Type{};
    int Reward = 0;
    int CurrentValue = 0;
    int TargetValue = 0;
    bool IsCompleted = false;

    template <typename Visitor>
    void Visit(Visitor&& visit) {
        visit("Description", Description);
        visit("Name", Name);
        visit("Type", Type);
        visit("Reward", Reward);
        visit("CurrentValue", CurrentValue);
        visit("TargetValue", TargetValue);
        visit("IsCompleted", IsCompleted);
    }
};

/// An item of the inventory as it is stored.
struct InventorySaveData {
    std::string Name;
    int Value = 0; // of hooks and baits: how many are left
    int Count = 0; // the size of the pack; never changes
    int TackleId = -1;
    bool IsUsing = false;
    float Depreciation = 0;
    int Id = 0;
    int Fatigue = 0;

    template <typename Visitor>
    void Visit(Visitor&& visit) {
        visit("Name", Name);
        visit("Value", Value);
        visit("Count", Count);
        visit("TackleId", TackleId);
        visit("IsUsing", IsUsing);
        visit("Depreciation", Depreciation);
        visit("Id", Id);
        visit("Fatigue", Fatigue);
    }
};

/// A fish in the keep net.
struct SFData {
    std::int64_t Id = 0;
    std::string Name; // the species' Russian name
    int Base = 0;     // counted from 0
    int Location = 0;
    std::string Bait;
    float Weight = 0;
    float Estimated = 0; // the weight from which it is a trophy
    std::string CatchTime;
    game::RodType RodType{};
    bool IsBlocked = false;

    template <typename Visitor>
    void Visit(Visitor&& visit) {
        visit("Id", Id);
        visit("Name", Name);
        visit("Base", Base);
        visit("Location", Location);
        visit("Bait", Bait);
        visit("Weight", Weight);
        visit("Estimated", Estimated);
        visit("CatchTime", CatchTime);
        visit("RodType", RodType);
        visit("IsBlocked", IsBlocked);
    }
};

struct SkillData {
    SkillType Type{};
    int Level = 0;
    float Value = 0;

    template <typename Visitor>
    void Visit(Visitor&& visit) {
        visit("Type", Type);
        visit("Level", Level);
        visit("Value", Value);
    }
};

/// One of the player's daily tasks for the guild. An empty slot is kind 0 with count 0.
struct GuildTask {
    GuildTaskType Type{};
    GuildTaskDifficulty Difficulty{};
    std::string TargetName;
    std::string FishName;
    float Weight = 0;
    int Count = 0;
    int Reward = 0;
    float CurrentValue = 0;
    bool IsComplete = false;

    [[nodiscard]] bool IsEmptyTask() const { return Type == GuildTaskType::CatchFishCount && Count == 0; }
    void SetEmpty() {
        Type = GuildTaskType::CatchFishCount;
        Count = 0;
        IsComplete = false;
    }
    [[nodiscard]] bool IsCompleted() const; // the target is reached
    /// Pieces or kilograms.
    [[nodiscard]] float Target() const;
    /// The same task, however far it is.
    [[nodiscard]] bool Equals(const GuildTask& other) const;
    [[nodiscard]] std::string ToString() const;         // in lines, for a card
    [[nodiscard]] std::string ToStringWithoutN() const; // in one line
    [[nodiscard]] std::string ToLocGuildTask() const;   // in one line, with the progress

    template <typename Visitor>
    void Visit(Visitor&& visit) {
        visit("Type", Type);
        visit("Difficulty", Difficulty);
        visit("TargetName", TargetName);
        visit("FishName", FishName);
        visit("Weight", Weight);
        visit("Count", Count);
        visit("Reward", Reward);
        visit("CurrentValue", CurrentValue);
        visit("IsComplete", IsComplete);
    }
};

enum class DailyGiftType { Bait = 0, Money = 1, Gold = 2 };

struct DailyGift {
    int Day = 0;
    DailyGiftType Type{};
    std::string BaitName;
    int Count = 0;
    bool IsTaked = false;
    bool IsDailyGift = false;

    template <typename Visitor>
    void Visit(Visitor&& visit) {
        visit("Day", Day);
        visit("Type", Type);
        visit("BaitName", BaitName);
        visit("Count", Count);
        visit("IsTaked", IsTaked);
        visit("IsDailyGift", IsDailyGift);
    }
};

} // namespace game
