#pragma once

#include "engine/base/WallClock.h"

#include <chrono>

/// Starts at the real time and runs faster, in step with a game that is sped up for tests.
class FastWallClock : public engine::WallClock {
public:
    explicit FastWallClock(double speed) : speed_(speed) {}

    [[nodiscard]] engine::DateTime UtcNow() const override {
        const std::chrono::duration<double> passed = std::chrono::steady_clock::now() - start_;
        return startTime_ + engine::FromSeconds(passed.count() * speed_);
    }

private:
    double speed_;
    std::chrono::steady_clock::time_point start_ = std::chrono::steady_clock::now();
    engine::DateTime startTime_ = engine::WallClock::UtcNow();
};
