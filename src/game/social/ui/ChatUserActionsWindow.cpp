/*
 * Opens a list of actions for one picked player at the pointer and carries out the one that is
 * clicked. ShowInChat and ShowNotInChat store the player and a flag, then call Show, which
 * rebuilds the rows from Actions; a click passes the row's key to Run. The profile is opened
 * directly, while the other actions are raised as events with the stored player.
 */
#include "game/social/ui/ChatUserActionsWindow.h"

#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/profile/ui/ProfileWindow.h"
#include "game/social/PlayerActions.h"
#include "game/social/ui/AdminCommandWindow.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/ui/framework/WindowSet.h"

#include <algorithm>

namespace game::Windows {
namespace {

constexpr const char* kProfile = "Profile";
constexpr const char* kMention = "Mention";
constexpr const char* kInvite = "Invite to guild";
constexpr const char* kDisableChat = "Disable Chat";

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

// Called from FindElements once the window element is set, since both steps here go through
// Window().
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
    // Emptied first, so that no name or platform id of the player picked before stays beside the
    // new id.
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
        // The label shows the translated text but keeps the untranslated key as its name; Run
        // compares keys, so the language has no effect on it.
        label.name = action;
        label.OnClick(this, [this, action] { Run(action); });
    }
    // Whole within the screen, wherever the pointer is.
    auto& panel = *engine::Panel::Current();
    // The rows were only just added, so the list must be laid out before its width and height are
    // read below.
    panel.ForceLayout();
    const auto pointer = Window()->ToLocal(panel.FromScreen(Utils::GetUIMousePosition()));
    // With a window 1000 wide, a list 200 wide and the pointer at 950, the limit is 800 and the
    // list starts there. The inner max keeps the limit from going below 0 when the list is wider
    // than the window, as clamp needs its upper bound not to be under the lower one.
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
    if (PlayerActions::CanInvite(player_))
        actions.emplace_back(kInvite);
    if (PlayerActions::CanMute())
        actions.emplace_back(kDisableChat);
    return actions;
}

void ChatUserActionsWindow::Run(const std::string& action) {
    if (action == kProfile) {
        // Without a profile id nothing opens.
        if (const auto id = PlayerActions::ProfileId(player_))
            ProfileWindow::ShowPlayer(*id);
    } else if (action == kMention)
        OnMention(player_);
    else if (action == kInvite)
        OnInviteToGuild(player_);
    else
        OnDisableChat(player_);
}

} // namespace game::Windows
