/*
 * Keeps chat history per place in the database and tells guild members what they should see of it.
 * KeepChatLine writes finished text, author name and colour included, and ChatLines reads it back
 * from oldest to newest. ChatLinesFor recolours the reader's own lines on the way out, so the
 * stored text is the same for all readers. TellGuild stores a notice before sending it, and
 * TellGuildChat sends one member the history, then refreshes the list of who is online for the
 * whole guild.
 */
#include "server/ChatLog.h"

#include "engine/base/Text.h"
#include "game/guild/GuildCommand.h"
#include "game/social/ChatTypes.h"
#include "server/Guilds.h"
#include "server/Places.h"
#include "server/Players.h"

namespace server {
namespace {

using game::ChatType;
using game::GuildCommand;
using game::MessageType;

// Counted for each place on its own, so a busy place doesn't push out the lines of another.
constexpr int kKeptLines = 50;

} // namespace

// The subquery skips the 50 newest ids and takes the next one, and it goes together with all older
// ones. With 51 lines that is just the oldest; with 50 or fewer the subquery gives NULL, the
// comparison is never true and nothing is deleted.
void KeepChatLine(World& world, const std::string& place, const std::string& line) {
    world.Data().Run("INSERT INTO chat_lines(place, line) VALUES(?, ?)", place, line);
    world.Data().Run(
        "DELETE FROM chat_lines WHERE place = ?1 AND id <= (SELECT id FROM chat_lines WHERE place = ?1 "
        "ORDER BY id DESC LIMIT 1 OFFSET ?2)",
        place, kKeptLines);
}

engine::Json ChatLines(World& world, const std::string& place) {
    engine::Json lines = engine::Json::array();
    for (const engine::Json& row :
         world.Data().Rows("SELECT line FROM chat_lines WHERE place = ? ORDER BY id", place))
        lines.push_back(row.front());
    return lines;
}

// The name is escaped, so markup that a player puts into it is not read as markup. ChatLinesFor
// finds a player's lines by this exact text, so a change of format leaves lines stored earlier
// unmatched.
std::string ChatName(const std::string& name, const char* colour) {
    return std::string("<color=") + colour + ">" + engine::text::EscapeMarkup(name) + "</color>: ";
}

engine::Json ChatLinesFor(World& world, const Session& reader, const std::string& place) {
    const std::string name = PlayerName(world, reader.playerId);
    const std::string asOthersRead = ChatName(name);
    engine::Json lines = ChatLines(world, place);
    // Only the beginning is exchanged; what was said after it stays as stored. A line that begins
    // otherwise, such as a notice with its %GM% mark, is left alone.
    for (engine::Json& line : lines)
        if (const std::string text = engine::json::ToText(line); text.starts_with(asOthersRead))
            line = ChatName(name, "green") + text.substr(asOthersRead.size());
    return lines;
}

void TellGuild(World& world, std::int64_t guildId, const std::string& notice) {
    const std::string text = "%GM%" + notice;
    KeepChatLine(world, GuildKey(guildId), text);
    world.SendWhere([&](const Session& session) { return GuildOf(world, session.playerId) == guildId; },
                    {PacketTypes::chat, ChatType::Guild, MessageType::Guild, "", text});
}

void TellGuildChat(World& world, const Session& session) {
    const std::int64_t guildId = GuildOf(world, session.playerId);
    if (guildId == 0)
        return;
    world.Send(session, {{"type", PacketTypes::guild},
                         {"command", GuildCommand::GuildMessages},
                         {"messages", ChatLinesFor(world, session, GuildKey(guildId))}});
    TellMembersOnline(world, guildId);
}

// Guild 0 means none. Without the early return isMember would match each session whose player has
// no guild.
void TellMembersOnline(World& world, std::int64_t guildId) {
    if (guildId == 0)
        return;
    const auto isMember = [&](const Session& session) { return GuildOf(world, session.playerId) == guildId; };
    engine::Json members = engine::Json::array();
    world.ForEachPlayer([&](const Session& session) {
        if (isMember(session))
            members.push_back(PlayerEntry(world, session.playerId));
    });
    world.SendWhere(isMember, {PacketTypes::guild, GuildCommand::OnlinePlayers, members});
}

} // namespace server
