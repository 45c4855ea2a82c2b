/*
 * Answers web requests for cloud saves and seasonal scores. HandlePost looks the path up in
 * kScripts, parses the body as JSON and calls the function listed with the path, whose text
 * becomes the answer. Nothing is kept in memory between calls; the state is in the tables
 * cloud_saves and seasonal_scores. Ids and board names are cleaned with the same limit when
 * written and when read, so an entry is found again under the id that stored it.
 */
#include "server/Handlers.h"
#include "server/Players.h"
#include "server/Request.h"

#include "engine/base/MainQueue.h"

#include <algorithm>
#include <iterator>
#include <string_view>

namespace server {
namespace {

using engine::Json;
using engine::json::At;

constexpr std::size_t kLongestName = 200;

// Without a usable id nothing is stored. A new save takes the place of the earlier one, which
// isn't kept.
std::string SaveToCloud(World& world, const Json& body) {
    const std::string user = CleanText(At(body, "uniqueId"), kLongestName);
    if (user.empty())
        return "no user";
    world.Data().Run("INSERT OR REPLACE INTO cloud_saves(unique_id, save_data) VALUES(?, ?)", user,
                     engine::json::ToText(At(body, "saveData")));
    return "saved";
}

std::string LoadFromCloud(World& world, const Json& body) {
    const Json save = world.Data().Value("SELECT save_data FROM cloud_saves WHERE unique_id = ?",
                                         CleanText(At(body, "uniqueId"), kLongestName));
    // The second argument is the answer if there is no save under this id.
    return engine::json::ToText(save, "No records found");
}

std::string SetScore(World& world, const Json& body) {
    const auto text = [&](const char* member) { return CleanText(At(body, member), kLongestName); };
    // The score can only rise, while name and picture follow the latest message. With 500 stored,
    // a score of 300 leaves the 500 but still brings the new name.
    world.Data().Run("INSERT INTO seasonal_scores(board, unique_id, score, player_name, player_avatar) "
                     "VALUES(?, ?, ?, ?, ?) ON CONFLICT DO UPDATE SET "
                     "score = max(score, excluded.score), player_name = excluded.player_name, "
                     "player_avatar = excluded.player_avatar",
                     text("leaderBoardTable"), text("uniqueId"), engine::json::ToInt64(At(body, "score")),
                     text("playerName"), CheckedPictureAddress(text("playerAvatar")));
    return "saved";
}

/// Whose score it is stays untold: who knows the id can load and overwrite that player's save.
std::string TellScores(World& world, const Json& body) {
    // The lower bound matters as much as the upper: SQLite takes a negative LIMIT as no limit at
    // all.
    const auto count = std::clamp<std::int64_t>(engine::json::ToInt64(At(body, "quantityTop")), 0, 1000);
    // The score goes out as text, so the order names the table's column: plain "score" would mean
    // the text, where "90" comes before "100". The id settles ties, which keeps the order the same
    // from call to call.
    return engine::json::Print(world.Data().Rows(
        "SELECT CAST(score AS TEXT) AS score, player_name AS playerName, player_avatar AS playerAvatar, "
        "'' AS uniqueID FROM seasonal_scores WHERE board = ? ORDER BY seasonal_scores.score DESC, "
        "unique_id "
        "LIMIT ?",
        CleanText(At(body, "leaderBoardTable"), kLongestName), count));
}

std::string TellOwnScore(World& world, const Json& body) {
    // The rank is one more than the number of higher scores on the board, so equal scores share
    // it: 900, 700 and 700 rank 1, 2 and 2. A player without an entry gets 0 for both values.
    const Json own = world.Data().Row(
        "SELECT (SELECT count(*) + 1 FROM seasonal_scores AS other WHERE other.board = mine.board AND "
        "other.score > mine.score) AS rank, score FROM seasonal_scores AS mine WHERE board = ? AND unique_id "
        "= ?",
        CleanText(At(body, "leaderBoardTable"), kLongestName), CleanText(At(body, "uniqueId"), kLongestName));
    return engine::json::Print(own.is_null() ? Json{{"rank", 0}, {"score", 0}} : own);
}

struct Script {
    std::string_view path;
    // Gets an empty Json if the body couldn't be parsed, so it can't count on any member being
    // there.
    std::string (*run)(World&, const Json& body);
};

// Paths are compared as a whole and with their case.
constexpr Script kScripts[] = {
    {"/games/reelmoor/rustore/CloudSave.php", SaveToCloud},
    {"/games/reelmoor/rustore/CloudLoad.php", LoadFromCloud},
    {"/games/reelmoor/PHP/SetLeaderboardScore.php", SetScore},
    {"/games/reelmoor/PHP/GetLeaderboardEntries.php", TellScores},
    {"/games/reelmoor/PHP/GetLeaderboardPlayerEntry.php", TellOwnScore},
};

} // namespace

// No value means that the path isn't listed here; a listed path gets a text even if its function
// fails.
std::optional<std::string> HandlePost(World& world, const std::string& path, const std::string& body) {
    const auto* script = std::find_if(std::begin(kScripts), std::end(kScripts),
                                      [&](const Script& candidate) { return candidate.path == path; });
    if (script == std::end(kScripts))
        return std::nullopt;
    // Stays the answer if the script throws, since the assignment below then never happens.
    std::string answer = "failed";
    engine::RunGuarded("a web request", [&] {
        const auto values = engine::json::Parse(body);
        answer = script->run(world, values ? *values : Json());
    });
    return answer;
}

} // namespace server
