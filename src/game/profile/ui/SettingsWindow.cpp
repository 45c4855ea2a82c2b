/*
 * Fills the older settings window from SettingsSystem and the platform, and writes the volumes
 * back when it closes. A language choice is passed on at once, while moved sliders are read only
 * in Hide. Starting over takes two steps in one popup: AskForNewGame shows the question, and
 * StartNewGame turns it into a progress message until the new game has loaded.
 */
#include "game/profile/ui/SettingsWindow.h"

#include "game/core/Shortcuts.h"
#include "game/platform/ISaves.h"
#include "game/platform/IUser.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/WebPages.h"
#include "game/profile/NewGame.h"
#include "game/profile/SettingsSystem.h"
#include "game/ui/framework/UtilsUI.h"

namespace game {

void SettingsWindow::RegisterCallbacks() {
    OlderWindow::RegisterCallbacks();
    const auto& languages = SettingsSystem::Languages;
    language->SetChoices({languages.begin(), languages.end()});
    language->OnChange(this, [](auto& event) { SettingsSystem::LanguageSelect(event.value); });

    // The action is copied into the handler, because the lambdas passed below are temporaries.
    const auto onClick = [this](engine::Element& button, auto action) {
        button.OnClick(this, [action] {
            PlaySound("uiclick");
            action();
        });
    };
    onClick(*policy->Find<engine::Button>(), [] { WebPages::Open(WebPages::kPrivacyPolicy); });
    onClick(*terms->Find<engine::Button>(), [] { WebPages::Open(WebPages::kTerms); });
    onClick(*removal->Find<engine::Button>(), [] { OrvexSDK::Saves()->ResetData(); });
    onClick(*newGame->Find<engine::Button>(), [this] { AskForNewGame(); });
    onClick(*cancelButton, [this] { question->SetDisplay(engine::Display::None); });
    onClick(*deleteButton, [this] { StartNewGame(); });
    UtilsUI::OnEscape(*question, *this, [this] { question->SetDisplay(engine::Display::None); });
}

void SettingsWindow::Refresh() {
    question->SetDisplay(engine::Display::None);
    const auto volumes = SettingsSystem::CurrentVolumes();
    natures->SetValueWithoutNotify(static_cast<float>(volumes.natures));
    effects->SetValueWithoutNotify(static_cast<float>(volumes.effects));
    sounds->SetValueWithoutNotify(static_cast<float>(volumes.ui));
    language->SetIndexWithoutNotify(static_cast<int>(OrvexSDK::Language()->Current));
    identifier->SetText(OrvexSDK::User()->Id);
    // The list holds pointers to the Ref members, so it takes one dereference for the Ref and
    // another for the element.
    for (auto* row : {&policy, &terms})
        (*row)->SetDisplay(engine::DisplayIf(SettingsSystem::HasPolicyPages()));
    removal->SetDisplay(engine::DisplayIf(OrvexSDK::Instance()->DebogMode));
}

void SettingsWindow::Hide() {
    question->SetDisplay(engine::Display::None);
    OlderWindow::Hide();
    // The sliders hold floats and the settings whole numbers; the cast drops the fraction, so 7.9
    // is stored as 7.
    SettingsSystem::Save({static_cast<int>(natures->Value()), static_cast<int>(effects->Value()),
                          static_cast<int>(sounds->Value())});
}

void SettingsWindow::AskForNewGame() {
    question->SetDisplay(engine::Display::Flex);
    // Focus lets the popup receive the escape key that closes it.
    question->Focus();
    questionText->SetText(LocalText("Are you sure you want to delete your save?") + "\n" +
                          LocalText("You will start the game again."));
    // StartNewGame takes both buttons away, so they are brought back each time the question is
    // asked.
    for (auto* button : {&deleteButton, &cancelButton})
        (*button)->SetDisplay(engine::Display::Flex);
}

void SettingsWindow::StartNewGame() {
    PlaySound("remove");
    questionText->SetText(LocalText("Deleting data") + "...");
    for (auto* button : {&deleteButton, &cancelButton})
        (*button)->SetDisplay(engine::Display::None);
    // Connected before Start, so that the event is not missed even if it is raised during that
    // call.
    newGameLoaded_ = NewGame::Instance()->OnNewGameLoaded.Connect([this] {
        // The handler serves one new game only; the next StartNewGame connects again.
        newGameLoaded_.Disconnect();
        question->SetDisplay(engine::Display::None);
        // Calls the base directly, so the Save in this class's own Hide does not run after the new
        // game has loaded.
        OlderWindow::Hide();
    });
    NewGame::Instance()->Start();
}

} // namespace game
