/*
 * Builds the server's messages as Json, ready for a test to alter and send. MakeFullLoad parses
 * the fixed tables anew on each call, so changes made through Table stay within that one load.
 * Rows from MakeItemRow and MakeFishRow have the same keys as the rows already in those tables and
 * can be added there. A finished load goes to GameScene::Load.
 */
#include "game/support/FullLoad.h"

namespace game::test {
namespace {

using engine::Json;

// The rows depend on each other. Items 1 to 5 have the types 1 to 5, all in use on tackle 1, so
// together they make one complete outfit. The fish index 7 stands both in the targets and in the
// personal stats, and guild_id -1 goes with the null guild_data of MakeFullLoad. Times come in
// three forms: with milliseconds and Z, with a plain T, and with a space. The caught fish has an
// id above the range of 32 bits, and gold, weights and one durability are fractions, so code that
// reads these as int would lose something.
constexpr const char* kTables = R"({
"player_data": [{"id": 57, "silver": 250, "gold": 3.5, "level": 4, "experience": 20, "user_name": "Ann",
    "first_play": "2024-05-01T10:20:30.123Z", "quests_last_time_refreshed": "2024-05-01T10:20:30",
    "tutorial_completed": true, "beginer_kit": false, "base_id": 3, "title_id": 1, "guild_id": -1,
    "last_muted": "2024-01-01T00:00:00", "muted_days": 0, "is_banned": false, "last_entrance": "2024-05-01T10:20:30",
    "last_daily_task_updated": "2024-05-01T10:20:30.123Z"}],
"player_settings": [{"check": true, "language": 0, "sound_active": true, "music_active": false, "sound_natures": 11,
    "sound_effects": 22, "sound_ui": 33}],
"player_titles": [{"title_id": 1}, {"title_id": 4}],
"player_inventories": [
    {"id": 1, "type": 1, "name": "MarlinMaster-1", "count": 1, "value": 3, "depreciation": 100, "tackle_id": 1,
     "is_using": true, "fatigue": 5},
    {"id": 2, "type": 2, "name": "FinForce-1", "count": 1, "value": 5, "depreciation": 100, "tackle_id": 1,
     "is_using": true, "fatigue": 5},
    {"id": 3, "type": 3, "name": "DeepBlue-1", "count": 1, "value": 4, "depreciation": 99.5, "tackle_id": 1,
     "is_using": true, "fatigue": 5},
    {"id": 4, "type": 4, "name": "Razorfin-1", "count": 1, "value": 5, "depreciation": 100, "tackle_id": 1,
     "is_using": true, "fatigue": 0},
    {"id": 5, "type": 5, "name": "Worm", "count": 25, "value": 25, "depreciation": 100, "tackle_id": 1,
     "is_using": true, "fatigue": 0}],
"player_skills": [{"type": 3, "level": 2}],
"player_quests": [
    {"type": 2, "start_time": "2024-05-01 10:20:30", "end_time": "2024-05-02 10:20:30", "current_value": 1,
     "target_value": 45, "reward": 45},
    {"type": 3, "current_value": 2, "target_value": 15, "reward": 15, "targetFishName": "Плотва",
     "targetFishNameEng": "Roach"},
    {"type": 4, "current_value": 0, "target_value": 30, "reward": 30, "targetBaitName": "Worm",
     "targetBaitNameRu": "Червь"},
    {"type": 5, "current_value": 0, "target_value": 500, "reward": 200},
    {"type": 6, "current_value": 1.5, "target_value": 300, "reward": 240},
    {"type": 7, "current_value": 0, "target_value": 50, "reward": 200}],
"player_fishes": [{"id": 9000000001, "name": "Плотва", "base": 0, "location": 1, "bait": "Worm", "weight": 0.123,
    "estimated": 0.5, "catch_time": "2024-05-01 10:20:30", "rod_type": 1, "is_blocked": true}],
"player_fish_targets": [{"target_position": 1, "target_fish_index": 7}, {"target_position": 4,
    "target_fish_index": 8}],
"player_achievements": [{"name": "Sage", "description": "Levels Reached", "type": 6, "scale_type": 0, "level": 2,
    "reward": 10, "current_value": 4, "target_value": 4, "target_values": "2|4|8|16|32|64|128",
    "is_completed": false}],
"player_ad_rewards": [{"current_value": 1, "target_value": 3, "reward": 150}],
"player_stat": [{"number_of_fish_caught": 12, "time_purchased_vip_status": "2012-04-10T00:00:00",
    "last_gift_getted": "2024-05-01T10:20:30.123Z", "last_reward_ad_watched_day": "2024-05-01T10:20:30.123Z",
    "reward_ad_watched_count": 6, "total_weight": 3.25}],
"player_guild_daily_tasks": [{"task_type": 1}, {"task_type": 3, "difficulty": 1, "target_name": "Плотва",
    "fish_name": "Roach", "weight": 0, "count": 5, "reward": 20, "current_value": 2, "is_completed": false}],
"player_fish_personal_stats": [{"fish_index": 7, "catched": 3, "max_weight": 0.5, "total_weight": 1.1}]
})";

} // namespace

Json MakeFullLoad() {
    auto load = Json::object();
    // The guild answers share this t of 23; cloudType tells them apart, 2 here and 20 there.
    load["t"] = 23;
    load["cloudType"] = 2;
    load["data"] = Json::object();
    load["data"]["pInfo"] = Json::parse(kTables);
    // The key is present with null, which differs from leaving it out.
    load["data"]["guild_data"] = nullptr;
    return load;
}

Json& Table(Json& fullLoad, const char* name) {
    // A reference into the given load, so writing to it changes that load, and it holds only as
    // long as the load lives.
    return fullLoad["data"]["pInfo"][name];
}

// On no rod means both tackle_id -1 and is_using false; to put the item on one, change the two
// together. The durability is stored under "depreciation", where 100 is the default, and count
// stays 1 whatever the value.
Json MakeItemRow(int id, int type, const char* name, int value, double durability) {
    return {{"id", id},        {"type", type},      {"name", name},
            {"count", 1},      {"value", value},    {"depreciation", durability},
            {"tackle_id", -1}, {"is_using", false}, {"fatigue", 5}};
}

// Only id, name, weight and the block vary. The estimate stays 0.6 whatever the weight, and the
// catch time is the same in each row, so sorting by either leaves such rows tied.
Json MakeFishRow(int id, const char* name, double weight, bool isBlocked) {
    return {
        {"id", id},       {"name", name},           {"base", 0},        {"location", 1},
        {"bait", "Worm"}, {"weight", weight},       {"estimated", 0.6}, {"catch_time", "2024-05-01 10:20:30"},
        {"rod_type", 1},  {"is_blocked", isBlocked}};
}

engine::Json MakeCompetitionNews(const char* start, const char* end) {
    // The event is an object of its own first, because it travels as printed text.
    const engine::Json event{{"name", "Catch the most fish"},
                             {"startTime", start},
                             {"endTime", end},
                             {"task", 0},
                             {"baseName", ""},
                             {"prizeFund", 100},
                             {"prizePlaces", 3},
                             {"targetFishName", ""}};
    // Since data holds printed Json and not a nested object, the receiver has to parse a second
    // time to reach the event. Start and end are passed on exactly as given, so their format is up
    // to the caller.
    return {{"type", 22}, {"command", 0}, {"data", engine::json::Print(event)}};
}

} // namespace game::test
