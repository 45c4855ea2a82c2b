#pragma once

#include "game/net/IClient.h"
#include "game/net/UnconfirmedMessages.h"

#include <memory>

namespace engine {
class SocketIoClient;
}

namespace game {

class NetworkManager;

/// The real connection: each message is one Socket.IO event "data". Reconnects by itself for as long as it
/// takes, and reports to the server link. Made by `NetworkManager`; main thread.
class DefaultClient : public IClient {
public:
    /// The file keeps what the server hasn't confirmed when the game ends.
    DefaultClient(NetworkManager& link, std::filesystem::path unconfirmedFile);
    ~DefaultClient() override;

    void Connect(const std::string& url) override;
    void Disconnect() override;
    void SendData(const engine::Json& message) override;
    [[nodiscard]] bool IsReliable() const override;

private:
    void MakeSocket(const std::string& url);
    void SayTheRest(const std::string& url, std::string backlog, engine::Json greeting);
    void EnterAfterTheRest();
    void StoreUnconfirmed();

    NetworkManager& link_;
    UnconfirmedMessages unconfirmed_; // the socket's thread uses it, and the main thread before and after
    bool isFileInUse_ = false;        // likewise
    std::unique_ptr<engine::SocketIoClient> socket_;
    /// Says what the last run of the game had left, before `socket_` starts.
    std::unique_ptr<engine::SocketIoClient> earlier_;
    int earlierConnections_ = 0;
    bool isConnecting_ = false; // stays true: one client connects once
};

} // namespace game
