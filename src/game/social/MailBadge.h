#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

namespace game {

/// Asks for the player's mail after the login and shows the menu how many letters are unread.
class MailBadge : public engine::Component {
public:
    void Started() override;

private:
    engine::Connections connections_;
};

} // namespace game
