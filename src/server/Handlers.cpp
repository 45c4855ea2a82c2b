/*
 * Takes a client's message to its handler and gathers what is to be sent. HandleMessage first
 * looks for remembered answers, then finds a route by the message's first two elements and runs
 * its handler in a transaction while the world holds outgoing messages back. They reach the
 * Outcome only after the commit, so nobody hears of a change that was not stored. On failure the
 * session returns to its earlier state. HandleClosed tells the others when a player's connection
 * has ended.
 */
#include "server/Handlers.h"

#include "engine/base/Log.h"
#include "engine/base/MainQueue.h"
#include "game/progress/GameEventCommand.h"
#include "server/ChatLog.h"
#include "server/Guilds.h"
#include "server/Places.h"
#include "server/handlers/Subjects.h"

#include <algorithm>
#include <iterator>

namespace server {
namespace {

// PlayersOnly turns away a session whose player number is still 0.
enum class For { Anybody, PlayersOnly };

struct Route {
    PacketTypes packet;
    int selector; // the second element, when one packet type means several things
    void (*handler)(Request&);
    For who = For::PlayersOnly;
};

// Makes FindRoute ignore the second element.
constexpr int kAny = -1;

constexpr Route Cloud(Table table, void (*handler)(Request&), For who = For::PlayersOnly) {
    return {PacketTypes::cloudMessage, static_cast<int>(table), handler, who};
}

// The first match wins, so a kAny route placed before a narrower one of the same packet would hide
// it.
constexpr Route kRoutes[] = {
    {PacketTypes::chat, kAny, handlers::Chat},
    {PacketTypes::locationName, kAny, handlers::GoToLocation},
    {PacketTypes::basePlayers, kAny, handlers::GoToBase},
    {PacketTypes::requestFish, kAny, handlers::OfferFish},
    {PacketTypes::fishCaught, kAny, handlers::TakeCatch},
    {PacketTypes::worldRecords, kAny, handlers::TellWorldRecords},
    {PacketTypes::updatePlayerName, kAny, handlers::RenamePlayer},
    {PacketTypes::updatePlayerProfile, kAny, handlers::ShowTitle},
    {PacketTypes::sendProfileInfo, kAny, handlers::AnnounceProfile},
    {PacketTypes::getCurrentTime, kAny, handlers::TellTime, For::Anybody},
    {PacketTypes::guild, kAny, handlers::HandleGuildPacket},
    {PacketTypes::adminMute, kAny, handlers::MutePlayer},
    {PacketTypes::gameEvents, static_cast<int>(game::GameEventCommand::LeaderBoardData),
     handlers::TellRanking},
    {PacketTypes::gameEvents, static_cast<int>(game::GameEventCommand::GetReward), handlers::GrantPrize},
    {PacketTypes::remoteConfig, 1, handlers::TellConfiguration, For::Anybody},
    Cloud(Table::playerEnterToServer, handlers::Enter, For::Anybody),
    Cloud(Table::playerNeedConvertSave, handlers::UploadOldSave, For::Anybody),
    Cloud(Table::playerData, handlers::SetPlayerValue),
    Cloud(Table::playerSettings, handlers::SetSettings),
    Cloud(Table::playerInventories, handlers::ChangeInventory),
    Cloud(Table::playerSkills, handlers::SetSkill),
    Cloud(Table::playerQuests, handlers::SetQuest),
    Cloud(Table::playerFishes, handlers::ChangeFishCage),
    Cloud(Table::playerFishTargets, handlers::SetFishTarget),
    Cloud(Table::playerAchievements, handlers::SetAchievement),
    Cloud(Table::playerAdRewards, handlers::SetAdReward),
    Cloud(Table::playerStats, handlers::SetStatistic),
    Cloud(Table::playerDelete, handlers::DeletePlayer),
    Cloud(Table::player, handlers::TellProfile),
    Cloud(Table::guildDailyTask, handlers::SetGuildTask),
    Cloud(Table::playerStatsGet, handlers::TellStatistics),
    Cloud(Table::guildPacket, handlers::HandleGuild),
    Cloud(Table::playerFishPersonalStat, handlers::SetFishStatistic),
    Cloud(Table::guildMap, handlers::TellTournament),
    Cloud(Table::playerFeedback, handlers::TakeFeedback),
    Cloud(Table::playerMails, handlers::HandleMail),
    Cloud(Table::playerStatsMultiple, handlers::SetStatistics),
    Cloud(Table::collections, handlers::HandleCollections),
};

// Null when nothing fits, also for a known packet with a selector that has no route.
const Route* FindRoute(const Request& request) {
    const auto packet = request.Number(0);
    const auto selector = request.Number(1);
    const auto* route = std::find_if(std::begin(kRoutes), std::end(kRoutes), [&](const Route& candidate) {
        return static_cast<int>(candidate.packet) == packet &&
               (candidate.selector == kAny || candidate.selector == selector);
    });
    return route == std::end(kRoutes) ? nullptr : route;
}

/// Only what a repetition would do twice has to be remembered.
std::vector<Outgoing> RunHandler(World& world, const Route& route, Request& request,
                                 const MessageName& name) {
    Transaction transaction(world.Data());
    // Comparing this count after the handler shows whether it wrote anything, without its having
    // to say so.
    const std::int64_t changes = world.Data().TotalChanges();
    route.handler(request);
    std::vector<Outgoing> messages = world.TakeHeld();
    engine::Json answers = engine::Json::array();
    // Only the sender's share is remembered. A repetition must not tell the other players again.
    for (const Outgoing& outgoing : messages)
        if (outgoing.connection == request.Sender.connection)
            answers.push_back(outgoing.message);
    // Fewer answers than messages means that somebody else was told something. A handler that only
    // reads and answers its sender is not remembered and may simply run again; one answer with
    // three messages to others is, as 1 < 4.
    if (name && (world.Data().TotalChanges() != changes || answers.size() < messages.size()))
        RememberAnswers(world, name, answers);
    // The remembered answers are committed together with the changes, so a repetition never finds
    // one without the other.
    transaction.Commit();
    return messages;
}

} // namespace

Outcome HandleMessage(World& world, Session& session, const engine::Json& message, const MessageName& name) {
    Outcome outcome;
    // Handlers may change the session, which lives in memory where no rollback reaches it, hence
    // the copy.
    const Session before = session;
    const auto handle = [&] {
        if (const engine::Json answers = name ? RecallAnswers(world, name) : engine::Json();
            !answers.is_null()) {
            // Goes to the present connection, which may be a newer one than that of the first
            // attempt.
            for (const engine::Json& answer : answers)
                outcome.messages.push_back({session.connection, answer});
            return;
        }
        Request request(world, session, message);
        const Route* route = FindRoute(request);
        // Such a message ends with an empty outcome and is not treated as a failure.
        if (!route || (route->who == For::PlayersOnly && session.playerId == 0))
            return engine::Log::Debug("server: a message that nobody expects");
        world.Hold();
        outcome.messages = RunHandler(world, *route, request, name);
    };
    const bool isHandled = engine::RunGuarded("a client's message", [&] {
        try {
            handle();
        } catch (const StorageError&) {
            // Noted for the caller, then thrown on, so that it is cleaned up below like any other
            // failure.
            outcome.isStored = false;
            throw;
        }
    });
    if (!isHandled) {
        world.Release();
        session = before;
    }
    return outcome;
}

void HandleClosed(World& world, ConnectionId connection) {
    // A copy, because the session is still needed after Close.
    const Session session = world.Open(connection);
    // Closed before the others are told, so that the lists sent below are made without this
    // connection.
    world.Close(connection);
    if (session.playerId == 0 || session.isOver)
        return;
    engine::RunGuarded("a client's end", [&] {
        TellPlayersOnline(world);
        TellWhoIsHere(world, session);
        TellMembersOnline(world, GuildOf(world, session.playerId));
    });
}

} // namespace server
