#pragma once

#include "engine/base/Event.h"
#include "game/Namespaces.h"

#include <map>
#include <string>

namespace game::Orvex {

class IGameAnalyticsSdk;

/// Tuning values by key, each with a built-in default. All values are texts; a decimal fraction may be
/// written with a comma. Created by the platform layer.
class RemoteConfig {
public:
    explicit RemoteConfig(IGameAnalyticsSdk& sdk);
    /// Starts the analytics service, which may have values at once.
    void Start();

    /// The present value, or `defaultValue` while none is known. Works without a platform layer, too.
    static std::string GetConfigValue(const std::string& key, const std::string& defaultValue);

    /// The analytics service has new values: whoever keeps a copy of one asks again.
    engine::Event<> OnUpdated;
    /// A portal's page has sent its flags.
    engine::Event<> YandexConfigReceiveHandler;

    /// A JSON object of texts from a portal's page.
    void ReceiveFlags(const std::string& data);

private:
    [[nodiscard]] std::string Get(const std::string& key, const std::string& defaultValue) const;

    IGameAnalyticsSdk& sdk_;
    std::map<std::string, std::string> yandexFlags_;
    engine::Connection updates_;
};

} // namespace game::Orvex
