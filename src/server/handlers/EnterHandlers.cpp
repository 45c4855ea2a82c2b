/*
 * Brings a player into the world and takes him out again. Enter identifies the user and either
 * welcomes him, creates him first, asks the game for an old save, or only links the connection to
 * him so that an earlier run can finish. When an old save is asked for, the session keeps the user
 * until UploadOldSave goes on from there. Both ways end in Welcome, which settles what becomes of
 * other connections of the same player and then sends the opening messages. The table last_runs
 * holds the sender of each player's latest run, which tells a reconnection from a new start.
 */
#include "engine/base/Log.h"
#include "server/ChatLog.h"
#include "server/Competitions.h"
#include "server/GuildMap.h"
#include "server/GuildTasks.h"
#include "server/Guilds.h"
#include "server/OldSave.h"
#include "server/Places.h"
#include "server/Players.h"
#include "server/WorldRecords.h"
#include "server/handlers/Subjects.h"

namespace server::handlers {
namespace {

constexpr std::size_t kLongestUserId = 200;
constexpr std::size_t kLongestAddress = 500;
constexpr std::size_t kLongestName = 40;

/// One real second is one minute in the game, the same for everybody.
constexpr std::int64_t kMinutesPerDay = 24 * 60;
constexpr int kFirstMorning = 9;

// The fields are read by position. Enter takes its flags from positions 5 and 8 of the same
// request.
PlatformUser ReadUser(const Request& request) {
    PlatformUser user{static_cast<int>(request.Number(2)), request.Text(3, kLongestUserId),
                      request.Text(4, kLongestName), CheckedPictureAddress(request.Text(6, kLongestAddress))};
    if (user.name.empty())
        user.name = "Player";
    return user;
}

/// Who still learns to fish does so by day.
engine::Json WelcomeAt(World& world, std::int64_t playerId, bool isFirstVisit) {
    // A first visit is answered without looking into the database.
    if (isFirstVisit || !engine::json::ToBool(world.Data().Value(
                            "SELECT tutorial_completed FROM players WHERE id = ?", playerId)))
        return {PacketTypes::welcome, kFirstMorning, 0};
    // Seconds are taken as minutes, and 1440 of them make a day, so a day in the game lasts 24
    // real minutes. A remainder of 1000 gives 16:40.
    const std::int64_t minute = world.UtcNow().Ticks() / 10'000'000 % kMinutesPerDay;
    return {PacketTypes::welcome, minute / 60, minute % 60};
}

// The three lists follow the packet type without names, so their order is their meaning. A role
// that nobody has still gets an empty list, which keeps the others in place.
engine::Json StaffLists(World& world) {
    engine::Json message{PacketTypes::playerPermissions};
    for (const char* role : {"developer", "moderator", "helper"}) {
        engine::Json ids = engine::Json::array();
        for (const engine::Json& row : world.Data().Rows("SELECT id FROM players WHERE staff_role = ?", role))
            ids.push_back(row.front());
        message.push_back(std::move(ids));
    }
    return message;
}

/// The same run of the game is back on a new connection: the player stands where he stood. False when it is
/// another run.
bool ContinueFrom(const Session& earlier, Session& session) {
    // Without a sender two runs can't be told apart, so an empty one never matches.
    if (session.sender.empty() || earlier.sender != session.sender)
        return false;
    session.baseName = earlier.baseName;
    session.locationName = earlier.locationName;
    return true;
}

/// The player's record, and all that the game is told without asking.
void Welcome(Request& request, std::int64_t playerId, bool isFirstVisit) {
    World& world = request.Game;
    // Has to be read before the session gets its playerId below; afterwards it would always be
    // false.
    const bool isNews = request.Sender.playerId == 0;
    Session* other = world.FindPlayer(playerId);
    request.Sender.playerId = playerId;
    // Another live connection of this player has to end in either case. Only a different run of
    // the game is told so; for the same run this connection takes over its place.
    if (other && other != &request.Sender) {
        if (!ContinueFrom(*other, request.Sender))
            world.Send(*other, {PacketTypes::sessionTerminated});
        other->isOver = true;
    } else if (const Session* earlier = world.EarlierSession(playerId);
               isNews && earlier && ContinueFrom(*earlier, request.Sender)) {
        TellWhoIsHere(world, request.Sender);
    }
    world.Data().Run("UPDATE players SET last_entrance = ? WHERE id = ?", ToTimestamp(world.UtcNow()),
                     playerId);
    // The same run of the game goes on with the tasks that it has.
    const std::string& sender = request.Sender.sender;
    // A player without a row in last_runs gives null, which differs from a sender, and so gets new
    // tasks as well. The comparison must come before the row is replaced below, or each run would
    // look like the same one.
    if (sender.empty() ||
        world.Data().Value("SELECT sender FROM last_runs WHERE player_id = ?", playerId) != sender)
        RenewGuildTasks(world, playerId);
    world.Data().Run("INSERT OR REPLACE INTO last_runs(player_id, sender) VALUES(?, ?)", playerId, sender);

    request.AnswerCloud(Table::playerData, FullLoad(world, playerId));
    request.Answer(WelcomeAt(world, playerId, isFirstVisit));
    request.Answer(StaffLists(world));
    request.Answer(WorldRecordsMessage(world));
    request.Answer(GuildMapMessage(world));
    TellCompetition(world, request.Sender);
    TellGuildChat(world, request.Sender);
    TellPlayersOnline(world);
}

// Gives the role only while nobody has one, so later players don't get it. The player's row must
// exist by then, which is why Enter calls this after CreatePlayer.
void MakeFirstPlayerStaff(World& world, std::int64_t playerId) {
    if (world.Options().isFirstPlayerStaff &&
        world.Data().Row("SELECT id FROM players WHERE staff_role <> ''").is_null())
        world.Data().Run("UPDATE players SET staff_role = 'moderator' WHERE id = ?", playerId);
}

/// An earlier run of the game ended without a connection, and the next one says now what it had left. If the
/// player has played elsewhere since, that is outdated: nobody enters, so nothing of it counts.
void HearTheRest(Request& request, std::int64_t playerId) {
    const std::string& sender = request.Sender.sender;
    // An unknown player, a run without a sender and a run that isn't the player's latest are all
    // ignored without an answer.
    if (playerId == 0 || sender.empty() ||
        request.Data().Value("SELECT sender FROM last_runs WHERE player_id = ?", playerId) != sender)
        return;
    if (Session* other = request.Game.FindPlayer(playerId); other && other != &request.Sender)
        other->isOver = true; // the run's last connection, whose end nobody has noticed
    // From here on the connection's requests count for this player, though Welcome hasn't run and
    // no opening messages are sent.
    request.Sender.playerId = playerId;
}

} // namespace

void Enter(Request& request) {
    const PlatformUser user = ReadUser(request);
    if (user.id.empty())
        return engine::Log::Warning("server: somebody wants to enter without an identity");

    std::int64_t playerId = FindPlayerId(request.Game, user);
    // Comes before the first visit is handled, so that a run reporting its rest never creates a
    // player.
    if (request.Flag(8))
        return HearTheRest(request, playerId);
    const bool isFirstVisit = playerId == 0;
    if (isFirstVisit) {
        const bool hasPlayedBefore = request.Flag(5);
        // The entry stops here until the save arrives. After DeletePlayer startsAfresh is set, and
        // the old save isn't asked for again.
        if (hasPlayedBefore && !request.Sender.startsAfresh) {
            request.Sender.userWithOldSave = user;
            return request.AnswerCloud(Table::playerNeedConvertSave, engine::Json::object());
        }
        playerId = CreatePlayer(request.Game, user);
        MakeFirstPlayerStaff(request.Game, playerId);
    } else if (!user.photo.empty()) {
        request.Data().Run("UPDATE players SET avatar_url = ? WHERE id = ?", user.photo, playerId);
    }
    request.Sender.startsAfresh = false;
    Welcome(request, playerId, isFirstVisit);
}

void UploadOldSave(Request& request) {
    if (!request.Sender.userWithOldSave)
        return; // nobody asked for it
    // A copy, because the reset below destroys the original. The reset makes each question good
    // for one upload.
    const PlatformUser user = *request.Sender.userWithOldSave;
    request.Sender.userWithOldSave.reset();
    // The player may have come into being since the question was asked. In that case the old save
    // is left aside and he enters as he is.
    std::int64_t playerId = FindPlayerId(request.Game, user);
    if (playerId == 0) {
        playerId = CreatePlayer(request.Game, user);
        TakeOver(request, playerId);
    }
    // Not treated as a first visit, so the time of day depends on whether the tutorial is
    // completed.
    Welcome(request, playerId, false);
}

void DeletePlayer(Request& request) {
    // Asked before leaving, since afterwards the player no longer leads to the guild whose members
    // must be told.
    const std::int64_t guildId = GuildOf(request.Game, request.Player());
    LeaveGuild(request.Game, request.Player());
    TellMembers(request.Game, guildId);
    request.Data().Run("DELETE FROM players WHERE id = ?", request.Player());
    ForgetRecordsOfNobody(request.Game);
    // The connection stays open but belongs to nobody until the next Enter, which then creates a
    // new player if the game says that it has played before.
    request.Sender.playerId = 0;
    request.Sender.startsAfresh = true;
    request.AnswerCloud(Table::playerDelete, engine::Json::object());
}

void TellConfiguration(Request& request) {
    // The values are sent as text, numbers included.
    request.Answer({{"type", PacketTypes::remoteConfig},
                    {"kind", 1},
                    {"config",
                     {{"guildEmblemsCount", "48"},
                      {"guildTournamentFishUpdateHours", std::to_string(kTournamentRoundHours)}}}});
}

void TellTime(Request& request) {
    request.Answer({PacketTypes::getCurrentTime, ToTimestamp(request.Game.UtcNow())});
}

} // namespace server::handlers
