#include "game/guild/ui/GuildInvitePanel.h"

#include "engine/scene/Scene.h"
#include "engine/storage/Preferences.h"
#include "game/core/Shortcuts.h"
#include "game/guild/GuildSystem.h"
#include "game/platform/StoredData.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/FloaterSystem.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game::UI::UIWindows::Scripts {
namespace {

constexpr double kFade = 0.1;
constexpr double kRepeated = 5; // seconds: one guild doesn't ask more often
constexpr double kLeaving = 3;
constexpr double kDoubleClick = 0.5;

} // namespace

GuildInvitePanel::GuildInvitePanel(engine::Element& root) : PopupView(root, "guild-invite-shade", kFade) {}

void GuildInvitePanel::RegisterCallbacks() {
    PopupView::RegisterCallbacks();
    yesButton->OnClick(this, [this] { Accept(); });
    for (engine::Button* button : {noButton.Get(), okButton.Get()})
        button->OnClick(this, [this] { HideElements(); });
    disableInvites->OnChange(
        this, [this] { DevicePreferences().SetInt(kPreference, disableInvites->Value() ? 1 : 0); });
}

void GuildInvitePanel::Created() {
    invited_ = GuildSystem::Instance()->OnInvited.Connect(
        [this](const std::string& message, int guildId) { ShowInvitation(message, guildId); });
}

void GuildInvitePanel::ShowInvitation(const std::string& message, int guildId) {
    // The older interface has no such choice.
    if (!FloaterSystem::Settings().HasOlderWindows() && DevicePreferences().GetInt(kPreference) != 0)
        return;
    const double now = engine::Scene::Current()->GetClock().Time();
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
    const bool isInvitation = kind == Kind::Invitation;
    UIManager::Instance()->ShowPopup(*this);
    title->SetText(LocalText("Guild"));
    messageLabel->SetText(message);
    yesButton->SetText(LocalText(isInvitation ? "Join" : "Yes"));
    noButton->SetText(LocalText(isInvitation ? "Refuse" : "No"));
    okButton->SetText(LocalText("OK"));
    disableInvites->SetText(LocalText("DontShowInvitesAnymore"));
    disableInvites->SetValueWithoutNotify(DevicePreferences().GetInt(kPreference) != 0);
    disableInvites->SetDisplay(engine::DisplayIf(isInvitation));
    for (engine::Button* button : {yesButton.Get(), noButton.Get()})
        button->SetDisplay(engine::DisplayIf(kind != Kind::Message));
    okButton->SetDisplay(engine::DisplayIf(kind == Kind::Message));
}

void GuildInvitePanel::Hide() {
    PopupView::Hide();
    if (auto* manager = UIManager::Instance())
        manager->PopupClosed();
}

/// Who has a guild is asked before he leaves it for another.
void GuildInvitePanel::Accept() {
    const double now = engine::Scene::Current()->GetClock().Time();
    if (kind_ == Kind::Message || (kind_ == Kind::LeavingQuestion && now - questionTime_ < kDoubleClick))
        return; // the second click of two
    if (kind_ == Kind::LeavingQuestion || Saved().GuildId == -1)
        return Join();
    PlaySound("uiclick");
    questionTime_ = now;
    Tell(Kind::LeavingQuestion,
         messageLabel->Text() + "\n\n" +
             LocalText("Are you sure you want to leave your current guild to join this one?"));
}

void GuildInvitePanel::Join() {
    HideElements();
    kind_ = Kind::Message;
    // Another invitation may come while the player leaves the old guild.
    const int guildId = lastInviteGuildId_;
    const auto join = [guildId] { GuildSystem::Instance()->JoinGuild(guildId); };
    if (Saved().GuildId == -1)
        return join();
    LocalPlayer().Guild().Leave();
    UtilsUI::CallMethodAfterDelay(join, kLeaving);
}

} // namespace game::UI::UIWindows::Scripts
