/*
 * Runs numbered calls on one thread per core; the threads take their next number from a shared
 * counter until it reaches the count.
 */
#include "art/tool/Parallel.h"

#include <algorithm>
#include <atomic>
#include <exception>
#include <mutex>
#include <thread>
#include <vector>

namespace art {

void InParallel(std::size_t count, const std::function<void(std::size_t)>& work) {
    std::atomic<std::size_t> next = 0;
    std::mutex mutex;
    std::exception_ptr failure;
    {
        std::vector<std::jthread> threads(std::max(1u, std::thread::hardware_concurrency()));
        for (std::jthread& thread : threads) {
            thread = std::jthread([&] {
                try {
                    for (std::size_t i = next++; i < count; i = next++) {
                        work(i);
                    }
                } catch (...) {
                    // Leaves the other threads no new numbers; calls already begun still finish.
                    next = count;
                    const std::lock_guard lock(mutex);
                    failure = failure ? failure : std::current_exception();
                }
            });
        }
    }
    // The threads have been joined at the end of the block, so this needs no lock.
    if (failure) {
        std::rethrow_exception(failure);
    }
}

} // namespace art
