#pragma once

#include "engine/ui/ListView.h"
#include "game/Namespaces.h"
#include "game/guild/Guild.h"
#include "game/guild/ui/GuildChallengeCard.h"
#include "game/guild/ui/GuildPanel.h"

#include <memory>
#include <vector>

namespace game::UI::UIWindows::Scripts {

/// The week's challenge and who has done how much for it.
class GuildProgressionPanel : public GuildPanel {
public:
    explicit GuildProgressionPanel(engine::Element& root);
    void Refresh() override;

private:
    std::vector<std::shared_ptr<GuildMembership>> contributors_; // who did most comes first
    GuildChallengeCard challenge_;
    engine::Ref<engine::Label> playersTitle{this, "gccp-progression-players-title"};
    engine::Ref<engine::ListView> players{this, "guild-weekly-task-player-progressions-listview"};
};

} // namespace game::UI::UIWindows::Scripts
