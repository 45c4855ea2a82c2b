#include "engine/net/SocketIoSession.h"

#include "engine/base/Json.h"
#include "engine/net/SocketIoPacket.h"
#include "engine/net/WebSocketConnection.h"

#include <algorithm>
#include <iterator>
#include <utility>

namespace engine {
namespace {

/// How long Stop() may spend on sending what is queued.
constexpr std::chrono::milliseconds kFarewellTimeout{500};
/// How long Stop() waits for the name resolver before it leaves the thread to end by itself.
constexpr std::chrono::milliseconds kResolverGrace{200};

constexpr const char* kMalformedMessage = "malformed message from the server";

} // namespace

using std::chrono::milliseconds;

SocketIoSession::SocketIoSession(SocketIoOptions options, SocketIoCallbacks callbacks)
    : options_(std::move(options)), callbacks_(std::move(callbacks)), name_(socketio::MakeName()) {
    if (!options_.backlog.empty())
        GoOnFrom(options_.backlog);
}

void SocketIoSession::Run() {
    {
        const auto guard = Lock(); // waits until Start() is through
        threadId_ = std::this_thread::get_id();
    }
    if (const auto endpoint = NetworkEndpoint::Parse(options_.url))
        KeepConnected(*endpoint);
    else
        Notify(callbacks_.disconnected, "invalid address: " + options_.url);
    Notify(callbacks_.gaveUp);
    SetPhase(Phase::Ended, nullptr);
}

void SocketIoSession::KeepConnected(const NetworkEndpoint& endpoint) {
    int attempt = 0;
    do {
        if (attempt > 0)
            Notify(callbacks_.reconnecting, attempt);
        const std::string reason = RunConnection(endpoint);
        Notify(callbacks_.disconnected, reason);
        attempt = accepted_ ? 1 : attempt + 1;
    } while (mayReconnect_ && attempt <= options_.reconnectAttempts && PauseBefore(attempt));
}

/// Returns why the connection ended.
std::string SocketIoSession::RunConnection(const NetworkEndpoint& endpoint) {
    heartbeat_ = milliseconds(0);
    accepted_ = false;
    mayReconnect_ = true;
    endReason_.reset();

    WebSocketConnection socket(endpoint, options_);
    SetPhase(Phase::Resolving, &socket);
    socket.Connect();
    SetPhase(Phase::Running, &socket);
    Serve(socket);
    SetPhase(Phase::Running, nullptr);
    if (endReason_)
        return *endReason_;
    return socket.IsOpen() ? "stopped" : socket.CloseReason();
}

void SocketIoSession::Serve(WebSocketConnection& socket) {
    while (socket.IsOpen() && !endReason_ && !IsStopping()) {
        // One message at a time: the others stay in the queue and survive a broken connection.
        if (accepted_ && socket.HasSentAll()) {
            if (const auto packet = TakeQueued())
                socket.Send(*packet);
        }
        socket.Service();
        // Even if the connection has closed meanwhile: the last messages may say why.
        for (const std::string& message : socket.TakeMessages()) {
            if (!endReason_)
                HandleMessage(socket, message);
        }
    }
    if (socket.IsOpen() && !endReason_ && accepted_)
        SayGoodbye(socket);
}

/// The first character is the type of the Engine.IO packet.
void SocketIoSession::HandleMessage(WebSocketConnection& socket, std::string_view message) {
    const char type = message.empty() ? '\0' : message.front();
    switch (type) {
    case '0':
        return HandleHandshake(socket, message.substr(1));
    case '1':
        return End("closed by the server");
    case '2':
        return socket.Send("3"); // ping, pong
    case '4':
        return HandlePacket(socket, message.substr(1));
    case '6':
        return; // does nothing, by definition
    default:
        return End(kMalformedMessage);
    }
}

void SocketIoSession::HandleHandshake(WebSocketConnection& socket, std::string_view handshake) {
    const auto heartbeat = socketio::ParseHeartbeat(handshake);
    if (!heartbeat || heartbeat_.count() > 0)
        return End(kMalformedMessage);
    heartbeat_ = *heartbeat;
    socket.Send("40" + socketio::AddSender(options_.auth, name_));
}

/// The first character is the type of the Socket.IO packet.
void SocketIoSession::HandlePacket(WebSocketConnection& socket, std::string_view packet) {
    const char type = packet.empty() ? '\0' : packet.front();
    const std::string_view payload = packet.substr(packet.empty() ? 0 : 1);
    if (payload.starts_with('/'))
        return; // for a namespace that the client never joined
    switch (type) {
    case '0':
        return HandleAccepted(socket, payload);
    case '1':
        return EndForGood("disconnected by the server");
    case '2':
        return HandleEvent(payload);
    case '3':
        return HandleReceipt(payload);
    case '5':
    case '6':
        return; // binary events are not supported
    case '4':
        return EndForGood(socketio::ParseRefusal(payload));
    default:
        return End(kMalformedMessage);
    }
}

void SocketIoSession::HandleAccepted(WebSocketConnection& socket, std::string_view payload) {
    if (accepted_ || heartbeat_.count() == 0)
        return End(kMalformedMessage);
    accepted_ = true;
    SetReceipts(socketio::PromisesReceipts(payload));
    socket.LimitSilence(heartbeat_);

    SetGreetings(0);
    Notify(callbacks_.connected);
    SetGreetings(std::nullopt);
}

void SocketIoSession::HandleEvent(std::string_view payload) {
    // Digits in front ask for an acknowledgement, which is not supported.
    payload.remove_prefix(std::min(payload.find_first_not_of("0123456789"), payload.size()));
    const auto event = socketio::ParseEvent(payload);
    if (!accepted_ || !event)
        return End(kMalformedMessage);
    Notify(callbacks_.event, event->name, event->arguments);
}

/// The server has handled a message. What it answered comes along, so that neither can get lost alone.
void SocketIoSession::HandleReceipt(std::string_view payload) {
    const auto receipt = socketio::ParseReceipt(payload);
    if (!receipt)
        return End(kMalformedMessage);
    bool isAll = false;
    {
        const auto guard = Lock();
        const auto packet = std::find_if(unconfirmed_.begin(), unconfirmed_.end(),
                                         [&](const Packet& sent) { return sent.number == receipt->number; });
        if (packet == unconfirmed_.end())
            return;
        queuedBytes_ -= packet->text.size();
        unconfirmed_.erase(packet);
        isAll = unconfirmed_.empty() && queue_.empty();
    }
    for (const auto& event : receipt->answers)
        Notify(callbacks_.event, event.name, event.arguments);
    if (isAll)
        Notify(callbacks_.allConfirmed);
}

/// The server does not want this client, so trying again would only annoy it.
void SocketIoSession::EndForGood(std::string reason) {
    mayReconnect_ = false;
    End(std::move(reason));
}

/// Closes without the packet "41" for leaving: the server would drop messages that came right before it.
void SocketIoSession::SayGoodbye(WebSocketConnection& socket) {
    while (const auto packet = TakeQueued())
        socket.Send(*packet);
    AwaitReceipts(socket);
    socket.Finish(kFarewellTimeout);
    while (socket.IsOpen())
        socket.Service();
}

void SocketIoSession::AwaitReceipts(WebSocketConnection& socket) {
    const auto end = std::chrono::steady_clock::now() + kFarewellTimeout;
    socket.LimitSilence(kFarewellTimeout);
    while (socket.IsOpen() && !endReason_ && HasUnconfirmed() && std::chrono::steady_clock::now() < end) {
        socket.Service();
        for (const std::string& message : socket.TakeMessages())
            if (!endReason_)
                HandleMessage(socket, message);
    }
}

bool SocketIoSession::Enqueue(std::string packet) {
    const auto guard = Lock();
    if (stopping_ || phase_ == Phase::Ended || packet.size() > options_.maxQueuedBytes - queuedBytes_)
        return false;
    queuedBytes_ += packet.size();
    if (greetings_ && std::this_thread::get_id() == threadId_)
        queue_.insert(queue_.begin() + static_cast<std::ptrdiff_t>((*greetings_)++), {std::move(packet), 0});
    else
        queue_.push_back({std::move(packet), ++lastNumber_});
    if (socket_ && queue_.size() == 1)
        socket_->Wake();
    return true;
}

std::optional<std::string> SocketIoSession::TakeQueued() {
    const auto guard = Lock();
    if (queue_.empty())
        return std::nullopt;
    Packet packet = std::move(queue_.front());
    queue_.pop_front();
    if (packet.number == 0 || !givesReceipts_) {
        queuedBytes_ -= packet.text.size();
        return std::move(packet.text);
    }
    std::string text = socketio::AskForReceipt(packet.text, packet.number);
    unconfirmed_.push_back(std::move(packet));
    return text;
}

/// Says again what the last connection may have lost. A server that gives no receipts couldn't tell a
/// repetition from news, so it hears nothing twice.
void SocketIoSession::SetReceipts(bool areGiven) {
    const auto guard = Lock();
    givesReceipts_ = areGiven;
    if (givesReceipts_)
        queue_.insert(queue_.begin(), std::make_move_iterator(unconfirmed_.begin()),
                      std::make_move_iterator(unconfirmed_.end()));
    else
        for (const Packet& packet : unconfirmed_)
            queuedBytes_ -= packet.text.size();
    unconfirmed_.clear();
}

void SocketIoSession::RequestStop() {
    const auto guard = Lock();
    stopping_ = true;
    changed_.notify_all();
    if (socket_)
        socket_->Wake();
}

bool SocketIoSession::WaitForEnd() {
    auto guard = Lock();
    changed_.wait_for(guard, kResolverGrace, [this] { return phase_ == Phase::Ended; });
    changed_.wait(guard, [this] { return phase_ != Phase::Running; });
    return phase_ == Phase::Ended;
}

void SocketIoSession::SetPhase(Phase phase, WebSocketConnection* socket) {
    const auto guard = Lock();
    phase_ = phase;
    socket_ = socket;
    changed_.notify_all();
}

void SocketIoSession::SetGreetings(std::optional<std::size_t> greetings) {
    const auto guard = Lock();
    greetings_ = greetings;
}

bool SocketIoSession::GivesReceipts() {
    const auto guard = Lock();
    return givesReceipts_;
}

bool SocketIoSession::HasUnconfirmed() {
    const auto guard = Lock();
    return !unconfirmed_.empty();
}

std::string SocketIoSession::Backlog() {
    const auto guard = Lock();
    Json messages = Json::array();
    for (const auto* packets : {&unconfirmed_, &queue_})
        for (const Packet& packet : *packets)
            if (packet.number != 0)
                messages.push_back({packet.number, packet.text});
    if (!givesReceipts_ || messages.empty())
        return {};
    return json::Print({{"sender", name_}, {"messages", std::move(messages)}});
}

/// The text comes from a file: what makes no sense in it is left out.
void SocketIoSession::GoOnFrom(const std::string& backlog) {
    const auto fields = json::Parse(backlog);
    if (!fields)
        return;
    if (std::string sender = json::ToText(json::At(*fields, "sender")); !sender.empty())
        name_ = std::move(sender);
    for (const Json& message : json::At(*fields, "messages")) {
        const std::int64_t number = json::ToInt64(json::At(message, std::size_t{0}));
        std::string text = json::ToText(json::At(message, std::size_t{1}));
        if (number <= static_cast<std::int64_t>(lastNumber_) || !text.starts_with("42[") ||
            !socketio::ParseEvent(std::string_view(text).substr(2)))
            continue;
        lastNumber_ = static_cast<std::uint64_t>(number);
        queuedBytes_ += text.size();
        queue_.push_back({std::move(text), lastNumber_});
    }
}

bool SocketIoSession::IsStopping() {
    const auto guard = Lock();
    return stopping_;
}

/// False: the client stopped meanwhile.
bool SocketIoSession::PauseBefore(int attempt) {
    milliseconds delay = options_.reconnectDelay;
    for (int i = 1; i < attempt && delay < options_.largestReconnectDelay; ++i)
        delay *= 2;
    auto guard = Lock();
    return !changed_.wait_for(guard, std::min(delay, options_.largestReconnectDelay),
                              [this] { return stopping_; });
}

} // namespace engine
