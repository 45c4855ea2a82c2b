#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"

#include <string>

namespace game {

struct VKIDUserData {
    std::string email;
    std::string phone;
    std::string firstName;
    std::string lastName;
    std::string photo100;
    std::string photo200;

    template <typename Visitor>
    void Visit(Visitor&& visit) {
        visit("email", email);
        visit("phone", phone);
        visit("firstName", firstName);
        visit("lastName", lastName);
        visit("photo100", photo100);
        visit("photo200", photo200);
    }
};

/// What a VK ID sign-in yields. Its printed form shows nothing that would let others in.
struct VKIDAccessTokenData {
    std::string token;
    std::string idToken;
    std::string userID;
    VKIDUserData userData;

    [[nodiscard]] std::string ToString() const;

    template <typename Visitor>
    void Visit(Visitor&& visit) {
        visit("token", token);
        visit("idToken", idToken);
        visit("userID", userID);
        visit("userData", userData);
    }
};

/// The bridge to the VK ID plugin. A second one removes itself.
class VKIDAuth : public engine::Singleton<VKIDAuth> {
public:
    explicit VKIDAuth(bool isDebug = false) : isDebug_(isDebug) {}

    engine::Event<const std::string&> OnMessageReceived;
    engine::Event<const std::string&> OnErrorReceived;
    /// The last successful sign-in, or what is remembered of it.
    VKIDAccessTokenData AccessTokenData;

    void Init();
    /// Without a plugin it fails at once.
    void Authorize();
    /// The plugin's answers.
    void OnMessage(const std::string& text);
    void OnError(const std::string& text);

    void Created() override;

private:
    bool isDebug_;
};

} // namespace game
