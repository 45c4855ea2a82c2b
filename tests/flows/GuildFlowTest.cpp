/*
 * Takes a guild of three players, each with a game of their own on one server, from its founding
 * to its end. Do runs code as one of the players, while Sees and AllSee wait until a condition
 * holds for one or for all of them; this is needed because changes travel through the server. The
 * parts build on each other: FoundAndJoin makes the guild and fills guildId, Chat and CatchOne
 * need all three as members, and the test then spends, removes and leaves until no guild remains.
 */
#include "flows/ThreePlayers.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/Fish.h"
#include "game/guild/GuildSystem.h"
#include "game/guild/Guilds.h"
#include "game/net/ServerMessages.h"
#include "game/platform/StoredData.h"
#include "game/support/Angler.h"
#include "game/support/GameScene.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "server/GameServer.h"

#include <gtest/gtest.h>

#include <array>
#include <thread>

namespace game::test {
namespace {

// The name carries a markup tag, which must not turn up in the invitation that Bob gets.
constexpr const char* kName = "<size=200>Pikes";

struct GuildFlow : ThreePlayers {
    GuildFlow() : ThreePlayers(Settings()) {
        server->Change([](server::ServerSwitches& switches) { switches.fishWeight = 0.2; });
    }
    // Static, because it is called for the base class's argument, before this object's own part
    // exists.
    static server::ServerOptions Settings() {
        server::ServerOptions options;
        options.newPlayer.gold = 300;
        options.newPlayer.level = 5;
        return options;
    }

    void FoundAndJoin();
    void Chat();
    void CatchOne();

    int guildId = 0;
};

void GuildFlow::FoundAndJoin() {
    Do(Ann, [] { Guilds::CreateGuild(kName, "We catch pikes."); });
    ASSERT_TRUE(Sees(Ann, [] { return GuildSystem::IsPlayerInGuild(); }));
    Do(Ann, [&] {
        // Founding costs 20 of the 300 gold.
        EXPECT_EQ(LocalPlayer().Gold(), 280);
        guildId = LocalPlayer().Guild().Id;
        LocalPlayer().Guild().InviteType = GuildInviteType::InviteOnly;
        GuildSystem::UpdateGuildData();
    });

    // The handler writes to this string after the lambda has returned, so string and connection
    // belong to the whole function. The connection is declared later and so is destroyed first.
    std::string invitation;
    engine::Connection invited;
    Do(Bob, [&] {
        invited = GuildSystem::Instance()->OnInvited.Connect(
            [&](const std::string& message, int) { invitation = message; });
    });
    Do(Ann, [&] { Guild::InviteToGuild(ids[Bob]); });
    ASSERT_TRUE(Sees(Bob, [&] { return !invitation.empty(); }));
    EXPECT_EQ(invitation.find("<size"), std::string::npos) << "names are no markup";
    Do(Bob, [&] { GuildSystem::Instance()->JoinGuild(guildId); });
    ASSERT_TRUE(Sees(Bob, [] { return GuildSystem::IsPlayerInGuild(); }));

    bool isRefused = false;
    engine::Connection refused;
    Do(Cara, [&] {
        // Cara cannot join by invitation only; the guild data sent back to her serves as the sign
        // that the server has answered.
        refused = GuildSystem::Instance()->OnPlayerGuildInfoReceived.Connect([&] { isRefused = true; });
        GuildSystem::Instance()->JoinGuild(guildId); // nobody has invited her
    });
    ASSERT_TRUE(Sees(Cara, [&] { return isRefused; }));
    Do(Ann, [] {
        LocalPlayer().Guild().InviteType = GuildInviteType::Level;
        GuildSystem::UpdateGuildData();
    });
    // Once Bob sees the new rule, the server has it, so Cara's second try cannot come too early.
    // The two rows below show that her first try left no trace.
    ASSERT_TRUE(Sees(Bob, [] { return LocalPlayer().Guild().InviteType == GuildInviteType::Level; }));
    EXPECT_EQ(server->Query("SELECT * FROM guild_members").size(), 2U);
    Do(Cara, [&] { GuildSystem::Instance()->JoinGuild(guildId); });
    ASSERT_TRUE(AllSee([] { return LocalPlayer().Guild().Memberships.size() == 3; }));
}

void GuildFlow::Chat() {
    std::array<std::string, 3> heard;
    engine::Connections connections;
    for (const Person person : {Ann, Bob, Cara})
        Do(person, [&, person] {
            // The person is captured by value, since messages arrive after the loop variable has
            // gone. It is also the index into heard.
            connections += NetworkManager::Instance()->Messages().OnChatMessage.Connect(
                [&, person](int, int, const std::string&, const std::string& text) { heard[person] = text; });
        });
    for (const Person person : {Ann, Bob, Cara}) {
        // Each sender has a different line, so what was heard in the round before cannot pass for
        // the new one. The sender has to hear it, too.
        const std::string line = "hello " + std::to_string(person);
        Do(person, [&] { NetworkManager::Instance()->SendData(engine::Json{2, 2, 2, line}); });
        EXPECT_TRUE(AllSee([&] {
            return std::all_of(heard.begin(), heard.end(), [&](const auto& text) { return text == line; });
        }));
    }
}

void GuildFlow::CatchOne() {
    // Her game began last, so that it is the one outside the scenes, too.
    GuildSystem::Instance()->DailyTasks.TakeTask({.Difficulty = GuildTaskDifficulty::Normal, .Count = 1}, 0);
    Angler angler(*games[Cara]);
    angler.GoTo(0, 1);
    const auto hasCaught = [] { return GuildTasks::ActiveTask(0).IsComplete; };
    for (int cast = 0; cast < 40 && !hasCaught(); ++cast) {
        angler.Rod().Throwing({1, 0});
        for (int i = 0; i < 80 && !angler.Rod().CurrentFish(); ++i) {
            // Real time has to pass for the server to answer; the angler's time alone does not
            // give it any.
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
            angler.Fish(0.5, [&] { return angler.Rod().CurrentFish() != nullptr; });
        }
        const auto fish = angler.Rod().CurrentFish();
        if (!fish)
            continue;
        angler.Fish(20, [&] { return fish->IsBaitSwallowed || fish->IsFight; });
        // The outcome is not checked here: a lost fish costs one cast, and the task decides
        // whether the loop goes on.
        angler.Fight();
    }
    ASSERT_TRUE(hasCaught());
}

TEST_F(GuildFlow, FromTheFoundingToTheEnd) {
    // A fatal check leaves only the helper it stands in. This wrapper ends the test as well, since
    // the later steps need the guild.
    ASSERT_NO_FATAL_FAILURE(FoundAndJoin());
    Chat();
    ASSERT_NO_FATAL_FAILURE(CatchOne());
    EXPECT_TRUE(AllSee([] {
        const auto& guild = LocalPlayer().Guild();
        return guild.GuildPoints == 200 && guild.WeeklyTask->CurrentValue == 1;
    }));

    // Bob donates straight after the cut, so the donation has to get through once the games are
    // connected again.
    CutAllConnections();
    Do(Bob, [] { LocalPlayer().Guild().Donate(150); });
    EXPECT_TRUE(AllSee([] { return LocalPlayer().Guild().Balance == 150; }));
    Do(Bob, [] {
        EXPECT_EQ(LocalPlayer().Gold(), 150);
        LocalPlayer().Guild().Upgrade(); // not his to do: the server puts it right
    });
    EXPECT_TRUE(Sees(Bob, [] { return LocalPlayer().Guild().Balance == 150; }));
    Do(Ann, [] { LocalPlayer().Guild().Upgrade(); });
    // The upgrade costs 60 of the 150 gold in the guild's balance.
    EXPECT_TRUE(
        AllSee([] { return LocalPlayer().Guild().MaxPlayers == 15 && LocalPlayer().Guild().Balance == 90; }));

    Do(Ann, [&] {
        // The return leaves the loop as soon as the member is removed, so a list that changes by
        // it is not walked any further. The call gets a copy of the membership.
        for (const auto& member : LocalPlayer().Guild().Memberships)
            if (member->PlayerId == ids[Bob])
                return GuildSystem::Instance()->DeleteGuildMember(GuildMembership(*member));
    });
    EXPECT_TRUE(Sees(Bob, [] { return !LocalPlayer().IsInGuild(); }));
    EXPECT_TRUE(Sees(Cara, [] { return LocalPlayer().Guild().Memberships.size() == 2; }));
    Do(Ann, [] { LocalPlayer().Guild().Leave(); });
    // With Ann gone, Cara is the last member and has to be given the right to edit the guild.
    EXPECT_TRUE(Sees(Cara, [] { return LocalPlayer().Guild().IsCurrentUserCanEditingGuildData(); }));
    Do(Cara, [] { LocalPlayer().Guild().Leave(); });
    // When the last member leaves, the guild's row has to go, too.
    EXPECT_TRUE(Sees(Cara, [&] { return server->Query("SELECT * FROM guilds").empty(); }));
    EXPECT_TRUE(AllSee([] { return !GuildSystem::IsPlayerInGuild() && Saved().GuildId == -1; }));
}

} // namespace
} // namespace game::test
