#pragma once

#include "engine/base/Event.h"
#include "game/net/CRUDType.h"
#include "game/net/ICloudHandler.h"
#include "game/profile/CollectionRecords.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace game::GameLogic::Clouds::Tables {

/// The cosmetic collections: the catalogue, and the player's cases, items and progress. Filled on request.
class Collections : public ICloudHandler {
public:
    using ItemPointer = std::shared_ptr<CollectionItem>;

    engine::Event<> OnInventoryUpdated;
    engine::Event<> OnCasesUpdated;
    engine::Event<> OnProgressUpdated;
    engine::Event<const CollectionItem&> OnCaseOpened; // with what was in it
    /// The server opened none: the player keeps what he has.
    engine::Event<> OnCaseRefused;
    engine::Event<> OnItemFrozen;
    engine::Event<> OnItemRemoved;
    engine::Event<> OnGrantCase;
    /// The case that was paid for doesn't come.
    engine::Event<> OnGrantCaseRefused;
    engine::Event<> OnGrantItem;
    engine::Event<> OnResetProgress;
    engine::Event<> OnExchange;
    engine::Event<> OnAllCollectionsUpdated;
    /// What the player wears may have changed.
    engine::Event<> OnEquipmentUpdated;
    /// The item that an exchange gave, before `OnInventoryUpdated` and `OnExchange`. `category` is the slot's
    /// name as the server wrote it.
    engine::Event<const CollectionItem&, const std::string& /*category*/> OnItemCrafted;

    std::vector<CollectionCase> PlayerCases;
    /// Never the catalogue's objects.
    std::vector<ItemPointer> PlayerItems;
    std::map<std::int64_t, CollectionProgress> PlayerProgress;
    std::vector<CollectionCase> AllCollections;
    /// The same objects as in the catalogue's collections.
    std::vector<ItemPointer> AllItems;

    /// From the catalogue, with its collection; null and 0 when unknown.
    [[nodiscard]] std::pair<ItemPointer, std::int64_t> FindItemById(std::int64_t itemId) const;
    [[nodiscard]] const CollectionCase* FindCollectionById(std::int64_t id) const;
    /// Null for an unknown collection.
    [[nodiscard]] const std::vector<ItemPointer>* GetItemsFromCollection(std::int64_t collectionId) const;

    void DataHandler(const engine::Json& data) override;

    static void GrantCase(std::int64_t playerId, std::int64_t collectionId, int quantity);
    static void GrantItem(std::int64_t playerId, std::int64_t itemId, int quantity);
    static void GetInventory(std::int64_t playerId);
    static void GetCases(std::int64_t playerId);
    static void GetProgress(std::int64_t playerId, std::int64_t collectionId);
    static void GetAllCollections();
    static void OpenCase(std::int64_t playerId, std::int64_t collectionId);
    static void FreezeItem(std::int64_t playerId, std::int64_t itemId, bool freeze);
    static void ResetProgress(std::int64_t playerId, std::int64_t collectionId);
    static void ExchangeItems(std::int64_t playerId, const std::vector<std::int64_t>& fromItemIds);
    static void EquipItem(std::int64_t playerId, std::int64_t itemId);
    static void UnequipItem(std::int64_t playerId, std::int64_t itemId);
    static void BatchEquipItems(std::int64_t playerId,
                                const std::vector<std::pair<std::int64_t, bool>>& items);
    static void RemoveItem(std::int64_t playerId, std::int64_t itemId, int quantity);

private:
    static void Send(CRUDType operation, const char* kind, engine::Json body);
    static void RequestOwnInventory();
    void ParseAllCollections(const engine::Json& collections);
    void ParseInventory(const engine::Json& items);
    void ParseCases(const engine::Json& cases);
    void ParseGrantCase(const engine::Json& result);
    /// Returns what was in it.
    ItemPointer ParseOpenCase(const engine::Json& result);
    void ParseProgress(const engine::Json& progress);
    void ParseExchange(const engine::Json& result);
};

} // namespace game::GameLogic::Clouds::Tables
