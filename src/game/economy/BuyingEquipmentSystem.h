#pragma once

#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"
#include "game/economy/Inventory.h"
#include "game/records/Enums.h"

#include <memory>
#include <string>

namespace game {

struct ShopValuesData;

inline namespace Systems {

/// Turns rows of the equipment tables into the player's tackle: sold by the shops, or given by packs and
/// mails. A row is named by its table and its position there.
class BuyingEquipmentSystem : public engine::Singleton<BuyingEquipmentSystem> {
public:
    using Item = std::shared_ptr<InventoryData>;

    /// False when nothing was bought: the player can't pay, or the row isn't sold for this money.
    bool BuyItemSilver(int currentTypeIndex, int currentValuesIndex);
    bool BuyItemGold(int currentTypeIndex, int currentValuesIndex);
    /// Without payment.
    void GiveItem(int categoryIndex, int itemIndex);

    /// A new item; the server later replaces its id.
    [[nodiscard]] Item CreateInventoryData(const std::string& name, int value);
    void AddToInventory(int categoryIndex, const std::string& itemName, const Item& data);
    /// Hooks and baits: joins the pack of the same name when there is one.
    static void AddOrUpdateStackableItem(Inventory::Items& items, const std::string& itemName,
                                         const Item& newData, InventoryType type);

private:
    /// Null, and a line in the log, when there is none.
    [[nodiscard]] static const ShopValuesData* FindRow(int categoryIndex, int itemIndex);
};

} // namespace Systems
} // namespace game
