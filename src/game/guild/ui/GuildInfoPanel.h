/*
 * Declares the card of one guild, the player's own or a foreign one. The panel keeps the guild by
 * value, and what it displays, joins, reports or asks for again refers to that copy. Its layout
 * also holds two overlays, one for reports and one for confirming, which are shown and hidden
 * apart from the card itself.
 */
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/ListView.h"
#include "engine/ui/Ref.h"
#include "game/Namespaces.h"
#include "game/guild/Guild.h"
#include "game/guild/GuildSystem.h"
#include "game/guild/ui/GuildFlagElement.h"
#include "game/guild/ui/GuildPanel.h"

namespace game::UI::UIWindows::Scripts {

/// A guild's card: flag, facts, members. From here players join it, leave their own, or report bad texts.
class GuildInfoPanel : public GuildPanel {
public:
    explicit GuildInfoPanel(engine::Element& root);

    // Takes a copy, so the caller's guild may change or go away afterwards. Call it again to show
    // newer data.
    void ShowGuild(const Guild& guild);
    /// Or was, when it was shown.
    [[nodiscard]] bool IsOwnGuild() const { return leaveButton->IsDisplayed(); }
    /// For what has changed in the guild shown.
    void AskAgain() const { GuildSystem::GetGuildInfo(currentGuildInfo_.Id); }
    // Closes open questions as well.
    void Hide() override;
    void Refresh() override;

private:
    // What the player agrees to with Yes: leaving for good, or giving up the present guild for the
    // one shown.
    enum class Purpose { Leave, JoinAnother };

    void RegisterCallbacks();
    void OnJoinButtonClicked();
    void Join();
    // Closes both overlays; neither question is answered by it.
    void CloseQuestions();
    void AskToLeave(Purpose purpose);
    void OnLeaveGuildConfirmed();
    void SendReport(GuildSystem::ReportReason reason);
    void SetupJoinButton();

    // The member rows are drawn from this too, so change it together with a refresh of the list.
    Guild currentGuildInfo_;
    // Valid while the confirmation is open; AskToLeave() sets it each time.
    Purpose purpose_ = Purpose::Leave;

    // The references below are bound by the constructor through Bind(), and their names must match
    // the layout.
    engine::Ref<Components::GuildFlagElement> flag{this, "guild-guild-info-flag"};
    engine::Ref<engine::Label> name{this, "guild-guild-info-name"};
    engine::Ref<engine::Label> dailyMessage{this, "guild-guild-info-daily-message"};
    engine::Ref<engine::Label> dataTitle{this, "guild-guild-info-data-title"};
    engine::Ref<engine::Label> accessTitle{this, "guild-guild-info-element-access-title"};
    engine::Ref<engine::Label> accessValue{this, "guild-guild-info-element-access-value"};
    engine::Ref<engine::Label> rankTitle{this, "guild-guild-info-element-rank-title"};
    engine::Ref<engine::Label> rankValue{this, "guild-guild-info-element-rank-value"};
    engine::Ref<engine::Label> descriptionTitle{this, "guild-guild-info-element-description-title"};
    engine::Ref<engine::Label> descriptionValue{this, "guild-guild-info-element-description-value"};
    engine::Ref<engine::Label> stats{this, "guild-guild-info-stats-text"};
    engine::Ref<engine::Button> joinButton{this, "guild-guild-info-join-btn"};
    // Its display is also the answer of IsOwnGuild(), so hiding it for another reason would change
    // that answer.
    engine::Ref<engine::Button> leaveButton{this, "guild-guild-info-leave-btn"};
    engine::Ref<engine::ListView> players{this, "guild-guild-info-players-list"};
    engine::Ref<engine::Button> reportButton{this, "guild-guild-info-report-btn"};
    engine::Ref<engine::Element> reportPanel{this, "guild-guild-info-report-panel-bg"};
    engine::Ref<engine::Button> reportTitle{this, "guild-guild-info-report-title-btn"};
    engine::Ref<engine::Button> reportDailyMessage{this, "guild-guild-info-report-daily-message-btn"};
    engine::Ref<engine::Button> reportDescription{this, "guild-guild-info-report-description-btn"};
    // Covers the card while the question is open, and a click on it counts as a way out.
    engine::Ref<engine::Element> confirmation{this, "guild-leave-confirmation-panel-bg"};
    engine::Ref<engine::Label> confirmationMessage{this, "guild-leave-confirmation-message"};
    engine::Ref<engine::Button> confirmationYes{this, "guild-leave-confirmation-yes"};
    engine::Ref<engine::Button> confirmationNo{this, "guild-leave-confirmation-no"};
};

} // namespace game::UI::UIWindows::Scripts
