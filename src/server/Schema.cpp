#include "server/Schema.h"

namespace server {

// TIMESTAMP columns hold universal time as "2024-05-01T10:20:30.123Z"; other dates stay as the game wrote
// them.
const char* const kSchema = R"sql(
CREATE TABLE IF NOT EXISTS players(
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    silver INTEGER NOT NULL, gold REAL NOT NULL, level INTEGER NOT NULL, experience INTEGER NOT NULL DEFAULT 0,
    level_choices INTEGER NOT NULL DEFAULT 0, -- skills that the player may still raise for new levels
    user_name TEXT NOT NULL,
    first_play TEXT NOT NULL,
    quests_last_time_refreshed TEXT NOT NULL DEFAULT '2012-04-10T00:00:00',
    tutorial_completed BOOLEAN NOT NULL,
    beginer_kit BOOLEAN NOT NULL DEFAULT 0,
    base_id INTEGER NOT NULL DEFAULT 1, location_id INTEGER NOT NULL DEFAULT 1,
    title_id INTEGER NOT NULL DEFAULT 1,
    last_muted TEXT NOT NULL DEFAULT '2012-04-10T00:00:00', muted_days INTEGER NOT NULL DEFAULT 0,
    is_banned BOOLEAN NOT NULL DEFAULT 0,
    last_entrance TEXT NOT NULL DEFAULT '',
    last_daily_task_updated TIMESTAMP NOT NULL DEFAULT '2012-04-10T00:00:00.000Z',
    avatar_url TEXT NOT NULL DEFAULT '',
    platform_id INTEGER NOT NULL, platform_user_id TEXT NOT NULL,
    muted_until TIMESTAMP NOT NULL DEFAULT '',
    staff_role TEXT NOT NULL DEFAULT '',
    UNIQUE(platform_id, platform_user_id));

CREATE TABLE IF NOT EXISTS player_stat(
    player_id INTEGER PRIMARY KEY REFERENCES players(id) ON DELETE CASCADE,
    tutorial_crash_rod BOOLEAN NOT NULL DEFAULT 0,
    number_of_fish_caught INTEGER NOT NULL DEFAULT 0, bait_used INTEGER NOT NULL DEFAULT 0,
    quest_completed INTEGER NOT NULL DEFAULT 0, world_records INTEGER NOT NULL DEFAULT 0,
    msg_sended INTEGER NOT NULL DEFAULT 0, fish_released INTEGER NOT NULL DEFAULT 0,
    one_hundred_grams INTEGER NOT NULL DEFAULT 0, storm_of_gudgeons INTEGER NOT NULL DEFAULT 0,
    sniper INTEGER NOT NULL DEFAULT 0, crawfish_catcher INTEGER NOT NULL DEFAULT 0,
    shchukar INTEGER NOT NULL DEFAULT 0, catfish_expert INTEGER NOT NULL DEFAULT 0,
    money_earned INTEGER NOT NULL DEFAULT 0, donater INTEGER NOT NULL DEFAULT 0,
    is_vip BOOLEAN NOT NULL DEFAULT 0, is_ads_disabled BOOLEAN NOT NULL DEFAULT 0,
    is_profile_tutorial_completed BOOLEAN NOT NULL DEFAULT 0,
    time_purchased_vip_status TEXT NOT NULL DEFAULT '2012-04-10T00:00:00',
    vip_status_duration_time INTEGER NOT NULL DEFAULT 0,
    starter_pack_buyed BOOLEAN NOT NULL DEFAULT 0,
    day_gift_number INTEGER NOT NULL DEFAULT 1,
    last_gift_getted TIMESTAMP NOT NULL DEFAULT '2012-04-10T00:00:00.000Z',
    tutorial_rod_crash BOOLEAN NOT NULL DEFAULT 0, tutorial_line_crash BOOLEAN NOT NULL DEFAULT 0,
    achievement_converted BOOLEAN NOT NULL DEFAULT 1,
    reward_ad_viewed INTEGER NOT NULL DEFAULT 0, reward_ad_money_earned INTEGER NOT NULL DEFAULT 0,
    last_reward_ad_watched_day TIMESTAMP NOT NULL DEFAULT '2012-04-10T00:00:00.000Z',
    reward_ad_watched_count INTEGER NOT NULL DEFAULT 0,
    total_weight REAL NOT NULL DEFAULT 0);

CREATE TABLE IF NOT EXISTS player_settings(
    player_id INTEGER PRIMARY KEY REFERENCES players(id) ON DELETE CASCADE,
    "check" BOOLEAN NOT NULL DEFAULT 0, language INTEGER NOT NULL DEFAULT 0,
    sound_active BOOLEAN NOT NULL DEFAULT 1, music_active BOOLEAN NOT NULL DEFAULT 1,
    sound_natures INTEGER NOT NULL DEFAULT 30, sound_effects INTEGER NOT NULL DEFAULT 60,
    sound_ui INTEGER NOT NULL DEFAULT 50);

CREATE TABLE IF NOT EXISTS player_titles(
    player_id INTEGER NOT NULL REFERENCES players(id) ON DELETE CASCADE,
    title_id INTEGER NOT NULL, PRIMARY KEY(player_id, title_id));

-- The game draws an id of its own for each new thing and keeps using it until it has heard the lasting one.
CREATE TABLE IF NOT EXISTS player_inventories(
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    player_id INTEGER NOT NULL REFERENCES players(id) ON DELETE CASCADE, client_id INTEGER,
    type INTEGER NOT NULL, name TEXT NOT NULL, count INTEGER NOT NULL, value INTEGER NOT NULL,
    depreciation REAL NOT NULL, tackle_id INTEGER NOT NULL, is_using BOOLEAN NOT NULL, fatigue INTEGER NOT NULL);
CREATE INDEX IF NOT EXISTS inventory_owner ON player_inventories(player_id);

CREATE TABLE IF NOT EXISTS player_fishes(
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    player_id INTEGER NOT NULL REFERENCES players(id) ON DELETE CASCADE, client_id INTEGER,
    name TEXT NOT NULL, base INTEGER NOT NULL, location INTEGER NOT NULL, bait TEXT NOT NULL,
    weight REAL NOT NULL, estimated REAL NOT NULL, catch_time TEXT NOT NULL, rod_type INTEGER NOT NULL,
    is_blocked BOOLEAN NOT NULL DEFAULT 0);
CREATE INDEX IF NOT EXISTS fish_owner ON player_fishes(player_id);

CREATE TABLE IF NOT EXISTS player_skills(
    player_id INTEGER NOT NULL REFERENCES players(id) ON DELETE CASCADE,
    type INTEGER NOT NULL, level INTEGER NOT NULL, value REAL NOT NULL, PRIMARY KEY(player_id, type));

CREATE TABLE IF NOT EXISTS player_quests(
    player_id INTEGER NOT NULL REFERENCES players(id) ON DELETE CASCADE,
    type INTEGER NOT NULL, start_time TEXT NOT NULL, end_time TEXT NOT NULL,
    current_value REAL NOT NULL, target_value REAL NOT NULL, reward INTEGER NOT NULL,
    targetFishName TEXT NOT NULL, targetFishNameEng TEXT NOT NULL,
    targetBaitName TEXT NOT NULL, targetBaitNameRu TEXT NOT NULL, PRIMARY KEY(player_id, type));

CREATE TABLE IF NOT EXISTS player_fish_targets(
    player_id INTEGER NOT NULL REFERENCES players(id) ON DELETE CASCADE,
    target_position INTEGER NOT NULL, target_fish_index INTEGER NOT NULL, PRIMARY KEY(player_id, target_position));

CREATE TABLE IF NOT EXISTS player_achievements(
    player_id INTEGER NOT NULL REFERENCES players(id) ON DELETE CASCADE,
    name TEXT NOT NULL, description TEXT NOT NULL, type INTEGER NOT NULL, scale_type INTEGER NOT NULL,
    level INTEGER NOT NULL, reward INTEGER NOT NULL, current_value INTEGER NOT NULL,
    target_value INTEGER NOT NULL, target_values TEXT NOT NULL, is_completed BOOLEAN NOT NULL DEFAULT 0,
    PRIMARY KEY(player_id, type));

CREATE TABLE IF NOT EXISTS player_ad_rewards(
    player_id INTEGER NOT NULL REFERENCES players(id) ON DELETE CASCADE,
    reward_position INTEGER NOT NULL, current_value INTEGER NOT NULL, target_value INTEGER NOT NULL,
    reward INTEGER NOT NULL, PRIMARY KEY(player_id, reward_position));

CREATE TABLE IF NOT EXISTS player_guild_daily_tasks(
    player_id INTEGER NOT NULL REFERENCES players(id) ON DELETE CASCADE, slot INTEGER NOT NULL,
    task_type INTEGER NOT NULL DEFAULT 1, difficulty INTEGER NOT NULL DEFAULT 0,
    target_name TEXT NOT NULL DEFAULT '', fish_name TEXT NOT NULL DEFAULT '',
    weight REAL NOT NULL DEFAULT 0, count INTEGER NOT NULL DEFAULT 0, reward INTEGER NOT NULL DEFAULT 0,
    current_value REAL NOT NULL DEFAULT 0, is_completed BOOLEAN NOT NULL DEFAULT 0,
    taken_at TIMESTAMP NOT NULL DEFAULT '', PRIMARY KEY(player_id, slot));

CREATE TABLE IF NOT EXISTS player_fish_personal_stats(
    player_id INTEGER NOT NULL REFERENCES players(id) ON DELETE CASCADE,
    fish_index INTEGER NOT NULL, catched INTEGER NOT NULL, max_weight REAL NOT NULL, total_weight REAL NOT NULL,
    PRIMARY KEY(player_id, fish_index));

CREATE TABLE IF NOT EXISTS player_items(
    player_id INTEGER NOT NULL REFERENCES players(id) ON DELETE CASCADE,
    item_id INTEGER NOT NULL, quantity INTEGER NOT NULL,
    is_frozen BOOLEAN NOT NULL DEFAULT 0, is_equipped BOOLEAN NOT NULL DEFAULT 0, PRIMARY KEY(player_id, item_id));

CREATE TABLE IF NOT EXISTS player_cases(
    player_id INTEGER NOT NULL REFERENCES players(id) ON DELETE CASCADE,
    collection_id INTEGER NOT NULL, quantity INTEGER NOT NULL DEFAULT 0, open_count INTEGER NOT NULL DEFAULT 0,
    cumulative_bonus REAL NOT NULL DEFAULT 0, last_item_id INTEGER, PRIMARY KEY(player_id, collection_id));

CREATE TABLE IF NOT EXISTS player_mails(
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    player_id INTEGER NOT NULL REFERENCES players(id) ON DELETE CASCADE,
    title TEXT NOT NULL DEFAULT '', body TEXT NOT NULL DEFAULT '', sent_at TEXT NOT NULL,
    reward_json TEXT NOT NULL DEFAULT '', is_read BOOLEAN NOT NULL DEFAULT 0,
    reward_claimed BOOLEAN NOT NULL DEFAULT 0, sender TEXT NOT NULL DEFAULT '', feedback_id INTEGER,
    template_key TEXT NOT NULL DEFAULT '', param_json TEXT NOT NULL DEFAULT '');
CREATE INDEX IF NOT EXISTS mail_owner ON player_mails(player_id);

CREATE TABLE IF NOT EXISTS feedback(
    id INTEGER PRIMARY KEY AUTOINCREMENT, player_id INTEGER NOT NULL, sent_at TEXT NOT NULL,
    type TEXT NOT NULL, topic TEXT NOT NULL, message TEXT NOT NULL, version TEXT NOT NULL);

CREATE TABLE IF NOT EXISTS chat_lines(
    id INTEGER PRIMARY KEY AUTOINCREMENT, place TEXT NOT NULL, line TEXT NOT NULL);
CREATE INDEX IF NOT EXISTS chat_place ON chat_lines(place);

CREATE TABLE IF NOT EXISTS world_records(
    fish_index INTEGER PRIMARY KEY, fish_name TEXT NOT NULL, fish_weight REAL NOT NULL, player_id INTEGER NOT NULL,
    base_id INTEGER NOT NULL, location_id INTEGER NOT NULL, bait_name TEXT NOT NULL, date TEXT NOT NULL);

CREATE TABLE IF NOT EXISTS event_scores(
    event_number INTEGER NOT NULL, player_id INTEGER NOT NULL REFERENCES players(id) ON DELETE CASCADE,
    count REAL NOT NULL, base_name TEXT NOT NULL, location_name TEXT NOT NULL,
    reward_received BOOLEAN NOT NULL DEFAULT 0, PRIMARY KEY(event_number, player_id));

CREATE TABLE IF NOT EXISTS guilds(
    id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT NOT NULL, name_key TEXT NOT NULL UNIQUE,
    daily_message TEXT NOT NULL DEFAULT '', invite_type INTEGER NOT NULL DEFAULT 1, description TEXT NOT NULL,
    target_player_level INTEGER NOT NULL DEFAULT 1, points INTEGER NOT NULL DEFAULT 0,
    balance INTEGER NOT NULL DEFAULT 0, max_players INTEGER NOT NULL DEFAULT 20,
    emblem INTEGER NOT NULL DEFAULT 0, bg1 INTEGER NOT NULL DEFAULT 0, bg2 INTEGER NOT NULL DEFAULT 1,
    first_color TEXT NOT NULL DEFAULT '#2E6FA8FF', second_color TEXT NOT NULL DEFAULT '#FFFFFFFF',
    third_color TEXT NOT NULL DEFAULT '#4FA3D9FF', fourth_color TEXT NOT NULL DEFAULT '#F2C14EFF',
    challenge_week INTEGER NOT NULL DEFAULT 0, challenge INTEGER NOT NULL DEFAULT 1,
    challenge_value REAL NOT NULL DEFAULT 0);

CREATE TABLE IF NOT EXISTS guild_members(
    player_id INTEGER PRIMARY KEY REFERENCES players(id) ON DELETE CASCADE,
    guild_id INTEGER NOT NULL REFERENCES guilds(id) ON DELETE CASCADE,
    role INTEGER NOT NULL DEFAULT 10, points INTEGER NOT NULL DEFAULT 0, donate_gold INTEGER NOT NULL DEFAULT 0,
    weekly_task_progression REAL NOT NULL DEFAULT 0);
CREATE INDEX IF NOT EXISTS member_guild ON guild_members(guild_id);

CREATE TABLE IF NOT EXISTS guild_invitations(
    guild_id INTEGER NOT NULL REFERENCES guilds(id) ON DELETE CASCADE,
    player_id INTEGER NOT NULL REFERENCES players(id) ON DELETE CASCADE,
    waits_from INTEGER NOT NULL DEFAULT 0, -- who has invited a player who still learns to fish
    PRIMARY KEY(guild_id, player_id));

-- Tournaments for the fishing spots: a round lasts some hours, a week decides who owns the spot.
CREATE TABLE IF NOT EXISTS tournament_targets(
    base_id INTEGER NOT NULL, location_id INTEGER NOT NULL, round INTEGER NOT NULL, fish_name TEXT NOT NULL,
    PRIMARY KEY(base_id, location_id, round));
CREATE TABLE IF NOT EXISTS tournament_catches(
    base_id INTEGER NOT NULL, location_id INTEGER NOT NULL, round INTEGER NOT NULL,
    guild_id INTEGER NOT NULL REFERENCES guilds(id) ON DELETE CASCADE, count INTEGER NOT NULL,
    PRIMARY KEY(base_id, location_id, round, guild_id));

CREATE TABLE IF NOT EXISTS cloud_saves(unique_id TEXT PRIMARY KEY, save_data TEXT NOT NULL);
CREATE TABLE IF NOT EXISTS seasonal_scores(
    board TEXT NOT NULL, unique_id TEXT NOT NULL, score INTEGER NOT NULL,
    player_name TEXT NOT NULL, player_avatar TEXT NOT NULL, PRIMARY KEY(board, unique_id));

-- Which run of the game a player entered with last. Only that one may still say what it had left unsaid.
CREATE TABLE IF NOT EXISTS last_runs(
    player_id INTEGER PRIMARY KEY REFERENCES players(id) ON DELETE CASCADE, sender TEXT NOT NULL);

-- What clients were answered, by the client's own number for its message: after a broken connection they say
-- again what may have been lost.
CREATE TABLE IF NOT EXISTS handled_messages(
    sender TEXT NOT NULL, number INTEGER NOT NULL, answers TEXT NOT NULL, handled_at TIMESTAMP NOT NULL DEFAULT '',
    PRIMARY KEY(sender, number)) WITHOUT ROWID;
)sql";

} // namespace server
