/*
 * Plugs the world into the running game: its server tables, its systems, its message readers and
 * its menu screens. Cloud, NetworkManager and Screens must exist before AddWorld is called, since
 * their instances are used without a check.
 */
#include "game/Features.h"

#include "engine/scene/Scene.h"
#include "game/net/Cloud.h"
#include "game/net/NetworkManager.h"
#include "game/ui/framework/Screens.h"
#include "game/world/DayNightSystem.h"
#include "game/world/FloaterSystem.h"
#include "game/world/Players.h"
#include "game/world/Stats.h"
#include "game/world/WorldMessages.h"
#include "game/world/ui/MainMenuWindow.h"
#include "game/world/ui/MoneyInfoWindow.h"
#include "game/world/ui/OptionsBarView.h"

namespace game {
namespace {

void AddTables(Cloud& cloud) {
    cloud.AddTable<Players>(Cloud::Packet::playerData, "player_data");
    auto& stats = cloud.AddTable<Stats>(Cloud::Packet::playerStats, "player_stat");
    // The handler holds a reference to the table, so the table must live as long as answers can
    // come. Replies to this request go to the same object that was registered for playerStats.
    cloud.OnAnswer(Cloud::Packet::playerStatsGet, NeverPays,
                   [&stats](const engine::Json& reply) { stats.DataHandler(reply); });
}

} // namespace

void AddWorld(engine::Scene& scene) {
    AddTables(*Cloud::Instance());
    scene.Add<FloaterSystem>("FloaterSystem");
    scene.Add<DayNightSystem>("DayNightSystem");
    ReadWorldMessages(NetworkManager::Instance()->Messages());

    auto& screens = *Screens::Instance();
    screens.AddStyles("styles/start.css");
    screens.AddStyles("styles/menu.css");
    screens.AddView<OptionsBarView>();
    screens.AddWindow<MainMenuWindow>(OlderScreen::Base, EscapeKey::Ignored, WindowLayer::Panel);
    screens.AddWindow<MoneyInfoWindow>(OlderScreen::Base, EscapeKey::Ignored, WindowLayer::Panel);
}

} // namespace game
