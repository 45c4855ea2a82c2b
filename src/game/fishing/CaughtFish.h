#pragma once

#include "game/records/Enums.h"

#include <string>

namespace game {

/// What remains of a fish once it is landed. Keep net, quests and reports take it.
struct CaughtFish {
    std::string FishName; // Russian
    float Weight = 0;     // kilograms
    std::string Bait;
    game::RodType RodType{};
};

} // namespace game
