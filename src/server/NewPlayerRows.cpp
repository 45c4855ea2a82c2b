/*
 * Writes the rows that a new player starts with. CreatePlayer stores the players row, takes its id
 * and hangs the others on it: statistics, settings, the first title, tackle, progress and a
 * welcome gift. The contents come from the constant tables, silver, gold and level from the
 * server's options. It opens no transaction of its own; MoveIn, for one, wraps its calls in one.
 * Taking over an old save finds many of these rows by type or position, so their numbering
 * matters.
 */
#include "game/records/Enums.h"
#include "server/Mail.h"
#include "server/Players.h"

namespace server {
namespace {

// targets lists the goals of all levels, parted by bars; firstTarget must repeat its first number,
// since it is stored as the target_value of level 1. The place in the table becomes the stored
// type, so a new row belongs at the end: one put in the middle would renumber those behind it.
struct Achievement {
    const char* name;
    const char* description;
    int scale; // 0: the reward doubles with each level, 1: it grows evenly
    int reward;
    int firstTarget;
    const char* targets;
};

/// In the order of the kinds, which count from 1.
constexpr Achievement kAchievements[] = {
    {"Catcher", "Fish caught", 0, 10, 1, "1|10|50|100|250|500|1000"},
    {"Breadwinner", "Bait used", 0, 10, 5, "5|25|75|150|300|600|1200"},
    {"Performer", "Completed quests", 0, 10, 1, "1|5|10|25|50|100|250"},
    {"Rich man", "Earn 50 credits", 0, 10, 50, "50|500|2500|5000|10000|25000|50000"},
    {"World leader", "Set a world record", 1, 100, 1, "1|2|3|4|5|6|7"},
    {"Sage", "Levels Reached", 0, 10, 2, "2|4|8|16|32|64|128"},
    {"Storm of gudgeons", "Caught fish weighing < 100 g", 0, 10, 10, "10|50|250|1250|5000|15000|50000"},
    {"Heavy truck", "Caught fish weighing > 25 kg", 0, 10, 10, "10|50|250|1250|5000|15000|50000"},
    {"Greenpeace", "Fish Released", 0, 10, 5, "5|50|250|1000|3000|8000|15000"},
    {"Float Master", "Fish caught on float tackle", 0, 10, 10, "10|50|250|1250|5000|15000|50000"},
    {"Spinning Master", "Fish caught on spinning", 0, 10, 10, "10|50|250|1250|5000|15000|50000"},
    {"Donkey Master", "Fish caught on bottom tackle", 0, 10, 10, "10|50|250|1250|5000|15000|50000"},
    {"Crawfish catcher", "Crayfish caught", 0, 10, 5, "5|50|200|500|1250|3000|7500"},
    {"Shchukar", "Pike caught", 0, 10, 5, "5|50|200|500|1250|3000|7500"},
    {"Catfish", "Catfish caught", 0, 10, 5, "5|50|200|500|1250|3000|7500"},
};

// The fish is named in Russian first but the bait in English first, in the order of the columns
// they go into. The names stay empty where a quest asks for no particular fish or bait. days is
// the time from start to end.
struct Quest {
    int type;
    int days;
    int target;
    int reward;
    const char* fish = "";
    const char* fishEnglish = "";
    const char* bait = "";
    const char* baitRussian = "";
};

// Each type stands here once, because taking over an old save finds a quest by player and type.
constexpr Quest kQuests[] = {
    {2, 1, 45, 45},
    {3, 1, 15, 15, "Плотва", "Roach"},
    {4, 1, 30, 30, "", "", "Worm", "Червь"},
    {5, 7, 500, 200},
    {6, 7, 300, 240},
    {7, 7, 50, 200},
};

struct Item {
    int type;
    const char* name;
    int value;
    int tackle; // -1: spare
};

/// One set ready to cast, and what breaks first a second time.
constexpr Item kItems[] = {
    {1, "MarlinMaster-1", 3, 1}, {2, "FinForce-1", 5, 1},  {3, "DeepBlue-1", 4, 1},
    {4, "Razorfin-1", 15, 1},    {5, "Worm", 50, 1},       {1, "MarlinMaster-1", 3, -1},
    {2, "FinForce-1", 5, -1},    {3, "DeepBlue-1", 4, -1},
};

constexpr int kCatchesPerPoint = 10; // of durability, for each kilogram or percent; as the shop sells them

struct AdReward {
    int target;
    int reward;
};
constexpr AdReward kAdRewards[] = {{3, 150}, {5, 275}, {7, 420}, {9, 585}, {11, 770}, {13, 975}};

constexpr int kFishTargets[] = {103, 137, 205, 66};
constexpr int kGuildTaskSlots = 2;

void AddProgressRows(World& world, std::int64_t playerId) {
    Database& data = world.Data();
    int type = 0;
    for (const Achievement& row : kAchievements)
        data.Run("INSERT INTO player_achievements(player_id, name, description, type, scale_type, level, "
                 "reward, current_value, target_value, target_values) VALUES(?, ?, ?, ?, ?, 1, ?, 0, ?, ?)",
                 playerId, row.name, row.description, ++type, row.scale, row.reward, row.firstTarget,
                 row.targets);

    // Read once, so that all quests start at the same second. A quest of 7 days begun on a Monday
    // at 10:00 ends on the next Monday at 10:00.
    const engine::DateTime now = world.LocalNow();
    const char* const pattern = "yyyy-MM-dd HH:mm:ss";
    for (const Quest& row : kQuests)
        data.Run("INSERT INTO player_quests(player_id, type, start_time, end_time, current_value, "
                 "target_value, reward, targetFishName, targetFishNameEng, targetBaitName, targetBaitNameRu) "
                 "VALUES(?, ?, ?, ?, 0, ?, ?, ?, ?, ?, ?)",
                 playerId, row.type, now.Format(pattern), now.AddDays(row.days).Format(pattern), row.target,
                 row.reward, row.fish, row.fishEnglish, row.bait, row.baitRussian);

    int position = 0;
    for (const AdReward& row : kAdRewards)
        data.Run("INSERT INTO player_ad_rewards(player_id, reward_position, current_value, target_value, "
                 "reward) VALUES(?, ?, 0, ?, ?)",
                 playerId, ++position, row.target, row.reward);
    // The six ad rewards have left this at 6; without the reset the fish targets would get
    // positions 7 to 10 instead of 1 to 4.
    position = 0;
    for (const int fish : kFishTargets)
        data.Run(
            "INSERT INTO player_fish_targets(player_id, target_position, target_fish_index) VALUES(?, ?, ?)",
            playerId, ++position, fish);
    // Skills count from 1 up to and including kSkillCount, while the task slots below count from
    // 0.
    for (int skill = 1; skill <= game::kSkillCount; ++skill)
        data.Run("INSERT INTO player_skills(player_id, type, level, value) VALUES(?, ?, 0, 1)", playerId,
                 skill);
    for (int slot = 0; slot < kGuildTaskSlots; ++slot)
        data.Run("INSERT INTO player_guild_daily_tasks(player_id, slot) VALUES(?, ?)", playerId, slot);
}

} // namespace

std::int64_t CreatePlayer(World& world, const PlatformUser& user) {
    Database& data = world.Data();
    const NewPlayer& start = world.Options().newPlayer;
    data.Run(
        "INSERT INTO players(silver, gold, level, user_name, first_play, tutorial_completed, avatar_url, "
        "platform_id, platform_user_id) VALUES(?, ?, ?, ?, ?, ?, ?, ?, ?)",
        start.silver, start.gold, start.level, user.name, world.LocalNow().Format("yyyy-MM-ddTHH:mm:ss"),
        start.isTutorialCompleted, user.photo, user.platform, user.id);
    // Taken right after the players row, before the inserts below can change what the last id is.
    const std::int64_t playerId = data.LastId();

    data.Run("INSERT INTO player_stat(player_id) VALUES(?)", playerId);
    data.Run("INSERT INTO player_settings(player_id) VALUES(?)", playerId);
    data.Run("INSERT INTO player_titles(player_id, title_id) VALUES(?, 1)", playerId);
    // A tackle number above 0 marks the item as in use; the spares have -1. fatigue starts at ten
    // times the value: "MarlinMaster-1" with 3 gets 30, "Worm" with 50 gets 500.
    for (const Item& item : kItems)
        data.Run(
            "INSERT INTO player_inventories(player_id, type, name, count, value, depreciation, tackle_id, "
            "is_using, fatigue) VALUES(?, ?, ?, 1, ?, 100.0, ?, ?, ?)",
            playerId, item.type, item.name, item.value, item.tackle, item.tackle > 0,
            item.value * kCatchesPerPoint);
    AddProgressRows(world, playerId);
    SendFirstMails(world, playerId);
    return playerId;
}

} // namespace server
