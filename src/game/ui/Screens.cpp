/*
 * Builds the scene's screens at start: styles, custom elements and fonts first, then the documents
 * with the components that run them. UISystem is added once its roots are collected, while the
 * menu and the first screen are set up apart from it. The caller gets the first screen through its
 * interface.
 */
#include "game/ui/Screens.h"

#include "engine/scene/Scene.h"
#include "engine/ui/LayoutDocument.h"
#include "engine/ui/Panel.h"
#include "engine/world/Camera.h"
#include "game/ui/components/GameElements.h"
#include "game/ui/fishing/LocationUI.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UISystem.h"
#include "game/ui/framework/UiFontsBootstrap.h"
#include "game/ui/loading/FirstScreenUI.h"
#include "game/ui/menu/MenuStage.h"
#include "game/ui/menu/NotificationSystem.h"

namespace game {
namespace {

/// Which document lies over which.
enum Layer { kFishing = -10, kMenu = 0, kLoading = 50, kFirstScreen = 60, kNotice = 100 };

/// The part of the world that the pictures of camps and waters fill.
constexpr float kHalfHeight = 6.47f;
// Half extents: the area is 23 wide and 12.94 high, close to 16:9.
constexpr float kHalfWidth = 11.5f;

engine::LayoutDocument& AddDocument(engine::Scene& scene, const char* object, const char* path, Layer layer) {
    return scene.Add<engine::LayoutDocument>(object, path, layer);
}

} // namespace

IFirstScreen* AddScreens(engine::Scene& scene) {
    // Dereferenced at once, so a current panel must exist before this call.
    auto& panel = *engine::Panel::Current();
    for (const char* styles : {"styles/base.css", "styles/start.css", "styles/menu.css",
                               "styles/elements.css", "styles/windows.css", "styles/fishing.css"})
        panel.AddStyles(styles);
    // Comes before the first AddDocument below, since the layouts may name these elements.
    AddGameElements();
    UiFontsBootstrap::PrewarmAll(panel.GetFonts());

    scene.Add<NotificationSystem>("NotificationSystem");
    UISystem::Roots roots{};
    roots.loading = &AddDocument(scene, "LoadingPanel", "layouts/loading.xml", kLoading);
    roots.disconnect = &AddDocument(scene, "DisconnectScreen", "layouts/disconnect.xml", kNotice);
    roots.ban = &AddDocument(scene, "BanScreen", "layouts/ban.xml", kNotice);
    roots.sessionClosed = &AddDocument(scene, "SessionClosedScreen", "layouts/session-closed.xml", kNotice);
    roots.loading->Object().SetActive(false);

    auto& camera = scene.Add<engine::Camera>("MainCamera");
    camera.halfHeight = kHalfHeight;
    camera.widestHalfWidth = kHalfWidth;
    auto& fishing = AddDocument(scene, "LocationUI", "layouts/fishing.xml", kFishing).Object();
    // The fishing screen starts inactive, like the loading panel above; both need to be activated
    // before they show.
    fishing.SetActive(false);
    roots.locationUI = &fishing.Add<LocationUI>();
    // All the pointers in roots, LocationUI included, must be filled in by now.
    scene.Add<UISystem>("UISystem", roots);

    auto& menu = AddDocument(scene, "MainMenu", "layouts/main-menu.xml", kMenu).Object();
    // UIManager is added before MenuStage, as C++17 evaluates the object of a call before its
    // arguments.
    menu.Add<UIManager>().SetStage(scene.Add<MenuStage>("MenuStage"));
    auto& firstScreen = AddDocument(scene, "FirstScreen", "layouts/first-screen.xml", kFirstScreen);
    return &firstScreen.Object().Add<FirstScreenUI>();
}

} // namespace game
