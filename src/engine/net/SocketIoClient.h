#pragma once

#include "engine/net/SocketIoOptions.h"

#include <memory>
#include <string_view>
#include <thread>

namespace engine {

class SocketIoSession;

/// One session with a Socket.IO server (protocol 5, WebSocket transport only).
/// `Emit` may be called from any thread and any callback; all else belongs to the owner.
class SocketIoClient {
public:
    SocketIoClient(SocketIoOptions options, SocketIoCallbacks callbacks);
    /// Stops. May run inside a callback.
    ~SocketIoClient();

    SocketIoClient(const SocketIoClient&) = delete;
    SocketIoClient& operator=(const SocketIoClient&) = delete;

    /// Returns at once. A client starts only once; make a new one for a new session.
    void Start();

    /// Sends what is queued and hears the receipts if that is possible at once, then disconnects. Waits for a
    /// running callback; none runs afterwards. Inside a callback it returns at once and the callback is the
    /// last one.
    void Stop();

    /// `arguments` is the JSON text of an array, as in the event callback. Without a connection the message
    /// waits for the next one. False: not an array, queue full, or the client has stopped or given up.
    bool Emit(std::string_view name, std::string_view arguments);

    /// Whether the server says what it has handled: then nothing sent gets lost or counts twice, and nobody
    /// has to ask again after a broken connection.
    [[nodiscard]] bool IsReliable() const;

    /// All that the server hasn't confirmed, as a text for `SocketIoOptions::backlog`. Empty when there is
    /// nothing, and when the server couldn't tell a repetition from news. For any thread, also after Stop().
    [[nodiscard]] std::string Backlog() const;

private:
    std::shared_ptr<SocketIoSession> session_; // shared with the thread, which may outlive us a moment
    std::thread thread_;
};

} // namespace engine
