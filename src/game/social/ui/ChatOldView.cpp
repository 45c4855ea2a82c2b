/*
 * Runs the chat panel over the game: channel tabs, history, player list, input row and the sign
 * for a new message. The current channel lives in ChatSystem, and the history, the player list and
 * sending read it from there. Opening the panel, clicking a tab or a change of guild membership
 * leads through ChooseChat, which sets the channel and then redraws what depends on it. While the
 * panel is hidden, updates are dropped, and opening it draws everything again. FindElements has to
 * run before the other methods that touch the layout.
 */
#include "game/social/ui/ChatOldView.h"

#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/guild/GuildSystem.h"
#include "game/social/ChatLine.h"
#include "game/social/ChatSystem.h"
#include "game/social/ModerationSystem.h"
#include "game/social/ui/ChatUserActionsWindow.h"
#include "game/social/ui/ChatUserElement.h"
#include "game/social/ui/GuildInvitation.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/ui/framework/WindowSet.h"
#include "game/world/Game.h"

#include <chrono>

namespace game::Windows {
namespace {

constexpr double kNewMessageSeconds = 3;
constexpr std::chrono::milliseconds kPulseBegins{100};
constexpr const char* kPulse = "enlarge-scale-yoyo";

engine::ElementPtr MakeLine(const std::string& line) {
    return std::make_shared<engine::Label>(ChatLine::OnDark(GuildSystem::ChatMessageHandler(line, true)),
                                           "chat-line");
}

} // namespace

ChatOldView::ChatOldView(engine::LayoutDocument& document)
    : IWindow(document), tabs_([this](ChatType channel) { ChooseChat(channel); }), messages_(MakeLine) {}

void ChatOldView::Created(const WindowSet& others) {
    actions_ = &others.Get<ChatUserActionsWindow>();
    connections_ += actions_->OnMention.Connect([this](const PlayerLoc& player) {
        inputField->SetValue("@" + player.Name + ", ");
        inputField->Focus();
    });
    connections_ += actions_->OnInviteToGuild.Connect(InviteToGuild);

    auto& chat = *ChatSystem::Instance();
    connections_ += chat.OnChatMessageReceived.Connect([this] { StartImgEvent(); });
    connections_ += chat.OnChatUpdate.Connect([this](ChatType) { UpdateChat(); });
    connections_ += chat.OnUpdatePlayerList.Connect([this] { UpdatePlayerList(); });
    connections_ += chat.OnChatNewMessageLabel.Connect(
        [this](const std::string& line) { newMessageLabel->SetText(ChatLine::OnDark(line)); });
    // A hidden panel needs nothing here, since OpenChat calls ShowChannels itself.
    connections_ += GuildSystem::Instance()->OnMembershipChanged.Connect([this] {
        if (Window()->IsVisible())
            ShowChannels();
    });
    connections_ += Game::Instance()->OnReturnedToBase.Connect([this] { HideChat(); });
}

void ChatOldView::FindElements() {
    auto& root = Document().Root();
    Bind(root);
    tabs_.FindElements(root);
    // Comes before HideChat, which works on this window.
    SetWindow(root.Find("chat"));
    RegisterCallbacks();
    SetNewMessageShown(false);
    HideChat();
}

void ChatOldView::RegisterCallbacks() {
    showHideButton->OnClick(this, [this] { OnChatButtonClicked(); });
    UtilsUI::PlayOnHover(*showHideButton, *this);
    sendButton->OnClick(this, [this] { OnChatMessageSended(); });
    inputField->On<engine::SubmitEvent>(this, [this] { OnChatMessageSended(); });
    sendPlusButton->OnClick(this, [this] {
        ChatSystem::Instance()->SendPlusToChat();
        inputField->SetValue("");
        inputField->Focus();
    });
    // Each end of a transition begins the next one, as long as there is something to see.
    chatEventImage->On<engine::TransitionEndEvent>(this, [this] {
        // Without this check the toggling would go on for ever behind a hidden image.
        if (chatEventImage->IsShown())
            chatEventImage->ToggleClass(kPulse);
    });
    RegisterPlayerList();
}

void ChatOldView::OnChatButtonClicked() {
    Window()->IsVisible() ? HideChat() : OpenChat();
    PlaySound("uiclick");
}

void ChatOldView::OpenChat() {
    // Made visible first: UpdateChat, reached through ShowChannels, does nothing for a hidden
    // window.
    Window()->SetVisibility(engine::Visibility::Visible);
    auto& chat = *ChatSystem::Instance();
    chat.IsActive = true;
    SetNewMessageShown(false);
    FishingSystem::ReachGoal("ChatOpened");
    ShowChannels();
}

void ChatOldView::ShowChannels() {
    tabs_.ShowAvailable();
    const ChatType last = ChatSystem::Instance()->CurrentChat();
    // A player who has left his guild while its channel was chosen is taken to the location's
    // chat.
    const bool isGuildGone = last == ChatType::Guild && !GuildSystem::IsPlayerInGuild();
    const ChatType channel = isGuildGone ? ChatType::Location : last;
    if (channel != channel_)
        inputField->SetValue(""); // what was typed for others isn't meant for those who hear the player now
    ChooseChat(channel);
}

void ChatOldView::HideChat() {
    Window()->SetVisibility(engine::Visibility::Hidden);
    inputField->Blur();
    ChatSystem::Instance()->IsActive = false;
}

void ChatOldView::ChooseChat(ChatType channel) {
    channel_ = channel;
    // Set before the refresh, because the rows are read from the list of the current channel.
    ChatSystem::Instance()->SetCurrentChat(channel);
    playerList->Refresh();
    SwapChat();
}

void ChatOldView::SwapChat() {
    const ChatType channel = ChatSystem::Instance()->CurrentChat();
    tabs_.Select(channel);
    // Nobody writes to the events channel, so its input row goes.
    inputRow->SetDisplay(engine::DisplayIf(channel != ChatType::Events));
    UpdateChat();
}

void ChatOldView::UpdateChat() {
    auto& chat = *ChatSystem::Instance();
    // A channel may have no history yet; an empty list then clears the lines of the previous
    // channel.
    const auto* history = chat.History(chat.CurrentChat());
    if (Window()->IsVisible())
        messages_.Show(*textField, history ? *history : std::vector<std::string>());
}

void ChatOldView::OnChatMessageSended() {
    // Text of nothing but spaces ends up empty and isn't sent; it stays in the field.
    const std::string text = engine::text::TrimTyped(inputField->Value());
    if (text.empty())
        return;
    auto& chat = *ChatSystem::Instance();
    chat.SendToChat(chat.CurrentChat(), MessageType::Message, ModerationSystem::ReplaceMessage(text));
    inputField->SetValue("");
    inputField->Focus();
}

void ChatOldView::RegisterPlayerList() {
    // Asked anew for the count and for each row, so that a change of channel needs no new
    // registration, just a refresh.
    const auto players = []() -> const std::vector<PlayerLoc>& {
        return ChatSystem::PlayersOf(ChatSystem::Instance()->CurrentChat());
    };
    playerList->SetRows<ChatUserElement>(
        [players] { return static_cast<int>(players().size()); },
        [this, players](ChatUserElement& row, int index) {
            // A copy, since the list may have changed by the time the row is clicked.
            const PlayerLoc player = players().at(static_cast<std::size_t>(index));
            row.Show(player);
            row.OnClick(this, [this, player] { actions_->ShowInChat(player); });
        });
}

void ChatOldView::UpdatePlayerList() {
    if (Window()->IsVisible())
        playerList->Refresh();
}

void ChatOldView::SetNewMessageShown(bool isShown) {
    // The cast gives both pointers one type, which the braced list needs.
    for (engine::Element* element :
         {chatEventImage.Get(), static_cast<engine::Element*>(newMessageLabel.Get())})
        element->SetVisibility(engine::VisibleIf(isShown));
}

/// A second message while the first is shown leaves both in sight until the chat is opened.
void ChatOldView::StartImgEvent() {
    // With messages at 0 and 2 seconds, the hiding due at 3 is called off and the sign stays. With
    // messages at 0 and 5, it goes at 3, comes back at 5 and goes at 8.
    newMessage_.Stop();
    if (chatEventImage->IsVisible())
        return;
    SetNewMessageShown(true);
    // This first toggle starts the pulse; from then on the end of each transition keeps it going.
    chatEventImage->After(kPulseBegins, [this] { chatEventImage->ToggleClass(kPulse); });
    newMessage_ = UtilsUI::CallMethodAfterDelay([this] { SetNewMessageShown(false); }, kNewMessageSeconds);
}

} // namespace game::Windows
