/*
 * Tells by the server's time whether a dated contest runs or is over, and pays a gold prize for
 * the player's place in it. RequestStandings has to come first: it asks the leaderboard for the
 * place, which GetPrizeValue later reads from the user's shared Rank. CanTakePrize joins the end
 * date, the saved NYGetted flag and that value, and TakePrize pays only when it agrees. NYGetted
 * also makes IsEvenEndThreeDay true at once.
 */
#include "game/progress/HalloweenSystem.h"

#include "engine/base/Culture.h"
#include "engine/base/Json.h"
#include "engine/scene/Scene.h"
#include "game/core/Shortcuts.h"
#include "game/net/NetworkManager.h"
#include "game/platform/ISaves.h"
#include "game/platform/ISharpLeaderboard.h"
#include "game/platform/IUser.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/PHPLinks.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game::Systems {
namespace {

constexpr int kShownPlayers = 50;

struct Prize {
    int lastPlace;
    int gold;
};
// Sorted by lastPlace, since GetPrizeValue takes the first row that reaches the place: place 7
// passes the row of 5, stops at that of 10 and earns 25 gold.
constexpr Prize kPrizes[]{{1, 250}, {2, 150}, {3, 100}, {4, 75}, {5, 50}, {10, 25}, {20, 10}, {50, 5}};

engine::DateTime ServerTime() {
    const auto* link = NetworkManager::Instance();
    return link ? link->ServerTime() : engine::DateTime();
}

} // namespace

HalloweenSystem* HalloweenSystem::Instance() {
    auto* scene = engine::Scene::Current();
    return scene ? scene->Find<HalloweenSystem>() : nullptr;
}

bool HalloweenSystem::IsEventActive() const {
    return EventStartTime < ServerTime() && ServerTime() < EventEndTime;
}

bool HalloweenSystem::IsEventEnd() const {
    return EventEndTime < ServerTime();
}

// With the dates in the header this turns true after 03:00 on 12 January 2024, or earlier once the
// prize is taken.
bool HalloweenSystem::IsEvenEndThreeDay() const {
    return EventEndTime.AddDays(3) < ServerTime() || Saved().NYGetted;
}

bool HalloweenSystem::IsEventBase(const std::string& targetBase) const {
    const auto* player = Game::Instance()->Player();
    return player && player->CurrentBase && player->CurrentBase->Name == targetBase;
}

void HalloweenSystem::Status() const {
    const auto& culture = OrvexSDK::Culture();
    Logger::Log("Начало ивента: " + culture.FormatGeneral(EventStartTime));
    Logger::Log("Конец ивента: " + culture.FormatGeneral(EventEndTime));
    Logger::Log(std::string("Статус ивента: ") + (IsEventActive() ? "True" : "False"));
}

void HalloweenSystem::RequestStandings() const {
    auto* board = OrvexSDK::SharpLeaderboard();
    if (!board)
        return;
    OrvexSDK::User()->Rank.clear(); // it may be that of another ranking
    board->SharpGetLeaderboardPlayers(TableNames::ReelmoorHalloween, kShownPlayers,
                                      PHPLinks::GetLeaderBoardPlayers());
    board->SharpGetLeaderboardPlayerData(TableNames::ReelmoorHalloween, PHPLinks::GetLeaderBoardPlayerData());
}

// A place below 1 earns nothing, and neither does one past 50, the last row.
int HalloweenSystem::GetPrizeValue() const {
    const int place = engine::json::ToInt(engine::Json(OrvexSDK::User()->Rank));
    for (const auto& prize : kPrizes)
        if (place >= 1 && place <= prize.lastPlace)
            return prize.gold;
    return 0;
}

bool HalloweenSystem::CanTakePrize() const {
    return IsEventEnd() && !Saved().NYGetted && GetPrizeValue() > 0;
}

bool HalloweenSystem::TakePrize() {
    if (!CanTakePrize())
        return false;
    // The flag is set and saved before the gold is paid, so that CanTakePrize refuses a second
    // call even if this one is cut short. GetPrizeValue doesn't look at the flag and still gives
    // the amount below.
    Saved().NYGetted = true;
    OrvexSDK::Saves()->Save(); // only the device knows it
    LocalPlayer().SetGold(LocalPlayer().Gold() + static_cast<float>(GetPrizeValue()));
    PlaySound("sell");
    return true;
}

} // namespace game::Systems
