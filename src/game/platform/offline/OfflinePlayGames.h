/*
 * Declares a replacement for the Play Games interface that keeps no state, so its replies don't
 * depend on earlier calls. Authenticate changes nothing that IsAuthenticated or LocalUser would
 * show.
 */
#pragma once

#include "game/platform/IPlayGames.h"

namespace game::Orvex {

/// Stands in where Google Play Games is not built in: nobody is signed in, and every request fails.
class OfflinePlayGames : public IPlayGames {
public:
    void Activate() override {}
    void Authenticate(std::function<void(Status)> answer) override;
    [[nodiscard]] bool IsAuthenticated() const override { return false; }
    // Callers must check for null. UserAndroid does so and falls back to the id saved on the
    // device.
    [[nodiscard]] Profile LocalUser() const override { return nullptr; }

    // The result tells whether an answer will come, and here it is false.
    bool OpenSavedGame(const std::string& name, std::function<void(Status, SavedGamePtr)> answer) override;
    void ReadSavedGame(SavedGamePtr game, std::function<void(Status, const std::string&)> answer) override;
    void CommitSavedGame(SavedGamePtr game, const std::string& bytes,
                         std::function<void(Status)> answer) override;
    // Has no answer function, so the caller learns nothing of the outcome.
    void DeleteSavedGame(SavedGamePtr game) override;

    void ReportScore(int score, std::function<void(bool)> answer) override;
    void LoadScores(Start start, int rows,
                    std::function<void(const std::optional<LeaderboardScores>&)> answer) override;
    void LoadProfiles(const std::vector<std::string>& userIds,
                      std::function<void(const std::vector<Profile>&)> answer) override;
    void UnlockAchievement(const std::string& achievementId, std::function<void(bool)> answer) override;
};

} // namespace game::Orvex
