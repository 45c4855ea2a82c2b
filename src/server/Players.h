#pragma once

#include "server/World.h"

#include <string>
#include <vector>

namespace server {

/// 0 when nobody of that name has played yet.
std::int64_t FindPlayerId(World& world, const PlatformUser& user);

/// Gives a newcomer all rows, with tackle that is ready to cast.
std::int64_t CreatePlayer(World& world, const PlatformUser& user);

/// Everything that the game needs of a player at its start.
engine::Json FullLoad(World& world, std::int64_t playerId);

/// One table of the full load, by its name there.
engine::Json LoadTable(World& world, const std::string& member, std::int64_t playerId);

/// The rows that others may see of a player.
engine::Json Profile(World& world, std::int64_t playerId);

/// Which row is meant: a condition with one "?" for each value.
struct RowKey {
    std::string condition;
    std::vector<engine::Json> values;
};

/// Stores one value under a column's name, in the column's kind. False when there is no such column, when it
/// tells rows apart, or when the value doesn't fit.
bool StoreValue(Database& database, const std::string& table, const RowKey& row, const std::string& column,
                const engine::Json& value);

/// Opens the titles that the player has earned meanwhile.
void OpenEarnedTitles(World& world, std::int64_t playerId);

std::string PlayerName(World& world, std::int64_t playerId);

/// A picture address that may be shown to others; else empty.
std::string CheckedPictureAddress(std::string address);

} // namespace server
