/*
 * Runs the opening and closing of a popup in timed steps. ShowElements darkens the shade and then
 * lets the box grow; HideElements shrinks the box, lightens the shade and calls Hide at the end.
 * Both keep their delayed step in pending_, so starting one cancels what the other still had
 * planned.
 */
#include "game/ui/framework/PopupView.h"

#include "engine/ui/Panel.h"
#include "game/core/Shortcuts.h"
#include "game/ui/framework/UtilsUI.h"

#include <utility>

namespace game {
namespace {

constexpr double kPop = 0.2;
constexpr float kDarkness = 0.9f;
constexpr int kOverAllWindows = 40;

} // namespace

void PopupView::RegisterCallbacks() {
    closeButton->OnClick(this, [this] { HideElements(); });
    UtilsUI::PlayOnHover(*closeButton, *this);
}

void PopupView::MoveOverAllWindows() {
    engine::Panel::Current()->AddLayer(Root().name + "-over", kOverAllWindows).Add(Root().shared_from_this());
}

void PopupView::Show() {
    UIView::Show();
    ShowElements();
}

// Also ends a closing in progress and clears its flag, or the close button would do nothing at the
// next opening.
void PopupView::Hide() {
    pending_.Stop();
    isClosing_ = false;
    UIView::Hide();
}

void PopupView::ShowElements() {
    pending_.Stop();
    isClosing_ = false;
    UtilsUI::AnimateElementScale(popup.Get(), {0, 0}, {0, 0}, 0,
                                 engine::Ease::Linear); // ends a closing that runs
    UtilsUI::AnimateBackgroundFadeIn(shade.Get(), shade->Resolved(engine::style::BackgroundColor),
                                     fadeSeconds_, 0, kDarkness);
    pending_ = UtilsUI::CallMethodAfterDelay(
        [this] {
            UtilsUI::AnimateElementScale(popup.Get(), {0, 0}, {1, 1}, kPop, engine::Ease::OutCubic);
        },
        fadeSeconds_);
}

void PopupView::HideElements() {
    if (std::exchange(isClosing_, true))
        return; // a second click would begin with the whole box again
    PlaySound("uiclick");
    UtilsUI::AnimateElementScale(popup.Get(), {1, 1}, {0, 0}, kPop, engine::Ease::InCubic);
    UtilsUI::AnimateBackgroundFadeIn(shade.Get(), shade->Resolved(engine::style::BackgroundColor), kPop,
                                     kDarkness, 0);
    // If the box is closed while the shade is still darkening, this cancels the growth that would
    // bring it back.
    pending_.Stop();
    pending_ = UtilsUI::CallMethodAfterDelay([this] { Hide(); }, kPop);
}

} // namespace game
