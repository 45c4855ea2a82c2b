#pragma once

#include "game/net/ICloudHandler.h"

#include <cstdint>
#include <string>

namespace game::GameLogic::Clouds::Tables {

/// The server's table of guilds. What it says goes to `GuildSystem`.
class Guilds : public ICloudHandler {
public:
    enum class GuildsCloudTypes {
        Leaderboard = 0,
        Guild = 1,
        AnotherGuild = 2,
        Donate = 3,
        DonateSuccess = 4,
        DonateBad = 5,
        Player = 6,
        GuildUpgrade = 7
    };
    enum class GuildPlayersCommand { Enter = 0, Leave = 1, UpdateRole = 2, UpdatePoints = 3 };

    /// Founding a guild costs gold.
    static bool IsPayment(const engine::Json& reply);
    void DataHandler(const engine::Json& data) override;

    static void GetGuildLeaderBoard();
    static void GetGuild(int guildId);
    static void CreateGuild(const std::string& name, const std::string& description);
    static void DeleteGuild(int guildId);
    /// Sends what the player's guild record says now.
    static void UpdateGuildData();
    static void GetAnotherGuildInfo(int guildId);
    static void Donate(int gold);
    static void JoinGuild(int guildId);
    static void LeaveGuild(int guildId, std::int64_t playerId, const std::string& playerName);
    static void UpdateRole(int guildId, std::int64_t playerId, int role);
    static void UpgradeGuild(int guildId, int price);
};

} // namespace game::GameLogic::Clouds::Tables
