#pragma once

#include "game/travel/ui/InteractiveMapRenderer.h"

#include <vector>

namespace game {

class Base;
struct GuildLeaderboardData;

/// Which guild owns the waters of a base, as the server told last.
struct GuildTerritories {
    /// Of the water with this number, from 1. Null when nobody does, or nobody of the ranking.
    [[nodiscard]] static const GuildLeaderboardData* FindOwner(const Base& base, int water);
    /// Null unless one guild owns all three.
    [[nodiscard]] static const GuildLeaderboardData* FindOwner(const Base& base);
    /// All that is owned, in the colours of the flags.
    [[nodiscard]] static std::vector<InteractiveMapRenderer::OwnedSector> Colours();
};

} // namespace game
