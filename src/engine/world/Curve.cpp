/*
 * Keeps keys sorted by time, with no two at the same time, and draws a cubic through them. Both
 * searches and the divisions by time differences rest on that order, which AddKey upholds.
 */
#include "engine/world/Curve.h"

#include <algorithm>

namespace engine {

Curve::Curve(const std::vector<Key>& keys) {
    for (const auto& key : keys)
        AddKey(key.time, key.value);
}

bool Curve::AddKey(float time, float value) {
    const auto place = std::lower_bound(keys_.begin(), keys_.end(), time,
                                        [](const Key& key, float wanted) { return key.time < wanted; });
    if (place != keys_.end() && place->time == time)
        return false;
    keys_.insert(place, {time, value});
    return true;
}

// At either end the key stands in for its missing neighbour. Needs two keys or more, else it
// divides by zero; Evaluate returns earlier in that case.
float Curve::Slope(std::size_t key) const {
    const Key& left = keys_[key > 0 ? key - 1 : key];
    const Key& right = keys_[std::min(key + 1, keys_.size() - 1)];
    return (right.value - left.value) / (right.time - left.time);
}

float Curve::Evaluate(float time) const {
    if (keys_.empty())
        return 0;
    // Written as a negation so that a NaN time also ends here and not in the search.
    if (!(time > keys_.front().time))
        return keys_.front().value;
    if (time >= keys_.back().time)
        return keys_.back().value;
    const auto next = std::upper_bound(keys_.begin(), keys_.end(), time,
                                       [](float wanted, const Key& key) { return wanted < key.time; });
    const auto index = static_cast<std::size_t>(next - keys_.begin());
    const Key& from = keys_[index - 1];
    const Key& to = keys_[index];
    const float length = to.time - from.time;
    const float t = (time - from.time) / length;
    const float rest = 1 - t;
    // A Hermite cubic: it meets both values with the slopes at both keys. For keys {0, 90}, {0.3,
    // 130}, {0.5, 60} at 0.15, t is 0.5, the slopes are 133.3 and -60, and the result is 117.25.
    return rest * rest * ((1 + 2 * t) * from.value + t * length * Slope(index - 1)) +
           t * t * ((3 - 2 * t) * to.value - rest * length * Slope(index));
}

} // namespace engine
