/*
 * Runs a weekly competition that follows from the clock alone: the time gives a week number, and
 * the number gives the task, the start and the end. During the first four days CountForCompetition
 * folds the catches that fit the task into the scores in event_scores. TellRanking reads them back
 * in order, and GrantPrize marks a prize as taken once those days are over. Both work with the
 * current week's number, so a prize can be taken only until the next week begins.
 * world.Competition remembers which week was last announced to everybody.
 */
#include "server/Competitions.h"

#include "game/progress/GameEventCommand.h"
#include "game/world/BaseTable.h"
#include "server/handlers/Subjects.h"

#include <iterator>
#include <utility>

namespace server {
namespace {

using game::GameEventCommand;

// The numbers go to the game as they are in the announcement, so renumbering them changes what it
// is told.
enum Task { MostFish = 0, MostOfOneFish = 1, SmallestFish = 2, BiggestFish = 3 };

struct Competition {
    const char* name;
    Task task;
    // Empty when the kind of fish doesn't matter.
    const char* fish;
};

/// One a week, in turn.
constexpr Competition kCompetitions[] = {{"Catch the most fish", MostFish, ""},
                                         {"Catch the biggest fish", BiggestFish, ""},
                                         {"Catching a specific fish", MostOfOneFish, "Плотва"},
                                         {"Catch the smallest fish", SmallestFish, ""}};
constexpr int kPrizeFund = 100;
constexpr int kPrizePlaces = 10;
/// From Monday, in universal time, so that all players begin and end together; the rest of the week is there
/// for taking the prizes.
constexpr int kDays = 4;

// A day has 864'000'000'000 ticks, so the division drops the part of the week that has passed. All
// moments of a week share one number, and StartOf turns it back into the week's first tick.
std::int64_t NumberAt(engine::DateTime utc) {
    return utc.Ticks() / (7 * 864'000'000'000);
}
engine::DateTime StartOf(std::int64_t number) {
    return engine::DateTime::FromTicks(number * 7 * 864'000'000'000);
}
// The four entries repeat: week 2025 has 2025 % 4 = 1, the biggest fish. Adding or moving entries
// can change the task of the running week, while the scores it has so far stay as they are.
const Competition& CompetitionAt(std::int64_t number) {
    return kCompetitions[number % std::size(kCompetitions)];
}

engine::Json Ranking(World& world, std::int64_t number) {
    // The column count holds a number of fish or a weight, depending on the task. Only for the
    // smallest fish does the lower value win.
    const char* order = CompetitionAt(number).task == SmallestFish ? "count" : "count DESC";
    // Equal scores are ordered by player_id, so that places don't change between two calls. The id
    // travels as text, and PlaceOf turns it back into a number. Who comes after the first 1000
    // counts as not ranked.
    return world.Data().Rows(
        std::string("SELECT user_name AS playerName, CAST(player_id AS TEXT) AS uniqueID, count, "
                    "title_id - 1 AS playerTitle, level AS playerLevel, base_name AS baseName, "
                    "location_name AS locationName, reward_received AS rewardReceived "
                    "FROM event_scores JOIN players ON id = player_id WHERE event_number = ? "
                    "ORDER BY ") +
            order + ", player_id LIMIT 1000",
        number);
}

/// From 0; -1 when the player isn't ranked.
int PlaceOf(const engine::Json& ranking, std::int64_t playerId) {
    int place = 0;
    for (const engine::Json& row : ranking) {
        if (engine::json::ToInt64(engine::json::At(row, "uniqueID")) == playerId)
            return place;
        ++place;
    }
    return -1;
}

engine::Json Announcement(std::int64_t number) {
    const Competition& competition = CompetitionAt(number);
    const engine::DateTime start = StartOf(number);
    const engine::Json event{{"name", competition.name},
                             {"startTime", start.Format("yyyy-MM-ddTHH:mm:ssZ")},
                             {"endTime", start.AddDays(kDays).Format("yyyy-MM-ddTHH:mm:ssZ")},
                             {"task", static_cast<int>(competition.task)},
                             {"baseName", ""},
                             {"prizeFund", kPrizeFund},
                             {"prizePlaces", kPrizePlaces},
                             {"targetFishName", competition.fish}};
    // The event is sent as JSON text inside the message, not as a nested object.
    return {{"type", PacketTypes::gameEvents},
            {"command", GameEventCommand::CurrentEvent},
            {"data", engine::json::Print(event)}};
}

} // namespace

void TellCompetition(World& world, const Session& session) {
    world.Send(session, Announcement(NumberAt(world.UtcNow())));
}

void AnnounceNewCompetition(World& world) {
    const std::int64_t number = NumberAt(world.UtcNow());
    // The new number is stored as it is compared, so further calls in the same week send nothing.
    if (std::exchange(world.Competition, number) != number)
        world.SendToAll(Announcement(number));
}

void CountForCompetition(World& world, const Catch& caught) {
    const std::int64_t number = NumberAt(world.UtcNow());
    const Competition& competition = CompetitionAt(number);
    // The end doesn't belong to the competition: a catch exactly four days after the start no
    // longer counts.
    const bool isOver = world.UtcNow() >= StartOf(number).AddDays(kDays);
    if (isOver || (*competition.fish && caught.fish != competition.fish))
        return;
    const bool isCount = competition.task == MostFish || competition.task == MostOfOneFish;
    // What happens to a score that is there already. A number of fish grows by the 1.0 of the new
    // row; a weight gives way only to a better one. With 0.4 stored, a fish of 0.3 makes 0.3 the
    // smallest, but leaves 0.4 the biggest.
    const char* better = isCount                            ? "count + excluded.count"
                         : competition.task == SmallestFish ? "min(count, excluded.count)"
                                                            : "max(count, excluded.count)";
    const game::BaseRow& base = game::kBases[caught.base - 1];
    // A catch counts bases and waters from 1, the tables from 0. Location 0 has no entry in waters
    // and gets a fixed name.
    const char* water =
        caught.location == 0 ? "BaseLocation" : base.waters[static_cast<std::size_t>(caught.location - 1)];
    world.Data().Run(
        std::string("INSERT INTO event_scores(event_number, player_id, count, base_name, location_name) "
                    "VALUES(?, ?, ?, ?, ?) ON CONFLICT DO UPDATE SET count = ") +
            better,
        number, caught.playerId, isCount ? 1.0 : caught.weight, base.name, water);
}

namespace handlers {

void TellRanking(Request& request) {
    World& world = request.Game;
    const std::int64_t number = NumberAt(world.UtcNow());
    const engine::Json ranking = Ranking(world, number);
    const int place = PlaceOf(ranking, request.Player());
    // The place is tested first, because -1 must not become an index.
    const bool isRewarded =
        place >= 0 &&
        engine::json::ToBool(engine::json::At(ranking[static_cast<std::size_t>(place)], "rewardReceived"));
    request.Answer({{"type", PacketTypes::gameEvents},
                    {"command", GameEventCommand::LeaderBoardData},
                    {"leaderboard", ranking},
                    {"playerPos", place},
                    {"rewardReceived", isRewarded ? 1 : 0}});
}

/// The game pays with each confirmation, so there is only one.
void GrantPrize(Request& request) {
    World& world = request.Game;
    const std::int64_t number = NumberAt(world.UtcNow());
    const int place = PlaceOf(Ranking(world, number), request.Player());
    const bool isOver = world.UtcNow() >= StartOf(number).AddDays(kDays);
    // Places count from 0, so 0 to 9 win.
    if (!isOver || place < 0 || place >= kPrizePlaces)
        return;
    // Test and change are one statement: a repeated request finds reward_received set, changes no
    // row and gets no answer.
    if (world.Data().Run(
            "UPDATE event_scores SET reward_received = 1 WHERE event_number = ? AND player_id = ? AND "
            "NOT reward_received",
            number, request.Player()) > 0)
        request.Answer({{"type", PacketTypes::gameEvents}, {"command", GameEventCommand::GetReward}});
}

} // namespace handlers
} // namespace server
