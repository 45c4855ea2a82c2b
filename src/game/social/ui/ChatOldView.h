/*
 * Declares a chat window with its own channel row, message list, player list and input row, each
 * tied by name to an element of one layout document. It is driven from outside as an IWindow: Show
 * and Hide forward to OpenChat and HideChat, so either pair of names has the same effect. The
 * channel is kept in a field of its own, apart from ChatView's currentChat_, so setting one leaves
 * the other as it was.
 */
#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Routine.h"
#include "engine/ui/Label.h"
#include "engine/ui/ListView.h"
#include "engine/ui/TextField.h"
#include "game/Namespaces.h"
#include "game/social/ui/ChatMessages.h"
#include "game/social/ui/ChatTabs.h"
#include "game/ui/framework/IWindow.h"

namespace game {
inline namespace Windows {

class ChatUserActionsWindow;

/// The chat over the water: a button, a panel beside the float, and the newest line for whoever keeps his
/// eyes on the float.
class ChatOldView : public IWindow {
public:
    static constexpr const char* kDocument = "layouts/social/chat-at-water.xml";

    explicit ChatOldView(engine::LayoutDocument& document);

    void Created(const WindowSet& others) override;
    void FindElements() override;
    void RegisterCallbacks() override;
    void Show() override { OpenChat(); }
    void Hide() override { HideChat(); }

    void OpenChat();
    void HideChat();
    // Dereferences the element reference, so the elements must have been found before a caller
    // asks for it.
    [[nodiscard]] engine::Element& ShowHideButton() const { return *showHideButton; }

private:
    void OnChatButtonClicked();
    void ShowChannels();
    void ChooseChat(ChatType channel);
    void SwapChat();
    void UpdateChat();
    void OnChatMessageSended();
    void RegisterPlayerList();
    void UpdatePlayerList();
    void StartImgEvent();
    void SetNewMessageShown(bool isShown);

    // ChatTabs has no default constructor: the constructor of this class must hand it the callback
    // that a click on a channel runs.
    ChatTabs tabs_;
    ChatType channel_ = ChatType::Events; // to which this panel was last turned
    ChatMessages messages_;
    engine::Connections connections_;
    engine::RoutineHandle newMessage_;
    // A plain pointer that owns nothing; it is null until it is set, so the window it points to
    // must be kept alive elsewhere.
    ChatUserActionsWindow* actions_ = nullptr;

    engine::Ref<engine::Element> showHideButton{this, "chat-button"};
    engine::Ref<engine::ScrollView> textField{this, "chat-list-textfield"};
    engine::Ref<engine::Element> inputRow{this, "chat-input"};
    engine::Ref<engine::TextField> inputField{this, "chat-textfield"};
    engine::Ref<engine::Element> sendButton{this, "chat-send-button"};
    engine::Ref<engine::Element> sendPlusButton{this, "chat-send-plus"};
    engine::Ref<engine::Element> playerListPanel{this, "player-list-panel"};
    engine::Ref<engine::ListView> playerList{this, "player-list"};
    engine::Ref<engine::Element> chatEventImage{this, "chat-event-img"};
    engine::Ref<engine::Label> newMessageLabel{this, "chat-new-message-label"};
};

} // namespace Windows
} // namespace game
