#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"
#include "game/social/ChatTypes.h"

#include <string>
#include <vector>

namespace game {

struct ChatLine;
struct PlayerLoc;

inline namespace Systems {

/// The chat: its channels with what was said in them, and the way to say something. Both chat panels show it
/// and keep nothing themselves. Lines are ready to be shown, as rich text.
class ChatSystem : public engine::Singleton<ChatSystem> {
public:
    void Created() override;
    void Started() override;

    /// The channel that the panels show and send to.
    [[nodiscard]] ChatType CurrentChat() const { return currentChat_; }
    void SetCurrentChat(ChatType channel) { currentChat_ = channel; }
    /// The panel at the water, or another window that takes text, is open: no notices of new messages.
    bool IsActive = false;

    /// Oldest first.
    std::vector<std::string> MessagesEvents;
    std::vector<std::string> MessagesLocation;
    /// What was said in any channel. Null when it doesn't exist at the moment.
    [[nodiscard]] std::vector<std::string>* History(ChatType channel);
    /// Who hears this channel, highest level first.
    [[nodiscard]] static const std::vector<PlayerLoc>& PlayersOf(ChatType channel);

    /// Each message as it came.
    engine::Event<ChatType, const std::string&> OnMessageReceived;
    /// The channel's history has changed.
    engine::Event<ChatType> OnChatUpdate;
    /// A player list was replaced.
    engine::Event<> OnUpdatePlayerList;
    /// A new line, while nobody looks at the chat.
    engine::Event<const std::string&> OnChatNewMessageLabel;
    engine::Event<> OnChatMessageReceived;

    void MessageReceived(ChatType channel, MessageType type, const std::string& sender,
                         const std::string& text);
    void AddMessage(ChatType channel, std::string line);
    void ClearMessages() { MessagesEvents.clear(); }

    /// To the server, which sends it back to all who hear it. A muted player gets a notice instead.
    void SendToChat(ChatType channel, MessageType type, const std::string& text);
    /// "+++++++++", at most every five seconds.
    void SendPlusToChat();
    /// Tells a muted player in this channel until when. False for all others.
    bool TellIfMuted(ChatType channel);
    /// The server tells its time now and then; in between the device's clock goes on.
    [[nodiscard]] engine::DateTime ServerNow() const;

private:
    void Announce(const ChatLine& line);
    void CountOwnDeed(MessageType type);

    ChatType currentChat_ = ChatType::Events;
    engine::DateTime lastPlusSended_;
    engine::DateTime serverTimeCame_; // by the device's clock
    engine::Connections connections_;
};

} // namespace Systems
} // namespace game
