#pragma once

#include "engine/ui/ProgressBar.h"
#include "game/guild/ui/GuildMemberElement.h"

namespace game::UI::Components {

/// How much of the guild's work on its challenge a member has done.
class GuildProgressMemberElement : public GuildMemberElement {
public:
    GuildProgressMemberElement();
    /// `total`: what the whole guild has done.
    void Bind(const GuildMembership& member, float total);

private:
    engine::ProgressBar& playerProgressBar_;
};

} // namespace game::UI::Components
