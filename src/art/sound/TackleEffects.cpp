#include "art/sound/Effects.h"
#include "art/sound/Room.h"

#include <cmath>
#include <numbers>

namespace sound {
namespace {

/// The reel turns: a click for each tooth, a little louder once a turn of the handle, over the gears' soft
/// whirr.
Samples Reel() {
    constexpr int kTurns = 2;
    constexpr int kTeeth = 12; // a turn
    constexpr double kTurnSeconds = 0.62;
    Dice dice(51);
    Loop loop(kTurns * kTurnSeconds);
    for (int i = 0; i < kTurns * kTeeth; ++i) {
        const double share = static_cast<double>(i % kTeeth) / kTeeth;
        const double push = 0.72 + 0.28 * std::cos(2 * std::numbers::pi * share);
        auto tooth =
            Struck(1450 * dice(0.97, 1.03), {{1, 0.8, 0.006}, {1.83, 0.6, 0.004}, {3.1, 0.35, 0.003}});
        Mix(tooth, 0, LowPass(Noise(0.012, dice, Fading(0.002, 0.0004)), Steady(5000)), 0.5);
        loop.Add((i + dice(-0.05, 0.05)) * kTurnSeconds / kTeeth, tooth, push, 0, 0);
    }
    for (int i = 0; i < kTurns * 4; ++i) { // overlapping breaths: no seam
        const double length = kTurnSeconds / 2;
        const auto air = BandPass(Noise(length, dice, Swell(length / 2, 0, length / 2)), Steady(620), 0.8);
        loop.Add(i * kTurnSeconds / 4, air, 0.35, 0, 0);
    }
    return loop.Finish(0.2, 0).left;
}

/// The rod cuts the air, then the line runs off the reel ever slower.
Samples RodSwing() {
    Dice dice(52);
    auto swing = BandPass(Noise(0.34, dice, Swell(0.19, 0, 0.15)), Glide(380, 1900, 0.22), 0.55) * 2.2;
    double at = 0.2;
    for (int i = 0; i < 44; ++i) {
        Mix(swing, at, Struck(2300 * dice(0.96, 1.04), {{1, 0.5, 0.003}, {1.6, 0.4, 0.002}}),
            0.2 * (1 - i / 46.0));
        at += 0.009 + 0.00042 * i;
    }
    Mix(swing, 0.2, BandPass(Noise(0.8, dice, Fading(0.28, 0.03)), Glide(3200, 1500, 0.7), 0.7), 0.35);
    return swing;
}

/// The wood cracks and the line whips back.
Samples Breaking() {
    Dice dice(53);
    Samples crack;
    for (const double at : {0.0, 0.017, 0.041}) {
        Mix(crack, at, HighPass(Noise(0.06, dice, Fading(0.008, 0.0003)), Steady(900)), 0.9 - at * 8);
        Mix(crack, at, Struck(dice(300, 520), {{1, 0.9, 0.025}, {2.2, 0.6, 0.014}, {3.9, 0.4, 0.008}}));
    }
    Mix(crack, 0.05, Tone(0.5, Glide(520, 150, 0.3), Fading(0.11, 0.002), {1, 0.7, 0.5, 0.35, 0.2, 0.12}),
        0.45);
    Mix(crack, 0.06, BandPass(Noise(0.3, dice, Swell(0.06, 0, 0.2)), Glide(2600, 700, 0.25), 0.6), 0.8);
    return InRoom(std::move(crack), 0.5, 0.1);
}

} // namespace

std::vector<Effect> TackleEffects() {
    return {{"reel", -25, Reel, true}, {"rodswing", -21, RodSwing}, {"breaking", -18, Breaking}};
}

} // namespace sound
