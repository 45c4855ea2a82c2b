/*
 * Joins the table of water owners with the guild ranking, and turns the result into coloured
 * sectors for the map renderer. An owner outside the ranking counts as none.
 */
#include "game/travel/ui/GuildTerritories.h"

#include "game/core/Utils.h"
#include "game/guild/GuildMap.h"
#include "game/guild/GuildSystem.h"
#include "game/net/Cloud.h"
#include "game/world/Base.h"
#include "game/world/Game.h"

namespace game {
namespace {

constexpr float kStrength = 200.0f / 255; // of a guild's colour

} // namespace

const GuildLeaderboardData* GuildTerritories::FindOwner(const Base& base, int water) {
    const auto* owner = Cloud::Instance()->Table<GuildMap>().GetLocationOwner(base.Id, water);
    return owner ? GuildSystem::Instance()->FindRanked(owner->OwnerGuildId) : nullptr;
}

const GuildLeaderboardData* GuildTerritories::FindOwner(const Base& base) {
    // Compares the ranking entries by address, so all three lookups must lead to the same entry.
    const auto* first = FindOwner(base, 1);
    return first && first == FindOwner(base, 2) && first == FindOwner(base, 3) ? first : nullptr;
}

std::vector<InteractiveMapRenderer::OwnedSector> GuildTerritories::Colours() {
    std::vector<InteractiveMapRenderer::OwnedSector> owned;
    for (const auto& base : Game::Instance()->Bases())
        for (int sector = 0; sector < RegionMap::kSectors; ++sector)
            if (const auto* guild = FindOwner(*base, sector + 1))
                owned.push_back({{base->MapColor, sector},
                                 Utils::HexToStyleColor(guild->Flag.FirstColor).WithAlpha(kStrength)});
    return owned;
}

} // namespace game
