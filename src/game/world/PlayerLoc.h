#pragma once

#include "game/records/Enums.h"

#include <string>

namespace game {

/// Another player at the same base or place, as the server lists them.
struct PlayerLoc {
    std::string Name;
    PlayerTitle Title{};
    int Level = 0;
    std::string UniqueId;
    int GuildId = 0;
    std::string PlayerPlatformId;
};

} // namespace game
