/*
 * Prints each line that reaches the lowest level to stderr, then raises it to the listeners. The
 * level is an atomic, read without a lock; the listeners sit behind a mutex that is held for
 * connecting and copying only.
 */
#include "engine/base/Log.h"

#include <atomic>
#include <cstdio>
#include <mutex>

namespace engine {
namespace {

std::atomic<LogLevel> lowestLevel{LogLevel::Info};

struct Listeners {
    std::mutex mutex;
    Event<LogLevel, const std::string&> event;
};

Listeners& TheListeners() {
    static Listeners listeners;
    return listeners;
}

// Indexed by the level's number, so the order must match `LogLevel`: Warning is 2 and gives
// "warning: ".
constexpr const char* kPrefixes[] = {"debug: ", "", "warning: ", "error: "};

} // namespace

void Log::Write(LogLevel level, std::string_view text) {
    if (level < lowestLevel)
        return;
    std::fprintf(stderr, "%s%.*s\n", kPrefixes[static_cast<int>(level)], static_cast<int>(text.size()),
                 text.data());
    auto& listeners = TheListeners();
    Event<LogLevel, const std::string&> snapshot;
    {
        const std::scoped_lock lock(listeners.mutex);
        // Raised from a copy after the lock is gone: a listener that logs would otherwise lock the
        // same mutex twice.
        snapshot = listeners.event;
    }
    snapshot.Raise(level, std::string(text));
}

void Log::SetLowestLevel(LogLevel level) {
    lowestLevel = level;
}

Connection Log::Listen(Listener listener) {
    auto& listeners = TheListeners();
    const std::scoped_lock lock(listeners.mutex);
    return listeners.event.Connect(std::move(listener));
}

} // namespace engine
