/*
 * Starts a view hidden before its elements are sought, and skips event refreshes while hidden.
 */
#include "game/ui/framework/UIView.h"

namespace game {

void UIView::Initialize() {
    Hide();
    SetVisualElements();
    RegisterCallbacks();
}

void UIView::RefreshAt(engine::Event<>& event) {
    refreshes_ += event.Connect([this] {
        if (!IsHidden())
            Refresh();
    });
}

} // namespace game
