/*
 * Collects steps under a mutex and runs them in batches, each behind `RunGuarded`, which turns an
 * exception into a line in the log.
 */
#include "engine/base/MainQueue.h"

#include "engine/base/Log.h"

#include <exception>
#include <string>

namespace engine {

void MainQueue::Append(std::function<void()> step) {
    const std::scoped_lock lock(mutex_);
    steps_.push_back(std::move(step));
}

void MainQueue::Run() {
    std::vector<std::function<void()>> steps;
    {
        const std::scoped_lock lock(mutex_);
        // Swapping empties the shared list and lets the steps run unlocked, so a step may call
        // `Append` without locking the mutex twice.
        steps.swap(steps_);
    }
    for (const auto& step : steps)
        RunGuarded("a queued step", step);
}

bool RunGuarded(const char* what, const std::function<void()>& call) {
    try {
        call();
        return true;
    } catch (const std::exception& error) {
        Log::Error(std::string(what) + " failed: " + error.what());
    } catch (...) {
        Log::Error(std::string(what) + " failed");
    }
    return false;
}

} // namespace engine
