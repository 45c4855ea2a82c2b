#include "game/profile/NewGame.h"

#include "game/core/Shortcuts.h"
#include "game/fishing/catch/Tackle.h"
#include "game/net/Cloud.h"
#include "game/platform/Logger.h"
#include "game/platform/StoredData.h"
#include "game/world/Game.h"
#include "game/world/Players.h"

#include <utility>

namespace game {

void NewGame::Created() {
    // Before the first screen hears of the record: it leads to the water, and the menu must be reset by then.
    if (auto* cloud = Cloud::Instance())
        playerData_ = cloud->OnPlayerDataReceived.Connect([this] {
            if (std::exchange(isStarting_, false))
                LoadAfterDeletePlayer();
        });
}

void NewGame::Start() {
    for (Tackle* tackle : Game::Instance()->Tackles())
        tackle->SetEmpty();
    // The server answers with the record of a new player, which is only read when none counts as loaded.
    Players::DeletePlayer();
    Cloud::Instance()->DataLoaded = false;
    Saved().Check = false;
    isStarting_ = true;
}

void NewGame::LoadAfterDeletePlayer() {
    Logger::Log("LoadAfterDeletePlayer");
    Game::Instance()->GameLoaded = false;
    Saved().Check = false;
    OnNewGameLoaded();
}

} // namespace game
