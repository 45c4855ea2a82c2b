// How the collections table reads the server's answers. Its requests are in Collections.cpp.

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "game/net/NetworkManager.h"
#include "game/profile/Collections.h"

#include <algorithm>
#include <array>
#include <charconv>

namespace game::GameLogic::Clouds::Tables {

using engine::Json;
using engine::json::At;
using engine::json::ToBool;
using engine::json::ToFloat;
using engine::json::ToInt;
using engine::json::ToInt64;
using engine::json::ToText;

namespace {

/// Major, minor, build, revision. A missing part is lower than any number.
using Version = std::array<int, 4>;

// Reads two to four numbers separated by dots. "1.2" becomes {1, 2, -1, -1}, which compares lower
// than "1.2.0"; "5" and "1.2.3.4.5" give nothing.
std::optional<Version> ReadVersion(const std::string& text) {
    Version version{-1, -1, -1, -1};
    const auto parts = engine::text::Split(text, '.');
    if (parts.size() < 2 || parts.size() > version.size())
        return std::nullopt;
    for (std::size_t i = 0; i < parts.size(); ++i) {
        const char* end = parts[i].data() + parts[i].size();
        const auto result = std::from_chars(parts[i].data(), end, version[i]);
        // The whole part must be a number: "3b" stops before the end, an empty or too large part
        // sets an error, and "-3" parses but is refused as negative.
        if (result.ec != std::errc{} || result.ptr != end || version[i] < 0)
            return std::nullopt;
    }
    return version;
}

/// Whether this version of the game may show the collection. When that can't be told, it may.
bool IsSupported(const Json& collection) {
    const std::string name = ToText(At(collection, "name"));
    // A collection that states no minimum gets the lowest four-part version.
    const std::string minimumText = ToText(At(collection, "min_game_version"), "0.0.0.0");
    const std::string& ownText = NetworkManager::Instance()->ClientVersion();
    const auto minimum = ReadVersion(minimumText);
    const auto own = ReadVersion(ownText);
    if (!minimum || !own) {
        engine::Log::Warning("[Collections] Не удалось сравнить версии для коллекции '" + name +
                             "'. Ошибка: no version. Строка версии: " + minimumText);
        return true;
    }
    // Arrays compare part by part as numbers, so 1.10.0 is newer than 1.9.5, which a text
    // comparison would get wrong.
    if (*own >= *minimum)
        return true;
    engine::Log::Info("[Collections] Коллекция '" + name + "' пропущена. Требуемая версия: " + minimumText +
                      ", текущая: " + ownText);
    return false;
}

// Keeps null apart from an empty text: null gives no value, "" gives an empty one.
std::optional<std::string> ReadOptionalText(const Json& value) {
    return value.is_null() ? std::nullopt : std::optional(ToText(value));
}

/// An object or array as its JSON text, a text as it is.
std::optional<std::string> ReadBonus(const Json& value) {
    return value.is_structured() ? std::optional(engine::json::Print(value)) : ReadOptionalText(value);
}

/// Overwrites what the row has.
void ReadLooks(const Json& row, CollectionItem& item) {
    // Slot, rarity and drop chance fall back to what the item already has, so a row may leave them
    // out when the item was copied from the catalogue.
    item.slot = ToText(At(row, "slot"), item.slot);
    item.rarity = ToText(At(row, "rarity"), item.rarity);
    item.baseDropChance = ToFloat(At(row, "base_drop_chance"), item.baseDropChance);
    // An absent member keeps the old value, while an explicit null clears it. The check is also
    // needed because reading a missing key from a constant JSON object is not allowed.
    if (row.contains("exchange_group"))
        item.exchangeGroup = ReadOptionalText(row["exchange_group"]);
    if (row.contains("bonus_json"))
        item.bonusJson = ReadBonus(row["bonus_json"]);
    // The two flags have no such fallback: they come from the row alone, whatever the item held
    // before.
    item.isFrozen = ToBool(At(row, "is_frozen"));
    item.isEquipped = ToBool(At(row, "is_equipped"));
}

// Case rows spell the key "collectionId", while item and progress rows use "collection_id".
CollectionCase ReadPlayerCase(const Json& row) {
    return {ToInt64(At(row, "collectionId")),
            ToText(At(row, "name")),
            ToInt(At(row, "quantity")),
            ToText(At(row, "sprite_name")),
            {}};
}

// The caller supplies the collection id, as it finds it in different places. The last item stays
// empty when the row has none.
CollectionProgress ReadProgress(const Json& row, std::int64_t collectionId) {
    CollectionProgress progress{
        collectionId, ToInt(At(row, "open_count")), ToFloat(At(row, "cumulative_bonus")), {}};
    if (const Json& last = At(row, "last_item_id"); !last.is_null())
        progress.lastItemId = ToInt64(last);
    return progress;
}

// Returns the shared item itself and not a copy, so changes made through the result show in the
// list. Null when the id is not there.
Collections::ItemPointer Find(const std::vector<Collections::ItemPointer>& items, std::int64_t itemId) {
    const auto found = std::find_if(items.begin(), items.end(),
                                    [itemId](const auto& item) { return item->itemId == itemId; });
    return found == items.end() ? nullptr : *found;
}

void LogConfirmation(const char* what, const Json& data, const char* member) {
    engine::Log::Info(std::string("[Collections] Сервер подтвердил ") + what + ToText(At(data, member)) +
                      ", status=" + ToText(At(data, "status")));
}

} // namespace

// Picks the branch by the reply's "action". Branches that carry data read it into the tables
// before raising their event, so listeners see the new state; the others only raise events or log.
// Null data is ignored without a word, a missing or unknown action is logged.
void Collections::DataHandler(const Json& data) {
    if (data.is_null())
        return;
    const std::string action = ToText(At(data, "action"));
    if (action.empty()) {
        engine::Log::Warning("[Collections] Ответ без action: " + engine::json::Print(data));
    } else if (action == "all") {
        ParseAllCollections(At(data, "collections"));
    } else if (action == "inventory") {
        ParseInventory(At(data, "inventory"));
        OnInventoryUpdated();
    } else if (action == "cases") {
        ParseCases(At(data, "cases"));
        OnCasesUpdated();
    } else if (action == "grantCase") {
        // A grant without a result object counts as refused, and the held cases stay as they were.
        if (!At(data, "result").is_object())
            return OnGrantCaseRefused();
        ParseGrantCase(data["result"]);
        OnGrantCase();
    } else if (action == "grantItem") {
        // Nothing is read from this reply; the inventory is requested again to learn what was
        // added.
        OnGrantItem();
        OnInventoryUpdated();
        RequestOwnInventory();
    } else if (action == "open") {
        // ParseOpenCase returns null when the reply holds no item, which is taken as a refusal.
        const auto prize = ParseOpenCase(At(data, "result"));
        prize ? OnCaseOpened(*prize) : OnCaseRefused();
    } else if (action == "progress") {
        ParseProgress(At(data, "progress"));
        OnProgressUpdated();
    } else if (action == "exchangeItems") {
        // The exchange also raises OnItemCrafted from within the parsing, so that event comes
        // before these two.
        ParseExchange(At(data, "result"));
        OnInventoryUpdated();
        OnExchange();
    } else if (action == "exchange") {
        OnExchange();
    } else if (action == "freeze") {
        OnItemFrozen();
    } else if (action == "removeItem") {
        OnItemRemoved();
    } else if (action == "resetProgress") {
        OnResetProgress();
    } else if (action == "equip") {
        LogConfirmation("экипировку: item_id=", data, "item_id");
    } else if (action == "unequip") {
        LogConfirmation("снятие экипировки: item_id=", data, "item_id");
    } else if (action == "batchEquip") {
        engine::Log::Info("[Collections] Сервер подтвердил batchEquip: status=" + ToText(At(data, "status")) +
                          ", notFound=" + engine::json::Print(At(data, "notFound")));
    } else {
        engine::Log::Warning("[Collections] Неизвестный action: " + action);
    }
}

// Rebuilds the catalogue from scratch. Both lists are cleared before the check, so a reply that is
// not an array leaves them empty and raises no event.
void Collections::ParseAllCollections(const Json& collections) {
    AllCollections.clear();
    AllItems.clear();
    if (!collections.is_array()) {
        engine::Log::Warning("ParseAllCollections: data is null or not array");
        return;
    }
    for (const auto& row : collections) {
        // Skipping an unsupported collection keeps its items out of AllItems, too.
        if (!row.is_object() || !IsSupported(row))
            continue;
        CollectionCase collection{
            ToInt64(At(row, "id")), ToText(At(row, "name")), 0, ToText(At(row, "sprite_name")), {}};
        for (const auto& itemRow : At(row, "items")) {
            // Both ids are required, since they are read directly below; other members may be
            // missing.
            if (!itemRow.is_object() || !itemRow.contains("id") || !itemRow.contains("collection_id"))
                continue;
            const auto item = std::make_shared<CollectionItem>();
            item->itemId = ToInt64(itemRow["id"]);
            item->collectionId = ToInt64(itemRow["collection_id"]);
            item->quantity = ToInt(At(itemRow, "quantity"));
            ReadLooks(itemRow, *item);
            // The same object goes into the collection and into AllItems, so a change made through
            // one shows in the other.
            collection.items.push_back(item);
            AllItems.push_back(item);
        }
        AllCollections.push_back(std::move(collection));
    }
    RequestOwnInventory(); // the player's items take their looks from the catalogue
    OnAllCollectionsUpdated();
}

// Replaces the player's items with the rows received. Each starts from the catalogue entry with
// the same id, if there is one, and the row's own values are then laid over it.
void Collections::ParseInventory(const Json& items) {
    PlayerItems.clear();
    for (const auto& row : items) {
        if (!row.is_object())
            continue;
        const auto itemId = ToInt64(At(row, "item_id"));
        const auto known = FindItemById(itemId).first;
        // A copy is needed: quantity and flags written here belong to the player and must not
        // reach the catalogue's shared item.
        const auto item =
            known ? std::make_shared<CollectionItem>(*known) : std::make_shared<CollectionItem>();
        item->itemId = itemId;
        item->quantity = ToInt(At(row, "quantity"));
        ReadLooks(row, *item);
        PlayerItems.push_back(item);
    }
    // A null inventory still empties the list, but these two events are left out.
    if (items.is_null())
        return;
    OnInventoryUpdated();
    OnEquipmentUpdated();
}

void Collections::ParseCases(const Json& cases) {
    PlayerCases.clear();
    for (const auto& row : cases)
        PlayerCases.push_back(ReadPlayerCase(row));
}

// The reply's quantity replaces the old one and is not added to it: holding 2 and receiving 3
// leaves 3. A collection not yet held gets a new entry.
void Collections::ParseGrantCase(const Json& result) {
    auto granted = ReadPlayerCase(result);
    const auto held = std::find_if(PlayerCases.begin(), PlayerCases.end(), [&](const auto& known) {
        return known.collectionId == granted.collectionId;
    });
    if (held == PlayerCases.end())
        PlayerCases.push_back(std::move(granted));
    else
        *held = std::move(granted);
}

// Applies the result of an opened case to items, cases and progress, and returns the prize.
// Without an item object it returns null before touching anything.
Collections::ItemPointer Collections::ParseOpenCase(const Json& result) {
    const Json& row = At(result, "item");
    if (!row.is_object())
        return nullptr;
    const auto collectionId = ToInt64(At(row, "collection_id"));
    auto item = Find(PlayerItems, ToInt64(At(row, "id")));
    if (item) {
        // Counted up here by one: an item held twice becomes three. Its looks are not read again.
        ++item->quantity;
    } else {
        item = std::make_shared<CollectionItem>();
        item->itemId = ToInt64(At(row, "id"));
        item->collectionId = collectionId;
        item->quantity = 1;
        ReadLooks(row, *item);
        PlayerItems.push_back(item);
    }
    for (auto& held : PlayerCases) {
        if (held.collectionId != collectionId)
            continue;
        // The server sends the number left, so it is stored as it is and not counted down. The
        // first matching entry is the only one updated.
        held.quantity = ToInt(At(result, "casesLeft"));
        break;
    }
    if (const Json& progress = At(result, "progress"); progress.is_object()) {
        auto& known = PlayerProgress[collectionId] = ReadProgress(progress, collectionId);
        // Here a missing last item becomes 0, whereas ParseProgress leaves it empty.
        known.lastItemId = known.lastItemId.value_or(0);
    }
    // Raised before returning, so case lists update before OnCaseOpened is raised for the prize.
    OnCasesUpdated();
    return item;
}

void Collections::ParseProgress(const Json& progress) {
    if (!progress.is_object())
        return;
    const auto collectionId = ToInt64(At(progress, "collection_id"));
    PlayerProgress[collectionId] = ReadProgress(progress, collectionId);
}

// Applies an exchange in two parts, first the items given up, then the one received. This reply
// spells the id "itemId", unlike the inventory's "item_id".
void Collections::ParseExchange(const Json& result) {
    // Quantities are new totals. An item that falls to 0 stays in the list, and ids the player
    // does not have are skipped.
    for (const auto& removed : At(result, "removedItems"))
        if (const auto item = Find(PlayerItems, ToInt64(At(removed, "itemId"))))
            item->quantity = ToInt(At(removed, "newQuantity"));

    const Json& granted = At(result, "grantedItem");
    // Without a granted item the removals above still stand.
    if (!granted.is_object())
        return;
    const auto itemId = ToInt64(At(granted, "itemId"));
    auto item = Find(PlayerItems, itemId);
    if (!item) {
        const auto known = FindItemById(itemId).first;
        // The copy brings slot, drop chance and bonus from the catalogue; the reply overrides only
        // collection and rarity, and only where it has them.
        item = known ? std::make_shared<CollectionItem>(*known) : std::make_shared<CollectionItem>();
        item->itemId = itemId;
        item->collectionId = ToInt64(At(granted, "collectionId"), item->collectionId);
        item->rarity = ToText(At(granted, "rarity"), item->rarity);
        // Flags copied from the catalogue entry don't apply to an item just received.
        item->isFrozen = item->isEquipped = false;
        PlayerItems.push_back(item);
    }
    // Set for new and held items alike, as a total: holding 1 and receiving 2 leaves 2.
    item->quantity = ToInt(At(granted, "newQuantity"));
    // The slot is passed on from the reply and is not written to the item.
    OnItemCrafted(*item, ToText(At(granted, "slot")));
}

} // namespace game::GameLogic::Clouds::Tables
