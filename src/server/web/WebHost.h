#pragma once

#include "server/web/SocketConnection.h"

#include <chrono>
#include <map>
#include <memory>
#include <optional>
#include <string>

#include <libwebsockets.h>

namespace server {

/// What the web host tells of its clients, on the thread that calls `Service`.
class WebHostEvents {
public:
    virtual ~WebHostEvents() = default;
    virtual void OnEvent(ConnectionId connection, const SocketEvent& event) = 0;
    virtual void OnClosed(ConnectionId connection) = 0;
    /// The answer to a web request; nothing when there is no such page.
    virtual std::optional<std::string> OnPost(const std::string& path, const std::string& body) = 0;
    /// The same for what is only read. `host`: the server's address as the client knows it.
    virtual std::optional<std::string> OnGet(const std::string& path, const std::string& host) = 0;
};

/// The network side of the server: one port for Socket.IO clients and for plain web requests. Pages of other
/// sites are refused, so that no page in a browser can reach the player's own server.
class WebHost {
public:
    /// Listens on return. Port 0 takes any free one. Throws std::runtime_error when it cannot listen.
    WebHost(const std::string& address, int port, SocketSettings settings, WebHostEvents& events);
    ~WebHost();

    WebHost(const WebHost&) = delete;
    WebHost& operator=(const WebHost&) = delete;

    [[nodiscard]] int Port() const;
    /// Waits for traffic, a timer or `Wake`, and handles it.
    void Service();
    /// Ends the present or next wait of `Service`. For any thread.
    void Wake();

    void Emit(ConnectionId connection, std::string_view name, std::string_view arguments,
              std::chrono::milliseconds delay);
    /// See `SocketConnection::Confirm`.
    void Confirm(ConnectionId connection, std::int64_t number, std::string_view answers,
                 std::chrono::milliseconds delay);
    void Break(ConnectionId connection);
    void BreakAll();

private:
    struct Client {
        ConnectionId id;
        SocketConnection connection;
    };
    struct WebRequest {
        std::string path;
        std::string body;
        std::string answer;
    };

    static int Dispatch(lws* socket, lws_callback_reasons reason, void* user, void* data, size_t size);
    int Handle(lws* socket, lws_callback_reasons reason, void* data, std::size_t size);
    int AcceptClient(lws* socket);
    int StartRequest(lws* socket, const char* path);
    int AddToBody(lws* socket, const char* data, std::size_t size);
    int AnswerPost(lws* socket);
    int AnswerRequest(lws* socket, const char* type, std::optional<std::string> answer);
    int SendAnswer(lws* socket);
    void Forget(lws* socket);

    static const lws_protocols kProtocols[];

    const SocketSettings settings_;
    WebHostEvents& events_;
    lws_context* context_ = nullptr;
    lws_vhost* listener_ = nullptr;
    std::map<lws*, std::unique_ptr<Client>> clients_;
    std::map<ConnectionId, SocketConnection*> connections_;
    std::map<lws*, WebRequest> requests_;
    ConnectionId lastId_ = 0;
};

} // namespace server
