/*
 * Plays sequences of timed steps against game or real time. `TweenSequence` lays the steps out by
 * start time, `Play` wraps them in a shared state, and `Run` computes round and position from the
 * clock and applies the entries reached so far. The position comes from the start time and not
 * from added deltas, so uneven frames cause no drift. Killing only sets `isKilled`; the list is
 * cleaned at the end of `Run`, which lets callbacks kill and play tweens.
 */
#include "engine/scene/Tween.h"

#include "engine/base/Clock.h"
#include "engine/base/MainQueue.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

namespace engine {

float Apply(Ease ease, float t) {
    constexpr float kPi = std::numbers::pi_v<float>;
    constexpr float kOvershoot = 1.70158f;
    const float rest = 1 - t;
    switch (ease) {
    case Ease::Linear:
        return t;
    case Ease::InSine:
        return 1 - std::cos(t * kPi / 2);
    case Ease::OutSine:
        return std::sin(t * kPi / 2);
    case Ease::InOutSine:
        return (1 - std::cos(t * kPi)) / 2;
    case Ease::InQuad:
        return t * t;
    case Ease::OutQuad:
        return 1 - rest * rest;
    case Ease::InOutQuad:
        return t < 0.5f ? 2 * t * t : 1 - 2 * rest * rest;
    case Ease::InCubic:
        return t * t * t;
    case Ease::OutCubic:
        return 1 - rest * rest * rest;
    case Ease::InOutCubic:
        return t < 0.5f ? 4 * t * t * t : 1 - 4 * rest * rest * rest;
    case Ease::InBack:
        // Dips below 0 before it rises: about -0.088 at t = 0.5. `OutBack` mirrors this and passes
        // 1, so whatever takes the result must bear values outside 0 to 1.
        return t * t * ((kOvershoot + 1) * t - kOvershoot);
    case Ease::OutBack:
        return 1 + rest * rest * (kOvershoot * t - rest);
    }
    return t;
}

struct TweenHandle::State {
    TweenSequence sequence;
    TweenOptions options;
    double startTime = 0;
    int round = -1;             // which repetition runs; -1 before the first
    std::vector<bool> hasBegun; // by entry, in the first round
    std::vector<bool> hasEnded; // by entry, in this round
    bool isKilled = false;
};

void TweenHandle::Kill() {
    if (const auto state = state_.lock())
        state->isKilled = true;
    state_.reset();
}

bool TweenHandle::IsActive() const {
    const auto state = state_.lock();
    return state && !state->isKilled;
}

TweenSequence& TweenSequence::Append(TweenStep step) {
    // With `end_` at 0, an `Append` of 1 s and a `Join` of 2 s both start at 0 and move `end_` to
    // 2, where the next `Append` starts.
    lastStart_ = end_;
    end_ += step.duration;
    entries_.push_back({lastStart_, std::move(step)});
    return *this;
}

TweenSequence& TweenSequence::Join(TweenStep step) {
    end_ = std::max(end_, lastStart_ + step.duration);
    entries_.push_back({lastStart_, std::move(step)});
    return *this;
}

TweenHandle Tweener::Play(TweenStep step, TweenOptions options) {
    return Play(std::move(TweenSequence().Append(std::move(step))), std::move(options));
}

TweenHandle Tweener::Play(TweenSequence sequence, TweenOptions options) {
    // Two tweens on one property would overwrite each other, so the older one goes. This comes
    // before the new state is listed, or it would kill itself.
    for (const auto& entry : sequence.entries_)
        if (entry.step.target.object)
            Kill(entry.step.target.object, entry.step.target.property);
    auto state = std::make_shared<TweenHandle::State>();
    state->startTime = (options.isUnscaled ? clock_.UnscaledTime() : clock_.Time()) + options.delay;
    // Sized before the sequence is moved away.
    state->hasBegun.resize(sequence.entries_.size());
    state->hasEnded.resize(sequence.entries_.size());
    state->sequence = std::move(sequence);
    state->options = std::move(options);
    running_.push_back(state);
    return TweenHandle(state);
}

// An empty `property` matches whatever moves the object. One matching entry kills its whole
// sequence.
void Tweener::Kill(const void* object, const std::string& property) {
    for (const auto& state : running_)
        for (const auto& entry : state->sequence.entries_)
            if (entry.step.target.object == object &&
                (property.empty() || entry.step.target.property == property))
                state->isKilled = true;
}

void Tweener::KillAll() {
    for (const auto& state : running_)
        state->isKilled = true;
}

namespace {

bool IsGone(const TweenTarget& target) {
    return target.object && target.alive.expired();
}

} // namespace

void Tweener::CompleteAll() {
    for (const auto& state : std::vector(running_)) {
        if (state->isKilled)
            continue;
        // An endless tween has no end to jump to, so it is killed without `onComplete`.
        if (state->options.loops < 0) {
            state->isKilled = true;
            continue;
        }
        // As if the clock stood behind its end already.
        state->startTime = -std::numeric_limits<double>::infinity();
    }
    Run();
}

void Tweener::Run() {
    const auto snapshot = running_;
    for (const auto& state : snapshot) {
        if (state->isKilled)
            continue;
        const auto& options = state->options;
        const double elapsed =
            (options.isUnscaled ? clock_.UnscaledTime() : clock_.Time()) - state->startTime;
        if (elapsed < 0)
            continue;
        const double length = state->sequence.end_;
        // With 3 loops of 2 s, 5 s means round 2 at position 1. At 7 s it is over and held at
        // round 2, position 2, so a late frame still lands on the end.
        const bool isOver = options.loops >= 0 && elapsed >= length * options.loops;
        const int lastRound = std::max(0, options.loops - 1);
        const int round = length <= 0 ? 0 : isOver ? lastRound : static_cast<int>(elapsed / length);
        if (round != state->round) {
            state->round = round;
            std::fill(state->hasEnded.begin(), state->hasEnded.end(), false);
        }
        const bool isBackwards = options.loop == TweenOptions::Loop::BackAndForth && round % 2 == 1;
        double position = isOver ? length : elapsed - round * length;
        // In loops of 2 s, 2.5 s is round 1 at position 0.5, mirrored to 1.5.
        if (isBackwards)
            position = length - position;

        const bool isAlive = RunGuarded("a tween", [&] {
            auto& entries = state->sequence.entries_;
            for (std::size_t i = 0; i < entries.size() && !state->isKilled; ++i) {
                auto& [start, step] = entries[i];
                // Forwards, a finished entry is left alone, or it would overwrite a later one on
                // the same property. Backwards its share falls again, so it must still be applied.
                if (position < start || (state->hasEnded[i] && !isBackwards))
                    continue;
                // Asked before the step's own functions run, as they may use the target. The
                // return also skips `onUpdate` and `onComplete`.
                if (IsGone(step.target)) {
                    state->isKilled = true;
                    return;
                }
                // `hasBegun` lasts for the whole tween, so a step with `apply` begins once. One
                // without it and with no duration can begin again in a later round, as `hasEnded`
                // is cleared there.
                if (!state->hasBegun[i] || (!step.apply && !state->hasEnded[i])) {
                    state->hasBegun[i] = true;
                    if (step.begin)
                        step.begin();
                }
                // A step without duration is complete at once, which also avoids dividing by zero.
                const double share =
                    step.duration <= 0 ? 1 : std::min(1.0, (position - start) / step.duration);
                if (step.apply)
                    step.apply(Apply(step.ease, static_cast<float>(share)));
                state->hasEnded[i] = share >= 1;
            }
            if (options.onUpdate && !state->isKilled)
                options.onUpdate();
            if (isOver && !state->isKilled) {
                // Marked before the call, so that the handle reports the end already inside
                // `onComplete`.
                state->isKilled = true;
                if (options.onComplete)
                    options.onComplete();
            }
        });
        if (!isAlive)
            state->isKilled = true;
    }
    std::erase_if(running_, [](const auto& state) { return state->isKilled; });
}

} // namespace engine
