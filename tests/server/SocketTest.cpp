/*
 * Checks the server over real connections: with scripts run by Node, with the engine's HTTP
 * client, and with a port and a file that can't be opened. The scripts print what happens to them,
 * and NodePeer hands out these lines in order, so the expected lists also fix the sequence.
 */
#include "engine/base/MainQueue.h"
#include "engine/net/HttpClient.h"
#include "peers/NodePeer.h"
#include "server/GameServer.h"
#include "server/TestPlayer.h"

#include <chrono>
#include <optional>
#include <thread>

#include <gtest/gtest.h>

using namespace std::chrono_literals;

namespace {

TEST(ServerSocketTest, ServesTheRealClient) {
    server::GameServer server;
    // The constructor has already taken the script's first line as its port; the loop reads what
    // follows. A client that falls silent yields an empty line after a minute and fails the
    // comparison.
    NodePeer client("game_client.js", {server.Url()});
    for (const char* line : {"connected", "15 string", "receipt", "24 number", "Invalid namespace", "ready"})
        EXPECT_EQ(client.ReadLine(), line);
    // The client has to come back by itself and be greeted anew.
    server.DropConnections();
    for (const char* line : {"transport close", "connected", "15 string", "io client disconnect"})
        EXPECT_EQ(client.ReadLine(), line);
}

TEST(ServerSocketTest, KeepsTheRealClientAliveAndNoticesASilentOne) {
    server::ServerOptions options;
    options.sockets.pingInterval = 100ms;
    options.sockets.pingTimeout = 3s; // a busy machine may let a client wait for long
    server::GameServer server(options);
    TestPlayer witness(server);
    witness.Forget();
    const NodePeer client("game_client.js", {server.Url(), "Bob"});
    witness.WaitFor("[4,2]");
    // One interval and one timeout make 3.1 seconds, so 3.5 are enough to lose a client whose
    // answers don't count.
    std::this_thread::sleep_for(3500ms); // by now, who hadn't answered would be gone
    EXPECT_FALSE(witness.Has("[4,1]"));
    // A stopped process keeps its connection open, so only the missing answers to pings can give
    // it away.
    client.Freeze();
    witness.WaitFor("[4,1]");
    client.Thaw();
    witness.WaitFor("[4,2]");
}

TEST(ServerSocketTest, SurvivesRoughClients) {
    server::GameServer server;
    NodePeer client("rough_client.js", {std::to_string(server.Port())});
    EXPECT_EQ(client.ReadLine(), "done");
    // After the rough client an ordinary player must still be served.
    TestPlayer player(server);
    player.Sync();
}

/// A page of a foreign site may reach this machine's ports, but not its game server.
TEST(ServerSocketTest, RefusesPagesOfOtherSites) {
    server::GameServer server;
    engine::MainQueue queue;
    engine::HttpClient client(queue);
    // Both requests are alike except for the Origin header, which browsers add and the game's own
    // client doesn't.
    for (const bool isPage : {false, true}) {
        std::optional<int> status;
        client.Send({.url = server.Url() + "/games/reelmoor/rustore/CloudLoad.php",
                     .method = engine::HttpRequest::Method::Post,
                     .hosts = engine::HttpRequest::Hosts::Any,
                     .body = R"({"uniqueId":"x"})",
                     .headers = isPage ? std::vector<std::string>{"Origin: https://example.org"}
                                       : std::vector<std::string>{}},
                    [&](const engine::HttpResponse& response) { status = response.status; });
        // The answer is delivered through the queue, so it has to be run here until the status is
        // there.
        while (!status) {
            queue.Run();
            std::this_thread::sleep_for(1ms);
        }
        EXPECT_EQ(*status, isPage ? 404 : 200);
    }
}

TEST(ServerSocketTest, TellsWhenItCannotListen) {
    const server::GameServer first;
    server::ServerOptions options;
    options.port = first.Port();
    EXPECT_THROW(server::GameServer second(options), std::runtime_error);
    // Port 0 lets the system choose a free one, so this time only the database file can be the
    // reason for the exception.
    options.port = 0;
    options.databaseFile = "/no/such/folder/x.db";
    EXPECT_THROW(server::GameServer third(options), std::runtime_error);
}

} // namespace
