/*
 * Keeps who is connected, what is stored and what time it is. A session lives from `Open` to
 * `Close`; the last one of each player is then kept in memory for `EarlierSession`.
 */
#include "server/World.h"

#include "server/DatabaseFile.h"
#include "server/HandledMessages.h"
#include "server/Neighbours.h"
#include "server/SchemaUpdate.h"
#include "server/WorldRecords.h"

#include <algorithm>
#include <utility>

namespace server {

World::World(const ServerOptions& options, Sender send)
    : options_(options), send_(std::move(send)), database_(PrepareDatabaseFile(options.databaseFile)) {
    // Comes first, since the steps after it read the tables. The time is set next, so that they
    // already see the chosen clock.
    UpdateSchema(database_);
    if (options.time)
        SetTime(*options.time);
    ForgetOldMessages(*this);
    ForgetRecordsOfNobody(*this); // earlier versions left them
    // Just a database without any player gets neighbours, so a restart doesn't add them again.
    if (options.hasNeighbours && database_.Row("SELECT id FROM players LIMIT 1").is_null())
        MoveIn(*this);
}

void World::SetTime(engine::DateTime utc) {
    manualClock_.emplace(utc.WithKind(engine::DateTime::Kind::Utc));
}

const engine::WallClock& World::Clock() const {
    return manualClock_ ? *manualClock_ : deviceClock_;
}

void World::Close(ConnectionId connection) {
    // Sessions that nobody entered are dropped. A later one of the same player replaces the
    // earlier.
    if (const auto closed = sessions_.extract(connection); closed && closed.mapped().playerId != 0)
        earlierSessions_[closed.mapped().playerId] = closed.mapped();
}

const Session* World::EarlierSession(std::int64_t playerId) const {
    const auto found = earlierSessions_.find(playerId);
    return found == earlierSessions_.end() ? nullptr : &found->second;
}

Session* World::FindPlayer(std::int64_t playerId) {
    const auto found = std::find_if(sessions_.begin(), sessions_.end(), [playerId](const auto& entry) {
        // 0 marks sessions before the entry, so asking for player 0 must not find one of them.
        return playerId != 0 && entry.second.playerId == playerId && !entry.second.isOver;
    });
    return found == sessions_.end() ? nullptr : &found->second;
}

int World::PlayersOnline() const {
    return static_cast<int>(std::count_if(sessions_.begin(), sessions_.end(), [](const auto& entry) {
        return entry.second.playerId != 0 && !entry.second.isOver;
    }));
}

std::string ToTimestamp(engine::DateTime utc) {
    return utc.Format("yyyy-MM-ddTHH:mm:ss.fffZ");
}

} // namespace server
