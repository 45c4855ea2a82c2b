#include "game/guild/Guilds.h"

#include "game/core/Audio.h"
#include "game/core/Shortcuts.h"
#include "game/net/CRUDType.h"
#include "game/net/CloudMessage.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/Players.h"

namespace game::GameLogic::Clouds::Tables {

using engine::Json;
using engine::json::At;
using engine::json::ToInt;

namespace {

constexpr int kNoGuild = -1;

void StoreGuildId(int guildId) {
    Saved().GuildId = guildId;
    Players::SetValue("guild_id", guildId);
}

template <typename... Fields>
void Send(Guilds::GuildsCloudTypes type, const Fields&... fields) {
    SendCloudMessage(Cloud::Packet::guildPacket, type, fields...);
}

} // namespace

void Guilds::DataHandler(const Json& data) {
    const auto operation = static_cast<CRUDType>(ToInt(At(data, "CRUDType")));
    switch (static_cast<GuildsCloudTypes>(ToInt(At(data, "GuildCloudTypes"), -1))) {
    case GuildsCloudTypes::Leaderboard:
        if (operation == CRUDType::Read)
            HandleLeaderboard(At(data, "Data"));
        return;
    case GuildsCloudTypes::Guild:
        if (operation == CRUDType::Create)
            HandleCreated(data);
        else if (operation == CRUDType::Read)
            HandleOwnGuild(data);
        return;
    case GuildsCloudTypes::AnotherGuild:
        if (const Json& guildData = At(data, "Data"); guildData.is_object()) {
            game::Guild guild;
            guild.GetData(guildData);
            OnAnotherGuildInfoReceived(guild);
        }
        return;
    default:
        return; // donations, members and upgrades are answered by the guild's own messages
    }
}

void Guilds::HandleLeaderboard(const Json& rows) {
    Leaderboard.clear();
    for (std::size_t i = 0; i < rows.size() && rows.is_array(); ++i) {
        const Json& row = rows[i];
        GuildLeaderboardData guild;
        guild.Position = static_cast<int>(i) + 1;
        guild.Name = engine::json::ToText(At(row, "name"));
        guild.Id = ToInt(At(row, "id"));
        guild.Flag = GuildFlag::FromRow(row);
        guild.GuildPoints = ToInt(At(row, "points"));
        guild.Percentile = ToInt(At(row, "percentile"));
        guild.MaxPlayers = ToInt(At(row, "max_players"));
        guild.PlayerActivity = engine::json::ToFloat(At(row, "player_activity"));
        Leaderboard.push_back(std::move(guild));
    }
    OnLeaderBoardReceived();
}

void Guilds::HandleCreated(const Json& data) {
    if (!engine::json::ToBool(At(data, "Status")))
        return OnGuildAlreadyExist();
    auto* player = FindLocalPlayer();
    if (!player)
        return;
    player->SetGold(player->Gold() - game::Guild::kPrice);
    PlaySound("buy");
    const int guildId = ToInt(At(data, "GuildId"), kNoGuild);
    StoreGuildId(guildId);
    OnMembershipChanged();
    OrvexSDK::Analytics()->ReachGoal("CreateGuildCreated");
    GetGuild(guildId);
    OnGuildCreated();
}

void Guilds::HandleOwnGuild(const Json& data) {
    auto* player = FindLocalPlayer();
    const Json& guildData = At(data, "Data");
    if (!player || !guildData.is_object())
        return;
    auto& guild = player->Guild();
    guild = {};
    const Json& id = At(At(At(guildData, "info"), 0), "id");
    if (!id.is_null()) {
        guild.GetData(guildData);
        guild.DaysToUpdate = ToInt(At(data, "DaysToUpdateWT"));
    }
    StoreGuildId(ToInt(id, kNoGuild));
    OnMembershipChanged();
    OnPlayerGuildInfoReceived();
}

void Guilds::GetGuildLeaderBoard() {
    Send(GuildsCloudTypes::Leaderboard, CRUDType::Read);
}

void Guilds::GetGuild(int guildId) {
    Send(GuildsCloudTypes::Guild, CRUDType::Read, guildId);
}

void Guilds::CreateGuild(const std::string& name, const std::string& description) {
    Send(GuildsCloudTypes::Guild, CRUDType::Create, name, description);
}

void Guilds::DeleteGuild(int guildId) {
    Send(GuildsCloudTypes::Guild, CRUDType::Delete, guildId);
}

void Guilds::UpdateGuildData() {
    const auto* player = FindLocalPlayer();
    if (!player)
        return;
    const auto& guild = player->Guild();
    Send(GuildsCloudTypes::Guild, CRUDType::Update, guild.Name, guild.DailyMessage, guild.InviteType,
         guild.Description, guild.Flag.ToJSON(), guild.Percentile, guild.Rank);
}

void Guilds::GetAnotherGuildInfo(int guildId) {
    Send(GuildsCloudTypes::AnotherGuild, CRUDType::Read, guildId);
}

void Guilds::Donate(int gold) {
    Send(GuildsCloudTypes::Donate, gold);
}

void Guilds::JoinGuild(int guildId) {
    Send(GuildsCloudTypes::Player, GuildPlayersCommand::Enter, guildId);
    OnMembershipChanged();
}

void Guilds::LeaveGuild(int guildId, std::int64_t playerId, const std::string& playerName) {
    Send(GuildsCloudTypes::Player, GuildPlayersCommand::Leave, guildId, playerId, playerName);
}

void Guilds::UpdateRole(int guildId, std::int64_t playerId, int role) {
    Send(GuildsCloudTypes::Player, GuildPlayersCommand::UpdateRole, guildId, playerId, role);
}

void Guilds::UpgradeGuild(int guildId, int price) {
    Send(GuildsCloudTypes::GuildUpgrade, guildId, price);
}

} // namespace game::GameLogic::Clouds::Tables
