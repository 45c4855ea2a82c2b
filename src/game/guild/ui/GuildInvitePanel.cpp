/*
 * Shows invitations to a guild in a popup and carries out the answer. An invitation arrives
 * through OnInvited, is filtered by tutorial, preference and repetition, and goes to Tell(), which
 * sets up texts and buttons for its kind. Accept() then begins the change of guild, or first turns
 * the popup into a question when the player would leave another guild. kind_, lastInviteGuildId_
 * and toldTime_ carry the state from one step to the next.
 */
#include "game/guild/ui/GuildInvitePanel.h"

#include "engine/scene/Scene.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/Panel.h"
#include "game/core/Shortcuts.h"
#include "game/guild/GuildSystem.h"
#include "game/net/Cloud.h"
#include "game/platform/StoredData.h"
#include "game/world/FloaterSystem.h"

namespace game::UI::UIWindows::Scripts {
namespace {

constexpr double kFade = 0.1;
constexpr double kRepeated = 5; // seconds: one guild doesn't ask more often
constexpr double kSeen = 0.4;   // a click before was meant for what stood there earlier

} // namespace

GuildInvitePanel::GuildInvitePanel(engine::Element& root) : PopupView(root, "guild-invite-shade", kFade) {}

void GuildInvitePanel::RegisterCallbacks() {
    PopupView::RegisterCallbacks();
    yesButton->OnClick(this, [this] { Accept(); });
    // Refusing just closes the popup; no answer is sent.
    for (engine::Button* button : {noButton.Get(), okButton.Get()})
        button->OnClick(this, [this] { HideElements(); });
    disableInvites->OnChange(
        this, [this] { DevicePreferences().SetInt(kPreference, disableInvites->Value() ? 1 : 0); });
}

void GuildInvitePanel::Created() {
    MoveOverAllWindows();
    // Before what lies below, and without the focus: the player may be typing.
    engine::Panel::Current()->Root().On<engine::KeyDownEvent>(
        {this, "escape"},
        [this](engine::KeyDownEvent& event) {
            if (event.key != engine::Key::Escape || !Root().IsShown())
                return;
            // Whatever lies below would otherwise react to the same key press.
            event.StopPropagation();
            HideElements();
        },
        engine::Phase::Capture);
    auto& system = *GuildSystem::Instance();
    connections_ += system.OnInvited.Connect(
        [this](const std::string& message, int guildId) { ShowInvitation(message, guildId); });
    connections_ += system.Change.OnFailed.Connect([this](GuildChange::By by) {
        // A late failure mustn't replace an invitation or question that the player still has to
        // answer.
        const bool isAsking = !IsHidden() && kind_ != Kind::Message;
        if (by == GuildChange::By::Invitation && !isAsking)
            ShowMessage(LocalText("This guild can't take you in any more."));
    });
    // Who starts over learns anew.
    connections_ += Cloud::Instance()->OnPlayerDataReceived.Connect([this] {
        if (!Saved().TutorialCompleted)
            Hide();
    });
}

void GuildInvitePanel::ShowInvitation(const std::string& message, int guildId) {
    if (!Saved().TutorialCompleted)
        return; // the lesson waits for clicks elsewhere; the server asks again afterwards
    // The older interface has no such choice.
    if (!FloaterSystem::Settings().HasOlderWindows() && DevicePreferences().GetInt(kPreference) != 0)
        return;
    if (kind_ == Kind::LeavingQuestion && guildId == lastInviteGuildId_ && !IsHidden())
        return; // the player is about to answer
    const double now = engine::Scene::Current()->GetClock().Time();
    // Turned away, a repeat doesn't renew lastInviteTime_. Shown at second 10, the same guild is
    // refused at 14 and shown again at 16.
    if (guildId == lastInviteGuildId_ && now - lastInviteTime_ <= kRepeated)
        return Hide();
    lastInviteGuildId_ = guildId;
    lastInviteTime_ = now;
    Tell(Kind::Invitation, message);
}

void GuildInvitePanel::ShowMessage(const std::string& message) {
    Tell(Kind::Message, message);
}

void GuildInvitePanel::Tell(Kind kind, const std::string& message) {
    kind_ = kind;
    // Restarts the wait of kSeen for each new content, including the step from invitation to
    // leaving question.
    toldTime_ = engine::Scene::Current()->GetClock().Time();
    const bool isInvitation = kind == Kind::Invitation;
    Show();
    title->SetText(LocalText("Guild"));
    messageLabel->SetText(message);
    yesButton->SetText(LocalText(isInvitation ? "Join" : "Yes"));
    noButton->SetText(LocalText(isInvitation ? "Refuse" : "No"));
    okButton->SetText(LocalText("OK"));
    disableInvites->SetText(LocalText("DontShowInvitesAnymore"));
    // Shows the stored choice without the handler writing it back.
    disableInvites->SetValueWithoutNotify(DevicePreferences().GetInt(kPreference) != 0);
    disableInvites->SetDisplay(engine::DisplayIf(isInvitation));
    for (engine::Button* button : {yesButton.Get(), noButton.Get()})
        button->SetDisplay(engine::DisplayIf(kind != Kind::Message));
    okButton->SetDisplay(engine::DisplayIf(kind == Kind::Message));
}

/// Who has a guild is asked before he leaves it for another.
void GuildInvitePanel::Accept() {
    // For a popup filled at 20.0, a click at 20.3 is ignored and one at 20.5 counts. So a double
    // click on Join can't confirm the leaving question too.
    if (kind_ == Kind::Message || engine::Scene::Current()->GetClock().Time() - toldTime_ < kSeen)
        return;
    const int own = Saved().GuildId;
    // No question without a guild (-1) or when the invitation is to the player's own.
    if (kind_ == Kind::Invitation && own != -1 && own != lastInviteGuildId_) {
        PlaySound("uiclick");
        // The invitation's text stays above the question, and lastInviteGuildId_ still names the
        // guild to join.
        return Tell(Kind::LeavingQuestion,
                    messageLabel->Text() + "\n\n" +
                        LocalText("Are you sure you want to leave your current guild to join this one?"));
    }
    HideElements();
    // Marks the question as answered: another click on Yes ends at the first check, and a failure
    // of this change may show its message.
    kind_ = Kind::Message;
    GuildSystem::Instance()->Change.Begin(lastInviteGuildId_, GuildChange::By::Invitation);
}

} // namespace game::UI::UIWindows::Scripts
