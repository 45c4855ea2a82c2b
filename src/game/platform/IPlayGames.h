#pragma once

#include "game/Namespaces.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game::Orvex {

class IUserProfile;

struct LeaderboardScore {
    std::string userId;
    std::int64_t value = 0;
    std::string formattedValue;
    int rank = 0;
};

struct LeaderboardScores {
    std::vector<LeaderboardScore> scores;
    std::optional<LeaderboardScore> playerScore;
    std::uint64_t approximateCount = 0;
};

/// Google Play Games, reached through an SDK of the Android build. All answers come on the main thread,
/// possibly before the call returns.
class IPlayGames {
public:
    virtual ~IPlayGames() = default;

    enum class Status { Success, InternalError, Canceled, NotAuthenticated };
    static const char* NameOf(Status status);

    using Profile = std::shared_ptr<IUserProfile>;

    /// Turns on the client's own log and makes it the active service.
    virtual void Activate() = 0;
    virtual void Authenticate(std::function<void(Status)> answer) = 0;
    [[nodiscard]] virtual bool IsAuthenticated() const = 0;
    /// Null unless signed in.
    [[nodiscard]] virtual Profile LocalUser() const = 0;

    /// A saved game that has been opened.
    struct SavedGame {
        std::string name;
        std::string description;
    };
    using SavedGamePtr = std::shared_ptr<SavedGame>;
    /// From the cache or else the network; of two versions the one played longest. False: it could not even
    /// begin, and no answer will come.
    virtual bool OpenSavedGame(const std::string& name, std::function<void(Status, SavedGamePtr)> answer) = 0;
    virtual void ReadSavedGame(SavedGamePtr game,
                               std::function<void(Status, const std::string& bytes)> answer) = 0;
    virtual void CommitSavedGame(SavedGamePtr game, const std::string& bytes,
                                 std::function<void(Status)> answer) = 0;
    virtual void DeleteSavedGame(SavedGamePtr game) = 0;

    enum class Start { Top, Player };
    virtual void ReportScore(int score, std::function<void(bool)> answer) = 0;
    /// Public, of all time. An empty answer: there is none.
    virtual void LoadScores(Start start, int rows,
                            std::function<void(const std::optional<LeaderboardScores>&)> answer) = 0;
    virtual void LoadProfiles(const std::vector<std::string>& userIds,
                              std::function<void(const std::vector<Profile>&)> answer) = 0;

    virtual void UnlockAchievement(const std::string& achievementId, std::function<void(bool)> answer) = 0;
};

} // namespace game::Orvex
