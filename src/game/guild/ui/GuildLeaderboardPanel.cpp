/*
 * Lists the guilds held by GuildSystem, reading them anew for each row, and refreshes when a new
 * leaderboard is received.
 */
#include "game/guild/ui/GuildLeaderboardPanel.h"

#include "game/guild/GuildSystem.h"
#include "game/guild/ui/GuildLeaderboardDataElement.h"

namespace game::UI::UIWindows::Scripts {

GuildLeaderboardPanel::GuildLeaderboardPanel(engine::Element& root) : GuildPanel(root) {
    Bind(root);
    list->SetRows<Components::GuildLeaderboardDataElement>(
        [] { return static_cast<int>(GuildSystem::Instance()->Leaderboard.size()); },
        [](auto& row, int index) {
            row.Bind(GuildSystem::Instance()->Leaderboard.at(static_cast<std::size_t>(index)));
        });
    received_ = GuildSystem::Instance()->OnLeaderBoardReceived.Connect([this] { Refresh(); });
}

void GuildLeaderboardPanel::Refresh() {
    // A hidden page can skip this, since GuildPanel::Show refreshes it anyway.
    if (IsShown())
        list->Refresh();
}

} // namespace game::UI::UIWindows::Scripts
