/*
 * Decides what the local player may do with another one, from the guild, the saved ids and the
 * game's staff lists. It changes nothing and sends nothing, so windows can ask as often as they
 * like.
 */
#include "game/social/PlayerActions.h"

#include "engine/base/Log.h"
#include "game/core/Shortcuts.h"
#include "game/guild/Guild.h"
#include "game/platform/IUser.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>
#include <charconv>

namespace game {

// Compares both name and id, so that the player can't invite himself when one of them is missing
// from the list.
bool PlayerActions::CanInvite(const PlayerLoc& player) {
    const auto& self = LocalPlayer();
    const Guild& guild = self.Guild();
    return self.IsInGuild() && player.GuildId != guild.Id && player.Name != self.Name() &&
           player.UniqueId != Saved().UserUniqueId && guild.HasRoom();
}

bool PlayerActions::CanMute() {
    const std::string& stored = Saved().UserUniqueId;
    const std::string& id = stored.empty() ? OrvexSDK::User()->Id : stored;
    const auto& game = *Game::Instance();
    const auto holds = [&id](const auto& ids) { return std::find(ids.begin(), ids.end(), id) != ids.end(); };
    // An empty id is refused first, as it could equal an empty entry in the lists.
    return !id.empty() && (holds(game.DeveloperIds) || holds(game.ModeratorIds));
}

std::optional<std::int64_t> PlayerActions::ProfileId(const PlayerLoc& player) {
    const std::string& text = player.UniqueId;
    std::int64_t id = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), id);
    // The whole text must be a number: "12a" reads as 12 but stops at the "a", so it gives
    // nothing. A number too large for 64 bits gives an error.
    if (!text.empty() && error == std::errc{} && end == text.data() + text.size())
        return id;
    engine::Log::Warning(text.empty() ? "Selected player has no UniqueId"
                                      : "Could not parse UniqueId: " + text);
    return {};
}

} // namespace game
