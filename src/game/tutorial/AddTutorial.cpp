#include "game/Features.h"

#include "engine/scene/Scene.h"
#include "game/tutorial/AbandonedTutorial.h"

namespace game {

void AddTutorial(engine::Scene& scene) {
    scene.Add<AbandonedTutorial>("AbandonedTutorial");
}

} // namespace game
