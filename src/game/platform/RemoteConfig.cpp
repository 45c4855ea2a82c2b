/*
 * Looks up tuning values from one of two sources: flags sent by a page on Yandex, the analytics
 * service elsewhere. The static lookup finds the instance through the platform layer and falls
 * back to the caller's default when a step has no value to give. Each source has its own event for
 * new values.
 */
#include "game/platform/RemoteConfig.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "game/platform/IGameAnalyticsSdk.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"

namespace game::Orvex {

RemoteConfig::RemoteConfig(IGameAnalyticsSdk& sdk) : sdk_(sdk) {
    // Connected before `Start` runs `Initialize`, so an update raised during it is already passed
    // on.
    updates_ = sdk.OnRemoteConfigsUpdated.Connect([this] { OnUpdated(); });
}

void RemoteConfig::Start() {
    sdk_.Initialize();
}

std::string RemoteConfig::GetConfigValue(const std::string& key, const std::string& defaultValue) {
    const auto* platform = OrvexSDK::Instance();
    if (!platform) {
        engine::Log::Warning(
            "RemoteConfig.GetConfigValue: OrvexSDK instance is not ready yet. Returning default for "
            "key '" +
            key + "'.");
        return defaultValue;
    }
    const auto* config = OrvexSDK::RemoteConfig();
    return config ? config->Get(key, defaultValue) : defaultValue;
}

std::string RemoteConfig::Get(const std::string& key, const std::string& defaultValue) const {
    if (OrvexSDK::Instance()->CurrentPlaftormId == PlatformId::YANDEX) {
        const auto found = yandexFlags_.find(key);
        return found == yandexFlags_.end() ? defaultValue : found->second;
    }
    if (!sdk_.IsRemoteConfigsReady())
        return defaultValue;
    const std::string value = sdk_.GetRemoteConfigsValue(key, defaultValue);
    // An empty text counts as no value here, whereas a stored Yandex flag is returned even when
    // empty.
    if (value.empty()) {
        engine::Log::Warning("Remote config for key '" + key +
                             "' returned an empty value. Using default: " + defaultValue);
        return defaultValue;
    }
    Logger::Log("key: " + key + " | value: " + value + " | defaultValue: " + defaultValue);
    return value;
}

void RemoteConfig::ReceiveFlags(const std::string& data) {
    const auto flags = engine::json::Parse(data);
    if (!flags || !flags->is_object())
        return;
    // Merges into the stored flags: a repeated key is overwritten, a key missing from this message
    // keeps its earlier value.
    for (const auto& [key, value] : flags->items())
        yandexFlags_[key] = engine::json::ToText(value);
    YandexConfigReceiveHandler();
}

} // namespace game::Orvex
