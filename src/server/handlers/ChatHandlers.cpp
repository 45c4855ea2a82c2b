/*
 * Passes players' chat on to those who may hear it and lets staff mute players. A message is first
 * checked against channel, kind, sender and mute, then sent to everybody, to one location, to one
 * base or to one guild. The same place key that chooses the listeners of a location or base also
 * files the line in the chat log. MutePlayer writes the muted_until time that IsMuted compares
 * with the clock on later messages.
 */
#include "engine/base/Text.h"
#include "game/social/ChatTypes.h"
#include "server/ChatLog.h"
#include "server/Guilds.h"
#include "server/Places.h"
#include "server/Players.h"
#include "server/handlers/Subjects.h"

#include <algorithm>

namespace server::handlers {
namespace {

constexpr std::size_t kLongestMessage = 300;

using game::ChatType;
using game::MessageType;

// Compares times as text, which needs ToTimestamp to give text that sorts in order of time;
// MutePlayer stores the end with the same function.
bool IsMuted(const Request& request) {
    const auto until = request.Data().Value("SELECT muted_until FROM players WHERE id = ?", request.Player());
    return engine::json::ToText(until) > ToTimestamp(request.Game.UtcNow());
}

/// "fish|weight": all at the water read it in large letters.
bool IsBoast(const std::string& text) {
    constexpr std::size_t kLongestBoast = 60;
    // "Pike|1.5" passes, while "|1.5" and "Pike|" lack a side. A second bar fails too, since only
    // digits, dots and commas may follow the first.
    const auto separator = text.find('|');
    return separator != std::string::npos && separator > 0 && separator + 1 < text.size() &&
           text.find_first_not_of("0123456789.,", separator + 1) == std::string::npos &&
           engine::text::Length16(text) <= kLongestBoast;
}

/// What the game's players may say where. Catches and records are announced by the server itself.
bool MaySay(ChatType channel, MessageType kind, const std::string& text, const std::string& sender,
            const std::string& level) {
    // A kind without a case here is refused, so a new one stays closed to players until it is
    // added. A level-up must name the level already stored in the database. The space after the
    // sender's name keeps "Max" from writing news that begin with "Maxim".
    switch (kind) {
    case MessageType::Message:
        return channel == ChatType::Location || channel == ChatType::Guild || channel == ChatType::Base;
    case MessageType::Boasting:
        return channel == ChatType::Location && IsBoast(text);
    case MessageType::LevelUp:
        return channel == ChatType::Events && text == level;
    case MessageType::Guild: // the member's own news only
        return channel == ChatType::Guild && text.starts_with("%GM%" + sender + " ");
    default:
        return false;
    }
}

} // namespace

/// [2,channel,kind,text]
void Chat(Request& request) {
    World& world = request.Game;
    const auto channel = static_cast<ChatType>(request.Number(1));
    const auto kind = static_cast<MessageType>(request.Number(2));
    const std::string text = request.Text(3, kLongestMessage);
    const std::string sender = PlayerName(world, request.Player());
    const std::string level =
        engine::json::ToText(world.Data().Value("SELECT level FROM players WHERE id = ?", request.Player()));
    // The mute is looked up last, only for messages that would otherwise go out. It holds back
    // level-ups and guild news as well as plain talk.
    if (text.empty() || !MaySay(channel, kind, text, sender, level) || IsMuted(request))
        return;

    const engine::Json message{PacketTypes::chat, channel, kind, sender, text};
    const std::int64_t guildId = GuildOf(world, request.Player());
    const Session& here = request.Sender;
    // Stays empty for Events and for a guild message from somebody without a guild, and then
    // nothing is kept in the log.
    std::string place;
    if (channel == ChatType::Events) {
        world.SendToAll(message);
    } else if (channel == ChatType::Location) {
        place = LocationKey(here);
        world.SendWhere([&](const Session& other) { return LocationKey(other) == place; }, message);
    } else if (channel == ChatType::Base) {
        place = BaseKey(here);
        world.SendWhere([&](const Session& other) { return BaseKey(other) == place; }, message);
    } else if (guildId != 0) {
        // Only the guild channel gets here, because MaySay has let through no channel but the
        // four.
        place = GuildKey(guildId);
        world.SendWhere([&](const Session& other) { return GuildOf(world, other.playerId) == guildId; },
                        message);
    }
    // Boasts reach the listeners but are not kept.
    if (!place.empty() && kind == MessageType::Message)
        KeepChatLine(world, place, ChatName(sender) + engine::text::EscapeMarkup(text));
    else if (!place.empty() && kind == MessageType::Guild)
        KeepChatLine(world, place, text);
}

/// [18,moderator's name,moderator's id,player's name,player's id,days]
void MutePlayer(Request& request) {
    constexpr std::int64_t kMostDays = 3650;
    const std::string role = engine::json::ToText(
        request.Data().Value("SELECT staff_role FROM players WHERE id = ?", request.Player()));
    // The role comes from the requester's own row; the moderator's name and id in the message are
    // not read.
    if (role.empty())
        return; // whoever the message claims to come from
    const std::int64_t target = request.Number(4);
    // Zero days ends a mute: muted_until becomes the present moment, and IsMuted needs a later
    // one.
    const std::int64_t days = std::clamp<std::int64_t>(request.Number(5), 0, kMostDays);
    const engine::DateTime now = request.Game.UtcNow();
    request.Data().Run("UPDATE players SET muted_until = ?, last_muted = ?, muted_days = ? WHERE id = ?",
                       ToTimestamp(now.AddDays(static_cast<double>(days))), now.Format("yyyy-MM-ddTHH:mm:ss"),
                       days, target);
    // Somebody who is not connected gets no message, but the mute is already stored and holds at
    // the next login.
    if (const Session* muted = request.Game.FindPlayer(target))
        request.Game.Send(*muted, {{"type", PacketTypes::adminMute}, {"data", {{"days", days}}}});
}

} // namespace server::handlers
