/*
 * Plays whole catches against the fishing system, from the cast through nibble, bite and fight to
 * the landed, lost or cut fish. The fixture loads a scene, installs a fake screen, notes the catch
 * events by name in the order they come, and then hands the angler a complete tackle. Its helpers
 * build on each other: Hook waits for a bite, which waits for a fish, which begins with a cast.
 * Tests then compare the noted moments, the wear and number of the tackle's items, and the
 * messages the server received.
 */
#include "game/economy/Inventory.h"
#include "game/fishing/catch/EchoSounder.h"
#include "game/fishing/catch/Fish.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/catch/Floater.h"
#include "game/fishing/catch/view/RodRenderer.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/PlayerSkillsSystem.h"
#include "game/progress/SkillsSystem.h"
#include "game/support/Angler.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

#include <gtest/gtest.h>

using namespace game;
using namespace game::test;

namespace {

constexpr engine::Vec2 kOpenWater{2, -0.5f};

// Stands in for the fishing screen. It keeps the latest controls, rod load and missing part, so
// tests see the present state, while notices pile up and show how often something was said.
struct Screen : IFishingScreen {
    bool isOverButton = false;
    ReelControls controls;
    float rodLoad = 0;
    std::vector<std::string> notices;
    std::string missing;

    bool IsClickedOnUI() const override { return isOverButton; }
    void ShowReelControls(const ReelControls& shown) override { controls = shown; }
    void ShowLoads(Tension rod, Tension) override { rodLoad = rod.Value; }
    void StartBragsLabel(const std::string& text, float) override { notices.push_back(text); }
    void ShowTackleIsIncomplete(const std::string& text) override { missing = text; }
};

/// An angler at the old lake, with a float rod in hand.
struct Catch : testing::Test {
    // The scene comes before everything that is built from it or looks up a singleton, because
    // members are initialised in the order of their declaration.
    GameScene game;
    Angler angler{game};
    Screen screen;
    FishingSystem& fishing = *FishingSystem::Instance();
    std::vector<std::string> moments;
    engine::Connections connections;

    // The screen and the listeners are in place before the angler goes anywhere, so nothing that
    // happens from then on is missed. Fitting ten of the tackle's items gives the hooks and baits
    // that later checks count down from 10.
    Catch() {
        game.Load();
        fishing.SetScreen(&screen);
        auto& events = fishing.Events;
        Note(events.OnNibbleTooEarly, "too early");
        Note(events.OnCatched, "catched");
        Note(events.OnNotCatched, "left");
        Note(events.OnDumped, "cut");
        Note(events.OnRodCrash, "rod crash");
        Note(events.OnLineCrash, "line crash");
        angler.GoTo(0, 1);
        angler.Fit({.line = "Gossamer-1"}, 10);
    }
    // The screen is a member of the fixture and dies with it, so the fishing system has to let go
    // of its address first.
    ~Catch() override { fishing.SetScreen(nullptr); }

    // The listener keeps the bare pointer to the name, not a copy of the text, so pass string
    // literals. The handler also captures the fixture, whose connections member holds the
    // subscription.
    void Note(CatchEvents::Moment& moment, const char* name) {
        connections += moment.Connect([this, name](Tackle&) { moments.emplace_back(name); });
    }
    Tackle& tackle() { return angler.Rod(); }
    Player& player() { return *Game::Instance()->Player(); }
    void WeighAlways(double kilograms) {
        angler.weigh = [kilograms](double, double, double) { return kilograms; };
    }
    // The stats are recalculated after level and value are written, since the tests need the new
    // skill to take effect at once.
    static void Learn(SkillType type, float value) {
        SkillData& skill = SkillsSystem::Instance()->Skills()[static_cast<std::size_t>(type)];
        skill.Level = 1;
        skill.Value = value;
        PlayerSkillsSystem::Instance()->RecalculateStats();
    }
    // A failed ASSERT in a helper ends the helper and not the test that called it. What follows in
    // the caller still runs, so the first failure in the log is the one to look at.
    void AwaitFish() {
        ASSERT_TRUE(angler.CastAndWait(kOpenWater, [this] { return tackle().CurrentFish() != nullptr; }));
    }
    void AwaitBite() {
        AwaitFish();
        ASSERT_TRUE(angler.Fish(15, [this] { return tackle().CurrentFish()->IsBaitSwallowed; }));
    }
    // Strikes through Hooking after the bait is swallowed, which starts the fight without reeling.
    // The same call during the nibble would lose the fish as struck too early.
    void Hook() {
        AwaitBite();
        tackle().Hooking();
        ASSERT_TRUE(tackle().CurrentFish()->IsFight);
    }
    // Searches from the newest message back, so earlier messages with the same beginning don't
    // matter. When none fits it returns an empty text, which then fails the comparison in the
    // test.
    std::string LastSent(const std::string& beginning) {
        const auto& sent = game.server.sent;
        const auto found = std::find_if(sent.rbegin(), sent.rend(),
                                        [&](const auto& message) { return message.starts_with(beginning); });
        return found == sent.rend() ? "" : *found;
    }
};

// The cast sends the first request. A reconnect before the answer sends a second one, but after
// the fish has arrived another reconnect must leave the count at 2, or one cast would bring two
// fish.
TEST_F(Catch, AFishLostWithTheConnectionIsAskedForAgain) {
    tackle().Throwing(kOpenWater);
    const auto reconnect = [this] {
        game.server.link->Connected();
        game.Advance();
    };
    reconnect();
    EXPECT_EQ(game.server.Count("[5,"), 2);
    game.Receive({5, "Плотва", 0.5});
    reconnect();
    EXPECT_EQ(game.server.Count("[5,"), 2);
}

TEST_F(Catch, ALandedFishIsPaidKeptAndReported) {
    WeighAlways(0.5);
    player().SetExperience(0);
    AwaitFish();
    EXPECT_EQ(screen.controls, (ReelControls{true, ReelControls::Picture::Fish, false}));
    // Waits for the bite here instead of calling AwaitBite, which would cast again and throw away
    // the fish whose controls were just checked.
    ASSERT_TRUE(angler.Fish(15, [this] { return tackle().CurrentFish()->IsBaitSwallowed; }));
    const std::string name = tackle().CurrentFish()->FishName;
    // One press both strikes and begins to reel: no Hooking is called in this test, yet the
    // picture changes from fish to coil and the reel counts as held.
    tackle().PressReel();
    EXPECT_EQ(screen.controls, (ReelControls{true, ReelControls::Picture::Coil, true}));
    ASSERT_TRUE(angler.Fight());

    const std::string index = std::to_string(fishing.GetFishIndexByName(name));
    EXPECT_EQ(moments, std::vector<std::string>{"catched"});
    // The sum of 7.8 is cut down to 7, not rounded up to 8.
    EXPECT_EQ(player().Experience(), 7) << "0.05 + 7 + the smallest tilt of 0.75";
    EXPECT_EQ(LastSent("[6,"), "[6,\"" + name + "\",0.5,\"Worm\",0," + index + ",1,1]");
    EXPECT_EQ(LastSent("[23,21,"), "[23,21,1," + index + ",1,0.5,0.5]");
    EXPECT_EQ(LastSent("[23,12,\"number_of_fish_caught\""), "[23,12,\"number_of_fish_caught\",13]");
    ASSERT_FALSE(player().FishCage().Fishes.empty());
    EXPECT_EQ(player().FishCage().Fishes.back().Name, name);
    // A landed fish has eaten its bait, 10 to 9, but gives the hook back. Compare the cut line
    // below, which costs one of both.
    EXPECT_EQ(tackle().Bait->Value, 9);
    EXPECT_EQ(tackle().Hook->Value, 10);
    EXPECT_FALSE(tackle().IsAbandoned());
    EXPECT_EQ(screen.controls, ReelControls{});
}

TEST_F(Catch, StrikingTooEarlyCostsTheFishButNoBait) {
    AwaitFish();
    angler.Fish(1);
    tackle().PressReel();
    EXPECT_EQ(moments, std::vector<std::string>{"too early"});
    EXPECT_EQ(tackle().CurrentFish(), nullptr);
    EXPECT_FALSE(tackle().IsPulling()) << "there is nothing left to reel";
    EXPECT_TRUE(tackle().Floater().Object().IsActive()) << "the float stays where it is";
    EXPECT_EQ(tackle().Bait->Value, 10);
    AwaitFish(); // a new cast brings a new one
}

// Under means strike: whoever looks at the float alone never strikes too early.
TEST_F(Catch, TheFloatIsSeenUntilTheBaitIsTaken) {
    const auto* picture = game.scene->FindObject("TackleView1")->FindChild("picture");
    // Reads the height anew at every call, because the picture moves between the steps. The bite
    // is repeated five times so that one lucky run proves little.
    const auto height = [&] { return picture->transform.position.y; };
    for (int bite = 0; bite < 5; ++bite) {
        AwaitFish();
        const auto fish = tackle().CurrentFish();
        while (fish->IsNibble) {
            EXPECT_GT(height(), -0.45f) << "half of it is above its middle";
            angler.Fish(0.02);
        }
        angler.Fish(0.3);
        EXPECT_LT(height(), -1);
        ASSERT_TRUE(angler.Fish(10, [this] { return !tackle().CurrentFish(); }));
        angler.Fish(0.3);
        EXPECT_GT(height(), -0.45f) << "left alone it comes up again";
    }
}

TEST_F(Catch, AMissedBiteCostsABait) {
    AwaitBite();
    ASSERT_TRUE(angler.Fish(10, [this] { return !tackle().CurrentFish(); }));
    EXPECT_EQ(moments, std::vector<std::string>{"left"});
    EXPECT_EQ(tackle().Bait->Value, 9);
    EXPECT_EQ(LastSent("[23,5,3,1005"), "[23,5,3,1005,\"Worm\",10,9,100.0,1,true,-1,0]");
    // A strike without a fish must do no harm: the cast after it still has to bring a new one.
    tackle().Hooking();
    AwaitFish();
}

TEST_F(Catch, TheWeakerOfRodAndLineBreaks) {
    struct Case {
        int rod;
        int line;
        float lineBefore;
        std::vector<std::string> moments;
        bool hasRod;
        float lineAfter; // 0: gone
    };
    const std::vector<Case> cases{
        {2, 4, 100, {"cut", "rod crash"}, false, 90},
        {2, 2, 100, {"cut"}, true, 40},
        {4, 2, 55, {"cut", "line crash"}, true, 0},
        {4, 2, 5, {"cut"}, true, 0}, // the cut alone wore it out
    };
    WeighAlways(6);
    for (const Case& one : cases) {
        angler.Fit({}, 10);
        tackle().Rod->Value = one.rod;
        tackle().Line->Value = one.line;
        tackle().Line->Depreciation = one.lineBefore;
        const Tackle::Item rod = tackle().Rod, line = tackle().Line;
        moments.clear();
        Hook();
        tackle().PressReel();
        ASSERT_TRUE(angler.Fish(3, [this] { return !tackle().CurrentFish(); }));
        EXPECT_EQ(moments, one.moments);
        EXPECT_EQ(tackle().Rod == rod, one.hasRod);
        // Gives the renderer a moment to pick up the broken rod before its picture is read.
        angler.Fish(0.1);
        EXPECT_EQ(tackle().RodObject().Get<RodRenderer>()->left == 1, one.hasRod) << "one sees the stump";
        EXPECT_EQ(tackle().Line ? tackle().Line->Depreciation : 0, one.lineAfter);
        EXPECT_EQ(tackle().Hook->Value, 9);
        EXPECT_EQ(tackle().Bait->Value, 9);
        EXPECT_EQ(screen.rodLoad, 0);
        EXPECT_FALSE(tackle().IsPulling());
        // What the server heard last is how things are.
        if (tackle().Line) {
            EXPECT_NE(LastSent("[23,5,3,1003").find("," + std::to_string(int(one.lineAfter)) + ".0,"),
                      std::string::npos)
                << LastSent("[23,5,3,1003");
        }
    }
}

TEST_F(Catch, WhoObeysTheWarningLosesNoRod) {
    for (const double share : {0.2, 0.6, 0.8, 1.0, 1.25}) {
        SCOPED_TRACE(share);
        angler.Fit({}, 100); // a newcomer's: the rod is weaker than the line
        const Tackle::Item rod = tackle().Rod;
        // The weight is a share of what the rod bears, so the shares run from an easy fish to one
        // a quarter heavier than the rod's own value.
        WeighAlways(share * rod->Value);
        moments.clear();
        for (int fish = 0; fish < 10; ++fish) {
            AwaitBite();
            ASSERT_TRUE(angler.FightByWarning());
            ASSERT_EQ(tackle().Rod, rod);
            // Wear is wiped out after every fish. Otherwise ten fights would add up, and the rod
            // could break of age though the angler obeyed each warning.
            rod->Depreciation = 100;
        }
        EXPECT_EQ(moments, std::vector<std::string>(10, "catched"));
    }
}

// Both rods hold the very same hook and bait items, with one piece left. When the cut uses them
// up, the slots of the other rod have to be emptied as well, or it would fish with nothing.
TEST_F(Catch, TheLastHookAndBaitLeaveBothRods) {
    tackle().Hook->Value = tackle().Bait->Value = 1;
    Tackle& other = angler.Rod(2);
    other.Hook = tackle().Hook;
    other.Bait = tackle().Bait;
    tackle().Throwing(kOpenWater);
    tackle().Dump();
    EXPECT_FALSE(tackle().Hook || tackle().Bait || other.Hook || other.Bait);
    // The server's answer finds nothing to bite on.
    angler.Fish(20);
    EXPECT_EQ(tackle().CurrentFish(), nullptr);
    tackle().Throwing(kOpenWater);
    // The advice depends on the bag: while it still holds other hooks the player is told to fit
    // them, and once it is empty he is sent to the shop.
    EXPECT_EQ(screen.missing, "The tackle is incomplete. Fit new hooks");
    player().Inventory().Hooks.clear();
    tackle().Throwing(kOpenWater);
    EXPECT_EQ(screen.missing, "The tackle is incomplete. Buy hooks in the shop");
}

TEST_F(Catch, CastsOnlyIntoOpenWater) {
    // IsAbandoned is true while the tackle lies in the water, so it tells whether the cast was
    // accepted. The tackle is then taken back, so that a cast that went out can't decide the
    // result of the next one.
    const auto casts = [this](engine::Vec2 point, Tackle::Cast kind = Tackle::Cast::Fresh) {
        tackle().Throwing(point, kind);
        const bool isOut = tackle().IsAbandoned();
        tackle().SetDefault();
        return isOut;
    };
    EXPECT_TRUE(casts(kOpenWater));
    EXPECT_TRUE(casts({6, 1.2f})) << "beside the border's corners, but one sees water there";
    EXPECT_FALSE(casts({6, 3})) << "among the trees";
    EXPECT_FALSE(casts({0, -3.5f})) << "on the bank";
    EXPECT_FALSE(casts({0, 6})) << "into the sky";
    screen.isOverButton = true;
    EXPECT_FALSE(casts(kOpenWater));
    // A repeated cast doesn't come from a click on the water, so a pointer over a button must not
    // stop it.
    EXPECT_TRUE(casts(kOpenWater, Tackle::Cast::Again));
    screen.isOverButton = false;
    tackle().IsActive = false;
    EXPECT_FALSE(casts(kOpenWater));
}

TEST_F(Catch, ALureIsTakenWhileItIsReeledAndServesAgain) {
    angler.Fit({.rod = "SwiftPerch-1", .bait = "Spinner-1"}, 10);
    WeighAlways(0.4);
    int requests = 0;
    // No single cast is sure to meet a fish, so up to 30 are made until something happens. The
    // request count must still be 1 afterwards: a fish that wasn't met waits for the next cast
    // instead of being asked for again.
    for (int cast = 0; cast < 30 && moments.empty(); ++cast) {
        tackle().Throwing(kOpenWater);
        angler.Fish(1);
        tackle().PressReel();
        ASSERT_TRUE(angler.Fish(20, [this] { return !tackle().IsAbandoned(); }))
            << "it comes out at the bank";
        requests = game.server.Count("[5,");
    }
    EXPECT_EQ(requests, 1);
    EXPECT_EQ(moments, std::vector<std::string>{"catched"});
    // Unlike a worm, the lure is not used up by a landed fish and stays at 10.
    EXPECT_EQ(tackle().Bait->Value, 10);
}

TEST_F(Catch, ASnagCostsTheLine) {
    std::optional<engine::Vec2> snag;
    // Goes through 11 bases with three places each until one has a snag under water: place 7, for
    // example, is base 2, place 7 % 3 + 1 = 2.
    for (int place = 0; place < 33 && !snag; ++place) {
        angler.GoTo(place / 3, place % 3 + 1);
        const auto& here = *player().CurrentLocation;
        for (const engine::Vec2 cell : here.Data->HookPoints) {
            // Turns a cell into the point at its middle. Columns grow to the right with x, but
            // rows are counted from the top, so row 0 gets the greatest y and the row number is
            // subtracted.
            const engine::Vec2 middle{(cell.x + 0.5f) * field::kCellWidth - field::kHalfWidth,
                                      (field::kCells - 0.5f - cell.y) * field::kCellHeight -
                                          field::kHalfHeight};
            if (here.IsWater(middle))
                snag = middle;
        }
    }
    ASSERT_TRUE(snag) << "no lure ever meets one";
    angler.Fit({.rod = "SwiftPerch-1", .bait = "Spinner-1"}, 10);
    tackle().Throwing(*snag);
    ASSERT_TRUE(tackle().IsAbandoned());
    angler.Fish(1);
    tackle().PressReel();
    angler.Fish(0.1);
    EXPECT_EQ(screen.notices, std::vector<std::string>{"The bait is caught on a snag!"});
    EXPECT_EQ(moments, std::vector<std::string>{"cut"});
    EXPECT_EQ(tackle().Hook->Value, 9);
    EXPECT_EQ(tackle().Bait->Value, 9);
    // A snag costs the same as a cut during a fight: one hook, one bait and 10 of the line.
    EXPECT_EQ(tackle().Line->Depreciation, 90);
}

TEST_F(Catch, OnlyExperiencedAnglersLoseFishByChance) {
    WeighAlways(0.4);
    auto& caught = OrvexSDK::Saves()->StoredData.NumberOfFishCaught;
    caught = 100;
    // The same hooked fish serves both waits. With 100 catches it stays on for the whole time, and
    // with 101 and no skill it gets off.
    Hook();
    EXPECT_FALSE(angler.Fish(90, [this] { return !tackle().CurrentFish(); }));
    caught = 101;
    Learn(SkillType::Strong_hook, 0);
    EXPECT_TRUE(angler.Fish(90, [this] { return !tackle().CurrentFish(); }));
    EXPECT_TRUE(moments.empty()) << "neither caught nor cut";
    EXPECT_EQ(tackle().Bait->Value, 9);
    EXPECT_TRUE(LastSent("[23,5,3,1005").starts_with("[23,5,3,1005,\"Worm\",10,9,")) << "the server knows";
    // The fish that slips off takes the bait, 10 to 9, but leaves the hook, because the line was
    // never cut.
    EXPECT_EQ(tackle().Hook->Value, 10);

    Learn(SkillType::Strong_hook, 100);
    Hook();
    EXPECT_FALSE(angler.Fish(90, [this] { return !tackle().CurrentFish(); }));
}

TEST_F(Catch, ASkilledAnglerTiresFishSooner) {
    WeighAlways(0.4);
    const auto tires = [this](float skill) {
        Learn(SkillType::Forceful_pulling, skill);
        Hook();
        angler.Fish(0.5);
        const auto fish = tackle().CurrentFish();
        const float before = fish->StrengthCurrent();
        tackle().PressReel();
        angler.Fish(0.5);
        const float loss = before - fish->StrengthCurrent();
        // Cuts the fish off so that the second measurement begins with a fresh cast and a fish of
        // full strength.
        tackle().Dump();
        return loss;
    };
    const float usual = tires(0);
    EXPECT_GT(usual, 0);
    // A skill of 50 adds 50 percent to the loss of strength in the same half second, within one
    // percent of the usual loss.
    EXPECT_NEAR(tires(50), 1.5f * usual, 0.01f * usual);
}

TEST_F(Catch, AFishHookedInTheLastMomentStaysOn) {
    const auto bite = [this](bool isHooked) {
        // This fish is stepped by hand and not through the scene, so the strike can be set exactly
        // between the swallowing of the bait and the step that would end it.
        const auto fish =
            std::make_shared<Fish>(tackle(), CaughtFish{"Лещ", 1, "Worm", RodType::Bottom}, Fish::Traits{});
        fish->Start();
        while (!fish->IsBaitSwallowed)
            fish->Step();
        fish->IsFight = isHooked;
        fish->Step(); // its time with the bait is over
    };
    bite(true);
    EXPECT_TRUE(moments.empty());
    bite(false);
    EXPECT_EQ(moments, std::vector<std::string>{"left"});
}

TEST_F(Catch, AFullNetKeepsNoFishButTheCatchCounts) {
    auto& net = player().FishCage();
    // Fills the net with copies of its first fish, so the loaded game must have at least one in
    // it.
    while (static_cast<int>(net.Fishes.size()) < net.MaxFishes)
        net.Fishes.push_back(net.Fishes.front());
    player().SetExperience(0);
    WeighAlways(0.4);
    Hook();
    ASSERT_TRUE(angler.Fight());
    EXPECT_EQ(static_cast<int>(net.Fishes.size()), net.MaxFishes);
    EXPECT_EQ(game.server.Count("[23,8,1,"), 0);
    EXPECT_EQ(game.server.Count("[6,"), 1);
    EXPECT_GT(player().Experience(), 0);
}

TEST_F(Catch, TheOtherRodFishesOnItsOwn) {
    AwaitFish();
    // Keeps hold of the first rod, whose fish has to bite and leave while the second one is in
    // hand.
    Tackle& first = tackle();
    angler.Rod(2).Choose();
    EXPECT_EQ(screen.controls, ReelControls{});
    ASSERT_TRUE(angler.Fish(30, [&] { return !first.CurrentFish(); }));
    EXPECT_EQ(moments, std::vector<std::string>{"left"});

    first.Choose();
    Hook();
    first.PressReel();
    angler.Rod(2).Choose();
    EXPECT_FALSE(first.IsPulling());
}

TEST_F(Catch, ARodLaidDownTooLateBreaksAndLosesItsFish) {
    Hook();
    Tackle& first = tackle();
    first.PressReel();
    angler.Fish(0.1);
    angler.Rod(2).Choose();
    // One point below the limit, the next spurt is enough to break the tackle even though nobody
    // holds the rod. The line loses 60, from 100 to 40, as in a break in hand.
    first.LineLoadBarData.SetValue(LoadBarData::kMaxValue - 1);
    first.Spurt();
    EXPECT_EQ(first.Line->Depreciation, 40);
    EXPECT_FALSE(first.CurrentFish());
    EXPECT_EQ(first.Hook->Value, 9);
}

TEST_F(Catch, AWornOutRodBreaksForAllToSee) {
    Hook();
    tackle().Rod->Depreciation = 0.001f;
    ASSERT_TRUE(angler.Fish(10, [this] { return !tackle().CurrentFish(); }));
    EXPECT_FALSE(tackle().Rod);
    // Wear breaks the rod without a cut, so this moment stands alone, while an overloaded rod
    // reports the cut first.
    EXPECT_EQ(moments, std::vector<std::string>{"rod crash"});
}

TEST_F(Catch, GoingHomeEndsAllFishing) {
    Hook();
    Game::Instance()->SetFishing(false);
    EXPECT_EQ(tackle().CurrentFish(), nullptr);
    EXPECT_FALSE(tackle().IsAbandoned());
    EXPECT_EQ(Game::Instance()->GetActiveTackle(), nullptr);
    // Waits long enough for a late answer or timer to show itself: none may bring a fish back
    // after the fishing has ended.
    angler.Fish(20);
    EXPECT_EQ(tackle().CurrentFish(), nullptr);
}

TEST_F(Catch, FishStayInTheWater) {
    // Few catches keep the chance of losing a fish out of this test, which starts above 100.
    OrvexSDK::Saves()->StoredData.NumberOfFishCaught = 0;
    for (const engine::Vec2 place : {engine::Vec2{6, 1.2f}, engine::Vec2{-9.5f, 0}, engine::Vec2{0, 2}}) {
        ASSERT_TRUE(angler.CastAndWait(
            place, [this] { return tackle().CurrentFish() && tackle().CurrentFish()->IsBaitSwallowed; }));
        tackle().Hooking();
        const auto& here = *player().CurrentLocation;
        engine::Vec2 last = tackle().Floater().Position();
        // The steps stop at the first failure, because HasFailure is the condition to wait for.
        // One of two depths is enough, at the float or 0.4 below it, so it may touch the edge of
        // the water.
        angler.Fish(15, [&] {
            const engine::Vec2 now = tackle().Floater().Position();
            EXPECT_GT(here.GetDepthAt(now) + here.GetDepthAt({now.x, now.y - 0.4f}), 0)
                << now.x << " " << now.y;
            EXPECT_LT((now - last).Length(), 0.1f) << "it jumps";
            last = now;
            return HasFailure();
        });
        tackle().Dump();
    }
}

TEST_F(Catch, NothingOfTheOldPlaceIsLeftInTheNewOne) {
    AwaitFish();
    auto& sounder = *Game::Instance()->EchoSounder;
    EXPECT_NE(sounder.DepthText(), "");
    tackle().Hooking();
    // A strike that came too early leaves the float lying in the water, which is just the state
    // that must not be carried along to the next location.
    ASSERT_EQ(moments, std::vector<std::string>{"too early"});
    EXPECT_EQ(sounder.DepthText(), "") << "the bait is out of the water";
    ASSERT_TRUE(tackle().Floater().Object().IsActive());
    Game::Instance()->SetFishing(false);
    Game::Instance()->GoToLocation(2);
    EXPECT_FALSE(tackle().Floater().Object().IsActive());
}

// The fish was asked for with a worm on the hook. After the change to a lure that answer must not
// be used, however long one waits.
TEST_F(Catch, AFishAfterAWormIgnoresALure) {
    tackle().Throwing(kOpenWater);
    angler.Fish(1);
    ASSERT_EQ(game.server.Count("[5,"), 1);
    tackle().SetDefault();
    angler.Fit({.rod = "SwiftPerch-1", .bait = "Spinner-1"}, 10);
    tackle().Throwing(kOpenWater);
    EXPECT_FALSE(angler.Fish(60, [this] { return tackle().CurrentFish() != nullptr; }));
}

/// The same catch on a fast and on a slow machine.
TEST_F(Catch, FramesDoNotChangeAFight) {
    WeighAlways(1.2);
    Hook();
    tackle().PressReel();
    const float before = tackle().Floater().Position().y;
    // Moves the scene in five coarse frames of 0.1 instead of the angler's own steps. Half a
    // second of reeling should give a load near 0.5 * 1200 * 1.2 / 3 = 240, whatever the length of
    // a frame.
    for (int i = 0; i < 5; ++i)
        game.scene->Advance(0.1);
    const float moved = before - tackle().Floater().Position().y;
    const float load = tackle().LineLoadBarData.Value();
    EXPECT_NEAR(load, 0.5f * 1200 * 1.2f / 3, 20);
    EXPECT_GT(moved, 0.4f);
    EXPECT_LT(moved, 0.5f * 2.1f);
}

TEST_F(Catch, AFloatLiesInShallowWaterAndStandsUpForTheFish) {
    tackle().CurrentDepth = 900;
    AwaitFish();
    // A reference, so the checks below read the float's present posture, also after the second
    // cast.
    const auto& posture = tackle().Floater().GetPosture();
    EXPECT_GT(posture.rotation, 60);
    angler.Fish(1.1);
    EXPECT_EQ(posture.rotation, 0);
    float lowest = 0, highest = 0;
    angler.Fish(5, [&] {
        lowest = std::min(lowest, posture.height);
        highest = std::max(highest, posture.height);
        return tackle().CurrentFish()->IsBaitSwallowed;
    });
    EXPECT_LT(lowest, -0.2f) << "one sees the bite coming";

    // A giant doesn't nibble long enough for it.
    tackle().SetDefault();
    WeighAlways(60);
    AwaitBite();
    angler.Fish(1);
    EXPECT_EQ(posture.rotation, 0);
}

} // namespace
