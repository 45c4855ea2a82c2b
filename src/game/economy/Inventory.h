#pragma once

#include "game/Namespaces.h"
#include "game/economy/InventoryData.h"

#include <memory>
#include <vector>

namespace game::GameLogic {

/// All of the player's tackle, by kind and in the order in which it came.
class Inventory {
public:
    using Items = std::vector<std::shared_ptr<InventoryData>>;

    Items Rods;
    Items Reels;
    Items Lines;
    Items Hooks;
    Items Baits;
    Items Accessories;
};

} // namespace game::GameLogic
