/*
 * Sends a server senseless messages, and messages from somebody without an identity, and checks
 * that it goes on and that nothing foreign changes. The first test puts each strange value in many
 * places of many messages, then compares a bystander's row, the list of tables and the database's
 * integrity with the state before. The second checks that no player comes into being.
 */
#include "engine/base/Log.h"
#include "game/net/Cloud.h"
#include "server/GameServer.h"
#include "server/TestPlayer.h"

#include <vector>

#include <gtest/gtest.h>

using engine::Json;

namespace {

/// What may stand where the server expects something sensible.
std::vector<Json> StrangeValues() {
    // The numbers lie at the edges of integer types: 2147483648 is one more than 32 signed bits
    // hold, and the next two are the smallest signed and the largest unsigned value of 64 bits.
    // The text with a zero byte needs its length of 13, or it would end at once.
    return {nullptr,
            true,
            -1,
            0,
            3,
            2147483648LL,
            -9223372036854775807LL - 1,
            18446744073709551615ULL,
            1e308,
            0.1,
            "",
            "1'; DROP TABLE players; --",
            std::string(5000, 'x'),
            std::string("\0\x01<color=red>", 13),
            Json::array(),
            {1, {2, {3}}},
            Json::object(),
            {{"player_id", 1},
             {"item_id", -5},
             {"quantity", 1e99},
             {"items", {1, nullptr}},
             {"fromItemIds", "x"}}};
}

/// Every packet and every table, with each strange value in each of the places, and cut off anywhere.
TEST(ServerHostileTest, NoMessageEndsTheServerOrHarmsOthers) {
    engine::Log::SetLowestLevel(engine::LogLevel::Error);
    server::GameServer server;
    const TestPlayer witness(server, "Witness");
    const Json before = server.Query("SELECT * FROM players WHERE id = ?", {witness.Id()});
    const Json tables = server.Query("SELECT name FROM sqlite_master ORDER BY name");

    TestPlayer player(server, "Eve");
    // Fills up with 1 as far as `place`: packet 7 with place 3 becomes [7,1,1,value]. With place 0
    // the packet number itself is replaced.
    const auto send = [&](Json message, std::size_t place) {
        for (const Json& value : StrangeValues()) {
            while (message.size() <= place)
                message.push_back(1);
            message[place] = value;
            player.Send(message);
        }
    };
    for (int packet = 0; packet <= 32; ++packet)
        for (std::size_t place = 0; place <= 6; ++place)
            send({packet}, place);
    for (int table = 0; table <= 27; ++table) {
        // Deleting the player would end the session, and the tables after it would be tried by
        // nobody.
        const bool endsTheSession = table == static_cast<int>(game::Cloud::Packet::playerDelete);
        for (int what = 0; what <= 7 && !endsTheSession; ++what)
            for (std::size_t place = 3; place <= 12; place += what < 5 ? 1 : 3)
                send({23, table, what}, place);
        // A server that has stopped is noticed at the table that did it.
        player.Sync();
    }
    for (const char* subject :
         {"case", "item", "inventory", "progress", "open", "exchange", "equip", "batch_equip"})
        for (int what = 1; what <= 4; ++what)
            send({23, 26, what, subject}, 4);
    player.Sync();

    EXPECT_EQ(server.Query("SELECT * FROM players WHERE id = ?", {witness.Id()}), before);
    EXPECT_EQ(server.Query("SELECT name FROM sqlite_master ORDER BY name"), tables);
    EXPECT_EQ(server.Query("PRAGMA integrity_check").at(0).at("integrity_check"), "ok");
    // Eve herself can still enter and gets a complete load.
    EXPECT_EQ(TestPlayer(server, "Eve").Record.at("pInfo").at("player_achievements").size(), 15);
}

/// Somebody who hasn't entered owns nothing to change.
TEST(ServerHostileTest, StrangersOnlyLearnTheTime) {
    server::GameServer server;
    TestPlayer stranger(server.Url());
    for (int table = 2; table <= 26; ++table)
        stranger.Send({23, table, 1, 1, 1});
    stranger.Send({23, 1, 8, "", "No identity", false, "", ""});
    // The answers with a player's data are JSON objects, so no message may begin with a brace.
    EXPECT_FALSE(stranger.Has("{"));
    EXPECT_TRUE(server.Query("SELECT id FROM players").empty());
}

} // namespace
