/*
 * Tests travel without its window: the region map and its painter, the grid, payment for a journey
 * and the tournament texts. MakeMap draws small pictures from strings with the top row first,
 * while the map counts y from below, so the last string is y = 0. The tests of payment and texts
 * load a whole game instead.
 */
#include "engine/render/Image.h"
#include "game/economy/Inventory.h"
#include "game/support/EconomyScene.h"
#include "game/travel/RegionMap.h"
#include "game/travel/TravelSystem.h"
#include "game/travel/ui/InteractiveMapRenderer.h"
#include "game/travel/ui/MapOverlaySimpleRenderer.h"
#include "game/travel/ui/TournamentTexts.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

#include <gtest/gtest.h>

using namespace game;
using namespace game::test;

namespace {

/// Letters are keys from 1; a dot is the sea.
RegionMap MakeMap(const std::vector<std::string>& rows) {
    // 'a' becomes a red value of 199 and 'b' 200. The sea has the red of 'b' too but no alpha, so
    // a map that went by red alone would take it for land.
    engine::Image picture(static_cast<int>(rows[0].size()), static_cast<int>(rows.size()));
    for (int y = 0; y < picture.Height(); ++y)
        for (int x = 0; x < picture.Width(); ++x)
            if (const char letter = rows[static_cast<std::size_t>(y)][static_cast<std::size_t>(x)];
                letter != '.')
                picture.At(x, y) = {static_cast<std::uint8_t>(letter - 'a' + 199), 0, 0, 255};
            else
                picture.At(x, y) = {200, 0, 0, 0};
    return RegionMap(picture);
}

} // namespace

TEST(TravelRegions, CountFromBelowAndKnowTheirMiddle) {
    const RegionMap map = MakeMap({"bbb.", "....", "..aa"});
    ASSERT_EQ(map.Regions().size(), 2U);
    EXPECT_EQ(map.Regions()[0].key, 199); // the lower one comes first
    // The a's stand in columns 2 and 3 of the lowest row, so their middle is (2.5, 0).
    EXPECT_EQ(map.Regions()[0].centre, (engine::Vec2{2.5f, 0}));
    EXPECT_EQ(map.Find(200)->centre, (engine::Vec2{1, 2}));
    // Sea within the picture gives 0, a point outside it -1.
    EXPECT_EQ(map.KeyAt(0, 0), 0);
    EXPECT_EQ(map.KeyAt(4, 0), -1);
    // Cutting -0.5 to column 0 would hit region 200 instead.
    EXPECT_EQ(map.PlaceAt({-0.5f, 2}).key, -1);
    // A flat region has nothing below its middle.
    const auto& sectors = map.Find(200)->sectorCentres;
    EXPECT_TRUE(sectors[0] && sectors[1]);
    EXPECT_FALSE(sectors[2]);
}

TEST(TravelRegions, HaveThreeEqualSectorsAgainstTheClock) {
    // Each sector spans 120 degrees, counted from the right: (-1, 1) at 135 degrees is in 1, (0,
    // -1) at 270 in 2. The middle itself counts as 0.
    for (const auto& [point, sector] : {std::pair{engine::Vec2{0, 0}, 0},
                                        {{1, 0}, 0},
                                        {{0, 1}, 0},
                                        {{-1, 1}, 1},
                                        {{-1, -1}, 1},
                                        {{0, -1}, 2},
                                        {{1, -0.001f}, 2}})
        EXPECT_EQ(RegionMap::SectorOf(point, {0, 0}), sector) << point.x << ", " << point.y;
}

TEST(TravelRegions, ArePaintedOnlyWhereSomethingIsMarked) {
    const RegionMap map = MakeMap({"bbb.aaa"});
    InteractiveMapRenderer renderer(map);
    const auto isPainted = [&](int x) { return renderer.Picture().At(x, 0).a != 0; };
    renderer.SetSelectedRegion({200, -1});
    renderer.Render();
    EXPECT_TRUE(isPainted(1));
    EXPECT_FALSE(isPainted(3));
    EXPECT_FALSE(isPainted(5));
    // An empty region lifts the selection, and the next Render must wipe its old paint.
    renderer.SetSelectedRegion({});
    renderer.SetHighlightedRegion({199, -1});
    renderer.Render();
    EXPECT_FALSE(isPainted(1));
    EXPECT_TRUE(isPainted(5));
}

TEST(TravelGrid, StartsAtTheLowerLeftCornerAndFitsItsCells) {
    MapOverlaySimpleRenderer grid(5, 4);
    const auto isLine = [&](int x, int y) { return grid.Picture().At(x, y).a != 0; };
    // Cells of 3 with lines of 1 put lines at 0 and 3. The picture counts rows from above, so the
    // grid's lowest line is at y = 3.
    grid.SetGrid(3, 1, {1, 1, 1, 1});
    EXPECT_TRUE(isLine(0, 1) && isLine(3, 1) && isLine(1, 3) && isLine(1, 0));
    EXPECT_FALSE(isLine(1, 1) || isLine(4, 2));
    // A cell of 0 and a line wider than any cell must still give a grid, in which (1, 1) is now
    // covered.
    grid.SetGrid(0, 9, {1, 1, 1, 1});
    EXPECT_TRUE(isLine(1, 1));
}

TEST(TravelSystem, ChargesWholeSilverOnceAndOnlyWhoCanPay) {
    GameScene game;
    game.Load();
    auto& player = *Game::Instance()->Player();
    auto& travel = *TravelSystem::Instance();
    Base& near = *Game::Instance()->GetBaseById(1);
    player.SetMoney(near.Price);
    EXPECT_FALSE(travel.TravelToBase(near, static_cast<float>(near.Price) + 1));
    EXPECT_TRUE(travel.TravelToBase(near, 148.5f));
    EXPECT_EQ(player.Money(), near.Price - 148);
    // No time passes between the calls, so the first journey is still under way.
    EXPECT_FALSE(travel.TravelToBase(near, 148.5f));
    EXPECT_FALSE(travel.TravelToBase(*Game::Instance()->GetBaseById(2), 10)) << "still on the way";
    EXPECT_EQ(player.Money(), near.Price - 148);
}

TEST(TournamentTexts, SayHowLongItTakes) {
    GameScene game;
    game.Load();
    using std::chrono::minutes;
    EXPECT_EQ(TournamentTexts::UntilNextFish(minutes(61)), "Next fish in: 1 hour 1 minute");
    EXPECT_EQ(TournamentTexts::UntilNextFish(minutes(-9)), "Next fish in: 0 hours 0 minutes");
    EXPECT_EQ(TournamentTexts::UntilEnd(minutes(5)), "Ends in: 5 minutes");
    // This is 2885 minutes. Once days are shown the hours stay even at 0, while 5 minutes alone
    // leave both out.
    EXPECT_EQ(TournamentTexts::UntilEnd(minutes(2 * 1440 + 5)), "Ends in: 2 days 0 hours 5 minutes");
    EXPECT_EQ(TournamentTexts::GuildTournamentFishUpdateHours(), 4);
}
