/*
 * Runs the cosmetic collections: players get cases, open them for random items, exchange five
 * items for a better one, and wear, freeze or remove what they own. HandleCollections picks a
 * handler from kOperations by operation and subject, and the handler reads its arguments from the
 * JSON body and replies through Answer. The catalogue of collections and items is fixed data,
 * while player_items and player_cases hold what each player has. Item counts change through
 * AddItem alone. A player_cases row also carries the progress that raises the chance of new items,
 * so it outlives its last case.
 */
#include "game/net/CRUDType.h"
#include "server/CosmeticCatalogue.h"
#include "server/handlers/Subjects.h"

#include <algorithm>
#include <string_view>
#include <utility>
#include <vector>

namespace server::handlers {
namespace {

using engine::Json;
using engine::json::At;
using engine::json::ToInt64;
using game::CRUDType;

// Bounds a single grant as well as the number of entries read from one batch of clothes.
constexpr std::int64_t kMostAtOnce = 100;
constexpr std::size_t kItemsPerExchange = 5;
/// Each case without news adds so many percent to the chance of what the player still lacks.
constexpr double kPatienceBonus = 2;

/// The body's player is never looked at: everybody acts for themselves.
const Json& Body(const Request& request) {
    return request.At(4);
}
std::int64_t BodyNumber(const Request& request, const char* member) {
    return ToInt64(At(Body(request), member));
}

// Each reply names its action, by which the game can tell the replies apart. Members are merged
// over it, so none of them may be called "action".
void Answer(const Request& request, const char* action, Json members = Json::object()) {
    Json data{{"action", action}};
    data.update(members);
    request.AnswerCloud(Table::collections, std::move(data));
}

// Callers rely on a missing row reading as 0: that is how OpenCase recognises a new item.
std::int64_t QuantityOf(const Request& request, std::int64_t itemId) {
    return ToInt64(request.Data().Value(
        "SELECT quantity FROM player_items WHERE player_id = ? AND item_id = ?", request.Player(), itemId));
}

/// Returns how many the player has then.
std::int64_t AddItem(const Request& request, std::int64_t itemId, std::int64_t quantity) {
    // Adds to the row or creates it: 3 owned and 2 more make 5. A negative quantity takes items
    // away, so callers check first that enough are there. The conflict clause needs a unique key
    // over player and item.
    request.Data().Run("INSERT INTO player_items(player_id, item_id, quantity) VALUES(?, ?, ?) "
                       "ON CONFLICT DO UPDATE SET quantity = quantity + excluded.quantity",
                       request.Player(), itemId, quantity);
    // A row at zero must go, or TellItems would still list the item. Its worn and frozen marks go
    // with it, so an item gained again later starts without them.
    request.Data().Run("DELETE FROM player_items WHERE player_id = ? AND quantity <= 0", request.Player());
    return QuantityOf(request, itemId);
}

void TellCatalogue(const Request& request) {
    Json collections = Json::array();
    // The whole catalogue is sent, whatever the player owns; TellItems and TellCases report the
    // player's share.
    for (const CosmeticCollection& collection : CosmeticCollections()) {
        Json items = Json::array();
        for (const CosmeticItem& item : collection.items) {
            Json row{{"id", item.id}, {"collection_id", item.collection}};
            row.update(Describe(item));
            items.push_back(std::move(row));
        }
        collections.push_back({{"id", collection.id},
                               {"name", collection.name},
                               {"sprite_name", collection.sprite},
                               {"items", std::move(items)}});
    }
    Answer(request, "all", {{"collections", std::move(collections)}});
}

void TellItems(const Request& request) {
    Json items = Json::array();
    for (const Json& owned :
         request.Data().Rows("SELECT item_id, quantity, is_frozen, is_equipped FROM player_items "
                             "WHERE player_id = ? ORDER BY item_id",
                             request.Player()))
        if (const CosmeticItem* item = FindCosmeticItem(ToInt64(At(owned, "item_id")))) {
            Json row = owned;
            row.update(Describe(*item));
            items.push_back(std::move(row));
        }
    Answer(request, "inventory", {{"inventory", std::move(items)}});
}

Json CaseRow(const Request& request, const CosmeticCollection& collection) {
    const Json quantity =
        request.Data().Value("SELECT quantity FROM player_cases WHERE player_id = ? AND collection_id = ?",
                             request.Player(), collection.id);
    return {{"collectionId", collection.id},
            {"name", collection.name},
            {"quantity", ToInt64(quantity)},
            {"sprite_name", collection.sprite}};
}

void TellCases(const Request& request) {
    Json cases = Json::array();
    // Collections at zero are left out here, though their rows may remain for the sake of the
    // progress.
    for (const CosmeticCollection& collection : CosmeticCollections())
        if (Json row = CaseRow(request, collection); At(row, "quantity") > 0)
            cases.push_back(std::move(row));
    Answer(request, "cases", {{"cases", std::move(cases)}});
}

Json Progress(const Request& request, std::int64_t collectionId) {
    const Json row =
        request.Data().Row("SELECT collection_id, open_count, cumulative_bonus, last_item_id FROM "
                           "player_cases WHERE player_id = ? AND collection_id = ?",
                           request.Player(), collectionId);
    // Without a row the player has never had a case of this collection. The defaults below carry
    // the same members as a real row, so callers needn't tell the two apart.
    if (!row.is_null())
        return row;
    return {{"collection_id", collectionId},
            {"open_count", 0},
            {"cumulative_bonus", 0},
            {"last_item_id", nullptr}};
}

/// The game has taken the gold already: an answer without a result makes it give the gold back.
void GrantCase(const Request& request) {
    const CosmeticCollection* collection = FindCollection(BodyNumber(request, "collection_id"));
    if (!collection)
        return Answer(request, "grantCase");
    // The number is forced into 1 to 100, so 0 or a missing one gives one case. A conflict adds
    // only to quantity and leaves the progress alone.
    request.Data().Run("INSERT INTO player_cases(player_id, collection_id, quantity) VALUES(?, ?, ?) "
                       "ON CONFLICT DO UPDATE SET quantity = quantity + excluded.quantity",
                       request.Player(), collection->id,
                       std::clamp<std::int64_t>(BodyNumber(request, "quantity"), 1, kMostAtOnce));
    // Read back after the insert, so the result shows the new total and not just the cases added.
    Answer(request, "grantCase", {{"result", CaseRow(request, *collection)}});
    TellCases(request);
}

void GrantItem(const Request& request) {
    const std::int64_t itemId = BodyNumber(request, "item_id");
    // An id outside the catalogue adds nothing and gets no answer.
    if (!FindCosmeticItem(itemId))
        return;
    AddItem(request, itemId, std::clamp<std::int64_t>(BodyNumber(request, "quantity"), 1, kMostAtOnce));
    Answer(request, "grantItem");
}

// Draws by weight, where each item the player lacks weighs more by the patience. With chances 50,
// 30 and 20, patience 4 and only the third lacking, the weights are 50, 30 and 24, the total 104.
// A draw of 85 leaves 35 after the first and 5 after the second, so the third is taken. The
// chances needn't add up to 100. The collection must have at least one item.
const CosmeticItem& DrawItem(const Request& request, const CosmeticCollection& collection, double patience) {
    std::vector<double> chances;
    double total = 0;
    for (const CosmeticItem& item : collection.items)
        total += chances.emplace_back(item.dropChance + (QuantityOf(request, item.id) > 0 ? 0 : patience));
    double drawn = request.Game.Chance().Range(0.0f, static_cast<float>(total));
    std::size_t index = 0;
    // The walk stops at the last item whatever remains, so rounding the total to float can't lead
    // past the end.
    while (index + 1 < chances.size() && drawn >= chances[index])
        drawn -= chances[index++];
    return collection.items[index];
}

void OpenCase(const Request& request) {
    const CosmeticCollection* collection = FindCollection(BodyNumber(request, "collection_id"));
    // This check also keeps the quantity from falling below zero in the update further down.
    if (!collection || At(CaseRow(request, *collection), "quantity") <= 0) {
        Answer(request, "open"); // without a result
        return TellCases(request);
    }
    const double patience = ToReal(At(Progress(request, collection->id), "cumulative_bonus"));
    const CosmeticItem& item = DrawItem(request, *collection, patience);
    // Must be asked before AddItem, after which the player has at least one in any case.
    const bool isNew = QuantityOf(request, item.id) == 0;
    AddItem(request, item.id, 1);
    // A new item sets the bonus back to 0, any other raises it by 2: three cases in a row without
    // news make 6. The row stays even when its quantity reaches 0, so the bonus waits for the next
    // case.
    request.Data().Run("UPDATE player_cases SET quantity = quantity - 1, open_count = open_count + 1, "
                       "cumulative_bonus = ?, last_item_id = ? WHERE player_id = ? AND collection_id = ?",
                       isNew ? 0 : patience + kPatienceBonus, item.id, request.Player(), collection->id);

    Json row{{"id", item.id}, {"collection_id", item.collection}};
    row.update(Describe(item));
    // Both the cases left and the progress are read again here, after the update, so the game sees
    // the state that the next opening starts from.
    Answer(request, "open",
           {{"result",
             {{"item", std::move(row)},
              {"casesLeft", At(CaseRow(request, *collection), "quantity")},
              {"progress", Progress(request, collection->id)}}}});
}

/// The items that the player offers, if they are a fair offer: five of one rarity that can still be bettered.
std::vector<const CosmeticItem*> ReadOffer(const Request& request) {
    // An empty list means refusal; nothing is taken from the player here. An offer passes or fails
    // as a whole.
    std::vector<const CosmeticItem*> offer;
    const Json& ids = At(Body(request), "fromItemIds");
    if (!ids.is_array() || ids.size() != kItemsPerExchange)
        return {};
    for (const Json& id : ids) {
        const CosmeticItem* item = FindCosmeticItem(ToInt64(id));
        // Legendary items are refused because ExchangeItems needs a rarity one rank higher.
        // Comparing each item with the first is enough to make all five alike.
        if (!item || std::string_view(item->rarity) == "legendary" ||
            (!offer.empty() && RarityRank(*item) != RarityRank(*offer.front())))
            return {};
        offer.push_back(item);
    }
    // The same item may be offered more than once, so its copies are counted: three of one item
    // need at least three owned. Checking each id alone would let a single copy pay for all five
    // places.
    for (const CosmeticItem* item : offer)
        if (std::count(offer.begin(), offer.end(), item) > QuantityOf(request, item->id))
            return {};
    return offer;
}

void ExchangeItems(const Request& request) {
    const auto offer = ReadOffer(request);
    if (offer.empty()) {
        Answer(request, "exchangeItems"); // without a result
        return TellItems(request);
    }
    // Candidates come from all collections, not just those of the offered items, and each is
    // equally likely: drop chances play no part. The catalogue must hold at least one item of the
    // next rank for every rank that can be offered.
    std::vector<const CosmeticItem*> better;
    for (const CosmeticCollection& collection : CosmeticCollections())
        for (const CosmeticItem& item : collection.items)
            if (RarityRank(item) == RarityRank(*offer.front()) + 1)
                better.push_back(&item);
    // Range must exclude its upper bound for whole numbers, since an index equal to the size would
    // lie outside the list.
    const CosmeticItem& granted =
        *better[static_cast<std::size_t>(request.Game.Chance().Range(0, static_cast<int>(better.size())))];

    // Items go one at a time, so a repeated one appears once for each copy with a falling count:
    // with 4 owned and 2 offered, the entries say 3 and then 2.
    Json removed = Json::array();
    for (const CosmeticItem* item : offer)
        removed.push_back({{"itemId", item->id}, {"newQuantity", AddItem(request, item->id, -1)}});
    // The granted item is one rank above the offered ones, so it is never among those just removed
    // and the counts above stay true.
    const std::int64_t quantity = AddItem(request, granted.id, 1);
    Answer(request, "exchangeItems",
           {{"result",
             {{"removedItems", std::move(removed)},
              {"grantedItem",
               {{"itemId", granted.id},
                {"newQuantity", quantity},
                {"collectionId", granted.collection},
                {"slot", granted.slot},
                {"rarity", granted.rarity}}}}}});
    TellItems(request);
}

/// One item for each slot. False when the player has no such item.
bool Wear(const Request& request, std::int64_t itemId, bool isWorn) {
    const CosmeticItem* item = FindCosmeticItem(itemId);
    if (!item || QuantityOf(request, itemId) <= 0)
        return false;
    // Takes off whatever is worn in the same slot, in any collection, this item included; hence
    // the update that puts it on has to come afterwards. Taking an item off skips this and leaves
    // the slot empty.
    if (isWorn)
        for (const CosmeticCollection& collection : CosmeticCollections())
            for (const CosmeticItem& other : collection.items)
                if (std::string_view(other.slot) == item->slot)
                    request.Data().Run(
                        "UPDATE player_items SET is_equipped = 0 WHERE player_id = ? AND item_id = ?",
                        request.Player(), other.id);
    request.Data().Run("UPDATE player_items SET is_equipped = ? WHERE player_id = ? AND item_id = ?", isWorn,
                       request.Player(), itemId);
    return true;
}

// The answer repeats the requested id even when the player lacks the item; only the status tells
// the difference.
void WearOne(const Request& request, const char* action, bool isWorn) {
    const std::int64_t itemId = BodyNumber(request, "item_id");
    Answer(request, action,
           {{"item_id", itemId}, {"status", Wear(request, itemId, isWorn) ? "ok" : "not_found"}});
}

// Entries take effect in order, so if two of them put on items for one slot, the later one stays
// on. An unowned item doesn't stop the rest: the status is still "ok" and its id is listed in
// notFound. Entries after the first hundred are ignored, and anything but an array counts as
// empty.
void WearSeveral(const Request& request) {
    Json notFound = Json::array();
    const Json& items = At(Body(request), "items");
    for (std::size_t i = 0; i < std::min<std::size_t>(items.is_array() ? items.size() : 0, kMostAtOnce); ++i)
        if (!Wear(request, ToInt64(At(items[i], "item_id")), engine::json::ToBool(At(items[i], "equipped"))))
            notFound.push_back(At(items[i], "item_id"));
    Answer(request, "batchEquip", {{"status", "ok"}, {"notFound", std::move(notFound)}});
    TellItems(request); // with it the clothes' bonuses change
}

// Changes an existing row only. The answer is the same when the player doesn't have the item.
void FreezeItem(const Request& request) {
    request.Data().Run("UPDATE player_items SET is_frozen = ? WHERE player_id = ? AND item_id = ?",
                       engine::json::ToBool(At(Body(request), "freeze")), request.Player(),
                       BodyNumber(request, "item_id"));
    Answer(request, "freeze");
}

void RemoveItem(const Request& request) {
    const std::int64_t itemId = BodyNumber(request, "item_id");
    const std::int64_t owned = QuantityOf(request, itemId);
    // The clamp needs an upper limit of at least 1, hence the test. With 3 owned, a request for 10
    // removes 3 and a request for 0 removes 1.
    if (owned > 0)
        AddItem(request, itemId, -std::clamp<std::int64_t>(BodyNumber(request, "quantity"), 1, owned));
    Answer(request, "removeItem");
}

// Unopened cases stay, as quantity isn't touched. Without a row nothing changes, and Progress
// reports the same zeros anyway.
void ResetProgress(const Request& request) {
    request.Data().Run(
        "UPDATE player_cases SET open_count = 0, cumulative_bonus = 0, last_item_id = NULL WHERE "
        "player_id = ? AND collection_id = ?",
        request.Player(), BodyNumber(request, "collection_id"));
    Answer(request, "resetProgress");
}

// The handler is a plain function pointer, so a lambda in the table below may not capture
// anything.
struct Operation {
    CRUDType what;
    std::string_view subject;
    void (*handler)(const Request&);
};

// Operation and subject together form the key: "item" means granting, freezing or removing
// depending on the first column. The first match wins, so each pair should stand here once.
constexpr Operation kOperations[] = {
    {CRUDType::Create, "case", GrantCase},
    {CRUDType::Create, "item", GrantItem},
    {CRUDType::Read, "all", TellCatalogue},
    {CRUDType::Read, "inventory", TellItems},
    {CRUDType::Read, "cases", TellCases},
    {CRUDType::Read, "progress",
     [](const Request& request) {
         Answer(request, "progress", {{"progress", Progress(request, BodyNumber(request, "collection_id"))}});
     }},
    {CRUDType::Update, "open", OpenCase},
    {CRUDType::Update, "item", FreezeItem},
    {CRUDType::Update, "progress", ResetProgress},
    {CRUDType::Update, "exchange", ExchangeItems},
    {CRUDType::Update, "equip", [](const Request& request) { WearOne(request, "equip", true); }},
    {CRUDType::Update, "unequip", [](const Request& request) { WearOne(request, "unequip", false); }},
    {CRUDType::Update, "batch_equip", WearSeveral},
    {CRUDType::Delete, "item", RemoveItem},
};

} // namespace

/// [23,26,what,subject,{…}]
void HandleCollections(Request& request) {
    // A number outside the enumeration or an unknown subject matches no row, and the message then
    // ends without effect or answer.
    const auto what = static_cast<CRUDType>(request.Number(2));
    const std::string subject = request.Text(3, 20);
    for (const Operation& operation : kOperations)
        if (operation.what == what && operation.subject == subject)
            return operation.handler(request);
}

} // namespace server::handlers
