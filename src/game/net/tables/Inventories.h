#pragma once

#include "game/net/ICloudHandler.h"
#include "game/records/Enums.h"

namespace game {
struct InventoryData;
}

namespace game::GameLogic::Clouds::Tables {

/// The player's tackle.
class Inventories : public ICloudHandler {
public:
    void DataHandler(const engine::Json& rows) override;
    /// The server gave an item another id.
    void CRUDHandler(const engine::Json& reply) override;

    static void AddItem(InventoryType type, const InventoryData& item);
    static void UpdateItem(const InventoryData& item);
    static void RemoveItem(const InventoryData& item);
};

} // namespace game::GameLogic::Clouds::Tables
