#pragma once

#include "game/platform/IPlayGames.h"
#include "game/platform/ISDK.h"

namespace game::Orvex::Android {

/// Signs the player in to Google Play Games where that is the way to sign in, and reports the platform as
/// ready.
class SDKAndroid : public ISDK {
public:
    explicit SDKAndroid(IPlayGames& playGames) : playGames_(playGames) {}

    /// The last sign-in to Google Play Games succeeded.
    bool IsGPSInitialized = false;

    void Initialize(PlatformId platformId) override;
    /// On any platform, for a player who chose it.
    void InitializeLoginGuessAndGooglePlay();
    void ProcessAuthentication(IPlayGames::Status status);

private:
    IPlayGames& playGames_;
};

} // namespace game::Orvex::Android
