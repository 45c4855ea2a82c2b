#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/ui/Button.h"
#include "engine/ui/Ref.h"

#include <string>

namespace game {

/// Shows the choice that `LoginAuth` waits for. Sits on one object with the document
/// "layouts/platform/login.xml", after it.
class LoginScreen : public engine::Component, public engine::UiOwner {
public:
    static constexpr const char* kDocument = "layouts/platform/login.xml";
    static constexpr int kOrder = 900; // over everything but adverts and notices

    void Created() override;
    void Started() override;

private:
    void UpdateText();
    void ShowButtons(bool areShown);
    void ShowError(const std::string& reason);

    engine::Ref<engine::Element> buttons{this, "auth-buttons"};
    engine::Ref<engine::Button> google{this, "auth-btn1"};
    engine::Ref<engine::Button> vkId{this, "auth-btn2"};
    engine::Ref<engine::Button> guest{this, "auth-btn3"};
    engine::Ref<engine::Label> waiting{this, "auth-waiting-label"};
    engine::Ref<engine::Label> error{this, "error-label"};
    std::string reason_; // why the last sign-in failed
    engine::Connections connections_;
};

} // namespace game
