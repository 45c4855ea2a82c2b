#include "bench/pictures/Pictures.h"

#include "game/core/Shortcuts.h"
#include "game/fishing/ui/LocationUI.h"
#include "game/platform/StoredData.h"
#include "game/social/ui/ChatUserActionsWindow.h"
#include "game/world/Game.h"
#include "game/world/ui/UISystem.h"

namespace game::test {
namespace {

void OpenPlayerActions(ScreenScene& game) {
    game.GoFishing();
    Game::Instance()->ModeratorIds = {Saved().UserUniqueId};
    UISystem::Instance()->LocationUI()->Window<ChatUserActionsWindow>().ShowInChat({.Name = "Ann"});
    game.Wait(0.1);
}

const Pictures kPictures{
    {"player-actions", OpenPlayerActions},
    {"mute",
     [](ScreenScene& game) {
         OpenPlayerActions(game);
         game.Click("Disable Chat");
     }},
};

} // namespace
} // namespace game::test
