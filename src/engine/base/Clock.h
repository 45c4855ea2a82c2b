#pragma once

#include <algorithm>
#include <cstdint>

namespace engine {

/// Time as the game sees it, in seconds since its start. Moves only when the main loop or a test advances it.
class Clock {
public:
    /// A frame longer than this counts as this long: nothing jumps after a hang.
    static constexpr double kLongestFrame = 0.25;

    void Advance(double realSeconds) {
        unscaledDelta_ = std::clamp(realSeconds, 0.0, kLongestFrame);
        delta_ = unscaledDelta_ * scale_;
        unscaledTime_ += unscaledDelta_;
        time_ += delta_;
        ++frame_;
    }

    /// 0 pauses the game, 1 is normal speed.
    void SetScale(double scale) { scale_ = std::max(0.0, scale); }
    [[nodiscard]] double Scale() const { return scale_; }

    /// Game time: stands still while the game is paused.
    [[nodiscard]] double Time() const { return time_; }
    [[nodiscard]] float Delta() const { return static_cast<float>(delta_); }
    [[nodiscard]] double UnscaledTime() const { return unscaledTime_; }
    [[nodiscard]] float UnscaledDelta() const { return static_cast<float>(unscaledDelta_); }
    [[nodiscard]] std::int64_t Frame() const { return frame_; }

private:
    double scale_ = 1;
    double time_ = 0;
    double delta_ = 0;
    double unscaledTime_ = 0;
    double unscaledDelta_ = 0;
    std::int64_t frame_ = 0;
};

} // namespace engine
