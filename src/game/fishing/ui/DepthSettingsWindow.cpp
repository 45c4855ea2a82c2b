/*
 * Sets a float rod's depth or a spinning rod's speed with one and the same slider. Show picks
 * title and range by the type of rod and remembers the tackle. The value stays in the slider until
 * Hide writes it to the tackle and raises OnSet. FindElements has to come first, as it binds the
 * elements and sets the window.
 */
#include "game/fishing/ui/DepthSettingsWindow.h"

#include "game/core/Shortcuts.h"
#include "game/economy/InventoryData.h"
#include "game/fishing/catch/Tackle.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Game.h"

#include <utility>

namespace game::Windows {
namespace {

constexpr int kDeepest = 900; // centimetres
constexpr int kSlowest = 50;  // percent
constexpr int kFastest = 150;

} // namespace

void DepthSettingsWindow::FindElements() {
    auto& root = Document().Root();
    Bind(root);
    // Read while no window is set yet, because Show may later give the slider the speed range,
    // which starts at 50.
    if (!Window())
        smallestDepth_ = slider->LowValue();
    SetWindow(root.Find("depth-settings-panel"));
    RegisterCallbacks();
    Hide(); // left open at the last visit
}

void DepthSettingsWindow::RegisterCallbacks() {
    slider->Handle().SetSize(50, 50);
    slider->OnChange(this, [this] { ShowValue(); });
    closeButton->OnClick(this, [this] {
        Hide();
        PlaySound("uiclick");
    });
}

void DepthSettingsWindow::ShowValue() {
    if (!current_)
        return;
    const std::string value = std::to_string(slider->Value());
    if (rod_ != RodType::Bottom)
        valueLabel->SetText(rod_ == RodType::Float ? value + " " + LocalText("cm") : value);
}

void DepthSettingsWindow::Show() {
    if (Tackle* tackle = Game::Instance()->GetActiveTackle())
        Show(*tackle);
}

void DepthSettingsWindow::Show(Tackle& tackle) {
    if (!tackle.IsActive || !tackle.Rod)
        return;
    if (current_)
        Hide(); // the other rod gets its value first
    // Comes after Hide, which takes the window off the screen.
    Window()->SetDisplay(engine::Display::Flex);
    // Tackle and type are set before the slider, whose change handler reads both.
    current_ = &tackle;
    rod_ = tackle.GetCurrentRodType();
    if (rod_ == RodType::Float) {
        title->SetText(LocalText("Depth settings"));
        slider->SetRange(smallestDepth_, kDeepest);
        slider->SetValue(tackle.CurrentDepth);
    } else if (rod_ == RodType::Spinning) {
        title->SetText(LocalText("Speed setting"));
        slider->SetRange(kSlowest, kFastest);
        slider->SetValue(tackle.CurrentSpeed);
    }
    ShowValue();
}

void DepthSettingsWindow::Hide() {
    Window()->SetDisplay(engine::Display::None);
    // Emptied at once, so a second Hide writes nothing and raises no event.
    Tackle* tackle = std::exchange(current_, nullptr);
    // The rod may have been changed meanwhile: a depth is no speed.
    if (!tackle || !tackle->Rod || tackle->GetCurrentRodType() != rod_)
        return;
    if (rod_ == RodType::Float)
        tackle->CurrentDepth = slider->Value();
    else if (rod_ == RodType::Spinning)
        tackle->CurrentSpeed = slider->Value();
    OnSet(*tackle);
}

} // namespace game::Windows
