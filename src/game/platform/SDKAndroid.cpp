/*
 * Starts the Play Games sign-in and turns its answer into the platform's ready signal.
 * `Initialize` begins it only on Google Play; elsewhere it just logs.
 */
#include "game/platform/SDKAndroid.h"

#include "engine/base/Log.h"
#include "game/platform/OrvexSDK.h"

namespace game::Orvex::Android {

using engine::Log;

void SDKAndroid::Initialize(PlatformId) {
    Log::Info("Android SDK Initialize");
    if (OrvexSDK::Instance()->CurrentPlaftormId == PlatformId::GOOGLE_PLAY)
        InitializeLoginGuessAndGooglePlay();
}

void SDKAndroid::InitializeLoginGuessAndGooglePlay() {
    playGames_.Activate();
    playGames_.Authenticate([this](IPlayGames::Status status) { ProcessAuthentication(status); });
}

void SDKAndroid::ProcessAuthentication(IPlayGames::Status status) {
    // Set whatever the status, so a refused sign-in still reports the platform as ready;
    // `IsGPSInitialized` tells the two apart.
    IsInitialized = true;
    Log::Info(std::string("ProcessAuthenticationBEF: ") + IPlayGames::NameOf(status));
    IsGPSInitialized = status == IPlayGames::Status::Success;
    if (!IsGPSInitialized)
        Log::Info("ProcessAuthentication: failed");
    OrvexSDK::Instance()->SDKInitializeHandler();
}

} // namespace game::Orvex::Android
