#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace engine {

class Clock;

enum class Ease {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InBack,
    OutBack,
};
/// Where a share of the time (0 to 1) stands on the way; the back eases go beyond the end and return.
float Apply(Ease ease, float share);

/// What a tween changes: it ends when the object is gone, and a new tween of the same property replaces it.
struct TweenTarget {
    std::weak_ptr<void> alive;
    const void* object = nullptr;
    std::string property;
};

struct TweenOptions {
    enum class Loop { Restart, BackAndForth };

    Ease ease = Ease::OutQuad;
    double delay = 0;
    int loops = 1; // -1 goes on for ever
    Loop loop = Loop::Restart;
    bool isUnscaled = false; // goes on while the game is paused
    std::function<void()> onUpdate;
    std::function<void()> onComplete;
};

/// Stops a running tween where it is; harmless after its end.
class TweenHandle {
public:
    TweenHandle() = default;
    void Kill();
    [[nodiscard]] bool IsActive() const;

private:
    friend class Tweener;
    struct State;
    explicit TweenHandle(std::weak_ptr<State> state) : state_(std::move(state)) {}
    std::weak_ptr<State> state_;
};

/// One change of a value, to be played or made part of a sequence.
struct TweenStep {
    TweenTarget target;
    double duration = 0;
    /// Called when the step begins, before the first `apply`: takes the start value.
    std::function<void()> begin;
    /// With the eased share of the way.
    std::function<void(float share)> apply;
    Ease ease = Ease::OutQuad;

    /// From what `get` says when it begins to `end`. Any type with `Lerp(from, to, share)` will do.
    template <typename T>
    static TweenStep To(TweenTarget target, std::function<T()> get, std::function<void(T)> set, T end,
                        double duration, Ease ease = Ease::OutQuad) {
        auto start = std::make_shared<T>();
        return {std::move(target), duration, [start, get = std::move(get)] { *start = get(); },
                [start, end, set = std::move(set)](float share) { set(Lerp(*start, end, share)); }, ease};
    }
    static TweenStep Wait(double seconds) { return {{}, seconds, {}, {}, Ease::Linear}; }
    static TweenStep Call(std::function<void()> call) { return {{}, 0, std::move(call), {}, Ease::Linear}; }
};

/// Steps one after another, some of them side by side.
class TweenSequence {
public:
    /// Begins when all that came before has ended.
    TweenSequence& Append(TweenStep step);
    /// Begins together with the step appended last.
    TweenSequence& Join(TweenStep step);

private:
    friend class Tweener;
    struct Entry {
        double start = 0;
        TweenStep step;
    };
    std::vector<Entry> entries_;
    double lastStart_ = 0;
    double end_ = 0;
};

/// Plays tweens; one for each scene.
class Tweener {
public:
    explicit Tweener(const Clock& clock) : clock_(clock) {}

    /// The step's own ease counts, unless `options.ease` is the only one given: see `To`.
    TweenHandle Play(TweenStep step, TweenOptions options = {});
    TweenHandle Play(TweenSequence sequence, TweenOptions options = {});

    template <typename T>
    TweenHandle To(TweenTarget target, std::function<T()> get, std::function<void(T)> set, T end,
                   double duration, TweenOptions options = {}) {
        const Ease ease = options.ease;
        return Play(TweenStep::To<T>(std::move(target), std::move(get), std::move(set), end, duration, ease),
                    std::move(options));
    }

    /// Ends all tweens of an object, or only that of one property, where they are.
    void Kill(const void* object, const std::string& property = {});
    void KillAll();
    /// Ends all tweens where they lead to. Endless ones lead nowhere and stop where they are.
    void CompleteAll();
    /// Once a frame.
    void Run();
    [[nodiscard]] std::size_t Count() const { return running_.size(); }

private:
    const Clock& clock_;
    std::vector<std::shared_ptr<TweenHandle::State>> running_;
};

} // namespace engine
