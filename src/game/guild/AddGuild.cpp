/*
 * Plugs the guild feature into the game: its cloud tables with their reply handlers, its scene
 * system and its screens. AddGuild runs these steps in that order, and later replies travel from
 * the cloud through the handlers to the tables or to GuildSystem. Cloud and Screens must already
 * exist, as their instances are dereferenced at once.
 */
#include "game/Features.h"

#include "engine/scene/Scene.h"
#include "engine/ui/ElementTypes.h"
#include "game/guild/GuildDailyTasks.h"
#include "game/guild/GuildMap.h"
#include "game/guild/GuildSystem.h"
#include "game/guild/Guilds.h"
#include "game/guild/ui/GuildFlagElement.h"
#include "game/guild/ui/GuildInvitePanel.h"
#include "game/guild/ui/GuildView.h"
#include "game/guild/ui/GuildWindow.h"
#include "game/net/Cloud.h"
#include "game/ui/framework/Screens.h"

namespace game {
namespace {

void AddTables(Cloud& cloud) {
    using engine::Json;
    using engine::json::At;
    cloud.AddTable<GuildDailyTasks>(Cloud::Packet::guildDailyTask, "player_guild_daily_tasks");
    cloud.OnAnswer(Cloud::Packet::guildDailyTask, NeverPays, [](const Json& reply) {
        const Json& data = At(reply, "data");
        // GuildSystem is looked up when a reply comes, not here, which is why this can be
        // registered before AddGuild adds the system.
        GuildSystem::Instance()->TakeNewDay(At(data, "player_guild_daily_tasks"),
                                            At(data, "server_daily_tasks"));
    });
    auto& guilds = cloud.AddTable<Guilds>(Cloud::Packet::guildPacket);
    // The handler keeps a reference to the table, so the table must live as long as the handler
    // can be called.
    cloud.OnAnswer(Cloud::Packet::guildPacket, Guilds::IsPayment,
                   [&guilds](const Json& reply) { guilds.DataHandler(At(reply, "data")); });
    auto& map = cloud.AddTable<GuildMap>(Cloud::Packet::guildMap);
    cloud.OnAnswer(Cloud::Packet::guildMap, NeverPays,
                   [&map](const Json& reply) { map.DataHandler(At(reply, "data")); });
}

void AddScreens(Screens& screens) {
    screens.AddStyles("styles/guild.css");
    engine::ElementTypes::Add<GuildFlagElement>("UI.Components.GuildFlag");
    screens.AddView<GuildView>();
    screens.AddView<GuildInvitePanel>();
    screens.AddWindow<GuildWindow>(OlderScreen::Water, EscapeKey::Closes);
    screens.AddMenuButton({"guild-button", "Guild", "IconGuild", [] { GuildView::Open(); }, {}});
}

} // namespace

void AddGuild(engine::Scene& scene) {
    AddTables(*Cloud::Instance());
    scene.Add<GuildSystem>("GuildSystem");
    AddScreens(*Screens::Instance());
}

} // namespace game
