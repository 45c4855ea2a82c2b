/*
 * Runs the guilds' tournament, in which each spot has a target fish per round and guilds score by
 * catching it. CountForTournament adds fitting catches to tournament_catches, and Standings turns
 * finished rounds into points. Last week's points decide who owns a spot, which GuildMapMessage
 * shows for the whole map and TellTournament for one spot. Rounds and weeks are plain numbers
 * derived from the clock, and world.TournamentRound remembers the last round dealt with. Asking
 * for a target fish may write to the database, so even the functions that only build messages can
 * store something.
 */
#include "server/GuildMap.h"

#include "engine/base/MainQueue.h"
#include "game/guild/GuildMap.h"
#include "server/FishLimits.h"
#include "server/GuildTasks.h"
#include "server/Guilds.h"
#include "server/handlers/Subjects.h"

namespace server {
namespace {

using Kind = game::GuildMap::GuildMapCloudTypes;

// Bases and spots count from 1 here; the game's requests and DrawFish count bases from 0.
constexpr int kBases = 11;
constexpr int kSpots = 3;

constexpr std::int64_t kTicksPerRound = kTournamentRoundHours * 36'000'000'000;
// The round's length must divide the 168 hours of a week evenly: 12 hours would give 14 rounds.
// Otherwise week * kRoundsPerWeek would no longer be the first round of that week.
constexpr std::int64_t kRoundsPerWeek = 7 * 24 / kTournamentRoundHours;

std::int64_t RoundAt(engine::DateTime utc) {
    return utc.Ticks() / kTicksPerRound;
}

/// In each finished round the best guild of a spot earns 10 points, the tenth 1.
engine::Json Standings(World& world, std::int64_t firstRound, std::int64_t endRound) {
    // Takes rounds from firstRound up to, but not including, endRound. A guild that came first in
    // one round and third in another has 10 + 8 = 18 points. Equal results go to the lower
    // guild_id, in the places and in the final order.
    return world.Data().Rows(
        "WITH placed AS (SELECT base_id, location_id, guild_id, row_number() OVER (PARTITION BY base_id, "
        "location_id, "
        "round ORDER BY count DESC, guild_id) AS place FROM tournament_catches WHERE round >= ? AND round < "
        "?) "
        "SELECT base_id, location_id, guild_id, sum(11 - place) AS points FROM placed WHERE place <= 10 "
        "GROUP BY base_id, location_id, guild_id ORDER BY base_id, location_id, points DESC, guild_id",
        firstRound, endRound);
}

bool IsAt(const engine::Json& row, std::int64_t base, std::int64_t location) {
    return engine::json::At(row, "base_id") == base && engine::json::At(row, "location_id") == location;
}

/// The winner of last week; 0 when nobody fished there.
std::int64_t OwnerAt(const engine::Json& lastWeek, std::int64_t base, std::int64_t location) {
    // The first row that fits is the winner, because Standings sorts each spot by falling points.
    // Another order there would change the owners.
    for (const engine::Json& row : lastWeek)
        if (IsAt(row, base, location))
            return engine::json::ToInt64(engine::json::At(row, "guild_id"));
    return 0;
}

engine::Json LastWeeksStandings(World& world) {
    const std::int64_t week = WeekNumber(world.UtcNow());
    // With 14 rounds a week, week 100 would look at rounds 1386 to 1399.
    return Standings(world, (week - 1) * kRoundsPerWeek, week * kRoundsPerWeek);
}

/// Drawn when first asked for, then fixed for the round.
std::string TargetFish(World& world, std::int64_t base, std::int64_t location) {
    const std::int64_t round = RoundAt(world.UtcNow());
    const engine::Json known = world.Data().Value(
        "SELECT fish_name FROM tournament_targets WHERE base_id = ? AND location_id = ? AND round = ?", base,
        location, round);
    if (!known.is_null())
        return engine::json::ToText(known);
    std::string fish = DrawFish(base - 1, location, world.Chance());
    // Storing the choice makes later questions in this round get the same fish.
    world.Data().Run(
        "INSERT INTO tournament_targets(base_id, location_id, round, fish_name) VALUES(?, ?, ?, ?)", base,
        location, round, fish);
    return fish;
}

engine::Json TournamentAnswer(World& world, std::int64_t base, std::int64_t location) {
    const std::int64_t week = WeekNumber(world.UtcNow());
    const std::int64_t round = RoundAt(world.UtcNow());
    const auto roundStart = [](std::int64_t number) {
        return ToTimestamp(engine::DateTime::FromTicks(number * kTicksPerRound));
    };
    engine::Json weekly = engine::Json::array();
    // Ends before the running round, whose places can still change. Its catches appear in DayStats
    // instead.
    for (const engine::Json& row : Standings(world, week * kRoundsPerWeek, round))
        if (IsAt(row, base, location))
            weekly.push_back({{"guild_id", engine::json::At(row, "guild_id")},
                              {"points", engine::json::At(row, "points")}});
    return {{"GMapCloudType", Kind::LocationData},
            {"LocationData",
             {{"baseId", base},
              {"locationId", location},
              {"ownerGuildId", OwnerAt(LastWeeksStandings(world), base, location)},
              {"fishTarget", TargetFish(world, base, location)},
              {"startTime", roundStart(week * kRoundsPerWeek)},
              {"endTime", roundStart((week + 1) * kRoundsPerWeek)},
              {"lastUpdated", roundStart(round)}}},
            {"DayStats",
             world.Data().Rows(
                 "SELECT guild_id, count FROM tournament_catches WHERE base_id = ? AND location_id = ? "
                 "AND round = ? ORDER BY count DESC, guild_id",
                 base, location, round)},
            {"WeeklyStats", weekly}};
}

} // namespace

engine::Json GuildMapMessage(World& world) {
    // Read once for all 33 spots rather than once for each.
    const engine::Json lastWeek = LastWeeksStandings(world);
    engine::Json owners = engine::Json::array();
    for (int base = 1; base <= kBases; ++base)
        for (int location = 1; location <= kSpots; ++location)
            owners.push_back({{"baseId", base},
                              {"locationId", location},
                              {"ownerGuildId", OwnerAt(lastWeek, base, location)},
                              {"fishTarget", TargetFish(world, base, location)}});
    return CloudMessage(Table::guildMap,
                        {{"GMapCloudType", Kind::OwnersMap}, {"OwnersMap", std::move(owners)}});
}

void AnnounceNewRound(World& world) {
    const std::int64_t round = RoundAt(world.UtcNow());
    if (world.TournamentRound == round)
        return;
    // What can't be stored isn't told. The next call tries again.
    engine::RunGuarded("a new round of the tournament", [&] {
        // With nobody online the round is only noted, and each fish is drawn when somebody first
        // needs it.
        if (world.PlayersOnline() > 0) {
            // All fish drawn for the message are stored together, and the message goes out only
            // after the commit.
            Transaction transaction(world.Data());
            const engine::Json message = GuildMapMessage(world);
            transaction.Commit();
            world.SendToAll(message);
        }
        // Reached only if nothing above has thrown; until then the round counts as not announced.
        world.TournamentRound = round;
    });
}

void CountForTournament(World& world, const Catch& caught) {
    const std::int64_t guildId = GuildOf(world, caught.playerId);
    const bool isSpot =
        caught.base >= 1 && caught.base <= kBases && caught.location >= 1 && caught.location <= kSpots;
    // The order matters: TargetFish would draw and store a fish for a place outside the map, so
    // the spot is checked first. A guild's first catch in a round creates its row with 1, and
    // further ones add 1 each.
    if (guildId == 0 || !isSpot || TargetFish(world, caught.base, caught.location) != caught.fish)
        return;
    world.Data().Run("INSERT INTO tournament_catches(base_id, location_id, round, guild_id, count) "
                     "VALUES(?, ?, ?, ?, 1) ON CONFLICT DO UPDATE SET count = count + 1",
                     caught.base, caught.location, RoundAt(world.UtcNow()), guildId);
}

// Enters a single catch in the first round of last week. Where nobody else fished that week this
// is a first place worth 10 points, enough to own the spot; guilds with more points stay ahead. A
// row that is there already keeps its count.
void WinLastWeek(World& world, std::int64_t guildId, int base, int location) {
    const std::int64_t round = (WeekNumber(world.UtcNow()) - 1) * kRoundsPerWeek;
    world.Data().Run("INSERT OR IGNORE INTO tournament_catches(base_id, location_id, round, guild_id, count) "
                     "VALUES(?, ?, ?, ?, 1)",
                     base, location, round, guildId);
}

namespace handlers {

/// [23,22,1,base from 0,location from 0]
void TellTournament(Request& request) {
    const std::int64_t base = request.Number(3) + 1;
    const std::int64_t location = request.Number(4) + 1;
    // Checked after the shift to counting from 1, so 0 and 2 mean base 1 and spot 3. Anything
    // outside the map gets no answer and draws no fish.
    if (request.Number(2) == static_cast<int>(Kind::LocationData) && base >= 1 && base <= kBases &&
        location >= 1 && location <= kSpots)
        request.AnswerCloud(Table::guildMap, TournamentAnswer(request.Game, base, location));
}

} // namespace handlers
} // namespace server
