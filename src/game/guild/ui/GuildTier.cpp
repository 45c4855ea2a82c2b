/*
 * Holds the four guild tiers from lowest to highest. GuildTier::Of uses the number of a percentile
 * type as the index, so the order must match those numbers.
 */
#include "game/guild/ui/GuildTier.h"

#include "game/core/Utils.h"

namespace game {

const std::array<GuildTier, 4>& GuildTier::All() {
    static const std::array<GuildTier, 4> tiers{
        {{"Bronze", "guildBronze", "0-70", Utils::BronzeColor},
         {"Silver tier", "guildSilver", "70-85", Utils::SilverColor},
         {"Gold tier", "guildGold", "85-95", Utils::GoldColor},
         {"Platinum", "guildPlatinum", "95-100", Utils::PlatinaColor}}};
    return tiers;
}

} // namespace game
