#include "game/profile/NewGame.h"

#include "game/core/Shortcuts.h"
#include "game/fishing/catch/Tackle.h"
#include "game/net/Cloud.h"
#include "game/platform/Logger.h"
#include "game/platform/StoredData.h"
#include "game/world/Game.h"
#include "game/world/Players.h"

namespace game {

void NewGame::Start() {
    for (Tackle* tackle : Game::Instance()->Tackles())
        tackle->SetEmpty();
    // The server answers with the record of a new player, which is only read when none counts as loaded.
    Players::DeletePlayer();
    auto& cloud = *Cloud::Instance();
    cloud.DataLoaded = false;
    Saved().Check = false;
    playerData_ = cloud.OnPlayerDataReceived.Connect([this] { LoadAfterDeletePlayer(); });
}

void NewGame::LoadAfterDeletePlayer() {
    Logger::Log("LoadAfterDeletePlayer");
    playerData_.Disconnect();
    Game::Instance()->GameLoaded = false;
    Saved().Check = false;
    OnNewGameLoaded();
}

} // namespace game
