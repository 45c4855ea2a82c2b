#pragma once

#include "game/net/IClient.h"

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
    explicit DefaultClient(NetworkManager& link);
    ~DefaultClient() override;

    void Connect(const std::string& url) override;
    void Disconnect() override;
    void SendData(const engine::Json& message) override;
    [[nodiscard]] bool IsReliable() const override;

private:
    NetworkManager& link_;
    std::unique_ptr<engine::SocketIoClient> socket_;
    bool isConnecting_ = false; // stays true: one client connects once
};

} // namespace game
