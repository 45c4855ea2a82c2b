/*
 * Shows the weekly challenge and, below it in the code's order of work, the members who have
 * contributed to it. Refresh copies their memberships into contributors_, sorts them and then
 * refreshes the list, whose callbacks read the row count and the members back from that same
 * vector. The vector must therefore be complete before the list refreshes.
 */
#include "game/guild/ui/GuildProgressionPanel.h"

#include "game/core/Shortcuts.h"
#include "game/guild/ui/GuildProgressMemberElement.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>
#include <iterator>

namespace game::UI::UIWindows::Scripts {

GuildProgressionPanel::GuildProgressionPanel(engine::Element& root) : GuildPanel(root), challenge_(root) {
    Bind(root);
    players->SetRows<Components::GuildProgressMemberElement>(
        [this] { return static_cast<int>(contributors_.size()); },
        [this](auto& row, int index) {
            // The total is read when a row is bound; without a weekly task it is 0 and the row
            // shows 0%.
            const auto& task = LocalPlayer().Guild().WeeklyTask;
            row.Bind(*contributors_.at(static_cast<std::size_t>(index)), task ? task->CurrentValue : 0);
        });
}

void GuildProgressionPanel::Refresh() {
    challenge_.Show();
    playersTitle->SetText(UpperText("Players contribution to the completion of the task"));
    contributors_.clear();
    const auto& members = LocalPlayer().Guild().Memberships;
    std::copy_if(members.begin(), members.end(), std::back_inserter(contributors_),
                 [](const auto& member) { return member->WeeklyTaskProgression > 0; });
    // A stable sort keeps members with equal progress in the order of the guild's own list.
    std::stable_sort(contributors_.begin(), contributors_.end(), [](const auto& a, const auto& b) {
        return a->WeeklyTaskProgression > b->WeeklyTaskProgression;
    });
    players->Refresh();
}

} // namespace game::UI::UIWindows::Scripts
