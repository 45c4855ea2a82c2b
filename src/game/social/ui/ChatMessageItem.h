#pragma once

#include "engine/ui/Element.h"

#include <string>

namespace game {

/// One line of the chat screen. Short senders stand before their text, the player's own lines and those of
/// the game look different.
class ChatMessageItem : public engine::Element {
public:
    ChatMessageItem(const std::string& line, int fontSize);

private:
    void AddText(const std::string& text, int fontSize);
    void AddPlayerLine(const std::string& line, int fontSize);
};

} // namespace game
