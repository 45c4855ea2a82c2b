#include "game/social/ui/ChatUserActionsWindow.h"

#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/guild/Guild.h"
#include "game/platform/ISaves.h"
#include "game/platform/IUser.h"
#include "game/platform/OrvexSDK.h"
#include "game/profile/ui/ProfileWindow.h"
#include "game/social/ui/AdminCommandWindow.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/ui/framework/WindowSet.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>
#include <charconv>

namespace game::Windows {
namespace {

constexpr const char* kProfile = "Profile";
constexpr const char* kMention = "Mention";
constexpr const char* kInvite = "Invite to guild";
constexpr const char* kDisableChat = "Disable Chat";

bool IsModerator() {
    const std::string& stored = Saved().UserUniqueId;
    const std::string& id = stored.empty() ? OrvexSDK::User()->Id : stored;
    const auto& game = *Game::Instance();
    const auto holds = [&id](const auto& ids) { return std::find(ids.begin(), ids.end(), id) != ids.end(); };
    return holds(game.DeveloperIds) || holds(game.ModeratorIds);
}

} // namespace

void ChatUserActionsWindow::Created(const WindowSet& others) {
    auto& mute = others.Get<AdminCommandWindow>();
    disableChat_ = OnDisableChat.Connect(
        [&mute](const PlayerLoc& player) { mute.Show(player.Name, player.PlayerPlatformId); });
}

void ChatUserActionsWindow::FindElements() {
    auto& root = Document().Root();
    Bind(root);
    SetWindow(root.Find("chat-user-actions-container"));
    RegisterCallbacks();
}

void ChatUserActionsWindow::RegisterCallbacks() {
    Hide();
    Window()->OnClick(this, [this] { Hide(); });
}

void ChatUserActionsWindow::ShowInChat(const PlayerLoc& player) {
    player_ = player;
    isInChat_ = true;
    Show();
}

void ChatUserActionsWindow::ShowNotInChat(const std::string& playerId) {
    player_ = {};
    player_.UniqueId = playerId;
    isInChat_ = false;
    Show();
}

void ChatUserActionsWindow::Show() {
    Window()->SetVisibility(engine::Visibility::Visible);
    list->Clear();
    for (const std::string& action : Actions()) {
        auto& label = list->Add<engine::Label>(LocalText(action), "player-action cursor-b");
        label.name = action;
        label.OnClick(this, [this, action] { Run(action); });
    }
    // Whole within the screen, wherever the pointer is.
    auto& panel = *engine::Panel::Current();
    panel.ForceLayout();
    const auto pointer = Window()->ToLocal(panel.FromScreen(Utils::GetUIMousePosition()));
    list->SetLeft(std::clamp(pointer.x, 0.0F, std::max(0.0F, Window()->LayoutWidth() - list->LayoutWidth())));
    list->SetTop(
        std::clamp(pointer.y, 0.0F, std::max(0.0F, Window()->LayoutHeight() - list->LayoutHeight())));
}

void ChatUserActionsWindow::Hide() {
    Window()->SetVisibility(engine::Visibility::Hidden);
}

std::vector<std::string> ChatUserActionsWindow::Actions() const {
    std::vector<std::string> actions{kProfile};
    if (!isInChat_)
        return actions;
    actions.emplace_back(kMention);
    if (CanInvite())
        actions.emplace_back(kInvite);
    if (IsModerator())
        actions.emplace_back(kDisableChat);
    return actions;
}

bool ChatUserActionsWindow::CanInvite() const {
    const auto& self = LocalPlayer();
    const Guild& guild = self.Guild();
    return self.IsInGuild() && player_.GuildId != guild.Id && player_.Name != self.Name() &&
           static_cast<int>(guild.Memberships.size()) < guild.MaxPlayers;
}

void ChatUserActionsWindow::Run(const std::string& action) {
    if (action == kProfile)
        OpenProfile();
    else if (action == kMention)
        OnMention(player_);
    else if (action == kInvite)
        OnInviteToGuild(player_);
    else
        OnDisableChat(player_);
}

void ChatUserActionsWindow::OpenProfile() const {
    const std::string& text = player_.UniqueId;
    std::int64_t id = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), id);
    if (text.empty() || error != std::errc{} || end != text.data() + text.size()) {
        engine::Log::Warning(text.empty() ? "[ChatOld] requestProfileId is empty - cannot get player data"
                                          : "[ChatOld] Failed to parse requestProfileId: " + text);
        return;
    }
    ProfileWindow::ShowPlayer(id);
}

} // namespace game::Windows
