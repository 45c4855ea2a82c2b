/*
 * Checks which fish the game asks the server for, how long it takes to bite and which rod gets it.
 * The player's location is pointed at a small pond of the test's own, whose species differ in
 * depth, bait and number. Ask and the time to a bite are tested directly, while other tests cast a
 * rod and let time run until a fish is on it. Server answers may come late or fit nothing, so they
 * are matched to the rod that is waiting. Strength by weight and the echo sounder are checked at
 * the end.
 */
#include "game/economy/InventoryData.h"
#include "game/fishing/catch/EchoSounder.h"
#include "game/fishing/catch/Fish.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/support/Angler.h"
#include "game/world/DayNightSystem.h"
#include "game/world/FloaterSystem.h"
#include "game/world/Game.h"
#include "game/world/Player.h"
#include "game/world/WorldData.h"

#include <gtest/gtest.h>

using namespace game;
using namespace game::test;

namespace {

/// A pond with three species of the test's own, 4 m deep.
struct CatchChoice : testing::Test {
    GameScene game;
    // Members are built in the order written here: the scene comes first because the angler and
    // the fishing system work on it.
    Angler angler{game};
    FishingSystem& fishing = *FishingSystem::Instance();
    // The game holds a pointer to this copy, so a test that changes the pond changes what the game
    // sees.
    LocationData pond;

    CatchChoice() {
        auto load = MakeFullLoad();
        load["data"]["pInfo"]["player_skills"] = engine::Json::array(); // a quick bait would spoil the sums
        game.Load(load);
        angler.GoTo(0, 1);
        angler.Fit({});
        auto& world = *WorldData::Instance();
        const auto* worm = &world.AddBait({"Worm"});
        const auto* spoon = &world.AddBait({"Spoon-1"});
        // The copy keeps the place's other settings; its fish are replaced and every cell of the
        // depth map is set to 400, which is 4 m.
        pond = *player().CurrentLocation->Data;
        pond.Fishes.clear();
        pond.FishSettings.clear();
        pond.DepthMap.assign(pond.DepthMap.size(), 400);
        // Each species takes the spoon besides its own bait, weighs 0.5 to 2 and is equally active
        // in all four entries. They differ in number, depth and bait, so a difference in a result
        // comes from those.
        const auto add = [&](const char* name, int quantity, Depth depth, const BaitData* bait) {
            FishData fish;
            fish.Name = name;
            fish.FishWeight = {0.5f, 2};
            fish.NibbleActivity = {50, 50, 50, 50};
            fish.DesiredDepth[static_cast<std::size_t>(depth)] = true;
            fish.Baits = {bait, spoon};
            pond.Fishes.push_back(&world.AddSpecies(fish));
            pond.FishSettings.push_back({pond.Fishes.back(), quantity, 100});
        };
        add("Плотва", 0, Depth::All, worm);
        add("Лещ", 5, Depth::Bottom, worm);
        add("Щука", 5, Depth::Surface, spoon);
        // The pond is put in place before Enter, so that the place is entered with the new fish.
        player().CurrentLocation->Data = &pond;
        player().CurrentLocation->Enter();
        angler.Rod().Choose();
        DayNightSystem::Instance()->Time = 5;
    }
    Player& player() { return *Game::Instance()->Player(); }
    /// What the game asks the server for.
    std::string Ask(const std::string& bait) {
        // Earlier requests are cleared, so the last message belongs to this bait. An empty text
        // means that the game asked for nothing.
        game.server.sent.clear();
        fishing.GetFish(bait);
        return game.server.sent.empty() ? "" : game.server.sent.back();
    }
};

TEST_F(CatchChoice, AsksForASpeciesThatTakesTheBait) {
    // No species takes corn, so there is no request at all.
    EXPECT_EQ(Ask("Corn"), "");
    std::map<std::string, int> drawn;
    for (int i = 0; i < 300; ++i)
        ++drawn[engine::Json::parse(Ask("Spoon-3")).at(1)];
    // The baits list Spoon-1, yet Spoon-3 is taken too, so the grade does not matter for the
    // choice. With numbers of 0, 5 and 5 the first species is rare and the others share the rest,
    // about 150 each; the bounds are wide because the draw is random.
    EXPECT_LT(drawn["Плотва"], 60) << "of which there is nearly none";
    EXPECT_GT(drawn["Лещ"], 90);
    EXPECT_GT(drawn["Щука"], 90);
    for (int i = 0; i < 20; ++i)
        EXPECT_NE(engine::Json::parse(Ask("Worm")).at(1), "Щука");
}

TEST_F(CatchChoice, DepthAndGradeRaiseTheLargestWeight) {
    const auto largest = [this](const char* bait) {
        return engine::Json::parse(Ask(bait)).at(3).get<double>();
    };
    Tackle& tackle = angler.Rod();
    // In a pond 400 deep the limits lie at a fifth and four fifths: 80 adds nothing, 81 adds 0.01
    // and 321 adds 0.02 to the largest weight of 2.
    for (const auto& [depth, weight] : {std::pair(80, 2.0), std::pair(81, 2.01), std::pair(321, 2.02)}) {
        tackle.CurrentDepth = depth;
        EXPECT_NEAR(largest("Worm"), weight, 1e-6) << depth;
    }
    angler.Fit({.rod = "SwiftPerch-1", .bait = "Spoon-1"});
    tackle.Throwing({0, -1});
    // For a spoon the grade at the end of the name raises the weight by the same steps. Ask passes
    // the name itself, so the bait on the rod need not be changed.
    for (const auto& [bait, weight] :
         {std::pair("Spoon-1", 2.0), std::pair("Spoon-2", 2.01), std::pair("Spoon-3", 2.02)})
        EXPECT_NEAR(largest(bait), weight, 1e-6) << bait;
}

TEST_F(CatchChoice, FishComeSoonerWhereTheyLive) {
    Tackle& tackle = angler.Rod();
    // The depth is stored on the rod first, because GetTimeToBait reads it from there.
    const auto wait = [&](const char* fish, int depth) {
        tackle.CurrentDepth = depth;
        return fishing.GetTimeToBait(fish, tackle);
    };
    // Half active: 2.5 s, whatever the depth.
    EXPECT_FLOAT_EQ(wait("Плотва", 50), 2.5f + 2);
    EXPECT_FLOAT_EQ(wait("Плотва", 350), 2.5f + 6);
    EXPECT_FLOAT_EQ(wait("Щука", 50), 2.5f + 2);
    EXPECT_FLOAT_EQ(wait("Щука", 200), 2.5f + 7);
    EXPECT_FLOAT_EQ(wait("Лещ", 50), 2.5f + 11);
    EXPECT_FLOAT_EQ(wait("Лещ", 350), 2.5f + 6);
    angler.Fit({.rod = "OakAnchor-1"});
    // On this rod the set depth of 50 no longer counts: the bait is at the bottom, where this
    // species lives, and the wait drops from 11 to 6.
    EXPECT_FLOAT_EQ(wait("Лещ", 50), 2.5f + 6) << "a sinker lies on the ground";
    FloaterSettings settings;
    // The setting is text with a decimal comma and is added to the time in full, 1.5 s.
    settings.FishTimeToBait = "1,5";
    FloaterSystem::Instance()->SetSettings(settings);
    EXPECT_FLOAT_EQ(wait("Лещ", 50), 2.5f + 6 + 1.5f);
}

TEST_F(CatchChoice, TheRodThatAskedGetsTheFish) {
    auto& first = angler.Rod();
    first.Throwing({0, -1});
    // Another rod is in hand when the answer arrives, so the answer must go by who asked and not
    // by who is chosen.
    angler.Rod(2).Choose(); // before the answer comes
    fishing.HandleFishReply("Лещ", 1);
    EXPECT_TRUE(angler.Fish(60, [&] { return first.CurrentFish() != nullptr; }));
}

TEST_F(CatchChoice, EachRodGetsTheFishItAskedFor) {
    Tackle& worm = angler.Rod();
    Tackle& spoon = angler.Rod(2);
    // The slots are copied one by one, after which both rods point to the same items.
    for (std::size_t slot = 0; slot < worm.Slots().size(); ++slot)
        *spoon.Slots()[slot] = *worm.Slots()[slot];
    // The bait needs a copy of its own: renamed while shared, it would turn the worm on the first
    // rod into a spoon as well.
    spoon.Bait = std::make_shared<InventoryData>(*worm.Bait);
    spoon.Bait->Name = "Spoon-1";
    pond.FishSettings[1].FishQTY = 0; // so that the spoon's is the pike
    const auto cast = [](Tackle& tackle) {
        tackle.Choose();
        tackle.Throwing({0, -1});
    };
    game.server.sent.clear();
    cast(worm);
    cast(spoon);
    // Both requests are open before the first answer, which is the case where the two fish could
    // be swapped.
    ASSERT_EQ(game.server.Count("[5,"), 2);
    // Both fish weigh the same, so the species alone tells which answer went where.
    angler.weigh = [](double, double, double) { return 1; };
    const auto bites = [&] { return worm.CurrentFish() && spoon.CurrentFish(); };
    ASSERT_TRUE(angler.Fish(60, bites));
    EXPECT_EQ(worm.CurrentFish()->FishName, "Плотва");
    EXPECT_EQ(spoon.CurrentFish()->FishName, "Щука");
}

TEST_F(CatchChoice, IgnoresAnswersThatFitNothing) {
    angler.Rod().Throwing({0, -1});
    game.server.sent.clear();
    const auto bites = [this] {
        return angler.Fish(30, [this] { return angler.Rod().CurrentFish() != nullptr; });
    };
    // An unknown species is dropped, and so is a known one for a rod without bait. After each the
    // angler goes on for 30 s to show that no fish turns up late.
    fishing.HandleFishReply("Кракен", 500);
    EXPECT_FALSE(bites());
    angler.Rod().Bait = nullptr;
    fishing.HandleFishReply("Лещ", 1);
    EXPECT_FALSE(bites());
    angler.Fit({});
    // Weights are rounded to thousandths, so 1.0006 becomes 1.001.
    fishing.HandleFishReply("Лещ", 1.0006f);
    ASSERT_TRUE(bites());
    EXPECT_EQ(angler.Rod().CurrentFish()->Weight, 1.001f);
}

TEST_F(CatchChoice, StrengthGrowsWithWeight) {
    struct Case {
        float weight, strength, speed, stamina;
    };
    // The limits belong to the lower step: 0.45 is still strength 1 and 48 still 9. In these rows
    // speed is 0.15 plus 0.04 for each strength above 1, so strength 4 gives 0.27, and stamina is
    // half the strength rounded up, so 9 gives 5.
    for (const Case& one : {Case{0.45f, 1, 0.15f, 1}, Case{0.46f, 2, 0.19f, 1}, Case{2.5f, 4, 0.27f, 2},
                            Case{48, 9, 0.47f, 5}, Case{48.1f, 10, 0.51f, 5}}) {
        EXPECT_EQ(FishingSystem::GetStrengthFishByWeight(one.weight), one.strength);
        EXPECT_EQ(FishingSystem::GetSpeedFishWhenTookTheBait(one.weight), one.speed);
        EXPECT_EQ(FishingSystem::GetStaminaFishByWeight(one.weight), one.stamina);
    }
}

TEST_F(CatchChoice, TheSounderTellsTheDepthUnderTheFloat) {
    const auto& sounder = *Game::Instance()->EchoSounder;
    angler.Rod().Throwing({0, -1});
    // Gives the float time to land, as the depth is read where it lies.
    angler.Fish(1.5);
    EXPECT_EQ(sounder.DepthText(), "4m");
    EXPECT_EQ(sounder.RiverY(), field::kCells) << "water everywhere";
    // Once the rod is taken back there is no float in the water, and the text must go with it.
    angler.Rod().SetDefault();
    angler.Rod().Select();
    EXPECT_EQ(sounder.DepthText(), "");

    auto& mutableSounder = *Game::Instance()->EchoSounder;
    // The map is stored column by column, so adding 4 to the start of each column empties one row
    // across the whole pond. The water then ends at 15 instead of kCells.
    for (std::size_t column = 0; column < field::kCells; ++column)
        pond.DepthMap[column * field::kCells + 4] = 0; // the fifth row from above
    mutableSounder.SetValues(pond, {0, -1}, 50, true);
    EXPECT_EQ(sounder.RiverY(), 15);
    // No depth can be told for this place, and the sounder shows a question mark instead of a
    // number.
    mutableSounder.SetValues(pond, {12, 0}, 50, true);
    EXPECT_EQ(sounder.DepthText(), "?");
}

} // namespace
