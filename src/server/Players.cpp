/*
 * Turns a player's rows into the JSON that the game loads, and puts single values back. The full
 * load, the single table and the profile share `kTables` and the small row readers, so a column
 * added there reaches every answer that has the table. For writing, the database itself is asked
 * for the column's declared kind, and the value is converted before any UPDATE. Earned titles are
 * worked out in SQL from what is stored at that moment, so new statistics have to be written
 * before `OpenEarnedTitles` runs.
 */
#include "server/Players.h"

#include "server/GuildTasks.h"
#include "server/Request.h"

#include <stdexcept>

namespace server {
namespace {

// Who is in no guild gets -1 as `guild_id`, since the subquery then yields NULL. It can't find two
// rows: `player_id` is the primary key of `guild_members`.
constexpr const char* kPlayerColumns =
    "id, silver, gold, level, experience, user_name, first_play, quests_last_time_refreshed, "
    "tutorial_completed, "
    "beginer_kit, base_id, location_id, title_id, "
    "coalesce((SELECT guild_id FROM guild_members WHERE player_id = players.id), -1) AS guild_id, "
    "last_muted, muted_days, is_banned, last_entrance, "
    "last_daily_task_updated, avatar_url, level_choices";

// The parts of one SELECT. `member` is both the table's name in the database and its key in the
// JSON. `order` matters most where its column isn't sent: `player_ad_rewards` goes out without
// `reward_position`, so the place in the array tells which reward is meant.
struct TableQuery {
    const char* member;
    const char* columns;
    const char* order;
};

/// The tables of the full load besides the player's own row, in the game's order.
constexpr TableQuery kTables[] = {
    {"player_settings",
     "\"check\", language, sound_active, music_active, sound_natures, sound_effects, sound_ui", "player_id"},
    {"player_titles", "title_id", "title_id"},
    {"player_inventories", "id, type, name, count, value, depreciation, tackle_id, is_using, fatigue", "id"},
    {"player_skills", "type, level, value", "type"},
    {"player_quests",
     "type, start_time, end_time, current_value, target_value, reward, targetFishName, targetFishNameEng, "
     "targetBaitName, targetBaitNameRu",
     "type"},
    {"player_fishes", "id, name, base, location, bait, weight, estimated, catch_time, rod_type, is_blocked",
     "id"},
    {"player_fish_targets", "target_position, target_fish_index", "target_position"},
    {"player_achievements",
     "name, description, type, scale_type, level, reward, current_value, target_value, target_values, "
     "is_completed",
     "type"},
    {"player_ad_rewards", "current_value, target_value, reward", "reward_position"},
    {"player_stat", "*", "player_id"},
    {"player_guild_daily_tasks",
     "task_type, difficulty, target_name, fish_name, weight, count, reward, current_value, is_completed",
     "slot"},
    {"player_fish_personal_stats", "fish_index, catched, max_weight, total_weight", "fish_index"},
};

engine::Json TableRows(World& world, const TableQuery& table, std::int64_t playerId) {
    return world.Data().Rows(std::string("SELECT ") + table.columns + " FROM " + table.member +
                                 " WHERE player_id = ? ORDER BY " + table.order,
                             playerId);
}

// An object with name and id, or null for a player in no guild.
engine::Json GuildNameOf(World& world, std::int64_t playerId) {
    return world.Data().Row(
        "SELECT guilds.name, guilds.id FROM guild_members JOIN guilds ON guilds.id = guild_id "
        "WHERE player_id = ?",
        playerId);
}

engine::Json PlayerRows(World& world, std::int64_t playerId) {
    return world.Data().Rows(std::string("SELECT ") + kPlayerColumns + " FROM players WHERE id = ?",
                             playerId);
}

engine::Json EquippedItems(World& world, std::int64_t playerId) {
    return world.Data().Rows("SELECT item_id FROM player_items WHERE player_id = ? AND is_equipped",
                             playerId);
}

// The condition is pasted behind "players.id = ? AND", so one with an OR needs brackets of its
// own: AND binds tighter, and the title would go to other players too.
struct Title {
    int id;
    const char* condition; // on the player's row and statistics
};

// Each condition is tested by itself: level 50 opens both 2 and 3. Title 15 counts rows of the
// table `world_records`, not the column of that name in `player_stat`.
constexpr Title kEarnedTitles[] = {
    {2, "level >= 10"},
    {3, "level >= 50"},
    {4, "one_hundred_grams >= 5"},
    {5, "storm_of_gudgeons >= 1000"},
    {6, "sniper >= 10"},
    {7, "crawfish_catcher >= 500"},
    {8, "shchukar >= 200"},
    {9, "catfish_expert >= 100"},
    {10, "number_of_fish_caught >= 1000"},
    {11, "bait_used >= 1200"},
    {12, "quest_completed >= 250"},
    {13, "money_earned >= 50000"},
    {14, "fish_released >= 1000"},
    {15, "(SELECT count(*) FROM world_records WHERE world_records.player_id = players.id) >= 3"},
    {17, "is_vip"},
    {18, "staff_role = 'moderator'"},
    {19, "staff_role = 'helper'"},
    {20, "staff_role = 'developer'"},
};

/// Nothing when the value cannot be told in the column's kind.
engine::Json InColumnKind(const std::string& kind, const engine::Json& value) {
    constexpr std::size_t kLongestText = 4000;
    if (value.is_structured())
        return nullptr;
    if (kind == "BOOLEAN")
        return engine::json::ToBool(value);
    if (kind == "INTEGER")
        return engine::json::ToInt64(value);
    // NaN and infinity become 0 here, so they are stored as 0 rather than refused.
    if (kind == "REAL")
        return ToReal(value);
    // Text that is no date gives null, which `StoreValue` refuses. A date is written anew in the
    // one form of TIMESTAMP columns, where the order of the texts is also the order of the times.
    if (kind == "TIMESTAMP") {
        const auto date = engine::DateTime::ParseIso(engine::json::ToText(value));
        return date ? engine::Json(ToTimestamp(*date)) : engine::Json();
    }
    // TEXT ends up here, and with it the dates that the game writes in its own form.
    return CleanText(value, kLongestText);
}

} // namespace

std::int64_t FindPlayerId(World& world, const PlatformUser& user) {
    // No row reads as 0, which can't be mistaken for a player: AUTOINCREMENT ids begin at 1.
    return engine::json::ToInt64(world.Data().Value(
        "SELECT id FROM players WHERE platform_id = ? AND platform_user_id = ?", user.platform, user.id));
}

engine::Json FullLoad(World& world, std::int64_t playerId) {
    engine::Json tables = engine::Json::object();
    tables["player_data"] = PlayerRows(world, playerId);
    for (const TableQuery& table : kTables)
        tables[table.member] = TableRows(world, table, playerId);
    // The player's own profile is shown from these.
    const engine::Json guild = GuildNameOf(world, playerId);
    tables["player_equipped_items"] = EquippedItems(world, playerId);
    // The guild goes out twice: here as an array of none or one, and beside `pInfo` as the bare
    // object or null.
    tables["guild_data"] = guild.is_null() ? engine::Json::array() : engine::Json::array({guild});
    return {
        {"pInfo", std::move(tables)}, {"guild_data", guild}, {"server_daily_tasks", GuildTaskBoard(world)}};
}

engine::Json LoadTable(World& world, const std::string& member, std::int64_t playerId) {
    for (const TableQuery& table : kTables)
        if (table.member == member)
            return TableRows(world, table, playerId);
    // `player_data` and `player_equipped_items` end here too: they have readers of their own and
    // no entry in `kTables`.
    throw std::invalid_argument("no table of the full load: " + member);
}

// Has the shape of the full load with fewer tables, and names the guild just once, beside `pInfo`.
engine::Json Profile(World& world, std::int64_t playerId) {
    engine::Json tables = engine::Json::object();
    tables["player_data"] = PlayerRows(world, playerId);
    for (const char* member : {"player_skills", "player_stat"})
        tables[member] = LoadTable(world, member, playerId);
    tables["player_equipped_items"] = EquippedItems(world, playerId);
    return {{"pInfo", std::move(tables)}, {"guild_data", GuildNameOf(world, playerId)}};
}

bool StoreValue(Database& database, const std::string& table, const RowKey& row, const std::string& column,
                const engine::Json& value) {
    // Names can't be bound like values, so they must match the schema before they are pasted into
    // the UPDATE; an unknown table or column finds no row here. `player_id` is ruled out by name
    // because in tables such as `player_inventories` it isn't part of the primary key.
    const engine::Json kind = database.Value(
        "SELECT type FROM pragma_table_info(?) WHERE name = ? AND NOT pk AND name <> 'player_id'", table,
        column);
    const engine::Json stored =
        kind.is_string() ? InColumnKind(kind.get<std::string>(), value) : engine::Json();
    if (stored.is_null())
        return false;
    // The new value goes first, as its "?" in SET stands before those of the condition.
    std::vector<engine::Json> values{stored};
    values.insert(values.end(), row.values.begin(), row.values.end());
    database.Query("UPDATE " + table + " SET \"" + column + "\" = ? WHERE " + row.condition, values);
    // Also true when the condition met no row: the number of changed rows isn't looked at.
    return true;
}

// Can be called again at any time: OR IGNORE passes over titles that the player already has.
// Nothing is deleted, so a title stays when its condition no longer holds.
void OpenEarnedTitles(World& world, std::int64_t playerId) {
    for (const Title& title : kEarnedTitles)
        world.Data().Run(std::string("INSERT OR IGNORE INTO player_titles(player_id, title_id) SELECT "
                                     "players.id, ? FROM players JOIN "
                                     "player_stat ON player_id = players.id WHERE players.id = ? AND ") +
                             title.condition,
                         title.id, playerId);
}

std::string PlayerName(World& world, std::int64_t playerId) {
    return engine::json::ToText(world.Data().Value("SELECT user_name FROM players WHERE id = ?", playerId));
}

// Just the beginning is compared, and in lower case: a scheme in capitals gives an empty text.
std::string CheckedPictureAddress(std::string address) {
    return address.starts_with("https://") || address.starts_with("http://") ? address : std::string();
}

} // namespace server
