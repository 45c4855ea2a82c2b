/*
 * Asks for a name and hands it to a callback at most once per showing. Each change of the text
 * goes through CheckName, whose result is kept in the button's enabled state; Confirm reads it
 * there, so the submit event obeys the same rule as a click.
 */
#include "game/tutorial/ui/UserNamePanel.h"

#include "engine/base/Text.h"
#include "game/core/Shortcuts.h"

#include <utility>

namespace game {

UserNamePanel::UserNamePanel(engine::Element& root) {
    Bind(root);
    HideUserNamePanel();
    input->OnChange(this, [this](auto& event) { CheckName(event.value); });
    input->On<engine::SubmitEvent>(this, [this] { Confirm(); });
    confirmButton->OnClick(this, [this] { Confirm(); });
}

void UserNamePanel::ShowUserNamePanel(const std::string& proposed,
                                      std::function<void(const std::string&)> confirm) {
    confirm_ = std::move(confirm);
    panel->SetDisplay(engine::Display::Flex);
    panel->AddClass("user-name-panel--visible");
    input->SetValue(proposed);
    // Checks the proposed name directly, so button and hint are right before any typing.
    CheckName(proposed);
    input->NextTick([this] { input->Focus(); });
}

void UserNamePanel::HideUserNamePanel() {
    confirm_ = nullptr;
    panel->RemoveClass("user-name-panel--visible");
    panel->SetDisplay(engine::Display::None);
    input->Blur();
}

void UserNamePanel::CheckName(const std::string& name) {
    const bool isLongEnough = engine::text::Length16(engine::text::TrimTyped(name)) >= kShortestName;
    confirmButton->SetEnabled(isLongEnough);
    hint->SetVisibility(engine::VisibleIf(!isLongEnough)); // keeps its place
}

void UserNamePanel::Confirm() {
    if (!confirmButton->IsEnabled() || !confirm_)
        return;
    PlaySound("uiclick");
    // Empties the member before the call, so the callback may show the panel again with a new one,
    // and a second confirmation does nothing.
    std::exchange(confirm_, nullptr)(input->Value());
}

} // namespace game
