/*
 * Lets the player set the depth of a float rod or the speed of a spinning rod with one shared
 * slider. Show picks the range and value by rod type, ShowValue keeps the label in step, and Hide
 * writes the result back to the tackle remembered in current_.
 */
#include "game/ui/fishing/DepthSettingsWindow.h"

#include "game/economy/InventoryData.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Game.h"
#include "game/world/catch/Tackle.h"

namespace game::Windows {
namespace {

constexpr int kDeepest = 900; // centimetres
constexpr int kSlowest = 50;  // percent
constexpr int kFastest = 150;

} // namespace

void DepthSettingsWindow::FindElements() {
    auto& root = Document().Root();
    Bind(root);
    // Read only while no root is known yet, so before SetWindow: Show later changes the slider's
    // range, and its low value could then be the slowest speed.
    if (!Window())
        smallestDepth_ = slider->LowValue();
    SetWindow(root.Find("depth-settings-panel"));
    RegisterCallbacks();
}

void DepthSettingsWindow::RegisterCallbacks() {
    slider->Handle().SetSize(50, 50);
    slider->OnChange(this, [this] { ShowValue(); });
    ShowValue();
    closeButton->OnClick(this, [this] {
        Hide();
        UtilsUI::PlaySound("uiclick");
    });
}

void DepthSettingsWindow::ShowValue() {
    if (!current_ || !current_->Rod)
        return;
    const std::string value = std::to_string(slider->Value());
    const RodType rod = current_->GetCurrentRodType();
    // A value of 120 reads "120 cm" for a float rod and plain "120" for a spinning one. A bottom
    // rod leaves the label as it was.
    if (rod != RodType::Bottom)
        valueLabel->SetText(rod == RodType::Float ? value + " " + UtilsUI::Localized("cm") : value);
}

void DepthSettingsWindow::Show() {
    if (Tackle* tackle = Game::Instance()->GetActiveTackle())
        Show(*tackle);
}

void DepthSettingsWindow::Show(Tackle& tackle) {
    if (!tackle.IsActive || !tackle.Rod)
        return;
    Window()->SetDisplay(engine::Display::Flex);
    current_ = &tackle;
    const RodType rod = tackle.GetCurrentRodType();
    if (rod == RodType::Float) {
        title->SetText(UtilsUI::Localized("Depth settings"));
        slider->SetRange(smallestDepth_, kDeepest);
        slider->SetValue(tackle.CurrentDepth);
    } else if (rod == RodType::Spinning) {
        title->SetText(UtilsUI::Localized("Speed setting"));
        slider->SetRange(kSlowest, kFastest);
        slider->SetValue(tackle.CurrentSpeed);
    }
    // Called directly so that the label is right even if the slider already stood at this value.
    ShowValue();
}

// Moving the slider changes only the label; the tackle gets the new value here. If no tackle was
// shown, or it has lost its rod, the window just closes.
void DepthSettingsWindow::Hide() {
    Window()->SetDisplay(engine::Display::None);
    if (!current_ || !current_->Rod)
        return;
    if (current_->GetCurrentRodType() == RodType::Float)
        current_->CurrentDepth = slider->Value();
    else if (current_->GetCurrentRodType() == RodType::Spinning)
        current_->CurrentSpeed = slider->Value();
}

} // namespace game::Windows
