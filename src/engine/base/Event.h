#pragma once

#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace engine {

/// Ends a listener's subscription when it is destroyed or reset. Outliving the event is harmless.
class Connection {
public:
    Connection() = default;
    explicit Connection(std::weak_ptr<void> entry) : entry_(std::move(entry)) {}
    Connection(Connection&& other) noexcept : entry_(std::exchange(other.entry_, {})) {}
    Connection& operator=(Connection&& other) noexcept {
        Disconnect();
        entry_ = std::exchange(other.entry_, {});
        return *this;
    }
    ~Connection() { Disconnect(); }

    void Disconnect() {
        if (auto entry = entry_.lock())
            *static_cast<bool*>(entry.get()) = false;
        entry_.reset();
    }
    [[nodiscard]] bool IsConnected() const {
        auto entry = entry_.lock();
        return entry && *static_cast<const bool*>(entry.get());
    }

private:
    std::weak_ptr<void> entry_; // points to the listener's "is wanted" flag
};

/// Keeps several connections for as long as their owner lives.
class Connections {
public:
    void operator+=(Connection connection) { all_.push_back(std::move(connection)); }
    void Clear() { all_.clear(); }

private:
    std::vector<Connection> all_;
};

/// A list of listeners, called in the order in which they came. Listeners may come, go and destroy the event
/// itself during a call; one that came during a call is first called at the next one.
template <typename... Args>
class Event {
public:
    using Listener = std::function<void(Args...)>;

    [[nodiscard]] Connection Connect(Listener listener) {
        auto entry = std::make_shared<Entry>(Entry{true, std::move(listener)});
        RemoveDead();
        entries_.push_back(entry);
        return Connection(std::shared_ptr<void>(entry, &entry->isWanted));
    }

    void Raise(Args... args) const {
        const auto snapshot = entries_;
        for (const auto& entry : snapshot)
            if (entry->isWanted)
                entry->listener(args...);
    }
    void operator()(Args... args) const { Raise(args...); }

    void Clear() {
        for (const auto& entry : entries_)
            entry->isWanted = false;
        entries_.clear();
    }
    [[nodiscard]] bool HasListeners() const {
        for (const auto& entry : entries_)
            if (entry->isWanted)
                return true;
        return false;
    }

private:
    struct Entry {
        bool isWanted;
        Listener listener;
    };

    void RemoveDead() {
        std::erase_if(entries_, [](const auto& entry) { return !entry->isWanted; });
    }

    std::vector<std::shared_ptr<Entry>> entries_;
};

} // namespace engine
