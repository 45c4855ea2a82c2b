/*
 * Declares the page on which the guild's texts, invite type, rank and flag are both shown and
 * changed, through the same fields. One flag, isEditing_, separates showing from changing, and
 * IsBusy() reports it to the outside. The picture of the flag is left to a GuildFlagEditor, which
 * holds its own copy.
 */
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/IntegerField.h"
#include "engine/ui/TextField.h"
#include "game/Namespaces.h"
#include "game/guild/ui/GuildFlagEditor.h"
#include "game/guild/ui/GuildPanel.h"

namespace game::UI::UIWindows::Scripts {

/// What the guild says of itself, with its flag. The creator changes it here; the guild's record changes when
/// that is saved.
class GuildDataPanel : public GuildPanel {
public:
    explicit GuildDataPanel(engine::Element& root);

    void Hide() override;
    /// Leaves what the creator is changing alone.
    void Refresh() override;
    [[nodiscard]] bool IsBusy() const override { return isEditing_; }

private:
    void SetTexts();
    void SetInfo();
    void SetEditing(bool isEditing);
    void ChangeDataBtnClick();
    void CancelBtnClick();
    void Save();

    // The flag editor keeps a switch of its own, so a change here has to be passed on through its
    // SetEditing().
    bool isEditing_ = false;
    // Has no default constructor, so the panel's constructor has to hand it an element.
    GuildFlagEditor flagEditor_;

    // The paths must match the layout. Title and input names recur from row to row, so the path
    // names the row before the slash.
    engine::Ref<engine::Label> dataTitle{this, "gccp-d-my-guild-data-label"};
    engine::Ref<engine::Label> logoTitle{this, "gccp-d-my-guild-view-label"};
    engine::Ref<engine::Label> nameTitle{this, "gccp-d-my-element-name/gccp-de-title"};
    engine::Ref<engine::TextField> name{this, "gccp-d-my-element-name/gccp-de-input"};
    engine::Ref<engine::Label> dailyMessageTitle{this, "gccp-d-my-element-daily-message/gccp-de-title"};
    engine::Ref<engine::TextField> dailyMessage{this, "gccp-d-my-element-daily-message/gccp-de-input"};
    engine::Ref<engine::Label> inviteTitle{this, "gccp-d-my-element-invite/gccp-de-title"};
    engine::Ref<engine::DropDown> invite{this, "gccp-d-my-element-invite/gccp-de-input"};
    engine::Ref<engine::Label> rankTitle{this, "gccp-d-my-element-rank/gccp-de-title"};
    engine::Ref<engine::IntegerField> rank{this, "gccp-d-my-element-rank/gccp-de-input"};
    engine::Ref<engine::Label> descriptionTitle{this, "gccp-d-my-element-description/gccp-de-title"};
    engine::Ref<engine::TextField> description{this, "gccp-d-my-element-description/gccp-de-input"};
    engine::Ref<engine::Button> cancelButton{this, "gccp-my-gd-cancel-btn"};
    engine::Ref<engine::Button> editButton{this, "gccp-my-gd-edit-btn"};
};

} // namespace game::UI::UIWindows::Scripts
