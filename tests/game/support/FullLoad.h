#pragma once

#include "engine/base/Json.h"

namespace game::test {

/// What the server sends a new player after the login: the message of the full load. Change its rows at will:
/// `load["data"]["pInfo"]["player_data"][0]["silver"] = 500`.
engine::Json MakeFullLoad();

} // namespace game::test
