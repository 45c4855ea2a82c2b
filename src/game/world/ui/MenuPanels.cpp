#include "game/world/ui/MenuPanels.h"

namespace game::UI::UIWindows::Scripts::MainMenu {
namespace {

constexpr MenuPanelParts kSmallButtons{"menu-additional-buttons", "additional-btn"};
constexpr MenuPanelParts kBigButtons{"menu-big-buttons", "menu-big-btn"};
constexpr MenuPanelParts kImportantButtons{"menu-important-buttons", "menu-imp-btn"};

} // namespace

AdditionalButtonsLeftView::AdditionalButtonsLeftView(engine::Element& root)
    : ButtonPanelView(root, kSmallButtons) {}

AdditionalButtonsView::AdditionalButtonsView(engine::Element& root) : ButtonPanelView(root, kSmallButtons) {}

void AdditionalButtonsView::Created() {
    ButtonPanelView::Created();
    BeginnersKitButtonActive(false);
}

void AdditionalButtonsView::BeginnersKitButtonActive(bool isActive) {
    if (auto* button = Button("beginner-kit-button"))
        button->SetDisplay(engine::DisplayIf(isActive));
}

BigButtonsView::BigButtonsView(engine::Element& root) : ButtonPanelView(root, kBigButtons) {}

ImportantButtonsView::ImportantButtonsView(engine::Element& root)
    : ButtonPanelView(root, kImportantButtons) {}

void ImportantButtonsView::Show() {
    ButtonPanelView::Show();
    ClearBadges();
}

} // namespace game::UI::UIWindows::Scripts::MainMenu
