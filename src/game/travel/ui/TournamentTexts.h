#pragma once

#include "engine/base/DateTime.h"

#include <string>

namespace game {

/// What the guild map says about the tournaments for the waters.
struct TournamentTexts {
    /// How often another fish is wanted, as the server's settings say.
    [[nodiscard]] static int GuildTournamentFishUpdateHours();
    [[nodiscard]] static std::string UntilNextFish(engine::TimeSpan remaining);
    [[nodiscard]] static std::string UntilEnd(engine::TimeSpan remaining);
    /// The rules.
    [[nodiscard]] static std::string Help();
};

} // namespace game
