#pragma once

#include <cstddef>
#include <vector>

namespace engine {

/// A smooth line through given points. Flat before the first and after the last.
class Curve {
public:
    struct Key {
        float time = 0;
        float value = 0;
    };

    Curve() = default;
    explicit Curve(const std::vector<Key>& keys);

    /// False, and nothing changes, when there is a key at that time already.
    bool AddKey(float time, float value);
    [[nodiscard]] float Evaluate(float time) const;
    [[nodiscard]] const std::vector<Key>& Keys() const { return keys_; }

private:
    /// The slope at a key: that from its left to its right neighbour.
    [[nodiscard]] float Slope(std::size_t key) const;

    std::vector<Key> keys_; // by time
};

} // namespace engine
