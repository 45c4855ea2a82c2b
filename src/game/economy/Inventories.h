#pragma once

#include "engine/base/Event.h"
#include "game/net/ICloudHandler.h"
#include "game/records/Records.h"

#include <map>
#include <optional>

namespace game::GameLogic::Clouds::Tables {

/// The player's tackle. The server gives each new item an id of its own; what changes before that one is
/// known is sent when it arrives, unless the server understands the client's ids.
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

private:
    /// What waits for an item's id. The last change counts.
    struct HeldBack {
        std::optional<InventorySaveData> update;
        bool isRemoved = false;
    };

    /// Null when the server knows the item by this id.
    static HeldBack* FindHeldBack(int itemId);
    void SendHeldBack(int oldId, int newId);

    std::map<int, HeldBack> unconfirmed_; // by the client's id
};

} // namespace game::GameLogic::Clouds::Tables
