#pragma once

#include "game/records/Records.h"

namespace game {

/// Tells the platform that a level of an achievement was reached: its statistics, its own achievements, and
/// some occasions to ask the player for a review.
struct AchievementEvents {
    /// While the record still shows the level reached.
    static void Report(const AchievementDataV2& achievement);

private:
    static void UnlockInStore(const AchievementDataV2& achievement);
    static void ShowAddToFavoritesOrHomeScreen();
};

} // namespace game
