#pragma once

#include "engine/base/Json.h"

namespace game::test {

/// What the server sends a new player after the login: the message of the full load. Change its rows at will:
/// `Table(load, "player_data")[0]["silver"] = 500`.
engine::Json MakeFullLoad();
engine::Json& Table(engine::Json& fullLoad, const char* name);

/// Rows of "player_inventories" and "player_fishes". The item is on no rod.
engine::Json MakeItemRow(int id, int type, const char* name, int value, double durability = 100);
engine::Json MakeFishRow(int id, const char* name, double weight, bool isBlocked = false);

/// The server's news of a competition for the most fish.
engine::Json MakeCompetitionNews(const char* start, const char* end);

} // namespace game::test
