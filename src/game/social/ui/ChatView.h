/*
 * Declares the popup that holds the chat's whole state: the current channel, the picked player,
 * the font size and the staff's dialogue. SwitchChat is the public way to change channel and keeps
 * tabs, list, messages and input in step, so currentChat_ should not be set by itself.
 * RegisterCallbacks binds the tabs that Show later relies on, and Created subscribes to the chat
 * and guild systems.
 */
#pragma once

#include "engine/ui/ListView.h"
#include "engine/ui/TextField.h"
#include "game/Namespaces.h"
#include "game/social/ui/ChatMessages.h"
#include "game/social/ui/ChatTabs.h"
#include "game/ui/framework/PopupView.h"
#include "game/world/PlayerLoc.h"

#include <memory>
#include <optional>

namespace game {

inline namespace Windows {
class AdminCommandWindow;
}

/// The chat of the main menu: channels, what was said, who listens, and what can be done with each of them.
/// It lies over everything and outside the stack of windows.
class ChatView : public PopupView {
public:
    static constexpr const char* kDocument = "layouts/social/chat.xml";
    static constexpr const char* kRoot = "ChatScreen";

    explicit ChatView(engine::Element& root);
    // Defined in the source file, because AdminCommandWindow is only declared here.
    ~ChatView() override;

    void RegisterCallbacks() override;
    void Created() override;
    void Show() override;
    void Hide() override;
    // Also closes the actions panel and clears the chat badge, so closing should go through it and
    // not straight to the base class.
    void HideElements() override;

    void SwitchChat(ChatType channel);

private:
    [[nodiscard]] static ChatType OpeningChannel();
    void RegisterActions();
    void UpdateChatMessages(ChatType channel);
    void RefreshPlayerList();
    void FollowGuild();
    void Reopen();
    void SendMessage();
    void SendPlusToChat();
    void ShowActionsPanel(const PlayerLoc& player, engine::Vec2 place);
    void HideActionsPanel();
    void OpenProfile();
    void Mention();
    void Mute();

    // Read from the settings when the view is built and again at each Show, so a change made while
    // the chat is open shows at the next opening.
    int chatFontSize_;
    ChatType currentChat_ = ChatType::Events;
    // Empty while no player is picked; the handlers check it before use.
    std::optional<PlayerLoc> selectedPlayer_;
    ChatTabs tabs_;
    ChatMessages messages_;
    engine::Connections connections_;
    // Null until someone is first muted from this view, then owned by it.
    std::unique_ptr<AdminCommandWindow> muteDialog_;

    engine::Ref<engine::Element> outside{this, "black-screen-close"};
    engine::Ref<engine::ListView> playersList{this, "players-list"};
    engine::Ref<engine::ScrollView> messagesList{this, "messages-list"};
    engine::Ref<engine::Element> inputContainer{this, "input-container"};
    engine::Ref<engine::TextField> messageInput{this, "message-input"};
    engine::Ref<engine::Button> sendButton{this, "send-button"};
    engine::Ref<engine::Button> sendPlusButton{this, "send-plus-button"};
    engine::Ref<engine::Element> actionsPanel{this, "chat-actions-panel"};
    engine::Ref<engine::Button> actionProfile{this, "chat-actions-panel/action-profile"};
    engine::Ref<engine::Button> actionMention{this, "chat-actions-panel/action-mention"};
    engine::Ref<engine::Button> actionInvite{this, "chat-actions-panel/action-invite"};
    engine::Ref<engine::Button> actionMute{this, "chat-actions-panel/action-mute"};
};

} // namespace game
