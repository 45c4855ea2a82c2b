/*
 * Declares a panel that holds little state of its own: whether the player may edit the guild, one
 * subscription and one pending timer. The rest are references to elements, looked up by name once
 * the constructor binds them. Guild data is not stored here, so Refresh has to be called for a
 * change to show.
 */
#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Button.h"
#include "engine/ui/IntegerField.h"
#include "engine/ui/ListView.h"
#include "engine/ui/Ref.h"
#include "game/Namespaces.h"
#include "game/guild/ui/GuildPanel.h"

namespace game::UI::UIWindows::Scripts {

/// The guild's members and gold: here roles are given, gold donated and places bought, and members leave.
class GuildCompositionPanel : public GuildPanel {
public:
    explicit GuildCompositionPanel(engine::Element& root);
    void Hide() override;
    void Refresh() override;

private:
    void RegisterCallbacks();
    void ShowInfo();
    void Donate();
    void ShowNotEnoughGoldLabel();

    // Set by Refresh and read by the row callback; false until the first Refresh.
    bool isCreator_ = false;
    // Keeps hold of the subscription to OnNotEnoughGold, whose callback uses this panel.
    engine::Connection refused_;
    // The pending call that hides statusMessage; stopped before a new one is set.
    engine::ScheduledCall hidingStatus_;

    engine::RefList<engine::Label> titles{this, "gccp-group-title"};
    engine::Ref<engine::Label> membersCount{this, "gccp-group-title-members-count"};
    engine::Ref<engine::ListView> members{this, "gccp-group-users-listview"};
    engine::Ref<engine::Label> infoTitle{this, "gccp-group-info-title"};
    engine::Ref<engine::Label> info{this, "gccp-group-info-label"};
    engine::Ref<engine::Button> upgradeButton{this, "gccp-group-upgrade-btn"};
    engine::Ref<engine::Label> donateLabel{this, "gccp-group-donate-label"};
    engine::Ref<engine::IntegerField> donateField{this, "gccp-group-donate-input-field"};
    engine::Ref<engine::Button> donateButton{this, "gccp-group-donate-btn"};
    engine::Ref<engine::Label> statusMessage{this, "gccp-group-status-message"};
    engine::Ref<engine::Button> leaveButton{this, "gccp-group-leave-btn"};
    // Hidden from the start; leaveButton opens it, and either answer or Hide closes it.
    engine::Ref<engine::Element> leaveConfirmation{this, "guild-leave-guild-panel"};
    engine::Ref<engine::Label> leaveQuestion{this, "guild-leave-confirmation-message-label"};
    // The names are lookup keys and must match the layout letter for letter, doubled endings
    // included.
    engine::Ref<engine::Button> leaveYes{this, "guild-leave-confirmation-yess"};
    engine::Ref<engine::Button> leaveNo{this, "guild-leave-confirmation-noo"};
};

} // namespace game::UI::UIWindows::Scripts
