#pragma once

#include <algorithm>
#include <functional>
#include <string>
#include <utility>
#include <vector>

namespace engine {

/// A handler that can be told from others: two are equal when owner and name are.
template <typename... Args>
struct Handler {
    const void* owner = nullptr;
    std::string name;
    std::function<void(Args...)> call;

    friend bool operator==(const Handler& a, const Handler& b) {
        return a.owner == b.owner && a.name == b.name;
    }
};

/// A slot for handlers that others read, replace, clear and combine by value. Use `Event` where nobody does.
template <typename... Args>
class Action {
public:
    using HandlerType = Handler<Args...>;

    Action() = default;

    void Set(HandlerType handler) { handlers_ = {std::move(handler)}; }
    void Clear() { handlers_.clear(); }
    /// The same handler may be added more than once; it is then called as often.
    void Add(HandlerType handler) { handlers_.push_back(std::move(handler)); }
    /// Takes out the last equal handler only.
    void Remove(const void* owner, const std::string& name) {
        const auto found =
            std::find_if(handlers_.rbegin(), handlers_.rend(), [&](const HandlerType& handler) {
                return handler.owner == owner && handler.name == name;
            });
        if (found != handlers_.rend())
            handlers_.erase(std::next(found).base());
    }
    [[nodiscard]] bool IsEmpty() const { return handlers_.empty(); }

    /// Calls a copy of the list: handlers may change the slot meanwhile.
    void Raise(Args... args) const {
        const auto snapshot = handlers_;
        for (const auto& handler : snapshot)
            if (handler.call)
                handler.call(args...);
    }
    void operator()(Args... args) const { Raise(args...); }

private:
    std::vector<HandlerType> handlers_;
};

} // namespace engine
