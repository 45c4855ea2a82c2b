#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"
#include "game/platform/LoginType.h"

#include <string>

namespace game::Orvex::Android {
class SDKAndroid;
}

namespace game {

class VKIDAuth;

/// Lets a new player choose how to sign in, and repeats the choice at each later start. The screen that shows
/// it listens to the events and calls the `Choose...` operations. Starts after the server link: with a stored
/// choice it reports the platform as ready while it starts.
class LoginAuth : public engine::Singleton<LoginAuth> {
public:
    /// How this run is signed in. Decides where saves go.
    LoginType CurrentLogin = LoginType::None;
    /// The screen waits for the player's choice.
    bool IsAuthenticating = false;

    engine::Event<> OnShown;
    engine::Event<> OnHidden;
    /// Another service is signing the player in: the buttons make room for a waiting line.
    engine::Event<> OnWaiting;
    /// It failed, for the reason given. The player may choose again.
    engine::Event<const std::string&> OnFailed;

    void ChooseGoogle();
    void ChooseVKID();
    void ChooseGuest();
    void Hide();

    void Started() override;

    // The values this device remembers. What identifies the player is not written to the log.
    [[nodiscard]] static bool HasKey(const std::string& key);
    static void SaveData(const std::string& key, int value);
    static void SaveData(const std::string& key, const std::string& value);
    [[nodiscard]] static int LoadIntData(const std::string& key, int defaultValue);
    [[nodiscard]] static std::string LoadStringData(const std::string& key, const std::string& defaultValue);
    /// All of them, also those of other systems.
    static void DeleteAllData();

    /// Makes the next start sign in as a guest when nobody has chosen yet: for devices without other ways.
    static void RememberGuest();

private:
    void Replay(LoginType login);
    void WaitForChoice();
    void RestoreVKID();
    void ReportReady();
    void OnMessage();
    void OnError(const std::string& text);

    engine::Connections connections_;
};

} // namespace game
