#pragma once

#include "game/guild/ui/GuildFlagElement.h"

namespace game::UI::UIWindows::Scripts::Components {

/// The flag over a water, or over a whole base, that a guild owns on the travel map.
class GMapFlagElement : public GuildFlagElement {
public:
    GMapFlagElement() { AddClass("gmap-flag"); }

    using GuildFlagElement::SetFlag;
    void SetFlag(const GuildLeaderboardData& guild) { SetFlag(guild.Flag); }
};

} // namespace game::UI::UIWindows::Scripts::Components
