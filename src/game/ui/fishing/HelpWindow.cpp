/*
 * Shows a list of game actions with the keys that trigger them. FindElements binds the rows and
 * RegisterCallbacks colours them, while Show sets the texts and makes the window visible.
 */
#include "game/ui/fishing/HelpWindow.h"

#include "game/ui/framework/UtilsUI.h"

namespace game::Windows {
namespace {

constexpr auto kBorder = engine::Color::FromBytes(16, 20, 26);
constexpr auto kYellow = engine::Color::FromBytes(255, 255, 26);

} // namespace

void HelpWindow::FindElements() {
    auto& root = Document().Root();
    Bind(root);
    SetWindow(root.Find("help-container"));
    RegisterCallbacks();
}

void HelpWindow::RegisterCallbacks() {
    closeButton->OnClick(this, [this] {
        Hide();
        UtilsUI::PlaySound("uiclick");
    });
    // The list holds pointers to the bound references, not to the rows, hence the double step to
    // reach a row. A new row has to be added here to get its colours.
    for (const Row* row : {&hooking, &pulling, &closeChat, &closeCage, &tackle1, &tackle2, &rethrow}) {
        (*row)->SetBorderColor(kBorder);
        (*row)->ValueName.SetColor(kYellow);
        (*row)->ValueChanged.SetColor(kYellow);
    }
}

// Texts are looked up at each opening, so they follow the language in use at that time.
void HelpWindow::Show() {
    title->SetText(UtilsUI::Localized("Help"));
    hooking->ValueName.SetText(UtilsUI::Localized("Hooking fish"));
    pulling->ValueName.SetText(UtilsUI::Localized("Pulling the fish"));
    closeChat->ValueName.SetText(UtilsUI::Localized("Close the chat"));
    closeCage->ValueName.SetText(UtilsUI::Localized("Close the fish cage"));
    rethrow->ValueName.SetText(UtilsUI::Localized("Casting the bait to the previous point"));
    tackle1->ValueName.SetText(UtilsUI::Localized("Choose the first tackle"));
    tackle2->ValueName.SetText(UtilsUI::Localized("Choose the second tackle"));
    // Only these two rows get their key's name here, because "Space" is a word to translate. The
    // other five keep the value they already have.
    hooking->ValueChanged.SetText(UtilsUI::Localized("Space"));
    closeCage->ValueChanged.SetText(UtilsUI::Localized("Space"));
    Window()->SetVisibility(engine::Visibility::Visible);
}

void HelpWindow::Hide() {
    Window()->SetVisibility(engine::Visibility::Hidden);
}

} // namespace game::Windows
