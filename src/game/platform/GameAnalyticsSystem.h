#pragma once

#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"
#include "game/platform/AnalyticsKinds.h"

#include <optional>
#include <string>

namespace game {

/// Hands the game's events to the game analytics service. Can be switched off.
class GameAnalyticsSystem : public engine::Singleton<GameAnalyticsSystem> {
public:
    bool GameAnalyticsSendEvent = true;

    void NewResourceEvent(ResourceFlow flowType, const std::string& currency, float amount,
                          const std::string& itemType, const std::string& itemId);
    void NewBusinessEvent(const std::string& currency, int amount, const std::string& itemType,
                          const std::string& itemId, const std::string& cartType);
    void NewAdEvent(AdAction action, AdType type, const std::string& adSdkName,
                    const std::string& adPlacement);
    /// How far the player is in something; `third` may be empty.
    void NewProgressionEvent(ProgressionStatus status, const std::string& first, const std::string& second,
                             const std::string& third, std::optional<int> score);
    void NewDesignEvent(const std::string& eventName);
    void NewDesignEvent(const std::string& eventName, float eventValue);
};

} // namespace game
