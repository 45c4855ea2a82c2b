#pragma once

namespace game {

/// What single packs give, whichever windows sold them.
struct PackGrants {
    /// From now on; a subscription that still runs is replaced.
    static void StartVip(int days);
    /// Three days of VIP, gold, silver, and the kit is gone from the shops.
    static void GiveStarterKit();
    static void DisableAds();
    /// Counts for the title of a supporter.
    static void AddToDonater(float price);
    /// The same, but only on the platforms that sell packs.
    static void AddToDonaterWhereSold(float price);
};

} // namespace game
