#pragma once

#include "engine/ui/Label.h"
#include "game/guild/GuildMap.h"
#include "game/guild/ui/GuildFlagElement.h"

namespace game::UI::UIWindows::Scripts::Components {

/// A guild's place in the tournament for a water: for the list beside the travel map.
class GMapLeaderboardElement : public engine::Element {
public:
    GMapLeaderboardElement();

    /// `place` counts from 0.
    void Bind(int place, const GuildMap::GMapLocationData& location, bool isWeekly);

private:
    engine::Label& place_;
    GuildFlagElement& flag_;
    engine::Label& guildName_;
    engine::Label& points_;
};

} // namespace game::UI::UIWindows::Scripts::Components
