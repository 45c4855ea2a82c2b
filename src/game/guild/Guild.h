#pragma once

#include "engine/base/Json.h"
#include "game/records/Enums.h"

#include <memory>
#include <string>
#include <vector>

namespace game {

enum class GuildInviteType { InviteOnly = 0, Level = 1 };

/// An emblem on two patterns in four colours, as `#RRGGBBAA`.
struct GuildFlag {
    int Emblem = 0;
    int Bg1 = 0;
    int Bg2 = 0;
    std::string FirstColor;
    std::string SecondColor;
    std::string ThirdColor;
    std::string FourthColor;

    /// From a server row's "emblem", "bg1", "bg2", "first_color" to "fourth_color".
    static GuildFlag FromRow(const engine::Json& row);
    /// The form in which the server stores it.
    [[nodiscard]] std::string ToJSON() const;
};

struct GuildMembership {
    std::string PlayerName;
    int PlayerLevel = 0;
    game::PlayerTitle PlayerTitle{};
    std::string PlayerId;
    int PlayerRole = 0; // 0 is the creator
    int GuildPoints = 0;
    int DonateGold = 0;
    float WeeklyTaskProgression = 0;
    std::string LastEntrance;

    void GetData(const engine::Json& member);
};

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

struct GuildWeeklyTask {
    GuildWeeklyTaskType Type{};
    float WeightLessThan = 0;
    float WeightMoreThan = 0;
    float Weight = 0;
    float MinWeight = 0;
    float MaxWeight = 0;
    int Count = 0;
    int Reward = 0;
    float CurrentValue = 0;

    void GetData(const engine::Json& task);
};

struct GuildLeaderboardData {
    int Position = 0; // counted from 1
    std::string Name;
    int Id = 0;
    GuildFlag Flag;
    int GuildPoints = 0;
    int Percentile = 0;
    int MaxPlayers = 0;
    float PlayerActivity = 0;
};

/// A group of players with a flag, a treasury and a weekly challenge, as the server described it last.
struct Guild {
    int Id = 0;
    std::string Name;
    std::string DailyMessage;
    GuildInviteType InviteType{};
    std::string Description;
    GuildFlag Flag;
    std::vector<std::shared_ptr<GuildMembership>> Memberships;
    std::vector<std::shared_ptr<GuildMembership>> SortedByPointsMemberships;
    int MaxPlayers = 0;
    std::vector<std::string> LastMessages; // newest first
    int Percentile = 0;
    int Rank = 0; // the level a player needs to join
    int GuildPoints = 0;
    int Balance = 0;
    std::shared_ptr<GuildWeeklyTask> WeeklyTask;
    int WeeklyTaskNum = 0;
    int Place = 0;
    int DaysToUpdate = 0;

    /// Gold that founding a guild costs.
    static constexpr float kPrice = 20;

    /// Fills this record from the server's guild object.
    void GetData(const engine::Json& guild);
};

} // namespace game
