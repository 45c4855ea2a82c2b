/*
 * Serves WebSocket clients and plain web requests on one port through a single libwebsockets
 * context. Callbacks enter at `Dispatch`, which finds the host in the context's user pointer, and
 * `Handle` picks the step by reason. A WebSocket is checked in the filter step and then lives in
 * `clients_`, with `connections_` pointing into the same objects by id, so the two maps must
 * change together. A web request lives in `requests_`: a GET is answered at once, a POST after its
 * body is complete, and both send headers first and the text when the socket can be written.
 */
#include "server/web/WebHost.h"

#include <mutex>
#include <stdexcept>
#include <string_view>
#include <utility>

namespace server {
namespace {

// 4,194,304 bytes, for the body of one POST over all its parts.
constexpr std::size_t kLargestRequest = 4 << 20;
constexpr const char* kJsonType = "application/json; charset=utf-8";

bool HasHeader(lws* socket, lws_token_indexes token) {
    return lws_hdr_total_length(socket, token) > 0;
}

// Makes room for one byte more than the length, since `lws_hdr_copy` ends the text with a zero,
// and then cuts it off. "/socket.io/" has 11 characters and needs 12 bytes. An absent header gives
// an empty string.
std::string Header(lws* socket, lws_token_indexes token) {
    std::string text(static_cast<std::size_t>(lws_hdr_total_length(socket, token)) + 1, '\0');
    const int length = lws_hdr_copy(socket, text.data(), static_cast<int>(text.size()), token);
    text.resize(length > 0 ? static_cast<std::size_t>(length) : 0);
    return text;
}

// The name is passed with its "=", so that for "EIO=4" the result points at "4". It points into
// `buffer`, so it must not outlive this call.
bool HasArgument(lws* socket, const char* nameAndSign, std::string_view value) {
    char buffer[32];
    const char* found = lws_get_urlarg_by_name(socket, nameAndSign, buffer, sizeof buffer);
    return found && found == value;
}

// Endings are compared in exact case. The type is chosen by path alone, before it is known whether
// there is such a page.
const char* TypeOf(std::string_view path) {
    return path.ends_with(".json")   ? kJsonType
           : path.ends_with(".svg")  ? "image/svg+xml"
           : path.ends_with(".webp") ? "image/webp"
                                     : "application/octet-stream";
}

} // namespace

// The row without a name ends the table. No memory per socket is asked for, because the state of a
// socket is kept in the host's maps.
const lws_protocols WebHost::kProtocols[] = {
    {"game", Dispatch, 0, /*rx_buffer_size=*/65536, 0, nullptr, 0},
    {nullptr, nullptr, 0, 0, 0, nullptr, 0},
};

// `events` is kept by reference and must outlive the host: destroying the context closes open
// sockets, which still leads to `OnClosed`.
WebHost::WebHost(const std::string& address, int port, SocketSettings settings, WebHostEvents& events)
    : settings_(settings), events_(events) {
    // The log level belongs to the whole process, so several hosts set it just once.
    static std::once_flag logLevelSet;
    std::call_once(logLevelSet, [] { lws_set_log_level(LLL_ERR, nullptr); });

    lws_context_creation_info info{};
    info.port = port;
    info.iface = address == "0.0.0.0" ? nullptr : address.c_str();
    info.protocols = kProtocols;
    info.user = this;
    info.options = LWS_SERVER_OPTION_FAIL_UPON_UNABLE_TO_BIND | LWS_SERVER_OPTION_DISABLE_IPV6 |
                   LWS_SERVER_OPTION_EXPLICIT_VHOSTS; // a context that fails as a whole leaves memory behind
    info.fd_limit_per_thread = 1024; // the default reserves memory for every descriptor the process may open
    context_ = lws_create_context(&info);
    listener_ = context_ ? lws_create_vhost(context_, &info) : nullptr;
    // The destructor doesn't run when a constructor throws, so the context has to be released
    // here.
    if (!listener_) {
        lws_context_destroy(context_);
        throw std::runtime_error("cannot listen on " + address + ":" + std::to_string(port));
    }
}

WebHost::~WebHost() {
    lws_context_destroy(context_);
}

int WebHost::Port() const {
    return lws_get_vhost_listen_port(listener_);
}

void WebHost::Service() {
    lws_service(context_, 0);
}

void WebHost::Wake() {
    lws_cancel_service(context_);
}

// An id that is no longer known is ignored, as the client may leave before its answer is ready.
// Ids are not reused, so a late call can't reach someone else.
void WebHost::Emit(ConnectionId connection, std::string_view name, std::string_view arguments,
                   std::chrono::milliseconds delay) {
    if (const auto found = connections_.find(connection); found != connections_.end())
        found->second->Emit(name, arguments, delay);
}

void WebHost::Confirm(ConnectionId connection, std::int64_t number, std::string_view answers,
                      std::chrono::milliseconds delay) {
    if (const auto found = connections_.find(connection); found != connections_.end())
        found->second->Confirm(number, answers, delay);
}

void WebHost::Break(ConnectionId connection) {
    if (const auto found = connections_.find(connection); found != connections_.end())
        found->second->Break();
}

// `Break` must not lead to `Forget` before it returns, since that would erase the entry this loop
// stands on.
void WebHost::BreakAll() {
    for (const auto& [id, connection] : connections_)
        connection->Break();
}

int WebHost::Dispatch(lws* socket, lws_callback_reasons reason, void*, void* data, size_t size) {
    auto* host = static_cast<WebHost*>(lws_context_user(lws_get_context(socket)));
    return host->Handle(socket, reason, data, size);
}

/// A result other than 0 makes libwebsockets close the connection.
int WebHost::Handle(lws* socket, lws_callback_reasons reason, void* data, std::size_t size) {
    // What `data` holds depends on the reason: the path for an HTTP request, `size` raw bytes for
    // a message or a part of a body.
    const char* text = static_cast<const char*>(data);
    switch (reason) {
    // Runs before the upgrade, so a refused socket never becomes a client. Browsers send an Origin
    // header with a WebSocket handshake, and its presence is enough to refuse.
    case LWS_CALLBACK_FILTER_PROTOCOL_CONNECTION: {
        const bool isWelcome = Header(socket, WSI_TOKEN_GET_URI) == "/socket.io/" &&
                               HasArgument(socket, "EIO=", "4") && !HasHeader(socket, WSI_TOKEN_ORIGIN);
        return isWelcome ? 0 : 1;
    }
    case LWS_CALLBACK_ESTABLISHED:
        return AcceptClient(socket);
    case LWS_CALLBACK_RECEIVE: {
        const auto client = clients_.find(socket);
        return client != clients_.end() && client->second->connection.Receive(text, size) ? 0 : -1;
    }
    case LWS_CALLBACK_SERVER_WRITEABLE: {
        const auto client = clients_.find(socket);
        return client != clients_.end() && client->second->connection.SendNext() ? 0 : -1;
    }
    case LWS_CALLBACK_HTTP:
        return StartRequest(socket, text);
    case LWS_CALLBACK_HTTP_BODY:
        return AddToBody(socket, text, size);
    case LWS_CALLBACK_HTTP_BODY_COMPLETION:
        return AnswerPost(socket);
    case LWS_CALLBACK_HTTP_WRITEABLE:
        return SendAnswer(socket);
    case LWS_CALLBACK_CLOSED:
    case LWS_CALLBACK_CLOSED_HTTP:
        Forget(socket);
        return 0;
    default:
        return 0;
    }
}

// The client is built in place because a `SocketConnection` can't be copied or moved. It stays at
// its address on the heap when the pointer moves into `clients_`, which keeps the pointer in
// `connections_` valid.
int WebHost::AcceptClient(lws* socket) {
    const ConnectionId id = ++lastId_;
    auto onEvent = [this, id](const SocketEvent& event) { events_.OnEvent(id, event); };
    auto client = std::unique_ptr<Client>(new Client{id, {socket, settings_, std::move(onEvent)}});
    connections_[id] = &client->connection;
    clients_[socket] = std::move(client);
    return 0;
}

// Serves both kinds of socket; one that is in neither map changes nothing. The client is out of
// both maps before `OnClosed`, so an `Emit` from there finds nobody, while the object itself lives
// until the end of the block.
void WebHost::Forget(lws* socket) {
    requests_.erase(socket);
    if (const auto client = clients_.extract(socket)) {
        connections_.erase(client.mapped()->id);
        events_.OnClosed(client.mapped()->id);
    }
}

int WebHost::StartRequest(lws* socket, const char* path) {
    if (HasHeader(socket, WSI_TOKEN_POST_URI) && !HasHeader(socket, WSI_TOKEN_ORIGIN)) {
        // Replaces whatever an earlier request on the same kept-open socket left.
        requests_[socket] = {path, {}, {}};
        return 0; // the body follows
    }
    if (HasHeader(socket, WSI_TOKEN_GET_URI) && !HasHeader(socket, WSI_TOKEN_ORIGIN)) {
        requests_[socket] = {path, {}, {}};
        return AnswerRequest(socket, TypeOf(path),
                             events_.OnGet(path, "http://" + Header(socket, WSI_TOKEN_HOST)));
    }
    lws_return_http_status(socket, HTTP_STATUS_NOT_FOUND, nullptr);
    return lws_http_transaction_completed(socket) ? -1 : 0;
}

int WebHost::AddToBody(lws* socket, const char* data, std::size_t size) {
    const auto request = requests_.find(socket);
    // Subtracting avoids an overflow, and the stored size never exceeds the limit. With 4,194,000
    // bytes stored, 304 more are taken and 305 end the connection.
    if (request == requests_.end() || size > kLargestRequest - request->second.body.size())
        return -1;
    request->second.body.append(data, size);
    return 0;
}

int WebHost::AnswerPost(lws* socket) {
    const auto request = requests_.find(socket);
    return request == requests_.end()
               ? -1
               : AnswerRequest(socket, kJsonType, events_.OnPost(request->second.path, request->second.body));
}

// The socket must already have an entry in `requests_`, which both callers see to. The text is
// stored there until `SendAnswer`.
int WebHost::AnswerRequest(lws* socket, const char* type, std::optional<std::string> answer) {
    const auto request = requests_.find(socket);
    const unsigned status = answer ? HTTP_STATUS_OK : HTTP_STATUS_NOT_FOUND;
    request->second.answer = answer.value_or("no such page");

    unsigned char buffer[LWS_PRE + 1024];
    // libwebsockets needs the LWS_PRE bytes in front for itself. `position` moves on with each
    // header, while `start` stays for the final write.
    unsigned char* start = buffer + LWS_PRE;
    unsigned char* position = start;
    unsigned char* end = buffer + sizeof buffer;
    if (lws_add_http_common_headers(socket, status, type, request->second.answer.size(), &position, end) ||
        lws_finalize_write_http_header(socket, start, &position, end))
        return -1;
    lws_callback_on_writable(socket);
    return 0;
}

int WebHost::SendAnswer(lws* socket) {
    // Taking the request out means that it is answered once: a further writeable callback finds
    // nothing and leaves the socket open.
    const auto request = requests_.extract(socket);
    if (!request)
        return 0;
    std::string buffer(LWS_PRE, '\0');
    buffer += request.mapped().answer;
    auto* payload = reinterpret_cast<unsigned char*>(buffer.data()) + LWS_PRE;
    if (lws_write(socket, payload, buffer.size() - LWS_PRE, LWS_WRITE_HTTP_FINAL) < 0)
        return -1;
    return lws_http_transaction_completed(socket) ? -1 : 0;
}

} // namespace server
