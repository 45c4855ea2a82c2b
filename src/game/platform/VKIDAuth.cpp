/*
 * Carries sign-in requests to the VK ID plugin and its answers back to the game. Init ties the
 * plugin's two callbacks to OnMessage and OnError and must run before Authorize if answers are to
 * arrive here. OnMessage parses the answer into AccessTokenData and then raises an event with the
 * raw text. Plugin yields a plugin on RuStore only, and Init does nothing without one.
 */
#include "game/platform/VKIDAuth.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "game/core/RecordJson.h"
#include "game/platform/IVKIDPlugin.h"
#include "game/platform/OrvexSDK.h"

namespace game {

using engine::Log;

namespace {

// An empty value stays empty, so the log still tells a missing value from a present one; "abc"
// becomes "***", whatever its length.
std::string Mask(const std::string& secret) {
    return secret.empty() ? "" : "***";
}

/// Null where VK ID is no way to sign in.
IVKIDPlugin* Plugin() {
    const auto* platform = OrvexSDK::Instance();
    return platform && platform->CurrentPlaftormId == PlatformId::RUSTORE ? platform->Host().vkId.get()
                                                                          : nullptr;
}

} // namespace

std::string VKIDAccessTokenData::ToString() const {
    return "[VKIDAccessTokenData] Token: " + Mask(token) + ", ID Token: " + Mask(idToken) +
           ", UserID: " + Mask(userID) + ", UserData: [UserData] Email: " + Mask(userData.email) +
           ", Phone: " + Mask(userData.phone) + ", FirstName: " + userData.firstName +
           ", LastName: " + userData.lastName + ", Photo100: " + userData.photo100 +
           ", Photo200: " + userData.photo200;
}

void VKIDAuth::Created() {
    if (Instance() != this)
        Object().Destroy();
}

void VKIDAuth::Init() {
    auto* plugin = Plugin();
    if (!plugin)
        return;
    // Builds a callback for either method. It holds the bridge weakly, so a message that comes
    // after the bridge is gone is dropped.
    const auto handler = [weak = weak_from_this()](void (VKIDAuth::*handle)(const std::string&)) {
        return [weak, handle](const std::string& text) {
            if (const auto bridge = weak.lock())
                (static_cast<VKIDAuth&>(*bridge).*handle)(text);
        };
    };
    // Set before the plugin's Init, so that nothing it reports from there on is missed.
    plugin->onMessage = handler(&VKIDAuth::OnMessage);
    plugin->onError = handler(&VKIDAuth::OnError);
    plugin->Init();
    if (isDebug_)
        Log::Info("VKID initialize");
}

void VKIDAuth::Authorize() {
    auto* plugin = Plugin();
    // Takes the same path as a plugin error, so listeners of OnErrorReceived hear of it.
    if (!plugin)
        return OnError("VK ID is not available on this device");
    plugin->Authorize();
    if (isDebug_)
        Log::Info("VKID authorize");
}

void VKIDAuth::OnMessage(const std::string& text) {
    VKIDAccessTokenData data;
    if (const auto answer = engine::json::Parse(text))
        FromJson(*answer, data);
    // Stored before the event, so that its listeners can already read the parsed fields.
    AccessTokenData = data;
    if (isDebug_)
        Log::Info("VKIDAuth:\n" + data.ToString());
    OnMessageReceived(text);
}

void VKIDAuth::OnError(const std::string& text) {
    Log::Error("VKIDAuth: " + text);
    OnErrorReceived(text);
}

} // namespace game
