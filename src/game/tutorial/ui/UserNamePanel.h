/*
 * Declares the panel that asks for a name, holding the callback between showing and confirming.
 */
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Ref.h"
#include "engine/ui/TextField.h"

#include <functional>
#include <string>

namespace game {

/// Where a new player says his name.
class UserNamePanel : public engine::UiOwner {
public:
    // Compared with the trimmed length in 16-bit units, so a character outside the basic plane
    // counts as two.
    static constexpr std::size_t kShortestName = 3;

    explicit UserNamePanel(engine::Element& root);

    /// `confirm` gets the name when the player has decided.
    void ShowUserNamePanel(const std::string& proposed, std::function<void(const std::string&)> confirm);
    void HideUserNamePanel();
    // Confirming does not itself hide the panel, so this can still be true after the name was
    // given.
    [[nodiscard]] bool IsUserNamePanelVisible() const { return panel->IsDisplayed(); }

private:
    void CheckName(const std::string& name);
    void Confirm();

    // Empty while hidden and after a confirmation; Confirm then returns early.
    std::function<void(const std::string&)> confirm_;

    engine::Ref<engine::Element> panel{this, "user-name-panel"};
    engine::Ref<engine::TextField> input{this, "user-name-panel/user-name-input"};
    engine::Ref<engine::Label> hint{this, "user-name-panel/user-name-hint"};
    engine::Ref<engine::Button> confirmButton{this, "user-name-panel/user-name-confirm-button"};
};

} // namespace game
