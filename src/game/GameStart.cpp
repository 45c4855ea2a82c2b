#include "game/GameStart.h"

#include "engine/scene/Scene.h"
#include "engine/ui/LayoutDocument.h"
#include "engine/ui/UserInterface.h"
#include "game/core/AssetPackage.h"
#include "game/core/AssetsSystem.h"
#include "game/core/AudioMono.h"
#include "game/economy/AdSystem.h"
#include "game/economy/BankShopSystem.h"
#include "game/economy/BuyingEquipmentSystem.h"
#include "game/economy/StoreSystem.h"
#include "game/net/SaveSystem.h"
#include "game/platform/GaIlrdClient.h"
#include "game/platform/GameAnalyticsSystem.h"
#include "game/platform/LoginAuth.h"
#include "game/platform/LoginScreen.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/VKIDAuth.h"
#include "game/progress/AchievementsSystem.h"
#include "game/progress/DailyGiftSystem.h"
#include "game/progress/GameEventSystem.h"
#include "game/progress/HalloweenSystem.h"
#include "game/progress/QuestSystem.h"
#include "game/world/BeginnerProtection.h"
#include "game/world/DayNightSystem.h"
#include "game/world/catch/FishingSystem.h"
#include "game/world/FloaterSystem.h"
#include "game/world/Game.h"
#include "game/world/PlayerSkillsSystem.h"
#include "game/world/SkillsSystem.h"
#include "game/world/WorldData.h"
#include "game/world/catch/view/FishingScene.h"

namespace game {
namespace {

void AddWorld(engine::Scene& scene) {
    scene.Add<FishingSystem>("FishingSystem");
    scene.Add<FloaterSystem>("FloaterSystem");
    scene.Add<DayNightSystem>("DayNightSystem");
    scene.Add<SkillsSystem>("SkillsSystem");
    scene.Add<PlayerSkillsSystem>("PlayerSkillsSystem");
    scene.Add<BeginnerProtection>("BeginnerProtection");
    AddFishingScene(scene);
}

void AddEconomyAndProgress(engine::Scene& scene, std::unique_ptr<IStore> store) {
    if (store)
        scene.Add<StoreSystem>("StoreSystem", std::move(store));
    else
        scene.Add<StoreSystem>("StoreSystem");
    scene.Add<BankShopSystem>("BankShopSystem");
    scene.Add<BuyingEquipmentSystem>("BuyingEquipmentSystem");
    scene.Add<AdSystem>("AdSystem");
    scene.Add<AchievementsSystem>("AchievementsSystem");
    scene.Add<QuestSystem>("QuestSystem");
    scene.Add<DailyGiftSystem>("DailyGiftSystem");
    scene.Add<GameEventSystem>("GameEventSystem");
    scene.Add<HalloweenSystem>("HalloweenSystem");
}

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

GameStartParts::GameStartParts() = default;
GameStartParts::GameStartParts(GameStartParts&&) noexcept = default;
GameStartParts::~GameStartParts() = default;

// Components are created and then started in this order. The first screen and most systems listen to the
// link, so it comes before them. The login comes last: with a stored choice it reports the player while it
// starts, and nobody may miss it.
void StartGame(engine::Scene& scene, GameStartSettings settings, GameStartParts parts) {
    scene.Build([&](engine::Scene&) {
        scene.Add<AssetPackage>("AssetPackage");
        scene.Add<AssetsSystem>("AssetsSystem");
        scene.Add<AudioMono>("OrvexSDKAudio");
        scene.Add<WorldData>("WorldData");
        scene.Add<Game>("Game");
        scene.Add<NetworkManager>("NetworkManager", settings.link, parts.makeClient);
        scene.Add<SaveSystem>("SaveSystem");
        AddWorld(scene);
        AddEconomyAndProgress(scene, std::move(parts.store));
        auto* firstScreen = parts.addScreens ? parts.addScreens(scene) : nullptr;
        AddPlatform(scene, settings, firstScreen);
    });
}

} // namespace game
