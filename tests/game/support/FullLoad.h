#pragma once

#include "engine/base/Json.h"

namespace game::test {

/// What the server sends a new player after the login: the message of the full load. Change its rows at will:
/// `load["data"]["pInfo"]["player_data"][0]["silver"] = 500`.
engine::Json MakeFullLoad();

/// The server's news of a competition for the most fish.
engine::Json MakeCompetitionNews(const char* start, const char* end);

} // namespace game::test
