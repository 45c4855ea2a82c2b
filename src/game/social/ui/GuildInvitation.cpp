/*
 * Sends another player an invitation to the guild by his id, then confirms it in the invite panel
 * with his name passed through ChatLine::Harmless.
 */
#include "game/social/ui/GuildInvitation.h"

#include "game/core/Shortcuts.h"
#include "game/guild/Guild.h"
#include "game/guild/ui/GuildInvitePanel.h"
#include "game/social/ChatLine.h"
#include "game/social/PlayerActions.h"
#include "game/ui/framework/UIManager.h"
#include "game/world/PlayerLoc.h"

namespace game {

void InviteToGuild(const PlayerLoc& player) {
    // A refusal ends here: nothing is sent and no message appears.
    if (!PlayerActions::CanInvite(player))
        return;
    Guild::InviteToGuild(player.UniqueId);
    UIManager::Instance()->View<GuildInvitePanel>()->ShowMessage(
        LocalText("To the player") + " [" + ChatLine::Harmless(player.Name) + "] " +
        LocalText("an invitation to join the guild has been sent"));
}

} // namespace game
