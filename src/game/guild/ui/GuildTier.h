#pragma once

#include "engine/base/Color.h"
#include "game/guild/GuildSystem.h"

#include <array>

namespace game {

/// How screens show a guild's standing.
struct GuildTier {
    const char* name; // a text's key
    const char* emblem;
    const char* range; // of percentiles
    engine::Color colour;

    static const std::array<GuildTier, 4>& All();
    static const GuildTier& Of(int percentile) {
        return All().at(static_cast<std::size_t>(GuildSystem::GetPercentileType(percentile)));
    }
};

} // namespace game
