/*
 * Runs coroutines piece by piece from the main loop. `Start` lists a state and advances it to its
 * first wait; `Run` then checks what the innermost awaited coroutine waits for and resumes it
 * through `Advance` when that is over. The states own the coroutine frames, and handles refer to
 * them only weakly. Stopping sets a flag, so a routine can stop itself while its frame is still in
 * use.
 */
#include "engine/scene/Routine.h"

#include "engine/base/Clock.h"
#include "engine/base/MainQueue.h"

namespace engine {

struct RoutineHandle::State {
    Routine routine;
    bool isStopped = false;
    // The moments in both times up to which its waits have been used up.
    double time = 0;
    double realTime = 0;
    // The frame of the last resume. Waits that need a later frame compare with it, so they cannot
    // end twice in one frame.
    std::int64_t frame = 0;

    [[nodiscard]] bool HasEnded() const { return isStopped || routine.GetHandle().done(); }
};

void RoutineHandle::Stop() {
    if (const auto state = state_.lock())
        state->isStopped = true;
    state_.reset();
}

bool RoutineHandle::IsRunning() const {
    const auto state = state_.lock();
    return state && !state->HasEnded();
}

RoutineHandle RoutineRunner::Start(Routine routine) {
    auto state = std::make_shared<RoutineHandle::State>(RoutineHandle::State{
        std::move(routine), false, clock_.Time(), clock_.UnscaledTime(), clock_.Frame()});
    // Listed before it runs, so that a `StopAll` from within the routine reaches it too.
    running_.push_back(state);
    Advance(state);
    return RoutineHandle(state);
}

void RoutineRunner::StopAll() {
    const auto ended = std::move(running_); // a routine's own end may look at this list
    running_.clear();
    for (const auto& state : ended)
        state->isStopped = true;
}

void RoutineRunner::Run() {
    // A copy, since a routine may start others or stop all of them; those started here are first
    // looked at in the next `Run`.
    const auto snapshot = running_;
    for (const auto& state : snapshot) {
        if (state->HasEnded())
            continue;
        // A wait may be over several times within one frame.
        for (bool isDue = true; isDue && !state->HasEnded();) {
            auto innermost = state->routine.GetHandle();
            while (innermost.promise().inner)
                innermost = innermost.promise().inner;
            auto& wait = innermost.promise().wait;
            switch (wait.kind) {
            case Routine::Wait::Kind::NextFrame:
                isDue = state->frame < clock_.Frame();
                break;
            case Routine::Wait::Kind::Seconds:
                // Measured from the end of the wait before, not from this frame. With `time` at
                // 1.00, waits of 0.02 and the clock at 1.05, two waits end, at 1.02 and 1.04, and
                // 0.01 s counts towards the third. The 1e-9 absorbs rounding. A wait of zero needs
                // a new frame, or a loop of them would never leave this one.
                isDue = clock_.Scale() > 0 && state->time + wait.seconds <= clock_.Time() + 1e-9 &&
                        (wait.seconds > 0 || state->frame < clock_.Frame());
                if (isDue)
                    state->time += wait.seconds;
                break;
            case Routine::Wait::Kind::RealSeconds:
                isDue = state->realTime + wait.seconds <= clock_.UnscaledTime() + 1e-9 &&
                        (wait.seconds > 0 || state->frame < clock_.Frame());
                if (isDue)
                    state->realTime += wait.seconds;
                break;
            case Routine::Wait::Kind::Until: {
                isDue = false;
                if (state->frame < clock_.Frame() && !RunGuarded("a routine's condition", [&] {
                        isDue = !wait.condition || wait.condition();
                    }))
                    state->isStopped = true;
                break;
            }
            }
            if (!isDue)
                break;
            const bool isTimed =
                wait.kind == Routine::Wait::Kind::Seconds || wait.kind == Routine::Wait::Kind::RealSeconds;
            if (!isTimed || wait.seconds <= 0) {
                state->time = clock_.Time();
                state->frame = clock_.Frame();
            }
            // A wait in one time does not use up the other, so the other is set to now; else a
            // later wait there would count time from before it began.
            if (wait.kind != Routine::Wait::Kind::RealSeconds || wait.seconds <= 0)
                state->realTime = clock_.UnscaledTime();
            if (wait.kind != Routine::Wait::Kind::Seconds)
                state->time = clock_.Time();
            Advance(state);
        }
    }
    std::erase_if(running_, [](const auto& state) { return state->HasEnded(); });
}

void RoutineRunner::Advance(const std::shared_ptr<RoutineHandle::State>& state) {
    state->frame = clock_.Frame();
    RunGuarded("a routine", [&] {
        // Resumes the innermost routine; when one has ended, whoever awaited it goes on.
        while (!state->HasEnded()) {
            std::vector<Routine::Handle> chain{state->routine.GetHandle()};
            while (chain.back().promise().inner)
                chain.push_back(chain.back().promise().inner);
            const auto innermost = chain.back();
            innermost.promise().wait = {};
            if (!innermost.done())
                innermost.resume();
            if (innermost.promise().inner)
                continue; // it began to await another routine: run that to its first wait
            if (!innermost.done())
                return;
            if (chain.size() == 1)
                break;
            // The inner routine is over: the next pass resumes the one that awaited it, where
            // `await_resume` passes on an exception.
            chain[chain.size() - 2].promise().inner = {};
        }
        if (!state->isStopped && state->routine.GetHandle().promise().exception)
            std::rethrow_exception(state->routine.GetHandle().promise().exception);
    });
}

} // namespace engine
