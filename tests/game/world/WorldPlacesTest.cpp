/*
 * Checks journeys between bases and their waters, what the server is told on the way, the grid of
 * depths in a water, and the clock of day and night. WorldPlaces loads a game for each test; its
 * Travel waits for OnBaseLoaded, because a load may end later than the call. TakeSent empties the
 * server's list, so a comparison covers just the step since the last call. DayAndNight sets the
 * hour by hand and then lets the scene's time run.
 */
#include "game/support/GameScene.h"
#include "game/world/DayNightSystem.h"
#include "game/world/Game.h"
#include "game/world/LocationNumbers.h"
#include "game/world/Player.h"
#include "game/world/WorldData.h"

#include <gtest/gtest.h>

#include <set>

using namespace game;
using game::test::GameScene;

namespace {

// The order of the members matters: they are initialised as declared, and Game::Instance() is
// asked for after the scene has been built.
struct WorldPlaces : testing::Test {
    GameScene game;
    Game& world = *Game::Instance();

    WorldPlaces() { game.Load(); }
    Player& player() { return *world.Player(); }
    Base& base(const char* name) { return *world.GetBaseByName(name); }
    /// What was sent since the last call, without the tables' long rows.
    std::vector<std::string> TakeSent() {
        std::vector<std::string> sent;
        // The order of the messages is kept and a message beginning with [12, shrinks to its first
        // number, so whole sequences can be compared without the contents of the profile.
        for (const auto& message : game.server.sent)
            sent.push_back(message.starts_with("[12,") ? "[12" : message);
        game.server.sent.clear();
        return sent;
    }
    // The listener is connected before Load, so that a load which ends at once is not missed. A
    // failed ASSERT leaves this helper but not the test that called it.
    void Travel(const char* name) {
        bool isLoaded = false;
        const auto connection = world.OnBaseLoaded.Connect([&] { isLoaded = true; });
        base(name).Load();
        ASSERT_TRUE(game.WaitUntil([&] { return isLoaded; }));
    }
};

TEST_F(WorldPlaces, EveryWaterHasItsRecordShapeAndFish) {
    ASSERT_EQ(world.Bases().size(), 11U);
    for (const auto& base : world.Bases()) {
        std::set<int> ids;
        // Index 0 is left out: ids 1, 2 and 3 must come from the places after it.
        for (std::size_t i = 1; i < base->Locations.size(); ++i) {
            const Location& location = *base->Locations[i];
            const LocationData* data = WorldData::Instance()->GetLocationData(base->Id, location.Id);
            ASSERT_TRUE(data) << location.Name;
            EXPECT_EQ(data->Name, location.Name);
            EXPECT_EQ(data->Fishes.size(), data->FishSettings.size());
            EXPECT_GT(*std::max_element(data->DepthMap.begin(), data->DepthMap.end()), 100) << location.Name;
            ids.insert(location.Id);
        }
        EXPECT_EQ(ids, (std::set{1, 2, 3}));
        const auto [lightest, heaviest] = base->GetFishMinMaxWeight();
        EXPECT_GT(lightest, 0) << base->Name;
        EXPECT_GT(heaviest, lightest) << base->Name;
    }
}

TEST_F(WorldPlaces, FindsPlacesByTheServersNumbers) {
    EXPECT_EQ(world.GetLocationById(0, 0)->Name, "BaseLocation");
    EXPECT_EQ(world.GetLocationById(0, 1)->Name, "BaseLocation");
    EXPECT_EQ(world.GetLocationById(2, 10)->Name, "By the bridge");
    // Bases are numbered from 0 to 10, so 11 is the first number past the end and must give null
    // instead of a place.
    EXPECT_EQ(world.GetLocationById(11, 10), nullptr);
    EXPECT_EQ(world.GetBaseByMapColor(96)->Name, "Steppe Oasis");
    EXPECT_EQ(world.GetBaseByMapColor(0), nullptr);
    // Runs through 11 × 4 = 44 pairs there and back. Location 0 takes part, so it must not be
    // confused with the places that follow it.
    for (int baseId = 0; baseId < 11; ++baseId)
        for (int location = 0; location <= 3; ++location)
            EXPECT_EQ(FromServerLocationId(ToServerLocationId(baseId, location)), location);
}

TEST_F(WorldPlaces, TellsTheServerOfAJourneyAndOfThePlace) {
    // Drops what loading the game has sent, which would otherwise stand at the head of the first
    // comparison.
    TakeSent();
    int pictures = 0;
    const auto connection = world.OnBasePictureLoaded.Connect([&](int count) { pictures = count; });
    Travel("Horizon");
    EXPECT_EQ(pictures, Game::kPicturesOfBase);
    // A journey is told twice, before the place and again after the base's number, with the
    // profile in between. Entering a water, further down, sends no such message: just the place,
    // the profile and the location's number.
    EXPECT_EQ(TakeSent(), (std::vector<std::string>{"[19,\"Horizon\"]", "[3,\"Horizon\",\"BaseLocation\"]",
                                                    "[12", "[23,2,\"base_id\",4]", "[19,\"Horizon\"]"}));
    EXPECT_EQ(player().CurrentBase, &base("Horizon"));
    EXPECT_FALSE(world.IsFishing());

    world.GoToLocation(2);
    EXPECT_EQ(TakeSent(),
              (std::vector<std::string>{"[3,\"Horizon\",\"Bay\"]", "[12", "[23,2,\"location_id\",12]"}));
    EXPECT_EQ(player().CurrentLocation->Name, "Bay");
    EXPECT_EQ(player().CurrentLocation->GetLabel(*player().CurrentBase), "Horizon : Bay");
    EXPECT_TRUE(world.IsFishing());
}

TEST_F(WorldPlaces, ProfileCarriesPlayerCountersSkillsAndTitles) {
    Travel("Rookie place");
    // Searches from the end, because earlier profiles may lie in the list and the latest one is
    // wanted.
    const auto sent = std::find_if(game.server.sent.rbegin(), game.server.sent.rend(),
                                   [](const auto& message) { return message.starts_with("[12,"); });
    ASSERT_NE(sent, game.server.sent.rend());
    const auto profile = *engine::json::Parse(*sent);
    ASSERT_EQ(profile.size(), 7U);
    EXPECT_EQ(profile[1], -1);
    EXPECT_EQ(profile[2][0], "Ann");
    EXPECT_EQ(profile[2][2], 4);
    EXPECT_EQ(profile[2][5], -1);
    EXPECT_TRUE(profile[2][6].is_null());
    EXPECT_EQ(profile[3][0], 12);
    // The printed text is compared, so the order of the keys and the form 1.0 count as well as the
    // values.
    EXPECT_EQ(engine::json::Print(profile[4][2]), R"({"Type":2,"Level":2,"Value":1.0})");
    ASSERT_EQ(profile[5].size(), 17U);
    EXPECT_EQ(engine::json::Print(profile[5][0]), R"({"Title":0,"CurrentValue":0,"TargetValue":-1})");
    EXPECT_EQ(engine::json::Print(profile[5][1]), R"({"Title":1,"CurrentValue":4,"TargetValue":10})");
}

TEST_F(WorldPlaces, AnEntryWaitsForItsRecordUnlessThePlayerGoesElsewhere) {
    base("Horizon").Load();
    // Called straight after Load, before the record is there. The entry is remembered and carried
    // out later, which is why fishing is still off on the next line.
    world.GoToLocation(1);
    EXPECT_FALSE(world.IsFishing());
    EXPECT_TRUE(game.WaitUntil([&] { return player().CurrentLocation->Name == "Cliff"; }));

    world.SetFishing(false);
    base("Green house").Load();
    world.GoToLocation(1);
    base("3 lakes").Load();
    // Both loads must be over before the result counts: the entry at Green house could still come
    // through when its record arrives. The short Advance leaves room for such a late effect.
    ASSERT_TRUE(
        game.WaitUntil([&] { return base("Green house").IsBaseLoaded() && base("3 lakes").IsBaseLoaded(); }));
    game.Advance(0.1);
    EXPECT_EQ(player().CurrentBase, &base("3 lakes"));
    EXPECT_EQ(player().CurrentLocation->Name, "BaseLocation");
    EXPECT_FALSE(world.IsFishing());
}

TEST_F(WorldPlaces, ALoadBehindTheScenesHoldsNobodyUp) {
    int loaded = 0;
    const auto connection = world.OnBaseLoaded.Connect([&] { ++loaded; });
    base("Green house").LoadSpriteForBaseNotVisualization();
    base("Horizon").Load();
    // Horizon is asked for both ways at once. The quiet request must neither swallow the event of
    // the real journey nor add a second one, and Green house must raise none, so the count is 1.
    base("Horizon").LoadSpriteForBaseNotVisualization();
    ASSERT_TRUE(
        game.WaitUntil([&] { return base("Green house").IsBaseLoaded() && base("Horizon").IsBaseLoaded(); }));
    game.Advance(0.1);
    EXPECT_EQ(loaded, 1);
}

TEST_F(WorldPlaces, TheTutorialFishesAtTheBaseItself) {
    bool isReady = false;
    // Notes the state at the moment of the event, so fishing must already be on when listeners
    // run. No wait follows the load, so all of it has to happen within the call.
    const auto connection = world.OnTutorialBaseLoaded.Connect([&] { isReady = world.IsFishing(); });
    TakeSent();
    base("Rookie place").LoadTutorialVersion(nullptr, nullptr, WorldData::Instance()->GetLocationData(0, 1));
    EXPECT_TRUE(isReady);
    EXPECT_EQ(TakeSent(), (std::vector<std::string>{
                              "[19,\"Rookie place\"]", "[3,\"Rookie place\",\"BaseLocation\"]", "[12",
                              "[23,2,\"base_id\",1]", "[19,\"Rookie place\"]",
                              "[3,\"Rookie place\",\"BaseLocation\"]", "[12", "[23,2,\"location_id\",1]"}));
    EXPECT_EQ(player().CurrentLocation->Data->Name, "Old lake");
    EXPECT_EQ(DayNightSystem::Instance()->Time, 5);
}

TEST_F(WorldPlaces, KnowsDepthsSnagsAndTheFloatersSize) {
    LocationData data;
    // A cell's index is its column times 20 plus its row, so column 10, row 9 is 10 * 20 + 9 =
    // 209.
    data.DepthMap[0] = 450;           // column 0, row 0
    data.DepthMap[10 * 20 + 9] = 120; // column 10, row 9
    data.HookPoints = {{10, 9}};
    Location& place = *base("Rookie place").Locations[1];
    // Asked before the test's own record is put in, so the 200 does not come from the 450 above.
    EXPECT_EQ(place.GetMaxDepthInLocation(), 200);
    place.Data = &data;
    place.Enter();

    // The middle of the world is column 10, row 9. Rows grow downwards: y 6.49 lies in row 0 and y
    // 0 in row 9.
    EXPECT_EQ(place.GetCurrentCellCoordinate({0, 0}), (engine::Vec2{10, 9}));
    EXPECT_EQ(place.GetCurrentCellCoordinate({-11.5f, 6.49f}), (engine::Vec2{0, 0}));
    EXPECT_EQ(place.GetDepthAt({0, 0}), 120);
    EXPECT_EQ(place.GetDepthAt({-11.5f, 6.49f}), 450);
    EXPECT_EQ(place.GetDepthAt({40, 0}), 0);
    EXPECT_TRUE(place.IsCellHaveHookPoint({10, 9}));
    EXPECT_FALSE(place.IsCellHaveHookPoint({9, 10}));

    const std::pair<int, Depth> depths[] = {
        {80, Depth::Surface}, {81, Depth::Middle}, {320, Depth::Middle}, {321, Depth::Bottom}};
    for (const auto& [centimetres, depth] : depths)
        EXPECT_EQ(place.GetDepthByTackleDepth(centimetres), depth) << centimetres;

    // The float shrinks evenly with height: 1.3 at y 1 and 0.6 at y 5 make 0.175 less per unit, so
    // y 3 gives 1.3 - 2 * 0.175 = 0.95.
    EXPECT_FLOAT_EQ(place.GetFloaterSize({0, 3}), 0.95f);
    EXPECT_FLOAT_EQ(place.GetFloaterSize({0, 5}), 0.6f);
    EXPECT_FLOAT_EQ(place.GetFloaterSize({0, 1}), 1.3f);
    EXPECT_TRUE(place.IsWater({0, 3}));
    EXPECT_FALSE(place.IsWater({0, 1.9f}));
    // The record lives on this test's stack while the place belongs to the fixture and outlives
    // it, so the pointer must go. The checks above are EXPECT and not ASSERT, so this line is
    // reached when one fails.
    place.Data = nullptr;
}

TEST(WorldRecords, MainFishOfAPlace) {
    LocationData data;
    EXPECT_EQ(data.GetCurrentFishQTY(), 0);
    FishData fish[4];
    // Sorted by number this gives 9, 7, 5, 5. Of the two equal ones the first in the list takes
    // the third rank, so fish[0] is expected and not fish[2]. The sum is 5 + 9 + 5 + 7 = 26.
    data.FishSettings = {{&fish[0], 5}, {&fish[1], 9}, {&fish[2], 5}, {&fish[3], 7}};
    const auto top = data.GetTop3Fish();
    ASSERT_EQ(top.size(), 3U);
    EXPECT_EQ(top[0].FishData, &fish[1]);
    EXPECT_EQ(top[1].FishData, &fish[3]);
    EXPECT_EQ(top[2].FishData, &fish[0]);
    EXPECT_EQ(data.GetCurrentFishQTY(), 26);
}

struct DayAndNight : testing::Test {
    GameScene game;
    DayNightSystem& clock = *DayNightSystem::Instance();
    void Set(float time) {
        clock.Time = time;
        clock.SetTime();
    }
};

TEST_F(DayAndNight, ThePicturesFollowTheHour) {
    // The share falls from 1 to 0 between 21 and 22 and rises again between 3 and 4: 21.95 leaves
    // 0.05, and 3.25 has reached 0.25.
    const std::pair<float, float> shares[] = {{21.5f, 0.5f}, {21.95f, 0.05f}, {22, 0}, {23, 0},    {0, 0},
                                              {3, 0},        {3.25f, 0.25f},  {4, 1},  {12.5f, 1}, {21, 1}};
    for (const auto& [time, share] : shares) {
        Set(time);
        EXPECT_NEAR(clock.DayShare(), share, 1e-5) << time;
    }
    const std::pair<float, TimeOfDay> hours[] = {{3.4f, TimeOfDay::Night}, {3.5f, TimeOfDay::Morning},
                                                 {10, TimeOfDay::Day},     {17, TimeOfDay::Evening},
                                                 {22, TimeOfDay::Night},   {0, TimeOfDay::Night}};
    for (const auto& [time, name] : hours) {
        Set(time);
        EXPECT_EQ(clock.GetTimeOfDay(), name) << time;
    }
}

TEST_F(DayAndNight, ADayOfPlay) {
    Set(7.5f);
    EXPECT_EQ(clock.TimeToString(), "Time: 07:30");
    // An hour of the clock lasts about 60 seconds, so one second adds 1/60 and gives roughly
    // 21.007. Day is over by then, but the picture has hardly begun to fade, with a share near
    // 0.993.
    Set(20.99f);
    game.Advance(1);
    EXPECT_GE(clock.Time, 21);
    EXPECT_FALSE(clock.IsDay());
    EXPECT_NEAR(clock.DayShare(), 1, 0.03);
    game.Advance(60.5); // an hour
    EXPECT_FLOAT_EQ(clock.DayShare(), 0);
    // 0.3 seconds add 0.005 hours: 24.004 wraps round to 0.004, which is below the limit of 0.01.
    Set(23.999f);
    game.Advance(0.3);
    EXPECT_LT(clock.Time, 0.01f);
    Set(3);
    game.Advance(61);
    EXPECT_TRUE(clock.IsDay());
    EXPECT_FLOAT_EQ(clock.DayShare(), 1);

    const float before = clock.Time;
    // With the scene's time scaled to 0 the clock must stand still, hence the exact comparison.
    game.scene->GetClock().SetScale(0);
    game.Advance(5);
    EXPECT_EQ(clock.Time, before);
}

} // namespace
