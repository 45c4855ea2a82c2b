#include "engine/net/WebSocketConnection.h"

#include <cstring>
#include <mutex>
#include <utility>

namespace engine {

using std::chrono::milliseconds;

const lws_protocols WebSocketConnection::kProtocols[] = {
    {"socketio", Dispatch, 0, /*rx_buffer_size=*/65536, 0, nullptr, 0},
    {nullptr, nullptr, 0, 0, 0, nullptr, 0},
};

WebSocketConnection::WebSocketConnection(const NetworkEndpoint& endpoint, const SocketIoOptions& options)
    : endpoint_(endpoint), options_(options) {
    static std::once_flag logLevelSet;
    std::call_once(logLevelSet, [] { lws_set_log_level(LLL_ERR, nullptr); });

    const auto timeoutSeconds = std::chrono::ceil<std::chrono::seconds>(options.connectTimeout).count();
    lws_context_creation_info info{};
    info.port = CONTEXT_PORT_NO_LISTEN;
    info.protocols = kProtocols;
    info.options = endpoint.secure ? LWS_SERVER_OPTION_DO_SSL_GLOBAL_INIT : 0;
    info.client_ssl_ca_filepath = options.caFile.empty() ? nullptr : options.caFile.c_str();
    if (endpoint.IsLoopback())
        info.http_proxy_address = ":0"; // otherwise the library obeys the variable http_proxy even here
    info.fd_limit_per_thread = 64; // the default reserves memory for every descriptor the process may open
    // Half the time for one address, so that a host's second address gets its chance.
    info.timeout_secs = static_cast<unsigned>(timeoutSeconds + 1) / 2;
    info.connect_timeout_secs = static_cast<unsigned>(timeoutSeconds);
    context_ = lws_create_context(&info);
    if (!context_)
        Close("cannot set up the connection");
}

WebSocketConnection::~WebSocketConnection() {
    if (!context_)
        return;
    lws_sul_cancel(&deadline_.timer);
    lws_context_destroy(context_);
}

void WebSocketConnection::Connect() {
    if (!IsOpen())
        return;
    SetDeadline(options_.connectTimeout, "connecting took too long");

    const std::string hostAndPort = endpoint_.host + ":" + std::to_string(endpoint_.port);
    const std::string path = endpoint_.path + "?EIO=4&transport=websocket";
    lws_client_connect_info info{};
    info.context = context_;
    info.address = endpoint_.host.c_str();
    info.port = endpoint_.port;
    info.host = hostAndPort.c_str();
    info.path = path.c_str();
    info.alpn = "http/1.1"; // the library cannot speak WebSocketConnection over HTTP/2
    info.ssl_connection = LCCSCF_HTTP_NO_FOLLOW_REDIRECT | (endpoint_.secure ? LCCSCF_USE_SSL : 0);
    info.local_protocol_name = kProtocols[0].name;
    info.opaque_user_data = this;
    if (!lws_client_connect_via_info(&info))
        Close("cannot connect to " + hostAndPort);
}

void WebSocketConnection::Service() {
    if (lws_service(context_, 0) < 0)
        Close("connection failed");
}

void WebSocketConnection::Wake() {
    if (context_)
        lws_cancel_service(context_);
}

void WebSocketConnection::Send(std::string_view message) {
    std::string buffer(LWS_PRE, '\0');
    buffer += message;
    outgoing_.push_back(std::move(buffer));
    if (connection_)
        lws_callback_on_writable(connection_);
}

void WebSocketConnection::LimitSilence(milliseconds limit) {
    silenceLimit_ = limit;
    SetDeadline(limit, "ping timeout");
}

void WebSocketConnection::Finish(milliseconds timeout) {
    finishing_ = true;
    silenceLimit_ = milliseconds(0);
    SetDeadline(timeout, "closing took too long");
    if (connection_)
        lws_callback_on_writable(connection_);
}

void WebSocketConnection::Close(std::string reason) {
    if (IsOpen())
        closeReason_ = std::move(reason);
}

void WebSocketConnection::SetDeadline(milliseconds timeout, const char* reason) {
    deadline_.socket = this;
    deadline_.reason = reason;
    const auto onExpired = [](lws_sorted_usec_list_t* timer) {
        const auto* deadline = reinterpret_cast<Deadline*>(timer);
        deadline->socket->Close(deadline->reason);
        deadline->socket->Wake(); // timers run before the wait for traffic, which would go on
    };
    lws_sul_schedule(context_, 0, &deadline_.timer, onExpired, std::chrono::microseconds(timeout).count());
}

int WebSocketConnection::Dispatch(lws* connection, lws_callback_reasons reason, void*, void* data,
                                  size_t size) {
    auto* socket = static_cast<WebSocketConnection*>(lws_get_opaque_user_data(connection));
    if (!socket)
        return 0; // concerns the context, not the connection
    if (reason == LWS_CALLBACK_CLIENT_ESTABLISHED)
        socket->connection_ = connection;
    return socket->Handle(reason, static_cast<const char*>(data), size);
}

/// A result other than 0 makes libwebsockets close the connection.
int WebSocketConnection::Handle(lws_callback_reasons reason, const char* data, std::size_t size) {
    switch (reason) {
    case LWS_CALLBACK_CLIENT_RECEIVE:
        return Receive(data, size);
    case LWS_CALLBACK_CLIENT_WRITEABLE:
        return SendNext();
    case LWS_CALLBACK_CLIENT_CONNECTION_ERROR:
        Close("cannot connect: " + (data ? std::string(data, strnlen(data, size)) : "no reason given"));
        return 0;
    case LWS_CALLBACK_CLIENT_CLOSED:
        connection_ = nullptr;
        Close("connection closed");
        return 0;
    default:
        return 0;
    }
}

int WebSocketConnection::Receive(const char* data, std::size_t size) {
    if (!IsOpen())
        return -1;
    if (silenceLimit_.count() > 0)
        LimitSilence(silenceLimit_);
    if (lws_frame_is_binary(connection_))
        return 0; // only attachments of binary events, which the client does not support
    if (size > options_.maxMessageBytes - partialMessage_.size()) {
        Close("message from the server is too long");
        return -1;
    }
    partialMessage_.append(data, size);
    if (lws_is_final_fragment(connection_) && lws_remaining_packet_payload(connection_) == 0)
        incoming_.push_back(std::exchange(partialMessage_, {}));
    return 0;
}

/// The library allows one write for each time the connection gets writeable.
int WebSocketConnection::SendNext() {
    if (!IsOpen())
        return -1;
    if (outgoing_.empty()) {
        if (finishing_)
            lws_close_reason(connection_, LWS_CLOSE_STATUS_NORMAL, nullptr, 0);
        return finishing_ ? -1 : 0;
    }
    std::string& message = outgoing_.front();
    auto* payload = reinterpret_cast<unsigned char*>(message.data()) + LWS_PRE;
    if (lws_write(connection_, payload, message.size() - LWS_PRE, LWS_WRITE_TEXT) < 0)
        return -1;
    outgoing_.pop_front();
    if (!outgoing_.empty() || finishing_)
        lws_callback_on_writable(connection_);
    return 0;
}

} // namespace engine
