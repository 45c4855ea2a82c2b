#include "game/net/DefaultClient.h"

#include "engine/base/Log.h"
#include "engine/net/SocketIoClient.h"
#include "game/net/NetworkManager.h"
#include "game/platform/Logger.h"

#include <limits>

namespace game {
namespace {

constexpr const char* kEventName = "data";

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

DefaultClient::DefaultClient(NetworkManager& link) : link_(link) {}
DefaultClient::~DefaultClient() = default;

void DefaultClient::Connect(const std::string& url) {
    if (isConnecting_) {
        Logger::Log("Already connecting. Skipping duplicate connection.");
        return;
    }
    isConnecting_ = true;
    Logger::Log("Connecting to server " + url + "...");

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
    callbacks.reconnecting = [this](int attempt) { link_.Reconnecting(attempt); };
    callbacks.gaveUp = [this] { link_.ConnectionLost(); };
    socket_ = std::make_unique<engine::SocketIoClient>(MakeOptions(url), std::move(callbacks));
    socket_->Start();
}

void DefaultClient::Disconnect() {
    Logger::Log("Disconnected from server.");
    if (!socket_)
        return;
    socket_->Stop(); // no callback runs after this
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
