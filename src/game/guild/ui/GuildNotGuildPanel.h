/*
 * Declares the page for founding a guild, with its form, its error line and its list of
 * advantages. Two scheduled calls outlast the methods that start them: one hides the error and the
 * other gives the button back.
 */
#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Button.h"
#include "engine/ui/Ref.h"
#include "engine/ui/TextField.h"
#include "game/Namespaces.h"
#include "game/guild/ui/GuildPanel.h"

#include <string>

namespace game::UI::UIWindows::Scripts {

/// Players without a guild found one here.
class GuildNotGuildPanel : public GuildPanel {
public:
    explicit GuildNotGuildPanel(engine::Element& root);
    // Resets the form's fields as well as the texts.
    void Refresh() override;

private:
    // Sends a request only if both the gold and the name pass.
    void OnCreateGuildClicked();
    /// `message`: a text's key.
    void ShowGuildError(const std::string& message);

    engine::Connections connections_;
    // Kept as a member so that a newer error can stop the older timer.
    engine::ScheduledCall hidingError_;
    // Enables the button again if no outcome is reported in time.
    engine::ScheduledCall enablingButton_;

    engine::Ref<engine::Label> mainTitle{this, "guild-not-guild-main-title"};
    engine::Ref<engine::Label> createTitle{this, "guild-not-guild-create-title"};
    engine::Ref<engine::TextField> nameField{this, "guild-not-guild-name-field"};
    engine::Ref<engine::TextField> descriptionField{this, "guild-not-guild-description-field"};
    engine::Ref<engine::Label> cost{this, "guild-not-guild-cost"};
    engine::Ref<engine::Button> createButton{this, "guild-not-guild-create-btn"};
    engine::Ref<engine::Label> error{this, "guild-not-guild-error"};
    engine::Ref<engine::Label> infoTitle{this, "guild-not-guild-info-title"};
    engine::Ref<engine::Label> infoContent{this, "guild-not-guild-info-content"};
};

} // namespace game::UI::UIWindows::Scripts
