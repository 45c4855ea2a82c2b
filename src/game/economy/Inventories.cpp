/*
 * Exchanges the player's items with the server. A full table replaces the six lists of the save
 * record and then raises the event that has the live inventory rebuilt. A new item goes out under
 * the client's id and gets an entry in unconfirmed_; updates and removals look there first and
 * wait if they must. The reply with the new id renames the live item and then releases what
 * waited, as one message.
 */
#include "game/economy/Inventories.h"

#include "engine/base/Log.h"
#include "game/net/CRUDType.h"
#include "game/net/CloudMessage.h"
#include "game/net/NetworkManager.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"

#include <array>

namespace game::GameLogic::Clouds::Tables {

using engine::Json;
using engine::json::At;
using engine::json::ToInt;

namespace {

constexpr int kNoType = -1; // the server knows the kind of an item that exists

/// One for each `InventoryType`, in its order.
std::array<std::vector<InventorySaveData>*, 6> Lists(StoredData& saved) {
    return {&saved.Rods, &saved.Reels, &saved.Lines, &saved.Hooks, &saved.Baits, &saved.Accessories};
}

// Has to pass before a type from the server is used as an index: kinds count from 1, so type 1 is
// lists[0] and type 6 is lists[5].
bool IsType(int type) {
    return type >= static_cast<int>(InventoryType::Rods) &&
           type <= static_cast<int>(InventoryType::Accessories);
}

InventorySaveData ReadItem(const Json& row) {
    InventorySaveData item;
    item.Name = engine::json::ToText(At(row, "name"));
    item.Count = ToInt(At(row, "count"));
    item.Value = ToInt(At(row, "value"));
    item.Depreciation = engine::json::ToFloat(At(row, "depreciation"));
    item.TackleId = ToInt(At(row, "tackle_id"), -1);
    item.IsUsing = engine::json::ToBool(At(row, "is_using"));
    item.Id = ToInt(At(row, "id"));
    item.Fatigue = ToInt(At(row, "fatigue"));
    return item;
}

void Send(CRUDType operation, const InventorySaveData& item, int type) {
    SendCloudMessage(Cloud::Packet::playerInventories, operation, item.Id, item.Name, item.Count, item.Value,
                     item.Depreciation, item.TackleId, item.IsUsing, type, item.Fatigue);
}

} // namespace

void Inventories::DataHandler(const Json& rows) {
    if (!rows.is_array())
        return;
    const auto lists = Lists(OrvexSDK::Saves()->StoredData);
    for (auto* list : lists)
        list->clear();
    // The new table replaces the lists as a whole, so changes still held for the old ids are
    // dropped with them.
    unconfirmed_.clear();
    for (const auto& row : rows) {
        const int type = ToInt(At(row, "type"));
        if (IsType(type))
            lists[type - 1]->push_back(ReadItem(row));
        else
            engine::Log::Warning("The server sent an item of unknown type " + std::to_string(type) + ".");
    }
    OnItemsReceived();
}

void Inventories::CRUDHandler(const Json& reply) {
    const Json& data = At(reply, "data");
    if (ToInt(At(data, "CRUDType")) != static_cast<int>(CRUDType::Update))
        return;
    const int type = ToInt(At(data, "Type"));
    if (!IsType(type)) {
        engine::Log::Warning("The server gave a new id to an item of unknown type " + std::to_string(type) +
                             ".");
        return;
    }
    const int oldId = ToInt(At(data, "OldId"));
    const int newId = ToInt(At(data, "NewId"));
    // The live item takes its new id first, so that what is sent for it afterwards already goes
    // under that id.
    OnItemIdChanged(static_cast<InventoryType>(type), oldId, newId);
    SendHeldBack(oldId, newId);
}

Inventories::HeldBack* Inventories::FindHeldBack(int itemId) {
    auto* cloud = Cloud::Instance();
    if (!cloud)
        return nullptr;
    auto& unconfirmed = cloud->Table<Inventories>().unconfirmed_;
    const auto found = unconfirmed.find(itemId);
    if (found == unconfirmed.end())
        return nullptr;
    // Once something waits, later changes must wait too, even if the server understands the
    // client's ids by then: sent directly, they would overtake the older one. An entry with
    // nothing waiting holds changes back only while the server doesn't know such ids.
    const bool isWaiting = found->second.update || found->second.isRemoved;
    return isWaiting || !NetworkManager::Instance()->KnowsClientIds() ? &found->second : nullptr;
}

void Inventories::SendHeldBack(int oldId, int newId) {
    // Taking the entry out first matters if both ids are equal: UpdateItem would otherwise find it
    // and hold the change back once more.
    const auto node = unconfirmed_.extract(oldId);
    if (node.empty())
        return;
    HeldBack& heldBack = node.mapped();
    if (!heldBack.isRemoved && !heldBack.update)
        return;
    InventorySaveData item = heldBack.update.value_or(InventorySaveData());
    item.Id = newId;
    // A removal beats an update that also waits. An item that is blank but for its id is enough
    // for it, since a delete sends nothing else.
    if (heldBack.isRemoved)
        RemoveItem(item);
    else
        UpdateItem(item);
}

void Inventories::AddItem(InventoryType type, const InventorySaveData& item) {
    if (auto* cloud = Cloud::Instance())
        cloud->Table<Inventories>().unconfirmed_[item.Id] = {};
    Send(CRUDType::Create, item, static_cast<int>(type));
}

void Inventories::UpdateItem(const InventorySaveData& item) {
    if (auto* heldBack = FindHeldBack(item.Id))
        heldBack->update = item;
    else
        Send(CRUDType::Update, item, kNoType);
}

void Inventories::RemoveItem(const InventorySaveData& item) {
    if (auto* heldBack = FindHeldBack(item.Id))
        heldBack->isRemoved = true;
    else
        SendCloudMessage(Cloud::Packet::playerInventories, CRUDType::Delete, item.Id);
}

} // namespace game::GameLogic::Clouds::Tables
