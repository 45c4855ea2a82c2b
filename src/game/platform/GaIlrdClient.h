#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"
#include "game/platform/GaSession.h"

#include <string>

namespace game {

inline namespace Orvex {
struct AdImpression;
class IServerConfig;
} // namespace Orvex

/// Posts one record for each paid impression of an advert to the address that the game server names. Tries
/// three times, then drops the record.
class GaIlrdClient : public engine::Singleton<GaIlrdClient> {
public:
    struct Options {
        bool logVerbose = false;
        std::string storeOverride;
    };
    GaIlrdClient() = default;
    explicit GaIlrdClient(Options options) : options_(std::move(options)) {}

    /// Made on an object of its own when the scene has none yet. Null without a scene.
    static GaIlrdClient* GetOrCreate();

    void SendIlrd(const std::string& userId, const AdImpression& impression,
                  const std::string& osVersionOverride = {});
    /// Empty texts change nothing.
    void Configure(const std::string& url, const std::string& token, const std::string& storeOverride = {});
    /// Takes address and token from every configuration the game server sends, under these keys or older
    /// ones.
    void BindRemoteConfig(IServerConfig* config, const std::string& endpointKey, const std::string& tokenKey);

    [[nodiscard]] const std::string& Store() const { return store_; }
    [[nodiscard]] const GaSession& Session() const { return session_; }

    void Created() override;

private:
    engine::Routine PostJson(std::string url, std::string token, std::string json);
    void TakeConfiguration(const IServerConfig& config, const std::string& endpointKey,
                           const std::string& tokenKey);

    Options options_;
    GaSession session_;
    std::string endpoint_ = "https://revenue.invalid/impressions"; // reaches nobody
    std::string bearerToken_;
    std::string store_ = "googleplay";
    engine::Connection configurations_;
};

} // namespace game
