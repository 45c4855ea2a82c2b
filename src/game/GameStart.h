#pragma once

#include "game/net/NetworkManager.h"
#include "game/platform/PlatformHost.h"
#include "game/platform/PlatformSettings.h"

#include <functional>
#include <memory>

namespace engine {
class Scene;
}

namespace game {

class IStore;
inline namespace Orvex {
class IFirstScreen;
}

/// What a start decides. The defaults are those of a release on the desktop.
struct GameStartSettings {
    PlatformSettings platform;
    PlatformHost host;
    NetworkManager::Settings link;
    /// Where a player can sign in nowhere else, the first start makes a guest.
    bool isGuestByDefault = true;
};

/// What is put into the game from outside. All may be left empty.
struct GameStartParts {
    /// Adds the screens, when the world is there and the platform layer is not yet. The first screen starts
    /// the loading; without one the game runs headless.
    std::function<IFirstScreen*(engine::Scene&)> addScreens;
    /// Replaces the connection to the server.
    NetworkManager::ClientFactory makeClient;
    /// Sells packs for real money. Without one nothing can be bought.
    std::unique_ptr<IStore> store;

    GameStartParts();
    GameStartParts(GameStartParts&&) noexcept;
    ~GameStartParts();
};

/// Puts the whole game into an empty scene, all components in the order in which they need each other.
void StartGame(engine::Scene& scene, GameStartSettings settings, GameStartParts parts = {});

} // namespace game
