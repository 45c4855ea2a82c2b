/*
 * Checks the server's web scripts by posting JSON to them and comparing the answers: one pair
 * stores and returns a player's save, the others take scores and rank them. The fixture's helper
 * blocks until the answer has come, so the requests of a test run one after another and each sees
 * what the earlier ones stored.
 */
#include "engine/base/MainQueue.h"
#include "engine/net/HttpClient.h"
#include "server/GameServer.h"

#include <chrono>
#include <optional>
#include <thread>

#include <gtest/gtest.h>

using engine::Json;

namespace {

class ServerWebScriptsTest : public testing::Test {
protected:
    std::string Post(const std::string& script, const Json& body) {
        std::optional<std::string> answer;
        client.Send({.url = server.Url() + "/games/reelmoor/" + script,
                     .method = engine::HttpRequest::Method::Post,
                     .hosts = engine::HttpRequest::Hosts::Any,
                     .body = body.dump()},
                    [&](const engine::HttpResponse& response) { answer = response.body; });
        // The client hands over its answer through the queue, so this thread has to run it. The
        // callback writes to a local variable, which is why the method can't return earlier.
        while (!answer) {
            queue.Run();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return *answer;
    }

    server::GameServer server;
    engine::MainQueue queue;
    // Takes the queue, so it has to be declared after it: it is built later and destroyed first.
    engine::HttpClient client{queue};
};

TEST_F(ServerWebScriptsTest, KeepsSaves) {
    EXPECT_EQ(Post("rustore/CloudLoad.php", {{"uniqueId", "ann"}}), "No records found");
    // Quotes, backslashes, Cyrillic letters and 300,000 trailing spaces must all come back
    // unchanged.
    const std::string save = R"({"Check":true,"UserName":"Щука \"7\""})" + std::string(300'000, ' ');
    Post("rustore/CloudSave.php", {{"uniqueId", "ann"}, {"saveData", save}});
    EXPECT_EQ(Post("rustore/CloudLoad.php", {{"uniqueId", "ann"}}), save);
    EXPECT_EQ(Post("rustore/CloudLoad.php", {{"uniqueId", "bob"}}), "No records found");
}

TEST_F(ServerWebScriptsTest, RanksPlayers) {
    const auto score = [&](const char* id, const char* points) {
        Post("PHP/SetLeaderboardScore.php", {{"uniqueId", id},
                                             {"playerName", id},
                                             {"playerAvatar", "javascript:x"},
                                             {"score", points},
                                             {"leaderBoardTable", "Season"}});
    };
    score("ann", "9");
    score("bob", "10");
    // A lower score doesn't replace the better one: bob stays at 10.
    score("bob", "3");
    score("eve", "1");
    // Scores are ranked as numbers, since as text "9" would come before "10". The limit of 2 cuts
    // off eve, and neither the avatar nor the id sent is shown.
    EXPECT_EQ(Post("PHP/GetLeaderboardEntries.php", {{"leaderBoardTable", "Season"}, {"quantityTop", 2}}),
              R"([{"score":"10","playerName":"bob","playerAvatar":"","uniqueID":""},)"
              R"({"score":"9","playerName":"ann","playerAvatar":"","uniqueID":""}])");
    EXPECT_EQ(
        Post("PHP/GetLeaderboardPlayerEntry.php", {{"leaderBoardTable", "Season"}, {"uniqueId", "ann"}}),
        R"({"rank":2,"score":9})");
}

} // namespace
