/*
 * Computes sounds sample by sample and returns them as plain vectors at the common rate. Courses
 * are functions of time that the sources and filters call while they run, so pitch, loudness and
 * cutoff can move within a sound. Struck and bubbling sounds are built from Tone, while Plucked
 * runs a delay line of its own. The three filters share one loop and differ in which output they
 * pick. Mix joins the results and does not limit the sum, so levels may pass 1 until a later step
 * scales them.
 */
#include "art/sound/Synth.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

namespace sound {
namespace {

constexpr double kTurn = 2 * std::numbers::pi;

// Cuts off fractions of a sample and turns negative times into 0, so a sound mixed in at a time
// before the start begins at the start.
std::size_t Count(double seconds) {
    return static_cast<std::size_t>(std::max(0.0, seconds) * kRate);
}

/// A filter that gives what lies below, around and above its frequency at once, and stays calm while that
/// moves.
class StateFilter {
public:
    void Tune(double frequency, double damping) {
        // The tangent grows without bound towards half the rate, so the frequency is held between
        // 10 Hz and 19845 Hz.
        const double g = std::tan(std::numbers::pi * std::clamp(frequency, 10.0, kRate * 0.45) / kRate);
        damping_ = damping;
        a1_ = 1 / (1 + g * (g + damping));
        a2_ = g * a1_;
        a3_ = g * a2_;
    }
    void Run(double input) {
        const double rest = input - second_;
        band = a1_ * first_ + a2_ * rest;
        low = second_ + a2_ * first_ + a3_ * rest;
        // The three outputs add up to the input again: low + damping * band + high.
        high = input - damping_ * band - low;
        // These two values carry the filter from one sample to the next. Tune leaves them alone,
        // which lets the frequency move without a jump in the sound.
        first_ = 2 * band - first_;
        second_ = 2 * low - second_;
    }

    double low = 0, band = 0, high = 0;

private:
    double damping_ = 1, a1_ = 0, a2_ = 0, a3_ = 0;
    double first_ = 0, second_ = 0;
};

template <typename Pick>
Samples Filter(Samples samples, const Course& frequency, double damping, const Pick& pick) {
    // Asking the course and taking a tangent for each sample would be slow; 16 samples last about
    // a third of a millisecond.
    constexpr std::size_t kTuneEvery = 16; // samples
    StateFilter filter;
    for (std::size_t i = 0; i < samples.size(); ++i) {
        if (i % kTuneEvery == 0)
            filter.Tune(frequency(static_cast<double>(i) / kRate), damping);
        filter.Run(samples[i]);
        samples[i] = static_cast<float>(pick(filter));
    }
    return samples;
}

} // namespace

Course Steady(double value) {
    return [value](double) { return value; };
}

// Halfway from 200 to 800 Hz it gives 400, not 500. Both ends must be above zero, and after the
// time is up the value stays at `to`.
Course Glide(double from, double to, double seconds) {
    return [=](double time) { return from * std::pow(to / from, std::clamp(time / seconds, 0.0, 1.0)); };
}

// The decay already runs during the attack, so the top stays a little below 1.
Course Fading(double decay, double attack) {
    return [=](double time) { return std::min(1.0, time / attack) * std::exp(-time / decay); };
}

Course Swell(double attack, double hold, double release) {
    const auto soft = [](double share) {
        return share <= 0 ? 0 : share >= 1 ? 1 : 0.5 - 0.5 * std::cos(std::numbers::pi * share);
    };
    // The second factor is the same curve counted back from the end. With 0.12, 0.25 and 0.6 the
    // value is a half at 0.06 s and zero from 0.97 s on.
    return
        [=](double time) { return soft(time / attack) * soft((attack + hold + release - time) / release); };
}

Samples Tone(double seconds, const Course& frequency, const Course& loudness,
             std::initializer_list<double> harmonics) {
    Samples samples(Count(seconds));
    double phase = 0;
    for (std::size_t i = 0; i < samples.size(); ++i) {
        const double time = static_cast<double>(i) / kRate;
        const double step = frequency(time) / kRate;
        // The phase is summed up in turns instead of taken as frequency times time; otherwise a
        // gliding pitch would make it jump.
        phase += step;
        // Each multiple follows from the two before: sin(n+1)x = 2 cos x sin nx - sin(n-1)x.
        double sine = std::sin(kTurn * phase);
        const double twiceCosine = harmonics.size() > 1 ? 2 * std::cos(kTurn * phase) : 0;
        double value = 0, before = 0, multiple = 1;
        for (const double gain : harmonics) {
            // Multiples from 0.45 of the rate upwards would fold back as false tones. At 5000 Hz a
            // step is 0.113, so the fourth, at 0.454, ends the loop.
            if (multiple++ * step >= 0.45)
                break;
            value += gain * sine;
            before = std::exchange(sine, twiceCosine * sine - before);
        }
        samples[i] = static_cast<float>(value * loudness(time));
    }
    return samples;
}

Samples Noise(double seconds, Dice& dice, const Course& loudness) {
    Samples samples(Count(seconds));
    for (std::size_t i = 0; i < samples.size(); ++i)
        samples[i] = static_cast<float>(dice(-1, 1) * loudness(static_cast<double>(i) / kRate));
    return samples;
}

Samples Struck(double frequency, std::initializer_list<Mode> modes) {
    constexpr double kAttack = 0.0008;
    // After seven decays about a thousandth is left, so the cut at the end is hardly heard.
    constexpr double kHeardDecays = 7;
    Samples result;
    for (const auto& mode : modes)
        if (frequency * mode.ratio < kRate * 0.45)
            Mix(result, 0,
                Tone(mode.decay * kHeardDecays, Steady(frequency * mode.ratio), Fading(mode.decay, kAttack)),
                mode.gain);
    return result;
}

Samples Plucked(double frequency, double seconds, double brightness, Dice& dice) {
    const double period = kRate / frequency;
    const auto length = static_cast<std::size_t>(period - 0.8); // the filters below take the rest of it
    // One trip round the string must last exactly one period. At 440 Hz that is 100.23 samples: 99
    // in the buffer, half a sample from the averaging and 0.73 from the all-pass. The frequency
    // must stay below 24500 Hz, or the buffer has no place left.
    const double rest = period - 0.5 - static_cast<double>(length);
    const double allPass = (1 - rest) / (1 + rest);
    // The string's first shape: noise, as dull as the finger is soft.
    Samples string(length);
    double shape = 0;
    for (auto& sample : string)
        sample = static_cast<float>(shape += (dice(-1, 1) - shape) * (0.08 + 0.9 * brightness * brightness));
    // Plucked near a seventh of its length, it lacks every seventh tone.
    const Samples whole = string;
    for (std::size_t i = 0; i < length; ++i)
        string[i] -= whole[(i + length - length / 7) % length];
    // The string makes frequency * seconds trips, and this factor brings it to a thousandth after
    // them. At 440 Hz and 2 s it is 0.992 a trip.
    const double keep = std::pow(0.001, 1 / (frequency * seconds));
    Samples samples(Count(seconds));
    double before = 0, passedIn = 0, passedOut = 0;
    for (std::size_t i = 0; i < samples.size(); ++i) {
        // The place is read and played before the filtered value overwrites it for the next trip.
        // The averaging dulls high tones faster than low ones, as a real string does.
        float& place = string[i % length];
        const double averaged = keep * 0.5 * (place + before);
        before = place;
        samples[i] = place;
        passedOut = allPass * (averaged - passedOut) + passedIn;
        passedIn = averaged;
        place = static_cast<float>(passedOut);
    }
    return samples;
}

Samples Bubble(double frequency, double loudness, double rise) {
    // Higher bubbles die sooner: 520 Hz gives a decay of about 0.046 s. With a rise of 0.9 the
    // pitch reaches 988 Hz after three decays and goes on climbing.
    const double decay = 1 / (0.043 * frequency + 0.0014 * std::pow(frequency, 1.5)) * 1.8;
    return Tone(
        decay * 7, [=](double time) { return frequency * (1 + rise * time / (decay * 3)); },
        [=](double time) { return loudness * std::min(1.0, time / 0.001) * std::exp(-time / decay); });
}

Samples LowPass(Samples samples, const Course& cutoff) {
    return Filter(std::move(samples), cutoff, 1.41, [](const StateFilter& filter) { return filter.low; });
}

Samples HighPass(Samples samples, const Course& cutoff) {
    return Filter(std::move(samples), cutoff, 1.41, [](const StateFilter& filter) { return filter.high; });
}

Samples BandPass(Samples samples, const Course& centre, double width) {
    // At its centre the band output is 1 / damping times the input; multiplying by the width
    // brings that back to 1.
    return Filter(std::move(samples), centre, width,
                  [width](const StateFilter& filter) { return filter.band * width; });
}

// A gap between the old end and the start is filled with silence. The two vectors must be
// different ones, since the first may grow here.
void Mix(Samples& into, double at, const Samples& what, double gain) {
    const auto start = Count(at);
    if (into.size() < start + what.size())
        into.resize(start + what.size());
    for (std::size_t i = 0; i < what.size(); ++i)
        into[start + i] += static_cast<float>(what[i] * gain);
}

Samples operator*(Samples samples, double gain) {
    for (auto& sample : samples)
        sample = static_cast<float>(sample * gain);
    return samples;
}

double Note(double number) {
    // Note 60 gives 440 * 2^(-9 / 12), about 261.6 Hz.
    return 440 * std::pow(2, (number - 69) / 12);
}

} // namespace sound
