#pragma once

#include <random>

namespace engine {

/// The only source of chance. Tests replace it or give it a seed.
class Random {
public:
    explicit Random(unsigned seed = std::random_device{}()) : generator_(seed) {}
    virtual ~Random() = default;

    /// From `low` up to, but without, `high`; `low` when the range is empty.
    virtual int Range(int low, int high) {
        return high <= low ? low : std::uniform_int_distribution<int>(low, high - 1)(generator_);
    }
    /// From `low` to `high`.
    virtual float Range(float low, float high) {
        return low + (high - low) * std::uniform_real_distribution<float>(0, 1)(generator_);
    }

private:
    std::mt19937 generator_;
};

} // namespace engine
