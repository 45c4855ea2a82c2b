/*
 * Applies the game's create, update and delete messages to a player's rows in player_inventories
 * and player_fishes. Each handler reads the operation from field 2 and the thing's id from field
 * 3, and each statement is bound to the requesting player, so nobody reaches another's rows. A new
 * row keeps the id the game drew as client_id, and the answer pairs that OldId with the row's
 * lasting NewId. Until the game has learned the new id, OneThingOf lets updates and deletes find
 * the row by either.
 */
#include "game/net/CRUDType.h"
#include "server/handlers/Subjects.h"

namespace server::handlers {
namespace {

using game::CRUDType;

constexpr std::size_t kLongestName = 100;
constexpr std::int64_t kMostRows = 20'000;

/// The game may still call a thing by the id that it drew itself: the lasting one may be on its way.
constexpr const char* kOneThing =
    " WHERE player_id = ?1 AND id = coalesce((SELECT id FROM {t} WHERE player_id = ?1 "
    "AND id = ?2), (SELECT max(id) FROM {t} WHERE player_id = ?1 AND client_id = ?2))";

// Callers bind the player as ?1 and the id as ?2, and number their own values from ?3. The name is
// spliced into the SQL, so it must be a constant table name.
std::string OneThingOf(const std::string& table) {
    std::string condition = kOneThing;
    // Each pass searches from the start again, so the loop ends only because no table name
    // contains the placeholder itself.
    for (auto at = condition.find("{t}"); at != std::string::npos; at = condition.find("{t}"))
        condition.replace(at, 3, table);
    return condition;
}

// Counts per player and per table: with 19,999 rows one more fits, with 20,000 none does.
bool HasRoom(const Request& request, const std::string& table) {
    return engine::json::ToInt64(request.Data().Value(
               "SELECT count(*) FROM " + table + " WHERE player_id = ?", request.Player())) < kMostRows;
}

} // namespace

/// [23,5,what,id,name,count,value,durability,rod set,in use,kind,fatigue]
void ChangeInventory(Request& request) {
    Database& data = request.Data();
    const auto what = static_cast<CRUDType>(request.Number(2));
    const std::int64_t id = request.Number(3);
    if (what == CRUDType::Delete) {
        data.Run("DELETE FROM player_inventories" + OneThingOf("player_inventories"), request.Player(), id);
    } else if (what == CRUDType::Update) {
        data.Run("UPDATE player_inventories SET count = ?3, value = ?4, depreciation = ?5, tackle_id = ?6, "
                 "is_using = ?7, fatigue = ?8" +
                     OneThingOf("player_inventories"),
                 request.Player(), id, request.Number(5), request.Number(6), request.Real(7),
                 request.Number(8), request.Flag(9), request.Number(11));
    } else if (what == CRUDType::Create) {
        // Checked before the insert: a kind outside 1 to 6, or a full table, leaves no row and
        // sends no answer.
        const std::int64_t kind = request.Number(10);
        if (kind < 1 || kind > 6 || !HasRoom(request, "player_inventories"))
            return;
        data.Run("INSERT INTO player_inventories(player_id, client_id, name, count, value, depreciation, "
                 "tackle_id, "
                 "is_using, type, fatigue) VALUES(?, ?, ?, ?, ?, ?, ?, ?, ?, ?)",
                 request.Player(), id, request.Text(4, kLongestName), request.Number(5), request.Number(6),
                 request.Real(7), request.Number(8), request.Flag(9), kind, request.Number(11));
        // LastId belongs to the insert just above, so no other insert may come between them. The
        // answer is an Update because the game already has the thing and only renames it.
        request.AnswerCloud(Table::playerInventories, {{"CRUDType", static_cast<int>(CRUDType::Update)},
                                                       {"OldId", id},
                                                       {"NewId", data.LastId()},
                                                       {"Type", kind}});
    }
}

/// [23,8,1,id,name,base,location,bait,weight,trophy weight,time,rod type], [23,8,3,id,locked], [23,8,4,id or
/// ids]
void ChangeFishCage(Request& request) {
    Database& data = request.Data();
    const auto what = static_cast<CRUDType>(request.Number(2));
    const std::int64_t id = request.Number(3);
    if (what == CRUDType::Delete) {
        // A single id is wrapped into an array, so that one loop serves both forms of the message.
        const engine::Json ids = request.At(3).is_array() ? request.At(3) : engine::Json::array({id});
        for (const engine::Json& one : ids)
            data.Run("DELETE FROM player_fishes" + OneThingOf("player_fishes"), request.Player(),
                     engine::json::ToInt64(one));
    } else if (what == CRUDType::Update) {
        // Only the lock can change; name, weight and the rest stay as they were inserted.
        data.Run("UPDATE player_fishes SET is_blocked = ?3" + OneThingOf("player_fishes"), request.Player(),
                 id, request.Flag(4));
    } else if (what == CRUDType::Create && HasRoom(request, "player_fishes")) {
        data.Run(
            "INSERT INTO player_fishes(player_id, client_id, name, base, location, bait, weight, estimated, "
            "catch_time, rod_type) VALUES(?, ?, ?, ?, ?, ?, ?, ?, ?, ?)",
            request.Player(), id, request.Text(4, kLongestName), request.Number(5), request.Number(6),
            request.Text(7, kLongestName), request.Real(8), request.Real(9), request.Text(10, 40),
            request.Number(11));
        request.AnswerCloud(
            Table::playerFishes,
            {{"CRUDType", static_cast<int>(CRUDType::Update)}, {"OldId", id}, {"NewId", data.LastId()}});
    }
}

} // namespace server::handlers
