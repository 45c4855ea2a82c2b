#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Json.h"
#include "engine/base/Random.h"
#include "engine/base/WallClock.h"
#include "game/net/PacketTypes.h"
#include "server/Database.h"
#include "server/ServerOptions.h"

#include <cstdint>
#include <deque>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace server {

// What messages are about. As JSON the names become their numbers.
using game::PacketTypes;
using Table = game::CloudPacket;

/// Who somebody is on the platform that the game was installed from.
struct PlatformUser {
    int platform = 0;
    std::string id;
    std::string name;
    std::string photo;
};

/// A fish that the server has put on a player's hook.
struct OfferedFish {
    std::string name;
    double weight = 0;
    double heaviest = 0; // as heavy as this species gets where the player fishes
    std::int64_t species = 0;
    double lightest = 0;
    // Where it bit: the player may have travelled on since.
    std::int64_t base = 0;     // from 0
    std::int64_t location = 0; // from 1; 0 is the base itself
};

/// One client: who plays there, and where.
struct Session {
    ConnectionId connection = 0;
    /// Who is connected: one run of the game, over all its connections. May be empty.
    std::string sender;
    /// 0 until the player has entered.
    std::int64_t playerId = 0;
    std::string baseName;
    std::string locationName;
    /// The player has logged in elsewhere since: nothing counts any more.
    bool isOver = false;
    /// Set while the server waits for the progress that the game had kept by itself. It is taken once.
    std::optional<PlatformUser> userWithOldSave;
    /// The player has just given up all progress, the game's own copy included.
    bool startsAfresh = false;
};

struct Outgoing {
    ConnectionId connection = 0;
    engine::Json message;
};

/// All that the message handlers work on: who is here, what is stored, what time it is. Owned by
/// `GameServer`; server thread.
class World {
public:
    using Sender = std::function<void(ConnectionId, const engine::Json&)>;
    World(const ServerOptions& options, Sender send);

    Database& Data() { return database_; }
    engine::Random& Chance() { return random_; }
    [[nodiscard]] const ServerOptions& Options() const { return options_; }
    ServerSwitches Switches;
    std::int64_t Competition = 0;     // the number of the last one announced to all
    std::int64_t TournamentRound = 0; // likewise
    std::int64_t TasksRenewed = 0;    // the minute in which guild tasks were last looked after

    [[nodiscard]] engine::DateTime UtcNow() const { return Clock().UtcNow(); }
    [[nodiscard]] engine::DateTime LocalNow() const { return Clock().Now(); }
    /// The device's clock no longer counts from then on.
    void SetTime(engine::DateTime utc);

    Session& Open(ConnectionId connection) { return sessions_[connection]; }
    void Close(ConnectionId connection);
    /// The player's session before this one: null when there was none since the server's start.
    const Session* EarlierSession(std::int64_t playerId) const;
    /// Null when the player isn't here.
    Session* FindPlayer(std::int64_t playerId);
    /// The last few fish for this player. They stay on the hook while a connection is renewed.
    std::deque<OfferedFish>& OffersTo(std::int64_t playerId) { return offers_[playerId]; }
    [[nodiscard]] int PlayersOnline() const;

    void Send(const Session& session, const engine::Json& message) const {
        if (held_)
            held_->push_back({session.connection, message});
        else
            send_(session.connection, message);
    }
    /// Until `TakeHeld`, all that is sent waits: a client may only be told what is really stored.
    void Hold() { held_.emplace(); }
    /// Forgets what waits, if anything.
    void Release() { held_.reset(); }
    std::vector<Outgoing> TakeHeld() { return *std::exchange(held_, std::nullopt); }
    template <typename Call>
    void ForEachPlayer(const Call& call) const {
        for (const auto& [connection, session] : sessions_)
            if (session.playerId != 0 && !session.isOver)
                call(session);
    }
    /// To every player who is here and fits.
    template <typename Filter>
    void SendWhere(const Filter& filter, const engine::Json& message) const {
        ForEachPlayer([&](const Session& session) {
            if (filter(session))
                Send(session, message);
        });
    }
    void SendToAll(const engine::Json& message) const {
        SendWhere([](const Session&) { return true; }, message);
    }

private:
    [[nodiscard]] const engine::WallClock& Clock() const;

    const ServerOptions options_;
    const Sender send_;
    Database database_;
    engine::Random random_;
    engine::WallClock deviceClock_;
    std::optional<engine::ManualWallClock> manualClock_;
    std::map<ConnectionId, Session> sessions_;
    std::map<std::int64_t, Session> earlierSessions_; // by player
    mutable std::optional<std::vector<Outgoing>> held_;
    std::map<std::int64_t, std::deque<OfferedFish>> offers_;
};

/// "2024-05-01T10:20:30.123Z"
std::string ToTimestamp(engine::DateTime utc);

} // namespace server
