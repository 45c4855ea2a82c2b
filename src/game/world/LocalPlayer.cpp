/*
 * Hands out the player that `Game` owns; `LocalPlayer` builds on `FindLocalPlayer` and turns its
 * null into an exception.
 */
#include "game/world/LocalPlayer.h"

#include "game/world/Game.h"
#include "game/world/Player.h"

#include <stdexcept>

namespace game {

Player* FindLocalPlayer() {
    const auto* world = Game::Instance();
    return world ? world->Player() : nullptr;
}

Player& LocalPlayer() {
    if (auto* player = FindLocalPlayer())
        return *player;
    throw std::logic_error("nobody has logged in yet");
}

} // namespace game
