/*
 * Reads and changes guilds, their members, invitations and news, and tells the players concerned.
 * GuildObject puts a guild together from its row, the ranking, the news and the current challenge;
 * TellOwnGuild and TellMembers send that to one player or to the members who are here. Membership
 * and places are queried anew on each call, so a change has to be written before anybody is told
 * of it. An invitation to a player in the tutorial waits in its row until TellWaitingInvitation.
 */
#include "server/Guilds.h"

#include "engine/base/Text.h"
#include "game/guild/GuildCommand.h"
#include "game/guild/Guilds.h"
#include "game/net/CRUDType.h"
#include "server/ChatLog.h"
#include "server/GuildTasks.h"
#include "server/Players.h"
#include "server/Request.h"

#include <utility>

namespace server {
namespace {

/// Points of equal guilds: the older one stands first.
constexpr const char* kRankedGuilds =
    "SELECT guilds.id AS id, name, emblem, bg1, bg2, first_color, second_color, third_color, fourth_color, "
    "guilds.points AS points, max_players, "
    "(SELECT count(*) FROM guilds AS other WHERE other.points < guilds.points) AS below, "
    "(SELECT count(*) FROM guild_members WHERE guild_id = guilds.id) AS members, "
    "(SELECT count(*) FROM guild_members JOIN players ON players.id = player_id WHERE guild_id = guilds.id "
    "AND last_entrance > ?) AS active FROM guilds ORDER BY guilds.points DESC, guilds.id";

// The news lies among the chat lines under this key, "news 12" for guild 12. AddGuildNews and
// GuildObject must use the same one.
std::string NewsKey(std::int64_t guildId) {
    return "news " + std::to_string(guildId);
}

// Sends nothing to a player who is not here; the invitation's row remains.
void TellInvitation(World& world, std::int64_t guildId, std::int64_t playerId, std::int64_t inviterId) {
    if (const Session* invited = world.FindPlayer(playerId))
        world.Send(*invited, {PacketTypes::guild, game::GuildCommand::InviteToGuild, guildId,
                              world.Data().Value("SELECT name FROM guilds WHERE id = ?", guildId),
                              PlayerName(world, inviterId)});
}

} // namespace

// Looks by player alone, as the updates of guild_members here do: a player belongs to one guild at
// a time. Callers take 0 as having none.
std::int64_t GuildOf(World& world, std::int64_t playerId) {
    return engine::json::ToInt64(
        world.Data().Value("SELECT guild_id FROM guild_members WHERE player_id = ?", playerId));
}

std::vector<RankedGuild> GuildRanking(World& world) {
    constexpr double kActiveDays = 7;
    // Fills the query's only placeholder: whoever entered after this moment, seven days ago,
    // counts as active.
    const auto rows = world.Data().Rows(kRankedGuilds, ToTimestamp(world.UtcNow().AddDays(-kActiveDays)));
    std::vector<RankedGuild> guilds;
    for (const engine::Json& row : rows) {
        // A whole of 0 gives 0 percent instead of a division by zero.
        const auto share = [&](const char* part, double whole) {
            return whole > 0 ? 100 * ToReal(engine::json::At(row, part)) / whole : 0;
        };
        // The percentile is the share of all guilds with fewer points, cut to a whole number. The
        // first of three has two below it: 100 * 2 / 3 gives 66. The best guild therefore never
        // reaches 100, and guilds with equal points share a percentile though their places differ.
        guilds.push_back({row, static_cast<int>(share("below", static_cast<double>(rows.size()))),
                          share("active", ToReal(engine::json::At(row, "members")))});
    }
    return guilds;
}

engine::Json GuildObject(World& world, std::int64_t guildId) {
    // Place and percentile are only zeros here; the ranking below fills them in.
    engine::Json info = world.Data().Row("SELECT id, 0 AS place, name, daily_message, invite_type, "
                                         "description, 0 AS percentile, target_player_level, "
                                         "points, balance, max_players, emblem, bg1, bg2, first_color, "
                                         "second_color, third_color, fourth_color "
                                         "FROM guilds WHERE id = ?",
                                         guildId);
    if (info.is_null())
        return {{"info", engine::Json::array()},
                {"players", engine::Json::array()},
                {"weeklyTask", engine::Json::array()}};

    // The place is the position in the ranking, counted from 1, so the whole ranking is computed
    // even for one guild.
    int place = 0;
    for (const RankedGuild& guild : GuildRanking(world)) {
        ++place;
        if (engine::json::At(guild.row, "id") == guildId) {
            info["place"] = place;
            info["percentile"] = guild.percentile;
        }
    }
    info["last_messages"] = ChatLines(world, NewsKey(guildId));
    const engine::Json players = world.Data().Rows(
        "SELECT user_name, level, title_id, CAST(player_id AS TEXT) AS player_id, role, points, donate_gold, "
        "last_entrance, weekly_task_progression FROM guild_members JOIN players ON id = player_id WHERE "
        "guild_id = ? "
        "ORDER BY role, player_id",
        guildId);
    // "info" and "weeklyTask" are lists of one, the same shape as the empty lists for a guild that
    // does not exist.
    return {{"info", engine::Json::array({std::move(info)})},
            {"players", players},
            {"weeklyTask", engine::Json::array({CurrentChallenge(world, guildId)})}};
}

// The guild must be the player's own. The member's row is found by player alone, so with another
// guild the two sums would drift apart.
void AddGuildPoints(World& world, std::int64_t guildId, std::int64_t playerId, std::int64_t points) {
    world.Data().Run("UPDATE guilds SET points = points + ? WHERE id = ?", points, guildId);
    world.Data().Run("UPDATE guild_members SET points = points + ? WHERE player_id = ?", points, playerId);
}

void InviteToGuild(World& world, std::int64_t guildId, std::int64_t playerId, std::int64_t inviterId) {
    const bool isLearning = !engine::json::ToBool(
        world.Data().Value("SELECT tutorial_completed FROM players WHERE id = ?", playerId));
    // A waits_from other than 0 names the inviter of an invitation that is still to be told; 0
    // means that nothing is left to tell.
    world.Data().Run(
        "INSERT OR REPLACE INTO guild_invitations(guild_id, player_id, waits_from) VALUES(?, ?, ?)", guildId,
        playerId, isLearning ? inviterId : 0);
    if (!isLearning)
        TellInvitation(world, guildId, playerId, inviterId);
}

void TellWaitingInvitation(World& world, std::int64_t playerId) {
    // The game shows one at a time.
    const engine::Json latest =
        world.Data().Row("SELECT guild_id, waits_from FROM guild_invitations WHERE "
                         "player_id = ? AND waits_from <> 0 ORDER BY rowid DESC LIMIT 1",
                         playerId);
    if (latest.is_null())
        return;
    // Clears the mark on all of the player's invitations, not just the latest, so the older ones
    // are never announced later. Their rows stay.
    world.Data().Run("UPDATE guild_invitations SET waits_from = 0 WHERE player_id = ?", playerId);
    TellInvitation(world, engine::json::ToInt64(engine::json::At(latest, "guild_id")), playerId,
                   engine::json::ToInt64(engine::json::At(latest, "waits_from")));
}

// A "|" in the text would be taken for the one before the date, so "a|b" is kept as "a/b", then
// "|" and the local date.
void AddGuildNews(World& world, std::int64_t guildId, const std::string& text) {
    // The date follows the last "|".
    KeepChatLine(world, NewsKey(guildId),
                 engine::text::Replace(text, "|", "/") + "|" + world.LocalNow().Format("dd.MM.yyyy"));
}

// Without a guild the number is 0, and GuildObject answers with empty lists, which tells the game
// that there is none.
void TellOwnGuild(World& world, std::int64_t playerId) {
    const Session* session = world.FindPlayer(playerId);
    if (!session)
        return;
    const engine::Json answer{{"GuildCloudTypes", game::Guilds::GuildsCloudTypes::Guild},
                              {"CRUDType", game::CRUDType::Read},
                              {"DaysToUpdateWT", DaysToNewChallenges(world)},
                              {"Data", GuildObject(world, GuildOf(world, playerId))}};
    world.Send(*session, CloudMessage(Table::guildPacket, answer));
}

// The check for 0 matters: GuildOf gives 0 for everybody without a guild, so all of them would
// match and receive the message. The object is built once and shared by all receivers.
void TellMembers(World& world, std::int64_t guildId) {
    if (guildId != 0)
        world.SendWhere([&](const Session& session) { return GuildOf(world, session.playerId) == guildId; },
                        {PacketTypes::guild, game::GuildCommand::Get, GuildObject(world, guildId)});
}

void LeaveGuild(World& world, std::int64_t playerId) {
    // Has to be read before the membership is deleted, as everything below needs it.
    const std::int64_t guildId = GuildOf(world, playerId);
    if (guildId == 0)
        return;
    world.Data().Run("DELETE FROM guild_members WHERE player_id = ?", playerId);
    // Picks the lowest role, then the most points, then the lowest player number: role 1 with 20
    // points comes before role 2 with 500. If the leader is still there, the choice falls on a
    // member with role 0 and changes nothing.
    world.Data().Run(
        "UPDATE guild_members SET role = 0 WHERE player_id = (SELECT player_id FROM guild_members WHERE "
        "guild_id = ?1 ORDER BY role, points DESC, player_id LIMIT 1)",
        guildId);
    // Must follow the removal of the member, or the last one's guild would still count as
    // inhabited.
    world.Data().Run("DELETE FROM guilds WHERE id NOT IN (SELECT guild_id FROM guild_members)");
    const std::string name = PlayerName(world, playerId);
    TellGuild(world, guildId, "К сожалению сегодня нашу гильдии покинул: " + name);
    AddGuildNews(world, guildId, "Player " + name + " has left the guild");
    TellMembersOnline(world, guildId);
}

} // namespace server
