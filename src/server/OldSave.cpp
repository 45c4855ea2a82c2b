/*
 * Moves a save that the client sends into the rows of a player on the server. TakeOver hands each
 * part of the request to a helper. StoreMembers and StoreRows are for rows that exist already, as
 * CreatePlayer makes them; TakeInventory replaces the starter items, while TakeTitles and
 * TakeFishes add rows. A part that isn't the expected array or object counts as empty.
 */
#include "server/OldSave.h"

#include "engine/base/Text.h"
#include "server/Players.h"

#include <algorithm>
#include <iterator>
#include <string_view>

namespace server {
namespace {

using engine::Json;
using engine::json::At;
using engine::json::ToInt64;

constexpr std::size_t kMostRows = 5000;
constexpr int kLastEarnedTitle = 17; // the later ones are for the staff

/// The first of an array, so that nobody can fill the disk.
Json FirstRows(const Json& list) {
    // The limit counts entries, not objects: an entry that is no object is dropped, but uses up
    // its place among the first 5000.
    Json rows = Json::array();
    if (list.is_array())
        for (std::size_t i = 0; i < std::min(list.size(), kMostRows); ++i)
            if (list[i].is_object())
                rows.push_back(list[i]);
    return rows;
}

/// Members may end in a blank.
void StoreMembers(Database& data, const char* table, const RowKey& row, const Json& values) {
    constexpr std::string_view kServersOwn[] = {"is_banned",   "location_id",      "muted_until",
                                                "platform_id", "platform_user_id", "staff_role"};
    if (!values.is_object())
        return;
    for (const auto& [name, value] : values.items()) {
        // Trimmed before the comparison, so "staff_role " with a blank at the end is left out like
        // "staff_role", and "level " lands in the column level.
        const std::string column = engine::text::Trim(name);
        if (std::find(std::begin(kServersOwn), std::end(kServersOwn), column) == std::end(kServersOwn))
            StoreValue(data, table, row, column, value);
    }
}

/// Overwrites rows that the new player has already, told apart by one member.
void StoreRows(Database& data, const char* table, const char* key, std::int64_t playerId, const Json& list) {
    // key becomes part of the SQL text, so it must be a constant, as it is in TakeOver. For a
    // quest of type 3 the condition reads "player_id = ? AND type = ?", with the player's id and 3
    // as its values.
    for (const Json& row : FirstRows(list))
        StoreMembers(data, table,
                     {std::string("player_id = ? AND ") + key + " = ?", {playerId, ToInt64(At(row, key))}},
                     row);
}

void TakeInventory(Database& data, std::int64_t playerId, const Json& lists) {
    // The starter items go first, or they would stand beside the old ones. They go even when the
    // save has no lists.
    data.Run("DELETE FROM player_inventories WHERE player_id = ?", playerId);
    if (!lists.is_object())
        return;
    for (const Json& list : lists)
        for (const Json& item : FirstRows(list)) {
            // The names of the lists don't matter, since each item brings its own type; one
            // outside 1 to 6 is skipped.
            const std::int64_t type = ToInt64(At(item, "type"));
            if (type >= 1 && type <= 6)
                data.Run("INSERT INTO player_inventories(player_id, type, name, count, value, depreciation, "
                         "tackle_id, "
                         "is_using, fatigue) VALUES(?, ?, ?, ?, ?, ?, ?, ?, 0)",
                         playerId, type, CleanText(At(item, "name"), 100), ToInt64(At(item, "count")),
                         ToInt64(At(item, "value")), ToReal(At(item, "depreciation")),
                         ToInt64(At(item, "tackle_id"), -1), engine::json::ToBool(At(item, "is_using")));
        }
}

void TakeFishes(Database& data, std::int64_t playerId, const Json& list) {
    // CreatePlayer makes no fish rows, so nothing has to be deleted before. A rod_type out of
    // range is pulled to the nearest end: 7 becomes 2, -1 becomes 0.
    for (const Json& fish : FirstRows(list))
        data.Run(
            "INSERT INTO player_fishes(player_id, client_id, name, base, location, bait, weight, estimated, "
            "catch_time, rod_type) VALUES(?, ?, ?, ?, ?, ?, ?, ?, ?, ?)",
            playerId, ToInt64(At(fish, "id")), CleanText(At(fish, "name"), 100), ToInt64(At(fish, "base")),
            ToInt64(At(fish, "location")), CleanText(At(fish, "bait"), 100), ToReal(At(fish, "weight")),
            ToReal(At(fish, "estimated")), CleanText(At(fish, "catch_time"), 40),
            std::clamp<std::int64_t>(ToInt64(At(fish, "rod_type")), 0, 2));
}

void TakeTitles(Database& data, std::int64_t playerId, const Json& titles) {
    // Title 1 is there since CreatePlayer, and a save may name a title twice, so the insert has to
    // put up with duplicates.
    if (titles.is_array())
        for (const Json& title : titles)
            if (const auto id = ToInt64(title); id >= 1 && id <= kLastEarnedTitle)
                data.Run("INSERT OR IGNORE INTO player_titles(player_id, title_id) VALUES(?, ?)", playerId,
                         id);
}

} // namespace

void TakeOver(const Request& request, std::int64_t playerId) {
    Database& data = request.Data();
    StoreMembers(data, "players", {"id = ?", {playerId}}, request.At(3));
    StoreMembers(data, "player_settings", {"player_id = ?", {playerId}}, request.At(4));
    TakeTitles(data, playerId, request.At(5));
    TakeInventory(data, playerId, request.At(6));
    StoreRows(data, "player_skills", "type", playerId, request.At(7));
    StoreRows(data, "player_quests", "type", playerId, request.At(8));
    TakeFishes(data, playerId, request.At(9));
    StoreRows(data, "player_fish_targets", "target_position", playerId, request.At(10));
    StoreRows(data, "player_achievements", "type", playerId, request.At(11));
    StoreRows(data, "player_ad_rewards", "reward_position", playerId, request.At(12));
    StoreMembers(data, "player_stat", {"player_id = ?", {playerId}}, request.At(13));
    // Must come after the players row is overwritten: a save with tutorial_completed 0 would
    // otherwise bring the tutorial back on a server that has it off.
    if (request.Game.Options().newPlayer.isTutorialCompleted)
        data.Run("UPDATE players SET tutorial_completed = 1 WHERE id = ?", playerId);
}

} // namespace server
