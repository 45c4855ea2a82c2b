/*
 * Plugs fishing into the game: its cloud tables, its systems in the scene, its world records and
 * its windows. `AddFishing` is the entry and runs the steps in order. `Cloud`, `NetworkManager`
 * and `Screens` are used without a test for null, so they must exist before it is called.
 */
#include "game/Features.h"

#include "engine/scene/Scene.h"
#include "game/fishing/BeginnerProtection.h"
#include "game/fishing/FishPersonalStat.h"
#include "game/fishing/Fishes.h"
#include "game/fishing/WorldRecords.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/catch/view/FishingScene.h"
#include "game/fishing/ui/DepthSettingsWindow.h"
#include "game/fishing/ui/EncyclopediaView.h"
#include "game/fishing/ui/EncyclopediaWindow.h"
#include "game/fishing/ui/FishCageWindow.h"
#include "game/fishing/ui/HelpWindow.h"
#include "game/fishing/ui/TackleChooseItemWindow.h"
#include "game/net/Cloud.h"
#include "game/net/NetworkManager.h"
#include "game/ui/framework/Screens.h"

namespace game {
namespace {

// The handlers hold references to the tables, so the tables must live as long as the handlers do.
void AddTables(Cloud& cloud) {
    using engine::Json;
    auto& fishes = cloud.AddTable<Fishes>(Cloud::Packet::playerFishes, "player_fishes");
    // The keep net's handler takes the whole reply and finds "data" itself, because an answer
    // there is a change to apply and not a list of rows.
    cloud.OnAnswer(Cloud::Packet::playerFishes, NeverPays,
                   [&fishes](const Json& reply) { fishes.CRUDHandler(reply); });
    auto& records =
        cloud.AddTable<FishPersonalStat>(Cloud::Packet::playerFishPersonalStat, "player_fish_personal_stats");
    // Here an answer holds rows, so it goes through the same `DataHandler`, which replaces all
    // records.
    cloud.OnAnswer(Cloud::Packet::playerFishPersonalStat, NeverPays,
                   [&records](const Json& reply) { records.DataHandler(engine::json::At(reply, "data")); });
}

void AddScreens(Screens& screens) {
    screens.AddStyles("styles/fishing.css");
    screens.AddWindow<TackleChooseItemWindow>(OlderScreen::Water, EscapeKey::Ignored);
    screens.AddWindow<DepthSettingsWindow>(OlderScreen::Water, EscapeKey::Ignored);
    screens.AddWindow<EncyclopediaWindow>(OlderScreen::Base, EscapeKey::Closes);
    screens.AddWindow<HelpWindow>(OlderScreen::Water, EscapeKey::Closes);
    screens.AddWindow<FishCageWindow>(OlderScreen::Water, EscapeKey::Closes);

    screens.AddView<EncyclopediaView>();
    screens.AddMenuButton(
        {"encyclopedia-button", "Encyclopedia", "Encyclopedia", Screens::Opening("EncyclopediaScreen"), {}});
}

} // namespace

void AddFishing(engine::Scene& scene) {
    AddTables(*Cloud::Instance());
    // `FishPersonalStat::DataHandler` drops its rows while there is no `FishingSystem`, so this
    // must be in place before the records arrive.
    scene.Add<FishingSystem>("FishingSystem");
    scene.Add<BeginnerProtection>("BeginnerProtection");
    AddFishingScene(scene);
    ReadWorldRecords(NetworkManager::Instance()->Messages());
    AddScreens(*Screens::Instance());
}

} // namespace game
