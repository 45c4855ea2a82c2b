#pragma once

#include "engine/base/Json.h"
#include "server/MessageLog.h"
#include "server/ServerOptions.h"

#include <chrono>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace server {

class World;

/// The local game server, on a thread of its own for as long as the object lives. All operations may be
/// called from any other thread; they take effect between two messages.
class GameServer {
public:
    /// Listens on return. Throws std::runtime_error when it cannot listen or open its database.
    explicit GameServer(ServerOptions options = {});
    ~GameServer();

    GameServer(const GameServer&) = delete;
    GameServer& operator=(const GameServer&) = delete;

    [[nodiscard]] int Port() const;
    /// "http://127.0.0.1:3000"
    [[nodiscard]] std::string Url() const;

    /// Every message in order.
    MessageLog& Log();
    /// Waits until clients have sent `count` messages that begin so, such as `[23,8,1,`.
    bool WaitFor(const std::string& beginning, int count = 1,
                 std::chrono::milliseconds timeout = std::chrono::seconds(10));

    /// Reads or changes what is stored: an array of rows as objects.
    engine::Json Query(std::string_view sql, const std::vector<engine::Json>& arguments = {});
    void Change(const std::function<void(ServerSwitches&)>& change);
    /// The server's clock stands still at this universal time.
    void SetTime(engine::DateTime utc);
    void AdvanceTime(engine::TimeSpan span);
    /// Says something to every player who is here.
    void Push(const engine::Json& message);
    /// Breaks all connections as a failing network does. Clients may come back.
    void DropConnections();

private:
    class Worker;

    /// Runs on the server's thread and waits for the end. What it throws is thrown here.
    void Do(const std::function<void(World&)>& step);

    std::unique_ptr<Worker> worker_;
};

} // namespace server
