#pragma once

#include <cstdint>

namespace art {

/// Random numbers that are the same on every platform and with every standard library, so that the same seed
/// always draws the same picture.
class Random {
public:
    explicit Random(std::uint32_t seed) : state_(seed * 2654435761u + 97u) {}

    /// 0 (included) to 1 (excluded).
    double Unit() {
        state_ = state_ * 1664525u + 1013904223u;
        return (state_ >> 8) / 16777216.0;
    }
    double Range(double low, double high) { return low + (high - low) * Unit(); }
    int Whole(int low, int high) { return low + static_cast<int>(Unit() * (high - low + 1)); }
    bool Chance(double probability) { return Unit() < probability; }

private:
    std::uint32_t state_;
};

} // namespace art
