#pragma once

#include "engine/net/NetworkEndpoint.h"
#include "engine/net/SocketIoOptions.h"

#include <chrono>
#include <condition_variable>
#include <cstdint>
#include <deque>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <thread>

namespace engine {

class WebSocketConnection;

/// What runs on the client's thread: the Socket.IO protocol, the reconnecting and the callbacks.
class SocketIoSession {
public:
    SocketIoSession(SocketIoOptions options, SocketIoCallbacks callbacks);

    void Run();

    // For any thread:
    std::unique_lock<std::mutex> Lock() { return std::unique_lock(mutex_); }
    bool Enqueue(std::string packet);
    bool GivesReceipts();
    std::string Backlog();
    void RequestStop();
    /// True: the thread is through. False: it waits for the name resolver, which nothing can interrupt; it
    /// will run no more callbacks.
    bool WaitForEnd();

private:
    enum class Phase { Running, Resolving, Ended };
    struct Packet {
        std::string text;
        std::uint64_t number = 0; // 0: means only the connection on which it is sent
    };

    void KeepConnected(const NetworkEndpoint& endpoint);
    std::string RunConnection(const NetworkEndpoint& endpoint);
    void Serve(WebSocketConnection& socket);
    void HandleMessage(WebSocketConnection& socket, std::string_view message);
    void HandleHandshake(WebSocketConnection& socket, std::string_view handshake);
    void HandlePacket(WebSocketConnection& socket, std::string_view packet);
    void HandleAccepted(WebSocketConnection& socket, std::string_view payload);
    void HandleEvent(std::string_view payload);
    void HandleReceipt(std::string_view payload);
    void End(std::string reason) { endReason_ = std::move(reason); }
    void EndForGood(std::string reason);
    void SayGoodbye(WebSocketConnection& socket);
    void AwaitReceipts(WebSocketConnection& socket);
    void GoOnFrom(const std::string& backlog);
    bool HasUnconfirmed();

    void SetPhase(Phase phase, WebSocketConnection* socket);
    void SetGreetings(std::optional<std::size_t> greetings);
    bool IsStopping();
    bool PauseBefore(int attempt);
    std::optional<std::string> TakeQueued();
    void SetReceipts(bool areGiven);

    template <typename Callback, typename... Arguments>
    void Notify(const Callback& callback, const Arguments&... arguments) {
        if (callback && !IsStopping())
            callback(arguments...);
    }

    const SocketIoOptions options_;
    const SocketIoCallbacks callbacks_;

    // Used by the client's thread only, new for each connection:
    std::chrono::milliseconds heartbeat_{0}; // 0 until the server's handshake
    bool accepted_ = false;
    bool mayReconnect_ = true;
    std::optional<std::string> endReason_; // set when a message makes the client end the connection
    std::string name_; // tells this session from all others, over all its connections; never changes

    std::mutex mutex_; // guards all below
    std::condition_variable changed_;
    Phase phase_ = Phase::Running;
    bool stopping_ = false;
    WebSocketConnection* socket_ = nullptr;
    std::thread::id threadId_;
    bool givesReceipts_ = false; // the server of the present connection, or of the last
    std::deque<Packet> queue_;
    /// Sent, and not confirmed by the server yet: if the connection breaks, they may have been lost.
    std::deque<Packet> unconfirmed_;
    std::uint64_t lastNumber_ = 0;
    std::size_t queuedBytes_ = 0; // of both
    /// While the connected callback runs: how many messages it has sent. They go to the front of the queue,
    /// because a login must reach the server before all that waited.
    std::optional<std::size_t> greetings_;
};

} // namespace engine
