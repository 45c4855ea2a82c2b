/*
 * Keeps the game's reporting code apart from the concrete analytics service. GameAnalyticsSystem
 * gets an implementation from the platform's host and forwards its events through it. Remote
 * configuration flows the other way: an event announces an update, and values are then read by
 * key.
 */
#pragma once

#include "engine/base/Event.h"
#include "game/Namespaces.h"
#include "game/platform/AnalyticsKinds.h"

#include <optional>
#include <string>

namespace game::Orvex {

/// The game analytics service: takes events and hands out the remote configuration.
class IGameAnalyticsSdk {
public:
    virtual ~IGameAnalyticsSdk() = default;

    virtual void Initialize() = 0;

    // Carries no values itself; a listener has to fetch them by key.
    engine::Event<> OnRemoteConfigsUpdated;
    [[nodiscard]] virtual bool IsRemoteConfigsReady() const = 0;
    // Values are text whatever they mean, so a caller that needs a number must convert it, the
    // default included.
    [[nodiscard]] virtual std::string GetRemoteConfigsValue(const std::string& key,
                                                            const std::string& defaultValue) const = 0;

    virtual void NewResourceEvent(ResourceFlow flowType, const std::string& currency, float amount,
                                  const std::string& itemType, const std::string& itemId) = 0;
    virtual void NewBusinessEvent(const std::string& currency, int amount, const std::string& itemType,
                                  const std::string& itemId, const std::string& cartType) = 0;
    virtual void NewAdEvent(AdAction action, AdType type, const std::string& adSdkName,
                            const std::string& adPlacement) = 0;
    /// `third` may be empty.
    virtual void NewProgressionEvent(ProgressionStatus status, const std::string& first,
                                     const std::string& second, const std::string& third,
                                     std::optional<int> score) = 0;
    // An empty eventValue marks an event without a measurement, which differs from a value of 0.
    virtual void NewDesignEvent(const std::string& eventName, std::optional<float> eventValue) = 0;
};

} // namespace game::Orvex
