#pragma once

#include "game/economy/Inventory.h"
#include "game/net/NetworkManager.h"
#include "game/net/ServerMessages.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/support/GameScene.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

#include <string>

namespace game::test {

/// The whole game after the login of a player with the given money, and short names for what tests of prices
/// and rewards look at.
struct EconomyScene : GameScene {
    explicit EconomyScene(GameSceneOptions options = {}, int silver = 1000, float gold = 10)
        : GameScene(std::move(options)) {
        Load();
        SetMoney(silver, gold);
    }

    static game::Player& Player() { return *Game::Instance()->Player(); }
    static StoredData& Saved() { return OrvexSDK::Saves()->StoredData; }
    void SetMoney(int silver, float gold) {
        Player().SetMoney(silver);
        Player().SetGold(gold);
        server.sent.clear();
    }
    /// The server's clock, as it tells it when asked.
    void SetServerTime(const std::string& time) { Receive(engine::Json::array({15, time})); }
};

} // namespace game::test
