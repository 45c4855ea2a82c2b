/*
 * Declares the home page of the guild window, which shows parts of the guild record and sends
 * clicks on to GuildPanels. The task slots and the challenge card are objects of their own, built
 * from the same root, while the Ref members name the elements this class fills itself.
 */
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/ListView.h"
#include "game/Namespaces.h"
#include "game/guild/GuildTasks.h"
#include "game/guild/ui/GuildChallengeCard.h"
#include "game/guild/ui/GuildPanel.h"
#include "game/guild/ui/GuildTaskSlot.h"
#include "game/ui/components/RadialProgress.h"

#include <array>

namespace game::UI::UIWindows::Scripts {

// A declaration is enough here, as the header holds only a reference. The .cpp includes the full
// class.
class GuildPanels;

/// The guild at a glance: its rank, members, the player's tasks, news, challenge. Titles lead to the pages.
class GuildMainPanel : public GuildPanel {
public:
    GuildMainPanel(GuildPanels& panels, engine::Element& root);
    void Refresh() override;

private:
    void MakeLists();
    // The index serves both slots_ and GuildTasks::IsOpen, so the two must number slots alike.
    void ClickSlot(std::size_t slot);
    // Called from Refresh, once the guild record is known to exist.
    void UpdateGuildRankPanel();

    // Not owned. GuildPanels creates this page and passes itself in.
    GuildPanels& panels_;
    GuildChallengeCard challenge_;
    // The constructor gives the slots their elements and numbers, 0 and 1, in array order.
    std::array<GuildTaskSlot, GuildTasks::kSlots> slots_;

    // These names must match the layout's elements. The constructor calls Bind before using them.
    engine::Ref<engine::Label> rankTitle{this, "guild-main-p1-title-label"};
    engine::Ref<Components::RadialProgress> rankProgress{this, "guild-main-p1-rank-progress"};
    engine::Ref<engine::Element> rankImage{this, "guild-main-p1-rank-img"};
    engine::Ref<engine::Label> rankName{this, "guild-main-p1-rank-name-label"};
    engine::Ref<engine::Label> place{this, "guild-main-p1-rank-label"};
    engine::Ref<engine::Label> percentile{this, "guild-main-p1-percentile-label"};
    engine::Ref<engine::Button> rewardButton{this, "guild-main-p1-reward-btn"};
    engine::Ref<engine::Label> memberCount{this, "guild-main-p1-member-count-label"};
    engine::Ref<engine::ListView> members{this, "guild-main-p1-members-listview"};
    engine::Ref<engine::Label> tasksTitle{this, "guild-main-p2-1-title-label"};
    engine::Ref<engine::Label> messagesTitle{this, "guild-main-p2-2-title-label"};
    engine::Ref<engine::ListView> messages{this, "guild-main-p2-2-messages-listview"};
    engine::Ref<engine::Label> leaderboardTitle{this, "guild-main-p3-2-title-label"};
    engine::Ref<engine::ListView> leaderboard{this, "guild-main-p3-2-leaderboard-listview"};
};

} // namespace game::UI::UIWindows::Scripts
