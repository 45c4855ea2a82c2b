#include "game/net/DefaultClient.h"

#include "engine/base/Log.h"
#include "engine/net/SocketIoClient.h"
#include "game/net/NetworkManager.h"
#include "game/net/PacketTypes.h"
#include "game/net/ServerMessages.h"
#include "game/platform/Logger.h"

#include <limits>
#include <utility>

namespace game {
namespace {

constexpr const char* kEventName = "data";

// Where the message for entering names the player.
constexpr std::size_t kPlatform = 2;
constexpr std::size_t kUser = 3;

/// A server that ends each connection over what an earlier game had left must not keep the player out.
constexpr int kMostEarlierConnections = 10;

/// The event's one argument is a text that holds the message's JSON.
std::string ToArguments(const engine::Json& message) {
    return engine::json::Print(engine::Json::array({engine::json::Print(message, 2)}));
}

engine::SocketIoOptions MakeOptions(const std::string& url) {
    engine::SocketIoOptions options;
    options.url = url;
    options.reconnectAttempts = std::numeric_limits<int>::max();
    options.reconnectDelay = std::chrono::milliseconds(1000);
    options.largestReconnectDelay = std::chrono::milliseconds(5000);
    return options;
}

} // namespace

DefaultClient::DefaultClient(NetworkManager& link, std::filesystem::path unconfirmedFile)
    : link_(link), unconfirmed_(std::move(unconfirmedFile)) {}
DefaultClient::~DefaultClient() = default;

void DefaultClient::Connect(const std::string& url) {
    if (isConnecting_) {
        Logger::Log("Already connecting. Skipping duplicate connection.");
        return;
    }
    isConnecting_ = true;
    Logger::Log("Connecting to server " + url + "...");

    MakeSocket(url);
    const auto greetings = link_.Greetings();
    const engine::Json enter = greetings.empty() ? engine::Json() : greetings.front();
    unconfirmed_.SetOwner(url, engine::json::ToText(engine::json::At(enter, kPlatform)) + " " +
                                   engine::json::ToText(engine::json::At(enter, kUser)));
    std::string backlog = unconfirmed_.Read();
    isFileInUse_ = !backlog.empty();
    if (isFileInUse_)
        SayTheRest(url, std::move(backlog), enter);
    else
        socket_->Start();
}

void DefaultClient::MakeSocket(const std::string& url) {
    // All of these run on the socket's thread.
    engine::SocketIoCallbacks callbacks;
    callbacks.connected = [this] {
        engine::Log::Info("SOCKET: Connected");
        // Sent from here, they reach the server before all messages that waited for the connection.
        for (const auto& message : link_.Greetings())
            socket_->Emit(kEventName, ToArguments(message));
        link_.Connected();
    };
    callbacks.disconnected = [this](const std::string& reason) {
        engine::Log::Info("SOCKET: " + reason);
        link_.Disconnected();
    };
    callbacks.event = [this](const std::string& name, const std::string& arguments) {
        if (name == kEventName)
            link_.HandleData(arguments);
    };
    callbacks.allConfirmed = [this] {
        if (std::exchange(isFileInUse_, false))
            unconfirmed_.Remove();
    };
    callbacks.reconnecting = [this](int attempt) {
        StoreUnconfirmed(); // players end a game that hangs, and not always gently
        link_.Reconnecting(attempt);
    };
    callbacks.gaveUp = [this] { link_.ConnectionLost(); };
    socket_ = std::make_unique<engine::SocketIoClient>(MakeOptions(url), std::move(callbacks));
}

/// On a connection of its own, because the player's record has to be loaded after it.
void DefaultClient::SayTheRest(const std::string& url, std::string backlog, engine::Json greeting) {
    greeting.push_back(true); // only to say the rest
    engine::SocketIoCallbacks callbacks;
    callbacks.connected = [this, greeting = std::move(greeting)] {
        if (earlier_->Backlog().empty() || ++earlierConnections_ > kMostEarlierConnections)
            return EnterAfterTheRest();
        earlier_->Emit(kEventName, ToArguments(greeting));
    };
    callbacks.event = [this](const std::string&, const std::string& arguments) {
        const auto list = engine::json::Parse(arguments);
        if (list &&
            ServerMessages::TypeOf(engine::json::At(*list, std::size_t{0})) == PacketTypes::sessionTerminated)
            EnterAfterTheRest(); // the player is elsewhere by now, and the server no longer listens
        else
            link_.HandleLateAnswer(arguments);
    };
    callbacks.allConfirmed = [this] { EnterAfterTheRest(); };
    callbacks.reconnecting = [this](int attempt) { link_.Reconnecting(attempt); };
    callbacks.gaveUp = [this] { EnterAfterTheRest(); };
    auto options = MakeOptions(url);
    options.backlog = std::move(backlog);
    earlier_ = std::make_unique<engine::SocketIoClient>(std::move(options), std::move(callbacks));
    earlier_->Start();
}

/// On the thread of `earlier_`, once: it calls nothing after `Stop`.
void DefaultClient::EnterAfterTheRest() {
    earlier_->Stop();
    socket_->Start();
}

void DefaultClient::StoreUnconfirmed() {
    if (const std::string backlog = socket_->Backlog(); !backlog.empty()) {
        unconfirmed_.Write(backlog);
        isFileInUse_ = true;
    } else if (socket_->IsReliable() && std::exchange(isFileInUse_, false)) {
        unconfirmed_.Remove();
    }
}

void DefaultClient::Disconnect() {
    Logger::Log("Disconnected from server.");
    if (!socket_)
        return;
    if (earlier_)
        earlier_->Stop(); // first, because it may start the other
    socket_->Stop();      // no callback runs after this
    StoreUnconfirmed();
    earlier_.reset();
    socket_.reset();
    link_.ConnectionLost();
}

void DefaultClient::SendData(const engine::Json& message) {
    if (socket_)
        socket_->Emit(kEventName, ToArguments(message));
}

bool DefaultClient::IsReliable() const {
    return socket_ && socket_->IsReliable();
}

} // namespace game
