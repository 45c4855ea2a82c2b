/*
 * Works out the player's id, name, pictures and authorization, then passes them on as one JSON
 * record. The SDK's initialization event starts GetInfo, which picks one of three identity sources
 * by platform and login type. Each source fills the same inherited fields, and GetInfo prints them
 * only afterwards. Ids made on this device are saved through LoginAuth, so later starts find them
 * again.
 */
#include "game/platform/UserAndroid.h"

#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "engine/scene/Scene.h"
#include "game/core/Guid.h"
#include "game/platform/IPlayGames.h"
#include "game/platform/ISDK.h"
#include "game/platform/IUserProfile.h"
#include "game/platform/LoginAuth.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/VKIDAuth.h"

namespace game::Orvex::Android {

namespace {

constexpr const char* kGuestId = "guest_user_id";
constexpr const char* kUnsignedId = "gp_user_id"; // of a player whom Google did not sign in
constexpr const char* kUnsignedName = "gp_user_name";
constexpr const char* kProfilePicture = "google";

// Both are in seconds.
constexpr double kPictureCheck = 0.2;
constexpr double kLongestPictureWait = 20;

} // namespace

UserAndroid::UserAndroid(ISDK& sdk, IPlayGames& playGames) : playGames_(playGames) {
    initialized_ = sdk.OnInitialized.Connect([this] { GetInfo(); });
}

void UserAndroid::GetInfo() {
    auto* platform = OrvexSDK::Instance();
    const auto* login = LoginAuth::Instance();
    // Without a LoginAuth the type is None, which on RuStore leads to the guest identity.
    const LoginType type = login ? login->CurrentLogin : LoginType::None;
    // On a platform other than these two no source runs, and the record carries the fields as they
    // already stand.
    if (platform->CurrentPlaftormId == PlatformId::GOOGLE_PLAY)
        TakeGoogleIdentity();
    else if (platform->CurrentPlaftormId == PlatformId::RUSTORE)
        type == LoginType::Google ? TakeGoogleIdentity()
        : type == LoginType::VKID ? TakeVKIDIdentity()
                                  : TakeGuestIdentity();

    engine::Json record;
    record["id"] = Id;
    record["name"] = Name;
    record["photo_100"] = Photo_100;
    record["photo_200"] = Photo_200;
    record["language"] = engine::text::ToLower(platform->Host().systemLanguage);
    record["isAuthorized"] = IsAuthorized;
    platform->UserHandler(engine::json::Print(record));
}

void UserAndroid::TakeGoogleIdentity() {
    // Both sizes get this fixed word rather than an address.
    Photo_100 = Photo_200 = kProfilePicture;
    const auto profile = playGames_.LocalUser();
    // A null profile and one with an empty id both count as not signed in.
    IsAuthorized = profile && !profile->Id().empty();
    if (IsAuthorized) {
        Id = profile->Id();
        Name = profile->UserName();
        return;
    }
    // Made once: what this player reaches must stay theirs at the next start.
    Id = LoginAuth::LoadStringData(kUnsignedId, {});
    Name = LoginAuth::LoadStringData(kUnsignedName, {});
    // The id alone decides whether a new pair is made. Both values are saved together, so that the
    // name stays with its id.
    if (Id.empty()) {
        Id = NewGuid();
        Name = "PlayerGP" + std::to_string(engine::Scene::Current()->GetRandom().Range(1000, 100000));
        LoginAuth::SaveData(kUnsignedId, Id);
        LoginAuth::SaveData(kUnsignedName, Name);
    }
}

void UserAndroid::TakeVKIDIdentity() {
    const auto* vkId = VKIDAuth::Instance();
    const auto data = vkId ? vkId->AccessTokenData : VKIDAccessTokenData();
    Id = data.userID;
    Name = data.userData.firstName + " " + data.userData.lastName;
    Photo_100 = data.userData.photo100;
    Photo_200 = data.userData.photo200;
    IsAuthorized = true;
}

void UserAndroid::TakeGuestIdentity() {
    Id = LoginAuth::LoadStringData(kGuestId, {});
    if (Id.empty()) {
        Id = NewGuid();
        LoginAuth::SaveData(kGuestId, Id);
    }
    // The name follows from the saved id and so needs no saving itself: an id that begins
    // "3fa85f64" gives "Player3fa85f" at every start.
    Name = "Player" + Id.substr(0, 6);
    IsAuthorized = false;
    Photo_100.clear();
    Photo_200.clear();
}

engine::Routine UserAndroid::DownloadImage(std::string, ShowImage imageComponent,
                                           std::shared_ptr<IUserProfile> profile) {
    if (!profile)
        co_return;
    // The first look comes at once, then one after each pause of 0.2 seconds. The picture is
    // checked before the limit, so the last pause is still followed by a look. If none arrives,
    // the routine ends without calling imageComponent.
    for (double waited = 0;; waited += kPictureCheck) {
        if (auto image = profile->Image()) {
            imageComponent(std::move(image));
            co_return;
        }
        if (waited >= kLongestPictureWait)
            co_return;
        co_await engine::Seconds(kPictureCheck);
    }
}

} // namespace game::Orvex::Android
