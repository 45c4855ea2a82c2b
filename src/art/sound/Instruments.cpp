/*
 * Builds each instrument from the synthesizer's parts: struck ones as sums of partials that die
 * away, blown and held ones as a tone with a course of pitch and a swell of loudness. `Note` first
 * turns the note into a frequency. Where chance is wanted the caller lends its Dice, so the result
 * depends on what was drawn from it before.
 */
#include "art/sound/Instruments.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace sound {
namespace {

/// A tone that wavers, after a moment, by a share of its pitch.
Course Vibrato(double frequency, double depth, double speed, double after) {
    return [=](double time) {
        // The wavering grows evenly from nothing: with `after` at 0.5 it has half its depth at
        // 0.25 seconds.
        const double share = depth * std::min(1.0, time / after);
        return frequency * (1 + share * std::sin(2 * std::numbers::pi * speed * time));
    };
}

} // namespace

Samples Marimba(double note, double decay) {
    auto bar = Struck(Note(note), {{1, 1, decay}, {3.93, 0.22, decay * 0.22}, {9.5, 0.07, 0.012}});
    Mix(bar, 0, Struck(Note(note) * 0.5, {{1, 0.12, 0.03}}));
    return bar;
}

Samples Bell(double note, double decay) {
    return Struck(Note(note), {{1, 1, decay},
                               {2, 0.2, decay * 0.7},
                               {2.76, 0.25, decay * 0.45},
                               {5.4, 0.13, decay * 0.2},
                               {8.9, 0.04, decay * 0.08}});
}

Samples Horn(double note, double seconds) {
    const double frequency = Note(note);
    const auto waver = Vibrato(frequency, 0.004, 5.2, 0.5);
    const Course pitch = [=](double time) {
        // Starts 1.5 percent below the note and closes in on it within a few hundredths of a
        // second.
        return waver(time) - frequency * 0.015 * std::exp(-time / 0.02);
    };
    // The max keeps the hold from going negative when a note is shorter than the rise.
    const auto held = Swell(0.03, std::max(0.0, seconds - 0.03), 0.14);
    auto tone = Tone(seconds + 0.14, pitch, held, {1, 0.9, 0.75, 0.55, 0.4, 0.28, 0.2, 0.13, 0.08, 0.05});
    return LowPass(std::move(tone),
                   [=](double time) { return 500 + 2600 * held(time) * std::exp(-time / 0.9); });
}

Samples Flute(double note, double seconds, Dice& dice) {
    const double frequency = Note(note);
    const auto held = Swell(0.09, std::max(0.0, seconds - 0.2), 0.28);
    auto tone = Tone(seconds + 0.2, Vibrato(frequency, 0.0045, 4.8, 0.7), held, {1, 0.22, 0.1, 0.03});
    Mix(tone, 0, BandPass(Noise(seconds + 0.2, dice, held), Steady(frequency * 2), 0.3), 0.12);
    return tone;
}

Samples Pad(double note, double seconds, Dice& dice) {
    // The three shares add up to 1.25, the length of the tones below: a pad sounds a quarter
    // longer than `seconds`.
    const auto held = Swell(seconds * 0.4, seconds * 0.25, seconds * 0.6);
    Samples voices;
    for (int i = 0; i < 3; ++i) {
        const double frequency = Note(note + dice(-0.07, 0.07));
        Mix(voices, 0, Tone(seconds * 1.25, Steady(frequency), held, {1, 0.35, 0.16, 0.07}), 0.33);
    }
    return voices;
}

} // namespace sound
