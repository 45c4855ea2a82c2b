/*
 * Tests the HTTP client against a small server that runs as a process of its own, and the check
 * that tells public addresses from others. Send returns at once and the answer arrives through the
 * main queue, so the fixture's Fetch runs that queue until the callback has come. The tests cover
 * what is sent and received, the kinds of failure, the refusal of local addresses and the end of a
 * client with requests still open.
 */
#include "engine/net/HttpClient.h"

#include "engine/base/Json.h"
#include "engine/base/MainQueue.h"
#include "engine/net/NetworkAddress.h"
#include "peers/NodePeer.h"
#include "peers/SilentPort.h"

#include <chrono>
#include <optional>
#include <thread>

#include <gtest/gtest.h>

using namespace engine;
using namespace std::chrono_literals;

namespace {

class HttpClientTest : public testing::Test {
protected:
    // Turns the call with a callback into one that waits. The callback must run on the main
    // thread, inside queue.Run, and fills the local response that ends the loop.
    HttpResponse Fetch(HttpRequest request) {
        std::optional<HttpResponse> response;
        client.Send(std::move(request), [&](const HttpResponse& answer) {
            EXPECT_EQ(std::this_thread::get_id(), mainThread);
            response = answer;
        });
        // Nothing may be called back from within Send; an answer has to wait for the queue to run.
        EXPECT_FALSE(response);
        // Gives up after 20,000 rounds of at least a millisecond, some 20 seconds, so that a lost
        // answer fails the test instead of hanging it.
        for (int i = 0; !response && i < 20'000; ++i) {
            queue.Run();
            std::this_thread::sleep_for(1ms);
        }
        return response.value_or(HttpResponse{.error = "never called back"});
    }
    HttpRequest LocalRequest(const std::string& path) const {
        // The server runs on this machine, which a request doesn't reach by default, so any host
        // must be allowed here.
        return {.url = server.Url("http") + path, .hosts = HttpRequest::Hosts::Any};
    }

    const std::thread::id mainThread = std::this_thread::get_id();
    NodePeer server{"http_server.js", {}};
    // The client works with a reference to the queue, so the queue is declared before it and
    // outlives it.
    MainQueue queue;
    HttpClient client{queue};
};

TEST_F(HttpClientTest, PostsJsonAndGets) {
    HttpRequest post = LocalRequest("/echo");
    post.method = HttpRequest::Method::Post;
    post.body = R"({"рыба":"Щука"})";
    post.userAgent = "Angler";
    post.headers = {"X-Extra: 7"};
    const HttpResponse answer = Fetch(post);
    EXPECT_TRUE(answer.IsSuccess()) << answer.error;
    EXPECT_EQ(answer.status, 200);
    const Json echo = Json::parse(answer.body);
    // Compared as a whole, so the body must arrive unchanged, Cyrillic letters included, and the
    // type must be JSON without having been asked for.
    EXPECT_EQ(echo, Json({{"method", "POST"},
                          {"agent", "Angler"},
                          {"type", "application/json"},
                          {"extra", "7"},
                          {"body", post.body}}));

    // A type given by the caller replaces the default, even when the header's name is written in
    // small letters.
    post.headers = {"content-type: text/plain"};
    EXPECT_EQ(Json::parse(Fetch(post).body).at("type"), "text/plain");
    EXPECT_EQ(Json::parse(Fetch(LocalRequest("/to-echo")).body).at("method"), "GET");
}

TEST_F(HttpClientTest, TellsWhatWentWrong) {
    const HttpResponse missing = Fetch(LocalRequest("/missing"));
    EXPECT_EQ(missing.status, 404);
    EXPECT_EQ(missing.error, "HTTP status 404");
    // An error status still brings the body along, so that the caller can show or log it.
    EXPECT_EQ(missing.body, "no such page");

    HttpRequest endless = LocalRequest("/endless");
    // A body that grows past this limit ends the request with an error.
    endless.largestBody = 50'000;
    EXPECT_EQ(Fetch(endless).error, "the answer is too long");

    HttpRequest silent = LocalRequest("/silent");
    // Far shorter than the patience of Fetch, so the failure comes from the client's own timeout.
    silent.timeout = 100ms;
    EXPECT_FALSE(Fetch(silent).IsSuccess());

    EXPECT_FALSE(Fetch(LocalRequest("/cut")).IsSuccess());
    // No address, no scheme, no host, schemes other than HTTP, and a port where no server is
    // expected. Any host is allowed, so the check for local addresses isn't what refuses them.
    for (const char* url :
         {"", "nonsense", "http://", "file:///etc/hostname", "ftp://127.0.0.1/", "http://127.0.0.1:1/"})
        EXPECT_FALSE(Fetch({.url = url, .hosts = HttpRequest::Hosts::Any}).IsSuccess()) << url;
    const HttpResponse file = Fetch(LocalRequest("/to-file"));
    EXPECT_FALSE(file.IsSuccess());
    // Besides failing, the request must hand over nothing of what it may have found.
    EXPECT_EQ(file.body, "");
}

TEST_F(HttpClientTest, KeepsForeignAddressesOutOfTheLocalNetwork) {
    // The allowed request leaves a connection open, which the others must not find.
    EXPECT_TRUE(Fetch(LocalRequest("/echo")).IsSuccess());
    const std::string port = server.Url("http").substr(server.Url("http").rfind(':'));
    for (const std::string host :
         {"127.0.0.1", "localhost", "127.1", "2130706433", "[::1]", "[::ffff:127.0.0.1]"})
        EXPECT_EQ(Fetch({.url = "http://" + host + port + "/echo"}).error,
                  "the address is not on the open internet")
            << host;
}

TEST_F(HttpClientTest, DiesWithoutWaitingOrCallingBack) {
    const SilentPort silent;
    const auto start = std::chrono::steady_clock::now();
    {
        HttpClient brief(queue);
        // These requests get no answer and are still open when the client goes.
        for (int i = 0; i < 30; ++i)
            brief.Send({.url = silent.Url("http"), .hosts = HttpRequest::Hosts::Any},
                       [](const HttpResponse&) { FAIL() << "called back after its end"; });
        brief.Send({.url = "nonsense"}, [](const HttpResponse&) { FAIL() << "called back after its end"; });
        // Leaves time for the requests to get under way, so that the client ends in the middle of
        // its work.
        std::this_thread::sleep_for(50ms);
    }
    EXPECT_LT(std::chrono::steady_clock::now() - start, 5s);
    // The failure of the nonsense address may already wait in the queue. Running it after the
    // client's end shows that it calls nobody back.
    queue.Run();
}

TEST(NetworkAddressTest, TellsPublicAddresses) {
    for (const char* address : {"8.8.8.8", "172.32.0.1", "100.63.0.1", "2606:4700::1111", "::ffff:8.8.8.8"})
        EXPECT_TRUE(IsPublicAddress(address)) << address;
    // Besides private, loopback, link-local and multicast ranges, these include IPv6 forms that
    // carry an IPv4 address: 64:ff9b::7f00:1 and 2002:7f00:1:: both hold 127.0.0.1. Text that is
    // no numeric address, such as a host name, counts as not public.
    for (const char* address : {"0.0.0.0",
                                "10.1.2.3",
                                "100.64.0.1",
                                "127.0.0.1",
                                "169.254.169.254",
                                "172.31.255.255",
                                "192.168.1.1",
                                "224.0.0.1",
                                "255.255.255.255",
                                "::",
                                "::1",
                                "fe80::1",
                                "fd00::1",
                                "ff02::1",
                                "::ffff:10.0.0.1",
                                "64:ff9b::7f00:1",
                                "2002:7f00:1::",
                                "2001::1",
                                "",
                                "example.org"})
        EXPECT_FALSE(IsPublicAddress(address)) << address;
}

} // namespace
