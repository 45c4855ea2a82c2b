/*
 * Requests the saved guild when the player's data arrives and the guild leaderboard when the
 * tables are loaded, through connections the component keeps.
 */
#include "game/guild/GuildRequests.h"

#include "game/core/Shortcuts.h"
#include "game/guild/Guilds.h"
#include "game/net/Cloud.h"
#include "game/platform/StoredData.h"

namespace game {

void GuildRequests::Started() {
    auto& cloud = *Cloud::Instance();
    connections_ += cloud.OnPlayerDataReceived.Connect([] { Guilds::GetGuild(Saved().GuildId); });
    connections_ += cloud.OnTablesLoaded.Connect([] { Guilds::GetGuildLeaderBoard(); });
}

} // namespace game
