/*
 * Sends scores to Google Play Games and, whenever user data arrives, asks for the player's own
 * entry and for the top of the board. The player's rank and score are written into the shared
 * `IUser` here, while the top scores go to `OrvexSDK`, which looks up the profiles and fills the
 * board. Each request is first checked against the current platform.
 */
#include "game/platform/LeaderboardAndroid.h"

#include "game/platform/IPlayGames.h"
#include "game/platform/IUser.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"

#include <charconv>

namespace game::Orvex::Android {
namespace {

bool HasPlayGames() {
    return OrvexSDK::Instance()->CurrentPlaftormId == PlatformId::GOOGLE_PLAY;
}

} // namespace

LeaderboardAndroid::LeaderboardAndroid(IUser& user, IPlayGames& playGames, std::string name,
                                       int quantityAround, int quantityTop)
    : user_(user), playGames_(playGames) {
    Name = std::move(name);
    QuantityAround = quantityAround;
    QuantityTop = quantityTop;
    connections_ += user.OnDataHandler.Connect([this] { GetLeaderboardPlayerData(); });
    connections_ += user.OnDataHandler.Connect([this] { GetLeaderboardPlayers(); });
}

void LeaderboardAndroid::SetLeaderboardScore(int score) {
    if (!HasPlayGames())
        return;
    playGames_.ReportScore(score, [score](bool isReported) {
        Logger::Log((isReported ? "Successfully reported score " : "*** Failed to report score ") +
                    std::to_string(score));
    });
}

void LeaderboardAndroid::GetLeaderboardPlayers() {
    if (!HasPlayGames())
        return;
    playGames_.LoadScores(IPlayGames::Start::Top, QuantityTop,
                          [](const std::optional<LeaderboardScores>& scores) {
                              if (scores)
                                  OrvexSDK::Instance()->LeaderboardEntriesGettingAndroid(*scores);
                          });
}

void LeaderboardAndroid::GetLeaderboardPlayerData() {
    if (!HasPlayGames())
        return;
    playGames_.LoadScores(IPlayGames::Start::Player, 1,
                          [this](const std::optional<LeaderboardScores>& scores) {
                              // An absent or empty board, or one without the player, leaves rank
                              // and score as they were and raises no event.
                              if (!scores || scores->approximateCount == 0 || !scores->playerScore)
                                  return;
                              user_.Rank = std::to_string(scores->playerScore->rank);
                              const std::string& text = scores->playerScore->formattedValue;
                              std::int64_t score = 0;
                              const char* end = text.data() + text.size();
                              // The rank is already stored at this point. The text must be a
                              // number to its end: "1500" is taken, while "1,500" stops at the
                              // comma, so the score keeps its old value and no event is raised.
                              if (text.empty() || std::from_chars(text.data(), end, score).ptr != end)
                                  return;
                              user_.Score = std::to_string(score);
                              PlayerEntryHandler();
                          });
}

} // namespace game::Orvex::Android
