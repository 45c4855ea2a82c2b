#pragma once

#include "server/web/SocketConnection.h"

#include <chrono>
#include <condition_variable>
#include <cstddef>
#include <deque>
#include <fstream>
#include <mutex>
#include <string>
#include <vector>

namespace server {

/// One message between a client and the server.
struct LogEntry {
    enum class Direction { Received, Sent };
    Direction direction;
    ConnectionId connection;
    std::string message; // compact JSON text
};

/// All messages in order, for tests and for looking at what goes on. Any thread.
class MessageLog {
public:
    /// Keeps the last `capacity` messages, and all of them in a file when it has a name.
    MessageLog(std::size_t capacity, const std::string& file);

    void Add(LogEntry entry);
    /// What clients have sent.
    [[nodiscard]] std::vector<std::string> Received() const;
    /// Waits until clients have sent `count` messages that begin so; false when the time is up.
    bool WaitFor(const std::string& beginning, int count, std::chrono::milliseconds timeout) const;

private:
    const std::size_t capacity_;
    std::ofstream file_;
    mutable std::mutex mutex_;
    mutable std::condition_variable changed_;
    std::deque<LogEntry> entries_;
};

} // namespace server
