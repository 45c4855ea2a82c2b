/*
 * Sets up the main menu's button panels, each a shared base view given the element names of its
 * container and buttons. Two panels add to that: one relabels its kit button after the base fill,
 * the other clears its badges when shown.
 */
#include "game/world/ui/MenuPanels.h"

#include "engine/ui/Label.h"
#include "game/core/Shortcuts.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"

namespace game::UI::UIWindows::Scripts::MainMenu {
namespace {

constexpr MenuPanelParts kSmallButtons{"menu-additional-buttons", "additional-btn"};
constexpr MenuPanelParts kBigButtons{"menu-big-buttons", "menu-big-btn"};
constexpr MenuPanelParts kImportantButtons{"menu-important-buttons", "menu-imp-btn"};

} // namespace

AdditionalButtonsLeftView::AdditionalButtonsLeftView(engine::Element& root)
    : ButtonPanelView(root, kSmallButtons) {}

AdditionalButtonsView::AdditionalButtonsView(engine::Element& root) : ButtonPanelView(root, kSmallButtons) {}

// With no saves at hand, the kit button keeps whatever the base fill gave it.
void AdditionalButtonsView::FillButtons() {
    ButtonPanelView::FillButtons();
    if (const auto* saves = OrvexSDK::Saves())
        BeginnersKitButtonActive(saves->StoredData.BeginnerKit);
}

void AdditionalButtonsView::BeginnersKitButtonActive(bool isObtained) {
    if (auto* button = Button("beginner-kit-button"))
        button->Find<engine::Label>("additional-btn-label")
            ->SetText(LocalText(isObtained ? "sets" : "Beginner's Kit"));
}

BigButtonsView::BigButtonsView(engine::Element& root) : ButtonPanelView(root, kBigButtons) {}

ImportantButtonsView::ImportantButtonsView(engine::Element& root)
    : ButtonPanelView(root, kImportantButtons) {}

// Being shown counts as a visit, so the badges go here and not in UpdateIcons, which only refills
// the buttons.
void ImportantButtonsView::Show() {
    ButtonPanelView::Show();
    ClearBadges();
}

} // namespace game::UI::UIWindows::Scripts::MainMenu
