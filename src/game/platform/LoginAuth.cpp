/*
 * Decides at start how the player signs in and carries the decision out. A stored login type is
 * repeated; without one the screen is asked to show the choice, and the `Choose...` calls store
 * the answer before acting on it. Google goes through the Android SDK, VK ID through `VKIDAuth`,
 * and a guest needs neither. The guest and VK ID paths end by reporting the platform as ready,
 * which raises the SDK's initialized event.
 */
#include "game/platform/LoginAuth.h"
#include "game/core/Shortcuts.h"

#include "engine/base/Log.h"
#include "engine/storage/Preferences.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/SDKAndroid.h"
#include "game/platform/SaveFile.h"
#include "game/platform/VKIDAuth.h"

namespace game {

using engine::Log;

namespace {

constexpr const char* kLoginType = "logintype";
constexpr const char* kUserId = "userID";
constexpr const char* kFirstName = "firstName";
constexpr const char* kLastName = "lastName";

void SignInWithGoogle() {
    if (auto* sdk = dynamic_cast<Orvex::Android::SDKAndroid*>(OrvexSDK::SDK()))
        sdk->InitializeLoginGuessAndGooglePlay();
}

} // namespace

const char* NameOf(LoginType login) {
    switch (login) {
    case LoginType::None:
        return "None";
    case LoginType::Google:
        return "Google";
    case LoginType::VKID:
        return "VKID";
    case LoginType::Guest:
        return "Guest";
    }
    // Reached by a number that isn't in the enum, such as one cast from a stored value.
    return "Unknown";
}

void LoginAuth::Started() {
    auto* platform = OrvexSDK::Instance();
    if (!platform)
        return;
    if (!OrvexSDK::SDK()->IsInitialized) // later, the save has told the player's own
        OrvexSDK::Language()->GetCurrentLanguage();
    // Only RuStore builds offer the choice; on other platforms the stored type is not looked at
    // here.
    if (platform->CurrentPlaftormId != PlatformId::RUSTORE)
        return Hide();

    if (!HasKey(kLoginType)) {
        if (!platform->LocalSave().Exists())
            return WaitForChoice();
        // Someone who played before there was a choice.
        SaveData(kLoginType, static_cast<int>(LoginType::Google));
    }
    // Should the default -1 come back, it matches no case in `Replay` and the player becomes a
    // guest.
    Replay(static_cast<LoginType>(LoadIntData(kLoginType, -1)));
}

void LoginAuth::Replay(LoginType login) {
    switch (login) {
    case LoginType::Google:
        CurrentLogin = login;
        SignInWithGoogle();
        return Hide();
    case LoginType::VKID:
        // A sign-in that was begun and never finished left no user behind: choose again.
        if (LoadStringData(kUserId, {}).empty())
            return WaitForChoice();
        CurrentLogin = login;
        RestoreVKID();
        Hide();
        return ReportReady();
    case LoginType::None:
        return WaitForChoice();
    case LoginType::Guest:
        break;
    }
    // A guest, or a choice that only another version knows: on some devices nobody could choose again.
    CurrentLogin = LoginType::Guest;
    ReportReady();
    Hide();
}

void LoginAuth::WaitForChoice() {
    CurrentLogin = LoginType::None;
    IsAuthenticating = true;
    if (auto* vkId = VKIDAuth::Instance()) {
        // Connected before `Init`, so that an answer given during `Init` isn't missed.
        connections_ += vkId->OnMessageReceived.Connect([this](const std::string&) { OnMessage(); });
        connections_ += vkId->OnErrorReceived.Connect([this](const std::string& text) { OnError(text); });
        vkId->Init();
    }
    OnShown();
}

void LoginAuth::RestoreVKID() {
    if (auto* vkId = VKIDAuth::Instance()) {
        VKIDAccessTokenData data;
        data.userID = LoadStringData(kUserId, {});
        data.userData.firstName = LoadStringData(kFirstName, {});
        data.userData.lastName = LoadStringData(kLastName, {});
        // Only the id and the names are stored, so the other members of the token data keep their
        // defaults.
        vkId->AccessTokenData = data;
    }
}

void LoginAuth::ReportReady() {
    // Call this after `CurrentLogin` is set: it decides where saves go, and the initialized event
    // is raised from here.
    OrvexSDK::SDK()->CheckIsInitialized();
    OrvexSDK::Instance()->SDKInitializeHandler();
}

void LoginAuth::ChooseGoogle() {
    CurrentLogin = LoginType::Google;
    SaveData(kLoginType, static_cast<int>(CurrentLogin));
    SignInWithGoogle();
    Hide();
}

void LoginAuth::ChooseVKID() {
    CurrentLogin = LoginType::VKID;
    // Stored before the sign-in has succeeded. If the game closes halfway, the next start finds
    // the type VKID but no user id, and `Replay` asks again.
    SaveData(kLoginType, static_cast<int>(CurrentLogin));
    OnWaiting();
    // Without the VK ID object the failure event ends the waiting that was just announced, so the
    // player can choose another way.
    if (auto* vkId = VKIDAuth::Instance())
        vkId->Authorize();
    else
        OnError("VK ID");
}

void LoginAuth::ChooseGuest() {
    CurrentLogin = LoginType::Guest;
    SaveData(kLoginType, static_cast<int>(CurrentLogin));
    ReportReady();
    Hide();
}

void LoginAuth::Hide() {
    IsAuthenticating = false;
    OnHidden();
}

void LoginAuth::OnMessage() {
    const auto& data = VKIDAuth::Instance()->AccessTokenData;
    // An answer without a user id stores nothing. The screen hears of a failure and stays open for
    // another try.
    if (data.userID.empty())
        return OnError("VK ID: no user");
    SaveData(kUserId, data.userID);
    SaveData(kFirstName, data.userData.firstName);
    SaveData(kLastName, data.userData.lastName);
    Hide();
    ReportReady();
}

void LoginAuth::OnError(const std::string& text) {
    OnFailed(text);
}

bool LoginAuth::HasKey(const std::string& key) {
    const bool hasKey = DevicePreferences().HasKey(key);
    Log::Info("Key " + key + " exists: " + (hasKey ? "True" : "False"));
    return hasKey;
}

void LoginAuth::SaveData(const std::string& key, int value) {
    DevicePreferences().SetInt(key, value);
    Log::Info("Data saved: " + key + " = " + std::to_string(value));
}

void LoginAuth::SaveData(const std::string& key, const std::string& value) {
    DevicePreferences().SetString(key, value);
    Log::Info("Data saved: " + key);
}

int LoginAuth::LoadIntData(const std::string& key, int defaultValue) {
    const int value = DevicePreferences().GetInt(key, defaultValue);
    Log::Info("Data loaded: " + key + " = " + std::to_string(value));
    return value;
}

std::string LoginAuth::LoadStringData(const std::string& key, const std::string& defaultValue) {
    Log::Info("Data loaded: " + key);
    return DevicePreferences().GetString(key, defaultValue);
}

void LoginAuth::DeleteAllData() {
    DevicePreferences().DeleteAll();
    Log::Info("All data deleted.");
}

void LoginAuth::RememberGuest() {
    // The key's presence alone counts: a stored choice is kept, whatever its value.
    if (!DevicePreferences().HasKey(kLoginType))
        SaveData(kLoginType, static_cast<int>(LoginType::Guest));
}

} // namespace game
