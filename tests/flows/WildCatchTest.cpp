/*
 * Lets a random angler act for hundreds of steps and checks after them that game and server agree.
 * DoSomething draws one action, completing the tackle first so that it can be cast. Then the world
 * runs on while CheckRods looks at the fitted items, and Compare sets the inventory beside the
 * database at intervals. At the end the game is started again and has to show the same items on
 * the same rods. The draws come from one seeded generator, so a seed repeats its sequence of
 * choices as long as the game answers alike.
 */
#include "flows/ServerFlow.h"

#include "game/core/AssetsSystem.h"
#include "game/economy/BuyingEquipmentSystem.h"
#include "game/economy/EquipmentKinds.h"
#include "game/economy/Inventory.h"
#include "game/fishing/TackleFitting.h"
#include "game/fishing/catch/Fish.h"
#include "game/support/Angler.h"
#include "game/world/Game.h"
#include "game/world/Player.h"
#include "game/world/Stats.h"

#include <cmath>
#include <cstdlib>
#include <random>
#include <set>

namespace game::test {
namespace {

/// ACTIONS=5000 SEED=7 build/tests/flows_tests --gtest_filter='WildCatch.*' for a thorough look.
int Setting(const char* name, int otherwise) {
    // A set variable wins even when it isn't a number: atoi then gives 0, so ACTIONS=x would run
    // no action at all.
    const char* value = std::getenv(name);
    return value ? std::atoi(value) : otherwise;
}

// By kind of rod.
constexpr const char* kCheapest[3][5] = {
    {"MarlinMaster-1", "FinForce-1", "DeepBlue-1", "Razorfin-1", "Worm"},
    {"OakAnchor-1", "FinForce-1", "DeepBlue-1", "Mudbasket-1", "Worm"},
    {"SwiftPerch-1", "FinForce-1", "DeepBlue-1", "Wirefang-1", "Spinner-1"}};

/// An angler without patience: casts, strikes, cuts, changes rods and tackle, goes home, whenever he likes.
struct WildCatch : ServerFlow {
    // Each draw moves this generator on, so adding or removing one changes what follows for the
    // same seed.
    std::mt19937 chance{static_cast<unsigned>(Setting("SEED", 1))};
    std::unique_ptr<Angler> angler;

    WildCatch() {
        server::ServerOptions options;
        options.newPlayer.silver = 1'000'000;
        options.newPlayer.level = 12;
        StartServer(std::move(options));
    }
    // Gives 0 to count - 1. The count must be at least 1, because the distribution doesn't allow
    // an upper bound below the lower.
    int Below(int count) { return std::uniform_int_distribution(0, count - 1)(chance); }
    static Player& player() { return *Game::Instance()->Player(); }

    void Enter() {
        // The angler is built on the running game, so he goes before StartGame puts another in its
        // place.
        angler.reset();
        // A fatal failure inside StartGame leaves only that function; this check leaves Enter as
        // well, before game is dereferenced.
        ASSERT_NO_FATAL_FAILURE(StartGame());
        angler = std::make_unique<Angler>(*game);
    }
    void Buy(const char* name) {
        // The name has to be in some table, as the result is used unchecked. The shop wants an
        // index, which is the distance of the found row from the start of its table: the fifth row
        // gives 4.
        const auto place = FindEquipment(name);
        const auto& rows =
            AssetsSystem::Instance()->EquipmentTablesV2[static_cast<std::size_t>(place->table)];
        ASSERT_TRUE(BuyingEquipmentSystem::Instance()->BuyItemSilver(
            place->table, static_cast<int>(place->row - rows.data())))
            << name;
    }
    void FitSomething(Tackle& tackle) {
        const auto slot = static_cast<TackleSlot>(Below(5));
        // Nothing owned may suit the slot; then the tackle stays as it is.
        const auto items = TackleFitting::ItemsFor(&tackle, slot);
        if (!items.empty())
            TackleFitting::Fit(tackle, slot, items[static_cast<std::size_t>(Below(int(items.size())))]);
    }
    /// With the cheapest that there is for what is missing.
    void Complete(Tackle& tackle) {
        for (std::size_t slot = 0; slot < 5; ++slot) {
            if (*tackle.Slots()[slot])
                continue;
            const auto place = static_cast<TackleSlot>(slot);
            // A missing rod may be of any of the three kinds. The other slots take the row of the
            // current rod's type, so the rod has to be fitted before them.
            const int kind =
                place == TackleSlot::Rod ? Below(3) : static_cast<int>(tackle.GetCurrentRodType());
            Buy(kCheapest[kind][slot]);
            // back() needs at least one suitable item, which the purchase just before provides.
            TackleFitting::Fit(tackle, place, TackleFitting::ItemsFor(&tackle, place).back());
        }
    }
    void DoSomething() {
        auto& world = *Game::Instance();
        Tackle* tackle = world.GetActiveTackle();
        // Without an active tackle there is nothing to cast or reel, so this step is spent on
        // going to a place.
        if (!tackle) {
            angler->GoTo(Below(3), 1 + Below(3));
            return;
        }
        if (!tackle->IsTackleComplete())
            Complete(*tackle);
        // Sixty equal chances, split by the ranges below: 10 for casting, 10 for pressing the
        // reel, 15 for a fight. A 35 drops the connections one time in four and otherwise falls
        // through to waiting, as do 37 to 44.
        const int action = Below(60);
        if (std::getenv("TRACE"))
            std::fprintf(stderr, "%d on %d\n", action, tackle->Id);
        if (action < 10)
            tackle->Throwing({static_cast<float>(Below(12)) - 6, static_cast<float>(Below(50)) / 10 - 3});
        else if (action < 20)
            tackle->PressReel();
        else if (action < 24)
            tackle->ReleaseReel();
        else if (action < 28)
            angler->Rod(1 + Below(2)).Choose();
        else if (action < 32)
            FitSomething(*tackle);
        else if (action == 32)
            tackle->Dump();
        else if (action == 33 || action == 34)
            world.ReturnToBase();
        else if (action == 36)
            server->Change([this](auto& switches) { switches.fishWeight = (1 + Below(35)) / 10.0; });
        else if (action == 35 && Below(4) == 0)
            server->DropConnections();
        else if (action < 45)
            WaitForServer();
        else
            StrikeAndFight();
    }
    /// For a while he pays attention.
    void StrikeAndFight() {
        // The callback ends the 30 early by returning true. On a tackle that isn't out it does so
        // at the first call.
        angler->Fish(30, [this] {
            CheckRods();
            Tackle& tackle = *Game::Instance()->GetActiveTackle();
            const auto fish = tackle.CurrentFish();
            if (fish && fish->IsBaitSwallowed)
                tackle.PressReel();
            // Keeps the load between 100 and 650 during a fight: 80 presses the reel, 700 releases
            // it, 300 leaves it alone.
            const float load = tackle.LineLoadBarData.Value();
            if (fish && fish->IsFight && (load < 100 || load > 650))
                load < 100 ? tackle.PressReel() : tackle.ReleaseReel();
            return !tackle.IsAbandoned() || HasFailure();
        });
    }
    void CheckRods() {
        // Collects the items of the first three slots over all tackles; a second insert of the
        // same object fails and so shows an item fitted twice.
        std::set<const InventoryData*> exclusive;
        for (Tackle* tackle : Game::Instance()->Tackles()) {
            EXPECT_TRUE(tackle->IsActive || !tackle->IsPulling());
            EXPECT_TRUE(tackle->IsAbandoned() || !tackle->CurrentFish());
            for (std::size_t slot = 0; slot < 5; ++slot) {
                const auto& item = *tackle->Slots()[slot];
                if (!item)
                    continue;
                // Inventory types start at 1 and slots at 0, so slot 2 is looked up as type 3. The
                // fitted item must be the very object in the list, not an equal one.
                const auto& owned = player().Inventory().ListOf(static_cast<InventoryType>(slot + 1));
                EXPECT_NE(std::find(owned.begin(), owned.end(), item), owned.end()) << item->Name;
                if (slot < 3) {
                    EXPECT_TRUE(exclusive.insert(item.get()).second) << item->Name << " is on both rods";
                }
            }
        }
    }
    /// What the game or the server knows of the tackle, a line for each item.
    std::set<std::string> Owned() {
        std::set<std::string> items;
        for (int type = 1; type <= 5; ++type)
            for (const auto& item : player().Inventory().ListOf(static_cast<InventoryType>(type)))
                items.insert(
                    Text(type, item->Id, item->Name, item->Value, item->Depreciation, item->Fatigue));
        return items;
    }
    std::set<std::string> Stored() {
        std::set<std::string> items;
        // Types below 6 are the same 1 to 5 that Owned walks through, so the two sets can be
        // compared whole.
        for (const auto& row : server->Query("SELECT * FROM player_inventories WHERE type < 6"))
            items.insert(
                Text(row["type"], row["id"], row["name"], row["value"], row["depreciation"], row["fatigue"]));
        return items;
    }
    void Compare() {
        // Changes still on their way would look like differences, so the server has to catch up
        // first.
        WaitForServer();
        EXPECT_EQ(Stored(), Owned());
        EXPECT_EQ(server->Query("SELECT * FROM player_fishes").size(), player().FishCage().Fishes.size());
        const auto stat = server->Query("SELECT * FROM player_stat")[0];
        EXPECT_EQ(stat["number_of_fish_caught"], OrvexSDK::Saves()->StoredData.NumberOfFishCaught);
    }
    /// A running fight wears rod and reel by hundredths, which are stored at its end.
    static std::string Text(int type, int id, const std::string& name, int value, float durability,
                            int fatigue) {
        // Type 3 is compared by whole numbers, 97.6 as 98; for the other types a dash takes the
        // place of the durability.
        const std::string worn = type == 3 ? std::to_string(std::lround(durability)) : "-";
        return std::to_string(id) + " " + name + " " + std::to_string(value) + " " + worn + " " +
               std::to_string(fatigue);
    }
    /// Which rod, reel and line are on which tackle; packs of hooks and baits may be on both.
    static std::vector<int> Fitted() {
        std::vector<int> ids;
        for (Tackle* tackle : Game::Instance()->Tackles())
            for (const auto& item : {tackle->Rod, tackle->Reel, tackle->Line})
                ids.push_back(item ? item->Id : 0);
        return ids;
    }
};

TEST_F(WildCatch, LeavesNothingOutOfOrder) {
    Enter();
    // Who has caught so many loses some by chance.
    Stats::SetValue("number_of_fish_caught", OrvexSDK::Saves()->StoredData.NumberOfFishCaught = 200);
    // Counts from 1, so that Compare comes after 50, 100 and so on; 400 actions give eight
    // comparisons and the one after the loop. The first failure ends the run near its cause.
    for (int i = 1; i <= Setting("ACTIONS", 400) && !HasFailure(); ++i) {
        DoSomething();
        // Three times in four the next action follows after 0.1, otherwise after up to 19.9, which
        // gives fish time to bite.
        angler->Fish(Below(4) == 0 ? Below(200) / 10.0 : 0.1, [this] {
            CheckRods();
            return HasFailure();
        });
        if (i % 50 == 0)
            Compare();
    }
    Compare();
    // Copied before the second start, which replaces the game these values are read from.
    const auto owned = Owned();
    const auto fitted = Fitted();
    Enter();
    EXPECT_EQ(Owned(), owned);
    EXPECT_EQ(Fitted(), fitted);
}

} // namespace
} // namespace game::test
