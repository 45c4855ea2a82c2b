/*
 * Sends the guild requests and sorts the replies. Each request goes through Send and returns at
 * once; what comes back arrives in DataHandler, which picks a handler by guild message type and,
 * for some types, by CRUD operation. The handlers store the result in GuildSystem or the local
 * player and then raise an event, so listeners can read the new state. Some replies lead to a
 * further request, such as reading a guild that has just been created.
 */
#include "game/guild/Guilds.h"

#include "game/guild/GuildSystem.h"
#include "game/net/CRUDType.h"
#include "game/net/CloudMessage.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game::GameLogic::Clouds::Tables {

using engine::Json;
using engine::json::At;
using engine::json::ToInt;

namespace {

constexpr int kNoGuild = -1;

// The fields are passed on in the order given, without names, so the order of arguments in each
// request below matters as much as their values.
template <typename... Fields>
void Send(Guilds::GuildsCloudTypes type, const Fields&... fields) {
    SendCloudMessage(Cloud::Packet::guildPacket, type, fields...);
}

// Position is not in the row; HandleLeaderboard sets it.
GuildLeaderboardData ReadRanked(const Json& row) {
    GuildLeaderboardData guild;
    guild.Name = engine::json::ToText(At(row, "name"));
    guild.Id = ToInt(At(row, "id"));
    guild.Flag = GuildFlag::FromRow(row);
    guild.GuildPoints = ToInt(At(row, "points"));
    guild.Percentile = ToInt(At(row, "percentile"));
    guild.MaxPlayers = ToInt(At(row, "max_players"));
    guild.PlayerActivity = engine::json::ToFloat(At(row, "player_activity"));
    return guild;
}

void HandleLeaderboard(GuildSystem& system, const Json& rows) {
    system.Leaderboard.clear();
    for (const auto& row : rows) {
        system.Leaderboard.push_back(ReadRanked(row));
        // The rows come in ranking order. The size is taken after the row was added, so the first
        // gets position 1, not 0.
        system.Leaderboard.back().Position = static_cast<int>(system.Leaderboard.size());
    }
    system.OnLeaderBoardReceived();
}

// A refusal of any kind is announced as a guild that already exists. After a success only the id
// is known, so the full record is asked for and arrives later through HandleOwnGuild.
void HandleCreated(GuildSystem& system, const Json& data) {
    if (!engine::json::ToBool(At(data, "Status")))
        return system.OnGuildAlreadyExist();
    const int guildId = ToInt(At(data, "GuildId"), kNoGuild);
    system.WelcomeFounder(guildId);
    Guilds::GetGuild(guildId);
}

void HandleOwnGuild(GuildSystem& system, const Json& data) {
    auto* player = FindLocalPlayer();
    const Json& guild = At(data, "Data");
    // Without a player to hold the guild, or without a guild object, nothing is changed and no
    // event is raised.
    if (!player || !guild.is_object())
        return;
    const bool isInGuild = system.TakePlayerGuild(guild);
    if (isInGuild) {
        // The days stand beside the guild in the reply, not inside it, so TakePlayerGuild doesn't
        // get them and they are set here, once the guild has been taken.
        player->Guild().DaysToUpdate = ToInt(At(data, "DaysToUpdateWT"));
        system.StorePlayerGuildId(player->Guild().Id);
    }
    // Raised for a player without a guild too, so that listeners learn of that as well.
    system.OnPlayerGuildInfoReceived();
    system.Change.TakeOutcome(isInGuild);
}

void HandleOtherGuild(GuildSystem& system, const Json& data) {
    // A guild that no longer exists is recognised by its first info row having no id.
    if (At(At(At(data, "info"), 0), "id").is_null()) {
        Guilds::GetGuildLeaderBoard(); // it is gone, and the ranking doesn't know yet
        system.Change.TakeNothing();
        return system.OnAnotherGuildGone();
    }
    game::Guild guild;
    guild.GetData(data);
    // Change is offered the record first; if it takes it, the general event is not raised.
    if (!system.Change.TakeRecord(guild))
        system.OnAnotherGuildInfoReceived(guild);
}

} // namespace

// Takes the whole reply and looks inside "data", whereas DataHandler is given an object that has
// the type and operation at its top level.
bool Guilds::IsPayment(const Json& reply) {
    const Json& data = At(reply, "data");
    return ToInt(At(data, "GuildCloudTypes"), -1) == static_cast<int>(GuildsCloudTypes::Guild) &&
           ToInt(At(data, "CRUDType")) == static_cast<int>(CRUDType::Create);
}

void Guilds::DataHandler(const Json& data) {
    auto& system = *GuildSystem::Instance();
    const auto operation = static_cast<CRUDType>(ToInt(At(data, "CRUDType")));
    // The default of -1 matches no type. Without it a reply lacking the field could be taken for
    // type 0, the leaderboard.
    switch (static_cast<GuildsCloudTypes>(ToInt(At(data, "GuildCloudTypes"), -1))) {
    case GuildsCloudTypes::Leaderboard:
        if (operation == CRUDType::Read)
            HandleLeaderboard(system, At(data, "Data"));
        return;
    case GuildsCloudTypes::Guild:
        if (operation == CRUDType::Create)
            HandleCreated(system, data);
        else if (operation == CRUDType::Read)
            HandleOwnGuild(system, data);
        return;
    case GuildsCloudTypes::AnotherGuild:
        return HandleOtherGuild(system, At(data, "Data"));
    default:
        return; // donations, members and upgrades are answered by the guild's own messages
    }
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

// Sends the full set of editable fields, changed or not, from the local player's record. New
// values must therefore be written to that record before the call; without a player nothing is
// sent.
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

// Messages of the Player type carry a GuildPlayersCommand where those about guilds carry a
// CRUDType. Joining names just the guild, while leaving and changing a role also name the player
// concerned.
void Guilds::JoinGuild(int guildId) {
    Send(GuildsCloudTypes::Player, GuildPlayersCommand::Enter, guildId);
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
