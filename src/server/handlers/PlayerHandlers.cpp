/*
 * Stores what the game reports about its own player and reads statistics and profiles back. Values
 * for the players table must be on a list of permitted columns, apart from the name, which goes
 * through Rename. OpenEarnedTitles is called after statistics or the level have been written, so
 * that it can work from the stored values. RenamePlayer and ShowTitle then send the lists of the
 * place again, and these read name and title from the database.
 */
#include "engine/base/Log.h"
#include "game/records/Enums.h"
#include "server/Guilds.h"
#include "server/Mail.h"
#include "server/Places.h"
#include "server/Players.h"
#include "server/handlers/Subjects.h"

#include <algorithm>
#include <iterator>
#include <string_view>

namespace server::handlers {
namespace {

constexpr std::size_t kLongestKey = 60;
constexpr std::size_t kLongestName = 40;
// Bounds the loop in SetStatistics, whose length the message itself states.
constexpr std::int64_t kMostStatistics = 40;

/// What the game may change of its player's row. All else is dropped.
constexpr std::string_view kPlayerKeys[] = {
    "silver",       "gold",       "experience",  "level",
    "title_id",     "base_id",    "location_id", "tutorial_completed",
    "beginer_kit",  "last_muted", "muted_days",  "quests_last_time_refreshed",
    "level_choices"};

// An empty name keeps the old one. Both ways to change a name, SetPlayerValue and RenamePlayer,
// end here.
void Rename(const Request& request, const std::string& name) {
    if (name.empty())
        return;
    request.Data().Run("UPDATE players SET user_name = ? WHERE id = ?", name, request.Player());
}

// The caller fixes the table and the row, the game's message supplies key and value. A value that
// StoreValue turns down costs only a warning; the rest of the request goes on.
void StoreOrLog(const Request& request, const char* table, const RowKey& row, const std::string& key,
                const engine::Json& value) {
    if (!StoreValue(request.Data(), table, row, key, value))
        engine::Log::Warning(std::string("server: dropped a value for ") + table + "." + key);
}

// Other keys replace what is stored, but total_weight is added to it, and a negative weight counts
// as 0. With 12.5 stored, 2.5 makes it 15, and -3 leaves it at 12.5.
void StoreStatistic(const Request& request, const std::string& key, const engine::Json& value) {
    // The game sends each fish's own weight; the total grows here.
    if (key == "total_weight")
        request.Data().Run("UPDATE player_stat SET total_weight = total_weight + ? WHERE player_id = ?",
                           std::max(0.0, ToReal(value)), request.Player());
    else
        StoreOrLog(request, "player_stat", {"player_id = ?", {request.Player()}}, key, value);
}

} // namespace

// Two keys are dealt with before the list is consulted: user_name has its own length limit and its
// rule about empty names, and guild_id is ignored without the warning that other unlisted keys
// cause.
void SetPlayerValue(Request& request) {
    const std::string key = request.Text(2, kLongestKey);
    if (key == "user_name")
        return Rename(request, request.Text(3, kLongestName));
    if (key == "guild_id")
        return; // the server knows better
    if (std::find(std::begin(kPlayerKeys), std::end(kPlayerKeys), key) == std::end(kPlayerKeys))
        return engine::Log::Warning("server: the game may not set players." + key);
    // From here on the key is one of the listed names. The two steps below depend on the value and
    // so have to follow the write.
    StoreOrLog(request, "players", {"id = ?", {request.Player()}}, key, request.At(3));
    // Only a true flag counts; storing the tutorial as unfinished sends no invitation.
    if (key == "tutorial_completed" && request.Flag(3))
        TellWaitingInvitation(request.Game, request.Player());
    if (key == "level")
        OpenEarnedTitles(request.Game, request.Player());
}

void SetStatistic(Request& request) {
    StoreStatistic(request, request.Text(2, kLongestKey), request.At(3));
    OpenEarnedTitles(request.Game, request.Player());
}

// The count is at position 2, followed by keys and values in turn: the first pair at 3 and 4, the
// second at 5 and 6. A count of 100 is cut to 40, and -1 becomes 0. Titles are looked at once,
// after the last pair.
void SetStatistics(Request& request) {
    const auto count =
        static_cast<std::size_t>(std::clamp<std::int64_t>(request.Number(2), 0, kMostStatistics));
    for (std::size_t i = 0; i < count; ++i)
        StoreStatistic(request, request.Text(3 + 2 * i, kLongestKey), request.At(4 + 2 * i));
    OpenEarnedTitles(request.Game, request.Player());
}

void TellStatistics(Request& request) {
    request.AnswerCloud(
        Table::playerStatsGet,
        request.Data().Rows("SELECT * FROM player_stat WHERE player_id = ?", request.Player()));
}

void SetSettings(Request& request) {
    // An UPDATE changes nothing if the player has no settings row yet. The language is kept within
    // 0 to 8, so 12 is stored as 8. The first column is quoted because CHECK is a word of SQL.
    request.Data().Run(
        "UPDATE player_settings SET \"check\" = ?, language = ?, sound_active = ?, music_active = ?, "
        "sound_natures = ?, sound_effects = ?, sound_ui = ? WHERE player_id = ?",
        request.Flag(2), std::clamp<std::int64_t>(request.Number(3), 0, 8), request.Flag(4), request.Flag(5),
        request.Number(6), request.Number(7), request.Number(8), request.Player());
}

// A type outside 1 to kSkillCount is dropped. INSERT OR REPLACE needs no row to exist beforehand.
void SetSkill(Request& request) {
    if (request.Number(3) >= 1 && request.Number(3) <= game::kSkillCount)
        request.Data().Run(
            "INSERT OR REPLACE INTO player_skills(player_id, type, level, value) VALUES(?, ?, ?, ?)",
            request.Player(), request.Number(3), request.Number(4), request.Real(5));
}

// The id at position 3 may be any player's, not just the sender's. There is no answer if the
// number before it isn't 2 or if the player's name is empty.
void TellProfile(Request& request) {
    const std::int64_t playerId = request.Number(3);
    if (request.Number(2) == 2 && !PlayerName(request.Game, playerId).empty())
        request.AnswerCloud(Table::playerInfo, Profile(request.Game, playerId));
}

// The name has to be stored first, since the lists sent to the others take it from the database.
// They are sent even if an empty name changed nothing.
void RenamePlayer(Request& request) {
    Rename(request, request.Text(1, kLongestName));
    TellWhoIsHere(request.Game, request.Sender);
}

/// The title itself has come as a value of the player's row.
void ShowTitle(Request& request) {
    TellWhoIsHere(request.Game, request.Sender);
}

/// All of it is in the player's rows already, except for the picture.
void AnnounceProfile(Request& request) {
    constexpr std::size_t kLongestAddress = 500;
    // An empty result means there is no address to store, and the earlier picture stays.
    const std::string picture = CheckedPictureAddress(request.Text(6, kLongestAddress));
    if (!picture.empty())
        request.Data().Run("UPDATE players SET avatar_url = ? WHERE id = ?", picture, request.Player());
}

void TakeFeedback(Request& request) {
    constexpr std::size_t kLongestTopic = 100;
    constexpr std::size_t kLongestMessage = 2000;
    request.Data().Run("INSERT INTO feedback(player_id, sent_at, type, topic, message, version) "
                       "VALUES(?, ?, ?, ?, ?, ?)",
                       request.Player(), ToTimestamp(request.Game.UtcNow()), request.Text(2, kLongestTopic),
                       request.Text(3, kLongestTopic), request.Text(4, kLongestMessage),
                       request.Text(5, kLongestTopic));
    // Must follow the insert directly, because LastId would otherwise belong to some other row. It
    // is read before SendMail starts, so an insert made in there can't change it.
    SendMail(request.Game, request.Player(),
             {.key = "feedback_received",
              .values = {{"topic", request.Text(3, kLongestTopic)}},
              .feedbackId = request.Data().LastId()});
}

} // namespace server::handlers
