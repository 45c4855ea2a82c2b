#pragma once

#include "engine/base/Event.h"
#include "game/guild/Guild.h"
#include "game/net/ICloudHandler.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game::GameLogic::Clouds::Tables {

/// The player's guild, others' guilds and their ranking.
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

    /// As the server ranked the guilds last.
    std::vector<GuildLeaderboardData> Leaderboard;

    engine::Event<> OnLeaderBoardReceived;
    /// `Player::Guild` is new, or the player has none.
    engine::Event<> OnPlayerGuildInfoReceived;
    engine::Event<const game::Guild&> OnAnotherGuildInfoReceived;
    engine::Event<> OnGuildCreated;
    /// The name is taken.
    engine::Event<> OnGuildAlreadyExist;
    /// Whether the player has a guild may have changed.
    engine::Event<> OnMembershipChanged;

    void DataHandler(const engine::Json& data) override;

    static void GetGuildLeaderBoard();
    static void GetGuild(int guildId);
    static void CreateGuild(const std::string& name, const std::string& description);
    static void DeleteGuild(int guildId);
    /// Sends what the player's guild record says now.
    static void UpdateGuildData();
    static void GetAnotherGuildInfo(int guildId);
    static void Donate(int gold);
    void JoinGuild(int guildId);
    static void LeaveGuild(int guildId, std::int64_t playerId, const std::string& playerName);
    static void UpdateRole(int guildId, std::int64_t playerId, int role);
    static void UpgradeGuild(int guildId, int price);

private:
    void HandleLeaderboard(const engine::Json& data);
    void HandleCreated(const engine::Json& data);
    void HandleOwnGuild(const engine::Json& data);
};

} // namespace game::GameLogic::Clouds::Tables
