/*
 * Fills a guild's card and handles joining, leaving and reporting from it. ShowGuild() stores a
 * copy of the guild, and Refresh() writes the texts, buttons and member rows from that copy.
 * Leaving, and joining while in another guild, first pass through one shared confirmation, where
 * purpose_ remembers what a Yes will do. The saved guild id decides whether the card offers to
 * leave.
 */
#include "game/guild/ui/GuildInfoPanel.h"

#include "engine/base/Text.h"
#include "game/core/Shortcuts.h"
#include "game/guild/ui/GuildMemberElement.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game::UI::UIWindows::Scripts {
namespace {

using engine::text::EscapeMarkup;

// The value of the saved guild id for a player without a guild.
constexpr int kNoGuild = -1;

std::string Fact(const char* key, const std::string& value) {
    return LocalText(key) + ": " + value;
}

} // namespace

GuildInfoPanel::GuildInfoPanel(engine::Element& root) : GuildPanel(root) {
    Bind(root);
    // Both functions read currentGuildInfo_ when they're called, so after a change of guild a
    // refresh of the list is enough.
    players->SetRows<Components::GuildLeaderboardPlayerElement>(
        [this] { return static_cast<int>(currentGuildInfo_.Memberships.size()); },
        [this](auto& row, int index) {
            row.Bind(*currentGuildInfo_.Memberships.at(static_cast<std::size_t>(index)));
        });
    RegisterCallbacks();
}

void GuildInfoPanel::RegisterCallbacks() {
    // Gives a button its sounds along with its action. The action is captured by copy, since the
    // parameter is gone by the time of the click.
    const auto bind = [this](engine::Button& button, auto action) {
        UtilsUI::PlayOnHover(button, *this);
        button.OnClick(this, [action] {
            PlaySound("uiclick");
            action();
        });
    };
    bind(*joinButton, [this] { OnJoinButtonClicked(); });
    bind(*leaveButton, [this] { AskToLeave(Purpose::Leave); });
    bind(*confirmationYes, [this] { OnLeaveGuildConfirmed(); });
    bind(*confirmationNo, [this] { confirmation->SetDisplay(engine::Display::None); });
    bind(*reportButton, [this] { reportPanel->SetDisplay(engine::Display::Flex); });
    using Reason = GuildSystem::ReportReason;
    bind(*reportTitle, [this] { SendReport(Reason::Name); });
    bind(*reportDailyMessage, [this] { SendReport(Reason::DailyMessage); });
    bind(*reportDescription, [this] { SendReport(Reason::Description); });
    // Clicking the shade around a question closes it without an answer.
    for (engine::Element* shade : {confirmation.Get(), reportPanel.Get()})
        shade->OnClick(this, [shade] { shade->SetDisplay(engine::Display::None); });
}

void GuildInfoPanel::ShowGuild(const Guild& guild) {
    // Compare before the copy is overwritten. New data for the same guild leaves an open question
    // standing.
    if (guild.Id != currentGuildInfo_.Id)
        CloseQuestions(); // they were about the other one
    currentGuildInfo_ = guild;
    // Just on opening: an update of a card in view must neither move the player's scroll position
    // nor re-enable a Join button that was already used.
    if (!IsShown()) {
        joinButton->SetEnabled(true);
        UtilsUI::ScrollToTop(Root());
    }
    Show();
}

void GuildInfoPanel::Hide() {
    GuildPanel::Hide();
    // Otherwise an old question would still be there when the card opens for the same guild again.
    CloseQuestions();
}

void GuildInfoPanel::CloseQuestions() {
    confirmation->SetDisplay(engine::Display::None);
    reportPanel->SetDisplay(engine::Display::None);
}

void GuildInfoPanel::Refresh() {
    const Guild& guild = currentGuildInfo_;
    const auto text = LocalText;
    flag->SetFlag(guild.Flag);
    // Players write these texts, so markup in them is shown as plain characters instead of being
    // applied.
    name->SetText(EscapeMarkup(guild.Name));
    dailyMessage->SetText(EscapeMarkup(guild.DailyMessage));
    dataTitle->SetText(text("Guild Data"));
    accessTitle->SetText(UpperText("Access"));
    accessValue->SetText(
        GuildSystem::Instance()->TranslatedInviteTypesText.at(static_cast<std::size_t>(guild.InviteType)));
    rankTitle->SetText(UpperText("Required Level"));
    // The level is shown as 0 for a guild that takes members by invitation alone, whatever its
    // stored rank.
    rankValue->SetText(std::to_string(guild.InviteType == GuildInviteType::InviteOnly ? 0 : guild.Rank));
    descriptionTitle->SetText(UpperText("Description"));
    descriptionValue->SetText(EscapeMarkup(guild.Description));
    // Three lines in one label; 12 members with room for 50 end it with "12/50".
    stats->SetText(Fact("Place", std::to_string(guild.Place)) + "\n" +
                   Fact("Percentile", std::to_string(guild.Percentile)) + "\n" +
                   Fact("Composition",
                        std::to_string(guild.Memberships.size()) + "/" + std::to_string(guild.MaxPlayers)));
    joinButton->SetText(text("Join"));
    leaveButton->SetText(text("Leave Guild"));
    reportTitle->SetText(UpperText("Report a title"));
    reportDailyMessage->SetText(UpperText("Report a dailymessage"));
    reportDescription->SetText(UpperText("Report a description"));
    confirmationYes->SetText(text("Yes"));
    confirmationNo->SetText(text("No"));
    SetupJoinButton();
    players->Refresh();
}

void GuildInfoPanel::SetupJoinButton() {
    const Guild& guild = currentGuildInfo_;
    const bool isOwn = guild.Id == Saved().GuildId;
    // At most one of the two buttons is displayed, and neither for a foreign guild that isn't open
    // to the player's level.
    joinButton->SetDisplay(engine::DisplayIf(!isOwn && guild.IsOpenTo(LocalPlayer().Level())));
    leaveButton->SetDisplay(engine::DisplayIf(isOwn));
}

void GuildInfoPanel::OnJoinButtonClicked() {
    // A player in a guild is asked first, and Join() then runs from OnLeaveGuildConfirmed().
    if (Saved().GuildId != kNoGuild)
        return AskToLeave(Purpose::JoinAnother);
    // Against a second click while the first request is under way. ShowGuild() enables it again
    // when the card is next opened.
    joinButton->SetEnabled(false);
    Join();
}

void GuildInfoPanel::Join() {
    // The answer leads to the new guild's home page, or shows here why it doesn't.
    GuildSystem::Instance()->Change.Begin(currentGuildInfo_.Id, GuildChange::By::Itself);
    OrvexSDK::Analytics()->ReachGoal("JoinGuildFromInfoPanel");
}

void GuildInfoPanel::AskToLeave(Purpose purpose) {
    // Yes has one handler for both questions, so the purpose must be stored before the question
    // appears.
    purpose_ = purpose;
    confirmationMessage->SetText(LocalText(
        purpose == Purpose::Leave ? "Are you sure you want to leave your guild?"
                                  : "Are you sure you want to leave your current guild to join this one?"));
    confirmation->SetDisplay(engine::Display::Flex);
}

void GuildInfoPanel::OnLeaveGuildConfirmed() {
    confirmation->SetDisplay(engine::Display::None);
    // The old guild isn't left from here: the change of guild begins directly, and Leave() below
    // is for leaving without a new one.
    if (purpose_ == Purpose::JoinAnother)
        return Join();
    LocalPlayer().Guild().Leave();
    OrvexSDK::Analytics()->ReachGoal("LeaveGuildFromInfoPanel");
}

void GuildInfoPanel::SendReport(GuildSystem::ReportReason reason) {
    // The guild goes along with the reason, so the report concerns the texts as this card holds
    // them.
    GuildSystem::SendReport(currentGuildInfo_, reason);
    reportPanel->SetDisplay(engine::Display::None);
}

} // namespace game::UI::UIWindows::Scripts
