/*
 * Keeps keys sorted by time and draws a smooth curve through them, level before the first key and
 * after the last.
 */
#include "game/world/AnimationCurve.h"

#include <algorithm>

namespace game {

// Keys may come in any order; of two with the same time the first wins.
AnimationCurve::AnimationCurve(const std::vector<Key>& keys) {
    for (const Key& key : keys)
        AddKey(key.time, key.value);
}

bool AnimationCurve::AddKey(float time, float value) {
    const auto place = std::lower_bound(keys_.begin(), keys_.end(), time,
                                        [](const Key& key, float wanted) { return key.time < wanted; });
    // Refusing an equal time keeps the times strictly rising, so no division by a zero length
    // follows.
    if (place != keys_.end() && place->time == time)
        return false;
    keys_.insert(place, {time, value});
    return true;
}

float AnimationCurve::Slope(std::size_t key) const {
    const Key& left = keys_[key == 0 ? 0 : key - 1];
    const Key& right = keys_[std::min(key + 1, keys_.size() - 1)];
    // For keys (0, 0), (1, 2) and (3, 3) the middle slope is 3 / 3 = 1. An end key uses its one
    // neighbour, so at least two keys are needed.
    return (right.value - left.value) / (right.time - left.time);
}

float AnimationCurve::Evaluate(float time) const {
    if (keys_.empty())
        return 0;
    if (time <= keys_.front().time)
        return keys_.front().value;
    if (time >= keys_.back().time)
        return keys_.back().value;
    // The time now lies strictly between the outer keys, so there is a key on both sides.
    const auto next = std::upper_bound(keys_.begin(), keys_.end(), time,
                                       [](float wanted, const Key& key) { return wanted < key.time; });
    const auto right = static_cast<std::size_t>(next - keys_.begin());
    const Key& a = keys_[right - 1];
    const Key& b = keys_[right];
    // The cubic that meets both keys with their slopes.
    const float length = b.time - a.time;
    const float t = (time - a.time) / length;
    const float t2 = t * t;
    const float t3 = t2 * t;
    return (2 * t3 - 3 * t2 + 1) * a.value + (t3 - 2 * t2 + t) * length * Slope(right - 1) +
           (3 * t2 - 2 * t3) * b.value + (t3 - t2) * length * Slope(right);
}

} // namespace game
