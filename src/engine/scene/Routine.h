#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace engine {

/// A piece of work that takes its time:
///
///     Routine Component::Blink() {
///         while (true) {
///             co_await Seconds(0.5f);
///             Toggle();
///         }
///     }
///
/// Start it with `Component::StartRoutine`, or `co_await` it inside another one. Give it arguments by value:
/// references would dangle after the first wait. Never make a capturing lambda a routine, for the same
/// reason.
class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    /// What the innermost running routine waits for.
    struct Wait {
        enum class Kind { NextFrame, Seconds, RealSeconds, Until } kind = Kind::NextFrame;
        double seconds = 0;
        std::function<bool()> condition;
    };

    struct promise_type {
        std::exception_ptr exception;
        Wait wait;

        Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { exception = std::current_exception(); }

        // Set while this routine waits for another one.
        Handle inner;
    };

    Routine(Routine&& other) noexcept : handle_(std::exchange(other.handle_, {})) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(handle_, other.handle_);
        return *this;
    }
    ~Routine() {
        if (handle_)
            handle_.destroy();
    }
    [[nodiscard]] Handle GetHandle() const { return handle_; }

    // Awaiting a routine runs it to its end first; what it throws arrives here.
    struct Awaiter {
        Handle inner;
        [[nodiscard]] bool await_ready() const noexcept { return !inner || inner.done(); }
        void await_suspend(Handle outer) noexcept { outer.promise().inner = inner; }
        void await_resume() const {
            if (inner && inner.promise().exception)
                std::rethrow_exception(inner.promise().exception);
        }
    };
    Awaiter operator co_await() const& noexcept { return {handle_}; }
    Awaiter operator co_await() const&& noexcept { return {handle_}; }

private:
    explicit Routine(Handle handle) : handle_(handle) {}

    Handle handle_;
};

namespace detail {
struct WaitAwaiter {
    Routine::Wait wait;
    [[nodiscard]] bool await_ready() const noexcept { return false; }
    void await_suspend(Routine::Handle handle) { handle.promise().wait = std::move(wait); }
    void await_resume() const noexcept {}
};
} // namespace detail

/// In game time, which stands still during a pause. Waits add up exactly: fifty waits of 0.02 s take one
/// second, however long the frames are; several of them may end in one frame.
inline detail::WaitAwaiter Seconds(double seconds) {
    return {{Routine::Wait::Kind::Seconds, seconds, {}}};
}
/// Goes on during a pause.
inline detail::WaitAwaiter RealSeconds(double seconds) {
    return {{Routine::Wait::Kind::RealSeconds, seconds, {}}};
}
inline detail::WaitAwaiter NextFrame() {
    return {{}};
}
/// Asked once a frame. Hand it a function with a name when it captures more than pointers and numbers: GCC 12
/// destroys the captures of a lambda written inside a `co_await` twice.
inline detail::WaitAwaiter Until(std::function<bool()> condition) {
    return {{Routine::Wait::Kind::Until, 0, std::move(condition)}};
}

class Clock;

/// Tells a running routine from others; empty after it was stopped by this handle.
class RoutineHandle {
public:
    RoutineHandle() = default;
    /// Does nothing when the routine has ended. May be called by the routine itself: it ends at its next
    /// wait.
    void Stop();
    [[nodiscard]] bool IsRunning() const;

private:
    friend class RoutineRunner;
    struct State;
    explicit RoutineHandle(std::weak_ptr<State> state) : state_(std::move(state)) {}
    std::weak_ptr<State> state_;
};

/// Drives the routines of one component. One that throws is logged and ends alone.
class RoutineRunner {
public:
    explicit RoutineRunner(const Clock& clock) : clock_(clock) {}
    /// Runs to its first wait at once.
    RoutineHandle Start(Routine routine);
    void StopAll();
    /// Once a frame.
    void Run();
    [[nodiscard]] bool IsIdle() const { return running_.empty(); }

private:
    void Advance(const std::shared_ptr<RoutineHandle::State>& state);

    const Clock& clock_;
    std::vector<std::shared_ptr<RoutineHandle::State>> running_;
};

} // namespace engine
