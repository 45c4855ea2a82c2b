#pragma once

#include "engine/ui/Label.h"
#include "game/Namespaces.h"

namespace game {

struct PlayerLoc;

inline namespace UI {
inline namespace Components {

/// A player in the lists beside the chat: level, name, and the title that gives the frame its colour.
class ChatUserElement : public engine::Element {
public:
    ChatUserElement();

    void Show(const PlayerLoc& player);

private:
    engine::Element* bg_ = nullptr;
    engine::Label* userLevel_ = nullptr;
    engine::Label* userName_ = nullptr;
    engine::Label* userTitle_ = nullptr;
};

} // namespace Components
} // namespace UI
} // namespace game
