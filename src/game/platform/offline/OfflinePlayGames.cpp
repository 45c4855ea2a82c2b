/*
 * Answers requests with a failure or an empty result, without contacting any service. Answers are
 * given inside the call itself, so a caller must have its state ready before it asks, and must
 * pass a function that can be called. Some methods also log what is unavailable.
 */
#include "game/platform/offline/OfflinePlayGames.h"

#include "engine/base/Log.h"

namespace game::Orvex {
namespace {

void SayUnavailable(const char* what) {
    engine::Log::Info(std::string("Google Play Games is not available on this platform: ") + what);
}

} // namespace

void OfflinePlayGames::Authenticate(std::function<void(Status)> answer) {
    SayUnavailable("not signed in");
    answer(Status::NotAuthenticated);
}

bool OfflinePlayGames::OpenSavedGame(const std::string&, std::function<void(Status, SavedGamePtr)>) {
    SayUnavailable("no saved games");
    // Here false is the whole reply: the answer function is never called, so a caller must not
    // wait for it.
    return false;
}

void OfflinePlayGames::ReadSavedGame(SavedGamePtr, std::function<void(Status, const std::string&)> answer) {
    answer(Status::NotAuthenticated, {});
}

void OfflinePlayGames::CommitSavedGame(SavedGamePtr, const std::string&, std::function<void(Status)> answer) {
    answer(Status::NotAuthenticated);
}

void OfflinePlayGames::DeleteSavedGame(SavedGamePtr) {}

void OfflinePlayGames::ReportScore(int, std::function<void(bool)> answer) {
    SayUnavailable("the score was not reported");
    answer(false);
}

void OfflinePlayGames::LoadScores(Start, int,
                                  std::function<void(const std::optional<LeaderboardScores>&)> answer) {
    // No value at all, which differs from a leaderboard without rows.
    answer(std::nullopt);
}

void OfflinePlayGames::LoadProfiles(const std::vector<std::string>&,
                                    std::function<void(const std::vector<Profile>&)> answer) {
    // The list is empty whichever ids were asked for.
    answer({});
}

void OfflinePlayGames::UnlockAchievement(const std::string&, std::function<void(bool)> answer) {
    SayUnavailable("the achievement was not unlocked there");
    answer(false);
}

} // namespace game::Orvex
