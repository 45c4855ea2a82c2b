/*
 * Keeps each session's place, a base and perhaps a location within it, and tells the players
 * around when it changes. GoToLocation and GoToBase write the names through MoveTo, which informs
 * those at the old place and at the new one; then the player gets the list of who is there and the
 * chat lines kept under the place's key. Lists are built from the live sessions at the moment of
 * sending, so the session must hold its new names before anything goes out.
 */
#include "server/ChatLog.h"
#include "server/Places.h"
#include "server/handlers/Subjects.h"

#include <utility>

namespace server {
namespace {

constexpr std::size_t kLongestPlaceName = 60;

// Compares the keys, so that two players who count as being together also share one chat.
bool IsSameLocation(const Session& a, const Session& b) {
    return LocationKey(a) == LocationKey(b);
}

// Goes through the sessions and builds an entry for each match, which costs one database query per
// player listed.
template <typename Filter>
engine::Json PlayersWhere(World& world, const Filter& filter) {
    engine::Json players = engine::Json::array();
    world.ForEachPlayer([&](const Session& session) {
        if (filter(session))
            players.push_back(PlayerEntry(world, session.playerId));
    });
    return players;
}

// The place's own player is listed too if the session is still there, so players find themselves
// in the list they get.
engine::Json LocationMessage(World& world, const Session& place) {
    return {PacketTypes::locationName, 0,
            PlayersWhere(world, [&](const Session& other) { return IsSameLocation(place, other); })};
}

engine::Json BaseMessage(World& world, const Session& place) {
    return {PacketTypes::basePlayers, 0,
            PlayersWhere(world, [&](const Session& other) { return place.baseName == other.baseName; })};
}

void MoveTo(Request& request, std::string baseName, std::string locationName) {
    // Has to be a copy: the session is overwritten next, while the comparison and the message to
    // the old place need the former names.
    const Session before = request.Sender;
    request.Sender.baseName = std::move(baseName);
    request.Sender.locationName = std::move(locationName);
    if (IsSameLocation(before, request.Sender))
        return;
    // The session has moved on by now, so the list for the old place no longer holds this player,
    // and the one for the new place does.
    TellWhoIsHere(request.Game, before);
    TellWhoIsHere(request.Game, request.Sender);
}

} // namespace

// The first word keeps the kinds of keys apart: the location "pier" at the base "lake" gives "spot
// lake|pier", the base alone "base lake".
std::string LocationKey(const Session& session) {
    return "spot " + session.baseName + "|" + session.locationName;
}
std::string BaseKey(const Session& session) {
    return "base " + session.baseName;
}
std::string GuildKey(std::int64_t guildId) {
    return "guild " + std::to_string(guildId);
}

// The left join keeps players without a guild, who get -1 as guildId.
engine::Json PlayerEntry(World& world, std::int64_t playerId) {
    const engine::Json row =
        world.Data().Row("SELECT user_name, title_id, level, coalesce(guild_id, -1) AS guild_id "
                         "FROM players LEFT JOIN guild_members ON player_id = id WHERE id = ?",
                         playerId);
    const std::string id = std::to_string(playerId);
    // Titles count from 1 in the table and from 0 in the game: 3 goes out as 2, and a missing
    // title falls back to 1 and goes out as 0.
    return {{"name", engine::json::At(row, "user_name")},
            {"title", engine::json::ToInt(engine::json::At(row, "title_id"), 1) - 1},
            {"level", engine::json::At(row, "level")},
            {"guildId", engine::json::At(row, "guild_id")},
            {"uniqueId", id},
            // What a player logs in with on the platform stays between that player and the server.
            {"player_platform_id", id}};
}

void TellPlayersOnline(World& world) {
    world.SendToAll({PacketTypes::serverOnline, world.PlayersOnline()});
}

// Sends to the others only; the player in question is told separately. Those at the same location
// get two lists, the location's and then the base's, while the rest of the base gets just the
// second.
void TellWhoIsHere(World& world, const Session& place) {
    // Sessions that haven't gone anywhere have an empty base and would otherwise all count as
    // being together.
    if (place.baseName.empty())
        return;
    // Goes by connection, so it also recognises the player when the place is a copy taken before a
    // move.
    const auto isOther = [&](const Session& other) { return other.connection != place.connection; };
    if (!place.locationName.empty())
        world.SendWhere([&](const Session& other) { return isOther(other) && IsSameLocation(place, other); },
                        LocationMessage(world, place));
    world.SendWhere([&](const Session& other) { return isOther(other) && other.baseName == place.baseName; },
                    BaseMessage(world, place));
}

void TellLocationPlayers(World& world, const Session& session) {
    world.Send(session, LocationMessage(world, session));
}
void TellBasePlayers(World& world, const Session& session) {
    world.Send(session, BaseMessage(world, session));
}

namespace handlers {

void GoToLocation(Request& request) {
    // If the place stays the same, the others hear nothing, but the player still gets the list and
    // the chat lines again.
    MoveTo(request, request.Text(1, kLongestPlaceName), request.Text(2, kLongestPlaceName));
    TellLocationPlayers(request.Game, request.Sender);
    request.Answer({PacketTypes::locationMessages,
                    ChatLinesFor(request.Game, request.Sender, LocationKey(request.Sender))});
}

void GoToBase(Request& request) {
    const std::string baseName = request.Text(1, kLongestPlaceName);
    // MoveTo with an empty location would take the player out of the current one. Someone at
    // "lake" and "pier" who asks for "lake" stays at the pier.
    if (baseName != request.Sender.baseName)
        MoveTo(request, baseName, {});
    TellBasePlayers(request.Game, request.Sender);
    request.Answer(
        {PacketTypes::baseMessages, ChatLinesFor(request.Game, request.Sender, BaseKey(request.Sender))});
}

} // namespace handlers
} // namespace server
