#pragma once

#include "engine/base/Event.h"
#include "game/net/ICloudHandler.h"
#include "game/records/Records.h"

namespace game::GameLogic::Clouds::Tables {

/// The player's tackle.
class Inventories : public ICloudHandler {
public:
    /// The save record's six lists are new: the live inventory has to be rebuilt from them.
    engine::Event<> OnItemsReceived;
    /// An item of this kind with the first id has the second one from now on.
    engine::Event<InventoryType, int, int> OnItemIdChanged;

    void DataHandler(const engine::Json& rows) override;
    /// The server gave an item another id.
    void CRUDHandler(const engine::Json& reply) override;

    static void AddItem(InventoryType type, const InventorySaveData& item);
    static void UpdateItem(const InventorySaveData& item);
    static void RemoveItem(const InventorySaveData& item);
};

} // namespace game::GameLogic::Clouds::Tables
