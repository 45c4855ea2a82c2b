#pragma once

#include "engine/ui/DropDown.h"
#include "game/guild/ui/GuildMemberElement.h"

#include <memory>

namespace game::UI::Components {

/// A member on the page of all members, whose role the creator can change here.
class GuildGroupMemberElement : public GuildMemberElement {
public:
    GuildGroupMemberElement();
    void Bind(const std::shared_ptr<GuildMembership>& member, bool canChangeRole);

private:
    void ShowRole(bool canChangeRole);
    void ChangeRole(int role);

    std::shared_ptr<GuildMembership> guildMembership_;
    int firstRole_ = 0; // the first one in the list
    engine::DropDown& playerRole_;
    engine::Label& playerPoints_;
    engine::Label& playerDonate_;
    engine::Label& playerLastEnteredData_;
};

} // namespace game::UI::Components
