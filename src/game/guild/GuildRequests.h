#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

namespace game {

/// Asks for the player's guild, and for how all guilds stand, with the login.
class GuildRequests : public engine::Component {
public:
    void Started() override;

private:
    engine::Connections connections_;
};

} // namespace game
