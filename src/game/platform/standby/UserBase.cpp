/*
 * Supplies a fixed, authorized profile once the SDK is initialized, as JSON text through
 * UserHandler. Pictures are downloaded for real, in a coroutine that hands the result to a
 * callback.
 */
#include "game/platform/standby/UserBase.h"

#include "engine/base/Json.h"
#include "game/platform/ISDK.h"
#include "game/platform/ImageDownload.h"
#include "game/platform/OrvexSDK.h"

namespace game::Orvex {
namespace {

constexpr const char* kTestAvatar = "https://avatars.invalid/developer.png";

} // namespace

UserBase::UserBase(ISDK& sdk) {
    initialized_ = sdk.OnInitialized.Connect([this] { GetInfo(); });
}

void UserBase::GetInfo() {
    const engine::Json profile{{"id", "100200300"},        {"name", "Developer"},  {"photo_100", kTestAvatar},
                               {"photo_200", kTestAvatar}, {"isAuthorized", true}, {"language", "ru"}};
    OrvexSDK::Instance()->UserHandler(engine::json::Print(profile));
}

// Address and callback are taken by value, so they stay valid while the coroutine is suspended.
engine::Routine UserBase::DownloadImage(std::string imageUrl, ShowImage imageComponent,
                                        std::shared_ptr<IUserProfile>) {
    if (!IsPictureAddress(imageUrl)) {
        // The callback is still called, with null, so that the caller can drop an old picture.
        imageComponent(nullptr);
        co_return;
    }
    co_await DownloadPicture(imageUrl, imageComponent);
}

} // namespace game::Orvex
