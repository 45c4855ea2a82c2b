#include "game/profile/NewGame.h"

#include "game/core/Shortcuts.h"
#include "game/fishing/catch/Tackle.h"
#include "game/net/Cloud.h"
#include "game/net/NetworkManager.h"
#include "game/platform/ISaves.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/profile/Settings.h"
#include "game/profile/SettingsSystem.h"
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
    if (auto* link = NetworkManager::Instance())
        connected_ = link->OnConnected.Connect([link] {
            auto& cloud = link->Cloud();
            cloud.IsLoadOutdated = cloud.IsDeleting;
            if (cloud.IsDeleting && !link->IsReliable())
                Players::DeletePlayer(); // the order may be lost
        });
}

void NewGame::Start() {
    for (Tackle* tackle : Game::Instance()->Tackles())
        tackle->SetEmpty();
    // The server answers with the record of a new player, which is only read when none counts as loaded.
    Players::DeletePlayer();
    Cloud::Instance()->DataLoaded = false;
    ForgetProgress();
    isStarting_ = true;
}

/// At once, also on this device: if the game ends before the answer comes, the next start must not offer the
/// old progress to the server.
void NewGame::ForgetProgress() {
    auto& saved = Saved();
    auto fresh = OrvexSDK::MakeNewRecord();
    fresh.UserName = saved.UserName;
    fresh.LanguageGetted = saved.LanguageGetted;
    fresh.Language = saved.Language;
    fresh.SoundActive = saved.SoundActive;
    fresh.MusicActive = saved.MusicActive;
    fresh.SoundNatures = saved.SoundNatures;
    fresh.SoundEffects = saved.SoundEffects;
    fresh.SoundUI = saved.SoundUI;
    fresh.ChatSize = saved.ChatSize;
    saved = std::move(fresh);
    OrvexSDK::Saves()->Save();
}

void NewGame::LoadAfterDeletePlayer() {
    Logger::Log("LoadAfterDeletePlayer");
    Game::Instance()->GameLoaded = false;
    OnNewGameLoaded();
    // Open settings have just closed and told the server that the new player has chosen his own, as if he had
    // learnt to fish already. The new record brings other volumes, too.
    settingsReceived_ = Cloud::Instance()->Table<Settings>().OnSettingsReceived.Connect(
        [this, volumes = SettingsSystem::CurrentVolumes()](const auto&) {
            settingsReceived_.Disconnect();
            auto& saved = Saved();
            saved.SoundNatures = volumes.natures;
            saved.SoundEffects = volumes.effects;
            saved.SoundUI = volumes.ui;
            Settings::SetValues();
        });
}

} // namespace game
