/*
 * Turns a paid advert impression into a JSON record and posts it to a configurable address.
 * Creation starts the session whose number and identifier go into the records, and picks the store
 * name. Address and token arrive through Configure, either directly or from the server
 * configuration that BindRemoteConfig listens to. SendIlrd joins these with the impression and
 * hands the finished text to the PostJson routine, which waits for the answer and retries after
 * failures.
 */
#include "game/platform/GaIlrdClient.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/net/HttpRequest.h"
#include "engine/net/NetworkEndpoint.h"
#include "game/platform/IAdMediation.h"
#include "game/platform/IServerConfig.h"
#include "game/platform/OrvexSDK.h"

#include <cmath>
#include <optional>

namespace game {

using engine::Json;
using engine::Log;

namespace {

constexpr int kTries = 3;
constexpr double kFirstPause = 0.3;
// Caps the doubled pause before the random extra is added. With three tries the pauses are 0.3 and
// 0.6 seconds, so the cap would matter only from a fifth failed try, where 0.3 * 16 = 4.8 becomes
// 3.
constexpr double kLongestPause = 3;
constexpr float kLongestExtra = 0.2f;
constexpr const char* kMediationName = "mediation"; // the network when none is named

std::string OrElse(const std::string& text, const char* otherwise) {
    return text.empty() ? otherwise : text;
}

// Only the currency has a fallback here; other empty texts go out as they are. The demand source
// is put in lower case, as SendIlrd does with the network name.
Json ToJson(const AdImpression& impression) {
    return {{"publisher_revenue", impression.revenue},
            {"currency", OrElse(impression.currency, "USD")},
            {"precision", impression.precision},
            {"adunit_name", impression.adUnitName},
            {"placement", impression.placement},
            {"ad_type", impression.adType},
            {"demand_source", engine::text::ToLower(impression.demandSource)}};
}

/// The first key that is there counts, even when its value is empty.
std::string FindFirst(const IServerConfig& config, std::initializer_list<std::string> keys) {
    for (const auto& key : keys)
        if (const auto value = config.GetKey(key))
            return *value;
    return {};
}

} // namespace

GaIlrdClient* GaIlrdClient::GetOrCreate() {
    if (auto* client = Instance())
        return client;
    auto* scene = engine::Scene::Current();
    // Needs the platform object as well as a scene, because Created reads the preferences through
    // it.
    return scene && OrvexSDK::Instance() ? &scene->Add<GaIlrdClient>("GaIlrdClient") : nullptr;
}

void GaIlrdClient::Created() {
    // A surplus client removes its object before a session starts, so the stored session number
    // does not rise a second time.
    if (Instance() != this)
        return Object().Destroy();
    const auto* platform = OrvexSDK::Instance();
    session_.StartNew(*platform->Host().preferences);
    // An override in the options wins over the platform's own store. When neither branch applies,
    // the default name from the header stays.
    if (!options_.storeOverride.empty())
        store_ = engine::text::ToLower(options_.storeOverride);
    else if (platform->CurrentPlaftormId == PlatformId::RUSTORE)
        store_ = "rustore";
}

void GaIlrdClient::Configure(const std::string& url, const std::string& token,
                             const std::string& storeOverride) {
    if (!url.empty())
        endpoint_ = url;
    if (!token.empty())
        bearerToken_ = token;
    if (!storeOverride.empty())
        store_ = engine::text::ToLower(storeOverride);
    const auto endpoint = engine::NetworkEndpoint::Parse(endpoint_);
    if (!bearerToken_.empty() && endpoint && !endpoint->secure && !endpoint->IsLoopback())
        Log::Warning("[GA ILRD] The connection is not secure: others can read the token");
}

void GaIlrdClient::BindRemoteConfig(IServerConfig* config, const std::string& endpointKey,
                                    const std::string& tokenKey) {
    if (!config)
        return Log::Warning("[GA ILRD] RemoteConfig is null");
    // Connected before the request below, so a configuration that arrives while GetConfig runs is
    // not missed. The keys are copied into the handler, but the configuration is held by plain
    // pointer and must outlive the connection.
    configurations_ = config->OnConfigReceived.Connect(
        [this, config, endpointKey, tokenKey] { TakeConfiguration(*config, endpointKey, tokenKey); });
    config->GetConfig();
}

void GaIlrdClient::TakeConfiguration(const IServerConfig& config, const std::string& endpointKey,
                                     const std::string& tokenKey) {
    // The caller's key is tried first, then the fixed ones in this order. A key that is present
    // but empty ends the search, so a filled value under a later key is not used.
    const auto url = FindFirst(config, {endpointKey, "ILRD_ENDPOINT", "ga_endpoint", "ilrd_endpoint"});
    const auto token = FindFirst(config, {tokenKey, "ILRD_TOKEN", "ga_ilrd_bearer", "ga_token"});
    // Address and token are taken only as a pair. If either is empty, the values already in force
    // stay and a warning names the one that is lacking.
    if (!url.empty() && !token.empty()) {
        Configure(url, token);
        return Log::Info("[GA ILRD] Configured from RC. store=" + store_);
    }
    if (url.empty())
        Log::Warning("[GA ILRD] RC: endpoint key not found");
    if (token.empty())
        Log::Warning("[GA ILRD] RC: token key not found");
}

void GaIlrdClient::SendIlrd(const std::string& userId, const AdImpression& impression,
                            const std::string& osVersionOverride) {
    const auto now = GetScene().GetWallClock().UtcNow();
    // Whole seconds since the start of 1970 in UTC; the cast drops the fraction, so 12.9 becomes
    // 12.
    const auto seconds = static_cast<std::int64_t>(engine::ToSeconds(now - engine::DateTime(1970, 1, 1)));
    Json record;
    record["store"] = store_;
    record["user_id"] = OrElse(userId, "unknown");
    record["platform"] = "android";
    // The host's version is read even when an override is given, so the platform object must exist
    // at every call.
    record["os_version"] = OrElse(osVersionOverride, OrvexSDK::Instance()->Host().osVersion.c_str());
    record["ad_network_name"] = engine::text::ToLower(OrElse(impression.networkName, kMediationName));
    record["session_id"] = session_.SessionId;
    record["session_num"] = session_.SessionNum;
    record["client_ts"] = seconds;
    record["impression_data"] = ToJson(impression);
    const std::string json = engine::json::Print(record);
    if (options_.logVerbose)
        Log::Info("[GA ILRD] send " + json);
    // The routine gets the address and token in force now; a later Configure affects only records
    // sent after it.
    StartRoutine(PostJson(endpoint_, bearerToken_, json));
}

// The texts are taken by value because the routine outlives the call that starts it; references
// could dangle after the first wait.
engine::Routine GaIlrdClient::PostJson(std::string url, std::string token, std::string json) {
    if (url.empty()) {
        Log::Warning("[GA ILRD] endpoint is empty");
        co_return;
    }
    // Built once and reused for each try, so a retry repeats the same body, including the original
    // client_ts.
    engine::HttpRequest request;
    request.url = url;
    request.method = engine::HttpRequest::Method::Post;
    request.hosts = engine::HttpRequest::Hosts::Any;
    request.body = json;
    request.headers = {"Content-Type: application/json"};
    if (!token.empty())
        request.headers.push_back("Authorization: Bearer " + token);

    for (int attempt = 1;; ++attempt) {
        // Shared with the callback, so the place it writes to exists even if the routine is gone
        // by then. A fresh one for each try keeps the last answer from ending the next wait.
        const auto answer = std::make_shared<std::optional<engine::HttpResponse>>();
        OrvexSDK::Instance()->Host().web(
            request, [answer](const engine::HttpResponse& response) { *answer = response; });
        const std::function<bool()> hasAnswer = [answer] { return answer->has_value(); };
        // There is no time limit here: the loop counts on the callback to report failures as well
        // as successes.
        co_await engine::Until(hasAnswer);
        const auto& response = **answer;
        if (response.IsSuccess()) {
            if (options_.logVerbose)
                Log::Info("[GA ILRD] ok " + std::to_string(response.status));
            co_return;
        }
        if (options_.logVerbose)
            Log::Warning("[GA ILRD] try " + std::to_string(attempt) + "/" + std::to_string(kTries) +
                         " failed: " + std::to_string(response.status) + " " + response.error + " " +
                         response.body);
        // Checked before the pause, so the last failure ends the routine at once and drops the
        // record.
        if (attempt == kTries)
            co_return;
        // In real time: the game stands still while an advert is on screen.
        co_await engine::RealSeconds(std::min(kFirstPause * std::pow(2, attempt - 1), kLongestPause) +
                                     GetScene().GetRandom().Range(0.0f, kLongestExtra));
    }
}

} // namespace game
