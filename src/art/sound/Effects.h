#pragma once

#include "art/sound/Synth.h"

#include <string>
#include <vector>

namespace sound {

/// A short sound of the game. `loudness` is that of its loudest moment, in decibels below full scale: quiet
/// for what is heard all the time, loud for what happens once a day.
struct Effect {
    std::string name;
    double loudness = -18;
    Samples (*make)() = nullptr;
    bool isLoop = false; // its end runs into its beginning
};

const std::vector<Effect>& AllEffects();

// --- by family ---
std::vector<Effect> InterfaceEffects();
std::vector<Effect> RewardEffects();
std::vector<Effect> WaterEffects();
std::vector<Effect> TackleEffects();

} // namespace sound
