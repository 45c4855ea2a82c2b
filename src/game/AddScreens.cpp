/*
 * Builds the user interface of a scene: style sheets, elements and fonts first, then one layout
 * document per screen, each with its layer. The documents that `UISystem` steers are collected in
 * `Roots` before that component is added, since it receives them when it is made. The game's
 * screens, the menu, the overlays and the error screen follow, and the first screen is handed back
 * to the caller.
 */
#include "game/AddScreens.h"

#include "engine/scene/Scene.h"
#include "engine/ui/LayoutDocument.h"
#include "engine/ui/Panel.h"
#include "engine/world/Camera.h"
#include "game/fishing/ui/LocationUI.h"
#include "game/ui/components/GameElements.h"
#include "game/ui/framework/Screens.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UiFontsBootstrap.h"
#include "game/world/ui/BaseUI.h"
#include "game/world/ui/ErrorHandler.h"
#include "game/world/ui/FirstScreenUI.h"
#include "game/world/ui/MainMenuView.h"
#include "game/world/ui/MenuStage.h"
#include "game/world/ui/UISystem.h"

namespace game {
namespace {

/// Which document lies over which.
enum Layer {
    // The enum is unscoped, so a layer turns into a plain number without a cast.
    kFishing = -10,
    kMenu = 0,
    kOlderBase = 10,
    kOverlay = 30,
    kLoading = 50,
    kFirstScreen = 60,
    kNotice = 100,
    kErrors = 110
};

/// The part of the world that the pictures of camps and waters fill.
constexpr float kHalfHeight = 6.47f;
// With the half height this makes an area of 23 by 12.94 units, about 16:9. The camera takes this
// one as its widest half width.
constexpr float kHalfWidth = 11.5f;

engine::LayoutDocument& AddDocument(engine::Scene& scene, const char* object, const char* path, Layer layer) {
    return scene.Add<engine::LayoutDocument>(object, path, layer);
}

} // namespace

IFirstScreen* AddScreens(engine::Scene& scene) {
    // There must be a current panel and a `Screens` instance: both are used without a test.
    // `StartGame` adds `Screens` before it calls this.
    auto& panel = *engine::Panel::Current();
    panel.AddStyles("styles/base.css");
    panel.AddStyles("styles/common.css");
    // The sheets that were registered with `Screens` by now are taken; one registered later is not
    // picked up by this loop.
    for (const auto& sheet : Screens::Instance()->Styles())
        panel.AddStyles(sheet);
    AddGameElements();
    UiFontsBootstrap::PrewarmAll(panel.GetFonts());

    UISystem::Roots roots{};
    roots.loading = &AddDocument(scene, "LoadingPanel", "layouts/world/loading.xml", kLoading);
    roots.disconnect = &AddDocument(scene, "DisconnectScreen", "layouts/world/disconnect.xml", kNotice);
    roots.ban = &AddDocument(scene, "BanScreen", "layouts/world/ban.xml", kNotice);
    roots.sessionClosed =
        &AddDocument(scene, "SessionClosedScreen", "layouts/world/session-closed.xml", kNotice);
    roots.loading->Object().SetActive(false);

    auto& camera = scene.Add<engine::Camera>("MainCamera");
    camera.halfHeight = kHalfHeight;
    camera.widestHalfWidth = kHalfWidth;
    // The object is switched off before `LocationUI` is added, so the component joins an inactive
    // object. `BaseUI` below is treated alike.
    auto& fishing = AddDocument(scene, "LocationUI", "layouts/fishing/hud.xml", kFishing).Object();
    fishing.SetActive(false);
    roots.locationUI = &fishing.Add<LocationUI>();
    auto& olderBase = AddDocument(scene, "BaseUI", "layouts/world/older-base.xml", kOlderBase).Object();
    olderBase.SetActive(false);
    roots.baseUI = &olderBase.Add<BaseUI>();
    scene.Add<UISystem>("UISystem", roots);

    auto& menu = AddDocument(scene, "MainMenu", "layouts/world/main-menu.xml", kMenu).Object();
    scene.Add<MenuStage>("MenuStage");
    // The menu's view is not made here: `UIManager` gets a function that makes it from the
    // document.
    menu.Add<UIManager>(
        [](engine::Element& document) { return MakeView<MainMenuView>(ViewStart::AtOnce, document); });
    Screens::Instance()->OpenOverlays(scene, kOverlay);
    AddDocument(scene, "ErrorScreen", ErrorHandler::kDocument, kErrors).Object().Add<ErrorHandler>();
    auto& firstScreen = AddDocument(scene, "FirstScreen", "layouts/world/first-screen.xml", kFirstScreen);
    return &firstScreen.Object().Add<FirstScreenUI>();
}

} // namespace game
