#include "game/fishing/ui/HelpWindow.h"

#include "game/core/Shortcuts.h"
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
        PlaySound("uiclick");
    });
    for (const Row* row : {&hooking, &pulling, &closeChat, &closeCage, &tackle1, &tackle2, &rethrow}) {
        (*row)->SetBorderColor(kBorder);
        (*row)->ValueName.SetColor(kYellow);
        (*row)->ValueChanged.SetColor(kYellow);
    }
}

void HelpWindow::Show() {
    title->SetText(LocalText("Help"));
    hooking->ValueName.SetText(LocalText("Hooking fish"));
    pulling->ValueName.SetText(LocalText("Pulling the fish"));
    closeChat->ValueName.SetText(LocalText("Close the chat"));
    closeCage->ValueName.SetText(LocalText("Close the fish cage"));
    rethrow->ValueName.SetText(LocalText("Casting the bait to the previous point"));
    tackle1->ValueName.SetText(LocalText("Choose the first tackle"));
    tackle2->ValueName.SetText(LocalText("Choose the second tackle"));
    hooking->ValueChanged.SetText(LocalText("Space"));
    closeCage->ValueChanged.SetText(LocalText("Space"));
    Window()->SetVisibility(engine::Visibility::Visible);
}

void HelpWindow::Hide() {
    Window()->SetVisibility(engine::Visibility::Hidden);
}

} // namespace game::Windows
