/*
 * Adds and subtracts tension between 0 and the maximum, shows every new value, and breaks the
 * tackle once a bar is full.
 */
#include "game/fishing/catch/LoadBarData.h"

#include "game/fishing/catch/Tackle.h"

#include <algorithm>

namespace game {

void LoadBarData::SetValue(float value) {
    value_ = value;
    tackle_.ShowLoads();
}

void LoadBarData::AddValue(float value) {
    SetValue(std::min(value_ + value, kMaxValue));
    // Break empties both bars, so the value is 0 afterwards.
    if (value_ >= kMaxValue)
        tackle_.Break();
}

void LoadBarData::SubtractValue(float value) {
    SetValue(std::max(value_ - value, 0.0f));
}

} // namespace game
