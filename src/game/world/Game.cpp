/*
 * Owns the bases and the player, and carries the player between the base and the water. `Started`
 * ties the world to the network: a known user becomes a player, a connection reports the current
 * place, and loaded tables set `GameLoaded`. `GoToLocation` hands the entry to `Location`, which
 * calls back into `SetFishing` and, if its record is still to come, runs `WaitAndEnter`.
 * `ReturnToBase` is the way back. Other systems follow along through the events.
 */
#include "game/world/Game.h"

#include "engine/base/Log.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Audio.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/Tackle.h"
#include "game/net/Cloud.h"
#include "game/net/NetworkManager.h"
#include "game/platform/IUser.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/world/BaseTable.h"
#include "game/world/DayNightSystem.h"
#include "game/world/LocationNumbers.h"
#include "game/world/Player.h"
#include "game/world/Players.h"
#include "game/world/WorldData.h"

#include <algorithm>

namespace game {

Game::Game() {
    // The id is the size of the list before the base is added, so it equals the position.
    // `GetBaseById` relies on that; the list must not be reordered.
    for (const BaseRow& row : kBases)
        bases_.push_back(std::make_unique<Base>(row.name, static_cast<int>(bases_.size()), row.price,
                                                row.mapColor, row.level, row.waters));
}

// Defined here because the header only declares `Player` forward, and `unique_ptr` needs the
// complete type to delete it.
Game::~Game() = default;

void Game::Created() {
    if (Instance() != this)
        Object().Destroy();
}

void Game::Started() {
    engine::Log::Info("GameStart");
    for (const auto& base : bases_)
        for (const auto& location : base->Locations)
            location->GetMinMaxFishData();
    // To the server each connection is a new visitor who stands nowhere. At the first there is no place yet.
    if (auto* link = NetworkManager::Instance()) {
        // May come again after a reconnection: the existing player is then kept and only the name
        // is taken anew from the saves.
        connections_ += link->OnPlayerKnown.Connect([this] {
            CreatePlayerFromUserInfo();
            if (player_)
                player_->SetName(Saved().UserName);
        });
        connections_ += link->OnConnected.Connect([] {
            Base::SendEnterBaseMessage();
            Location::SendCurrentLocationToServer();
        });
        connections_ += link->Cloud().OnTablesLoaded.Connect([this] {
            if (player_)
                player_->IsVIP();
            GameLoaded = true;
        });
        StartRoutine(FollowSubscription());
    }
    if (auto* assets = AssetsSystem::Instance())
        connections_ += assets->OnTutorialSpritesLoaded.Connect([this] { LoadTutorialPlace(); });
}

/// It may run out during the game.
engine::Routine Game::FollowSubscription() {
    constexpr double kPause = 60;
    for (;;) {
        co_await engine::RealSeconds(kPause);
        // Until the tables are loaded a round does nothing, and the loop tries again a minute
        // later.
        if (GameLoaded && player_)
            player_->IsVIP();
    }
}

void Game::LoadTutorialPlace() {
    // Needs no null check: the only call comes from an event of this very system.
    const auto& assets = *AssetsSystem::Instance();
    if (player_ && player_->CurrentBase)
        player_->CurrentBase->LoadTutorialVersion(assets.GetTutorialSpriteByName("0-1Day"),
                                                  assets.GetTutorialSpriteByName("0-1WaterDay"),
                                                  WorldData::Instance()->GetLocationData(0, 1));
}

void Game::CreatePlayerFromUserInfo() {
    // Does nothing once a player exists, so pointers to it stay valid over repeated calls and
    // `OnPlayerCreated` is raised only for a new one.
    if (player_ || !OrvexSDK::User())
        return;
    player_ = std::make_unique<game::Player>(OrvexSDK::User()->Name);
    OnPlayerCreated();
}

Base* Game::GetBaseByName(const std::string& name) const {
    const auto found =
        std::find_if(bases_.begin(), bases_.end(), [&](const auto& base) { return base->Name == name; });
    return found == bases_.end() ? nullptr : found->get();
}

Base* Game::GetBaseById(int id) const {
    // The range is checked before the cast, as a negative id would turn into a huge index.
    return id >= 0 && id < static_cast<int>(bases_.size()) ? bases_[static_cast<std::size_t>(id)].get()
                                                           : nullptr;
}

Base* Game::GetBaseByMapColor(int mapColor) const {
    const auto found = std::find_if(bases_.begin(), bases_.end(),
                                    [&](const auto& base) { return base->MapColor == mapColor; });
    return found == bases_.end() ? nullptr : found->get();
}

Location* Game::GetLocationById(int baseId, int serverLocationId) const {
    const Base* base = GetBaseById(baseId);
    return base ? base->Locations[static_cast<std::size_t>(FromServerLocationId(serverLocationId))].get()
                : nullptr;
}

// The first active one, or null. Null is also the answer right after `SetFishing(false)`, which
// clears the flag on every tackle.
Tackle* Game::GetActiveTackle() const {
    const auto found =
        std::find_if(tackles_.begin(), tackles_.end(), [](const Tackle* tackle) { return tackle->IsActive; });
    return found == tackles_.end() ? nullptr : *found;
}

Tackle* Game::GetTackleById(int id) const {
    const auto found = std::find_if(tackles_.begin(), tackles_.end(),
                                    [&](const Tackle* tackle) { return tackle->Id == id; });
    return found == tackles_.end() ? nullptr : *found;
}

void Game::GoToLocation(int location) {
    const Base* base = player_ ? player_->CurrentBase : nullptr;
    if (!base || location < 0 || location >= static_cast<int>(base->Locations.size())) {
        engine::Log::Error("LoadLocation: Location data is missing or invalid for locationId: " +
                           std::to_string(location));
        return;
    }
    // Without its record the place is entered later, but the stored number and the music below do
    // not wait for that.
    base->Locations[static_cast<std::size_t>(location)]->Enter();
    Players::SetValue("location_id", ToServerLocationId(base->Id, location));
    if (auto* clock = DayNightSystem::Instance())
        clock->PlayMusic();
}

void Game::SetFishing(bool isFishing) {
    // Going from one water straight to another changes nothing here and raises no event, so
    // `Location::EnterNow` switches the tackles off itself.
    if (isFishing_ == isFishing)
        return;
    isFishing_ = isFishing;
    if (!isFishing)
        for (Tackle* tackle : tackles_) {
            tackle->Object().SetActive(false);
            tackle->IsActive = false;
        }
    OnFishingChanged();
}

// Needs a player with a current base. `OnFishingChanged` is raised while `CurrentLocation` is
// still the water; `OnReturnedToBase` comes last, when all is in place.
void Game::ReturnToBase() {
    SetFishing(false);
    // Must precede the message to the server, which reads `CurrentLocation`. The first location of
    // a base is the base itself.
    player_->CurrentLocation = player_->CurrentBase->Locations.front().get();
    Location::SendCurrentLocationToServer();
    Players::SetValue("location_id", 1);
    // Either piece may be playing, so both are stopped. Fishing is already off, so the clock's
    // ticks start no new one.
    if (auto* audio = OrvexSDK::Audio()) {
        audio->StopMusic("bgday");
        audio->StopMusic("bgnight");
    }
    OnReturnedToBase();
}

// `Location::Enter` keeps the handle of this routine, and `StopWaiting` ends it, so at most one
// place is waited for.
engine::Routine Game::WaitAndEnter(Location* location) {
    co_await engine::Until([location] { return location->Data != nullptr; });
    location->EnterNow(*this);
}

} // namespace game
