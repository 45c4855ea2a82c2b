/*
 * Turns what the game wants from the cosmetic collections into messages to the server, and looks
 * items up in the catalogue already received. Each sender packs its arguments into a JSON object
 * and hands it to `Send` with an operation and a kind. The senders are static, return nothing and
 * leave the lists of the object as they are, so a caller can't read a result right after the call.
 * The lookups walk `AllItems` or `AllCollections` from the front, and find nothing while these are
 * empty.
 */
#include "game/profile/Collections.h"

#include "engine/base/Log.h"
#include "game/core/Shortcuts.h"
#include "game/net/CloudMessage.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"

#include <algorithm>

namespace game::GameLogic::Clouds::Tables {

using engine::Json;
using engine::json::At;
using engine::json::ToInt64;

namespace {

// Assigns the members from left to right, so a name given twice keeps the later value.
// `Body(Member("player_id", 7), Member("item_id", 12))` gives `{"player_id":7,"item_id":12}`.
template <typename... Members>
Json Body(const Members&... members) {
    auto body = Json::object();
    ((body[members.first] = members.second), ...);
    return body;
}

// Keeps only the pointer to the name, which must outlive the pair: pass literals.
template <typename Value>
std::pair<const char*, Value> Member(const char* name, Value value) {
    return {name, std::move(value)};
}

} // namespace

// Each pointer is dereferenced unchecked, so `AllItems` must hold no null. The caller shares
// ownership of the item found.
std::pair<Collections::ItemPointer, std::int64_t> Collections::FindItemById(std::int64_t itemId) const {
    const auto found = std::find_if(AllItems.begin(), AllItems.end(),
                                    [itemId](const auto& item) { return item->itemId == itemId; });
    // The zero is spelled as `std::int64_t` because both branches must have the same pair type; a
    // plain 0 would make a pair with `int`.
    return found == AllItems.end() ? std::pair(ItemPointer(), std::int64_t{0})
                                   : std::pair(*found, (*found)->collectionId);
}

const CollectionCase* Collections::FindCollectionById(std::int64_t id) const {
    const auto found = std::find_if(AllCollections.begin(), AllCollections.end(),
                                    [id](const auto& known) { return known.collectionId == id; });
    // Points into `AllCollections` itself: don't keep it across a change of that vector.
    return found == AllCollections.end() ? nullptr : &*found;
}

const std::vector<Collections::ItemPointer>*
Collections::GetItemsFromCollection(std::int64_t collectionId) const {
    const auto* found = FindCollectionById(collectionId);
    // A known collection without items gives an empty list, not null. The pointer lives no longer
    // than the collection it points into.
    return found ? &found->items : nullptr;
}

// Operation and kind together name the request: "item" is sent to grant, to freeze and to remove,
// "progress" both to read and to reset.
void Collections::Send(CRUDType operation, const char* kind, Json body) {
    SendCloudMessage(Cloud::Packet::collections, operation, kind, body);
}

void Collections::GrantCase(std::int64_t playerId, std::int64_t collectionId, int quantity) {
    Send(CRUDType::Create, "case",
         Body(Member("player_id", playerId), Member("collection_id", collectionId),
              Member("quantity", quantity)));
}

void Collections::GrantItem(std::int64_t playerId, std::int64_t itemId, int quantity) {
    Send(CRUDType::Create, "item",
         Body(Member("player_id", playerId), Member("item_id", itemId), Member("quantity", quantity)));
}

void Collections::GetInventory(std::int64_t playerId) {
    Send(CRUDType::Read, "inventory", Body(Member("player_id", playerId)));
}

void Collections::RequestOwnInventory() {
    // Nothing to ask for before the server has told who we are.
    if (const auto playerId = ToInt64(Saved().UserUniqueId); playerId != 0)
        GetInventory(playerId);
}

void Collections::GetCases(std::int64_t playerId) {
    Send(CRUDType::Read, "cases", Body(Member("player_id", playerId)));
}

void Collections::GetProgress(std::int64_t playerId, std::int64_t collectionId) {
    Send(CRUDType::Read, "progress",
         Body(Member("player_id", playerId), Member("collection_id", collectionId)));
}

void Collections::GetAllCollections() {
    engine::Log::Info("GetAllCollections");
    // The only request without a player. It still carries an empty object as its body.
    Send(CRUDType::Read, "all", Json::object());
}

void Collections::OpenCase(std::int64_t playerId, std::int64_t collectionId) {
    Send(CRUDType::Update, "open",
         Body(Member("player_id", playerId), Member("collection_id", collectionId)));
}

void Collections::FreezeItem(std::int64_t playerId, std::int64_t itemId, bool freeze) {
    Send(CRUDType::Update, "item",
         Body(Member("player_id", playerId), Member("item_id", itemId), Member("freeze", freeze)));
}

void Collections::ResetProgress(std::int64_t playerId, std::int64_t collectionId) {
    Send(CRUDType::Update, "progress",
         Body(Member("player_id", playerId), Member("collection_id", collectionId)));
}

// Ids go out in the given order with repeats kept: 5, 5, 9 becomes `[5,5,9]`. The key is in camel
// case, unlike the others, and is part of the message format.
void Collections::ExchangeItems(std::int64_t playerId, const std::vector<std::int64_t>& fromItemIds) {
    Send(CRUDType::Update, "exchange",
         Body(Member("player_id", playerId), Member("fromItemIds", Json(fromItemIds))));
}

void Collections::EquipItem(std::int64_t playerId, std::int64_t itemId) {
    engine::Log::Info("[SERVER] EquipItem отправлен: playerId=" + std::to_string(playerId) +
                      ", itemId=" + std::to_string(itemId));
    Send(CRUDType::Update, "equip", Body(Member("player_id", playerId), Member("item_id", itemId)));
}

void Collections::UnequipItem(std::int64_t playerId, std::int64_t itemId) {
    Send(CRUDType::Update, "unequip", Body(Member("player_id", playerId), Member("item_id", itemId)));
}

void Collections::BatchEquipItems(std::int64_t playerId,
                                  const std::vector<std::pair<std::int64_t, bool>>& items) {
    std::string log;
    // Made an array at once, so that an empty selection goes out as `[]` and not as null.
    auto list = Json::array();
    for (const auto& [itemId, isEquipped] : items) {
        // The brackets around `"id=" + ...` make a string first; without them two character
        // pointers would be added, which doesn't compile. Items 5 (on) and 9 (off) read "id=5,
        // equipped=True, id=9, equipped=False".
        log += (log.empty() ? "" : ", ") + ("id=" + std::to_string(itemId)) +
               ", equipped=" + (isEquipped ? "True" : "False");
        list.push_back(Body(Member("item_id", itemId), Member("equipped", isEquipped)));
    }
    engine::Log::Info("[BatchEquipItems] Отправляем: " + log);
    engine::Log::Info("[SERVER] BatchEquipItems отправлен: playerId=" + std::to_string(playerId) +
                      ", items=" + std::to_string(items.size()));
    Send(CRUDType::Update, "batch_equip",
         Body(Member("player_id", playerId), Member("items", std::move(list))));
}

void Collections::RemoveItem(std::int64_t playerId, std::int64_t itemId, int quantity) {
    Send(CRUDType::Delete, "item",
         Body(Member("player_id", playerId), Member("item_id", itemId), Member("quantity", quantity)));
}

} // namespace game::GameLogic::Clouds::Tables
