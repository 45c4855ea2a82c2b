#pragma once

#include "engine/net/NetworkEndpoint.h"
#include "engine/net/SocketIoOptions.h"

#include <chrono>
#include <deque>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include <libwebsockets.h>

namespace engine {

/// One connection, good for text messages. It has a libwebsockets context of its own, because destroying the
/// context ends a connection cleanly in every state. All but `Wake` belongs to one thread.
class WebSocketConnection {
public:
    WebSocketConnection(const NetworkEndpoint& endpoint, const SocketIoOptions& options);
    ~WebSocketConnection();

    WebSocketConnection(const WebSocketConnection&) = delete;
    WebSocketConnection& operator=(const WebSocketConnection&) = delete;

    /// Blocks while the host name is looked up; the rest happens in `Service`.
    void Connect();
    /// Waits for traffic, a time-out or `Wake`, and handles it.
    void Service();
    /// Ends the present or next wait of `Service`. For any thread.
    void Wake();

    void Send(std::string_view message);
    bool HasSentAll() const { return outgoing_.empty(); }
    std::vector<std::string> TakeMessages() { return std::exchange(incoming_, {}); }

    /// From now on, closes when nothing arrives for so long. Replaces the time-out for connecting.
    void LimitSilence(std::chrono::milliseconds limit);
    /// Closes as soon as all is sent, at the latest after `timeout`.
    void Finish(std::chrono::milliseconds timeout);
    bool IsOpen() const { return !closeReason_.has_value(); }
    const std::string& CloseReason() const { return *closeReason_; }

private:
    struct Deadline {
        lws_sorted_usec_list_t timer; // first member: libwebsockets hands back its address
        WebSocketConnection* socket;
        const char* reason;
    };

    static int Dispatch(lws* connection, lws_callback_reasons reason, void* user, void* data, size_t size);
    int Handle(lws_callback_reasons reason, const char* data, std::size_t size);
    int Receive(const char* data, std::size_t size);
    int SendNext();
    void SetDeadline(std::chrono::milliseconds timeout, const char* reason);
    void Close(std::string reason);

    static const lws_protocols kProtocols[];

    const NetworkEndpoint& endpoint_;
    const SocketIoOptions& options_;
    lws_context* context_ = nullptr;
    lws* connection_ = nullptr; // set while messages can flow
    Deadline deadline_{};
    std::chrono::milliseconds silenceLimit_{0};
    bool finishing_ = false;
    std::optional<std::string> closeReason_;
    std::string partialMessage_;
    std::vector<std::string> incoming_;
    std::deque<std::string> outgoing_; // each with LWS_PRE bytes in front, which libwebsockets writes to
};

} // namespace engine
