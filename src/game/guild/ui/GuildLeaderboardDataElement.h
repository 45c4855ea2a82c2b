#pragma once

#include "engine/ui/Label.h"
#include "game/Namespaces.h"
#include "game/guild/Guild.h"
#include "game/guild/ui/GuildFlagElement.h"

namespace game::UI::Components {

/// A guild's place among all guilds. A click asks for its card.
class GuildLeaderboardDataElement : public engine::Element {
public:
    GuildLeaderboardDataElement();
    void Bind(const GuildLeaderboardData& guild);

private:
    int id_ = 0;
    engine::Label& guildPosition_;
    GuildFlagElement& guildFlagImg_;
    engine::Label& guildName_;
    engine::Label& guildLevel_;
    engine::Label& guildPoints_;
    engine::Label& guildPlayerActivity_;
    engine::Label& guildPercentile_;
};

} // namespace game::UI::Components
