/*
 * Forwards game events to the analytics service and writes a matching line to the log. Each method
 * first asks Sdk for the service, which combines the on/off switch with whether the service can be
 * reached. Without it the event is dropped, neither queued nor logged, so a logged line means the
 * service was called first.
 */
#include "game/platform/GameAnalyticsSystem.h"

#include "engine/base/Culture.h"
#include "game/platform/IGameAnalyticsSdk.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"

#include <initializer_list>

namespace game {
namespace {

/// Null while events are not wanted.
IGameAnalyticsSdk* Sdk(bool isWanted) {
    // Also null when there is no platform object or its host has no analytics service, so callers
    // need a single check. The pointer is not owned and is fetched anew for each event, so a
    // change of the switch counts from the next one.
    const auto* platform = OrvexSDK::Instance();
    return isWanted && platform ? platform->Host().gameAnalytics.get() : nullptr;
}

void LogEvent(const char* name, std::initializer_list<std::string> values) {
    std::string line = name;
    // The first value follows the name after a space and later ones after a comma: name A with
    // values x and y gives "A x, y". Empty values still take their place.
    const char* separator = " ";
    for (const auto& value : values) {
        line += separator + value;
        separator = ", ";
    }
    Logger::Log(line);
}

std::string Number(float value) {
    // The invariant culture keeps the decimal sign in the log the same whatever the device's
    // language.
    return engine::Culture::Invariant().Format(value);
}

} // namespace

void GameAnalyticsSystem::NewResourceEvent(ResourceFlow flowType, const std::string& currency, float amount,
                                           const std::string& itemType, const std::string& itemId) {
    if (auto* sdk = Sdk(GameAnalyticsSendEvent)) {
        sdk->NewResourceEvent(flowType, currency, amount, itemType, itemId);
        LogEvent("NewResourceEvent", {NameOf(flowType), currency, Number(amount), itemType, itemId});
    }
}

void GameAnalyticsSystem::NewBusinessEvent(const std::string& currency, int amount,
                                           const std::string& itemType, const std::string& itemId,
                                           const std::string& cartType) {
    if (auto* sdk = Sdk(GameAnalyticsSendEvent)) {
        sdk->NewBusinessEvent(currency, amount, itemType, itemId, cartType);
        LogEvent("NewBusinessEvent", {currency, std::to_string(amount), itemType, itemId, cartType});
    }
}

void GameAnalyticsSystem::NewAdEvent(AdAction action, AdType type, const std::string& adSdkName,
                                     const std::string& adPlacement) {
    if (auto* sdk = Sdk(GameAnalyticsSendEvent)) {
        sdk->NewAdEvent(action, type, adSdkName, adPlacement);
        LogEvent("NewAdEvent", {NameOf(action), NameOf(type), adSdkName, adPlacement});
    }
}

void GameAnalyticsSystem::NewProgressionEvent(ProgressionStatus status, const std::string& first,
                                              const std::string& second, const std::string& third,
                                              std::optional<int> score) {
    if (auto* sdk = Sdk(GameAnalyticsSendEvent)) {
        sdk->NewProgressionEvent(status, first, second, third, score);
        // The log shows a missing score as 0, while the service above receives the empty optional,
        // so the log cannot tell the two apart.
        LogEvent("NewProgressionEvent",
                 {NameOf(status), first, second, third, std::to_string(score.value_or(0))});
    }
}

void GameAnalyticsSystem::NewDesignEvent(const std::string& eventName) {
    if (auto* sdk = Sdk(GameAnalyticsSendEvent)) {
        // Passes no value rather than 0, so the service can tell a plain event from one that
        // measured zero.
        sdk->NewDesignEvent(eventName, std::nullopt);
        LogEvent("NewDesignEvent", {eventName});
    }
}

void GameAnalyticsSystem::NewDesignEvent(const std::string& eventName, float eventValue) {
    if (auto* sdk = Sdk(GameAnalyticsSendEvent)) {
        sdk->NewDesignEvent(eventName, eventValue);
        LogEvent("NewDesignEvent", {eventName, Number(eventValue)});
    }
}

} // namespace game
