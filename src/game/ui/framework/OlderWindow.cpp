/*
 * Gives older windows their common opening and closing. Show and Hide both go through SetShown,
 * and Show then calls Refresh on every call, even if the window was already open.
 */
#include "game/ui/framework/OlderWindow.h"

#include "game/ui/framework/UtilsUI.h"

namespace game {

void OlderWindow::FindElements() {
    auto& document = Document().Root();
    Bind(document);
    SetWindow(document.Find(root_));
    RegisterCallbacks();
}

void OlderWindow::RegisterCallbacks() {
    auto& button = *Window()->Find(closeButton_);
    button.OnClick(this, [this] {
        PlaySound("uiclick");
        Hide();
    });
    UtilsUI::PlayOnHover(button, *this);
}

void OlderWindow::Show() {
    SetShown(true);
    Refresh();
}

void OlderWindow::Hide() {
    SetShown(false);
}

void OlderWindow::SetShown(bool isShown) {
    // Read before the display changes, so that scrolling to the top and OnShownChanged happen only
    // on a real change.
    const bool wasShown = Window()->IsDisplayed();
    Window()->SetDisplay(engine::DisplayIf(isShown));
    if (isShown && !wasShown)
        UtilsUI::ScrollToTop(*Window());
    if (isShown != wasShown)
        OnShownChanged(isShown);
}

} // namespace game
