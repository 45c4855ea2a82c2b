/*
 * Adds the tutorial's components to a scene, then registers its style sheet and two overlays with
 * Screens, which must exist by then.
 */
#include "game/Features.h"

#include "engine/scene/Scene.h"
#include "game/tutorial/AbandonedTutorial.h"
#include "game/tutorial/TutorialCharacterVariantManager.h"
#include "game/tutorial/TutorialPauseManager.h"
#include "game/tutorial/ui/TutorialSystem.h"
#include "game/tutorial/ui/TutorialUI.h"
#include "game/tutorial/ui/TutorialUIV3.h"
#include "game/ui/framework/Screens.h"

namespace game {

void AddTutorial(engine::Scene& scene) {
    scene.Add<AbandonedTutorial>("AbandonedTutorial");
    scene.Add<TutorialPauseManager>("TutorialPauseManager");
    scene.Add<TutorialCharacterVariantManager>("TutorialCharacterVariantManager");
    // Added before the overlays, because both callbacks hold a reference to it and pass their
    // overlay on to it. It has to live as long as they can be called.
    auto& tutorials = scene.Add<TutorialSystem>("TutorialSystem");

    auto& screens = *Screens::Instance();
    screens.AddStyles("styles/tutorial.css");
    screens.AddOverlay<TutorialUI>([&tutorials](TutorialUI& overlay) { tutorials.SetOverlay(overlay); });
    screens.AddOverlay<TutorialUIV3>(
        [&tutorials](TutorialUIV3& overlay) { tutorials.SetOverlayV3(overlay); });
}

} // namespace game
