#pragma once

namespace game {

class Tackle;

/// How tense the rod or the line of a tackle is. Reeling and the fish's spurts fill it, rest empties it; when
/// it is full, the weaker of both breaks.
class LoadBarData {
public:
    static constexpr float kMaxValue = 800;

    explicit LoadBarData(Tackle& tackle) : tackle_(tackle) {}

    [[nodiscard]] float Value() const { return value_; }
    void SetValue(float value);
    /// May break the tackle: ask afterwards whether the fish is still on it.
    void AddValue(float value);
    void SubtractValue(float value);

private:
    Tackle& tackle_;
    float value_ = 0;
};

} // namespace game
