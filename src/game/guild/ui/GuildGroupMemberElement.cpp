/*
 * Shows one member in a row of the list and lets the creator change the role through a drop-down.
 * Bind() fills the row and may be called again for the same or another member. A choice in the
 * drop-down goes to ChangeRole(), which either removes the member or stores the role and sends the
 * update. firstRole_ links the two: it is the role that stands at index 0 of the list.
 */
#include "game/guild/ui/GuildGroupMemberElement.h"

#include "game/core/Utils.h"
#include "game/guild/GuildSystem.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game::UI::Components {

GuildGroupMemberElement::GuildGroupMemberElement()
    : playerRole_(Add<engine::DropDown>()), playerPoints_(AddCell("guild-member-points")),
      playerDonate_(AddCell("guild-member-points")), playerLastEnteredData_(AddCell("guild-member-date")) {
    playerRole_.AddClass("guild-member-choice");
    // Keeps a click on the drop-down from also counting as a click on what contains it.
    playerRole_.OnClick(this, [](engine::ClickEvent& event) { event.StopPropagation(); });
    playerRole_.OnChange(this, [this](auto&) { ChangeRole(playerRole_.Index() + firstRole_); });
}

void GuildGroupMemberElement::Bind(const std::shared_ptr<GuildMembership>& member, bool canChangeRole) {
    // Has to be worked out before guildMembership_ is replaced. An open list for the same player
    // is left as it is, so a refresh doesn't disturb the choice.
    const bool isBeingChanged = canChangeRole && playerRole_.IsOpen() && guildMembership_ &&
                                guildMembership_->PlayerId == member->PlayerId;
    guildMembership_ = member;
    Show(*member, member->PlayerLevel);
    playerPoints_.SetText(std::to_string(member->GuildPoints));
    playerDonate_.SetText(std::to_string(member->DonateGold));
    playerLastEnteredData_.SetText(Utils::GetDateTime(member->LastEntrance));
    if (!isBeingChanged)
        ShowRole(canChangeRole);
}

void GuildGroupMemberElement::ShowRole(bool canChangeRole) {
    const auto& roles = GuildSystem::Instance()->TranslatedRoles;
    // Silently, and only the creator may see the entry that removes: merely looking must not do it.
    if (canChangeRole) {
        // There is one creator: nobody else can become it.
        firstRole_ = guildMembership_->PlayerRole == Guild::kCreatorRole ? 0 : 1;
        // For an ordinary member firstRole_ is 1, so role 2 stands at index 1, and choosing index
        // 0 gives back role 1.
        playerRole_.SetChoices({roles.begin() + firstRole_, roles.end()});
        playerRole_.SetIndexWithoutNotify(guildMembership_->PlayerRole - firstRole_);
    } else {
        playerRole_.SetChoices({GuildSystem::Instance()->RoleName(guildMembership_->PlayerRole)});
        playerRole_.SetIndexWithoutNotify(0);
    }
    playerRole_.SetPickingRecursive(canChangeRole ? engine::Picking::Position : engine::Picking::Ignore);
    playerRole_.SetClass("guild-member-fixed", !canChangeRole);
}

void GuildGroupMemberElement::ChangeRole(int role) {
    auto& system = *GuildSystem::Instance();
    if (!guildMembership_ || role < firstRole_ || role == guildMembership_->PlayerRole)
        return;
    // Comes before the assignment below, so that removal is never stored as a role.
    if (role == GuildSystem::kRemoval)
        return system.DeleteGuildMember(*guildMembership_);
    guildMembership_->PlayerRole = role;
    GuildSystem::UpdateGuildMember(LocalPlayer().Guild().Id, *guildMembership_);
}

} // namespace game::UI::Components
