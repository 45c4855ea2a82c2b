#pragma once

#include "game/social/ChatTypes.h"

#include <optional>
#include <string>

namespace game {

/// A chat message as players see it, and how it draws their attention. Whatever other players named
/// themselves or typed is harmless in `Text`: it opens no tag, breaks no line and doesn't look like a notice
/// of the game.
struct ChatLine {
    std::string Text;
    float NoticeSeconds = 0; // how long it stands over the water, too
    const char* Sound = nullptr;
    bool IsCounted = false; // in the badge of the chat's button

    /// Nothing when the message can't be read.
    static std::optional<ChatLine> Make(ChatType channel, MessageType type, const std::string& sender,
                                        const std::string& text);
    /// A text of another player as plain text, on one line.
    static std::string Harmless(const std::string& text);
    /// A chat line for the dark ground of chats and notices, on which its green can't be read.
    static std::string OnDark(const std::string& line);
};

} // namespace game
