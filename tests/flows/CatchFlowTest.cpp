/*
 * Plays one catch from the shop to the sale against a real server, once for each kind of rod, and
 * compares the game with the rows in the server's database. The fixture starts the server and a
 * game, and its helpers buy gear, wait for a bite and land the fish. What the game does reaches
 * the database by messages, so the flow waits for the server before it queries. At the end the
 * game is started again on the same server, to see that the stored state comes back.
 */
#include "flows/ServerFlow.h"

#include "game/core/AssetsSystem.h"
#include "game/economy/BuyingEquipmentSystem.h"
#include "game/economy/EquipmentKinds.h"
#include "game/economy/Inventories.h"
#include "game/fishing/catch/Fish.h"
#include "game/support/Angler.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

using namespace game;
using namespace game::test;

namespace {

struct Kind {
    const char* name;
    RodType type;
    std::string rod;  // bought; empty: the first set of a new player
    std::string bait; // so the bait
};

/// A new player, a real server, and the whole way from the shop to the sale.
struct CatchFlow : ServerFlow, testing::WithParamInterface<Kind> {
    std::unique_ptr<Angler> angler;

    CatchFlow() {
        server::ServerOptions options;
        options.newPlayer.silver = 500;
        options.time = engine::DateTime(2026, 6, 1, 12, 0, 0); // a competition of all fish is on
        StartServer(std::move(options));
        // Every fish gets the same weight, so the rows can be compared exactly; 0.75 has no
        // rounding error in binary.
        server->Change([](server::ServerSwitches& switches) { switches.fishWeight = 0.75; });
        Enter();
    }
    void Enter() {
        // The angler was made for the game that is about to be replaced, so it has to go first.
        angler.reset();
        ASSERT_NO_FATAL_FAILURE(StartGame());
        angler = std::make_unique<Angler>(*game);
        angler->GoTo(0, 1);
    }
    // Looked up on each call, so that it is the present player after a restart, too.
    Player& player() { return *Game::Instance()->Player(); }
    Tackle& tackle() { return angler->Rod(); }

    /// From the shop onto the rod set.
    void Buy(const std::string& name, Tackle::Item& slot) {
        const auto place = FindEquipment(name);
        const auto& rows =
            AssetsSystem::Instance()->EquipmentTablesV2[static_cast<std::size_t>(place->table)];
        // The shop wants the row's number, which is its distance from the start of the same table.
        ASSERT_TRUE(BuyingEquipmentSystem::Instance()->BuyItemSilver(
            place->table, static_cast<int>(place->row - rows.data())));
        // The old item is taken off and saved before the slot is pointed at the new one;
        // afterwards the slot no longer leads to it.
        slot->Tackle = nullptr;
        Inventories::UpdateItem(slot->ToSaveData());
        slot = player().Inventory().ListOf(*KindOfTable(place->table)).back();
        // A copy of the number, because the item's own Id changes when the server answers. The
        // item is put on the rod and saved only then, so that the update carries the server's
        // number.
        const int clientId = slot->Id;
        ASSERT_TRUE(game->WaitUntil([&] { return slot->Id != clientId; })) << "the server names it";
        slot->Tackle = &tackle();
        Inventories::UpdateItem(slot->ToSaveData());
    }
    void AwaitFish() {
        tackle().Throwing({1, 0});
        angler->Fish(1);
        if (GetParam().type == RodType::Spinning)
            tackle().PressReel();
        // The limit makes a cast without a bite end; CatchOne then casts again, up to 40 times.
        for (int i = 0; i < 80 && !tackle().CurrentFish() && tackle().IsAbandoned(); ++i) {
            WaitForServer();
            angler->Fish(0.5, [this] { return tackle().CurrentFish() != nullptr; });
        }
    }
    void CatchOne() {
        for (int cast = 0; cast < 40 && !tackle().CurrentFish(); ++cast)
            AwaitFish();
        ASSERT_TRUE(tackle().CurrentFish());
        const auto fish = tackle().CurrentFish();
        angler->Fish(20, [&] { return fish->IsBaitSwallowed || fish->IsFight; });
        ASSERT_TRUE(angler->Fight());
        WaitForServer();
    }
};

TEST_P(CatchFlow, FromTheShopToTheSale) {
    const Kind& kind = GetParam();
    if (!kind.rod.empty())
        Buy(kind.rod, tackle().Rod);
    if (!kind.bait.empty())
        Buy(kind.bait, tackle().Bait);
    // Name and count are taken before the catch, which may use up a bait.
    const std::string bait = tackle().Bait->Name;
    const int baits = tackle().Bait->Value;
    // From this start, one fish has to leave the player at level 2, in the database and after the
    // restart.
    player().SetExperience(95);
    CatchOne();

    ASSERT_EQ(player().FishCage().Fishes.size(), 1U);
    const auto kept = server->Query("SELECT * FROM player_fishes");
    ASSERT_EQ(kept.size(), 1U);
    EXPECT_EQ(kept[0]["id"], player().FishCage().Fishes[0].Id);
    EXPECT_EQ(kept[0]["name"], player().FishCage().Fishes[0].Name);
    EXPECT_EQ(kept[0]["bait"], bait);
    EXPECT_EQ(kept[0]["weight"], 0.75);
    EXPECT_EQ(kept[0]["rod_type"], static_cast<int>(kind.type));
    EXPECT_EQ(kept[0]["location"], 1);
    const auto scores = server->Query("SELECT * FROM event_scores");
    ASSERT_EQ(scores.size(), 1U);
    EXPECT_EQ(scores[0]["base_name"], "Rookie place");
    EXPECT_EQ(scores[0]["location_name"], "Old lake");
    const auto stat = server->Query("SELECT * FROM player_fish_personal_stats");
    ASSERT_EQ(stat.size(), 1U);
    EXPECT_EQ(stat[0]["max_weight"], 0.75);
    EXPECT_EQ(server->Query("SELECT * FROM player_stat")[0]["number_of_fish_caught"], 1);
    const auto rest = server->Query("SELECT value FROM player_inventories WHERE type = 5 AND tackle_id = 1");
    ASSERT_EQ(rest.size(), 1U);
    // The spinning lure outlasts the catch; with the other rods one bait is gone, so 10 would
    // become 9.
    EXPECT_EQ(rest[0]["value"], kind.type == RodType::Spinning ? baits : baits - 1);

    const int before = player().Money();
    auto& sales = Game::Instance()->FishSales();
    // The fish may count as expensive or as cheap, so both are sold and the counts added.
    EXPECT_EQ(sales.SellExpensiveFishes().Count + sales.SellCheapFishes().Count, 1);
    EXPECT_GT(player().Money(), before);
    WaitForServer();
    EXPECT_TRUE(server->Query("SELECT * FROM player_fishes").empty());
    const auto stored = server->Query("SELECT * FROM players")[0];
    EXPECT_EQ(stored["silver"], player().Money());
    EXPECT_EQ(stored["level"], 2);
    EXPECT_EQ(stored["experience"], player().Experience());

    // Kept as a number, since the player it comes from does not outlive the restart.
    const int money = player().Money();
    Enter();
    EXPECT_EQ(player().Level(), 2);
    EXPECT_EQ(player().Money(), money);
    EXPECT_EQ(tackle().Bait->Name, bait);
    EXPECT_EQ(tackle().GetCurrentRodType(), kind.type);
    EXPECT_TRUE(player().FishCage().Fishes.empty());
}

// The rod's name becomes the end of the test's name, so it has to be unique and made of letters,
// digits or underscores.
INSTANTIATE_TEST_SUITE_P(Rods, CatchFlow,
                         testing::Values(Kind{"Float", RodType::Float, "", ""},
                                         Kind{"Bottom", RodType::Bottom, "OakAnchor-1", ""},
                                         Kind{"Spinning", RodType::Spinning, "SwiftPerch-1", "Spinner-1"}),
                         [](const auto& info) { return std::string(info.param.name); });

} // namespace
