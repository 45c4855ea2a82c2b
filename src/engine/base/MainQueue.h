#pragma once

#include <functional>
#include <mutex>
#include <vector>

namespace engine {

/// Work that other threads hand to the main thread. `Append` may be called from any thread, also by a step
/// that is running; such a step runs with the next `Run`.
class MainQueue {
public:
    void Append(std::function<void()> step);
    /// Main thread, once a frame: runs what had been appended so far, in order. A step that throws is logged
    /// and ends only itself.
    void Run();

private:
    std::mutex mutex_;
    std::vector<std::function<void()>> steps_;
};

/// Runs a call behind the program's one safety net: what it throws is logged, with `what` to find it by.
/// False when it threw.
bool RunGuarded(const char* what, const std::function<void()>& call);

} // namespace engine
