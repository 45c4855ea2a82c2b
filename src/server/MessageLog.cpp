/*
 * Keeps the latest messages in memory and, when a file is named, appends each one to it. One mutex
 * guards both, and each Add wakes the threads in WaitFor, which then count again.
 */
#include "server/MessageLog.h"

#include <algorithm>
#include <utility>

namespace server {

MessageLog::MessageLog(std::size_t capacity, const std::string& file) : capacity_(capacity) {
    if (!file.empty())
        file_.open(file, std::ios::app);
}

void MessageLog::Add(LogEntry entry) {
    const std::scoped_lock lock(mutex_);
    if (file_.is_open())
        file_ << entry.connection << (entry.direction == LogEntry::Direction::Received ? " > " : " < ")
              << entry.message << std::endl;
    entries_.push_back(std::move(entry));
    // One entry comes in at a time, so dropping one is enough; with capacity 0 nothing stays.
    if (entries_.size() > capacity_)
        entries_.pop_front();
    changed_.notify_all();
}

std::vector<std::string> MessageLog::Received() const {
    const std::scoped_lock lock(mutex_);
    std::vector<std::string> messages;
    for (const LogEntry& entry : entries_)
        if (entry.direction == LogEntry::Direction::Received)
            messages.push_back(entry.message);
    return messages;
}

bool MessageLog::WaitFor(const std::string& beginning, int count, std::chrono::milliseconds timeout) const {
    std::unique_lock lock(mutex_);
    // Counts only what is still kept, so a count above the capacity can't be reached. Messages
    // from before the call count too, and the lock is released while waiting.
    return changed_.wait_for(lock, timeout, [&] {
        return std::count_if(entries_.begin(), entries_.end(), [&](const LogEntry& entry) {
                   return entry.direction == LogEntry::Direction::Received &&
                          entry.message.starts_with(beginning);
               }) >= count;
    });
}

} // namespace server
