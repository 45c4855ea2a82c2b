/*
 * Drives a SocketIoClient through whole connections and checks what its callbacks report. Most
 * tests connect to a NodePeer server, while others use a silent port or an address where
 * connecting fails. The recorder's callbacks turn what happens into lines of text, and WaitFor
 * holds the test until enough matching lines have arrived, counted from the recorder's creation.
 * Recorders are declared before the clients that report to them, so they outlive them. Two atomic
 * flags join one test to the replaced getaddrinfo, which runs on a thread other than the test's.
 */
#include "engine/net/SocketIoClient.h"

#include "peers/NodePeer.h"
#include "peers/SilentPort.h"
#include "peers/SocketIoRecorder.h"

#include <algorithm>
#include <atomic>
#include <cstring>
#include <future>
#include <memory>
#include <thread>

#include <dlfcn.h>
#include <netdb.h>

#include <gtest/gtest.h>

using namespace engine;
using namespace std::chrono_literals;

namespace {

constexpr const char* kSlowHost = "slow.test";
// Set by a test before its client starts and cleared to let the look-up go on. It is atomic
// because the test and the look-up run on different threads.
std::atomic<bool> resolverBlocked{false};
// True while a look-up of kSlowHost is inside the function below. The test waits for it to rise,
// to know the look-up is stuck, and to fall, to know it is leaving.
std::atomic<bool> resolverEntered{false};

} // namespace

/// Takes the place of the C library's function, so that tests can hold up the look-up of one host name.
extern "C" int getaddrinfo(const char* host, const char* service, const addrinfo* hints, addrinfo** result) {
    using Function = int (*)(const char*, const char*, const addrinfo*, addrinfo**);
    // RTLD_NEXT finds the next definition after this one, which is the C library's. A plain call
    // by name would come back here without end.
    static const auto original = reinterpret_cast<Function>(dlsym(RTLD_NEXT, "getaddrinfo"));
    // A null host is legal when only a service is asked for, so it must be ruled out before
    // strcmp.
    if (!host || std::strcmp(host, kSlowHost) != 0)
        return original(host, service, hints, result);
    resolverEntered = true;
    while (resolverBlocked)
        std::this_thread::sleep_for(1ms);
    // Cleared just before the return, so a test that sees it fall must still allow a moment for
    // the caller to handle the failure.
    resolverEntered = false;
    return EAI_FAIL;
}

namespace {

/// Options for quick tests.
SocketIoOptions OptionsFor(std::string url) {
    // Delays between attempts grow as 20, 40, 80 and then stay at 100 ms. With 1000 attempts the
    // client keeps trying for well over a minute, so it does not give up while a test restarts its
    // server.
    SocketIoOptions options;
    options.url = std::move(url);
    options.reconnectAttempts = 1000;
    options.reconnectDelay = 20ms;
    options.largestReconnectDelay = 100ms;
    return options;
}

TEST(SocketIoClientTest, ExchangesEvents) {
    NodePeer server;
    SocketIoRecorder recorder;
    SocketIoClient client(OptionsFor(server.Url()), recorder.Callbacks());
    client.Start();
    ASSERT_TRUE(recorder.WaitFor("connected"));

    EXPECT_TRUE(client.Emit("echo", "[]"));
    // The spaces between the tokens are gone in the expected echo, while the text inside the
    // strings keeps its bytes.
    EXPECT_TRUE(client.Emit("echo", R"( [ 7, {"fish":"Щука 🐟"}, "a\"b" ] )"));
    // In a raw string \n is a backslash and an n, so this is valid JSON: one string that merely
    // looks like an array and must come back as a string.
    EXPECT_TRUE(client.Emit("echo", R"(["[1,\n2]"])"));
    ASSERT_TRUE(recorder.WaitFor("echo", 3));
    const std::vector<std::string> expected{"connected", "echo []", R"(echo [7,{"fish":"Щука 🐟"},"a\"b"])",
                                            R"(echo ["[1,\n2]"])"};
    // Comparing the whole log also proves the order of the echoes and that nothing else was
    // reported.
    EXPECT_EQ(recorder.Lines(), expected);
}

TEST(SocketIoClientTest, ReachesThisMachineWithoutTheProxy) {
    // A client that obeyed this variable would go to port 1 instead of the server and never report
    // "connected".
    setenv("http_proxy", "http://127.0.0.1:1", 1);
    NodePeer server;
    SocketIoRecorder recorder;
    SocketIoClient client(OptionsFor(server.Url()), recorder.Callbacks());
    client.Start();
    // Not an ASSERT, because a failure must still reach unsetenv below, or the variable would leak
    // into later tests.
    EXPECT_TRUE(recorder.WaitFor("connected"));
    // The client stops first, since changing the environment while another thread may read it is a
    // data race.
    client.Stop();
    unsetenv("http_proxy");
}

TEST(SocketIoClientTest, RejectsWhatIsNoJsonArray) {
    // The client is never started, so the results come from the check inside Emit and not from the
    // state of a connection.
    SocketIoClient client(OptionsFor("ws://127.0.0.1:1"), {});
    // The last case is well-formed JSON but for the byte 0xff, which cannot occur in UTF-8.
    for (const char* arguments : {"", " ", "{}", "7", "[", "[1]]", "[\"\xff\"]"})
        EXPECT_FALSE(client.Emit("echo", arguments)) << arguments;
    // The view holds four bytes, with a zero in the middle. A check that stopped at the zero would
    // see "[]" and accept it.
    EXPECT_FALSE(client.Emit("echo", std::string_view("[]\0[", 4)));
}

TEST(SocketIoClientTest, CarriesLongMessages) {
    NodePeer server;
    SocketIoRecorder recorder;
    SocketIoClient client(OptionsFor(server.Url()), recorder.Callbacks());
    client.Start();
    const std::string arguments = "[\"" + std::string(900'000, 'x') + "\"]";
    // Each message has 900,004 bytes of arguments, and nobody waits for the connection, so the
    // queue must be able to take about 4.5 million bytes.
    for (int i = 0; i < 5; ++i)
        EXPECT_TRUE(client.Emit("echo", arguments));
    ASSERT_TRUE(recorder.WaitFor("echo " + arguments, 5));
    EXPECT_EQ(recorder.Count("disconnected"), 0);
}

TEST(SocketIoClientTest, ReconnectsToRestartedServer) {
    NodePeer server;
    SocketIoRecorder recorder;
    SocketIoClient client(OptionsFor(server.Url()), recorder.Callbacks());
    client.Start();
    ASSERT_TRUE(recorder.WaitFor("connected"));

    server.Kill();
    // By the third attempt the client has surely noticed the loss, so the next message has to wait
    // in the queue for the restarted server.
    ASSERT_TRUE(recorder.WaitFor("reconnecting 3"));
    EXPECT_TRUE(client.Emit("echo", R"(["waited"])"));
    server.Restart();
    // The count of two includes the first connection.
    ASSERT_TRUE(recorder.WaitFor("connected", 2));
    EXPECT_TRUE(recorder.WaitFor(R"(echo ["waited"])"));
}

TEST(SocketIoClientTest, SendsFromConnectedCallbackBeforeWaitingMessages) {
    NodePeer server;
    SocketIoRecorder recorder;
    // The callback needs the client and the client needs the callback, so the lambda refers to
    // this pointer, which is filled before Start lets any callback run.
    std::unique_ptr<SocketIoClient> client;
    SocketIoCallbacks callbacks = recorder.Callbacks();
    // This replaces the recorder's own callback, so no "connected" line is written and the first
    // line of the log is an echo.
    callbacks.connected = [&] { client->Emit("echo", R"(["login"])"); };
    client = std::make_unique<SocketIoClient>(OptionsFor(server.Url()), callbacks);
    // Queued before the start, yet "login" has to overtake it: what the callback sends goes out
    // ahead of the waiting messages.
    client->Emit("echo", R"(["waited"])");
    client->Start();
    ASSERT_TRUE(recorder.WaitFor("echo", 2));
    EXPECT_EQ(recorder.Lines().front(), R"(echo ["login"])");
}

TEST(SocketIoClientTest, NoticesFrozenServer) {
    NodePeer server;
    SocketIoRecorder recorder;
    SocketIoClient client(OptionsFor(server.Url()), recorder.Callbacks());
    client.Start();
    ASSERT_TRUE(recorder.WaitFor("connected"));
    std::this_thread::sleep_for(3s); // longer than the silence allowed: pings keep the connection alive
    EXPECT_EQ(recorder.Count("disconnected"), 0);

    server.Freeze();
    // A frozen server does not close the connection, so the client can tell only from the missing
    // pings.
    ASSERT_TRUE(recorder.WaitFor("disconnected: ping timeout"));
    server.Thaw();
    EXPECT_TRUE(recorder.WaitFor("connected", 2));
}

TEST(SocketIoClientTest, AcceptsRefusal) {
    NodePeer server;
    SocketIoRecorder recorder;
    SocketIoOptions options = OptionsFor(server.Url());
    options.auth = R"({"token":"wrong"})";
    SocketIoClient client(options, recorder.Callbacks());
    client.Start();
    ASSERT_TRUE(recorder.WaitFor("disconnected"));
    // Longer than the largest delay of 100 ms, so an attempt to reconnect would show up in the
    // log.
    std::this_thread::sleep_for(200ms);
    EXPECT_EQ(recorder.Lines(),
              (std::vector<std::string>{"disconnected: refused by the server: unknown token", "gave up"}));
    // After giving up the client takes no more messages, since nothing would ever send them.
    EXPECT_FALSE(client.Emit("echo", "[]"));
}

TEST(SocketIoClientTest, AcceptsDismissal) {
    NodePeer server;
    SocketIoRecorder recorder;
    SocketIoClient client(OptionsFor(server.Url()), recorder.Callbacks());
    client.Start();
    client.Emit("kick me", "[]");
    ASSERT_TRUE(recorder.WaitFor("disconnected: disconnected by the server"));
    EXPECT_TRUE(recorder.WaitFor("gave up"));
    std::this_thread::sleep_for(200ms);
    // A server that ends the connection on purpose is not called again, unlike one that is lost.
    EXPECT_EQ(recorder.Count("reconnecting"), 0);
}

TEST(SocketIoClientTest, GivesUpAfterLastAttempt) {
    SocketIoRecorder recorder;
    SocketIoOptions options = OptionsFor("ws://127.0.0.1:1");
    options.reconnectAttempts = 3;
    const auto start = std::chrono::steady_clock::now();
    SocketIoClient client(options, recorder.Callbacks());
    client.Start();
    ASSERT_TRUE(recorder.WaitFor("disconnected", 4));
    // Three delays, each double the one before, make at least 140 ms. The limit of 100 ms does not
    // touch them.
    EXPECT_GE(std::chrono::steady_clock::now() - start, 20ms + 40ms + 80ms);
    std::this_thread::sleep_for(200ms);
    EXPECT_EQ(recorder.Count("reconnecting"), 3);
    // The first connection and three further attempts each fail once, which makes four.
    EXPECT_EQ(recorder.Count("disconnected"), 4);
}

TEST(SocketIoClientTest, ReportsInvalidAddress) {
    // In turn: nothing at all, no scheme, a wrong scheme, no host, a port that is no number, a
    // port one above the largest, and a space in the host.
    for (const char* url :
         {"", "127.0.0.1:80", "ftp://host", "ws://", "ws://host:port", "ws://host:65536", "ws://ho st"}) {
        SocketIoRecorder recorder;
        SocketIoClient client(OptionsFor(url), recorder.Callbacks());
        client.Start();
        EXPECT_TRUE(recorder.WaitFor("disconnected: invalid address")) << url;
        EXPECT_TRUE(recorder.WaitFor("gave up")) << url;
    }
}

TEST(SocketIoClientTest, StopsWaitingForSilentServer) {
    SilentPort port;
    SocketIoRecorder recorder;
    SocketIoOptions options = OptionsFor(port.Url());
    options.connectTimeout = 300ms;
    SocketIoClient client(options, recorder.Callbacks());
    client.Start();
    // Waiting for two shows that the time limit also holds for the attempts after the first.
    EXPECT_TRUE(recorder.WaitFor("disconnected: connecting took too long", 2));
}

TEST(SocketIoClientTest, SurvivesMalformedData) {
    NodePeer server("malformed_server.js", {});
    SocketIoRecorder recorder;
    SocketIoOptions options = OptionsFor(server.Url());
    // The script needs many connections to get through its cases, so the client returns almost at
    // once.
    options.reconnectDelay = options.largestReconnectDelay = 1ms;
    options.maxMessageBytes = 1'000'000;
    SocketIoClient client(options, recorder.Callbacks());
    client.Start();
    ASSERT_TRUE(recorder.WaitFor("survived []"));
    EXPECT_EQ(recorder.Count("disconnected: message from the server is too long"), 1);

    // Without the lines about connections only delivered events remain. Malformed data must add
    // none, and the good events must arrive once each and in order.
    std::vector<std::string> events = recorder.Lines();
    std::erase_if(events, [](const std::string& line) {
        return line == "connected" || line.starts_with("disconnected") || line.starts_with("reconnecting");
    });
    EXPECT_EQ(events, (std::vector<std::string>{"last words []", "survived []"}));
}

TEST(SocketIoClientTest, EmitsFromSeveralThreads) {
    constexpr int threadCount = 4;
    constexpr int messageCount = 500;
    NodePeer server;
    SocketIoRecorder recorder;
    SocketIoClient client(OptionsFor(server.Url()), recorder.Callbacks());
    client.Start();

    std::vector<std::thread> threads;
    for (int thread = 0; thread < threadCount; ++thread) {
        // The thread number is captured by value, because the loop changes it while the threads
        // run.
        threads.emplace_back([&client, thread] {
            for (int i = 0; i < messageCount; ++i)
                client.Emit("echo", "[" + std::to_string(thread) + "," + std::to_string(1000 + i) + "]");
        });
    }
    for (std::thread& thread : threads)
        thread.join();

    ASSERT_TRUE(recorder.WaitFor("echo", threadCount * messageCount));
    std::vector<std::string> lines = recorder.Lines();
    for (int thread = 0; thread < threadCount; ++thread) {
        std::vector<std::string> own;
        const std::string beginning = "echo [" + std::to_string(thread) + ",";
        std::copy_if(lines.begin(), lines.end(), std::back_inserter(own),
                     [&](const std::string& line) { return line.starts_with(beginning); });
        EXPECT_EQ(own.size(), messageCount);
        // The numbers run from 1000 to 1499, all four digits long, so the order of the text is the
        // order of sending. Counting from 0 would put "10" before "9". Order between threads is
        // left open.
        EXPECT_TRUE(std::is_sorted(own.begin(), own.end()));
    }
}

TEST(SocketIoClientTest, LimitsQueue) {
    SocketIoOptions options = OptionsFor("ws://127.0.0.1:1");
    options.maxQueuedBytes = 100;
    SocketIoClient client(options, {});
    const std::string arguments = "[\"" + std::string(50, 'x') + "\"]";
    // The arguments take 54 bytes. One message fits into 100, but a second would bring at least
    // 108, and nothing drains the queue of a client that was not started.
    EXPECT_TRUE(client.Emit("echo", arguments));
    EXPECT_FALSE(client.Emit("echo", arguments));
}

TEST(SocketIoClientTest, SendsQueuedMessagesBeforeStopping) {
    NodePeer server;
    SocketIoRecorder recorder;
    {
        SocketIoClient client(OptionsFor(server.Url()), recorder.Callbacks());
        client.Start();
        ASSERT_TRUE(recorder.WaitFor("connected"));
        client.Emit("remember", R"(["first"])");
        // The client is destroyed right after this, so its destructor has to send both messages
        // first.
        client.Emit("remember", R"(["last"])");
    }
    EXPECT_EQ(recorder.Count("disconnected"), 0) << "callback after stop";
    SocketIoClient client(OptionsFor(server.Url()), recorder.Callbacks());
    client.Start();
    client.Emit("recall", "[]");
    // The server answers with what it remembered, so "last" proves that the end of the queue got
    // through.
    EXPECT_TRUE(recorder.WaitFor(R"(recall ["last"])"));
}

/// Destroys clients at growing ages, to meet as many states as possible.
void DestroyAtAllAges(const std::string& url) {
    // Sixty clients, aged from 0 to 29.5 ms in steps of half a millisecond.
    for (auto age = 0us; age < 30ms; age += 500us) {
        SocketIoClient client(OptionsFor(url), {});
        client.Start();
        client.Emit("echo", "[1]");
        std::this_thread::sleep_for(age);
        const auto start = std::chrono::steady_clock::now();
        client.Stop();
        // Only Stop is timed, and it must not sit out a connection attempt in progress.
        EXPECT_LT(std::chrono::steady_clock::now() - start, 2s);
    }
}

TEST(SocketIoClientTest, DiesWhileConnecting) {
    DestroyAtAllAges(NodePeer().Url()); // gone already: refuses connections
    DestroyAtAllAges(SilentPort().Url());
    const SilentPort silent;
    DestroyAtAllAges(silent.Url());
    const NodePeer server;
    DestroyAtAllAges(server.Url());
}

TEST(SocketIoClientTest, DiesWhileHostIsLookedUp) {
    resolverBlocked = true;
    SocketIoRecorder recorder;
    {
        SocketIoClient client(OptionsFor(std::string("ws://") + kSlowHost), recorder.Callbacks());
        client.Start();
        // Stopping before the look-up has begun would not test the case, so wait until it is
        // stuck.
        while (!resolverEntered)
            std::this_thread::sleep_for(1ms);
        const auto start = std::chrono::steady_clock::now();
        client.Stop();
        EXPECT_LT(std::chrono::steady_clock::now() - start, 2s);
    }
    // Released only after the client is destroyed, so the look-up returns to code whose client no
    // longer exists.
    resolverBlocked = false;
    while (resolverEntered)
        std::this_thread::sleep_for(1ms);
    // Time for the thread to deal with the failed look-up. It must report nothing, and the
    // recorder is still there in case it does.
    std::this_thread::sleep_for(100ms);
    EXPECT_TRUE(recorder.Lines().empty());
}

TEST(SocketIoClientTest, StopsInsideCallback) {
    NodePeer server;
    SocketIoRecorder recorder;
    std::unique_ptr<SocketIoClient> client;
    SocketIoCallbacks callbacks = recorder.Callbacks();
    std::promise<void> stopped;
    callbacks.connected = [&] {
        // Stop runs on the thread that delivers callbacks, so it cannot wait for that thread to
        // finish.
        client->Stop();
        stopped.set_value();
    };
    client = std::make_unique<SocketIoClient>(OptionsFor(server.Url()), callbacks);
    client->Start();
    ASSERT_EQ(stopped.get_future().wait_for(20s), std::future_status::ready);
    client.reset();
    // The recorder's "connected" was replaced, so an empty log means that neither Stop nor the
    // destruction reported a disconnection.
    EXPECT_TRUE(recorder.Lines().empty());
}

TEST(SocketIoClientTest, DiesInsideCallback) {
    NodePeer server;
    for (int i = 0; i < 20; ++i) {
        // The callback shares ownership of the promise and of the pointer below, because the test
        // may leave this round while the callback is still returning. References to locals would
        // dangle.
        auto destroyed = std::make_shared<std::promise<void>>();
        auto done = destroyed->get_future();
        auto client = std::make_shared<std::unique_ptr<SocketIoClient>>();
        SocketIoCallbacks callbacks;
        callbacks.event = [client, destroyed](const std::string&, const std::string&) {
            // This destroys the client whose callback is running. The client must keep the
            // function alive until it returns, as the next line still reads a capture. It also
            // breaks the circle of client, callback and pointer.
            client->reset();
            destroyed->set_value();
        };
        *client = std::make_unique<SocketIoClient>(OptionsFor(server.Url()), std::move(callbacks));
        // Taken before Start, since from then on the callback may empty the pointer on another
        // thread. For the same reason Start is the last use of the client.
        SocketIoClient& started = **client;
        started.Emit("echo", "[]");
        started.Start();
        ASSERT_EQ(done.wait_for(20s), std::future_status::ready);
    }
}

class SecureSocketIoClient : public testing::Test {
protected:
    // Gives the first line reported, or an empty string if no disconnection comes. The callers
    // also check that "connected" was never reported.
    std::string failureOf(const SocketIoOptions& options) {
        SocketIoClient client(options, recorder.Callbacks());
        client.Start();
        return recorder.WaitFor("disconnected") ? recorder.Lines().front() : "";
    }

    NodePeer server{"socketio_server.js", {"0", "secure"}};
    // Must be declared after the server, which is asked for it during construction.
    const std::string certificate = server.Extra(); // for the name localhost
    SocketIoRecorder recorder;
};

TEST_F(SecureSocketIoClient, TrustsGivenCertificate) {
    SocketIoOptions options = OptionsFor(server.Url("wss", "localhost"));
    options.caFile = certificate;
    SocketIoClient client(options, recorder.Callbacks());
    client.Start();
    const std::string arguments = "[\"" + std::string(900'000, 'x') + "\"]";
    client.Emit("echo", arguments);
    EXPECT_TRUE(recorder.WaitFor("echo " + arguments));
    // The second connection must accept the certificate just as the first did.
    server.Restart();
    EXPECT_TRUE(recorder.WaitFor("connected", 2));
}

TEST_F(SecureSocketIoClient, RefusesUnknownCertificate) {
    EXPECT_NE(failureOf(OptionsFor(server.Url("wss", "localhost"))), "");
    EXPECT_EQ(recorder.Count("connected"), 0);
}

TEST_F(SecureSocketIoClient, RefusesWrongHostName) {
    // The certificate is trusted here, so only the name can fail: it was made for localhost, not
    // for this address.
    SocketIoOptions options = OptionsFor(server.Url("wss", "127.0.0.1"));
    options.caFile = certificate;
    EXPECT_NE(failureOf(options), "");
    EXPECT_EQ(recorder.Count("connected"), 0);
}

} // namespace
