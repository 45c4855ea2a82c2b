/*
 * Turns the callbacks of a Socket.IO client into text lines that a test can wait for, count or
 * read. The callbacks all go through Note, which appends a line under the mutex and wakes WaitFor.
 * Count and Lines take the same mutex, so the client may report from another thread than the
 * test's.
 */
#pragma once

#include "engine/net/SocketIoOptions.h"

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <mutex>
#include <string>
#include <utility>
#include <vector>

/// Notes what a client reports, as lines: "connected", "disconnected: <reason>", "reconnecting 1",
/// "gave up", "echo [1,2]".
class SocketIoRecorder {
public:
    engine::SocketIoCallbacks Callbacks() {
        // The lambdas below keep `this`, so the recorder has to outlive the client that holds
        // them.
        engine::SocketIoCallbacks callbacks;
        callbacks.connected = [this] { Note("connected"); };
        callbacks.disconnected = [this](const std::string& reason) { Note("disconnected: " + reason); };
        callbacks.reconnecting = [this](int attempt) { Note("reconnecting " + std::to_string(attempt)); };
        callbacks.gaveUp = [this] { Note("gave up"); };
        callbacks.event = [this](const std::string& name, const std::string& arguments) {
            Note(name + " " + arguments);
        };
        return callbacks;
    }

    /// Waits until a line that begins so has been noted `count` times; false after 20 seconds.
    bool WaitFor(const std::string& beginning, int count = 1) {
        std::unique_lock guard(mutex_);
        // The condition is checked before the first sleep, so a line noted earlier counts at once.
        // The mutex is released while waiting, or Note could never add the line.
        return changed_.wait_for(guard, std::chrono::seconds(20),
                                 [&] { return CountLocked(beginning) >= count; });
    }
    int Count(const std::string& beginning) {
        const std::scoped_lock guard(mutex_);
        return CountLocked(beginning);
    }
    std::vector<std::string> Lines() {
        const std::scoped_lock guard(mutex_);
        return lines_;
    }

private:
    void Note(std::string line) {
        const std::scoped_lock guard(mutex_);
        lines_.push_back(std::move(line));
        changed_.notify_all();
    }
    // The caller holds mutex_, which can't be locked twice by one thread. Only beginnings are
    // compared: "reconnecting 1" also counts "reconnecting 10".
    int CountLocked(const std::string& beginning) const {
        return static_cast<int>(std::count_if(lines_.begin(), lines_.end(), [&](const std::string& line) {
            return line.starts_with(beginning);
        }));
    }

    std::mutex mutex_;
    std::condition_variable changed_;
    std::vector<std::string> lines_;
};
