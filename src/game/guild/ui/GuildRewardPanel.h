#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Ref.h"
#include "game/Namespaces.h"
#include "game/guild/ui/GuildPanel.h"

namespace game::UI::UIWindows::Scripts {

/// What members get in guilds of each tier.
class GuildRewardPanel : public GuildPanel {
public:
    explicit GuildRewardPanel(engine::Element& root);
    void Refresh() override;

private:
    engine::RefList<engine::Element> rewards{this, "guild-reward-element"};
};

} // namespace game::UI::UIWindows::Scripts
