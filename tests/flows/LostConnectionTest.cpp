/*
 * Plays, buys, catches and sells while messages get lost, then compares the game's state with the
 * server's tables. The fixture counts what it does, and these counts are the truth both sides are
 * measured against. One group of tests cuts the connection under a running game; the other ends
 * the game with orders still unconfirmed, starts it again and looks whether each took effect
 * exactly once. Before figures are compared, the tests mostly wait for the server, since messages
 * may still be on their way.
 */
#include "flows/ServerFlow.h"

#include "engine/base/Files.h"
#include "game/economy/BuyingEquipmentSystem.h"
#include "game/economy/PackGrants.h"
#include "game/fishing/CaughtFish.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/guild/Guild.h"
#include "game/guild/Guilds.h"
#include "game/profile/NewGame.h"
#include "game/progress/DailyGiftSystem.h"
#include "game/progress/GameEventSystem.h"
#include "game/progress/QuestSystem.h"
#include "game/social/MailClaims.h"
#include "game/social/Mails.h"
#include "game/support/EconomyScene.h"
#include "game/world/Stats.h"
#include "peers/FlakyNetwork.h"

#include <cstdlib>
#include <random>
#include <set>

namespace game::test {
namespace {

constexpr int kRods = 0;

/// CUTS=200 build/tests/flows_tests --gtest_filter='LostConnection.*' for a thorough look.
int CutCount() {
    // Without CUTS there are four rounds; a text that is no number gives 0 by atoi, and then no
    // cut is played.
    const char* count = std::getenv("CUTS");
    return count ? std::atoi(count) : 4;
}

/// A player who goes on buying, catching and selling while the network fails again and again.
struct LostConnection : ServerFlow {
    std::unique_ptr<FlakyNetwork> network;
    // A fixed seed, so the choice of actions is the same in each run; only the timing against the
    // network differs.
    std::mt19937 chance{1};
    int bought = 0;
    int caught = 0;
    int sold = 0;
    int donated = 0;

    // Silver, gold and room in the cage are plentiful, so that a long run isn't stopped by an
    // empty purse or a full cage, which would upset the counts.
    LostConnection() {
        server::ServerOptions options;
        options.newPlayer.silver = 10'000'000;
        options.newPlayer.gold = 10'000;
        StartServer(std::move(options));
        network = std::make_unique<FlakyNetwork>(server->Port());
        StartGame(network->Url());
        EconomyScene::Player().FishCage().MaxFishes = 100'000;
    }

    // Counted after success, since ASSERT leaves the function on a failure.
    void Buy() {
        ASSERT_TRUE(BuyingEquipmentSystem::Instance()->BuyItemSilver(kRods, 1));
        ++bought;
    }
    void Catch() {
        // A quarter is exact in binary, so weights add up without rounding errors and the total
        // tells the number of fish: three weigh 0.75, and 0.75 * 4 = 3.
        const CaughtFish fish{"Плотва", 0.25F, "Worm", RodType::Float};
        EconomyScene::Player().FishCage().AddFish(fish,
                                                  FishingSystem::Instance()->GetFishDataByFishName("Плотва"));
        QuestSystem::Instance()->CheckQuests(fish);
        ++caught;
    }
    // Adds what the sale itself reports, so caught - sold is what must be left in the cage.
    void Sell() { sold += Game::Instance()->FishSales().SellCheapFishes().Count; }
    // The gold is taken from the player here and given to the guild by a separate call. If one of
    // the two got lost or was repeated, gold and balance would no longer fit together. A guild
    // must exist before.
    void Donate() {
        auto& player = EconomyScene::Player();
        player.SetGold(player.Gold() - 1);
        Guilds::Donate(1);
        ++donated;
    }
    // Of eight equally likely numbers one sells, one donates, two buy and four catch, so the cage
    // tends to have something to sell.
    void Play(int actions) {
        for (int i = 0; i < actions; ++i) {
            switch (chance() % 8) {
            case 0:
                Sell();
                break;
            case 1:
                Donate();
                break;
            case 2:
            case 3:
                Buy();
                break;
            default:
                Catch();
            }
            // Skipped about half the time, so several actions can pile up before the game takes a
            // step.
            if (chance() % 2)
                game->Advance();
        }
    }
    void PlayThroughACut() {
        int connections = 0;
        // Counts the connections made from here on. The handle is destroyed before the counter
        // that its lambda writes to.
        const auto connection = NetworkManager::Instance()->OnConnected.Connect([&] { ++connections; });
        Play(3);
        network->Set(chance() % 2 ? FlakyNetwork::State::LosesAnswers : FlakyNetwork::State::LosesAll);
        Play(5);
        // Zero to four milliseconds, so that the cut falls at different points of the exchange.
        std::this_thread::sleep_for(std::chrono::milliseconds(chance() % 5));
        network->Cut();
        Play(3);
        // A new connection must have come about before the round ends, or the next round would not
        // start from a working one.
        ASSERT_TRUE(game->WaitUntil([&] { return connections > 0; }));
    }

    std::int64_t Number(const char* sql) { return engine::json::ToInt64(server->Query(sql).at(0).front()); }

    // The queries name no player, as there is just one on this server.
    void ExpectTheServerKnowsMoneyAndRods() {
        auto& player = EconomyScene::Player();
        EXPECT_EQ(Number("SELECT silver FROM players"), player.Money());
        EXPECT_EQ(Number("SELECT gold FROM players"), static_cast<int>(player.Gold()));

        std::set<std::int64_t> rods;
        for (const auto& rod : player.Inventory().Rods)
            rods.insert(rod->Id);
        // Fewer ids than rods would mean that two rods share an id.
        EXPECT_EQ(rods.size(), player.Inventory().Rods.size());
        // Each row strikes its id from the set. With 4 and 5 in the game and 5 and 6 on the
        // server, 5 is struck, 6 fails as one too many, and 4 stays behind as lost.
        for (const auto& row : server->Query("SELECT id FROM player_inventories WHERE type = 1"))
            EXPECT_EQ(rods.erase(engine::json::ToInt64(row.front())), 1U) << "a rod too many";
        EXPECT_EQ(rods.size(), 0U) << "rods were lost";
    }

    // Needs a guild and a server that has caught up, and holds only if everything was done through
    // the counting methods above.
    void ExpectTheServerKnowsAll() {
        auto& player = EconomyScene::Player();
        ExpectTheServerKnowsMoneyAndRods();
        EXPECT_EQ(Number("SELECT balance FROM guilds"), donated);
        // Sold fish stay in the total weight, so it is compared with all that were caught.
        EXPECT_EQ(Number("SELECT round(total_weight * 4) FROM player_stat"), caught);

        std::set<std::int64_t> fishes;
        for (const auto& fish : player.FishCage().Fishes)
            fishes.insert(fish.Id);
        for (const auto& row : server->Query("SELECT id FROM player_fishes"))
            EXPECT_EQ(fishes.erase(engine::json::ToInt64(row.front())), 1U) << "a sold fish is back";
        EXPECT_EQ(fishes.size(), 0U) << "fish were lost";
    }
};

// Any order that is lost or carried out twice shifts at least one count. The final start then
// checks that a fresh game gets the same money, quest progress, rods and fish.
TEST_F(LostConnection, LosesNothingAndCountsNothingTwice) {
    const auto firstRods = static_cast<int>(EconomyScene::Player().Inventory().Rods.size());
    // Play donates at random, so the guild has to stand before the first round.
    Guilds::CreateGuild("Pikes", "We catch pikes.");
    WaitForServer();
    for (int i = 0; i < CutCount(); ++i)
        ASSERT_NO_FATAL_FAILURE(PlayThroughACut());
    WaitForServer();
    WaitForServer(); // what had waited for the server's ids
    ExpectTheServerKnowsAll();
    std::printf("%d cuts: %d rods bought, %d fish caught, %d sold, %d gold given\n", CutCount(), bought,
                caught, sold, donated);

    const int money = EconomyScene::Player().Money();
    const float quest = EconomyScene::Saved().DailyQuests[0].CurrentValue;
    StartGame();
    EXPECT_EQ(EconomyScene::Player().Money(), money);
    EXPECT_EQ(EconomyScene::Saved().DailyQuests[0].CurrentValue, quest);
    EXPECT_EQ(static_cast<int>(EconomyScene::Player().Inventory().Rods.size()), firstRods + bought);
    EXPECT_EQ(static_cast<int>(EconomyScene::Player().FishCage().Fishes.size()), caught - sold);
}

/// The order to delete the old record is lost, or its answer, or the game ends before it comes.
TEST_F(LostConnection, ANewGameStaysNew) {
    for (const auto loss : {FlakyNetwork::State::LosesAll, FlakyNetwork::State::LosesAnswers}) {
        // A figure to recognise the old record by: if it shows up after the new start, the old
        // progress has come back.
        EconomyScene::Player().SetMoney(777);
        EconomyScene::Saved().Check = true;
        WaitForServer();
        network->Set(loss);
        NewGame::Instance()->Start();
        game->Advance();
        // Real time for the order to leave and, with LosesAnswers, to reach the server before the
        // cut.
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
        network->Cut();
        ASSERT_TRUE(game->WaitUntil([] { return Cloud::Instance()->DataLoaded; }));
        WaitForServer();
        EXPECT_NE(EconomyScene::Player().Money(), 777);
        EXPECT_EQ(Number("SELECT silver FROM players"), EconomyScene::Player().Money());
    }
    EconomyScene::Saved().Check = true;
    OrvexSDK::Saves()->Save();
    network->Set(FlakyNetwork::State::LosesAnswers);
    NewGame::Instance()->Start();
    ASSERT_TRUE(server->WaitFor("[23,14]", 3));
    StartGame();
    for (const auto& message : server->Log().Received())
        EXPECT_FALSE(message.starts_with("[23,15")) << "the old progress is back";
}

/// Nothing of it reaches the server, or only the receipts are lost.
TEST_F(LostConnection, WhatWasBoughtBeforeTheEndIsThereOnce) {
    for (const auto loss : {FlakyNetwork::State::LosesAll, FlakyNetwork::State::LosesAnswers}) {
        WaitForServer();
        const auto rods = EconomyScene::Player().Inventory().Rods.size();
        const float gold = EconomyScene::Player().Gold();
        network->Set(loss);
        PackGrants::GiveStarterKit();
        Buy();
        game->Advance();
        // The game ends before it can learn what arrived; whatever is still open has to be settled
        // by the next one.
        game.reset();
        network->Cut();

        StartGame(network->Url());
        WaitForServer();
        EXPECT_GT(EconomyScene::Player().Gold(), gold);
        // Exactly one more: none would mean that the purchase was lost, two that it was repeated.
        EXPECT_EQ(EconomyScene::Player().Inventory().Rods.size(), rods + 1);
        ExpectTheServerKnowsMoneyAndRods();
    }
}

/// The server's ids for new things never came: what happened to them meanwhile is still known by theirs.
TEST_F(LostConnection, WhatBecameOfNewThingsBeforeTheEndIsRemembered) {
    constexpr int kBaits = 8;
    for (const auto loss : {FlakyNetwork::State::LosesAll, FlakyNetwork::State::LosesAnswers}) {
        SCOPED_TRACE(static_cast<int>(loss));
        // Takes away what the round before bought, and the start after it gives a game that
        // doesn't know the bait either.
        server->Query("DELETE FROM player_inventories WHERE name = 'Midge larva'");
        StartGame(network->Url());
        WaitForServer();
        const auto fishes = EconomyScene::Player().FishCage().Fishes.size();
        network->Set(loss);
        // The second purchase adds to bait for which the server's id hasn't come yet. Together
        // they make 50, so if either got lost, the amount below would be smaller.
        for (int i = 0; i < 2; ++i)
            ASSERT_TRUE(BuyingEquipmentSystem::Instance()->BuyItemSilver(kBaits, 1));
        // Caught and sold at once, so the fish is gone before the game has an id for it from the
        // server.
        Catch();
        Sell();
        game->Advance();
        game.reset();
        network->Cut();

        StartGame(network->Url());
        EXPECT_EQ(Number("SELECT value FROM player_inventories WHERE name = 'Midge larva'"), 50)
            << "paid, but not there";
        EXPECT_EQ(EconomyScene::Player().FishCage().Fishes.size(), fishes) << "sold, but there again";
    }
}

/// The server may hand it out to a game that isn't there any more.
TEST_F(LostConnection, ARewardAskedForBeforeTheEndIsPaidOnce) {
    // Fetched anew on each call and returned as a copy, because the table belongs to the current
    // game, and the games are replaced below.
    const auto mails = [] { return Cloud::Instance()->Table<Mails>().PlayerMails; };
    for (const auto state :
         {FlakyNetwork::State::Works, FlakyNetwork::State::LosesAll, FlakyNetwork::State::LosesAnswers}) {
        SCOPED_TRACE(static_cast<int>(state));
        server->Query("DELETE FROM player_mails");
        server->Query("INSERT INTO player_mails(player_id, sent_at, reward_json) "
                      "SELECT id, '2026-06-01T10:00:00.000Z', '{\"silver\":100}' FROM players");
        Mails::GetPlayerMails();
        WaitForServer();
        const int money = EconomyScene::Player().Money();
        network->Set(state);
        MailClaims::Instance()->Claim(mails().front().id);
        // No step is taken between the claim and the end, so the game has no chance to handle an
        // answer, even when the network works.
        game.reset();
        network->Cut();

        // The second start matters as much as the first: a claim still open is settled once, and
        // the next start must not add another 100.
        for (int start = 0; start < 2; ++start) {
            StartGame(network->Url());
            ASSERT_TRUE(game->WaitUntil([&] { return !mails().empty(); }));
            EXPECT_TRUE(mails().front().rewardReceived);
            EXPECT_EQ(EconomyScene::Player().Money(), money + 100);
        }
    }
}

/// A founded guild is paid when the game hears of it: at the next start, if that is the first occasion.
TEST_F(LostConnection, AGuildFoundedAtTheEndIsPaid) {
    for (const auto loss : {FlakyNetwork::State::LosesAll, FlakyNetwork::State::LosesAnswers}) {
        const float gold = EconomyScene::Player().Gold();
        network->Set(loss);
        Guilds::CreateGuild("Pikes", "We catch pikes.");
        // A change made after the order, which the later payment must not undo: in the first round
        // 10000 become 10001, and the price of 20 leaves 9981.
        EconomyScene::Player().SetGold(gold + 1);
        game->Advance();
        game.reset();
        network->Cut();

        StartGame(network->Url());
        EXPECT_EQ(EconomyScene::Player().Gold(), gold + 1 - 20);
        WaitForServer();
        ExpectTheServerKnowsMoneyAndRods();
        EXPECT_EQ(Number("SELECT count(*) FROM guilds"), 1);
        // Leaves the guild so that the next round can found one and count to 1 again.
        EconomyScene::Player().Guild().Leave();
        WaitForServer();
    }
}

TEST_F(LostConnection, ACompetitionsPrizeAskedForAtTheEndIsPaidOnce) {
    const engine::DateTime friday(2026, 6, 5, 12);
    server->SetTime(friday);
    // Ticks divided by those of seven days, in whole numbers, give the week that the score belongs
    // to. It must come from the same time the server was set to, or the score would fall into
    // another week.
    server->Query("INSERT INTO event_scores SELECT ?, id, 5, '', '', 0 FROM players",
                  {friday.Ticks() / (7 * 864'000'000'000)});
    for (const auto loss : {FlakyNetwork::State::LosesAll, FlakyNetwork::State::LosesAnswers}) {
        SCOPED_TRACE(static_cast<int>(loss));
        // Lets the same prize be asked for again in the next round.
        server->Query("UPDATE event_scores SET reward_received = 0");
        StartGame(network->Url());
        auto* events = GameEventSystem::Instance();
        ASSERT_TRUE(game->WaitUntil([&] { return events->CurrentEvent.has_value(); }));
        events->RequestEventLeaderboard();
        WaitForServer();
        const float gold = EconomyScene::Player().Gold();
        // Read while the game still lives, because events is of no use after the reset. A prize of
        // 0 would make the comparison below pass without proving anything.
        const int prize = events->CurrentEvent->GetRewardSize(1);
        ASSERT_GT(prize, 0);
        network->Set(loss);
        events->RequestReward();
        game->Advance();
        game.reset();
        network->Cut();

        for (int start = 0; start < 2; ++start) {
            StartGame(network->Url());
            WaitForServer();
            EXPECT_EQ(EconomyScene::Player().Gold(), gold + static_cast<float>(prize));
        }
    }
}

TEST_F(LostConnection, WhatWasLeftIsOutdatedOnceThePlayerHasPlayedElsewhere) {
    const auto file = folder.Path() / "unconfirmed.json";
    network->Set(FlakyNetwork::State::LosesAll);
    EconomyScene::Player().SetMoney(777);
    game.reset();
    network->Cut();
    // Kept aside to be put back later: the change to 777 never reached the server and exists only
    // in this file.
    const auto left = engine::ReadFile(file);
    ASSERT_TRUE(left);
    std::filesystem::remove(file); // as on another device
    StartGame();
    EconomyScene::Player().SetMoney(555);
    WaitForServer();
    game.reset();

    // The first device returns with its old leftovers. The 555 that the server has learnt since
    // must win, and the outdated file must be cleared away instead of being tried again.
    ASSERT_TRUE(engine::WriteFileSafely(file, *left));
    StartGame();
    EXPECT_EQ(EconomyScene::Player().Money(), 555);
    EXPECT_TRUE(game->WaitUntil([&] { return !std::filesystem::exists(file); }));
}

/// The bank asks for the player's figures, and the answer is older than what he did since.
TEST_F(LostConnection, ALateAnswerBringsNoGiftBack) {
    WaitForServer();
    int answers = 0;
    const auto connection = Cloud::Instance()->Table<Stats>().OnStatReceived.Connect([&] { ++answers; });
    network->Set(FlakyNetwork::State::LosesAll);
    std::this_thread::sleep_for(std::chrono::milliseconds(5)); // from now on
    // Asked before the gift is taken, so an answer describing the state before it could arrive
    // afterwards and make the gift look untaken.
    Stats::GetStat();
    ASSERT_TRUE(DailyGiftSystem::Instance()->AcceptGift());
    game->Advance();
    network->Cut();
    ASSERT_TRUE(game->WaitUntil([&] { return answers > 0; }));
    WaitForServer();
    // By now an answer has arrived and the server has caught up; the gift must still count as
    // taken.
    EXPECT_FALSE(DailyGiftSystem::Instance()->AcceptGift());
    EXPECT_EQ(EconomyScene::Saved().DayGiftNumber, 2);
}

TEST_F(LostConnection, WhatAFullDiskCannotKeepIsSaidAgainLater) {
    Guilds::CreateGuild("Pikes", "We catch pikes.");
    WaitForServer();
    int connections = 0;
    const auto connection = NetworkManager::Instance()->OnConnected.Connect([&] { ++connections; });
    server->Query("PRAGMA max_page_count = 1"); // no page more than there are
    // Enough actions to use up the free room in the existing pages; on average 300 catches and 150
    // purchases are among them.
    Play(600);
    ASSERT_TRUE(game->WaitUntil([&] { return connections > 0; })) << "the player must hear of it";
    server->Query("PRAGMA max_page_count = 1000000");
    // The notice must go away by itself once there is room, and then everything refused before has
    // to be sent again, once.
    ASSERT_TRUE(game->WaitUntil([] { return !NetworkManager::Instance()->CurrentNotice().isShown; }));
    WaitForServer();
    WaitForServer();
    ExpectTheServerKnowsAll();
}

} // namespace
} // namespace game::test
