/*
 * Builds the objects of the fishing place in an order that lets them be handed what they need: the
 * place first, then the splashes that send ripples to it, then for either rod the tackle, its fish
 * and its wreckage, and last the view that draws with them.
 */
#include "game/fishing/catch/view/FishingScene.h"

#include "engine/scene/Scene.h"
#include "game/fishing/catch/EchoSounder.h"
#include "game/fishing/catch/Tackle.h"
#include "game/fishing/catch/view/FishView.h"
#include "game/fishing/catch/view/PlaceView.h"
#include "game/fishing/catch/view/Splashes.h"
#include "game/fishing/catch/view/TackleView.h"
#include "game/fishing/catch/view/Wreckage.h"
#include "game/world/Game.h"

#include <string>
#include <vector>

namespace game {

namespace {

// Where the rods stand before the first cast, in world units. Their grips are below the screen.
constexpr float kRodsApart = 2.5f;
constexpr float kRodsHeight = -7.6f;

} // namespace

void AddFishingScene(engine::Scene& scene) {
    auto& place = scene.Add<PlaceView>("FishingPlace");
    auto& splashes = scene.Add<Splashes>("Splashes", place);
    std::vector<Tackle*> tackles;
    for (int id : {1, 2}) {
        const std::string number = std::to_string(id);
        auto& tackle = scene.Add<Tackle>("Tackle" + number, id);
        // Id 1 stands at x = -2.5, id 2 at 2.5.
        tackle.Object().transform.position = {id == 1 ? -kRodsApart : kRodsApart, kRodsHeight};
        tackle.Object().SetActive(false); // until the player takes it in hand
        auto& fish = scene.Add<FishView>("FishView" + number, tackle, splashes);
        auto& wreckage = scene.Add<Wreckage>("Wreckage" + number, splashes);
        scene.Add<TackleView>("TackleView" + number, tackle, TackleView::Company{fish, splashes, wreckage});
        tackles.push_back(&tackle);
    }
    // Only addresses are handed over, id 1 at index 0 and id 2 at index 1; the scene makes the
    // tackles.
    Game::Instance()->SetTackles(std::move(tackles));
    scene.Add<EchoSounder>("EchoSounder");
}

} // namespace game
