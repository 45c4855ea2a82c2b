#pragma once

#include "game/economy/ui/ItemsWindowView.h"
#include "game/records/ShopValuesData.h"

#include <memory>
#include <span>
#include <string>

namespace game {

/// What both tackle shops show of the equipment tables and of their rows.
struct ShownEquipment {
    /// In the order of the tables.
    [[nodiscard]] static std::span<const ItemsWindowView::Category> Categories();
    /// In the player's language.
    [[nodiscard]] static std::string Name(int category, const ShopValuesData& row);
    /// A keep net is sold only once.
    [[nodiscard]] static bool IsOwned(int category, const ShopValuesData& row);
    [[nodiscard]] static std::shared_ptr<engine::Sprite> Picture(int category, const ShopValuesData& row);
};

} // namespace game
