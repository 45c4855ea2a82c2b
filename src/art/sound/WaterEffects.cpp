#include "art/sound/Effects.h"
#include "art/sound/Instruments.h"
#include "art/sound/Room.h"

#include <array>

namespace sound {
namespace {

/// How water is hit: by something `size` big, from a float (0) to a pike's tail (1).
struct Hit {
    double size = 0.5;
    double seconds = 0.3; // until the spray has fallen
    unsigned seed = 1;
};

/// A dull slap, the spray and the drops that fall back.
Samples Splash(const Hit& hit) {
    Dice dice(hit.seed);
    const double top = 3800 - 1500 * hit.size;
    auto splash = BandPass(Noise(hit.seconds * 2, dice, Fading(hit.seconds * 0.4, 0.004 + 0.01 * hit.size)),
                           Glide(top, top * 0.32, hit.seconds), 1.3);
    const auto body = LowPass(Noise(0.25, dice, Fading(0.05, 0.006)), Steady(420));
    Mix(splash, 0, body, 2.4 * hit.size);
    const int drops = 8 + static_cast<int>(hit.size * 34);
    for (int i = 0; i < drops; ++i) {
        const double late = dice(0, 1) * dice(0.2, 1);
        Mix(splash, 0.02 + late * hit.seconds * 2.2,
            Bubble(dice(650, 2600) * (1.2 - hit.size * 0.5), dice(0.04, 0.2) * (1 - late * 0.6),
                   dice(0.1, 0.6)));
    }
    return splash;
}

Samples WaterDrop() {
    auto plop = Splash({0.12, 0.1, 21}) * 0.5;
    Mix(plop, 0.004, Bubble(430, 0.9, 1.1));
    Mix(plop, 0.12, Bubble(900, 0.35, 0.5));
    Mix(plop, 0.21, Bubble(1250, 0.16, 0.4));
    return InRoom(std::move(plop), 0.5, 0.12);
}

/// The float is pulled at: two quick gulps.
Samples Ball() {
    auto gulps = Bubble(520, 0.8, 0.9);
    Mix(gulps, 0.085, Bubble(690, 0.9, 0.9));
    Mix(gulps, 0.09, Splash({0.05, 0.06, 22}), 0.2);
    return gulps;
}

/// The line gives a creak while the fish turns.
Samples Creak(double frequency, unsigned seed) {
    Dice dice(seed);
    Samples creak;
    double at = 0;
    for (int i = 0; i < 16; ++i) {
        Mix(creak, at,
            Struck(frequency * dice(0.97, 1.03), {{1, 0.6, 0.008}, {2.3, 0.5, 0.005}, {4.1, 0.3, 0.003}}),
            0.3 + 0.04 * (i < 8 ? i : 16 - i));
        at += 0.011 + dice(0, 0.003);
    }
    return creak;
}

Samples Jerk(const Hit& first, const Hit& second, double gap, double creak) {
    auto jerk = Splash(first);
    Mix(jerk, gap, Splash(second), 0.75);
    Mix(jerk, 0.03, Creak(creak, first.seed), 0.28);
    return jerk;
}

Samples FishJerk() {
    return Jerk({0.6, 0.26, 31}, {0.35, 0.18, 32}, 0.17, 640);
}
Samples FishJerk2() {
    return Jerk({0.45, 0.2, 33}, {0.7, 0.3, 34}, 0.12, 720);
}
Samples FishJerk3() {
    return Jerk({0.85, 0.32, 35}, {0.3, 0.2, 36}, 0.24, 560);
}
Samples FishJerk4() {
    return Jerk({0.5, 0.18, 37}, {0.5, 0.24, 38}, 0.09, 800);
}

/// The fish runs: water rushes past the line and the reel's brake sings.
Samples FishSpurt() {
    Dice dice(41);
    auto run = BandPass(Noise(1.0, dice, Swell(0.12, 0.25, 0.6)), Glide(700, 1700, 0.5), 1.1) * 1.3;
    double at = 0.02;
    for (int i = 0; at < 0.85; ++i) {
        const double effort = 1 - at / 0.95;
        Mix(run, at, Struck(1900 * dice(0.98, 1.02), {{1, 0.6, 0.004}, {1.7, 0.4, 0.003}}), 0.8 * effort);
        at += 0.013 + 0.012 * (1 - effort);
    }
    Mix(run, 0, Splash({0.5, 0.25, 42}), 0.6);
    return run;
}

/// A last splash, and three tones that shrug.
Samples FishEscape() {
    auto escape = Splash({0.75, 0.32, 43});
    for (int i = 0; i < 3; ++i)
        Mix(escape, 0.28 + i * 0.15, Marimba(std::array{67, 64, 60}[i], 0.13), 0.55);
    return InRoom(std::move(escape), 0.6, 0.12);
}

} // namespace

std::vector<Effect> WaterEffects() {
    return {{"waterdrop", -21, WaterDrop}, {"ball", -21, Ball},
            {"fishjerk", -20, FishJerk},   {"fishjerk2", -20, FishJerk2},
            {"fishjerk3", -20, FishJerk3}, {"fishjerk4", -20, FishJerk4},
            {"fishSpurt", -21, FishSpurt}, {"fishescape", -19, FishEscape}};
}

} // namespace sound
