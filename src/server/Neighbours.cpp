/*
 * Fills a world with invented guilds and members from fixed tables. MoveIn goes through kGuilds in
 * one transaction: AddGuild stores the guild, AddPerson makes each member an ordinary player
 * through CreatePlayer, and the membership, a line of guild news and last week's wins follow. A
 * person's number runs on from guild to guild and picks the name and the days since the last
 * visit.
 */
#include "server/Neighbours.h"

#include "engine/base/Text.h"
#include "server/GuildMap.h"
#include "server/GuildTasks.h"
#include "server/Guilds.h"
#include "server/Players.h"

#include <iterator>

namespace server {
namespace {

// Keep members between 3 and 6: the first three share the finished challenge, and with 7 the
// points of the members would add up to 28/25 of the guild's. level goes into target_player_level
// and is also the base for the levels of the members.
struct NewGuild {
    const char* name;
    const char* motto;
    const char* description;
    int access; // 0: by invitation
    int level;
    int points;
    int members;
    int emblem;
    int patterns[2];
    const char* colours[4];
};

/// Best first. The last ones take everybody.
constexpr NewGuild kGuilds[] = {
    {"Early Risers",
     "Lines in the water before the sun is up!",
     "We meet at the first light, on any water.",
     1,
     12,
     18'450,
     6,
     3,
     {4, 9},
     {"#1D5C8CFF", "#FFFFFFFF", "#4FA3D9FF", "#F2C14EFF"}},
    {"Северный ветер",
     "Щука сама себя не поймает.",
     "Рыбачим в любую погоду.",
     1,
     8,
     15'200,
     5,
     11,
     {7, 2},
     {"#234F1EFF", "#FFE9A8FF", "#4C8C3FFF", "#9BCB6CFF"}},
    {"Silent Oars",
     "Whisper. They can hear you.",
     "Patience, tea and big bream.",
     0,
     10,
     11'980,
     5,
     17,
     {12, 5},
     {"#4B2E83FF", "#FFD653FF", "#8A5CF0FF", "#B394FFFF"}},
    {"釣り仲間",
     "今日も大漁!",
     "のんびり釣りを楽しむ仲間です。",
     1,
     5,
     9'340,
     4,
     22,
     {1, 15},
     {"#A92A2AFF", "#FFFFFFFF", "#F2544CFF", "#FFD0C8FF"}},
    {"Old Pier",
     "Bring your own chair.",
     "The pier is old, we are not.",
     1,
     3,
     7'105,
     4,
     28,
     {18, 3},
     {"#7A4B1EFF", "#FFF3D6FF", "#B57A3CFF", "#E4B878FF"}},
    {"Die Karpfenfreunde",
     "Petri Heil!",
     "Gemeinsam zum großen Karpfen.",
     1,
     6,
     5'620,
     4,
     33,
     {9, 21},
     {"#0F5C99FF", "#FFFFFFFF", "#1F93E6FF", "#55BDFFFF"}},
    {"Night Lanterns",
     "Catfish don't sleep. Neither do we.",
     "For those who fish after dark.",
     0,
     15,
     3'870,
     3,
     40,
     {24, 6},
     {"#17324DFF", "#FFAE17FF", "#2C5178FF", "#0B3A63FF"}},
    {"Pond Beginners",
     "Every expert lost a hook once.",
     "Everybody is welcome. We help with tackle and knots.",
     1,
     1,
     1'240,
     4,
     45,
     {2, 11},
     {"#237A31FF", "#FFFFFFFF", "#43B649FF", "#86DC62FF"}},
};

// There are 35 names for the 35 members in kGuilds, so nobody shares one; with more people the
// names would start again from the first.
constexpr const char* kNames[] = {"Marta",  "Олег",   "Finn",   "Yuki",     "Sofia",  "Тимур",  "Greta",
                                  "Hugo",   "Анна",   "Lucas",  "Elif",     "Haruto", "Nora",   "Игорь",
                                  "Pablo",  "Clara",  "Mateus", "Светлана", "Jonas",  "Giulia", "Emre",
                                  "Lena",   "Виктор", "Chloé",  "Sakura",   "Tom",    "Ольга",  "Bruno",
                                  "Ingrid", "Marco",  "Павел",  "Ada",      "Leon",   "Inês",   "Борис"};

constexpr int kHolderOfAll = 0;    // this guild has a whole base
constexpr int kFirstChallenge = 2; // they have begun the week already
constexpr double kChallengeDone = 36;

/// Nobody can log in with this one.
constexpr int kNoPlatform = -1;

std::int64_t AddPerson(World& world, int number, int level, int daysAway) {
    const char* name = kNames[static_cast<std::size_t>(number) % std::size(kNames)];
    const std::int64_t id =
        CreatePlayer(world, {kNoPlatform, "neighbour " + std::to_string(number), name, ""});
    world.Data().Run("UPDATE players SET level = ?, last_entrance = ? WHERE id = ?", level,
                     ToTimestamp(world.UtcNow().AddDays(-daysAway)), id);
    // This gets only the id, so the new level must be in the row before. The update below then
    // picks the highest title; CreatePlayer has given title 1, so there is one to find.
    OpenEarnedTitles(world, id);
    world.Data().Run(
        "UPDATE players SET title_id = (SELECT max(title_id) FROM player_titles WHERE player_id = "
        "?1) WHERE id = ?1",
        id);
    return id;
}

std::int64_t AddGuild(World& world, const NewGuild& guild) {
    const auto& colours = guild.colours;
    world.Data().Run(
        "INSERT INTO guilds(name, name_key, daily_message, invite_type, description, target_player_level, "
        "points, "
        "balance, emblem, bg1, bg2, first_color, second_color, third_color, fourth_color, challenge_week, "
        "challenge, challenge_value) VALUES(?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)",
        guild.name, engine::text::ToLower(guild.name), guild.motto, guild.access, guild.description,
        guild.level, guild.points, guild.points / 100, guild.emblem, guild.patterns[0], guild.patterns[1],
        colours[0], colours[1], colours[2], colours[3], WeekNumber(world.UtcNow()), kFirstChallenge,
        kChallengeDone);
    return world.Data().LastId();
}

} // namespace

void MoveIn(World& world) {
    Transaction transaction(world.Data());
    int person = 0;
    for (int place = 0; place < static_cast<int>(std::size(kGuilds)); ++place) {
        const NewGuild& guild = kGuilds[place];
        const std::int64_t id = AddGuild(world, guild);
        for (int i = 0; i < guild.members; ++i, ++person) {
            // Runs from the number of members down to 1 and scales level, points and gold. In the
            // first guild, with 6 members, the first one gets level 12 + 18 = 30, 18450 * 6 / 25 =
            // 4428 points and 90 gold, the last one level 15, 738 points and 15 gold.
            const int rest = guild.members - i; // who came first did most
            // Steps of 5 modulo 11 spread the last visits over 0 to 10 days: 0, 5, 10, 4, 9 and so
            // on.
            const std::int64_t playerId = AddPerson(world, person, guild.level + rest * 3, person * 5 % 11);
            // The first three members have done 12 each, which makes the 36 that AddGuild stored
            // as the guild's challenge_value.
            world.Data().Run("INSERT INTO guild_members(player_id, guild_id, role, points, donate_gold, "
                             "weekly_task_progression) VALUES(?, ?, ?, ?, ?, ?)",
                             playerId, id, i == 0 ? 0 : i * 2, guild.points * rest / 25, rest * 15,
                             i < 3 ? kChallengeDone / 3 : 0);
            AddGuildNews(world, id, "Player " + PlayerName(world, playerId) + " joined the guild");
        }
        // The best ones hold a few waters each, the very best a whole base.
        const int bases = place == kHolderOfAll ? 1 : 2;
        // The first guild takes base 1 with locations 1 to 3. Each other one takes two bases
        // between 2 and 10, the first at location 1, the second at location 2: place 1 gets bases
        // 3 and 7, place 7 gets 9 and 4. Base 7 also falls to place 5, but at location 1, so no
        // two guilds win the same water.
        for (int i = 0; i < bases; ++i)
            for (int location = 1; location <= (place == kHolderOfAll ? 3 : 1); ++location)
                WinLastWeek(world, id, place == kHolderOfAll ? 1 : 2 + (place + i * 4) % 9, location + i);
    }
    transaction.Commit();
}

} // namespace server
