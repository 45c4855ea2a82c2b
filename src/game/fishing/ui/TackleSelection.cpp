/*
 * Lets the player pick a rod with one of two buttons and keeps the marks, the flags and the
 * settings buttons in step with that pick. Button clicks and the public click methods both end in
 * Choose, which finds the tackle by where it stands, records it, raises the events and refreshes
 * its settings button. Select buttons go by side, settings buttons by tackle number, so the two
 * must not be mixed up when rods swap places.
 */
#include "game/fishing/ui/TackleSelection.h"

#include "engine/ui/Label.h"
#include "game/core/Shortcuts.h"
#include "game/economy/InventoryData.h"
#include "game/fishing/catch/Tackle.h"
#include "game/platform/StoredData.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Game.h"

#include <string>

namespace game {
namespace {

constexpr auto kSelected = engine::Color::FromBytes(250, 203, 34);

} // namespace

void TackleSelection::FindElements() {
    Bind(screen_);
    BindButton(Side::Left);
    BindButton(Side::Right);
    current_ = nullptr;
    // No side equals an empty optional, so this clears both flags and takes the borders back to
    // the style sheet.
    MarkChosen({});
    int id = 0;
    for (const auto& button : settingsButtons) {
        button->SetDisplay(engine::Display::None);
        button->SetVisibility(engine::Visibility::Hidden); // until there is a rod to set
        // The number is fixed here, 1 for the first button, but the tackle is looked up at the
        // click, so a rod may appear or go after this binding.
        button->OnClick(this, [this, id = ++id] {
            if (Tackle* tackle = Game::Instance()->GetTackleById(id))
                OnSettingsClicked(*tackle);
            PlaySound("uiclick");
        });
        UtilsUI::PlayOnHover(*button, *this);
    }
}

void TackleSelection::BindButton(Side side) {
    auto& button = ButtonOf(side);
    button.OnClick(this, [this, side] { Choose(side); });
    button.On<engine::PointerEnterEvent>(this, [this, side, &button] {
        if (!IsChosen(side))
            Mark(button, engine::kWhite);
        PlaySound("uihover");
    });
    button.On<engine::PointerLeaveEvent>(this, [this, side, &button] {
        if (!IsChosen(side))
            Mark(button, {});
    });
}

void TackleSelection::Mark(engine::Element& button, std::optional<engine::Color> color) {
    using namespace engine::style;
    for (const auto edge : {BorderLeftColor, BorderTopColor, BorderRightColor, BorderBottomColor})
        button.Restore(edge, color);
}

void TackleSelection::MarkChosen(std::optional<Side> side) {
    Tackle1IsActive = side == Side::Left;
    Tackle2IsActive = side == Side::Right;
    for (const Side each : {Side::Left, Side::Right})
        Mark(ButtonOf(each), each == side ? std::optional(kSelected) : std::nullopt);
}

engine::Element& TackleSelection::ButtonOf(Side side) const {
    return side == Side::Left ? *selectButton1 : *selectButton2;
}

bool TackleSelection::IsChosen(Side side) const {
    return side == Side::Left ? Tackle1IsActive : Tackle2IsActive;
}

Tackle* TackleSelection::TackleOn(Side side) {
    const auto& tackles = Game::Instance()->Tackles();
    if (tackles.empty())
        return nullptr;
    // Who learns has one rod: wherever it stands after a cast, the button means this one.
    if (!Saved().TutorialCompleted)
        return tackles.front();
    // With a single rod both iterators point at it, so either button picks it. If two rods share
    // the same x, the left button gets the first in the list and the right one the last.
    const auto [left, right] = std::minmax_element(tackles.begin(), tackles.end(), [](auto* a, auto* b) {
        return a->Object().WorldPosition().x < b->Object().WorldPosition().x;
    });
    return side == Side::Left ? *left : *right;
}

void TackleSelection::Choose(Side side) {
    Tackle* tackle = TackleOn(side);
    if (!tackle)
        return;
    // State comes before the events, so a listener that asks for CurrentTackle or the active flags
    // already gets the new rod.
    MarkChosen(side);
    current_ = tackle;
    tackle->Choose();
    side == Side::Left ? Tackle1Selected() : Tackle2Selected();
    OnSelected();
    PlaySound("uiclick");
    UpdateSettingsButton(*tackle);
    tackle->SetTackleSettingsBtnPosition();
}

void TackleSelection::UpdateTacklePosition() {
    if (const Tackle* left = TackleOn(Side::Left))
        MarkChosen(left->IsActive ? Side::Left : Side::Right);
}

// Id 1 is index 0; an id below 1 or beyond the list would index outside it.
engine::Element& TackleSelection::SettingsButton(int tackleId) const {
    return settingsButtons[static_cast<std::size_t>(tackleId - 1)];
}

void TackleSelection::UpdateSettingsButton(const Tackle& tackle) {
    auto& button = SettingsButton(tackle.Id);
    if (!tackle.Rod) {
        button.SetVisibility(engine::Visibility::Hidden);
        return;
    }
    const RodType type = tackle.Rod->GetRodType();
    button.SetVisibility(engine::VisibleIf(type != RodType::Bottom));
    // A float rod at depth 120 shows 120 and the local word for cm; a rod of another type at speed
    // 50 shows 50%.
    button.Find<engine::Label>("rod-settings-value")
        ->SetText(type == RodType::Float ? std::to_string(tackle.CurrentDepth) + " " + LocalText("cm")
                                         : std::to_string(tackle.CurrentSpeed) + "%");
}

} // namespace game
