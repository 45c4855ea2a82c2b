#pragma once

#include <chrono>
#include <cstddef>
#include <functional>
#include <string>

namespace engine {

struct SocketIoOptions {
    /// ws://, wss://, http:// or https://, host, optional port. A path replaces the usual "/socket.io/".
    std::string url;
    /// JSON object handed to the server at every connection.
    std::string auth = "{}";
    /// What `SocketIoClient::Backlog` of an earlier client gave: this one speaks in its place, so that the
    /// server recognises what it has heard already.
    std::string backlog;
    /// PEM file with certificates to trust besides the system's; may be empty.
    std::string caFile;

    /// Attempts in a row before the client gives up; 0 never reconnects.
    int reconnectAttempts = 5;
    /// Pause before the first attempt. It doubles with each further one, up to the largest.
    std::chrono::milliseconds reconnectDelay{1000};
    std::chrono::milliseconds largestReconnectDelay{5000};
    /// From the start of an attempt until the server has accepted the client.
    std::chrono::milliseconds connectTimeout{20000};

    /// A longer incoming message ends the connection.
    std::size_t maxMessageBytes = 16 << 20;
    /// Room for messages that wait to be sent, for example while reconnecting.
    std::size_t maxQueuedBytes = 16 << 20;
};

/// All of them run on the client's own thread, one at a time, and must not throw. Any may be left empty.
struct SocketIoCallbacks {
    /// After the first connection and after every reconnection.
    std::function<void()> connected;
    /// A connection ended, or an attempt to connect failed.
    std::function<void(const std::string& reason)> disconnected;
    /// `arguments` is the valid JSON text of an array: the server's Emit("data", 7, "x") gives [7,"x"].
    std::function<void(const std::string& name, const std::string& arguments)> event;
    /// The server has handled all that was sent; only from servers that give receipts.
    std::function<void()> allConfirmed;
    /// Right before reconnection attempt 1, 2, ...
    std::function<void(int attempt)> reconnecting;
    /// There will be no further attempt: the server doesn't want this client, the address makes no sense, or
    /// all attempts are used up. Not after Stop().
    std::function<void()> gaveUp;
};

} // namespace engine
