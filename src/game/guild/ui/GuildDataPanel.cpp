/*
 * Shows the data of the player's guild and lets it be edited in place. One flag, isEditing_,
 * separates the two modes: SetInfo copies the record into the fields, SetEditing locks or unlocks
 * them, and Save copies them back. The same button starts editing and saves. While editing is on,
 * Refresh does nothing, so news about the guild can't overwrite what is being typed.
 */
#include "game/guild/ui/GuildDataPanel.h"

#include "engine/base/Text.h"
#include "game/core/Shortcuts.h"
#include "game/guild/GuildSystem.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game::UI::UIWindows::Scripts {
namespace {

Guild& OwnGuild() {
    return LocalPlayer().Guild();
}

} // namespace

GuildDataPanel::GuildDataPanel(engine::Element& root) : GuildPanel(root), flagEditor_(root) {
    Bind(root);
    editButton->OnClick(this, [this] { ChangeDataBtnClick(); });
    cancelButton->OnClick(this, [this] { CancelBtnClick(); });
    // A required level belongs to the stored access type. If type 1 is stored with level 10,
    // choosing another type sets the level to 0, and going back to type 1 brings the 10 back.
    invite->OnChange(this, [this] {
        const bool isStored = invite->Index() == static_cast<int>(OwnGuild().InviteType);
        rank->SetValue(isStored ? OwnGuild().Rank : 0);
    });
}

void GuildDataPanel::Hide() {
    GuildPanel::Hide();
    // Drops unsaved input: with the flag down, the next Refresh runs in full, fills the fields
    // from the record and locks them.
    isEditing_ = false;
}

void GuildDataPanel::Refresh() {
    if (isEditing_)
        return;
    SetTexts();
    SetInfo();
    SetEditing(false);
    // Decided on each Refresh, as the player's rights may have changed with the record.
    editButton->SetDisplay(engine::DisplayIf(OwnGuild().IsCurrentUserCanEditingGuildData()));
}

void GuildDataPanel::SetTexts() {
    const auto text = LocalText;
    dataTitle->SetText(text("Guild Data"));
    logoTitle->SetText(text("Guild Logo"));
    nameTitle->SetText(text("Guild Name"));
    dailyMessageTitle->SetText(text("Message of the day"));
    inviteTitle->SetText(text("Access"));
    rankTitle->SetText(text("Required Level"));
    descriptionTitle->SetText(text("Description"));
    cancelButton->SetText(text("Cancel"));
    flagEditor_.UpdateTexts();
}

void GuildDataPanel::SetInfo() {
    const auto& guild = OwnGuild();
    name->SetValue(guild.Name);
    dailyMessage->SetValue(guild.DailyMessage);
    invite->SetChoices(GuildSystem::Instance()->TranslatedInviteTypesText);
    // Set without notice, since this is no choice by the player and the change handler would
    // adjust the level. The level is set on the next line, as 0 for guilds that one joins by
    // invitation only.
    invite->SetIndexWithoutNotify(static_cast<int>(guild.InviteType));
    rank->SetValue(guild.InviteType == GuildInviteType::InviteOnly ? 0 : guild.Rank);
    description->SetValue(guild.Description);
    flagEditor_.SetFlagData(guild.Flag);
}

// Text fields are made read-only and, like the other inputs, also stop reacting to the pointer,
// which is what locks the access choice. The flag editor follows the same mode.
void GuildDataPanel::SetEditing(bool isEditing) {
    isEditing_ = isEditing;
    for (engine::TextField* field : {name.Get(), dailyMessage.Get(), description.Get(), &rank->Input()})
        field->SetReadOnly(!isEditing);
    const auto picking = isEditing ? engine::Picking::Position : engine::Picking::Ignore;
    // The type is spelled out because the inputs are of different classes and have just Element in
    // common here.
    for (engine::Element* input : std::initializer_list<engine::Element*>{
             name.Get(), dailyMessage.Get(), invite.Get(), rank.Get(), description.Get()}) {
        input->SetPickingRecursive(picking);
        input->SetClass("gccp-de-textfield-selection", !isEditing);
    }
    cancelButton->SetDisplay(engine::DisplayIf(isEditing));
    editButton->SetText(LocalText(isEditing ? "SAVE CHANGES" : "EDIT DATA"));
    flagEditor_.SetEditing(isEditing);
}

void GuildDataPanel::ChangeDataBtnClick() {
    PlaySound("uiclick");
    // Save runs while isEditing_ is still true; the line after it then flips the mode. A first
    // click therefore only unlocks the fields, and a second one saves and locks them.
    if (isEditing_)
        Save();
    SetEditing(!isEditing_);
}

void GuildDataPanel::CancelBtnClick() {
    PlaySound("uiclick");
    // Puts the stored values back before the fields are locked, so the typed ones don't stay
    // visible.
    SetInfo();
    SetEditing(false);
}

// The record is changed at once, without waiting for an answer, and has to be complete before
// UpdateGuildData is called.
void GuildDataPanel::Save() {
    auto& guild = OwnGuild();
    guild.Name = name->Value();
    guild.DailyMessage = dailyMessage->Value();
    // A negative index, meaning no choice, is stored as the first access type, 0.
    guild.InviteType = static_cast<GuildInviteType>(std::max(0, invite->Index()));
    guild.Rank = rank->Value();
    guild.Description = description->Value();
    guild.Flag = flagEditor_.Flag();
    GuildSystem::UpdateGuildData();
}

} // namespace game::UI::UIWindows::Scripts
