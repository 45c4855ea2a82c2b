#pragma once

#include "engine/base/Json.h"
#include "game/guild/GuildWeeklyTask.h"
#include "game/records/Enums.h"

#include <memory>
#include <string>
#include <vector>

namespace game {

enum class GuildInviteType { InviteOnly = 0, Level = 1 };
/// How a guild stands among all others.
enum class GuildPercentileType { Bronze, Silver, Gold, Platinum };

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
    int PlayerRole = 0; // position in `GuildSystem::TranslatedRoles`
    int GuildPoints = 0;
    int DonateGold = 0;
    float WeeklyTaskProgression = 0;
    std::string LastEntrance;

    void GetData(const engine::Json& member);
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
    /// Of each upgrade.
    static constexpr int kNewPlaces = 5;
    static constexpr int kCreatorRole = 0;

    /// Fills this record from the server's guild object.
    void GetData(const engine::Json& guild);
    /// With members of its own; the challenge stays the same one.
    [[nodiscard]] Guild Copy() const;

    /// -1 for somebody who is no member.
    [[nodiscard]] int GetRole(const std::string& playerId) const;
    [[nodiscard]] bool IsCurrentUserCanEditingGuildData() const;
    [[nodiscard]] bool HasRoom() const { return static_cast<int>(Memberships.size()) < MaxPlayers; }
    /// Whether a player of this level may join without an invitation.
    [[nodiscard]] bool IsOpenTo(int level) const {
        return InviteType == GuildInviteType::Level && Rank <= level && HasRoom();
    }
    /// The bonus in percent that members get on a skill.
    [[nodiscard]] int GetRewardValue(SkillType skill) const;
    /// Whether all three waters of the player's base are the guild's.
    [[nodiscard]] bool IsGuildBaseOwner() const;
    [[nodiscard]] bool IsGuildLocationOwner() const;
    /// Of five more places, from the guild's gold.
    [[nodiscard]] int GetGuildUpgradePrice() const { return MaxPlayers * 4 + 20; }

    // --- what the player does in the own guild. `GuildSystem` tells what came of it. ---
    void Donate(int gold);
    void Upgrade();
    /// The last one takes the guild along. This record is empty afterwards.
    void Leave();
    static void InviteToGuild(const std::string& playerId);
    static void SendGuildUsedBait();

    /// The list by points follows the list of members.
    void SortMembers();
};

} // namespace game
