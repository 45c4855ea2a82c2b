/*
 * Scatters water, wind and animals over a Loop by chance. Most functions hand `Repeat` a small
 * function that makes one sound and adds it at the time given, with its own gain, side and
 * distance. Nothing here has to watch the loop's end, as Loop::Add carries the rest round to the
 * beginning. All chance comes from the caller's Dice, so the order of the calls shapes the result.
 */
#include "art/sound/Nature.h"

#include <array>
#include <cmath>
#include <functional>
#include <numbers>

namespace sound {
namespace {

/// Calls `add` again and again from the loop's start to its end, after pauses between `shortest` and
/// `longest`.
void Repeat(const Loop& loop, Dice& dice, double shortest, double longest,
            const std::function<void(double)>& add) {
    // Pauses run from start to start, not from end to start, so sounds longer than the pause
    // overlap. The first may come at any moment up to `longest`.
    for (double at = dice(0, longest); at < loop.Seconds(); at += dice(shortest, longest))
        add(at);
}

/// One syllable of a bird: a whistle that bends from one pitch to another, by way of a third.
Samples Whistle(double seconds, double from, double over, double to) {
    const Course pitch = [=](double time) {
        // At half time the straight line is at the mean of `from` and `to` and the sine is 1, so
        // the pitch is exactly `over`: 2600, 4300, 3000 gives 2800 + 1500 = 4300.
        const double share = time / seconds;
        return from + (to - from) * share + (over - (from + to) / 2) * std::sin(std::numbers::pi * share);
    };
    return Tone(seconds, pitch, Swell(seconds * 0.25, seconds * 0.3, seconds * 0.45), {1, 0.06, 0.02});
}

/// "Tea-cher, tea-cher": a tit.
Samples Tit(Dice& dice) {
    Samples song;
    // One factor for the whole song keeps its intervals, while the next bird sings a little higher
    // or lower.
    const double pitch = dice(0.95, 1.06);
    const int count = 3 + static_cast<int>(dice(0, 3));
    for (int i = 0; i < count; ++i) {
        // The high whistle ends at 0.11, the low one lasts from 0.15 to 0.28, and the next pair
        // starts at 0.34: short gaps within a pair, longer ones between pairs.
        Mix(song, i * 0.34, Whistle(0.11, 4600 * pitch, 4700 * pitch, 4500 * pitch));
        Mix(song, i * 0.34 + 0.15, Whistle(0.13, 3500 * pitch, 3550 * pitch, 3400 * pitch));
    }
    return song;
}

/// Slow bent whistles, each phrase another: a blackbird.
Samples Blackbird(Dice& dice) {
    Samples song;
    double at = 0;
    const int count = 4 + static_cast<int>(dice(0, 4));
    for (int i = 0; i < count; ++i) {
        const double length = dice(0.1, 0.28);
        Mix(song, at, Whistle(length, dice(1700, 2500), dice(1600, 2900), dice(1700, 2600)), dice(0.6, 1));
        // Counts from the end of this whistle, so whistles of one phrase do not overlap.
        at += length + dice(0.02, 0.09);
    }
    return song;
}

/// Falls in small steps and ends with a flourish: a chaffinch.
Samples Chaffinch(Dice& dice) {
    Samples song;
    double at = 0;
    for (int i = 0; i < 11; ++i) {
        // Falls from about 5200 to about 3100 over the eleven notes, while each note also bends
        // down to 0.72 of its own start.
        const double pitch = 5200 - i * 210 + dice(-60, 60);
        Mix(song, at, Whistle(0.06, pitch, pitch * 0.9, pitch * 0.72), 0.5 + i * 0.04);
        at += 0.085 + i * 0.004;
    }
    Mix(song, at + 0.02, Whistle(0.2, 2600, 4300, 3000));
    return song;
}

// Takes no Dice: each call is the same three pairs of a higher and a lower note.
Samples Cuckoo() {
    Samples call;
    for (int i = 0; i < 3; ++i) {
        Mix(call, i * 1.15, Tone(0.17, Steady(698), Swell(0.04, 0.05, 0.08), {1, 0.1}));
        Mix(call, i * 1.15 + 0.32, Tone(0.28, Steady(554), Swell(0.05, 0.1, 0.13), {1, 0.12}));
    }
    return call;
}

} // namespace

void AddWater(Loop& loop, Dice& dice, double gain) {
    // The bed never stops; waves rise and fall over it. All overlap: the loop has no seam and never sounds
    // the same.
    constexpr double kBed = 6;
    // Each stretch rises for 3 seconds and falls for 3, and a new one starts every 3: one comes up
    // while the one before goes down.
    for (double at = 0; at < loop.Seconds(); at += kBed / 2) {
        const auto bed = BandPass(Noise(kBed, dice, Swell(kBed / 2, 0, kBed / 2)), Steady(480), 1.2);
        loop.Add(at, bed, gain * 0.3, dice(-0.4, 0.4), 0.1);
    }
    Repeat(loop, dice, 0.9, 2.6, [&](double at) {
        const double length = dice(2.4, 5.5);
        const double crest = dice(380, 900);
        // The rise takes at most half the length and the fall the other half, so both fit into it.
        const auto wave = Noise(length, dice, Swell(length * dice(0.25, 0.5), 0, length * 0.5));
        loop.Add(at, LowPass(BandPass(wave, Glide(crest, crest * 0.6, length), 1.1), Steady(2400)),
                 gain * dice(0.3, 0.9), dice(-0.8, 0.8), 0.1);
    });
    Repeat(loop, dice, 0.25, 1.7, [&](double at) {
        loop.Add(at, Bubble(dice(480, 1500), 1, dice(0.1, 0.5)), gain * dice(0.04, 0.2), dice(-0.9, 0.9),
                 0.3);
    });
}

void AddWind(Loop& loop, Dice& dice, double gain) {
    Repeat(loop, dice, 2.5, 6, [&](double at) {
        // A gust lasts at least 6 seconds and the next starts after at most 6, so the wind does
        // not break off between them.
        const double length = dice(6, 13);
        const auto gust = Noise(length, dice, Swell(length * 0.45, 0, length * 0.55));
        loop.Add(at, LowPass(BandPass(gust, Steady(dice(1800, 3200)), 1.6), Steady(4200)),
                 gain * dice(0.3, 1), dice(-0.9, 0.9), 0.2);
    });
}

void AddBirds(Loop& loop, Dice& dice, double gain) {
    Repeat(loop, dice, 3, 9, [&](double at) {
        const double kind = dice(0, 3);
        const auto song = kind < 1 ? Tit(dice) : kind < 2 ? Blackbird(dice) : Chaffinch(dice);
        const double distance = dice(0.3, 0.85);
        // Distance counts twice: 1.2 - distance gives 0.9 at 0.3 but 0.35 at 0.85, and Loop::Add
        // then turns more of the direct sound into echo.
        loop.Add(at, song, gain * dice(0.5, 1) * (1.2 - distance), dice(-0.9, 0.9), distance);
    });
    Repeat(loop, dice, 38, 60, [&](double at) { loop.Add(at, Cuckoo(), gain * 0.5, 0.6, 0.9); });
}

void AddCrickets(Loop& loop, Dice& dice, double gain) {
    // Each sits in its place, keeps its pitch and pace, and falls silent now and then.
    for (const double side : {-0.8, -0.25, 0.35, 0.85}) {
        const double pitch = dice(3900, 4700);
        const double pace = dice(0.42, 0.62);
        // Made once for each cricket and used for all its chirps; the four pulses grow from 0.6 to
        // 0.99.
        Samples chirp;
        for (int i = 0; i < 4; ++i)
            Mix(chirp, i * 0.034, Tone(0.028, Steady(pitch), Swell(0.01, 0.003, 0.015), {1, 0.08}),
                0.6 + 0.13 * i);
        Repeat(loop, dice, 9, 17, [&](double start) {
            const int count = 8 + static_cast<int>(dice(0, 14));
            for (int i = 0; i < count; ++i) {
                // The half keeps the sine off zero at both ends: of 8 chirps the first has 0.2 of
                // the gain, the middle ones 0.98.
                const double share = (i + 0.5) / count;
                loop.Add(start + i * pace + dice(0, 0.01), chirp, gain * std::sin(std::numbers::pi * share),
                         side, 0.45);
            }
        });
    }
}

void AddFrogs(Loop& loop, Dice& dice, double gain) {
    Repeat(loop, dice, 11, 24, [&](double start) {
        // Side and pitch are drawn once for all croaks of a group, so they come from one frog in
        // one place.
        const double side = dice(-0.9, 0.9);
        const double pitch = dice(480, 760);
        const int count = 2 + static_cast<int>(dice(0, 4));
        for (int croak = 0; croak < count; ++croak) {
            Samples sound;
            // The pitch climbs to 1.216 times its start over the thirteen pulses, and the gain
            // from 0.3 to 0.9.
            for (int i = 0; i < 13; ++i) // the throat opens while it pulses
                Mix(sound, i * 0.017, Struck(pitch * (1 + i * 0.018), {{1, 0.8, 0.007}, {2.1, 0.5, 0.005}}),
                    0.3 + 0.05 * i);
            // The chance is multiplied by the croak's number: the second comes at 0.42 to 0.5, the
            // third at 0.84 to 1.0.
            loop.Add(start + croak * dice(0.42, 0.5), sound, gain, side, 0.6);
        }
    });
}

void AddOwl(Loop& loop, Dice& dice, double gain) {
    struct Hoot {
        double at, seconds;
    };
    // A long hoot, 1.1 seconds of silence, two short ones and a long one that ends at 3.15.
    constexpr std::array<Hoot, 4> kCall{{{0, 0.6}, {1.7, 0.14}, {1.95, 0.14}, {2.2, 0.95}}};
    Repeat(loop, dice, 34, 58, [&](double start) {
        const double side = dice(-0.8, 0.8);
        for (const auto& [at, seconds] : kCall) {
            auto hoot = Tone(seconds, Glide(372, 350, seconds),
                             Swell(seconds * 0.3, seconds * 0.2, seconds * 0.5), {1, 0.16, 0.05});
            Mix(hoot, 0,
                BandPass(Noise(seconds, dice, Swell(seconds * 0.3, 0, seconds * 0.6)), Steady(700), 0.6),
                0.05);
            loop.Add(start + at, hoot, gain, side, 0.85);
        }
    });
}

} // namespace sound
