/*
 * Adds the travel feature to the game: its system goes into the scene, and its styles, views,
 * older windows and two menu buttons go to Screens. Screens must exist by then, as its instance is
 * used unchecked. One button opens its screen by name, the other calls GoFishing.
 */
#include "game/Features.h"

#include "engine/scene/Scene.h"
#include "game/core/Shortcuts.h"
#include "game/travel/TravelSystem.h"
#include "game/travel/ui/BaseSelectionWindow.h"
#include "game/travel/ui/LocationSelectionView.h"
#include "game/travel/ui/LocationSelectionWindow.h"
#include "game/travel/ui/TravelView.h"
#include "game/ui/framework/Screens.h"
#include "game/ui/framework/UIManager.h"
#include "game/world/ui/MainMenuView.h"
#include "game/world/ui/OptionsBarView.h"

namespace game {
namespace {

/// Not on the stack: the choice of the place leads to the water, not back.
void GoFishing() {
    auto& manager = *UIManager::Instance();
    // The view is shown directly, so the main menu and the options bar have to be hidden by hand
    // below.
    manager.View<LocationSelectionView>()->Show();
    manager.View<MainMenuView>()->HideElements();
    manager.View<OptionsBarView>()->HideElements();
    PlaySound("uiclick");
    // Told last, when the view is up and the menu and bar are already hidden.
    manager.OnLocationSelectionViewOpened();
}

} // namespace

void AddTravel(engine::Scene& scene) {
    scene.Add<TravelSystem>("TravelSystem");
    auto& screens = *Screens::Instance();
    screens.AddStyles("styles/travel.css");
    screens.AddView<TravelView>();
    screens.AddView<LocationSelectionView>();
    screens.AddWindow<LocationSelectionWindow>(OlderScreen::Base, EscapeKey::Closes);
    screens.AddWindow<BaseSelectionWindow>(OlderScreen::Base, EscapeKey::Closes);
    screens.AddMenuButton({"travel-button", "Travels", "IconMap", Screens::Opening("TravelScreen"), {}});
    screens.AddMenuButton({"fishing-button", "Go fishing", "FishingRod", GoFishing, {}});
}

} // namespace game
