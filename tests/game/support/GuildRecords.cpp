/*
 * Makes guilds, a ranking and a task board out of plain counting. Values come from the loop index
 * by remainders, so rows differ from each other yet are the same in every run. MakeGuild builds
 * the guild's record, which OwnGuildAnswer wraps into a server message; RankingAnswer makes rows
 * and message in one go. AddFlag gives the guilds of both their emblem and colours.
 */
#include "game/support/GuildRecords.h"

#include <array>
#include <string>

namespace game::test {
namespace {

using engine::Json;

// Shared by MakeGuild and the third row of RankingAnswer, so that the player's own guild can be
// recognised in the ranking.
constexpr int kGuild = 9;

constexpr std::array kNames{"Ann",   "Марина",     "Finn", "Yuki",   "Sofia", "Тимур",
                            "Greta", "Alessandro", "花子", "Mateus", "Lena",  "Виктор"};

void AddFlag(Json& row, int number) {
    constexpr std::array kFields{"#1D5C8CFF", "#A92A2AFF", "#234F1EFF", "#4B2E83FF", "#7A4B1EFF"};
    // The factors 7, 5 and 3 share no divisor with 48 or 28, so each number runs through all
    // values before it repeats. For 4 the results are 28, 20 and 12. The number must not be
    // negative.
    row["emblem"] = number * 7 % 48;
    row["bg1"] = number * 5 % 28;
    row["bg2"] = number * 3 % 28;
    row["first_color"] = kFields[static_cast<std::size_t>(number) % kFields.size()];
    row["second_color"] = "#FFFFFFFF";
    row["third_color"] = "#4FA3D9FF";
    row["fourth_color"] = "#F2C14EFF";
}

} // namespace

Json MakeGuild(int members) {
    Json info{
        {"id", kGuild},
        {"place", 3},
        {"name", "Early Risers"},
        {"daily_message", "Lines in the water before the sun is up!"},
        {"invite_type", 1},
        {"description", "We meet at the first light, on any water, and tell nobody where the pike are."},
        {"percentile", 87},
        {"target_player_level", 4},
        {"points", 18450},
        {"balance", 135},
        {"max_players", 20},
        {"last_messages",
         {"Player Sofia joined the guild|21.05.2026", "Player Тимур has left the guild|22.05.2026",
          "Player Aleksandr Fischer donate 1250 gold|23.05.2026",
          "Player Mateus joined the guild|24.05.2026"}}};
    AddFlag(info, 4);
    Json players = Json::array();
    // The remainder is taken before the subtraction, so levels stay within 3 to 42: index 13 gives
    // 3 and index 14 is back at 40. Points stay above 200 in the same way. Names repeat after
    // twelve members, but player_id goes on from 57, which is also the player's id in
    // MakeFullLoad, so the first member is the player himself. Weekly progress falls from 12.5 to
    // 2.5 over six members and is 0 after them.
    for (int i = 0; i < members; ++i)
        players.push_back({{"user_name", kNames[static_cast<std::size_t>(i) % kNames.size()]},
                           {"level", 42 - i * 3 % 40},
                           {"title_id", 1 + i % 12},
                           {"player_id", std::to_string(57 + i)},
                           {"role", i % 11},
                           {"points", 4200 - i * 310 % 4000},
                           {"donate_gold", i * 35 % 200},
                           {"last_entrance", "2026-05-2" + std::to_string(i % 10) + "T10:20:30.123Z"},
                           {"weekly_task_progression", i < 6 ? 12.5 - i * 2 : 0.0}});
    const Json task{{"id", 6},     {"type_id", 4},  {"min_weight", 0.5},  {"max_weight", 1.25},
                    {"count", 60}, {"reward", 110}, {"current_value", 45}};
    // The info and the weekly task go in as lists of one row.
    return {{"info", {info}}, {"players", players}, {"weeklyTask", {task}}};
}

Json OwnGuildAnswer(const Json& guild) {
    return {{"t", 23},
            {"cloudType", 20},
            {"data", {{"GuildCloudTypes", 1}, {"CRUDType", 2}, {"DaysToUpdateWT", 3}, {"Data", guild}}}};
}

Json RankingAnswer(int guilds) {
    constexpr std::array kGuilds{"Early Risers", "Северный ветер",     "Silent Oars",   "釣り仲間",
                                 "Old Pier",     "Die Karpfenfreunde", "Night Lanterns"};
    Json rows = Json::array();
    for (int i = 0; i < guilds; ++i) {
        // The own guild appears only from three guilds on. The percentile uses whole division: of
        // seven guilds the first gets 86 and the last 0. With no guilds the loop doesn't run, so
        // nothing is divided by zero.
        Json row{{"name", kGuilds[static_cast<std::size_t>(i) % kGuilds.size()]},
                 {"id", i == 2 ? kGuild : 100 + i},
                 {"points", 21'450 - i * 20},
                 {"percentile", 100 - (i + 1) * 100 / guilds},
                 {"max_players", 40 - i % 7 * 5},
                 {"player_activity", 92.4 - i % 9 * 8}};
        AddFlag(row, i);
        rows.push_back(std::move(row));
    }
    return {
        {"t", 23}, {"cloudType", 20}, {"data", {{"GuildCloudTypes", 0}, {"CRUDType", 2}, {"Data", rows}}}};
}

Json MakeTaskBoard() {
    constexpr std::array kFishes{"Плотва", "Щука", "Карась серебряный"};
    Json board = Json::array();
    // Five kinds with 0 and 2 stars make ten tasks.
    for (int kind = 2; kind <= 6; ++kind)
        for (int stars = 0; stars < 3; stars += 2) {
            // Kinds 4 and 5 ask for weight and have count 0; the others ask for a count, and kind
            // 6 adds a weight of 0.3. Kinds 3 and 5 name a fish. So kind 5 with 2 stars wants a
            // weight of 40 and pays 300.
            const bool isWeight = kind == 4 || kind == 5;
            const char* fish = kind == 3 || kind == 5 ? kFishes[static_cast<std::size_t>(stars)] : "";
            board.push_back({{"task_type", kind},
                             {"difficulty", stars},
                             {"target_name", fish},
                             {"fish_name", fish},
                             {"weight", isWeight    ? 10 + stars * 15
                                        : kind == 6 ? 0.3
                                                    : 0},
                             {"count", isWeight ? 0 : 25 + stars * 20},
                             {"reward", (stars + 1) * 100}});
        }
    return board;
}

} // namespace game::test
