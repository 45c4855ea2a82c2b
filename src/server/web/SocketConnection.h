#pragma once

#include <chrono>
#include <cstddef>
#include <cstdint>
#include <deque>
#include <functional>
#include <string>
#include <string_view>

#include <libwebsockets.h>

namespace server {

/// Names one connection of a client for as long as the server runs.
using ConnectionId = std::int64_t;

/// One event of a client.
struct SocketEvent {
    std::string name;
    /// JSON text of an array.
    std::string arguments;
    /// Who says it, the same over all connections of a client. Empty when the client has no such name.
    std::string sender;
    /// Above 0: the sender's number for it. The client says it again until it is confirmed.
    std::int64_t number = 0;
};

struct SocketSettings {
    std::chrono::milliseconds pingInterval{25'000};
    std::chrono::milliseconds pingTimeout{20'000};
    /// A longer message ends its connection.
    std::size_t largestMessage = 1'000'000;
    /// What a client that doesn't read may pile up.
    std::size_t largestQueue = 32 << 20;
};

/// One client on a WebSocket: speaks the server's side of Socket.IO. Owned by `WebHost`; server thread.
class SocketConnection {
public:
    using EventHandler = std::function<void(const SocketEvent& event)>;

    SocketConnection(lws* socket, const SocketSettings& settings, EventHandler onEvent);
    ~SocketConnection();

    SocketConnection(const SocketConnection&) = delete;
    SocketConnection& operator=(const SocketConnection&) = delete;

    /// A message or a part of one. False: the connection must end.
    bool Receive(const char* data, std::size_t size);
    /// Sends what is due. False: the connection must end.
    bool SendNext();
    /// `arguments` is the JSON text of an array.
    void Emit(std::string_view name, std::string_view arguments, std::chrono::milliseconds delay);
    /// The message is handled, and `answers` (JSON text of a list of events) is all that the client gets for
    /// it.
    void Confirm(std::int64_t number, std::string_view answers, std::chrono::milliseconds delay);
    /// Breaks the connection without a word, as a failing network does.
    void Break();

private:
    using Clock = std::chrono::steady_clock;
    struct Timer {
        lws_sorted_usec_list_t entry; // first member: libwebsockets hands back its address
        SocketConnection* connection;
    };
    struct Outgoing {
        std::string buffer; // LWS_PRE bytes in front, which libwebsockets writes to
        Clock::time_point due;
    };

    bool HandleMessage(std::string_view message);
    bool HandlePacket(std::string_view packet);
    bool HandleEvent(std::string_view payload);
    void Send(std::string_view message, std::chrono::milliseconds delay = {});
    static void OnPingTimer(lws_sorted_usec_list_t* entry);
    void Schedule(Timer& timer, std::chrono::microseconds delay, sul_cb_t callback);

    lws* socket_;
    const SocketSettings& settings_;
    const EventHandler onEvent_;
    Timer pingTimer_{};
    Timer sendTimer_{};
    bool awaitsPong_ = false;
    bool isAccepted_ = false; // the client has joined the namespace
    std::string sender_;      // empty: the client doesn't repeat what isn't confirmed
    bool isBroken_ = false;
    std::string partialMessage_;
    std::deque<Outgoing> outgoing_;
    std::size_t queuedBytes_ = 0;
};

} // namespace server
