/*
 * Fills a scene with the components of the whole game. `StartGame` adds assets, game data, the
 * link and the shared systems, then the features, then the screens, and last the platform layer
 * through `AddPlatform`. The order carries the dependencies: the screens use what the features
 * registered, and the platform layer needs the first screen that `addScreens` returned.
 */
#include "game/GameStart.h"

#include "engine/scene/Scene.h"
#include "engine/ui/LayoutDocument.h"
#include "engine/ui/UserInterface.h"
#include "game/Features.h"
#include "game/core/AssetPackage.h"
#include "game/core/AssetsSystem.h"
#include "game/core/AudioMono.h"
#include "game/core/NotificationSystem.h"
#include "game/economy/StoreSystem.h"
#include "game/net/SaveSystem.h"
#include "game/platform/GaIlrdClient.h"
#include "game/platform/GameAnalyticsSystem.h"
#include "game/platform/LoginAuth.h"
#include "game/platform/LoginScreen.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/VKIDAuth.h"
#include "game/ui/framework/Screens.h"
#include "game/world/Game.h"
#include "game/world/WorldData.h"

namespace game {
namespace {

// Ends in one of three ways: a guest by default is remembered and sees no login screen, a game
// without a user interface gets none either, and otherwise the screen is added. `firstScreen` is
// null when no screens were added.
void AddPlatform(engine::Scene& scene, const GameStartSettings& settings, IFirstScreen* firstScreen) {
    scene.Add<OrvexSDK>("OrvexSDK", settings.platform, settings.host, firstScreen);
    scene.Add<GameAnalyticsSystem>("GameAnalyticsSystem");
    scene.Add<GaIlrdClient>("GaIlrdClient");
    scene.Add<VKIDAuth>("VKIDAuth", settings.platform.DebogMode);
    scene.Add<LoginAuth>("LoginAuth");
    if (settings.isGuestByDefault)
        return LoginAuth::RememberGuest();
    if (!engine::UserInterface::Instance())
        return;
    auto& screen = scene.AddObject("LoginScreen");
    screen.Add<engine::LayoutDocument>(LoginScreen::kDocument, LoginScreen::kOrder);
    screen.Add<LoginScreen>();
}

} // namespace

// These are defaulted here and not in the header, where `IStore` is only declared: destroying the
// `unique_ptr` needs the complete type, which this file includes.
GameStartParts::GameStartParts() = default;
GameStartParts::GameStartParts(GameStartParts&&) noexcept = default;
GameStartParts::~GameStartParts() = default;

// Components are created and then started in this order. The first screen and most systems listen to the
// link, so it comes before them. The login comes last: with a stored choice it reports the player while it
// starts, and nobody may miss it.
void StartGame(engine::Scene& scene, GameStartSettings settings, GameStartParts parts) {
    // This must happen before `NetworkManager` is added, as it receives `settings.link` there.
    // Without a data folder the link keeps the path it came with.
    if (!settings.host.dataFolder.empty())
        settings.link.unconfirmedFile = settings.host.dataFolder / "unconfirmed.json";
    scene.Build([&](engine::Scene&) {
        scene.Add<AssetPackage>("AssetPackage");
        scene.Add<AssetsSystem>("AssetsSystem");
        scene.Add<AudioMono>("OrvexSDKAudio");
        scene.Add<WorldData>("WorldData");
        scene.Add<Game>("Game");
        scene.Add<NetworkManager>("NetworkManager", settings.link, parts.makeClient);
        scene.Add<SaveSystem>("SaveSystem");
        scene.Add<NotificationSystem>("NotificationSystem");
        scene.Add<Screens>("Screens");
        // No `StoreSystem` exists in a game without a store, so its users must expect a missing
        // one.
        if (parts.store)
            scene.Add<StoreSystem>("StoreSystem", std::move(parts.store));
        // The features come after `Screens`, through which they register their looks and windows,
        // and before `addScreens`, which reads the registered styles.
        for (const auto add : {AddWorld, AddFishing, AddEconomy, AddProgress, AddSocial, AddGuild, AddProfile,
                               AddTravel, AddTutorial})
            add(scene);
        auto* firstScreen = parts.addScreens ? parts.addScreens(scene) : nullptr;
        AddPlatform(scene, settings, firstScreen);
    });
}

} // namespace game
