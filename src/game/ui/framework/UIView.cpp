#include "game/ui/framework/UIView.h"

namespace game {

void UIView::Initialize() {
    Hide();
    SetVisualElements();
    RegisterCallbacks();
}

} // namespace game
