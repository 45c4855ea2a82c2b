#pragma once

#include "game/Namespaces.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {
class Sprite;
}

namespace game::Orvex {
class IUserProfile;

namespace Other {

/// The entries of a leaderboard as they were received last.
struct LeaderboardData {
    struct Player {
        std::string Score;
        std::string Rank;
        std::string AvatarUrl; // "google": the picture of the platform's profile
        std::string PublicName;
        std::string UniqueId;
        std::shared_ptr<engine::Sprite> AvatarTexture;
        std::shared_ptr<IUserProfile> Profile;

        [[nodiscard]] std::string ToString() const;
    };

    int UserRank = 0;
    std::vector<Player> Players;
};

} // namespace Other
} // namespace game::Orvex
