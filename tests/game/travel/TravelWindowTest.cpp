/*
 * Tests the travel window inside the whole game. The fixture opens it from the main menu;
 * ChooseMap switches the kind of map, ClickOnMap picks a sector of a base, and TellTournament
 * plays the server's answer about one water. The tournament tests need them in that order, since
 * an answer counts only for the water that was picked last.
 */
#include "game/support/ScreenScene.h"
#include "game/travel/RegionMap.h"
#include "game/travel/TravelSystem.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

using engine::Json;

struct TravelWindow : testing::Test {
    // `game` has already reached the main menu, as members are built before this body runs. Money
    // and level are raised before the window opens.
    TravelWindow() {
        LocalPlayer().SetMoney(10'000);
        LocalPlayer().SetLevel(20);
        game.Click("travel-button");
    }
    void ClickOnMap(int base, int sector = 0) {
        const auto& regions = *TravelSystem::Instance()->Regions();
        // The base needs land in this sector, as the sector's centre is optional and is used
        // unchecked.
        const auto point = *regions.Find(Game::Instance()->GetBaseById(base)->MapColor)
                                ->sectorCentres.at(static_cast<std::size_t>(sector));
        const auto map = game.Shown("travel-map").WorldBound();
        // The region map counts y from below and the panel from above, hence 1 minus the share: a
        // point at a quarter of the height is clicked three quarters down.
        game.ClickAt({map.x + map.width * point.x / static_cast<float>(regions.Width()),
                      map.y + map.height * (1 - point.y / static_cast<float>(regions.Height()))});
    }
    void ChooseMap(int type) { game.Click(game.Shown("menu-map-type-select").Child(type)); }
    // The message counts bases and waters one higher than the game does: (2, 1) is sent as base 3,
    // location 2.
    void TellTournament(int base, int water, const char* fish) {
        game.Receive({{"type", 23},
                      {"cloudType", 22},
                      {"data",
                       {{"GMapCloudType", 1},
                        {"LocationData",
                         {{"baseId", base + 1},
                          {"locationId", water + 1},
                          {"fishTarget", fish},
                          {"startTime", "2024-01-08T00:00:00.000Z"},
                          {"endTime", "2030-01-15T00:00:00.000Z"},
                          {"lastUpdated", "2024-01-10T08:00:00.000Z"}}},
                        {"DayStats", Json::array()},
                        {"WeeklyStats", Json::array()}}}});
        game.Wait(0.1);
    }

    ScreenScene game;
};

TEST_F(TravelWindow, ShowsOnlyTheTournamentThatWasAskedForLast) {
    ChooseMap(1);
    ClickOnMap(1, 0);
    ClickOnMap(2, 1);
    // By now the window waits for (2, 1), so this answer must not end the loading.
    TellTournament(1, 0, "Щука"); // late
    EXPECT_TRUE(game.IsShown("menu-map-loading"));
    TellTournament(2, 1, "Лещ");
    // Read from the window, because the shown name needn't equal the word in the message.
    const std::string fish = game.Text("menu-map-tournament-current-fish-name");
    TellTournament(1, 0, "Щука");
    EXPECT_EQ(game.Text("menu-map-tournament-current-fish-name"), fish);
    game.Click("menu-map-tournament-type-weekly");
    game.Click("menu-map-tournament-type-daily");
    EXPECT_NE(game.Text("menu-map-statistics/menu-map-title-label").find(fish), std::string::npos);
}

TEST_F(TravelWindow, ANewRoundIsAskedFor) {
    ChooseMap(1);
    ClickOnMap(2, 1);
    TellTournament(2, 1, "Лещ");
    // Picking the sector has already asked once; clearing leaves just the question that the news
    // causes.
    game.server.sent.clear();
    game.Receive(
        {{"type", 23}, {"cloudType", 22}, {"data", {{"GMapCloudType", 0}, {"OwnersMap", Json::array()}}}});
    // Unlike the answer, the question carries base 2 and water 1 as they are.
    EXPECT_EQ(game.server.Count("[23,22,1,2,1]"), 1);
}

TEST_F(TravelWindow, TheTournamentsRulesAreWhollyOnTheScreen) {
    ChooseMap(1);
    ClickOnMap(1, 0);
    TellTournament(1, 0, "Щука");
    game.Click("menu-map-title-help-button");
    const auto help = game.Shown("travel-help-label").WorldBound();
    const auto button = game.Shown("menu-map-title-help-button").WorldBound();
    EXPECT_GE(help.y, 0);
    EXPECT_LE(help.y + help.height, game.Panel().Size().y);
    EXPECT_LT(help.x + help.width, button.x);
}

TEST_F(TravelWindow, SaysWhereThePlayerIsAfterAWalkThatNobodyWatched) {
    ClickOnMap(1);
    game.Click("menu-map-travel-button");
    ASSERT_TRUE(game.WaitUntil([&] { return game.IsShown("menu-map-type-select"); }));
    ChooseMap(1);
    ChooseMap(0);
    EXPECT_EQ(game.Text("menu-map-current-base-label"), "You are here: Green house");
    EXPECT_EQ(LocalPlayer().CurrentBase->Id, 1);
}

} // namespace
} // namespace game::test
