/*
 * Answers the questions a tackle shop has about a row of an equipment table: its name, whether it
 * is already owned, and its picture. The category number ties everything together. It is the
 * position in `kCategories`, the value of `EquipmentTable` and the index into `EquipmentTablesV2`,
 * so the three orders must agree. Nothing is kept between calls.
 */
#include "game/economy/ui/ShownEquipment.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>

namespace game {
namespace {

// A category's number is its place in this list, so an entry put in the middle would shift all
// later ones to a wrong table.
constexpr ItemsWindowView::Category kCategories[] = {
    {"Float rods", "fishing-rod"},
    {"Spinning rods", "fishing-rod"},
    {"Bottom rods", "fishing-rod"},
    {"Reels", "fishing-reel"},
    {"Line", "fishing-reel (1)"},
    {"Hooks", "fishing-hook"},
    {"Leashes", "leash"},
    {"Feeders", "feeder"},
    {"Baits", "earthw"},
    {"Spinning baits", "fishing-baits (1)"},
    {"Accessories", "fishing-net (2)"},
    {"Exclusive rods", "fishing-rod"},
    {"Exclusive reels", "fishing-reel (2)"},
};

EquipmentTable TableOf(int category) {
    return static_cast<EquipmentTable>(category);
}

} // namespace

std::span<const ItemsWindowView::Category> ShownEquipment::Categories() {
    return kCategories;
}

std::string ShownEquipment::Name(int category, const ShopValuesData& row) {
    switch (TableOf(category)) {
    case EquipmentTable::Baits:
    case EquipmentTable::Accessories:
        return LocalText(row.Name);
    case EquipmentTable::SpinningBaits:
        return row.GetSpinningBaitName();
    default:
        return row.Name;
    }
}

bool ShownEquipment::IsOwned(int category, const ShopValuesData& row) {
    if (TableOf(category) != EquipmentTable::Accessories)
        return false;
    // A keep net is of no use beside a larger one.
    const auto& nets = AssetsSystem::Instance()->EquipmentTablesV2.at(static_cast<std::size_t>(category));
    // The gold price stands for the size. With nets at 10, 20 and 30 gold, owning the one at 20
    // marks those at 10 and 20 as owned, and the one at 30 stays on sale.
    return std::any_of(nets.begin(), nets.end(), [&](const ShopValuesData& net) {
        return net.PriceGold >= row.PriceGold && LocalPlayer().IsAccessorBuyed(net.Name);
    });
}

// For "Keepnet Small" the space is at 7, so `substr(8)` gives "Small". A name without a space is
// used whole, because `npos + 1` wraps to 0.
SpriteRef ShownEquipment::Picture(int category, const ShopValuesData& row) {
    const auto& assets = *AssetsSystem::Instance();
    // Keep nets are drawn by size: "Keepnet Small".
    if (TableOf(category) == EquipmentTable::Accessories)
        return assets.GetSpriteByNameCompare(row.Name.substr(row.Name.find(' ') + 1));
    return assets.GetSpriteByName(row.Name);
}

} // namespace game
