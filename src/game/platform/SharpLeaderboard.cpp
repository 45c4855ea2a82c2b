/*
 * Sends scores and questions to the script address that the caller passes, and reshapes the JSON
 * replies into the JSON that the SDK's receivers take. The reply handlers are static and reach the
 * SDK through its instance, so a late reply needs no living `SharpLeaderboard`. A reply of the
 * wrong shape is logged and dropped, and the receiver is not called.
 */
#include "game/platform/SharpLeaderboard.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "game/platform/ISaves.h"
#include "game/platform/IUser.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/platform/WebRequests.h"

namespace game::Orvex::Other {

using engine::Json;
namespace json = engine::json;

namespace {

constexpr int kNoRank = -666; // this board tells nobody's rank

// Scores, names and addresses are handed on as text, so the receivers find strings in these
// members.
std::string Text(const Json& object, const char* member) {
    return json::ToText(json::At(object, member));
}

} // namespace

void SharpLeaderboard::SharpSetLeaderboardScore(const std::string& leaderBoardTable, int score,
                                                const std::string& phpUrl) {
    // User and saves are used unchecked, so the SDK must have both before a score is sent.
    const auto* user = OrvexSDK::User();
    const std::string& name = OrvexSDK::Saves()->StoredData.UserName;
    // The name in the save record wins; the account's name steps in only when that one is empty.
    // The score travels as text: 1250 is sent as "1250".
    const Json body{{"uniqueId", user->Id},
                    {"playerName", name.empty() ? user->Name : name},
                    {"playerAvatar", user->Photo_200},
                    {"score", std::to_string(score)},
                    {"leaderBoardTable", leaderBoardTable}};
    WebRequests::SendJsonDataToPHPScript(json::Print(body), phpUrl, [](const std::string& reply) {
        Logger::Log("PHP Script Response: " + reply);
    });
}

void SharpLeaderboard::SharpGetLeaderboardPlayers(const std::string& leaderBoardTable, int quantityTop,
                                                  const std::string& phpUrl) {
    WebRequests::GetLeaderBoardPlayers(leaderBoardTable, quantityTop, phpUrl,
                                       &SharpLeaderboard::OnLeaderboardPlayersReceived);
}

void SharpLeaderboard::SharpGetLeaderboardPlayerData(const std::string& leaderBoardTable,
                                                     const std::string& phpUrl) {
    WebRequests::GetLeaderBoardPlayerData(leaderBoardTable, phpUrl,
                                          &SharpLeaderboard::OnLeaderboardPlayerDataReceived);
}

void SharpLeaderboard::OnLeaderboardPlayersReceived(const std::string& reply) {
    const auto rows = json::Parse(reply);
    if (!rows || !rows->is_array())
        return engine::Log::Warning("The leaderboard's answer is no list");
    auto entries = Json::array();
    // The rank is the position in the reply, so the script must send its rows in order, best
    // first. `entries` has not grown yet when the rank is made: the first row sees size 0 and gets
    // "1", the third gets "3". An empty list still reaches the receiver, with no entries.
    for (const Json& row : *rows)
        entries.push_back({{"score", Text(row, "score")},
                           {"rank", std::to_string(entries.size() + 1)},
                           {"avatarUrl", Text(row, "playerAvatar")},
                           {"publicName", Text(row, "playerName")},
                           {"uniqueID", Text(row, "uniqueID")}});
    OrvexSDK::Instance()->LeaderboardPlayersReceiver(
        json::Print({{"userRank", kNoRank}, {"entries", entries}}));
}

// Unlike in the list, the rank here is the one the script names, since a single row has no
// position to count from.
void SharpLeaderboard::OnLeaderboardPlayerDataReceived(const std::string& reply) {
    const auto row = json::Parse(reply);
    if (!row || !row->is_object())
        return engine::Log::Warning("The leaderboard's answer is no entry");
    OrvexSDK::Instance()->LeaderboardPlayerDataReceiver(
        json::Print({{"rank", Text(*row, "rank")}, {"score", Text(*row, "score")}}));
}

} // namespace game::Orvex::Other
