#include "game/ui/framework/WindowUIView.h"

#include "game/core/Shortcuts.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"

namespace game {
namespace {

constexpr float kOutside = -2800;
constexpr double kSlide = 0.5;
constexpr double kShownAfter = 0.1;

} // namespace

void WindowUIView::RegisterCallbacks() {
    // The second half of a double click isn't meant for the window below.
    const auto onClick = [this](engine::Button& button, void (UIManager::*leave)()) {
        button.OnClick(this, [this, leave] {
            if (auto* manager = UIManager::Instance(); manager->IsCurrentView(this))
                (manager->*leave)();
        });
    };
    onClick(*backButton, &UIManager::Back);
    onClick(*homeButton, &UIManager::Home);
    for (engine::Button* button : {backButton.Get(), homeButton.Get()})
        UtilsUI::PlayOnHover(*button, *this);
}

void WindowUIView::Show() {
    if (IsHidden())
        UtilsUI::ScrollToTop(Root());
    UIView::Show();
    ShowElements();
    WriteTitle();
    Refresh();
}

void WindowUIView::Translate() {
    WriteTitle();
    Refresh();
}

void WindowUIView::WriteTitle() {
    if (windowName && !title_.empty())
        windowName->SetText(UpperText(title_));
}

void WindowUIView::ShowElements() {
    // A window that is opened again while it still slides out must not vanish half a second later.
    pending_.Stop();
    UtilsUI::MoveElementWithStartPos(&Root(), kOutside, 0, 0, 0, kSlide);
    pending_ = UtilsUI::CallMethodAfterDelay([this] { UIView::Show(); }, kShownAfter);
}

void WindowUIView::HideElements() {
    pending_.Stop();
    UtilsUI::MoveElementWithStartPos(&Root(), 0, 0, kOutside, 0, kSlide);
    pending_ = UtilsUI::CallMethodAfterDelay([this] { UIView::Hide(); }, kSlide);
}

} // namespace game
