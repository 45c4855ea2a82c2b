/*
 * Follows a fish from the catch through the keep net to the sale, and checks the net's capacity,
 * fish names, weights and statistics on the way. A fixture loads a scene, empties the net and the
 * list of sent messages, and gives the tests references to the one game they all change. Catch
 * puts in a fish that still has its local number, while Keep also gives it a server number, which
 * the sale messages then carry. Results are read from return values, from the player's purse and
 * net, and from the exact text in game.server.sent.
 */
#include "game/economy/Inventory.h"
#include "game/fishing/CaughtFish.h"
#include "game/fishing/IGuildBonuses.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/platform/ISaves.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/PlayerSkillsSystem.h"
#include "game/progress/Skills.h"
#include "game/progress/SkillsSystem.h"
#include "game/support/GameScene.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

#include <gtest/gtest.h>

using namespace game;
using game::test::GameScene;

namespace {

// A guild with fixed gifts: 2 for Merchant, which the price test sees as a factor of 1.02, and 0
// for other skills.
struct Owners : IGuildBonuses {
    [[nodiscard]] int GetRewardValue(SkillType skill) const override {
        return skill == SkillType::Merchant ? 2 : 0;
    }
    [[nodiscard]] bool IsGuildBaseOwner() const override { return ownsBase; }
    [[nodiscard]] bool IsGuildLocationOwner() const override { return false; }
    void SendGuildUsedBait() override {}
    bool ownsBase = false;
};

struct KeepNet : testing::Test {
    // Must stay the first member: members are built in the order of declaration, and the
    // references below are taken from the running game.
    GameScene game;
    Game& world = *Game::Instance();
    Player& player = *world.Player();
    FishCage& net = player.FishCage();
    FishSales& sales = world.FishSales();
    StoredData& saved = OrvexSDK::Saves()->StoredData;
    FishData species;
    // Raised before use, so the first kept fish is 9001 and the second 9002.
    std::int64_t nextServerId = 9000;

    KeepNet() {
        game.Load();
        net.Fishes.clear();
        species.FishWeight = {0.1f, 10}; // a trophy from 9 kg
        // Comes after Load, so that the counts cover only what the test itself causes.
        game.server.sent.clear();
    }
    // Returns the last fish in the net. When the net is full nothing is added, so the result is
    // then an earlier fish.
    SFData& Catch(float weight, const char* name = "Лещ") {
        net.AddFish({name, weight, "Worm", RodType::Float}, &species);
        return net.Fishes.back();
    }
    /// Caught and known to the server.
    SFData& Keep(float weight, const char* name = "Лещ") {
        SFData& fish = Catch(weight, name);
        net.ReplaceId(fish.Id, ++nextServerId);
        return fish;
    }
    void Own(const char* accessory) {
        auto item = std::make_shared<InventoryData>();
        item->Name = accessory;
        player.Inventory().Accessories.push_back(item);
    }
};

TEST_F(KeepNet, ACatchIsKeptAndSent) {
    int changes = 0;
    const auto connection = net.OnFishCountChanged.Connect([&] { ++changes; });
    const SFData& fish = Catch(9);
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(net.GetFishCount(), "1/25");
    // 9 kg is exactly nine tenths of the species' 10 kg, and the limit itself counts.
    EXPECT_TRUE(IsEstimated(fish));
    ASSERT_EQ(game.server.sent.size(), 2U);
    EXPECT_EQ(game.server.sent[0],
              "[23,8,1," + std::to_string(fish.Id) + R"(,"Лещ",2,0,"Worm",9.0,9.0,"2026-06-01 12:00:00",0])");
    EXPECT_EQ(game.server.sent[1], R"([23,12,"total_weight",9.0])");

    // One fish is in already, so 24 of these 30 fit. The six refused ones raise no event and send
    // no message.
    for (int i = 0; i < 30; ++i)
        Catch(1);
    EXPECT_EQ(net.GetFishCountAll(), 25);
    EXPECT_EQ(changes, 25);
    EXPECT_EQ(game.server.Count("[23,8,1,"), 25);
}

TEST_F(KeepNet, AFishGoneBeforeTheServerKnewItIsDeletedByItsRealNumber) {
    // The number is copied, because the fish itself is gone after RemoveFish.
    const auto sold = Catch(1).Id;
    const auto locked = Catch(2).Id;
    net.RemoveFish(sold);
    net.SetBlocked(locked, true);
    EXPECT_EQ(game.server.Count("[23,8,4"), 0);
    // Plays the server's answer that swaps a local number for a real one. Deleting and locking
    // wait for it, then go out under the new number.
    const auto confirm = [&](std::int64_t oldId, int newId) {
        game.Receive(
            {{"t", 23}, {"cloudType", 8}, {"data", {{"CRUDType", 3}, {"OldId", oldId}, {"NewId", newId}}}});
    };
    confirm(sold, 9001);
    confirm(locked, 9002);
    EXPECT_EQ(game.server.Count("[23,8,4,9001]"), 1);
    EXPECT_EQ(game.server.Count("[23,8,3,9002,true]"), 1);
    ASSERT_TRUE(net.GetFishById(9002));
    // This fish has its real number by now, so the deletion is sent at once.
    net.RemoveFish(9002);
    EXPECT_EQ(game.server.Count("[23,8,4,9002]"), 1);
}

TEST_F(KeepNet, CapacityGrowsWithNetSubscriptionAndSkill) {
    struct {
        const char* accessory;
        int capacity, vip;
    } const cases[] = {{"Echo sounder", 27, 39},
                       {"Keepnet Small", 52, 77},
                       {"Keepnet Large", 202, 302},
                       {"Keepnet Medium", 202, 302}};
    // Level and value are written straight into the skill, so the stats have to be recalculated
    // before the net can use them.
    auto& skill = SkillsSystem::Instance()->Skills()[static_cast<std::size_t>(SkillType::Storekeeper)];
    skill.Level = 1;
    skill.Value = 2.5f;
    PlayerSkillsSystem::Instance()->RecalculateStats();
    // Accessories pile up from case to case, so the order matters: Medium comes after Large and
    // changes nothing, as the largest net counts. The subscription adds half to the net before the
    // skill is added: 50 * 1.5 + 2.5 gives 77, and 25 * 1.5 is cut to 37, which gives 39.
    for (const auto& [accessory, capacity, vip] : cases) {
        Own(accessory);
        saved.IsVIP = false;
        net.SetFishCageMaxFishes();
        EXPECT_EQ(net.MaxFishes, capacity) << accessory;
        saved.IsVIP = true;
        net.SetFishCageMaxFishes();
        EXPECT_EQ(net.MaxFishes, vip) << accessory;
    }
}

TEST_F(KeepNet, FishAreNamedInThePlayersLanguage) {
    const std::pair<LanguageId, const char*> cases[] = {
        {LanguageId::EN, "Roach"}, {LanguageId::RU, "Плотва"}, {LanguageId::DE, "Rotauge"}};
    for (const auto& [language, name] : cases) {
        OrvexSDK::Language()->SetLanguage(language);
        EXPECT_EQ(GetTranslatedName(Keep(1, "Плотва")), name);
    }
    // A name without a translation is shown as it is.
    EXPECT_EQ(GetTranslatedName(Keep(1, "Кракен")), "Кракен");
}

TEST_F(KeepNet, ANewSkillMakesRoomAtOnce) {
    std::string shown;
    net.SetFishCageMaxFishes();
    // Connected after the first calculation, so what is heard comes from the raised skill alone,
    // though no fish came or went.
    const auto connection = net.OnFishCountChanged.Connect([&] { shown = net.GetFishCount(); });
    SkillsSystem::Instance()->RaiseSkill(SkillType::Storekeeper);
    EXPECT_EQ(shown, "0/26");
}

TEST(BeautifulWeight, DigitsRiseByOne) {
    // A leading zero is skipped, so 0.789 counts, and the digits run on across the decimal point,
    // as in 12.345.
    for (const float weight : {0.123f, 0.789f, 1.234f, 3.456f, 12.345f})
        EXPECT_TRUE(FishingSystem::IsBeautifulWeight(weight)) << weight;
    // Among these are a negative weight, a run that wraps from 9 to 0, a repeated digit and a
    // falling run.
    for (const float weight : {-0.123f, 0.12f, 1.235f, 9.012f, 2.233f, 0.0f, 0.321f})
        EXPECT_FALSE(FishingSystem::IsBeautifulWeight(weight)) << weight;
}

TEST_F(KeepNet, CheapSaleTakesAllThatIsNotLocked) {
    Keep(1.5f);
    Keep(0.5f);
    Keep(3).IsBlocked = true;
    player.SetMoney(10);
    // Starts at -1 so that an event that never came differs from one that reported 0.
    int earned = -1;
    const auto connection = world.OnAchievementProgress.Connect([&](AchievementType type, int amount) {
        if (type == AchievementType::MoneyEarned)
            earned = amount;
    });
    // At 2 coins per kilogram, 1.5 kg and 0.5 kg bring 3 + 1 = 4. Both fish leave in a single
    // message.
    EXPECT_EQ(sales.SellCheapFishes(), (FishSales::Sale{4, 2}));
    EXPECT_EQ(player.Money(), 14);
    EXPECT_EQ(earned, 4);
    EXPECT_EQ(game.server.Count("[23,8,4,[9001,9002]]"), 1);
    EXPECT_EQ(sales.SellCheapFishes(), (FishSales::Sale{0, 0}));
    EXPECT_EQ(net.GetFishCountAll(), 1);
}

TEST_F(KeepNet, TrophiesAndRareFishBringMore) {
    species.FishWeight.Max = 3.6f; // a trophy from 3.24 kg
    Keep(3.26f);
    Keep(3.24f);
    EXPECT_EQ(sales.GetPriceOfSell(FishSales::SellType::Expensive), 115);
    saved.IsVIP = true;
    // Only one fish is sold, as 3.24 kg lies right at the limit and stays. The subscription lifts
    // the price from 115 to 143.
    EXPECT_EQ(sales.SellExpensiveFishes(), (FishSales::Sale{143, 1}));

    net.Fishes.clear();
    // Rare fish are those with rising digits. The two free ones bring one gold each, and the event
    // is raised once for the whole sale.
    Keep(0.123f);
    Keep(1.234f);
    Keep(2.345f).IsBlocked = true;
    player.SetGold(1);
    int heard = 0;
    const auto connection = sales.OnRareFishSelled.Connect([&] { ++heard; });
    EXPECT_EQ(sales.SellRareFishes(), (FishSales::Sale{2, 2}));
    EXPECT_EQ(player.Gold(), 3);
    EXPECT_EQ(heard, 1);
}

TEST_F(KeepNet, TheGuildsBasePaysMoreForItsOwnFish) {
    Owners guild;
    player.GuildBonuses = &guild;
    saved.GuildId = 5;
    guild.ownsBase = true;
    Keep(100);
    EXPECT_EQ(sales.GetPriceOfSell(FishSales::SellType::Cheap), 224); // 200 * 1.1 * 1.02
    // A fish from another base loses the factor 1.1 but keeps the Merchant's: 200 * 1.02 = 204.
    net.Fishes.back().Base = 7;
    EXPECT_EQ(sales.GetPriceOfSell(FishSales::SellType::Cheap), 204);
    // Without a guild neither factor applies, even though the bonuses are still attached to the
    // player.
    saved.GuildId = -1;
    EXPECT_EQ(sales.GetPriceOfSell(FishSales::SellType::Cheap), 200);
}

TEST_F(KeepNet, OrdersBuyOneFishOfTheirSpecies) {
    const auto& fishes = FishingSystem::Instance()->Fishes();
    const int roach = fishes.Find("Плотва");
    EXPECT_EQ(roach, 171);
    EXPECT_EQ(fishes.EnglishName(roach), "Roach");
    EXPECT_EQ(sales.FishSaleTarget(roach), (FishSales::Sale{0, 0}));
    // A locked fish can't fill an order. It is also the one left in the net at the end.
    Keep(0.2f, "Плотва").IsBlocked = true;
    EXPECT_FALSE(sales.IsHaveFishTarget(roach));
    Keep(0.3f, "Плотва");
    EXPECT_TRUE(sales.IsHaveFishTarget(roach));
    player.SetMoney(0);
    const int price = sales.GetTargetPrice(roach);
    EXPECT_EQ(price, static_cast<int>(fishes.OrderValue(roach) * 50));
    EXPECT_EQ(sales.FishSaleTarget(roach), (FishSales::Sale{price, 1}));
    EXPECT_EQ(player.Money(), price);
    EXPECT_EQ(net.GetFishCountAll(), 1);

    sales.CreateNewTargetFish(3);
    // Row 0 is never a valid target, and the upper bound is exclusive.
    EXPECT_GE(saved.FishTarget3, 1);
    EXPECT_LT(saved.FishTarget3, fishes.Rows());
    EXPECT_EQ(game.server.Count("[23,9,3,3," + std::to_string(saved.FishTarget3) + "]"), 1);
}

TEST_F(KeepNet, StatisticsCountEachCatch) {
    auto& fishing = *FishingSystem::Instance();
    fishing.FishPersonalStatDatas.clear();
    fishing.UpdateFishPersonalStat(171, 0.5f);
    fishing.UpdateFishPersonalStat(171, 0.25f);
    // The first catch creates the record and the second updates it: two fish, the heaviest 0.5 kg,
    // 0.75 kg in total.
    EXPECT_EQ(game.server.sent,
              (std::vector<std::string>{"[23,21,1,171,1,0.5,0.5]", "[23,21,3,171,2,0.5,0.75]"}));
    const auto* stat = fishing.GetFishPersonalStat("Плотва");
    ASSERT_TRUE(stat);
    EXPECT_EQ(stat->Catched, 2);
    // Equalling the best weight is enough for a record.
    EXPECT_TRUE(IsPersonalRecord(Keep(0.5f, "Плотва")));
    EXPECT_FALSE(IsPersonalRecord(Keep(0.25f, "Плотва")));
}

} // namespace
