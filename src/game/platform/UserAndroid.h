#pragma once

#include "game/platform/IUser.h"

namespace game::Orvex {
class IPlayGames;
class ISDK;
} // namespace game::Orvex

namespace game::Orvex::Android {

/// Decides who the player is, once the platform is ready, and hands the record to the platform layer.
class UserAndroid : public IUser {
public:
    UserAndroid(ISDK& sdk, IPlayGames& playGames);

    void GetInfo() override;
    /// Of a profile: waits up to 20 seconds for its picture.
    engine::Routine DownloadImage(std::string imageUrl, ShowImage imageComponent,
                                  std::shared_ptr<IUserProfile> profile) override;

private:
    void TakeGoogleIdentity();
    void TakeVKIDIdentity();
    void TakeGuestIdentity();

    IPlayGames& playGames_;
    engine::Connection initialized_;
};

} // namespace game::Orvex::Android
