#pragma once

#include "game/platform/AnalyticsKinds.h"

#include <string>

namespace game {

/// What the economy tells the game analytics service. Without one, nothing.
struct EconomyReports {
    /// `currency` is "silver" or "gold".
    static void Resource(ResourceFlow flow, const char* currency, float amount, const std::string& itemType,
                         const std::string& itemId);
    /// The mobile stores' adverts are reported where they are shown.
    static void RewardedVideo(AdAction action, int rewardId);
};

} // namespace game
