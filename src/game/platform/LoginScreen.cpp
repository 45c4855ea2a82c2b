/*
 * Connects the login layout to `LoginAuth`: the buttons call its choices, and its events show or
 * hide the object, swap the buttons for a waiting line or print an error. Texts come from the
 * language service and are written again whenever its change event fires. Without a `LoginAuth`
 * the object just switches itself off.
 */
#include "game/platform/LoginScreen.h"

#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/LayoutDocument.h"
#include "game/platform/Language.h"
#include "game/platform/LoginAuth.h"
#include "game/platform/OrvexSDK.h"

namespace game {

using engine::DisplayIf;

void LoginScreen::Created() {
    Bind(Object().Get<engine::LayoutDocument>()->Root());
}

void LoginScreen::Started() {
    auto* login = LoginAuth::Instance();
    if (!login)
        return Object().SetActive(false);
    google->OnClick(this, [login] { login->ChooseGoogle(); });
    vkId->OnClick(this, [login] { login->ChooseVKID(); });
    guest->OnClick(this, [login] { login->ChooseGuest(); });

    connections_ += OrvexSDK::Language()->DataHandler.Connect([this] { UpdateText(); });
    connections_ += login->OnShown.Connect([this] { Object().SetActive(true); });
    connections_ += login->OnHidden.Connect([this] { Object().SetActive(false); });
    connections_ += login->OnWaiting.Connect([this] { ShowButtons(false); });
    connections_ += login->OnFailed.Connect([this](const std::string& reason) { ShowError(reason); });
    UpdateText();
    // Whether it waits for the player was decided while it started.
    Object().SetActive(login->IsAuthenticating);
}

void LoginScreen::UpdateText() {
    auto& texts = *OrvexSDK::Language();
    google->Find<engine::Label>()->SetText(texts.GetLocalizedValue("Sign in with Google"));
    vkId->Find<engine::Label>()->SetText(texts.GetLocalizedValue("Log in with VK ID"));
    guest->Find<engine::Label>()->SetText(texts.GetLocalizedValue("Log in as a guest"));
    waiting->SetText(texts.GetLocalizedValue("Authorization") + "..");
    // The reason is looked up like a key, and one that the table lacks comes back unchanged. It
    // may be text from another service, so it is escaped to keep it from acting as markup.
    error->SetText(texts.GetLocalizedValue("Login error. Try again.") + "\n" +
                   engine::text::EscapeMarkup(texts.GetLocalizedValue(reason_)));
}

void LoginScreen::ShowButtons(bool areShown) {
    buttons->SetDisplay(DisplayIf(areShown));
    waiting->SetDisplay(DisplayIf(!areShown));
    // Hides the error in both cases; `ShowError` therefore calls this first and switches the error
    // on afterwards.
    error->SetDisplay(DisplayIf(false));
}

void LoginScreen::ShowError(const std::string& reason) {
    // Kept so that a later language change can write the error again with its reason.
    reason_ = reason;
    UpdateText();
    ShowButtons(true);
    error->SetDisplay(DisplayIf(true));
}

} // namespace game
