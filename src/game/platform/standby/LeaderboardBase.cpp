/*
 * Answers leaderboard requests with fixed sample JSON, handed to the receivers of OrvexSDK within
 * the call. Both requests run whenever the user service raises OnDataHandler. A submitted score is
 * only logged, so it does not change the sample.
 */
#include "game/platform/standby/LeaderboardBase.h"

#include "engine/base/Json.h"
#include "game/platform/IUser.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"

namespace game::Orvex {
namespace {

constexpr const char* kNames[]{"One", "Two",   "Three",  "Four", "Five",
                               "Six", "Seven", "Восемь", "Nine", "Ten"};
constexpr const char* kIds[]{"a", "b", "c", "d", "e", "f", "e", "e", "e", "e"};
constexpr const char* kAvatar = "https://avatars.invalid/sample.png";

} // namespace

LeaderboardBase::LeaderboardBase(ISDK&, IUser& user, std::string name, int quantityAround, int quantityTop) {
    Name = std::move(name);
    QuantityAround = quantityAround;
    QuantityTop = quantityTop;
    // Both callbacks capture this, so their connections are kept in a member.
    connections_ += user.OnDataHandler.Connect([this] { GetLeaderboardPlayers(); });
    connections_ += user.OnDataHandler.Connect([this] { GetLeaderboardPlayerData(); });
}

void LeaderboardBase::SetLeaderboardScore(int score) {
    Logger::Log("SetLeaderboardScore: " + std::to_string(score) + " to " + Name);
}

void LeaderboardBase::GetLeaderboardPlayers() {
    Logger::Log("GetLeaderboardPlayers");
    auto entries = engine::Json::array();
    // Scores fall by 100 a row: i = 0 gives 1000 at rank 1, i = 9 gives 100 at rank 10. The bound
    // must not exceed the length of kNames and kIds.
    for (int i = 0; i < 10; ++i)
        entries.push_back({{"score", std::to_string(1000 - 100 * i)},
                           {"rank", std::to_string(i + 1)},
                           {"avatarUrl", kAvatar},
                           {"publicName", kNames[i]},
                           {"uniqueID", kIds[i]}});
    OrvexSDK::Instance()->LeaderboardPlayersReceiver(
        engine::json::Print({{"userRank", 5}, {"entries", entries}}));
}

void LeaderboardBase::GetLeaderboardPlayerData() {
    Logger::Log("GetLeaderboardPlayerData");
    OrvexSDK::Instance()->LeaderboardPlayerDataReceiver(R"({"rank":1,"score":10000})");
}

} // namespace game::Orvex
