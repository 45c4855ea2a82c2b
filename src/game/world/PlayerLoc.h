#pragma once

#include "engine/base/Json.h"
#include "game/records/Enums.h"

#include <string>
#include <vector>

namespace game {

/// Another player at the same base or place, as the server lists them.
struct PlayerLoc {
    std::string Name;
    PlayerTitle Title{};
    int Level = 0;
    std::string UniqueId;
    int GuildId = 0;
    std::string PlayerPlatformId;

    /// Highest level first.
    static std::vector<PlayerLoc> ReadList(const engine::Json& entries);
};

} // namespace game
