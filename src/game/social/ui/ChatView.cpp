/*
 * Runs the main menu's chat popup: it shows one channel at a time, sends what is typed and offers
 * actions on a listed player. Tab clicks and reopening both go through SwitchChat, which sets
 * currentChat_ and then redraws from ChatSystem, where the history and player lists are kept.
 * Events from ChatSystem and GuildSystem trigger the same redraws, which do nothing while the view
 * is hidden, so Show has to catch up through Reopen. The actions panel works on selectedPlayer_, a
 * copy that is dropped when the panel closes.
 */
#include "game/social/ui/ChatView.h"

#include "engine/base/Text.h"
#include "engine/ui/LayoutDocument.h"
#include "engine/ui/Panel.h"
#include "game/core/NotificationSystem.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/guild/GuildSystem.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/PlatformHost.h"
#include "game/profile/SettingsSystem.h"
#include "game/profile/ui/ProfileWindow.h"
#include "game/social/ChatSystem.h"
#include "game/social/ModerationSystem.h"
#include "game/social/PlayerActions.h"
#include "game/social/ui/AdminCommandWindow.h"
#include "game/social/ui/ChatMessageItem.h"
#include "game/social/ui/ChatUserElement.h"
#include "game/social/ui/GuildInvitation.h"
#include "game/ui/framework/Screens.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Game.h"
#include "game/world/ui/MainMenuView.h"

#include <algorithm>

namespace game {
namespace {

constexpr double kFade = 0.05;
constexpr double kMenuReturns = 0.1;

int StoredFontSize() {
    return SettingsSystem::Get(SettingsSystem::kChatSize);
}

// The notification system may not exist, in which case there is no badge to clear.
void ClearBadge() {
    if (auto* badges = NotificationSystem::Instance())
        badges->ClearNotification(NotificationType::Chat);
}

} // namespace

// The line factory reads chatFontSize_ each time it makes an item, not once here, so lines made
// after the size changes get the new one.
ChatView::ChatView(engine::Element& root)
    : PopupView(root, "chat-view", kFade), chatFontSize_(StoredFontSize()),
      tabs_([this](ChatType channel) { SwitchChat(channel); }), messages_([this](const std::string& line) {
          return std::make_shared<ChatMessageItem>(line, chatFontSize_);
      }) {}

// Defined here, where AdminCommandWindow is a complete type; the header only declares it, and
// unique_ptr needs the full type to delete it.
ChatView::~ChatView() = default;

void ChatView::RegisterCallbacks() {
    PopupView::RegisterCallbacks();
    tabs_.FindElements(Root());
    outside->OnClick(this, [this] { HideElements(); });
    sendButton->OnClick(this, [this] { SendMessage(); });
    messageInput->On<engine::SubmitEvent>(this, [this] { SendMessage(); });
    sendPlusButton->OnClick(this, [this] { SendPlusToChat(); });
    playersList->SetRows<ChatUserElement>(
        [this] { return static_cast<int>(ChatSystem::PlayersOf(currentChat_).size()); },
        [this](ChatUserElement& row, int index) {
            // Copied, and captured by value below, so a click acts on the player this row was
            // filled with even if the list has changed since.
            const PlayerLoc player = ChatSystem::PlayersOf(currentChat_).at(static_cast<std::size_t>(index));
            row.Show(player);
            row.OnClick(this, [this, player](engine::ClickEvent& event) {
                // Otherwise the click could go on to the root's handler, which closes the panel
                // when the pointer lies outside it, just after this row has opened it.
                event.StopPropagation();
                ShowActionsPanel(player, event.position);
            });
        });
    RegisterActions();
}

void ChatView::RegisterActions() {
    Root().OnClick({this, "outside"}, [this](engine::ClickEvent& event) {
        if (selectedPlayer_ && !actionsPanel->ContainsPoint(event.position))
            HideActionsPanel();
    });
    actionProfile->OnClick(this, [this] { OpenProfile(); });
    actionMention->OnClick(this, [this] { Mention(); });
    actionInvite->OnClick(this, [this] {
        if (selectedPlayer_)
            InviteToGuild(*selectedPlayer_);
        HideActionsPanel();
    });
    actionMute->OnClick(this, [this] { Mute(); });
}

void ChatView::Created() {
    auto& chat = *ChatSystem::Instance();
    connections_ += chat.OnChatUpdate.Connect([this](ChatType channel) { UpdateChatMessages(channel); });
    connections_ += chat.OnUpdatePlayerList.Connect([this] { RefreshPlayerList(); });
    connections_ += GuildSystem::Instance()->OnMembershipChanged.Connect([this] { FollowGuild(); });
}

/// Where the player was last, if it is still there.
ChatType ChatView::OpeningChannel() {
    // Someone who last read the guild channel and has since left the guild gets the place channel
    // while fishing and the base channel otherwise. The place channel is not in the test below: it
    // is chosen anew by whether the player is fishing now.
    const ChatType last = ChatSystem::Instance()->CurrentChat();
    if (last == ChatType::Events || last == ChatType::Base ||
        (last == ChatType::Guild && GuildSystem::IsPlayerInGuild()))
        return last;
    return Game::Instance()->IsFishing() ? ChatType::Location : ChatType::Base;
}

/// Who has left the guild isn't heard there any more.
void ChatView::FollowGuild() {
    // Nothing is lost by skipping this while hidden, as Show repeats both the tabs and the choice
    // of channel.
    if (IsHidden())
        return;
    tabs_.ShowAvailable();
    if (currentChat_ == ChatType::Guild && !GuildSystem::IsPlayerInGuild())
        Reopen();
}

/// What was typed for others isn't meant for those who hear the player now.
void ChatView::Reopen() {
    const ChatType channel = OpeningChannel();
    // Compared before SwitchChat, which overwrites currentChat_. A draft survives when the channel
    // stays the same.
    if (channel != currentChat_)
        messageInput->SetValue("");
    SwitchChat(channel);
}

void ChatView::Show() {
    // Goes before Reopen, because the redraws there return early for as long as the view counts as
    // hidden.
    PopupView::Show();
    title->SetText(LocalText("Chat"));
    tabs_.ShowAvailable();
    chatFontSize_ = StoredFontSize();
    // Lines that already exist are resized here; the factory takes care of those made later.
    for (auto* label : messagesList->FindAll<engine::Label>())
        if (label->HasClass("message-text"))
            label->SetFontSize(static_cast<float>(chatFontSize_));
    Reopen();
    FishingSystem::ReachGoal("ChatOpened");
    ClearBadge();
}

void ChatView::Hide() {
    PopupView::Hide();
    auto* manager = UIManager::Instance();
    auto* menu = manager->View<MainMenuView>();
    // The menu's elements are brought back only if the menu is the current view, so closing the
    // chat over another view leaves them alone.
    if (menu && manager->IsCurrentView(menu))
        menu->ShowElementsWithSpeedAnimation(kMenuReturns);
}

void ChatView::HideElements() {
    HideActionsPanel();
    ClearBadge(); // what came meanwhile was read
    PopupView::HideElements();
    if (Game::Instance()->IsFishing())
        UIManager::Instance()->View<MainMenuView>()->SetTopElement(engine::Display::None);
}

void ChatView::SwitchChat(ChatType channel) {
    // Must come first: the player list and the message update below both read currentChat_. With
    // the old value the update would take the new channel for a foreign one and return.
    currentChat_ = channel;
    ChatSystem::Instance()->SetCurrentChat(channel);
    HideActionsPanel();
    tabs_.Select(channel);
    // The events channel is for reading only, so the input is hidden there.
    inputContainer->SetVisibility(engine::VisibleIf(channel != ChatType::Events));
    RefreshPlayerList();
    UpdateChatMessages(channel);
    PlaySound("uiclick");
}

void ChatView::UpdateChatMessages(ChatType channel) {
    if (IsHidden() || channel != currentChat_)
        return;
    const auto* history = ChatSystem::Instance()->History(channel);
    // A channel without a history is shown as an empty list, which also clears the lines of the
    // channel before it.
    messages_.Show(*messagesList, history ? *history : std::vector<std::string>());
}

void ChatView::RefreshPlayerList() {
    if (!IsHidden())
        playersList->Refresh();
}

void ChatView::SendMessage() {
    const std::string text = engine::text::TrimTyped(messageInput->Value());
    if (text.empty())
        return;
    auto& chat = *ChatSystem::Instance();
    // A muted player's text is dropped without being sent; the focus and the click sound are
    // skipped too.
    if (chat.TellIfMuted(currentChat_))
        return messageInput->SetValue("");
    chat.SendToChat(currentChat_, MessageType::Message, ModerationSystem::ReplaceMessage(text));
    messageInput->SetValue("");
    messageInput->Focus();
    PlaySound("uiclick");
}

void ChatView::SendPlusToChat() {
    ChatSystem::Instance()->SendPlusToChat();
    messageInput->SetValue("");
    messageInput->Focus();
}

void ChatView::ShowActionsPanel(const PlayerLoc& player, engine::Vec2 place) {
    // Keeps the player for the buttons and also marks the panel as open for the root's click
    // handler.
    selectedPlayer_ = player;
    actionMention->SetDisplay(engine::DisplayIf(currentChat_ != ChatType::Events));
    actionInvite->SetDisplay(engine::DisplayIf(PlayerActions::CanInvite(player)));
    actionMute->SetDisplay(engine::DisplayIf(PlayerActions::CanMute() && currentChat_ != ChatType::Guild));
    // Whole on the screen, also for the last player of a long list.
    Root().GetPanel()->ForceLayout();
    // The click comes in panel coordinates, while left and top are set relative to the parent.
    const auto local = actionsPanel->Parent()->ToLocal(place);
    const auto& area = *actionsPanel->Parent();
    // In an area 800 wide, a panel 200 wide clicked open at 750 is moved back to 600. If the panel
    // is larger than the area, the limit becomes 0 and it starts at the edge.
    actionsPanel->SetLeft(
        std::clamp(local.x, 0.0F, std::max(0.0F, area.LayoutWidth() - actionsPanel->LayoutWidth())));
    actionsPanel->SetTop(
        std::clamp(local.y, 0.0F, std::max(0.0F, area.LayoutHeight() - actionsPanel->LayoutHeight())));
    // Made visible last, when the buttons and the position are settled.
    actionsPanel->SetVisibility(engine::Visibility::Visible);
}

void ChatView::HideActionsPanel() {
    actionsPanel->SetVisibility(engine::Visibility::Hidden);
    selectedPlayer_.reset();
}

void ChatView::OpenProfile() {
    // Read before HideActionsPanel, which resets selectedPlayer_.
    const auto id = selectedPlayer_ ? PlayerActions::ProfileId(*selectedPlayer_) : std::nullopt;
    HideActionsPanel();
    if (!id)
        return;
    HideElements(); // the profile lies below
    ProfileWindow::ShowPlayer(*id);
}

void ChatView::Mention() {
    if (selectedPlayer_) {
        // Replaces whatever was typed: for a player named Pike the field becomes "@Pike, ".
        messageInput->SetValue("@" + selectedPlayer_->Name + ", ");
        messageInput->Focus();
    }
    HideActionsPanel();
}

/// The staff's dialogue belongs to the water; here it gets a place of its own.
void ChatView::Mute() {
    if (selectedPlayer_) {
        // Built at the first use and kept for later ones. The layout is added before the window is
        // constructed and its elements are sought, and both come before Show.
        if (!muteDialog_) {
            auto& document = *UIManager::Instance()->Object().Get<engine::LayoutDocument>();
            Screens::AddDocument(document.Root(), AdminCommandWindow::kDocument);
            muteDialog_ = std::make_unique<AdminCommandWindow>(document);
            muteDialog_->FindElements();
        }
        muteDialog_->Show(selectedPlayer_->Name, selectedPlayer_->PlayerPlatformId);
    }
    HideActionsPanel();
}

} // namespace game
