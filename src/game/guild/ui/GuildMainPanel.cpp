/*
 * Fills the guild's home page from the local player's guild record and turns its titles and task
 * slots into ways to other pages. The constructor wires the clicks and tells the three lists how
 * to fetch rows, and Refresh later writes the texts and makes the lists fetch again. Page changes
 * go through panels_, so this page keeps no record of which tab is open.
 */
#include "game/guild/ui/GuildMainPanel.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/guild/ui/GuildMemberElement.h"
#include "game/guild/ui/GuildMessageElement.h"
#include "game/guild/ui/GuildPanels.h"
#include "game/guild/ui/GuildTier.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game::UI::UIWindows::Scripts {
namespace {

constexpr const char* kLeadsOn = " ↗";

/// The ring goes round once for each 25 percentiles.
float RingOf(int percentile) {
    // If the type is 1 and the percentile 40, the ring shows (40 - 25) / 25 * 100 = 60 percent.
    // The enum's value must therefore count the steps of 25 from zero.
    const auto tier = static_cast<int>(GuildSystem::GetPercentileType(percentile));
    // The cast comes before the division, as integers would lose the fraction.
    return static_cast<float>(percentile - tier * 25) / 25 * 100;
}

} // namespace

GuildMainPanel::GuildMainPanel(GuildPanels& panels, engine::Element& root)
    : GuildPanel(root), panels_(panels),
      challenge_(root), slots_{GuildTaskSlot(*root.Find("guild-main-task-1"), 0),
                               GuildTaskSlot(*root.Find("guild-main-task-2"), 1)} {
    // Has to come before the Ref members are dereferenced below.
    Bind(root);
    const auto leadTo = [this](engine::Element& element, GuildPanels::Tab tab) {
        // The handler copies tab and this, since leadTo and its parameters are gone by the time of
        // a click.
        element.OnClick(this, [this, tab] { panels_.ClickTab(tab); });
    };
    leadTo(*rankTitle, GuildPanels::Leaderboard);
    leadTo(*memberCount, GuildPanels::Composition);
    leadTo(*tasksTitle, GuildPanels::Tasks);
    leadTo(challenge_.Title(), GuildPanels::Progression);
    rewardButton->OnClick(this, [this] {
        PlaySound("uiclick");
        panels_.ShowRewards();
    });
    for (std::size_t i = 0; i < slots_.size(); ++i)
        slots_[i].Root().OnClick(this, [this, i] { ClickSlot(i); });
    MakeLists();
}

void GuildMainPanel::MakeLists() {
    // Returns a reference to the element, so no entry is copied. The row callbacks capture this
    // helper by value because they outlive the function.
    const auto at = [](const auto& list, int index) -> const auto& {
        return list.at(static_cast<std::size_t>(index));
    };
    // Callbacks ask for the guild each time and keep no reference to it, so a refresh reads the
    // current record.
    members->SetRows<Components::GuildMainMemberElement>(
        [] { return static_cast<int>(LocalPlayer().Guild().Memberships.size()); },
        [at](auto& row, int index) { row.Bind(*at(LocalPlayer().Guild().Memberships, index)); });
    messages->SetRows<Components::GuildMessageElement>(
        [] { return static_cast<int>(LocalPlayer().Guild().LastMessages.size()); },
        [at](auto& row, int index) { row.Bind(at(LocalPlayer().Guild().LastMessages, index)); });
    leaderboard->SetRows<Components::GuildMainLeaderboardElement>(
        [] { return static_cast<int>(LocalPlayer().Guild().SortedByPointsMemberships.size()); },
        [at](auto& row, int index) {
            // Places count from 1: the row at index 0 shows 1.
            row.Bind(*at(LocalPlayer().Guild().SortedByPointsMemberships, index), index + 1);
        });
}

void GuildMainPanel::ClickSlot(std::size_t slot) {
    // An empty slot that isn't open leads to the VIP shop. A filled slot, or an empty open one,
    // leads to the tasks page.
    if (slots_[slot].IsEmpty() && !GuildTasks::IsOpen(slot)) {
        PlaySound("uiclick");
        return GuildPanels::OpenVipShop();
    }
    // ClickTab plays the click sound itself, so it is played above only for the shop.
    panels_.ClickTab(GuildPanels::Tasks);
}

void GuildMainPanel::Refresh() {
    // Everything below reads the guild record, so this check must stay first. Until the record
    // comes, the old contents remain.
    if (!GuildSystem::IsPlayerInGuild())
        return; // its record is on the way
    const auto& guild = LocalPlayer().Guild();
    UpdateGuildRankPanel();
    // With 12 members and 20 places the numbers read 12/20.
    memberCount->SetText(UpperText("Members") + ": " + std::to_string(guild.Memberships.size()) + "/" +
                         std::to_string(guild.MaxPlayers) + kLeadsOn);
    tasksTitle->SetText(UpperText("My Assignments") + kLeadsOn);
    messagesTitle->SetText(UpperText("Guild Feed"));
    leaderboardTitle->SetText(UpperText("Leaderboard"));
    for (auto& slot : slots_)
        slot.Show();
    challenge_.Show(kLeadsOn);
    // The lists fetch their rows again only here, so a new list has to be added to this line as
    // well.
    for (engine::ListView* list : {members.Get(), messages.Get(), leaderboard.Get()})
        list->Refresh();
}

// Needs the guild record, which Refresh has checked for. One percentile picks the emblem, the
// tier's name and the ring's filling, so these change together.
void GuildMainPanel::UpdateGuildRankPanel() {
    const auto& guild = LocalPlayer().Guild();
    const GuildTier& tier = GuildTier::Of(guild.Percentile);
    rankTitle->SetText(UpperText("Guild Rank") + kLeadsOn);
    rankProgress->SetProgress(RingOf(guild.Percentile));
    rankImage->SetBackgroundImage(AssetsSystem::Instance()->GetGuildRankEmblemSpriteByName(tier.emblem));
    rankName->SetText(UpperText(tier.name));
    place->SetText(LocalText("Place") + ": " + std::to_string(guild.Place));
    percentile->SetText(LocalText("Percentile") + ": " + std::to_string(guild.Percentile));
    rewardButton->SetText(UpperText("Rewards"));
}

} // namespace game::UI::UIWindows::Scripts
