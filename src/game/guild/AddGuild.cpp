#include "game/Features.h"

#include "engine/scene/Scene.h"
#include "game/core/Shortcuts.h"
#include "game/guild/GuildDailyTasks.h"
#include "game/guild/GuildMap.h"
#include "game/guild/GuildRequests.h"
#include "game/guild/Guilds.h"
#include "game/net/Cloud.h"
#include "game/platform/StoredData.h"
#include "game/ui/framework/Screens.h"

namespace game {
namespace {

void AddTables(Cloud& cloud) {
    using engine::Json;
    using engine::json::At;
    cloud.AddTable<GuildDailyTasks>(Cloud::Packet::guildDailyTask, "player_guild_daily_tasks");
    auto& guilds = cloud.AddTable<Guilds>(Cloud::Packet::guildPacket);
    cloud.OnAnswer(Cloud::Packet::guildPacket,
                   [&guilds](const Json& reply) { guilds.DataHandler(At(reply, "data")); });
    auto& map = cloud.AddTable<GuildMap>(Cloud::Packet::guildMap);
    cloud.OnAnswer(Cloud::Packet::guildMap,
                   [&map](const Json& reply) { map.DataHandler(At(reply, "data")); });
}

void AddScreens(Screens& screens) {
    screens.AddClosedView("GuildScreen", "Guild");
    screens.AddClosedView("GuildInviteScreen", "Guild");
    screens.AddMenuButton({"guild-button",
                           "Guild",
                           "IconGuild",
                           [] {
                               Guilds::GetGuild(Saved().GuildId);
                               Screens::Opening("GuildScreen")();
                           },
                           {}});
}

} // namespace

void AddGuild(engine::Scene& scene) {
    AddTables(*Cloud::Instance());
    scene.Add<GuildRequests>("GuildRequests");
    AddScreens(*Screens::Instance());
}

} // namespace game
