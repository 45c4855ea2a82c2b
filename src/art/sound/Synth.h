#pragma once

#include <functional>
#include <initializer_list>
#include <random>
#include <vector>

/// The building blocks of every sound: tones, noise, filters, struck and plucked things, drops of water.
/// Times are seconds, frequencies Hz, 1 is full loudness.
namespace sound {

inline constexpr int kRate = 44100;

/// One channel.
using Samples = std::vector<float>;
/// A value that changes with the time since the sound began.
using Course = std::function<double(double time)>;

/// The same sequence on every machine.
class Dice {
public:
    explicit Dice(unsigned seed) : generator_(seed) {}
    double operator()(double low, double high) { return low + (high - low) * (generator_() / 4294967296.0); }

private:
    std::mt19937 generator_;
};

// --- courses ---
Course Steady(double value);
/// From one value to another, by equal ratios: as the ear hears pitch.
Course Glide(double from, double to, double seconds);
/// Up at once (within `attack`), then ever slower to nothing; `decay` is the time to a third.
Course Fading(double decay, double attack = 0.002);
/// Up, held, down: soft at both ends.
Course Swell(double attack, double hold, double release);

// --- sources ---
/// `harmonics`: loudness of the tone itself and of its multiples.
Samples Tone(double seconds, const Course& frequency, const Course& loudness,
             std::initializer_list<double> harmonics = {1});
Samples Noise(double seconds, Dice& dice, const Course& loudness);

/// One of the tones a struck thing gives.
struct Mode {
    double ratio = 1; // to its lowest tone
    double gain = 1;
    double decay = 0.1;
};
Samples Struck(double frequency, std::initializer_list<Mode> modes);
/// A string; `brightness` from 0 (a soft thumb) to 1 (a hard nail).
Samples Plucked(double frequency, double seconds, double brightness, Dice& dice);
/// The sound of air that closes in under water: the smaller, the higher.
Samples Bubble(double frequency, double loudness, double rise = 0.4);

// --- changes ---
Samples LowPass(Samples samples, const Course& cutoff);
Samples HighPass(Samples samples, const Course& cutoff);
/// The smaller `width`, the more it whistles; 1 is about an octave.
Samples BandPass(Samples samples, const Course& centre, double width = 1);
/// Lays a sound into another one, which grows when it must.
void Mix(Samples& into, double at, const Samples& what, double gain = 1);
Samples operator*(Samples samples, double gain);

/// The frequency of a note: 69 is the A of 440 Hz, 1 more is a half tone higher.
double Note(double number);

} // namespace sound
