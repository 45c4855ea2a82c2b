/*
 * Three games play against one server in this process: Ann and Bob connect to it directly, Cara
 * through a network that can lose messages. Her side is driven by clicks, theirs by actions put
 * into their games' queues. Time passes for all three in Sees, which nearly every wait goes
 * through, so a change made by one player can travel over the server to the others' screens.
 * Results are read twice, from Cara's screen or game and by SQL from the server's database,
 * because the two can differ while messages are lost.
 */
#include "engine/ui/IntegerField.h"
#include "engine/ui/ListView.h"
#include "engine/ui/TextField.h"
#include "game/core/Shortcuts.h"
#include "game/guild/GuildSystem.h"
#include "game/guild/Guilds.h"
#include "game/net/Cloud.h"
#include "game/platform/StoredData.h"
#include "game/support/ScreenScene.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "peers/FlakyNetwork.h"
#include "server/GameServer.h"

#include <gtest/gtest.h>

#include <thread>

namespace game::test {
namespace {

/// Cara clicks in her windows, over a bad network, while Ann and Bob do things to the guild.
struct GuildByClicks : testing::Test {
    // The order matters: the network needs the port of a running server, and Cara needs the
    // network. The port is also written back to options_, so a server built from them later
    // listens where the network and the other games expect it, and finds the same database file.
    GuildByClicks() {
        server::ServerOptions options;
        options.newPlayer.gold = 300;
        options.newPlayer.level = 5;
        options.databaseFile = (folder.Path() / "server.db").string();
        options_ = options;
        server = std::make_unique<server::GameServer>(options_);
        options_.port = server->Port();
        network = std::make_unique<FlakyNetwork>(server->Port());
        ann = Join(server->Url(), 1);
        bob = Join(server->Url(), 2);
        StartCara();
    }
    ~GuildByClicks() override {
        cara.reset();
        bob.reset();
        ann.reset();
    }

    // Returns once the player's data is there. EXPECT is used because gtest's ASSERT macros need a
    // function that returns void.
    static std::unique_ptr<GameScene> Join(const std::string& url, unsigned seed) {
        GameSceneOptions options;
        options.serverUrl = url;
        options.seed = seed;
        auto game = std::make_unique<GameScene>(std::move(options));
        EXPECT_TRUE(game->WaitUntil([] { return Cloud::Instance()->DataLoaded; }));
        return game;
    }
    void StartCara() {
        // The old game must be gone before the new one opens the same folder; assigning the new
        // one alone would build it first and destroy the old one afterwards.
        cara.reset(); // her files
        GameSceneOptions options;
        options.serverUrl = network->Url();
        options.seed = 3;
        options.folder = folder.Path();
        cara = std::make_unique<ScreenScene>(engine::Json(), engine::Vec2{1280, 720}, std::move(options));
        id = Saved().UserUniqueId;
    }
    // One step of that game follows at once, because callers pass lambdas that refer to their own
    // locals and read the result as soon as this returns.
    static void Do(GameScene& who, const std::function<void()>& action) {
        who.scene->Queue().Append(action);
        who.scene->Advance(0.002);
    }
    /// Until Cara sees it. All games go on.
    bool Sees(const std::function<bool()>& condition, int seconds = 10) {
        // The limit is in real time, since nothing here drives the server by steps; the short
        // sleep in each round leaves it time to work. The condition is tried before the clock, so
        // one that already holds costs no step.
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(seconds);
        while (!condition()) {
            if (std::chrono::steady_clock::now() > end)
                return false;
            ann->scene->Advance(0.002);
            bob->scene->Advance(0.002);
            cara->Wait(0.02);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return true;
    }
    bool Shows(const char* name) {
        return Sees([&] { return cara->IsShown(name); });
    }
    // The condition is asked inside the other player's game, once a round, because outside of Do
    // the same calls would speak of Cara. The answer starts as false each time.
    bool IsTrueFor(GameScene& who, const std::function<bool()>& condition) {
        return Sees([&] {
            bool isSo = false;
            Do(who, [&] { isSo = condition(); });
            return isSo;
        });
    }
    void OpenPage(std::size_t tab) { cara->Click(*cara->Panel().Root().FindAll("guild-tab").at(tab)); }
    template <typename T>
    T& Input(const char* path) {
        // A wrong widget type throws std::bad_cast here and ends the test, so no caller has to
        // check for null.
        return dynamic_cast<T&>(cara->Shown(path));
    }
    // Returns the guild's id, which is picked up in the same step that finds Ann in the guild.
    int AnnFounds(int places = 20) {
        int guild = 0;
        Do(*ann, [] { Guilds::CreateGuild("Pikes", "We catch pikes."); });
        EXPECT_TRUE(IsTrueFor(*ann, [&] {
            guild = LocalPlayer().Guild().Id;
            return GuildSystem::IsPlayerInGuild();
        }));
        // There is no WHERE: a guild that Cara founded earlier gets the same limit.
        server->Query("UPDATE guilds SET max_players = " + std::to_string(places));
        return guild;
    }
    // First column of the first row; a query without rows throws at at(0).
    std::int64_t Number(const std::string& sql) {
        return engine::json::ToInt64(server->Query(sql).at(0).front());
    }
    float StoredGold() { return static_cast<float>(Number("SELECT gold FROM players WHERE id = " + id)); }

    TemporaryFolder folder;
    // Kept beyond the constructor so that a test can start the server again with the same port and
    // database.
    server::ServerOptions options_;
    std::unique_ptr<server::GameServer> server;
    std::unique_ptr<FlakyNetwork> network;
    std::unique_ptr<GameScene> ann, bob;
    std::unique_ptr<ScreenScene> cara; // began last: what is outside the others' actions happens in her game
    // Cara's id, as text for the SQL above; StartCara reads it anew.
    std::string id;
};

/// From the ranking by a click; then the guild does without her while she looks at its members.
TEST_F(GuildByClicks, JoinsAndIsRemovedWithTheWindowOpen) {
    AnnFounds();
    cara->Click("guild-button");
    ASSERT_TRUE(Shows("guild-not-guild-panel"));
    OpenPage(2);
    auto& list = Input<engine::ListView>("guild-leaderboard-list");
    // The ranking comes from the server, so the first row is missing until the answer is in.
    ASSERT_TRUE(Sees([&] { return list.RowAt(0); }));
    cara->Click(*list.RowAt(0), 3);
    ASSERT_TRUE(Shows("guild-guild-info-join-btn"));
    cara->Click("guild-guild-info-join-btn", 3);
    ASSERT_TRUE(Shows("guild-main-panel"));
    EXPECT_EQ(Number("SELECT count(*) FROM guild_members"), 2);
    OpenPage(3);
    // The members are searched in Ann's game, as she is the one who removes. The lambda leaves the
    // loop with the call, so FAIL is reached just when no member has Cara's id.
    Do(*ann, [&] {
        for (const auto& member : LocalPlayer().Guild().Memberships)
            if (member->PlayerId == id)
                return GuildSystem::Instance()->DeleteGuildMember(GuildMembership(*member));
        FAIL() << "Ann doesn't know her";
    });
    // No click of hers comes before this: the open window has to change by itself.
    EXPECT_TRUE(Shows("guild-not-guild-panel"));
}

// With LosesAll the order itself is lost, with LosesAnswers the server may have founded the guild
// without her knowing. Both must end with one guild and one payment: in the first round 300 gold
// become 280.
TEST_F(GuildByClicks, FoundsOneGuildHoweverBadTheNetwork) {
    for (const auto loss : {FlakyNetwork::State::LosesAll, FlakyNetwork::State::LosesAnswers}) {
        cara->Click("guild-button");
        ASSERT_TRUE(Shows("guild-not-guild-panel"));
        Input<engine::TextField>("guild-not-guild-name-field").SetValue("Pikes");
        const float gold = LocalPlayer().Gold();
        network->Set(loss);
        cara->Click("guild-not-guild-create-btn", 3);
        cara->Wait(11);
        // If the screen offers the button again, she tries again, and that second order must not
        // found or charge a second time.
        if (cara->IsShown("guild-not-guild-create-btn"))
            cara->Click("guild-not-guild-create-btn", 2);
        // Nothing sets the network back to working, so the rest relies on the connection that
        // follows the cut.
        network->Cut();
        ASSERT_TRUE(Shows("guild-main-panel"));
        cara->Wait(1);
        EXPECT_TRUE(Sees([&] { return StoredGold() == gold - 20; }));
        EXPECT_EQ(LocalPlayer().Gold(), gold - 20);
        EXPECT_EQ(Number("SELECT count(*) FROM guilds"), 1);
        OpenPage(3);
        cara->Click("gccp-group-leave-btn");
        cara->Click("guild-leave-confirmation-yess", 2);
        EXPECT_TRUE(Shows("guild-not-guild-panel"));
        // The guild goes with its last member. The next round needs that, since it starts from the
        // panel for players without a guild and counts guilds again.
        EXPECT_TRUE(Sees([&] { return Number("SELECT count(*) FROM guilds") == 0; }));
        cara->Click("GuildScreen/home-btn");
    }
}

/// Somebody else took the last place while she read about the guild.
TEST_F(GuildByClicks, SeesThatAGuildHasFilledUp) {
    // Two places: Ann has one, Bob takes the other.
    const int guild = AnnFounds(2);
    cara->Click("guild-button");
    OpenPage(2);
    auto& list = Input<engine::ListView>("guild-leaderboard-list");
    ASSERT_TRUE(Sees([&] { return list.RowAt(0); }));
    cara->Click(*list.RowAt(0));
    ASSERT_TRUE(Shows("guild-guild-info-join-btn"));
    Do(*bob, [&] { GuildSystem::Instance()->JoinGuild(guild); });
    ASSERT_TRUE(IsTrueFor(*bob, [] { return GuildSystem::IsPlayerInGuild(); }));
    cara->Click("guild-guild-info-join-btn");
    // All three must hold in the same moment: the page is still open, the button is gone and the
    // count is the new one.
    EXPECT_TRUE(Sees([&] {
        return cara->IsShown("guild-guild-info-panel") && !cara->IsShown("guild-guild-info-join-btn") &&
               cara->Text("guild-guild-info-stats-text").ends_with("2/2");
    }));
}

TEST_F(GuildByClicks, GetsNewTasksAtMidnight) {
    Guilds::CreateGuild("Trouts", "We catch trouts.");
    ASSERT_TRUE(Sees([] { return GuildSystem::IsPlayerInGuild(); }));
    const auto& board = GuildSystem::Instance()->DailyTasks;
    // A copy, because board is a reference to the live board, which changes when the task is taken
    // and again with the new day.
    const GuildTask task = board.Tasks().back();
    GuildSystem::Instance()->DailyTasks.TakeTask(task, 0);
    cara->Wait(0.1);
    // 86400 seconds are a whole day, so a midnight is passed whatever the time was at the start.
    server->AdvanceTime(engine::FromSeconds(86400));
    EXPECT_TRUE(Sees([] { return GuildTasks::ActiveTask(0).IsEmptyTask(); }));
    EXPECT_EQ(board.FreeTasks().size(), 9U);
}

/// A founder who is alone would lose guild and treasury for nothing.
TEST_F(GuildByClicks, KeepsHerGuildWhenTheOtherHasFilledUp) {
    Guilds::CreateGuild("Trouts", "We catch trouts.");
    ASSERT_TRUE(Sees([] { return GuildSystem::IsPlayerInGuild(); }));
    const int guild = AnnFounds(2);
    // Joining from within a guild takes a second click, which confirms that she leaves her own.
    const auto askToJoin = [&] {
        cara->Click("guild-guild-info-join-btn");
        cara->Click("guild-leave-confirmation-yes", 2);
    };
    cara->Click("guild-button");
    GuildSystem::GetGuildInfo(guild);
    ASSERT_TRUE(Shows("guild-guild-info-join-btn"));
    Do(*bob, [&] { GuildSystem::Instance()->JoinGuild(guild); });
    ASSERT_TRUE(IsTrueFor(*bob, [] { return GuildSystem::IsPlayerInGuild(); }));
    askToJoin();
    EXPECT_TRUE(Sees([&] { return cara->Text("guild-guild-info-stats-text").ends_with("2/2"); }));
    // Trouts must still exist beside Pikes: the refusal has to come before she is taken out of her
    // guild.
    EXPECT_EQ(Number("SELECT count(*) FROM guilds"), 2);

    Do(*bob, [] { LocalPlayer().Guild().Leave(); });
    // Ann in Pikes and Cara in Trouts are left; with Bob it was three.
    ASSERT_TRUE(Sees([&] { return Number("SELECT count(*) FROM guild_members") == 2; }));
    GuildSystem::GetGuildInfo(guild);
    ASSERT_TRUE(Shows("guild-guild-info-join-btn"));
    askToJoin();
    ASSERT_TRUE(Shows("guild-main-panel"));
    EXPECT_EQ(LocalPlayer().Guild().Name, "Pikes");
    // This time the move succeeds, and Trouts disappears with its only member.
    EXPECT_EQ(Number("SELECT count(*) FROM guilds"), 1);
}

TEST_F(GuildByClicks, LeadsAGuildThroughTroubles) {
    cara->Click("guild-button");
    ASSERT_TRUE(Shows("guild-not-guild-panel"));
    Input<engine::TextField>("guild-not-guild-name-field").SetValue("Pikes");
    cara->Click("guild-not-guild-create-btn");
    ASSERT_TRUE(Shows("guild-main-panel"));
    const int guild = LocalPlayer().Guild().Id;
    for (auto* other : {ann.get(), bob.get()})
        Do(*other, [&] { GuildSystem::Instance()->JoinGuild(guild); });
    ASSERT_TRUE(Sees([] { return LocalPlayer().Guild().Memberships.size() == 3; }));
    EXPECT_TRUE(Sees([] { return GuildSystem::Instance()->OnlinePlayers.size() == 3; }));

    OpenPage(5);
    cara->Click("gccp-my-gd-edit-btn");
    Input<engine::TextField>("gccp-d-my-element-name/gccp-de-input").SetValue("Trouts");
    // Bob's gift changes the guild while she is editing its name. Once the balance of 7 has
    // reached her game, the text she typed must still be in the field, or the next click would
    // save the old name.
    Do(*bob, [] { LocalPlayer().Guild().Donate(7); });
    ASSERT_TRUE(Sees([] { return LocalPlayer().Guild().Balance == 7; }));
    // The connection is cut just before she saves, so the new name has to get through on the next
    // one.
    network->Cut();
    cara->Click("gccp-my-gd-edit-btn");
    EXPECT_TRUE(IsTrueFor(*bob, [] { return LocalPlayer().Guild().Name == "Trouts"; }));
    cara->Wait(1);
    EXPECT_EQ(Input<engine::TextField>("gccp-d-my-element-name/gccp-de-input").Value(), "Trouts");

    OpenPage(1);
    cara->Click("guild-task-active-task-1", 2);
    cara->Click(cara->Shown("scrollContainer").Child(0), 2);
    cara->Click("guild-task-active-task-1/gccp-at-accept-btn", 3);
    EXPECT_TRUE(Sees([&] {
        return Number("SELECT count(*) FROM player_guild_daily_tasks WHERE task_type > 1 AND player_id = " +
                      id) == 1;
    }));
    StartCara();
    // Asked without waiting: the accepted task must be known as soon as the new game stands.
    EXPECT_FALSE(GuildTasks::ActiveTask(0).IsEmptyTask());
    cara->Click("guild-button");
    // Three members of ten places; this guild was founded by click, so no test code has changed
    // its limit.
    EXPECT_TRUE(Sees([&] {
        return cara->IsShown("guild-main-panel") &&
               cara->Text("guild-main-p1-member-count-label").find("3/10") != std::string::npos;
    }));
}

/// The leader goes while she types a donation; then the server starts anew.
TEST_F(GuildByClicks, InheritsTheGuildAndGoesOnAfterARestart) {
    const int guild = AnnFounds();
    GuildSystem::Instance()->JoinGuild(guild);
    ASSERT_TRUE(Sees([] { return GuildSystem::IsPlayerInGuild(); }));
    cara->Click("guild-button");
    OpenPage(3);
    EXPECT_FALSE(cara->IsShown("gccp-group-upgrade-btn"));
    Input<engine::IntegerField>("gccp-group-donate-input-field").SetValue(500);
    // She owns 300 gold, and the field cuts the 500 down to that.
    EXPECT_EQ(Input<engine::IntegerField>("gccp-group-donate-input-field").Value(), 300);
    Input<engine::IntegerField>("gccp-group-donate-input-field").SetValue(120);
    Do(*ann, [] { LocalPlayer().Guild().Leave(); });
    // The upgrade button shows that she leads now. The page has changed for that, yet the 120 she
    // typed must stay.
    ASSERT_TRUE(Shows("gccp-group-upgrade-btn"));
    EXPECT_EQ(Input<engine::IntegerField>("gccp-group-donate-input-field").Value(), 120);
    network->Set(FlakyNetwork::State::LosesAll);
    cara->Click("gccp-group-donate-btn", 3);
    cara->Click("gccp-group-upgrade-btn", 3);
    // The old server must be gone first, as the new one takes over its port and its database file.
    server.reset();
    network->Cut();
    server = std::make_unique<server::GameServer>(options_);
    // Both orders were given while everything was lost and must be carried out once, in order: 120
    // donated less 100 for the upgrade leaves 20, the places go from 20 to 25, and her gold from
    // 300 to 180.
    ASSERT_TRUE(Sees([&] { return Number("SELECT balance FROM guilds") == 20; }, 20));
    cara->Wait(1);
    EXPECT_TRUE(Sees([&] { return LocalPlayer().Guild().Balance == 20; }));
    EXPECT_EQ(LocalPlayer().Guild().MaxPlayers, 25);
    EXPECT_EQ(LocalPlayer().Gold(), 180);
    EXPECT_EQ(StoredGold(), 180);
}

} // namespace
} // namespace game::test
