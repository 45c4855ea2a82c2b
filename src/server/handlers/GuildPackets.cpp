/*
 * Answers the guild messages of the game: the number at position 1 picks the command, and
 * HandleGuildPacket passes the request to a helper here or to a guild function declared elsewhere.
 * Which guild the sender belongs to is looked up by player id, not taken from the message. Replies
 * built here repeat the packet type and add a command that tells the game how to read the rest.
 * Commands without a case, and invitations that can't stand, get no answer.
 */
#include "game/guild/GuildCommand.h"
#include "server/GuildTasks.h"
#include "server/Guilds.h"
#include "server/Players.h"
#include "server/handlers/Subjects.h"

namespace server::handlers {
namespace {

using game::GuildCommand;

// The guild asked for matters only to a player who has none; it then tells two refusals apart. A
// member of guild 7 who asks for 9 gets guild 7. Without a guild, the same question brings
// PlayerIsNotInGuild if 9 exists, else NotExist with the 9.
void TellOwn(const Request& request) {
    const std::int64_t asked = request.Number(2);
    const std::int64_t own = GuildOf(request.Game, request.Player());
    if (own != 0)
        return request.Answer({PacketTypes::guild, GuildCommand::Get, GuildObject(request.Game, own)});
    // Selecting the id itself makes the test simple: a number comes back only if there is such a
    // row.
    const bool exists = request.Data().Value("SELECT id FROM guilds WHERE id = ?", asked).is_number();
    request.Answer(exists ? engine::Json{PacketTypes::guild, GuildCommand::PlayerIsNotInGuild}
                          : engine::Json{PacketTypes::guild, GuildCommand::NotExist, asked});
}

void TellGuilds(const Request& request) {
    engine::Json rows = engine::Json::array();
    for (const RankedGuild& guild : GuildRanking(request.Game)) {
        // Reads a column of the guild's row; the percentile belongs to the ranking instead and is
        // taken from there.
        const auto at = [&](const char* member) { return engine::json::At(guild.row, member); };
        rows.push_back({{"name", at("name")},
                        {"id", at("id")},
                        {"flag",
                         {{"emblem", at("emblem")},
                          {"bg1", at("bg1")},
                          {"bg2", at("bg2")},
                          {"firstColor", at("first_color")},
                          {"secondColor", at("second_color")},
                          {"thirdColor", at("third_color")},
                          {"fourthColor", at("fourth_color")}}},
                        {"guildPoints", at("points")},
                        {"percentile", guild.percentile},
                        {"maxPlayers", at("max_players")}});
    }
    request.Answer({PacketTypes::guild, GuildCommand::GetLeaderBoard, rows});
}

// Dropped without an answer if the sender has no guild, if the invited player is in that same
// guild or if that player's name is empty. Being in another guild is no obstacle: guild 7 may
// invite a member of guild 9.
void InvitePlayer(const Request& request) {
    World& world = request.Game;
    const std::int64_t guildId = GuildOf(world, request.Player());
    const std::int64_t playerId = request.Number(2);
    if (guildId == 0 || GuildOf(world, playerId) == guildId || PlayerName(world, playerId).empty())
        return;
    InviteToGuild(world, guildId, playerId, request.Player());
}

/// [16,24,reporter's name,reporter's id,guild's name,message of the day,description,guild,reason]
void TakeReport(const Request& request) {
    // Holds for each of the three texts on its own, not for the joined message.
    constexpr std::size_t kLongestText = 300;
    // Shares its table with the players' feedback; the fixed type sets the reports apart. The
    // reporter's name and id at positions 2 and 3 are left unread, as the id is taken from the
    // request.
    request.Data().Run("INSERT INTO feedback(player_id, sent_at, type, topic, message, version) "
                       "VALUES(?, ?, 'guild report', ?, ?, ?)",
                       request.Player(), ToTimestamp(request.Game.UtcNow()),
                       "guild " + std::to_string(request.Number(7)) + ", reason " +
                           std::to_string(request.Number(8)),
                       request.Text(4, kLongestText) + " / " + request.Text(5, kLongestText) + " / " +
                           request.Text(6, kLongestText),
                       "");
}

} // namespace

/// [16,command,…]
void HandleGuildPacket(Request& request) {
    switch (static_cast<GuildCommand>(request.Number(1))) {
    case GuildCommand::Get:
        return TellOwn(request);
    case GuildCommand::GetLeaderBoard:
        return TellGuilds(request);
    case GuildCommand::UpdateGuildMembers: // what the row says is in the player's tables already
        return TellMembers(request.Game, GuildOf(request.Game, request.Player()));
    case GuildCommand::InviteToGuild:
        return InvitePlayer(request);
    case GuildCommand::WeeklyTaskUsedBait:
        return CountBait(request.Game, request.Player());
    case GuildCommand::Report:
        return TakeReport(request);
    // Without the option the command is passed over in silence, as an unknown one is.
    case GuildCommand::CheatCompleteWeeklyGuildTask:
        if (request.Game.Options().allowsCheats)
            FinishChallenge(request.Game, request.Player());
        return;
    default:
        return;
    }
}

} // namespace server::handlers
