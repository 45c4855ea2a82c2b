#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Label.h"
#include "engine/ui/ListView.h"
#include "engine/ui/Ref.h"
#include "game/Namespaces.h"
#include "game/guild/ui/GuildPanel.h"

namespace game::UI::UIWindows::Scripts {

/// All guilds, best first. Those without a guild choose one here.
class GuildLeaderboardPanel : public GuildPanel {
public:
    explicit GuildLeaderboardPanel(engine::Element& root);
    void Refresh() override;

private:
    engine::Connection received_;
    engine::Ref<engine::ListView> list{this, "guild-leaderboard-list"};
};

} // namespace game::UI::UIWindows::Scripts
