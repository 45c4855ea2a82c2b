/*
 * Writes many kinds of stored data, starts the game again and checks that they came back from the
 * server. WriteFirstHalf and WriteSecondHalf make the changes and ExpectAllIsBack knows their
 * exact values, so the three must be changed together. Three tests differ in what happens between
 * the halves: nothing, a cut connection or a restarted server; the others look at the list of
 * players and at starting anew. WaitForServer comes before a restart of the game, because
 * StartGame destroys the old one together with what it hasn't sent yet.
 */
#include "flows/ServerFlow.h"

#include "engine/base/Log.h"
#include "game/economy/AdRewards.h"
#include "game/economy/FishTargets.h"
#include "game/economy/Inventories.h"
#include "game/fishing/FishPersonalStat.h"
#include "game/fishing/Fishes.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/guild/Guild.h"
#include "game/guild/GuildDailyTasks.h"
#include "game/guild/Guilds.h"
#include "game/profile/Collections.h"
#include "game/profile/Settings.h"
#include "game/progress/Achievements.h"
#include "game/progress/Quests.h"
#include "game/progress/Skills.h"
#include "game/social/Mails.h"
#include "game/world/Game.h"
#include "game/world/Player.h"
#include "game/world/Stats.h"

#include <atomic>

namespace game::test {
namespace {

// Looked up at each call, so it gives the data of the game that runs now, also after StartGame.
StoredData& Saved() {
    return OrvexSDK::Saves()->StoredData;
}
Player& LocalPlayer() {
    return *Game::Instance()->Player();
}

/// A guest plays against a real server, leaves, and comes back.
struct StoredProgress : ServerFlow {
    StoredProgress() { StartServerAt(0); }

    void StartServerAt(int port) {
        server::ServerOptions options;
        options.port = port;
        // A file in the test's folder outlives the server object, so a second server started on it
        // finds the same players.
        options.databaseFile = (folder.Path() / "server.db").string();
        options.newPlayer.gold = 100;
        StartServer(std::move(options));
    }
    /// Counts from when it is called.
    void WaitForReconnection(const std::function<void()>& meanwhile) {
        int connections = 0;
        // Subscribed before meanwhile runs, so a reconnection during it counts too; the connection
        // from the game's start doesn't.
        const auto connection = NetworkManager::Instance()->OnConnected.Connect([&] { ++connections; });
        meanwhile();
        ASSERT_TRUE(game->WaitUntil([&] { return connections > 0; }));
        EXPECT_FALSE(NetworkManager::Instance()->CurrentNotice().isShown);
    }

    void WriteFirstHalf();
    void WriteSecondHalf();
    void ExpectAllIsBack();
};

void StoredProgress::WriteFirstHalf() {
    LocalPlayer().SetMoney(777);
    LocalPlayer().SetGold(55.5F);
    // Quotes and letters outside ASCII have to survive both the message and the database.
    Players::SetValue("user_name", std::string("Ann \"the pike\" Щука"));
    Players::SetValue("base_id", 3);
    Stats::SetValue("number_of_fish_caught", 12);
    Stats::SetValues({{"sniper", 3}, {"total_weight", 3.25F}});

    auto& saved = Saved();
    saved.Check = true;
    saved.SoundUI = 77;
    saved.MusicActive = false;
    // Takes no values, so the fields above have to be set first.
    Settings::SetValues();

    saved.Skills[static_cast<int>(SkillType::Tasty_bait)].Level = 1;
    Skills::AddSkill(saved.Skills[static_cast<int>(SkillType::Tasty_bait)]);
    saved.DailyQuests[1].CurrentValue = 7.5F;
    Quests::UpdateQuest(saved.DailyQuests[1]);
    saved.AchievementsV2[0].Level = 2;
    saved.AchievementsV2[0].CurrentValue = 9;
    Achievements::UpdateAchievement(saved.AchievementsV2[0]);
    AdRewards::UpdateAdReward(2, 4);
}

void StoredProgress::WriteSecondHalf() {
    // A copy, so setting Depreciation doesn't touch the stored rod; the change goes through
    // UpdateItem alone.
    auto worn = Saved().Rods[0];
    worn.Depreciation = 40.5F;
    Inventories::UpdateItem(worn);
    // One of two: ExpectAllIsBack finds a single reel left.
    Inventories::RemoveItem(Saved().Reels[0]);
    Inventories::AddItem(InventoryType::Accessories, {"Keep net", 5, 1, -1, false, 100, 123456});

    const SFData fish{1234567, "Плотва", 0, 1, "Worm", 0.123F, 0.5F, "2026-06-01 10:20:30", RodType::Bottom};
    Fishes::AddFish(fish);
    Fishes::SetFishBlockedStatus(fish, true);
    // Added and removed again, so ExpectAllIsBack finds one fish, the blocked one.
    Fishes::AddFish({7654321, "Щука", 0, 1, "Worm", 2});
    Fishes::RemoveFishes({{7654321}});
    FishTargets::UpdateFishTarget(2, 9);
    FishPersonalStat::AddFishPersonalStat({7, 0.5F, 0.5, 1});
    FishPersonalStat::UpdateFishPersonalStat({7, 0.75F, 1.25, 2});

    const GuildTask task{
        GuildTaskType::CatchFishWeight, GuildTaskDifficulty::Normal, "", "", 5.5F, 0, 20, 1.5F, false};
    GuildDailyTasks::UpdateTask(task, 1);
    // The guild is paid from the gold of the first half, which therefore has to be written before:
    // 55.5 - 20 = 35.5.
    Guilds::CreateGuild("Pikes", "We catch pikes.");
    Collections::GrantCase(PlayerId(), 1, 2);
}

void StoredProgress::ExpectAllIsBack() {
    const auto& saved = Saved();
    EXPECT_EQ(LocalPlayer().Money(), 777);
    EXPECT_EQ(LocalPlayer().Gold(), 35.5F); // the guild cost 20
    EXPECT_EQ(LocalPlayer().Name(), "Ann \"the pike\" Щука");
    // Written as base_id 3: the stored number is one higher than the game's Id. The ad reward
    // below is shifted too: 2 was written and is found at 1.
    EXPECT_EQ(LocalPlayer().CurrentBase->Id, 2);
    EXPECT_EQ(saved.NumberOfFishCaught, 12);
    EXPECT_EQ(saved.Sniper, 3);
    EXPECT_EQ(saved.TotalWeight, 3.25F);
    EXPECT_TRUE(saved.Check);
    EXPECT_EQ(saved.SoundUI, 77);
    EXPECT_FALSE(saved.MusicActive);
    EXPECT_EQ(saved.Skills[static_cast<int>(SkillType::Tasty_bait)].Level, 1);
    ASSERT_EQ(saved.DailyQuests.size(), 3U);
    EXPECT_EQ(saved.DailyQuests[1].CurrentValue, 7.5F);
    EXPECT_EQ(saved.AchievementsV2[0].CurrentValue, 9);
    EXPECT_EQ(Cloud::Instance()->Table<AdRewards>().RewardStats.at(1).CurrentValue, 4);

    EXPECT_EQ(saved.Rods[0].Depreciation, 40.5F);
    EXPECT_EQ(saved.Reels.size(), 1U);
    ASSERT_EQ(saved.Accessories.size(), 1U);
    EXPECT_EQ(saved.Accessories[0].Name, "Keep net");
    const auto& fishes = LocalPlayer().FishCage().Fishes;
    ASSERT_EQ(fishes.size(), 1U);
    EXPECT_EQ(fishes[0].Weight, 0.123F);
    EXPECT_EQ(fishes[0].RodType, RodType::Bottom);
    EXPECT_TRUE(fishes[0].IsBlocked);
    EXPECT_EQ(saved.FishTarget2, 9);
    EXPECT_EQ(FishingSystem::Instance()->FishPersonalStatDatas.at(7).Catched, 2);
    EXPECT_EQ(saved.ActiveTasks[1].Weight, 5.5F);
    EXPECT_EQ(saved.ActiveTasks[1].Difficulty, GuildTaskDifficulty::Normal);

    // From here on the data may arrive after DataLoaded or has to be asked for, so it is waited
    // for.
    EXPECT_TRUE(game->WaitUntil([] { return LocalPlayer().Guild().Name == "Pikes"; }));
    auto& collections = Cloud::Instance()->Table<Collections>();
    Collections::GetCases(PlayerId());
    EXPECT_TRUE(game->WaitUntil([&] { return !collections.PlayerCases.empty(); }));
    EXPECT_EQ(collections.PlayerCases[0].quantity, 2);
    auto& mails = Cloud::Instance()->Table<Mails>();
    Mails::GetPlayerMails();
    EXPECT_TRUE(game->WaitUntil([&] { return !mails.PlayerMails.empty(); }));
    // Neither half writes a letter; the one expected here comes from the server.
    EXPECT_GT(mails.GetUnclaimedRewardsCount(), 0);
}

TEST_F(StoredProgress, IsThereAfterARestart) {
    StartGame();
    WriteFirstHalf();
    WriteSecondHalf();
    WaitForServer();
    StartGame();
    ExpectAllIsBack();
}

TEST_F(StoredProgress, SurvivesACutConnection) {
    StartGame();
    WriteFirstHalf();
    WaitForServer();
    WaitForReconnection([this] {
        // Atomic, so the listener may be called from another thread than the one that waits.
        std::atomic<bool> isCut = false; // what is on the wire until then would be lost
        const auto connection = engine::Log::Listen([&](engine::LogLevel, const std::string& text) {
            if (text.starts_with("SOCKET: "))
                isCut = true;
        });
        server->DropConnections();
        ASSERT_TRUE(game->WaitUntil([&] { return isCut.load(); }));
        WriteSecondHalf(); // waits, and follows the repeated login
    });
    WaitForServer();
    StartGame();
    ExpectAllIsBack();
}

TEST_F(StoredProgress, SurvivesARestartOfTheServer) {
    StartGame();
    WriteFirstHalf();
    WaitForServer();
    WaitForReconnection([this] {
        // Read before the server goes: the game still has the old address, so the new server must
        // listen on the same port.
        const int port = server->Port();
        server.reset();
        ASSERT_TRUE(game->WaitUntil([] { return NetworkManager::Instance()->CurrentNotice().isShown; }));
        EXPECT_EQ(game->scene->GetClock().Scale(), 0); // no fish bites meanwhile
        WriteSecondHalf();
        StartServerAt(port);
    });
    EXPECT_EQ(game->scene->GetClock().Scale(), 1);
    WaitForServer();
    StartGame();
    ExpectAllIsBack();
}

TEST_F(StoredProgress, OthersStillSeeThePlayerAfterACutConnection) {
    StartGame();
    LocalPlayer().CurrentBase->Load();
    Game::Instance()->GoToLocation(2);
    const auto isListed = [] {
        const auto& here = LocalPlayer().CurrentLocation->Players;
        return LocalPlayer().CurrentLocation->Id == 2 && here.size() == 1 &&
               here[0].UniqueId == std::to_string(PlayerId());
    };
    ASSERT_TRUE(game->WaitUntil(isListed));
    WaitForServer();
    WaitForReconnection([this] {
        server->DropConnections();
        // The old list would satisfy isListed at once; once emptied, it has to be filled anew
        // after the reconnection.
        LocalPlayer().CurrentLocation->Players.clear();
    });
    EXPECT_TRUE(game->WaitUntil(isListed));
}

TEST_F(StoredProgress, BeginsAnewWhenThePlayerWantsIt) {
    StartGame();
    const auto id = PlayerId();
    WriteFirstHalf();
    Players::DeletePlayer();
    // Still true from the first loading; without this the wait would end before the new player's
    // data is there.
    Cloud::Instance()->DataLoaded = false;
    ASSERT_TRUE(game->WaitUntil([] { return Cloud::Instance()->DataLoaded; }));
    EXPECT_NE(PlayerId(), id);
    EXPECT_EQ(LocalPlayer().Money(), 250);
    EXPECT_EQ(Saved().DailyQuests[1].CurrentValue, 0);
    EXPECT_EQ(Saved().NumberOfFishCaught, 0);
}

} // namespace
} // namespace game::test
